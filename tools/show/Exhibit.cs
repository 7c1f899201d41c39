using System.Reflection;
using Engine;

namespace Tessin.Show;

/// Something that can be looked at alone: a screen, or a template of a popup, cell or other part.
abstract class Exhibit(string name)
{
    public string Name => name;

    /// All that there are, found by themselves: every screen, and every template that stands in a static field.
    public static IReadOnlyList<Exhibit> All { get; } =
    [
        .. from screen in Enum.GetValues<Screens>() select new ScreenExhibit(screen),
        .. from type in typeof(Ui).Assembly.GetTypes()
           where !type.ContainsGenericParameters
           from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           where field.FieldType == typeof(Template)
           orderby type.Name
           select new TemplateExhibit(NameOf(type) + (field.Name == "Template" ? "" : "." + field.Name), field),
    ];

    /// Those that a word means: the one of this name, or all whose names contain it.
    public static IReadOnlyList<Exhibit> Find(string word) =>
        All.FirstOrDefault(one => one.Name.Equals(word, StringComparison.OrdinalIgnoreCase)) is { } meant ? [meant]
            : [.. All.Where(one => one.Name.Contains(word, StringComparison.OrdinalIgnoreCase))];

    /// A screen by its name, with the values of its keys: "Growth", "CHARACTER_ID=3".
    public static Exhibit Screen(params string[] words) => new ScreenExhibit(Enum.Parse<Screens>(words[0])) { Values = words[1..] };

    /// Puts it on the stage anew, in place of all that is there.
    public void Open()
    {
        Time.Scale = 1;
        Scenes.Load("Empty");
        OverlayUIManager.Instance.F.Popup.CloseAll();
        Window.RunFrame();
        Enter();
    }

    /// Runs frames until it has loaded and come to rest.
    public void Settle()
    {
        var overlay = OverlayUIManager.Instance.F;
        for (var end = DateTime.UtcNow.AddSeconds(60); overlay.Fade.IsFadeOut || overlay.Fade.IsInFade || overlay.Loading.loading.Active; Window.RunFrame(1 / 20f, seen: false))
            if (DateTime.UtcNow > end) throw new TimeoutException($"{Name} never finished loading.");
        for (var i = 0; i < 25; i++) Window.RunFrame(1 / 20f, seen: i > 21);
    }

    protected abstract void Enter();

    /// Two nested classes may share a name.
    static string NameOf(Type type) => type.DeclaringType is { } around ? $"{NameOf(around)}.{type.Name}" : type.Name;
}

sealed class TemplateExhibit(string name, FieldInfo field) : Exhibit(name)
{
    protected override void Enter()
    {
        var template = (Template)field.GetValue(null)!;
        if (IsPopup(template)) OverlayUIManager.Instance.F.Popup.Open<OverlayPopupWindow>(template);
        else template.Instantiate(Ui.Screen("Stand").With(stand => stand.Surface(Palette.Paper).Cover()).Transform);
    }

    /// Nothing wakes below an object that is switched off.
    static bool IsPopup(Template template)
    {
        var hidden = new SceneObject("Trial") { Active = false };
        try { return template.Instantiate(hidden.Transform).GetComponent<OverlayPopupWindow>() != null; }
        finally { hidden.Destroy(); }
    }
}

sealed class ScreenExhibit(Screens screen) : Exhibit(screen.ToString())
{
    /// What the screen finds in its keys: texts such as "CHARACTER_ID=3".
    public IReadOnlyList<string> Values { get; set; } = [];

    protected override void Enter()
    {
        foreach (var value in Values) ScreenKeys.Save(screen, value);
        Scenes.Load(Name);
    }
}
