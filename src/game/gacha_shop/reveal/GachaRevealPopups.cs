/*
 * Holds two popups that go with a draw, one for a step reached and one for bonus presents, and the
 * cell that shows a single present. Each class has a static template whose builder creates the
 * labels and containers and stores them in the fields, so Set works only on an instance made from
 * that template. The bonus popup makes one cell for each present and leaves it to the cell to fill
 * itself in.
 */
using Engine;

namespace Tessin;

/// <summary>A draw in steps has come to the next one.</summary>
public sealed class GachaStepUpPopupWindow : OkPopupWindow
{
    internal Label beforeStepText = null!, afterStepText = null!;

    /// <summary>
    /// Both labels are built empty, so until this is called only the arrow between them has
    /// anything to show.
    /// </summary>
    public void Set(int beforeStep, int afterStep) => (beforeStepText.Text, afterStepText.Text) = ($"ステップ{beforeStep}", $"ステップ{afterStep}");

    public static readonly Template Template = PopupFrames.Template<GachaStepUpPopupWindow>("GachaStepUpPopup", (popup, page) =>
    {
        page.PopupPage("ステップアップ！", 30);
        page.Row(26).With(row =>
        {
            popup.beforeStepText = row.Text(Look.Heading.Sized(52).In(Palette.Note), "").Named("Before");
            row.Icon(Glyph.Right, 60, Palette.Coral);
            popup.afterStepText = row.Text(Look.Heading.Sized(68).In(Palette.Coral), "").Named("After");
        });
        page.OkButton(popup);
    });
}

/// <summary>What came with the cards.</summary>
public sealed class GachaBonusPopupWindow : OkPopupWindow
{
    internal Transform rewardContainer = null!;

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
        AudioManager.Instance.PlaySE(SEKey.SE_common008);
    }

    public void Set(IEnumerable<UserPresent> presents)
    {
        // Rows are added and earlier ones are not removed, so a second call on the same popup
        // would list its presents below the first ones.
        foreach (var present in presents) GachaBonusRewardCellController.Template.Instantiate(rewardContainer).GetComponent<GachaBonusRewardCellController>()!.Set(present);
    }

    public static readonly Template Template = PopupFrames.Template<GachaBonusPopupWindow>("GachaBonusPopup", (popup, page) =>
    {
        page.PopupPage("おまけプレゼント", 18, list: true);
        popup.rewardContainer = page.PopupRows(8).Transform;
        page.PopupMessage("プレゼントボックスに送りました。").Style = Look.Note.Sized(28);
        page.OkButton(popup);
    });
}

public sealed class GachaBonusRewardCellController : VeskaBehaviour
{
    internal RewardIconController iconController = null!;
    internal Label itemName = null!;

    public void Set(UserPresent present)
    {
        iconController.InitializeIcon(present.RewardKindType, present.RewardId, present.RewardCount, false);
        itemName.Text = $"{present.Name}×{present.RewardCount}";
    }

    public static readonly Template Template = Ui.Template<GachaBonusRewardCellController>("GachaBonusRewardCell", 808, 144, (cell, ui) =>
    {
        var line = ui.RewardLine();
        // The same for each present, which is why Set leaves it alone.
        line.Label.Text = "おまけ";
        (cell.iconController, cell.itemName) = (line.Icon.SceneObject.AddComponent<RewardIconController>(), line.Name.Wide(620));
    });
}
