using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Tessin.Server;

namespace Tessin.Desktop;

/// <summary>What whoever runs the game may decide: in "settings.json" in the data directory, and on the command line, which counts more.</summary>
sealed record Settings
{
    const string usage = """
        --data DIR     where everything is kept that the game writes
        --server URL   plays on that server instead of the game's own
        --world DIR    where the sample world lies, or is made at the first start; without it, in the data directory
        """;

    /// <summary>Null for the server that comes with the game.</summary>
    public string? Server { get; init; }
    public string World { get; init; } = "world";
    /// <summary>Where players' letters go.</summary>
    public string SupportMail { get; init; } = "support@example.com";

    /// <summary>Null, after a word to the player, when the command line says something else.</summary>
    public static Settings? Read(string[] arguments)
    {
        var given = new Dictionary<string, string>();
        for (var i = 0; i < arguments.Length; i += 2)
        {
            if (arguments[i] is "--data" or "--server" or "--world" && i + 1 < arguments.Length) given[arguments[i]] = arguments[i + 1];
            else
            {
                Console.Error.WriteLine(usage);
                return null;
            }
        }
        if (given.TryGetValue("--data", out var data)) DataDirectory.Path = Path.GetFullPath(data);
        var file = Path.Combine(DataDirectory.Path, "settings.json");
        try
        {
            var settings = File.Exists(file) ? JsonSerializer.Deserialize<Settings>(File.ReadAllText(file), JsonSerializerOptions.Web) : null;
            settings ??= new();
            settings = settings with
            {
                Server = given.GetValueOrDefault("--server") ?? settings.Server,
                World = given.TryGetValue("--world", out var world) ? Path.GetFullPath(world) : Path.GetFullPath(settings.World, DataDirectory.Path),
            };
            if (settings.Server == null) return settings;
            if (!GlobalSettings.IsServer(settings.Server))
                return Refuse($"'{settings.Server}' is no server's address. It begins with https://", $"サーバーのアドレスは、https:// ではじまります。\n{settings.Server}");
            // The account there would take the place of this one, and nobody could enter this shop again.
            return GameServer.HasPlayers(DataDirectory.Path) && !GameServer.IsAt(DataDirectory.Path, settings.Server)
                ? Refuse($"{DataDirectory.Path} holds a game of its own. Take another directory for that server: --data DIR. "
                    + "If it is this game's own server, start that first.",
                    "このフォルダには、べつのお店の記録があります。\nほかのサーバーで遊ぶときは、べつのフォルダを --data で選んでください。\n"
                    + $"このお店のサーバーなら、先に動かしてください。\n{DataDirectory.Path}")
                : settings;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            return Refuse($"{file} can't be read; mend or delete it. {error.Message}", $"設定ファイルを読めませんでした。直すか、削除してください。\n{file}");
        }
    }

    /// <summary>
    /// Started once without the server's address, the game would open a shop of its own in this directory, and the account could never
    /// be played again. Another address takes its place only when that server knows the account.
    /// </summary>
    public void KeepServer()
    {
        if (Server == null || GameServer.IsAt(DataDirectory.Path, Server)) return;
        var renewed = UserDataManager.Instance.Renewed;
        renewed.Add(Replace);
        Keep(replaces: false);

        void Replace()
        {
            renewed.Remove(Replace);
            Keep(replaces: true);
        }
    }

    void Keep(bool replaces)
    {
        var file = Path.Combine(DataDirectory.Path, "settings.json");
        try
        {
            var kept = File.Exists(file) ? JsonNode.Parse(File.ReadAllText(file), new() { PropertyNameCaseInsensitive = true }) as JsonObject ?? [] : [];
            if ((string?)kept["server"] is { } known && (known == Server || !replaces)) return;
            kept["server"] = Server;
            SafeFile.Write(file, stream => JsonSerializer.Serialize(stream, kept, new JsonSerializerOptions { WriteIndented = true }));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error(error.Message); }
    }

    static Settings? Refuse(string sentence, string words)
    {
        Refusal.Tell(sentence, words);
        return null;
    }

    /// <summary>Tells the game where its servers are.</summary>
    public void Apply(string? ownServer)
    {
        GlobalSettings.GameAPIEndpoint.Address = GlobalSettings.AuthAPIEndpoint.Address = GlobalSettings.PaymentAPIEndpoint.Address = ownServer ?? Server!;
        GlobalSettings.SupportMailAdress = SupportMail;
    }
}
