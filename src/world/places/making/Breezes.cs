/*
 * Makes five looping clips and a controller with one layer for each, so that they can run side by
 * side. Track samples a function at even steps from 0 to 1, and Loop then stretches those times to
 * seconds. Tracks find their targets by node name, so the names must agree with the winds of
 * PlaceFile and the layers of a Site. The first and last key of a clip must show the same pose, or
 * it jumps when it starts again.
 */
using Engine;

namespace Tessin.World;

/// <summary>What moves in every place for ever: the winds in leaves, slow clouds, wheels, water, breathing light.</summary>
static class Breezes
{
    const string name = "Breezes";

    /// <param name="strength">metres that a leaf in the open moves to each side</param>
    public static (AnimationController Controller, List<AnimationClip> Clips) Make(float strength)
    {
        List<AnimationClip> clips = [Wind(strength), Clouds, Wheel, Water, Light];
        var controller = new AnimationController
        {
            Name = name, Layers = [.. clips.Select(c => new AnimationLayer { Name = c.Name, States = [new() { Name = c.Name, Clip = c.Name }] })],
        };
        return (controller, clips);
    }

    /// <summary>
    /// Counts from 1 because the node above the winds stays still. The phase is multiplied by whole
    /// numbers only (1, 2, 3), so t = 1 meets t = 0 again.
    /// </summary>
    static AnimationClip Wind(float strength) => Loop("Wind", 12, [.. Enumerable.Range(1, Site.Winds).Select(i => Track($"wind{i}", TrackKind.Position, 24, t =>
    {
        // Gusts come and go, and every corner of the place has its own time.
        float phase = t * MathF.Tau, own = i * 1.7f, gust = 0.6f + 0.4f * MathF.Sin(phase + own);
        return [strength * gust * (0.7f + 0.9f * MathF.Sin(phase * 3 + own)), -0.1f * strength * gust, strength * 0.5f * MathF.Sin(phase * 2 + own * 2)];
    }))]);

    static AnimationClip Clouds => Loop("Clouds", 2400, Track("clouds", TrackKind.Rotation, 24, t =>
    {
        // Half the angle, as a quaternion wants it. At t = 1 this gives (0, 0, 0, -1), the same
        // attitude as (0, 0, 0, 1) at the start: one full turn.
        var (s, c) = MathF.SinCos(t * MathF.PI);
        return [0, s, 0, c];
    }));

    /// <summary>A mill's sails, or gears.</summary>
    static AnimationClip Wheel => Loop("Wheel", 40, Track("wheel", TrackKind.Rotation, 24, t =>
    {
        var (s, c) = MathF.SinCos(t * MathF.PI);
        return [0, 0, s, c];
    }));

    static AnimationClip Water => Loop("Water", 9, Track("water", TrackKind.Position, 12, t =>
        [0.35f * MathF.Sin(t * MathF.Tau), 0.012f * MathF.Sin(t * MathF.Tau * 2), 0.2f * MathF.Cos(t * MathF.Tau)]));

    /// <summary>
    /// The product of the waves runs from -1 to 1, so the light goes from 0.72 to 1.
    /// </summary>
    static AnimationClip Light => Loop("Light", 7, Track("glows", TrackKind.Value, 14, t =>
        [0.86f + 0.14f * MathF.Sin(t * MathF.Tau) * MathF.Cos(t * MathF.Tau * 2)], Material.ColorName));

    static AnimationClip Loop(string name, float seconds, params Track[] tracks)
    {
        // Changes the times in place, so a track must be new and belong to one clip.
        foreach (var track in tracks)
            for (var i = 0; i < track.Times.Length; i++) track.Times[i] *= seconds;
        return new() { Name = name, Length = seconds, Loop = true, Tracks = [.. tracks] };
    }

    /// <summary>
    /// One key more than the steps, so that both 0 and 1 are included.
    /// </summary>
    static Track Track(string node, TrackKind kind, int keys, Func<float, float[]> at, string property = "") => new()
    {
        Node = node, Kind = kind, Property = property, Times = [.. Enumerable.Range(0, keys + 1).Select(i => i / (float)keys)],
        Values = [.. Enumerable.Range(0, keys + 1).SelectMany(i => at(i / (float)keys))],
    };
}
