/*
 * Keeps the battle's speed and the button that steps through it. `Set` changes value and picture
 * without telling anyone, while a click goes through `Set` and then raises `OnChangedEvent`, so a
 * listener hears of taps only.
 */
using Engine;

namespace Tessin;

/// <summary>How fast the battle runs: one to three, one after the other.</summary>
public sealed class SpeedUIController : VeskaBehaviour
{
    internal Sprite speedSpriteX1 = null!, speedSpriteX2 = null!, speedSpriteX3 = null!;
    internal Image buttonImage = null!;

    public readonly GameEvent<int> OnChangedEvent = new();

    /// <summary>
    /// Is 0 until the first `Set`; a click before that would lead to 1.
    /// </summary>
    int currentSpeed;

    public int CurrentSpeed => currentSpeed;

    public void Set(int speed)
    {
        // Comes before the value is stored, so a speed outside 1 to 3 throws and leaves both
        // picture and value as they were.
        buttonImage.Sprite = speed switch
        {
            1 => speedSpriteX1,
            2 => speedSpriteX2,
            3 => speedSpriteX3,
            _ => throw new InvalidOperationException($"unsupported speed: {speed}"),
        };
        currentSpeed = speed;
    }

    public void OnClick()
    {
        // 1 gives 2, 2 gives 3, and 3 % 3 + 1 leads back to 1.
        Set(currentSpeed % 3 + 1);
        OnChangedEvent.Invoke(currentSpeed);
    }

    public static SpeedUIController Build(Widget on)
    {
        const float width = 112;
        var face = on.Picture(Skins.WordButton(Look.Cancel.Small, "×1", width)).Named("SpeedButton");
        var speed = face.SceneObject.AddComponent<SpeedUIController>();
        speed.buttonImage = face;
        (speed.speedSpriteX1, speed.speedSpriteX2, speed.speedSpriteX3) = (face.Sprite!, Skins.WordButton(Look.Special.Small, "×2", width), Skins.WordButton(Look.Special.Small, "×3", width));
        // Two steps at once would lead from ×2 back to ×1.
        var button = face.Pressable<SingleIntervalButton>(SEKey.SE_common003);
        button.IsOneOfMany = true;
        // Lessons lock it, which must be seen.
        button.Transition = SelectTransition.ColorTint;
        button.Clicked.Wire(speed.OnClick);
        return speed;
    }
}
