using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Tessin.Server;

/// World: the folder of the built world. Data: where the accounts are kept. Port: 0 for any free one.
public sealed record ServerOptions(string World, string Data)
{
    public int Port { get; init; }
    /// Where devices reach it when something stands between them and this machine; null for its own address.
    public string? Address { get; init; }
    /// The time in Japan.
    public Func<DateTime> Now { get; init; } = () => Clock.Now;
}

/// The game, authentication and payment server and the asset host, on one port of this machine that nobody else can reach.
public sealed class GameServer : IDisposable
{
    readonly WebApplication app;
    readonly Ledger ledger;

    /// Of all three APIs.
    public string Address => app.Urls.First();
    /// Null while nothing has happened to the accounts.
    public LedgerDamage? Damage => ledger.Damage;

    public static GameServer Start(ServerOptions options) => new(options);

    GameServer(ServerOptions options)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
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
            var own = new Lazy<Uri[]>(() => OwnAddresses(new(options.Address ?? Address)));
            app.Use(async (http, next) =>
            {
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
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    static Uri[] OwnAddresses(Uri address) => [address, new UriBuilder(address) { Host = "localhost" }.Uri];

    /// Pages in the player's browser can send requests here too. They come from another origin, or name another host.
    static bool IsMeant(HttpRequest request, Uri[] own) =>
        own.Any(address => address.Authority == request.Host.Value)
        && request.Headers.Origin.All(origin => own.Any(address => address.GetLeftPart(UriPartial.Authority) == origin));

    /// The process belongs to the game, so the signals that end it are not for this server.
    sealed class Guest : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken stop) => Task.CompletedTask;
        public Task StopAsync(CancellationToken stop) => Task.CompletedTask;
    }

    public void Dispose()
    {
        app.DisposeAsync().AsTask().Wait();
        ledger.Dispose();
    }
}
