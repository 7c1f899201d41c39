using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The program's window. It shows the game's portrait picture as large as it fits.</summary>
public static unsafe class Window
{
    static SDL_Window* window;
    static SDL_GLContextState* context;
    static TimeSpan frameStart;
    static volatile bool wantsClose;
    static int besideFrames;
    static (int Width, int Height) besideOf, wanted;

    /// <summary>The picture's place within the window, in real pixels from the lower left corner.</summary>
    internal static Rect Picture { get; private set; } = new(0, 0, Screen.Width, Screen.Height);

    /// <summary>What the window shows beside the picture: this one, as large as that, again and again. Black without one.</summary>
    public static Texture? Beside { get; set; }

    /// <summary>In the system's measure. Set before it opens, it opens like that, as far as the display has room.</summary>
    public static (int Width, int Height) Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            return (width, height);
        }
        set => wanted = value;
    }

    /// <summary>Nothing while there is no window.</summary>
    internal static string? Clipboard
    {
        get => window == null ? null : SDL_GetClipboardText();
        set
        {
            if (window != null) SDL_SetClipboardText(value);
        }
    }

    internal static string Language
    {
        get
        {
            int count;
            var locales = SDL_GetPreferredLocales(&count);
            if (locales == null) return "";
            var (language, country) = count == 0 ? (null, null) : (Marshal.PtrToStringUTF8((nint)locales[0]->language), Marshal.PtrToStringUTF8((nint)locales[0]->country));
            SDL_free(locales);
            return country == null ? language ?? "" : $"{language}-{country}";
        }
    }

    /// <summary>In per cent; null without a battery, or when it can't be asked.</summary>
    internal static int? BatteryLevel
    {
        get
        {
            int seconds, level;
            SDL_GetPowerInfo(&seconds, &level);
            return level < 0 ? null : level;
        }
    }

    /// <summary>In megabytes; 0 where the card's driver doesn't tell.</summary>
    internal static int GraphicsMemory
    {
        get
        {
            const int whole = 0x9047, free = 0x87FC;
            if (!Gpu.Ready) return 0;
            var name = SDL_GL_ExtensionSupported("GL_NVX_gpu_memory_info") ? whole : SDL_GL_ExtensionSupported("GL_ATI_meminfo") ? free : 0;
            if (name == 0) return 0;
            var kilobytes = stackalloc int[4];
            var ask = (delegate* unmanaged<int, int*, void>)SDL_GL_GetProcAddress("glGetIntegerv");
            ask(name, kilobytes);
            return kilobytes[0] / 1024;
        }
    }

    /// <summary>
    /// Without a display the program ends here, with one sentence and exit code 1; `refused` may tell it elsewhere too. A hidden window serves tests and tools.
    /// The calling thread is the one that draws.
    /// </summary>
    public static void Open(string title, bool hidden = false, Action? refused = null)
    {
        if (Gpu.Ready) return;
        if (window == null) Create(title, hidden, refused);
        else
        {
            SDL_GL_MakeCurrent(window, context);
            SDL_SetWindowTitle(window, title);
            if (!hidden) SDL_ShowWindow(window);
        }
        (Gpu.Ready, wantsClose) = (true, false);
        if (!hidden) Mixer.Open();
        Measure();
        frameStart = Clock.SinceBoot;
    }

    /// <summary>Says something in a small window of the system's own until it is answered, also before the game's is open. Without a display nothing happens.</summary>
    public static void Tell(string title, string words) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, words, null);

    /// <summary>The player has closed it, or the system wants the program to end.</summary>
    internal static bool IsClosing => wantsClose;

    /// <summary>As if the player had closed it. Any thread may ask.</summary>
    public static void AskToClose() => wantsClose = true;

    /// <summary>Runs frames until the window is closed, or until something has come about; true for that.</summary>
    public static bool Run(Func<bool>? until = null)
    {
        while (!wantsClose)
        {
            if (until?.Invoke() == true) return true;
            RunFrame();
        }
        return false;
    }

    /// <summary>
    /// One frame: input, the game's step, the picture. It comes at the wanted rate, unless whoever plays by program says how long it
    /// lasts, and perhaps that nobody looks.
    /// </summary>
    public static void RunFrame(float? length = null, bool seen = true)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            if (e.Type is SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED) wantsClose = true;
            else Pointer.Take(e);
        }
        Measure();
        Pointer.Step();
        var now = Clock.SinceBoot;
        var seconds = (now - frameStart).TotalSeconds;
        frameStart = now;
        // Minimised or covered, it goes on without costing any drawing.
        const SDL_WindowFlags away = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;
        if (length == null && (SDL_GetWindowFlags(window) & away) != 0) seen = false;
        Loop.Step(length ?? (float)seconds, seen);
        if (seen)
        {
            if (Beside != null && besideFrames-- > 0) DrawBeside(Beside);
            SDL_GL_SwapWindow(window);
        }
        if (length != null) return;
        var rest = 1.0 / Time.TargetFrameRate - (Clock.SinceBoot - now).TotalSeconds;
        if (rest > 0) SDL_DelayNS((ulong)(rest * 1e9));
    }

    /// <summary>Ends the game's scenes. What lies on the graphics card stays there for a next opening.</summary>
    public static void Close()
    {
        if (!Gpu.Ready) return;
        Loop.End();
        Gpu.Ready = false;
        Mixer.Close();
        SDL_HideWindow(window);
        SDL_GL_MakeCurrent(window, null);
    }

    /// <summary>What the window shows of the game now.</summary>
    public static Texture Capture()
    {
        var x = (int)Picture.X;
        var y = (int)Picture.Y;
        var width = (int)Picture.Width;
        var height = (int)Picture.Height;
        var copy = RenderTexture.Borrow(width, height, depth: false);
        Gpu.Use(copy);
        const uint read = 0x8CA8, write = 0x8CA9;
        const int color = 0x4000, nearest = 0x2600;
        Rlgl.BindFramebuffer(read, 0);
        Rlgl.BindFramebuffer(write, copy.Frame);
        Rlgl.DisableScissorTest();
        var blit = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)SDL_GL_GetProcAddress("glBlitFramebuffer");
        blit(x, y, x + width, y + height, 0, 0, width, height, color, nearest);
        Rlgl.DisableFramebuffer();
        var (pixels, line) = (copy.ReadPixels(), width * 4);
        copy.GiveBack();
        var result = new byte[pixels.Length];
        for (var row = 0; row < height; row++) pixels.AsSpan(row * line, line).CopyTo(result.AsSpan((height - 1 - row) * line));
        for (var i = 3; i < result.Length; i += 4) result[i] = 255;
        return new(width, height, result);
    }

    /// <summary>Lets the system's input method write at a place of the screen; nothing ends that.</summary>
    internal static void Write(Rect? at)
    {
        if (window == null) return;
        if (at is not { } area)
        {
            SDL_StopTextInput(window);
            return;
        }
        var scale = Screen.Density / SDL_GetWindowPixelDensity(window);
        var corner = new Vector2(Picture.X, Pixels.Height - Picture.Top) / SDL_GetWindowPixelDensity(window);
        var place = new SDL_Rect
        {
            x = (int)(corner.X + area.X * scale), y = (int)(corner.Y + (Screen.Height - area.Top) * scale),
            w = (int)(area.Width * scale), h = (int)(area.Height * scale),
        };
        SDL_SetTextInputArea(window, &place, 0);
        SDL_StartTextInput(window);
    }

    /// <summary>A point of the window in the game's pixels.</summary>
    internal static Vector2 ToScreen(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return new((x * density - Picture.X) / Screen.Density, (Pixels.Height - y * density - Picture.Y) / Screen.Density);
    }

    /// <summary>The same for a touch screen's shares of the window.</summary>
    internal static Vector2 ShareToScreen(float x, float y) => new((x * Pixels.Width - Picture.X) / Screen.Density, ((1 - y) * Pixels.Height - Picture.Y) / Screen.Density);

    static (int Width, int Height) Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    static void Create(string title, bool hidden, Action? refused)
    {
        if (OperatingSystem.IsLinux()) PrepareLinux();
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) || !CreateWindow(title, hidden))
        {
            Console.Error.WriteLine("The game needs a display with OpenGL 3.3 to show its window, and there is none.");
            refused?.Invoke();
            Environment.Exit(1);
        }
        SDL_GL_SetSwapInterval(0);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Rlgl.LoadExtensions((void*)NativeLibrary.GetExport(NativeLibrary.Load("SDL3", typeof(SDL3).Assembly, null), "SDL_GL_GetProcAddress"));
        Rlgl.GlInit(Screen.Width, Screen.Height);
    }

    static bool CreateWindow(string title, bool hidden)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        // Whatever has a depth is drawn into a picture of its own first; without one here, widgets cost less.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        var (width, height) = hidden ? (Screen.Width, Screen.Height) : FitDisplay();
        window = SDL_CreateWindow(title, width, height, hidden ? flags | SDL_WindowFlags.SDL_WINDOW_HIDDEN : flags);
        // Smaller, no text could be read.
        SDL_SetWindowMinimumSize(window, Screen.Width / 2, Screen.Height / 2);
        context = window == null ? null : SDL_GL_CreateContext(window);
        return context != null;
    }

    static (int Width, int Height) FitDisplay()
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room)) return (Screen.Width, Screen.Height);
        if (wanted.Width > 0) return (Math.Min(wanted.Width, room.w), Math.Min(wanted.Height, room.h));
        // The title bar takes a little too.
        var scale = Math.Min(room.w * 0.95f / Screen.Width, room.h * 0.92f / Screen.Height);
        return ((int)(Screen.Width * scale), (int)(Screen.Height * scale));
    }

    static void Measure()
    {
        var (width, height) = Pixels;
        var scale = Math.Min((float)width / Screen.Width, (float)height / Screen.Height);
        if (scale <= 0) return;
        var (w, h) = (MathF.Round(Screen.Width * scale), MathF.Round(Screen.Height * scale));
        var place = new Rect(MathF.Floor((width - w) / 2), MathF.Floor((height - h) / 2), w, h);
        // Nothing else draws there, and a window has a few pictures in turn.
        if (place != Picture || besideOf != (width, height)) besideFrames = 8;
        (Picture, besideOf, Screen.Density) = (place, (width, height), scale);
    }

    static void DrawBeside(Texture pattern)
    {
        var (width, height) = besideOf;
        Gpu.SetTarget(null, new(-Picture.X / Picture.Width, -Picture.Y / Picture.Height, width / Picture.Width, height / Picture.Height));
        Batch2D.Begin(Matrix4x4.CreateOrthographicOffCenter(0, width, 0, height, -1, 1));
        Fill(0, 0, Picture.X, height);
        Fill(Picture.Right, 0, width, height);
        Fill(Picture.X, 0, Picture.Right, Picture.Y);
        Fill(Picture.X, Picture.Top, Picture.Right, height);
        Batch2D.End();

        void Fill(float left, float low, float right, float top)
        {
            if (right <= left || top <= low) return;
            Batch2D.Add(pattern, null, [Corner(left, low), Corner(left, top), Corner(right, top), Corner(right, low)], [0, 1, 2, 0, 2, 3]);
        }

        Vertex2D Corner(float x, float y) =>
            new(new(x, y, 0), new((x - Picture.X) / Picture.Width, Math.Clamp(1 - (y - Picture.Y) / Picture.Height, 0.01f, 0.99f)), uint.MaxValue);
    }

    static void PrepareLinux()
    {
        // Some window managers hand each quick click on a second time by this way.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        if (!IsSet("WAYLAND_DISPLAY")) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        // Where the environment names no language, typed letters beyond ASCII would be lost.
        if (!IsSet("LC_ALL") && !IsSet("LC_CTYPE") && !IsSet("LANG")) setenv("LC_CTYPE", "C.UTF-8", 1);

        // Where a program stands in for the card, textures lie in the process: what is freed goes back to the system at once.
        const int directFrom = -3;
        try { mallopt(directFrom, 1 << 19); }
        catch (EntryPointNotFoundException) { }

        static bool IsSet(string name) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name));

        [DllImport("libc")]
        static extern int setenv(string name, string value, int replace);

        [DllImport("libc")]
        static extern int mallopt(int what, int value);
    }
}
