/*
 * Checks the table base class against a real SQLite file, from single rows to damaged and locked
 * databases. Sample covers the kinds of columns and Samples gets all its behaviour from DBDaoBase.
 * Engine.Loop.End closes the database, and the next call on the table opens it again, which is how
 * the tests play a restart or get at the file.
 */
using Microsoft.Data.Sqlite;

namespace Tessin.Tests;

public class DatabaseTests : GameTest
{
    public class Sample : KeyedEntity
    {
        string? date;

        public string? Name { get; set; }
        public bool Open { get; set; }
        public float Rate { get; set; }
        /// <summary>
        /// The plain numbers are not stored. They come back through EncLevel and EncExp, whose
        /// setters must use the same second argument as their getters.
        /// </summary>
        [Ignore] public int Level { get; set; }
        [Ignore] public long Exp { get; set; }
        public byte[] EncLevel { get => Encipher(Level, 1); set => Level = DecipherInt(value, 1); }
        public byte[] EncExp { get => Encipher(Exp, 2); set => Exp = DecipherLong(value, 2); }
        public DateTime Date { get => Parse(date!); set => date = Parse(value); }
        public DateTime? Until { get; set; }
        public string Derived => Name + Id;
    }

    public class Samples : DBDaoBase<Sample>;

    /// <summary>
    /// The values are picked to show losses: 1L &lt;&lt; 40 does not fit an int, and the name is
    /// not ASCII.
    /// </summary>
    static Sample Row(long id) => new() { Id = id, Name = "名前", Open = true, Rate = 0.1f, Level = 7, Exp = 1L << 40, Date = new(2017, 3, 5, 7, 8, 9) };

    readonly Samples table = new();

    [Fact]
    public void A_row_comes_back_as_it_was_after_a_restart()
    {
        table.CreateTable();
        Assert.Equal(1, table.Insert(Row(3)));

        Engine.Loop.End();
        var row = table.FindById(3).Get();

        Assert.Equal(("名前", true, 0.1f, 7, 1L << 40, new DateTime(2017, 3, 5, 7, 8, 9), null), (row.Name, row.Open, row.Rate, row.Level, row.Exp, row.Date, row.Until));
        Assert.False(table.FindById(4).IsDefined);
    }

    static string DatabaseFile => Path.Combine(DataDirectory.Path, "DB", "Primary");

    void FillAndClose(int rows = 100)
    {
        // Replace makes the table if there is none, so no CreateTable is needed before it.
        table.Replace([.. Enumerable.Range(1, rows).Select(id => Row(id))]);
        Engine.Loop.End();
    }

    [Theory]
    [InlineData("something else"), InlineData("cut"), InlineData("a directory's worth of zeros")]
    public void A_damaged_database_is_made_anew(string damage)
    {
        FillAndClose();
        var bytes = File.ReadAllBytes(DatabaseFile);
        // The last case keeps the first 4096 bytes, and with them SQLite's header, so the file
        // still looks like a database at its start.
        File.WriteAllBytes(DatabaseFile, damage switch
        {
            "something else" => [.. Enumerable.Repeat((byte)'x', 5000)],
            "cut" => bytes[..(bytes.Length / 2)],
            _ => [.. bytes[..4096], .. new byte[bytes.Length - 4096]],
        });

        Assert.False(table.ExistsTable());
        table.CreateTable();
        Assert.Equal(1, table.InsertOrUpdate(Row(1)));
        Assert.Single(Logged, l => l.Text.StartsWith("[DBStorageManager] can not connect to db: "));
    }

    [Fact]
    public void A_busy_database_is_waited_for()
    {
        FillAndClose();
        using var other = new Database(DatabaseFile);
        var release = new Thread(() =>
        {
            other.Begin();
            Thread.Sleep(300);
            other.Commit();
        });
        release.Start();
        // Gives the other thread time to begin its transaction, which it then holds for about 250
        // milliseconds more.
        Thread.Sleep(50);
        Assert.Equal(1, table.Update(Row(1)));
        // All rows are still there: a busy file must not be taken for a damaged one and made anew.
        Assert.Equal(100, table.Count());
        release.Join();
    }

    [Fact]
    public void Conditions_take_their_arguments_in_order()
    {
        table.Replace([Row(1), Row(2), Row(3)]);
        // The text may go on after the condition with an order and a limit. Rows 2 and 3 match,
        // and the descending order leaves 3.
        Assert.Equal([3], table.FindBy("Id > ? AND Name = ? ORDER BY Id DESC LIMIT 1", 1, "名前").Select(r => r.Id));
        Assert.Equal(3, table.CountBy("Date >= ? AND Date < ?", Row(1).Date, Row(1).Date.AddSeconds(1)));
        Assert.False(table.ExistsBy("Until IS NOT NULL"));
        Assert.Equal(2, table.DeleteBy("Id IN (1, 2)"));
        Assert.Equal(0, table.InsertAll([]));
        Assert.Equal(0, table.Update(Row(1)));
        Assert.Equal(1, table.InsertOrUpdate(Row(1)));
        // The 5 is neither the two rows added nor the four now in the table; it equals the last
        // row's Id.
        Assert.Equal(5, table.InsertAll([Row(4), Row(5)]));
        table.CreateTable();
        Assert.Equal(4, table.Count());
    }

    [Fact]
    public void Errors_reach_the_caller_and_undo_a_whole_list()
    {
        Assert.Throws<SqliteException>(() => table.Count());
        Assert.Throws<SqliteException>(table.DropTable);
        table.Replace([Row(1)]);
        // Row 2 goes in first and is taken back when Row 1 meets its existing key.
        Assert.Throws<SqliteException>(() => table.InsertAll([Row(2), Row(1)]));
        // The second 5 fails after the old rows have been replaced, so Row 1 must come back as
        // well.
        Assert.Throws<SqliteException>(() => table.Replace([Row(5), Row(5)]));
        Assert.Equal([1], table.FindAll().Select(r => r.Id));
    }
}
