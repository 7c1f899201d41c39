using Engine;

namespace Tessin;

/// Lets a scene begin at another speed.
public sealed class TimeScaler : Behaviour
{
    internal float scale = 1;

    protected override void Start() => Time.Scale = scale;
}
