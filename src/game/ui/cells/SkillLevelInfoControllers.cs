/*
 * Lists the levels of a skill as rows of a number and a description. SetSkillLevelInfo
 * instantiates one row from the template below the list and fills it; rows pile up in the order of
 * the calls, so Reset has to come before another skill is listed.
 */
using Engine;

namespace Tessin;

/// <summary>What one level of a skill adds.</summary>
public sealed class SkillLevelInfoController : VeskaBehaviour
{
    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    internal Label levelLabel = null!, description = null!;

    public void SetLevel(int level) => levelLabel.Text = $"LV{level}";
    public void SetDescription(string description) => this.description.Text = description;

    /// <summary>Levels that are still to come are grey.</summary>
    public void SetTextColor(bool active, Color color) => (levelLabel.Color, description.Color) = active ? (color, Color.White) : (grey, grey);

    /// <summary>
    /// The number takes 88 of the row's width and the description starts at 92; its 888 end exactly
    /// at the row's 980, so these widths change together.
    /// </summary>
    public static readonly Template Template = Ui.Template<SkillLevelInfoController>("SkillLevel", 980, 46, (row, ui) =>
        (row.levelLabel, row.description) = (ui.Text(Look.Number.Sized(29), "", Anchor.Left).Box(0, 0, 88, 44), ui.Text(Look.SmallBody.Sized(28), "", Anchor.Left).Box(92, 0, 888, 44)));
}

/// <summary>The levels of a skill, one below the other.</summary>
public sealed class SkillLevelInfoListController : VeskaBehaviour
{
    public void SetSkillLevelInfo(int level, Color color, string description, bool active)
    {
        var row = SkillLevelInfoController.Template.Instantiate(Transform).GetComponent<SkillLevelInfoController>()!;
        row.SetLevel(level);
        row.SetDescription(description);
        row.SetTextColor(active, color);
    }

    public void Reset() => DestroyChilds();
}
