/*
 * Checks how teams are put together: leafing through them, filling them by hand or automatically,
 * taking cards from other places, and saving. The constructor fills the tables and opens the
 * formation screen; a test then lays out the first team with SetTeam and acts on Top, on a Frame
 * or on the picker that Pick opens. Results are mostly read through Team, which writes the shown
 * team as text. Tests that save call LogIn and Serve first, and wait with Until for the reply.
 */
using Engine;
using static Tessin.TeamEditFormationDetailFrameController;
using Slot = Tessin.TeamEditConst.SnapFrameType;

namespace Tessin.Tests;

/// <summary>Five heroines, two of them with swords, and a card for each; the first has two.</summary>
public class FormationTests : CardTest
{
    /// <summary>
    /// The attacks differ from card to card, so the automatic choice has one clear order: 11, 51,
    /// 12, 21, 31, 41. Cards 11 and 12 belong to the same heroine, which matters because she can't
    /// lead two places.
    /// </summary>
    static readonly (int Card, int Heroine, int Attack, string Element)[] cards = [(11, 1, 100, "Light"), (12, 1, 90, "Light"), (21, 2, 80, "Water"),
        (31, 3, 70, "Light"), (41, 4, 60, "Fire"), (51, 5, 95, "Light")];

    readonly TeamEditFormationController teams;

    public FormationTests()
    {
        // Heroines 1 and 5 get weapons 1 and 10, different numbers that must still count as the
        // same kind of weapon.
        Fill<Characters, Character>([.. Enumerable.Range(1, 5).Select(id => new Character { Id = id, WeaponId = id == 5 ? 10 : id, Birthday = Clock.Now })]);
        // SubSlot is the number of helper places a heroine opens when she leads: one for heroine
        // 1, two for heroine 3, none for the others. Heroine 1 alone wears an accessory.
        Fill<UserCharacters, UserCharacter>([.. Enumerable.Range(1, 5)
            .Select(id => new UserCharacter { Id = id, CharacterId = id, SubSlot = id switch { 1 => 1, 3 => 2, _ => 0 }, UserAccessoryId3 = id == 1 ? 7 : 0, GotTime = Clock.Now })]);
        Fill<CharacterCards, CharacterCard>([.. cards.Select(card => new CharacterCard { Id = card.Card, CharacterId = card.Heroine, Rarity = 2,
            Element = card.Element, MinAtk = card.Attack, SkillId1 = 1, SkillId2 = 2, LeaderPassiveSkillId = card.Card == 11 ? 1 : 0 })]);
        Fill<PassiveSkills, PassiveSkill>(new PassiveSkill { Id = 1, Name = "輝き", Ability1 = "AtkUp", Power1 = 5000 });
        Fill<UserCharacterCards, UserCharacterCard>([.. cards.Select(card => new UserCharacterCard { Id = card.Card, CharacterCardId = card.Card,
            CharacterId = card.Heroine, Level = 1, SkillLevel1 = 1, SkillLevel2 = 1, GotTime = Clock.Now })]);
        Fill<UserAccessories, UserAccessory>(new UserAccessory { Id = 7, AccessoryId = 1, Level = 1 });
        // Nine teams of four members, all empty: row 0 is member 1 of team 1, row 35 is member 4
        // of team 9. The first four rows are therefore the team that is shown at the start.
        Fill<UserTeamMembers, UserTeamMember>([.. Enumerable.Range(0, 36).Select(i => new UserTeamMember { Id = i + 1, TeamNo = i / 4 + 1, MemberNo = i % 4 + 1 })]);
        // Icons lie in one bundle for each heroine, so the cards are grouped first and the bundle
        // of heroine 1 gets two textures.
        foreach (var heroine in cards.GroupBy(card => card.Heroine))
            Bundle($"personal/character_card_icons/{heroine.Key:D10}/2", b => { foreach (var card in heroine) b.AddTexture($"{card.Card:D10}_icon", Png()); });

        teams = Canvas.Area().Cover().SceneObject.AddComponent<TeamEditFormationController>();
        // Initialize is handed over as the callback of the loading task, so the screen is ready
        // only some frames later; hence the wait.
        teams.StartTask(teams.InitializeLoad(() => teams.Initialize(-1, Mode.Edit)));
        Frames(3);
    }

    TeamEditFormationTopController Top => teams.TopController;
    TeamEditFormationDetailFrameController Frame(int index) => Top.detailFrameControllers[index];
    /// <summary>
    /// Members are separated by spaces and their four card numbers by commas, the main card first
    /// and 0 for an empty place: "31,41,0,0 11,0,0,0 ...".
    /// </summary>
    string Team => string.Join(" ", Top.CurrentTeamMemberList.Select(member => string.Join(",", member.UserCharacterCardIds)));

    /// <summary>Main cards first, then who helps them.</summary>
    void SetTeam(params long[][] members)
    {
        // Writes straight into the members, without taking a card from where it already stands, so
        // a test can place one card twice. Places that aren't named keep what they hold. The
        // screen learns of the change through ShowTop.
        for (var i = 0; i < members.Length; i++)
            for (var slot = 0; slot < members[i].Length; slot++) teams.UserTeamMemberList[i].SetUserCharacterCardId(slot, members[i][slot]);
        teams.ShowTop(false);
        Frames(1);
    }

    [Fact]
    public void Flicks_lead_round_the_nine_teams_also_after_one_was_broken_off()
    {
        SetTeam([11]);
        // One step left from team 1 leads round to 9. The second click comes while the first slide
        // is still running and must not count, or team 8 would show.
        Top.OnClickLeft();
        Top.OnClickLeft();
        Frames(40);
        Assert.Equal((9, "チーム9"), (teams.GetSelectedTeamNo(), Top.teamNumText.Text));
        Drag(Frame(0).frame.Root, new(-30, 0), 5);
        Frames(40);
        Assert.Equal(1, teams.GetSelectedTeamNo());

        // The slide is cut off after five frames by hiding the screen. Both clicks together make
        // one step, from 1 to 2, and the slide has to come to rest without any shift left over.
        Top.OnClickRight();
        Frames(5);
        teams.Hide();
        teams.ShowTop(false);
        Top.OnClickRight();
        Frames(40);
        Assert.Equal((2, default), (teams.GetSelectedTeamNo(), Top.slide.Shift));
    }

    /// <summary>
    /// By attack, 11, 51, 21 and 31 lead; 12 is stronger than 21 but shares her heroine with 11, so
    /// she helps her, and 41 helps 31. With element 0 the fire card 41 leads first and 31 finds no
    /// place. When only helpers are chosen, 31 and 11 stay: 51 and 12 take the first places, 21 the
    /// second place of 31, and 41 goes out.
    /// </summary>
    [Theory]
    [InlineData(false, -1, "11,12,0,0 51,0,0,0 21,0,0,0 31,41,0,0")]
    [InlineData(false, 0, "41,0,0,0 11,12,0,0 51,0,0,0 21,0,0,0")]
    [InlineData(true, -1, "31,51,21,0 11,12,0,0 0,0,0,0 0,0,0,0")]
    public void A_team_puts_itself_together_and_is_saved(bool onlySubs, int element, string expected)
    {
        LogIn();
        // The server answers with the team as it stands on the screen when the request comes, so
        // what ends up in the tables can be compared with the same text.
        var server = Serve(_ => Record(new TeamsEditAPIFormat { userTeamMembers = [.. Top.CurrentTeamMemberList] }));
        SetTeam([31, 41, 12], [11]);
        var returned = false;
        teams.OnReturnFromSnapSelectHandler = () => returned = true;
        Tap(Top.AutoButton!);
        Frames(20);
        var popup = Top.TeamEditFormationAutoPopupWindow!;
        if (onlySubs) Tap(popup.contentToggles[1]);
        if (element >= 0) Tap(popup.attributeToggles[element]);
        Tap(popup.CommitButton);
        // The new team shows before the server has answered; the tables are checked only after the
        // return handler has run.
        Assert.Equal(expected, Team);
        Until(() => returned);
        Assert.Equal(expected, string.Join(" ", ApplicationComponentManager.Get<UserTeamMembers>().FindByTeamNo(1).Select(member => string.Join(",", member.UserCharacterCardIds))));
        Assert.Contains("/teams/1/edit", server.Requests[^1].Line);
    }

    [Fact]
    public void Removing_all_leaves_the_first_teams_leader_alone()
    {
        SetTeam([31, 41, 12], [11]);
        Top.AllRemove(false, false);
        Assert.Equal("31,0,0,0 0,0,0,0 0,0,0,0 0,0,0,0", Team);
        Assert.True(teams.IsSetTeamLeader());
        // Team 2 is still empty, so the same question about a leader now gets the other answer.
        Top.currentTeamNo = 2;
        Assert.False(teams.IsSetTeamLeader());
    }

    /// <summary>
    /// Card 12 is a helper and leaves a single gap. Card 11 leads, so her whole member is emptied
    /// and helper 21 goes with her.
    /// </summary>
    [Fact]
    public void A_card_that_goes_elsewhere_leaves_its_place_and_takes_its_helpers_along()
    {
        SetTeam([31, 41, 12], [11, 21]);
        Top.StealCheck(Card(12));
        Assert.Equal("31,41,0,0 11,21,0,0 0,0,0,0 0,0,0,0", Team);
        Top.StealCheck(Card(11));
        Assert.Equal("31,41,0,0 0,0,0,0 0,0,0,0 0,0,0,0", Team);
    }

    static UserCharacterCard Card(long id) => ApplicationComponentManager.Get<UserCharacterCards>().FindById(id).Get();

    /// <summary>
    /// Card 31 has 70, which the leader's half raises to 105; the other 30 of the 135 come from
    /// helper 41. Heroine 1 opens one helper place, so two of her four are locked, while an empty
    /// member keeps just its main place open. Card 11 stands in two members here, which SetTeam
    /// allows.
    /// </summary>
    [Fact]
    public void A_frame_shows_what_its_cards_make_together()
    {
        SetTeam([11], [31, 41], [51, 11]);
        // The leader's skill helps all by half; she wears something, too.
        Assert.Equal(("190", "輝き", "135", ""), (Frame(0).frame.Stats[1].Text, Frame(0).frame.SkillNameText.Text, Frame(1).frame.Stats[1].Text, Frame(1).frame.SkillNameText.Text));
        Assert.Equal([false, false, true, true], Frame(0).frame.SnapFrameSets.Select(slot => slot.Locked.SceneObject.Active));
        Assert.Equal([false, true, true, true], Frame(3).frame.SnapFrameSets.Select(slot => slot.Locked.SceneObject.Active));
        // Both fight with swords.
        Assert.Equal((true, false), (Frame(2).frame.SnapFrameSets[1].RevisionWeaponIcon.SceneObject.Active, Frame(1).frame.SnapFrameSets[1].RevisionWeaponIcon.SceneObject.Active));

        teams.ChangeShowType(ShowType.Accessory);
        Assert.Equal([7L], Goods(0));
        // Another main card's heroine wears nothing.
        SetTeam([21]);
        Frames(1);
        Assert.Empty(Goods(0));

        IEnumerable<long> Goods(int index) => Frame(index).GetComponentsInChildren<UserAccessoryCellController>().Select(cell => cell.UserAccessory!.Id);
    }

    [Fact]
    public void Places_are_chosen_filled_and_emptied()
    {
        SetTeam([31, 41]);
        var (frame, member) = (Frame(0), teams.UserTeamMemberList[0]);
        var chosen = new List<Slot>();
        Top.OnSelectedSnapFrameHandler = (_, slot) => chosen.Add(slot);
        Tap(frame.frame.SnapFrameSets[2].Button);
        Tap(frame.frame.SnapFrameSets[3].Button);
        // Waits out the interval in which such a button takes no further tap, so that the next one
        // counts.
        Frames(2 * SingleIntervalButton.NextIntervalFrameCount);
        Tap(frame.frame.SnapFrameSets[1].Button);
        // The fourth place is locked.
        Assert.Equal([Slot.Sub2, Slot.Sub1], chosen);
        Assert.Equal(41, frame.GetSnapDataId());

        // Without a place named, the card goes to the chosen one, Sub1. The next call names Sub2
        // and leaves the choice where it was, as the removal below shows by emptying Sub1.
        frame.SetSnapData(Card(12));
        frame.SetSnapData(Card(21), Slot.Sub2, false);
        Frames(1);
        Assert.Equal([31, 12, 21, 0], member.UserCharacterCardIds);
        Assert.Equal(3, frame.GetComponentsInChildren<SnapIconController>().Count);
        frame.Remove(false, false);
        Assert.Equal([31, 0, 21, 0], member.UserCharacterCardIds);
        // Removing all with the second argument true spares the main card; with false, further
        // down, she goes as well.
        frame.Remove(true, true);
        Frames(1);
        Assert.Equal([31, 0, 0, 0], member.UserCharacterCardIds);
        // The next card takes this one's place, and one sees that.
        Assert.True(frame.SelectSnapFrameType == Slot.Main && Assert.Single(frame.GetComponentsInChildren<SnapIconController>()).Selected);
        frame.Remove(true, false);
        Frames(1);
        Assert.Equal([0, 0, 0, 0], member.UserCharacterCardIds);
        Assert.Empty(frame.GetComponentsInChildren<SnapIconController>());
    }

    [Fact]
    public void A_frame_is_chosen_as_a_whole_and_a_rested_finger_explains_its_skills()
    {
        SetTeam([11]);
        var (frame, chosen) = (Frame(0), 0);
        frame.SetMode(Mode.Select);
        // Both handlers raise the same counter, so 2 after two taps means one call for each tap,
        // whichever handler it was. No single place becomes chosen in this mode.
        frame.OnClickPlateHandler = frame.OnSelectedSnapFrameHandler = _ => chosen++;
        Tap(frame.frame.SnapFrameSets[0].Button);
        Tap(frame.frame.SnapFrameSets[1].Button);
        Assert.Equal((2, Slot.NonSelected), (chosen, frame.SelectSnapFrameType));

        frame.ChangeShowType();
        // The finger has to stay down for a while before the explanation appears, and lifting it
        // takes the explanation away.
        Input.Press(MiddleOf(frame.skillCellControllers[0].GetComponent<Area>()!));
        Frames(30);
        var words = SceneObject.FindFirst<SkillDescriptionFloatController>()!;
        Assert.Equal(("斬", "3ターン"), (words.skillName.Text, words.recastTurn.Text));
        Input.Release();
        Frames(2);
        Assert.Null(SceneObject.FindFirst<SkillDescriptionFloatController>());
    }

    // The cards of one frame

    TeamEditFormationSnapSelectController Pick(int frame, Slot slot)
    {
        // The values of Slot serve as indexes into the frame's places, with Main as 0. The frames
        // after the tap give the picker time to open.
        Tap(Frame(frame).frame.SnapFrameSets[(int)slot].Button);
        Frames(20);
        return SceneObject.FindFirst<TeamEditFormationSnapSelectController>()!;
    }

    static SnapIconController Icon(TeamEditFormationSnapSelectController picker, long card) => picker.SnapListController.Cells.First(icon => icon.UserCharacterCard!.Id == card);

    /// <summary>
    /// Expected texts join the words on a covered card with its team badge. The frame's own cards
    /// are in use. Card 12 can't lead while 11 of the same heroine leads another member, but she
    /// may help, and she may replace 11 herself. Card 31 leads the first team and can't be taken
    /// from there by other frames, while 11 and 21 can.
    /// </summary>
    [Theory]
    [InlineData(0, Slot.Main, "11 Main|12 メイン使用不可|21 Sub|31 使用中|41 使用中|51")]
    [InlineData(0, Slot.Sub1, "11 Main|12|21 Sub|31 使用中|41 使用中|51")]
    [InlineData(1, Slot.Main, "11 使用中|12|21 使用中|31 選択不可Main|41 Sub|51")]
    [InlineData(2, Slot.Main, "11 Main|12 メイン使用不可|21 Sub|31 選択不可Main|41 Sub|51")]
    public void Marks_tell_where_a_card_stands_and_whether_it_can_be_taken(int frame, Slot slot, string expected)
    {
        SetTeam([31, 41], [11, 21]);
        var picker = Pick(frame, slot);
        Assert.Equal(expected, string.Join("|", picker.SnapListController.Cells.OrderBy(icon => icon.UserCharacterCard!.Id)
            .Select(icon => $"{icon.UserCharacterCard!.Id} {Text(icon)}{Member(icon)}".Trim())));

        static string Text(SnapIconController icon) => icon.filterObject is { Active: true } ? icon.filterText.Text.Replace("\n", "") : "";
        static string Member(SnapIconController icon) => icon.teamMemberImage is { SceneObject.Active: true } badge ? badge.Sprite == Skins.MemberMark(true) ? "Main" : "Sub" : "";
    }

    [Fact]
    public void A_taken_card_leaves_its_place_and_the_way_back_saves_what_has_changed()
    {
        LogIn();
        var server = Serve(_ => Record(new TeamsEditAPIFormat { userTeamMembers = [.. Top.CurrentTeamMemberList] }));
        var returns = 0;
        teams.OnReturnFromSnapSelectHandler = () => returns++;
        SetTeam([31, 41], [11, 21]);
        // Card 31 is the team's leader and 12 shares her heroine with 11, who leads the second
        // member, so neither tap changes anything and the way back sends no request.
        var picker = Pick(2, Slot.Main);
        // Covered ones can't be taken.
        Tap(Icon(picker, 31).GetComponent<Area>()!);
        Tap(Icon(picker, 12).GetComponent<Area>()!);
        picker.OnClickBack();
        Assert.Equal((1, 0), (returns, server.Requests.Count));

        // Card 11 leaves the second member and her helper 21 drops out with her. Now the team
        // differs, so the way back saves once and returns after the reply.
        Tap(Icon(picker, 11).GetComponent<Area>()!);
        Assert.Equal("31,41,0,0 0,0,0,0 11,0,0,0 0,0,0,0", Team);
        picker.OnClickBack();
        Until(() => returns == 2);
        Assert.Single(server.Requests);
    }

    [Fact]
    public void A_team_that_is_saved_after_its_screen_has_gone_is_not_shown()
    {
        LogIn();
        // The reply names card 31 while the screen holds 11, so the wait below can end only when
        // the reply itself has reached the tables.
        Serve(_ => Record(new TeamsEditAPIFormat { userTeamMembers = [new() { Id = 1, TeamNo = 1, MemberNo = 1, MainUserCharacterCardId = 31 }] }));
        var returns = 0;
        teams.OnReturnFromSnapSelectHandler = () => returns++;
        SetTeam([11]);
        teams.ExecEditAPI();
        teams.SceneObject.Destroy();
        Until(() => ApplicationComponentManager.Get<UserTeamMembers>().FindById(1).Exists(member => member.MainUserCharacterCardId == 31));
        Assert.Equal(0, returns);
    }

    [Fact]
    public void A_card_that_was_only_tried_is_back_where_it_was()
    {
        SetTeam([31], [11, 21]);
        // Puts the laid-out team into the tables, so they too hold 11 and 21 in the second member
        // before the card is tried elsewhere.
        ApplicationComponentManager.Get<UserTeamMembers>().UpdateAll(teams.UserTeamMemberList);
        teams.OnReturnFromSnapSelectHandler = () => teams.ShowTop(false);
        var picker = Pick(2, Slot.Main);
        Tap(Icon(picker, 11).GetComponent<Area>()!);
        // With the tried card removed again, 11 and 21 stand nowhere for the moment. Going back
        // has to restore both, the helper as well as the main card.
        picker.OnClickRemoveButton();
        Assert.Equal("31,0,0,0 0,0,0,0 0,0,0,0 0,0,0,0", Team);
        picker.OnClickBack();
        Assert.Equal("31,0,0,0 11,21,0,0 0,0,0,0 0,0,0,0", Team);
    }

    [Fact]
    public void Only_the_first_teams_leader_can_not_be_taken_out()
    {
        SetTeam([31, 41], [11, 21]);
        var picker = Pick(0, Slot.Main);
        picker.OnClickRemoveButton();
        Assert.Equal(TeamEditConst.ERROR_REMOVE_TEAM1_LEADER, SceneObject.FindFirst<SimplePopupWindow>()!.description.Text);
        // Choosing the helper place first makes the same button take out 41, while the leader
        // stays.
        picker.detailFrameController.OnClickBlankButton((int)Slot.Sub1);
        picker.OnClickRemoveButton();
        Assert.Equal("31,0,0,0 11,21,0,0 0,0,0,0 0,0,0,0", Team);
        teams.ShowTop(false);
        // The error popup has to be gone before Pick taps a frame again.
        Overlay.Popup.CloseAll();
        Frames(30);
        // The main card of the second member may go, and her helper 21 goes with her.
        Pick(1, Slot.Main).OnClickRemoveButton();
        Assert.Equal("31,0,0,0 0,0,0,0 0,0,0,0 0,0,0,0", Team);
    }

    /// <summary>Its own helper is the only card that is free.</summary>
    [Fact]
    public void A_frame_that_fills_itself_holds_no_card_twice()
    {
        // Cards 11, 41, 51 and 12 stand in other members, so 21 is left to choose from. She must
        // move from the second helper place to the first and not stand in both.
        SetTeam([31, 0, 21], [11], [41], [51, 12]);
        var picker = Pick(0, Slot.Main);
        picker.OnClickAuto();
        Frames(20);
        var popup = SceneObject.FindFirst<TeamEditFormationAutoPopupWindow>()!;
        Tap(popup.contentToggles[1]);
        Tap(popup.CommitButton);
        Assert.Equal("31,21,0,0 11,0,0,0 41,0,0,0 51,12,0,0", Team);
    }
}
