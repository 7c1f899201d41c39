/*
 * Ties each screen listed here to the scene class that builds it, using the screen's enum name as
 * the key. Register has to run before one of these screens is opened, and before
 * ComingScreen.RegisterRest, which passes over names that are already known.
 */
using Engine;

namespace Tessin;

/// <summary>The scenes of all screens.</summary>
public static partial class GameScenes
{
    /// <summary>
    /// A new screen needs its own line here, with a SceneBuilder that has a parameterless
    /// constructor.
    /// </summary>
    public static void Register()
    {
        Add<BootScene>(Screens.Boot);
        Add<TitleScene>(Screens.Title);
        Add<HomeScene>(Screens.Home);
        Add<ProfileScene>(Screens.Profile);
        Add<CommunicationScene>(Screens.Communication);
        Add<ChangeClothScene>(Screens.ChangeCloth);
        Add<StoryScene>(Screens.Story);
        Add<BattleScene>(Screens.Battle);
        Add<GrowthScene>(Screens.Growth);
        Add<StorySelectScene>(Screens.StorySelect);
        Add<GameOptionScene>(Screens.GameOption);
        Add<ItemListScene>(Screens.ItemList);
        Add<NoticeScene>(Screens.Notice);
        Add<QuestTopScene>(Screens.QuestTop);
        Add<FriendScene>(Screens.Friend);
        Add<LoginBonusScene>(Screens.LoginBonus);
        Add<MissionScene>(Screens.Mission);
        Add<PVPScene>(Screens.PVP);
        Add<ArbeitScene>(Screens.Arbeit);
        Add<PVPRankingScene>(Screens.PVPRanking);
        Add<UserProfileScene>(Screens.UserProfile);
        Add<QuestSelectScene>(Screens.QuestSelect);
        Add<QuestStageSelectScene>(Screens.QuestStageSelect);
        Add<QuestEventDescriptionScene>(Screens.QuestEventDescription);
        Add<QuestTeamSupporterSelectScene>(Screens.QuestTeamSupporterSelect);
        Add<TeamEditScene>(Screens.TeamEdit);
        Add<PastEventQuestScene>(Screens.PastEventQuest);
        Add<ShopScene>(Screens.Shop);
        Add<EventShopScene>(Screens.EventShop);
        Add<GachaScene>(Screens.Gacha);
        Add<GachaDirectionScene>(Screens.GachaDirection);
        Add<ContactScene>(Screens.Contact);
        AddDeveloperTools();
    }

    /// <summary>Does nothing in a delivered build, which is made without them.</summary>
    static partial void AddDeveloperTools();

    /// <summary>
    /// The key must stay screen.ToString(), since ComingScreen asks Scenes for the same text.
    /// Renaming a Screens value changes the key on both sides alike.
    /// </summary>
    static void Add<T>(Screens screen) where T : SceneBuilder, new() => Scenes.Register<T>(screen.ToString());
}
