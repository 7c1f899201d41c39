/*
 * Drives the story player through its buttons alone. One test goes from sign-up through the first
 * story to the battle, the other opens a story from StorySelect and answers its request for a
 * touch. Both move through the dialogue with ReadOn, which only goes forward, so the quoted lines
 * must come in the order of the script.
 */
using System.Numerics;
using Engine;

namespace Tessin.PlayTests;

/// <summary>The first meeting with the heroines, from the title to its end, and a love story with a touch.</summary>
public class StoryTests : PlayTest
{
    /// <summary>
    /// Searched for on each use, so it follows a change of scene; null where the scene has no such
    /// controller, which the patterns in ReadOn allow for.
    /// </summary>
    static StoryPlayerController? Story => SceneObject.FindFirst<StoryPlayerController>();

    [DrawnFact]
    public void A_new_player_meets_the_heroines()
    {
        Play(player =>
        {
            player.SignUp("みお店長");
            player.Read("ダウンロードサイズ");
            player.Tap("はい");
            player.Enter("Story");
            ReadOn(player, "だれかが掃除");
            player.Shoot("story-broom");
            player.Tap("ログ");
            player.Read("スナップ日和");
            player.Shoot("story-log");
            // The open log has to cover the story's own buttons.
            Assert.False(player.CanTap("AutoButton"));
            player.Tap("閉じる");
            // A double tap switches it on, and not off again.
            var auto = SceneObject.FindFirst<StoryAutoButtonController>()!;
            player.Until(() => player.CanTap("AutoButton"), "The story");
            player.Hurry(Player.MiddleOf(auto.GetComponent<Button>()!), 2, 0.2f);
            Assert.True(auto.IsAuto);
            player.Tap("AutoButton");
            ReadOn(player, "……！");
            player.Shoot("story-close");
            ReadOn(player, "みお店長です");
            ReadOn(player, "重いんだよね");
            player.Shoot("story-two");
            ReadOn(player, "か、かわいい");
            player.Shoot("story-three");
            // Empty words match no line, so this taps through to the end, where the reward comes
            // up.
            ReadOn(player, "");
            player.Read("クリア報酬");
            player.Shoot("story-reward");
            player.Tap("閉じる");
            player.Enter("Battle");
        });
    }

    [DrawnFact]
    public void A_love_story_asks_for_a_touch()
    {
        PlayAt("StorySelect", player =>
        {
            player.Shoot("stories");
            player.Tap("看板娘の朝");
            player.Enter("Story");
            ReadOn(player, "なにをしてあげよう");
            player.Read("タッチしてね");
            player.Shoot("story-touch");
            TouchHead(player);
            player.Read("LEVEL UP!");
            player.Shoot("story-love");
            ReadOn(player, "");
            player.Read("クリア報酬");
            player.Tap("閉じる");
            player.Enter("StorySelect");
            player.Shoot("stories-read");
        });
    }

    /// <summary>Taps on until somebody says so, or to the end.</summary>
    static void ReadOn(Player player, string words)
    {
        // Without this wait a story that is still loading would count as finished, and the loop
        // below would end at once.
        player.Until(() => Story is { IsPlaying: true }, "The story");
        // The empty string is tested first, so the text isn't looked at then. A line already on
        // show that holds the words ends the loop without a tap. While the button can't be tapped,
        // a single frame lets the story go on.
        while (Story is { IsPlaying: true } story && (words == "" || !story.talkPlayerController!.wordsText.Text.Contains(words)))
            if (player.CanTap("NextButton")) player.Tap("NextButton");
            else player.Frame();
    }

    static void TouchHead(Player player)
    {
        var head = SceneObject.FindFirst<CharacterIK>()!.Head;
        // The point lies 0.17 above the head's own position and is projected onto the screen,
        // since input takes screen places.
        var at = Story!.cameraController!.Camera.WorldToScreen(head.Position + new Vector3(0, 0.17f, 0));
        // Held over two frames, so that the game sees a finger resting there; the frame after the
        // release lets it notice the end.
        Input.Press(new(at.X, at.Y));
        player.Frame();
        player.Frame();
        Input.Release();
        player.Frame();
    }
}
