/*
 * Asks the engine anew at each call and keeps nothing.
 */
using Engine;

namespace Tessin;

public static class DeviceUtils
{
    public static int GetBatteryLevel() => Device.BatteryLevel;

    /// <summary>
    /// 1536 by 2048 gives 0.75, so true; 1080 by 1920 gives 0.5625, so false.
    /// </summary>
    public static bool IsAspectIsTablet() => (float)Screen.Width / Screen.Height > 0.58f;
}
