/*
 * Writes a heroine's love level and, where the label and slider for it exist, her way to the next
 * level, with the bounds taken from CharacterLoveLevels.
 */
using Engine;

namespace Tessin;

/// <summary>How far a heroine's love has come.</summary>
public sealed class UserCharacterLoveUIController : VeskaBehaviour
{
    internal Label loveLevel = null!;
    /// <summary>Not where only her level is shown.</summary>
    internal Label? loveExp;
    internal Slider? loveExpSlider;

    public void SetCharacterLove(UserCharacter heroine)
    {
        loveLevel.Text = $"LV {heroine.LoveLevel}";
        if (loveExp == null || loveExpSlider == null) return;
        var levels = ApplicationComponentManager.Get<CharacterLoveLevels>();
        var current = levels.FindByLevel(heroine.LoveLevel).GetOrException();
        var next = levels.FindByLevel(heroine.LoveLevel + 1);
        if (!next.IsDefined)
        {
            // The range is still that of the heroine shown before.
            loveExp.Text = "LV MAX";
            loveExpSlider.Minimum = 0;
            loveExpSlider.Maximum = 1;
            loveExpSlider.Value = 1;
            return;
        }
        // Exp counts on across levels: with 100 for this level, 250 for the next and 160 reached,
        // the text is 160/250 and the slider stands at 60 of 150.
        loveExp.Text = $"{heroine.LoveExp}/{next.Get().Exp}";
        (loveExpSlider.Minimum, loveExpSlider.Maximum, loveExpSlider.Value) = (current.Exp, next.Get().Exp, heroine.LoveExp);
    }

    /// <summary>
    /// Without a heroine level 1 is shown; the experience label and slider are left as they are.
    /// </summary>
    public void SetCharacterLove(Option<UserCharacter> heroine) => loveLevel.Text = $"LV {(heroine.IsDefined ? heroine.Get().LoveLevel : 1)}";
}
