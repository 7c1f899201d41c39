/*
 * Loads a heroine from small written assets and checks her model, clothes, face, voice, gaze, walk
 * and shadow. The constructor writes the assets and initializes her, and most tests then call
 * Load, which waits for the model and gives her an animator controller with the parameters they
 * read. Time passes only when a test steps the loop, so durations are counted in frames. What has
 * to be there at loading, such as the shadow template, is set before Load.
 */
using System.Numerics;
using Engine;
using static Tessin.AbstractCharacterController;
using Category = Tessin.CharacterModelLoadProfiles.Category;

namespace Tessin.Tests;

/// <summary>A heroine of a few bones, loaded as the screens do it.</summary>
public class HeroineTests : CoreTest
{
    const float frame = 1 / 60f;

    /// <summary>
    /// Field initializers run before the constructor of the base class, so she is created before
    /// any set-up done there.
    /// </summary>
    readonly BasicCharacterController she = new SceneObject("Heroine").AddComponent<BasicCharacterController>();
    /// <summary>
    /// Counts calls of the load handler; Load waits for the first one.
    /// </summary>
    int loads;

    public HeroineTests()
    {
        ComponentTypes.Register(typeof(GameManager).Assembly);
        StoryAssets.Write([1], [1, 2], [1], []);
        she.OnLoadViewModelHandler = _ => loads++;
        she.Initialize(new(Category.Character, [1, 1, 1]));
    }

    /// <summary>
    /// Meant for one call a test: once loads is above zero, the wait ends at once and a second
    /// model wouldn't be waited for. The parameter names are those the tests read back from the
    /// animator.
    /// </summary>
    void Load()
    {
        she.LoadViewModel();
        StepUntil(() => loads > 0);
        var controller = new AnimationController { Name = "Test", Layers = [new() { States = [new() { Name = "Idle" }] }] };
        foreach (var name in (string[])["EyeType", "MouthType", "EyePupilType", "IdleKind"]) controller.Parameters.Add(new(name, ParameterKind.Int));
        foreach (var name in (string[])["Cheek", "Tears", "Talking"]) controller.Parameters.Add(new(name, ParameterKind.Bool));
        controller.Parameters.AddRange([new("Speed", ParameterKind.Float), new("DoWink", ParameterKind.Trigger)]);
        she.ChangeAnimatorController(controller);
    }

    static void Steps(int count, float seconds = frame)
    {
        for (var i = 0; i < count; i++) Loop.Step(seconds);
    }

    [Fact]
    public void She_is_shown_when_all_of_her_is_there_and_changes_her_clothes()
    {
        // Hidden beforehand, she must be visible after loading, so it is the finished load that
        // shows her.
        she.SetVisibility(false);
        Load();
        var first = she.ViewModelInstance!;
        var head = first.GetComponentInChildren<CharacterTouchParts>()!;
        Assert.True(she.Visibility && head.CharacterController == she);

        var changed = false;
        she.ChangeParts(2, 1, () => changed = true);
        // The old model goes at once, before a frame has passed; the new one comes some frames
        // later.
        Assert.True(first.IsDestroyed);
        StepUntil(() => changed);
        // The count is still 1, because a change of clothes reports through its own callback and
        // not through the load handler.
        Assert.Equal((1, 2L, 1L), (loads, she.ModelLoadProfile.HeadPartsId, she.ModelLoadProfile.BodyPartsId));
        Assert.Same(she, she.ViewModelInstance!.GetComponentInChildren<CharacterTouchParts>()!.CharacterController);
    }

    [Fact]
    public void A_monster_has_no_other_clothes()
    {
        // A second Initialize replaces the profile from the constructor, here with that of a
        // monster.
        she.Initialize(new(Category.Monster, [1, 1]));
        Assert.Equal("can not change parts. because this model is not character.", Assert.Throws<InvalidOperationException>(() => she.ChangeParts(1, 1, () => { })).Message);
    }

    [Theory]
    [InlineData(3, "Basic", "'HeadPrefab'")]
    [InlineData(1, "Dancing", "'Dancing'")]
    public void What_is_missing_is_told_and_she_stays_away(int costume, string controller, string told)
    {
        // Costume 3 gets a bundle with nothing but a text in it, so the head is what's missing.
        // The second row uses costume 1 and fails on the animator controller instead.
        Bundle("personal/character_parts/0000000001/0000000003", b => b.AddText("about", ""));
        she.Initialize(new(Category.Character, [1, costume, 1]), controller);
        she.LoadViewModel();
        // The failure happens while the loop runs, so it shows up as a logged exception and can't
        // be caught around LoadViewModel.
        StepUntil(() => Logged.Any(e => e.Kind == LogKind.Exception && e.Text.Contains(told)));
        // Ten more frames would let a late load show itself.
        Steps(10);
        Assert.Equal(0, loads);
    }

    [Fact]
    public void Renderers_and_weapons_show_and_hide_with_her()
    {
        she.shadowTemplate = FigureShadow.Template;
        Load();
        Assert.NotEmpty(she.AllRenderers);
        var hand = she.ViewModelInstance!.AddComponent<PartsAttach>();
        hand.Point = she.IK!.Head;
        hand.Attach(new("Fan", parent => new SceneObject("Fan", parent).AddComponent<MeshRenderer>().SceneObject));
        // The second holder has nothing attached, so showing and hiding must cope with an empty
        // one.
        she.AllParts = [hand, she.ViewModelInstance.AddComponent<PartsAttach>()];
        // She is visible after loading, so hiding comes first and both changes really take place.
        foreach (var visible in (bool[])[false, true])
        {
            she.SetVisibility(visible);
            // A weapon is hidden by its renderer's Enabled, her own renderers by the Active of
            // their objects.
            Assert.Equal((visible, visible), (she.Visibility, hand.AllRenderers[0].Enabled));
            Assert.All(she.AllRenderers, renderer => Assert.Equal(visible, renderer.SceneObject.Active));
        }
    }

    /// <summary>
    /// Where a name here ends in digits, they are the last digits of its value: Naki1 gives 501 and
    /// Normal99 gives 199. Empty and null names give 0.
    /// </summary>
    [Theory]
    [InlineData("FaceEyeNormal99", "FaceMouthWinkSmile2", "FaceEyeDeformedLove", 199, 1302, 108)]
    [InlineData("FaceEyeNaki1", "FaceMouthGrinning2", "FaceEyeDeformedGrinning", 501, 402, 101)]
    [InlineData("FaceEyeLoveG3", "FaceMouthTension1", "FaceEyePupilTalvineUnique", 2203, 1101, 4)]
    [InlineData("FaceEyeKintyo2", "FaceMouthNormal", null, 1102, 0, 0)]
    [InlineData("", null, "FaceEyePupilNormal", 0, 0, 0)]
    public void Expressions_have_numbers(string? eyes, string? mouth, string? pupil, int eyeType, int mouthType, int pupilType) =>
        Assert.Equal((eyeType, mouthType, pupilType), (GetEyeTypeValue(eyes), GetMouthTypeValue(mouth), GetEyePulilTypeValue(pupil)));

    [Fact]
    public void An_unknown_mouth_leaves_the_rest_of_her_face()
    {
        // No model is there yet, and a motion asked for that early must not throw.
        she.PlayMotion("Bow");
        Load();
        // Warai2 gives 901, so a value can't simply be worked out from the digits of its name.
        she.PlayFacial(new("FaceEyeWarai2", "FaceMouthSad1", null, true, false));
        // Eyes, cheek and tears differ from the face before, so the check below would notice if
        // any were set before the mouth is looked up.
        var error = Assert.Throws<InvalidOperationException>(() => she.PlayFacial(new("FaceEyeIkari1", "FaceMouthSad4", null, false, true)));
        Assert.Equal("not found mouth value. mouth is FaceMouthSad4", error.Message);
        Assert.Equal((901, 601, true, false), (she.Animator.GetInt("EyeType"), she.Animator.GetInt("MouthType"), she.Animator.GetBool("Cheek"), she.Animator.GetBool("Tears")));

        she.ChangeIdle(IdleMotions.GetType("guard"));
        Assert.Equal(IdleMotions.Type.Guard, she.GetCurrentIdleMotion());
        Assert.Equal("unsupported idle type", Assert.Throws<InvalidOperationException>(() => IdleMotions.GetType(5)).Message);
    }

    [Fact]
    public void Her_lips_move_while_she_is_heard()
    {
        Bundle("personal/character_voices/0000000001/0000", b => b.AddSound("H0001", Wave(0.3)));
        Load();
        bool Talks() => she.Animator.GetBool("Talking");
        Assert.Equal(0.3f, she.GetVoiceLength("H0001"), 3);
        she.PlayVoice("H0001", 0);
        // Twelve frames are 0.2 seconds, within the 0.3 of the sound; twelve more make 0.4 and are
        // past its end.
        Steps(12);
        Assert.True(Talks() && she.IsPlayingVoice());
        Steps(12);
        Assert.False(Talks() || she.IsPlayingVoice());

        // A line that doesn't exist: at the first look the mouth closes again.
        she.PlayVoice("H0002", 0);
        Assert.True(Talks());
        Steps(4);
        Assert.False(Talks());

        she.PlayVoice("H0001", 0);
        // Switching the model off and on closes the mouth without a frame in between, though the
        // line hasn't been played to its end.
        she.ViewModelInstance!.Active = false;
        she.ViewModelInstance.Active = true;
        Assert.False(Talks());
    }

    [Fact]
    public void She_blinks_at_intervals()
    {
        Load();
        var controller = she.Animator.Controller!;
        // The wink gets a layer of its own, number 1 after the base layer, and can enter Shut from
        // any state without a blend.
        controller.Layers.Add(new() { States = [new() { Name = "Open" }, new() { Name = "Shut" }], Anywhere = [new("Shut", [new("DoWink")], 0)] });
        she.ChangeAnimatorController(controller);
        var blink = she.ViewModelInstance!.AddComponent<CharacterAutoBlink>();
        (blink.minIntervalSeconds, blink.maxIntervalSeconds) = (0.5f, 0.5f);
        // Enabling it anew makes it start with the interval just set.
        blink.Enabled = false;
        blink.Enabled = true;
        // Four steps make 0.4 seconds, short of the interval of 0.5; the two below make 0.6.
        Steps(4, 0.1f);
        Assert.Equal("Open", she.Animator.CurrentState(1));
        Steps(2, 0.1f);
        Assert.Equal("Shut", she.Animator.CurrentState(1));
    }

    /// <summary>The camera at a height and an angle to her side; she looks there, but neither behind her nor too far up.</summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(40, 0, 40, 0)]
    [InlineData(0, 70, 0, 30)]
    [InlineData(0, -50, 0, -30)]
    [InlineData(150, 0, 0, 0)]
    public void She_follows_with_head_and_eyes(float side, float up, float headSide, float headUp)
    {
        Load();
        var ik = she.IK!;
        (ik.headDamping, ik.eyesDamping, ik.headAnimationWeight) = (10, 10, 0);
        foreach (var eye in (CharacterIK.EyeSetting[])[ik.leftEye, ik.rightEye]) (eye.rightMax, eye.leftMax) = (0.006f, -0.006f);
        var target = new SceneObject("Target").Transform;
        // The target stands two units from the head. The pitch is negated because a positive turn
        // about x points downwards.
        target.Position = ik.Head.Position + Vector3.Transform(new(0, 0, 2), Rotation.FromEuler(new(-up, side, 0)));
        ik.TraceAt(target);
        // Two seconds are enough for the damped movement to settle within the half degree allowed
        // below.
        Steps(120);
        var look = ik.Head.Forward;
        // Measured from straight ahead: at 40 degrees X is the sine and Z the cosine, and Atan2
        // gives 40 back.
        Assert.Equal(headSide, MathF.Atan2(look.X, look.Z) * 180 / MathF.PI, 0.5f);
        Assert.Equal(headUp, MathF.Asin(look.Y) * 180 / MathF.PI, 0.5f);
        // What the head can't do is left to the eyes.
        Assert.Equal(Math.Sign(up - headUp), Math.Sign(MathF.Round(ik.leftEye.transform.LocalPosition.Y * 10000)));

        // With no target to trace, the eyes take the named view, whose name may be written in
        // small letters.
        ik.EyesLookAt("righttop");
        ik.TraceAt(null);
        Steps(120);
        Assert.Equal(0, Vector3.Distance(new(0, 0.004f, 0.006f), ik.rightEye.transform.LocalPosition), 0.0001f);
        Assert.Equal(CharacterIK.View.RightTop, ik.CurrentView);
    }

    [Theory]
    [InlineData(180, 0.5f, 31)]
    [InlineData(-90, 0, 1)]
    public void She_turns_to_somebody_and_tells_when(float angle, float seconds, int frames)
    {
        Load();
        var follow = she.SceneObject.AddComponent<CharacterFollow>();
        follow.characterController = she;
        var target = new SceneObject("Target").Transform;
        // The target is five units up, but she may only turn about the vertical axis, which the
        // check of Forward.Y holds to.
        target.Position = Vector3.Transform(new(0, 5, 3), Rotation.FromEuler(new(0, angle, 0)));
        var turned = 0;
        // The second call replaces this one. Were both callbacks to run, turned would be 101 and
        // not 1.
        follow.TurnAt(target, 9, () => turned += 100);
        follow.TurnAt(target, seconds, () => turned++);
        Assert.Equal((0.1f, 0.3f), (she.Animator.GetFloat("Speed"), she.Animator.Speed));
        if (seconds > 0)
        {
            // Half a second is 30 frames, and one more lets the turn finish. Of the 31, 15 pass
            // here and 16 below; with zero seconds the single frame is left for the end.
            Steps(frames / 2);
            Assert.False(follow.IsTurned(target, 0.99f));
            Assert.Equal(0, she.Transform.Forward.Y, 3);
            frames -= frames / 2;
        }
        Steps(frames);
        Assert.Equal((1, true, 0f, 1f), (turned, follow.IsTurned(target, 0.9999f), she.Animator.GetFloat("Speed"), she.Animator.Speed));
    }

    [Theory]
    [InlineData(0.1f, 1)]
    [InlineData(0.2f, 0.4f)]
    [InlineData(0.02f, 0.3f)]
    public void She_walks_where_she_is_moved(float speed, float animationSpeed)
    {
        Load();
        var walk = she.SceneObject.AddComponent<CharacterAutoWalkMotion>();
        walk.characterController = she;
        // One frame at rest gives the walk a position to measure the first move from.
        Loop.Step(frame);
        for (var i = 0; i < 8; i++)
        {
            // The small surplus keeps rounding from leaving the measured speed just under the
            // intended one.
            she.Transform.Position += new Vector3(speed * frame * 1.0001f, 0, 0);
            Loop.Step(frame);
            // Frozen time changes nothing.
            Loop.Step(0);
        }
        Assert.Equal(speed, she.Animator.GetFloat("Speed"), 0.001f);
        Assert.Equal(animationSpeed, she.Animator.Speed, 0.01f);
        Assert.Equal(1, she.Transform.Forward.X, 3);
        // Three frames without a move still count as walking and the fourth ends it, so a short
        // stutter doesn't stop the motion.
        Steps(3);
        Assert.True(she.Animator.GetFloat("Speed") > 0);
        Steps(1);
        Assert.Equal((0f, 1f), (she.Animator.GetFloat("Speed"), she.Animator.Speed));
    }

    [Fact]
    public void Her_shadow_lies_below_her_and_is_as_wide_as_she_is()
    {
        she.shadowTemplate = new("Shadow", parent => new SceneObject("Shadow", parent).AddComponent<CharacterShadow>().SceneObject);
        Load();
        var profile = she.ViewModelDetailProfile;
        (profile.Width, profile.Depth, profile.EffectPositionBodyCenter) = (1, 0.6f, she.IK!.Head);
        var shadow = she.ViewModelInstance!.GetComponentInChildren<CharacterShadow>()!;
        // The profile has to be filled in before it is handed over as the target.
        shadow.SetTarget(profile);
        she.Transform.Position = new(3, 1, 2);
        Loop.Step(frame);
        // She stands at height 1, but the shadow stays just above the ground at 0.01.
        Assert.Equal(0, Vector3.Distance(new(3, 0.01f, 2), shadow.Transform.Position), 0.0001f);
        // Width 1 and depth 0.6 differ, yet both sides of the shadow are 1.8, so it isn't squeezed
        // to her depth.
        Assert.Equal(new(1.8f, 1.8f, 1), shadow.Transform.LocalScale);
    }
}
