using Engine;

namespace Tessin.PlayTests;

/// One heroine's page, and the ways that lead on from it.
public class ProfileTests : PlayTest
{
    static string Shown => SceneObject.FindFirst<CharacterNameUIController>()!.kanji.Text;
    static Character Heroine(long id) => ApplicationComponentManager.Get<Characters>().FindById(id).GetOrException();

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
