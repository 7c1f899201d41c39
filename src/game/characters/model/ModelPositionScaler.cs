using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Lets a cut-scene made for one size of body move another one: scales the places that animations give.</summary>
[Late(LateStage.Scale)]
public sealed class ModelPositionScaler : Behaviour
{
    public float scaleX, scaleY, scaleZ, offsetY;
    public List<Transform> targets = [];
    public bool enable = true;

    public void EnableModelPositionScale()
    {
        Log.Info("model position scaler enable");
        enable = true;
    }

    public void DisableModelPositionScale()
    {
        Log.Info("model position scaler disable");
        enable = false;
    }

    protected override void LateUpdate()
    {
        if (!enable) return;
        foreach (var target in targets) target.LocalPosition = target.LocalPosition * new Vector3(scaleX, scaleY, scaleZ) + new Vector3(0, offsetY, 0);
    }
}
