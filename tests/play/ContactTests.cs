/*
 * Checks the endless row of pages on the Contact screen, by its arrows, by a card that leads to
 * the profile, and by swipes in quick succession. Both tests watch InfiniteScroll, whose page
 * index starts at 0.
 */
using System.Numerics;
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
        // One step back from page 0 wraps round to index 3.
        player.Until(() => pages.CurrentPageIndex == 3, "The last page before the first");
        player.Shoot("contact-last", 40);
        player.Tap("RightButton");
        // The index alone could be right while the page still moves; position 0 shows that it
        // rests.
        player.Until(() => pages.CurrentPageIndex == 0 && pages.AnchoredPosition == 0, "The first page again");
        // Marked as new first, so the last check shows that the visit clears the mark.
        ApplicationComponentManager.Get<NewCharacters>().InsertByCharacterId(1);
        player.Touch(SceneObject.FindAll<ContactTeamCharacterController>().First().card.Button);
        player.Enter("Profile");
        Assert.False(ApplicationComponentManager.Get<NewCharacters>().isNew(1));
    });

    [DrawnFact]
    public void A_swipe_there_and_one_back_end_where_they_began() => PlayAt("Contact", player =>
    {
        var pages = SceneObject.FindAll<InfiniteScroll>().Single();
        player.Run(40);
        // Pauses of 0 to 24 frames, so the second swipe also comes while the first page is still
        // gliding.
        for (var pause = 0; pause <= 24; pause += 6)
        {
            Swipe(-0.4f);
            player.Run(pause);
            Swipe(0.4f);
            player.Run(60);
            // The pause stands on both sides so that a failure names it.
            Assert.Equal((pause, 0), (pause, pages.CurrentPageIndex));
        }

        void Swipe(float way)
        {
            const int frames = 5;
            // To the left it goes from 75% to 35% of the width, to the right from 25% to 65%.
            var from = new Vector2(Screen.Width * (way < 0 ? 0.75f : 0.25f), Screen.Height / 2f);
            Input.Press(from);
            for (var i = 1; i <= frames; i++)
            {
                player.Run(1);
                Input.Move(from + new Vector2(Screen.Width * way * i / frames, 0));
            }
            player.Run(1);
            Input.Release();
            player.Run(1);
        }
    });
}
