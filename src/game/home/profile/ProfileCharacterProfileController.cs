using Engine;

namespace Tessin;

/// The card on which a heroine tells about herself.
public sealed class ProfileCharacterProfileController : VeskaBehaviour
{
    internal Label schoolYear = null!, birthday = null!, bloodType = null!, height = null!, weight = null!, threeSize = null!;
    internal Label hobby = null!, likes = null!, dislikes = null!, comments = null!, cv = null!;

    public void SetCharacterProfile(UserCharacter userCharacter) => CharacterResourcesManager.Instance.LoadProfileJson(userCharacter.CharacterId, json =>
    {
        var profile = JsonRecords.Read<CharacterProfile>(json)!;
        (schoolYear.Text, birthday.Text, bloodType.Text) = (profile.schoolYear ?? "", profile.birthday ?? "", profile.bloodType ?? "");
        (height.Text, weight.Text, threeSize.Text) = (profile.height ?? "", profile.weight ?? "", profile.threeSize ?? "");
        (hobby.Text, likes.Text, dislikes.Text) = (profile.hobby ?? "", profile.likes ?? "", profile.dislikes ?? "");
        (comments.Text, cv.Text) = (profile.comments ?? "", profile.cv ?? "");
    });
}
