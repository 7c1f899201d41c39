namespace Tessin.Tests;

public class BannerTests : RowTest
{
    readonly BannerImages images = new();
    static readonly byte[] One = [1, 2, 3], Two = [4];

    [Fact]
    public void An_alias_keeps_its_last_image()
    {
        images.Save("spring_event-1", One);
        images.Save("spring_event-1", Two);
        Assert.False(images.Exists("spring_event-1", images.GetHash(One)));
        Assert.Equal(Two, images.Load("spring_event-1", images.GetHash(Two)));
    }

    [Fact]
    public void A_damaged_image_counts_as_missing()
    {
        images.Save("a", One);
        FileStorageManager.Instance.Save(images.CreatePath("a", images.GetHash(One)), Two);
        Assert.False(images.Exists("a", images.GetHash(One)) || images.Exists("a", null) || images.Exists(null, null));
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
        images.Save("kept", One);
        FileStorageManager.Instance.Save("precious", One);

        images.Save(alias, Two);
        images.Delete(alias);
        Assert.False(images.Exists(alias, images.GetHash(Two)) || images.Exists("kept", "../../precious"));

        Assert.True(images.Exists("kept", images.GetHash(One)) && FileStorageManager.Instance.Exists("precious"));
    }

    [Fact]
    public void Open_banners_come_by_priority()
    {
        HomeBanner Banner(int priority, int hours, string? action = null) =>
            new() { Id = priority, Priority = priority, ActionType = action, ActionValue1 = "Gacha", OpenTime = Day, CloseTime = Day.AddHours(hours) };
        var banners = new HomeBanners();
        Fill(banners, Banner(1, 2, ""), Banner(5, 2, "scene"), Banner(10, 2), Banner(7, 1));

        var open = banners.FindOpened(Day.AddHours(1));
        Assert.Equal([10, 5, 1], open.Map(banner => banner.Priority));
        Assert.Equal([false, true, false], open.Map(banner => banner.Action.IsDefined));
        Assert.Equal((BannerAction.Type.Scene, "Gacha"), (open[1].Action.Get().ActionType, open[1].Action.Get().ActionValue1));
    }

    [Fact]
    public void A_one_time_event_is_registered_once()
    {
        var events = new EventTrackHistories();
        events.CreateTable();
        Assert.Equal((true, false, true), (events.Register("チュートリアル", "a"), events.Register("チュートリアル", "a"), events.Register("チュートリアル", "b")));
        Assert.Equal([1, 2], events.FindAll().Map(row => row.Id));
    }
}
