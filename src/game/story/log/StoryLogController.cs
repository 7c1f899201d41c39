using Engine;

namespace Tessin;

/// <summary>All lines of the story so far. While they are read, the story stands still and is silent.</summary>
public sealed class StoryLogController : VeskaBehaviour
{
    internal SceneObject container = null!;
    internal Transform logContent = null!;
    internal Template cellTemplate = null!;
    internal ScrollView scrollRect = null!;

    protected override void Awake() => Close();

    protected override void OnDestroy()
    {
        var (game, audio) = (GameManager.LastInstance, AudioManager.LastInstance);
        if (game == null || audio == null) return;
        game.ChangeGameSpeed(1);
        audio.UnPause();
        audio.StopIgnorePauseVoice();
    }

    public void Initialize() => DestroyChilds(logContent);

    public void Open()
    {
        GameManager.Instance.ChangeGameSpeed(0);
        AudioManager.Instance.Pause();
        container.Active = true;
    }

    public void Close()
    {
        GameManager.Instance.ChangeGameSpeed(1);
        AudioManager.Instance.UnPause();
        container.Active = false;
        AudioManager.Instance.StopIgnorePauseVoice();
    }

    public void OnClose() => Close();

    public void Add(StoryLog log)
    {
        // Opened for a moment, so that the list can find its new end.
        Open();
        cellTemplate.Instantiate(logContent).GetComponent<StoryLogCellController>()!.SetLog(log);
        scrollRect.NormalizedPosition = default;
        Close();
    }
}
