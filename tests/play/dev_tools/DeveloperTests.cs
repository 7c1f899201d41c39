using System.Numerics;
using Engine;

namespace Tessin.PlayTests;

/// What developers have at hand in the running game.
public class DeveloperTests : PlayTest
{
    /// Once around the screen's corners without lifting the finger.
    static void OpenDebugWindow(Player player)
    {
        var (width, height) = (Screen.Width, Screen.Height);
        Input.Press(new(40, height - 40));
        player.Frame();
        foreach (var corner in (Vector2[])[new(width - 40, height - 40), new(width - 40, 40), new(40, 40)])
        {
            Input.Move(corner);
            player.Frame();
        }
        Input.Release();
        player.Read("UserName:");
    }

    [DrawnFact]
    public void The_debug_window_is_at_hand_on_every_screen() => PlayAt("Home", player =>
    {
        OpenDebugWindow(player);
        player.Shoot("developer-window");
        player.Tap("FPS表示");
        player.Read(" FPS");
        player.Tap("閉じる");
        player.Shoot("developer-fps");
        OpenDebugWindow(player);
        player.Tap("タイトルへ");
        player.Enter("Title");
        player.Shoot("developer-title");
    });

    [DrawnFact]
    public void Heroines_and_monsters_are_dressed_and_moved_by_lists() => PlayAt("Home", player =>
    {
        OpenDebugWindow(player);
        player.Tap("キャラクターテスト");
        player.Enter("CharacterTest");
        Assert.Equal((1, 1), Clothes("5.藤波ましろ"));
        Turn("頭の衣装");
        Assert.Equal((2, 1), Clothes("2.晴れ着の髪"));
        Turn("体の衣装");
        player.Tap("3.色3");
        player.Read("このキャラの[体]衣装ではありません");
        player.Tap("はい");
        Assert.Equal((2, 9), Clothes("4.戦いの服"));
        Turn("基本モーション");
        Turn("バトルモーション");
        Choose("8.攻撃A");
        player.Until(() => SceneObject.FindAll<PartsAttach>().Any(parts => parts.AttachedInstance != null), "Her weapon");
        player.Shoot("character-test");

        Turn("基本モーション", "PreviousButton");
        Turn("体の衣装", "PreviousButton");
        Turn("頭の衣装", "PreviousButton");
        Turn("キャラクター", "PreviousButton");
        Assert.Equal(1, Choose("14.コケモリ").SubModelId);
        Turn("頭の衣装");
        Turn("体の衣装");
        Assert.Equal(3, Choose("3.色3").SubModelId);
        player.Shoot("character-test-monster");

        void Turn(string list, string button = "NextButton")
        {
            player.Tap(button);
            player.Read(list);
        }

        (long, long) Clothes(string row) => Choose(row) is var she ? (she.HeadPartsId, she.BodyPartsId) : default;

        CharacterModelLoadProfile Choose(string row)
        {
            player.Tap(row);
            player.Frame();
            var character = SceneObject.FindFirst<BasicCharacterController>()!;
            player.Until(() => character.Animator?.Controller != null, row);
            return character.ModelLoadProfile;
        }
    });
}
