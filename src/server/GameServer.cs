using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Tessin.Server;

/// <summary>World: the folder of the built world. Data: where the accounts are kept. Port: 0 for any free one.</summary>
public sealed record ServerOptions(string World, string Data)
{
    public int Port { get; init; }
    /// <summary>Where devices reach it when something stands between them and this machine; null for its own address.</summary>
    public string? Address { get; init; }
    /// <summary>Whether games play here that run by themselves, also from this data directory.</summary>
    public bool IsAlone { get; init; }
    /// <summary>The time in Japan.</summary>
    public Func<DateTime> Now { get; init; } = () => Clock.Now;
}

/// <summary>The game, authentication and payment server and the asset host, on one port of this machine that nobody else can reach.</summary>
public sealed class GameServer : IDisposable
{
    readonly WebApplication app;
    readonly Ledger ledger;
    readonly string? note;

    /// <summary>Of all three APIs.</summary>
    public string Address => app.Urls.First();
    /// <summary>All that it can be asked for.</summary>
    internal IEnumerable<RouteEndpoint> Endpoints => ((IEndpointRouteBuilder)app).DataSources.SelectMany(source => source.Endpoints).OfType<RouteEndpoint>();

    /// <summary>Null while nothing has happened to the accounts.</summary>
    public LedgerDamage? Damage => ledger.Damage;

    public static GameServer Start(ServerOptions options) => new(options);

    /// <summary>Whether a server that runs alone keeps the accounts of this data directory at that address.</summary>
    public static bool IsAt(string data, string address) => File.Exists(NoteIn(data)) && File.ReadLines(NoteIn(data)).Contains(new Uri(address).AbsoluteUri);

    /// <summary>Whether anybody has an account on the server of this data directory. A start without the address of a friend's server leaves an empty one.</summary>
    public static bool HasPlayers(string data)
    {
        var file = new FileInfo(Path.Combine(data, "server.db"));
        if (!file.Exists) return false;
        // Opening an empty one would make it look whole, and its copies would no longer be asked.
        if (file.Length == 0) return true;
        try
        {
            using var db = new Database(file.FullName, plain: true);
            return db.Count<Player>("NOT IsMadeUp") > 0;
        }
        catch (SqliteException) { return true; }
    }

    static string NoteIn(string data) => Path.Combine(data, "address");

    GameServer(ServerOptions options)
    {
        // The usual builder would read settings from the folder where the game was started, and watch everything below it.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore();
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, Guest>();
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = 1 << 20;
            kestrel.Listen(System.Net.IPAddress.Loopback, options.Port);
        });
        app = builder.Build();
        // Made now, so that they lie ready for devices that need a copy.
        _ = Secrets.Current;
        ledger = new(options.Data, options.Now);
        try
        {
            var (db, world) = (ledger.Db, new WorldFolder(options.World));
            var (master, versions) = (new Master(world), new Versions(db, world));
            Neighbours.MoveIn(new Call(new DefaultHttpContext(), null, db, master, options.Now()));
            var (own, here) = (new Lazy<Uri[]>(() => OwnAddresses(new(options.Address ?? Address))), new Lazy<Uri[]>(() => OwnAddresses(new(Address))));
            app.Use(async (http, next) =>
            {
                // Answers name addresses: those of the relay (https), though it speaks plain http with this machine.
                http.Request.Scheme = own.Value[0].Scheme;
                // Some relays ask for this machine instead of handing on what they were asked for.
                if (here.Value.Any(address => address.Authority == http.Request.Host.Value)) http.Request.Host = new(own.Value[0].Authority);
                if (IsMeant(http.Request, own.Value)) await next();
                else http.Response.StatusCode = StatusCodes.Status403Forbidden;
            });
            var routes = new Routes(app, db, master, versions, options.Now);
            Accounts.Map(routes);
            Assets.Map(routes, app, world, versions);
            Battles.Map(routes);
            Cards.Map(routes);
            Draws.Map(routes);
            Friends.Map(routes);
            Goods.Map(routes);
            Heroines.Map(routes);
            Jobs.Map(routes);
            League.Map(routes);
            Missions.Map(routes);
            Packs.Map(routes, master, versions);
            Pages.Map(routes);
            Presents.Map(routes);
            Purchases.Map(routes, new StoreKey(options.Data));
            Recoveries.Map(routes);
            Shops.Map(routes);
            Stamps.Map(routes);
            StageScores.Map(routes);
            Stories.Map(routes);
            Supporters.Map(routes);
            Teams.Map(routes);
            Tutorials.Map(routes);
            app.StartAsync().GetAwaiter().GetResult();
            if (options.IsAlone) File.WriteAllLines(note = NoteIn(options.Data), own.Value.Select(address => address.AbsoluteUri));
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    static Uri[] OwnAddresses(Uri address) => [address, new UriBuilder(address) { Host = "localhost" }.Uri];

    /// <summary>Pages in the player's browser can send requests here too. They come from another origin, or name another host.</summary>
    static bool IsMeant(HttpRequest request, Uri[] own) =>
        own.Any(address => address.Authority == request.Host.Value)
        && request.Headers.Origin.All(origin => own.Any(address => address.GetLeftPart(UriPartial.Authority) == origin));

    /// <summary>The process belongs to the game, so the signals that end it are not for this server.</summary>
    sealed class Guest : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken stop) => Task.CompletedTask;
        public Task StopAsync(CancellationToken stop) => Task.CompletedTask;
    }

    public void Dispose()
    {
        if (note != null) File.Delete(note);
        app.DisposeAsync().AsTask().Wait();
        ledger.Dispose();
    }
}
