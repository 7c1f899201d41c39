/*
 * Turns a motion into an engine clip with few keys. Begin fixes the sample times, the motion is
 * read at each of them, and Sparse thins the resulting curves, rotations passing through Turning
 * first. Human poses are solved on the shared skeleton and their bones taken back into the space
 * of their parents; creature poses already hold turns relative to the parent. Both kinds have X
 * mirrored on the way out.
 */
using System.Numerics;
using Engine;

namespace Tessin.World;

/// <summary>Samples motions and writes them as clips, in the engine's axes and with no more keys than it takes.</summary>
static class ClipMaker
{
    const int rate = 30;

    static readonly Skeleton skeleton = Skeleton.Human();

    /// <summary>
    /// Both ends are sampled: 0.62 s gives 18.6, rounded to 19 frames and so 20 times. At least one
    /// frame is kept, or a very short motion would divide by zero.
    /// </summary>
    static (AnimationClip Clip, float[] Times) Begin<T>(Motion<T> motion, string name) where T : IPose<T>
    {
        var frames = Math.Max(1, (int)MathF.Round(motion.Length * rate));
        return (new() { Name = name, Length = motion.Length, Loop = motion.Loops }, [.. Enumerable.Range(0, frames + 1).Select(i => motion.Length * i / frames)]);
    }

    public static AnimationClip ToClip(this Motion<Pose> motion, string name) => ToClip(motion, name, motion.At);

    /// <summary>A gesture in which she goes on breathing.</summary>
    public static AnimationClip ToLivingClip(this Motion<Pose> gesture, string name) => ToClip(gesture, name, gesture.Live);

    static AnimationClip ToClip(Motion<Pose> motion, string name, Func<float, Pose> at)
    {
        var (clip, times) = Begin(motion, name);
        var poses = times.Select(t => at(t).Solve(skeleton)).ToArray();
        // Runs in time order, as each pose is compared with its already corrected predecessor, and
        // before the tracks are made, because they take other joints relative to the forearm.
        for (var i = 1; i < poses.Length; i++) foreach (var side in Sides.Both) KeepRoll(poses[i - 1], poses[i], skeleton["lower_arm" + Sides.Suffix(side)]);
        for (var j = 0; j < skeleton.Joints.Count; j++)
        {
            var (joint, parent, _) = skeleton.Joints[j];
            if (joint.StartsWith("eye", StringComparison.Ordinal) || joint.StartsWith("toe", StringComparison.Ordinal)) continue;
            // The parent's inverse times the joint's own rotation gives the turn within the
            // parent; a joint without one keeps its rotation as it is.
            clip.Tracks.Add(Turning(joint, times, poses.Select(p => parent < 0 ? p[j].Rotation
                : Quaternion.Normalize(Quaternion.Conjugate(p[parent].Rotation) * p[j].Rotation))));
            if (joint is not ("hips" or "root")) continue;
            var places = poses.Select(p => parent < 0 ? p[j].Position : Vector3.Transform(p[j].Position - p[parent].Position, Quaternion.Conjugate(p[parent].Rotation)))
                .Select(v => new Vector4(-v.X, v.Y, v.Z, 0)).ToArray();
            clip.Tracks.Add(Sparse(joint, TrackKind.Position, times, places, 3, 0.0006f));
        }
        return clip;
    }

    /// <summary>A hand may turn by more than half a turn; the forearm, which takes half of it, then goes on the way it went.</summary>
    static void KeepRoll(Bone[] before, Bone[] now, int arm)
    {
        var axis = Vector3.Normalize(skeleton.Joints[arm + 1].Rest - skeleton.Joints[arm].Rest);
        var other = now[arm].Rotation * Quaternion.CreateFromAxisAngle(axis, MathF.PI);
        // The sign is dropped because q and -q are the same rotation. If the roll goes from 80° to
        // -80°, the alternative is 100°, only 20° away instead of 160°, and is taken.
        if (MathF.Abs(Quaternion.Dot(other, before[arm].Rotation)) > MathF.Abs(Quaternion.Dot(now[arm].Rotation, before[arm].Rotation))) now[arm] = now[arm]
            with
        { Rotation = other };
    }

    /// <param name="height">what shares of the height are measured by</param>
    public static AnimationClip ToClip(this Motion<Creature> motion, string name, float height)
    {
        var (clip, times) = Begin(motion, name);
        var poses = times.Select(motion.At).ToArray();
        // Each pose lists the same joints once, so every group holds one turn per sample time, in
        // order.
        foreach (var joint in poses.SelectMany(p => p.Turns).GroupBy(t => t.Joint, t => Pose.Turned(t.Turn))) clip.Tracks.Add(Turning(joint.Key, times, joint));
        clip.Tracks.Add(Sparse("root", TrackKind.Position, times, [.. poses.Select(p => new Vector4(-p.Shift.X, p.Shift.Y, p.Shift.Z, 0) * height)], 3, 0.0006f));
        // Width and depth shrink by the root of the height: Tall 0.64 gives 1.25 for both, and
        // 1.25 * 1.25 * 0.64 is 1. Tall has to stay above zero.
        clip.Tracks.Add(Sparse("root", TrackKind.Scale, times, [.. poses.Select(p => new Vector4(1 / MathF.Sqrt(p.Tall), p.Tall, 1 / MathF.Sqrt(p.Tall), 0) * p.Size)], 3,
            0.002f));
        return clip;
    }

    static Track Turning(string joint, float[] times, IEnumerable<Quaternion> turns)
    {
        // Mirroring X keeps the x part of a rotation and negates y and z, in step with the negated
        // X of the positions.
        var values = turns.Select(q => new Vector4(q.X, -q.Y, -q.Z, q.W)).ToArray();
        // The short way round from key to key.
        for (var i = 1; i < values.Length; i++) if (Vector4.Dot(values[i - 1], values[i]) < 0) values[i] = -values[i];
        return Sparse(joint, TrackKind.Rotation, times, values, 4, 0.0016f);
    }

    /// <summary>Keeps the keys without which the curve would leave its way.</summary>
    static Track Sparse(string node, TrackKind kind, float[] times, Vector4[] values, int width, float tolerance)
    {
        var keep = new SortedSet<int> { 0, times.Length - 1 };
        Divide(0, times.Length - 1);
        // A curve that stays put needs one key. One that leaves and returns has a key in between
        // and keeps both ends.
        if (keep.Count == 2 && (values[0] - values[^1]).Length() < tolerance) keep.Remove(times.Length - 1);
        return new()
        {
            Node = node, Kind = kind, Times = [.. keep.Select(i => MathF.Round(times[i], 4))],
            Values = [.. keep.SelectMany(i => Enumerable.Range(0, width).Select(n => MathF.Round(values[i][n], 5)))],
        };

        void Divide(int a, int b)
        {
            // Looks for the sample farthest from the straight line between a and b. If it is off
            // by more than the tolerance it becomes a key and both halves are searched again;
            // neighbours have nothing between them and end the search.
            var worst = -1;
            var most = tolerance;
            for (var i = a + 1; i < b; i++)
            {
                var off = (Vector4.Lerp(values[a], values[b], (times[i] - times[a]) / (times[b] - times[a])) - values[i]).Length();
                if (off > most) (most, worst) = (off, i);
            }
            if (worst < 0) return;
            keep.Add(worst);
            Divide(a, worst);
            Divide(worst, b);
        }
    }
}
