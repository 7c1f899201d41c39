using System.Numerics;
using Engine;

namespace Tessin;

/// The battle's camera. It stands back while the panel with the skills hides the foot of the picture, comes closer when the
/// panel has gone, and never keeps quite still.
public sealed class BattleCameraController : VeskaCameraController
{
    /// The share of the picture below the panel's round corners.
    const float covered = 0.255f;
    const float secondsOfMove = 0.35f, sway = 0.07f, secondsOfSway = 11;

    /// Between the root, which shakes, and the camera, which cut-scenes move.
    internal Transform arm = null!;

    Vector3 position, closePosition;
    Quaternion rotation, closeRotation;
    float closeness = 1;
    bool isPanelOpen;

    protected override void InitializeOnStart()
    {
        base.InitializeOnStart();
        (position, rotation) = (Transform.LocalPosition, Transform.LocalRotation);
        var (from, to) = BattleFormations.CloseView;
        (closePosition, closeRotation) = (from, Rotation.Look(to - from, Vector3.UnitY));
    }

    public void SetPanel(bool open) => isPanelOpen = open;

    protected override void LateUpdate()
    {
        // Nothing is drawn behind what hides it.
        Camera.Covered = isPanelOpen && closeness == 0 ? covered : 0;
        if (IsInAnimation)
        {
            (arm.LocalPosition, arm.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            return;
        }
        closeness = Math.Clamp(closeness + Time.Delta / secondsOfMove * (isPanelOpen ? -1 : 1), 0, 1);
        var share = EasingKind.InOutQuad.Apply(closeness);
        var place = Vector3.Lerp(position, closePosition, share) + new Vector3(sway * MathF.Sin((float)(Time.Now % secondsOfSway) * MathF.Tau / secondsOfSway), 0, 0);
        // The arm carries the camera from where it is at rest to where it should be.
        var turn = Quaternion.Slerp(rotation, closeRotation, share) * Quaternion.Inverse(rotation);
        (arm.LocalRotation, arm.LocalPosition) = (turn, place - Vector3.Transform(position, turn));
    }
}
