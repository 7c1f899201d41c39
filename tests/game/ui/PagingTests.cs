/*
 * Drives page turning with simulated fingers and time: flicks, slow drags, turning by itself,
 * swiped banners and the page number of an endless row. The constructor builds three pages with
 * their dots, and most tests then read the page index, the content's position or the dots. Drags
 * are given in pixels while positions are in canvas units, one pixel being 1.5 units. The endless
 * row wraps both ways: with four pages of 600, -2400 is page 0 again and 600 is page 3.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

public class PagingTests : ScreenTest
{
    readonly PageScrollRect pages;
    readonly PageScrollHandler handler;
    readonly PageScrollRectIndex dots;

    public PagingTests()
    {
        // Pages 600 wide with a gap of 20 give the step of 620 that the expected positions use.
        pages = Canvas.Pages(600, 200, 20).At(Anchor.Center);
        for (var i = 0; i < 3; i++) pages.Surface(Color.White).Sized(600, 200);
        handler = pages.GetComponent<PageScrollHandler>()!;
        dots = Canvas.PageDots(handler);
        pages.SetMaxContentSize(3);
        Frames(2);
        // The dots are built last, when the number of pages is known.
        dots.Rebuild();
    }

    /// <summary>
    /// One character for each dot, "o" for the current page: ".o." is the second of three.
    /// </summary>
    string Dots => string.Concat(dots.GetComponentsInChildren<IndexCellController>().Select(d => d.image.Sprite == d.activeSprite ? 'o' : '.'));

    /// <summary>In canvas units two thirds of a pixel make one; a page is 620 wide.</summary>
    [Theory]
    [InlineData(-30, 3, 0, 1)]
    [InlineData(-3, 30, 0, 0)]
    [InlineData(-30, 3, 5, 0)]
    [InlineData(-30, 8, 5, 1)]
    [InlineData(30, 3, 0, 0)]
    public void A_long_way_or_a_flick_turns_the_page(int step, int frames, int rest, int page)
    {
        // Three frames of -30 are 90 pixels or 135 units: too short a way, but fast enough to turn
        // if released at once, not after a rest of 5 frames. Eight frames make 360 units, more
        // than half of 620, and turn even after the rest. A drag to the right on page 0 has
        // nowhere to go.
        Drag(pages, new(step, 0), frames, rest);
        Assert.Equal(page, pages.CurrentPageIndex);
        Run(0.5f);
        Assert.Equal((-620f * page, false), (MathF.Round(pages.Content.AnchoredPosition.X), pages.Snapping));
        Assert.Equal(page == 1 ? ".o." : "o..", Dots);
    }

    [Fact]
    public void Quick_flicks_all_count()
    {
        Drag(pages, new(-30, 0), 3);
        // Starts while the first page is still sliding, so it has to count from the page aimed at,
        // not from the position: 2 pages, -1240 units.
        Drag(pages, new(-30, 0), 3);
        Assert.Equal(2, pages.CurrentPageIndex);
        Run(0.5f);
        Assert.Equal(-1240, MathF.Round(pages.Content.AnchoredPosition.X));
    }

    [Fact]
    public void Pages_turn_by_themselves_every_second_and_begin_again_after_the_last()
    {
        var auto = pages.SceneObject.AddComponent<AutoPageScroll>();
        auto.scrollRect = pages;
        var turned = new List<int>();
        // Begins at -1 because the loop raises it before each step. Steps of a little over 0.1 s
        // make the tenth one, numbered 9, surely pass one second; with exact tenths rounding could
        // put it off to the next.
        var tenths = -1;
        handler.OnChangePageIndexHandler.Add(() => turned.Add(tenths));
        while (tenths++ < 30) Loop.Step(0.1001f);
        Assert.Equal([9, 19, 29], turned);
        // Three turns over three pages go 1, 2 and back to 0.
        Assert.Equal(0, pages.CurrentPageIndex);
        auto.Pause = true;
        Run(2);
        Assert.Equal(3, turned.Count);
    }

    [Fact]
    public void Pages_that_are_switched_off_under_a_finger_turn_again_later()
    {
        Input.Press(MiddleOf(pages));
        Frames(1);
        Input.Move(MiddleOf(pages) + new Vector2(-60, 0));
        Frames(1);
        // Switched off in the middle of a drag, the pages don't see the release. A drag still
        // taken as going on would block the turn below.
        pages.SceneObject.Active = false;
        Input.Release();
        Frames(1);
        pages.SceneObject.Active = true;
        pages.SnapToNextPage();
        Run(0.5f);
        Assert.Equal((1, -620f), (pages.CurrentPageIndex, MathF.Round(pages.Content.AnchoredPosition.X)));
    }

    [Fact]
    public void Banners_follow_the_finger_and_change_after_a_fifth_of_the_width()
    {
        var area = Canvas.Surface(Color.White).Sized(500, 200).At(Anchor.Center);
        var swiper = area.SceneObject.AddComponent<GachaBannerSwiper>();
        (swiper.content, swiper.cellWidth, swiper.pageScrollHandler) = (area.Rect, 400, handler);
        for (var i = 0; i < 3; i++) swiper.AddItem(Canvas.Area(100, 180).SceneObject);
        var changes = 0;
        handler.OnChangePageIndexHandler.Add(() => changes++);
        swiper.Reset();
        var banners = area.Rect.Children;
        // The current banner stands in the middle at full size, its neighbour at 0.8.
        Assert.Equal((0f, 1f, 0.8f), (banners[0].LocalPosition.X, banners[0].LocalScale.X, banners[1].LocalScale.X));

        // 100 units are 66.7 pixels.
        Drag(area, new(-11, 0), 6);
        Assert.Equal((0, 0), (handler.CurrentPageIndex, changes));
        // A fifth of the 500 units is 100. Six frames of 11 pixels made 99 units and fell back;
        // 11.2 make 100.8 and turn.
        Drag(area, new(-11.2f, 0), 6);
        Assert.Equal((1, 1, 1f), (handler.CurrentPageIndex, changes, banners[1].LocalScale.X));
        swiper.ChangeIndex(2);
        // Choosing the current banner again tells nobody, so changes goes up by one only.
        swiper.ChangeIndex(2);
        // 120 pixels are 180 units, well past the limit, but there is no banner after the last.
        Drag(area, new(-20, 0), 6);
        Assert.Equal((2, 2), (handler.CurrentPageIndex, changes));
    }

    /// <summary>Four pages that go round, each 600 long.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-600, 1)]
    [InlineData(-1800, 3)]
    [InlineData(-2400, 0)]
    [InlineData(600, 3)]
    public void An_endless_row_knows_its_page(float position, int page) => Assert.Equal(page, InfiniteScroll.PageAt(position, 600, 4));
}
