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
    /// The time in Japan.
    public Func<DateTime> Now { get; init; } = () => Clock.Now;
}

/// The game, authentication and payment server and the asset host, on one port of this machine that nobody else can reach.
public sealed class GameServer : IDisposable
{
    readonly WebApplication app;
    readonly Database db;

    /// Of all three APIs.
    public string Address { get; }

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
        db = Tables.Open(Path.Combine(options.Data, "server.db"));
        try
        {
            var world = new WorldFolder(options.World);
            var (master, versions) = (new Master(world), new Versions(db, world));
            Neighbours.MoveIn(new Call(new DefaultHttpContext(), null, db, master, options.Now()));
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
            app.StartAsync().Wait();
        }
        catch
        {
            Dispose();
            throw;
        }
        Address = app.Urls.First();
    }

    /// The process belongs to the game, so the signals that end it are not for this server.
    sealed class Guest : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken stop) => Task.CompletedTask;
        public Task StopAsync(CancellationToken stop) => Task.CompletedTask;
    }

    public void Dispose()
    {
        app.DisposeAsync().AsTask().Wait();
        db.Dispose();
    }
}
