using Engine;

namespace Tessin;

/// A heroine's name with its reading.
public sealed class CharacterNameUIController : VeskaBehaviour
{
    /// Her first name comes first.
    const long foreignHeroineId = 3;
    const float fontSize = 55, longNameFontSize = 40;

    internal Label rubi = null!, kanji = null!;

    public void SetCharacterName(Character character)
    {
        var isForeign = character.Id == foreignHeroineId;
        rubi.SceneObject.Active = !isForeign;
        (rubi.Text, kanji.Text) = isForeign ? ("", $"{character.FirstName}・{character.LastName}") : (character.FullNameKana, character.FullName);
    }

    public void SetCharacterName(Character character, bool hasCharacter)
    {
        if (hasCharacter)
        {
            kanji.FontSize = character.Id == foreignHeroineId ? longNameFontSize : fontSize;
            SetCharacterName(character);
            return;
        }
        rubi.SceneObject.Active = false;
        (rubi.Text, kanji.Text) = ("", "？？？？");
    }
}
