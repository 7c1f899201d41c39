/*
 * Starts a second process that saves a file and a table in endless rounds, kills it after a
 * growing delay, and checks from this process that both stores hold one whole round. The round
 * numbers that the child prints link the two sides: a round that was printed has to be found
 * again. Each pass starts the child one round after the last number it is known to have printed,
 * in the same data directory.
 */
namespace Tessin.Tests;

/// <summary>The program is killed in the middle of its savings, again and again.</summary>
public class KilledTests : GameTest
{
    const int rowCount = 200;

    class Numbers : FileDaoBase<List<long>>
    {
        public override string FileName => "Numbers";
        public override bool Crypt => true;
    }

    /// <summary>Saves without end, and says after each round what is safe.</summary>
    static void SaveOn(string[] arguments)
    {
        DataDirectory.Path = arguments[0];
        for (var round = long.Parse(arguments[1]); ; round++)
        {
            new Numbers().Save([.. Enumerable.Repeat(round, 20000)]);
            new DatabaseTests.Samples().Replace([.. Enumerable.Range(1, rowCount).Select(id => new DatabaseTests.Sample { Id = id, Exp = round, Date = day })]);
            Console.WriteLine(round);
        }
    }

    static readonly DateTime day = new(2017, 3, 5);

    [Fact]
    public void Nothing_that_was_saved_is_lost()
    {
        long safe = 0;
        for (var kill = 0; kill < 6; kill++)
        {
            using var program = OtherProcess.Start(SaveOn, DataDirectory.Path, $"{safe + 1}");
            // Log lines stand between the numbers.
            string? Next()
            {
                while (program.StandardOutput.ReadLine() is { } line)
                    if (long.TryParse(line, out _)) return line;
                return null;
            }

            safe = long.Parse(Next()!);
            Thread.Sleep(7 * kill);
            // Lines printed before the kill may still lie in the pipe, so they are read to the end
            // afterwards. Without them safe would be too low and the upper limit below would fail.
            program.Kill();
            while (Next() is { } more) safe = long.Parse(more);
            program.WaitForExit();

            Secrets.Current = Secrets.Open(Path.Combine(DataDirectory.Path, "secrets.json"));
            var numbers = new Numbers().Load().Get();
            var rows = new DatabaseTests.Samples().FindAll();
            Engine.Loop.End();
            Assert.Equal(20000, numbers.Count(n => n == numbers[0]));
            Assert.Equal(rowCount, rows.Count(r => r.Exp == rows[0].Exp));
            // The child prints only after both saves. If 12 was the last number read, a kill
            // during the next round can leave 12 or 13, and the file may be one round ahead of the
            // table.
            Assert.InRange(numbers[0], safe, safe + 1);
            Assert.InRange(rows[0].Exp, safe, safe + 1);
        }
    }
}
