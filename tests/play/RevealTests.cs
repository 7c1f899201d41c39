/*
 * Follows a draw from the film over the single cards to the list of results and back to the shop
 * for draws. Two tests open the film directly, while the third begins before the draw, in a
 * player's first guide, and draws twice. Results brings a film to its end and leaves the list;
 * Listen taps through a guide until a given condition holds.
 */
using Engine;

namespace Tessin.PlayTests;

/// <summary>What a draw has brought, from the film to the list.</summary>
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
        // Skipping may shorten the show but not the result: all ten cards must be in the list.
        Assert.Equal(10, SceneObject.FindAll<GachaDirectionCardIconController>().Count());
        player.Shoot("reveal-results");
        player.Tap("NextButton");
        player.Enter("Gacha");
    });

    [DrawnFact]
    public void A_draw_in_steps_tells_of_the_next_one() => PlayAt("GachaDirection Gacha.DREW_GACHA_ID=2", player =>
    {
        Results(player);
        player.Read("ステップ2");
        player.Shoot("reveal-step");
        player.Tap("はい");
        player.Read("おまけプレゼント");
        player.Tap("閉じる");
        player.Enter("Gacha");
    });

    [DrawnFact]
    public void The_first_card_may_be_drawn_again_until_it_is_kept() => PlayAt("Gacha", player =>
    {
        player.Read("撮ってみる");
        // Hurried taps on the draw button must not set off a draw, so the same screen has to be
        // there afterwards with no fade under way.
        HurryThrough(player, SceneObject.FindFirst<GachaUIController>()!.GachaExecuteButtons[0]);
        Assert.Equal(("Gacha", false), (Scenes.Current.Name, OverlayUIManager.Instance.F.Fade.IsFadeOut));
        player.Tap("撮ってみる");
        Results(player);
        Listen(player, () => player.CanTap("撮りなおす"));
        player.Shoot("reveal-again");
        player.Tap("撮りなおす");
        // The old list must be gone first, or Results could take its buttons for those of the new
        // draw.
        player.Until(() => !player.CanTap("NextButton"), "Another draw");
        Results(player);
        player.Tap("決める！");
        player.Read("いい写真！");
        // Keeping the card is what moves the guide on, so the checkpoint is compared only after
        // the choice has been confirmed.
        Assert.Equal(UserTutorialStatuses.CheckPoint.Type.GachaFinished, ApplicationComponentManager.Get<UserTutorialStatuses>().GetCheckPointByKind(UserTutorialStatuses.Kind.Type.Starter));
        Listen(player, () => Scenes.Current.Name == "Gacha");
    }, call =>
    {
        // Puts the first guide at the checkpoint from which the draw can be repeated. The status
        // must exist, as it is only updated.
        var status = call.Mine<UserTutorialStatus>().Find(status => status.TutorialKindType == UserTutorialStatuses.Kind.Type.Starter)!;
        status.CheckPoint = "Home";
        call.Db.Update(status);
    });

    /// <summary>To a guide, until it has said all.</summary>
    static void Listen(Player player, Func<bool> isOver) => player.Until(() =>
    {
        // The end is asked for before anything is tapped, so no tap goes to a screen the guide has
        // already handed over to.
        if (isOver()) return true;
        if (player.CanTap("NextButton")) player.Tap("NextButton");
        return false;
    }, "The end of the guide");

    /// <summary>A tap hurries on whatever is shown.</summary>
    static void Results(Player player)
    {
        player.Until(() =>
        {
            // The skip button is looked for after the tap, because it comes with the card's
            // values, which the tap brings on. The waiting ends as soon as it can be used.
            if (player.CanTap("ScreenButton")) player.Tap("ScreenButton");
            return player.CanTap("CardDetailSkipButton");
        }, "The first card's values");
        player.Tap("CardDetailSkipButton");
        player.Read("撮影結果");
        player.Tap("NextButton");
    }
}
