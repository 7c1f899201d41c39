namespace Tessin;

/// <summary>Where a card's picture sits in the battle's frames; read from the text shipped with the card.</summary>
public class BattleCardPosition
{
    public SnapshotPosition snapshotPosition = new();
    public CutInPosition cutInPosition = new();
    public CutInPosition cutInPositionForTablet = new();
}

public class SnapshotPosition
{
    public float offsetX;
    public float offsetY;
    public float zoom;
}

public class CutInPosition
{
    public float offsetY;
    public float scale;
}
