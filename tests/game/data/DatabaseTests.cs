namespace Tessin.Tests;

public class DatabaseTests : GameTest
{
    public class Sample : KeyedEntity
    {
        string? date;

        public string? Name { get; set; }
        public bool Open { get; set; }
        public float Rate { get; set; }
        [Ignore] public int Level { get; set; }
        [Ignore] public long Exp { get; set; }
        public byte[] EncLevel { get => Encipher(Level, 1); set => Level = DecipherInt(value, 1); }
        public byte[] EncExp { get => Encipher(Exp, 2); set => Exp = DecipherLong(value, 2); }
        public DateTime Date { get => Parse(date!); set => date = Parse(value); }
        public DateTime? Until { get; set; }
        public string Derived => Name + Id;
    }

    class Samples : DBDaoBase<Sample>;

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
}
