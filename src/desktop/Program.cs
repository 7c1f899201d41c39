/*
 * Takes the game from its command line to a running window and back down again. Start reads the
 * settings, claims the data directory, opens the log and passes on to Open, which brings up the
 * window, the sample world and the server before it calls play. Prepare starts the server, if the
 * game uses its own, and loads the first scene. The result is the exit code: 1 for a refused or
 * failed start, 0 otherwise, also when the player closes the window during the first start.
 */
using System.Runtime.InteropServices;
using Engine;
using Tessin.Server;
using Tessin.World;

namespace Tessin.Desktop;

static class Program
{
    static int Main(string[] arguments)
    {
        // Set before Start, so that even the earliest refusal gets a window. Code that calls Start
        // directly leaves it false and gets only the terminal's sentence.
        Refusal.HasPlayer = true;
        return Start(arguments, () => Window.Run());
    }

    /// <summary>How the game starts. Everything it writes lies in one data directory, and one copy of it runs there at a time.</summary>
    internal static int Start(string[] arguments, Action play)
    {
        // Comes first because reading the arguments also sets DataDirectory.Path, which the claim
        // and the log depend on.
        if (Settings.Read(arguments) is not { } settings) return 1;
        IDisposable? place;
        LogFile log;
        try
        {
            place = DataDirectory.Claim();
            if (place == null) return Refuse($"The game is already running in {DataDirectory.Path}.", "スナップ日和は、もう開いています。");
            // Only after the claim: opening the log renames the present game.log, which would
            // otherwise be the one a running copy writes to.
            log = new LogFile();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return Refuse($"The game can't keep anything in {DataDirectory.Path}: {error.Message}",
                $"データを保存できないので、はじめられませんでした。\nこのフォルダに書きこめるか、ご確認ください。\n{DataDirectory.Path}");
        }
        // Disposed in reverse, so the directory stays claimed until the log is closed.
        using (place)
        using (log)
            return Open(settings, play);
    }

    static int Refuse(string sentence, string words)
    {
        Refusal.Tell(sentence, words);
        return 1;
    }

    static int Open(Settings settings, Action play)
    {
        const string fontless = "The game needs a font with Japanese letters, such as Noto Sans CJK, and none is installed.";
        // The system couldn't write Japanese words either.
        if (!Font.Plain.Draws('あ')) return Refuse(fontless, fontless);
        Skins.Prepare();
        var size = new WindowSize();
        // Without a display the program ends here, with a sentence.
        Window.Open("スナップ日和",
            refused: () => Refusal.Show("画面を用意できませんでした。\nOpenGL 3.3 が必要です。グラフィックドライバーを\n新しくすると、直ることがあります。"));
        Window.Beside = Skins.WallPaper.Texture;
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseWindow);
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseWindow);
        GameServer? server = null;
        try
        {
            // The first start makes the world before the player's eyes.
            if (!FirstStart.Run(settings.World)) return 0;
            try { server = Prepare(settings); }
            catch (Exception error)
            {
                Log.Error(error);
                StopScene.Show(error);
                return 1;
            }
            // Only for the game's own server. The old one must let go of its port before the new
            // one takes it, and the port stays the same because the game's endpoints already hold
            // that address. Assigning the shared variable lets the finally block below dispose the
            // newest server.
            if (server != null) SeasonChange.Prepare(() =>
            {
                WorldBuilder.Build(settings.World);
                var port = new Uri(server.Address).Port;
                server.Dispose();
                server = GameServer.Start(new(settings.World, DataDirectory.Path) { Port = port });
            });
            play();
            return 0;
        }
        finally
        {
            size.Keep();
            // Every part of the game hears that it ends.
            Window.Close();
            // Last, so that the server still runs while the game's parts hear of the end.
            server?.Dispose();
        }
    }

    /// <summary>The game's server runs in this process, unless another one is named.</summary>
    static GameServer? Prepare(Settings settings)
    {
        // With a server named in the settings this stays null, and Apply falls back to that
        // address.
        var server = settings.Server == null ? GameServer.Start(new(settings.World, DataDirectory.Path)) : null;
        try
        {
            settings.Apply(server?.Address);
            Resources.Mount(Bundle.Open(Path.Combine(settings.World, "builtin")));
            Store.Open(settings.World);
            GameScenes.Register();
            Scenes.Load("Boot");
            GameManager.OnApplicationAwake();
            settings.KeepServer();
            if (server?.Damage is { } damage) DamageNotice.Prepare(damage);
            return server;
        }
        catch
        {
            // The caller has no reference yet when something here throws, so its own finally block
            // couldn't stop this server.
            server?.Dispose();
            throw;
        }
    }

    static void CloseWindow(PosixSignalContext signal)
    {
        // Keeps the signal from ending the process at once; the window closes instead, and Open's
        // cleanup runs.
        signal.Cancel = true;
        Window.AskToClose();
    }
}
