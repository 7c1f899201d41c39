/*
 * Writes a character's name with its kana reading, leaves the reading out for foreign characters,
 * and shows question marks when the player doesn't have the character.
 */
using Engine;

namespace Tessin;

/// <summary>A heroine's name with its reading.</summary>
public sealed class CharacterNameUIController : VeskaBehaviour
{
    const float fontSize = 55, longNameFontSize = 40;

    internal Label rubi = null!, kanji = null!;

    public void SetCharacterName(Character character)
    {
        rubi.SceneObject.Active = !character.IsForeign;
        (rubi.Text, kanji.Text) = (character.IsForeign ? "" : character.FullNameKana, character.DisplayName);
    }

    /// <summary>
    /// Only this overload sets the font size: 40 for foreign names, 55 for others. The other
    /// overload and the question marks keep whatever size was there before.
    /// </summary>
    public void SetCharacterName(Character character, bool hasCharacter)
    {
        if (hasCharacter)
        {
            kanji.FontSize = character.IsForeign ? longNameFontSize : fontSize;
            SetCharacterName(character);
            return;
        }
        rubi.SceneObject.Active = false;
        (rubi.Text, kanji.Text) = ("", "？？？？");
    }
}
