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
    /// <summary>Nobody has read by then what has come up under the finger.</summary>
    const double unread = 0.5;

    /// <summary>In units a second: nobody can aim at what glides faster.</summary>
    const float gliding = 400;

    /// <summary>Frames of a quick one.</summary>
    const int swipe = 4;

    /// <summary>Where one can stay for a while.</summary>
    static readonly string[] places = [.. Enum.GetNames<Screens>().Except(["Boot", "Title", "Battle", "Story", "GachaDirection", "LoginBonus"])];

    /// <summary>What was tapped on this screen, and where an answer was lost.</summary>
    readonly List<string> way = [];
    (string Screen, string[] Way)? lost;

    /// <summary>What the player plays about with: each calm tap on it has changed what can be read.</summary>
    string favourite = "";
    (string Screen, string[] Way) aim = ("", []);
    /// <summary>Steps that are left of it.</summary>
    int haste;

    static int Second => Time.TargetFrameRate;

    static string Words => Clocks().Replace(string.Join('|', Player.Words), "");

    /// <summary>Whether it goes on in haste.</summary>
    bool IsHasty(List<IGrouping<string, (Selectable Control, Vector3 At)>> offers)
    {
        if (remains == null || haste == 0 && (!Life.IsFree || Time.Scale == 0 || !places.Contains(screen) || random.Next(20) > 0)) return false;
        if (haste == 0) BeginHaste();
        else if (--haste > 0) Hurry(offers);
        else
        {
            Judge();
            GameManager.Instance.ApplyFrameRate();
        }
        return true;
    }

    /// <summary>Some hurry to what costs or brings something, others play about with one thing.</summary>
    void BeginHaste()
    {
        (haste, Time.TargetFrameRate, favourite) = (random.Next(10, 50), random.Next(2) == 0 ? 30 : 60, "");
        aim = random.Next(2) == 0 ? random.GetItems([.. Life.Aims.Where(aim => aim.Way is not [])], 1)[0] : (random.GetItems(places, 1)[0], []);
        Note($"(hurries in {aim.Screen}, with {Second} frames a second)");
        Open(aim.Screen);
        if (aim.Way is not []) return;
        var own = Player.Reachable().Select(offer => Visits.Name(offer.Control)).Where(Visits.IsOwn).Distinct().ToArray();
        random.Shuffle(own);
        favourite = own.Take(6).FirstOrDefault(control =>
        {
            if (Find(control) == null) Open(aim.Screen);
            return Brings(control);
        }) ?? "";
    }

    void Open(string place)
    {
        // What still waits for an answer would never hear it there.
        (relay!.Fault, faulty) = (Fault.None, -5);
        LetGo();
        Wait(2);
        // As the game itself does it: what its memory keeps stays there.
        var words = place.Split(' ');
        var wanted = Enum.Parse<Screens>(words[0]);
        foreach (var value in words[1..]) ScreenKeys.Save(wanted, value);
        Samples.PrepareKeys(wanted);
        OverlayUIManager.Instance.F.Popup.CloseAll();
        SceneTransitionManager.Instance.LoadAsync(wanted);
        for (var left = 60; left > 0 && (left > 50 || Exhibit.IsCovered); left--) Wait(Second / 10);
        Wait(Second / 2);
    }

    void Hurry(List<IGrouping<string, (Selectable Control, Vector3 At)>> offers)
    {
        var own = offers.FindAll(offer => Visits.IsOwn(offer.Key));
        if (own.Count == 0 || random.Next(20) == 0) own = offers;
        var chosen = own.Find(offer => offer.Key == favourite) is { } one && random.Next(4) > 0 ? one : own.ElementAtOrDefault(random.Next(own.Count));
        var place = random.Next(4) > 0 && Life.Next(aim.Way, random) is { } next ? next : chosen?.ElementAt(random.Next(chosen.Count())).At;
        var at = place is { } reached ? new Vector2(reached.X, reached.Y) : Anywhere();
        var side = new Vector2(random.Next(2) == 0 ? 300 : -300, 0);
        switch (random.Next(16))
        {
            case 0: SwipeOnAndBack(OnList(), side); break;
            case 1 or 2: StopGliding(OnList()); break;
            case 3: Drag(at, side, swipe, rest: Second * 2 / 3); break;
            case 4 when favourite == "": Do("goes back", Input.GoBack); break;
            default: TapOn(at); break;
        }
        Wait(random.Next(Second / 3));
    }

    /// <summary>In one place, whatever comes up there.</summary>
    void TapOn(Vector2 at)
    {
        var (count, what) = (random.Next(1, 6), Under<Selectable>(at) is { } control ? Visits.Name(control) : "somewhere");
        Note($"taps {count} times in a hurry {what} at {at.X:0}, {at.Y:0}");
        way.Add(what);
        var (met, since, before) = (Under<Selectable>(at), Time.RealNow - unread, default((string What, long[] Purse)?));
        for (; count > 0; count--)
        {
            if (met != null && Time.RealNow - since < unread) before ??= (Visits.Name(met), remains!.Purse);
            Input.Press(at);
            Wait(2);
            Input.Release();
            for (var pause = random.Next(Second / 10, Second * 2 / 5); pause > 0; pause--)
            {
                Wait(1);
                if (Under<Selectable>(at) is var now && now != met) (met, since) = (now, Time.RealNow);
            }
        }
        if (before is not { } unseen) return;
        Wait(Second / 2);
        if (unseen.Purse.Zip(remains!.Purse).Any(pair => pair.Second < pair.First)) watch.Find($"{unseen.What} was paid for before anybody could have read it.");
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
    void StopGliding(Vector2 from)
    {
        Drag(from, new(0, Under<ScrollView>(from)?.VerticalNormalizedPosition < 0.5f ? -120 : 120), swipe);
        Wait(random.Next(Second / 6));
        if (Under<ScrollView>(from) is not { } list || list.Velocity.Length() < gliding) return;
        var popups = OverlayUIManager.Instance.F.Popup.CountWindows();
        Note("stops what glides");
        Input.Press(from);
        Wait(2);
        Input.Release();
        Wait(Second / 2);
        if (Under<ScrollView>(from) != list || OverlayUIManager.Instance.F.Popup.CountWindows() != popups) watch.Find($"{screen}: the finger that stopped a list has pressed something.");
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
        relay!.Fault = Fault.None;
        LetGo();
        for (var (rest, end) = (0, 30 * Second); rest < 2 * Second && end > 0; end--)
        {
            Wait(1);
            rest = Exhibit.IsCovered || Loadings.AreUnderWay ? 0 : rest + 1;
        }
        if (Scenes.Current.Name is nameof(Screens.Boot) or nameof(Screens.Title) || Time.Scale == 0) return;
        foreach (var difference in remains!.Differences()) watch.Find($"{screen}, after a hurry: {difference}");
        var figures = SceneObject.FindAll<BasicCharacterController>().Select(figure => figure.modelLoadProfile?.CharacterId ?? 0).Where(id => id > 0)
            .Select(id => ApplicationComponentManager.Get<Characters>().FindById(id).GetOrException().DisplayName).ToList();
        foreach (var name in SceneObject.FindAll<CharacterNameUIController>().Select(name => name.kanji.Text))
            if (figures.Count > 0 && !figures.Contains(name)) watch.Find($"{screen} shows {string.Join(", ", figures)} and calls her {name}.");
        if (Find(favourite) != null && !Brings(favourite) && Find(favourite) != null) watch.Find($"{favourite} brings nothing any more.");
    }

    /// <summary>What the server has done without the device's hearing of it mustn't stand in the way of the same once more.</summary>
    void GoAgain()
    {
        if (lost is not { } place || !Life.IsFree || Scenes.Current.Name != nameof(Screens.Home) || watch.IsBadDay) return;
        lost = null;
        if (!places.Contains(place.Screen)) return;
        Note($"(goes again where an answer was lost: {place.Screen})");
        Open(place.Screen);
        foreach (var step in place.Way)
        {
            if (Find(step) is { } at) Tap(at, step);
            Wait(20);
        }
    }

    [GeneratedRegex(@"\d+:\d+(:\d+)?")]
    private static partial Regex Clocks();
}
