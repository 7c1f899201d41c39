/*
 * Plays 2000 battles, drawn from the seeds 0 to 1999, and prints turns per second and bytes
 * allocated per turn. Run first sets the lookups and the random generator that battles share, then
 * plays one round to warm up and five that count. Both figures come from the round of median
 * speed.
 */
using System.Diagnostics;
using Tessin.Tests;

namespace Tessin.Bench;

/// <summary>Whole battles on one core: the queue, the AIs' choices, the skills and what follows them.</summary>
static class Battle
{
    const int battles = 2000;

    public static void Run()
    {
        BattleLookups.Current = SampleBattles.Lookups;
        RandomUtils.Random = new(1);
        Play();
        var rounds = Enumerable.Range(0, 5).Select(_ => Play()).OrderBy(round => round.TurnsPerSecond).ToList();
        Program.Print("battle.turns_per_second", rounds[rounds.Count / 2].TurnsPerSecond, "turns/s");
        Program.Print("battle.allocated_per_turn", rounds[rounds.Count / 2].BytesPerTurn, "bytes");
    }

    static (double TurnsPerSecond, double BytesPerTurn) Play()
    {
        // Drawn before the clock starts, so that only playing is measured. Without ToList the sum
        // below would draw new battles and count turns nobody played.
        var situations = Enumerable.Range(0, battles).Select(seed => SampleBattles.Draw(new(seed))).ToList();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        foreach (var situation in situations) SampleBattles.Play(situation);
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        double turns = situations.Sum(situation => situation.CTBQueue!.ForwardCount);
        return (turns / seconds, bytes / turns);
    }
}
