using System.Collections;
using System.Numerics;
using Engine;
using Parts = Tessin.CharacterTouch.Parts.Type;
using Touches = Tessin.CameraOsawariCommand.Touches.Type;

namespace Tessin;

/// <summary>
/// Lets the heroine remark on how she is looked at: from near and far, from below, from behind. A reaction comes when the
/// view enters its range while she is in the middle of the picture.
/// </summary>
public sealed class CommunicationCameraEventObserver : CommunicationEventObserver
{
    /// <summary>The middle of the picture.</summary>
    static readonly Vector2 FocusPosition = new(0.5f, 0.5f);

    /// <summary>What the camera turns about.</summary>
    internal Transform pivotTransform = null!;
    internal float interval = 0.5f;

    /// <summary>How the camera stands: percent of the size at the start, and degrees.</summary>
    record struct View(int MagnificationRatio, float RotateEulerX, float RotateEulerY);

    List<CameraOsawariCommand> cameraOsawariCommands = [];
    readonly FreshDraw<OsawariAction> done = new();
    View current, prev;
    Parts currentHitParts;
    double prevInterval;
    float initHeight;

    public void Initialize(CameraOsawari cameraOsawari)
    {
        cameraOsawariCommands = cameraOsawari.commands;
        initHeight = GetHeightByFiledOfViewAndDistance();
        (current, prevInterval) = (GetView(), 0);
        prev = current;
    }

    float GetHeightByFiledOfViewAndDistance() =>
        MathF.Abs(mainCamera.Transform.LocalPosition.Z - pivotTransform.LocalPosition.Z) * MathF.Tan(float.DegreesToRadians(mainCamera.FieldOfView / 2));

    View GetView() => new((int)(initHeight / GetHeightByFiledOfViewAndDistance() * 100), Signed(pivotTransform.LocalEuler.X), Signed(pivotTransform.LocalEuler.Y));

    static float Signed(float degrees) => degrees > 180 ? degrees - 360 : degrees;

    public override void Play()
    {
        StartTask(Watch());

        IEnumerator Watch()
        {
            while (true)
            {
                yield return Wait.EndOfFrame;
                if (Time.RealNow - prevInterval <= interval || Observer() is not { actions.Count: > 0 } reaction) continue;
                OnOsawariActionHandler?.Invoke(done.Draw(reaction.actions, action => action));
                prevInterval = Time.RealNow;
            }
        }
    }

    internal OsawariReaction? Observer()
    {
        if (GetView() == prev || GetHitParts() is not { } hit) return null;
        (current, currentHitParts) = (GetView(), GetCameraOsawariHitParts(hit.parts));
        var reaction = cameraOsawariCommands.Find(command => CheckParts(command) && CheckEnterDistance(command) || CheckEnterAngle(command))?.reaction;
        prev = current;
        return reaction;
    }

    CharacterTouchParts? GetHitParts() => Physics.Raycast(mainCamera.ViewportToRay(FocusPosition))?.Collider.GetComponent<CharacterTouchParts>();

    bool CheckParts(CameraOsawariCommand command) => command.reaction.PartsName is Parts.Any || command.reaction.PartsName == currentHitParts;

    Parts GetCameraOsawariHitParts(Parts parts) => parts switch
    {
        Parts.Face or Parts.Mouth => Parts.Head,
        Parts.BodyBack when !IsAngleBack => Parts.Other,
        Parts.Hip when !IsAngleBack => Parts.Leg,
        _ => parts,
    };

    /// <summary>Whether the camera has come into the range on its way in or out.</summary>
    bool CheckEnterDistance(CameraOsawariCommand command)
    {
        var (now, before) = (current.MagnificationRatio, prev.MagnificationRatio);
        return Enters(now, before, command.min, command.max) && command.Touch == (before >= now ? Touches.PinchIn : Touches.PinchOut);
    }

    bool CheckEnterAngle(CameraOsawariCommand command)
    {
        var (min, max) = (command.min, command.max);
        return command.Touch switch
        {
            // Below zero the bounds count away from it; a range across zero never holds.
            Touches.XAngle when min < 0 && max < 0 => Enters((int)current.RotateEulerX, (int)prev.RotateEulerX, max, min),
            Touches.XAngle when min >= 0 && max >= 0 => Enters((int)current.RotateEulerX, (int)prev.RotateEulerX, min, max),
            Touches.YAngle => Enters((int)current.RotateEulerY, (int)prev.RotateEulerY, min, max),
            _ => false,
        };
    }

    static bool Enters(int now, int before, int min, int max) => IsIn(now, min, max) && !IsIn(before, min, max);
    static bool IsIn(int value, int min, int max) => min <= value && value <= max;
}
