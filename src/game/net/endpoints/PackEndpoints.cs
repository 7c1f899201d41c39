using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

// Whole tables at once: the master data and everything the player owns.

public sealed class UsersUserDataPackAPIRequest() : AuthorizedGameAPIRequest<UsersUserDataPackAPIFormat>(GET, "/users/@me/pack");

/// <summary>
/// Holds only part of what the player owns: cards, heroines and teams come with
/// CharactersUserDataPackAPIFormat and stage progress with QuestsUserDataPackAPIFormat, so a full
/// picture needs all three.
/// </summary>
public sealed class UsersUserDataPackAPIFormat
{
    /// <summary>
    /// Null until an answer has been read in, in spite of its type, whereas the lists can be walked
    /// from the start.
    /// </summary>
    public User user = null!;
    public List<UserItem> userItems = [];
    public List<UserAccessory> userAccessories = [];
    public List<UserTutorialStatus> userTutorialStatuses = [];
}

public sealed class UsersMasterPackAPIRequest() : AuthorizedGameAPIRequest<UsersMasterPackAPIFormat>(GET, "/users/pack");

public sealed class UsersMasterPackAPIFormat
{
    public SystemConfiguration systemConfiguration = null!;
    public List<PlayerRank> playerRanks = [];
    public List<Item> items = [];
    public List<Accessory> accessories = [];
    public List<AccessoryLevel> accessoryLevels = [];
    public List<HomeBanner> homeBanners = [];
    public List<ExchangeShop> exchangeShops = [];
}

public sealed class CharactersMasterPackAPIRequest() : AuthorizedGameAPIRequest<CharactersMasterPackAPIFormat>(GET, "/characters/pack");

/// <summary>
/// Recipes fill four lists, split by step (evolution or awakening) and by kind (common or card).
/// The kinds match the RecipeKind values that the growth requests take, so a recipe's list decides
/// which kind to send with its id.
/// </summary>
public sealed class CharactersMasterPackAPIFormat
{
    public List<Character> characters = [];
    public List<CharacterLoveLevel> characterLoveLevels = [];
    public List<CharacterCard> characterCards = [];
    public List<CharacterCardLevel> characterCardLevels = [];
    public List<CharacterPart> characterParts = [];
    public List<CommonEvolutionRecipe> commonEvolutionRecipes = [];
    public List<CommonAwakeningRecipe> commonAwakeningRecipes = [];
    public List<CharacterCardEvolutionRecipe> characterCardEvolutionRecipes = [];
    public List<CharacterCardAwakeningRecipe> characterCardAwakeningRecipes = [];
    public List<CharacterLoveStory> characterLoveStories = [];
    public List<CharacterLoveStoryCompleteReward> characterLoveStoryCompleteRewards = [];
    public List<CharacterCardStory> characterCardStories = [];
    public List<GrowthTreeCell> growthTreeCells = [];
    public List<GrowthTreePath> growthTreePaths = [];
}

public sealed class CharactersUserDataPackAPIRequest()
    : AuthorizedGameAPIRequest<CharactersUserDataPackAPIFormat>(GET, "/users/@me/characters/pack");

/// <summary>
/// The growth, clothes, equipment and team requests answer with rows of these same types, so their
/// changes can be applied without fetching the pack again.
/// </summary>
public sealed class CharactersUserDataPackAPIFormat
{
    public List<UserCharacter> userCharacters = [];
    public List<UserCharacterCard> userCharacterCards = [];
    public List<UserCharacterPart> userCharacterParts = [];
    public List<UserTeamMember> userTeamMembers = [];
    public List<UserCharacterLoveStory> userCharacterLoveStories = [];
    public List<UserCharacterCardStory> userCharacterCardStories = [];
    public List<UserGrowthTreeCellStatus> userGrowthTreeCellStatuses = [];
    public List<UserGrowthUnlockedStatus> userGrowthUnlockedStatuses = [];
}

public sealed class QuestsMasterPackAPIRequest() : AuthorizedGameAPIRequest<QuestsMasterPackAPIFormat>(GET, "/quests/pack");

/// <summary>
/// Stages, bosses and rewards come as lists of their own beside the quests, so a reader has to
/// bring them together.
/// </summary>
public sealed class QuestsMasterPackAPIFormat
{
    public List<Quest> quests = [];
    public List<QuestStage> questStages = [];
    public List<QuestCompleteReward> questCompleteRewards = [];
    public List<QuestStageCompleteReward> questStageCompleteRewards = [];
    public List<QuestPointReward> questPointRewards = [];
    public List<QuestStageBoss> questStageBosses = [];
}

public sealed class QuestsUserDataPackAPIRequest() : AuthorizedGameAPIRequest<QuestsUserDataPackAPIFormat>(GET, "/users/@me/quests/pack");

/// <summary>
/// Progress is listed by stage only; the answer has no list for whole quests.
/// </summary>
public sealed class QuestsUserDataPackAPIFormat
{
    public List<UserQuestStageProgress> userQuestStageProgresses = [];
}

public sealed class SkillsMasterPackAPIRequest() : AuthorizedGameAPIRequest<SkillsMasterPackAPIFormat>(GET, "/skills/pack");

public sealed class SkillsMasterPackAPIFormat
{
    public List<Skill> skills = [];
    public List<SkillAbility> skillAbilities = [];
    public List<SkillLevel> skillLevels = [];
    public List<PassiveSkill> passiveSkills = [];
}

/// <summary>Fetched on demand and shown; never stored.</summary>
public sealed class PastEventQuestsPackAPIRequest()
    : AuthorizedGameAPIRequest<PastEventQuestsPackAPIFormat>(GET, "users/@me/past_event_quests/pack");

/// <summary>
/// Stages come along with the quests, in the type the master pack also uses, so showing a past
/// event needn't rely on the stored stages.
/// </summary>
public sealed class PastEventQuestsPackAPIFormat
{
    public List<PastEventQuest> pastEventQuests = [];
    public List<QuestStage> questStages = [];
}
