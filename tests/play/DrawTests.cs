/*
 * Follows one draw on the Gacha screen from the odds and a card's values through the confirmation
 * to the film, and checks the price against the wallet.
 */
using Engine;

namespace Tessin.PlayTests;

public sealed class DrawTests : PlayTest
{
    [DrawnFact]
    public void A_draw_is_looked_at_paid_and_handed_on() => PlayAt("Gacha", player =>
    {
        player.Until(() => SceneObject.FindAll<GachaUIController>().Single().GachaExecuteButtons.Count > 0, "Ways to pay");
        // Her model loads on its own, after the buttons may already be there, and the picture
        // needs her in view.
        player.Until(() => SceneObject.FindAll<BasicCharacterController>().Any(heroine => heroine is { ViewModelInstance: not null, Visibility: true }), "The praised heroine");
        player.Shoot("gacha", 60);
        player.Tap("提供割合");
        player.Read("10枚目");
        player.Shoot("gacha-lineup");
        player.Tap("閉じる");
        // Her loupe comes and goes with the praised heroine; who taps between two of them taps again.
        player.Until(() =>
        {
            if (player.CanTap("InfoButton")) player.Tap("InfoButton");
            return Player.Sees("HP");
        }, "The card's values");
        player.Shoot("gacha-card", 60);
        // Anywhere but on a button.
        player.Touch(new System.Numerics.Vector3(Screen.Width / 2f, 20, 0));

        // Read before the purchase, since the wallet changes with it.
        var coins = UserDataManager.Instance.CurrentUser.Wallet.AnyCoin;
        player.Tap("10枚撮る");
        player.Read("想聖石");
        player.Shoot("gacha-confirm");
        player.Tap("はい");
        player.Enter("GachaDirection");
        // Ten pictures cost 50, and the client's wallet must show that by the time the film
        // begins.
        Assert.Equal(coins - 50, UserDataManager.Instance.CurrentUser.Wallet.AnyCoin);
    });
}
