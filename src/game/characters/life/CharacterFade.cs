namespace Tessin;

/// <summary>Fades a whole model. Sits on its root.</summary>
public sealed class CharacterFade : RenderersFade;
