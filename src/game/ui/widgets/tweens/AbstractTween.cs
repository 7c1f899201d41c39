using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Moves or fades something on its object, as set up in a template. Public fields are its settings: players copy them.</summary>
public abstract class AbstractTween : VeskaBehaviour
{
    /// <summary>Players choose by it.</summary>
    public string group = "";

    /// <summary>Game seconds between `Play` and the start.</summary>
    public float delay;

    protected SceneObject target = null!;
    protected bool isPlaying;

    /// <summary>Another object than its own.</summary>
    public SceneObject Target { set => target = value; }

    protected override void Awake()
    {
        target = SceneObject;
        Initialize();
    }

    protected virtual void Initialize() { }

    public void Play(Action? callback = null)
    {
        StartTask(Playing());

        IEnumerator Playing()
        {
            if (delay > 0) yield return Wait.Seconds(delay);
            InitPlay();
            isPlaying = true;
            PlayStart(() =>
            {
                CompletePlay();
                isPlaying = false;
                callback?.Invoke();
            });
        }
    }

    /// <summary>Leaves everything as it is, and calls nobody back.</summary>
    public virtual void Stop()
    {
        StopAllTasks();
        isPlaying = false;
    }

    protected abstract void PlayStart(Action callback);

    /// <summary>Notes where the movement starts.</summary>
    protected virtual void InitPlay() { }

    /// <summary>The last step before the caller hears of the end.</summary>
    protected virtual void CompletePlay() { }
}

/// <summary>Follows a curve.</summary>
public abstract class AbstractCurveTween : AbstractTween
{
    /// <summary>Seconds.</summary>
    public float time = 1;
    public Curve curve = Curve.Linear;
    /// <summary>Multiplies the curve's values.</summary>
    public float scale = 1;

    protected override void PlayStart(Action callback)
    {
        StartTask(Stepping());

        IEnumerator Stepping()
        {
            var start = Time.Now;
            while (true)
            {
                var elapsed = (float)(Time.Now - start);
                // What it moved may be gone; whoever waits for the end still hears of it.
                if (target != null) ApplyAnimation(scale * curve.Evaluate(time > 0 ? Math.Min(1, elapsed / time) : 1));
                if (time <= elapsed) break;
                yield return Wait.EndOfFrame;
            }
            callback();
        }
    }

    protected abstract void ApplyAnimation(float value);
}

/// <summary>Moves by the engine's own movement, with an easing.</summary>
public sealed class VectorMoveToTween : AbstractTween
{
    public float time = 1;
    public Vector3 position;
    public bool isLocal, reset;
    public EasingKind easing = EasingKind.OutExpo;

    Vector3 startPosition;

    protected override void InitPlay() => startPosition = target.Transform.GetPlace(isLocal);

    protected override void PlayStart(Action callback) => Tween.Move(target, position, time, isLocal, easing, () =>
    {
        // The movement lives on its target, which may outlive this.
        if (!IsDestroyed) callback();
    });

    protected override void CompletePlay()
    {
        if (reset && target != null) target.Transform.SetPlace(startPosition, isLocal);
    }

    public override void Stop()
    {
        base.Stop();
        Tween.Stop(target, TweenKind.Move);
    }
}

static class PlaceExtensions
{
    public static Vector3 GetPlace(this Transform transform, bool isLocal) => isLocal ? transform.LocalPosition : transform.Position;

    public static void SetPlace(this Transform transform, Vector3 place, bool isLocal)
    {
        if (isLocal) transform.LocalPosition = place;
        else transform.Position = place;
    }
}
