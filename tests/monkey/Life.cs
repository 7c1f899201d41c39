using System.Text.RegularExpressions;
using Engine;
using Tessin.PlayTests;
using Tessin.Show;

namespace Tessin.Monkey;

/// The game between two deaths: it looks at what the last one has left, goes through the title and plays on until it is killed.
static partial class Life
{
    /// Where there is something to pay, to get or to save.
    static readonly Screens[] busy = [Screens.Gacha, Screens.Shop, Screens.Growth, Screens.TeamEdit, Screens.PVP, Screens.Arbeit, Screens.Mission, Screens.ItemList];

    /// After so many steps it goes to another of them.
    const int visit = 30;

    static string place = "";

    public static void Run(int seed, string data)
    {
        // The game's time runs faster than the wall's, and must not fall back.
        var start = Remains.LastTime(data);
        Clock.Utc = () => start.AddSeconds(Time.RealNow);
        RandomUtils.Random = new(seed);
        Device.Opener = _ => { };
        KeptPlayer.Run(data, () =>
        {
            using var remains = new Remains(data);
            var (player, random) = (new Player(), new Random(seed));
            Begin(player, random, remains);
            using var monkey = new Monkey(seed);
            Console.WriteLine(Kills.Mark + Kills.Playing);
            for (var step = 0; !Window.IsClosing; step++)
            {
                Tell();
                if (step % visit == 0 && IsFree) Visit(player, random);
                // Chance alone would seldom pay.
                else if (random.Next(3) > 0 && Player.Reachable(Pays).ToList() is { Count: > 0 } ways) player.Touch(ways[random.Next(ways.Count)].At);
                else
                {
                    monkey.Act();
                    continue;
                }
                monkey.Relax();
            }
        });
    }

    static bool IsFree => !Loadings.AreUnderWay && !KPIManager.IsInStarterTutorial() && Scenes.Current.Name is not (nameof(Screens.Battle) or nameof(Screens.Story));

    static void Tell()
    {
        if (Scenes.Current.Name != place) Console.WriteLine(Kills.Mark + (place = Scenes.Current.Name));
    }

    static bool Pays(Selectable control) => Paying().IsMatch($"{control.SceneObject.Name} {control.GetComponentInChildren<Label>()?.Text}");

    [GeneratedRegex("撮る|￥|購入|歳|交換|More|使う|最大|強化|進化|覚醒|解放|おまかせ|編成する|決定|売却|出撃|挑戦|応援|短縮|受取|スキップ|はい|Ok")]
    private static partial Regex Paying();

    static void Begin(Player player, Random random, Remains remains)
    {
        player.Enter(nameof(Screens.Title));
        Tell();
        remains.Check();
        if (!ApplicationComponentManager.Get<AccountService>().Exists()) player.SignUp("みお");
        player.Until(() =>
        {
            if (Scenes.Current.Name != nameof(Screens.Title)) return true;
            Assert.False(Player.Sees("エラー"), string.Join(" | ", Player.Words));
            var answer = Player.Sees("とちゅうのバトル") && random.Next(3) == 0 ? "いいえ" : "はい";
            foreach (var way in (string[])["PressButton", answer])
                if (player.CanTap(way)) player.Tap(way);
            return false;
        }, "A way past the title");
        remains.CheckAgreement();
    }

    static void Visit(Player player, Random random)
    {
        var isSortie = random.Next(3) == 0;
        var shown = Exhibit.Screen($"{(isSortie ? Screens.QuestTeamSupporterSelect : random.GetItems(busy, 1)[0])}");
        shown.Open();
        player.Enter(shown.Name);
        shown.Settle();
        var options = ApplicationComponentManager.Get<UserOptions>();
        options.ChangeBattleAutoMode(true);
        options.ChangeBattleSpeed(3);
        if (isSortie) player.Tap("出撃！");
        else if (random.Next(4) == 0) CoinStore.Open(_ => { });
    }
}
