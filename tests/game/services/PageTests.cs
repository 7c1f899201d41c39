/*
 * Checks what banners and help pages ask of the server. Both tests count the requests that a local
 * test server has received, and each has a local helper that makes one call and waits until its
 * result or request arrives. The helpers compare with the count from before the call, so they can
 * be used repeatedly in one test.
 */
using Engine;

namespace Tessin.Tests;

public class BannerServiceTests : CoreTest
{
    [Fact]
    public void A_banner_is_fetched_once_for_each_version_and_a_wrong_one_twice_in_vain()
    {
        LogIn();
        var picture = Png(6, 3);
        var server = Serve(_ => new(200, picture));
        var service = ApplicationComponentManager.Get<BannerService>();
        var (shown, failed) = (new List<Sprite>(), 0);

        Show(MD5Utils.digest(picture));
        Show(MD5Utils.digest(picture));
        // The second sprite came without a request: two shown, one fetched.
        Assert.Equal((2, 6, 1), (shown.Count, shown[1].Texture.Width, server.Requests.Count));
        // The server's picture doesn't match this digest. It is fetched twice before the failure
        // is told once, so 1 + 2 = 3 requests.
        Show(MD5Utils.digest([1]));
        Assert.Equal((2, 1, 3), (shown.Count, failed, server.Requests.Count));

        void Show(string hash)
        {
            var before = shown.Count + failed;
            service.LoadBannerImage("harvest", hash, shown.Add, () => failed++);
            Until(() => shown.Count + failed > before);
        }
    }
}

public class HelpServiceTests : CoreTest
{
    [Fact]
    public void Pages_come_from_the_game_server_whatever_its_configuration_says()
    {
        var server = Serve(_ => new(200, "<title>Help</title>"));
        var help = ApplicationComponentManager.Get<HelpService>();
        Open(help.OpenHelpTermsOfService);
        Open(help.OpenHelpTop);
        // Nothing comes of it.
        help.OpenHelp(HelpService.Scenes.UrlKey.Gacha);
        // Until this is saved there is no page for `Gacha`, and the call above sends nothing. The
        // row with an unknown key must not disturb the others.
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new()
        {
            HelpUrls = [new() { sceneName = "no such key", url = "/x" }, new() { sceneName = "gacha", url = "/web/helps/9" }, new() { sceneName = "Shop", url = "//other.example/x" }],
        });
        Open(() => help.OpenHelp(HelpService.Scenes.UrlKey.Gacha));
        Assert.Equal(["/web/helps/12010/simple", "/web/helps", "/web/helps/9"], server.Requests.Select(request => request.Target));
        // A url that begins with two slashes names another host, so it is refused before a request
        // goes out.
        Assert.Throws<InvalidOperationException>(() => help.OpenHelp(HelpService.Scenes.UrlKey.Shop));
        Assert.Throws<InvalidOperationException>(() => help.OpenHelp(HelpService.Scenes.UrlKey.None));

        void Open(Action open)
        {
            var before = server.Requests.Count;
            open();
            Until(() => server.Requests.Count > before);
        }
    }
}
