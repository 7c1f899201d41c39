using System.Diagnostics;
using Engine;
using Tessin.Show;
using Tessin.World;

namespace Tessin.PlayTests;

/// <summary>A game that is left open over the first day of a season. Its world is its own, since all others stay in today's.</summary>
public class SeasonTests : PlayTest
{
    readonly string common = World;

    public SeasonTests()
    {
        if (!WorldBuilder.IsCurrent(common)) WorldBuilder.Build(common);
        KeptPlayer.World = Directory.CreateTempSubdirectory("world").FullName;
        foreach (var file in Directory.GetFiles(common, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(World, Path.GetRelativePath(common, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        SetClock("2027-05-31 23:58");
        WorldBuilder.Build(World);
    }

    public override void Dispose()
    {
        Clock.Utc = () => DateTime.UtcNow;
        Directory.Delete(World, true);
        KeptPlayer.World = common;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    static void SetClock(string time)
    {
        var watch = Stopwatch.StartNew();
        Clock.Utc = () => DateTime.Parse(time).AddHours(-9) + watch.Elapsed;
    }

    [DrawnFact]
    public void The_running_game_fetches_the_new_events() => PlayAt("Home", player =>
    {
        Assert.Equal("お花見イベント", OpenEvent.SubTitle);
        SetClock("2027-06-01 00:01");
        player.Read("データが更新されています");
        player.Tap("はい");
        player.Enter("Title");
        player.Tap("PressButton");
        player.Enter("LoginBonus");
        Assert.Equal("夏祭りイベント", OpenEvent.SubTitle);
    });
}
