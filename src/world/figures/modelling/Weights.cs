/*
 * Binds a vertex to joints and blends two such bindings. Lerp scales both sets and gathers them
 * through Add, which merges equal joints; then it sorts, keeps four and rescales them to a sum of
 * 1.
 */
namespace Tessin.World;

/// <summary>Up to four joints that move a vertex, heaviest first.</summary>
struct Weights
{
    public int J0, J1, J2, J3;
    public float W0, W1, W2, W3;

    public static Weights One(int joint) => new() { J0 = joint, W0 = 1 };

    public static Weights Mix(int a, int b, float t) => Lerp(One(a), One(b), t);

    /// <summary>Blends two sets and keeps the four heaviest joints.</summary>
    public static Weights Lerp(in Weights a, in Weights b, float t)
    {
        // Eight slots hold two sets of four even if no joint is shared.
        Span<int> joints = stackalloc int[8];
        Span<float> weights = stackalloc float[8];
        var n = 0;
        Add(a.J0, a.W0 * (1 - t), joints, weights, ref n); Add(a.J1, a.W1 * (1 - t), joints, weights, ref n);
        Add(a.J2, a.W2 * (1 - t), joints, weights, ref n); Add(a.J3, a.W3 * (1 - t), joints, weights, ref n);
        Add(b.J0, b.W0 * t, joints, weights, ref n); Add(b.J1, b.W1 * t, joints, weights, ref n);
        Add(b.J2, b.W2 * t, joints, weights, ref n); Add(b.J3, b.W3 * t, joints, weights, ref n);
        for (var i = 0; i < n; i++)
            for (var j = i + 1; j < n; j++)
                if (weights[j] > weights[i])
                    (weights[i], weights[j], joints[i], joints[j]) = (weights[j], weights[i], joints[j], joints[i]);
        // Clears everything past the fourth weight, and unused slots when n is below 4, so the sum
        // counts kept joints alone.
        weights[Math.Min(n, 4)..].Clear();
        var sum = weights[0] + weights[1] + weights[2] + weights[3];
        return new()
        {
            J0 = joints[0], J1 = n > 1 ? joints[1] : 0, J2 = n > 2 ? joints[2] : 0, J3 = n > 3 ? joints[3] : 0,
            W0 = weights[0] / sum, W1 = weights[1] / sum, W2 = weights[2] / sum, W3 = weights[3] / sum,
        };
    }

    static void Add(int joint, float weight, Span<int> joints, Span<float> weights, ref int n)
    {
        // Skips unused slots, whose weight is 0, and traces too faint to matter.
        if (weight <= 0.001f) return;
        var i = joints[..n].IndexOf(joint);
        if (i < 0) joints[i = n++] = joint;
        weights[i] += weight;
    }
}
