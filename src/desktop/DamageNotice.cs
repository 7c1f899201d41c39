using Engine;
using Tessin.Server;

namespace Tessin.Desktop;

/// <summary>Tells on the title that the players' records were damaged or missing, and what has become of them.</summary>
sealed class DamageNotice : Behaviour
{
    string words = "";

    public static void Prepare(LedgerDamage damage)
    {
        var notice = SceneObject.Create<DamageNotice>(nameof(DamageNotice));
        notice.SceneObject.KeepAlive();
        notice.words = damage.Copy is { } time
            ? $"お店の記録が読めなくなっていたので、\n{time:M月d日H時mm分}の控えから\n元に戻しました。"
            : "お店の記録が読めなくなっていて、\n控えもありませんでした。";
    }

    protected override void Update()
    {
        var overlay = OverlayUIManager.Instance.F;
        if (Scenes.Current.Name != nameof(Screens.Title) || overlay.Fade.IsFadeOut || overlay.Fade.IsInFade) return;
        overlay.Popup.OpenSimple("お知らせ", words);
        SceneObject.Destroy();
    }
}
