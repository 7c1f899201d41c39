using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Turns the eyes for a while, and back to what they followed before.</summary>
public abstract class EyesItem : TimelineItem
{
    CharacterIK.View prevView;
    Transform? prevTarget;

    protected override void OnFire(Transform? actor)
    {
        if (actor.FindCharacter()?.IK is not { } eyes) return;
        (prevView, prevTarget) = (eyes.CurrentView, eyes.Target);
        Turn(eyes);
    }

    private protected abstract void Turn(CharacterIK eyes);

    protected override void OnReverse(Transform? actor)
    {
        if (actor.FindCharacter()?.IK is not { } eyes) return;
        if (prevTarget != null) eyes.TraceAt(prevTarget);
        else eyes.EyesLookAt(prevView);
    }
}

public sealed class EyesIKLookAtEvent : EyesItem
{
    internal CharacterIK.View view;

    private protected override void Turn(CharacterIK eyes) => eyes.EyesLookAt(view);
    protected override void OnStop(Transform? actor) => OnReverse(actor);
}

/// <summary>Her eyes stay on the camera, also when the scene is over.</summary>
public sealed class EyesIKTraceAtMainCameraEvent : EyesItem
{
    private protected override void Turn(CharacterIK eyes) => eyes.TraceAt(Camera.Main?.Transform);
}

/// <summary>A line by its key, from whoever is the actor.</summary>
public sealed class PlayExtraVoiceEvent : TimelineItem
{
    internal string relativePath = "";

    protected override void OnFire(Transform? actor)
    {
        if (relativePath != "") actor.FindCharacter()?.PlayVoice(relativePath, 0);
    }
}

public sealed class SetLocalPositionEvent : TimelineItem, IRevertible
{
    internal Vector3 localPosition;

    [Unsaved] public Vector3 InitialPosition { get; set; }
    public RevertMode RuntimeRevertMode { get; set; }

    protected override void OnFire(Transform? actor)
    {
        if (actor == null) return;
        (InitialPosition, actor.LocalPosition) = (actor.LocalPosition, localPosition);
    }

    protected override void OnReverse(Transform? actor)
    {
        if (actor != null) actor.LocalPosition = InitialPosition;
    }

    public IEnumerable<Action> CaptureState(TrackGroup group)
    {
        if (group.Actor is not { } actor) yield break;
        var place = actor.LocalPosition;
        yield return () => actor.LocalPosition = place;
    }
}

/// <summary>At once in a state of the actor's animations, whatever it does.</summary>
public sealed class PlayAnimatorEvent : TimelineItem
{
    public string StateName { get; set; } = "";
    public int Layer { get; set; } = -1;
    internal float normalizedtime;

    protected override void OnFire(Transform? actor)
    {
        if (actor != null) actor.GetComponent<Animator>()?.Play(StateName, Layer, normalizedtime);
    }
}

/// <summary>A look on her face, for as long as the scene lasts or beyond it.</summary>
public sealed class PlayFacialEvent : UndoneItem
{
    internal string eyes = "", mouth = "";
    internal bool stays;

    protected override void OnFire(Transform? actor) => actor.FindFighter()?.PlayFacialOfHeroine(eyes, mouth, "FaceEyePupilNormal");

    private protected override void Undo(Transform? actor)
    {
        if (!stays) actor.FindFighter()?.PlayBattleFacial();
    }
}
