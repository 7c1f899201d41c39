/*
 * Lets the player choose items for a card and previews the result. The card must be set before
 * SetDisplay, since Describe builds the two areas, Levels and the skill total from it. SetDisplay
 * switches the page and makes its rows anew; from then on each change in a row comes to
 * ValueChangedHandler, which counts the kinds, updates the preview through ExpUpdate and tells
 * each row whether it may take more. The select screen reads the page and the rows when the player
 * decides.
 */
using Engine;
using StrengthenType = Tessin.TeamEditConst.StrengthenType;

namespace Tessin;

/// <summary>
/// Asks with how many of which items a card is to be strengthened, and shows beforehand how far they will bring it. One page
/// for its level, one for its skills.
/// </summary>
public sealed class TeamEditStrengthenPopupWindow : CardPopupWindow
{
    /// <summary>So many kinds of items go into one strengthening.</summary>
    const int kindsMax = 5;

    internal ButtonTextController snapExpTabButton = null!, skillLevelTabButton = null!;
    internal Label itemKindSelectLabel = null!, itemKindSelectNumText = null!, itemNoneText = null!;
    internal Transform cellParent = null!;

    /// <summary>
    /// These are built in Describe, once the card is known; the labels above come with the
    /// template. Both areas cover the same place and only one is active.
    /// </summary>
    Area snapExpArea = null!, skillLevelArea = null!;
    internal Label snapLevelBeforeText = null!, snapLevelAfterText = null!, snapLevelMaxText = null!, snapNextExpText = null!;
    Slider snapExpSlider = null!;

    public StrengthenType currentStrengthenType { get; private set; }
    public List<TeamEditStrengthenItemController> itemControllers { get; } = [];
    public Button StrengthenButton => decideButton.button!;
    public int SkillLevelUpPossibleTotal { get; private set; }
    internal CardLevels Levels { get; private set; } = null!;

    /// <summary>What the card would have in all.</summary>
    public long AddedExp => snapData.Exp + itemControllers.Sum(row => row.currentAddExp);

    bool IsSkillPage => currentStrengthenType == StrengthenType.SkillLevel;

    private protected override void Describe(Area head, Elements.Type element)
    {
        (Levels, SkillLevelUpPossibleTotal) = (new(snapData), snapData.SkillLevelUpPossibleTotal);
        snapExpArea = head.Area().Cover().Named("Level");
        (snapLevelBeforeText, snapLevelAfterText) = snapExpArea.Growth("LV", 4, 590);
        snapExpArea.Text(Look.Label, "最大LV", Anchor.Left).Box(4, 74, 200, 44);
        snapLevelMaxText = snapExpArea.Text(Look.Number, $"{Levels.MaxLevel.Level}", Anchor.Right).Box(420, 74, 164, 44);
        snapExpSlider = snapExpArea.Gauge(GaugeLook.Of(element), 590, 32).At(0, 132);
        snapNextExpText = snapExpArea.Text(Look.Label, "", Anchor.Right).Box(200, 170, 384, 40);
        snapLevelBeforeText.Text = $"{snapData.Level}";

        skillLevelArea = head.Area().Cover().Named("Skills");
        // The first two skills are wrapped because every cell takes an Option; the third already
        // is one and may be empty.
        Option<FixedSkill>[] skills = [new Some<FixedSkill>(snapData.FixedSkill1), new Some<FixedSkill>(snapData.FixedSkill2), snapData.FixedSkill3];
        for (var i = 0; i < skills.Length; i++)
        {
            // The cells stand at 20, 216 and 412.
            var cell = SkillIconCellController.Drive(skillLevelArea.SkillIcon(160));
            ((Component)cell).At(20 + i * 196, 24);
            cell.SetSkill(snapData, skills[i]);
            cell.ShowLevelText = true;
        }
    }

    /// <summary>Items chosen before are put back.</summary>
    public void SetDisplay(StrengthenType currentStrengthenType)
    {
        // Has to come first: IsSkillPage reads it, and so do the labels, FindItems and the new
        // rows.
        this.currentStrengthenType = currentStrengthenType;
        (snapExpArea.SceneObject.Active, skillLevelArea.SceneObject.Active) = (!IsSkillPage, IsSkillPage);
        snapExpTabButton.SetHighlight(!IsSkillPage);
        skillLevelTabButton.SetHighlight(IsSkillPage);
        itemKindSelectLabel.Text = IsSkillPage ? "上げられるレベル" : "えらんだ種類";

        foreach (var row in itemControllers) row.SceneObject.Destroy();
        itemControllers.Clear();
        foreach (var userItem in FindItems())
        {
            var row = TeamEditStrengthenItemController.Template.Instantiate(cellParent).GetComponent<TeamEditStrengthenItemController>()!;
            itemControllers.Add(row);
            row.Initialize(this, userItem);
        }
        itemNoneText.SceneObject.Active = itemControllers.Count == 0;
        // The new rows have drawn no stepper yet; this call does it, and sets the decide button
        // back as nothing is chosen.
        ValueChangedHandler();
    }

    List<UserItem> FindItems()
    {
        var items = ApplicationComponentManager.Get<Items>();
        // The level page takes all items for enhancement, the skill page just one kind: rarity 3
        // and below uses the mini stamp, 4 and above the other. If that item isn't defined,
        // GetOrException throws.
        var usable = !IsSkillPage ? items.FindByKindType(Items.Kind.Type.Enhancement)
            : [items.FindById(snapData.CharacterCard.Rarity > 3 ? TeamEditConst.ItemIdSkillStamp : TeamEditConst.ItemIdMiniSkillStamp).GetOrException()];
        return [.. ApplicationComponentManager.Get<UserItems>().FindByItems(usable).Where(userItem => userItem.ItemCount > 0).OrderBy(userItem => userItem.Item.DisplayPriority)];
    }

    /// <summary>After any row has changed.</summary>
    public void ValueChangedHandler()
    {
        var kinds = itemControllers.Count(row => row.SelectCount > 0);
        decideButton.SetInteractableWithText(kinds > 0);
        itemKindSelectNumText.Text = IsSkillPage ? $"{SkillLevelUpPossibleTotal}" : $"{kinds}/{kindsMax}";
        itemKindSelectNumText.Color = !IsSkillPage && kinds == kindsMax ? Palette.Coral : Palette.Note;
        // On the skill page ExpUpdate isn't called at all, so the hidden level area stays as it
        // is.
        var isEnough = !IsSkillPage && ExpUpdate();
        // With five kinds chosen the rows at 0 are locked, while the five can still go up. Once
        // the experience is enough, no row can.
        foreach (var row in itemControllers) row.CountSetting(!isEnough && (kinds < kindsMax || row.SelectCount > 0));
    }

    /// <summary>True when more would be wasted.</summary>
    public bool ExpUpdate()
    {
        var (reached, next) = Levels.At(AddedExp);
        // The old text is read before it is overwritten, because the label swells only when the
        // level changes: from 12 to 13, but not when 12 stays 12.
        var before = snapLevelAfterText.Text;
        snapLevelAfterText.Text = $"{reached.Level}";
        if (before != "" && before != snapLevelAfterText.Text) Motion.Swell(snapLevelAfterText);
        snapNextExpText.Text = $"あと{Math.Max(0, next.Exp - AddedExp)}";
        // Landing exactly on the last level is no waste. If it lies at 1000, 1000 locks the rows
        // without a warning, and 1050 locks them and colours the text.
        snapNextExpText.Color = AddedExp > next.Exp ? Palette.Warning : Palette.Label;
        snapExpSlider.Show(reached.Exp, next.Exp, AddedExp);
        return AddedExp >= next.Exp;
    }

    public void OnClickSnapStrength()
    {
        // A tap on the page already open does nothing, as SetDisplay would throw away the chosen
        // counts.
        if (IsSkillPage) SetDisplay(StrengthenType.SnapExp);
    }

    public void OnClickSkillLevelStrength()
    {
        if (!IsSkillPage) SetDisplay(StrengthenType.SkillLevel);
    }

    public static readonly Template Template = PopupFrames.Template<TeamEditStrengthenPopupWindow>("TeamEditStrengthenPopup", (popup, page) =>
    {
        page.PopupPage("スナップ強化", 18, list: true);
        var tabs = page.Row(8).Named("Tabs");
        (popup.snapExpTabButton, popup.skillLevelTabButton) = (tabs.TabButton("レベル", 416), tabs.TabButton("スキル", 416));
        popup.snapExpTabButton.button!.Clicked.Wire(popup.OnClickSnapStrength);
        popup.skillLevelTabButton.button!.Clicked.Wire(popup.OnClickSkillLevelStrength);
        popup.AddCard(page);
        var line = page.Area(840, 50).Named("Chosen");
        // The texts are empty here because they depend on the page, and SetDisplay fills them in.
        popup.itemKindSelectLabel = line.Text(Look.Label, "", Anchor.Left).Cover(8, 0, 0, 0);
        popup.itemKindSelectNumText = line.Text(Look.Number.Sized(34), "", Anchor.Right).Cover(0, 0, 10, 0);
        // As high on both pages.
        var items = page.List(18).Box(0, 0, 840, 448).Named("Items");
        popup.cellParent = items.Content;
        popup.itemNoneText = items.Text(Look.Name, "使えるアイテムがありません").At(Anchor.Top, 0, 170).Loose();
        popup.AddDecideButton(page, "強化する");
    });
}
