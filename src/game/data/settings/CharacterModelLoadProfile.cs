/*
 * Describes one model to load by a category, a list of ids and a size. The category decides what
 * each place in the list means, so the properties ask IsCharacter before they index it. The
 * constructors for heroines, monsters and story characters build the list in the order their
 * category needs and pass it to the first one. Clothes and size can change later, while the
 * category is set once.
 */
using SizeType = Tessin.CharacterModelLoadProfiles.Size.Type;

namespace Tessin;

/// <summary>What a 3D model is loaded from. Its ids are a heroine with her head and body costumes, or a monster with its material.</summary>
public sealed class CharacterModelLoadProfile
{
    readonly CharacterModelLoadProfiles.Category category;
    /// <summary>
    /// Character: character id, head, body. Monster: model id, material id. The list is the
    /// caller's own and not a copy, so changed clothes show there too.
    /// </summary>
    readonly List<long> ids;
    string size;
    /// <summary>
    /// Parsed form of size, filled on the first read and emptied whenever the size is set. It stays
    /// out of serialization, since the text can restore it.
    /// </summary>
    [NonSerialized] SizeType? _Size;

    public CharacterModelLoadProfile(CharacterModelLoadProfiles.Category category, List<long> ids, SizeType size = SizeType.S) =>
        (this.category, this.ids, this.size) = (category, ids, size.ToString());

    public CharacterModelLoadProfile(UserCharacter heroine)
        : this(CharacterModelLoadProfiles.Category.Character, [heroine.CharacterId, heroine.HeadClothNo, heroine.BodyClothNo]) { }

    public CharacterModelLoadProfile(FixedMonster monster)
        : this(CharacterModelLoadProfiles.Category.Monster, [monster.ModelId, monster.MaterialId], monster.ModelSizeType) { }

    /// <summary>
    /// modelSize counts for a monster alone; a heroine, or a monster without one, gets S.
    /// </summary>
    public CharacterModelLoadProfile(StoryCharacter character) : this(
        character.ModelCategory,
        character.ModelCategory == CharacterModelLoadProfiles.Category.Monster
            ? [character.modelId, character.materialId]
            : [character.characterId, character.headClothNo, character.bodyClothNo],
        character is { ModelCategory: CharacterModelLoadProfiles.Category.Monster, modelSize: { } size } ? Enum<SizeType>.Parse(size) : SizeType.S)
    { }

    public CharacterModelLoadProfiles.Category Category => category;
    public List<long> Ids => ids;

    public SizeType Size
    {
        get => _Size ??= Enum<SizeType>.Parse(size);
        set => (size, _Size) = (value.ToString(), null);
    }

    bool IsCharacter => category switch
    {
        CharacterModelLoadProfiles.Category.Character => true,
        CharacterModelLoadProfiles.Category.Monster => false,
        _ => throw new InvalidOperationException($"unsupported category: {category}"),
    };

    // What a kind of model doesn't have is -1.
    public long CharacterId => IsCharacter ? ids[0] : -1;
    public long ModelId => IsCharacter ? CharacterId : ids[0];
    public long SubModelId => IsCharacter ? -1 : ids[1];

    public long HeadPartsId
    {
        get => IsCharacter ? ids[1] : -1;
        set { if (IsCharacter) ids[1] = value; }
    }

    public long BodyPartsId
    {
        get => IsCharacter ? ids[2] : -1;
        set { if (IsCharacter) ids[2] = value; }
    }

    /// <summary>A heroine's change of clothes.</summary>
    public void ChangeParts(int headClothNo, int bodyClothNo) => (ids[1], ids[2]) = (headClothNo, bodyClothNo);

    /// <summary>
    /// Compares the character and not the costume, so she still matches after changing clothes.
    /// </summary>
    public bool Is(UserCharacter heroine) => IsCharacter && CharacterId == heroine.CharacterId;
    public Option<UserCharacter> SelectIn(List<UserCharacter> heroines) => heroines.FindOption(Is);
}
