/*
 * Draws one member's row of a team as card icons, stats and skills, and writes card changes
 * straight back into that row. Drive wires the frame's parts, then a showing runs Initialize,
 * ChangeShowType and SetMode if wanted, and last SetDisplay. The row's card ids and
 * snapIconControllers share an index, 0 being the main place, and have to change together. Touches
 * move SelectSnapFrameType through Choose and then reach the owner through
 * OnSelectedSnapFrameHandler. SetSnapData and Remove change cards but not the figures, so their
 * caller runs UpdateDisplay afterwards.
 */
using Engine;
using Frame = Tessin.TeamEditConst.FrameType;
using Slot = Tessin.TeamEditConst.SnapFrameType;

namespace Tessin;

/// <summary>
/// One frame of a team: a main card with up to three that help it, and what they make together. To be edited, chosen as a
/// whole, or only looked at. Lists of other players' members derive from it.
/// </summary>
public class TeamEditFormationDetailFrameController : VeskaBehaviour
{
    /// <summary>
    /// Edit opens the places to touches, Select turns on the plate's button, and Confirm gets
    /// neither, since SetMode compares with those two only.
    /// </summary>
    public enum Mode { Edit, Select, Confirm }

    /// <summary>What stands beside the main card.</summary>
    public enum ShowType { SubMember, MainSkill, Accessory }

    static readonly Template mainIconTemplate = SnapIconController.Sized(216), subIconTemplate = SnapIconController.Sized(138), accessoryIconTemplate = UserAccessoryCellController.Sized(100);

    /// <summary>
    /// Null until Drive has run. Initialize already reads it through SetMode, so Drive has to come
    /// first.
    /// </summary>
    internal TeamFrameParts frame = null!;
    internal LeaderSkillIconCellController leaderSkillCellController = null!;
    internal SkillIconCellController[] skillCellControllers = [];
    internal ButtonLockController[] buttonLockControllers = [];

    /// <summary>
    /// By place, null where no icon stands. ShowBlank and SetSnapData take null to mean empty, so
    /// an icon that is destroyed has to leave this array as well.
    /// </summary>
    readonly SnapIconController?[] snapIconControllers = new SnapIconController?[(int)Slot.Max];
    /// <summary>
    /// What AccessorySetting last built cells for. An equal list lets it return before any cell is
    /// rebuilt.
    /// </summary>
    List<UserAccessory?> shownGoods = [];
    /// <summary>
    /// The leader's row, whose main card enters the figures of the other frames. Null if the team
    /// has no such row.
    /// </summary>
    UserTeamMember? leaderMember;
    Mode mode;
    ShowType showType;
    SkillDescriptionFloatController? skillDescriptionFloatController;

    /// <summary>A place for a card has been chosen.</summary>
    public Action<TeamEditFormationDetailFrameController>? OnSelectedSnapFrameHandler { get; set; }
    /// <summary>The frame has been chosen as a whole.</summary>
    public Action<TeamEditFormationDetailFrameController>? OnClickPlateHandler { get; set; }

    /// <summary>Edited in place.</summary>
    public UserTeamMember CurrentUserTeamMember { get; private set; } = null!;
    public Frame FrameType { get; private set; }
    /// <summary>
    /// Serves as an index in SetSnapData, so a place must have been chosen by then. GetSnapDataId
    /// answers 0 for values from Max upwards instead of indexing with them.
    /// </summary>
    public Slot SelectSnapFrameType { get; private set; } = Slot.NonSelected;
    public SceneObject PlateButtonObject => frame.Button.SceneObject;

    /// <summary>
    /// Draws no cards: icons of the former member stay until SetDisplay. The view goes back to
    /// SubMember and the mode to Edit, so a caller that wants others sets them after this and
    /// before SetDisplay.
    /// </summary>
    public void Initialize(UserTeamMember teamMember, UserTeamMember? leaderMember, Frame frameType, Slot selectSnapFrameType)
    {
        CurrentUserTeamMember = teamMember;
        this.leaderMember = leaderMember;
        FrameType = frameType;
        SelectSnapFrameType = selectSnapFrameType;
        showType = ShowType.SubMember;
        SetMode(Mode.Edit);
    }

    public void SetMode(Mode mode)
    {
        this.mode = mode;
        PlateButtonObject.Active = mode == Mode.Select;
        // Empty places belong to the plate then.
        foreach (var slot in frame.SnapFrameSets) slot.Plus.SceneObject.Active = slot.Button.GetComponent<Graphic>()!.TakesTouches = mode == Mode.Edit;
    }

    /// <summary>
    /// Rebuilds the icons from the row's ids. The old icon goes first, because ShowCard fills a
    /// place without looking for one that is already there. ShowBlank follows the loop since it
    /// judges places by their icons.
    /// </summary>
    public virtual void SetDisplay()
    {
        ChangeShowType(showType);
        for (var i = 0; i < frame.SnapFrameSets.Length; i++)
        {
            RemoveIcon(i);
            CurrentUserTeamMember.GetUserCharacterCard(i).Each(card => ShowCard(card, i, i == (int)SelectSnapFrameType));
        }
        ShowBlank();
        UpdateDisplay();
    }

    /// <summary>After a card has changed.</summary>
    public void UpdateDisplay()
    {
        ParameterSetting();
        SubSlotSetting();
    }

    /// <summary>
    /// Swaps helpers and main skill. From Accessory it goes back to the helpers.
    /// </summary>
    public void ChangeShowType() => ChangeShowType(showType == ShowType.SubMember ? ShowType.MainSkill : ShowType.SubMember);

    public void ChangeShowType(ShowType targetShowType)
    {
        showType = targetShowType;
        frame.SubMemberAreaObject.Active = showType == ShowType.SubMember;
        frame.MainSkillAreaObject.Active = showType == ShowType.MainSkill;
        frame.AccessoryAreaObject.Active = showType == ShowType.Accessory;
        // Goods are built only while their area is shown. SetDisplay therefore comes through here
        // even if the view stays the same, so that a new member's goods replace the old ones.
        if (showType == ShowType.Accessory) AccessorySetting();
    }

    // What the member is worth

    void ParameterSetting()
    {
        var isLeader = FrameType == Frame.Leader;
        // The leader's frame takes its own main card as leader, the others take the one from
        // leaderMember. Without that row or card, GetPerformance is asked without a leader.
        var leader = (isLeader ? CurrentUserTeamMember : leaderMember)?.MainUserCharacterCard ?? new None<UserCharacterCard>();
        var performance = leader.IsDefined ? CurrentUserTeamMember.GetPerformance(leader) : CurrentUserTeamMember.GetPerformance();
        // In the order of frame.Stats, which has to hold at least these five labels.
        var values = (int[])[performance.Hp, performance.Atk, performance.Def, performance.Spd, performance.Luk];
        for (var i = 0; i < values.Length; i++) frame.Stats[i].Text = $"{values[i]}";

        // She lends the team her skill.
        var hasLeader = isLeader && leader.IsDefined;
        var skill = hasLeader ? leader.Get().LeaderPassiveSkill : new None<PassiveSkill>();
        if (hasLeader) leaderSkillCellController.SetLeaderSkill(skill);
        leaderSkillCellController.SceneObject.Active = hasLeader;
        // Three cases: a skill gives its name and description, a leader card without one gives the
        // fixed text, and anything else clears both.
        frame.TellLeaderSkill(skill.Map(s => s.Name).GetOrElse(hasLeader ? "リーダースキルなし" : ""), skill.Map(s => s.Description).GetOrElse(""));

        var main = CurrentUserTeamMember.MainUserCharacterCard;
        foreach (var cell in skillCellControllers) cell.SceneObject.Active = main.IsDefined;
        main.Each(card =>
        {
            // Needs at least three cells from Drive. Without a main card this is skipped, and the
            // cells are only hidden.
            skillCellControllers[0].SetSkill(card, card.FixedSkill1);
            skillCellControllers[1].SetSkill(card, card.FixedSkill2);
            skillCellControllers[2].SetSkill(card, card.FixedSkill3);
            foreach (var cell in skillCellControllers) cell.ShowLevelText = true;
        });
    }

    /// <summary>How many places are open depends on the main card's heroine; who fights with her weapon helps her more.</summary>
    void SubSlotSetting()
    {
        var main = CurrentUserTeamMember.MainUserCharacterCard;
        var weapon = GetMainWeaponCategory();
        // Helpers' places count from 1: with SubSlot 2, places 1 and 2 are open and 3 is locked,
        // as 2 < 3. Without a main card it is 0, and only the main place stays open. Locking
        // doesn't take out a card that already stands there.
        var open = main.IsDefined ? main.Get().UserCharacter.SubSlot : 0;
        for (var i = 0; i < frame.SnapFrameSets.Length; i++)
        {
            var bonus = frame.SnapFrameSets[i].RevisionWeaponIcon;
            // The main place is left out, because its card would match its own weapon.
            bonus.SceneObject.Active = i > 0 && CurrentUserTeamMember.GetUserCharacterCard(i).Exists(card => WeaponOf(card) == weapon);
            bonus.Sprite = Skins.WeaponMark(weapon, bonus.Rect.Size.X);
            buttonLockControllers[i].Lock(open < i);
        }
    }

    /// <summary>
    /// Sword is the fallback for an empty main place, so that a mark can be looked up in that case
    /// too.
    /// </summary>
    internal Weapons.Category GetMainWeaponCategory() => CurrentUserTeamMember.MainUserCharacterCard.Map(WeaponOf).GetOrElse(Weapons.Category.Sword);
    internal static Weapons.Category WeaponOf(UserCharacterCard card) => card.CharacterCard.Character.Weapon.CategoryEnum;

    /// <summary>What the main card's heroine wears.</summary>
    void AccessorySetting()
    {
        var goods = CurrentUserTeamMember.MainUserCharacterCard.Map(card => card.UserCharacter.AllUserAccessories).GetOrElse([]);
        if (goods.SequenceEqual(shownGoods)) return;
        shownGoods = goods;
        for (var i = 0; i < frame.AccessoryIconParents.Length; i++)
        {
            var parent = frame.AccessoryIconParents[i];
            foreach (var old in parent.GetComponentsInChildren<UserAccessoryCellController>(true)) old.SceneObject.Destroy();
            // A list shorter than the row of places, or a null in it, leaves the place empty. The
            // position in the list is also the accessory slot the cell is given.
            if (goods.ElementAtOrDefault(i) is not { } worn) continue;
            var cell = accessoryIconTemplate.Instantiate(parent.Transform).GetComponent<UserAccessoryCellController>()!;
            cell.Initialize();
            cell.SetButtonInteractable(false);
            cell.SetUserAccesory(worn, (UserCharacters.AccessorySlot)i);
            cell.SetActiveAll(true);
        }
    }

    // Cards

    /// <summary>Into the chosen place.</summary>
    public void SetSnapData(UserCharacterCard userCharacterCard) => SetSnapData(userCharacterCard, SelectSnapFrameType, true);

    /// <summary>
    /// Writes the id and brings the icons in line. A card that stands elsewhere in this frame is
    /// cleared there first: moved from place 2 to 1, it leaves 2 empty. An icon already in the
    /// target place is reused and keeps its Selected state, so isSelected counts only where a new
    /// icon is made.
    /// </summary>
    public void SetSnapData(UserCharacterCard userCharacterCard, Slot setSnapFrameType, bool isSelected)
    {
        var index = (int)setSnapFrameType;
        // A card stands in one place of a frame only.
        if (CurrentUserTeamMember.UserCharacterCardIds.IndexOf(userCharacterCard.Id) is >= 0 and var old && old != index) Clear(old);
        CurrentUserTeamMember.SetUserCharacterCardId(index, userCharacterCard.Id);
        if (snapIconControllers[index] is { } icon)
        {
            icon.SetSnapData(userCharacterCard, index);
            icon.UpdateInfo();
        }
        else ShowCard(userCharacterCard, index, isSelected);
        Motion.Swell(snapIconControllers[index]!);
        ShowBlank();
    }

    /// <summary>0 for an empty place.</summary>
    public long GetSnapDataId() => SelectSnapFrameType < Slot.Max ? CurrentUserTeamMember.UserCharacterCardIds[(int)SelectSnapFrameType] : 0;

    /// <summary>The chosen card, or all of them: the main place is the chosen one then.</summary>
    public void Remove(bool isAll, bool isMainNotRemove)
    {
        if (isAll) Choose((int)Slot.Main);
        // Index 0 is the main place. With isAll the helpers go, and the main card too unless
        // isMainNotRemove is set. Without isAll only the selected place is cleared, and
        // isMainNotRemove has no effect.
        for (var i = 0; i < snapIconControllers.Length; i++)
            if (isAll ? i > 0 || !isMainNotRemove : i == (int)SelectSnapFrameType) Clear(i);
        ShowBlank();
    }

    /// <summary>
    /// An id of 0 marks an empty place in the row. Icon and id go together here, while RemoveIcon
    /// alone leaves the row as it is.
    /// </summary>
    void Clear(int index)
    {
        RemoveIcon(index);
        CurrentUserTeamMember.SetUserCharacterCardId(index, 0);
    }

    /// <summary>
    /// The place must have no icon yet, or the old one would stay on screen with no entry left to
    /// destroy it by. The mode has to be set before, as it decides the sound of a tap.
    /// </summary>
    void ShowCard(UserCharacterCard card, int index, bool isSelected)
    {
        var icon = (index == 0 ? mainIconTemplate : subIconTemplate).Instantiate(frame.SnapFrameSets[index].SnapIconParent.Transform).GetComponent<SnapIconController>()!;
        snapIconControllers[index] = icon;
        (icon.AutoImageLoad, icon.DetailEnable, icon.OnClickHandler) = (true, true, SelectedSnapHandler);
        icon.SetSnapData(card, index);
        icon.UpdateInfo();
        icon.Selected = isSelected;
        icon.SetImageActive(true);
        icon.SetActiveAllObject(true);
        if (mode == Mode.Select) icon.SetButtonSEKey(SEKey.SE_common001);
    }

    void RemoveIcon(int index)
    {
        if (snapIconControllers[index] is { } icon) icon.SceneObject.Destroy();
        snapIconControllers[index] = null;
    }

    /// <summary>
    /// Judges by the icons and not by the row, so it runs after icons have come or gone or the
    /// selection has moved. An empty place shows its selection here, a filled one through its
    /// icon's Selected.
    /// </summary>
    void ShowBlank()
    {
        for (var i = 0; i < frame.SnapFrameSets.Length; i++)
        {
            var (slot, isEmpty) = (frame.SnapFrameSets[i], snapIconControllers[i] == null);
            (slot.Empty.SceneObject.Active, slot.BlankSelectObject.Active) = (isEmpty, isEmpty && i == (int)SelectSnapFrameType);
        }
    }

    // Touches

    public void SelectedSnapHandler(SnapIconController selectIconController)
    {
        // The icon's GeneralIndex is taken as its place. Outside Edit the selection stays, yet the
        // handler is still told.
        if (mode == Mode.Edit) Choose(selectIconController.GeneralIndex);
        OnSelectedSnapFrameHandler?.Invoke(this);
    }

    public void OnClickBlankButton(int index)
    {
        if (mode != Mode.Edit) return;
        Choose(index);
        OnSelectedSnapFrameHandler?.Invoke(this);
    }

    /// <summary>
    /// Sets Selected on all icons present, so the one chosen before loses it.
    /// </summary>
    void Choose(int index)
    {
        SelectSnapFrameType = (Slot)index;
        for (var i = 0; i < snapIconControllers.Length; i++)
            if (snapIconControllers[i] is { } icon) icon.Selected = i == index;
        ShowBlank();
    }

    public virtual void OnClickPlate() => OnClickPlateHandler?.Invoke(this);

    public void OnLongPress(SkillIconCellController skillIconCellController) => ShowSkillDescriptionFloat(skillIconCellController);

    public void OnPressExit(SkillIconCellController skillIconCellController) => HideSkillDescriptionFloat();

    public void ShowSkillDescriptionFloat(SkillIconCellController skillIconCellController)
    {
        // A cell without a skill changes nothing. Otherwise the old float goes first, because the
        // field holds just one and an overwritten one could no longer be destroyed on release.
        if (skillIconCellController.FixedSkill is not { } skill) return;
        HideSkillDescriptionFloat();
        skillDescriptionFloatController = SkillDescriptionFloatController.Over(skillIconCellController.GetComponent<Area>()!);
        skillDescriptionFloatController.SetSkill(skill);
    }

    void HideSkillDescriptionFloat()
    {
        if (skillDescriptionFloatController != null) skillDescriptionFloatController.SceneObject.Destroy();
    }

    // The finger's end isn't heard any more.
    protected override void OnDisable() => HideSkillDescriptionFloat();

    /// <summary>Lets it drive a frame that stands on a screen.</summary>
    internal void Drive(TeamFrameParts frame)
    {
        this.frame = frame;
        frame.Button.Clicked.Wire(OnClickPlate);
        leaderSkillCellController = LeaderSkillIconCellController.Drive(frame.LeaderSkillPlace.LeaderIcon(76));
        skillCellControllers = [.. frame.SkillPlaces.Select(place => SkillIconCellController.Drive(place.SkillIcon(138)))];
        foreach (var cell in skillCellControllers)
        {
            // A tap on a skill counts as one on the plate, so the cells don't swallow it. Without
            // an OnClickPlateHandler it does nothing.
            cell.onTap.Add(_ => OnClickPlate());
            cell.onLongPressEnter.Add(OnLongPress);
            cell.onLongPressExit.Add(OnPressExit);
            cell.AttachLongPressEventComponent();
        }
        // Kept in the order of SnapFrameSets, so that SubSlotSetting can lock by the same index.
        // Each lambda holds its own i, the place that its button reports.
        buttonLockControllers = [.. frame.SnapFrameSets.Select((slot, i) =>
        {
            slot.Button.Clicked.Add(() => OnClickBlankButton(i));
            var padlock = slot.Button.SceneObject.AddComponent<ButtonLockController>();
            (padlock.button, padlock.lockObject) = (slot.Button, slot.Locked.SceneObject);
            return padlock;
        })];
    }

    public static Template For(TeamRole role) =>
        Ui.Template<TeamEditFormationDetailFrameController>("TeamEditFormationDetailFrame", 1024, 276, (controller, ui) => controller.Drive(ui.TeamFrame(role)));
}
