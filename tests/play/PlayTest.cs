using Engine;
using Tessin.Server;
using Tessin.Show;

namespace Tessin.PlayTests;

/// <summary>For tests that play: a data directory of their own, and the world that all of them share. The first one that runs makes it.</summary>
[Collection("play")]
public abstract class PlayTest : IDisposable
{
    protected static string World => KeptPlayer.World;

    protected readonly string Data = Directory.CreateTempSubdirectory("tessin").FullName;

    /// <summary>Pages and letters that would have been opened outside the game.</summary>
    protected readonly List<Uri> Opened = [];

    // A server that starts before the game keeps its secrets there too.
    protected PlayTest() => (Device.Opener, DataDirectory.Path) = (Opened.Add, Data);

    private protected void Play(Action<Player> play, string? server = null) => Player.Play(Data, play, server);

    /// <summary>
    /// Begins at a screen, with somebody who has played for a while. The screen's keys may follow its name: "Growth CHARACTER_ID=3".
    /// `owning` changes first what the server knows of this player.
    /// </summary>
    private protected void PlayAt(string screen, Action<Player> play, Action<PlayerCall>? owning = null)
    {
        KeptPlayer.MoveInto(Data, owning);
        Player.Play(Data, player =>
        {
            KeptPlayer.LogIn();
            var shown = Exhibit.Screen(screen.Split(' '));
            shown.Open();
            player.Enter(shown.Name);
            shown.Settle();
            play(player);
        });
    }

    /// <summary>In Japan. It goes on from there until the test is over.</summary>
    private protected static void SetClock(DateTime time)
    {
        var ahead = time.AddHours(-9) - DateTime.UtcNow;
        Clock.Utc = () => DateTime.UtcNow + ahead;
        ServerClock.Reset();
    }

    /// <summary>Each season has its own.</summary>
    private protected static Quest OpenEvent => ApplicationComponentManager.Get<Quests>().FindByCategory(nameof(Quests.Category.Type.Event), Clock.Now)[0];

    /// <summary>Somebody who hasn't seen a guide yet.</summary>
    private protected static void Forget(PlayerCall call, UserTutorialStatuses.Kind.Type guide)
    {
        var status = call.Mine<UserTutorialStatus>().Find(status => status.TutorialKindType == guide)!;
        status.CheckPoint = nameof(UserTutorialStatuses.CheckPoint.Type.Start);
        call.Db.Update(status);
    }

    /// <summary>Hears a guide out, but taps twice each time, also on its last word, and right where something lies below.</summary>
    private protected static void HurryThrough(Player player, Selectable below)
    {
        var guide = OverlayUIManager.Instance.F.Navigator;
        player.Until(() =>
        {
            if (player.CanTap("NextButton") && !SceneObject.FindAll<StoryTalkPlayerController>().Any(talk => talk.Talking)) player.Hurry(Player.MiddleOf(below), 2, 0.2f);
            return !guide.IsCovering;
        }, "The guide's last word");
        player.Run(20);
        Assert.False(guide.IsCovering, "The guide speaks again.");
    }

    /// <summary>What the server knows by now.</summary>
    private protected T OnServer<T>(Func<Database, T> read)
    {
        using var db = new Database(Path.Combine(Data, "server.db"), plain: true);
        return read(db);
    }

    /// <summary>Another device that plays on the same server.</summary>
    private protected string Device2
    {
        get
        {
            var data = Path.Combine(Data, "second");
            Directory.CreateDirectory(data);
            File.Copy(Path.Combine(Data, "secrets.json"), Path.Combine(data, "secrets.json"), overwrite: true);
            return data;
        }
    }

    public virtual void Dispose()
    {
        Clock.Utc = () => DateTime.UtcNow;
        Directory.Delete(Data, true);
        GC.SuppressFinalize(this);
    }
}

[CollectionDefinition("play", DisableParallelization = true)]
public class PlayCollection;
