namespace Engine.Tests;

/// Runs where there is a display; `./test` sees to one.
public sealed class DrawnFactAttribute : FactAttribute
{
    public DrawnFactAttribute()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "") Skip = "There is no display.";
    }
}
