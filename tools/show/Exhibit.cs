using System.Reflection;
using Engine;

namespace Tessin.Show;

/// <summary>Something that can be looked at alone: a screen, or a template of a popup, cell or other part.</summary>
abstract class Exhibit(string name)
{
    public string Name => name;

    /// <summary>All that there are, found by themselves: every screen, and every template that stands in a static field.</summary>
    public static IReadOnlyList<Exhibit> All { get; } =
    [
        .. from screen in Enum.GetValues<Screens>() select new ScreenExhibit(screen),
        .. from type in typeof(Ui).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(SceneBuilder)) && !Enum.IsDefined(typeof(Screens), SceneOf(type))
           select new SceneExhibit(SceneOf(type)),
        .. from type in typeof(Ui).Assembly.GetTypes()
           where !type.ContainsGenericParameters && type != typeof(OverlayUI)
           from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           where field.FieldType == typeof(Template)
           orderby type.Name
           select new TemplateExhibit(NameOf(type) + (field.Name == "Template" ? "" : "." + field.Name), field),
    ];

    /// <summary>Those that a word means: the one of this name, or all whose names contain it.</summary>
    public static IReadOnlyList<Exhibit> Find(string word) =>
        All.FirstOrDefault(one => one.Name.Equals(word, StringComparison.OrdinalIgnoreCase)) is { } meant ? [meant]
            : [.. All.Where(one => one.Name.Contains(word, StringComparison.OrdinalIgnoreCase))];

    /// <summary>A screen by its name, with the values of its keys: "Growth", "CHARACTER_ID=3".</summary>
    public static ScreenExhibit Screen(params string[] words) => new ScreenExhibit(Enum.Parse<Screens>(words[0])) { Values = words[1..] };

    /// <summary>Puts it on the stage anew, in place of all that is there.</summary>
    public void Open()
    {
        Time.Scale = 1;
        Scenes.Load("Empty");
        OverlayUIManager.Instance.F.Popup.CloseAll();
        Window.RunFrame();
        Enter();
    }

    /// <summary>Opens it, lets it come to rest, and tells what is wrong with it.</summary>
    public IReadOnlyList<string> Try()
    {
        var trouble = new List<string>();
        void Listen(LogEntry entry)
        {
            if (entry.Kind == LogKind.Exception) trouble.Add(entry.StackTrace);
        }
        Log.Written += Listen;
        try
        {
            Open();
            Settle();
            Linger();
            trouble.AddRange(Inspection.Run());
            if (Scenes.Current.Name != Stage) trouble.Add($"In the end {Scenes.Current.Name} is shown.");
        }
        catch (Exception error) { trouble.Add(error is ArgumentException or TimeoutException ? error.Message : error.ToString()); }
        finally { Log.Written -= Listen; }
        return [.. trouble.Distinct()];
    }

    /// <summary>While a screen gives way to another, or waits.</summary>
    public static bool IsCovered => OverlayUIManager.Instance.F is var overlay
        && (overlay.Fade.IsFadeOut || overlay.Fade.IsInFade || overlay.Loading.loading.Active || overlay.Loading.sceneLoading.Active);

    protected static bool IsLoading => Loadings.AreUnderWay || AssetBundleResourceManager.Instance.IsBusy;

    /// <summary>Runs frames until it has loaded and come to rest.</summary>
    public void Settle()
    {
        const float frame = 0.1f;
        // It covers itself in its first frames.
        for (var i = 0; i < 3; i++) Window.RunFrame(frame, seen: false);
        var end = DateTime.UtcNow.AddSeconds(60);
        for (; IsCovered; Window.RunFrame(frame, seen: false))
            if (DateTime.UtcNow > end) throw new TimeoutException("It never finished loading.");
        for (var left = 12; left > 0; left--)
        {
            Window.RunFrame(frame, seen: left < 3);
            // What comes now may ask for more.
            if ((IsLoading || IsCovered) && DateTime.UtcNow < end) left = Math.Max(left, 4);
        }
    }

    protected abstract void Enter();

    /// <summary>Lets come what comes one after the other.</summary>
    protected virtual void Linger() { }

    /// <summary>The scene in which it is seen.</summary>
    protected virtual string Stage => Name;

    static string SceneOf(Type builder) => builder.Name.Replace("Scene", "");

    /// <summary>Two nested classes may share a name.</summary>
    static string NameOf(Type type) => type.DeclaringType is { } around ? $"{NameOf(around)}.{type.Name}" : type.Name;
}

sealed class TemplateExhibit(string name, FieldInfo field) : Exhibit(name)
{
    protected override string Stage => "Empty";

    protected override void Enter()
    {
        var template = (Template)field.GetValue(null)!;
        var stand = Ui.Screen("Stand");
        stand.Surface(Palette.Paper).Cover();
        var part = template.Instantiate(stand.Transform);
        if (part.GetComponent<OverlayPopupWindow>() != null)
        {
            part.Destroy();
            part = OverlayUIManager.Instance.F.Popup.Open<OverlayPopupWindow>(template).SceneObject;
        }
        Samples.Fill(part);
    }
}

/// <summary>A scene that is no screen of the game's: developers try things there.</summary>
sealed class SceneExhibit(string name) : Exhibit(name)
{
    protected override void Enter() => Scenes.Load(Name);
}

sealed class ScreenExhibit(Screens screen) : Exhibit(screen.ToString())
{
    /// <summary>What the screen finds in its keys: texts such as "CHARACTER_ID=3".</summary>
    public IReadOnlyList<string> Values { get; set; } = [];

    protected override void Enter()
    {
        Prepare();
        Scenes.Load(Name);
    }

    /// <summary>The first screen only leads to the title.</summary>
    protected override string Stage => screen == Screens.Boot ? nameof(Screens.Title) : Name;

    protected override void Linger()
    {
        // Files take their time, however many frames go by.
        var end = DateTime.UtcNow.AddSeconds(20);
        for (var left = 50; left > 0; left--)
        {
            Window.RunFrame(0.1f, seen: left < 3);
            if (IsLoading && DateTime.UtcNow < end) left++;
        }
    }

    /// <summary>Leaves in the keys what the screen expects there.</summary>
    public void Prepare()
    {
        ScreenKeys.Clear();
        // The day's bonuses and notices would come before home.
        ApplicationComponentManager.Get<LoginBonusReceiveService>().MarkReceive();
        ApplicationComponentManager.Get<NoticeService>().MarkRead();
        foreach (var value in Values) ScreenKeys.Save(screen, value);
        Samples.PrepareKeys(screen);
    }
}
