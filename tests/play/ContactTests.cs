using Engine;

namespace Tessin.PlayTests;

public sealed class ContactTests : PlayTest
{
    [DrawnFact]
    public void Pages_of_heroines_go_round_and_lead_to_each_of_them() => PlayAt("Contact", player =>
    {
        var pages = SceneObject.FindAll<InfiniteScroll>().Single();
        player.Shoot("contact", 40);
        player.Tap("LeftButton");
        player.Until(() => pages.CurrentPageIndex == 3, "The last page before the first");
        player.Shoot("contact-last", 40);
        player.Tap("RightButton");
        player.Until(() => pages.CurrentPageIndex == 0 && pages.AnchoredPosition == 0, "The first page again");
        ApplicationComponentManager.Get<NewCharacters>().InsertByCharacterId(1);
        player.Touch(SceneObject.FindAll<ContactTeamCharacterController>().First().card.Button);
        player.Enter("Profile");
        Assert.False(ApplicationComponentManager.Get<NewCharacters>().isNew(1));
    });
}
