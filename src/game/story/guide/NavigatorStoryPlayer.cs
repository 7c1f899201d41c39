using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Plays the words of the guide who explains a screen, over that screen. One player serves all guides of a screen.</summary>
public sealed class NavigatorStoryPlayer : AbstractStoryPlayer
{
    /// <summary>How high the talk window reaches with its name and picture.</summary>
    public const float Top = 700;

    Vector2 talkWindowDefaultPosition;

    RectTransform TalkWindow => talkPlayerController!.RectTransform!;

    public void SetCanvasCamera(Camera? camera) => uiCanvas.Camera = camera;

    /// <summary>A way of its own to begin: call it on this type.</summary>
    public new void Play()
    {
        talkWindowDefaultPosition = TalkWindow.AnchoredPosition;
        uiCanvas.Enabled = true;
        base.Play();
    }

    /// <summary>For this story, so that the window doesn't lie over what it explains.</summary>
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
