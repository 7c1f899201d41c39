namespace Tessin;

/// <summary>A costume the player owns.</summary>
public sealed class UserCharacterPart : KeyedEntity
{
    string gotTime = "";

    public long UserId { get; set; }
    public long CharacterPartId { get; set; }
    public DateTime GotTime { get => Parse(gotTime); set => gotTime = Parse(value); }
}

public sealed class UserCharacterParts : DBDaoBase<UserCharacterPart>
{
    const int defaultClothNo = 1;

    /// <summary>A heroine's owned costumes. Her default one is always among them, if need be as a row that lies in no table.</summary>
    public List<UserCharacterPart> FindByCharacterId(long characterId)
    {
        var characterParts = ApplicationComponentManager.Get<CharacterParts>();
        var defaultPart = characterParts.FindByCharacterIdAndClothNo(characterId, defaultClothNo).GetOrException();
        var partIds = characterParts.FindByCharacterId(characterId).Select(part => part.Id).ToHashSet();
        var owned = FindAll().Filter(part => partIds.Contains(part.CharacterPartId));
        if (!owned.Exists(part => part.CharacterPartId == defaultPart.Id))
            owned.Add(new UserCharacterPart
            {
                Id = -1,
                UserId = ApplicationComponentManager.Get<Users>().LoadOrException().Id,
                CharacterPartId = defaultPart.Id,
                GotTime = ServerClock.Now,
            });
        return owned;
    }
}
