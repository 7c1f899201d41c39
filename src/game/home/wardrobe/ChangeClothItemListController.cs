/*
 * Builds a row of costume cells and keeps the choice among them. Initialize makes one cell per
 * part and directs its clicks to OnItemSelected, which marks the cell and then raises
 * OnChangeSelectedHandler. SetSelected marks by cloth number without raising it. The getters
 * search the cells for the chosen one, so a choice must be made before they are called.
 */
using Engine;

namespace Tessin;

/// <summary>A rail of costumes, one of which is always chosen.</summary>
public sealed class ChangeClothItemListController : VeskaBehaviour
{
    /// <summary>Carries a `ChangeClothItemController`.</summary>
    internal Template cellBase = null!;
    internal Transform cellParent = null!;

    List<ChangeClothItemController> changeClothItemControllers = [];

    /// <summary>After a pick of the player's.</summary>
    public GameEvent OnChangeSelectedHandler { get; } = new();

    /// <summary>Pictures and reactions may come later than the callback.</summary>
    public void Initialize(long characterId, List<CharacterPart> parts, string partName, Action callback)
    {
        changeClothItemControllers = [.. parts.Select(part =>
        {
            var item = cellBase.Instantiate(cellParent).GetComponent<ChangeClothItemController>()!;
            item.Initialize(characterId, part, partName);
            item.OnClickHandler = OnItemSelected;
            return item;
        })];
        // Runs before Initialize returns, once the cells exist, so the caller can already select
        // one in it.
        callback();
    }

    void OnItemSelected(ChangeClothItemController item)
    {
        // Comes before the event, so that listeners asking a getter find the new choice.
        ApplySelected(item);
        OnChangeSelectedHandler.Invoke();
    }

    void ApplySelected(ChangeClothItemController selected)
    {
        foreach (var item in changeClothItemControllers) item.SetSelected(item == selected);
    }

    public void SetSelected(int clothNo)
    {
        // With cells 1, 2 and 3, a call with 2 selects the second and releases the others. A
        // number that no cell has releases all of them.
        foreach (var item in changeClothItemControllers) item.SetSelected(item.GetClothNo() == clothNo);
    }

    public int GetSelectedClothNo() => Selected("not found selected item.").GetClothNo();
    public ActionCommand? GetSelectedReaction() => Selected("not found selected item.").GetReaction();
    public string GetSelectedBodyClothName() => Selected("not found selected body cloth item.").GetClothName();
    public string GetSelectedHeadClothName() => Selected("not found selected head cloth item.").GetHeadClothName();

    /// <summary>
    /// The first selected cell is taken. If none is, as on an empty rail, this throws with the
    /// caller's words.
    /// </summary>
    ChangeClothItemController Selected(string complaint) => changeClothItemControllers.Find(item => item.isSelected) ?? throw new InvalidOperationException(complaint);

    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;
}
