using System.Diagnostics;
using Engine;

namespace Tessin;

/// <summary>A stopwatch for lines of the log.</summary>
public sealed class LogTime : ApplicationVeskaBehaviour<LogTime>
{
    static readonly long start = Stopwatch.GetTimestamp();

    float checkTime;

    /// <summary>In seconds. Goes on within a frame, unlike the engine's time.</summary>
    internal static float Now => (float)Stopwatch.GetElapsedTime(start).TotalSeconds;

    public void StartTime() => checkTime = Now;
    public void UpdateTime() => checkTime = Now;
    public float GetCheckTime() => Now - checkTime;

    public void LogCheckTime() => Write("<color=cyan>LogTime:");
    public void LogCheckTime(string header) => Write($"<color=cyan>LogTime<{header}>:");

    void Write(string beginning)
    {
        Log.Info($"{beginning}{GetCheckTime()}</color>");
        UpdateTime();
    }
}
