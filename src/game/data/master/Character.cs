/*
 * Reads the heroines from the master data and answers who has her birthday on a given day and
 * which colour belongs to her. The row keeps its birthday as text and converts it on each access,
 * while the table class searches the rows and holds the colours in code.
 */
using Engine;

namespace Tessin;

/// <summary>A heroine.</summary>
public sealed class Character : KeyedEntity
{
    string birthday = "";

    public string LastName { get; set; } = "";
    public string FirstName { get; set; } = "";
    public string LastNameKana { get; set; } = "";
    public string FirstNameKana { get; set; } = "";
    public long WeaponId { get; set; }
    /// <summary>Only month and day count.</summary>
    public DateTime Birthday { get => Parse(birthday); set => birthday = Parse(value); }

    public string FullName => LastName + " " + FirstName;
    /// <summary>She who comes from abroad says her first name first.</summary>
    public bool IsForeign => Id == 3;
    public string DisplayName => IsForeign ? $"{FirstName}・{LastName}" : FullName;
    public string FullNameKana => LastNameKana + " " + FirstNameKana;
    /// <summary>
    /// Looked up at the first read and then kept, so WeaponId has to be set before.
    /// </summary>
    public Weapon Weapon => field ??= ApplicationComponentManager.Get<Weapons>().FindById(WeaponId);

    /// <summary>
    /// A birthday of 3 May builds the range from 3 May to 4 May.
    /// </summary>
    public bool IsInBirthday(DateTime time) =>
        new DaysRange(new(Birthday), new(Birthday.AddDays(1))).IsIn(time);
}

public sealed class Characters : DBDaoBase<Character>
{
    /// <summary>
    /// Covers ids 1 to 12; the lookup throws for any other id, so a new heroine needs an entry
    /// here.
    /// </summary>
    static readonly Dictionary<long, Color> CharacterImageColorMap = new()
    {
        [1] = Color.FromBytes(255, 166, 197),
        [2] = Color.FromBytes(82, 185, 114),
        [3] = Color.FromBytes(162, 115, 224),
        [4] = Color.FromBytes(101, 154, 244),
        [5] = Color.FromBytes(224, 171, 238),
        [6] = Color.FromBytes(255, 107, 179),
        [7] = Color.FromBytes(183, 218, 112),
        [8] = Color.FromBytes(255, 164, 147),
        [9] = Color.FromBytes(85, 104, 168),
        [10] = Color.FromBytes(255, 228, 138),
        [11] = Color.FromBytes(245, 124, 109),
        [12] = Color.FromBytes(101, 230, 221),
    };

    /// <summary>The colour by which a heroine is known.</summary>
    public static Color GetCharacterImageColor(long characterId) => CharacterImageColorMap[characterId];

    /// <summary>
    /// The date test is C# code, so all rows are loaded and filtered in memory.
    /// </summary>
    public Option<Character> FindInBirthday(DateTime now) => FindAll().FindOption(c => c.IsInBirthday(now));
}
