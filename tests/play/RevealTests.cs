using Engine;

namespace Tessin.PlayTests;

/// What a draw has brought, from the film to the list.
public class RevealTests : PlayTest
{
    [DrawnFact]
    public void Ten_cards_come_one_after_another_and_can_be_skipped() => PlayAt("GachaDirection", player =>
    {
        player.Read("タップしてつづける");
        player.Shoot("reveal-card");
        player.Tap("ScreenButton");
        player.Shoot("reveal-values");
        // Anywhere but on a button.
        player.Touch(new System.Numerics.Vector3(Screen.Width / 2f, Screen.Height - 20, 0));
        player.Read("タップしてつづける");
        player.Tap("ScreenButton");
        player.Tap("CardDetailSkipButton");
        player.Read("撮影結果");
        Assert.Equal(10, SceneObject.FindAll<GachaDirectionCardIconController>().Count());
        player.Shoot("reveal-results");
        player.Tap("NextButton");
        player.Enter("Gacha");
    });

    [DrawnFact]
    public void A_draw_in_steps_tells_of_the_next_one() => PlayAt("GachaDirection Gacha.DREW_GACHA_ID=2", player =>
    {
        // A tap hurries on whatever is shown.
        player.Until(() =>
        {
            if (player.CanTap("ScreenButton")) player.Tap("ScreenButton");
            return player.CanTap("CardDetailSkipButton");
        }, "The first card's values");
        player.Tap("CardDetailSkipButton");
        player.Read("撮影結果");
        player.Shoot("reveal-few");
        player.Tap("NextButton");
        player.Read("ステップ2");
        player.Shoot("reveal-step");
        player.Tap("はい");
        player.Enter("Gacha");
    });
}
