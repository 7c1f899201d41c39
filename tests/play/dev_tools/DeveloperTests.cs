/*
 * Opens the debug window with a gesture and goes from there into the test scenes for characters,
 * cut scenes, tools and models. OpenDebugWindow is the way in for each test and needs a screen
 * that is already up. The tests with many like steps have local helpers that tap a row and then
 * wait for its effect, since models and films take a while to load.
 */
using System.Numerics;
using Engine;

namespace Tessin.PlayTests;

/// <summary>What developers have at hand in the running game.</summary>
public class DeveloperTests : PlayTest
{
    /// <summary>Once around the screen's corners without lifting the finger.</summary>
    static void OpenDebugWindow(Player player)
    {
        var (width, height) = (Screen.Width, Screen.Height);
        // The finger goes from one corner to its neighbour and so on through all four, 40 inside
        // the edges. Each stop gets a frame of its own, or the game would see only the last place.
        Input.Press(new(40, height - 40));
        player.Frame();
        foreach (var corner in (Vector2[])[new(width - 40, height - 40), new(width - 40, 40), new(40, 40)])
        {
            Input.Move(corner);
            player.Frame();
        }
        Input.Release();
        // Waits for the window's text, so callers can tap its buttons at once.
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
        // The window was closed above, so the gesture has to work a second time in the same scene.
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
        // The head changes to 2 while the body stays at 1, so the two are chosen apart.
        Assert.Equal((2, 1), Clothes("2.晴れ着の髪"));
        Turn("体の衣装");
        player.Tap("3.色3");
        // The row is listed but doesn't fit this heroine; the message has to be closed before
        // another can be chosen.
        player.Read("このキャラの[体]衣装ではありません");
        player.Tap("はい");
        // The fourth row gives part 9: the number in a row is its place in the list and not the
        // part's id. The head must still be 2.
        Assert.Equal((2, 9), Clothes("4.戦いの服"));
        Turn("基本モーション");
        Turn("バトルモーション");
        Choose("8.攻撃A");
        // The weapon appears some time after the attack is chosen, so its instance is awaited
        // before the picture.
        player.Until(() => SceneObject.FindAll<PartsAttach>().Any(parts => parts.AttachedInstance != null), "Her weapon");
        player.Shoot("character-test");

        // Back through the lists in reverse order, as the heroines and monsters are in the first
        // one.
        Turn("基本モーション", "PreviousButton");
        Turn("体の衣装", "PreviousButton");
        Turn("頭の衣装", "PreviousButton");
        Turn("キャラクター", "PreviousButton");
        Assert.Equal(1, Choose("14.コケモリ").SubModelId);
        Turn("頭の衣装");
        Turn("体の衣装");
        // The colour that was refused for the heroine fits a monster and becomes its sub model.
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
            // The tap needs a frame to take effect before the character is looked up.
            player.Frame();
            var character = SceneObject.FindFirst<BasicCharacterController>()!;
            // The controller is there only once the model is loaded; the profile is read after
            // that.
            player.Until(() => character.Animator?.Controller != null, row);
            return character.ModelLoadProfile;
        }
    });

    [DrawnFact]
    public void Anybodys_cut_scenes_are_played_on_the_field() => PlayAt("Home", player =>
    {
        OpenDebugWindow(player);
        player.Tap("カットシーンテスト");
        player.Enter("CutsceneTest");
        // One of a single skill, one of a whole team, and one that the chosen monster doesn't have.
        Play("芹生みのり", "攻撃B");
        // The next names lie further along the lists and must be in view to be tapped.
        foreach (var list in SceneObject.FindAll<ScrollView>()) list.VerticalNormalizedPosition = 0;
        Play("霜村さえ", "勝利");
        // 勝利 is still chosen from the call before, and the refusal comes without a tap on
        // PlayButton.
        player.Tap("ハネタネ");
        player.Read("このキャラにはないカットシーンです");

        void Play(string who, string film)
        {
            player.Tap(who);
            player.Tap(film);
            player.Tap("PlayButton");
            player.Until(() => SceneObject.FindFirst<Cutscene>() is { IsPlaying: true }, film);
            player.Shoot("cutscene-test-" + who, 6);
            // The button comes back when the film is over, so the next call starts from the lists
            // again.
            player.Until(() => player.CanTap("PlayButton"), "The end of " + film);
        }
    });

    [DrawnFact]
    public void Small_testers_answer_in_the_log() => PlayAt("Home", player =>
    {
        OpenDebugWindow(player);
        player.Tap("道具テスト");
        player.Enter("ShaderTest");
        Try("データベース", "all data registered");
        Try("JSON", "parsed: ");
        Try("カメラの向き", "global lotation: ");
        Try("開く", "finish load asset bundle");
        // These two have no answer in the log to wait for; the proof is a skinned mesh in the
        // scene.
        player.Tap("頭を読む");
        player.Tap("置く");
        player.Until(() => SceneObject.FindFirst<SkinnedMeshRenderer>() != null, "A head");
        player.Shoot("developer-tools");
        // The server knows no such rival.
        Try("店舗対抗戦", "onClose");

        void Try(string button, string answer)
        {
            // Each answer is a different text, so one left over from an earlier button can't pass
            // for it.
            player.Tap(button);
            player.Read(answer);
        }
    });

    [DrawnFact]
    public void Models_show_their_eyes_their_movements_and_their_bones() => PlayAt("Home", player =>
    {
        OpenDebugWindow(player);
        player.Tap("モデルテスト");
        player.Enter("ModelTest");
        player.Tap("鴇田らん");
        var animators = SceneObject.FindFirst<AnimatorDebugger>()!;
        player.Until(() => animators.Enabled, "Her movements");
        player.Shoot("model-test");
        // Scrolled part of the way, to where the battle movements can be tapped; the bones further
        // down need another position.
        foreach (var list in SceneObject.FindAll<ScrollView>()) list.VerticalNormalizedPosition = 0.42f;
        player.Tap("バトル");
        player.Tap("Special");
        // Asks the animator itself, since the button alone doesn't show that the movement has
        // begun.
        Assert.Equal("Special", animators.targets[0].GetComponent<Animator>()!.CurrentState());
        player.Shoot("model-test-battle", 4);
        foreach (var list in SceneObject.FindAll<ScrollView>()) list.VerticalNormalizedPosition = 0;
        player.Tap("骨");
        player.Tap("カメラの範囲");
        player.Shoot("model-test-bones");
    });
}
