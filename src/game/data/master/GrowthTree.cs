namespace Tessin;

/// <summary>A cell of the growth tree, which is the same for all heroines, and what unlocking it grants.</summary>
public sealed class GrowthTreeCell : KeyedEntity
{
    public string GrowthKind { get; set; } = "";
    public int GrowthKindValue { get; set; }
    public string Name { get; set; } = "";

    public GrowthTreeCells.GrowthKind.Type KindEnum => GrowthTreeCells.GrowthKind.GetType(GrowthKind);
}

public sealed class GrowthTreeCells : DBDaoBase<GrowthTreeCell>
{
    public List<GrowthTreeCell> FindByGrowthKind(GrowthKind.Type kind) => FindBy("GrowthKind = ?", kind.ToString());

    public static class GrowthKind
    {
        public enum Type { SubSlot, LoveLevelStory, LoginTalk, OrdinaryTalk, Touch, FreeCoin, HpPlus, AtkPlus, DefPlus }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }
}

/// <summary>Where a cell stands: the tree has one row of up to three cells for each depth.</summary>
public sealed class GrowthTreePath : KeyedEntity
{
    public long GrowthTreeCellId { get; set; }
    public int PathDepth { get; set; }
    public bool IsPathTypeLeft { get; set; }
    public bool IsPathTypeCenter { get; set; }
    public bool IsPathTypeRight { get; set; }
}

public sealed class GrowthTreePaths : DBDaoBase<GrowthTreePath>;
