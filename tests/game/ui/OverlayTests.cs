/*
 * Checks the overlay that lies over the screens: which of its parts each screen shows, the
 * spinner, the download gauge and the pictures shown while a scene loads. Shown turns the visible
 * parts into letters in a fixed order, so a screen's layout is compared as a short string. The
 * picture tests build a bundle of their own and tell its picture from the built-in ones by width.
 * Loading takes several steps, so they wait for isLoadingImage to clear before they look.
 */
namespace Tessin.Tests;

public class OverlayTests : CoreTest
{
    static OverlayLoadingController Waiting => Overlay.Loading;
    static OverlayLoadingGaugeController Gauge => Waiting.overlayLoadingGaugeController;

    /// <summary>The letters of the parts that are to be seen: header, home panel, scene buttons, menu button.</summary>
    static string Shown => string.Concat(Overlay.Layout.Elements.All.Zip("HPSM", (element, letter) => element.Place.SceneObject.Active ? $"{letter}" : ""));

    [Theory]
    [InlineData(Screens.Home, "HPSM")]
    [InlineData(Screens.Profile, "HSM")]
    [InlineData(Screens.PastEventQuest, "HSM")]
    [InlineData(Screens.QuestSelect, "HS")]
    [InlineData(Screens.Gacha, "S")]
    [InlineData(Screens.Shop, "SM")]
    [InlineData(Screens.Mission, "H")]
    [InlineData(Screens.Battle, "")]
    [InlineData(Screens.Story, "")]
    [InlineData((Screens)33, "HSM")]
    public void Each_screen_has_its_parts_of_the_overlay(Screens scene, string parts)
    {
        // Home shows all four parts, so whatever is missing afterwards was really switched off by
        // the second call.
        Overlay.Layout.SetByScene(Screens.Home);
        Screens? told = null;
        // Subscribed only after the first call, so that told doesn't pick up that one. It stays
        // null when the new screen has no scene buttons.
        Overlay.Layout.Elements.FooterSceneButtons.Shown += shown => told = shown;
        Overlay.Layout.SetByScene(scene);
        Assert.Equal(parts, Shown);
        Assert.Equal(parts.Contains('S') ? scene : null, told);
    }

    [Fact]
    public void A_screen_can_take_the_footer_alone()
    {
        // Everything is off first, so the "S" can only come from the next call.
        Overlay.Layout.SetOff();
        Overlay.Layout.Set(Overlay.Layout.Elements.FooterSceneButtons);
        Assert.Equal("S", Shown);
    }

    [Fact]
    public void One_stop_ends_the_spinner_however_often_it_was_started()
    {
        Waiting.Play();
        Waiting.Play();
        // Starts aren't counted: two calls of Play need a single Stop.
        Waiting.Stop();
        Assert.False(Waiting.loading.Active);
    }

    [Fact]
    public void The_gauge_tells_how_much_has_come()
    {
        // The last argument puts the gauge in its lower place, and the default place must then be
        // off.
        Waiting.ShowDownloadGauge(0, 1, 0, true);
        Assert.Equal(("0/1", true, false), (Gauge.lowerLoadingText.Text, Gauge.lowerPosition.Active, Gauge.defaultPosition.Active));
        Waiting.UpdateCurrentDownloadGauge(1);
        Assert.Equal(("1/1", 1f), (Gauge.lowerLoadingText.Text, Gauge.lowerLoadingGaugeSlider.Share));
        // Stopping also sets the count back to 0/0, so old numbers can't show when the gauge is
        // next used.
        Waiting.StopSceneLoading();
        Assert.Equal(("0/0", false), (Gauge.lowerLoadingText.Text, Gauge.loadingGaugeObject.Active));
    }

    [Theory]
    [InlineData(true, 7, false, true)]
    [InlineData(false, 7, false, false)]
    [InlineData(true, 0, false, false)]
    [InlineData(true, 7, true, false)]
    public void Downloaded_pictures_are_shown_too_once_the_version_is_out(bool released, int version, bool onlyOwn, bool expected)
    {
        // This picture is 9 pixels wide and one of the built-in ones 840, so the width tells where
        // a picture came from.
        Bundle("personal/loading_images/0001", b => b.AddTexture("sea", Png(9, 7)));
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new SystemConfiguration { ApplicationVersionReleased = released });
        // For version 0 no call is made at all, which stands for a player who has downloaded
        // nothing.
        if (version > 0) ApplicationComponentManager.Get<ResourceDownloadService>().UpdateVersion(version);
        Waiting.SetLoadingImageType(onlyOwn);
        var seen = new HashSet<int>();
        Waiting.PlaySceneLoading();
        // The choice changes from tap to tap. Forty rounds make it very unlikely that one kind
        // doesn't turn up at all.
        for (var i = 0; i < 40; i++)
        {
            // Before loading has ended, the sprite could still be the one from the round before.
            StepUntil(() => !Waiting.isLoadingImage);
            seen.Add((int)Waiting.loadingImage.Sprite!.Size.X);
            Waiting.OnTapLoading();
        }
        Assert.Contains(840, seen);
        Assert.Equal(expected, seen.Contains(9));
    }

    [Fact]
    public void A_picture_that_can_not_be_had_gives_way_to_one_of_our_own()
    {
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new SystemConfiguration { ApplicationVersionReleased = true });
        ApplicationComponentManager.Get<ResourceDownloadService>().UpdateVersion(7);
        // The bundle is there but holds no picture, so whenever it is chosen the loading has to
        // fall back on a built-in one.
        Bundle("personal/loading_images/0001", _ => { });
        for (var i = 0; i < 20; i++)
        {
            Waiting.OnTapLoading();
            StepUntil(() => !Waiting.isLoadingImage);
            Assert.NotNull(Waiting.loadingImage.Sprite);
        }
    }
}
