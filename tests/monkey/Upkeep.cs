/*
 * Ends a run by the clock and prints, once a minute, memory, open files, sockets and threads.
 * Program hands IsOver to Monkey.Play as its condition for the end, so the reports come only when
 * that asks.
 */
using System.Diagnostics;

namespace Tessin.Monkey;

/// <summary>Tells every minute what a long run has piled up.</summary>
sealed class Upkeep(int minutes)
{
    readonly Stopwatch clock = Stopwatch.StartNew();
    int told;

    public bool IsOver(Monkey monkey)
    {
        // With two minutes told, nothing happens before the third is full.
        if (clock.Elapsed.TotalMinutes < told + 1) return false;
        told++;
        // The second collection takes what the finalizers have just let go, so that only objects
        // still held are counted.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        using var process = Process.GetCurrentProcess();
        var (files, sockets) = CountOpen();
        Console.WriteLine($"{told,4} min {monkey.Taps,7} taps  {GC.GetTotalMemory(false) >> 20,5} MB of objects {process.WorkingSet64 >> 20,6} MB in all {files,4} files {sockets,4} sockets {process.Threads.Count,4} threads");
        foreach (var line in monkey.Watch.MostRepeated(3)) Console.WriteLine($"          {line}");
        return told >= minutes;
    }

    /// <summary>Elsewhere than on Linux nobody tells.</summary>
    static (int Files, int Sockets) CountOpen()
    {
        if (!OperatingSystem.IsLinux()) return default;
        var open = Directory.GetFiles("/proc/self/fd").Select(path => new FileInfo(path).LinkTarget ?? "").ToList();
        // A socket's link, such as "socket:[123]", names no existing file, so it isn't counted
        // twice.
        return (open.Count(target => File.Exists(target)), open.Count(target => target.Contains("socket:")));
    }
}
