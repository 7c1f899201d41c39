using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The player's side. Her pictures and the costumes of her great attacks are at hand before the battle begins.</summary>
public sealed class BattlePlayersController : BattleTeamController
{
    CharacterCards characterCards = null!;
    CharacterParts characterParts = null!;

    public override void Initialize(BattleTeam team)
    {
        (characterCards, characterParts) = (ApplicationComponentManager.Get<CharacterCards>(), ApplicationComponentManager.Get<CharacterParts>());
        base.Initialize(team);
    }

    public override IEnumerator LoadViewModelsTask()
    {
        // All at once, since each is read on a worker of its own.
        var missing = CharacterControllers.Count * 2;
        foreach (var member in CharacterControllers.Map(view => view.Member))
        {
            CharacterCardResourcesManager.Instance.LoadCardImageTexture(member.CardId, _ => missing--);
            var (head, body) = characterParts.GetClothNumbers(characterCards.FindById(member.CardId).GetOrException());
            CharacterPartsResourcesManager.Instance.PreLoadViewModel(member.ModelLoadProfile.CharacterId, head, body, () => missing--);
        }
        while (missing > 0) yield return Wait.NextFrame;
        yield return base.LoadViewModelsTask();
    }

    /// <summary>Anyone, with equal chances.</summary>
    public BattleCharacterController DrawMember() => RandomUtils.Draw(CharacterControllers.Map(view => new Lot<BattleCharacterController>(1, view))).Value;
}
