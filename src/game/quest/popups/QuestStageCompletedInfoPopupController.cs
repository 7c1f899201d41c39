/*
 * Shows a stage's ranking along with the player's own best points, and lets her go on to the
 * choice of a team. SetInfo fills the head and starts a coroutine which makes one cell at a time
 * and waits for its Load before the next. Each cell asks for its ranked player's data and stays
 * transparent until the team's cards are placed. A tap on a cell's team button asks for the team
 * again and opens it in a window of its own.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The players who did best in a stage.</summary>
public sealed class QuestStageCompletedInfoPopupController : OverlayPopupWindow
{
    internal Transform questStageRankingCellPosition = null!;
    internal Template rankerCell = null!;
    internal Label myCompletedPointText = null!;
    internal Button stageTransitionButton = null!;
    internal Area listArea = null!;

    /// <summary>
    /// This and the level are kept from SetInfo for the transition button.
    /// </summary>
    QuestStage questStage = null!;
    Quests.Level.Type selectedQuestLevel;
    List<UserQuestStageCompleteRanking> userQuestStageCompleteRankings = [];
    bool hasPermission;

    public void SetInfo(QuestStage questStage, Quests.Level.Type selectedQuestLevel, List<UserQuestStageCompleteRanking> userQuestStageCompleteRankings)
    {
        (this.questStage, this.selectedQuestLevel, this.userQuestStageCompleteRankings) = (questStage, selectedQuestLevel, userQuestStageCompleteRankings);
        // The answer goes to the field as well, because the button's handler tests it once more.
        stageTransitionButton.Interactable = hasPermission = ApplicationComponentManager.Get<QuestPermissionService>().hasPermission(questStage);
        // Without any progress for this stage the player is shown with 0 points.
        var points = ApplicationComponentManager.Get<UserQuestStageProgresses>().FindByQuestStageId(questStage.Id).Map(progress => progress.HighestQuestPoint).GetOrElse(0L);
        myCompletedPointText.Text = $"あなたのクリアPt：{points}";
        // So many lines are seen at once; the others are scrolled to.
        listArea.Sized(840, Math.Min(4, userQuestStageCompleteRankings.Count) * 240);
        // Runs on the popup, so SetInfo returns while the cells are still being loaded.
        StartTask(LoadCells());
    }

    /// <summary>One after another.</summary>
    IEnumerator LoadCells()
    {
        // The place is just the position in the list, starting at 1. The rankings must therefore
        // come sorted, and equal points still get different places.
        var place = 0;
        foreach (var ranking in userQuestStageCompleteRankings)
        {
            var cell = rankerCell.Instantiate(questStageRankingCellPosition).GetComponent<QuestStageCompletedRankerCellController>()!;
            cell.SetPlace(++place);
            // Waits until this cell has its data and begins to rise, so the lines appear from the
            // top down.
            yield return cell.Load(ranking);
        }
    }

    public void OnClose() => Close();

    /// <summary>The stamina is looked at when she sets out.</summary>
    public void OnClickStageTransitionButton()
    {
        // Logged before the test, so that a tap without permission leaves a trace too.
        StageTransition.Note(questStage, selectedQuestLevel, hasPermission);
        if (hasPermission) StageTransition.Go(questStage, selectedQuestLevel);
    }

    public static readonly Template Template = PopupFrames.Template<QuestStageCompletedInfoPopupController>("QuestStageCompletedInfoPopup", (popup, page) =>
    {
        page.PopupPage("クリアランキング", 16, list: true);
        var mine = page.Well().Sized(840, 92);
        mine.Icon(Icon.Star, 68).At(Anchor.Left, 16);
        popup.myCompletedPointText = mine.Text(Look.Number, "", Anchor.Left).Cover(104, 0, 16, 0);
        // Starts without height. SetInfo gives it 240 for each ranking up to four: two rankings
        // make 480, nine make 960.
        popup.listArea = page.Area(840, 0);
        var list = popup.listArea.List(16);
        (popup.questStageRankingCellPosition, popup.rankerCell) = (list.Content.Transform, QuestStageCompletedRankerCellController.Template);
        var (close, go) = page.PopupButtons("閉じる", "出撃準備へ");
        close.Loose().Clicked.Wire(popup.OnClose);
        popup.stageTransitionButton = go.Loose();
        go.Clicked.Wire(popup.OnClickStageTransitionButton);
    });
}

/// <summary>One of them, with the main cards of the team. A tap shows all of it.</summary>
public sealed class QuestStageCompletedRankerCellController : VeskaBehaviour
{
    internal Template cardCell = null!, memberView = null!;
    /// <summary>One for each member.</summary>
    internal Area[] snapPositions = [];
    internal Label playerName = null!, playerQuestPoint = null!, placeText = null!;
    internal Image medal = null!;
    internal QuestStageCompleteRankIconController questStageCompleteRankIconController = null!;

    /// <summary>
    /// Set by Load and read again whenever the team button is tapped.
    /// </summary>
    UserQuestStageCompleteRanking userQuestStageCompleteRanking = null!;

    /// <summary>The first three have medals.</summary>
    public void SetPlace(int place)
    {
        (medal.Enabled, placeText.Enabled, placeText.Text) = (place <= 3, place > 3, $"{place}位");
        // Place 1 takes Medals[0] and place 3 Medals[2]; from 4 on the text stands instead and the
        // array isn't touched.
        if (place <= 3) medal.Sprite = LeagueParts.Medals[place - 1];
    }

    /// <summary>To be run by the popup. The cell is seen once its cards stand.</summary>
    public IEnumerator Load(UserQuestStageCompleteRanking ranking)
    {
        userQuestStageCompleteRanking = ranking;
        // Transparent rather than inactive, so the cell can take its place in the list while it
        // loads.
        GetComponentOrAddComponent<CanvasGroup>().Alpha = 0;
        questStageCompleteRankIconController.SetIcon(ranking.CompleteRank);
        playerQuestPoint.Text = $"クリアPt：{ranking.QuestPoint}";
        // Null means that no answer has come yet. An empty team is a list as well and ends the
        // wait.
        List<UserTeamMember>? members = null;
        LoadMembers((nickname, team) => (playerName.Text, members) = (nickname, team));
        while (members == null) yield return Wait.NextFrame;
        // Zip stops at the shorter side, so members beyond the last position are left out and
        // spare positions stay empty. A member without a main card leaves a gap at her own place.
        foreach (var (place, member) in snapPositions.Zip(members)) member.MainUserCharacterCard.Each(card => Show(place, card));
        // One more frame passes between making the cards and showing the cell.
        yield return Wait.NextFrame;
        Motion.Rise(this);
    }

    void Show(Area place, UserCharacterCard card)
    {
        var cell = cardCell.Instantiate(place.Transform).GetComponent<CharacterCardCellController>()!;
        // The picture is asked for by the card's id, while level and awakening step come from this
        // player's own copy.
        cell.LoadIconImage(card.CharacterCardId);
        cell.SetCharacterCardInfo(card.Level, card.AwakeningStep);
        cell.SetCharcterCard(card.CharacterCard);
    }

    /// <summary>With the supporter behind the others.</summary>
    void LoadMembers(Action<string, List<UserTeamMember>> callback) => userQuestStageCompleteRanking.LoadOtherRankingUser(player => player!.LoadHelperUserTeamMember(helper =>
    {
        // Two requests lie between the call and this point, and the popup may have been closed
        // meanwhile.
        if (IsDestroyed) return;
        // A list of its own, so that adding the supporter doesn't lengthen the player's team.
        var members = new List<UserTeamMember>(player.UserTeamMembers);
        if (helper != null)
        {
            // Numbered after the others: behind four members the supporter becomes number 5. The
            // number is written to the helper object itself.
            helper.MemberNo = members.Count + 1;
            members.Add(helper);
        }
        callback(player.Nickname, members);
    }));

    /// <summary>
    /// Loads the members anew instead of keeping those from Load; the window opens only when they
    /// have arrived.
    /// </summary>
    public void OnTapConfirmMembers() => LoadMembers((nickname, members) =>
    {
        var view = Overlay.Popup.Open<UserTeamMemberViewWindow>(memberView);
        view.SetUserTeamMembers(members);
        view.SetUserName(nickname);
        view.SetCompletedPointText(userQuestStageCompleteRanking.CompleteRank, userQuestStageCompleteRanking.QuestPoint);
        view.SetDisplay();
    });

    public static readonly Template Template = Ui.Template<QuestStageCompletedRankerCellController>("QuestStageCompletedRankerCell", 840, 224, (cell, ui) =>
    {
        var line = ui.ClearRankingLine(1);
        cell.medal = line.Medal;
        cell.placeText = line.Place;
        cell.playerName = line.Name;
        cell.playerQuestPoint = line.Points;
        cell.snapPositions = line.Cards;
        cell.questStageCompleteRankIconController = QuestStageCompleteRankIconController.Build(line.Rank!, 52);
        (cell.cardCell, cell.memberView) = (CharacterCardCellController.Sized(104), UserTeamMemberViewWindow.Template);
        line.TeamButton.Clicked.Wire(cell.OnTapConfirmMembers);
    });
}
