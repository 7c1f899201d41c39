using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Mixes all voices into one stream. Without a sound device it is stepped by the frames and heard by nobody.</summary>
public static unsafe class Mixer
{
    public const int Rate = 44100;

    static readonly Lock mixing = new();
    static readonly List<Voice> voices = [];
    static readonly float[] silence = new float[Rate];
    static AudioStream stream;
    static bool hasDevice;
    /// <summary>When the device last asked for sound.</summary>
    static long asked;
    static float gain = 1;

    /// <summary>Holds every voice but those that ignore it; they go on where they were.</summary>
    public static bool Paused { get; set; }

    /// <summary>
    /// A device that has been unplugged, or whose sound service has ended, asks for nothing any more. It may come back by itself; to open
    /// it anew, one would have to close it first, and that may never end.
    /// </summary>
    static bool IsHeard => hasDevice && Environment.TickCount64 - Volatile.Read(ref asked) < 1000;

    internal static Voice Play(Voice voice)
    {
        lock (mixing) voices.Add(voice);
        return voice;
    }

    /// <summary>Writes the next stretch of left and right samples.</summary>
    public static void Render(Span<float> output)
    {
        output.Clear();
        lock (mixing)
        {
            foreach (var voice in voices)
                if (!Paused || voice.IgnoresPause || voice.Stopping) voice.Mix(output);
            voices.RemoveAll(v => v.IsOver);
        }
        Limit(output);
    }

    /// <summary>Turns down what is too loud together, as cut-off peaks crackle: a moment ahead, and slowly up again.</summary>
    static void Limit(Span<float> output)
    {
        const int moment = 128;
        for (var now = output; now.Length > 0;)
        {
            var next = now[Math.Min(moment, now.Length)..];
            now = now[..^next.Length];
            var most = Room(now);
            gain = Math.Min(gain, most);
            var wanted = Math.Min(Math.Min(most, Room(next[..Math.Min(moment, next.Length)])), gain + (1 - gain) * 0.012f);
            if (gain < 1 || wanted < 1)
                for (var i = 0; i < now.Length; i++) now[i] = Math.Clamp(now[i] * (gain + (wanted - gain) * i / now.Length), -1, 1);
            gain = wanted;
            now = next;
        }
    }

    /// <summary>The highest gain, up to 1, at which samples are not too loud.</summary>
    static float Room(ReadOnlySpan<float> samples)
    {
        float peak = 1;
        foreach (var sample in samples) peak = Math.Max(peak, Math.Abs(sample));
        return 1 / peak;
    }

    /// <summary>Opens the sound device; a machine without one stays silent.</summary>
    internal static void Open()
    {
        // A missing device is no news, but the system's sound library would write a page about it.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd") && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("PULSE_SERVER"))) return;
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!Raylib.IsAudioDeviceReady()) return;
        Raylib.SetAudioStreamBufferSizeDefault(1024);
        stream = Raylib.LoadAudioStream(Rate, 32, 2);
        (hasDevice, asked) = (true, Environment.TickCount64);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    internal static void Close()
    {
        if (!hasDevice) return;
        hasDevice = false;
        var closing = new Thread(() =>
        {
            Raylib.StopAudioStream(stream);
            Raylib.UnloadAudioStream(stream);
            Raylib.CloseAudioDevice();
        })
        { IsBackground = true };
        closing.Start();
        // A device that has gone never answers; the end of the program takes it along.
        closing.Join(1000);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        Volatile.Write(ref asked, Environment.TickCount64);
        Render(new Span<float>(buffer, (int)frames * 2));
    }

    /// <summary>What nobody hears still comes to its end, as others wait for it.</summary>
    internal static void Step(float seconds)
    {
        if (!IsHeard && voices.Count > 0) Render(silence.AsSpan(0, (int)(seconds * Rate) * 2));
    }

    internal static void Clear()
    {
        lock (mixing) voices.Clear();
        (Paused, gain) = (false, 1);
    }
}
