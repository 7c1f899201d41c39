/*
 * Loads exchange shops and trades in them, keeping the local user in step with each answer. Both
 * ways of loading a shop share Get, which renews the user before the caller sees the shop. An
 * exchange renews the user too, stores the goods through Gains and only then reports success.
 */
using static Tessin.ExchangeShopsExchangeAPIRequest;

namespace Tessin;

/// <summary>Shops that trade gold, coins or an event's points for goods.</summary>
public sealed class ExchangeShopService
{
    public void GetDefault(Action<ExchangeShopsDefaultAPIFormat> onSuccess) => Get(new ExchangeShopsDefaultAPIRequest(), onSuccess);
    public void GetQuest(long questId, Action<ExchangeShopsDefaultAPIFormat> onSuccess) => Get(new ExchangeShopsQuestsAPIRequest(questId), onSuccess);

    static void Get(APIRequest<ExchangeShopsDefaultAPIFormat> request, Action<ExchangeShopsDefaultAPIFormat> onSuccess)
    {
        request.OnSuccess = (_, shop) =>
        {
            UserDataManager.Instance.Renew(shop.user);
            onSuccess(shop);
        };
        request.Send(true);
    }

    /// <summary>
    /// Of the three balances only the one that pays counts; the others are -1. The failure callback comes when the player has
    /// read that the offer is over.
    /// </summary>
    public void Exchange(
        Action<ExchangeShopsExchangeAPIFormat> onSuccess, Action<bool> onFailure, long exchangeShopId, long exchangeShopItemId, long exchangeCount,
        ExchangeShopItems.ExchangeMethod.Type exchangeMethodType, long gold, long anyCoin, long questPoint)
    {
        // The request is held in a variable because the handler for bad requests falls back on the
        // request's own default.
        var request = new ExchangeShopsExchangeAPIRequest(exchangeShopId, exchangeShopItemId, exchangeCount, exchangeMethodType, gold, anyCoin, questPoint)
        {
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.exchangeShopInfo.user);
                Gains.Store(answer.gotUserCharacters, answer.gotUserCharacterParts, answer.gotUserCharacterCards,
                    answer.gotUserCharacterCardStories, answer.gotUserAccessories, answer.gotUserItems);
                // One reward that went to the present box is enough to have the presents reserved
                // for an update.
                if (answer.exchangedRewards.Exists(reward => reward.StatusType == Rewards.Status.Type.DeliverToPresentBox)) PresentReceiveService.ReserveUpdate();
                onSuccess(answer);
            },
        };
        request.OnBadRequest = (response, error) =>
        {
            // The callback waits until the popup is closed, and true is the only value it gets
            // here. Other errors take the default way and don't call onFailure.
            if (error == ErrorCods.ExpiredItem) OverlayUIManager.Instance.F.Popup.OpenSimple("エラー", ErrorWords.ExpiredItem).OnCloseEvent.Add(() => onFailure(true));
            else request.DefaultOnBadRequest(response, error);
        };
        request.Send(true);
    }
}
