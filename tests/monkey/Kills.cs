using System.Diagnostics;
using Tessin.Server;
using Tessin.Show;

namespace Tessin.Monkey;

/// <summary>A player whose game dies again and again, its server with it, and each time begins anew where it was.</summary>
sealed class Kills : IDisposable
{
    /// <summary>Before these lines of its own the game tells where it is; all others are faults.</summary>
    public const string Mark = "> ", Playing = "plays", Dying = "dies";

    /// <summary>The second is for a life that finds nothing to send to the server.</summary>
    static readonly TimeSpan longestStart = TimeSpan.FromMinutes(4), longestPlay = TimeSpan.FromMinutes(1);

    readonly string data = Directory.CreateTempSubdirectory("tessin").FullName;
    readonly Random random;
    readonly int seed;

    public List<string> Findings { get; } = [];
    /// <summary>Where the game was.</summary>
    public List<string> Places { get; } = [];

    public long Payments => Remains.Payments(data);

    /// <summary>Every fifth seed is a newcomer, as elsewhere.</summary>
    public Kills(int seed, int count)
    {
        (this.seed, random) = (seed, new(seed));
        if (seed % 5 != 0)
        {
            KeptPlayer.MoveInto(data, Befriend);
            // The device hasn't heard of that.
            File.WriteAllText(Remains.Waiting(data), "");
        }
        for (var life = 0; life < count; life++) Live(life, random.Next(8) == 0 ? null : longestPlay);
        // What the last death has left is seen only by another life.
        Live(count, TimeSpan.Zero);
        Places.RemoveAt(count);
    }

    /// <summary>Nothing can be opened on the love boards otherwise.</summary>
    static void Befriend(PlayerCall call) => call.Db.Execute($"UPDATE {nameof(UserCharacter)} SET {nameof(UserCharacter.LoveLevel)} = 8 WHERE UserId = ?", call.Player.Id);

    /// <summary>Lasts at most so long after the title; without a time it ends before that.</summary>
    void Live(int life, TimeSpan? time)
    {
        var place = "its start";
        var (isPlaying, isDead) = (new ManualResetEventSlim(), false);
        var words = new List<string>();
        using var game = new Process
        {
            StartInfo = new("dotnet", [typeof(Kills).Assembly.Location, "--seed", $"{seed * 1000 + life}", "--life", data])
            {
                RedirectStandardOutput = true, RedirectStandardError = true,
            },
        };
        game.OutputDataReceived += (_, line) => Hear(line.Data);
        game.ErrorDataReceived += (_, line) => Hear(line.Data);
        game.Start();
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();
        if (time is { } rest)
        {
            for (var end = DateTime.UtcNow + longestStart; !isPlaying.IsSet && !game.HasExited && DateTime.UtcNow < end;) isPlaying.Wait(100);
            if (isPlaying.IsSet) game.WaitForExit(rest);
            else if (!isDead) words.Add("It never came past the title.");
        }
        else game.WaitForExit(random.Next(500, 8000));
        if (game.HasExited && !isDead) words.Add($"It ended by itself, with {game.ExitCode}.");
        game.Kill();
        game.WaitForExit();
        lock (words)
        {
            Places.Add(place + (!isDead && File.Exists(Remains.Waiting(data)) ? " with an answer on its way" : ""));
            if (words.Count == 0) return;
            Findings.Add($"Seed {seed}, life {life}, after a death in {Places.ElementAtOrDefault(life - 1)}, at {place}:\n{string.Join('\n', words)}");
            Console.WriteLine(Findings[^1]);
        }

        void Hear(string? line)
        {
            if (string.IsNullOrWhiteSpace(line)) return;
            lock (words)
                if (!line.StartsWith(Mark)) words.Add(line);
                else if (line == Mark + Playing) isPlaying.Set();
                else if (line == Mark + Dying)
                {
                    isDead = true;
                    game.Kill();
                }
                else place = line[Mark.Length..];
        }
    }

    public void Dispose() => Directory.Delete(data, true);
}
