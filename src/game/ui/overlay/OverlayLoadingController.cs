using Engine;

namespace Tessin;

/// Shows that the player has to wait: for an answer, a scene or a download.
public sealed class OverlayLoadingController : VeskaBehaviour
{
    internal SceneObject loading = null!, sceneLoading = null!;
    internal Slider gauge = null!;
    internal Label gaugeText = null!;

    protected override void Awake()
    {
        (loading.Active, sceneLoading.Active) = (false, false);
        HideDownloadGauge();
        (NetHooks.PlayLoading, NetHooks.StopLoading) = (Play, Stop);
    }

    /// Not counted: one `Stop` ends any number of them.
    public void Play() => loading.Active = true;
    public void Stop() => loading.Active = false;

    public void PlaySceneLoading() => sceneLoading.Active = true;

    public void StopSceneLoading()
    {
        HideDownloadGauge();
        sceneLoading.Active = false;
    }

    public void ShowDownloadGauge(float min, float max, float current, bool isLowerPosition = false)
    {
        (gauge.SceneObject.Active, gaugeText.SceneObject.Active) = (true, true);
        (gauge.Minimum, gauge.Maximum) = (min, max);
        UpdateCurrentDownloadGauge(current);
    }

    public void UpdateCurrentDownloadGauge(float current)
    {
        gauge.Value = current;
        gaugeText.Text = $"{current}/{gauge.Maximum}";
    }

    public void HideDownloadGauge() => (gauge.SceneObject.Active, gaugeText.SceneObject.Active) = (false, false);
}
