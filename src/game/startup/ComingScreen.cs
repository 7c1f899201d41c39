using System.Collections;
using Engine;

namespace Tessin;

/// Stands where a screen is still to come: its sign, and the way back to the title.
sealed class ComingScreen(string sign) : SceneBuilder
{
    static readonly Dictionary<Screens, string> signs = new()
    {
        [Screens.Battle] = "バトル", [Screens.ChangeCloth] = "着がえ", [Screens.Contact] = "ヒロイン", [Screens.Profile] = "プロフィール",
        [Screens.QuestStageSelect] = "ステージ", [Screens.Arbeit] = "アルバイト",
        [Screens.QuestSelect] = "クエスト", [Screens.QuestStageSelect] = "ステージ", [Screens.QuestTeamSupporterSelect] = "出発準備", [Screens.Arbeit] = "アルバイト",
        [Screens.ChangeCloth] = "着がえ", [Screens.Contact] = "ヒロイン", [Screens.Profile] = "プロフィール",
        [Screens.QuestTop] = "クエスト", [Screens.QuestSelect] = "クエスト", [Screens.QuestStageSelect] = "ステージ", [Screens.QuestTeamSupporterSelect] = "出発準備", [Screens.Arbeit] = "アルバイト",
        [Screens.Home] = "ホーム", [Screens.Communication] = "おしゃべり", [Screens.Battle] = "バトル", [Screens.ChangeCloth] = "着がえ", [Screens.Contact] = "ヒロイン", [Screens.Profile] = "プロフィール",
        [Screens.QuestStageSelect] = "ステージ",
        [Screens.QuestSelect] = "クエスト", [Screens.QuestStageSelect] = "ステージ", [Screens.QuestTeamSupporterSelect] = "出発準備",
        [Screens.Home] = "ホーム", [Screens.Communication] = "おしゃべり", [Screens.ChangeCloth] = "着がえ", [Screens.Contact] = "ヒロイン", [Screens.Profile] = "プロフィール",
        [Screens.QuestTop] = "クエスト", [Screens.QuestSelect] = "クエスト", [Screens.QuestStageSelect] = "ステージ", [Screens.QuestTeamSupporterSelect] = "出発準備",
        [Screens.TeamEdit] = "編成", [Screens.Growth] = "親愛ボード", [Screens.Gacha] = "ガチャ", [Screens.Friend] = "フレンド",
        [Screens.QuestTop] = "クエスト", [Screens.QuestSelect] = "クエスト", [Screens.QuestStageSelect] = "ステージ", [Screens.QuestTeamSupporterSelect] = "出発準備",
        [Screens.QuestTeamSupporterSelect] = "出発準備",
        [Screens.TeamEdit] = "編成", [Screens.Growth] = "親愛ボード", [Screens.Gacha] = "ガチャ", [Screens.LoginBonus] = "ログインボーナス",
        [Screens.QuestTeamSupporterSelect] = "出発準備",
        [Screens.TeamEdit] = "編成", [Screens.Growth] = "親愛ボード", [Screens.Gacha] = "ガチャ",
        [Screens.GachaDirection] = "撮影会", [Screens.Mission] = "ミッション",
        [Screens.Shop] = "ショップ", [Screens.EventShop] = "交換所", [Screens.QuestEventDescription] = "イベント", [Screens.PastEventQuest] = "過去イベント",
        [Screens.GachaDirection] = "撮影会",
        [Screens.Growth] = "親愛ボード", [Screens.Gacha] = "ガチャ", [Screens.Friend] = "フレンド", [Screens.LoginBonus] = "ログインボーナス",
        [Screens.QuestTop] = "クエスト", [Screens.QuestSelect] = "クエスト", [Screens.QuestStageSelect] = "ステージ", [Screens.QuestTeamSupporterSelect] = "出発準備",
        [Screens.Growth] = "親愛ボード", [Screens.Gacha] = "ガチャ", [Screens.LoginBonus] = "ログインボーナス",
        [Screens.GachaDirection] = "撮影会", [Screens.PVP] = "店舗対抗戦", [Screens.Mission] = "ミッション", [Screens.PVPRanking] = "ランキング",
        [Screens.Shop] = "ショップ", [Screens.EventShop] = "交換所",
        [Screens.GachaDirection] = "撮影会", [Screens.Mission] = "ミッション",
        [Screens.Shop] = "ショップ", [Screens.EventShop] = "交換所", [Screens.PastEventQuest] = "過去イベント",
    };

    public static void RegisterRest()
    {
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
            FinishLoading = true;
            yield break;
        }

        protected override void OnReady() { }
    }
}
