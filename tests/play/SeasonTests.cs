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
        SetClock(new(2027, 5, 31, 23, 58, 0));
        WorldBuilder.Build(World);
    }

    public override void Dispose()
    {
        Directory.Delete(World, true);
        KeptPlayer.World = common;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [DrawnFact]
    public void The_running_game_fetches_the_new_events() => PlayAt("Home", player =>
    {
        Assert.Equal("お花見イベント", OpenEvent.SubTitle);
        SetClock(new(2027, 6, 1, 5, 0, 0));
        player.Read("データが更新されています");
        player.Run(30);
        // The new day has nothing more to tell.
        Assert.False(Player.Sees("日付が変わりました"));
        player.Tap("はい");
        player.Enter("Title");
        player.Tap("PressButton");
        player.Enter("LoginBonus");
        Assert.Equal("夏祭りイベント", OpenEvent.SubTitle);
    });
}
