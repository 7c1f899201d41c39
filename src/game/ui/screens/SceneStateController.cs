using System.Collections;

namespace Tessin;

/// Base of a screen's controller. The picture stays covered until the screen has loaded what it shows.
public abstract class SceneStateController : VeskaBehaviour
{
    /// The last act of `LoadRoutine` sets it; without that the screen never appears.
    public virtual bool FinishLoading { get; protected set; }

    protected abstract IEnumerator LoadRoutine();

    /// The screen is built, and still covered.
    protected abstract void OnReady();

    /// The player sees all of it.
    protected virtual void OnEndLoading() { }

    protected override void Start()
    {
        FinishLoading = false;
        SceneTransitionManager.Instance.ApplyBeginLoading(SceneTransitionManager.LoadType.Type.Normal, 0);
        Load(() =>
        {
            if (!FinishLoading) return;
            SceneTransitionManager.Instance.ApplyEndLoading(OnEndLoading);
            OnReady();
        });
    }

    /// Loads, also once more.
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
