using Engine;

namespace Tessin;

/// A rail of costumes, one of which is always chosen.
public sealed class ChangeClothItemListController : VeskaBehaviour
{
    /// Carries a `ChangeClothItemController`.
    internal Template cellBase = null!;
    internal Transform cellParent = null!;

    List<ChangeClothItemController> changeClothItemControllers = [];

    /// After a pick of the player's.
    public GameEvent OnChangeSelectedHandler { get; } = new();

    /// Pictures and reactions may come later than the callback.
    public void Initialize(long characterId, List<CharacterPart> parts, string partName, Action callback)
    {
        changeClothItemControllers = [.. parts.Select(part =>
        {
            var item = cellBase.Instantiate(cellParent).GetComponent<ChangeClothItemController>()!;
            item.Initialize(characterId, part, partName);
            item.OnClickHandler = OnItemSelected;
            return item;
        })];
        callback();
    }

    void OnItemSelected(ChangeClothItemController item)
    {
        ApplySelected(item);
        OnChangeSelectedHandler.Invoke();
    }

    void ApplySelected(ChangeClothItemController selected)
    {
        foreach (var item in changeClothItemControllers) item.SetSelected(item == selected);
    }

    public void SetSelected(int clothNo)
    {
        foreach (var item in changeClothItemControllers) item.SetSelected(item.GetClothNo() == clothNo);
    }

    public int GetSelectedClothNo() => Selected("not found selected item.").GetClothNo();
    public ActionCommand? GetSelectedReaction() => Selected("not found selected item.").GetReaction();
    public string GetSelectedBodyClothName() => Selected("not found selected body cloth item.").GetClothName();
    public string GetSelectedHeadClothName() => Selected("not found selected head cloth item.").GetHeadClothName();

    ChangeClothItemController Selected(string complaint) => changeClothItemControllers.Find(item => item.isSelected) ?? throw new InvalidOperationException(complaint);

    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;
}
