/*
 * Goes through the first start of the game, from boot over the title's menus and the sign-up to
 * the opening story, and takes a picture at each station. It does without the shared base class
 * and passes its own directories to Player.Play. The script is one chain: each popup must be
 * closed before the next button can be reached.
 */
using Engine;

namespace Tessin.PlayTests;

public class StartTests
{
    [Fact]
    public void Tour()
    {
        // A new directory holds no player, which is why the title leads to the sign-up.
        var data = Directory.CreateTempSubdirectory("tessin").FullName;
        var world = Path.Combine(Player.Repository, "data", "world");
        Player.Play(["--data", data, "--world", world], player =>
        {
            player.Shoot("boot");
            player.Enter("Title");
            player.Shoot("title");
            player.Tap("設定");
            player.Shoot("settings");
            player.Tap("アカウント確認");
            player.Shoot("account");
            player.Tap("CloseButton");
            player.Tap("データ引き継ぎ");
            player.Shoot("takeover");
            player.Tap("はい");
            player.Shoot("takeover-empty");
            player.Tap("閉じる");
            // Two popups lie on top of each other here, so the inner one is left first and then
            // the settings.
            player.Tap("CancelButton");
            player.Tap("CloseButton");
            player.Tap("お問い合わせ");
            player.Shoot("inquiry");
            player.Tap("ヘルプを見る");
            player.Read("ようこそ");
            player.Shoot("help");
            player.Tap("CloseButton");
            player.Tap("CloseButton");
            player.Tap("データ修復");
            player.Shoot("repair");
            player.Tap("CancelButton");
            player.Tap("PressButton");
            player.Shoot("signup");
            player.Write("Nickname", "みお店長");
            player.Tap("AgreementToggle");
            player.Shoot("signup-filled");
            player.Tap("はい");
            player.Read("ダウンロードサイズ");
            player.Shoot("size");
            player.Tap("はい");
            player.Read("/");
            player.Shoot("download");
            // Waits for the scene's name alone, so that the picture catches the story while it is
            // still coming in. Enter then waits for the screen itself.
            player.Until(() => Scenes.Current.Name == "Story", "story");
            player.Shoot("story0");
            player.Enter("Story");
            player.Shoot("story");
        });
    }
}
