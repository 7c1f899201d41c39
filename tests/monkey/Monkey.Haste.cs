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
    /// <summary>Where one can stay for a while.</summary>
    static readonly string[] places = [.. Enum.GetNames<Screens>().Except(["Boot", "Title", "Battle", "Story", "GachaDirection", "LoginBonus", "Notice"])];

    /// <summary>What was tapped on a screen, the last things.</summary>
    sealed record Trail(string Screen, (string Control, Vector2 At)[] Steps);

    /// <summary>On this screen, where something was sent meanwhile, and where an answer was lost or another device was quicker.</summary>
    readonly List<(string Control, Vector2 At)> way = [];
    Trail? sent, lost;

    /// <summary>Where answers to questions have stood: fingers that hurry something on are there when the next one comes.</summary>
    readonly List<Vector2> answers = [];

    /// <summary>Steps until this hurry ends, what it is about, and what goes wrong meanwhile.</summary>
    int haste;
    Occasion occasion = new("", [], () => { });
    Fault trouble;

    /// <summary>What the player plays about with: each calm tap on it has changed what can be read.</summary>
    string favourite = "";

    /// <summary>Another device has done something since the last title.</summary>
    bool isBehind;

    /// <summary>The last thing that the server was asked to do.</summary>
    volatile string? deed;

    static int Second => Time.TargetFrameRate;
    static OverlayPopupContainer Popups => OverlayUIManager.Instance.F.Popup;

    static string Words => Clocks().Replace(string.Join('|', Player.Words), "");

    /// <summary>Where players tap on until something comes.</summary>
    static bool IsOnTheWay => Scenes.Current.Name is nameof(Screens.Battle) or nameof(Screens.Story) or nameof(Screens.Title);

    /// <summary>Nobody can leave a guide, and some lend the player what she is to spend.</summary>
    static bool IsGuided => SceneObject.FindAll<GuideController>().Any(guide => guide.IsTutorial);

    bool MayHurry => remains != null && lost == null && Life.IsFree && !IsGuided && Time.Scale > 0 && places.Contains(screen);

    bool MayGoAgain => lost != null && haste == 0 && Life.IsFree && places.Contains(screen) && relay!.Fault == Fault.None;

    void GoOnInHaste(List<IGrouping<string, (Selectable Control, Vector3 At)>> offers)
    {
        if ((haste -= IsOnTheWay ? random.Next(2) : 1) > 0)
        {
            Hurry(offers);
            return;
        }
        Judge();
        GameManager.Instance.ApplyFrameRate();
    }

    void BeginHaste()
    {
        (haste, Time.TargetFrameRate, favourite) = (random.Next(8, 25), random.Next(2) == 0 ? 30 : 60, "");
        ((occasion, trouble), sent, deed) = (NextOccasion(), null, null);
        Note($"(hurries: {occasion.Name}, {trouble}, {Second} frames a second)");
        visits.Enter(occasion.Name);
        occasion.Begin();
        BeginFault(trouble, haste);
    }

    /// <summary>With one thing on that screen which can be tapped again and again.</summary>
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
        if (place.StartsWith(nameof(Screens.QuestTeamSupporterSelect)) && !HasComeToBattles) place = nameof(Screens.QuestTop);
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
        // One lost answer is enough: whoever asks again is heard.
        if (relay!.Fault == Fault.Unheard && deed != null && random.Next(3) == 0) BeginFault(Fault.None, 0);
        var (at, side) = (Aim(offers), new Vector2(random.Next(2) == 0 ? 300 : -300, 0));
        var hasPages = occasion.Way is [] && (SceneObject.FindFirst<InfiniteScroll>() != null || SceneObject.FindFirst<PageScrollRect>() != null);
        var isLong = SceneObject.FindAll<ScrollView>().Any(list => list.Content.Size.Y > 3 * list.Viewport.Size.Y);
        switch (random.Next(16))
        {
            case 0: SwipeOnAndBack(OnList(), side); break;
            case < 12 when hasPages: SwipeOnAndBack(OnList(), side); break;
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

    /// <summary>Mostly at what leads on, else at the favourite or anything else on this screen.</summary>
    Vector2 Aim(List<IGrouping<string, (Selectable Control, Vector3 At)>> offers)
    {
        var next = Life.Next(occasion.Way, random);
        // The player has lost her way.
        if (next == null && occasion.Way is not [] && !IsOnTheWay) haste = Math.Max(1, haste - 2);
        var own = offers.FindAll(offer => Visits.IsOwn(offer.Key));
        if (own.Count == 0 || random.Next(20) == 0) own = offers;
        // Who leaves a favourite never learns whether it has suffered.
        var chosen = own.Find(offer => offer.Key == favourite) ?? own.ElementAtOrDefault(random.Next(own.Count));
        var place = next != null && random.Next(4) > 0 ? next : chosen?.ElementAt(random.Next(chosen.Count())).At;
        return place is { } at ? new(at.X, at.Y) : Anywhere();
    }

    /// <summary>The answer to what the player has just done lets her wait.</summary>
    bool IsLate => haste > 0 && trouble == Fault.Slow && deed != null && held.Count > 0;

    /// <summary>Something else goes wrong meanwhile, which leads to the title. Then that answer comes.</summary>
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
        if (Scenes.Current.Name is nameof(Screens.Boot) or nameof(Screens.Title) || Time.Scale == 0 || IsGuided) return;
        // What another device has done is heard of at the title, but who works is asked for on the way to them.
        foreach (var difference in remains!.Differences(withJobs: screen == nameof(Screens.Arbeit)))
            if (!isBehind || difference.Contains(nameof(UserShopJobSpace))) watch.Find($"{screen}, after a hurry: {difference}");
        if (isBehind)
        {
            (trouble, lost) = (Fault.None, sent ?? new(screen, []));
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
    void GoAgain(Trail last)
    {
        lost = null;
        // Whatever went wrong has been told before the title.
        (faulty, watch.IsBadDay) = (-5, false);
        foreach (var difference in remains!.Differences()) watch.Find($"{screen}, after the title: {difference}");
        if (!places.Contains(last.Screen)) return;
        Note($"(goes again where an answer was lost: {last.Screen})");
        trouble = Fault.None;
        Open(last.Screen);
        watch.IsSecondTime = true;
        foreach (var (control, place) in last.Steps)
        {
            if (Find(control, place) is { } at) Tap(at, control);
            Wait(20);
        }
        watch.IsSecondTime = false;
    }

    /// <summary>Popups that tell something once.</summary>
    [GeneratedRegex("Reward|Result|Finish")]
    private static partial Regex News();

    [GeneratedRegex(@"\d+:\d+(:\d+)?")]
    private static partial Regex Clocks();
}
