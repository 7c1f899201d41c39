/*
 * Keeps small badges for rarity, level, element and weapon in step with their values. A property
 * setter goes through Set, which compares old and new, marks the badge outdated on a change and
 * lets UpdateView call the subclass's Draw at once, even while the badge is hidden. Turning
 * Visibility on also calls UpdateView, for a badge still marked by then. Sprites and styles must
 * be in place before the first value, because Draw reads them.
 */
using Engine;

namespace Tessin;

/// <summary>A small sign that shows one value. It is drawn anew only when that has changed.</summary>
public abstract class InfoController : VeskaBehaviour
{
    private protected bool isOutdated;

    public bool Visibility
    {
        get;
        set
        {
            Show(field = value);
            if (value) UpdateView();
        }
    }

    public void UpdateView()
    {
        if (!isOutdated) return;
        isOutdated = false;
        Draw();
    }

    private protected void Set<T>(ref T held, T value)
    {
        // The `|=` keeps a mark that is already there, such as the one ElementInfoController
        // starts with, even when the value is the same.
        isOutdated |= !EqualityComparer<T>.Default.Equals(held, value);
        // Stored before UpdateView, since Draw reads the value back through the property.
        held = value;
        UpdateView();
    }

    /// <summary>
    /// Switches the whole object; most badges override it to switch just their picture or text.
    /// </summary>
    private protected virtual void Show(bool visible) => SceneObject.Active = visible;
    private protected abstract void Draw();
}

public sealed class RarityInfoController : InfoController
{
    internal Image rarityImage = null!;
    /// <summary>From one star upwards.</summary>
    internal IReadOnlyList<Sprite> raritySprites = [];

    public int Rarity { get; set => Set(ref field, value); }

    private protected override void Show(bool visible) => rarityImage.SceneObject.Active = visible;
    /// <summary>
    /// One star is index 0. The initial 0 is never drawn, because setting 0 again is no change.
    /// </summary>
    private protected override void Draw() => rarityImage.Sprite = raritySprites[Rarity - 1];
}

public sealed class LevelInfoController : InfoController
{
    internal Label levelText = null!;
    internal TextStyle normalNumFont = null!, maxNumFont = null!;

    public int Level { get; set => Set(ref field, value); }
    public bool IsMax { get; set => Set(ref field, value); }

    private protected override void Show(bool visible) => levelText.SceneObject.Active = visible;
    /// <summary>
    /// Level and IsMax each redraw on their own change: going from 9 to a highest level of 10 draws
    /// "LV10" in the normal style first, then in the other once IsMax is set.
    /// </summary>
    private protected override void Draw() => (levelText.Text, levelText.Style) = ($"LV{Level}", IsMax ? maxNumFont : normalNumFont);
}

public sealed class ElementInfoController : InfoController
{
    internal Image elementImage = null!;
    /// <summary>In the order of the elements.</summary>
    internal IReadOnlyList<Sprite> elementSprites = [];

    // Fire is a value like any other, and the first.
    public ElementInfoController() => isOutdated = true;

    public Elements.Type ElementType { get; set => Set(ref field, value); }

    private protected override void Show(bool visible) => elementImage.SceneObject.Active = visible;

    private protected override void Draw()
    {
        // An element beyond the list keeps the former sprite. The mark is cleared all the same, so
        // the list must be filled before the first draw.
        if ((int)ElementType < elementSprites.Count) elementImage.Sprite = elementSprites[(int)ElementType];
    }
}

public sealed class WeaponInfoController : InfoController
{
    internal Image weaponImage = null!;
    /// <summary>By category, from 1.</summary>
    internal IReadOnlyList<Sprite> weaponSprites = [];
    internal Label? weaponText;

    public Weapon? Weapon { get; set => Set(ref field, value); }

    /// <summary>Of badges that have one.</summary>
    public string WeaponText
    {
        get => weaponText?.Text ?? "";
        set
        {
            if (weaponText != null) weaponText.Text = value;
        }
    }

    private protected override void Show(bool visible)
    {
        weaponImage.SceneObject.Active = visible;
        if (weaponText != null) weaponText.SceneObject.Active = visible;
    }

    /// <summary>
    /// Category 1 is index 0. Weapon may start as null, but must not go back to null once set, as
    /// that change would be drawn.
    /// </summary>
    private protected override void Draw() => weaponImage.Sprite = weaponSprites[(int)Weapon!.CategoryEnum - 1];
}

/// <summary>A helping card fights with the same weapon as the main one.</summary>
public sealed class RevisionBlowInfoController : InfoController
{
    internal Image revisionWeaponIcon = null!;
    /// <summary>By category, from 1.</summary>
    internal IReadOnlyList<Sprite> revisionWeaponIcons = [];

    public Weapons.Category WeaponCategory { get; set => Set(ref field, value); }

    private protected override void Draw() => revisionWeaponIcon.Sprite = revisionWeaponIcons[(int)WeaponCategory - 1];
}
