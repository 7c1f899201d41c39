/*
 * Asks the bundle manager for files that lie on a test server or in local storage, and checks who
 * gets which Bundle and when it is closed. ServeAssets starts the server and then saves its
 * address, without which nothing can be fetched. Answers may come later, so Until runs the loop
 * until the callbacks have noted them. The later tests go through the managers for backgrounds,
 * voices and character parts, which rest on the same bundles.
 */
using Engine;

namespace Tessin.Tests;

public class AssetBundleTests : CoreTest
{
    const string name = "personal/backgrounds/0007";

    /// <summary>
    /// Looked up at each use instead of being kept in a field, so a test gets the instance that is
    /// current at that moment.
    /// </summary>
    static AssetBundleResourceManager Bundles => AssetBundleResourceManager.Instance;

    static BackgroundResourcesManager Backgrounds => BackgroundResourcesManager.Instance;

    TestServer ServeAssets(Func<TestServer.Request, TestServer.Answer> answer)
    {
        var server = Serve(answer);
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new() { DownloadResourceHostUrl = server.Address + "/assets" });
        return server;
    }

    [Fact]
    public void A_missing_bundle_is_fetched_and_opened_once_and_a_failing_caller_does_not_starve_the_others()
    {
        var file = BundleBytes(name, b => b.AddText("Text", "hello"));
        var server = ServeAssets(_ => new(200, file));
        var got = new List<(int, Bundle?)>();
        for (var i = 0; i < 4; i++)
        {
            // Each callback needs its own copy; they would otherwise share i, which is 4 by the
            // time the answers come.
            var caller = i;
            Bundles.AsyncLoad(name, bundle =>
            {
                got.Add((caller, bundle));
                // Thrown after the answer was noted, so the count still reaches 4, provided that
                // callers 2 and 3 get theirs.
                if (caller == 1) throw new InvalidOperationException("caller's own");
            });
        }
        Until(() => got.Count == 4);

        Assert.Equal([0, 1, 2, 3], got.Select(g => g.Item1));
        // Distinct and Single together demand that the four callers hold the very same object, not
        // equal copies.
        Assert.Equal("hello", got.Select(g => g.Item2).Distinct().Single()!.Load<string>("Text"));
        Assert.Single(server.Requests);
        Bundles.AsyncLoad(name, bundle => got.Add((4, bundle)));
        // No frame runs between asking and checking, so an open bundle has to be answered within
        // the call.
        Assert.Same(got[0].Item2, got[4].Item2);
        Assert.Same(got[0].Item2, Bundles.Load(name));
    }

    [Fact]
    public void A_bundle_that_cannot_be_had_answers_null_and_can_be_asked_for_again()
    {
        var there = false;
        var file = BundleBytes(name, b => b.AddText("Text", "hello"));
        var got = new List<Bundle?>();
        // Before the settings have come, nobody knows from where.
        Bundles.AsyncLoad(name, got.Add);
        Until(() => got.Count == 1);
        // The server reads there at each request, so setting it later turns the 404 into the file.
        ServeAssets(_ => there ? new(200, file) : new(404));
        Bundles.AsyncLoad(name, got.Add);
        Until(() => got.Count == 2);
        Assert.Equal([null, null], got);
        // Two failures, yet a single error window.
        Assert.Equal(1, Overlay.Popup.CountErrorWindows());

        there = true;
        // The failure must not be remembered as the answer for this name.
        Bundles.AsyncLoad(name, got.Add);
        Until(() => got.Count == 3);
        Assert.NotNull(got[2]);
    }

    [Fact]
    public void A_damaged_bundle_counts_as_missing_and_comes_anew()
    {
        const string voice = "personal/character_voices/0000000003/0000";
        var file = BundleBytes(name, b => b.AddText("Text", "hello"));
        ServeAssets(_ => new(200, file));
        // The first 100 bytes of a good file stand in storage under both names, so the files exist
        // but can't be opened.
        foreach (var bundle in (string[])[name, voice]) ApplicationComponentManager.Get<AssetBundleResources>().Save(bundle, file[..100]);

        // Voices play at once or not at all; the next title fetches them.
        Assert.Null(CharacterVoiceResourcesManager.Instance.LoadExtra(3, "H0094"));
        ResourceDownloadService.SyncResult? synced = null;
        ApplicationComponentManager.Get<ResourceDownloadService>().SyncResourceVersion(result => synced = result);
        // The voice was tried and found damaged, so the plan fetches it. The background is just as
        // damaged but isn't listed here; asking for it below brings it from the server without an
        // error window.
        Assert.Equal([voice], synced!.ResourceDownloadPlan.Tasks!.Select(task => task.FileName));
        Assert.Equal((1, 0), (synced.ResourceDownloadPlan.TotalCount, synced.ResourceDownloadPlan.CompletedCount));

        string? text = null;
        Bundles.AsyncLoad(name, bundle => text = bundle!.Load<string>("Text"));
        Until(() => text == "hello");
        Assert.Equal(0, Overlay.Popup.CountErrorWindows());
    }

    [Theory]
    [InlineData("/../../secrets.json")]
    [InlineData("a/../../../secrets.json")]
    [InlineData("a//b")]
    [InlineData("..\\x")]
    [InlineData("")]
    public void Names_that_lead_elsewhere_are_neither_read_nor_asked_for(string bad)
    {
        var server = ServeAssets(_ => new(200));
        // A bad name is refused within the call by an exception, while Load answers null for it.
        Assert.Throws<ArgumentException>(() => Bundles.AsyncLoad(bad, _ => { }));
        Assert.Null(Bundles.Load(bad));
        // Gives a request that was wrongly started the time to reach the server.
        Run(0.2f);
        Assert.Empty(server.Requests);
    }

    [Fact]
    public void Opening_at_once_joins_an_opening_under_way()
    {
        Bundle(name, b => b.AddText("Text", "hello"));
        Bundle? later = null;
        Bundles.AsyncLoad(name, bundle => later = bundle);
        // No frame has run since AsyncLoad, so its opening is still under way. The waiting
        // callback must then receive this same object and not a second opening of the file.
        var now = Bundles.Load(name);
        Until(() => later != null);
        Assert.Same(now, later);
    }

    [Fact]
    public void A_scenes_manager_closes_its_first_bundle_for_the_eleventh_and_all_with_the_scene()
    {
        var pictures = new List<Sprite>();
        for (var id = 1; id <= 11; id++) Bundle($"personal/backgrounds/{id:D4}", b => b.AddTexture("Image", Png(8, 6)));
        for (var id = 1; id <= 10; id++) Load(id);
        // Takes hold of the ten open bundles now, to see later which of them were closed.
        var bundles = Enumerable.Range(1, 10).Select(id => Bundles.Load($"personal/backgrounds/{id:D4}")!).ToList();
        // Being asked for again doesn't make a bundle younger.
        Load(1);
        Assert.DoesNotContain(bundles, b => b.IsClosed);
        Load(11);
        // Ten may be open at once. The first to be opened goes, although it was the last one asked
        // for.
        Assert.Equal([bundles[0]], bundles.Where(b => b.IsClosed));
        // The picture comes from the bundle that was just closed and must still be usable.
        Assert.Equal((8, 6, 108), (pictures[0].Texture.Width, pictures[0].Texture.Height, pictures[0].PixelsPerUnit));

        Engine.Scenes.Load("Home");
        // The change of scene takes effect in a frame, even in one without time.
        Loop.Step(0);
        Assert.All(bundles, b => Assert.True(b.IsClosed));

        void Load(int id)
        {
            // Compares with the count from before, because the answer may come within the call or
            // some frames later.
            var before = pictures.Count;
            Backgrounds.LoadSprite(id, pictures.Add);
            Until(() => pictures.Count > before);
        }
    }

    [Fact]
    public void A_required_asset_that_is_missing_shows_the_error_popup_instead_of_waiting_for_ever()
    {
        // BodyPrefab is there as a text and HeadPrefab not at all, so the callback for a finished
        // model must not run. The log has to name asset and bundle, or nobody could tell which
        // content is incomplete.
        Bundle("personal/character_parts/0000000003/0000000002", b => b.AddText("BodyPrefab", "no template"));
        CharacterPartsResourcesManager.Instance.PreLoadViewModel(3, 2, 2, () => Assert.Fail("It has no head."));
        Until(() => Overlay.Popup.CountErrorWindows() == 1);
        var error = Logged.Single(e => e.Kind == LogKind.Exception);
        Assert.Contains("HeadPrefab", error.Text);
        Assert.Contains("personal/character_parts/0000000003/0000000002", error.Text);
    }
}
