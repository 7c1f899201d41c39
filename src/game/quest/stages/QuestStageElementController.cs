/*
 * Shows which of five elements occur in a stage by switching one icon on or off for each. Wire
 * assigns the icons once, and SetElementIcon can then be called as often as needed, since it sets
 * all five every time.
 */
using Engine;

namespace Tessin;

/// <summary>The elements of those who wait in a stage.</summary>
public class QuestStageElementController : VeskaBehaviour
{
    internal Image fireImage = null!, waterImage = null!, airImage = null!, lightImage = null!, darkImage = null!;

    public void SetElementIcon(List<Elements.Type> elements)
    {
        Image[] images = [fireImage, waterImage, airImage, lightImage, darkImage];
        // The position in the array is the number of the element, so the order above must match
        // Elements.Type: a list holding only (Elements.Type)2 leaves just airImage on.
        for (var i = 0; i < images.Length; i++) images[i].SceneObject.Active = elements.Contains((Elements.Type)i);
    }

    public void AllIconImageDisable() => SetElementIcon([]);
}

/// <summary>The boss has one.</summary>
public sealed class QuestStageBossElementController : QuestStageElementController
{
    /// <summary>
    /// Wraps the element in a list, which selects the inherited overload and turns the other four
    /// icons off.
    /// </summary>
    public void SetElementIcon(Elements.Type element) => SetElementIcon([element]);
}

static class ElementIcons
{
    /// <summary>Fire, water, air, light, dark.</summary>
    public static T Wire<T>(this T controller, Image[] icons) where T : QuestStageElementController
    {
        controller.fireImage = icons[0];
        controller.waterImage = icons[1];
        controller.airImage = icons[2];
        controller.lightImage = icons[3];
        controller.darkImage = icons[4];
        return controller;
    }
}
