using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Plays several tweens as one animation. It plays copies of them, so that one set can move many things at once.</summary>
public abstract class AbstractTweenPlayer : VeskaBehaviour
{
    /// <summary>What one play is about.</summary>
    public sealed class PlayProperty
    {
        /// <summary>Runs at the end of each round.</summary>
        public Action? Callback { get; set; }
        /// <summary>Only tweens of this group; none for all.</summary>
        public string? Group { get; set; }
        /// <summary>Where the tweens are, when the player itself doesn't say.</summary>
        public SceneObject? AnimationContainer { get; set; }
        /// <summary>What they move, if not the player's own object.</summary>
        public SceneObject? Target { get; set; }
    }

    /// <summary>The copies of one play, on an object of their own.</summary>
    public sealed record PlayContainer(SceneObject ContainerInstance, IReadOnlyList<AbstractTween> Animations);

    public bool autoPlay, loop;
    /// <summary>Game seconds before each round.</summary>
    public float delay;
    public SceneObject? animationContainer;

    protected override void Start()
    {
        if (autoPlay) Play();
    }

    public virtual void Play(Action? callback = null) => Play(new PlayProperty { Callback = callback });
    public virtual void Play(string group, Action? callback = null) => Play(new PlayProperty { Group = group, Callback = callback });
    public abstract void Play(PlayProperty property);

    protected PlayContainer GetAnimations(PlayProperty property)
    {
        var source = animationContainer;
        if (source == null) source = property.AnimationContainer;
        if (source == null) source = SceneObject;
        var container = SceneObject.CreateChild();
        var target = property.Target != null ? property.Target : SceneObject;
        var copies = source.GetComponents<AbstractTween>().Where(tween => property.Group == null || tween.group == property.Group).Select(tween => tween.CopyTo(container)!).ToArray();
        foreach (var copy in copies) copy.Target = target;
        return new(container, copies);
    }
}

public sealed class BasicTweenPlayer : AbstractTweenPlayer
{
    PlayContainer? currentContainer;

    public override void Play(PlayProperty property)
    {
        var container = currentContainer = GetAnimations(property);
        StartTask(Playing());

        IEnumerator Playing()
        {
            if (delay > 0) yield return Wait.Seconds(delay);
            if (container.ContainerInstance.IsDestroyed) yield break;
            var running = container.Animations.Count;
            // Nobody waits for ever for a group without tweens.
            if (running == 0) Finish(container, property);
            foreach (var tween in container.Animations)
                tween.Play(() =>
                {
                    if (--running > 0) return;
                    Finish(container, property);
                    if (loop) Play(property);
                });
        }
    }

    static void Finish(PlayContainer container, PlayProperty property)
    {
        property.Callback?.Invoke();
        container.ContainerInstance.Destroy();
    }

    /// <summary>Ends the latest play without its callback; earlier ones run on.</summary>
    public void StopCurrent()
    {
        if (currentContainer is not { ContainerInstance.IsDestroyed: false } current) return;
        foreach (var tween in current.Animations) tween.Stop();
        current.ContainerInstance.Destroy();
    }
}
