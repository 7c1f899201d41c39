/*
 * Puts a passive skill's description into a label and shows or hides a lock object with it. Both
 * SetPassiveSkill overloads and SetDefault end in SetLocked and SetDescription, and no skill is
 * kept, so the last call decides what is seen.
 */
using Engine;

namespace Tessin;

/// <summary>A line with one of a card's passive skills, locked until awakening releases it.</summary>
public sealed class PassiveSkillInfoController : VeskaBehaviour
{
    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    internal Label description = null!;
    internal Label? header;
    internal SceneObject lockObject = null!;
    internal bool isHeaderTextColorChangeWithDescription;

    public void SetPassiveSkill(PassiveSkill passiveSkill, bool isRelesed) => SetPassiveSkill(passiveSkill, isRelesed, Color.White);

    public void SetPassiveSkill(PassiveSkill passiveSkill, bool isRelesed, Color elementColor)
    {
        SetLocked(!isRelesed);
        // The element's colour counts only for a released skill; a locked one is grey whatever the
        // caller passes.
        SetDescription(passiveSkill.Description, isRelesed ? elementColor : grey);
    }

    public void SetDefault()
    {
        SetLocked(false);
        SetDescription("なし", Color.White);
    }

    public void SetLocked(bool locked) => lockObject.Active = locked;

    public void SetDescription(string description, Color color)
    {
        (this.description.Text, this.description.Color) = (description, color);
        if (isHeaderTextColorChangeWithDescription && header != null) header.Color = color;
    }
}
