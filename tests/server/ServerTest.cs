using Engine;
using Tessin.Tests;
using Tessin.World;

namespace Tessin.Server.Tests;

/// <summary>For tests with a real server, the sample world's tables and a device on which somebody plays.</summary>
public abstract class ServerTest : NetTest
{
    static readonly DateTime morning = new(2026, 4, 7, 10, 0, 0);
    static readonly Lazy<string> world = new(() =>
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "sample");
        Clock.Utc = () => morning;      // its events are those of that season
        WorldBuilder.BuildTexts(folder);
        return folder;
    });

    /// <summary>A Tuesday morning. Only the test moves on, and its device with it.</summary>
    protected DateTime Now = morning;
    protected readonly Device Device;

    readonly string data = Directory.CreateTempSubdirectory("server").FullName;
    private protected GameServer Server;
    protected string DatabasePath => Path.Combine(data, "server.db");

    private protected Master Master { get; } = new(new WorldFolder(world.Value));

    protected ServerTest()
    {
        Clock.Utc = () => Now.AddHours(-9);
        RandomUtils.Random = new(1);
        Server = Start(world.Value);
        Device = new(Until, Popups, Logged);
    }

    GameServer Start(string world)
    {
        var server = GameServer.Start(new(world, data));
        GlobalSettings.GameAPIEndpoint.Address = GlobalSettings.AuthAPIEndpoint.Address = GlobalSettings.PaymentAPIEndpoint.Address = server.Address;
        return server;
    }

    /// <summary>The same accounts on a server that begins anew.</summary>
    protected void Restart(string? otherWorld = null)
    {
        Server.Dispose();
        Server = Start(otherWorld ?? world.Value);
    }

    /// <summary>Changes what the server has, behind its back.</summary>
    protected void Alter(string sql)
    {
        using var db = new Database(DatabasePath, plain: true);
        db.Execute(sql);
    }

    private protected PhoneStore Store() => new(data, Master.All<PaymentSaleItem>());

    public override void Dispose()
    {
        Server.Dispose();
        Clock.Utc = () => DateTime.UtcNow;
        base.Dispose();
        Directory.Delete(data, true);
        GC.SuppressFinalize(this);
    }
}
