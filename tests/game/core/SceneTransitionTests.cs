/*
 * Checks that scene changes cover the picture, load, and uncover it again, whatever else is asked
 * for meanwhile. LoadAsync starts a change that goes on as the loop runs, while ApplyBeginLoading
 * and ApplyEndLoading let a screen hold the cover for itself. Fade and loading sign are read from
 * the overlay, which outlives the scenes.
 */
using static Tessin.SceneTransitionManager.LoadType.Type;
using static Tessin.SceneTransitionManager.Scenes.Type;

namespace Tessin.Tests;

public class SceneTransitionTests : CoreTest
{
    static SceneTransitionManager Transitions => SceneTransitionManager.Instance;

    [Fact]
    public void A_new_screen_keeps_the_picture_covered_until_it_is_ready()
    {
        var ready = 0;
        // The new screen's start holds the cover, so after 2 seconds it is still there and only
        // ApplyEndLoading lifts it.
        OnStart["Home"] = () => Transitions.ApplyBeginLoading(Normal, 0);
        Transitions.LoadAsync(Home, Normal);
        Assert.Equal("Boot", CurrentScene);
        Run(2);
        Assert.Equal(("Home", true, true), (CurrentScene, Overlay.Fade.IsFadeOut, Overlay.Loading.sceneLoading.Active));

        Transitions.ApplyEndLoading(0.1f, () => ready++);
        // One step, half of the 0.1 fade: the callback must wait for its end.
        Run(0.05f);
        Assert.Equal((true, 0), (Overlay.Fade.IsFadeOut, ready));
        Run(1);
        Assert.Equal((false, false, 1), (Overlay.Fade.IsFadeOut, Overlay.Loading.sceneLoading.Active, ready));
    }

    /// <summary>
    /// With 0 no step runs between the two calls; 0.1 falls into the first fade, and 0.65 lies just
    /// past two fades of 0.3.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(0.3f, 0.1f)]
    [InlineData(0.3f, 0.5f)]
    [InlineData(0.3f, 0.65f)]
    [InlineData(0, 0)]
    public void A_second_transition_at_any_moment_ends_in_its_scene_with_the_picture_uncovered(float fade, float after)
    {
        Transitions.LoadAsync(Home, Normal, fade, fade);
        Run(after);
        Transitions.LoadAsync(Shop, Simple, fade, fade);
        Run(3);
        Assert.Equal(("Shop", false), (CurrentScene, Overlay.Fade.IsFadeOut));
        Assert.Equal(1, CountLogged("stop before coroutine"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.25f)]
    public void What_a_screen_asks_for_on_its_way_out_holds_nobody_up(float after)
    {
        Transitions.LoadAsync(Title, Normal);
        Run(after);
        // Nobody calls ApplyEndLoading for this, so the cover would stay for good if the request
        // outlived the old screen.
        Transitions.ApplyBeginLoading(Normal, 0);
        Run(2);
        Assert.Equal(("Title", false), (CurrentScene, Overlay.Fade.IsFadeOut));
    }

    [Fact]
    public void A_screen_covers_itself_while_it_gets_something_ready()
    {
        var ready = 0;
        Transitions.ApplyBeginLoading(Simple, 0);
        Assert.Equal((true, false), (Overlay.Fade.IsFadeOut, Overlay.Loading.sceneLoading.Active));
        // Asking twice does not add up: the single ApplyEndLoading below uncovers the picture.
        Transitions.ApplyBeginLoading(Simple, 0);
        Run(0.5f);
        Assert.False(Overlay.Loading.sceneLoading.Active);
        // Nobody looks at a black picture for long.
        Run(0.5f);
        Assert.True(Overlay.Loading.sceneLoading.Active);
        Transitions.ApplyEndLoading(() => ready++);
        Run(1);
        Assert.Equal((false, 1, "Boot"), (Overlay.Fade.IsFadeOut, ready, CurrentScene));
    }

    [Theory]
    [InlineData(Profile, Contact)]
    [InlineData(Contact, Contact)]
    [InlineData(QuestStageSelect, QuestTop)]
    [InlineData(Screens.Story, Home)]
    [InlineData(Shop, Home)]
    public void The_way_back_depends_on_where_one_came_from(Screens from, Screens back)
    {
        Transitions.LoadAsync(from, Simple, 0, 0);
        Run(0.5f);
        Transitions.LoadAsync(GameOption, Simple, 0, 0);
        Run(0.5f);
        // The current scene is GameOption, so the target must come from the scene before it. Only
        // Contact leads back to itself here.
        Transitions.LoadAsyncReturnScene();
        Run(2);
        Assert.Equal(back.ToString(), CurrentScene);
    }
}
