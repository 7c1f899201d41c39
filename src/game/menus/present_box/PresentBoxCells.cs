/*
 * Holds the two kinds of rows in the present box, one for presents that wait and one for those
 * received. The base class fills in what both share, and its Build connects the labels when a
 * template is made. A waiting row also has a receive button and works out its remaining time anew
 * on each Update, while a received row shows a fixed time.
 */
using Engine;

namespace Tessin;

/// <summary>Something given to the player: what, how many, and what for.</summary>
public abstract class PresentBoxCellBaseController : VeskaBehaviour
{
    internal RewardIconController rewardIconController = null!;
    internal Label itemName = null!, itemCount = null!, itemDescription = null!;

    public void SetIcon(Rewards.Kind.Type rewardKind, long rewardId, long rewardCount) => rewardIconController.InitializeIcon(rewardKind, rewardId, rewardCount, false);
    public void SetName(string name) => itemName.Text = name;
    /// <summary>
    /// A single item shows no number; from 2 on it reads like x2.
    /// </summary>
    public void SetCount(long count) => itemCount.Text = count < 2 ? "" : $"x{count}";
    public void SetDescription(string description) => itemDescription.Text = description;

    private protected PresentLineParts Build(Widget ui, bool waits)
    {
        var line = ui.PresentLine(waits);
        rewardIconController = line.Icon.SceneObject.AddComponent<RewardIconController>();
        (itemName, itemCount, itemDescription) = (line.Name, line.Count, line.Description);
        return line;
    }
}

/// <summary>A present that waits.</summary>
public sealed class PresentBoxCellController : PresentBoxCellBaseController
{
    internal Label itemExpiry = null!;
    internal Button receiveButton = null!;

    DateTime? expiry;

    public void SetExpiry(string? expiry)
    {
        this.expiry = expiry == null ? null : DateTime.Parse(expiry);
        // Writes the text now, so that the row need not wait for its next frame.
        Update();
    }

    protected override void Update()
    {
        // The order of the cases matters. Without a date the difference is null, and the test for
        // zero or less must precede the others, since a negative span also has days that are not
        // 0. After that the largest unit that is not 0 is shown, rounded down: 2 days 23 hours
        // reads 2 days, and 40 seconds falls through to 1 minute.
        itemExpiry.Text = (expiry - GameManager.Now) switch
        {
            null => "受取期限　無期限",
            { Ticks: <= 0 } => "受取期限　終了",
            { Days: not 0 and var days } => $"受取期限　残り{days}日",
            { Hours: not 0 and var hours } => $"受取期限　残り{hours}時間",
            { Minutes: not 0 and var minutes } => $"受取期限　残り{minutes}分",
            _ => "受取期限　残り1分",
        };
    }

    /// <summary>
    /// Adds to the button's handlers rather than replacing them, so call it once per cell.
    /// </summary>
    public void SetOnReceiveClick(Action action) => receiveButton.Clicked.Add(action);

    public static readonly Template Template = Ui.Template<PresentBoxCellController>("PresentBoxCell", 920, 196, (cell, ui) =>
    {
        var line = cell.Build(ui, true);
        (cell.itemExpiry, cell.receiveButton) = (line.When.Words(), line.Button!);
    });
}

/// <summary>A present the player has had.</summary>
public sealed class PresentHistoryCellController : PresentBoxCellBaseController
{
    internal Label itemReceived = null!;

    public void SetReceived(string time) => itemReceived.Text = $"{DateTime.Parse(time):yyyy/MM/dd HH:mm} 受取済み";

    public static readonly Template Template = Ui.Template<PresentHistoryCellController>("PresentHistoryCell", 920, 196, (cell, ui) => cell.itemReceived = cell.Build(ui, false).When.Words());
}
