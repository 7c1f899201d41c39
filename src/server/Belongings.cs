/*
 * Applies to a player what one request gives him and takes from him, and gathers the touched rows
 * for the answer. Give sorts a reward by its kind: currencies change on the player object, items
 * pass through Add, and cards and costumes either become new rows or are turned into items by
 * Convert. Use takes items away, and every change of an item, up or down, ends in Changed, which
 * stores the row and lists it. The lists grow over the life of an instance, so one instance
 * belongs to one request, and Tell comes last.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>What a request gives to a player and takes from him, with the rows that the client must hear of.</summary>
sealed class Belongings(Call call, Player player)
{
    public Belongings(PlayerCall call) : this(call, call.Player) { }

    public List<UserItem> Items { get; } = [];
    public List<UserAccessory> Accessories { get; } = [];
    public List<UserCharacter> Characters { get; } = [];
    public List<UserCharacterPart> Parts { get; } = [];
    public List<UserCharacterCard> Cards { get; } = [];
    public List<UserCharacterCardStory> CardStories { get; } = [];
    /// <summary>One entry a reward, in order.</summary>
    public List<RewardDeliverResult> Delivered { get; } = [];

    public bool HasBoxed => Delivered.Exists(result => result.Status == nameof(Rewards.Status.Type.DeliverToPresentBox));

    public T Tell<T>(T answer) where T : ReceivedRows
    {
        answer.user = player.Show(call.Master, call.Now);
        (answer.userCharacterCards, answer.userCharacterCardStories, answer.userCharacters) = (Cards, CardStories, Characters);
        (answer.userCharacterParts, answer.userItems, answer.userAccessories) = (Parts, Items, Accessories);
        return answer;
    }

    /// <summary>
    /// The count must fit as a whole: with 98 owned and a maximum of 100, two more fit and three
    /// don't.
    /// </summary>
    public bool HasRoomForAccessories(long count) =>
        call.Db.Count<UserAccessory>("UserId = ?", player.Id) + count <= call.Master.Settings.MaxNumOfUserAccessories;

    public RewardDeliverResult Give(string kind, long id, long count = 1) => Give(new() { RewardKind = kind, RewardId = id, RewardCount = count });

    /// <summary>What the player has already turns into something to awaken cards with; what finds no room goes to the present box.</summary>
    public RewardDeliverResult Give(Reward reward)
    {
        var result = new RewardDeliverResult { Reward = reward, Status = nameof(Rewards.Status.Type.DeliverToDirect) };
        var (id, count) = (reward.RewardId, reward.RewardCount);
        switch (reward.RewardKindType)
        {
            case Rewards.Kind.Type.Gold: player.Gold += count; break;
            case Rewards.Kind.Type.FreeCoin: player.FreeCoin += count; break;
            case Rewards.Kind.Type.FriendPoint: player.FriendPoint += count; break;
            case Rewards.Kind.Type.Item: Add(id, count); break;
            // The guard covers the entire count, so a reward is never split: three accessories
            // with room for two all go to the present box. The plain Accessory case must stay
            // below this one.
            case Rewards.Kind.Type.Accessory when HasRoomForAccessories(count):
                for (; count > 0; count--) Accessories.Add(call.Db.Add(new UserAccessory { UserId = player.Id, AccessoryId = id, Level = 1 }));
                break;
            case Rewards.Kind.Type.Accessory:
                result.Status = nameof(Rewards.Status.Type.DeliverToPresentBox);
                Presents.Put(call, player, reward, "グッズがいっぱいのため、お預かりしました。");
                break;
            case Rewards.Kind.Type.CharacterCard:
                var card = call.Master.Get<CharacterCard>(id);
                // Only the first copy can become the card. Three of a card he lacks give the card
                // and two conversions, three of one he owns give three conversions.
                Convert(result, card.Rarity, AddCard(card) ? count - 1 : count);
                break;
            case Rewards.Kind.Type.CharacterPart:
                var part = call.Master.Get<CharacterPart>(id);
                Convert(result, part.Rarity, AddPart(part) ? count - 1 : count);
                break;
            default: throw new InvalidOperationException($"A {reward.RewardKind} can't be given.");
        }
        Delivered.Add(result);
        return result;
    }

    /// <summary>
    /// Expects the id of the item in the master, not that of the player's row. An item used up
    /// keeps its row, with a count of zero.
    /// </summary>
    public void Use(long itemId, long count)
    {
        var item = Item(itemId).OrRefuse();
        Demand(count > 0 && item.ItemCount >= count);
        item.ItemCount -= count;
        item.LastConsumedTime = call.Now;
        Changed(item);
    }

    /// <summary>
    /// Uses up the items that a request lists in its fields "...Ids", "...Amounts" and "...Stocks". Answers what they are worth
    /// together.
    /// </summary>
    public long Use(Items.Kind.Type kind, string fields)
    {
        // For "enhancementItem" this reads enhancementItemIds[0], enhancementItemAmounts[0],
        // enhancementItemStocks[0] and so on. The ids are those of the player's rows.
        var (ids, amounts, stocks) = (call.Numbers(fields + "Ids"), call.Numbers(fields + "Amounts"), call.Numbers(fields + "Stocks"));
        // Zip would silently stop at the shortest list, so the lengths must agree first.
        Demand(ids.Count > 0 && ids.Distinct().Count() == ids.Count && ids.Count == amounts.Count && ids.Count == stocks.Count);
        var worth = 0L;
        foreach (var (id, amount, stock) in ids.Zip(amounts, stocks))
        {
            var owned = call.Db.First<UserItem>("Id = ? AND UserId = ?", id, player.Id).OrRefuse();
            var item = call.Master.Get<Item>(owned.ItemId);
            // A request repeated after it went through fails here, because the stock has shrunk
            // since.
            Demand(item.KindEnum == kind && owned.ItemCount == stock);
            // This checks the amount as well, so it comes before the sum: a negative amount can't
            // lower the worth.
            Use(item.Id, amount);
            worth += item.Value * amount;
        }
        return worth;
    }

    void Add(long itemId, long count)
    {
        var item = Item(itemId) ?? call.Db.Add(new UserItem
        {
            UserId = player.Id,
            ItemId = call.Master.Get<Item>(itemId).Id,
            FirstGotTime = call.Now,
            LastGotTime = call.Now,
            LastConsumedTime = default,
        });
        item.ItemCount += count;
        item.LastGotTime = call.Now;
        Changed(item);
    }

    /// <summary>
    /// Looks among the listed rows first, so that several changes in one request add up on one
    /// object and the item appears once in the answer.
    /// </summary>
    UserItem? Item(long itemId) => Items.Find(item => item.ItemId == itemId) ?? call.Db.First<UserItem>("UserId = ? AND ItemId = ?", player.Id, itemId);

    void Changed(UserItem item)
    {
        call.Db.Update(item);
        if (!Items.Contains(item)) Items.Add(item);
    }

    void Convert(RewardDeliverResult result, int rarity, long count)
    {
        if (count == 0) return;
        // The first recipe of the rarity is taken, whatever its awakening step, and only its first
        // material counts. A rarity without a recipe makes First throw.
        var recipe = call.Master.All<CommonAwakeningRecipe>().First(recipe => recipe.Rarity == rarity);
        Add(recipe.ItemId1, count);
        (result.Status, result.ConvertedItemId) = (nameof(Rewards.Status.Type.ConvertToItem), recipe.ItemId1);
    }

    /// <summary>A card brings its heroine, its costume and its story along. False for one the player has.</summary>
    bool AddCard(CharacterCard card)
    {
        if (call.Db.First<UserCharacterCard>("UserId = ? AND CharacterCardId = ?", player.Id, card.Id) != null) return false;
        // Several cards can share a heroine, so her row is made only with the first of them.
        if (call.Db.First<UserCharacter>("UserId = ? AND CharacterId = ?", player.Id, card.CharacterId) is null)
            Characters.Add(call.Db.Add(new UserCharacter
            {
                UserId = player.Id,
                CharacterId = card.CharacterId,
                LoveLevel = 1,
                HeadClothNo = 1,
                BodyClothNo = 1,
                GotTime = call.Now,
            }));
        Cards.Add(call.Db.Add(new UserCharacterCard
        {
            UserId = player.Id,
            CharacterCardId = card.Id,
            CharacterId = card.CharacterId,
            Level = 1,
            SkillLevel1 = 1,
            SkillLevel2 = 1,
            SkillLevel3 = 1,
            GotTime = call.Now,
        }));
        // The answer of AddPart is ignored: a costume already owned isn't converted here, unlike
        // one given as a reward of its own.
        if (call.Master.All<CharacterPart>().Find(part => part.CharacterId == card.CharacterId && part.ClothNo == card.ClothNo) is { } costume) AddPart(costume);
        foreach (var story in call.Master.All<CharacterCardStory>().Where(story => story.CharacterCardId == card.Id))
            CardStories.Add(call.Db.Add(new UserCharacterCardStory { UserId = player.Id, CharacterCardStoryId = story.Id, GotTime = call.Now }));
        return true;
    }

    /// <summary>Everybody has the everyday costume without a row.</summary>
    bool AddPart(CharacterPart part)
    {
        if (part.ClothNo == 1 || call.Db.First<UserCharacterPart>("UserId = ? AND CharacterPartId = ?", player.Id, part.Id) != null) return false;
        Parts.Add(call.Db.Add(new UserCharacterPart { UserId = player.Id, CharacterPartId = part.Id, GotTime = call.Now }));
        return true;
    }
}
