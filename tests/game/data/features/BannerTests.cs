/*
 * Tests what the home screen shows from the server: banner images kept as files, the banners that
 * are open, and events registered only once. Images are addressed by alias and hash, so most tests
 * save bytes and then ask whether that pair exists. The alias comes from outside and is tried with
 * names that would leave the directory.
 */
namespace Tessin.Tests;

public class BannerTests : RowTest
{
    readonly BannerImages images = new();
    static readonly byte[] one = [1, 2, 3], two = [4];

    [Fact]
    public void An_alias_keeps_its_last_image()
    {
        images.Save("spring_event-1", one);
        images.Save("spring_event-1", two);
        Assert.False(images.Exists("spring_event-1", images.GetHash(one)));
        Assert.Equal(two, images.Load("spring_event-1", images.GetHash(two)));
    }

    [Fact]
    public void A_damaged_image_counts_as_missing()
    {
        images.Save("a", one);
        // Puts other bytes under the name of the first image. Its hash no longer fits the content,
        // so Exists has to look into the file and not only for its name.
        FileStorageManager.Instance.Save(images.CreatePath("a", images.GetHash(one)), two);
        Assert.False(images.Exists("a", images.GetHash(one)) || images.Exists("a", null) || images.Exists(null, null));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".")]
    [InlineData("..")]
    [InlineData("../FDB")]
    [InlineData("a/b")]
    [InlineData("a.b")]
    [InlineData("a\n")]
    public void The_server_cant_lead_out_of_the_banners(string alias)
    {
        images.Save("kept", one);
        FileStorageManager.Instance.Save("precious", one);

        // A bad alias must neither throw nor touch anything: the calls pass quietly, and both
        // files saved before are still there at the end.
        images.Save(alias, two);
        images.Delete(alias);
        // The hash is part of the path too, so it is tried as a way out as well.
        Assert.False(images.Exists(alias, images.GetHash(two)) || images.Exists("kept", "../../precious"));

        Assert.True(images.Exists("kept", images.GetHash(one)) && FileStorageManager.Instance.Exists("precious"));
    }

    [Fact]
    public void Open_banners_come_by_priority()
    {
        HomeBanner Banner(int priority, int hours, string? action = null) =>
            new() { Id = priority, Priority = priority, ActionType = action, ActionValue1 = "Gacha", OpenTime = Day, CloseTime = Day.AddHours(hours) };
        var banners = new HomeBanners();
        Fill(banners, Banner(1, 2, ""), Banner(5, 2, "scene"), Banner(10, 2), Banner(7, 1));

        // One hour in, the banner with priority 7 closes at this very moment and is already left
        // out. The others come with the highest priority first.
        var open = banners.FindOpened(Day.AddHours(1));
        Assert.Equal([10, 5, 1], open.Map(banner => banner.Priority));
        Assert.Equal([false, true, false], open.Map(banner => banner.Action.IsDefined));
        Assert.Equal((BannerAction.Type.Scene, "Gacha"), (open[1].Action.Get().ActionType, open[1].Action.Get().ActionValue1));
        // What only a newer game knows must not close the home screen.
        Assert.All((string[])["Movie", "7"], action => Assert.False(Banner(1, 1, action).Action.IsDefined));
    }

    [Fact]
    public void A_one_time_event_is_registered_once()
    {
        var events = new EventTrackHistories();
        events.CreateTable();
        // The calls run from left to right, so the second meets the entry of the first. Name and
        // value count together, and the refused call uses up no id.
        Assert.Equal((true, false, true), (events.Register("チュートリアル", "a"), events.Register("チュートリアル", "a"), events.Register("チュートリアル", "b")));
        Assert.Equal([1, 2], events.FindAll().Map(row => row.Id));
    }
}
