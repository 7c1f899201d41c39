/*
 * Checks where the birthday story leads once its data arrives too late to be played.
 */
using Engine;

namespace Tessin.Tests;

public class BirthdayTests : CoreTest
{
    [Theory]
    [InlineData(false, Screens.Home)]
    [InlineData(true, Screens.Title)]
    public void Who_comes_too_late_is_led_to_the_town_unless_the_player_has_gone(bool hasGone, Screens screen)
    {
        MakeTables();
        Go(Screens.Story);
        Run(1);
        var story = new SceneObject("Birthday").AddComponent<BirthdayStoryStateController>();
        story.InitializeComponents();
        story.LoadScenarioData("loaded");
        Run(0.5f);
        // The popup is open by now. Its OK leads to Home, but a player who has left for Title must
        // not be pulled away again.
        if (hasGone) Go(Screens.Title);
        else SceneObject.FindFirst<SimplePopupWindow>()!.OnOk();
        Run(3);
        Assert.Equal(screen.ToString(), CurrentScene);

        static void Go(Screens screen) => SceneTransitionManager.Instance.LoadAsync(screen, LoadType.Simple, 0, 0);
    }
}
