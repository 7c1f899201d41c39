using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Moves what the actor stands on next to somebody, and back when the scene is over.</summary>
public abstract class PlacementItem : TimelineItem, IRevertible
{
    /// <summary>Whose size distances count in. What isn't a fighter itself grows with them: a small monster is filmed from near by.</summary>
    public enum Measure { Metres, Target, User }

    internal float distance;
    internal Measure measure;

    [Unsaved] public Vector3 InitialPosition { get; set; }
    [Unsaved] public Quaternion InitialQuaternion { get; set; }
    public RevertMode RuntimeRevertMode { get; set; }

    bool moved;

    private protected void Move(Transform actor, Transform target, float x, Quaternion? rotation, float size = 1)
    {
        var carrier = actor.Parent!;
        (InitialPosition, InitialQuaternion, moved) = (carrier.Position, carrier.WorldRotation, true);
        ResetPhysicalBoneForce(actor);
        carrier.Position = target.Position + target.Forward * (distance * size) + target.Right * (x * size);
        if (rotation is { } turn) carrier.WorldRotation = turn;
        if (measure != Measure.Metres && actor.GetComponentInParent<AbstractCharacterController>() == null) carrier.LocalScale = new(size);
    }

    /// <summary>1 for heroines, and for monsters of middle height. Small ones need room for whoever stands before them.</summary>
    private protected static float SizeOf(BattleCharacterController fighter) =>
        fighter.ModelLoadProfile.Category == CharacterModelLoadProfiles.Category.Character ? 1 : MathF.Max(fighter.ViewModelDetailProfile.Height / 1.15f, 0.7f);

    /// <summary>Hair and cloth must not notice the jump.</summary>
    static void ResetPhysicalBoneForce(Transform actor)
    {
        var character = actor.GetComponentInParent<AbstractCharacterController>();
        if (character != null) character.ResetPhysicalBoneForce();
    }

    private protected static Quaternion Facing(Transform target, bool back) => back ? Rotation.FromEuler(target.Euler + new Vector3(0, 180, 0)) : target.WorldRotation;

    protected override void OnReverse(Transform? actor) => Reset(actor);

    protected override void OnStop(Transform? actor)
    {
        if (RuntimeRevertMode == RevertMode.Revert) Reset(actor);
    }

    void Reset(Transform? actor)
    {
        if (actor == null || !moved) return;
        ResetPhysicalBoneForce(actor);
        (actor.Parent!.Position, actor.Parent.WorldRotation) = (InitialPosition, InitialQuaternion);
    }

    public IEnumerable<Action> CaptureState(TrackGroup group)
    {
        if (group.Actor?.Parent is not { } carrier) yield break;
        var place = carrier.Position;
        yield return () => carrier.Position = place;
    }
}

/// <summary>Next to the one who uses the skill, to whom it reaches, or to one of their teams.</summary>
public sealed class SkillSetRelativePositionEvent : PlacementItem
{
    public enum TargetType { SkillUser, SkillReceiver, SkillUserTeam, SkillReceiverTeam }
    public enum LookAtType { Forward, Back, Manual }

    internal TargetType targetType;
    internal LookAtType lookAtType;
    internal float x;
    internal Vector3 manualRotation;
    internal BattleSkillCutscenePlayer? cutscenePlayer;

    protected override void OnFire(Transform? actor)
    {
        if (cutscenePlayer == null || actor == null) return;
        var target = GetTargetTransform();
        Move(actor, target, x, lookAtType switch
        {
            LookAtType.Forward => Facing(target, false),
            LookAtType.Back => Facing(target, true),
            LookAtType.Manual => Rotation.FromEuler(manualRotation),
            _ => null,
        }, Size);
    }

    float Size => measure switch
    {
        Measure.Target when targetType is TargetType.SkillUser or TargetType.SkillUserTeam => SizeOf(cutscenePlayer!.skillUser),
        // The face of whoever strikes a small one stays in the picture.
        Measure.Target => MathF.Max(SizeOf(cutscenePlayer!.skillReceivers[0]), 0.9f),
        // Whoever is small comes as near as a heroine would.
        Measure.User => MathF.Max(SizeOf(cutscenePlayer!.skillUser), 1),
        _ => 1,
    };

    public Transform GetTargetTransform() => targetType switch
    {
        TargetType.SkillUser => cutscenePlayer!.skillUser.Transform,
        TargetType.SkillReceiver => cutscenePlayer!.skillReceivers[0].Transform,
        TargetType.SkillUserTeam => cutscenePlayer!.skillUser.Team.Formation.Transform,
        TargetType.SkillReceiverTeam => cutscenePlayer!.skillReceivers[0].Team.Formation.Transform,
        _ => throw new InvalidOperationException($"unsupported target type: {targetType}"),
    };
}

/// <summary>Next to the star of a team's scene, or to her team.</summary>
public sealed class TeamSetRelativePositionEvent : PlacementItem
{
    public enum TargetType { Star, SelfTeam }
    public enum LookAtType { Forward, Back }

    internal TargetType targetType;
    internal LookAtType lookAtType;
    internal BattleTeamCutscenePlayer? cutscenePlayer;

    protected override void OnFire(Transform? actor)
    {
        if (actor == null) return;
        var target = GetTargetTransform();
        Move(actor, target, 0, Facing(target, lookAtType == LookAtType.Back), measure == Measure.Metres ? 1 : SizeOf(cutscenePlayer!.starController));
    }

    public Transform GetTargetTransform() => targetType switch
    {
        TargetType.Star => cutscenePlayer!.starController.Transform,
        TargetType.SelfTeam => cutscenePlayer!.selfTeamController.Formation.Transform,
        _ => throw new InvalidOperationException($"unsupported target type: {targetType}"),
    };
}

/// <summary>For a photo the star's whole team gathers around her, so that no face hides another one.</summary>
public sealed class GatherTeamEvent : TimelineItem
{
    internal BattleTeamCutscenePlayer? cutscenePlayer;

    /// <summary>The star's place, then the others': to the team's right, and ahead of its middle.</summary>
    static readonly Vector2[][] places = [[new(0, 0.30f)], [new(-0.24f, 0.30f), new(0.26f, 0.05f)], [new(0, 0.30f), new(-0.48f, 0), new(0.48f, 0.05f)],
        [new(0.20f, 0.30f), new(-0.24f, 0), new(0.66f, 0.05f), new(-0.66f, 0.15f)]];

    protected override void OnFire(Transform? actor)
    {
        var (star, members) = (cutscenePlayer!.starController, cutscenePlayer.selfTeamController.CharacterControllers);
        var team = cutscenePlayer.selfTeamController.Formation.Transform;
        foreach (var (member, place) in members.OrderBy(member => member != star).Zip(places[members.Count - 1]))
        {
            (member.FormationPosition.Position, member.FormationPosition.WorldRotation) = (team.Position + team.Right * place.X + team.Forward * place.Y, team.WorldRotation);
            member.ResetPhysicalBoneForce();
        }
    }
}

/// <summary>All who still stand on the user's side line up side by side, and move alike: a skill's scene has no tracks for them.</summary>
public sealed class LineUpTeamEvent : UndoneItem
{
    /// <summary>In metres, between two neighbours, and from the outer to the inner ones.</summary>
    internal float apart = 0.62f, depth = 0.35f;
    internal BattleSkillCutscenePlayer? cutscenePlayer;
    public string StateName { get; set; } = "";

    List<(Transform Place, Vector3 Position, Quaternion Turn)> before = [];

    protected override void OnFire(Transform? actor)
    {
        var (team, members) = (cutscenePlayer!.skillUser.Team.Formation.Transform, cutscenePlayer.skillUser.Team.AliveCharacterControllers);
        before = members.Map(member => (member.FormationPosition, member.FormationPosition.Position, member.FormationPosition.WorldRotation));
        foreach (var (i, member) in members.Index())
        {
            var offset = i - (members.Count - 1) / 2f;
            var place = member.FormationPosition;
            (place.Position, place.WorldRotation) = (team.Position + team.Right * (offset * apart) - team.Forward * (MathF.Abs(offset) * depth), team.WorldRotation);
            member.ResetPhysicalBoneForce();
            member.ChangeMotionState(StateName);
        }
    }

    private protected override void Undo(Transform? actor)
    {
        foreach (var (place, position, turn) in before) (place.Position, place.WorldRotation) = (position, turn);
        before = [];
    }
}
