/*
 * Counts the turns of each side in a tutorial battle and looks up by that count which story to
 * play, which buttons to open and which enemy positions to lock. `Awake` takes the stage from
 * `Memory`; without one the battle is no tutorial. `InitializeBattle` disables the skill panel's
 * buttons, `BeforePlayerAction` opens those of the turn, `OnSkillSelected` sets the targets of
 * stage 1, and `DecideAction` clears arrows and locks. The state machine waits for "CALLBACK" only
 * around the enemy's turn.
 */
using System.Collections;
using System.Numerics;
using Engine;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// <summary>
/// Leads through the tutorial's two battles: words before chosen turns, and only the buttons that the lesson is about.
/// In any other battle it does nothing.
/// </summary>
public sealed class TutorialBattleController : VeskaBehaviour
{
    /// <summary>All three belong to a turn, counted for each side from 1.</summary>
    public sealed record TurnNavigatorScenario(int forwardCount, string scenario, Vector2 offset = default, params Template[] panels)
    {
        /// <summary>What is spoken of.</summary>
        public RectTransform? Lit { get; init; }
    }

    /// <summary>
    /// The first list gets an arrow each and can be pressed, the second can't. Buttons in neither
    /// list stay as they are.
    /// </summary>
    public sealed record TurnButtons(int forwardCount, List<Button> enableButtons, List<Button> disableButtons);
    /// <summary>Positions to point at, and positions that can't be chosen.</summary>
    public sealed record TurnLockEnemyPositions(int forwardCount, List<int> navigationPositions, List<int> lockPositions);

    const string uiCamera = "UICamera";
    /// <summary>
    /// The same list is handed out on every locked turn, so treat it as read-only.
    /// </summary>
    static readonly List<int> everybody = [1, 2, 3, 4];

    internal StateMachine fsm = null!;
    internal BattleController battleController = null!;
    internal BattleTeamsController teamsController = null!;
    internal SkillsUIController skillsUIController = null!;
    internal Button[] targetButtons = [];
    internal List<TurnNavigatorScenario> stage1BeforePlayerActionScenarios = [], stage1BeforeEnemyActionScenarios = [], stage1SkillTapScenarios = [],
        stage2BeforePlayerActionScenarios = [];
    internal List<TurnButtons> stage1TurnButtons = [], stage2TurnButtons = [];
    internal List<TurnLockEnemyPositions> stage1TurnLockEnemyPositions = [];

    /// <summary>
    /// Raised before the lookup, so the first turn is 1. The enemy's count moves only in stage 1.
    /// </summary>
    int playerForwardCount, enemyForwardCount;

    public bool IsTutorial { get; private set; }
    public BattleStage.Type Stage { get; private set; } = BattleStage.Type.Stage1;

    /// <summary>
    /// `Stage` reads `Stage1` outside a tutorial too, so it means nothing without `IsTutorial`.
    /// </summary>
    bool IsStage1 => IsTutorial && Stage == BattleStage.Type.Stage1;
    bool IsStage2 => IsTutorial && Stage == BattleStage.Type.Stage2;

    protected override void Awake()
    {
        var stage = Memory.PopLoad<BattleStage.Type>(Keys.Battle.TUTORIAL_BATTLE_STAGE);
        (IsTutorial, Stage) = (stage.IsDefined, stage.GetOrElse(BattleStage.Type.Stage1));
    }

    public bool GetIsTutorial() => IsTutorial;
    public BattleStage.Type GetStage() => Stage;

    public void InitializeBattle()
    {
        if (IsStage2)
        {
            SceneComponentManager.Get<SkillSimulator>().SetOverrideMemorialBurstDamage(9999);
            Overlay.Navigator.OnOverrideMemorialBurstGaugeHandler.Add(OnOverrideMemorialBurstGauge);
        }
        // The skills' panel goes by its own rules and the lessons'.
        if (IsTutorial) Overlay.Navigator.DisableAllButtons([.. skillsUIController.GetComponentsInChildren<Button>(true)]);
    }

    /// <summary>Comes after the panel has opened, which sets its buttons anew.</summary>
    public void BeforePlayerAction()
    {
        if (!IsTutorial) return;
        playerForwardCount++;
        // The buttons open only when the words are over, or at once on a turn without a story.
        Tell(IsStage2 ? stage2BeforePlayerActionScenarios : stage1BeforePlayerActionScenarios, playerForwardCount, () =>
        {
            // A turn without an entry leaves buttons and enemy positions untouched.
            if ((IsStage2 ? stage2TurnButtons : stage1TurnButtons).Find(turn => turn.forwardCount == playerForwardCount) is not { } buttons) return;
            foreach (var button in buttons.enableButtons)
            {
                Overlay.Navigator.ShowArrow(button.SceneObject.RectTransform!, uiCamera);
                button.Interactable = true;
            }
            foreach (var button in buttons.disableButtons)
            {
                button.Interactable = false;
                // The skill's own animation has to be told as well. A button outside a
                // `SkillUIController` skips this.
                button.GetComponentInParent<SkillUIController>()?.GetComponent<Animator>()?.SetBool("CanUse", false);
            }
            // No target can be chosen before a skill is. In stage 1 `OnSkillSelected` replaces
            // this lock, and `DecideAction` lifts it in both stages.
            skillsUIController.LockedEnemyPositions = everybody;
        });
    }

    public void BeforeEnemyAction()
    {
        // Each path sends "CALLBACK" once: after the story, at once on a turn without one, and at
        // once outside stage 1. A path that didn't would leave the state machine waiting.
        if (IsStage1) Tell(stage1BeforeEnemyActionScenarios, ++enemyForwardCount, () => fsm.Send("CALLBACK"));
        else fsm.Send("CALLBACK");
    }

    public void OnSkillSelected(int no)
    {
        if (!IsStage1) return;
        Overlay.Navigator.CleanArrows();
        // Before the words, which speak of the one with the arrow.
        var locks = stage1TurnLockEnemyPositions.Find(turn => turn.forwardCount == playerForwardCount);
        // Without an entry for this turn the empty list frees all positions that
        // `BeforePlayerAction` had locked.
        skillsUIController.LockedEnemyPositions = locks?.lockPositions ?? [];
        // Positions count from 1 and the array from 0, so position 3 points at `targetButtons[2]`.
        foreach (var position in locks?.navigationPositions ?? []) Overlay.Navigator.ShowArrow(targetButtons[position - 1].Transform, uiCamera, new(0, 150));
        Tell(stage1SkillTapScenarios, playerForwardCount, () => { });
    }

    public void DecideAction()
    {
        if (!IsTutorial) return;
        Overlay.Navigator.CleanArrows();
        skillsUIController.LockedEnemyPositions = [];
    }

    /// <summary>A story fills the gauge at the right word.</summary>
    public void OnOverrideMemorialBurstGauge()
    {
        teamsController.Players.Team.AddBustGaugeValue(100);
        // The gauge was changed on the team's data, so its picture is drawn again here.
        skillsUIController.BurstUI.ReRender();
    }

    /// <summary>
    /// Only the first scenario for a turn is played. Without one the callback runs before this
    /// method returns, otherwise at the end of a task.
    /// </summary>
    void Tell(List<TurnNavigatorScenario> scenarios, int turn, Action callback)
    {
        if (scenarios.Find(scenario => scenario.forwardCount == turn) is { } scenario) StartTask(PlayNavigatorStoryTask(scenario, callback));
        else callback();
    }

    IEnumerator PlayNavigatorStoryTask(TurnNavigatorScenario scenario, Action callback)
    {
        // The wave's caption comes first.
        Overlay.Navigator.HoldTouches();
        while (battleController.textEffectController.ShowsWave) yield return Wait.NextFrame;
        // Lit before the story starts, so that the part is already visible at the first word.
        if (scenario.Lit != null) Overlay.Navigator.Light(scenario.Lit);
        var story = JsonRecords.Read<Story>(ResourcesManager.Instance.Load<string>(scenario.scenario)!)!;
        yield return Overlay.Navigator.PlayStory(story, scenario.offset, scenario.panels);
        callback();
    }

    protected override void OnDestroy()
    {
        // The overlay may be gone before this object when the game closes, hence the last instance
        // and the check for null.
        var overlay = OverlayUIManager.LastInstance;
        if (!IsTutorial || overlay == null) return;
        overlay.F.Navigator.CancelDisableAllButtons();
        overlay.F.Navigator.OnOverrideMemorialBurstGaugeHandler.Remove(OnOverrideMemorialBurstGauge);
    }
}
