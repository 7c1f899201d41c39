using System.Collections;
using Engine;
using Parts = Tessin.CharacterTouch.Parts;

namespace Tessin;

/// <summary>Decides who comes to see the heroine at home, and what is said when the player calls one of them.</summary>
public sealed class HomeDialoguePlanner : VeskaBehaviour
{
    /// <summary>Seconds from one visitor to the next.</summary>
    internal float characterPopupInterval = 30;

    UserCharacters userCharacters = null!;
    UserCharacter mainUserCharacter = null!;
    FrameTask? characterPopTimerCoroutine;
    readonly Dictionary<long, CharacterLoiteringPlan> loiteringPlanMap = [];
    readonly FreshDraw<long> visitors = new();
    readonly FreshDraw<string> greetings = new();

    /// <summary>Somebody is coming.</summary>
    public GameEvent<UserCharacter> OnCharacterPopupEventHandler { get; } = new();

    /// <summary>The player has touched a visitor: her figure, who she is, how she greets and what the two heroines talk about.</summary>
    public GameEvent<BasicCharacterController, UserCharacter, CharacterAction, Story> OnCharacterTapEventHandler { get; } = new();

    protected override void Awake() => userCharacters = ApplicationComponentManager.Get<UserCharacters>();

    public void Initialize(UserCharacter mainUserCharacter)
    {
        Stop();
        this.mainUserCharacter = mainUserCharacter;
        loiteringPlanMap.Clear();
    }

    public void Play() => characterPopTimerCoroutine = StartTask(CharacterPopTimer());

    public void Stop()
    {
        characterPopTimerCoroutine?.Stop();
        characterPopTimerCoroutine = null;
    }

    IEnumerator CharacterPopTimer()
    {
        while (true)
        {
            yield return Wait.Seconds(characterPopupInterval);
            // A player may have a single heroine.
            if (DrawCharacter() is not { } visitor) continue;
            string? text = null;
            CharacterResourcesManager.Instance.LoadHomeScenarioLoitering(visitor.CharacterId, loaded => text = loaded);
            while (text == null) yield return Wait.NextFrame;
            loiteringPlanMap[visitor.CharacterId] = JsonRecords.Read<CharacterLoiteringPlan>(text)!;
            OnCharacterPopupEventHandler.Invoke(visitor);
        }
    }

    /// <summary>All of them come before one comes again.</summary>
    UserCharacter? DrawCharacter()
    {
        var others = userCharacters.FindOtherCharacters(mainUserCharacter.CharacterId);
        return visitors.Draw(others, heroine => heroine.CharacterId);
    }

    public void OnTouchEvent(BasicCharacterController controller, Parts.Type parts, CharacterTouch.Actions.Type actionType)
    {
        // She who lives here has none.
        if (!loiteringPlanMap.TryGetValue(controller.ModelLoadProfile.CharacterId, out var plan)) return;
        var visitor = userCharacters.FindByCharacterId(controller.ModelLoadProfile.CharacterId).GetOrException();
        if (greetings.Draw(plan.greetings, greeting => $"{visitor.CharacterId} {greeting.words}") is not { } greeting) return;
        CharacterResourcesManager.Instance.LoadHomeScenarioTalk(mainUserCharacter.CharacterId, visitor.CharacterId, text =>
        {
            if (controller != null) OnCharacterTapEventHandler.Invoke(controller, visitor, greeting, JsonRecords.Read<Story>(text)!);
        });
    }
}
