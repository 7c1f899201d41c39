using Engine;

namespace Tessin;

// Heroines and monsters

/// <summary>A step that is done at once, also while skipping.</summary>
public abstract class MomentCommandPlayer(StoryPlayerContainer container, StoryCommand command) : StoryCommandPlayer(container, command)
{
    protected abstract void Process();

    public sealed override void ProcessPlay(Action callback)
    {
        Process();
        callback();
    }

    public override void ProcessSkipPlay(Action callback) => ProcessPlay(callback);
}

/// <summary>One that comes too late after skipping: nobody would see or hear it.</summary>
public abstract class PassingCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MomentCommandPlayer(container, command)
{
    public sealed override void ProcessSkipPlay(Action callback) => callback();
}

/// <summary>One whose result must be there after skipping.</summary>
public abstract class RememberedCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MomentCommandPlayer(container, command)
{
    public override void ProcessSkipPlay(Action callback)
    {
        RememberForCharacter();
        callback();
    }
}

public sealed class ChangePositionCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MomentCommandPlayer(container, command)
{
    protected override void Process()
    {
        var (position, rotation) = (Enum<StoryCharacter.Positions.Type>.Parse(Command.value1), Command.value2?.Trim());
        Container.CharactersController.ChangePosition(Command.characterNo, position, rotation.IsNullOrEmpty() ? 0 : float.Parse(rotation!));
    }
}

public sealed class MotionCommandPlayer(StoryPlayerContainer container, StoryCommand command) : RememberedCommandPlayer(container, command)
{
    protected override void Process() => Character.PlayMotion(Command.value1?.Trim());
}

public sealed class ChangeIdleCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MomentCommandPlayer(container, command)
{
    protected override void Process() => Character.ChangeIdle(AbstractCharacterController.IdleMotions.GetType(Command.value1!.Trim()));
}

public sealed class FacialCommandPlayer(StoryPlayerContainer container, StoryCommand command) : RememberedCommandPlayer(container, command)
{
    protected override void Process() =>
        Character.PlayFacial(new(Command.value1?.Trim(), Command.value2?.Trim(), Command.value3?.Trim(), Flag(Command.value4), Flag(Command.value5)));

    static bool Flag(string? value) => !value.IsNullOrEmpty() && bool.Parse(value!.Trim());
}

public sealed class ChangeEyesViewCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MomentCommandPlayer(container, command)
{
    protected override void Process() => Character.IK!.EyesLookAt(Command.value1!.Trim());
}

public sealed class StartEyesTraceCameraCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MomentCommandPlayer(container, command)
{
    protected override void Process()
    {
        if (Character.IK is { } eyes && Container.CameraController is { } rig) eyes.TraceAt(rig.Transform);
    }
}

public sealed class GlassesMeshEnableCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MomentCommandPlayer(container, command)
{
    protected override void Process()
    {
        var visible = bool.Parse(Command.value1!);
        foreach (var renderer in Character.AllRenderers)
            if (renderer.SceneObject.Name == "glass_geo") renderer.Enabled = visible;
    }
}

public sealed class ChangePartsCommandPlayer(StoryPlayerContainer container, StoryCommand command) : StoryCommandPlayer(container, command)
{
    public override void ProcessPlay(Action callback)
    {
        var profile = Character.ModelLoadProfile;
        if (profile.Category != CharacterModelLoadProfiles.Category.Character)
        {
            callback();
            return;
        }
        var (head, body) = (int.Parse(Command.value1!), int.Parse(Command.value2!));
        if (head == profile.HeadPartsId && body == profile.BodyPartsId)
        {
            callback();
            return;
        }
        Log.Info($"change cloth command, characterNo: {Command.characterNo} head: {Command.value1} body: {Command.value2}");
        var (idle, gaze) = (Character.GetCurrentIdleMotion(), Character.IK is { } eyes ? (eyes.Target, eyes.CurrentView) : default);
        Character.ChangeParts(head, body, () =>
        {
            // The new model stands as the old one did and looks where it looked.
            Character.ChangeIdle(idle);
            if (gaze.Target != null) Character.IK?.TraceAt(gaze.Target);
            else Character.IK?.EyesLookAt(gaze.CurrentView);
            callback();
        });
    }

    public override void ProcessSkipPlay(Action callback)
    {
        RememberForCharacter();
        callback();
    }
}

// The camera

public sealed class ChangeCameraPositionCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MomentCommandPlayer(container, command)
{
    /// <summary>Metres from the face.</summary>
    const float near = 1.45f, nearer = 0.88f;

    protected override void Process()
    {
        var background = Container.BackgroundController;
        switch (Command.value1)
        {
            case "ZoomOut":
                var rig = Container.CameraController!;
                if (rig.GetComponent<AutoLookAtTarget>() is { } look) look.Target = null;
                rig.Reset();
                if (background != null) background.SetScaleAtZoomOut();
                break;
            case "ZoomIn1":
                FollowAt(near);
                if (background != null) background.SetScaleAtZoom1();
                break;
            case "ZoomIn2":
                FollowAt(nearer);
                if (background != null) background.SetScaleAtZoom2();
                break;
        }
    }

    void FollowAt(float z)
    {
        var rig = Container.CameraController!;
        var height = Container.CharactersController.GetCharacterOffsetY(Command.characterNo) + Character.ViewModelDetailProfile.FaceHeight;
        rig.FollowAt(Character.Transform.Parent!, new(0, height, z));
        if (rig.GetComponent<AutoLookAtTarget>() is not { } look || Character.IK is not { } face) return;
        look.Target = face.Head;
        look.LookAtTarget();
    }
}

public sealed class StartShakeCameraCommandPlayer(StoryPlayerContainer container, StoryCommand command) : PassingCommandPlayer(container, command)
{
    protected override void Process() => Container.CameraController!.StartShakePosition(float.Parse(Command.value1!), float.Parse(Command.value2!));
}

public sealed class StopShakeCameraCommandPlayer(StoryPlayerContainer container, StoryCommand command) : PassingCommandPlayer(container, command)
{
    protected override void Process() => Container.CameraController!.StopShakePosition();
}

// Fades

/// <summary>Covers or uncovers something within so many seconds, in or from a colour.</summary>
public abstract class FadeCommandPlayer(StoryPlayerContainer container, StoryCommand command) : StoryCommandPlayer(container, command)
{
    protected static ImageFadeController Screen => OverlayUIManager.Instance.F.Fade;
    protected ImageFadeController Stage => Container.StageController.StageFade;

    protected float Seconds => float.Parse(Command.value1!);
    protected Color Color => Color.TryParse(Command.value2?.Trim(), out var color) ? color : Color.Black;

    public override void ProcessSkipPlay(Action callback) => callback();
}

public sealed class FadeInScreenCommandPlayer(StoryPlayerContainer container, StoryCommand command) : FadeCommandPlayer(container, command)
{
    public override void ProcessPlay(Action callback) => Screen.FadeIn(Seconds, Color, callback);
}

public sealed class FadeOutScreenCommandPlayer(StoryPlayerContainer container, StoryCommand command) : FadeCommandPlayer(container, command)
{
    public override void ProcessPlay(Action callback) => Screen.FadeOut(Seconds, Color, callback);
}

public sealed class FadeInStageCommandPlayer(StoryPlayerContainer container, StoryCommand command) : FadeCommandPlayer(container, command)
{
    public override void ProcessPlay(Action callback) => Stage.FadeIn(Seconds, Color, callback);

    public override void ProcessSkipPlay(Action callback)
    {
        // A mistake in the script is noticed here too.
        _ = Seconds;
        Stage.FadeIn();
        callback();
    }
}

public sealed class FadeOutStageCommandPlayer(StoryPlayerContainer container, StoryCommand command) : FadeCommandPlayer(container, command)
{
    public override void ProcessPlay(Action callback) => Stage.FadeOut(Seconds, Color, callback);

    public override void ProcessSkipPlay(Action callback)
    {
        _ = Seconds;
        Stage.FadeOut(Color);
        callback();
    }
}

// Picture, title, time

public sealed class ChangeBackgroundCommandPlayer(StoryPlayerContainer container, StoryCommand command) : StoryCommandPlayer(container, command)
{
    public override void ProcessPlay(Action callback) => Container.BackgroundController!.Load(int.Parse(Command.value1!), callback);

    public override void ProcessSkipPlay(Action callback)
    {
        Remember(other => other is ChangeBackgroundCommandPlayer);
        callback();
    }
}

public sealed class TitleCommandPlayer(StoryPlayerContainer container, StoryCommand command) : StoryCommandPlayer(container, command)
{
    public override void ProcessPlay(Action callback) => Container.TitleController.Show(Command.value1, Command.value2, callback);
    public override void ProcessSkipPlay(Action callback) => callback();
}

public sealed class WaitCommandPlayer(StoryPlayerContainer container, StoryCommand command) : StoryCommandPlayer(container, command)
{
    public override void ProcessPlay(Action callback)
    {
        if (Command.value1.IsNullOrEmpty()) callback();
        else Container.TalkPlayerController.WaitAction(float.Parse(Command.value1!), callback);
    }

    public override void ProcessSkipPlay(Action callback) => callback();
}

// Sound

public sealed class PlaySECommandPlayer(StoryPlayerContainer container, StoryCommand command) : PassingCommandPlayer(container, command)
{
    protected override void Process()
    {
        var name = Command.value2!.Trim();
        if (Command.value1?.Trim() == "Default") AudioManager.Instance.PlaySE(SEResourcesManager.SEKey.GetType(name));
        else AudioManager.Instance.PlayExtraSE(name);
    }
}

/// <summary>Starting or stopping the music; of what is skipped only the last such command counts.</summary>
public abstract class MusicCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MomentCommandPlayer(container, command)
{
    /// <summary>A command that this one has replaced would have ended the music from before.</summary>
    protected bool ReplacesEnd { get; private set; }

    protected abstract bool EndsMusic { get; }

    public sealed override void ProcessSkipPlay(Action callback)
    {
        ReplacesEnd = Container.SkippedRedumeCommands.Exists(other => other is MusicCommandPlayer { EndsMusic: true });
        Remember(other => other is MusicCommandPlayer);
        callback();
    }
}

public sealed class PlayBGMCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MusicCommandPlayer(container, command)
{
    /// <summary>Else music that plays goes on.</summary>
    protected override bool EndsMusic => bool.Parse(Command.value3!) || ReplacesEnd;

    protected override void Process()
    {
        if (!EndsMusic && AudioManager.Instance.IsPlayingBGM()) return;
        var name = Command.value2!.Trim();
        if (Command.value1?.Trim() == "Default") AudioManager.Instance.PlayBGM(BGMResourcesManager.BGMKey.GetType(name), true);
        else AudioManager.Instance.PlayExtraBGM(name, true);
    }
}

public sealed class StopBGMCommandPlayer(StoryPlayerContainer container, StoryCommand command) : MusicCommandPlayer(container, command)
{
    protected override bool EndsMusic => true;
    protected override void Process() => AudioManager.Instance.StopBGM(bool.Parse(Command.value1!));
}
