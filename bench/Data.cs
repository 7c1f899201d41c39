/*
 * Measures the local tables: replacing 10000 rows, unpacking them, reading all cards and finding
 * single rows by id. Run points the data directory at a temporary folder before any table is made,
 * and deletes it at the end. ReplaceTable also does the same inserts with the SQLite library
 * alone, so that the game's own share shows as a ratio. Find serves both tables.
 */
using Microsoft.Data.Sqlite;

namespace Tessin.Bench;

/// <summary>The local tables: replacing one by a downloaded pack, and reading rows whose values are enciphered.</summary>
static class Data
{
    const int rowCount = 10000, cards = 1000;

    public static void Run()
    {
        DataDirectory.Path = Directory.CreateTempSubdirectory("tessin").FullName;
        Secrets.Current = new Secrets();
        Engine.Log.Sink = _ => { };
        ReplaceTable();
        ReadCards();
        Engine.Loop.End();
        Directory.Delete(DataDirectory.Path, true);
    }

    static void ReplaceTable()
    {
        List<QuestStage> rows = [.. Enumerable.Range(1, rowCount).Select(id => new QuestStage
        {
            Id = id, QuestId = id / 10, Level = 1, Priority = id % 10, Title = $"第{id}話 嵐の夜に", Kind = "Battle", Stamina = 5, RankExp = 100, LoveExp = 10,
            Gold = 1000, RecommendElement = "Fire", EnemyElements = "Air,Water", PlayableOpenTime = new(2017, 3, 5), FieldId = 3, BgmKey = "Battle1",
        })];
        var table = new QuestStages();
        var ours = Program.Median(() => table.Replace(rows));

        // The same inserts by the library alone, with the values ready at hand.
        using var bare = new SqliteConnection($"Data Source={DataDirectory.Path}/bare");
        bare.Open();
        // A command made by the connection joins its open transaction, so dropping, creating and
        // inserting are committed together.
        void Do(string sql)
        {
            using var command = bare.CreateCommand();
            command.CommandText = sql;
            command.ExecuteNonQuery();
        }

        var columns = typeof(QuestStage).GetProperties().Where(p => p.CanWrite).ToArray();
        // The order of the columns here must be that of the values below, because the INSERT names
        // no columns and goes by position.
        var names = string.Join(", ", columns.Select(c => c.Name == "Id" ? "Id INTEGER PRIMARY KEY" : c.Name));
        // Reflection and the conversion of dates and nulls happen here, outside the clock, so that
        // the comparison times SQLite only.
        var values = rows.ConvertAll(row => columns.Select(c => c.GetValue(row) switch { null => DBNull.Value, DateTime date => KeyedEntity.ParseDate(date), var v => v }).ToArray());
        Do("PRAGMA journal_mode = WAL");
        Do("PRAGMA synchronous = NORMAL");
        var theirs = Program.Median(() =>
        {
            using var transaction = bare.BeginTransaction();
            // Each run starts from no table, so that a repeated run doesn't meet the ids of the
            // one before.
            Do("DROP TABLE IF EXISTS QuestStage");
            Do($"CREATE TABLE QuestStage ({names})");
            using var insert = bare.CreateCommand();
            insert.CommandText = $"INSERT INTO QuestStage VALUES ({string.Join(", ", columns.Select((_, i) => "$" + i))})";
            // The statement is prepared once. For each row only the values of its parameters
            // change.
            var parameters = columns.Select((_, i) => insert.Parameters.Add(new("$" + i, null))).ToArray();
            insert.Prepare();
            foreach (var row in values)
            {
                for (var i = 0; i < row.Length; i++) parameters[i].Value = row[i];
                insert.ExecuteNonQuery();
            }
            transaction.Commit();
        });
        // A ratio: 1.5 means that the table takes half as long again as the bare library.
        Program.Print("data.pack_vs_sqlite", ours / theirs, "times");
        Program.Print("data.replace_10000_rows", ours, "ms");
        var pack = Packer.Pack(rows, plainLists: true);
        Program.Print("data.unpack_10000_rows", Program.Median(() => Packer.Unpack<List<QuestStage>>(pack)), "ms");
        // The median is in milliseconds for 1000 lookups. Times 1000 and divided by 1000 cards, 20
        // ms become 20 µs a lookup.
        Program.Print("data.find_row_by_id", 1000 * Program.Median(() => Find(table)) / cards, "µs");
    }

    static void ReadCards()
    {
        var table = new CharacterCards();
        table.Replace([.. Enumerable.Range(1, cards).Select(id => new CharacterCard { Id = id, Name = "雨上がり", Element = "Water", MinHp = id, SkillId1 = id })]);
        Program.Print("data.read_1000_cards", Program.Median(() => table.FindAll()), "ms");
        Program.Print("data.find_card_by_id", 1000 * Program.Median(() => Find(table)) / cards, "µs");
    }

    static void Find<T>(DBDaoBase<T> table) where T : KeyedEntity, new()
    {
        // Ids 1 to 1000 exist in both tables, so GetOrException has a row each time.
        for (var id = 1; id <= cards; id++) table.FindById(id).GetOrException();
    }
}
