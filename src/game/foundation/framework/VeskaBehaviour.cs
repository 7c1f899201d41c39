using Engine;

namespace Tessin;

/// Base of nearly every component of the game.
public abstract class VeskaBehaviour : Behaviour
{
}
