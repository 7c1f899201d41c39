using Engine;

namespace Tessin;

/// <summary>
/// One of the player's goods. In long lists a cell is only its place until `DelayCreateParts` makes its picture; what was said
/// about it before shows then.
/// </summary>
public sealed class UserAccessoryCellController : AccessoryCellController
{
    internal SceneObject allObject = null!;
    /// <summary>Null in templates that are whole from the beginning.</summary>
    internal Action? makeParts;

    readonly LastAsked face;
    bool areMade, isFilter, isRevision;
    int likingAdditionalRate;
    long firstEquipedCharacterId;

    public UserAccessoryCellController() => face = new(this);

    public Action<UserAccessoryCellController>? OnClickHandler { get; set; }
    public UserAccessory? UserAccessory { get; private set; }
    public UserCharacters.AccessorySlot Slot { get; private set; }
    /// <summary>Who wears it now; 0 for nobody.</summary>
    public long EquipedCharacterId { get; set; }

    /// <summary>Covered ones are not to be had.</summary>
    public bool IsFilter => isFilter;

    public bool Selected
    {
        get;
        set
        {
            field = value;
            if (areMade) parts.SelectedFrameObject.Active = value;
        }
    }

    public bool Checked
    {
        get;
        set
        {
            field = value;
            if (areMade) parts.CheckObject.Active = value;
        }
    }

    /// <summary>For other goods. Tick, cover and liking stay as they were asked for.</summary>
    public void Initialize()
    {
        allObject.Active = false;
        if (areMade)
            foreach (var overlay in (SceneObject[])[parts.Cover.SceneObject, parts.CheckObject, parts.RevisionObject, parts.FaceObject]) overlay.Active = false;
        (Selected, EquipedCharacterId, firstEquipedCharacterId) = (false, 0, 0);
    }

    public void SetUserAccesory(UserAccessory userAccessory, UserCharacters.AccessorySlot slot)
    {
        (UserAccessory, Slot) = (userAccessory, slot);
        if (makeParts == null) SetAccessoryIconInfo();
    }

    public void SetAccessoryIconInfo()
    {
        if (!areMade || UserAccessory is not { } mine) return;
        (parts.Level.Text, parts.MainParameterValue.Text) = ($"LV {mine.Level}", $"＋{mine.MainParameterValue}");
        ShowKind(mine.Accessory, mine.Accessory.SubParameterType.IsDefined && mine.SubParameterValue > 0);
        LoadIconImage(mine.Accessory);
    }

    /// <summary>To be called when the cell comes into view.</summary>
    public void DelayCreateParts()
    {
        if (UserAccessory == null || makeParts == null) return;
        if (!areMade) makeParts();
        SetAccessoryIconInfo();
        SetActiveFilter(isFilter);
        SetCharacterFaceIconImage(EquipedCharacterId);
        (Checked, Selected) = (Checked, Selected);
        SetActiveRevision(isRevision, likingAdditionalRate);
    }

    public void SetActiveAll(bool active) => allObject.Active = active;

    public void SetActiveFilter(bool value)
    {
        isFilter = value;
        if (areMade) parts.Cover.SceneObject.Active = value;
    }

    /// <summary>The heroine who is being dressed likes it: it helps her more, by so many per cent.</summary>
    public void SetActiveRevision(bool value, int likingAdditionalRate)
    {
        (isRevision, this.likingAdditionalRate) = (value, likingAdditionalRate);
        if (areMade) (parts.RevisionObject.Active, parts.RevisionText.Text) = (value, $"+{likingAdditionalRate}%");
    }

    public void SetEquipedCharacterId(long characterId, bool isFirst)
    {
        if (firstEquipedCharacterId == 0 && isFirst) firstEquipedCharacterId = characterId;
        SetCharacterFaceIconImage(EquipedCharacterId = characterId);
    }

    /// <summary>Goes back to who wore it first, if anybody.</summary>
    public void RemoveEquipedCharacter() => SetCharacterFaceIconImage(EquipedCharacterId = firstEquipedCharacterId);

    public void SetCharacterFaceIconImage(long characterId)
    {
        var isWanted = face.Ask();
        if (!areMade) return;
        (parts.FaceObject.Active, parts.CharacterFaceIconImage.Enabled) = (characterId != 0, false);
        if (characterId == 0) return;
        CharacterResourcesManager.Instance.LoadFaceImage(characterId, sprite =>
        {
            if (isWanted()) (parts.CharacterFaceIconImage.Sprite, parts.CharacterFaceIconImage.Enabled) = (sprite, true);
        });
    }

    public void SetButtonInteractable(bool value) => parts.Button.Interactable = value;

    /// <summary>Several are chosen, one quickly after another.</summary>
    public void SetOneOfMany(bool value) => ((SingleIntervalButton)parts.Button).IsOneOfMany = value;

    public void OnClick() => OnClickHandler?.Invoke(this);

    void Make(Widget ui, float size)
    {
        Take(ui.GoodsIcon(size));
        (coverImage, areMade) = (parts.Cover, true);
        parts.Button.Clicked.Add(OnClick);
    }

    /// <summary>For lists.</summary>
    public new static readonly Template Template = Build("UserAccessoryCell", 188, isLate: true);

    /// <summary>For the places where heroines wear things: whole from the beginning.</summary>
    public static Template Sized(float size) => Build("WornAccessory", size, isLate: false);

    static Template Build(string name, float size, bool isLate) => Ui.Template<UserAccessoryCellController>(name, size, size, (cell, ui) =>
    {
        var all = ui.Area().Cover().Named("All").Hidden();
        cell.allObject = all.SceneObject;
        if (isLate) cell.makeParts = () => cell.Make(all, size);
        else cell.Make(all, size);
    });
}
