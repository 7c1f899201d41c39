namespace Tessin;

/// What the choice of a heroine's stories shows.
public sealed class StorySelectUIController : VeskaBehaviour
{
    public enum Tab { Love, Snap }
}
