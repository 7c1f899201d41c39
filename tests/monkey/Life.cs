using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Tessin.PlayTests;
using Tessin.Show;

namespace Tessin.Monkey;

/// <summary>The game between two deaths: it looks at what the last one has left, goes through the title and plays on until it is killed.</summary>
static class Life
{
    /// <summary>
    /// Where there is something to pay, to get or to save, and what leads to it there, step by step. Each life has another of them
    /// in mind; the title stands for fetching all files anew.
    /// </summary>
    public static readonly (string Screen, string[] Way)[] Aims =
    [
        ("QuestTeamSupporterSelect", ["サポーター選択", @"DetailFrameController\.(?!Slot)", "出撃", "はい"]),
        ("Gacha", ["撮る", "はい"]),
        ("Shop", ["想聖石の購入", "歳", "￥", "はい"]),
        ("TeamEdit", ["強化$|進化$|覚醒$", "Face", "最大|使う", "強化する|OkButton", "はい|Screen"]),
        ("Title", []),
        ("Shop", ["閉じる", "MoreButton", "(?<!の)購入$"]),
        ("TeamEdit", ["Slot|AutoButton", "Face|もどる|編成する"]),
        ("PVP", ["えらぶ", "PVPTeamMemberCell", "はい"]),
        ("Growth CHARACTER_ID=1", ["GrowthCell", "はい"]),
        ("Arbeit", ["FreePlace|CheerButton", "Panel|CheerCell|FinishButton", "ShiftCell|短縮する", "閉じる"]),
        ("Mission", ["TabButton", "受取|ReceiveButton", "閉じる|はい"]),
    ];

    /// <summary>In battles, stories and guides, which come by themselves.</summary>
    static readonly string[] wayOn = ["スキップ|はい|Ok|Next"];

    /// <summary>After so many steps it begins there anew.</summary>
    const int visit = 20;

    static string place = "";

    public static void Run(int seed, string data)
    {
        // The game's time runs faster than the wall's, and must not fall back.
        var start = Remains.LastTime(data);
        Clock.Utc = () => start.AddSeconds(Time.RealNow);
        RandomUtils.Random = new(seed);
        Device.Opener = _ => { };
        (DataDirectory.Path, Secrets.Current) = (data, null!);
        var random = new Random(seed);
        var (aim, death) = (Aims[seed % Aims.Length], new Death(random));
        using var relay = new Relay(KeptPlayer.World, data) { Passing = death.Pass };
        KeptPlayer.Run(data, () =>
        {
            using var remains = new Remains(data);
            using var monkey = new Monkey(seed);
            var player = new Player(() => monkey.Wait(1));
            Begin(player, random, remains, aim.Way is [] ? death : null);
            Console.WriteLine(Kills.Mark + Kills.Playing);
            player.Until(IsAtRest, "The end of what the title has begun");
            for (var step = 0; !Window.IsClosing; step++)
            {
                Tell();
                if (step % visit == 0 && IsFree && IsAtRest() && aim.Way is not []) Visit(player, aim.Screen);
                if (step == 0) death.Await(2);
                // Chance alone would seldom pay.
                if (random.Next(5) == 0) monkey.Act();
                else
                {
                    if (Next(IsFree ? aim.Way : wayOn, random) is { } next) player.Touch(next);
                    else for (var i = 0; i < 10; i++) player.Frame();
                    monkey.Relax();
                }
            }
        }, relay.Address);

        bool IsAtRest() => !File.Exists(Remains.Waiting(data));
    }

    public static bool IsFree => !Loadings.AreUnderWay && !Exhibit.IsCovered && !KPIManager.IsInStarterTutorial()
        && Scenes.Current.Name is not (nameof(Screens.Battle) or nameof(Screens.Story));

    static void Tell()
    {
        if (Scenes.Current.Name != place) Console.WriteLine(Kills.Mark + (place = Scenes.Current.Name));
    }

    /// <summary>As far on the way as can be reached. Of many alike none counts more than what stands alone.</summary>
    public static Vector3? Next(string[] way, Random random)
    {
        var ways = Player.Reachable().ToLookup(found => $"{Visits.Name(found.Control)} {found.Control.GetComponentInChildren<Label>()?.Text}", found => found.At);
        return way.Reverse().Select(step => ways.Where(found => Regex.IsMatch(found.Key, step)).ToList()).FirstOrDefault(found => found.Count > 0) is { } next
            ? random.GetItems([.. random.GetItems([.. next], 1)[0]], 1)[0] : null;
    }

    /// <summary>`inDownload` comes while everything is fetched anew.</summary>
    static void Begin(Player player, Random random, Remains remains, Death? inDownload)
    {
        player.Enter(nameof(Screens.Title));
        Tell();
        remains.Check();
        if (!ApplicationComponentManager.Get<AccountService>().Exists()) player.SignUp("みお");
        else if (inDownload != null)
        {
            foreach (var way in (string[])["データ修復", "修復する", "はい"]) player.Tap(way);
            inDownload.Await(200, ofFiles: true);
        }
        player.Until(() =>
        {
            if (Scenes.Current.Name != nameof(Screens.Title)) return true;
            Assert.False(Player.Sees("エラー"), string.Join(" | ", Player.Words));
            var answer = Player.Sees("途中のバトル") && random.Next(3) == 0 ? "いいえ" : "はい";
            foreach (var way in (string[])["PressButton", answer])
                if (player.CanTap(way)) player.Tap(way);
            return false;
        }, "A way past the title");
        remains.CheckAgreement();
    }

    static void Visit(Player player, string screen)
    {
        var shown = Exhibit.Screen(screen.Split(' '));
        shown.Open();
        player.Enter(shown.Name);
        shown.Settle();
        var options = ApplicationComponentManager.Get<UserOptions>();
        options.ChangeBattleAutoMode(true);
        options.ChangeBattleSpeed(3);
    }
}
