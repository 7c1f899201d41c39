using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Explains a skill for as long as a finger rests on its icon.</summary>
public sealed class SkillDescriptionFloatController : VeskaBehaviour
{
    const float width = 840, margin = 28;

    internal Label skillName = null!, recastTurn = null!, skillDescription = null!, recastLabel = null!;

    public void SetSkill(FixedSkill fixedSkill) => SetSkill(fixedSkill.Name, fixedSkill.Recast, fixedSkill.Description);

    /// <summary>Leaders' skills have no recast.</summary>
    public void SetSkill(string name, int recast, string description)
    {
        (skillName.Text, skillDescription.Text) = (name, description);
        (recastTurn.Text, recastLabel.Enabled) = recast < 1 ? ("", false) : ($"{recast}ターン", true);
    }

    /// <summary>Over the icon, on top of everything on its canvas, and whole on the screen.</summary>
    public static SkillDescriptionFloatController Over(Widget icon)
    {
        var canvas = icon.Canvas!;
        var (low, size) = (icon.Rect.LowerLeft, icon.Rect.Size);
        var top = canvas.Rect.ToLocal(icon.Rect.ToWorld(new(low + size with { X = size.X / 2 }, 0))) - new Vector3(canvas.Rect.LowerLeft, 0);
        var left = Math.Clamp(top.X - width / 2, margin, canvas.Rect.Size.X - width - margin);
        var panel = canvas.SkillFloat(top.X - left);
        panel.Root.At(Anchor.BottomLeft, left, top.Y + 46);
        var description = panel.Root.SceneObject.AddComponent<SkillDescriptionFloatController>();
        description.skillName = panel.Name;
        description.recastTurn = panel.Turns;
        description.skillDescription = panel.Text;
        description.recastLabel = panel.TurnsLabel;
        return description;
    }
}
