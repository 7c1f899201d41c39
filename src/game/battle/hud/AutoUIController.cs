using Engine;

namespace Tessin;

/// <summary>Lets the player's team fight by itself.</summary>
public sealed class AutoUIController : VeskaBehaviour
{
    internal Sprite autoOnSprite = null!, autoOffSprite = null!;
    internal Image buttonImage = null!;

    public readonly GameEvent<bool> OnChanged = new();

    bool isAuto;

    public bool IsAuto => isAuto;

    public void Set(bool isAuto) => (this.isAuto, buttonImage.Sprite) = (isAuto, isAuto ? autoOnSprite : autoOffSprite);

    public void OnClick() => Change();

    void Change()
    {
        Set(!isAuto);
        OnChanged.Invoke(isAuto);
    }

    public static AutoUIController Build(Widget on)
    {
        var face = on.Picture(Skins.WordButton(Look.Cancel.Small, "AUTO", 148)).Named("AutoButton");
        var auto = face.SceneObject.AddComponent<AutoUIController>();
        (auto.buttonImage, auto.autoOffSprite, auto.autoOnSprite) = (face, face.Sprite!, Skins.WordButton(Look.Special.Small, "AUTO", 148));
        // A double tap would switch it off again, after one blow.
        var button = face.Pressable<SingleIntervalButton>(SEKey.SE_common003);
        button.IsOneOfMany = true;
        // Lessons lock it, which must be seen.
        button.Transition = SelectTransition.ColorTint;
        button.Clicked.Wire(auto.OnClick);
        return auto;
    }
}
