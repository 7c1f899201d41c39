using System.Numerics;
using Engine;

namespace Tessin.World;

/// Samples motions and writes them as clips, in the engine's axes and with no more keys than it takes.
static class ClipMaker
{
    const int Rate = 30;

    static readonly Skeleton skeleton = Skeleton.Human();

    public static AnimationClip ToClip(this Motion motion, string name)
    {
        int frames = Math.Max(1, (int)MathF.Round(motion.Length * Rate));
        var times = Enumerable.Range(0, frames + 1).Select(i => motion.Length * i / frames).ToArray();
        var poses = times.Select(t => motion.At(t).Solve(skeleton)).ToArray();
        var clip = new AnimationClip { Name = name, Length = motion.Length, Loop = motion.Loops };
        for (int j = 0; j < skeleton.Joints.Count; j++)
        {
            var (joint, parent, _) = skeleton.Joints[j];
            if (joint.StartsWith("eye", StringComparison.Ordinal) || joint.StartsWith("toe", StringComparison.Ordinal)) continue;
            var turns = poses.Select(p => parent < 0 ? p[j].Rotation : Quaternion.Normalize(Quaternion.Conjugate(p[parent].Rotation) * p[j].Rotation)).Select(q => new Vector4(q.X, -q.Y, -q.Z, q.W)).ToArray();
            // The short way round from key to key.
            for (int i = 1; i < turns.Length; i++) if (Vector4.Dot(turns[i - 1], turns[i]) < 0) turns[i] = -turns[i];
            clip.Tracks.Add(Sparse(joint, TrackKind.Rotation, times, turns, 4, 0.0016f));
            if (joint is not ("hips" or "root")) continue;
            var places = poses.Select(p => parent < 0 ? p[j].Position : Vector3.Transform(p[j].Position - p[parent].Position, Quaternion.Conjugate(p[parent].Rotation)))
                .Select(v => new Vector4(-v.X, v.Y, v.Z, 0)).ToArray();
            clip.Tracks.Add(Sparse(joint, TrackKind.Position, times, places, 3, 0.0006f));
        }
        return clip;
    }

    /// Keeps the keys without which the curve would leave its way.
    public static Track Sparse(string node, TrackKind kind, float[] times, Vector4[] values, int width, float tolerance)
    {
        var keep = new SortedSet<int> { 0, times.Length - 1 };
        Divide(0, times.Length - 1);
        if (keep.Count == 2 && (values[0] - values[^1]).Length() < tolerance) keep.Remove(times.Length - 1);
        return new()
        {
            Node = node, Kind = kind, Times = [.. keep.Select(i => MathF.Round(times[i], 4))],
            Values = [.. keep.SelectMany(i => Enumerable.Range(0, width).Select(n => MathF.Round(values[i][n], 5)))],
        };

        void Divide(int a, int b)
        {
            int worst = -1;
            float most = tolerance;
            for (int i = a + 1; i < b; i++)
            {
                float off = (Vector4.Lerp(values[a], values[b], (times[i] - times[a]) / (times[b] - times[a])) - values[i]).Length();
                if (off > most) (most, worst) = (off, i);
            }
            if (worst < 0) return;
            keep.Add(worst);
            Divide(a, worst);
            Divide(worst, b);
        }
    }
}
