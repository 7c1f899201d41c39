/*
 * Offers two camera effects: a material handed out as an image pass while it is switched on, and a
 * picture mirrored through the projection. The mirror hooks into its camera's culling and
 * rendering events when enabled, and unhooks and resets the camera when disabled.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Softens what its camera sees.</summary>
public sealed class SoftFocus : VeskaBehaviour, IImagePass
{
    internal Material? blurMaterial;
    public bool focus = true;

    public Material? Pass => focus ? blurMaterial : null;
}

/// <summary>Mirrors what its camera sees, left to right.</summary>
public sealed class InverseRender : VeskaBehaviour
{
    Camera targetCamera = null!;
    Matrix4x4 mat;

    protected override void OnEnable()
    {
        targetCamera = GetComponent<Camera>()!;
        // Taken once, on enabling; a projection changed later is overwritten by this one at the
        // next culling.
        mat = targetCamera.Projection * Matrix4x4.CreateScale(-1, 1, 1);
        targetCamera.Culling.Add(Mirror);
        targetCamera.Rendering.Add(TurnSides);
        targetCamera.Rendered.Add(TurnSidesBack);
    }

    protected override void OnDisable()
    {
        targetCamera.Culling.Remove(Mirror);
        targetCamera.Rendering.Remove(TurnSides);
        targetCamera.Rendered.Remove(TurnSidesBack);
        Reset();
    }

    void Reset()
    {
        targetCamera.ResetWorldToCamera();
        targetCamera.ResetProjection();
    }

    void Mirror()
    {
        Reset();
        targetCamera.Projection = mat;
    }

    /// <summary>
    /// Mirroring one axis reverses the winding of triangles, so front faces would be culled as back
    /// faces. The switch is static and has to be turned back for other cameras.
    /// </summary>
    static void TurnSides() => Camera.InvertsCulling = true;
    static void TurnSidesBack() => Camera.InvertsCulling = false;
}
