using Engine;

namespace Tessin;

/// <summary>Tells which part of a heroine the collider on the same bone stands for.</summary>
public sealed class CharacterTouchParts : VeskaBehaviour
{
    public CharacterTouch.Parts.Type parts;

    /// <summary>Whose part it is, once her model has been loaded.</summary>
    [Unsaved] public BasicCharacterController? CharacterController { get; set; }

    public void CopyOfInspectorProperties(CharacterTouchParts source) => parts = source.parts;
}
