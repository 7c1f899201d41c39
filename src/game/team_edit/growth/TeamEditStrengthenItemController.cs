/*
 * One row of the strengthening popup, with an item and the count chosen of it. The buttons change
 * the count through Choose, which tells the popup; the popup then works out the totals over all
 * rows and calls CountSetting on each, so a row redraws its stepper only on that way back.
 */
using Engine;

namespace Tessin;

/// <summary>An item with which cards are strengthened, and how many of it.</summary>
public sealed class TeamEditStrengthenItemController : VeskaBehaviour
{
    internal MaterialParts parts = null!;
    internal StepperParts stepper = null!;

    TeamEditStrengthenPopupWindow parentWindow = null!;

    public UserItem userItem { get; private set; } = null!;
    public int SelectCount { get; private set; }
    public Button RightButton => stepper.More;

    /// <summary>On the page of the skills it brings none.</summary>
    public long currentAddExp => IsSkillPage ? 0 : userItem.Item.Value * SelectCount;

    bool IsSkillPage => parentWindow.currentStrengthenType == TeamEditConst.StrengthenType.SkillLevel;

    public void Initialize(TeamEditStrengthenPopupWindow parentWindow, UserItem userItem)
    {
        (this.parentWindow, this.userItem, SelectCount) = (parentWindow, userItem, 0);
        parts.Show(userItem.Item, userItem.ItemCount);
    }

    /// <summary>Full where one more would be too many or isn't there.</summary>
    public void CountSetting(bool canAdd)
    {
        // A row at 0 isn't shown as full when other rows have reached the last level; canAdd alone
        // locks its buttons.
        var isFull = SelectCount == userItem.ItemCount
            || (IsSkillPage ? SelectCount >= parentWindow.SkillLevelUpPossibleTotal : SelectCount > 0 && parentWindow.AddedExp >= parentWindow.Levels.MaxLevel.Exp);
        stepper.Show(SelectCount, isFull);
        // Show has to come first: this only narrows what it has allowed.
        stepper.More.Interactable &= canAdd;
        stepper.Most!.Interactable = canAdd;
    }

    public void OnClickLeft() => Choose(SelectCount - 1);
    public void OnClickRight() => Choose(SelectCount + 1);
    public void OnClickReset() => Choose(0);

    /// <summary>As many as still do some good.</summary>
    public void OnClickMax()
    {
        // What is missing without this row's own share. With the last level at 1000, 800 reached
        // and 300 of it from here, rest is 500, and items worth 200 make (500 + 199) / 200 = 3,
        // rounded up. It falls below 0 when the other rows are already past the end, hence the
        // lower bound.
        var rest = parentWindow.Levels.MaxLevel.Exp - parentWindow.AddedExp + currentAddExp;
        Choose((int)Math.Min(userItem.ItemCount, IsSkillPage ? parentWindow.SkillLevelUpPossibleTotal : Math.Max(0, (rest + userItem.Item.Value - 1) / userItem.Item.Value)));
    }

    void Choose(int count)
    {
        SelectCount = count;
        parentWindow.ValueChangedHandler();
    }

    public static readonly Template Template = Ui.Template<TeamEditStrengthenItemController>("TeamEditStrengthenItem", 840, 124, (row, ui) =>
    {
        row.parts = ui.Material(needed: false);
        row.stepper = row.parts.Root.Stepper();
        row.stepper.Root.At(Anchor.Right, 18, 6);
        row.stepper.Less.Clicked.Wire(row.OnClickLeft);
        row.stepper.More.Clicked.Wire(row.OnClickRight);
        row.stepper.Most!.Clicked.Wire(row.OnClickMax);
        row.stepper.None!.Clicked.Wire(row.OnClickReset);
    });
}
