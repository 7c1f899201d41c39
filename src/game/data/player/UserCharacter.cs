/*
 * Holds the player's state of a heroine, above all the accessories in her six slots, and finds
 * heroines in the player's table. Accessories, their lists and their summed performance are looked
 * up from the slot ids on demand and kept until ClearCacheAccessories. The values of AccessorySlot
 * serve as positions in the slot lists, so both must keep one order. The table class also chooses
 * the heroine of the home screen: ChangeMainCharacter leaves an id in memory, which
 * FindMainCharacter takes up.
 */
using Engine;

namespace Tessin;

/// <summary>The player's state of one heroine.</summary>
public sealed class UserCharacter : KeyedEntity
{
    // They travel inside the heroines of other players, whose accessories lie in no table here.
    internal UserAccessory? userAccessory1, userAccessory2, userAccessory3, userAccessory4, userAccessory5, userAccessory6;

    /// <summary>
    /// These build on one another, the performance on the list without gaps and that on the list
    /// with gaps, so they have to be dropped together.
    /// </summary>
    [NonSerialized] List<UserAccessory>? userAccessories;
    [NonSerialized] List<UserAccessory?>? allUserAccessories;
    [NonSerialized] Performance? accessoriesPerformance;

    string gotTime = "";

    public long UserId { get; set; }
    public long CharacterId { get; set; }
    public int LoveLevel { get; set; }
    public long LoveExp { get; set; }
    public int HeadClothNo { get; set; }
    public int BodyClothNo { get; set; }
    /// <summary>How many sub-card frames are open for a team member whose main card shows her.</summary>
    public int SubSlot { get; set; }
    public long UserAccessoryId1 { get; set; }
    public long UserAccessoryId2 { get; set; }
    public long UserAccessoryId3 { get; set; }
    public long UserAccessoryId4 { get; set; }
    public long UserAccessoryId5 { get; set; }
    public long UserAccessoryId6 { get; set; }
    public DateTime GotTime { get => Parse(gotTime); set => gotTime = Parse(value); }

    // Growth bonuses out of 10000.
    [Ignore] public int HpPlus { get; set; }
    [Ignore] public int AtkPlus { get; set; }
    [Ignore] public int DefPlus { get; set; }

    public byte[] EncHpPlus { get => Encipher(HpPlus, 0); set => HpPlus = DecipherInt(value, 0); }
    public byte[] EncAtkPlus { get => Encipher(AtkPlus, 1); set => AtkPlus = DecipherInt(value, 1); }
    public byte[] EncDefPlus { get => Encipher(DefPlus, 2); set => DefPlus = DecipherInt(value, 2); }

    public Option<UserAccessory> UserAccessory1 => Find(ref userAccessory1, UserAccessoryId1);
    public Option<UserAccessory> UserAccessory2 => Find(ref userAccessory2, UserAccessoryId2);
    public Option<UserAccessory> UserAccessory3 => Find(ref userAccessory3, UserAccessoryId3);
    public Option<UserAccessory> UserAccessory4 => Find(ref userAccessory4, UserAccessoryId4);
    public Option<UserAccessory> UserAccessory5 => Find(ref userAccessory5, UserAccessoryId5);
    public Option<UserAccessory> UserAccessory6 => Find(ref userAccessory6, UserAccessoryId6);

    /// <summary>In slot order, 0 for an empty slot.</summary>
    public List<long> UserAccessoryIds =>
        [UserAccessoryId1, UserAccessoryId2, UserAccessoryId3, UserAccessoryId4, UserAccessoryId5, UserAccessoryId6];

    /// <summary>
    /// OfType leaves out the nulls, so a position here doesn't tell the slot.
    /// </summary>
    public List<UserAccessory> UserAccessories => userAccessories ??= [.. AllUserAccessories.OfType<UserAccessory>()];

    /// <summary>Six entries in slot order, null for an empty slot.</summary>
    public List<UserAccessory?> AllUserAccessories => allUserAccessories ??=
        [.. Enumerable.Range(0, (int)UserCharacters.AccessorySlot.Max)
            .Select(slot => GetUserAccessory((UserCharacters.AccessorySlot)slot).OrNull())];

    /// <summary>
    /// Adds up from Performance.Zero, so a heroine without accessories gets Zero and not null.
    /// </summary>
    public Performance AccessoriesPerformance => accessoriesPerformance ??=
        UserAccessories.Aggregate(Performance.Zero, (sum, accessory) => sum.Plus(accessory.Performance));

    public Character Character => field ??= ApplicationComponentManager.Get<Characters>().FindById(CharacterId).GetOrException();

    public CharacterLoveLevel CurrentLoveLevel => field ??=
        ApplicationComponentManager.Get<CharacterLoveLevels>().FindByLevel(LoveLevel).GetOrException();
    public bool IsMaxLoveLevel => CurrentLoveLevel.Level == ApplicationComponentManager.Get<CharacterLoveLevels>().FindMax().Level;
    public Option<CharacterLoveLevel> NextLoveLevel => ApplicationComponentManager.Get<CharacterLoveLevels>().FindByLevel(LoveLevel + 1);

    /// <summary>
    /// Max and None are no slots and give 0, the same as an empty slot.
    /// </summary>
    public long GetUserAccessoryId(UserCharacters.AccessorySlot slot) => slot switch
    {
        UserCharacters.AccessorySlot.HP1 => UserAccessoryId1,
        UserCharacters.AccessorySlot.HP2 => UserAccessoryId2,
        UserCharacters.AccessorySlot.Atk1 => UserAccessoryId3,
        UserCharacters.AccessorySlot.Atk2 => UserAccessoryId4,
        UserCharacters.AccessorySlot.Def1 => UserAccessoryId5,
        UserCharacters.AccessorySlot.Def2 => UserAccessoryId6,
        _ => 0,
    };

    /// <summary>
    /// Changes only this object: nothing is saved, and another slot or heroine holding the same
    /// accessory keeps it. An id of 0 empties the slot. Max and None change no slot.
    /// </summary>
    public void EquipUserAccessory(UserCharacters.AccessorySlot slot, long id)
    {
        switch (slot)
        {
            case UserCharacters.AccessorySlot.HP1: UserAccessoryId1 = id; break;
            case UserCharacters.AccessorySlot.HP2: UserAccessoryId2 = id; break;
            case UserCharacters.AccessorySlot.Atk1: UserAccessoryId3 = id; break;
            case UserCharacters.AccessorySlot.Atk2: UserAccessoryId4 = id; break;
            case UserCharacters.AccessorySlot.Def1: UserAccessoryId5 = id; break;
            case UserCharacters.AccessorySlot.Def2: UserAccessoryId6 = id; break;
        }
        // Needed because Find prefers an accessory already held to the new id.
        ClearCacheAccessories();
    }

    public Option<UserAccessory> GetUserAccessory(UserCharacters.AccessorySlot slot) => slot switch
    {
        UserCharacters.AccessorySlot.HP1 => UserAccessory1,
        UserCharacters.AccessorySlot.HP2 => UserAccessory2,
        UserCharacters.AccessorySlot.Atk1 => UserAccessory3,
        UserCharacters.AccessorySlot.Atk2 => UserAccessory4,
        UserCharacters.AccessorySlot.Def1 => UserAccessory5,
        UserCharacters.AccessorySlot.Def2 => UserAccessory6,
        _ => new None<UserAccessory>(),
    };

    /// <summary>
    /// Compares ids of owned accessories, as in UserAccessoryId1 to UserAccessoryId6, not those of
    /// master rows.
    /// </summary>
    public UserCharacters.AccessorySlot GetAccessorySlotFindByAccessoryId(long userAccessoryId)
    {
        // The position equals the slot value only because list and enum share one order: the id in
        // UserAccessoryId3 has index 2, which is Atk1. An id of 0 finds the first empty slot.
        var index = UserAccessoryIds.IndexOf(userAccessoryId);
        return index < 0 ? UserCharacters.AccessorySlot.None : (UserCharacters.AccessorySlot)index;
    }

    /// <summary>To be called after slots have changed: the accessories already looked up stay otherwise.</summary>
    public void ClearCacheAccessories()
    {
        (userAccessories, allUserAccessories, accessoriesPerformance) = (null, null, null);
        // Another player's heroine loses the accessories she came with here, and a lookup by id
        // would then go to this player's table.
        userAccessory1 = userAccessory2 = userAccessory3 = userAccessory4 = userAccessory5 = userAccessory6 = null;
    }

    /// <summary>
    /// An accessory already held wins, whatever the id; otherwise 0 gives an empty Option and an
    /// unknown id throws. The ref lets the result be kept in the caller's field.
    /// </summary>
    static Option<UserAccessory> Find(ref UserAccessory? held, long id)
    {
        if (held is null && id != 0) held = ApplicationComponentManager.Get<UserAccessories>().FindById(id).GetOrException();
        return Option.Of(held);
    }
}

public sealed class UserCharacters : DBDaoBase<UserCharacter>
{
    /// <summary>
    /// Max is 6, the count of slots, and bounds the loop in AllUserAccessories, so a new slot
    /// belongs before it. None is the answer when an accessory sits in no slot.
    /// </summary>
    public enum AccessorySlot { HP1, HP2, Atk1, Atk2, Def1, Def2, Max, None }

    public Option<UserCharacter> FindByCharacterId(long id) => SelectFirst("WHERE CharacterId = ?", id);

    public bool isContainsByCharacterId(long id) => FindByCharacterId(id).IsDefined;

    public List<UserCharacter> FindAllOrderbyCharacterIdAsc() => Select("ORDER BY CharacterId ASC");

    public List<UserCharacter> FindOtherCharacters(long characterId) => FindBy("CharacterId != ?", characterId);

    /// <summary>
    /// The accessory can sit in any of the six slots, so its id is passed once for each
    /// placeholder. An id of 0 would match a heroine with an empty slot.
    /// </summary>
    public Option<UserCharacter> FindByUserAccessoryId(long userAccessoryId) => SelectFirst(
        "WHERE UserAccessoryId1 = ? OR UserAccessoryId2 = ? OR UserAccessoryId3 = ? OR UserAccessoryId4 = ? OR UserAccessoryId5 = ? OR UserAccessoryId6 = ?",
        userAccessoryId, userAccessoryId, userAccessoryId, userAccessoryId, userAccessoryId, userAccessoryId);

    /// <summary>The heroine of the home screen: the one handed over for this visit, else the player's favourite, else the first.</summary>
    public UserCharacter FindMainCharacter()
    {
        var handedOver = ApplicationMemoryStorageManager.Instance.PopLoad<long>(Keys.Global.MAIN_CHARACTER_ID);
        // FindFavorite is passed uncalled, as the fallback for when no id was handed over.
        var characterId = handedOver.GetOrElse(FindFavorite);
        Log.Info(">>>>> FindMainCharacter:characterId:" + characterId);
        // An id handed over isn't checked for ownership before this, so one the player doesn't own
        // throws here.
        return FindByCharacterId(characterId).GetOrException();
    }

    public void ChangeMainCharacter(long characterId)
    {
        Log.Info("<<<<<< ChangeMainCharacter:characterId:" + characterId);
        // Goes to memory only; the favourite in the options stays as it is.
        ApplicationMemoryStorageManager.Instance.Save(Keys.Global.MAIN_CHARACTER_ID, characterId);
    }

    /// <summary>The options outlive a change of account, so the favourite may be a heroine this player doesn't own.</summary>
    long FindFavorite()
    {
        var favorite = ApplicationComponentManager.Get<UserOptions>().Get().favoriteCharacterId;
        // 0 stands for no favourite. The fallback is the heroine with id 1, whom FindMainCharacter
        // then expects the player to own.
        return favorite != 0 && isContainsByCharacterId(favorite) ? favorite : 1;
    }
}
