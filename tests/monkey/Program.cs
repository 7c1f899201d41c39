/*
 * Starts either the tests or the random player, depending on the first argument. One that doesn't
 * begin with two dashes hands the whole line to the xunit runner; otherwise the line is read as
 * pairs of name and value, and an empty one means seed 1 with 2000 taps. Each seed is then played
 * on its own, by Kills or by Monkey.Play, and the findings of them all are added up. The exit code
 * is 1 if there were findings or the arguments were refused, else 0.
 */
using Xunit.Runner.InProc.SystemConsole;

namespace Tessin.Monkey;

static class Program
{
    const string usage = """
        --seed N       or N-M for several, with one of the next three
        --taps N
        --minutes N    to watch what piles up in a long run
        --kills N      to let the game die so often
        --only WORD    with taps or minutes: to hurry to those occasions alone that bear it in their names
        """;

    static int Main(string[] arguments)
    {
        // Whoever runs the tests starts them here too.
        if (arguments is [not ['-', '-', ..], ..]) return ConsoleRunner.Run(arguments).Result;
        // A name without a value is dropped here and refused below by the odd count. A name given
        // twice throws.
        var values = arguments.Chunk(2).Where(pair => pair.Length == 2).ToDictionary(pair => pair[0], pair => pair[1]);
        if (arguments.Length % 2 != 0 || values.Keys.Any(name => name is not ("--seed" or "--taps" or "--minutes" or "--kills" or "--life" or "--only")))
        {
            Console.Error.WriteLine(usage);
            return 1;
        }
        // "3" gives [3] and "1-10" gives [1, 10], so the first and the last element bound the loop
        // either way.
        var seeds = values.GetValueOrDefault("--seed", "1").Split('-').Select(int.Parse).ToArray();
        if (values.TryGetValue("--life", out var data)) Life.Run(seeds[0], data);
        var taps = int.Parse(values.GetValueOrDefault("--taps", "2000"));
        var found = 0;
        for (var seed = seeds[0]; seed <= seeds[^1]; seed++)
        {
            if (values.TryGetValue("--kills", out var deaths))
            {
                using var kills = new Kills(seed, int.Parse(deaths));
                Console.WriteLine($"Seed {seed}, killed {kills.Places.Count} times, with {kills.Payments} payments and gains and {kills.Findings.Count} findings:\n{string.Join('\n', kills.Places)}");
                found += kills.Findings.Count;
                continue;
            }
            // Without --minutes this stays null and the taps decide the end; with it the number of
            // taps no longer counts.
            var upkeep = values.TryGetValue("--minutes", out var minutes) ? new Upkeep(int.Parse(minutes)) : null;
            var monkey = Monkey.Play(seed, monkey => upkeep?.IsOver(monkey) ?? monkey.Taps >= taps, values.GetValueOrDefault("--only", ""));
            Console.WriteLine(monkey.Visits);
            foreach (var line in monkey.Watch.MostRepeated(10)) Console.WriteLine(line);
            Console.WriteLine($"\nSeed {seed}: {monkey.Taps} taps, {monkey.Watch.Findings.Count} findings");
            foreach (var (fault, count) in monkey.Watch.Findings) Console.WriteLine($"{count} x {fault}");
            found += monkey.Watch.Findings.Count;
        }
        return found > 0 ? 1 : 0;
    }
}
