using Engine;

namespace Tessin.PlayTests;

/// <summary>One heroine's page, and the ways that lead on from it.</summary>
public class ProfileTests : PlayTest
{
    static string Shown => SceneObject.FindFirst<CharacterNameUIController>()!.kanji.Text;
    static Character Heroine(long id) => ApplicationComponentManager.Get<Characters>().FindById(id).GetOrException();

    [DrawnFact]
    public void The_first_visit_is_a_tour_whose_words_can_be_read() => PlayAt("Profile CHARACTER_ID=5", player =>
    {
        var lines = 0;
        while (true)
        {
            RectTransform? words = null;
            player.Until(() => (words = Spoken()) != null && player.CanTap("NextButton") || player.CanTap("もどる"), "The next words");
            if (player.CanTap("もどる")) break;
            if (++lines == 4) player.Shoot("profile-tour");
            Assert.True(words!.ToWorld(new(words.LowerLeft, 0)).Y > 0, $"Line {lines} stands below the screen.");
            player.Tap("NextButton");
        }
        Assert.True(lines > 6);

        static RectTransform? Spoken() => SceneObject.FindAll<StoryTalkPlayerController>()
            .FirstOrDefault(window => window.wordsPanel.Active && window.wordsText.Text.Length > 3 && Player.Sees(window.wordsText.Text))?.wordsText.Rect;
    }, call => Forget(call, UserTutorialStatuses.Kind.Type.Chara));

    [DrawnFact]
    public void Another_heroine_is_turned_to_made_the_favourite_and_visited() => PlayAt("Profile CHARACTER_ID=2", player =>
    {
        static long Favorite() => ApplicationComponentManager.Get<UserOptions>().Get().favoriteCharacterId;
        Assert.Equal(Heroine(2).DisplayName, Shown);
        player.Shoot("profile");
        player.Tap("ProfileOpenButton");
        player.Until(() => player.CanTap("ProfileCloseButton"), "Her card");
        for (var i = 0; i < 20; i++) player.Frame();
        player.Shoot("profile-card");
        player.Tap("ProfileCloseButton");
        player.Until(() => player.CanTap("NextButton"), "The tabs");
        player.Tap("NextButton");
        player.Until(() => Shown == Heroine(3).DisplayName, "The next heroine");
        player.Tap("FavoriteButton");
        Assert.Equal(3, Favorite());
        for (var i = 0; i < 20; i++) player.Frame();
        player.Shoot("profile-favorite");
        player.Tap("FavoriteButton");
        Assert.Equal(0, Favorite());
        foreach (var (tab, screen) in (ReadOnlySpan<(string, string)>)[("親愛ボード", "Growth"), ("着替え", "ChangeCloth"), ("ふれあい", "Communication")])
        {
            player.Tap(tab);
            player.Enter(screen);
            player.Tap("もどる");
            player.Enter("Profile");
            Assert.Equal(Heroine(3).DisplayName, Shown);
        }
        player.Tap("ストーリー");
        player.Enter("StorySelect");
        Assert.Equal(Heroine(3).DisplayName, Shown);
    });
}
