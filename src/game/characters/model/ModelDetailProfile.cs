using Engine;

namespace Tessin;

/// <summary>What others need to know about a model's shape, in metres. Sits on its root.</summary>
public sealed class ModelDetailProfile : VeskaBehaviour
{
    public float Height { get; set; }
    public float Width { get; set; }
    public float Depth { get; set; }
    public float FaceHeight { get; set; }

    /// <summary>Where the battle's status display hangs.</summary>
    public float StatusUIHeight { get; set; }

    // Where effects are shown.
    public Transform? EffectPositionHeadUP { get; set; }
    public Transform? EffectPositionBodyCenter { get; set; }

    public void CopyOfInspectorProperties(Transform rootTransform, ModelDetailProfile source)
    {
        (Height, Width, Depth) = (source.Height, source.Width, source.Depth);
        (FaceHeight, StatusUIHeight) = (source.FaceHeight, source.StatusUIHeight);
        EffectPositionHeadUP = rootTransform.FindSame(source.EffectPositionHeadUP);
        EffectPositionBodyCenter = rootTransform.FindSame(source.EffectPositionBodyCenter);
    }
}
