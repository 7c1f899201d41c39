using Engine;
using Tessin.PlayTests;
using Tessin.Show;

namespace Tessin.Monkey;

/// The game between two deaths: it looks at what the last one has left, goes through the title and plays on until it is killed.
static class Life
{
    /// Where there is something to pay, to get or to save.
    static readonly Screens[] busy = [Screens.Gacha, Screens.Shop, Screens.Growth, Screens.TeamEdit, Screens.QuestTeamSupporterSelect, Screens.PVP, Screens.Arbeit, Screens.Mission, Screens.ItemList];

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
            using var monkey = new Monkey(seed);
            using var remains = new Remains(data);
            Begin(new(seed), remains);
            Console.WriteLine(Kills.Mark + Kills.Playing);
            for (; !Window.IsClosing; monkey.Act()) Tell();
        });
    }

    static void Tell()
    {
        if (Scenes.Current.Name != place) Console.WriteLine(Kills.Mark + (place = Scenes.Current.Name));
    }

    static void Begin(Random random, Remains remains)
    {
        var player = new Player();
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
        if (Scenes.Current.Name is nameof(Screens.Battle) or nameof(Screens.Story) || random.Next(4) == 0) return;
        if (random.Next(4) == 0) CoinStore.Open(_ => { });
        else Exhibit.Screen($"{random.GetItems(busy, 1)[0]}").Open();
    }
}
