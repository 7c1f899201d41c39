using Engine;

namespace Tessin;

/// <summary>Watches for one kind of occasion at which a heroine does something, or changes her mood.</summary>
public abstract class EventObserver : VeskaBehaviour
{
    public GameEvent<CharacterAction> OnCharacterActionEventHandler { get; } = new();
    public GameEvent<string> OnStateChangeEventHandler { get; } = new();

    public bool IsPlaying { get; private set; }

    public virtual void Play() => IsPlaying = true;
    public virtual void Stop() => IsPlaying = false;

    protected void RaiseCharacterActionEvent(CharacterAction action) => OnCharacterActionEventHandler.Invoke(action);
    protected void RaiseStateChangeEvent(string state) => OnStateChangeEventHandler.Invoke(state);
}

/// <summary>One that follows a heroine's plan.</summary>
public abstract class HomeEventObserver : EventObserver
{
    protected UserCharacter userCharacter = null!;
    protected CharacterPhysicalContactPlan plan = null!;
    int ordinaryTalkLevel, loginTalkLevel;
    readonly FreshDraw<string> said = new();

    public virtual void Initialize(UserCharacter userCharacter, CharacterPhysicalContactPlan plan, int ordinaryTalkLevel, int loginTalkLevel)
    {
        this.userCharacter = userCharacter;
        this.plan = plan;
        this.ordinaryTalkLevel = ordinaryTalkLevel;
        this.loginTalkLevel = loginTalkLevel;
    }

    /// <summary>Any of those that her growth has opened; null when there is none.</summary>
    protected CharacterAction? DrawRandomAction(List<CharacterAction> actions) =>
        said.Draw(actions.FindAll(a => a.ordinaryTalkLevel <= ordinaryTalkLevel && a.loginTalkLevel <= loginTalkLevel), action => action.words ?? "");
}
