using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// The program's window. It shows the game's portrait picture as large as it fits, with black beside it.
public static unsafe class Window
{
    /// The picture's place within the window, in real pixels from the lower left corner.
    internal static Rect Picture { get; private set; } = new(0, 0, Screen.Width, Screen.Height);

    static long frameStart;

    /// Without a display the program ends here, with one sentence and exit code 1. A hidden window serves tests and tools.
    public static void Open(string title, bool hidden = false)
    {
        if (Gpu.Ready) return;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.Msaa4xHint;
        Raylib.SetConfigFlags(hidden ? flags | ConfigFlags.HiddenWindow : flags);
        Raylib.InitWindow(Screen.Width, Screen.Height, title);
        Raylib.SetExitKey(KeyboardKey.Null);
        if (!hidden)
        {
            FitMonitor();
            Mixer.Open();
        }
        Gpu.Ready = true;
        Measure();
        frameStart = Stopwatch.GetTimestamp();
    }

    /// Runs frames until the window is closed.
    public static void Run()
    {
        while (!Raylib.WindowShouldClose()) RunFrame();
    }

    /// One frame at the wanted rate: input, the game's step, the picture.
    public static void RunFrame()
    {
        Raylib.PollInputEvents();
        Measure();
        Pointer.Step();
        var now = Stopwatch.GetTimestamp();
        var seconds = Stopwatch.GetElapsedTime(frameStart, now).TotalSeconds;
        frameStart = now;
        Loop.Step((float)seconds);
        Raylib.SwapScreenBuffer();
        var rest = 1.0 / Time.TargetFrameRate - Stopwatch.GetElapsedTime(now).TotalSeconds;
        if (rest > 0) Raylib.WaitTime(rest);
    }

    public static void Close()
    {
        if (!Gpu.Ready) return;
        Loop.End();
        Gpu.Ready = false;
        Mixer.Close();
        Raylib.CloseWindow();
    }

    /// What the window shows of the game now.
    public static Texture Capture()
    {
        var (whole, width, height) = (Raylib.GetRenderWidth(), (int)Picture.Width, (int)Picture.Height);
        var data = Rlgl.ReadScreenPixels(whole, Raylib.GetRenderHeight());
        var pixels = new byte[width * height * 4];
        var top = Raylib.GetRenderHeight() - (int)Picture.Top;
        for (var y = 0; y < height; y++)
            new ReadOnlySpan<byte>(data + ((top + y) * whole + (int)Picture.X) * 4, width * 4).CopyTo(pixels.AsSpan(y * width * 4));
        Raylib.MemFree(data);
        for (var i = 3; i < pixels.Length; i += 4) pixels[i] = 255;
        return new(width, height, pixels);
    }

    /// A point of the window in the game's pixels.
    internal static Vector2 ToScreen(Vector2 window)
    {
        var real = window * new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        return new((real.X - Picture.X) / Screen.Density, (Raylib.GetRenderHeight() - real.Y - Picture.Y) / Screen.Density);
    }

    static void FitMonitor()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (width, height) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        // Room for the title bar and the desktop's own.
        var scale = Math.Min(width * 0.95f / Screen.Width, height * 0.88f / Screen.Height);
        var size = new Vector2(Screen.Width, Screen.Height) * scale;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((width - (int)size.X) / 2, (int)((height - size.Y) * 0.6f));
    }

    static void Measure()
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var scale = Math.Min((float)width / Screen.Width, (float)height / Screen.Height);
        if (scale <= 0) return;
        var (w, h) = (MathF.Round(Screen.Width * scale), MathF.Round(Screen.Height * scale));
        Picture = new(MathF.Floor((width - w) / 2), MathF.Floor((height - h) / 2), w, h);
        if (Screen.Density == scale) return;
        Screen.Density = scale;
        Screen.Announce();
    }

    /// The window library goes on without a window and then falls over, so its complaint ends the program here.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* text, sbyte* arguments)
    {
        var message = Marshal.PtrToStringUTF8((nint)text) ?? "";
        // A machine without a sound device plays on in silence.
        if (message.Contains("Failed to initialize") && !message.StartsWith("AUDIO"))
        {
            Console.Error.WriteLine("The game needs a display with OpenGL 3.3 to show its window, and there is none.");
            Environment.Exit(1);
        }
        if (level >= (int)TraceLogLevel.Warning && !message.Contains('%')) Log.Warning(message);
    }
}
