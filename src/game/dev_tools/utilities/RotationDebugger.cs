using Engine;

namespace Tessin;

/// <summary>Tells how its object is turned in the world, in degrees.</summary>
public sealed class RotationDebugger : VeskaBehaviour
{
    protected override void Start() => Log.Info($"this transform global lotation: {Transform.Euler}");
}
