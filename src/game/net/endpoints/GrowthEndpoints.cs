/*
 * Builds the requests that develop cards and heroines: enhancement, evolution, awakening, clothes,
 * growth cells and teams. Enhancement, evolution and awakening send the stock of each item beside
 * the amount to spend. RecipeFields writes the recipe part that evolution and awakening share, and
 * each then adds its own item fields. Parameters is computed at each read from the objects passed
 * in, so a change to them before sending shows up in the fields.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

/// <summary>Feeds a card with items, either for experience or for skill levels.</summary>
public sealed class EnhancementAPIRequest : AuthorizedGameAPIRequest<EnhancementAPIFormat>
{
    public enum EnhancementType { Enhancement, SkillLevelUp }

    /// <summary>
    /// Set by whichever public constructor is used; it decides which of the fields below hold data
    /// and which branch Parameters takes.
    /// </summary>
    readonly EnhancementType type;
    readonly List<UserItem> enhancementUserItemList = [];
    readonly List<int> enhancementItemNumList = [];
    /// <summary>
    /// Null in Enhancement mode; Parameters touches it only when type is SkillLevelUp.
    /// </summary>
    readonly UserItem? skillLevelUpUserItem;
    readonly int skillLevelUpItemNum;

    /// <summary>
    /// Private, so that a type can't be set without its data: each public constructor chains here
    /// with its own kind.
    /// </summary>
    EnhancementAPIRequest(EnhancementType type, long userCharacterCardId) : base(POST, $"/users/@me/cards/{userCharacterCardId}/enhancement") =>
        this.type = type;

    /// <summary>
    /// The lists run in parallel, amount i belonging to item i. With fewer amounts than items the
    /// failure comes when Parameters is read, not here.
    /// </summary>
    public EnhancementAPIRequest(long userCharacterCardId, List<UserItem> enhancementUserItemList, List<int> enhancementItemNumList)
        : this(EnhancementType.Enhancement, userCharacterCardId) =>
        (this.enhancementUserItemList, this.enhancementItemNumList) = (enhancementUserItemList, enhancementItemNumList);

    public EnhancementAPIRequest(long userCharacterCardId, UserItem skillLevelUpUserItem, int skillLevelUpItemNum)
        : this(EnhancementType.SkillLevelUp, userCharacterCardId) =>
        (this.skillLevelUpUserItem, this.skillLevelUpItemNum) = (skillLevelUpUserItem, skillLevelUpItemNum);

    /// <summary>
    /// Both kinds post to the same path, so the field names tell them apart. Items 5 and 8 with
    /// amounts 2 and 1 give enhancementItemIds[0]=5, enhancementItemAmounts[0]=2,
    /// enhancementItemIds[1]=8 and enhancementItemAmounts[1]=1, each with its stock.
    /// </summary>
    internal override FormFields Parameters => type == EnhancementType.SkillLevelUp
        ?
        [
            .. base.Parameters,
            ("skillLevelUpItemId", skillLevelUpUserItem!.Id),
            ("skillLevelUpItemAmount", skillLevelUpItemNum),
            ("skillLevelUpItemStock", skillLevelUpUserItem.ItemCount),
        ]
        :
        [
            .. base.Parameters,
            .. FormFields.Each(enhancementUserItemList, (item, i) =>
            [
                ($"enhancementItemIds[{i}]", item.Id),
                ($"enhancementItemAmounts[{i}]", enhancementItemNumList[i]),
                ($"enhancementItemStocks[{i}]", item.ItemCount),
            ]),
        ];
}

public sealed class EnhancementAPIFormat
{
    public UserCharacterCard userCharacterCard = null!;
    public List<UserItem> userItems = [];
    public UserTutorialStatus? userTutorialStatus;
}

static class RecipeFields
{
    /// <summary>
    /// The gold amount comes from the recipe, while the stock comes from the caller. recipeKind
    /// travels with the id to say whether it is a common or a card recipe.
    /// </summary>
    public static FormFields Of(bool isCommon, RecipeEntity recipe, long goldStock) =>
        [("recipeKind", isCommon ? "common" : "card"), ("recipeId", recipe.Id), ("gold", recipe.Gold), ("goldStock", goldStock)];
}

/// <summary>Takes one owned item row per material of the recipe, in the recipe's order.</summary>
public sealed class EvolutionAPIRequest(
    long userCharacterCardId, EvolutionAPIRequest.RecipeKind recipeKind, RecipeEntity recipeEntity, long goldStock, List<UserItem> evolutionUserItemList)
    : AuthorizedGameAPIRequest<EvolutionAPIFormat>(POST, $"/users/@me/cards/{userCharacterCardId}/evolution")
{
    public enum RecipeKind { Common, Card }

    /// <summary>
    /// The materials drive the loop, so evolutionUserItemList[i] must be the owned row for material
    /// i. A shorter list throws, and surplus rows are left out. Amounts come from the material, ids
    /// and stocks from the owned row.
    /// </summary>
    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        .. RecipeFields.Of(recipeKind == RecipeKind.Common, recipeEntity, goldStock),
        .. FormFields.Each(recipeEntity.Materials, (material, i) =>
        [
            ($"itemIds[{i}]", evolutionUserItemList[i].Id),
            ($"itemAmounts[{i}]", material.Count),
            ($"itemStocks[{i}]", evolutionUserItemList[i].ItemCount),
        ]),
    ];
}

public sealed class EvolutionAPIFormat
{
    public User user = null!;
    public UserCharacterCard userCharacterCard = null!;
    public List<UserItem> userItems = [];
}

public sealed class AwakeningAPIRequest(
    long userCharacterCardId, AwakeningAPIRequest.RecipeKind recipeKind, RecipeEntity recipeEntity, RecipeEntity.Material material,
    long goldStock, UserItem awakeningUserItem)
    : AuthorizedGameAPIRequest<AwakeningAPIFormat>(POST, $"/users/@me/cards/{userCharacterCardId}/awakening")
{
    /// <summary>
    /// A separate type from EvolutionAPIRequest.RecipeKind, though the members match, so the two
    /// can't be passed for each other.
    /// </summary>
    public enum RecipeKind { Common, Card }

    /// <summary>
    /// Awakening spends a single material, hence field names without an index. The caller has to
    /// pair material with the owned row that matches it.
    /// </summary>
    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        .. RecipeFields.Of(recipeKind == RecipeKind.Common, recipeEntity, goldStock),
        ("itemId", awakeningUserItem.Id),
        ("itemAmount", material.Count),
        ("itemStock", awakeningUserItem.ItemCount),
    ];
}

public sealed class AwakeningAPIFormat
{
    public User user = null!;
    public UserCharacterCard userCharacterCard = null!;
    public UserItem userItem = null!;
}

public sealed class UserCharacterClothesChangeAPIRequest(UserCharacter userCharacter, int headClothNo, int bodyClothNo)
    : AuthorizedGameAPIRequest<UserCharacterClothesChangeAPIFormat>(POST, $"/users/@me/characters/{userCharacter.Id}/clothes/change")
{
    internal override FormFields Parameters => [.. base.Parameters, ("headClothNo", headClothNo), ("bodyClothNo", bodyClothNo)];
}

public sealed class UserCharacterClothesChangeAPIFormat
{
    public UserCharacter userCharacter = null!;
}

public sealed class UserCharacterGrowthCellUnlockAPIRequest(UserCharacter userCharacter, long growthTreeCellId)
    : AuthorizedGameAPIRequest<UserCharacterGrowthCellUnlockAPIFormat>(POST, $"/users/@me/characters/{userCharacter.Id}/growths/activation")
{
    internal override FormFields Parameters => [.. base.Parameters, ("growthTreeCellId", growthTreeCellId)];
}

/// <summary>Only what the cell has changed is there.</summary>
public sealed class UserCharacterGrowthCellUnlockAPIFormat
{
    public User? user;
    public UserCharacter? userCharacter;
    public UserCharacterLoveStory? userCharacterLoveStory;
    public UserGrowthTreeCellStatus? userGrowthTreeCellStatus;
    public UserGrowthUnlockedStatus? userGrowthUnlockedStatus;
}

public sealed class TeamsEditAPIRequest(List<UserTeamMember> userTeamMemberList)
    : AuthorizedGameAPIRequest<TeamsEditAPIFormat>(POST, $"/users/@me/teams/{userTeamMemberList.FirstOrDefault()?.TeamNo}/edit")
{
    /// <summary>
    /// MemberNo counts from 1 and the field from 0: MemberNo 3 fills members2[0] to members2[3],
    /// the main card first, then the three sub cards. List order plays no part, hence the ignored
    /// index.
    /// </summary>
    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        .. FormFields.Each(userTeamMemberList, (member, _) =>
        [
            ($"members{member.MemberNo - 1}[0]", member.MainUserCharacterCardId),
            ($"members{member.MemberNo - 1}[1]", member.SubUserCharacterCardId1),
            ($"members{member.MemberNo - 1}[2]", member.SubUserCharacterCardId2),
            ($"members{member.MemberNo - 1}[3]", member.SubUserCharacterCardId3),
        ]),
    ];

    /// <summary>An edit without members names no team and changes nothing.</summary>
    public override void Send(bool indicator)
    {
        // With an empty list nothing goes out, so a caller must not wait for an answer.
        if (userTeamMemberList.Count > 0) base.Send(indicator);
    }
}

public sealed class TeamsEditAPIFormat
{
    public List<UserTeamMember> userTeamMembers = [];
    public UserTutorialStatus? userTutorialStatus;
}
