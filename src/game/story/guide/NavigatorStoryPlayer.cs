using System.Numerics;
using Engine;

namespace Tessin;

/// Plays the words of the guide who explains a screen, over that screen. One player serves all guides of a screen.
public sealed class NavigatorStoryPlayer : AbstractStoryPlayer
{
    /// How high the talk window reaches with its name and picture.
    public const float Top = 700;

    Vector2 talkWindowDefaultPosition;

    RectTransform TalkWindow => talkPlayerController!.RectTransform!;

    public void SetCanvasCamera(Camera? camera) => uiCanvas.Camera = camera;

    /// A way of its own to begin: call it on this type.
    public new void Play()
    {
        talkWindowDefaultPosition = TalkWindow.AnchoredPosition;
        uiCanvas.Enabled = true;
        base.Play();
    }

    /// For this story, so that the window doesn't lie over what it explains.
    public void MoveTalkWindow(Vector2 offset) => TalkWindow.AnchoredPosition += offset;

    protected override void Finish()
    {
        talkPlayerController!.Close();
        charactersController!.Clear();
        uiCanvas.Enabled = false;
        TalkWindow.AnchoredPosition = talkWindowDefaultPosition;
        base.Finish();
    }
}
