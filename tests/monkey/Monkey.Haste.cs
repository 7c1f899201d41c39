using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Tessin.PlayTests;
using Tessin.Show;

namespace Tessin.Monkey;

/// <summary>
/// Hasty hands: now and then the player waits for nothing, and frames are as short as in the game. Afterwards everything must have
/// its order.
/// </summary>
sealed partial class Monkey
{
    /// <summary>Nobody has read by then a popup that a tap has asked for, and one that has come by itself.</summary>
    const double asked = 0.3, unasked = 0.7;
    const string nothing = "somewhere";

    /// <summary>In units a second: nobody can aim at what glides faster.</summary>
    const float gliding = 400;

    /// <summary>Frames of a quick one.</summary>
    const int swipe = 4;

    /// <summary>Where one can stay for a while.</summary>
    static readonly string[] places = [.. Enum.GetNames<Screens>().Except(["Boot", "Title", "Battle", "Story", "GachaDirection", "LoginBonus"])];

    /// <summary>What was tapped on this screen, where something was sent meanwhile, and where an answer was lost or another device was quicker.</summary>
    readonly List<string> way = [];
    (string Screen, string[] Way)? sent, lost;

    /// <summary>Where answers to questions have stood: fingers that hurry something on are there when the next one comes.</summary>
    readonly List<Vector2> answers = [];

    /// <summary>What the player plays about with: each calm tap on it has changed what can be read.</summary>
    string favourite = "";
    Occasion occasion = new("", [], () => { });
    /// <summary>What goes wrong in it.</summary>
    Fault trouble;
    /// <summary>Another device has done something since the last title.</summary>
    bool isBehind;
    /// <summary>Steps that are left of it.</summary>
    int haste;

    /// <summary>The last thing that the server was asked to do.</summary>
    volatile string? deed;

    /// <summary>When the last control was tapped, and from when on somebody can have read the last popup.</summary>
    double tapped, readable;
    int windows;

    static int Second => Time.TargetFrameRate;
    static OverlayPopupContainer Popups => OverlayUIManager.Instance.F.Popup;

    static string Words => Clocks().Replace(string.Join('|', Player.Words), "");

    /// <summary>Where players tap on until something comes.</summary>
    static bool IsOnTheWay => Scenes.Current.Name is nameof(Screens.Battle) or nameof(Screens.Story) or nameof(Screens.Title);

    /// <summary>Whether it goes on in haste.</summary>
    bool IsHasty(List<IGrouping<string, (Selectable Control, Vector3 At)>> offers)
    {
        if (remains == null || haste == 0 && (!Life.IsFree || Time.Scale == 0 || !places.Contains(screen) || random.Next(5) > 0)) return false;
        if (haste == 0) BeginHaste();
        else if ((haste -= IsOnTheWay ? random.Next(2) : 1) > 0) Hurry(offers);
        else
        {
            Judge();
            GameManager.Instance.ApplyFrameRate();
        }
        return true;
    }

    void BeginHaste()
    {
        (haste, Time.TargetFrameRate, favourite) = (random.Next(10, 35), random.Next(2) == 0 ? 30 : 60, "");
        ((occasion, trouble), sent, deed) = (NextOccasion(), null, null);
        Note($"(hurries: {occasion.Name}, {trouble}, {Second} frames a second)");
        visits.Enter(occasion.Name);
        occasion.Begin();
        BeginFault(trouble, haste);
    }

    /// <summary>With one thing there.</summary>
    void PlayAbout(string place, string with = "")
    {
        trouble = Fault.None;
        Open(place);
        var own = Player.Reachable().Select(offer => Visits.Name(offer.Control)).Where(control => Visits.IsOwn(control) && Regex.IsMatch(control, with)).Distinct().ToArray();
        random.Shuffle(own);
        favourite = own.Take(6).FirstOrDefault(control =>
        {
            if (Find(control) == null) Open(place);
            return Brings(control);
        }) ?? "";
    }

    /// <summary>Changes what the server knows, while nothing is on its way: who waits for an answer would never hear it elsewhere.</summary>
    void Arrange(Action<Server.PlayerCall>? change)
    {
        BeginFault(Fault.None, 0);
        LetGo();
        Wait(2);
        if (change != null) KeptPlayer.Change(DataDirectory.Path, change);
    }

    void Open(string place, Action<Server.PlayerCall>? change = null)
    {
        Arrange(change);
        // As the game itself does it: what its memory keeps stays there.
        var words = place.Split(' ');
        var wanted = Enum.Parse<Screens>(words[0]);
        foreach (var value in words[1..]) ScreenKeys.Save(wanted, value);
        Samples.PrepareKeys(wanted);
        Popups.CloseAll();
        GameManager.Instance.ChangeGameSpeed(1);
        BeginFault(trouble, haste);
        SceneTransitionManager.Instance.LoadAsync(wanted);
        for (var left = 60; left > 0 && (left > 50 || Exhibit.IsCovered); left--) Wait(Second / 10);
        if (!IsOnTheWay) Wait(Second / 2);
    }

    void Hurry(List<IGrouping<string, (Selectable Control, Vector3 At)>> offers)
    {
        answers.AddRange(offers.SelectMany(offer => offer).Where(offer => offer.Control.GetComponentInParent<OkCancelPopupWindow>() != null)
            .Select(offer => new Vector2(offer.At.X, offer.At.Y)).Except(answers));
        if (deed != null) sent = (screen, [.. way.TakeLast(8)]);
        // One lost answer is enough: whoever asks again is heard.
        if (relay!.Fault == Fault.Unheard && deed != null && random.Next(3) == 0) BeginFault(Fault.None, 0);
        var own = offers.FindAll(offer => Visits.IsOwn(offer.Key));
        if (own.Count == 0 || random.Next(20) == 0) own = offers;
        var chosen = own.Find(offer => offer.Key == favourite) is { } one && random.Next(16) > 0 ? one : own.ElementAtOrDefault(random.Next(own.Count));
        var next = Life.Next(occasion.Way, random);
        // It has lost its way.
        if (next == null && occasion.Way is not [] && !IsOnTheWay) haste = Math.Max(1, haste - 2);
        var place = next != null && random.Next(4) > 0 ? next : chosen?.ElementAt(random.Next(chosen.Count())).At;
        var at = place is { } reached ? new Vector2(reached.X, reached.Y) : Anywhere();
        var side = new Vector2(random.Next(2) == 0 ? 300 : -300, 0);
        var (hasPages, isLong) = (SceneObject.FindFirst<InfiniteScroll>() != null, SceneObject.FindAll<ScrollView>().Any(list => list.Content.Size.Y > 3 * list.Viewport.Size.Y));
        switch (random.Next(16))
        {
            case 0: SwipeOnAndBack(OnList(), side); break;
            case < 8 when hasPages: SwipeOnAndBack(OnList(), side); break;
            case 1 or 2: StopGliding(); break;
            case < 8 when isLong: StopGliding(); break;
            case 3: Drag(at, side, swipe, rest: Second * 2 / 3); break;
            case 4 when favourite == "": Do("goes back", Input.GoBack); break;
            // What comes next can't come soon enough.
            case < 12 when IsOnTheWay && answers.Count > 0: TapOn(random.GetItems([.. answers], 1)[0], random.Next(5, 20), isBlind: true); break;
            default: TapOn(at, random.Next(1, favourite == "" ? 6 : 15)); break;
        }
        Wait(random.Next(Second / 3));
    }

    void LookForPopups()
    {
        if (Popups.CountWindows() > windows) readable = Time.RealNow + (Time.RealNow - tapped < 0.1 ? asked : unasked);
        windows = Popups.CountWindows();
    }

    /// <summary>In one place, whatever comes up there. Who aims has seen what is there.</summary>
    void TapOn(Vector2 at, int count, bool isBlind = false)
    {
        Note($"taps {count} times in a hurry {What()} at {at.X:0}, {at.Y:0}");
        way.Add(What());
        if (!isBlind) readable = Time.RealNow;
        for (; count > 0; count--)
        {
            var (what, popup, isUnread) = (What(), Under<OverlayPopupWindow>(at), Time.RealNow < readable);
            visits.Tap($"{occasion.Name}  {what}");
            deed = null;
            Input.Press(at);
            Wait(2);
            Input.Release();
            var pause = random.Next(Second / 10, Second * 2 / 5);
            if (what != nothing) tapped = Time.RealNow;
            Wait(pause);
            // What it does may come when it has faded away.
            if (isUnread && popup is { IsClosed: true } && deed == null) Wait(Second / 2);
            // Who is only told of an error may well try again at once.
            if (isUnread && popup is not null && (popup is not SimplePopupWindow || trouble == Fault.None))
                if (deed != null) watch.Find($"{what} was tapped before anybody could have read it, and did {deed}.");
                else if (popup.IsClosed && News().IsMatch(popup.GetType().Name)) watch.Find($"{popup.GetType().Name} was gone before anybody could have read it.");
            if (!IsLate) continue;
            FailMeanwhile();
            return;
        }

        string What() => Under<Selectable>(at) is { } control ? Visits.Name(control) : nothing;
    }

    /// <summary>The answer to what the player has just done lets her wait.</summary>
    bool IsLate => haste > 0 && trouble == Fault.Slow && deed != null && held.Count > 0;

    /// <summary>Something else goes wrong meanwhile, which leads to the title. Then it comes.</summary>
    void FailMeanwhile()
    {
        Note($"(another question fails before the answer to {deed})");
        relay!.Fault = Fault.Stopped;
        new UserFriendsAPIRequest().Send(false);
        Wait(Second);
        relay.Fault = Fault.None;
        for (var left = 20; left > 0 && (Scenes.Current.Name != nameof(Screens.Title) || Exhibit.IsCovered); left--)
        {
            if (Life.Next(["OkButton|はい|閉じる"], random) is { } at) Tap(new(at.X, at.Y), "the error");
            Wait(Second / 2);
        }
        LetGo();
        Wait(2 * Second);
        (haste, faulty) = (0, 1);
        GameManager.Instance.ApplyFrameRate();
    }

    void SwipeOnAndBack(Vector2 from, Vector2 by)
    {
        var pages = Under<ScrollView>(from)?.GetComponentInChildren<InfiniteScroll>();
        if (pages != null) Wait(Second);
        var (began, page) = (screen, pages?.CurrentPageIndex);
        Drag(from, by, swipe);
        Wait(random.Next(Second));
        Drag(from, -by, swipe);
        if (pages == null) return;
        Wait(Second);
        if (!pages.IsDestroyed && Scenes.Current.Name == began && pages.CurrentPageIndex != page) watch.Find($"{screen}: a swipe on and one back end on another page.");
    }

    /// <summary>The finger that stops a list means nothing that lies under it.</summary>
    void StopGliding()
    {
        var cells = Player.Reachable(control => control is Button && control.GetComponentInParent<ScrollView>() != null).ToArray();
        var from = cells.Length > 0 && random.GetItems(cells, 1)[0].At is var cell ? new Vector2(cell.X, cell.Y) : OnList();
        Drag(from, new(0, Under<ScrollView>(from)?.VerticalNormalizedPosition < 0.5f ? -120 : 120), swipe);
        Wait(random.Next(Second / 6));
        if (Under<ScrollView>(from) is not { } list || list.Velocity.Length() < gliding) return;
        Note("stops what glides");
        var isPressed = false;
        Under<Button>(from)?.Clicked.Add(() => isPressed = true);
        Input.Press(from);
        Wait(2);
        Input.Release();
        Wait(2);
        if (isPressed) watch.Find($"{screen}: the finger that stopped a list has pressed something.");
    }

    /// <summary>The middle of one that can be reached.</summary>
    Vector2 OnList()
    {
        var lists = SceneObject.FindAll<ScrollView>().Select(list => (list, list.Viewport.ToWorld(new(list.Viewport.LowerLeft + list.Viewport.Size / 2, 0))))
            .Select(found => (found.list, At: new Vector2(found.Item2.X, found.Item2.Y))).Where(found => Under<ScrollView>(found.At) == found.list).ToArray();
        return lists.Length > 0 ? random.GetItems(lists, 1)[0].At : Anywhere();
    }

    static T? Under<T>(Vector2 at) where T : class => Canvases.Top(at)?.GetComponentInParent<T>();

    /// <summary>Whether two calm taps on it change something each time, and it is still there.</summary>
    bool Brings(string control)
    {
        for (var i = 0; i < 2; i++)
        {
            if (Find(control) is not { } at) return false;
            var words = Words;
            Tap(at, control);
            Wait(Second * 3 / 2);
            if (Words == words) return false;
        }
        return Find(control) != null;
    }

    static Vector2? Find(string control) => Player.Reachable(one => Visits.Name(one) == control).Select(found => (Vector2?)new(found.At.X, found.At.Y)).FirstOrDefault();

    /// <summary>All has come to rest: what is seen must be right, and be the same as on the server.</summary>
    void Judge()
    {
        BeginFault(Fault.None, 0);
        LetGo();
        for (var (rest, end) = (0, 30 * Second); rest < 2 * Second && end > 0; end--)
        {
            Wait(1);
            rest = Exhibit.IsCovered || Loadings.AreUnderWay ? 0 : rest + 1;
        }
        if (Scenes.Current.Name is nameof(Screens.Boot) or nameof(Screens.Title) || Time.Scale == 0) return;
        // What another device has done is heard of at the title, but who works is asked for on the way to them.
        foreach (var difference in remains!.Differences(withJobs: screen == nameof(Screens.Arbeit)))
            if (!isBehind || difference.Contains(nameof(UserShopJobSpace))) watch.Find($"{screen}, after a hurry: {difference}");
        if (isBehind)
        {
            (trouble, lost) = (Fault.None, sent ?? (screen, []));
            Open("Title");
            return;
        }
        var figures = SceneObject.FindAll<BasicCharacterController>().Select(figure => figure.modelLoadProfile?.CharacterId ?? 0).Where(id => id > 0)
            .Select(id => ApplicationComponentManager.Get<Characters>().FindById(id).GetOrException().DisplayName).ToList();
        foreach (var name in SceneObject.FindAll<CharacterNameUIController>().Select(name => name.kanji.Text))
            if (figures.Count > 0 && !figures.Contains(name)) watch.Find($"{screen} shows {string.Join(", ", figures)} and calls her {name}.");
        if (Find(favourite) != null && !Brings(favourite) && Find(favourite) != null) watch.Find($"{favourite} brings nothing any more.");
    }

    /// <summary>What the server has done without the device's hearing of it mustn't stand in the way of the same once more.</summary>
    void GoAgain()
    {
        if (lost is not { } place) return;
        if (screen == nameof(Screens.Title) && Life.Next(["PressButton", "はい|いいえ|Ok"], random) is { } start) Tap(new(start.X, start.Y), "to go again");
        if (!Life.IsFree || Scenes.Current.Name != nameof(Screens.Home) || watch.IsBadDay) return;
        lost = null;
        foreach (var difference in remains!.Differences()) watch.Find($"{screen}, after the title: {difference}");
        if (!places.Contains(place.Screen)) return;
        Note($"(goes again where an answer was lost: {place.Screen})");
        trouble = Fault.None;
        Open(place.Screen);
        foreach (var step in place.Way)
        {
            if (Find(step) is { } at) Tap(at, step);
            Wait(20);
        }
    }

    /// <summary>Popups that tell something once.</summary>
    [GeneratedRegex("Reward|Result|Finish")]
    private static partial Regex News();

    [GeneratedRegex(@"\d+:\d+(:\d+)?")]
    private static partial Regex Clocks();
}
