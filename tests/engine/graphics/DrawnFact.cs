using System.Runtime.CompilerServices;

namespace Engine.Tests;

/// <summary>Runs where there is a display; `./test` sees to one.</summary>
public sealed class DrawnFactAttribute : FactAttribute
{
    public DrawnFactAttribute([CallerFilePath] string? file = null, [CallerLineNumber] int line = -1) : base(file, line)
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "") Skip = "There is no display.";
    }
}
