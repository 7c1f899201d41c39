/*
 * Shows the stories of the player's cards as cells in a list. Unlike a love story's cell, a cell
 * here is filled from the player's own record, and the story and its card's name are reached
 * through that. The tap goes to the callback given to Set, with the cell as its argument, and the
 * list controller makes and destroys the cells.
 */
using Engine;

namespace Tessin;

/// <summary>The story of one of the player's cards.</summary>
public sealed class SnapStoryCellController : VeskaBehaviour
{
    internal Label snapName = null!, storyTitle = null!, readText = null!;
    internal SceneObject newObject = null!, lockObject = null!, readedCheckObject = null!;

    /// <summary>
    /// Does nothing until Set has run, so an unfilled cell can be tapped without harm.
    /// </summary>
    Action<SnapStoryCellController> onTap = _ => { };

    [Unsaved] public CharacterCardStory CharacterCardStory { get; private set; } = null!;
    [Unsaved] public Option<UserCharacterCardStory> UserCharacterCardStoryOption { get; private set; } = new None<UserCharacterCardStory>();

    /// <summary>
    /// Takes the record itself, so the caller must have one. It is wrapped in an option that the
    /// tap's handler unwraps again.
    /// </summary>
    public void Set(UserCharacterCardStory mine, Action<SnapStoryCellController> onTap)
    {
        (CharacterCardStory, UserCharacterCardStoryOption, this.onTap) = (mine.CharacterCardStory, Option.Some(mine), onTap);
        (snapName.Text, storyTitle.Text) = (CharacterCardStory.CharacterCard.Name, CharacterCardStory.Title);
        // ReadCount alone decides: 0 shows NEW and 未読, 1 or more shows the check and 既読.
        var isRead = mine.ReadCount > 0;
        (newObject.Active, readedCheckObject.Active, readText.Text) = (!isRead, isRead, isRead ? "既読" : "未読");
        lockObject.Active = !UserCharacterCardStoryOption.IsDefined;
    }

    public void OnTap() => onTap(this);

    public static readonly Template Template = Ui.Template<SnapStoryCellController>("SnapStoryCell", 1016, 176, (cell, ui) =>
    {
        var paper = ui.StoryCell();
        paper.Clicked.Wire(cell.OnTap);
        cell.storyTitle = paper.Text(Look.Name.Sized(36), "", Anchor.Left).Box(44, 34, 740, 58);
        cell.snapName = paper.Text(Look.Note, "", Anchor.Left).Box(44, 96, 740, 44);
        cell.readText = paper.Text(Look.Label, "").At(Anchor.Right, 44, 30);
        cell.readedCheckObject = paper.Icon(Glyph.Check, 56, Palette.Mint).At(Anchor.Right, 46, -22).Hidden().SceneObject;
        cell.newObject = paper.Flag("NEW").At(16, -10).Hidden().SceneObject;
        cell.lockObject = paper.Cover("", 30).With(cover => cover.Icon(Icon.Lock, 100).At(Anchor.Center)).Hidden().SceneObject;
    });
}

/// <summary>The list of them.</summary>
public sealed class SnapStoryCellListController : VeskaBehaviour
{
    internal Template cellTemplate = null!;

    readonly List<SnapStoryCellController> cells = [];

    /// <summary>
    /// Appends one cell below this object and does not clear first, so the caller decides when a
    /// new list begins.
    /// </summary>
    public void SetCellList(UserCharacterCardStory story, Action<SnapStoryCellController> onTap)
    {
        var cell = cellTemplate.Instantiate(Transform).GetComponent<SnapStoryCellController>()!;
        cell.Set(story, onTap);
        cells.Add(cell);
    }

    /// <summary>
    /// Both steps belong together: the list drops its references, and the objects on the screen are
    /// destroyed.
    /// </summary>
    public void Clear()
    {
        cells.Clear();
        DestroyChilds();
    }
}
