/*
 * Defines a fixed catalogue of countable events, each made of a category and a name. Target is
 * grouped like Category, and every event in a group points to that group's category. The events
 * are shared static objects that can't be changed from outside; a screen with details to add calls
 * WithValue1 or WithValue2 and gets a copy. Both types are records, so they compare by content and
 * not by identity: an event with a detail no longer equals the one it came from.
 */
namespace Tessin;

/// <summary>The player's actions that are counted. The names are sent exactly as they stand here.</summary>
public static class KPITrackTarget
{
    /// <summary>
    /// Two categories with the same name are equal, so a name must stay unique to keep its events
    /// apart.
    /// </summary>
    public sealed record TrackCategory(string Name);

    /// <summary>An event, with up to two details that the sending screen adds to a copy.</summary>
    public sealed record TrackValue(TrackCategory Category, string Name)
    {
        /// <summary>
        /// Null until a detail is added. The private init keeps other types from setting it in an
        /// initializer or a with expression.
        /// </summary>
        public string? Value1 { get; private init; }
        public string? Value2 { get; private init; }

        /// <summary>
        /// The result has to be used, as the shared event stays as it was.
        /// StartQuest.WithValue1("a").WithValue2("b") carries both details, because the second copy
        /// keeps the Value1 of the first, while StartQuest itself still has null in both.
        /// </summary>
        public TrackValue WithValue1(string value) => this with { Value1 = value };
        public TrackValue WithValue2(string value) => this with { Value2 = value };
    }

    /// <summary>
    /// Reading an event initialises this class first, so the nested classes of Target may stand in
    /// any order.
    /// </summary>
    public static class Category
    {
        public static readonly TrackCategory Tutorial = new("チュートリアル");
        public static readonly TrackCategory SubTutorial = new("サブチュートリアル");
        public static readonly TrackCategory Arbeit = new("アルバイト");
        public static readonly TrackCategory Card = new("カード");
        public static readonly TrackCategory Quest = new("クエスト");
        public static readonly TrackCategory Gacha = new("ガチャ");
        public static readonly TrackCategory Character = new("キャラ");
        /// <summary>
        /// The name is in Latin letters here, while the events of this category call the same thing
        /// 店舗対抗戦.
        /// </summary>
        public static readonly TrackCategory PVP = new("PVP");
        public static readonly TrackCategory Other = new("その他");
    }

    public static class Target
    {
        /// <summary>
        /// The texts follow the course of the tutorial: three prologues with two battles between
        /// them, then home, gacha, team and enhancement. Each text spells out its category's name,
        /// so renaming the category doesn't reach it.
        /// </summary>
        public static class Tutorial
        {
            public static readonly TrackValue Start = new(Category.Tutorial, "チュートリアル：開始");
            public static readonly TrackValue FinishResourceDownload = new(Category.Tutorial, "チュートリアル：初期リソースダウンロード終了");
            public static readonly TrackValue FinishPrologue1 = new(Category.Tutorial, "チュートリアル：プロローグ1終了");
            public static readonly TrackValue FinishBattle1 = new(Category.Tutorial, "チュートリアル：バトル1終了");
            public static readonly TrackValue FinishPrologue2 = new(Category.Tutorial, "チュートリアル：プロローグ2終了");
            public static readonly TrackValue FinishBattle2 = new(Category.Tutorial, "チュートリアル：バトル2終了");
            public static readonly TrackValue FinishPrologue3 = new(Category.Tutorial, "チュートリアル：プロローグ3終了");
            public static readonly TrackValue FinishHome1 = new(Category.Tutorial, "チュートリアル：ホーム1終了");
            public static readonly TrackValue FinishGachaGuide = new(Category.Tutorial, "チュートリアル：ガチャ説明終了");
            /// <summary>
            /// Counts the confirmed result of the draw, apart from the end of the gacha explanation
            /// above.
            /// </summary>
            public static readonly TrackValue CommitGacha = new(Category.Tutorial, "チュートリアル：ガチャ結果確定");
            public static readonly TrackValue FinishTeamEdit = new(Category.Tutorial, "チュートリアル：チーム編成終了");
            public static readonly TrackValue FinishEnhancement = new(Category.Tutorial, "チュートリアル：強化完了");
            public static readonly TrackValue Finish = new(Category.Tutorial, "チュートリアル：終了");
        }

        /// <summary>
        /// Texts have three levels, category, tutorial and step, divided by a full-width colon. The
        /// quest, job and shop contest tutorials each have a start and a finish, with steps between
        /// them for the first two.
        /// </summary>
        public static class SubTutorial
        {
            public static readonly TrackValue QuestStart = new(Category.SubTutorial, "サブチュートリアル：クエスト：開始");
            public static readonly TrackValue QuestSelectStory = new(Category.SubTutorial, "サブチュートリアル：クエスト：第1話選択");
            public static readonly TrackValue QuestFinishStory = new(Category.SubTutorial, "サブチュートリアル：クエスト：第1話終了");
            public static readonly TrackValue QuestFinishSelectHelper = new(Category.SubTutorial, "サブチュートリアル：クエスト：ステージ1-助っ人選択終了");
            public static readonly TrackValue QuestStartStage1 = new(Category.SubTutorial, "サブチュートリアル：クエスト：ステージ1開始");
            public static readonly TrackValue QuestFinishStage1 = new(Category.SubTutorial, "サブチュートリアル：クエスト：ステージ1終了");
            public static readonly TrackValue QuestFinish = new(Category.SubTutorial, "サブチュートリアル：クエスト：終了");
            /// <summary>
            /// One event for start and finish together, as its text says, so it can't show who
            /// stopped halfway.
            /// </summary>
            public static readonly TrackValue GrowthBoard = new(Category.SubTutorial, "サブチュートリアル：親愛ボード：開始+終了");
            public static readonly TrackValue ArbeitStart = new(Category.SubTutorial, "サブチュートリアル：アルバイト：開始");
            public static readonly TrackValue ArbeitFinishGuide1 = new(Category.SubTutorial, "サブチュートリアル：アルバイト：説明1終了");
            public static readonly TrackValue ArbeitFinishMember = new(Category.SubTutorial, "サブチュートリアル：アルバイト：対象選択終了");
            public static readonly TrackValue ArbeitFinishTimeSelect = new(Category.SubTutorial, "サブチュートリアル：アルバイト：時間選択終了");
            public static readonly TrackValue ArbeitFinishCheerGuide = new(Category.SubTutorial, "サブチュートリアル：アルバイト：応援説明終了");
            public static readonly TrackValue ArbeitFinishCheer = new(Category.SubTutorial, "サブチュートリアル：アルバイト：応援終了");
            public static readonly TrackValue ArbeitFinish = new(Category.SubTutorial, "サブチュートリアル：アルバイト：終了");
            public static readonly TrackValue PVPStart = new(Category.SubTutorial, "サブチュートリアル：店舗対抗戦：開始");
            public static readonly TrackValue PVPFinish = new(Category.SubTutorial, "サブチュートリアル：店舗対抗戦：終了");
        }

        public static class Arbeit
        {
            public static readonly TrackValue Start = new(Category.Arbeit, "アルバイトを実行した");
            public static readonly TrackValue Finish = new(Category.Arbeit, "アルバイトを終了した");
        }

        public static class Card
        {
            public static readonly TrackValue ExecuteEnhancement = new(Category.Card, "強化を実行した");
            public static readonly TrackValue ExecuteEvolution = new(Category.Card, "進化を実行した");
            /// <summary>
            /// The quoted text is what goes into Name, so the identifier's spelling has no effect
            /// on the event.
            /// </summary>
            public static readonly TrackValue ExecuteAwaiking = new(Category.Card, "覚醒を実行した");
        }

        public static class Quest
        {
            /// <summary>Second detail of the quest events.</summary>
            public enum Type { Battle, Stroy }

            public static readonly TrackValue StartQuest = new(Category.Quest, "クエストを実行した");
            /// <summary>
            /// Winning is counted but losing has no event, so starts less wins also include quests
            /// lost, given up or still running.
            /// </summary>
            public static readonly TrackValue WonQuest = new(Category.Quest, "クエストに勝利した");
            public static readonly TrackValue Continue = new(Category.Quest, "クエストをコンティニューした");
        }

        public static class Gacha
        {
            /// <summary>
            /// Opening and drawing are counted apart, which lets visits without a draw be seen.
            /// </summary>
            public static readonly TrackValue OpenGacha = new(Category.Gacha, "ガチャ画面を開いた");
            public static readonly TrackValue ExecuteGacha = new(Category.Gacha, "ガチャを実行した");
        }

        public static class Character
        {
            public static readonly TrackValue OpenGrowth = new(Category.Character, "親愛ボードを開いた");
            public static readonly TrackValue ProgressGrowth = new(Category.Character, "親愛ボードの進捗を進めた");
            public static readonly TrackValue OpenStory = new(Category.Character, "ストーリー画面を開いた");
            /// <summary>
            /// Counts the beginning of a story, as does the next one; neither tells whether it was
            /// read to the end.
            /// </summary>
            public static readonly TrackValue ReadLoveLevelStory = new(Category.Character, "親愛度ストーリー読み始めた");
            public static readonly TrackValue ReadCharacterCardStory = new(Category.Character, "キャラストーリー読み始めた");
            public static readonly TrackValue OpenCommunication = new(Category.Character, "ふれあい画面を開いた");
            public static readonly TrackValue OpenChangeCloth = new(Category.Character, "着替え画面を開いた");
            /// <summary>
            /// Head and body are separate events, so a change of both needs two of them.
            /// </summary>
            public static readonly TrackValue ChangeHeadCloth = new(Category.Character, "頭を着替えた");
            public static readonly TrackValue ChangeBodyCloth = new(Category.Character, "体を着替えた");
            public static readonly TrackValue SetRecommendation = new(Category.Character, "イチオシを設定した");
        }

        public static class PVP
        {
            public static readonly TrackValue OpenPVP = new(Category.PVP, "店舗対抗戦の画面を開いた");
            public static readonly TrackValue OpenPVPRivalSelect = new(Category.PVP, "店舗対抗戦の対戦相手選択画面を開いた");
            public static readonly TrackValue StartPVP = new(Category.PVP, "店舗対抗戦で対戦を行った");
            /// <summary>
            /// Like quests, matches have an event for the win and none for the defeat.
            /// </summary>
            public static readonly TrackValue WonPVP = new(Category.PVP, "店舗対抗戦で勝利した");
        }

        public static class Other
        {
            public static readonly TrackValue OpenMission = new(Category.Other, "ミッション画面を開いた");
            public static readonly TrackValue ReceiveMissionReward = new(Category.Other, "ミッション報酬を受け取った");
            public static readonly TrackValue OpenNotice = new(Category.Other, "お知らせを開いた");
            public static readonly TrackValue OpenNoticeDetail = new(Category.Other, "お知らせの記事を開いた");
            public static readonly TrackValue OpenHelp = new(Category.Other, "ヘルプを開いた");
            public static readonly TrackValue OpenHelpDetail = new(Category.Other, "ヘルプの記事を開いた");
            public static readonly TrackValue OpenShop = new(Category.Other, "アイテムショップを開いた");
            /// <summary>
            /// Counts a completed purchase; OpenShop covers the visit.
            /// </summary>
            public static readonly TrackValue PurchaseShopItem = new(Category.Other, "アイテムショップでアイテムを購入した");
        }
    }
}
