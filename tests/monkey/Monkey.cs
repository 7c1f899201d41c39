using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Tessin.PlayTests;
using Tessin.Show;

namespace Tessin.Monkey;

/// <summary>
/// A player who taps, drags, types and waits anywhere, on a server with bad days. All chance comes from the seed, and time goes by
/// frames alone, so that a run can be played again. Monkey.Hands.cs tells what the fingers do, Monkey.Haste.cs how a hurry goes,
/// and Monkey.Occasions.cs where it begins.
/// </summary>
sealed partial class Monkey : IDisposable
{
    /// <summary>Frames in a second of the game for calm hands, and how many go by between two that are drawn.</summary>
    const int calm = 20, unseen = 20;

    /// <summary>Of work, the rasteriser's apart. With all waiting for other threads and machines a frame may take ten times as long.</summary>
    const double longestFrame = 1;

    /// <summary>Seconds of the game without anything to tap, and taps that don't lead out of a screen, after which there is no way on.</summary>
    const float longestWait = 60;
    const int longestWayOut = 80;

    /// <summary>Seconds between two equal pictures, after which something must tell that the game is waiting.</summary>
    const double longestStill = 3;

    static readonly string[] texts = ["みお", "", "0", "<b>太字", "とても長い文章を書いてみるとどうなるのでしょうか。", "😀🌸", "a b", "-1"];

    readonly int seed;
    readonly string only;
    readonly Random random;
    readonly Relay? relay;
    readonly Watch watch;
    readonly Remains? remains;
    readonly ConcurrentQueue<TaskCompletionSource> held = new();
    readonly Visits visits = new();
    Dictionary<string, int> waysOut = [];
    string screen = "";
    int frames, patience, faulty;
    double lastOffer, lastLook;
    byte[] lastPicture = [];

    public int Taps { get; private set; }
    public Watch Watch => watch;
    public Visits Visits => visits;

    public Monkey(int seed, Relay? relay = null, string only = "")
    {
        (this.seed, this.relay, this.only) = (seed, relay, only);
        random = new(seed);
        lastOffer = Time.RealNow;
        File.WriteAllText(Place(".txt"), "");
        watch = new(Tell);
        if (relay == null) return;
        relay.Slowness = Hold;
        relay.Passing = (request, isAnswered) =>
        {
            if (!isAnswered && request.Method == "POST" && request.Path != "/token/") deed = request.Path;
            return Task.CompletedTask;
        };
        remains = new(DataDirectory.Path);
    }

    /// <summary>
    /// Plays until it has done enough. Every fifth seed is a newcomer, the others have played for a while. With the names of
    /// occasions in `only` it hurries from one of them to the next.
    /// </summary>
    public static Monkey Play(int seed, Func<Monkey, bool> isEnough, string only = "")
    {
        var data = Directory.CreateTempSubdirectory("tessin").FullName;
        // Each begins at another hour of tomorrow, unless that belongs to another season: the world is today's.
        var (season, day) = (World.Seasons.Current, DateTime.UtcNow.Date.AddHours(24 + seed * 5 % 24));
        try
        {
            var isNew = seed % 5 == 0;
            if (!isNew) KeptPlayer.MoveInto(data, Collect);
            Device.Opener = _ => { };
            Clock.Utc = () => day.AddSeconds(Time.RealNow);
            if (World.Seasons.Current != season) day = DateTime.UtcNow;
            RandomUtils.Random = new(seed);
            (DataDirectory.Path, Secrets.Current) = (data, null!);
            using var relay = new Relay(KeptPlayer.World, data);
            Monkey? monkey = null;
            KeptPlayer.Run(data, () =>
            {
                using (monkey = new(seed, relay, only))
                {
                    // Chance alone would take long to find a name that is allowed.
                    if (isNew) new Player(() => monkey.Wait(1)).SignUp("みお");
                    while (!Window.IsClosing && !isEnough(monkey)) monkey.Act();
                }
            }, relay.Address);
            return monkey!;
        }
        finally
        {
            Clock.Utc = () => DateTime.UtcNow;
            Directory.Delete(data, true);
        }
    }

    /// <summary>All cards: only long lists glide.</summary>
    static void Collect(Server.PlayerCall call)
    {
        var belongings = new Server.Belongings(call);
        foreach (var card in call.Master.All<CharacterCard>()) belongings.Give(nameof(Rewards.Kind.Type.CharacterCard), card.Id);
    }

    /// <summary>Somebody else has found something to do.</summary>
    public void Relax() => lastOffer = Time.RealNow;

    public void Act()
    {
        if (Scenes.Current.Name != screen) Enter(Scenes.Current.Name);
        var offers = Player.Reachable().GroupBy(offer => Visits.Name(offer.Control)).ToList();
        // The cover that tells of loading takes taps too.
        Check(offers.SelectMany(offer => offer).Any(offer => offer.Control.GetComponentInParent<OverlayLoadingController>() == null));
        ChangeFault();
        if (lost != null && screen == nameof(Screens.Title) && Life.Next(["PressButton", "はい|いいえ|Ok"], random) is { } start) Tap(new(start.X, start.Y), "to go again");
        if (MayGoAgain) GoAgain(lost!);
        else if (haste > 0) GoOnInHaste(offers);
        else if (MayHurry && (only != "" || random.Next(5) == 0)) BeginHaste();
        else ActCalmly(offers);
    }

    void ActCalmly(List<IGrouping<string, (Selectable Control, Vector3 At)>> offers)
    {
        var chance = random.Next(100);
        if (offers.Count == 0 && chance < 80) Wait(20);
        else if (offers.Count == 0 || chance < 10 || patience < 0 && chance >= 80) Tap(Anywhere(), "somewhere");
        else if (chance < 18) Drag(Anywhere(), new(random.Next(-500, 500), random.Next(-900, 900)), random.Next(2, 12));
        else if (chance < 20) Do("goes back", Input.GoBack);
        else if (chance < 21) Do("turns the wheel", () => Input.Turn(random.Next(-8, 9)));
        else if (chance < 23) Wait(random.Next(100, 600));
        else if (chance < 25) TapTwo(offers);
        else if (random.Next(200) == 0) Sleep(random.Next(1, 16));
        else TapOneOf(offers);
        Wait(random.Next(4) == 0 ? 0 : random.Next(25));
    }

    void Enter(string name)
    {
        // An answer was lost, or what it was about; and this is where that leads.
        if (name == nameof(Screens.Title) && (haste > 0 ? trouble : relay?.Fault) is Fault.Unheard or Fault.Forestalled)
        {
            lost = haste > 0 && sent != null ? sent : new(screen, [.. way.TakeLast(8)]);
            BeginFault(Fault.None, 0);
            haste = Math.Min(haste, 1);
        }
        if (name == nameof(Screens.Title)) isBehind = false;
        way.Clear();
        // Now and then long enough to win a battle.
        (screen, patience, waysOut) = (name, random.Next(4) == 0 ? 200 : random.Next(10, 60), []);
        visits.Enter(screen);
    }

    /// <summary>Rather what was seldom tapped; after a while, what leads away.</summary>
    void TapOneOf(List<IGrouping<string, (Selectable Control, Vector3 At)>> offers)
    {
        var leaves = --patience < 0;
        var weights = offers.ConvertAll(offer => leaves
            ? (WayOut().IsMatch(offer.Key) ? 10 : 1) / Math.Pow(1 + waysOut.GetValueOrDefault(offer.Key), 2)
            : 1 / Math.Pow(1 + visits.Of(offer.Key), 1.5));
        var drawn = random.NextDouble() * weights.Sum();
        var chosen = offers[Math.Max(0, weights.FindIndex(weight => (drawn -= weight) <= 0))];
        var (control, at) = chosen.ElementAt(random.Next(chosen.Count()));
        visits.Tap(chosen.Key);
        way.Add((chosen.Key, new(at.X, at.Y)));
        if (leaves) waysOut[chosen.Key] = waysOut.GetValueOrDefault(chosen.Key) + 1;
        var words = $"{chosen.Key} 「{control.GetComponentInChildren<Label>()?.Text.ReplaceLineEndings(" ")}」";
        Tap(new(at.X, at.Y), leaves ? words + " to leave" : words);
        if (control is not InputField || random.Next(5) == 0) return;
        var text = texts[random.Next(texts.Length)];
        Do($"types '{text}'", () => Input.Type(text));
    }

    /// <summary>The machine sleeps, and the game goes on hours later.</summary>
    void Sleep(int hours)
    {
        Note($"closes the lid for {hours} hours");
        Window.RunFrame(hours * 3600);
        lastOffer = Time.RealNow;
    }

    void Note(string step)
    {
        Taps++;
        watch.Step(acted: true);
        File.AppendAllLines(Place(".txt"), [$"{Taps,6} {Time.RealNow,7:0.0} s  {screen}: {step}"]);
    }

    /// <summary>Now and then the server is slow, gone or refuses, for some taps. What comes of it may still be told a little later.</summary>
    void ChangeFault()
    {
        if (relay == null) return;
        if (--faulty == 0) relay.Fault = Fault.None;
        if (faulty <= 0 && haste == 0 && random.Next(100) == 0)
        {
            BeginFault(random.Next(4) switch { 0 => Fault.Unheard, 1 => random.GetItems(Enum.GetValues<Fault>(), 1)[0], _ => Fault.Slow }, random.Next(1, 12));
            Note($"(the server: {relay.Fault})");
        }
        watch.IsBadDay = faulty > -5;
    }

    /// <summary>For so many steps.</summary>
    void BeginFault(Fault fault, int steps)
    {
        (relay!.Fault, faulty) = (fault, fault == Fault.None ? Math.Min(faulty, 0) : steps);
        watch.IsBadDay = faulty > -5;
        isBehind |= fault == Fault.Forestalled;
    }

    Task Hold()
    {
        var answer = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        held.Enqueue(answer);
        return answer.Task;
    }

    void LetGo()
    {
        while (held.TryDequeue(out var answer)) answer.SetResult();
    }

    public void Wait(int count)
    {
        for (; count > 0; count--) Frame(seen: frames % unseen == 0);
    }

    void Frame(bool seen)
    {
        var (began, busy) = (Stopwatch.GetTimestamp(), Busy);
        Window.RunFrame(1f / (haste > 0 ? Second : calm), seen);
        var (work, all) = (Busy - busy - (seen ? Gpu.DrawingTime / 1000 : 0), Stopwatch.GetElapsedTime(began).TotalSeconds);
        if (work > longestFrame || all > 10 * longestFrame) watch.Find($"{screen} stood still for a frame of {all:0.0} s, {work:0.0} s of them work.");
        if (haste > 0) LookForPopups();
        // A slow answer takes a second and a half.
        if (++frames % 30 == 0 && !IsLate) LetGo();
        // The game's time stands still while something is on its way.
        for (var end = DateTime.UtcNow.AddSeconds(5); Loadings.UnderWay > held.Count && DateTime.UtcNow < end;) Thread.Sleep(1);
        // Files come in the wall's time, and cover the picture until then.
        if (Exhibit.IsCovered) Thread.Sleep(5);
        watch.Step(acted: false);
    }

    /// <summary>Seconds that a processor has worked for this thread: on a busy machine the wall's clock says little.</summary>
    static double Busy => OperatingSystem.IsLinux() ? long.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0]) / 1e9 : Stopwatch.GetElapsedTime(0).TotalSeconds;

    static bool IsWaiting =>
        OverlayUIManager.Instance.F.Loading is var loading && (loading.loading.Active || loading.sceneLoading.Active || loading.overlayLoadingGaugeController.loadingGaugeObject.Active);

    /// <summary>Whether there is a way on.</summary>
    void Check(bool canTap)
    {
        if (canTap) lastOffer = Time.RealNow;
        if (canTap || IsWaiting) lastPicture = [];
        else if (Time.RealNow - Math.Max(lastOffer, lastLook) > longestStill) CompareWithLastPicture();
        if (Time.RealNow - lastOffer > longestWait) GiveUp(IsWaiting ? "waits without end." : "offers nothing to tap any more.");
        else if (patience < -longestWayOut) GiveUp("can't be left any more.");
    }

    void CompareWithLastPicture()
    {
        Frame(seen: true);
        var picture = Window.Capture().ToPng();
        if (picture.AsSpan().SequenceEqual(lastPicture)) watch.Find($"{screen} is frozen and shows no sign of waiting.");
        (lastPicture, lastLook) = (picture, Time.RealNow);
    }

    void GiveUp(string why)
    {
        watch.Find($"{screen} {why}");
        Time.Scale = 1;
        SceneTransitionManager.Instance.LoadAsync(Screens.Title);
        (lastOffer, patience) = (Time.RealNow, 0);
    }

    /// <summary>The whole way is kept there, and a picture and the log for each fault.</summary>
    string Place(string end) => Path.Combine(Directory.CreateDirectory(Path.Combine(KeptPlayer.Repository, "artifacts", "monkey")).FullName, $"{seed}{end}");

    void Tell(string fault)
    {
        Frame(seen: true);
        var picture = Place($"-{Taps}.png");
        File.WriteAllBytes(picture, Window.Capture().ToPng());
        File.Copy(Path.Combine(DataDirectory.Path, "game.log"), Place($"-{Taps}.log"), overwrite: true);
        Console.WriteLine($"\nSeed {seed} found after {Taps} taps ({picture}):\n{fault}\n{string.Join('\n', File.ReadLines(Place(".txt")).TakeLast(30))}\n");
    }

    public void Dispose()
    {
        relay?.Fault = Fault.None;
        LetGo();
        remains?.Dispose();
        watch.Dispose();
    }

    [GeneratedRegex("Back|Close|Cancel|Skip|Home|Ok|Next|Press|もどる|閉じる|いいえ|はい|スキップ|やめる|あきらめ|リタイア|次へ|メニュー", RegexOptions.IgnoreCase)]
    private static partial Regex WayOut();
}
