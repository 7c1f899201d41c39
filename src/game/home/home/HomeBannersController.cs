/*
 * Keeps the banner cells of one visit and shows or hides their row. A fill starts with Reset,
 * which removes the old cells, and goes on with one AddBanner per banner; Hide switches off both
 * the row and the holder of its cells. HomeBannerCellController, the cell made from the template,
 * shows the picture, hands the action to its base class and has clicks wired to OnTap.
 */
using Engine;

namespace Tessin;

/// <summary>The row of banners on the home screen. It is filled at each visit.</summary>
public sealed class HomeBannersController : VeskaBehaviour
{
    /// <summary>Holds the pages.</summary>
    internal SceneObject bannerArea = null!;
    internal Template bannerCell = null!;

    readonly List<HomeBannerCellController> homeBannerCellControllers = [];

    public void Reset()
    {
        DestroyChilds(bannerArea);
        // Hide turns this off, and AddBanner turns on just the outer object, so it has to come
        // back here.
        bannerArea.Active = true;
        homeBannerCellControllers.Clear();
    }

    public void AddBanner(Sprite banner, Option<BannerAction> bannerAction)
    {
        SceneObject.Active = true;
        var cell = bannerCell.Instantiate(bannerArea.Transform).GetComponent<HomeBannerCellController>()!;
        cell.SetBanner(banner, bannerAction);
        homeBannerCellControllers.Add(cell);
    }

    public int GetBannerCount() => homeBannerCellControllers.Count;

    public void Hide() => bannerArea.Active = SceneObject.Active = false;
}

public sealed class HomeBannerCellController : BannerCellController
{
    internal Image bannerImage = null!;

    public void SetBanner(Sprite sprite, Option<BannerAction> bannerAction)
    {
        bannerImage.Sprite = sprite;
        SetBannerAction(bannerAction);
    }

    public static readonly Template Template = Ui.Template<HomeBannerCellController>("HomeBannerCell", 664, 220, (cell, ui) =>
    {
        var page = ui.BannerPage();
        cell.bannerImage = page.Picture;
        page.Root.Pressable<SingleIntervalButton>(SEKey.SE_common001, givesWay: false).Clicked.Wire(cell.OnTap);
    });
}
