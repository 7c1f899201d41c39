/*
 * Common ground for shops that exchange goods for a balance. A subclass loads its shop and passes
 * it to ShowShop, which keeps the answer and rebuilds the list of cells. A tap on a cell's buy
 * button goes through OnTapBuyHandler to the server, whose answer replaces the kept shop; the list
 * is then rebuilt, at once or after OK in the result popup. Initialize has to run before any
 * loading, because it provides the service and the filler. Answers may come after the list is
 * destroyed, so the callbacks check IsDestroyed before they touch the display.
 */
using System.Collections;
using Engine;
using Method = Tessin.ExchangeShopItems.ExchangeMethod.Type;
using Status = Tessin.Rewards.Status.Type;

namespace Tessin;

/// <summary>What a shop offers for exchange. After each exchange the list is built anew from the server's answer.</summary>
public abstract class ExchangeListController : VeskaBehaviour
{
    /// <summary>
    /// Handed to the filler as its share for one frame, so that a long list doesn't have to be
    /// built in a single one.
    /// </summary>
    const int cellsEachFrame = 20;

    internal ScrollView scrollRect = null!;
    internal Template cellTemplate = null!, exchangeRewardPopupWindowTemplate = null!;

    readonly List<ShopItemCellController> cellControllerList = [];
    CellFiller filler = null!;
    private protected ExchangeShopService exchangeShopService = null!;
    private protected ExchangeShopsDefaultAPIFormat defaultAPIFormat = null!;

    /// <summary>Said when all went well.</summary>
    protected abstract string ExchangedTitle { get; }
    protected abstract string ExchangedMessage { get; }
    /// <summary>The points that pay here.</summary>
    protected virtual long OwnedPoint => 0;

    public virtual void Initialize()
    {
        exchangeShopService = SceneComponentManager.Get<ExchangeShopService>();
        filler = new(this, scrollRect.Content.Transform, scrollRect.Nothing("いま並んでいる品物はありません").At(Anchor.Center).Hidden().SceneObject);
    }

    /// <summary>Asks the server what is on sale.</summary>
    public abstract void LoadShop();

    /// <summary>What the player can pay with.</summary>
    public abstract void SetCarry();

    private protected void ShowShop(ExchangeShopsDefaultAPIFormat shop)
    {
        if (IsDestroyed) return;
        defaultAPIFormat = shop;
        ResetDisplay();
    }

    /// <summary>
    /// Needs defaultAPIFormat, which ShowShop or the answer to an exchange must have set before.
    /// </summary>
    public void ResetDisplay()
    {
        SetCarry();
        StartTask(ListCreate());
    }

    /// <summary>
    /// The scroll position is read before the old cells are forgotten. On the first filling there
    /// are none, and the list starts at 1, its top.
    /// </summary>
    IEnumerator ListCreate()
    {
        // Who has just bought something at the end of the list stays there.
        var place = cellControllerList.Count > 0 ? scrollRect.VerticalNormalizedPosition : 1;
        cellControllerList.Clear();
        yield return filler.Fill(defaultAPIFormat.exchangeShopItems, cellsEachFrame, item =>
        {
            var cell = cellTemplate.Instantiate(scrollRect.Content.Transform).GetComponent<ShopItemCellController>()!;
            // Must come before SetDisplay, which reads the item stored here.
            cell.Initialize(item);
            (cell.OnTapBuyHandler, cell.OnTapItemDescriptionHandler) = (OnTapBuyHandler, OnTapItemDescriptionHandler);
            cell.SetDisplay(OwnedPoint);
            cellControllerList.Add(cell);
        });
        // The position is relative to the height of the content, so the new cells have to be laid
        // out before it is put back.
        yield return Wait.EndOfFrame;
        scrollRect.VerticalNormalizedPosition = place;
    }

    public void OnTapResetButton() => cellControllerList.ForEach(cell => cell.ResetSelectCount());

    protected virtual void OnTapItemDescriptionHandler(ShopItemCellController cell) { }

    protected virtual void OnTapBuyHandler(ShopItemCellController cell)
    {
        var (item, user) = (cell.ShopItem, UserDataManager.Instance.CurrentUser);
        // Only the balance that pays for this item is sent, the others go as -1: an offer for
        // gold, with 500 gold and 3 coins owned, sends 500, -1 and -1.
        long Paying(Method method, long balance) => item.ExchangeMethodType == method ? balance : -1;
        exchangeShopService.Exchange(answer =>
        {
            // Stands before the check for destruction, so an exchange counts even if the player
            // has left the shop meanwhile.
            OnExchanged(item);
            if (IsDestroyed) return;
            // Kept at once, though with rewards to show the list is rebuilt from it only after OK.
            defaultAPIFormat = answer.exchangeShopInfo;
            if (answer.exchangedRewards.Count == 0) ResetDisplay();
            else OpenExchangedRewardPopup(answer.exchangedRewards);
        }, isOver =>
        {
            // If isOver is false, the list and the chosen counts stay as they are.
            if (isOver && !IsDestroyed) LoadShop();
        }, defaultAPIFormat.exchangeShop.Id, item.Id, cell.SelectCount, item.ExchangeMethodType, Paying(Method.Gold, user.Gold),
            Paying(Method.AnyCoin, user.Wallet.AnyCoin), Paying(Method.QuestPoint, OwnedPoint));
    }

    protected virtual void OnExchanged(ExchangeShopItem item) { }

    /// <summary>Several may have come in parts, the last of them into the present box.</summary>
    void OpenExchangedRewardPopup(List<RewardDeliverResult> exchangeRewards)
    {
        // The caller has ruled out an empty list. The first result alone decides whether the popup
        // speaks of a conversion, which takes precedence over the note about the present box.
        var first = exchangeRewards[0];
        var isConverted = first.StatusType == Status.ConvertToItem;
        var note = isConverted ? "\n<color=red>※すでに所持しているスナップや衣装は、\n メモリーフィルムに変化しました。</color>"
            : exchangeRewards.Exists(result => result.StatusType == Status.DeliverToPresentBox) ? "\n<color=red>※所持数を超えた分は、\n プレゼントボックスに送りました。</color>" : "";
        // One reward stands for all parts: kind and id come from the first, the count is the sum.
        // If 3 were delivered and 2 went to the present box, the popup shows 5.
        OpenResult(new()
        {
            RewardKind = isConverted ? nameof(Rewards.Kind.Type.Item) : first.Reward.RewardKind, RewardId = isConverted ? first.ConvertedItemId : first.Reward.RewardId,
            RewardCount = exchangeRewards.Sum(result => result.Reward.RewardCount),
        }, ExchangedMessage + note, ResetDisplay);
    }

    private protected void OpenResult(Reward reward, string message, Action onOk, string? name = null)
    {
        var popup = Overlay.Popup.Open<ExchangedRewardPopupWindow>(exchangeRewardPopupWindowTemplate);
        popup.SetTitle(ExchangedTitle);
        popup.SetDescription(message);
        if (name != null) popup.SetOverrideRewardName(name);
        popup.SetReward(reward);
        popup.OnOkEvent.Add(() =>
        {
            // The popup closes in any case, but onOk works on the list and so runs only while that
            // still exists.
            popup.Close();
            if (!IsDestroyed) onOk();
        });
    }
}
