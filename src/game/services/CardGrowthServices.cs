using static Tessin.KPITrackTarget.Target.Card;

namespace Tessin;

/// Feeds cards with items.
public sealed class EnhancementService
{
    readonly UserItems userItems = ApplicationComponentManager.Get<UserItems>();
    readonly UserCharacterCards userCharacterCards = ApplicationComponentManager.Get<UserCharacterCards>();
    readonly UserTutorialStatuses userTutorialStatuses = ApplicationComponentManager.Get<UserTutorialStatuses>();

    /// For experience.
    public void Enhancement(long userCharacterCardId, List<UserItem> items, List<int> counts, Action<UserCharacterCard> onSuccess) =>
        new EnhancementAPIRequest(userCharacterCardId, items, counts)
        {
            OnSuccess = (_, answer) =>
            {
                var card = Save(answer);
                if (answer.userTutorialStatus != null) userTutorialStatuses.InsertOrUpdate(answer.userTutorialStatus);
                MissionService.ReserveUpdate();
                KPIManager.Instance.SendEvent(ExecuteEnhancement.WithValue1($"{card.CharacterCardId}").WithValue2($"{card.Level}"));
                onSuccess(card);
            },
        }.Send(true);

    /// For a level of one of its skills.
    public void SkillLevelUp(long userCharacterCardId, UserItem item, int count, Action<UserCharacterCard> onSuccess) => new EnhancementAPIRequest(userCharacterCardId, item, count)
    {
        OnSuccess = (_, answer) =>
        {
            var card = Save(answer);
            MissionService.ReserveUpdate();
            onSuccess(card);
        },
    }.Send(true);

    UserCharacterCard Save(EnhancementAPIFormat answer)
    {
        userCharacterCards.Update(answer.userCharacterCard);
        userItems.UpdateAll(answer.userItems);
        return answer.userCharacterCard;
    }
}

/// Lets cards evolve by recipes.
public sealed class EvolutionService
{
    readonly UserItems userItems = ApplicationComponentManager.Get<UserItems>();
    readonly UserCharacterCards userCharacterCards = ApplicationComponentManager.Get<UserCharacterCards>();

    /// The player's items stand in the order of the recipe's materials.
    public void Evolution(
        long userCharacterCardId, EvolutionAPIRequest.RecipeKind recipeKind, RecipeEntity recipe, List<UserItem> items, Action<UserCharacterCard> onSuccess) =>
        new EvolutionAPIRequest(userCharacterCardId, recipeKind, recipe, UserDataManager.Instance.CurrentUser.Gold, items)
        {
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.user);
                var card = answer.userCharacterCard;
                userCharacterCards.Update(card);
                userItems.UpdateAll(answer.userItems);
                MissionService.ReserveUpdate();
                KPIManager.Instance.SendEvent(ExecuteEvolution.WithValue1($"{card.CharacterCardId}").WithValue2($"{card.EvolutionStep}"));
                onSuccess(card);
            },
        }.Send(true);
}

/// Awakens cards by recipes, which need one of their materials.
public sealed class AwakeningService
{
    readonly UserItems userItems = ApplicationComponentManager.Get<UserItems>();
    readonly UserCharacterCards userCharacterCards = ApplicationComponentManager.Get<UserCharacterCards>();

    public void Awakening(
        long userCharacterCardId, AwakeningAPIRequest.RecipeKind recipeKind, RecipeEntity recipe, RecipeEntity.Material material, UserItem item, Action<UserCharacterCard> onSuccess) =>
        new AwakeningAPIRequest(userCharacterCardId, recipeKind, recipe, material, UserDataManager.Instance.CurrentUser.Gold, item)
        {
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.user);
                var card = answer.userCharacterCard;
                userCharacterCards.Update(card);
                userItems.Update(answer.userItem);
                MissionService.ReserveUpdate();
                KPIManager.Instance.SendEvent(ExecuteAwaiking.WithValue1($"{card.CharacterCardId}").WithValue2($"{card.AwakeningStep}"));
                onSuccess(card);
            },
        }.Send(true);
}
