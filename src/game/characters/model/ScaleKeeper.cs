/*
 * Writes a fixed scale to one bone in each late update, over whatever was set there before.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Keeps animations from scaling a bone.</summary>
[Late(LateStage.Scale)]
public sealed class ScaleKeeper : Behaviour
{
    public Transform? target;
    public Vector3 initLocalScale = Vector3.One;

    protected override void LateUpdate()
    {
        if (target != null) target.LocalScale = initLocalScale;
    }

    /// <summary>
    /// If no bone of that name is found, target becomes null and LateUpdate does nothing.
    /// </summary>
    public void CopyOfInspectorProperties(Transform rootTransform, ScaleKeeper source) =>
        (target, initLocalScale) = (rootTransform.FindSame(source.target), source.initLocalScale);
}
