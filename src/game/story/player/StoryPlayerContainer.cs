using Engine;

namespace Tessin;

/// <summary>One playing of a script: how far it has come, and what its commands act on.</summary>
public sealed class StoryPlayerContainer
{
    public const string MainScenario = "Main";

    public User User { get; }
    public Story Story { get; }
    public StoryTalkPlayerController TalkPlayerController { get; init; } = null!;
    public StoryCharactersController CharactersController { get; init; } = null!;
    public VeskaCameraController? CameraController { get; init; }
    public StoryBackgroundController? BackgroundController { get; init; }
    public StoryTitleController TitleController { get; init; } = null!;
    public StoryLogController? LogController { get; init; }
    public StoryStageController StageController { get; init; } = null!;
    public Button NextButton { get; init; } = null!;
    public StoryAutoButtonController? AutoButtonController { get; init; }

    /// <summary>True when a touch has led to the part called "Success".</summary>
    public GameEvent<bool> OnFinishRequestTalkHandler { get; init; } = new();

    /// <summary>Raised where skipping ends.</summary>
    public GameEvent OnStopSkipHandler { get; } = new();

    /// <summary>Commands play their short form.</summary>
    public bool Skipping { get; set; }

    /// <summary>Nothing can be skipped while the player is asked for a touch.</summary>
    public bool SkipLocked { get; set; }

    /// <summary>What was skipped and must be seen all the same when skipping ends.</summary>
    public List<StoryCommandPlayer> SkippedRedumeCommands { get; } = [];

    public string? VoiceAssetFile { get; set; }

    StoryScenario currentScenario = null!;
    int commandIndex;

    public StoryPlayerContainer(User user, Story story)
    {
        (User, Story) = (user, story);
        ChangeScenario(MainScenario, 0);
    }

    public void ChangeScenario(string name, int initIndex) =>
        (currentScenario, commandIndex) = (GetScenarioByName(name) ?? throw new InvalidOperationException($"The story has no scenario '{name}'."), initIndex);

    public StoryScenario? GetScenarioByName(string name) => Story.scenarios.Find(scenario => scenario.name == name);

    public bool HasNextCommand => commandIndex < currentScenario.commands.Length;
    public StoryCommand GetCurrentCommand() => currentScenario.commands[commandIndex];
    public void Increment() => commandIndex++;

    public bool HasRequestTalkCommand => GetScenarioByName(MainScenario)!.commands.Any(command => command.Kind == StoryCommand.Kinds.Type.RequestTalk);
}
