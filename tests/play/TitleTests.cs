/*
 * Plays what can be done from the title: signing up, downloading, moving an account, choosing a
 * server, reading help and repairing data. Each Play is one start of the game, and what outlasts
 * it lies in the device's folder, so a later start on the same folder shows what the earlier one
 * has kept. Where several starts must reach the same server, they are given the address of one
 * Relay, which has to live until the last of them ends.
 */
using Engine;

namespace Tessin.PlayTests;

public class TitleTests : PlayTest
{
    [DrawnFact]
    public void A_new_player_signs_up_downloads_everything_and_meets_the_first_story()
    {
        Play(player =>
        {
            // Every name in Screens needs a scene; Assert.All lists each one that has none.
            Assert.All(Enum.GetNames<Screens>(), screen => Assert.True(Scenes.IsKnown(screen)));
            player.Until(() => Player.Sees("ラララ"), "The maker's sign");
            player.Shoot("boot");
            player.Enter("Title");
            player.Shoot("title");
            player.Tap("PressButton");
            player.Read("ユーザー登録");
            player.Shoot("sign-up");
            // Nothing is agreed to or written yet. Later はい can be tapped even with a name that is
            // too short, and a message refuses it.
            Assert.False(player.CanTap("はい"));

            player.Tap("利用規約");
            player.Read("みじかい約束");
            player.Shoot("terms");
            player.Tap("CloseButton");
            player.Tap("プライバシーポリシー");
            // Both pages have a CloseButton, so the wait also asks that the words of the first are
            // gone. Otherwise the tap could meet the page that is just closing.
            player.Until(() => player.CanTap("CloseButton") && !Player.Sees("みじかい約束"), "The privacy page");
            player.Tap("CloseButton");

            player.Tap("AgreementToggle");
            // Eight characters, the most that are allowed, are replaced by a single one, which is
            // below the least.
            player.Write("Nickname", "みおのお店の店長");
            player.Write("Nickname", "み");
            player.Tap("はい");
            player.Read("２文字から８文字まで");
            player.Shoot("sign-up-error");
            player.Tap("はい");
            // The server doesn't count blanks.
            player.Write("Nickname", "み　");
            // Two characters as typed but one without the wide blank, so the same refusal comes
            // back.
            player.Tap("はい");
            player.Read("２文字から８文字まで");
            player.Tap("はい");
            player.Write("Nickname", "みお");
            player.Tap("はい");

            // The size is told, and nothing is fetched before the player agrees.
            player.Read("ダウンロードサイズ");
            player.Shoot("size");
            player.Tap("いいえ");
            // Declining brings the title up again; the message must be gone and the title's
            // buttons within reach before the next tap.
            player.Until(() => !Player.Sees("ダウンロードサイズ") && player.CanTap("設定"), "A fresh title");
            player.Tap("PressButton");
            // The account exists by now, so this start leads straight to the size, and はい agrees
            // to the download.
            player.Tap("はい");
            var loading = OverlayUIManager.Instance.F.Loading;
            // Looks for a text such as 3/120: two parts, the second a number. 0/120 doesn't count,
            // so something must have arrived.
            player.Until(() => Player.Words.Any(text => text.Split('/') is [not "0", var all] && int.TryParse(all, out _)), "The gauge");
            player.Shoot("download");
            var picture = loading.loadingImage.Sprite;
            // Taps again on each try until the sprite differs from the one noted before.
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
            // Waits for either outcome, so a second request to download fails in the check below
            // and not by running out of time.
            player.Until(() => Scenes.Current.Name == "Story" || Player.Sees("ダウンロードサイズ"), "The way on");
            Assert.Equal("Story", Scenes.Current.Name);
        });
    }

    [DrawnFact]
    public void An_account_moves_to_a_second_device()
    {
        using var relay = new Relay(World, Data);
        // Filled from the clipboard during the first start and used on the second device.
        var (id, code) = ("", "");
        Play(player =>
        {
            player.SignUp("みお");
            player.Read("ダウンロードサイズ");
            player.Tap("いいえ");

            player.Tap("設定");
            player.Shoot("settings");
            player.Tap("アカウント確認");
            player.Tap("CopyIdButton");
            id = Device.Clipboard;
            player.Tap("CopyPasswordButton");
            code = Device.Clipboard;
            player.Shoot("account");
            player.Tap("CloseButton");
            player.Tap("CloseButton");
        }, relay.Address);
        // The code opens the account, so the log on disk must not hold it. It is read after the
        // game has ended.
        Assert.DoesNotContain(code, File.ReadAllText(Path.Combine(Data, "game.log")));

        Player.Play(Device2, player =>
        {
            player.Enter("Title");
            player.Tap("設定");
            player.Tap("アカウント確認");
            player.Read("アカウントはありません");
            player.Shoot("no-account");
            player.Tap("CloseButton");
            player.Tap("データ引き継ぎ");
            player.Shoot("take-over");
            player.Tap("はい");
            // Both gaps are told in one message, a line for each.
            player.Read("引き継ぎIDが入力されていません。\n引き継ぎコードが入力されていません。");
            player.Shoot("take-over-error");
            player.Tap("閉じる");

            // A wrong code ends at the title, with the settings as they were.
            player.Write("Id", id);
            player.Write("Password", "wrong");
            player.Tap("はい");
            player.Read("認証に失敗しました。");
            player.Tap("OkButton");
            player.Until(() => player.CanTap("設定"), "The title");

            player.Tap("設定");
            // What was wrong can be mended.
            player.Tap("データ引き継ぎ");
            // The id from the failed try is still in its field, so only the code is written again.
            player.Read(id);
            // A blank behind the code, as copying may bring along, must not spoil it.
            player.Write("Password", code + " ");
            player.Tap("はい");
            // The taken-over account logs in at once.
            player.Read("ダウンロードサイズ");
            // This device has never signed up, so the name can only come from the account of the
            // first.
            Assert.Equal("みお", UserDataManager.Instance.CurrentUser.Nickname);
        }, relay.Address);
    }

    [DrawnFact]
    public void Who_forgets_to_name_the_server_finds_it_all_the_same()
    {
        using var relay = new Relay(World, Data);
        var device = Path.Combine(Data, "device");
        // The title must come up even with an address where no game server answers. No account
        // exists yet, so the next start is free to use the relay.
        Player.Play(device, player => player.Enter("Title"), "https://typo.example");
        Player.Play(device, player =>
        {
            player.SignUp("みお");
            player.Read("ダウンロードサイズ");
        }, relay.Address);
        // There nobody knows her.
        foreach (var server in (string?[])["https://other.example", null]) Player.Play(device, player => player.Enter("Title"), server);
        // Neither another address nor none at all has drawn the device away from the server that
        // has its account.
        Assert.Equal(relay.Address, GlobalSettings.GameAPIEndpoint.Address);
        // A start without an address would have left this file behind if it had opened a server of
        // its own.
        Assert.False(File.Exists(Path.Combine(device, "server.db")));

        // Without its settings the game opens a shop of its own. Nobody lives there, so she isn't kept from hers.
        File.Delete(Path.Combine(device, "settings.json"));
        // The first start has only the game's own server, the second names the relay, and the
        // third must stay there without being told.
        foreach (var server in (string?[])[null, relay.Address, null]) Player.Play(device, player => player.Enter("Title"), server);
        Assert.Equal(relay.Address, GlobalSettings.GameAPIEndpoint.Address);
    }

    [DrawnFact]
    public void Help_notices_letters_and_repair_are_at_hand()
    {
        Play(player =>
        {
            player.Enter("Title");
            player.Tap("お問い合わせ");
            player.Shoot("inquiry");
            player.Tap("メールを送る");
            Assert.Equal("mailto", Opened.Single().Scheme);
            // The text travels percent-encoded in the link, so it is decoded before the
            // comparison.
            Assert.Contains("お問い合わせ内容：\n\n\n----------------------------\n", Uri.UnescapeDataString(Opened[0].Query));

            player.Tap("ヘルプを見る");
            player.Read("店長の手引き");
            player.Shoot("help");
            player.Follow("お知らせ");
            player.Read("開店しました");
            player.Shoot("notices");
            player.Follow("冬のイベント");
            player.Read("2月の終わりまで");
            // Its picture pushes the way back down when it comes.
            player.Shoot("notice", 30);
            player.Follow("お知らせにもどる");
            player.Read("開店しました");
            Input.GoBack();
            // Going back ends only the page; the one window that is left has its own CloseButton.
            player.Until(() => OverlayUIManager.Instance.F.Popup.CountWindows() == 1, "The end of the page");
            player.Tap("CloseButton");

            player.SignUp("みお");
            player.Tap("はい");
            player.Enter("Story");
        });
        var assets = Path.Combine(Data, "DAT", "Resources");
        // Makes sure that the download has left something, or its absence after the repair would
        // prove nothing.
        Assert.True(Directory.Exists(assets));

        Play(player =>
        {
            player.Enter("Title");
            player.Tap("データ修復");
            player.Shoot("repair");
            player.Tap("修復する");
            player.Read("修復しました。");
            player.Shoot("repaired");
            player.Tap("はい");
            player.Until(() => !Player.Sees("修復する") && player.CanTap("設定"), "A fresh title");
            // Checked before the title is pressed, since a new download would bring the folder
            // back. The question about the size then shows that the data must be fetched again.
            Assert.False(Directory.Exists(assets));
            player.Tap("PressButton");
            player.Read("ダウンロードサイズ");
        });
    }
}
