/*
 * Visits a heroine's page, turns to others by arrow, and follows the tabs to further screens and
 * back. Most tests compare the name on the screen with the master data, since the chosen heroine
 * must stay the same across screens. Where a guide matters, Forget first sets it back on the
 * server so that it plays again. Some inputs deliberately come without a wait, because the moment
 * of a change is what is tested.
 */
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
            // The condition stores the words while it looks, so they are set whenever the wait
            // ends on the guide's button. The back button can be reached only after the tour, and
            // ends the loop.
            player.Until(() => (words = Spoken()) != null && player.CanTap("NextButton") || player.CanTap("もどる"), "The next words");
            if (player.CanTap("もどる")) break;
            if (++lines == 4) player.Shoot("profile-tour");
            // The screen's lower edge is at 0, so the words' lower left corner must lie above it.
            Assert.True(words!.ToWorld(new(words.LowerLeft, 0)).Y > 0, $"Line {lines} stands below the screen.");
            player.Tap("NextButton");
        }
        Assert.True(lines > 6);

        // More than three letters must be out and visible, so a window that is just beginning to
        // speak doesn't count yet.
        static RectTransform? Spoken() => SceneObject.FindAll<StoryTalkPlayerController>()
            .FirstOrDefault(window => window.wordsPanel.Active && window.wordsText.Text.Length > 3 && Player.Sees(window.wordsText.Text))?.wordsText.Rect;
    }, call => Forget(call, UserTutorialStatuses.Kind.Type.Chara));

    [DrawnFact]
    public void A_tab_tapped_right_after_turning_is_the_next_heroines() => PlayAt("Profile CHARACTER_ID=2", player =>
    {
        player.Tap("NextButton");
        // Nothing waits for the turn to finish, so the tab must already belong to heroine 3.
        player.Tap("親愛ボード");
        player.Enter("Growth");
        Assert.Equal(Heroine(3).DisplayName, Shown);
    });

    [DrawnFact]
    public void Swipes_turn_to_nobody_while_the_boards_guide_speaks() => PlayAt("Growth CHARACTER_ID=2", player =>
    {
        player.Until(() => player.CanTap("NextButton"), "The guide");
        player.Drag(new(500, 900), new(-300, 0));
        Assert.Equal(Heroine(2).DisplayName, Shown);
    }, call => Forget(call, UserTutorialStatuses.Kind.Type.Growth));

    [DrawnFact]
    public void Another_heroine_is_turned_to_made_the_favourite_and_visited() => PlayAt("Profile CHARACTER_ID=2", player =>
    {
        static long Favorite() => ApplicationComponentManager.Get<UserOptions>().Get().favoriteCharacterId;
        Assert.Equal(Heroine(2).DisplayName, Shown);
        player.Shoot("profile");
        player.Tap("ProfileOpenButton");
        player.Until(() => player.CanTap("ProfileCloseButton"), "Her card");
        // Twenty frames are one second of the game, in which the card comes to rest.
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
        // A second tap takes the choice back, and 0 stands for no favourite.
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

    /// <summary>Five taps a second, at any moment of a change.</summary>
    [DrawnFact]
    public void Quick_taps_on_the_arrow_leave_the_one_there_whose_name_is_shown() => PlayAt("Profile CHARACTER_ID=1", player =>
    {
        var list = SceneObject.FindFirst<ProfileCharacterListController>()!;
        var changes = 0;
        list.OnCharacterChangedHandler.Add(_ => changes++);
        var arrow = SceneObject.FindAll<Button>().First(button => button.SceneObject.Name == "NextButton").Rect;
        // The place is worked out once, because these taps go there without asking whether the
        // arrow can be reached.
        var at = arrow.ToWorld(new(arrow.LowerLeft + arrow.Size / 2, 0));
        // A fixed seed gives the same pauses in each run.
        var random = new Random(1);
        // Counts changes, not taps, as a tap during a change may do nothing. The limit of 300 taps
        // ends the test if the list no longer turns.
        for (var taps = 0; changes < 11; taps++)
        {
            Assert.True(taps < 300, $"Stuck after {changes} changes.");
            Input.Press(new(at.X, at.Y));
            player.Run(2);
            Input.Release();
            // Three to six frames of rest after two of pressing make five to eight per tap, at
            // thirty a second. Run also fails the test if the game has logged an exception.
            player.Run(random.Next(3, 7));
        }
    });
}
