using Engine;

namespace Tessin;

/// The guide who explains the screens.
public sealed class OverlayNavigatorController : VeskaBehaviour
{
    public void Clean() => DestroyChilds();
}
