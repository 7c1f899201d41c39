using Engine;

namespace Tessin;

/// <summary>Destroys its object after some game time.</summary>
public sealed class TimeoutDestroy : Behaviour
{
    public float timeout = 1;
    float countUp;

    protected override void Start() => countUp = 0;

    protected override void Update()
    {
        if ((countUp += Time.Delta) >= timeout) SceneObject.Destroy();
    }
}

/// <summary>Shows or hides an object, its own unless wired to another, after some game time, and from then on in every frame.</summary>
public sealed class TimeoutSetActive : Behaviour
{
    internal float timeout = 1;
    internal bool active;
    internal Transform? target;
    float countUp;

    protected override void Start() => countUp = 0;

    protected override void Update()
    {
        if ((countUp += Time.Delta) >= timeout) (target == null ? SceneObject : target.SceneObject).Active = active;
    }
}
