/*
 * Fills the head of the draw screen: coins or a ticket count, and a swipeable banner for each
 * draw. SetUp is a routine that has to run to its end; it shows the coins, waits until the banners
 * have loaded, and then starts reporting page changes to its caller. The reported index is the
 * place in the list that SetUp was given, so that list and the banners must keep the same order.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>What the player can pay with, and the banners of all draws.</summary>
public sealed class GachaCommonUIController : VeskaBehaviour
{
    internal GachaBannerSwiper pageScrollRect = null!;
    internal PageScrollRectIndex pageScrollRectIndex = null!;
    internal PageScrollHandler pageScrollHandler = null!;
    internal SceneObject coinArea = null!, ticketArea = null!;
    internal Label paidCoinText = null!, freeCoinText = null!, ticketCountText = null!;
    internal Image ticketImage = null!;

    public IEnumerator SetUp(long paidCoin, long freeCoin, List<GachaRelatedInfo> gachaRelatedInfos, Action<int> onChangeGacha)
    {
        ApplyCoin(paidCoin, freeCoin);
        ShowCoin();
        yield return LoadBanner(gachaRelatedInfos);
        // Added after the banners are in, so that building the pages can't report a change.
        pageScrollHandler.OnChangePageIndexHandler.Add(() => onChangeGacha(pageScrollHandler.CurrentPageIndex));
    }

    IEnumerator LoadBanner(List<GachaRelatedInfo> gachaRelatedInfos)
    {
        // Downloads may end in any order, so each has its own slot; null means that it is still
        // awaited.
        var banners = new Sprite?[gachaRelatedInfos.Count];
        var service = ApplicationComponentManager.Get<BannerService>();
        for (var i = 0; i < banners.Length; i++)
        {
            // i is one variable for the whole loop, and a late callback would find it at
            // banners.Length. place keeps the number of this turn.
            var (place, gacha) = (i, gachaRelatedInfos[i].gachaInfo);
            service.LoadBannerImage(gacha.bannerAliasId ?? "", gacha.bannerHash, sprite => banners[place] = sprite,
                () => GlobalErrorHandleManager.Instance.HandleErrorMessage("エラー", "画像のダウロード中にエラーが発生しました。"));
        }
        while (banners.Contains(null)) yield return Wait.NextFrame;
        foreach (var sprite in banners)
        {
            var page = GachaBannerController.Template.Instantiate(pageScrollRect.Transform);
            page.GetComponent<GachaBannerController>()!.SetBanner(sprite!);
            pageScrollRect.AddItem(page);
        }
        pageScrollRect.Reset();
        pageScrollRectIndex.Rebuild();
    }

    public void ChangeIndex(int index) => pageScrollRect.ChangeIndex(index);

    public void ShowCoin() => (coinArea.Active, ticketArea.Active) = (true, false);
    public void ShowTicket() => (coinArea.Active, ticketArea.Active) = (false, true);

    /// <summary>
    /// Reads the wallet anew, for use after a draw or a purchase; SetUp shows the numbers it is
    /// handed instead.
    /// </summary>
    public void ApplyCoin() => ApplyCoin(UserDataManager.Instance.CurrentUser.Wallet.Coin, UserDataManager.Instance.CurrentUser.Wallet.FreeCoin);

    void ApplyCoin(long paidCoin, long freeCoin) => (paidCoinText.Text, freeCoinText.Text) = ($"{paidCoin}", $"{freeCoin}");

    /// <summary>
    /// An item that isn't among the player's counts as 0. The picture comes later, when the screen
    /// may already be gone.
    /// </summary>
    public void ApplyTikect(long itemId)
    {
        ResourcesManager.Instance.LoadAsync<Sprite>($"Textures/Items/{itemId}", sprite =>
        {
            if (!IsDestroyed) ticketImage.Sprite = sprite;
        });
        ticketCountText.Text = $"{ApplicationComponentManager.Get<UserItems>().FindByItemId(itemId).Map(item => item.ItemCount).GetOrElse(0L)}";
    }

    /// <summary>Bought or not, the store may have brought something from before.</summary>
    public void OnTapPayment() => CoinStore.Open(_ =>
    {
        if (!IsDestroyed) ApplyCoin();
    });
}

/// <summary>Draws say everything on their own pages, so their banners lead nowhere.</summary>
public sealed class GachaBannerController : BannerCellController
{
    internal Image bannerImage = null!;

    public void SetBanner(Sprite sprite) => bannerImage.Sprite = sprite;

    /// <summary>
    /// 1000 wide like the cellWidth that GachaScene gives the swiper; the two have to change
    /// together.
    /// </summary>
    public static readonly Template Template = Ui.Template<GachaBannerController>("GachaBanner", 1000, 300, (banner, ui) => banner.bannerImage = ui.Banner(1000, 300).Picture);
}
