using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Stands behind the notices that came before home.</summary>
public sealed class NoticeScene : SceneBuilder
{
    public override void Build()
    {
        Ui.Screen("UICanvas").Wall();
        new SceneObject("Notice").AddComponent<NoticeStateController>();
    }
}

/// <summary>Opens the notices at once and goes home when they are closed.</summary>
public sealed class NoticeStateController : SceneStateController
{
    NoticeService noticeService = null!;
    SystemConfigurations systemConfigurations = null!;

    protected override IEnumerator LoadRoutine()
    {
        (noticeService, systemConfigurations) = (ApplicationComponentManager.Get<NoticeService>(), ApplicationComponentManager.Get<SystemConfigurations>());
        FinishLoading = true;
        yield break;
    }

    protected override void OnReady()
    {
        ShowNoticeWindow(systemConfigurations, () => GoTo(Screens.Home, LoadType.Simple));
        noticeService.MarkRead();
    }

    /// <summary>The server's page of notices, as this player sees it.</summary>
    public static void ShowNoticeWindow(SystemConfigurations systemConfigurations, Action? onClose)
    {
        var path = systemConfigurations.Load().GetOrException().NoticeUrl;
        Overlay.Navigator.CleanArrows();
        Overlay.Popup.OpenWebView(GlobalSettings.GameAPIEndpoint.WithPath(path).AbsoluteUri, true, onClose);
    }
}
