using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The picture behind a screen.</summary>
public sealed class BackgroundImageController : VeskaBehaviour
{
    internal Image backgroundImage = null!;
    internal int backgroundId;

    /// <summary>A part of the screen's loading.</summary>
    public IEnumerator LoadBackground()
    {
        Sprite? background = null;
        BackgroundResourcesManager.Instance.LoadSprite(backgroundId, sprite => background = sprite);
        while (background == null) yield return Wait.NextFrame;
        backgroundImage.Sprite = background;
    }
}
