/*
 * Checks how asset files are planned, fetched, stored and taken up again after a failure.
 * ServeAssets starts a server and saves its address as the download host, so it must come before a
 * download. Plan turns a list of changes into a stored plan, and Download runs that plan on a
 * title until its task is done. The plan, the current version and the files under Root outlive a
 * run, and the tests read them to see what a cut, refused, abandoned or aborted run leaves behind.
 */
using System.Collections.Concurrent;
using Engine;
using static Tessin.Tests.TestServer;

namespace Tessin.Tests;

public class DownloadTests : NetTest
{
    sealed class Title : Behaviour;

    const int fragment = 2 * 1024 * 1024;

    static ResourceDownloadService Service => ApplicationComponentManager.Get<ResourceDownloadService>();
    static string Root => Path.Combine(DataDirectory.Path, "DAT", "Resources");

    /// <summary>
    /// The same seed gives the same bytes, so a stored file can be compared in full, and two seeds
    /// tell an old content from a new one of equal size.
    /// </summary>
    static byte[] Content(int size, int seed)
    {
        var bytes = new byte[size];
        new Random(seed).NextBytes(bytes);
        return bytes;
    }

    /// <summary>The server's list of changes up to version 9.</summary>
    static DownloadResourceVersion Changes(IEnumerable<string> required, params string[] optional) => Changes(required.Select(name => (name, "ok".Length)), optional);

    static DownloadResourceVersion Changes(IEnumerable<(string Name, int Size)> required, params string[] optional) => new()
    {
        latestVersion = 9,
        resources = new()
        {
            required = [.. required.Select(file => new DownloadResourceFile { File = file.Name, Size = file.Size })],
            optional = [.. optional.Select(name => new DownloadResourceFile { File = name, Size = "ok".Length })],
        },
    };

    private protected TestServer ServeAssets(Func<Request, Answer> answer)
    {
        var server = Serve(answer);
        // Version and file name are added to this address: file bad of version 9 is asked for as
        // /assets/9/bad.
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new() { DownloadResourceHostUrl = server.Address + "/assets/" });
        return server;
    }

    /// <summary>Runs the stored plan on a title of its own, to success or to the error popup.</summary>
    List<long> Download()
    {
        var seen = new List<long>();
        var title = SceneObject.Create<Title>("");
        // A finished file is reported with the number completed before it, so a plan of one file
        // gives the single value 0.
        var task = title.StartTask(Service.LoadByPlan((plan, _) => seen.Add(plan.CompletedCount), title));
        Until(() => task.Done);
        title.SceneObject.Destroy();
        return seen;
    }

    static ResourceDownloadService.SyncResult Plan(DownloadResourceVersion changes)
    {
        ResourceDownloadService.SyncResult? result = null;
        // With the changes handed in, the callback has run by the time this call returns, so
        // result can be read without stepping the loop.
        Service.SyncResourceVersion(changes, r => result = r);
        return result!;
    }

    [Fact]
    public void Goes_on_after_every_cut_until_all_files_are_there_byte_for_byte()
    {
        // Twenty files: an empty one, one byte, sizes at and near whole fragments, and fifteen
        // more from 0 to 126000 bytes.
        int[] sizes = [0, 1, fragment, fragment + 1, 3 * fragment - 5, .. Enumerable.Range(0, 15).Select(i => i * 9000)];
        var files = sizes.Select((size, i) => Content(size, i)).ToArray();
        var chance = new Random(1);
        var tries = new ConcurrentDictionary<string, int>();
        int running = 0, most = 0, rounds = 0;
        ServeAssets(request =>
        {
            // Later rounds begin while the server still works for the one before.
            if (rounds == 0) lock (chance) most = Math.Max(most, ++running);
            // The last part of the target is the index into files. Cuts go by size, not by index:
            // just the one-byte file and the one of 3 * fragment - 5 bytes leave 1 when divided by
            // 3, so these two fail twice before they come whole.
            var file = files[int.Parse(request.Target.Split('/')[^1])];
            // Each of every third file's first two tries ends somewhere.
            var cut = file.Length % 3 == 1 && tries.AddOrUpdate(request.Target, 1, (_, n) => n + 1) <= 2;
            // The lock guards chance and running, which requests answered at the same time share.
            // The delay of 20 ms lets requests overlap, so that the peak in most can build up.
            lock (chance)
                return new(200, file) { Until = cut ? chance.Next(file.Length) : int.MaxValue, Gate = Task.Delay(20).ContinueWith(_ => { lock (chance) running--; }) };
        });
        Assert.True(Plan(Changes(files.Select((file, i) => ($"/set{i % 3}/{i}", file.Length)))).NeedUpdate);

        long left = files.Length;
        while (Service.ExistsPlan())
        {
            Popups.Clear();
            var seen = Download();
            rounds++;
            // Counting goes on where the round before stopped: with 2 of 20 files left, the first
            // report is 18.
            Assert.Equal(Enumerable.Range(0, seen.Count).Select(i => files.Length - left + i), seen);
            left -= seen.Count;
            // A round ends either with the plan used up or with a popup, never with both or
            // neither.
            Assert.Equal(Service.ExistsPlan(), Popups.Count > 0);
            if (!Service.ExistsPlan()) break;
            Assert.Equal("エラー: 通信エラーが発生しました。", Popups[0]);
            // The version must stay at 0 while files are missing, or the client would pass for up
            // to date.
            Assert.Equal(0, Service.GetCurrentVersion());
            ResourceDownloadService.SyncResult? resumed = null;
            // Called without changes, this takes up the stored plan, with the files left as tasks
            // and the finished ones in the completed count.
            Service.SyncResourceVersion(r => resumed = r);
            Assert.Equal((true, left, files.Length - left), (resumed!.NeedUpdate, resumed.ResourceDownloadPlan.Tasks!.Count, resumed.ResourceDownloadPlan.CompletedCount));
        }

        Assert.True(rounds > 2);
        // The peak was counted in the first round alone, where twenty files were waiting and eight
        // were asked for at once.
        Assert.Equal(8, most);
        Assert.Equal((9, 0), (Service.GetCurrentVersion(), left));
        for (var i = 0; i < files.Length; i++) Assert.Equal(files[i], File.ReadAllBytes(Path.Combine(Root, $"set{i % 3}", $"{i}")));
    }

    [Theory]
    [InlineData("../x")]
    [InlineData("a/../../x")]
    [InlineData("//etc/x")]
    [InlineData("C:\\x")]
    [InlineData("..\\x")]
    [InlineData("")]
    public void Writes_nothing_under_a_wrong_name(string name)
    {
        ServeAssets(_ => new(200, "bad"));
        Plan(Changes([name], name));
        // Counted after planning and over the whole data directory, so that a file written outside
        // Root but within it would show as well.
        var before = Directory.GetFiles(DataDirectory.Path, "*", SearchOption.AllDirectories).Length;
        Download();
        Assert.Equal(["エラー: ダウンロード中にエラーが発生しました。"], Popups);
        Assert.Equal(before, Directory.GetFiles(DataDirectory.Path, "*", SearchOption.AllDirectories).Length);
    }

    [Fact]
    public void What_an_abandoned_download_still_brings_stays_out_of_the_next_one()
    {
        byte[] old = Content(3 * fragment, 1), recent = Content(3 * fragment, 2);
        var count = 0;
        // The first request gets the old bytes and later ones the recent bytes. Both have the same
        // length, so a mixed-up file would show in its content and not in its size.
        ServeAssets(_ => Interlocked.Increment(ref count) == 1 ? new(200, old) : new(200, recent));
        Plan(Changes([("a", recent.Length)]));
        var title = SceneObject.Create<Title>("");
        title.StartTask(Service.LoadByPlan((_, _) => Popups.Add("progress"), title));
        // Gone when the first piece has been handed to the disk.
        var temporary = Path.Combine(DataDirectory.Path, "TEMP", "Resources", "a");
        Until(() => File.Exists(temporary));
        title.SceneObject.Destroy();

        // The abandoned run must not report progress either, since its callback would add a popup
        // and the list has to be empty at the end.
        Assert.Equal([0L], Download());
        Assert.Equal(recent, File.ReadAllBytes(Path.Combine(Root, "a")));
        Assert.False(File.Exists(temporary));
        Assert.Empty(Popups);
    }

    [Theory]
    [InlineData(404, "", "エラー: エラーが発生しました。")]
    [InlineData(503, """{"message":"お休み中","url":"https://site.example/"}""", "メンテナンスのお知らせ: お休み中 [公式サイト https://site.example/]")]
    [InlineData(503, "", "エラー: 通信エラーが発生しました。\nタイトルに戻ります。")]
    [InlineData(200, "Welcome to our network", "エラー: インストール中にエラーが発生しました。")]
    public void Keeps_finished_files_when_one_is_refused(int status, string body, string popup)
    {
        // The delay of 300 ms lets the good file finish before the bad one is refused.
        ServeAssets(request => request.Target == "/assets/9/bad" ? new(status, body) { Gate = Task.Delay(300) } : new(200, "ok"));
        Plan(Changes(["good", "bad"]));
        // There is one report, for the good file; the refused one adds none.
        Assert.Equal([0L], Download());
        Assert.Equal([popup], Popups);
        Assert.Equal("ok", File.ReadAllText(Path.Combine(Root, "good")));
        // What the server no longer has would be asked for again and again.
        Assert.Equal((0, status != 404), (Service.GetCurrentVersion(), Service.ExistsPlan()));
    }

    [Fact]
    public void A_new_plan_takes_the_place_of_the_old_one()
    {
        ServeAssets(_ => new(200, "ok"));
        // An optional file is planned if it is already known here. This row makes known count,
        // while never used has no row and is left out.
        ApplicationComponentManager.Get<AssetBundleResources>().Save("known", [1]);
        Plan(Changes(["a", "b"]));
        var result = Plan(Changes(["b"], "known", "never used"));
        Assert.Equal(["b", "known"], result.ResourceDownloadPlan.Tasks!.Select(task => task.FileName));
        Download();
        Assert.Equal((9, false), (Service.GetCurrentVersion(), Service.ExistsPlan()));
        // File a stood in the first plan alone, so it must not have been fetched.
        Assert.False(File.Exists(Path.Combine(Root, "a")));

        // Nothing to fetch: the version is taken over at once.
        Assert.False(Plan(new() { latestVersion = 10, resources = new() }).NeedUpdate);
        Assert.Equal(10, Service.GetCurrentVersion());
    }

    [Fact]
    public void Single_files_come_side_by_side_and_again_after_a_repair()
    {
        // The list of changes comes from its own target. Other answers are bundles that hold the
        // target they were asked by, so a stored file tells which request it came from.
        var server = ServeAssets(request => request.Target.StartsWith("/dlresources")
            ? Record(Changes(["a"]))
            : new(200, BundleBytes("x", b => b.AddText("Target", request.Target))) { Gate = Task.Delay(50) });
        var title = SceneObject.Create<Title>("");
        // The same file twice: the second waits for the first.
        var tasks = new[] { "x/1", "x/2", "x/1" }.Select(name => title.StartTask(Service.LoadByName(name, (_, _) => { }, title))).ToList();
        Until(() => tasks.TrueForAll(task => task.Done));
        Assert.Equal("/assets/0/x/2", Engine.Bundle.Open(Path.Combine(Root, "x", "2")).Load<string>("Target"));
        // Sorted, because loads that run side by side may arrive in either order. x/1 stands there
        // twice: the second load fetches the file again after its wait.
        Assert.Equal("GET /assets/0/x/1, GET /assets/0/x/1, GET /assets/0/x/2", string.Join(", ", server.Requests.Select(request => request.Line).Order()));
        Assert.Empty(Popups);

        var repaired = false;
        Service.Repair(done => repaired = done);
        Until(() => repaired);
        // Repair removes the resource directory, so the sync that follows has to ask the server
        // and find an update due.
        Assert.False(Directory.Exists(Root));
        ResourceDownloadService.SyncResult? synced = null;
        Service.SyncResourceVersion(r => synced = r);
        Until(() => synced != null);
        Assert.Equal("GET /dlresources/android/0/", server.Requests[^1].Line);
        Assert.True(synced!.NeedUpdate);
    }

    [Fact]
    public void An_aborted_download_finishes_what_it_has_begun()
    {
        // The delay keeps the begun files open while the abort is asked for, so its answer can't
        // come at once.
        ServeAssets(_ => new(200, "ok") { Gate = Task.Delay(100) });
        Plan(Changes(Enumerable.Range(0, 20).Select(i => $"{i}")));
        var title = SceneObject.Create<Title>("");
        title.StartTask(Service.LoadByPlan((_, _) => { }, title));
        var aborted = false;
        var process = ApplicationComponentManager.Get<ResourceDownloadProcess>();
        process.AbortProcessDownload(() => aborted = true);
        Assert.False(aborted);
        Until(() => aborted);
        // The eight files under way are finished and stored, and the other twelve of the twenty
        // remain as tasks.
        Assert.Equal(8, Directory.GetFiles(Root).Length);
        Assert.Equal(12, ApplicationComponentManager.Get<ResourceDownloadTasks>().Count());
    }

    [Fact]
    public void An_abort_is_answered_whichever_way_the_download_ends()
    {
        var process = ApplicationComponentManager.Get<ResourceDownloadProcess>();
        // The two endings: the plan runs out by itself, or the title is destroyed inside the
        // progress callback.
        foreach (var end in (Action<Title>[])[_ => { }, title => title.SceneObject.Destroy()])
        {
            ServeAssets(_ => new(200, "ok"));
            Plan(Changes(["last"]));
            var title = SceneObject.Create<Title>("");
            var aborted = false;
            title.StartTask(Service.LoadByPlan((_, _) =>
            {
                // The abort comes from the report of the sole file, when nothing is left to begin.
                // Its handler must still be called later, or whoever asked would wait for ever.
                process.AbortProcessDownload(() => aborted = true);
                Assert.False(aborted);
                end(title);
            }, title));
            Until(() => aborted);
        }
    }
}
