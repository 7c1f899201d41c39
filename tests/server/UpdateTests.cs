/*
 * Checks how the server hands out files, whom it answers and when it tells a device to update.
 * Serve writes a world into a temporary folder, with the sample's tables and the test's own files,
 * and restarts the server on it; Update then runs the device's download as the title would. The
 * remaining tests send plain requests through http, where they can set headers, ranges and
 * versions that the game's own requests would not have.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Text.Json;
using Engine;

namespace Tessin.Server.Tests;

/// <summary>The asset host, and the server's word on devices that are behind. Uses a world with files of its own.</summary>
public class UpdateTests : ServerTest
{
    sealed class Title : Behaviour;

    readonly string world = Directory.CreateTempSubdirectory("world").FullName;
    readonly HttpClient http = new();

    public override void Dispose()
    {
        http.Dispose();
        // Stops the server, which may be serving from the world folder, so the folder is deleted
        // after it.
        base.Dispose();
        Directory.Delete(world, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Serves the sample world with these files instead of its own.</summary>
    void Serve(int version, params (string Name, string Text, int Version, bool Required)[] files)
    {
        // A second call writes into the same folder. A file that it leaves out stays on the disk,
        // but is no longer in the manifest.
        foreach (var table in Directory.GetFiles(Path.Combine(Master.World.Root, "master"))) Save($"master/{Path.GetFileName(table)}", File.ReadAllBytes(table));
        foreach (var (name, text, _, _) in files) Save($"assets/{name}", text.ToBytes());
        // The length is that of the bytes as saved, not of the characters, which differ for
        // Japanese text.
        Save("manifest.json", JsonSerializer.SerializeToUtf8Bytes(
            new WorldManifest(version, [.. files.Select(one => new WorldFile(one.Name, one.Text.ToBytes().Length, $"{one.Version}", one.Version, one.Required))]), JsonSerializerOptions.Web));
        Restart(world);

        void Save(string name, byte[] bytes)
        {
            var path = Path.Combine(world, name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, bytes);
        }
    }

    static ResourceDownloadService Service => ApplicationComponentManager.Get<ResourceDownloadService>();
    /// <summary>
    /// Null means that the file was not fetched, which is how a test sees that an optional file was
    /// left alone.
    /// </summary>
    static string? Read(string name) => Path.Combine(DataDirectory.Path, "DAT", "Resources", name) is var path && File.Exists(path) ? File.ReadAllText(path) : null;

    /// <summary>
    /// Returns how often the download reported progress, which the tests take as the number of
    /// files fetched. A popup ends the first wait as well, so a refusal does not leave it hanging
    /// for a plan.
    /// </summary>
    int Update()
    {
        // Where the files are.
        ApplicationComponentManager.Get<SystemConfigurations>().Save(Device.Ask(new UsersMasterPackAPIRequest()).systemConfiguration);
        ResourceDownloadService.SyncResult? plan = null;
        Service.SyncResourceVersion(result => plan = result);
        Until(() => plan != null || Popups.Count > 0);
        var title = SceneObject.Create<Title>("");
        var count = 0;
        var task = title.StartTask(Service.LoadByPlan((_, _) => count++, title));
        Until(() => task.Done);
        Assert.Empty(Popups);
        return count;
    }

    [Fact]
    public void Devices_fetch_what_has_changed_before_they_go_on()
    {
        Serve(1, ("se/1", "ぽん", 1, true), ("bgm/1", "ららら", 1, true), ("voice/1", "はい", 1, false));
        Device.SignUp("みお");
        Assert.Equal(2, Update());
        Assert.Equal(("ぽん", "ららら", null, 1), (Read("se/1"), Read("bgm/1"), Read("voice/1"), Service.GetCurrentVersion()));
        Device.Ask(new MissionSetInfosAPIRequest());

        // Of the three files just se/1 gets a higher version, so the next Update must fetch 1 file
        // and not 2.
        Serve(2, ("se/1", "ぽーん", 2, true), ("bgm/1", "ららら", 1, true), ("voice/1", "はい", 1, false));
        new MissionSetInfosAPIRequest().Send(false);
        Until(() => Popups.Count > 0);
        Assert.Equal("更新: リソースが更新されています。\n更新を行うため、タイトルに戻ります。", Popups.Single());
        // Update asserts that there are no popups, so the expected one has to go first.
        Popups.Clear();
        // What the title fetches before it updates must not lead back to it.
        Device.Download();
        Assert.Equal(1, Update());
        Assert.Equal("ぽーん", Read("se/1"));
        Device.Ask(new MissionSetInfosAPIRequest());
    }

    /// <summary>
    /// Both ends of a range count: 3 to 4 gives "34", and 8 without an end gives "89". Names
    /// outside the manifest, paths that climb out of the folder and the folder itself are all
    /// answered with 404.
    /// </summary>
    [Fact]
    public async Task Files_come_in_parts_and_only_those_of_the_world()
    {
        Serve(1, ("se/1", "0123456789", 1, true));
        Assert.Equal("0123456789", await Get("se/1", null));
        Assert.Equal("34", await Get("se/1", new(3, 4)));
        Assert.Equal("89", await Get("se/1", new(8, null)));
        foreach (var other in new[] { "se/2", "../manifest.json", "..%2Fmanifest.json", "%2e%2e/master/Item.dat", "se" })
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync($"{Server.Address}/assets/1/{other}")).StatusCode);

        async Task<string> Get(string name, RangeHeaderValue? range)
        {
            using var answer = await http.SendAsync(new(HttpMethod.Get, $"{Server.Address}/assets/0/{name}") { Headers = { Range = range } });
            Assert.Equal(range == null ? HttpStatusCode.OK : HttpStatusCode.PartialContent, answer.StatusCode);
            return await answer.Content.ReadAsStringAsync();
        }
    }

    /// <summary>
    /// Without a host the client sends that of the address. The port stays the server's own in each
    /// case, so it is the foreign name or the foreign origin alone that brings the 403.
    /// </summary>
    [Theory]
    [InlineData(null, null, 200)]
    [InlineData("localhost", null, 200)]
    [InlineData("shop.example", null, 403)]
    [InlineData(null, "http://shop.example", 403)]
    public async Task Only_the_game_itself_is_answered(string? host, string? origin, int status)
    {
        Serve(1);
        using var request = new HttpRequestMessage(HttpMethod.Get, Server.Address + "/dlresources/android/0/");
        if (host != null) request.Headers.Host = $"{host}:{new Uri(Server.Address).Port}";
        if (origin != null) request.Headers.Add("Origin", origin);
        using var answer = await http.SendAsync(request);
        Assert.Equal(status, (int)answer.StatusCode);
    }

    [Theory]
    [InlineData("shop.example")]
    [InlineData(null)]
    public async Task Behind_a_relay_devices_are_sent_to_its_address(string? host)
    {
        // A second server beside the one of the base class. It plays the sample world and takes
        // the temporary folder for its data, so the two do not share a database. The request goes
        // to its local address, yet the page must name the relay's.
        using var server = GameServer.Start(new(Master.World.Root, world) { Address = "https://shop.example" });
        using var request = new HttpRequestMessage(HttpMethod.Get, server.Address + "/web/notices") { Headers = { Host = host } };
        using var answer = await http.SendAsync(request);
        Assert.Contains("https://shop.example/", await answer.Content.ReadAsStringAsync());
    }

    [Fact]
    public async Task A_form_that_was_cut_off_is_refused()
    {
        // The closing boundary is missing and the text ends inside the field, so the nickname
        // could be incomplete.
        var form = new StringContent("--x\r\nContent-Disposition: form-data; name=\"nickname\"\r\n\r\nみ");
        form.Headers.ContentType = MediaTypeHeaderValue.Parse("multipart/form-data; boundary=x");
        using var answer = await http.PostAsync(Server.Address + "/users/", form);
        Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);
    }

    /// <summary>
    /// The numbers are the resource and the master version; the world served is version 2. A
    /// resource version of 0 or 2 passes, while 1 and 99 are refused, so a higher number is no
    /// better than a lower one. For the master, 0 and 1 pass and 99 does not. The app needs all
    /// three parts: "1.0" is refused where "1.0.0" passes.
    /// </summary>
    [Theory]
    [InlineData("0.9.9", 0, 0, "unsupported_app_version")]
    [InlineData("1.0", 0, 0, "unsupported_app_version")]
    [InlineData("1.0.0", 0, 0, null)]
    [InlineData("1.1.0", 2, 1, null)]
    [InlineData("1.0.0", 2, 99, "unsupported_master_version")]
    [InlineData("1.0.0", 1, 1, "unsupported_resource_version")]
    [InlineData("1.0.0", 99, 1, "unsupported_resource_version")]
    public async Task Devices_that_are_behind_are_told(string app, long resource, long master, string? refusal)
    {
        Serve(2, ("se/1", "ぽん", 2, true));
        Device.SignUp("みお");
        var token = ApplicationComponentManager.Get<ApiTokens>().LoadOrException().access_token;
        Assert.Equal(refusal, await Ask("/users/@me/missions"));
        // It must be able to catch up.
        Assert.Null(await Ask("/users/pack"));

        // Gives null when the request succeeds, otherwise the error's name from the answer.
        async Task<string?> Ask(string path)
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, Server.Address + path);
            request.Headers.Add("Authorization", $"Bearer {token}");
            request.Headers.Add("User-Agent", APIRequest.CreateUserAgent(app, Clients.OS.Name, Clients.Market.Name, resource, master));
            using var answer = await http.SendAsync(request);
            return answer.IsSuccessStatusCode ? null : JsonSerializer.Deserialize<JsonElement>(await answer.Content.ReadAsStringAsync()).GetProperty("error").GetString();
        }
    }

    [Fact]
    public void Settings_that_are_meant_for_other_servers_do_not_reach_it()
    {
        const string setting = "Kestrel__Endpoints__Other__Url";
        // Port 0 lets the system pick a free port. The listener is stopped again so that the
        // server could take the port if it followed the setting.
        var free = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        free.Start();
        var other = free.LocalEndpoint.ToString()!;
        free.Stop();
        // The variable holds for the whole process and is read while a server starts, hence the
        // restart inside the try and the removal even if that fails.
        Environment.SetEnvironmentVariable(setting, $"http://{other}");
        try { Restart(); }
        finally { Environment.SetEnvironmentVariable(setting, null); }
        using var client = new HttpClient();
        Assert.Throws<HttpRequestException>(() => client.Send(new(HttpMethod.Get, $"http://{other}")));
    }
}
