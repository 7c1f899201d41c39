using Engine;

namespace Tessin;

/// <summary>Turns around the heroine and comes nearer, for fingers that began beside the buttons and lists.</summary>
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
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began) enterUI = IsUIHit(touch.Position);
        if (!GestureEnable) return;
        var before = Camera.Transform.LocalPosition.Z;
        if (!enterUI)
        {
            OneFingerGesture();
            TwoFingerGesture();
        }
        WheelGesture();
        // What the camera turns about keeps its place in the picture, above the lists.
        var place = Camera.Transform.LocalPosition;
        if (place.Z != before) Camera.Transform.LocalPosition = place with { Y = place.Y * place.Z / before };
    }
}
