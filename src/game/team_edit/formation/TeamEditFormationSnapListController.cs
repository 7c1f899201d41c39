/*
 * Marks a card's icon for the place being filled: whether its weapon suits the main card, where
 * else in the team it stands, and a text over it if a rule applies. Row, team and place are read
 * through the picker at the time of marking, so nothing is stored here that could fall behind.
 */
using static Tessin.TeamEditFormationDetailFrameController;
using OtherMember = Tessin.SnapIconController.OtherMember;
using Slot = Tessin.TeamEditConst.SnapFrameType;

namespace Tessin;

/// <summary>The cards for one frame of a team, with marks that say where in the team they stand and which of them can't be taken.</summary>
public sealed class TeamEditFormationSnapListController : TeamEditCommonSnapListController
{
    internal TeamEditFormationSnapSelectController snapSelectController = null!;

    private protected override void Mark(SnapIconController icon)
    {
        var card = icon.UserCharacterCard!;
        var member = snapSelectController.CurrentTeamMember;
        var team = snapSelectController.CurrentTeamMemberList;
        var slot = snapSelectController.selectSnapFrameType;
        var weapon = snapSelectController.detailFrameController.GetMainWeaponCategory();
        icon.SetActiveRevision(slot != Slot.Main && WeaponOf(card) == weapon, weapon);

        var others = team.FindAll(row => row.MemberNo != member.MemberNo);
        var other = others.Find(row => row.UserCharacterCardIds.Contains(card.Id));
        // Without a holder the left side is null, which equals no id, so the card counts as
        // nobody's main.
        var isOthersMain = other?.MainUserCharacterCardId == card.Id;
        icon.SetActiveTeamMember(other != null, isOthersMain ? OtherMember.Main : OtherMember.Sub);

        // The first match wins. The last case is about the heroine: if another member's main is a
        // different card of hers, this one is marked. That main card itself isn't, since
        // StealCheck frees it when it is taken.
        string? text = null;
        if (member.UserCharacterCardIds.Contains(card.Id)) text = TeamEditConst.UsingText;
        else if (isOthersMain && other is { TeamNo: 1, MemberNo: 1 }) text = TeamEditConst.UsingTeam1LeaderMainText;
        else if (slot == Slot.Main && !isOthersMain && others.Exists(row => row.MainUserCharacterCard.Exists(main => main.CharacterId == card.CharacterId))) text = TeamEditConst.UsingMainText;
        icon.SetActiveFilter(text != null, text);
    }
}
