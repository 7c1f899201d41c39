using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace Tessin.Monkey;

/// <summary>How often each screen was entered, and each of its controls tapped.</summary>
sealed partial class Visits
{
    const string over = "Every screen";

    readonly Dictionary<string, int> screens = Enum.GetNames<Screens>().Append(over).ToDictionary(name => name, _ => 0);
    readonly SortedDictionary<string, int> taps = [];

    public void Enter(string screen) => screens[screen] = screens.GetValueOrDefault(screen) + 1;

    /// <summary>Controls that were only seen stand in the table too.</summary>
    public int Of(string control) => taps.TryGetValue(control, out var count) ? count : taps[control] = 0;

    public void Tap(string control) => taps[control] = Of(control) + 1;

    /// <summary>
    /// A control's screen, what it belongs to, and its name or words. The cells of a list are all one, and so is what lies over
    /// every screen.
    /// </summary>
    public static string Name(Selectable control)
    {
        var name = control.SceneObject.Name;
        if (name == control.GetType().Name || name is "Button" or "Tappable") name = Varying().Replace(control.GetComponentInChildren<Label>()?.Text ?? name, "");
        var screen = control.GetComponentInParent<OverlayLayoutController>() == null ? Scenes.Current.Name : over;
        return $"{screen}  {control.Transform.Parent?.SceneObject.GetComponentInParent<VeskaBehaviour>()?.GetType().Name}.{name}";
    }

    /// <summary>It belongs to its screen alone.</summary>
    public static bool IsOwn(string control) => !control.StartsWith(over);

    public override string ToString()
    {
        var table = new StringBuilder();
        foreach (var (screen, visits) in screens)
        {
            var own = taps.Where(tap => tap.Key.StartsWith(screen + "  ")).ToList();
            table.AppendLine($"{screen,-26}{visits,5} visits{own.Sum(tap => tap.Value),7} taps on {own.Count(tap => tap.Value > 0)} of {own.Count} controls");
            foreach (var (control, count) in own) table.AppendLine($"{count,10}  {control[(screen.Length + 2)..]}");
        }
        return table.ToString();
    }

    [GeneratedRegex(@"<.*?>|[\d\s]+")]
    private static partial Regex Varying();
}
