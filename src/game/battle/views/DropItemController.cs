using Engine;

namespace Tessin;

/// <summary>A chest or gold that a defeated enemy leaves. Its own animation says when it goes.</summary>
public sealed class DropItemController : VeskaBehaviour
{
    internal float fadeOutSeconds = 0.3f;
    RenderersFade fade = null!;

    protected override void Start() => fade = GetComponent<RenderersFade>()!;

    [ClipHandler]
    public void OnAnimationFadeOut() => fade.FadeOut(fadeOutSeconds, SceneObject.Destroy);
}
