using Engine;

namespace Tessin;

/// <summary>Shows the player what went wrong, once, over a frozen game, and leads back to the title.</summary>
public sealed class GlobalErrorHandleManager : ApplicationVeskaBehaviour<GlobalErrorHandleManager>
{
    const string title = "エラー", unexpected = "予期せぬエラーが発生しました。";

    bool opening;

    protected override void OnEnable()
    {
        Log.Written += HandleLog;
        NetHooks.HandleErrorMessage = (title, message, link) =>
        {
            if (link == null) HandleErrorMessage(title, message);
            else HandleErrorMessage(title, message, link.Url, link.Button);
        };
    }

    protected override void OnDisable() => Log.Written -= HandleLog;

    void HandleLog(LogEntry entry)
    {
        if (entry.Kind == LogKind.Exception) HandleErrorMessage(title, unexpected);
    }

    public void HandleErrorMessage(string title, string message)
    {
        // Other titles belong to news rather than errors.
        if (title == GlobalErrorHandleManager.title) message = DiskRoom.Explain(message);
        Log.Info($"[GlobalErrorHandleManager] handle error title: {title} message: {message}");
        Open(title, message, null);
    }

    /// <summary>With a page that the player goes to instead of "OK".</summary>
    public void HandleErrorMessage(string title, string message, string url, string buttonName)
    {
        Log.Info($"[GlobalErrorHandleManager] handle error title: {title} message: {message} url: {url}");
        Open(title, message, (url, buttonName));
    }

    void Open(string title, string message, (string Url, string Button)? link)
    {
        // What goes wrong while the popup comes up would ask for the next one, without end.
        if (opening) return;
        opening = true;
        try
        {
            if (Overlay.Popup.CountErrorWindows() > 0) return;
            foreach (var machine in StateMachine.Running.ToArray()) machine.Stop();
            Time.Scale = 0;
            var popup = Overlay.Popup.OpenSimpleError(title, message);
            if (link is { } page) popup.SetOkButtonText(page.Button);
            popup.OnOkEvent.Add(() =>
            {
                if (link is { } page) Device.OpenPage(page.Url);
                GoToTitle();
            });
        }
        catch (Exception error)
        {
            // Without a popup nothing would lead out of the frozen game.
            Log.Error($"[GlobalErrorHandleManager] The popup could not be opened: {error}");
            GoToTitle();
        }
        finally
        {
            opening = false;
        }
    }

    static void GoToTitle()
    {
        Time.Scale = 1;
        SceneTransitionManager.Instance.LoadAsync(Screens.Title, LoadType.Normal);
    }
}
