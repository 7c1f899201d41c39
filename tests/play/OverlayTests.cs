/*
 * Checks the parts that lie over every screen: the header must show new stamina while the popup
 * that restored it is still open, and the counter's buttons must each lead to their screen. The
 * player starts with a stamina of 5.
 */
namespace Tessin.PlayTests;

public class OverlayTests : PlayTest
{
    static OverlayUIManagerFunctions Overlay => OverlayUIManager.Instance.F;

    [DrawnFact]
    public void The_header_follows_what_a_popup_does_and_the_counter_leads_to_every_place()
    {
        PlayAt("Home", player =>
        {
            // The header pads stamina to three places, so 5 reads as two spaces and a 5, which
            // neither 15 nor 50 can match.
            player.Read("  5/");
            player.Tap("StaminaButton");
            player.Tap("最大");
            player.Shoot("overlay-stamina");
            player.Tap("回復");
            player.Until(() => !Player.Sees("  5/"), "The new stamina");
            // While the popup still counts up to it.
            Assert.True(Overlay.Popup.CountWindows() > 0);
            var user = UserDataManager.Instance.CurrentUser;
            Assert.Equal($"{user.Stamina,3}/{user.CurrentRank.MaxStamina,3}", Overlay.HeaderUI.staminaText.Text);
            // 120 frames of a twentieth of a second let the popup count for six seconds.
            player.Shoot("overlay-stamina-full", 120);
            player.Tap("やめる");

            foreach (var (words, screen) in (Span<(string, Screens)>)[("クエスト", Screens.QuestTop), ("編成", Screens.TeamEdit), ("ヒロイン", Screens.Contact),
                ("バイト", Screens.Arbeit), ("ガチャ", Screens.Gacha), ("ホーム", Screens.Home)])
            {
                player.Tap(words);
                player.Enter($"{screen}");
                player.Shoot($"overlay-{screen}");
            }
            player.Tap("メニュー");
            player.Tap("プロフィール");
            player.Enter("UserProfile");
        }, call => call.Player.Stamina = 5);
    }
}
