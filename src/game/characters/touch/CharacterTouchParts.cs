using Engine;

namespace Tessin;

/// Tells which part of a heroine the collider on the same bone stands for.
public sealed class CharacterTouchParts : VeskaBehaviour
{
    public CharacterTouch.Parts.Type parts;

    /// Whose part it is, once her model has been loaded.
    [Unsaved] public BasicCharacterController? CharacterController { get; set; }

    public void CopyOfInspectorProperties(CharacterTouchParts source) => parts = source.parts;
}
