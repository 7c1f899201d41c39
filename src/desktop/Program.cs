using System.Runtime.InteropServices;
using Engine;
using Tessin.Server;

namespace Tessin.Desktop;

static class Program
{
    static int Main(string[] arguments) => Start(arguments, () => Window.Run());

    /// How the game starts. Everything it writes lies in one data directory, and one copy of it runs there at a time.
    internal static int Start(string[] arguments, Action play)
    {
        if (Settings.Read(arguments) is not { } settings) return 1;
        using var place = DataDirectory.Claim();
        if (place == null)
        {
            Console.Error.WriteLine($"The game is already running in {DataDirectory.Path}.");
            return 1;
        }
        using var log = new LogFile();
        Skins.Prepare();

        // Without a display the program ends here, with a sentence.
        Window.Open("スナップ日和");
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseWindow);
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseWindow);
        try
        {
            // The first start makes the world before the player's eyes.
            if (!FirstStart.Run(settings.World)) return 0;

            // The game's server runs in this process, unless another one is named.
            using var server = settings.Server == null ? GameServer.Start(new(settings.World, DataDirectory.Path)) : null;
            settings.Apply(server?.Address);

            Resources.Mount(Bundle.Open(Path.Combine(settings.World, "builtin")));
            GameScenes.Register();
            Scenes.Load("Boot");
            GameManager.OnApplicationAwake();
            play();
            return 0;
        }
        finally
        {
            // Every part of the game hears that it ends.
            Window.Close();
        }
    }

    static void CloseWindow(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Window.AskToClose();
    }
}
