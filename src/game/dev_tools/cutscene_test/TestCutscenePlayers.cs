/*
 * Waits until every fighter of both teams has a model, then lets a film be initialized and played.
 * Awake puts a counting handler on each fighter and starts Loading, which calls OnLoaded when the
 * count is full; the owner waits for that task before it calls OnPlay. The three kinds differ in
 * where they find the teams and in whether the film is initialized on loading or on playing.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Plays a cut-scene with fighters who load their models by themselves.</summary>
public abstract class TestCutscenePlayer : VeskaBehaviour
{
    internal Camera mainCamera = null!;

    int loadedCount;

    /// <summary>Runs until all are there.</summary>
    internal FrameTask Loading { get; private set; } = null!;

    private protected abstract BattleTeamsController Teams { get; }

    /// <summary>
    /// Teams must already answer here, so the fields of the derived class are filled before waking.
    /// The handler is assigned, not added, and replaces an earlier one. With three fighters against
    /// two, Loading waits for five reports.
    /// </summary>
    protected override void Awake()
    {
        List<BattleCharacterController> characters = [.. Teams.Players.CharacterControllers, .. Teams.Enemies.CharacterControllers];
        foreach (var character in characters) character.OnLoadViewModelHandler = _ => loadedCount++;
        Loading = StartTask(Load(characters.Count));
    }

    IEnumerator Load(int count)
    {
        while (loadedCount < count) yield return Wait.NextFrame;
        OnLoaded();
    }

    private protected virtual void OnLoaded() { }

    public abstract void OnPlay();
}

public sealed class TestSkillCutscenePlayer : TestCutscenePlayer
{
    internal BattleSkillCutscenePlayer cutscenePlayer = null!;

    private protected override BattleTeamsController Teams => cutscenePlayer.teamsController;

    /// <summary>
    /// Initializes at each play instead of on loading, with the user, receivers and transition that
    /// were put on the film beforehand.
    /// </summary>
    public override void OnPlay()
    {
        var film = cutscenePlayer;
        film.Initialize(mainCamera, film.teamsController, film.skillUser, film.skillReceivers, film.transition);
        film.Play();
    }
}

public sealed class TestTeamCutscenePlayer : TestCutscenePlayer
{
    internal BattleTeamCutscenePlayer cutscenePlayer = null!;
    internal BattleTeamsController teamsController = null!;

    private protected override BattleTeamsController Teams => teamsController;

    private protected override void OnLoaded() =>
        cutscenePlayer.Initialize(mainCamera, cutscenePlayer.starController, cutscenePlayer.selfTeamController, cutscenePlayer.rivalTeamController);

    public override void OnPlay()
    {
        // The film does not put the main camera's state back; CutsceneTestController makes the
        // camera active again when the film has finished.
        cutscenePlayer.MainCameraActiveStateRevert = false;
        cutscenePlayer.Play();
    }
}

/// <summary>For those that move all of the player's side.</summary>
public sealed class TestMultiCharactersCutscenePlayer : TestCutscenePlayer
{
    internal MultiCharactersCutscenePlayer cutscenePlayer = null!;
    internal BattleTeamsController teamsController = null!;

    private protected override BattleTeamsController Teams => teamsController;

    /// <summary>
    /// Hands over the transforms of the models themselves, which exist only after loading, so this
    /// cannot be done on waking.
    /// </summary>
    private protected override void OnLoaded() =>
        cutscenePlayer.Initialize(mainCamera, teamsController.Players.CharacterControllers.Map(character => character.ViewModelInstance!.Transform));

    public override void OnPlay() => cutscenePlayer.Play();
}
