/*
 * Holds the player's and the enemy's team controller, picks one of them by a member's type, and
 * passes shared calls on to both. `Initialize` comes first; `InitializeEnemies` alone swaps the
 * enemies for a later wave. `LoadViewModels` then starts a task that loads whichever side's flag
 * is still down and calls back once both are up.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Both sides of a battle as they stand on the field.</summary>
public sealed class BattleTeamsController : Behaviour
{
    internal BattlePlayersController playersController = null!;
    internal BattleEnemiesController enemiesController = null!;

    /// <summary>
    /// Lowered when a side gets a new team, raised only by that side's `OnLoadViewModels`. The
    /// loading task waits on them without a limit.
    /// </summary>
    bool playerModelsLoaded, enemyModelsLoaded;

    public BattlePlayersController Players => playersController;
    public BattleEnemiesController Enemies => enemiesController;

    public void Initialize(BattleTeam playerTeam, BattleTeam enemyTeam)
    {
        playerModelsLoaded = false;
        Players.Initialize(playerTeam);
        Players.OnLoadViewModels = () => playerModelsLoaded = true;
        InitializeEnemies(enemyTeam);
    }

    /// <summary>For a new wave.</summary>
    public void InitializeEnemies(BattleTeam enemyTeam)
    {
        // The players' flag is left alone, so after a wave change the next loading skips them and
        // fetches only the enemies.
        enemyModelsLoaded = false;
        Enemies.Initialize(enemyTeam);
        Enemies.OnLoadViewModels = () => enemyModelsLoaded = true;
    }

    public BattleTeamController GetTeamController(BattleMember m) => Side(m, Players, Enemies);
    /// <summary>
    /// The same choice with the sides swapped: an enemy's rival is `Players`.
    /// </summary>
    public BattleTeamController GetRivalTeamController(BattleMember m) => Side(m, Enemies, Players);
    public BattleTeam GetTeam(BattleMember m) => GetTeamController(m).Team;
    public BattleTeam GetRivalTeam(BattleMember m) => GetRivalTeamController(m).Team;
    public BattleCharacterController GetCharactersController(BattleMember m) => GetTeamController(m).GetCharacterController(m);

    /// <summary>
    /// The order of the last two arguments decides between own side and rival, so both callers must
    /// keep theirs. A member of another type throws.
    /// </summary>
    static BattleTeamController Side(BattleMember m, BattleTeamController ofPlayer, BattleTeamController ofEnemy) => m.MemberType switch
    {
        BattleMember.Type.Player => ofPlayer,
        BattleMember.Type.Enemy => ofEnemy,
        _ => throw new InvalidOperationException("unsupported character type."),
    };

    public void LoadViewModels(Action callback) => StartTask(LoadViewModelsTask(callback));

    /// <summary>What is there already isn't loaded again.</summary>
    public IEnumerator LoadViewModelsTask(Action callback)
    {
        if (!playerModelsLoaded) Players.LoadViewModels();
        while (!playerModelsLoaded) yield return Wait.NextFrame;
        // Starts only after the players are in. With both flags up the task never waits and goes
        // straight to the callback.
        if (!enemyModelsLoaded) Enemies.LoadViewModels();
        while (!enemyModelsLoaded) yield return Wait.NextFrame;
        callback();
    }

    // Each of these answers the views that it changed, so that the same ones can be put back.

    public List<BattleCharacterController> ShowCharacters(IReadOnlyCollection<BattleCharacterController> characters) =>
        [.. Enemies.ShowCharacters(characters), .. Players.ShowCharacters(characters)];
    public List<BattleCharacterController> ShowIgnoreCharacters(IReadOnlyCollection<BattleCharacterController> characters) =>
        [.. Enemies.ShowIgnoreCharacters(characters), .. Players.ShowIgnoreCharacters(characters)];
    public List<BattleCharacterController> HideIgnoreCharacters(IReadOnlyCollection<BattleCharacterController> characters) =>
        [.. Enemies.HideIgnoreCharacters(characters), .. Players.HideIgnoreCharacters(characters)];

    public void StatusUIFadeOutNow()
    {
        Players.StatusUIFadeOutNow();
        Enemies.StatusUIFadeOutNow();
    }

    public void StatusUIFadeIn()
    {
        Players.StatusUIFadeIn();
        Enemies.StatusUIFadeIn();
    }
}
