using Part = Tessin.CharacterTouch.Parts.Type;

namespace Tessin;

/// <summary>Asks the player to touch a heroine; where and how decides which scenario follows. Here skipping ends.</summary>
public sealed class RequestTalkComandPlayer : UserTalkCommandPlayer
{
    const string success = "Success";

    public readonly record struct TouchCondition(Part partsType, CharacterTouch.Actions.Type actionType, string scenarioName);

    readonly List<TouchCondition> touchConditions;
    readonly BasicCharacterController targetCharacterController;

    public RequestTalkComandPlayer(StoryPlayerContainer container, StoryCommand command) : base(container, command)
    {
        targetCharacterController = Character;
        touchConditions = [Parse(command.value4!), Parse(command.value5!)];
    }

    static TouchCondition Parse(string value) => value.Split(',', StringSplitOptions.TrimEntries) is [var part, var action, var scenario]
        ? new(CharacterTouch.Parts.GetType(part), CharacterTouch.Actions.GetType(action), scenario)
        : throw new InvalidOperationException("invalid request talk value. : " + value.Trim());

    public override void Play(Action callback)
    {
        (Container.Skipping, Container.SkipLocked) = (false, true);
        Container.OnStopSkipHandler.Invoke();
        base.Play(callback);
    }

    protected override void OnDisplayFinish()
    {
        if (IsAuto) Container.AutoButtonController!.Change();
        Container.NextButton.SceneObject.Active = false;
        Window.OnDisplayFinishHander = null;
        Window.StopArrow();
        Container.CharactersController.ActivateCharacterTouch(OnCharacterTouch);
    }

    public void OnCharacterTouch(BasicCharacterController touched, Part part, CharacterTouch.Actions.Type action)
    {
        if (touched.ModelLoadProfile.CharacterId != targetCharacterController.ModelLoadProfile.CharacterId) return;
        if (!SceneComponentManager.Get<SystemConfigurations>().LoadOrException().ApplicationVersionReleased)
            part = part switch { Part.Hip => Part.BodyBack, Part.Breast => Part.Face, _ => part };
        var index = touchConditions.FindIndex(condition => condition.partsType == part && condition.actionType == action);
        if (index < 0)
        {
            // A friendly no, and the story waits on.
            if (action == CharacterTouch.Actions.Type.Tap) touched.PlayMotion("Refuse");
            return;
        }
        var scenario = touchConditions[index].scenarioName;
        // The end of this command leads to its first one.
        Container.ChangeScenario(scenario, -1);
        Container.NextButton.SceneObject.Active = true;
        Container.CharactersController.DeactiveCharacterTouch();
        Container.OnFinishRequestTalkHandler.Invoke(scenario == success);
        Container.SkipLocked = false;
        DoNext();
    }

    public override void OnPressNext()
    {
        if (!IsAuto && Window.Talking) Window.SkipGradientTalk();
    }

    public override void OnChangedAutoMode(bool isAuto) { }
    public override void OnSkip() { }
}
