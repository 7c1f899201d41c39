using System.Collections;
using Engine;

namespace Tessin;

/// The player's side. Her pictures and the costumes of her great attacks are at hand before the battle begins.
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
        foreach (var view in CharacterControllers)
        {
            var member = view.Member;
            var ready = false;
            CharacterCardResourcesManager.Instance.LoadCardImageTexture(member.CardId, _ => ready = true);
            while (!ready) yield return Wait.NextFrame;

            var (head, body) = characterParts.GetClothNumbers(characterCards.FindById(member.CardId).GetOrException());
            ready = false;
            CharacterPartsResourcesManager.Instance.PreLoadViewModel(member.ModelLoadProfile.CharacterId, head, body, () => ready = true);
            while (!ready) yield return Wait.NextFrame;
        }
        yield return base.LoadViewModelsTask();
    }

    /// Anyone, with equal chances.
    public BattleCharacterController DrawMember() => RandomUtils.Draw(CharacterControllers.Map(view => new Lot<BattleCharacterController>(1, view))).Value;
}
