using Engine;
using Tessin.Server;

namespace Tessin.Desktop;

/// Tells on the title that the players' records were damaged, and what has become of them.
sealed class DamageNotice : Behaviour
{
    string words = "";

    public static void Prepare(GameServer server)
    {
        var accounts = ApplicationComponentManager.Get<ApiAccounts>();
        var isLost = accounts.Load().Exists(account => !server.Knows(account.username!));
        // With an account that nobody knows, the title would let nobody in.
        if (isLost) accounts.Delete();
        var notice = SceneObject.Create<DamageNotice>(nameof(DamageNotice));
        notice.SceneObject.KeepAlive();
        notice.words = !isLost && server.Damage!.Copy is { } time
            ? $"お店の記録がこわれていたので、\n{time:M月d日H時mm分}の控えから\n元に戻しました。"
            : "お店の記録がこわれていて、\n控えもありませんでした。\nはじめからの開店になります。";
    }

    protected override void Update()
    {
        var overlay = OverlayUIManager.Instance.F;
        if (Scenes.Current.Name != nameof(Screens.Title) || overlay.Fade.IsFadeOut || overlay.Fade.IsInFade) return;
        overlay.Popup.OpenSimple("お知らせ", words);
        SceneObject.Destroy();
    }
}
