/*
 * Shows the player's own standing once and the ranking list page by page. Initialize writes the
 * standing, sets the tap handler and loads the first page; after that the arrow buttons go through
 * Turn, which changes the page and starts the same update routine. The page index is the only
 * paging state, and the places asked from the list controller are derived from it.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The league's ranking, a hundred places a page, and the player's own place above it.</summary>
public sealed class PVPRankingUIController : VeskaBehaviour
{
    const int placesEachPage = 100, pages = 10;

    internal PVPRankingListController pvpRankingListController = null!;
    internal Label playerNameText = null!, playerRankingOrderText = null!, playerPvpPointText = null!, currentRankingViewLabelText = null!;
    internal Button leftButton = null!, rightButton = null!;
    internal SceneInfoController sceneInfoController = null!;

    int page;

    /// <summary>
    /// Page 0 covers the places 1 to 100, page 9 the places 901 to 1000.
    /// </summary>
    int First => page * placesEachPage + 1;
    int Last => First + placesEachPage - 1;

    public IEnumerator Initialize(UserPvpStatus status)
    {
        sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.PVPRanking;
        (playerNameText.Text, playerPvpPointText.Text) = (UserDataManager.Instance.CurrentUser.GetNickname(), $"累計Pt：{status.PvpPoint}");
        playerRankingOrderText.Text = status.PvpRankingOrder > 0 ? $"{status.PvpRankingOrder}位" : "圏外";
        pvpRankingListController.onTapTeamConfirm = OnTapTeamConfirm;
        yield return UpdateCurrentRankingView();
        // The highest place is read only after the first page has been loaded; below 1 there is no
        // ranked player to list.
        if (pvpRankingListController.MaxRankingOrder < 1) Overlay.Popup.OpenSimple("確認", "ランキングはまだ集計されていません。");
    }

    public void OnTapLeftButton() => Turn(-1);
    public void OnTapRightButton() => Turn(1);

    void Turn(int step)
    {
        var next = Math.Clamp(page + step, 0, pages - 1);
        // At either end the clamp gives back the current page, so the tap does nothing. A tap
        // during loading is dropped as well, which keeps two updates from filling the list
        // together.
        if (pvpRankingListController.NowLoading || next == page) return;
        page = next;
        StartTask(UpdateCurrentRankingView());
    }

    IEnumerator UpdateCurrentRankingView()
    {
        leftButton.Interactable = page > 0;
        currentRankingViewLabelText.Text = $"{First}位〜{Last}位";
        yield return pvpRankingListController.Initialize(First, Last);
        // Set after loading, since it depends on the highest place found: with places 1 to 100 on
        // show, 100 keeps the button off and 101 turns it on.
        rightButton.Interactable = page < pages - 1 && pvpRankingListController.MaxRankingOrder > Last;
    }

    static void OnTapTeamConfirm(PvpRankingUser user)
    {
        var popup = Overlay.Popup.Open<UserTeamMemberViewWindow>(UserTeamMemberViewWindow.Template);
        popup.SetUserTeamMembers(user.UserTeamMembers);
        popup.SetUserName(user.Nickname);
        popup.SetRankingText($"{user.PvpRankingOrder}位");
        popup.SetDisplay();
    }
}
