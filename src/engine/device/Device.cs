using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the game asks of the machine and its operating system.</summary>
public static class Device
{
    /// <summary>Replaced by tests, so that nothing opens on their machine.</summary>
    public static Action<Uri> Opener { get; set; } = OpenWithSystem;

    static string copied = "";

    public static string Clipboard
    {
        get => Window.Clipboard ?? copied;
        set
        {
            copied = value;
            Window.Clipboard = value;
        }
    }

    /// <summary>Opens a page in the browser. Only absolute http and https addresses: the system's opener would start programs too.</summary>
    public static bool OpenPage(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https") return Open(uri!);
        Log.Warning("[Device] Not a web address; it was not opened.");
        return false;
    }

    /// <summary>Opens the mail program with a letter begun.</summary>
    public static bool OpenMail(string to, string body) => Open(new Uri($"mailto:{to}?body={Uri.EscapeDataString(body)}"));

    static bool Open(Uri uri)
    {
        try
        {
            Opener(uri);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"[Device] The system could not open the address: {error.Message}");
            return false;
        }
    }

    static void OpenWithSystem(Uri uri)
    {
        // One argument, never a command line: the address can't become anything else.
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open") { ArgumentList = { uri.AbsoluteUri } };
        Process.Start(start)?.Dispose();
    }

    /// <summary>In per cent; a machine without a battery is full.</summary>
    public static int BatteryLevel => Window.BatteryLevel ?? 100;

    public static string OperatingSystemName => RuntimeInformation.OSDescription;
    public static string Model => $"{RuntimeInformation.OSArchitecture} desktop";
    public static string Processor => $"{RuntimeInformation.ProcessArchitecture} x {Environment.ProcessorCount}";
    /// <summary>The first language that the system's user reads, such as "ja-JP".</summary>
    public static string Language => Window.Language;

    // In megabytes.
    public static int GraphicsMemory => Window.GraphicsMemory;
    public static int SystemMemory => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 1024 / 1024);
}
