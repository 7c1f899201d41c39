namespace Engine;

/// <summary>A line (or several) that the player writes. Text comes as the operating system's input method gives it out.</summary>
public class InputField : Selectable, IPointerClick
{
    string text = "";
    int caret, limit;
    bool all, focused;

    /// <summary>The field that has the keys.</summary>
    public static InputField? Current { get; private set; }

    /// <summary>Raised with every edit, by the player or by code.</summary>
    public GameEvent<string> Changed { get; } = new();

    /// <summary>Raised by enter and when another thing takes the focus.</summary>
    public GameEvent<string> Ended { get; } = new();

    public Label? Label { get; set; }

    /// <summary>Seen while there is no text.</summary>
    public Graphic? Hint { get; set; }

    /// <summary>The blinking line where the next letter comes; a child of the label.</summary>
    public Image? Caret { get; set; }

    public bool MultiLine { get; set; }

    /// <summary>In UTF-16 units; 0 for none.</summary>
    public int Limit { get => limit; set { limit = value; Text = text; } }

    public bool IsFocused => focused;

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            value = Lines(value);
            if (limit > 0) value = Shorten(value, limit);
            caret = Math.Min(caret, value.Length);
            if (value == text) return;
            text = value;
            Show();
            Changed.Invoke(text);
        }
    }

    /// <summary>Takes the keys.</summary>
    public void Focus()
    {
        if (focused || !IsActiveAndEnabled || !IsUsable) return;
        Current?.Leave();
        Current = this;
        focused = true;
        caret = text.Length;
        all = false;
        Show();
        // The system's input method opens its own window there.
        Canvas? ground = null;
        for (var place = Transform; place is not null; place = place.Parent) ground = (place as RectTransform)?.Canvas ?? ground;
        Window.Write(ground?.ToScreen(Rect) ?? default);
    }

    public void Leave()
    {
        if (!focused) return;
        focused = false;
        if (ReferenceEquals(Current, this)) Current = null;
        Window.Write(null);
        Show();
        Ended.Invoke(text);
    }

    /// <summary>A touch elsewhere takes the focus away.</summary>
    internal static void LeaveUnless(SceneObject? touched)
    {
        if (Current is not { } field) return;
        for (var place = touched?.Transform; place is not null; place = place.Parent)
            if (ReferenceEquals(place, field.Transform)) return;
        field.Leave();
    }

    public void OnPointerClick(PointerEvent e)
    {
        Focus();
        if (Label is not { } label || label.Rect.FromScreen(e.Position) is not { } at) return;
        (caret, all) = (label.IndexAt(at), false);
        Show();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Leave();
    }

    protected override void Update()
    {
        if (!focused) return;
        foreach (var key in Input.Pressed) Strike(key);
        if (focused && Input.Text != "") Insert(Input.Text);
        if (Caret is { } line) line.Enabled = focused && !all && Time.RealNow % 1 < 0.6;
    }

    void Strike(Key key)
    {
        switch (key)
        {
            case Key.Left: Place(all ? 0 : Step(-1)); break;
            case Key.Right: Place(all ? text.Length : Step(1)); break;
            case Key.Home or Key.Up: Place(0); break;
            case Key.End or Key.Down: Place(text.Length); break;
            case Key.Backspace when all: Insert(""); break;
            case Key.Delete when all: Insert(""); break;
            case Key.Backspace: Remove(Step(-1), caret); break;
            case Key.Delete: Remove(caret, Step(1)); break;
            case Key.SelectAll: SelectAll(); break;
            case Key.Copy: Device.Clipboard = text; break;
            case Key.Cut:
                Device.Clipboard = text;
                all = true;
                Insert("");
                break;
            case Key.Paste: Insert(Device.Clipboard); break;
            case Key.Enter when MultiLine: Insert("\n"); break;
            case Key.Enter or Key.Escape: Leave(); break;
        }
    }

    /// <summary>The place one letter on, over both halves of a pair.</summary>
    int Step(int way)
    {
        var next = Math.Clamp(caret + way, 0, text.Length);
        return next > 0 && next < text.Length && char.IsLowSurrogate(text[next]) && char.IsHighSurrogate(text[next - 1]) ? next + way : next;
    }

    void SelectAll()
    {
        (all, caret) = (text != "", text.Length);
        Show();
    }

    void Place(int index)
    {
        (caret, all) = (index, false);
        Show();
    }

    void Remove(int from, int to)
    {
        caret = from;
        Text = text.Remove(from, to - from);
        Show();
    }

    void Insert(string typed)
    {
        typed = Lines(typed);
        var (before, after) = all ? ("", "") : (text[..caret], text[caret..]);
        // What goes over the limit is lost from the new part, not from the old one's end.
        if (limit > 0) typed = Shorten(typed, limit - before.Length - after.Length);
        (all, caret) = (false, before.Length + typed.Length);
        Text = before + typed + after;
        Show();
    }

    string Lines(string value) => MultiLine ? value : value.ReplaceLineEndings(" ");

    static string Shorten(string value, int length) =>
        value.Length <= length ? value : value[..(length > 0 && char.IsHighSurrogate(value[length - 1]) ? length - 1 : length)];

    void Show()
    {
        if (Label is not { } label) return;
        label.Text = text;
        if (Hint is { } hint) hint.Enabled = text == "";
        if (Caret is not { } line) return;
        line.Enabled = focused && !all;
        line.Rect.AnchoredPosition = label.PlaceOf(caret) - label.Rect.LowerLeft - label.Rect.Size / 2;
    }
}
