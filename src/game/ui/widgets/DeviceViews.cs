using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The time where the player is.</summary>
public sealed class ClockView : VeskaBehaviour
{
    internal Label text = null!;
    internal float interval = 1;

    /// <summary>To be run by whoever shows it; never ends by itself.</summary>
    public IEnumerator StartUpdateDisplay()
    {
        while (true)
        {
            text.Text = Clock.Local.ToString("HH:mm");
            yield return Wait.Seconds(interval);
        }
    }
}

public sealed class Battery : VeskaBehaviour
{
    internal Label? text;
    internal Image image = null!;
    /// <summary>From nearly empty to full.</summary>
    internal List<Sprite> sprites = [];
    internal float interval = 60;

    /// <summary>To be run by whoever shows it; never ends by itself.</summary>
    public IEnumerator StartUpdateDisplay()
    {
        while (true)
        {
            var level = DeviceUtils.GetBatteryLevel();
            if (text != null) text.Text = $"{level}%";
            image.Sprite = sprites[PictureOf(level)];
            yield return Wait.Seconds(interval);
        }
    }

    internal static int PictureOf(int level) => (level - 1) / 20;
}
