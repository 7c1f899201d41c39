using Engine;

namespace Tessin;

/// Turns around the heroine and comes nearer, for fingers that began beside the buttons and lists.
public sealed class ChangeClothCameraController : AbstractCameraController
{
    bool enterUI;

    protected override void InitializeOnStart()
    {
        base.InitializeOnStart();
        // Nobody looks at her from below.
        minVerticalAngle = 0;
    }

    protected override void Update()
    {
        if (Input.Touches.Any(touch => touch.Phase == TouchPhase.Began)) enterUI = IsUIHit(Input.PointerPosition);
        if (enterUI || !GestureEnable) return;
        var before = Camera.Transform.LocalPosition.Z;
        OneFingerGesture();
        TwoFingerGesture();
        WheelGesture();
        // What the camera turns about keeps its place in the picture, above the lists.
        var place = Camera.Transform.LocalPosition;
        if (place.Z != before) Camera.Transform.LocalPosition = place with { Y = place.Y * place.Z / before };
    }
}
