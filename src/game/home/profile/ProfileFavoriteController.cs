/*
 * Switches the favourite mark of the heroine shown and keeps her id in the user's options.
 * Initialize fetches the options record and must run before SetFavorite, which compares the stored
 * id with hers and draws the mark. OnTap flips the state, stores it through Save, tells a handler
 * and draws again.
 */
using Engine;

namespace Tessin;

/// <summary>Makes a heroine the one whom the home screen shows, or nobody.</summary>
public sealed class ProfileFavoriteController : VeskaBehaviour
{
    static readonly Color off = new(0.7f, 0.7f, 0.7f, 1);

    internal Image favoriteImage = null!, checkMarkImage = null!;

    UserOptions userOptions = null!;
    UserOption userOption = null!;
    long selectedCharacterId;
    bool isOn;

    [Unsaved] public Action? OnSettingFavoriteHandler { get; set; }
    [Unsaved] public Action? OnCancelingFavoriteHandler { get; set; }

    public void Initialize()
    {
        userOptions = ApplicationComponentManager.Get<UserOptions>();
        userOption = userOptions.Get();
    }

    public void SetFavorite(UserCharacter userCharacter)
    {
        selectedCharacterId = userCharacter.CharacterId;
        isOn = userOption.favoriteCharacterId == selectedCharacterId;
        ChangeFavoriteImage();
    }

    void ChangeFavoriteImage()
    {
        favoriteImage.Color = isOn ? Color.White : off;
        checkMarkImage.SceneObject.Active = isOn;
    }

    public void OnTap()
    {
        isOn = !isOn;
        if (isOn)
        {
            Save(selectedCharacterId);
            KPIManager.Instance.SendEvent(KPITrackTarget.Target.Character.SetRecommendation.WithValue1($"{selectedCharacterId}"));
            // Comes after the save, so a handler already finds the new favourite in the options.
            OnSettingFavoriteHandler?.Invoke();
        }
        else if (userOption.favoriteCharacterId == selectedCharacterId)
        {
            // Zero stands for nobody. With 7 stored and heroine 7 shown, a tap turns isOn false
            // and stores 0. If another id is stored by then, it stays.
            Save(0);
            OnCancelingFavoriteHandler?.Invoke();
        }
        ChangeFavoriteImage();
    }

    void Save(long characterId)
    {
        userOption.favoriteCharacterId = characterId;
        userOptions.Save(userOption);
    }
}
