using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Tessin.Show;

namespace Tessin.PlayTests;

/// <summary>
/// Plays the game in its real window: looks at what is on the screen, taps it and types, and fails as soon as the game logs
/// an exception. Time runs faster than on the wall, but never past something that the player waits for; others may run the frames.
/// </summary>
sealed class Player(Action? runFrame = null)
{
    /// <summary>Seconds of the game that each frame lasts, so that a movement still takes some frames.</summary>
    const float frame = 1 / 20f;

    /// <summary>Seconds on the wall after which something that is waited for will never come.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    readonly List<string> trouble = [];
    int frames;
    readonly string pictures = Directory.CreateDirectory(Path.Combine(KeptPlayer.Repository, "artifacts", "play")).FullName;

    /// <summary>Runs the whole program with a player before it, in a data directory and on its own server or another.</summary>
    public static void Play(string data, Action<Player> play, string? server = null)
    {
        var player = new Player();
        void Listen(LogEntry entry)
        {
            if (entry.Kind == LogKind.Exception) player.trouble.Add(entry.StackTrace);
        }
        Log.Written += Listen;
        try { KeptPlayer.Run(data, () => play(player), server); }
        finally { Log.Written -= Listen; }
        // Those of worker threads stand only there.
        player.trouble.AddRange(File.ReadLines(Path.Combine(DataDirectory.Path, "game.log")).Where(line => line.Contains(" Exception: ")));
        player.Check();
    }

    public void Check() => Assert.True(trouble.Count == 0, string.Join("\n\n", trouble));

    public void Frame()
    {
        if (runFrame != null)
        {
            runFrame();
            return;
        }
        Window.RunFrame(frame, seen: ++frames % 5 == 0);
        Check();
        // What nobody sees costs next to nothing; files and answers would fall behind the game's time.
        if (frames % 5 != 0) Thread.Sleep(5);
    }

    /// <summary>Frames as long as the game's own, for what hangs on the moment.</summary>
    public void Run(int frames, int rate = 30)
    {
        for (; frames > 0; frames--)
        {
            Window.RunFrame(1f / rate, seen: false);
            // Models come from files.
            Thread.Sleep(2);
        }
        Check();
    }

    public void Until(Func<bool> condition, string what)
    {
        for (var end = DateTime.UtcNow + patience; !condition(); Frame())
            if (DateTime.UtcNow > end)
            {
                Shoot("trouble");
                Assert.Fail($"{what} never came. The screen says: {string.Join(" | ", Words)}");
            }
    }

    /// <summary>All that can be read now.</summary>
    public static IEnumerable<string> Words => SceneObject.FindAll<Label>().Where(IsSeen).Select(label => Plain(label.Text)).Where(text => text != "");

    /// <summary>Without tags.</summary>
    static string Plain(string text) => Regex.Replace(text, "<.*?>", "");

    static bool IsSeen(Widget widget)
    {
        for (Transform? place = widget.Transform; place is RectTransform rect; place = place.Parent)
            if (rect.Group is { Alpha: < 0.3f }) return false;
        return true;
    }

    public static bool Sees(string words) => Words.Any(text => text.Contains(words));

    /// <summary>Waits for words on the screen.</summary>
    public void Read(string words) => Until(() => Sees(words), $"'{words}'");

    public void Enter(string scene) => Until(() => Scenes.Current.Name == scene && !OverlayUIManager.Instance.F.Fade.IsFadeOut, $"The screen {scene}");

    /// <summary>Taps what bears a name or says something, once a finger can reach it.</summary>
    public void Tap(string what)
    {
        Vector3 at = default;
        Until(() => Find(what) is { } place && (at = place) != default, $"A way to tap '{what}'");
        Touch(at);
    }

    public void Touch(Selectable control) => Touch(MiddleOf(control));

    public static Vector3 MiddleOf(Selectable control) => control.Rect.ToWorld(new(control.Rect.LowerLeft + control.Rect.Size / 2, 0));

    /// <summary>A point of the screen, once a finger means what lies there.</summary>
    public void Touch(Vector3 at)
    {
        Until(() => Taps.WouldPress(new(at.X, at.Y)), $"The moment to tap {at}");
        Input.Press(new(at.X, at.Y));
        Frame();
        Input.Release();
        Frame();
    }

    /// <summary>Taps that wait for nothing, so many seconds apart, with frames as long as the game's own.</summary>
    public void Hurry(Vector3 at, int taps, float apart, int rate = 30)
    {
        Time.TargetFrameRate = rate;
        for (; taps > 0; taps--)
        {
            Input.Press(new(at.X, at.Y));
            Run(2, rate);
            Input.Release();
            Run((int)MathF.Round(apart * rate) - 2, rate);
        }
        GameManager.Instance.ApplyFrameRate();
    }

    /// <summary>A finger that wanders over the screen.</summary>
    public void Drag(Vector2 from, Vector2 way)
    {
        Input.Press(from);
        Frame();
        for (var i = 1; i <= 10; i++)
        {
            Input.Move(from + way * i / 10);
            Frame();
        }
        Input.Release();
        Frame();
    }

    /// <summary>Two fingers, one on each side of a point, that go apart or come together.</summary>
    public void Pinch(Vector2 around, float from, float to)
    {
        for (var finger = 0; finger < 2; finger++) Input.Press(around + Side(finger, from), finger);
        Frame();
        for (var i = 1; i <= 10; i++)
        {
            for (var finger = 0; finger < 2; finger++) Input.Move(around + Side(finger, from + (to - from) * i / 10), finger);
            Frame();
        }
        for (var finger = 0; finger < 2; finger++) Input.Release(finger);
        Frame();

        static Vector2 Side(int finger, float way) => new(finger == 0 ? -way : way, 0);
    }

    static Vector3? Find(string what) =>
        Reachable(control => control.SceneObject.Name == what || control.GetComponentInChildren<Label>()?.Text == what).Select(found => (Vector3?)found.At).FirstOrDefault();

    /// <summary>The controls that a finger can use now, and where it meets them.</summary>
    public static IEnumerable<(Selectable Control, Vector3 At)> Reachable(Func<Selectable, bool>? wanted = null)
    {
        foreach (var control in SceneObject.FindAll<Selectable>())
        {
            if (wanted?.Invoke(control) == false || !control.IsUsable || !IsSeen(control) || control is SingleIntervalButton && SingleIntervalButton.AreResting) continue;
            var middle = MiddleOf(control);
            var isOnScreen = middle.X >= 0 && middle.Y >= 0 && middle.X < Screen.Width && middle.Y < Screen.Height;
            if (isOnScreen && Canvases.Top(new(middle.X, middle.Y))?.GetComponentInParent<Selectable>() == control) yield return (control, middle);
        }
    }

    public bool CanTap(string what) => Find(what) != null;

    public void Write(string field, string text)
    {
        Tap(field);
        Input.Strike(Engine.Key.SelectAll);
        Frame();
        Input.Type(text);
        Frame();
    }

    /// <summary>From the title to the question about the download.</summary>
    public void SignUp(string nickname)
    {
        Enter("Title");
        Tap("PressButton");
        Write("Nickname", nickname);
        Tap("AgreementToggle");
        Tap("はい");
    }

    /// <summary>Taps a link on a page.</summary>
    public void Follow(string words)
    {
        Read(words);
        var line = SceneObject.FindAll<Label>().First(label => label.Text.Contains(words) && label.GetComponentInParent<PageView>() != null);
        var letter = Plain(line.Text).IndexOf(words) + 1;
        var (left, size) = (line.Rect.LowerLeft, line.Rect.Size);
        for (var x = 4f; x < size.X; x += 8)
            if (line.LetterAt(left + new Vector2(x, size.Y / 2)) == letter)
            {
                Touch(line.Rect.ToWorld(new(left + new Vector2(x, size.Y / 2), 0)));
                return;
            }
        Assert.Fail($"'{words}' can't be touched.");
    }

    /// <summary>Keeps a picture of the screen as it is when everything has come to rest.</summary>
    public void Shoot(string name, int rest = 12)
    {
        for (var i = 1; i <= rest; i++) Window.RunFrame(frame, seen: i > rest - 2);
        File.WriteAllBytes(Path.Combine(pictures, $"{name}.png"), Window.Capture().ToPng());
    }
}
