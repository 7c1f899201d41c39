/*
 * Fills the general popups: notices, card details, recovery of stamina and tickets, a team's view
 * and rewards. The part filler picks the overload by component type. Contents are set before
 * SetDisplay wherever a popup has both calls, and the two recovery popups for items share one
 * lookup.
 */
namespace Tessin.Show;

static partial class Samples
{
    /// <summary>
    /// Has a line break, so the popups also show how they place two lines.
    /// </summary>
    const string sentence = "これでよろしいですか？\nあとから変えることもできます。";

    static void Fill(SimplePopupWindow popup) => popup.SetText("お知らせ", sentence);
    static void Fill(ConfirmPopupWindow popup) => popup.SetText("確認", sentence);
    static void Fill(ItemReceivedPopupWindow popup) => popup.SetMessage("プレゼントを受け取りました。");
    static void Fill(CharacterCardDetailsController popup) => popup.SetCharacterCard(Row<UserCharacterCard>());
    /// <summary>
    /// The picture comes through a callback, which also hides the loading text; until then the
    /// popup shows its waiting state.
    /// </summary>
    static void Fill(OverlayCharacterCardImagePopupController popup) =>
        CharacterCardResourcesManager.Instance.LoadCardImageSprite(Row<CharacterCard>().Id, picture => (popup.cardImage.Sprite, popup.loadingText.Enabled) = (picture, false));

    static void Fill(SceneInfoController sign) => sign.SetTitleText("アイテム");

    static void Fill(StaminaRecoveryCoinPopupWindow popup) => popup.SetDisplay();
    static void Fill(ArenaTicketRecoveryCoinPopupWindow popup) => popup.SetDisplay();

    static void Fill(StaminaRecoveryItemPopupWindow popup)
    {
        var (items, held) = Recovering(Items.Kind.Type.StaminaRecovery);
        popup.SetStaminaRecoveryItems(items, held);
        popup.SetDisplay();
    }

    static void Fill(ArenaTicketRecoveryItemPopupWindow popup)
    {
        var (items, held) = Recovering(Items.Kind.Type.ArenaTicket);
        popup.SetArenaTicketRecoveryItems(items, held);
        popup.SetDisplay();
    }

    /// <summary>
    /// Looks up the items of one kind and then what the player holds of just those, so the two
    /// lists belong together.
    /// </summary>
    static (List<Item>, List<UserItem>) Recovering(Items.Kind.Type kind)
    {
        var items = ApplicationComponentManager.Get<Items>().FindByKindType(kind);
        return (items, ApplicationComponentManager.Get<UserItems>().FindByItems(items));
    }

    static void Fill(UserTeamMemberViewWindow window)
    {
        window.SetUserName("みお");
        window.SetCompletedPointText(QuestStages.CompleteRank.Type.SSS, 12400);
        // Reads the player's team number 1, while the name and points above are made up.
        window.SetUserTeamMembers(ApplicationComponentManager.Get<UserTeamMembers>().FindByTeamNo(1));
        window.SetDisplay();
    }

    static void Fill(RewardPopupWindow popup)
    {
        popup.SetTitle("報酬");
        // Two kinds side by side: three of an item, and 3000 gold.
        popup.SetReward([Reward(), Reward(Rewards.Kind.Type.Gold, count: 3000)]);
    }

    static void Fill(ExchangedRewardPopupWindow popup)
    {
        popup.SetTitle("交換完了");
        popup.SetReward(Reward());
    }
}
