using Engine;

namespace Tessin;

/// <summary>Lets a scene begin at another speed.</summary>
public sealed class TimeScaler : Behaviour
{
    internal float scale = 1;

    protected override void Start() => Time.Scale = scale;
}
