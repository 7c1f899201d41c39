/*
 * Turns a drop into a rarity number by looking its id up in the table that belongs to its kind.
 */
namespace Tessin;

/// <summary>Tells how rare a drop is; the chest that an enemy leaves behind looks accordingly.</summary>
public class BattleCommonService
{
    /// <summary>
    /// Fetched on construction, so the component manager must be able to supply the tables by then.
    /// </summary>
    readonly CharacterCards characterCards = ApplicationComponentManager.Get<CharacterCards>();
    readonly Items items = ApplicationComponentManager.Get<Items>();
    readonly Accessories accessories = ApplicationComponentManager.Get<Accessories>();
    readonly CharacterParts characterParts = ApplicationComponentManager.Get<CharacterParts>();

    /// <summary>
    /// Free coins and the remaining kinds get fixed numbers without their id being read.
    /// </summary>
    public int GetDropItemRarity(DropItem drop) => drop.KindType switch
    {
        Rewards.Kind.Type.CharacterCard => characterCards.FindById(drop.Id).GetOrException().Rarity,
        Rewards.Kind.Type.Item => items.FindById(drop.Id).GetOrException().Rarity,
        Rewards.Kind.Type.Accessory => accessories.FindById(drop.Id).GetOrException().Rarity,
        Rewards.Kind.Type.CharacterPart => characterParts.FindById(drop.Id).GetOrException().Rarity,
        Rewards.Kind.Type.FreeCoin => 4,
        _ => 1,
    };
}
