using Engine;

namespace Tessin.Desktop;

/// <summary>The window opens as large as it was left.</summary>
sealed class WindowSize
{
    readonly string file = Path.Combine(DataDirectory.Path, "window.txt");

    public WindowSize()
    {
        try
        {
            if (File.ReadAllText(file).Split('x') is [var width, var height]) Window.Size = (int.Parse(width), int.Parse(height));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or OverflowException) { /* It fits the display then. */ }
    }

    public void Keep()
    {
        var (width, height) = Window.Size;
        try { File.WriteAllText(file, $"{width}x{height}"); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { /* A trifle. */ }
    }
}
