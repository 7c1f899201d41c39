using System.Numerics;
using Engine;
using Tessin.PlayTests;

namespace Tessin.Monkey;

/// <summary>What fingers do, calm ones first, and what mustn't come of it.</summary>
sealed partial class Monkey
{
    /// <summary>Nobody has read by then a popup that a tap has asked for, and one that has come by itself.</summary>
    const double asked = 0.3, unasked = 0.7;

    /// <summary>In units a second: nobody can aim at what glides faster.</summary>
    const float gliding = 400;

    /// <summary>Frames of a quick one.</summary>
    const int swipe = 4;

    const string nothing = "somewhere";

    /// <summary>When the last control was tapped, and from when on somebody can have read the last popup.</summary>
    double tapped, readable;
    int windows;

    void Tap(Vector2 at, string what)
    {
        // A long press, a double tap, or what everybody does.
        var (length, times) = random.Next(20) switch { 0 => (random.Next(20, 70), 1), 1 => (1, 2), _ => (1, 1) };
        Note($"taps {what} at {at.X:0}, {at.Y:0}{(length > 1 ? " for long" : times > 1 ? " twice" : "")}");
        for (var i = 0; i < times; i++)
        {
            Input.Press(at);
            Wait(length);
            Input.Release();
            Wait(1);
        }
    }

    /// <summary>Two fingers at once, one a moment before the other.</summary>
    void TapTwo(List<IGrouping<string, (Selectable Control, Vector3 At)>> offers)
    {
        var chosen = Enumerable.Range(0, 2).Select(_ => offers[random.Next(offers.Count)]).Select(offer => (offer.Key, offer.First().At)).ToList();
        Note($"taps at once {chosen[0].Key} and {chosen[1].Key}");
        for (var i = 0; i < 2; i++)
        {
            Input.Press(new(chosen[i].At.X, chosen[i].At.Y), i);
            Wait(1);
        }
        for (var i = 0; i < 2; i++) Input.Release(i);
        Wait(1);
    }

    void Drag(Vector2 from, Vector2 way, int count, int rest = 0)
    {
        Note($"drags from {from} by {way}{(rest > 0 ? " after a long press" : "")}");
        Input.Press(from);
        Wait(1 + rest);
        for (var i = 1; i <= count; i++)
        {
            Input.Move(from + way * i / count);
            Wait(1);
        }
        Input.Release();
        Wait(1);
    }

    void Do(string what, Action act)
    {
        Note(what);
        act();
        Wait(1);
    }

    /// <summary>Often on a heroine's face or hand: some stories wait for that.</summary>
    Vector2 Anywhere()
    {
        var hands = SceneObject.FindAll<CharacterTouchParts>().Where(part => part.parts is CharacterTouch.Parts.Type.Hand)
            .Select(part => part.GetComponent<Collider>()).OfType<Collider>().Select(hand => hand.Transform.ToWorld(hand.Center));
        var points = SceneObject.FindAll<CharacterIK>().Select(one => one.Head.Position + new Vector3(0, 0.12f, 0)).Concat(hands).ToArray();
        if (points.Length == 0 || Camera.Main is not { } camera || random.Next(2) == 0) return new(random.Next(Screen.Width), random.Next(Screen.Height));
        var at = camera.WorldToScreen(random.GetItems(points, 1)[0]);
        return Vector2.Clamp(new(at.X, at.Y), default, new(Screen.Width - 1, Screen.Height - 1));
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
        way.Add((What(), at));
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
            if (deed != null) sent = new(screen, [.. way.TakeLast(8)]);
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

    void SwipeOnAndBack(Vector2 from, Vector2 by)
    {
        var list = Under<ScrollView>(from);
        if (Page() != null) Wait(Second);
        var (began, page) = (screen, Page());
        Drag(from, by, swipe);
        // There is nothing beyond the ends of a row that has some.
        var isTurned = list is not PageScrollRect || Math.Abs(Page() - page ?? 0) == 1;
        // Often the page is still on its way.
        Wait(random.Next(Second / 2));
        Drag(from, -by, swipe);
        if (page == null || !isTurned) return;
        Wait(Second);
        if (!list!.IsDestroyed && Scenes.Current.Name == began && Page() != page) watch.Find($"{screen}: a swipe on and one back end on another page.");

        int? Page() => list is PageScrollRect row ? row.CurrentPageIndex : list?.GetComponentInChildren<InfiniteScroll>()?.CurrentPageIndex;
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

    /// <summary>Of many alike the nearest to where it was.</summary>
    static Vector2? Find(string control, Vector2 near = default) =>
        Player.Reachable(one => Visits.Name(one) == control).Select(found => (Vector2?)new(found.At.X, found.At.Y)).MinBy(at => Vector2.Distance(at!.Value, near));
}
