/*
 * Sums up finished shifts in a popup: coins earned, progress in player rank and presents.
 * SetDisplay compares a user saved before the payment with the current one, so the current user
 * must already be up to date when it is called. The template builds the page and wires the confirm
 * button, whose tap goes on to OnClickConfirmButtonHandler.
 */
using Engine;

namespace Tessin;

/// <summary>What the shifts have brought.</summary>
public sealed class ArbeitFinishPopupController : OverlayPopupWindow
{
    internal Label coinNumText = null!;
    internal SceneObject itemAreaObj = null!;
    internal Transform presentParent = null!;
    internal PlayerRankInfoController rankInfo = null!;
    internal Button confirmButton = null!;

    public override bool OnlyTells => true;

    [Unsaved] public Action OnClickConfirmButtonHandler { get; set; } = () => { };
    public Button ConfirmButton => confirmButton;

    /// <summary>
    /// The user passed as before must be a copy from earlier; the live object would make every
    /// difference zero.
    /// </summary>
    public void SetDisplay(List<UserPresent> presents, User before)
    {
        var user = UserDataManager.Instance.CurrentUser;
        rankInfo.Initialize(before, user);
        rankInfo.SetValue();
        rankInfo.SetDisplay(0.5f, null);
        // The pay is the difference in gold: 1200 before and 1500 now show 300. Gold that came or
        // went for other reasons in between is counted too.
        coinNumText.Text = $"{user.Gold - before.Gold}";
        // Without presents the heading goes as well, since it lies in the same area.
        itemAreaObj.Active = presents.Count > 0;
        if (presents.Count > 0) AudioManager.Instance.PlaySE(SEKey.SE_common008);
        // Cells are added without clearing earlier ones, so call SetDisplay once for a popup.
        foreach (var present in presents)
        {
            var cell = PopupRewardCellController.Template.Instantiate(presentParent).GetComponent<PopupRewardCellController>()!;
            cell.SetReward(present);
            cell.SetRewardLabel("バイトのおみやげ");
        }
    }

    public void OnClickConfirmButton() => OnClickConfirmButtonHandler();

    public static readonly Template Template = PopupFrames.Template<ArbeitFinishPopupController>("ArbeitFinishPopup", (popup, page) =>
    {
        page.PopupPage("おつかれさま！", 18);
        var coins = page.Area(792, 92);
        coins.Text(Look.Heading.Sized(36), "もらったお給料", Anchor.Left).Cover(12, 0, 0, 0);
        var sum = coins.Row(14, Anchor.Right).At(Anchor.Right, 12);
        sum.Icon(Icon.Coin, 76);
        popup.coinNumText = sum.Text(Look.BigNumber, "0").Named("CoinNum");
        popup.rankInfo = PlayerRankInfoController.Build(page, 792);
        var gifts = page.Column(12).Named("Gifts");
        popup.itemAreaObj = gifts.SceneObject;
        gifts.Text(Look.Label.Sized(30), "みんなからのおみやげ");
        popup.presentParent = gifts.Transform;
        popup.confirmButton = page.CloseButton("閉じる");
        // Leads to the handler and not to Close, so whoever opened the popup decides what follows.
        popup.confirmButton.Clicked.Wire(popup.OnClickConfirmButton);
    });
}
