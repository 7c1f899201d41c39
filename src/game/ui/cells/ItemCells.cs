/*
 * Small cells with a picture, and for some a count, which share their loading and their look.
 * LoadIconImage hands the loader a callback from Await; derived cells override it to choose where
 * the picture comes from. Make builds the common template and wires the image, the cover and, for
 * counted cells, the number, so a cell has to come from a template before it is filled.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Tessin;

/// <summary>A small picture of something the player has or gets.</summary>
public class ItemCellBaseController : VeskaBehaviour
{
    [AllowNull] internal Image iconImage = null, coverImage = null;

    readonly LastAsked icon;

    /// <summary>
    /// Made in the constructor because a field initializer cannot use the instance.
    /// </summary>
    public ItemCellBaseController() => icon = new(this);

    public virtual void LoadIconImage(long id) => LoadIconImage($"Textures/Items/{id}");

    private protected void LoadIconImage(string path) => ResourcesManager.Instance.LoadAsync<Sprite>(path, Await());

    /// <summary>The cell's place stays empty until its picture comes.</summary>
    private protected Action<Sprite?> Await()
    {
        iconImage.Enabled = false;
        // If a second picture is asked for while the first is loading, the first callback holds
        // number 1 against a count of 2, and its sprite is dropped.
        var isWanted = icon.Ask();
        return sprite =>
        {
            if (isWanted()) (iconImage.Sprite, iconImage.Enabled) = (sprite, true);
        };
    }

    public void SetCoverImage(bool enable) => coverImage.Enabled = enable;

    /// <summary>
    /// Without a picture the frame stays empty until LoadIconImage fills it; money cells get theirs
    /// here, once.
    /// </summary>
    private protected static Template Make<T>(Icon? picture = null, bool isPhoto = false) where T : ItemCellBaseController, new() => Ui.Template<T>(typeof(T).Name, 120, 120, (cell, ui) =>
    {
        var parts = ui.Reward().Set(picture is { } icon ? Art.Get(icon, 77) : null);
        cell.iconImage = parts.Picture;
        if (isPhoto) parts.Picture.Cover(10, 10, 10, 10).Radius = 16;
        // Also true for the money cells, which derive from it. Other cells have no number to wire.
        if (cell is ItemCellController counted) counted.numberValue = parts.Count;
        cell.AddCover(ui, 24);
    });

    private protected void AddCover(Widget ui, float radius)
    {
        coverImage = ui.Cover("", radius);
        coverImage.Enabled = false;
    }
}

/// <summary>An item and how many there are.</summary>
public class ItemCellController : ItemCellBaseController
{
    internal Label numberValue = null!;

    /// <summary>
    /// Items stop at the displayable maximum; MoneyCellController overrides this to show the full
    /// amount.
    /// </summary>
    public virtual void SetItemCount(long count) => ShowCount(Math.Min(count, Items.DisplayableItemMax));

    /// <summary>
    /// Six characters, the × included, fit at full size: 12345 keeps it, while 12345678 makes nine
    /// and shrinks to 6/9. The factor applies to the style's size, not the current one, so repeated
    /// calls do not shrink it further.
    /// </summary>
    private protected void ShowCount(long count)
    {
        SetActiveItemCount(true);
        numberValue.Text = $"×{count}";
        // Long amounts are written smaller, so that they stay in the cell.
        numberValue.FontSize = numberValue.Style.Size * Math.Min(1, 6f / numberValue.Text.Length);
    }

    public void SetActiveItemCount(bool value) => numberValue.SceneObject.Active = value;

    public static readonly Template Template = Make<ItemCellController>();
}

/// <summary>Money of any kind: one picture for all, and any number.</summary>
public abstract class MoneyCellController : ItemCellController
{
    /// <summary>
    /// The template has already set the picture; the inherited method would hide it and look for an
    /// item with this id.
    /// </summary>
    public override void LoadIconImage(long id) { }
    public override void SetItemCount(long count) => ShowCount(count);
}

public sealed class CoinCellController : MoneyCellController
{
    /// <summary>
    /// Hides the inherited Template, which would make a plain ItemCellController.
    /// </summary>
    public new static readonly Template Template = Make<CoinCellController>(Icon.Gem);
}

public sealed class GoldCellController : MoneyCellController
{
    public new static readonly Template Template = Make<GoldCellController>(Icon.Coin);
}

public sealed class FriendPointCellController : MoneyCellController
{
    public new static readonly Template Template = Make<FriendPointCellController>(Icon.Clover);
}

public sealed class LoginBonusPackCellController : ItemCellBaseController
{
    public override void LoadIconImage(long id) => LoadIconImage($"Textures/LoginBonusPacks/{id}");

    public static readonly Template Template = Make<LoginBonusPackCellController>();
}

public sealed class CharacterPartCellController : ItemCellBaseController
{
    public override void LoadIconImage(long id)
    {
        var part = ApplicationComponentManager.Get<CharacterParts>().FindById(id).GetOrException();
        // A part with a body is pictured by the body, any other by the head.
        CharacterPartIconResourcesManager.Instance.LoadIcon(part.CharacterId, part.ClothNo, part.ExistsBody ? "body" : "head", Await());
    }

    public static readonly Template Template = Make<CharacterPartCellController>(isPhoto: true);
}
