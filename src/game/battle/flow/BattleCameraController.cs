using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>
/// The battle's camera. It stands back while the panel with the skills hides the foot of the picture, comes closer when the
/// panel has gone, and never keeps quite still.
/// </summary>
public sealed class BattleCameraController : VeskaCameraController
{
    /// <summary>The share of the picture below the panel's round corners.</summary>
    const float covered = 0.255f;
    const float secondsOfMove = 0.35f, sway = 0.07f, secondsOfSway = 11;

    /// <summary>Between the root, which shakes, and the camera, which cut-scenes move.</summary>
    internal Transform arm = null!;

    Vector3 restPosition;
    Quaternion restRotation;
    float closeness = 1, swaying;
    bool isPanelOpen;

    protected override void InitializeOnStart()
    {
        base.InitializeOnStart();
        (restPosition, restRotation) = (Transform.LocalPosition, Transform.LocalRotation);
    }

    public void SetPanel(bool open) => isPanelOpen = open;

    /// <summary>After a film that had cameras of its own.</summary>
    protected override void OnEnable() => Settle();

    /// <summary>Films give the picture back as it stays: nothing is left to move.</summary>
    void Settle() => (closeness, swaying) = (isPanelOpen ? 0 : 1, 0);

    protected override void LateUpdate()
    {
        // Nothing is drawn behind what hides it.
        Camera.Covered = isPanelOpen && closeness == 0 ? covered : 0;
        if (IsInAnimation)
        {
            Settle();
            (arm.LocalPosition, arm.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            return;
        }
        closeness = Math.Clamp(closeness + Time.Delta / secondsOfMove * (isPanelOpen ? -1 : 1), 0, 1);
        swaying = (swaying + Time.Delta / secondsOfSway) % 1;
        var (from, to) = BattleFormations.CloseView;
        var share = EasingKind.InOutQuad.Apply(closeness);
        var place = Vector3.Lerp(restPosition, from, share) + new Vector3(sway * MathF.Sin(swaying * MathF.Tau), 0, 0);
        // The arm carries the camera from where it is at rest to where it should be.
        var turn = Quaternion.Slerp(restRotation, Rotation.Look(to - from, Vector3.UnitY), share) * Quaternion.Inverse(restRotation);
        (arm.LocalRotation, arm.LocalPosition) = (turn, place - Vector3.Transform(restPosition, turn));
    }
}
