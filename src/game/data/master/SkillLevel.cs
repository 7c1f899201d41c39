/*
 * Holds the numbers of a skill at one level and finds the rows by skill. The numbers are stored
 * enciphered: the byte array properties translate to and from the plain ones, which [Ignore] keeps
 * out of the mapping.
 */
namespace Tessin;

/// <summary>
/// What a skill does at one skill level: its recast in turns, and power, duration and hit rate of
/// each of its abilities in order.
/// </summary>
public sealed class SkillLevel : KeyedEntity
{
    public long SkillId { get; set; }
    public int Level { get; set; }
    public string Description { get; set; } = "";

    [Ignore] public int Recast { get; set; }
    [Ignore] public int Power1 { get; set; }
    [Ignore] public int Duration1 { get; set; }
    [Ignore] public int HitRate1 { get; set; }
    [Ignore] public int Power2 { get; set; }
    [Ignore] public int Duration2 { get; set; }
    [Ignore] public int HitRate2 { get; set; }
    [Ignore] public int Power3 { get; set; }
    [Ignore] public int Duration3 { get; set; }
    [Ignore] public int HitRate3 { get; set; }

    /// <summary>
    /// The second argument runs from 0 to 9, a different one for each value, and must be equal in
    /// getter and setter; changing it on one side only would break the pair.
    /// </summary>
    public byte[] EncRecast { get => Encipher(Recast, 0); set => Recast = DecipherInt(value, 0); }
    public byte[] EncPower1 { get => Encipher(Power1, 1); set => Power1 = DecipherInt(value, 1); }
    public byte[] EncDuration1 { get => Encipher(Duration1, 2); set => Duration1 = DecipherInt(value, 2); }
    public byte[] EncHitRate1 { get => Encipher(HitRate1, 3); set => HitRate1 = DecipherInt(value, 3); }
    public byte[] EncPower2 { get => Encipher(Power2, 4); set => Power2 = DecipherInt(value, 4); }
    public byte[] EncDuration2 { get => Encipher(Duration2, 5); set => Duration2 = DecipherInt(value, 5); }
    public byte[] EncHitRate2 { get => Encipher(HitRate2, 6); set => HitRate2 = DecipherInt(value, 6); }
    public byte[] EncPower3 { get => Encipher(Power3, 7); set => Power3 = DecipherInt(value, 7); }
    public byte[] EncDuration3 { get => Encipher(Duration3, 8); set => Duration3 = DecipherInt(value, 8); }
    public byte[] EncHitRate3 { get => Encipher(HitRate3, 9); set => HitRate3 = DecipherInt(value, 9); }
}

public sealed class SkillLevels : DBDaoBase<SkillLevel>
{
    /// <summary>
    /// Sorts downwards and takes the first row, so gaps in the levels don't matter. A skill without
    /// levels throws.
    /// </summary>
    public SkillLevel FindMaxBySkillId(long skillId) =>
        SelectFirst("WHERE SkillId = ? ORDER BY Level DESC LIMIT 1", skillId).GetOrException();

    /// <summary>
    /// Empty if the skill has no such level, as when asking for the one after its last.
    /// </summary>
    public Option<SkillLevel> FindBySkillIdAndLevel(long skillId, int level) =>
        SelectFirst("WHERE SkillId = ? AND Level = ?", skillId, level);

    /// <summary>
    /// Lowest level first, the order in which Skill.Levels passes them on.
    /// </summary>
    public List<SkillLevel> FindBySkillId(long skillId) => Select("WHERE SkillId = ? ORDER BY Level", skillId);
}
