using Engine;

namespace Tessin;

/// A small picture of something the player has or gets. Pictures that come after their cell has gone are dropped.
public class ItemCellBaseController : VeskaBehaviour
{
    internal Image iconImage = null!, coverImage = null!;

    public virtual void LoadIconImage(long id) => LoadIconImage($"Textures/Items/{id}");

    protected void LoadIconImage(string path) => ResourcesManager.Instance.LoadAsync<Sprite>(path, sprite =>
    {
        if (!IsDestroyed) iconImage.Sprite = sprite;
    });

    public void SetCoverImage(bool enable) => coverImage.Enabled = enable;
}

/// An item and how many there are.
public class ItemCellController : ItemCellBaseController
{
    internal Label numberValue = null!;

    public virtual void SetItemCount(long count)
    {
        SetActiveItemCount(true);
        numberValue.Text = $"×{Math.Min(count, Items.DisplayableItemMax)}";
    }

    public void SetActiveItemCount(bool value) => numberValue.SceneObject.Active = value;

    public static readonly Template Template = Ui.Template<ItemCellController>("ItemCell", 120, 120, (cell, ui) =>
    {
        var parts = ui.Reward();
        (cell.iconImage, cell.numberValue) = (parts.Set(null).Picture, parts.Count);
        cell.coverImage = ui.Cover("", 24);
        cell.coverImage.Enabled = false;
    });
}
