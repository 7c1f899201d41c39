using System.Collections;
using Engine;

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

    /// <summary>Whoever is still here when what the screen shows no longer holds is told so, once nothing else is open. Then it opens anew.</summary>
    protected void RenewWhen(Func<bool> isOver, Action open)
    {
        StartTask(Watching());

        IEnumerator Watching()
        {
            yield return Wait.Until(() => isOver() && Overlay.IsFree);
            var popup = Overlay.Popup.OpenSimple("更新", "日付が変わりました。\n最新の内容を表示します。");
            popup.OnCloseEvent.Add(() =>
            {
                if (!IsDestroyed) open();
            });
        }
    }

    /// <summary>For what begins anew each morning. To be called before it is asked for.</summary>
    protected void RenewDaily(Action open)
    {
        var tomorrow = DateUtils.DayOf(GameManager.Now).AddDays(1);
        RenewWhen(() => GameManager.Now >= tomorrow, () =>
        {
            RenewDaily(open);
            open();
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
