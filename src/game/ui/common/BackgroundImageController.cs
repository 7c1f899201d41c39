using System.Collections;
using Engine;

namespace Tessin;

/// The picture behind a screen.
public sealed class BackgroundImageController : VeskaBehaviour
{
    internal Image backgroundImage = null!;
    internal int backgroundId;

    /// A part of the screen's loading.
    public IEnumerator LoadBackground()
    {
        Sprite? background = null;
        BackgroundResourcesManager.Instance.LoadSprite(backgroundId, sprite => background = sprite);
        while (background == null) yield return Wait.NextFrame;
        backgroundImage.Sprite = background;
    }
}
