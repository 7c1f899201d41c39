/*
 * Shows an accessory by its picture, level, main value, parameter marks and rarity. Take must hand
 * over the pieces first, since all other methods write into them. SetAccesory fills the texts and
 * leaves the rest to ShowKind, while the picture is asked for separately through LoadIconImage.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Tessin;

/// <summary>Something that heroines wear, as new ones are.</summary>
public class AccessoryCellController : ItemCellBaseController
{
    /// <summary>Empty until the cell is seen, in lists.</summary>
    [AllowNull] internal GoodsIconParts parts = null;

    public override void LoadIconImage(long id) => LoadIconImage(ApplicationComponentManager.Get<Accessories>().FindById(id).GetOrException());
    public void LoadIconImage(Accessory accessory) => CommonTextureResourcesManager.Instance.LoadAccessoryIcon(accessory, Await());

    public void SetAccesory(Accessory accessory)
    {
        (parts.Level.Text, parts.MainParameterValue.Text) = ("LV 1", $"+{accessory.MinMain}");
        ShowKind(accessory, accessory.SubParameterType.IsDefined);
    }

    /// <summary>
    /// A small icon hides the second parameter even where there is one. Its type is read only when
    /// hasSubParameter is true; for Atk the label becomes +攻撃UP.
    /// </summary>
    private protected void ShowKind(Accessory accessory, bool hasSubParameter)
    {
        SetMainParameterType(accessory.MainParameterType);
        parts.SubParameterObject.Active = hasSubParameter && !parts.IsSmall;
        if (hasSubParameter) parts.SubParameterLabel.Text = $"+{GetParameterTypeLabel(accessory.SubParameterType.Get())}UP";
        SetRarity(accessory.Rarity);
    }

    public void SetMainParameterType(Parameters.Type type)
    {
        // The label is dropped: the call matters only because it throws for a type it does not
        // know.
        GetParameterTypeLabel(type);
        // Types after Def leave the mark's sprite untouched.
        if (type <= Parameters.Type.Def) parts.MainParameterTypeImage.Sprite = Skins.ParameterMark((int)type);
    }

    public string GetParameterTypeLabel(Parameters.Type type) => type switch
    {
        Parameters.Type.Hp => "HP",
        Parameters.Type.Atk => "攻撃",
        Parameters.Type.Def => "防御",
        Parameters.Type.Spd => "速度",
        Parameters.Type.Luk => "幸運",
        _ => throw new InvalidOperationException("This type is not found. type:" + type),
    };

    /// <summary>
    /// The frame depends on rarity and the icon's size, the ground on rarity alone.
    /// </summary>
    public void SetRarity(int rarity) => (parts.RarityFrameImage.Sprite, parts.RarityBgImage.Sprite) = (Skins.CardFrame(rarity, parts.Size), Skins.GoodsGround(rarity));

    /// <summary>
    /// The base class loads into iconImage, so it has to be the same image as the one in parts.
    /// </summary>
    private protected void Take(GoodsIconParts parts) => (this.parts, iconImage) = (parts, parts.IconImage);

    public static readonly Template Template = Ui.Template<AccessoryCellController>("AccessoryCell", 120, 120, (cell, ui) =>
    {
        cell.Take(ui.GoodsIcon(120));
        cell.AddCover(ui, 16);
    });
}
