namespace Tessin;

/// <summary>One step of the curve by which a heroine's love level follows from her love experience.</summary>
public sealed class CharacterLoveLevel : KeyedEntity
{
    public int Level { get; set; }
    public long Exp { get; set; }
}

public sealed class CharacterLoveLevels : DBDaoBase<CharacterLoveLevel>
{
    public Option<CharacterLoveLevel> FindByLevel(int level) => SelectFirst("WHERE Level == ?", level);

    public CharacterLoveLevel FindMax() => SelectFirst("ORDER BY Level DESC LIMIT 1")
        .GetOrException(new InvalidOperationException("level master not found. "));

    public Option<CharacterLoveLevel> FindByExp(long exp) =>
        SelectFirst("WHERE Exp <= ? ORDER BY Exp DESC LIMIT 1", exp);

    /// <summary>The levels still ahead, nearest first.</summary>
    public List<CharacterLoveLevel> FindNextToMaxByLevel(int level) => Select("WHERE Level > ? ORDER BY Level", level);
}
