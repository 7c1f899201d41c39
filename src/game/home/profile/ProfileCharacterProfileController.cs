/*
 * Fills the profile card with texts from a heroine's JSON record. SetCharacterProfile starts the
 * load, and its callback hands the parsed record to Show, which writes the labels. The labels must
 * be assigned before that callback runs.
 */
using Engine;

namespace Tessin;

/// <summary>The card on which a heroine tells about herself.</summary>
public sealed class ProfileCharacterProfileController : VeskaBehaviour
{
    internal Label schoolYear = null!, birthday = null!, bloodType = null!, height = null!, weight = null!, threeSize = null!;
    internal Label hobby = null!, likes = null!, dislikes = null!, comments = null!, cv = null!;

    readonly LastAsked document;

    public ProfileCharacterProfileController() => document = new(this);

    public void SetCharacterProfile(UserCharacter userCharacter)
    {
        // Taken before the load starts and run when the JSON arrives, so that an answer no longer
        // wanted isn't written over the card.
        var isWanted = document.Ask();
        CharacterResourcesManager.Instance.LoadProfileJson(userCharacter.CharacterId, json =>
        {
            if (isWanted()) Show(JsonRecords.Read<CharacterProfile>(json)!);
        });
    }

    /// <summary>
    /// An absent value becomes an empty text, which clears what the heroine before her left in that
    /// label.
    /// </summary>
    void Show(CharacterProfile profile)
    {
        (schoolYear.Text, birthday.Text, bloodType.Text) = (profile.schoolYear ?? "", profile.birthday ?? "", profile.bloodType ?? "");
        (height.Text, weight.Text, threeSize.Text) = (profile.height ?? "", profile.weight ?? "", profile.threeSize ?? "");
        (hobby.Text, likes.Text, dislikes.Text) = (profile.hobby ?? "", profile.likes ?? "", profile.dislikes ?? "");
        (comments.Text, cv.Text) = (profile.comments ?? "", profile.cv ?? "");
    }
}
