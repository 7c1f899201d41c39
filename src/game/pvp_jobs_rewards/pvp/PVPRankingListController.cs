/*
 * Fills a scrolling ranking page by page. Initialize rewinds and loads the first page, and
 * OnScrollValueChanged starts Next at the end of the list. NowLoading keeps the scroll from
 * starting a second load, and currentIndex counts the cells in use. Each cell shows one user and
 * reports taps on the team button.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>One page of the ranking. More of it is fetched when its end is reached; cells are used again.</summary>
public sealed class PVPRankingListController : VeskaBehaviour
{
    const int cellsEachFrame = 5;

    internal Template rankingUserCell = null!;
    internal Transform listContentsArea = null!;
    internal Action<PvpRankingUser> onTapTeamConfirm = _ => { };

    readonly PvpRankingService pvpRankingService = new();
    readonly List<RankingUserCellController> rankingUserCellControllers = [];
    int currentIndex;

    public bool NowLoading { get; private set; }
    public int MaxRankingOrder => pvpRankingService.MaxRankingOrder;

    public IEnumerator Initialize(int first, int last)
    {
        currentIndex = 0;
        GetComponent<ScrollView>()!.VerticalNormalizedPosition = 1;
        pvpRankingService.SetUp(first, last);
        yield return Next();
        // Cells from a longer ranking shown before are hidden, not destroyed: after 50 users, a
        // page of 30 hides cells 30 to 49. Later pages switch them on again.
        foreach (var surplus in rankingUserCellControllers.Skip(currentIndex)) surplus.SceneObject.Active = false;
    }

    IEnumerator Next()
    {
        NowLoading = true;
        // A flag of its own, since the answer itself may be null; that counts as an empty page.
        var (isAnswered, users) = (false, (List<PvpRankingUser>?)null);
        pvpRankingService.Next(answer => (isAnswered, users) = (true, answer));
        while (!isAnswered) yield return Wait.NextFrame;
        yield return AddRankingUsers(users ?? []);
        NowLoading = false;
    }

    IEnumerator AddRankingUsers(List<PvpRankingUser> users)
    {
        foreach (var user in users)
        {
            // The index grows by one per user, so at most one cell is missing here.
            if (currentIndex == rankingUserCellControllers.Count)
                rankingUserCellControllers.Add(rankingUserCell.Instantiate(listContentsArea).GetComponent<RankingUserCellController>()!);
            var cell = rankingUserCellControllers[currentIndex];
            cell.SceneObject.Active = true;
            cell.SetDiplay(user, onTapTeamConfirm);
            // Spreads the work over frames: 12 users from index 0 pause after the fifth and the
            // tenth.
            if (++currentIndex % cellsEachFrame == 0) yield return Wait.NextFrame;
        }
    }

    public void OnScrollValueChanged(Vector2 position)
    {
        // The position is 1 at the top and 0 at the end, so anything above 0 means there is more
        // to scroll.
        if (position.Y > 0 || MaxRankingOrder < 1 || NowLoading) return;
        // Set before the task starts, so that another scroll event can't start a second one.
        NowLoading = true;
        StartTask(Next());
    }
}

public sealed class RankingUserCellController : VeskaBehaviour
{
    internal RankingLineParts line = null!;
    internal CharacterCardCellController characterCardCellController = null!;

    Action<PvpRankingUser> onTapTeamConfirm = _ => { };
    PvpRankingUser pvpRankingUser = null!;

    /// <summary>
    /// Called again whenever the cell is reused. The user must have at least one team member, as
    /// the first is read directly.
    /// </summary>
    public void SetDiplay(PvpRankingUser user, Action<PvpRankingUser> onTapTeamConfirm)
    {
        (pvpRankingUser, this.onTapTeamConfirm) = (user, onTapTeamConfirm);
        user.UserTeamMembers[0].MainUserCharacterCard.Each(card =>
        {
            characterCardCellController.LoadIconImage(card.CharacterCardId);
            characterCardCellController.SetCharacterCardInfo(card.Level, card.AwakeningStep);
            characterCardCellController.SetCharcterCard(card.CharacterCard);
        });
        var hasMedal = user.PvpRankingOrder is >= 1 and <= 3;
        (line.Medal.Enabled, line.Place.Enabled, line.Place.Text) = (hasMedal, !hasMedal, $"{user.PvpRankingOrder}位");
        // Places count from 1 and sprites from 0: place 3 takes sprite 2, while place 4 shows its
        // number instead.
        if (hasMedal) line.Medal.Sprite = LeagueParts.Medals[user.PvpRankingOrder - 1];
        (line.Name.Text, line.Points.Text) = (user.Nickname, $"累計Pt：{user.PvpPoint}");
    }

    /// <summary>
    /// Wired once per cell, but reads the fields at the tap, so it reports the user shown last.
    /// </summary>
    public void OnTapTeamConfirm() => onTapTeamConfirm(pvpRankingUser);

    /// <summary>
    /// Static fields are set in the order written, so this one is ready before the template whose
    /// lambda uses it.
    /// </summary>
    static readonly Template card = CharacterCardCellController.Sized(128);

    public static readonly Template Template = Ui.Template<RankingUserCellController>("RankingUserCell", 1024, 156, (cell, ui) =>
    {
        cell.line = ui.RankingLine(1);
        cell.characterCardCellController = card.Instantiate(cell.line.Cards[0].Transform).GetComponent<CharacterCardCellController>()!;
        cell.line.TeamButton.Clicked.Wire(cell.OnTapTeamConfirm);
    });
}
