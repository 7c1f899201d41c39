using System.Numerics;
using Engine;

namespace Tessin.World;

/// <summary>A film of one skill: its user, and up to four whom it reaches.</summary>
sealed class SkillFilm : Film
{
    const int most = 4;

    readonly BattleSkillCutscenePlayer player;

    public SkillFilm(SceneObject root, float seconds) : base(root, seconds)
    {
        player = root.AddComponent<BattleSkillCutscenePlayer>();
        player.skillUserTrackGroup = Pair("User", out var her, out var herModel);
        (Her, HerModel) = (her, herModel);
        for (var i = 0; i < most; i++)
        {
            player.skillReceiverTrackGroups.Add(Pair($"Receiver{i + 1}", out var body, out var model));
            Receivers.Add((body, model));
        }
    }

    public Lane Her { get; }
    public Lane HerModel { get; }
    public List<(Lane Body, Lane Model)> Receivers { get; } = [];
    public Lane It => Receivers[0].Body;

    protected override void Place(Lane lane, float at, Space space) => Stand(lane, at, space, 0, stays: true);

    /// <summary>Moves what somebody stands on. Distances on the other side count in its own size.</summary>
    void Stand(Lane lane, float at, Space space, float distance, float x = 0, bool back = false, bool stays = false) => lane.Do<SkillSetRelativePositionEvent>(at, e =>
    {
        e.targetType = (SkillSetRelativePositionEvent.TargetType)space;
        e.lookAtType = back ? SkillSetRelativePositionEvent.LookAtType.Back : default;
        e.distance = distance;
        e.x = x;
        (e.cutscenePlayer, e.measure, e.RuntimeRevertMode) = (player, space switch { Space.Its => Theirs, Space.Hers => Hers, _ => default }, stays ? RevertMode.Finalize : RevertMode.Revert);
    });

    /// <summary>Whose size counts around the user, and around those whom the skill reaches.</summary>
    public PlacementItem.Measure Hers { get; init; }
    public PlacementItem.Measure Theirs { get; init; } = PlacementItem.Measure.Target;

    /// <summary>She stands before the other one and looks at it; with a distance below 0 behind it, her back to it.</summary>
    public void Step(float at, float distance) => Stand(at, Space.Its, distance);

    public void Stand(float at, Space space, float distance) => Stand(Her, at, space, distance, 0, back: true);

    /// <summary>In the middle of her side, where cameras have room. Whoever is on the other side stays where it is.</summary>
    public void TakeTheStage(float ahead = 0) => Stand(Her, 0, Space.HerTeams, ahead);

    /// <summary>Only those are seen whom it concerns.</summary>
    public void Alone(SkillHideCharactersEvent.Category hidden = SkillHideCharactersEvent.Category.Unrelated) =>
        Stage.Do<SkillHideCharactersEvent>(0, e => (e.cutscenePlayer, e.category) = (player, hidden));

    /// <summary>A motion may begin in its midst, by the share of it that is left out.</summary>
    public void Move(float at, string motion, float from = 0) => HerModel.Do<PlayAnimatorEvent>(at, e => (e.StateName, e.normalizedtime) = (motion, from));

    public void LineUp(float at, string motion) => Stage.Do<LineUpTeamEvent>(at, e => (e.cutscenePlayer, e.StateName, e.apart) = (player, motion, 0.50f));

    /// <summary>Along her own way, quicker and quicker; at the end of the shot she is set back.</summary>
    public void Rush(float from, float to, float ahead, float back)
    {
        const int steps = 5;
        List<float> times = [], places = [];
        for (var i = 0; i <= steps; i++)
        {
            var t = i / (float)steps;
            times.Add(t * (to - from));
            places.AddRange([0, 0, ahead * t * t]);
        }
        Her.Play(from, Keep(new()
        {
            Name = $"{Her.Track.SceneObject.Transform.Parent!.SceneObject.Name} Rush", Length = to - from,
            Tracks = [new() { Kind = TrackKind.Position, Times = [.. times], Values = [.. places] }]
        }));
        Her.Do<SetLocalPositionEvent>(back);
    }

    public void Trail(float from, float to, int level)
    {
        Her.Do<WeaponTrailStartEvent>(from, t => t.level = level);
        Her.Do<WeaponTrailStopEvent>(to);
    }

    /// <summary>An effect in her element on somebody's place.</summary>
    public void Element(float at, string kind, Lane on, Vector3 place = default, float size = 1) => Her.Do<InstantiateUserParticleAsActorChildEvent>(at, e =>
    {
        (e.anyTemplate, e.fireTemplate, e.waterTemplate) = (Of("Any"), Of("Fire"), Of("Water"));
        (e.airTemplate, e.lightTemplate, e.darkTemplate) = (Of("Air"), Of("Light"), Of("Dark"));
        (e.parentActor, e.localPosition, e.localScale) = ((ActorTrackGroup)on.Track, place, new(size));

        Template Of(string element) => EffectBook.Named(kind + element);
    });

    /// <summary>How those whom it reaches take it, one after another.</summary>
    public void Flinch(float at, float apart = 0)
    {
        foreach (var (i, receiver) in Receivers.Index()) receiver.Model.Do<HitMotionEvent>(at + i * apart, e => e.cutscenePlayer = player);
    }

    public void Freeze(float at, float seconds) => Stage.Do<HitStopEvent>(at, e => e.seconds = seconds);
    public void Sound(float at, string file) => Stage.Do<PlayExtraSEEvent>(at, e => e.file = file);

    /// <summary>What gathers around her before she helps or hinders.</summary>
    public void Ignite(float at, IgnitionEffectEvent.Pattern pattern, float height = 0.7f, float forward = 0.7f) => Her.Do<IgnitionEffectEvent>(at, e =>
        {
            e.cutscenePlayer = player;
            e.pattern = pattern;
            e.heightPar = height;
            e.forwardPar = forward;
        });

    public void SayWhatItDoes(float at) => Her.Do<PlayExtraVoiceAtSkillAbilityEvent>(at, e => e.cutscenePlayer = player);
}
