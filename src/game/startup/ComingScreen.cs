/*
 * Puts up a plain page with a sign and a button to the title for screens that have no scene of
 * their own. RegisterRest fills only the names still unknown when it runs, so it belongs after the
 * registration of the real scenes.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// Stands where a screen is still to come: its sign, and the way back to the title.
sealed class ComingScreen(string sign) : SceneBuilder
{
    static readonly Dictionary<Screens, string> signs = new()
    {
        [Screens.ChangeCloth] = "着がえ",
        [Screens.Contact] = "ヒロイン",
        [Screens.Profile] = "プロフィール",
        [Screens.Contact] = "ヒロイン",
        [Screens.Growth] = "親愛ボード",
        [Screens.GachaDirection] = "撮影会",
        [Screens.Gacha] = "ガチャ",
        [Screens.Shop] = "ショップ",
        [Screens.EventShop] = "交換所",
    };

    public static void RegisterRest()
    {
        // Each pass has its own sign variable, so every factory keeps the sign of its own screen.
        foreach (var (screen, sign) in signs)
            if (!Scenes.IsKnown(screen.ToString())) Scenes.Register(screen.ToString(), () => new ComingScreen(sign));
    }

    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        ui.Awning();
        ui.Sign(sign, belowHeader: false);
        ui.Icon(Icon.Shop, 300).At(Anchor.Center, 0, -200);
        ui.Text(Look.Heading, "ただいま準備中です").At(Anchor.Center, 0, 40);
        ui.Button<SingleIntervalButton>(Look.Primary, "タイトルへ").Sized(480, 112).At(Anchor.Center, 0, 220).Named("TitleButton").Clicked.Wire(
            () => SceneTransitionManager.Instance.LoadAsync(Screens.Title, SceneTransitionManager.LoadType.Type.Simple));
        new SceneObject("Screen").AddComponent<Controller>();
    }

    sealed class Controller : SceneStateController
    {
        protected override IEnumerator LoadRoutine()
        {
            // Nothing has to be loaded, so loading is reported as finished at once and the routine
            // ends.
            FinishLoading = true;
            yield break;
        }

        protected override void OnReady() { }
    }
}
