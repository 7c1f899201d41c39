namespace Tessin;

/// Fades a whole model. Sits on its root.
public sealed class CharacterFade : RenderersFade;
