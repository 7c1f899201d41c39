/*
 * Plays short scripts through the story player and checks the words, heroines, camera, sound and
 * log that come out. Scripts are written as text, loaded with Load or Play of the base class, and
 * moved on by stepping time with Pass and by calling the handlers of the buttons. Heard collects
 * the end of a story and the outcome of each touch request, in order. What a story needs, such as
 * a voice bundle, has to be there before it is played.
 */
using System.Numerics;
using Engine;
using Action = Tessin.CharacterTouch.Actions.Type;
using Part = Tessin.CharacterTouch.Parts.Type;

namespace Tessin.Tests;

public class PlayerTests : StoryTest
{
    /// <summary>
    /// value1 is the question, and value3 and value4 are answers made of part, action and scenario
    /// name. The second has spaces and a small letter on purpose, since names are trimmed and
    /// matched without regard to case.
    /// </summary>
    const string request = "RequestTalk 1 |なでる？||Head,Tap,Success|Hand , tap , Other";

    static readonly StoryScenario success = Scenario("Success", "Talk 1 ひより|わあ"), other = Scenario("Other", "Talk 1 ひより|あれ");

    /// <summary>
    /// Raises the event itself, so no finger, camera or collider takes part.
    /// </summary>
    void Touch(int heroine, Part part, Action action = Action.Tap) => Characters.characterTouch!.OnEventHandler.Invoke(Characters.GetCharacterController(heroine), part, action);

    [Fact]
    public void Commands_follow_each_other_to_the_end()
    {
        Play(0);
        Assert.Equal(["end"], Heard);
        // Thousands that are done at once don't pile up.
        Play(0, [.. Enumerable.Repeat("Wait 0", 50_000), "wait 0 0.5", "SystemTalk 0 |おわり"]);
        // Only the last wait holds the story: the ones without a value take no time, and its small
        // first letter doesn't matter.
        Assert.True(Player.IsPlaying);
        Pass(0.45);
        Assert.Equal("", Words);
        Pass(0.6);
        Assert.Equal("おわり", Words);
        Player.OnPressNext();
        Assert.Equal((2, false), (Heard.Count, Player.IsPlaying));
    }

    [Fact]
    public void A_late_end_of_one_story_leaves_the_next_alone()
    {
        Play(0, "Wait 0 1", "SystemTalk 0 |一", "SystemTalk 0 |二");
        Player.OnPressSkip();
        Assert.Equal(["end"], Heard);
        Play(0, "SystemTalk 0 |三", "SystemTalk 0 |四");
        // The first story's wait of one second would have ended by now. If it still drove the
        // player, 四 would have followed 三.
        Pass(1.2);
        Assert.Equal("三", Words);
    }

    [Fact]
    public void Lines_name_the_player_but_take_no_tags_from_the_name()
    {
        Play(0, "Talk 0 カメラ|${User.Name}と${User.Name}", "UserTalk 0 |はい");
        Pass(0.4);
        Player.OnPressNext();
        // The first press completes the line that is still being written, the second moves on. The
        // name from Load is <size=99>, whose opening bracket is swapped for a wide one, so the
        // window can't read it as a tag.
        Assert.Equal("＜size=99>と＜size=99>", Words);
        Assert.Equal(("カメラ", Skins.NamePlate(false)), (Window.nameText!.Text, Window.namePanelImage!.Sprite));
        Player.OnPressNext();
        Pass(0.1);
        Assert.Equal(("店長", Skins.NamePlate(true)), (Window.nameText.Text, Window.namePanelImage.Sprite));
    }

    [Theory]
    // Complete after half a second, and then a second to read.
    [InlineData(null, 1.45, 1.55)]
    // Her voice ends later than that; it is asked every tenth of a second.
    [InlineData("V01", 3.0, 3.25)]
    public void Auto_mode_goes_on_after_text_and_voice(string? voice, double waits, double moves)
    {
        Bundle("personal/story_voices/story/love/story_love_1", b => b.AddSound("V01", Wave(3)));
        // There is no sound called missing, so the voice has to be found through value4. A null
        // voice leaves value4 blank, and Command makes that null.
        Load(1, Scenario("Main", $"Talk 1 ひより|おはよう|missing|{voice}", "SystemTalk 0 |次"));
        // The bundle's name is in small letters, so the file's name has to be lowered to find it.
        Player.SetVoiceAssetFile("Story_Love_1");
        Player.autoButtonController!.Change();
        Player.Play();
        Player.OnPressNext();
        Pass(waits);
        Assert.Equal("おはよう", Words);
        Pass(moves - waits);
        Assert.NotEqual("おはよう", Words);
    }

    [Fact]
    public void A_line_without_words_goes_on_too()
    {
        Play(0, "SystemTalk 0 |一", "SystemTalk 0 ", "SystemTalk 0 |三");
        Pass(0.5);
        Player.autoButtonController!.Change();
        // About one second goes to reading 一, so the line without words may take hardly any time.
        Pass(1.15);
        Assert.Equal("三", Words);
    }

    [Fact]
    public void The_story_goes_on_as_she_is_touched()
    {
        Load(2, Scenario("Main", request, "SystemTalk 0 |Never"), success, other);
        Player.Play();
        Player.autoButtonController!.Change();
        Pass(1);
        Assert.Equal((false, false), (Player.autoButtonController.IsAuto, Player.nextButton.SceneObject.Active));
        // While a request waits, neither the buttons, nor the other heroine, nor another action,
        // nor a part that is not listed answers it.
        Player.OnPressNext();
        Player.OnPressSkip();
        Touch(2, Part.Head);
        Touch(1, Part.Head, Action.Swipe);
        Touch(1, Part.Leg);
        Assert.Equal("なでる？", Words);
        Assert.Empty(Heard);

        Touch(1, Part.Hand);
        Pass(0.15);
        Assert.Equal(["wrong"], Heard);
        Assert.Equal(("あれ", true, false), (Words, Player.nextButton.SceneObject.Active, Characters.characterTouch!.Enable));
        Player.OnPressNext();
        // The chosen scenario takes the place of the rest, so the end comes without the line
        // Never.
        Player.OnPressNext();
        Assert.Equal(["wrong", "end"], Heard);
    }

    [Fact]
    public void A_finger_that_was_there_before_a_request_touches_nobody()
    {
        Load(1, Scenario("Main", request), success, other);
        Player.Play();
        Pass(0.4);
        Assert.False(Characters.characterTouch!.Enable);
        var face = Player.cameraController!.Camera.WorldToScreen(Characters.GetCharacterController(1).IK!.Head.Position);
        // This finger goes down before touches are enabled and stays until after, so it must not
        // count. The next press starts afresh and does.
        Press(0.5);
        Assert.Equal((true, "なでる？"), (Characters.characterTouch.Enable, Words));
        Assert.Empty(Heard);
        Press(0.1);
        Assert.Equal(["right"], Heard);

        void Press(double seconds)
        {
            Input.Press(new(face.X, face.Y));
            Pass(seconds);
            Input.Release();
            Pass(0.1);
        }
    }

    [Fact]
    public void After_skipping_the_stage_is_as_the_skipped_commands_would_have_left_it()
    {
        Load(2, Scenario("Main",
            "PlayBGM 0 Extra|TESSIN_BGM01|True", "SystemTalk 0 |一",
            "Motion 1 Bow", "Facial 1 FaceEyeWarai1||||True", "ChangeParts 1 2|2", "ChangeIdle 1 Guard", "Facial 1 FaceEyeIkari1", "Facial 2 FaceEyeWarai1",
            "ChangeBackground 0 7", "ChangeBackground 0 2", "ChangePosition 2 Center|30", "StopBGM 0 True", "PlayBGM 0 Extra|TESSIN_BGM02|False",
            "FadeOutScreen 0 1", "Wait 0 99", "Talk 1 ひより|二", request), success, other);
        Player.Play();
        Pass(0.5);
        Player.OnPressSkip();
        // Skipping again while the screen goes dark must not start a second skip. The words stay
        // until it is black.
        Player.OnPressSkip();
        Pass(0.3);
        Assert.Equal((true, "一"), (Overlay.Fade.IsFadeOut, Words));
        Pass(0.3);
        Until(() => !Overlay.Fade.IsFadeOut);
        Assert.Equal("なでる？", Words);
        var (first, second) = (Characters.GetCharacterController(1), Characters.GetCharacterController(2));
        // The later Facial decides about the eyes, and having no value5 it also takes back the
        // tears that the first one had set.
        Assert.Equal((2, 901, 4, false),
            (first.ModelLoadProfile.BodyPartsId, first.Animator.GetInt("EyeType"), first.Animator.GetInt("IdleKind"), first.Animator.GetBool("Tears")));
        Assert.Equal(501, second.Animator.GetInt("EyeType"));
        // Of each kind only the last command for each character is replayed, so heroine 1 gets one
        // Facial of her two. ChangeParts comes before Motion although the script has them the
        // other way round.
        Assert.Equal(["ChangePartsCommandPlayer", "MotionCommandPlayer", "FacialCommandPlayer", "FacialCommandPlayer", "ChangeBackgroundCommandPlayer", "PlayBGMCommandPlayer"],
            Logged.Where(e => e.Text.StartsWith("redume")).Select(e => e.Text[21..]));
        Assert.True(AudioManager.Instance.IsPlayingBGM("TESSIN_BGM02"));
        Assert.Equal(Characters.centerPosition, second.Transform.Parent);
        // The three lines with words are 一, the skipped 二 and the question, so skipped lines can
        // still be read in the log.
        Assert.Equal(3, Player.logController!.logContent.ChildCount);
        Assert.DoesNotContain(Logged, e => e.Kind == LogKind.Exception);
    }

    [Fact]
    public void Old_skips_don_t_come_back_at_a_later_request()
    {
        Load(1, Scenario("Main", "SystemTalk 0 |一", "ChangeBackground 0 2", request), Scenario("Success", "ChangeBackground 0 1", request), other);
        Player.Play();
        Player.OnPressSkip();
        Pass(1.2);
        Touch(1, Part.Head);
        Until(() => Words == "なでる？");
        Pass(1);
        // The one line belongs to the first request. If the skipped commands were kept after it,
        // the request in Success would replay the background once more.
        Assert.Equal(1, CountLogged("redume"));
    }

    [Fact]
    public void A_request_that_comes_while_the_skip_goes_black_is_seen()
    {
        Load(1, Scenario("Main", "SystemTalk 0 |一", request), success, other);
        Player.Play();
        Pass(0.5);
        Player.OnPressSkip();
        Pass(0.2);
        // 一 is complete, so this press starts the request in the middle of the fade, which still
        // has to open again by itself.
        Player.OnPressNext();
        Pass(0.4);
        Assert.True(Overlay.Fade.IsFadeOut);
        Pass(0.6);
        Assert.Equal((false, "なでる？", false), (Overlay.Fade.IsFadeOut, Words, Player.skipButton!.Interactable));
        Touch(1, Part.Head);
        Assert.Equal(["right"], Heard);
        Assert.True(Player.skipButton.Interactable);
    }

    [Fact]
    public void The_camera_goes_near_a_face_and_back()
    {
        Play(2, "ChangeCameraPosition 2 zoomin1", "ChangeCameraPosition 2 ZoomIn1", "Wait 0 1", "ChangeCameraPosition 0 ZoomOut", "SystemTalk 0 |一");
        var (camera, place) = (Player.cameraController!.Transform, Characters.rightPosition);
        // Heroine 2 stands at the right. The camera is expected 1.45 in front of her place and 1.2
        // up, which is the FaceHeight that StoryAssets gives her. Zooming in twice must not add
        // up.
        Assert.InRange(Vector3.Distance(camera.Position, place.Position + place.Forward * 1.45f + new Vector3(0, 1.2f, 0)), 0, 0.001f);
        Pass(1.1);
        Assert.Equal(Vector3.Zero, camera.LocalPosition);
    }

    [Fact]
    public void Whoever_stands_in_the_way_steps_out_as_she_is()
    {
        Play(2, "ChangePosition 1 Center|30", "ChangePosition 2 Center", "ChangePosition 1 Hidden|10", "SystemTalk 0 |一");
        // Heroine 1 was put at the centre first and has to leave it when heroine 2 arrives.
        Assert.Equal([2], Enumerable.Range(1, 2).Where(n => Characters.GetCharacterController(n).Transform.Parent == Characters.centerPosition));
        var first = Characters.GetCharacterController(1).Transform;
        Assert.Equal((Characters.hiddenPosition, 10f), (first.Parent, MathF.Round(first.LocalEuler.Y)));
    }

    [Theory]
    [InlineData("EmotionIcon 1 heart", "unsupport kind: EmotionIcon")]
    [InlineData("Dance 1", "Dance")]
    [InlineData("Motion 3 Bow", "no character 3")]
    [InlineData("RequestTalk 1 |？||Head,Tap|Head,Tap,Success", "invalid request talk value. : Head,Tap")]
    [InlineData("RequestTalk 1 |？||Head,Tap,Nowhere|Head,Tap,Nowhere", "no scenario 'Nowhere'")]
    [InlineData("Facial 1 FaceEyeStrange", "FaceEyeStrange")]
    [InlineData("ChangeBackground 0 99", "personal/backgrounds/0099")]
    [InlineData("ChangeParts 1 7|7", "personal/character_parts/0000000001/0000000007")]
    public void What_a_script_gets_wrong_is_told(string command, string message)
    {
        // The wait puts the mistake into the frames that Until steps, instead of into the call of
        // Play.
        Load(1, Scenario("Main", "Wait 0 0.1", command));
        Player.Play();
        Until(() =>
        {
            // A request goes on to its scenario only when it is answered, so the name Nowhere is
            // looked up after this touch.
            if (Characters.characterTouch!.Enable) Touch(1, Part.Head);
            return Logged.Any(e => e.Text.Contains(message));
        });
        Assert.Equal(1, Overlay.Popup.CountErrorWindows());
    }

    [Fact]
    public void Missing_sounds_and_motions_only_leave_a_line_in_the_log()
    {
        Play(1, "Motion 1 Fly", "PlaySE 0 Extra|SE_../../x001", "PlayBGM 0 Extra|TESSIN_BGM99|True", "Talk 1 ひより|はい|V99|../V01");
        Pass(0.5);
        Assert.Equal((0, "はい"), (Overlay.Popup.CountErrorWindows(), Words));
        Assert.DoesNotContain(Logged, e => e.Kind == LogKind.Exception);
        // Neither voice name leads to a sound, so the log offers nothing to play again.
        Assert.False(Player.logController!.logContent.GetChild(0).GetComponent<StoryLogCellController>()!.voiceButton.SceneObject.Active);
    }
}
