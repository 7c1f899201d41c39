using Engine;

namespace Tessin.PlayTests;

/// For tests that play: a data directory of their own, and the world that all of them share. The first one that runs makes it.
[Collection("play")]
public abstract class PlayTest : IDisposable
{
    protected static string World => Path.Combine(Player.Repository, "data", "world");

    protected readonly string Data = Directory.CreateTempSubdirectory("tessin").FullName;

    /// Pages and letters that would have been opened outside the game.
    protected readonly List<Uri> Opened = [];

    protected PlayTest() => Device.Opener = Opened.Add;

    private protected static void Play(string data, Action<Player> play, string? server = null) =>
        Player.Play(["--data", data, "--world", World, .. server == null ? (string[])[] : ["--server", server]], play);

    private protected void Play(Action<Player> play, string? server = null) => Play(Data, play, server);

    /// Another device that plays on the same server.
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
        Directory.Delete(Data, true);
        GC.SuppressFinalize(this);
    }
}

[CollectionDefinition("play", DisableParallelization = true)]
public class PlayCollection;
