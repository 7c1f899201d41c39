/*
 * Loads the finished events and switches between their list and the stages of one of them. The
 * state controller fetches the pack and fills the list while loading, then gives the pack to
 * PastEventQuestUIController, which picks the chosen quest's stages out of it. If Memory holds the
 * mark of a return from a story together with a quest, the stage view is opened at once.
 * Initialize has to run before the list is tapped, and the pack has to be set before any stages
 * are chosen.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The stories of events that are over, to be read again.</summary>
public sealed class PastEventQuestStateController : SceneStateController
{
    internal PastEventQuestUIController pastEventQuestUIController = null!;
    internal PastEventQuestSelectUIController questSelectUIController = null!;

    PastEventQuestsPackAPIFormat? pastEventQuestsPackAPIFormat;

    protected override IEnumerator LoadRoutine()
    {
        pastEventQuestUIController.Initialize();
        yield return GetListAPICoroutine();
        // Without a pack the list is left unfilled, but loading still ends.
        if (pastEventQuestsPackAPIFormat is { } pack)
        {
            // Highest DisplayOrder first: for 7 and 3 the comparison gives a negative number when
            // a is 7, which puts it in front.
            pack.pastEventQuests.Sort((a, b) => b.Quest.DisplayOrder - a.Quest.DisplayOrder);
            yield return questSelectUIController.SetQuestList(pack.pastEventQuests);
        }
        FinishLoading = true;
    }

    public IEnumerator GetListAPICoroutine()
    {
        var isReceived = false;
        // The request answers through a callback, so the coroutine looks at isReceived once a
        // frame until the pack is there.
        SceneComponentManager.Get<PastEventQuestService>().GetList(pack => (pastEventQuestsPackAPIFormat, isReceived) = (pack, true), () => { });
        while (!isReceived) yield return Wait.NextFrame;
    }

    protected override void OnReady()
    {
        // Before any change to StageSelect, which reads the stages from this pack.
        if (pastEventQuestsPackAPIFormat is { } pack) pastEventQuestUIController.SetPastEventQuestPack(pack);
        pastEventQuestUIController.Show();
        // Both are taken out before either is tested. For the mark it only matters that it was
        // saved, not its value.
        var (isBack, quest) = (Memory.PopLoad<bool>(Keys.Quest.FROM_PAST_EVENT_QUEST_STAGE_SELECT).IsDefined, Memory.PopLoad<Quest>(Keys.Quest.QUEST));
        if (!isBack || !quest.IsDefined) return;
        // A story has been read; the next one stands beside it.
        pastEventQuestUIController.SetSelectedQuest(quest.Get());
        pastEventQuestUIController.ChangeState(PastEventQuestUIController.State.StageSelect);
    }
}

/// <summary>The events, and the stages of one of them.</summary>
public sealed class PastEventQuestUIController : VeskaBehaviour
{
    public enum State { QuestSelect, StageSelect }

    internal Template sceneInfo = null!, stageSelect = null!;
    internal Transform sceneInfoParent = null!, stageSelectParent = null!;
    internal PastEventQuestSelectUIController questSelectController = null!;

    State state;
    PastEventQuestStageSelectUIController? stageSelectController;
    PastEventQuestsPackAPIFormat? pastEventQuestsPackAPIFormat;
    Quest selectedQuest = null!;

    /// <summary>
    /// Connects the list's taps to this class and sets the starting state, which the first Show
    /// then applies.
    /// </summary>
    public void Initialize()
    {
        var info = sceneInfo.Instantiate(sceneInfoParent).GetComponent<SceneInfoController>()!;
        info.SetTitleText("イベントストーリー");
        info.UrlKey = HelpService.Scenes.UrlKey.EventStory;
        questSelectController.OnTapQuestCellHandler = OnTapQuestCelllHandler;
        state = State.QuestSelect;
    }

    public void SetPastEventQuestPack(PastEventQuestsPackAPIFormat pack) => pastEventQuestsPackAPIFormat = pack;
    public void SetSelectedQuest(Quest quest) => selectedQuest = quest;
    public void Show() => ChangeState(state);

    /// <summary>
    /// StageSelect needs both the pack and selectedQuest. QuestSelect only shows the list and
    /// doesn't hide the stage view, so a caller who comes from there has to do that first.
    /// </summary>
    public void ChangeState(State state)
    {
        this.state = state;
        if (state == State.QuestSelect)
        {
            questSelectController.Show();
            return;
        }
        questSelectController.Hide();
        // Made at the first choice of an event and used again for later ones.
        stageSelectController ??= stageSelect.Instantiate(stageSelectParent).GetComponent<PastEventQuestStageSelectUIController>()!;
        // Keeps the previous event's stages out of sight until SetUI has replaced them and calls
        // Show itself.
        stageSelectController.Hide();
        // FindAll returns a new list, so the sort below leaves the order within the pack alone.
        var stages = pastEventQuestsPackAPIFormat!.questStages.FindAll(stage => stage.QuestId == selectedQuest.Id);
        stages.Sort((a, b) => b.Priority - a.Priority);
        // Not by the view itself: nothing runs on what is hidden.
        StartTask(stageSelectController.SetUI(selectedQuest, stages));
    }

    public void OnTapQuestCelllHandler(QuestCellBaseController cellController)
    {
        selectedQuest = cellController.quest;
        ChangeState(State.StageSelect);
    }

    public void OnTapGoToBack()
    {
        if (state == State.StageSelect)
        {
            // A StageSelect state implies that ChangeState has already made the view, hence no
            // null test.
            stageSelectController!.Hide();
            ChangeState(State.QuestSelect);
        }
        else SceneTransitionManager.Instance.LoadAsyncReturnScene();
    }
}
