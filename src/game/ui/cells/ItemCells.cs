using Engine;

namespace Tessin;

/// A small picture of something the player has or gets. Pictures that come after their cell has gone are dropped.
public class ItemCellBaseController : VeskaBehaviour
{
    internal Image iconImage = null!, coverImage = null!;

    public virtual void LoadIconImage(long id) => LoadIconImage($"Textures/Items/{id}");

    private protected void LoadIconImage(string path) => ResourcesManager.Instance.LoadAsync<Sprite>(path, Show);

    private protected void Show(Sprite? sprite)
    {
        if (!IsDestroyed) iconImage.Sprite = sprite;
    }

    public void SetCoverImage(bool enable) => coverImage.Enabled = enable;

    private protected static Template Make<T>(Icon? picture = null) where T : ItemCellBaseController, new() => Ui.Template<T>(typeof(T).Name, 120, 120, (cell, ui) =>
    {
        var parts = ui.Reward().Set(picture is { } icon ? Art.Get(icon, 77) : null);
        cell.iconImage = parts.Picture;
        if (cell is ItemCellController counted) counted.numberValue = parts.Count;
        cell.coverImage = ui.Cover("", 24);
        cell.coverImage.Enabled = false;
    });
}

/// An item and how many there are.
public class ItemCellController : ItemCellBaseController
{
    internal Label numberValue = null!;

    public virtual void SetItemCount(long count) => ShowCount(Math.Min(count, Items.DisplayableItemMax));

    private protected void ShowCount(long count)
    {
        SetActiveItemCount(true);
        numberValue.Text = $"×{count}";
    }

    public void SetActiveItemCount(bool value) => numberValue.SceneObject.Active = value;

    public static readonly Template Template = Make<ItemCellController>();
}

/// Money of any kind: one picture for all, and any number.
public abstract class MoneyCellController : ItemCellController
{
    public override void LoadIconImage(long id) { }
    public override void SetItemCount(long count) => ShowCount(count);
}

public sealed class CoinCellController : MoneyCellController
{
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
        CharacterPartIconResourcesManager.Instance.LoadIcon(part.CharacterId, part.ClothNo, part.ExistsBody ? "body" : "head", Show);
    }

    public static readonly Template Template = Make<CharacterPartCellController>();
}

public sealed class AccessoryCellController : ItemCellBaseController
{
    public override void LoadIconImage(long id) => LoadIconImage(ApplicationComponentManager.Get<Accessories>().FindById(id).GetOrException());
    public void LoadIconImage(Accessory accessory) => CommonTextureResourcesManager.Instance.LoadAccessoryIcon(accessory, Show);

    public static readonly Template Template = Make<AccessoryCellController>();
}

public sealed class CharacterCardCellController : ItemCellBaseController
{
    CardIconParts icon = null!;
    int level = 1, awakeningStep;

    public override void LoadIconImage(long id) => CharacterCardIconResourcesManager.Instance.LoadIconSprite(id, Show);

    /// To be told before the card.
    public void SetCharacterCardInfo(int level, int awakeningStep) => (this.level, this.awakeningStep) = (level, awakeningStep);

    public void SetCharcterCard(CharacterCard card) =>
        icon.Show(card.Rarity, card.ElementType, card.Character.Weapon.CategoryEnum, level, steps: card.PassiveSkills.Count > 0 ? awakeningStep : null);

    public static readonly Template Template = Ui.Template<CharacterCardCellController>("CharacterCardCell", 120, 120, (cell, ui) =>
    {
        cell.icon = ui.CardIcon(120);
        (cell.iconImage, cell.coverImage) = (cell.icon.Picture, cell.icon.Cover);
        (cell.coverImage.SceneObject.Active, cell.coverImage.Enabled) = (true, false);
    });
}
