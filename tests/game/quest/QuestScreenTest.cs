/*
 * Builds the world that the quest screen tests share: registered scenes, a fixed clock, filled
 * tables, pictures and a logged player. xUnit makes a new instance for each test, so the
 * constructor runs again before each one, and before the constructor of a derived class. A test
 * then replaces the tables it cares about, saves its choice in Memory and calls Open, which starts
 * the scene change and lets Arrive wait for its end. Tables have to be filled before Open, because
 * the screen reads them while it is built.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>For tests of the quests' screens: a few quests and stages, and a player who stands before them on a Tuesday morning.</summary>
public abstract class QuestScreenTest : CoreTest
{
    /// <summary>
    /// Dates and remaining times expected in the tests are counted from this moment, so another day
    /// or hour changes them all over the derived classes.
    /// </summary>
    protected static readonly DateTime Tuesday = new(2026, 4, 7, 10, 0, 0);

    protected QuestScreenTest()
    {
        Engine.Scenes.Register<QuestTopScene>("QuestTop");
        Engine.Scenes.Register<QuestSelectScene>("QuestSelect");
        Engine.Scenes.Register<QuestStageSelectScene>("QuestStageSelect");
        ServerClock.Update(Tuesday);
        Get<SystemConfigurations>().Save(new() { MainQuestTutorialQuestId = 1, MainQuestTutorialQuestStageId1 = 11, MainQuestTutorialQuestStageId2 = 12 });
        Fill<PlayerRanks, PlayerRank>(new PlayerRank { Id = 1, Rank = 1, MaxStamina = 20 });
        Fill<UserTutorialStatuses, UserTutorialStatus>(Guide("MainQuest", "End"), Guide("PVP", "End"));
        // Without rows, Fill replaces the table with an empty one; tests that need rewards or
        // progress fill it again.
        Fill<QuestPointRewards, QuestPointReward>();
        Fill<QuestCompleteRewards, QuestCompleteReward>();
        Fill<QuestStageCompleteRewards, QuestStageCompleteReward>();
        Fill<QuestStageBosses, QuestStageBoss>();
        Fill<UserQuestStageProgresses, UserQuestStageProgress>();
        Stages();
        UserDataManager.Instance.Renew(new User { Id = 1, Rank = 1, Stamina = 10 });
        Bundle("personal/backgrounds/0015", b => b.AddTexture("Image", Png()));
        Bundle("personal/backgrounds/0021", b => b.AddTexture("Image", Png()));
        Bundle("personal/quest_button_images/0001", b => b.AddSprite("0001", Png()));
        // Nothing has to be asked for.
        Get<QuestService>().MarkUpdate();
        new PVPService().MarkGetUserPVP();
    }

    protected static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    protected static T Get<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    protected static void Fill<TTable, TRow>(params TRow[] rows) where TTable : DBDaoBase<TRow>, new() where TRow : KeyedEntity, new() => Get<TTable>().Replace(rows);

    /// <summary>
    /// The length of the kind serves as Id: 9 for MainQuest, 3 for PVP. Two kinds of equal length
    /// would get the same one.
    /// </summary>
    protected static UserTutorialStatus Guide(string kind, string checkPoint) => new() { Id = kind.Length, TutorialKind = kind, CheckPoint = checkPoint, LastPorgressedTime = Tuesday };

    /// <summary>Open for ten days, one of them over.</summary>
    protected static Quest Quest(long id, string category, int order = 1, Action<Quest>? more = null)
    {
        var quest = new Quest
        {
            Id = id, Category = category, DisplayOrder = order, Title = $"{id}", PlayableOpenTime = Tuesday.AddDays(-1),
            PlayableCloseTime = Tuesday.AddDays(9), ButtonImageId = 1
        };
        // Runs after the defaults, so a test can overwrite one or work from its value.
        more?.Invoke(quest);
        return quest;
    }

    protected static void Quests(params Quest[] quests) => Fill<Quests, Quest>(quests);

    /// <summary>
    /// The quest follows from the id by whole division: 11 and 14 belong to quest 1, 21 to quest 2.
    /// </summary>
    protected static QuestStage Stage(long id, int priority, int level = 1, string kind = "Battle", int stamina = 5) =>
        new() { Id = id, QuestId = id / 10, Priority = priority, Level = level, Kind = kind, Stamina = stamina, Title = $"{id}", PlayableOpenTime = Tuesday };

    protected static void Stages(params QuestStage[] stages) => Fill<QuestStages, QuestStage>(stages);

    /// <summary>Each so many times.</summary>
    protected static void Cleared(params (QuestStage Stage, int Times)[] stages) => Fill<UserQuestStageProgresses, UserQuestStageProgress>(
        [.. stages.Select(s => new UserQuestStageProgress { Id = s.Stage.Id, QuestId = s.Stage.QuestId, QuestStageId = s.Stage.Id, Level = s.Stage.Level,
            Priority = s.Stage.Priority, StartedCount = s.Times, CompletedCount = s.Times })]);

    protected static void Shops(params ExchangeShop[] shops) => Get<ExchangeShops>().Save([.. shops]);

    /// <summary>
    /// Open from 03/18 10:00 to 04/09 10:00, so it outlasts an event that ended a few hours ago.
    /// </summary>
    protected static ExchangeShop Shop(Quest quest) => new() { Id = quest.Id, Quest = quest, OpenTime = Tuesday.AddDays(-20), CloseTime = Tuesday.AddDays(2) };

    protected T Open<T>(Screens screen) where T : Component
    {
        SceneTransitionManager.Instance.LoadAsync(screen, LoadType.Simple, 0, 0);
        Arrive(screen);
        return SceneObject.FindFirst<T>()!;
    }

    /// <summary>Not beyond the first error.</summary>
    protected void Arrive(Screens screen)
    {
        // Also stops at a logged exception, so a broken screen fails in the next line with its
        // stack trace instead of waiting for a scene that won't come.
        Until(() => CurrentScene == screen.ToString() && !Overlay.Fade.IsFadeOut || Logged.Any(entry => entry.Kind == LogKind.Exception));
        Assert.True(!Logged.Any(entry => entry.Kind == LogKind.Exception), Logged.FirstOrDefault(entry => entry.Kind == LogKind.Exception).StackTrace);
        Run(0.5f);
    }

    /// <summary>What the simple popup tells; then it is closed.</summary>
    protected static string Answer()
    {
        // The popup may come some frames after the tap, so it is waited for.
        Until(() => SceneObject.FindFirst<SimplePopupWindow>() != null);
        var popup = SceneObject.FindFirst<SimplePopupWindow>()!;
        popup.OnOk();
        return $"{popup.title.Text}: {popup.description.Text}";
    }
}
