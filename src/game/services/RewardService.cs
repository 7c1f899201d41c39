/*
 * Finds a reward's name: four kinds are looked up by id in their own tables, the others are named
 * by kind alone.
 */
using Kind = Tessin.Rewards.Kind.Type;

namespace Tessin;

/// <summary>What rewards are called.</summary>
public sealed class RewardService
{
    /// <summary>
    /// An unknown id throws for those four; for the other kinds the id is ignored.
    /// </summary>
    public string GetRewardText(Kind kind, long id) => kind switch
    {
        Kind.CharacterCard => ApplicationComponentManager.Get<CharacterCards>().FindById(id).GetOrException().Name,
        Kind.Item => ApplicationComponentManager.Get<Items>().FindById(id).GetOrException().Name,
        Kind.Accessory => ApplicationComponentManager.Get<Accessories>().FindById(id).GetOrException().Name,
        Kind.CharacterPart => ApplicationComponentManager.Get<CharacterParts>().FindById(id).GetOrException().Name,
        _ => Rewards.Kind.MoneyName(kind),
    };
}
