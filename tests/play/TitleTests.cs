using Engine;

namespace Tessin.PlayTests;

public class TitleTests : PlayTest
{
    [DrawnFact]
    public void A_new_player_signs_up_downloads_everything_and_meets_the_first_story()
    {
        Play(player =>
        {
            player.Until(() => Player.Sees("ラララ"), "The maker's sign");
            player.Shoot("boot");
            player.Enter("Title");
            player.Shoot("title");
            player.Tap("PressButton");
            player.Read("ユーザー登録");
            player.Shoot("sign-up");
            Assert.False(player.CanTap("はい"));

            player.Tap("利用規約");
            player.Read("みじかい約束");
            player.Shoot("terms");
            player.Tap("CloseButton");
            player.Tap("プライバシーポリシー");
            player.Until(() => player.CanTap("CloseButton") && !Player.Sees("みじかい約束"), "The privacy page");
            player.Tap("CloseButton");

            player.Tap("AgreementToggle");
            player.Write("Nickname", "みおのお店の店長");
            player.Write("Nickname", "み");
            player.Tap("はい");
            player.Read("２文字から８文字まで");
            player.Shoot("sign-up-error");
            player.Tap("はい");
            player.Write("Nickname", "みお");
            player.Tap("はい");

            // The size is told, and nothing is fetched before the player agrees.
            player.Read("ダウンロードサイズ");
            player.Shoot("size");
            player.Tap("いいえ");
            player.Until(() => !Player.Sees("ダウンロードサイズ") && player.CanTap("設定"), "A fresh title");
            player.Tap("PressButton");
            player.Tap("はい");
            var loading = OverlayUIManager.Instance.F.Loading;
            player.Until(() => Player.Words.Any(text => text.EndsWith("/75") && text != "0/75"), "The gauge");
            player.Shoot("download");
            var picture = loading.loadingImage.Sprite;
            player.Until(() =>
            {
                player.Tap("SceneLoading");
                return loading.loadingImage.Sprite != picture;
            }, "Another picture");
            player.Enter("Story");
            player.Shoot("story");
        });

        // The second start logs in and has everything.
        Play(player =>
        {
            player.Enter("Title");
            player.Tap("PressButton");
            player.Until(() => Scenes.Current.Name == "Story" || Player.Sees("ダウンロードサイズ"), "The way on");
            Assert.Equal("Story", Scenes.Current.Name);
        });
    }
}
