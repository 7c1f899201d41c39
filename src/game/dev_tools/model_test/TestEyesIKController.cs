/*
 * Passes gaze requests to one character's eye IK: TraceOn hands it a transform to follow, and each
 * LookAt method names one fixed view for the private LookAt. While eyesIk is null a request does
 * nothing, so the callers need no check of their own.
 */
using Engine;
using View = Tessin.CharacterIK.View;

namespace Tessin;

/// <summary>Turns somebody's eyes.</summary>
public sealed class TestEyesIKController : VeskaBehaviour
{
    /// <summary>Monsters have none.</summary>
    internal CharacterIK? eyesIk;
    internal Transform traceTarget = null!;

    public void TraceOn() => eyesIk?.TraceAt(traceTarget);

    public void LookAtCenter() => LookAt(View.Center);
    public void LookAtRight() => LookAt(View.Right);
    public void LookAtLeft() => LookAt(View.Left);
    public void LookAtTop() => LookAt(View.Top);
    public void LookAtBottom() => LookAt(View.Bottom);
    public void LookAtRightTop() => LookAt(View.RightTop);
    public void LookAtRightBottom() => LookAt(View.RightBottom);
    public void LookAtLeftTop() => LookAt(View.LeftTop);
    public void LookAtLeftBottom() => LookAt(View.LeftBottom);

    void LookAt(View view) => eyesIk?.EyesLookAt(view);
}
