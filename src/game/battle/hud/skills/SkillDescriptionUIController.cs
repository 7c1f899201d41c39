/*
 * Writes the name and description of a skill on a fixed page and fades the page in, reusing the
 * same two labels for whichever skill Show is given.
 */
using Engine;

namespace Tessin;

/// <summary>Says what the chosen skill does.</summary>
public sealed class SkillDescriptionUIController : FadeUIController
{
    internal Label nameText = null!, descriptionText = null!;

    protected override void Awake()
    {
        base.Awake();
        descriptionText.Text = "";
    }

    public void Show(BattleSkill skill)
    {
        (nameText.Text, descriptionText.Text) = (skill.Name, skill.Description);
        // Both labels are filled by now, so the fade doesn't bring up the words of the skill
        // before.
        FadeIn();
    }

    public static SkillDescriptionUIController Build(Widget on)
    {
        // The page stays; only what is written on it changes.
        var words = on.Panel(26).Box(28, 24, 1024, 184).Area().Cover().Named("Description");
        var description = words.SceneObject.AddComponent<SkillDescriptionUIController>();
        description.nameText = words.Text(Look.Heading.Sized(38), "", Anchor.Left).Box(34, 14, 950, 52);
        description.descriptionText = words.Text(Look.Body.Sized(28), "", Anchor.TopLeft).Box(34, 70, 956, 100);
        return description;
    }
}
