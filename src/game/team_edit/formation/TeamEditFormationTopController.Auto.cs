/*
 * Fills the shown team's rows from the player's cards by score. The popup's toggles decide whether
 * main cards are chosen too, and which stat and elements count. AutoSetting empties the places,
 * SetMains hands out the main cards, and the helpers are then dealt in rounds. AutoSort ranks for
 * both steps, and for the picker of a single frame. Only ids in the rows change, so OpenAutoPopup
 * sends them with ExecEditAPI.
 */
using static Tessin.TeamEditFormationAutoPopupWindow;
using Slot = Tessin.TeamEditConst.SnapFrameType;

namespace Tessin;

/// <summary>Puts a team together by itself, from the cards that suit the player's wishes best.</summary>
public sealed partial class TeamEditFormationTopController
{
    /// <summary>Cards of a wished element come before all others.</summary>
    const long elementBonus = 100_000_000;

    /// <summary>While it asks; the guide points at its buttons.</summary>
    public TeamEditFormationAutoPopupWindow? TeamEditFormationAutoPopupWindow { get; private set; }

    public void OnClickAuto() => OpenAutoPopup(true);

    public void OpenAutoPopup(bool autoClose)
    {
        var popup = TeamEditFormationAutoPopupWindow = Overlay.Popup.Open<TeamEditFormationAutoPopupWindow>(Tessin.TeamEditFormationAutoPopupWindow.Template);
        // Without autoClose no decision is wired here, and the popup is left to the caller.
        // Otherwise AutoSetting reads the toggles before the popup closes.
        if (!autoClose) return;
        popup.OnDecisionEvent.Add(() =>
        {
            AutoSetting(popup);
            formationController.ExecEditAPI();
            popup.Close();
            TeamEditFormationAutoPopupWindow = null;
        });
    }

    public void AutoSetting(TeamEditFormationAutoPopupWindow autoController)
    {
        AllRemove(true, autoController.IsOnContentToggle(ContentType.Sub));
        var cards = ApplicationComponentManager.Get<UserCharacterCards>().FindAll();
        if (autoController.IsOnContentToggle(ContentType.All)) SetMains(cards = AutoSort(autoController, cards, new None<UserCharacterCard>()));

        cards.RemoveAll(card => CurrentTeamMemberList.Exists(member => member.MainUserCharacterCardId == card.Id));
        // Each queue is sorted for that member's own main weapon, so one card may wait in several
        // of them.
        var members = CurrentTeamMemberList.FindAll(member => member.MainUserCharacterCard.IsDefined)
            .ConvertAll(member => (Member: member, Best: new Queue<UserCharacterCard>(AutoSort(autoController, cards, member.MainUserCharacterCard))));
        var used = new HashSet<long>();
        // Everybody gets a first helper before anybody gets a second one.
        for (var slot = Slot.Sub1; slot <= Slot.Sub3; slot++)
            foreach (var (member, best) in members)
            {
                if (member.MainUserCharacterCard.Get().UserCharacter.SubSlot < (int)slot) continue;
                // The set of used cards spans all queues: if two members both have card A first,
                // one gets A, and the other finds it used and goes on to B. A queue that runs out
                // leaves the place empty.
                while (best.TryDequeue(out var card))
                {
                    if (!used.Add(card.Id)) continue;
                    member.SetUserCharacterCardId((int)slot, card.Id);
                    break;
                }
            }
    }

    /// <summary>A heroine leads one member only.</summary>
    void SetMains(List<UserCharacterCard> best)
    {
        // Needs the best first, as DistinctBy keeps the first card of each heroine. Zip ends with
        // the shorter list, so with too few heroines the last rows are given none.
        var chosen = best.DistinctBy(card => card.CharacterCard.CharacterId).ToList();
        foreach (var (member, card) in CurrentTeamMemberList.Zip(chosen)) member.MainUserCharacterCardId = card.Id;
    }

    /// <summary>The best first. Equal ones stay in their order.</summary>
    public static List<UserCharacterCard> AutoSort(
        TeamEditFormationAutoPopupWindow autoController, List<UserCharacterCard> userCharacterCardList, Option<UserCharacterCard> mainCardOption)
    {
        var weapon = mainCardOption.Map(WeaponOf).GetOrElse("");
        return [.. userCharacterCardList.OrderByDescending(Score)];

        float Score(UserCharacterCard card)
        {
            var stat = autoController.IsOnParamaterToggle(ParamaterType.Atk) ? card.Performance.Atk : card.Performance.Def;
            var bonus = autoController.IsOnElementToggle(card.CharacterCard.ElementType) ? elementBonus : 0;
            // The same weapon adds 0.2 of three tenths of the stat, which is 6%: 1000 becomes 1060
            // and passes a card with 1050 and another weapon, if neither has a wished element.
            return bonus + stat + (WeaponOf(card) == weapon ? 0.2f : 0) * ((float)stat * 3 / 10);
        }

        static string WeaponOf(UserCharacterCard card) => card.CharacterCard.Character.Weapon.Category;
    }
}
