/*
 * Guards a Cutscene so that it can't be played, stopped, moved in time or skipped before its
 * tracks have been bound. Awake fetches the cut-scene and passes its events on to the handlers. A
 * subclass then binds camera and characters through the protected Initialize, which opens the way
 * for Play and the others. The two players differ in what they bind: the camera alone, or the
 * camera and a varying number of characters.
 */
using Engine;

namespace Tessin;

/// <summary>Plays the cut-scene on its object, once the camera and the characters of the moment have been bound to it.</summary>
public abstract class AbstractCutscenePlayer : VeskaBehaviour
{
    /// <summary>What moves one character, together.</summary>
    public sealed class CharacterAndActorTrackGroup
    {
        public CharacterTrackGroup? characterTrack;
        public ActorTrackGroup? actorTrack;

        /// <summary>
        /// Either track may be missing; leaving out the nulls here spares SetActor and SetOff the
        /// check.
        /// </summary>
        internal IEnumerable<ActorTrackGroup> Tracks => new[] { actorTrack, characterTrack }.Where(t => t != null)!;
    }

    Cutscene cutscene = null!;
    bool initialized;

    [Unsaved] public Action? OnStartHandler { get; set; }
    [Unsaved] public Action? OnUpdateHandler { get; set; }
    [Unsaved] public Action? OnFinishHandler { get; set; }

    /// <summary>
    /// Doesn't go through Bound, so the length can be read before the binding, though not before
    /// Awake has found the cut-scene.
    /// </summary>
    public float Duration => cutscene.Duration;

    protected override void Awake()
    {
        Log.Info("cutscene awake");
        cutscene = GetComponent<Cutscene>()!;
        cutscene.Started.Add(OnStart);
        cutscene.Updated.Add(OnUpdate);
        cutscene.Finished.Add(OnFinish);
    }

    protected virtual void OnStart() => OnStartHandler?.Invoke();
    protected virtual void OnUpdate() => OnUpdateHandler?.Invoke();
    protected virtual void OnFinish() => OnFinishHandler?.Invoke();

    public void Play() => Bound.Play();
    public void Stop() => Bound.Stop();
    public void SetRuntimeTime(float time) => Bound.RunningTime = time;

    public void Skip()
    {
        // Going through Bound here also covers the bare call below: an unbound player throws
        // before it gets there.
        if (!Bound.IsSkippable) throw new InvalidOperationException("can not skip this cutscene.");
        cutscene.Skip();
    }

    Cutscene Bound => initialized ? cutscene : throw new InvalidOperationException("this instance is not initialized.");

    /// <summary>Binding happens once, unless the player takes another cast.</summary>
    protected void Initialize(Action bind, bool again = false)
    {
        // With again set, the binding runs once more over the old one, so it has to set or switch
        // off each track that the former cast used.
        if (initialized && !again) throw new InvalidOperationException("this instance is already initialize.");
        bind();
        // Set after the binding, so that a first binding that throws leaves the player locked and
        // able to be initialized again.
        initialized = true;
    }

    public void SetActor(CharacterAndActorTrackGroup tracks, Transform actor)
    {
        // Switched on as well as bound, because SetOff may have switched the same track off for an
        // earlier cast.
        foreach (var track in tracks.Tracks) (track.SceneObject.Active, track.Actor) = (true, actor);
    }

    public void SetOff(CharacterAndActorTrackGroup tracks)
    {
        foreach (var track in tracks.Tracks) track.SceneObject.Active = false;
    }
}

/// <summary>Moves nothing but the camera.</summary>
public sealed class CameraOnlyCutscenePlayer : AbstractCutscenePlayer
{
    internal List<ActorTrackGroup> cameraActorTrackGroups = [];

    /// <summary>
    /// The inner call goes to the protected Initialize of the base class. It leaves again at false,
    /// so a second call throws.
    /// </summary>
    public void Initialize(Camera camera) => Initialize(() =>
    {
        foreach (var track in cameraActorTrackGroups) track.Actor = camera.Transform;
    });
}

/// <summary>Moves the camera and as many characters as there are; the others' tracks are switched off.</summary>
public sealed class MultiCharactersCutscenePlayer : AbstractCutscenePlayer
{
    internal List<ActorTrackGroup> cameraActorTracksGroups = [];
    internal List<CharacterAndActorTrackGroup> characterTrackGroupSets = [];

    public void Initialize(Camera camera, IReadOnlyList<Transform> characters) => Initialize(() =>
    {
        foreach (var track in cameraActorTracksGroups) track.Actor = camera.Transform;
        // Goes through the track sets, not the characters. With four sets and two characters, sets
        // 0 and 1 are bound in order and 2 and 3 are switched off; characters beyond the number of
        // sets get no track.
        for (var i = 0; i < characterTrackGroupSets.Count; i++)
            if (i < characters.Count) SetActor(characterTrackGroupSets[i], characters[i]);
            else SetOff(characterTrackGroupSets[i]);
    });
}
