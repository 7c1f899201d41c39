using System.Collections;

namespace Tessin;

/// <summary>Base of a screen's controller. The picture stays covered until the screen has loaded what it shows.</summary>
public abstract class SceneStateController : VeskaBehaviour
{
    /// <summary>The last act of `LoadRoutine` sets it; without that the screen never appears.</summary>
    public virtual bool FinishLoading { get; protected set; }

    protected abstract IEnumerator LoadRoutine();

    /// <summary>The screen is built, and still covered.</summary>
    protected abstract void OnReady();

    /// <summary>The player sees all of it.</summary>
    protected virtual void OnEndLoading() { }

    protected override void Start()
    {
        FinishLoading = false;
        SceneTransitionManager.Instance.ApplyBeginLoading(LoadType.Normal, 0);
        Load(() =>
        {
            if (!FinishLoading) return;
            SceneTransitionManager.Instance.ApplyEndLoading(OnEndLoading);
            OnReady();
        });
    }

    /// <summary>Loads, also once more.</summary>
    public void Load(Action callback)
    {
        StartTask(WaitLoad());

        IEnumerator WaitLoad()
        {
            yield return LoadRoutine();
            callback();
        }
    }
}
