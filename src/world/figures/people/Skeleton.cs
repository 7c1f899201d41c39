using System.Numerics;

namespace Tessin.World;

sealed record Joint(string Name, int Parent, Vector3 Rest);

/// <summary>Joints with upright axes at rest: a joint is its name, its parent and a place.</summary>
sealed class Skeleton
{
    readonly Dictionary<string, int> index = [];

    public List<Joint> Joints { get; } = [];

    /// <summary>Room that wide trousers need at the knee under a coat, in metres.</summary>
    public float LegRoom { get; set; }

    public int this[string name] => index[name];
    public bool Has(string name) => index.ContainsKey(name);

    public int Add(string name, string? parent, Vector3 rest)
    {
        index.Add(name, Joints.Count);
        Joints.Add(new(name, parent == null ? -1 : index[parent], rest));
        return Joints.Count - 1;
    }

    /// <summary>Between the eyes' heights: the head's own space begins there.</summary>
    public static readonly Vector3 HeadOrigin = new(0, 1.291f, 0.004f);

    /// <summary>Arms hang 48 degrees below the horizon at rest: half way between idle and guard.</summary>
    public static Vector3 Arm(int side) => new(0.669f * side, -0.743f, 0);

    /// <summary>The joints that the head and every costume share.</summary>
    public static Skeleton Human()
    {
        var s = new Skeleton();
        s.Add("root", null, default);
        s.Add("hips", "root", new(0, 0.800f, 0));
        s.Add("spine", "hips", new(0, 0.895f, 0.002f));
        s.Add("chest", "spine", new(0, 0.985f, 0));
        s.Add("neck", "chest", new(0, 1.128f, -0.014f));
        s.Add("head", "neck", new(0, 1.183f, -0.008f));
        foreach (var side in Sides.Both)
        {
            var end = Sides.Suffix(side);
            Vector3 At(float x, float y, float z) => new(x * side, y, z);
            void Add(string name, string parent, Vector3 rest) => s.Add(name + end, parent, rest);
            Vector3 along = Arm(side), shoulder = At(0.088f, 1.079f, -0.012f), elbow = shoulder + along * 0.162f, wrist = elbow + along * 0.148f + At(0, 0, 0.006f);
            // The eye moves in its socket, so that its own rest place is zero.
            var eye = HeadOrigin + At(0.049f, -0.003f, 0.095f);
            Add("eye_socket", "head", eye);
            Add("eye", "eye_socket" + end, eye);
            Add("shoulder", "chest", At(0.027f, 1.096f, -0.010f));
            Add("upper_arm", "shoulder" + end, shoulder);
            Add("lower_arm", "upper_arm" + end, elbow);
            Add("hand", "lower_arm" + end, wrist);
            Add("index1", "hand" + end, wrist + along * 0.042f + At(0, 0, 0.0150f));
            Add("index2", "index1" + end, wrist + along * 0.060f + At(0, 0, 0.0150f));
            Add("fingers1", "hand" + end, wrist + along * 0.042f + At(0, 0, -0.004f));
            Add("fingers2", "fingers1" + end, wrist + along * 0.061f + At(0, 0, -0.004f));
            Add("thumb1", "hand" + end, wrist + along * 0.014f + At(0, 0, 0.014f));
            Add("thumb2", "thumb1" + end, wrist + along * 0.033f + At(0, 0, 0.030f));
            Add("upper_leg", "hips", At(0.056f, 0.772f, 0));
            Add("lower_leg", "upper_leg" + end, At(0.060f, 0.425f, 0.004f));
            Add("foot", "lower_leg" + end, At(0.062f, 0.078f, -0.014f));
            Add("toe", "foot" + end, At(0.064f, 0.022f, 0.052f));
        }
        return s;
    }
}
