/*
 * Builds the texts under which values lie in the memory stores, so that the code that saves a
 * value and the code that loads it meet at one slot. Each nested class is an area that lends its
 * full name; `In` joins it with a field's name in a `Key`, and the `IKeyStore` extensions pass the
 * key's `Hash()` to `MemoryStorage`. Keys hold no values themselves, so one key can serve both the
 * application's store and the scene's store, which keep separate values. The value type in a
 * declaration tells callers what to save and load but takes no part in the hash.
 */
using System.Runtime.CompilerServices;

namespace Tessin;

public interface IKey
{
    /// <summary>
    /// This text is the whole identity of a slot: the store extensions hand over nothing else of
    /// the key, so two keys with equal texts share one value.
    /// </summary>
    string Hash();
}

/// <summary>One slot of a memory store: an area and a text, whatever is kept in it.</summary>
public sealed class Key(Type t, string k) : IKey
{
    /// <summary>
    /// The full name of a nested class contains a plus sign, so `Keys.Home.MISSION_DATA` gives
    /// "Tessin.Keys+Home.MISSION_DATA". `Kind` is left out and can't tell two slots apart.
    /// </summary>
    readonly string hash = $"{t.FullName}.{k}";

    /// <summary>What is meant to be kept there.</summary>
    public Type Kind { get; init; } = typeof(object);

    public string Hash() => hash;
}

/// <summary>Every slot by which screens and services hand values to each other, with the type of each value.</summary>
public static class Keys
{
    /// <summary>
    /// The compiler fills in the name of the field being initialised, so renaming a field changes
    /// its slot unless a text is given. C# forbids static classes as type arguments, which is why
    /// the areas are sealed classes instead.
    /// </summary>
    static Key In<TArea, TValue>([CallerMemberName] string name = "") => new(typeof(TArea), name) { Kind = typeof(TValue) };

    public sealed class Battle
    {
        public static readonly IKey TUTORIAL_BATTLE_STAGE = In<Battle, UserTutorialStatuses.BattleStage.Type>();
    }

    public sealed class ChangeCloth
    {
        /// <summary>
        /// Several areas have a `CHARACTER_ID`. The area's name in the hash keeps them apart, so an
        /// id saved here isn't found under `Growth.CHARACTER_ID`.
        /// </summary>
        public static readonly IKey CHARACTER_ID = In<ChangeCloth, long>();
    }

    public sealed class Communication
    {
        public static readonly IKey CHARACTER_ID = In<Communication, long>();
    }

    /// <summary>When each list was last fetched.</summary>
    public sealed class Friend
    {
        public static readonly IKey UPDATE_RECOMMEND_FRIEND = In<Friend, DateTime>();
        public static readonly IKey UPDATE_RECIEVED_PETITION = In<Friend, DateTime>();
        public static readonly IKey UPDATE_SENT_PETITION = In<Friend, DateTime>();
        public static readonly IKey UPDATE_FRIEND = In<Friend, DateTime>();
    }

    public sealed class Gacha
    {
        public static readonly IKey BEFORE_GACHA_STEP = In<Gacha, int>();
        public static readonly IKey GACHA_INFO = In<Gacha, GachaInfo>();
        public static readonly IKey GACHA_DEAL_INFO = In<Gacha, GachaDealInfo>();
        public static readonly IKey DISPLAY_TIME = In<Gacha, string>();
        public static readonly IKey GACHA_RESULT = In<Gacha, GachaExecuteAPIFormat>();
        public static readonly IKey DREW_GACHA_ID = In<Gacha, long>();
    }

    public sealed class Global
    {
        public static readonly IKey MASTER_VERSION = In<Global, long>();
        public static readonly IKey MAIN_CHARACTER_ID = In<Global, long>();
    }

    public sealed class Growth
    {
        public static readonly IKey CHARACTER_ID = In<Growth, long>();
    }

    public sealed class Home
    {
        public static readonly IKey IS_LOGIN_GREETED = In<Home, int>(); // 1 once set
        public static readonly IKey IS_PRESENT_UPDATED = In<Home, bool>();
        public static readonly IKey MISSION_UPDATED = In<Home, DateTime>();
        public static readonly IKey MISSION_DATA = In<Home, MissionSetInfosAPIFormat>();
        public static readonly IKey IS_READ_NOTICE = In<Home, bool>();
    }

    public sealed class KPI
    {
        public static readonly IKey TAKE_OVER = In<KPI, bool>();
        public static readonly IKey SHOW_PVP_RIVAL_TEAM = In<KPI, bool>();
    }

    public sealed class LoginBonus
    {
        public static readonly IKey UPDATE_RECIEVED = In<LoginBonus, DateTime>();
        public static readonly IKey INFOS = In<LoginBonus, List<LoginBonusReceiveAPIFormat.LoginBonusInfo>>();
    }

    public sealed class Payment
    {
        /// <summary>
        /// `Load` wraps its result in an `Option` too, so loading this gives two layers: the outer
        /// belongs to the store's lookup, the inner is the value that was saved.
        /// </summary>
        public static readonly IKey PURCHASE_LIMIT_MONEY = In<Payment, Option<long>>();
    }

    public sealed class Profile
    {
        public static readonly IKey CHARACTER_ID = In<Profile, long>();
    }

    public sealed class PVP
    {
        public static readonly IKey UPDATE_GOT = In<PVP, DateTime>();
        public static readonly IKey CAN_RECEIVE_REWARD = In<PVP, bool>();
        public static readonly IKey LAST_COMMIT_RESULT = In<PVP, PvpTransactionService.TransactionCommitResult>();
        public static readonly IKey SELECTED_TEAM_NO = In<PVP, int>();
    }

    public sealed class Quest
    {
        public static readonly IKey QUEST_UPDATED = In<Quest, DateTime>();
        public static readonly IKey QUEST_CATEGORY_TYPE = In<Quest, Quests.Category.Type>();
        /// <summary>
        /// The given text replaces the field's name, so the hash ends in ".QUEST_ID" although a
        /// whole quest is kept. `Tessin.Quest` is spelled out because plain `Quest` means the area
        /// class here.
        /// </summary>
        public static readonly IKey QUEST = In<Quest, Tessin.Quest>("QUEST_ID");
        public static readonly IKey QUEST_LEVEL = In<Quest, Quests.Level.Type>();
        public static readonly IKey QUEST_STAGE = In<Quest, QuestStage>();
        public static readonly IKey FROM_QUEST_STAGE_SELECT = In<Quest, bool>();
        public static readonly IKey SHOW_QUEST_DESCRIPTION = In<Quest, bool>();
        /// <summary>The same slot as `QUEST_STAGE`: the stage list opens at the stage just cleared.</summary>
        public static readonly IKey NOW_CLEARED_QUEST_STAGE = In<Quest, QuestStage>("QUEST_STAGE");
        public static readonly IKey FROM_PAST_EVENT_QUEST_STAGE_SELECT = In<Quest, bool>();
        public static readonly IKey SHOW_LABYRINTH_QUEST_DESCRIPTION = In<Quest, bool>();
    }

    public sealed class SignUp
    {
        public static readonly IKey CREATE_NEW_ACCOUNT = In<SignUp, bool>();
    }

    public sealed class Story
    {
        public static readonly IKey TUTORIAL_PROLOGUE_STORY = In<Story, UserTutorialStatuses.PrologueStory.Type>();
        public static readonly IKey CONTENTS_TYPE = In<Story, StoryStateController.ContentsType>();
        /// <summary>
        /// Not the slot of `Quest.QUEST_STAGE`: the area part of the text differs, so saving one
        /// leaves the other as it was.
        /// </summary>
        public static readonly IKey QUEST_STAGE = In<Story, QuestStage>();
        public static readonly IKey USER_CHARACTER = In<Story, UserCharacter>();
        public static readonly IKey USER_CHARACTER_CARD_STORY = In<Story, UserCharacterCardStory>();
        public static readonly IKey CHARACTER_LOVE_STORY = In<Story, CharacterLoveStory>();
        public static readonly IKey UESR_CHARACTER_LOVE_STORY_OPTION = In<Story, Option<UserCharacterLoveStory>>();
    }

    public sealed class StorySelect
    {
        public static readonly IKey CHARACTER_ID = In<StorySelect, long>();
        public static readonly IKey TAB = In<StorySelect, StorySelectUIController.Tab>();
    }

    public sealed class TeamEdit
    {
        public static readonly IKey INIT_CATEGORY = In<TeamEdit, TeamEditConst.Category>();
    }

    public sealed class Title
    {
        public static readonly IKey CALL_VOICE = In<Title, CallVoice>();
    }

    public sealed class Tutorial
    {
        public static readonly IKey IS_RECOMMEND_QUEST = In<Tutorial, bool>();
        public static readonly IKey ALREADY_READ_GACHA_RETRY_GUIDE = In<Tutorial, bool>();
    }

    /// <summary>The kept records of record files.</summary>
    public sealed class Dao
    {
        /// <summary>
        /// Makes a new key at each call, which works because slots are found by text: two calls
        /// with "a" both give "Tessin.Keys+Dao.a". The name is used as it stands, so another
        /// spelling of the same file gives another hash.
        /// </summary>
        public static IKey Named(string fileName) => In<Dao, object>(fileName);
    }
}
