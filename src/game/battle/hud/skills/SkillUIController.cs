/*
 * Shows one skill slot: its icon, the turns it rests and whether it is selected. SetSkill fills
 * the slot and ToEmpty clears it, while SetSelected is set apart from both by the owner. Pictures
 * load later through a callback, and the icon field keeps outdated ones from being shown. A press
 * just reports the slot's number through OnSelectedHandler; the listener decides what follows.
 */
using Engine;

namespace Tessin;

/// <summary>One of the three skills to choose from, with the turns that it still rests.</summary>
public sealed class SkillUIController : VeskaBehaviour
{
    /// <summary>
    /// Counts from 1 and is also the position by which the owner looks up the member's skill.
    /// </summary>
    internal int no;
    internal Button button = null!;
    internal Image iconImage = null!, subIconImage = null!, selectedImage = null!;
    internal SceneObject recastObject = null!;
    internal Label recastCurrentValue = null!, recastMaxValue = null!;

    public readonly GameEvent<int> OnSelectedHandler = new();

    readonly LastAsked icon;
    Animator animator = null!;
    CharacterCards characterCards = null!;

    public SkillUIController() => icon = new(this);

    protected override void Awake()
    {
        (animator, characterCards) = (GetComponent<Animator>()!, ApplicationComponentManager.Get<CharacterCards>());
        (button.Interactable, recastObject.Active, selectedImage.Enabled) = (false, false, false);
    }

    public void SetSkill(BattleMember member, BattleSkill skill)
    {
        // A sealed member keeps slot 1 alone: with both skills rested, slot 1 can be used and slot
        // 2 can't.
        var canUse = skill.CanUse && (!member.HasBadStateSealed || no == 1);
        button.Interactable = canUse;
        animator.SetBool("CanUse", canUse);
        animator.SetBool("Exists", true);
        LoadIcon(member, skill);
        // Depends on the skill alone. A skill barred just by the seal is dark but shows no turns
        // to rest.
        recastObject.Active = !skill.CanUse;
        (recastCurrentValue.Text, recastMaxValue.Text) = ($"{skill.CurrentRecast}", $"{skill.Recast}");
    }

    void LoadIcon(BattleMember member, BattleSkill skill)
    {
        (iconImage.Enabled, subIconImage.Enabled) = (false, false);
        var (isWanted, textures) = (icon.Ask(), CommonTextureResourcesManager.Instance);
        // Needed because the icon depends on the weapon of the card's character. A member whose
        // card isn't found throws here.
        var weapon = characterCards.FindById(member.CardId).GetOrException().Character.Weapon;
        textures.LoadSkillIcon(skill.FixedSkill, weapon, (picture, subPicture) =>
        {
            // The slot has been given another skill or emptied since, so this picture is too late.
            if (!isWanted()) return;
            (iconImage.Sprite, iconImage.Color, iconImage.Enabled) = (picture, Palette.Soften(textures.GetSkillIconColor(skill.FixedSkill, member.ElementType)), true);
            // A skill may come without a second picture; the small icon then stays hidden.
            subPicture.Each(sub => (subIconImage.Sprite, subIconImage.Enabled) = (sub, true));
        });
    }

    public void ToEmpty()
    {
        // The result is dropped on purpose: asking outdates a load still under way, whose picture
        // would otherwise appear in the empty slot.
        icon.Ask();
        iconImage.Sprite = null;
        subIconImage.Sprite = null;
        iconImage.Enabled = false;
        subIconImage.Enabled = false;
        (button.Interactable, recastObject.Active, selectedImage.Enabled) = (false, false, false);
        animator.SetBool("Exists", false);
    }

    public void SetSelected(bool selected)
    {
        animator.SetBool("Selected", selected);
        selectedImage.Enabled = selected;
    }

    public void OnSelected() => OnSelectedHandler.Invoke(no);

    public static SkillUIController Build(Widget on, int no)
    {
        var place = on.Area(206, 206).Named($"Skill{no}");
        place.NoSkill();
        var (parts, skill) = (place.BattleSkill(), place.SceneObject.AddComponent<SkillUIController>());
        place.SceneObject.AddComponent<Animator>().Controller = Movements.SkillButton;
        skill.no = no;
        skill.button = parts.Icon.Button;
        skill.iconImage = parts.Icon.Picture;
        skill.subIconImage = parts.Icon.SubPicture;
        skill.selectedImage = parts.Icon.Selected;
        (skill.recastObject, skill.recastCurrentValue, skill.recastMaxValue) = (parts.Recast.SceneObject, parts.Now, parts.Whole);
        skill.button.Clicked.Wire(skill.OnSelected);
        return skill;
    }
}
