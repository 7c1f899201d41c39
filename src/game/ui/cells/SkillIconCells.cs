/*
 * Shows a skill on an icon with its lock, chosen mark and level or pattern, and passes on taps and
 * long presses. Drive adds a cell to parts that are already built and wires the button. Setting a
 * skill first empties the icon through Initialize, then stores the skill, unlocks the icon and
 * asks for pictures. These arrive in a callback, so both kinds of cell use the base's `icon`: a
 * new Ask makes earlier requests unwanted, and the callback checks this before it touches an
 * image.
 */
using Engine;

namespace Tessin;

/// <summary>What the icons of skills have in common: taps, long presses, a lock and a mark for the chosen one.</summary>
public abstract class AbilityIconCellController<TCell> : VeskaBehaviour where TCell : AbilityIconCellController<TCell>
{
    internal Image lockImage = null!;
    internal Image? selectedImage;
    internal Button button = null!;

    private protected readonly LastAsked icon;
    LongPressEventTrigger? press;

    /// <summary>
    /// A field initializer can't use `this`, so the field is set here.
    /// </summary>
    protected AbilityIconCellController() => icon = new(this);

    /// <summary>
    /// Listeners get the concrete cell through a cast to TCell. It holds only while a subclass
    /// names itself as TCell; the constraint alone would let it name a sibling.
    /// </summary>
    public readonly GameEvent<TCell> onTap = new(), onLongPressEnter = new(), onLongPressExit = new();

    /// <summary>
    /// An icon without a frame image is never selected, even after SetSelected(true).
    /// </summary>
    public bool IsSelected => selectedImage is { Enabled: true };
    public bool IsLocked => lockImage.Enabled;

    /// <summary>Without a skill, and locked.</summary>
    public virtual void Initialize()
    {
        // The former skill's pictures may still be on their way.
        icon.Ask();
        button.Interactable = false;
        SetSelected(false);
        SetLocked(true);
    }

    public void SetSelected(bool selected)
    {
        if (selectedImage != null) selectedImage.Enabled = selected;
    }

    public virtual void SetLocked(bool locked) => lockImage.Enabled = locked;

    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;

    /// <summary>The end of a long press is no tap.</summary>
    public void OnTap()
    {
        // Without an attached trigger `press` is null, the pattern fails and every click counts as
        // a tap.
        if (press is not { WasLong: true }) onTap.Invoke((TCell)this);
    }

    /// <summary>
    /// Call it after Wire, which sets `button`, and once per cell: each call adds another trigger
    /// with its own subscriptions.
    /// </summary>
    public void AttachLongPressEventComponent()
    {
        press = button.SceneObject.AddComponent<LongPressEventTrigger>();
        press.onLongPress.Add(OnLongPress);
        press.onPressExit.Add(OnPressExit);
    }

    public void OnLongPress() => onLongPressEnter.Invoke((TCell)this);
    public void OnPressExit() => onLongPressExit.Invoke((TCell)this);

    private protected void Wire(Button button)
    {
        this.button = button;
        button.Clicked.Wire(OnTap);
    }
}

/// <summary>One of a card's three skills.</summary>
public sealed class SkillIconCellController : AbilityIconCellController<SkillIconCellController>
{
    internal Image iconImage = null!, subIconImage = null!;
    internal Label levelText = null!, levelMaxText = null!;

    CharacterCard characterCard = null!;
    Character character = null!;

    public FixedSkill? FixedSkill { get; set; }

    /// <summary>Every new skill clears it.</summary>
    public bool ShowLevelText
    {
        get;
        // The field is assigned before the call, because SetLevelText reads ShowLevelText again.
        set => SetLevelText(field = value);
    }

    public override void Initialize()
    {
        FixedSkill = null;
        (iconImage.OverridingSprite, subIconImage.OverridingSprite) = (null, null);
        (iconImage.Enabled, subIconImage.Enabled, ShowLevelText) = (false, false, false);
        // The base calls SetLocked(true), which lands in the override below and so hides the level
        // labels as well.
        base.Initialize();
    }

    public void SetSkill(UserCharacterCard userCharacterCard, Option<FixedSkill> fixedSkill) =>
        SetSkill(userCharacterCard.CharacterCard, userCharacterCard.CharacterCard.Character, fixedSkill);
    public void SetSkill(UserCharacterCard userCharacterCard, FixedSkill fixedSkill) =>
        SetSkill(userCharacterCard.CharacterCard, userCharacterCard.CharacterCard.Character, fixedSkill);

    public void SetSkill(CharacterCard characterCard, Character character, Option<FixedSkill> fixedSkill)
    {
        Initialize();
        // An empty option leaves the icon blank and locked. Otherwise `skill` is a plain
        // FixedSkill, so this goes to the overload below and not back into this one.
        fixedSkill.Each(skill => SetSkill(characterCard, character, skill));
    }

    public void SetSkill(CharacterCard characterCard, Character character, FixedSkill fixedSkill)
    {
        Initialize();
        FixedSkill = fixedSkill;
        this.characterCard = characterCard;
        this.character = character;
        button.Interactable = true;
        // Initialize has just cleared ShowLevelText, so unlocking shows no level yet. A screen
        // that wants it sets ShowLevelText to true after SetSkill.
        SetLocked(false);
        SetIconImage();
    }

    public override void SetLocked(bool locked)
    {
        base.SetLocked(locked);
        SetLevelText(!locked);
    }

    public void SetLevelText(bool show)
    {
        // The level needs all three: the request, the wish kept in ShowLevelText and a skill.
        // Failing one, both labels go dark.
        if (show && ShowLevelText && FixedSkill != null) SetLevel(FixedSkill.Level);
        else (levelText.Enabled, levelMaxText.Enabled) = (false, false);
    }

    public void SetLevel(int level)
    {
        // FixedSkill must be set. The highest level comes from the skill's entry in Skills: if
        // that is 10, level 9 shows "LV 9", while level 10 shows only the max label.
        var isMax = level == ApplicationComponentManager.Get<Skills>().FindById(FixedSkill!.Id).GetOrException().MaxLevel.Level;
        (levelText.Text, levelText.Enabled, levelMaxText.Enabled) = ($"LV {level}", !isMax, isMax);
    }

    public void SetIconImage()
    {
        // Reads the skill, card and character that SetSkill stored, so it has to come after them.
        var (skill, isWanted) = (FixedSkill!, icon.Ask());
        CommonTextureResourcesManager.Instance.LoadSkillIcon(skill, character.Weapon, (picture, subPicture) =>
        {
            if (!isWanted()) return;
            (iconImage.OverridingSprite, iconImage.Enabled) = (picture, true);
            // The card is read from the field only now. It still belongs to `skill`, because
            // SetSkill replaces it only after Initialize has made this request unwanted.
            iconImage.Color = Palette.Soften(CommonTextureResourcesManager.Instance.GetSkillIconColor(skill, characterCard.ElementType));
            // Without a second picture the small image stays off, as Initialize left it.
            subPicture.Each(sub => (subIconImage.OverridingSprite, subIconImage.Enabled) = (sub, true));
        });
    }

    /// <summary>Lets the icon drive a part of a screen.</summary>
    public static SkillIconCellController Drive(SkillIconParts parts)
    {
        var cell = parts.Root.SceneObject.AddComponent<SkillIconCellController>();
        cell.iconImage = parts.Picture;
        cell.subIconImage = parts.SubPicture;
        cell.lockImage = parts.Lock;
        cell.selectedImage = parts.Selected;
        cell.levelText = parts.Level;
        cell.levelMaxText = parts.LevelMax;
        cell.Wire(parts.Button);
        return cell;
    }
}

/// <summary>The skill with which a leader helps her team: a sign of what it raises, one to three things.</summary>
public sealed class LeaderSkillIconCellController : AbilityIconCellController<LeaderSkillIconCellController>
{
    internal Image baseImage = null!, flagImage = null!, arrowImage = null!;
    /// <summary>The places for one, two and three things.</summary>
    internal Image[][] layouts = [];

    public PassiveSkill? PassiveSkill { get; set; }

    public override void Initialize()
    {
        PassiveSkill = null;
        SetGround(false);
        // All layouts are cleared, not just one, since the former skill may have filled another
        // than the next will.
        foreach (var image in layouts.SelectMany(layout => layout)) (image.OverridingSprite, image.Enabled) = (null, false);
        base.Initialize();
    }

    void SetGround(bool enabled) => (baseImage.Enabled, flagImage.Enabled, arrowImage.Enabled) = (enabled, enabled, enabled);

    public void SetLeaderSkill(Option<PassiveSkill> passiveSkill)
    {
        Initialize();
        passiveSkill.Each(skill =>
        {
            (PassiveSkill, button.Interactable) = (skill, true);
            SetLocked(false);
            SetIconImage();
        });
    }

    public void SetIconImage()
    {
        var isWanted = icon.Ask();
        baseImage.Color = CommonTextureResourcesManager.Instance.GetLeaderSkillIconColor(PassiveSkill!);
        // The coloured ground shows at once; the signs on it follow when they are loaded.
        SetGround(true);
        CommonTextureResourcesManager.Instance.LoadLeaderSkillIcon(PassiveSkill!, (first, second, third) =>
        {
            if (!isWanted()) return;
            List<Sprite?> sprites = [first];
            if (second.IsDefined) sprites.Add(second.Get());
            if (third.IsDefined) sprites.Add(third.Get());
            // The number of signs picks the layout: a first and a second make 2, so layouts[1] and
            // its two images are used. The first is counted even when it is null, so the index
            // runs from 0 to 2.
            foreach (var (image, sprite) in layouts[sprites.Count - 1].Zip(sprites)) (image.OverridingSprite, image.Enabled) = (sprite, true);
        });
    }

    /// <summary>Lets the icon drive a part of a screen.</summary>
    public static LeaderSkillIconCellController Drive(LeaderIconParts parts)
    {
        var cell = parts.Root.SceneObject.AddComponent<LeaderSkillIconCellController>();
        cell.baseImage = parts.Ground;
        cell.flagImage = parts.Flag;
        cell.arrowImage = parts.Arrow;
        cell.lockImage = parts.Lock;
        cell.selectedImage = parts.Selected;
        // The order matters, as SetIconImage finds a layout by the number of signs less one.
        cell.layouts = [parts.One, parts.Two, parts.Three];
        cell.Wire(parts.Button);
        return cell;
    }
}
