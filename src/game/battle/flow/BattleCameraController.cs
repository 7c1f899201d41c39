using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>
/// The battle's camera. It stands back while the panel with the skills hides the foot of the picture, comes closer when the
/// panel has gone, looks over the heroines' heads at a row of four enemies, and never keeps quite still.
/// </summary>
public sealed class BattleCameraController : VeskaCameraController
{
    /// <summary>The share of the picture below the panel's round corners.</summary>
    const float covered = 0.255f;
    const float secondsOfMove = 0.35f, sway = 0.07f, secondsOfSway = 11;

    /// <summary>Between the root, which shakes, and the camera, which cut-scenes move.</summary>
    internal Transform arm = null!;

    Standpoint rest;
    float closeness = 1, rise;
    bool isPanelOpen, isRowFull;

    readonly record struct Standpoint(Vector3 Position, Quaternion Rotation)
    {
        public static Standpoint Of((Vector3 From, Vector3 To) view) => new(view.From, Engine.Rotation.Look(view.To - view.From, Vector3.UnitY));

        public Standpoint Towards(Standpoint other, float share)
        {
            share = EasingKind.InOutQuad.Apply(share);
            return new(Vector3.Lerp(Position, other.Position, share), Quaternion.Slerp(Rotation, other.Rotation, share));
        }
    }

    static readonly Standpoint close = Standpoint.Of(BattleFormations.CloseView), high = Standpoint.Of(BattleFormations.HighView),
        highClose = Standpoint.Of(BattleFormations.HighCloseView);

    protected override void InitializeOnStart()
    {
        base.InitializeOnStart();
        rest = new(Transform.LocalPosition, Transform.LocalRotation);
    }

    public void SetPanel(bool open) => isPanelOpen = open;

    /// <summary>For whoever stands there now; the picture is still dark.</summary>
    public void SetEnemies(int count)
    {
        isRowFull = count > 0;
        rise = isRowFull ? 1 : 0;
    }

    protected override void LateUpdate()
    {
        // Nothing is drawn behind what hides it.
        Camera.Covered = isPanelOpen && closeness == 0 ? covered : 0;
        if (IsInAnimation)
        {
            // A film that moves this camera brings it back to the usual place, from where it rises again.
            rise = 0;
            (arm.LocalPosition, arm.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            return;
        }
        closeness = Move(closeness, !isPanelOpen);
        rise = Move(rise, isRowFull);
        var at = rest.Towards(close, closeness).Towards(high.Towards(highClose, closeness), rise);
        var place = at.Position + new Vector3(sway * MathF.Sin((float)(Time.Now % secondsOfSway) * MathF.Tau / secondsOfSway), 0, 0);
        // The arm carries the camera from where it is at rest to where it should be.
        var turn = at.Rotation * Quaternion.Inverse(rest.Rotation);
        (arm.LocalRotation, arm.LocalPosition) = (turn, place - Vector3.Transform(rest.Position, turn));
    }

    static float Move(float share, bool up) => Math.Clamp(share + Time.Delta / secondsOfMove * (up ? 1 : -1), 0, 1);
}
