/*
 * Raises a player's cards through the server and brings the answers into the local tables. The
 * enhancement, evolution and awakening services each send their own request, and these handlers
 * change nothing local until it succeeds. Where an answer also brings a tutorial status or the
 * user, the handler stores that first and then calls Finish in the shared base class. Finish
 * stores the card and the items, reports the step if there is one to report, and runs the caller's
 * callback last.
 */
using static Tessin.KPITrackTarget;
using static Tessin.KPITrackTarget.Target.Card;

namespace Tessin;

/// <summary>What all ways of raising a card have in common.</summary>
public abstract class CardGrowthService
{
    readonly UserItems userItems = ApplicationComponentManager.Get<UserItems>();
    readonly UserCharacterCards userCharacterCards = ApplicationComponentManager.Get<UserCharacterCards>();

    /// <summary>
    /// Without an action no event is sent and reached is ignored, which is how SkillLevelUp uses
    /// it. The callback has to stay last, because callers may read the tables in it and would
    /// otherwise find the old card and item counts.
    /// </summary>
    private protected void Finish(UserCharacterCard card, List<UserItem> items, Action<UserCharacterCard> onSuccess, TrackValue? action = null, int reached = 0)
    {
        userCharacterCards.Update(card);
        userItems.UpdateAll(items);
        MissionService.ReserveUpdate();
        // The event names the card by its CharacterCardId, not by the userCharacterCardId that the
        // requests take. A card with CharacterCardId 12 that reaches level 30 sends "12" and "30".
        if (action != null) KPIManager.Instance.SendEvent(action.WithValue1($"{card.CharacterCardId}").WithValue2($"{reached}"));
        onSuccess(card);
    }
}

/// <summary>Feeds cards with items.</summary>
public sealed class EnhancementService : CardGrowthService
{
    readonly UserTutorialStatuses userTutorialStatuses = ApplicationComponentManager.Get<UserTutorialStatuses>();

    /// <summary>For experience.</summary>
    public void Enhancement(long userCharacterCardId, List<UserItem> items, List<int> counts, Action<UserCharacterCard> onSuccess) =>
        new EnhancementAPIRequest(userCharacterCardId, items, counts)
        {
            OnSuccess = (_, answer) =>
            {
                if (answer.userTutorialStatus != null) userTutorialStatuses.InsertOrUpdate(answer.userTutorialStatus);
                Finish(answer.userCharacterCard, answer.userItems, onSuccess, ExecuteEnhancement, answer.userCharacterCard.Level);
            },
        }.Send(true);

    /// <summary>For a level of one of its skills.</summary>
    public void SkillLevelUp(long userCharacterCardId, UserItem item, int count, Action<UserCharacterCard> onSuccess) =>
        new EnhancementAPIRequest(userCharacterCardId, item, count) { OnSuccess = (_, answer) => Finish(answer.userCharacterCard, answer.userItems, onSuccess) }.Send(true);
}

/// <summary>Lets cards evolve by recipes.</summary>
public sealed class EvolutionService : CardGrowthService
{
    /// <summary>The player's items stand in the order of the recipe's materials.</summary>
    public void Evolution(
        long userCharacterCardId, EvolutionAPIRequest.RecipeKind recipeKind, RecipeEntity recipe, List<UserItem> items, Action<UserCharacterCard> onSuccess) =>
        new EvolutionAPIRequest(userCharacterCardId, recipeKind, recipe, UserDataManager.Instance.CurrentUser.Gold, items)
        {
            OnSuccess = (_, answer) =>
            {
                // The request carried the gold from before the evolution. Renewing the user ahead
                // of Finish lets the callback see the balance that the server answered with.
                UserDataManager.Instance.Renew(answer.user);
                Finish(answer.userCharacterCard, answer.userItems, onSuccess, ExecuteEvolution, answer.userCharacterCard.EvolutionStep);
            },
        }.Send(true);
}

/// <summary>Awakens cards by recipes, which need one of their materials.</summary>
public sealed class AwakeningService : CardGrowthService
{
    public void Awakening(
        long userCharacterCardId, AwakeningAPIRequest.RecipeKind recipeKind, RecipeEntity recipe, RecipeEntity.Material material, UserItem item, Action<UserCharacterCard> onSuccess) =>
        new AwakeningAPIRequest(userCharacterCardId, recipeKind, recipe, material, UserDataManager.Instance.CurrentUser.Gold, item)
        {
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.user);
                // This answer brings one item, so it is wrapped in a list for Finish.
                Finish(answer.userCharacterCard, [answer.userItem], onSuccess, ExecuteAwaiking, answer.userCharacterCard.AwakeningStep);
            },
        }.Send(true);
}
