namespace Tessin.Tests;

/// <summary>For tests of rows that look into other tables.</summary>
public abstract class RowTest : GameTest
{
    protected static readonly DateTime Day = new(2017, 3, 5, 7, 8, 9);

    /// <summary>Makes a table anew with the given rows.</summary>
    protected static void Fill<T>(DBDaoBase<T> table, params T[] rows) where T : KeyedEntity, new()
    {
        table.CreateTable(true);
        table.InsertAll(rows);
    }
}
