using System.Numerics;
using Engine;

namespace Tessin.World;

/// <summary>From where a shot looks at what. Places are metres in somebody's own space: x to her right, y up, z ahead.</summary>
readonly record struct Sight(Vector3 From, Vector3 At);

/// <summary>A cut-scene under construction: who does what when, and from where it is seen.</summary>
abstract class Film
{
    /// <summary>What all cut-scenes share lies there; both are open whenever one is loaded.</summary>
    public static readonly string[] Shared = ["common/effects/0002", "common/effects/0003"];

    readonly SceneObject root;
    int shots;

    protected Film(SceneObject root, float seconds)
    {
        this.root = root;
        var scene = root.AddComponent<Cutscene>();
        (scene.Duration, scene.IsSkippable) = (seconds, true);
        Seconds = seconds;
        Stage = new(new SceneObject("Stage", root.Transform).AddComponent<GlobalTrackGroup>());
    }

    public float Seconds { get; }

    /// <summary>Assets of the bundle beside the template.</summary>
    public List<AnimationClip> Clips { get; } = [];

    /// <summary>What concerns nobody alone.</summary>
    public Lane Stage { get; }

    /// <summary>Heroines are filmed at their own size.</summary>
    public float Size { get; init; } = 1;

    /// <summary>Writes a cut-scene with its clips into a bundle.</summary>
    public static void Add(BundleWriter bundle, string name, Func<SceneObject, Film> shoot)
    {
        Film? film = null;
        bundle.AddTemplate(name, root => film = shoot(root), from: Shared);
        foreach (var clip in film!.Clips) bundle.AddClip(clip);
    }

    protected Lane Track<T>(string name, Transform? actor = null) where T : ActorTrackGroup, new()
    {
        var track = new SceneObject(name, root.Transform).AddComponent<T>();
        track.Actor = actor;
        return new(track);
    }

    protected AbstractCutscenePlayer.CharacterAndActorTrackGroup Pair(string name, out Lane body, out Lane model)
    {
        (body, model) = (Track<ActorTrackGroup>(name), Track<CharacterTrackGroup>(name + "Model"));
        return new() { actorTrack = (ActorTrackGroup)body.Track, characterTrack = (CharacterTrackGroup)model.Track };
    }

    /// <summary>Brings what an actor stands on to where a shot or an effect needs it. What size it has there is up to the film's kind.</summary>
    protected abstract void Place(Lane lane, float at, Space space);

    /// <summary>A camera that drifts from one place to another, slower and slower, between two moments. The last one may stay on.</summary>
    public Lane Shoot(float from, float to, Space space, Sight start, Sight end, float view, float tilt = 0, bool stays = false)
    {
        var name = $"Shot{++shots}";
        var rig = new SceneObject(name + "Rig", root.Transform);
        var camera = new SceneObject(name + "Camera", rig.Transform) { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.FieldOfView = view;
        camera.Near = 0.05f;
        camera.Far = 220;
        camera.LayerMask = ~(1 << BattleLayers.Gauges);
        camera.SceneObject.AddComponent<VeskaCameraController>().cameraRootTransform = rig.Transform;
        camera.SceneObject.Active = from == 0;
        var lane = Track<ActorTrackGroup>(name, camera.Transform);
        Place(lane, from, space);

        var size = space == Space.Hers ? Size : 1;
        var drift = Drift($"{root.Name} {name}", to - from, way =>
        {
            var eye = Vector3.Lerp(start.From, end.From, way) * size;
            return (eye, Rotation.Look(Vector3.Lerp(start.At, end.At, way) * size - eye, Vector3.UnitY) * Rotation.FromEuler(new(0, 0, tilt)));
        });
        camera.Transform.LocalPosition = new(drift.Tracks[0].Values);
        camera.Transform.LocalRotation = new(drift.Tracks[1].Values[0], drift.Tracks[1].Values[1], drift.Tracks[1].Values[2], drift.Tracks[1].Values[3]);
        drift.Tracks.Insert(0, new() { Kind = TrackKind.Active, Steps = true, Times = stays ? [0] : [0, to - from], Values = stays ? [1] : [1, 0] });
        lane.Play(from, drift);
        return lane;
    }

    /// <summary>A movement that becomes slower and slower. `at` tells place and turn for the share of the way.</summary>
    protected AnimationClip Drift(string name, float seconds, Func<float, (Vector3 Place, Quaternion Turn)> at, bool turns = true)
    {
        const int steps = 6;
        List<float> times = [], places = [], rotations = [];
        for (var i = 0; i <= steps; i++)
        {
            var t = i / (float)steps;
            var (place, turn) = at(1 - (1 - t) * (1 - t));
            times.Add(t * seconds);
            places.AddRange([place.X, place.Y, place.Z]);
            rotations.AddRange([turn.X, turn.Y, turn.Z, turn.W]);
        }
        List<Track> tracks = [new() { Kind = TrackKind.Position, Times = [.. times], Values = [.. places] }];
        if (turns) tracks.Add(new() { Kind = TrackKind.Rotation, Times = [.. times], Values = [.. rotations] });
        return Keep(new() { Name = name, Length = seconds, Tracks = tracks });
    }

    public AnimationClip Keep(AnimationClip clip)
    {
        Clips.Add(clip);
        return clip;
    }

    /// <summary>A place that effects can lie on; it has the size of whoever stands there.</summary>
    public Lane Spot(float at, Space space)
    {
        var rig = new SceneObject($"Spot{++shots}", root.Transform);
        var lane = Track<ActorTrackGroup>(rig.Name + "Track", new SceneObject("Place", rig.Transform).Transform);
        Place(lane, at, space);
        return lane;
    }
}

/// <summary>Whose space a place is counted in.</summary>
enum Space { Hers, Its, HerTeams, ItsTeams }

/// <summary>The items of one track.</summary>
sealed class Lane(TrackGroup track)
{
    public TrackGroup Track => track;

    public T Do<T>(float at, Action<T>? set = null) where T : TimelineItem, new()
    {
        var item = track.SceneObject.AddComponent<T>();
        item.FireTime = at;
        set?.Invoke(item);
        return item;
    }

    public void Play(float at, AnimationClip clip) => Do<ClipItem>(at, item => item.Clip = clip);

    /// <summary>An effect on the actor.</summary>
    public void Effect(float at, string name, Vector3 place = default, float size = 1) => Do<InstantiateParticleAsActorChildEvent>(at, item =>
        {
            item.template = EffectBook.Named(name);
            item.parent = (ActorTrackGroup)track;
            item.localPosition = place;
            item.localScale = new(size);
        });

    /// <summary>Of the camera that is the actor: strong first, then weaker; metres to each side.</summary>
    public void Shake(float at, float strength, float seconds)
    {
        var first = Do<CameraShake>(at, s => (s.x, s.y, s.seconds) = (strength, strength, seconds * 0.4f));
        Do<CameraShake>(at + seconds * 0.4f, s =>
        {
            s.x = strength * 0.4f;
            s.y = strength * 0.4f;
            s.seconds = seconds * 0.6f;
            s.prevCameraShake = first;
        });
    }
}
