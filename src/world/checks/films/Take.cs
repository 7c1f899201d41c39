/*
 * Plays a scripted scene in steps of 1/60 second and photographs it at given times. Callers first
 * queue cues, moves and camera shots, then call Roll. Each step runs the moves, then the cues that
 * are due, then aims the camera through Place; only then is a picture taken or the set run on.
 * Freeze, Shake and Flash just set counters that Roll winds down, so a cue can call them
 * mid-scene.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// One staged scene on the set: who does what when, and from where it is seen. Times are the game's; a freeze holds them.
sealed class Take(FilmSet set)
{
    const float frame = 1 / 60f;

    sealed record Shot(float From, float To, Matrix4x4 On, Vector3 Start, Vector3 StartAt, Vector3 End, Vector3 EndAt, float View, float Tilt);

    readonly List<(float At, Action Do)> cues = [];
    readonly List<(float From, float To, Action<float> Do)> moves = [];
    readonly List<Func<Shot>> shots = [];
    readonly Random chance = new(3);
    float frozen, shakeLeft, shakeSeconds = 1, shakeStrength;
    Image? flash;
    float flashLeft, flashSeconds = 1;

    public void At(float time, Action act) => cues.Add((time, act));

    /// Something that goes on from 0 to 1.
    public void During(float from, float to, Action<float> act) => moves.Add((from, to, act));

    /// A camera in somebody's own metres: x to her right, y up, z ahead. It moves from the first pair to the second.
    public void Look(float from, float to, Func<Transform> on, Vector3 start, Vector3 startAt, Vector3 end, Vector3 endAt, float view = 40, float tilt = 0) =>
        shots.Add(() => new(from, to, on().Matrix, start, startAt, end, endAt, view, tilt));

    /// <summary>
    /// Replaces what is left of an earlier freeze. Roll counts it down by frames, not by game time,
    /// which stands still meanwhile: 0.1 lasts about six frames.
    /// </summary>
    public void Freeze(float seconds) => frozen = seconds;
    public void Shake(float seconds, float strength) => (shakeLeft, shakeSeconds, shakeStrength) = (seconds, seconds, strength);
    public void Flash(float seconds) => (flashLeft, flashSeconds) = (seconds, seconds);

    /// Plays it all and takes a picture at each of the times.
    public List<SKBitmap> Roll(params float[] pictures)
    {
        var canvas = new SceneObject("Flash", rect: true).AddComponent<Canvas>();
        (canvas.Kind, canvas.Camera, canvas.Distance) = (CanvasKind.Camera, set.Camera, 0.3f);
        flash = canvas.Put<Image>().Cover();
        // Roll walks the cues with a single index, so they must be in order of time. The sort is
        // not stable: cues for the same moment may swap.
        cues.Sort((a, b) => a.At.CompareTo(b.At));
        var (result, time, cue, running) = (new List<SKBitmap>(), 0f, 0, new Dictionary<Func<Shot>, Shot>());
        // Times must ascend. Time is never wound back, so an earlier one would show the present
        // moment.
        foreach (float picture in pictures)
        {
            while (true)
            {
                // The window stays open one frame past its end so that the act still gets a 1.
                // Acts must bear the same value twice, as in a freeze, and must not call During
                // while the list is being walked.
                foreach (var (from, to, act) in moves)
                    if (time >= from - 0.0001f && time < to + frame) act(Math.Clamp((time - from) / (to - from), 0, 1));
                while (cue < cues.Count && cues[cue].At <= time + 0.0001f) cues[cue++].Do();
                Place(time, running);
                if (time >= picture - 0.0001f) break;
                Time.Scale = frozen > 0 ? 0 : 1;
                set.Run(frame);
                time += Time.Delta;
                (frozen, shakeLeft, flashLeft) = (frozen - frame, shakeLeft - frame, flashLeft - frame);
            }
            result.Add(set.Take());
        }
        (Time.Scale, canvas.SceneObject.Active) = (1, false);
        canvas.SceneObject.Destroy();
        return result;
    }

    void Place(float time, Dictionary<Func<Shot>, Shot> running)
    {
        flash!.Color = Color.White.WithAlpha(Math.Clamp(flashLeft / flashSeconds, 0, 1));
        // The first shot added that has begun and not ended wins; later ones wait.
        foreach (var make in shots)
        {
            // Where somebody stands is known when the shot begins.
            if (!running.TryGetValue(make, out var shot))
            {
                shot = make();
                if (time < shot.From - 0.0001f) continue;
                running[make] = shot;
            }
            if (time >= shot.To - 0.0001f) continue;
            // Fast at first, then slowing: at t = 0.5 the camera has gone 1 - 0.25 = 0.75 of the
            // way.
            float t = (time - shot.From) / (shot.To - shot.From), way = 1 - (1 - t) * (1 - t);
            Vector3 World(Vector3 a, Vector3 b) => Vector3.Transform(Vector3.Lerp(a, b, way), shot.On);
            float strong = shakeLeft > 0 ? shakeStrength * shakeLeft / shakeSeconds : 0;
            // At most "strong" either way on x and y. Eye and target get the same offset, so the
            // view shifts without turning.
            var shake = new Vector3(chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f, 0) * 2 * strong;
            set.Look(World(shot.Start, shot.End) + shake, World(shot.StartAt, shot.EndAt) + shake, shot.View);
            set.Camera.Transform.Rotate(new(0, 0, shot.Tilt));
            return;
        }
    }
}
