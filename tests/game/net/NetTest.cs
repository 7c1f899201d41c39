using Engine;

namespace Tessin.Tests;

/// <summary>For tests of requests: the three servers are one on loopback, and what would be shown to the player is written down.</summary>
public abstract class NetTest : GameTest
{
    /// <summary>"title: message", with the link behind it.</summary>
    protected readonly List<string> Popups = [];
    protected readonly List<string> Loading = [];
    protected Action? Retry;

    TestServer? server;

    protected NetTest()
    {
        NetHooks.HandleErrorMessage = (title, message, link) => Popups.Add(link == null ? $"{title}: {message}" : $"{title}: {message} [{link.Button} {link.Url}]");
        NetHooks.OpenSimpleError = (title, message, onOk) =>
        {
            Popups.Add($"{title}: {message}");
            Retry = onOk;
        };
        NetHooks.PlayLoading = () => Loading.Add("play");
        NetHooks.StopLoading = () => Loading.Add("stop");
    }

    private protected TestServer Serve(Func<TestServer.Request, TestServer.Answer> answer)
    {
        server = new TestServer(answer);
        GlobalSettings.GameAPIEndpoint.Address = GlobalSettings.AuthAPIEndpoint.Address = GlobalSettings.PaymentAPIEndpoint.Address = server.Address;
        return server;
    }

    private protected static TestServer.Answer Record(object record) => new(200, Packer.Pack(record, plainLists: true));

    protected static void LogIn(string accessToken = "access") =>
        ApplicationComponentManager.Get<ApiTokens>().Save(new ApiToken { access_token = accessToken, refresh_token = "refresh" });

    protected static byte[] BundleBytes(string name, Action<BundleWriter> fill)
    {
        // A server may be asked for several at once.
        var path = Path.Combine(DataDirectory.Path, Path.GetRandomFileName());
        Bundle(path, name, fill);
        return File.ReadAllBytes(path);
    }

    private protected static void Bundle(string path, string name, Action<BundleWriter> fill)
    {
        var writer = new BundleWriter(name);
        fill(writer);
        // An older one may still be open.
        if (File.Exists(path)) File.Delete(path);
        writer.Write(path);
    }

    /// <summary>Runs frames until it holds.</summary>
    protected static void Until(Func<bool> condition)
    {
        for (var end = DateTime.UtcNow.AddSeconds(20); !condition(); Thread.Sleep(1))
        {
            Loop.Step(1 / 60f);
            Assert.True(DateTime.UtcNow < end, "It never happened.");
        }
    }

    public override void Dispose()
    {
        server?.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }
}
