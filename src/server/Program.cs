using Tessin;
using Tessin.Server;

// The server alone: dotnet run --project src/server [--data DIR] [--world DIR] [--port N]
// The data directory is the game's, since both read the same secrets.
string Option(string name, string otherwise) => Array.IndexOf(args, name) is >= 0 and var i && i + 1 < args.Length ? args[i + 1] : otherwise;

DataDirectory.Path = Option("--data", DataDirectory.Path);
using var server = GameServer.Start(new(Option("--world", "data/world"), DataDirectory.Path) { Port = int.Parse(Option("--port", "8080")) });
Console.WriteLine($"{server.Address} (Ctrl+C ends it)");
var end = new ManualResetEventSlim();
Console.CancelKeyPress += (_, stop) =>
{
    stop.Cancel = true;
    end.Set();
};
end.Wait();
