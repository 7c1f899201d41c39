using System.Numerics;

namespace Engine;

/// <summary>
/// The light on the stage. It comes over the shoulder of whoever looks, so that figures keep their best side from
/// everywhere; directions are given for a look along +z. Every scene starts with the usual light.
/// </summary>
public static class Lighting
{
    public static Vector3 ToLight { get; set; }
    /// <summary>Faces are lit more from the front: their shadow stays a narrow crescent.</summary>
    public static Vector3 ToFaceLight { get; set; }
    public static Vector3 ToRim { get; set; }
    public static Vector3 ShadeCool { get; set; }
    public static Vector3 ShadeWarm { get; set; }
    public static Vector3 RimColor { get; set; }

    /// <summary>What cameras see where nothing stands: a material of the shader "Sky".</summary>
    public static Material? Sky { get; set; }

    static Lighting() => Reset();

    internal static void Reset()
    {
        ToLight = Vector3.Normalize(new(-0.60f, 0.62f, -0.62f));
        ToFaceLight = Vector3.Normalize(new(-0.42f, 0.50f, -0.85f));
        ToRim = Vector3.Normalize(new(0.75f, 0.45f, 0.55f));
        ResetTones();
        Sky = null;
    }

    /// <summary>The usual colours of shadows and edges.</summary>
    public static void ResetTones()
    {
        ShadeCool = new(0.83f, 0.815f, 0.905f);
        ShadeWarm = new(0.975f, 0.83f, 0.815f);
        RimColor = new(0.42f, 0.40f, 0.36f);
    }
}
