/*
 * Checks that the profile card and the contact planner keep to the heroine chosen last, even when
 * documents of the one before arrive later. Heroine 2's profile is loaded beforehand, then 1 and 2
 * are set in one go without a loop step between them, so 1 is the late one.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>The page of one heroine, where the player flicks from one to the next.</summary>
public class ProfileTests : CoreTest
{
    /// <summary>The documents of who was shown before may have to be fetched first, and come last.</summary>
    [Fact]
    public void What_comes_late_is_not_told_of_another_heroine()
    {
        MakeTables();
        foreach (var id in (int[])[1, 2])
            Bundle(CharacterResourcesManager.GetAssetBundleName(id), b =>
            {
                // The hobby is the heroine's id, so the text on the card tells whose document was
                // used.
                b.AddText("character_profile", $$"""{ "hobby": "{{id}}" }""");
                foreach (var mood in (string[])["attention", "wait"]) b.AddText($"scenario_{id:D4}_{mood}", "{}");
            });
        var (slow, quick) = (new UserCharacter { Id = 1, CharacterId = 1 }, new UserCharacter { Id = 2, CharacterId = 2 });
        var isOpen = false;
        CharacterResourcesManager.Instance.LoadProfileJson(quick.CharacterId, _ => isOpen = true);
        StepUntil(() => isOpen);

        var ui = Ui.Screen("Test");
        var card = ui.SceneObject.AddComponent<ProfileCharacterProfileController>();
        card.schoolYear = card.birthday = card.bloodType = card.height = card.weight = card.threeSize = card.likes = card.dislikes = card.comments = card.cv = ui.Text(Look.Note);
        // Hobby needs a text of its own, as the fields above share one and overwrite each other
        // there.
        card.hobby = ui.Text(Look.Note);
        var (planner, planned) = (HomePhysicalContactPlanner.Build(new SceneObject("Planner")), new List<long>());
        foreach (var heroine in (UserCharacter[])[slow, quick])
        {
            card.SetCharacterProfile(heroine);
            planner.Initialize(heroine);
            planner.Load(_ => planned.Add(heroine.Id));
        }
        StepUntil(() => !AssetBundleResourceManager.Instance.IsBusy && !Loadings.AreUnderWay);
        // Half a second more lets late callbacks come in before the check that only 2 was planned.
        Run(0.5f);
        Assert.Equal(("2", "2"), (card.hobby.Text, string.Join(' ', planned)));
    }
}
