using System.Runtime.InteropServices;
using Tessin;
using Tessin.Server;

// The server alone: dotnet run --project src/server [--data DIR] [--world DIR] [--port N] [--address URL]
// The data directory is the game's, since both read the same secrets. The address is the one that devices know, where it is another one.
var given = args.Chunk(2).ToList();
if (args.Length % 2 != 0 || given.Exists(pair => pair[0] is not ("--data" or "--world" or "--port" or "--address")))
    return Refuse("What it can be told: --data DIR, --world DIR, --port N, --address URL");
string? Option(string name) => given.FindLast(pair => pair[0] == name)?[1];

var world = Option("--world") ?? "data/world";
if (!ushort.TryParse(Option("--port") ?? "8080", out var port)) return Refuse($"'{Option("--port")}' is no port.");
if (Option("--address") is { } address && !GlobalSettings.IsServer(address)) return Refuse($"'{address}' is no address for devices. It begins with https://");
if (!File.Exists(Path.Combine(world, "manifest.json"))) return Refuse($"There is no world in {world}. It is made by: dotnet run -c Release --project src/world");
DataDirectory.Path = Path.GetFullPath(Option("--data") ?? DataDirectory.Path);
try
{
    using var server = GameServer.Start(new(world, DataDirectory.Path) { Port = port, Address = Option("--address"), IsAlone = true });
    // Makes the file that is copied to devices, as the secrets are.
    _ = new StoreKey(DataDirectory.Path).PublicHalf;
    Console.WriteLine($"{server.Address} (Ctrl+C ends it)");
    var end = new ManualResetEventSlim();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
    using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    end.Wait();
    return 0;

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        end.Set();
    }
}
// A port in use, a directory that can't be written.
catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return Refuse(error.Message); }

static int Refuse(string words)
{
    Console.Error.WriteLine(words);
    return 1;
}
