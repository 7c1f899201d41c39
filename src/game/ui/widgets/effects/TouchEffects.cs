using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Tells when a thing in the scene that bears a certain tag is touched, unless the user interface lies over it.</summary>
public sealed class TouchTagEvent : Behaviour
{
    internal Camera targetCamera = null!;
    internal string targetName = "";
    internal float maxDistance = 100;

    public readonly GameEvent<SceneObject> onHit = new();

    public static bool IsUIHit(Vector2 position) => Canvases.IsOver(position);

    protected override void Update()
    {
        if (!Input.PointerPressed || !Taps.AreMeant || IsUIHit(Input.PointerPosition)) return;
        if (Physics.Raycast(targetCamera.ScreenToRay(Input.PointerPosition), maxDistance) is not { Collider.SceneObject: var hit })
        {
            Log.Info("not hit");
            return;
        }
        Log.Info("hit: " + hit.Name);
        if (hit.Tag == targetName) onHit.Invoke(hit);
    }
}

/// <summary>A spark where the player touches the screen.</summary>
public sealed class TapParticle : VeskaBehaviour
{
    const float distance = 5;

    internal Template tapEffectTemplate = null!;
    /// <summary>Without one the spark lies on a canvas over everything, whose world is the screen.</summary>
    internal Camera? camera;

    ParticleSystem? tapEffectParticle;

    protected override void Update()
    {
        if (!Input.PointerPressed) return;
        if (tapEffectParticle == null) tapEffectParticle = tapEffectTemplate.Instantiate(Transform).GetComponentInChildren<ParticleSystem>(true)!;
        var point = Input.PointerPosition;
        tapEffectParticle.Transform.Position = camera == null ? new(point, 0) : camera.ScreenToWorld(new(point, distance));
        tapEffectParticle.Emit(1);
    }
}

/// <summary>Keeps particles moving while the game stands still.</summary>
public sealed class TimeUnscaleParticles : VeskaBehaviour
{
    ParticleSystem particleSystem = null!;

    protected override void Start() => particleSystem = GetComponent<ParticleSystem>()!;
    protected override void Update() => particleSystem.Simulate(Time.RealDelta);
}
