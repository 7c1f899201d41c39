using Engine;

namespace Tessin;

public static class DeviceUtils
{
    const string PowerSupplies = "/sys/class/power_supply";

    /// In per cent; a machine without a battery is always full.
    public static int GetBatteryLevel()
    {
        try
        {
            return Directory.GetDirectories(PowerSupplies, "BAT*") is [var battery, ..] ? int.Parse(File.ReadAllText($"{battery}/capacity")) : 100;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            return 100;
        }
    }

    public static bool IsAspectIsTablet() => (float)Screen.Width / Screen.Height > 0.58f;
}
