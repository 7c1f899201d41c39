/*
 * Loads a heroine's two plans, hands the present one to the observers, and passes on the actions
 * and mood changes they raise. Build wires the observers up; after that the order is Initialize,
 * Load, and Play once the callback has come. A change of mood stops the observers, gives them the
 * other plan and starts them again before listeners hear of it.
 */
using Engine;

namespace Tessin;

/// <summary>Holds what a heroine does in her two moods, and lets the observers follow the present one.</summary>
public sealed class HomePhysicalContactPlanner : VeskaBehaviour
{
    /// <summary>In the order in which they start.</summary>
    internal List<HomeEventObserver> observers = [];

    UserCharacter userCharacter = null!;
    CharacterPhysicalContactPlan attentionPlan = null!, waitPlan = null!, currentPlan = null!;
    int unlockedOrdinaryTalkLevel, unlockedLoginTalkLevel;
    readonly LastAsked plans;

    public HomePhysicalContactPlanner() => plans = new(this);

    public GameEvent<CharacterAction> OnCharacterActionEventHandler { get; } = new();
    public GameEvent<CharacterPhysicalContactPlan> OnPlanChangedEventHandler { get; } = new();

    public void Initialize(UserCharacter userCharacter)
    {
        Stop();
        this.userCharacter = userCharacter;
        var statuses = SceneComponentManager.Get<UserGrowthUnlockedStatuses>();
        // Both levels are read once here and handed out again with each plan, so a level unlocked
        // later counts only after another Initialize.
        unlockedOrdinaryTalkLevel = statuses.GetUnlockedOrdinaryTalkLevel(userCharacter.Id);
        unlockedLoginTalkLevel = statuses.GetUnlockedLoginTalkLevel(userCharacter.Id);
    }

    /// <summary>The observers are ready then, but don't watch yet.</summary>
    public void Load(Action<CharacterPhysicalContactPlan> callback)
    {
        var (documents, characterId) = (CharacterResourcesManager.Instance, userCharacter.CharacterId);
        var isWanted = plans.Ask();
        // The second text is asked for when the first has come, so both plans are replaced
        // together, or neither when the request is no longer wanted.
        documents.LoadHomeScenarioAttention(characterId, attention => documents.LoadHomeScenarioWait(characterId, wait =>
        {
            if (!isWanted()) return;
            (attentionPlan, waitPlan) = (JsonRecords.Read<CharacterPhysicalContactPlan>(attention)!, JsonRecords.Read<CharacterPhysicalContactPlan>(wait)!);
            SetPlan(attentionPlan);
            callback(currentPlan);
        }));
    }

    void SetPlan(CharacterPhysicalContactPlan plan)
    {
        currentPlan = plan;
        foreach (var observer in observers) observer.Initialize(userCharacter, plan, unlockedOrdinaryTalkLevel, unlockedLoginTalkLevel);
    }

    public void Play()
    {
        foreach (var observer in observers) observer.Play();
    }

    public void Stop()
    {
        foreach (var observer in observers) observer.Stop();
    }

    public void ChangePlan(CharacterPhysicalContactPlan plan)
    {
        // Comes before the new plan, because Play of the timer overwrites its only handle on a
        // watch still running.
        Stop();
        SetPlan(plan);
        Play();
    }

    /// <summary>Back to the mood in which she began.</summary>
    public void ResetPlan() => OnStateChangeEvent("Attention");

    public void OnStateChangeEvent(string state)
    {
        // Only the exact "Wait" leads to the wait plan; another name, even "wait", means
        // attention. The present mood isn't filtered out: its plan starts anew and listeners are
        // told again.
        ChangePlan(state == "Wait" ? waitPlan : attentionPlan);
        OnPlanChangedEventHandler.Invoke(currentPlan);
    }

    public void OnCharacterActionEvent(CharacterAction action) => OnCharacterActionEventHandler.Invoke(action);

    /// <summary>With the observers of all occasions beside it.</summary>
    internal static HomePhysicalContactPlanner Build(SceneObject on)
    {
        on.AddComponent<CharacterTapCounter>();
        var planner = on.AddComponent<HomePhysicalContactPlanner>();
        var timer = on.AddComponent<TimerEventObserver>();
        planner.observers = [on.AddComponent<LoginEventObserver>(), timer, on.AddComponent<TouchEventObserver>()];
        foreach (var observer in planner.observers)
        {
            observer.OnCharacterActionEventHandler.Wire(planner.OnCharacterActionEvent);
            observer.OnStateChangeEventHandler.Wire(planner.OnStateChangeEvent);
            // The timer must not hear itself. With reactions at 10 and 30 seconds, the action
            // drawn at 10 would set its time back to 0, and 30 would never be reached.
            if (observer != timer) observer.OnCharacterActionEventHandler.Wire(timer.OnOtherCharacterActionEvent);
        }
        return planner;
    }
}
