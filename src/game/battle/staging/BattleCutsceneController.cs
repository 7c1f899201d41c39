/*
 * Loads the battle's films, plays them and cleans up after them. A loader gives back a Film at
 * once, a coroutine waits until it has arrived, and Make turns it into a player or, with a note in
 * the log, into null. Each caller has a way on without a player, usually a short wait, so that
 * onFinish is reached all the same. Beginnings end in Open, which restores the battle view, while
 * the films of winner and loser are handed over to the caller with their last picture standing.
 */
using System.Collections;
using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;

namespace Tessin;

/// <summary>
/// Stages what fighters do as little films: their skills, and how a battle begins and ends. A film that can't be had is
/// noted and left out; the battle goes on.
/// </summary>
public sealed partial class BattleCutsceneController : VeskaCutsceneController
{
    /// <summary>
    /// Each serves both as the length of the fade and as the time before a film's end at which the
    /// white begins.
    /// </summary>
    const float flashSeconds = 0.5f, burstFlashSeconds = 0.3f;

    internal BattleFieldController fieldController = null!;
    internal BattleTeamsController teamsController = null!;
    internal SkillCaptionController skillCaptionController = null!;
    internal SkillCutInController skillCutInController = null!;
    internal MemorialBurstCutInController memorialBurstCutInController = null!;
    internal ImageAddFade flashFade = null!;

    CharacterCards characterCards = null!;
    CharacterParts characterParts = null!;

    /// <summary>
    /// The skills look up cards and clothes here, so none that needs them can be played before
    /// Start has run.
    /// </summary>
    protected override void Start() => (characterCards, characterParts) = (ApplicationComponentManager.Get<CharacterCards>(), ApplicationComponentManager.Get<CharacterParts>());

    public static BattleCutsceneController Build(SceneObject battle, VeskaCameraController camera, BattleTeamsController teams, BattleFieldController field)
    {
        var films = battle.AddComponent<BattleCutsceneController>();
        (films.cameraController, films.teamsController, films.fieldController) = (camera, teams, field);
        films.skillCaptionController = SkillCaptionController.Build(battle);
        (films.skillCutInController, films.memorialBurstCutInController) = (SkillCutInController.Build(), MemorialBurstScreens.Build());
        // Over the picture and its captions, under popups.
        var light = Ui.Screen("Flash", order: 7).Surface(Color.White).Cover();
        // The white lies over the whole screen even while it is clear, and would otherwise catch
        // the touches meant for what is below.
        light.TakesTouches = false;
        films.flashFade = battle.AddComponent<ImageAddFade>();
        films.flashFade.fadeImage = light;
        return films;
    }

    // Films

    /// <summary>A film that somebody asked for. The answer may be that there is none.</summary>
    internal sealed class Film
    {
        /// <summary>
        /// Kept apart from Template, because a null there can mean both that the answer is still to
        /// come and that there is no film.
        /// </summary>
        public bool HasArrived { get; private set; }
        public Template? Template { get; private set; }

        /// <summary>
        /// Handed to the loaders as their callback. Null counts as an answer too and ends the wait.
        /// </summary>
        public void Take(Template? template) => (Template, HasArrived) = (template, true);
    }

    /// <summary>From whoever it belongs to.</summary>
    internal static Film LoadFilm(CharacterModelLoadProfile profile, string name)
    {
        // Returned before it is filled, so whoever takes it has to wait for HasArrived before
        // calling Make.
        var film = new Film();
        if (profile.Category == Category.Character) CharacterResourcesManager.Instance.LoadCutscene(profile.CharacterId, name, film.Take);
        else if (profile.Category == Category.Monster) MonsterPartsResourcesManager.Instance.LoadCutscene(profile, name, film.Take);
        else throw new InvalidOperationException($"unsupported category: {profile.Category}");
        return film;
    }

    internal static Film LoadCommonFilm(string name)
    {
        var film = new Film();
        CommonEffectResourcesManager.Instance.LoadCutscene(name, film.Take);
        return film;
    }

    /// <summary>Null, and a note, when it can't be played.</summary>
    T? Make<T>(Film film, string name) where T : AbstractCutscenePlayer
    {
        // Asked for right before playing, since the camera may have gone into another scene while
        // the film was loading.
        if (film.Template != null && !cameraController.IsInAnimation) return film.Template.Instantiate().GetComponent<T>();
        Log.Error(film.Template == null ? $"There is no cut-scene '{name}'." : $"The cut-scene '{name}' was left out: the camera is in another one.");
        return null;
    }

    /// <summary>Whether the beginning or end of a battle still waits for its film.</summary>
    public bool IsFetching { get; private set; }

    IEnumerator Fetch(Film film)
    {
        // Only beginnings and ends wait through here. Skills wait in loops of their own and leave
        // the flag as it is.
        IsFetching = true;
        while (!film.HasArrived) yield return Wait.NextFrame;
        IsFetching = false;
    }

    // The guarded play: one scene at a time has the camera.

    public void PlaySkillCutscene(BattleSkillCutscenePlayer cutscenePlayer, BattleCharacterController skillUser, List<BattleCharacterController> skillReceivers,
        SimulatedSkillTransition transition, bool mainCameraActiveStateRevert, Action? onStart, Action? onFinish) =>
        Play(cutscenePlayer, () => cutscenePlayer.Initialize(cameraController.Camera, teamsController, skillUser, skillReceivers, transition), mainCameraActiveStateRevert, onStart, onFinish);

    public void PlayTeamCutscene(BattleTeamCutscenePlayer cutscenePlayer, BattleCharacterController starController, BattleTeamController selfTeamController,
        BattleTeamController rivalTeamController, bool mainCameraActiveStateRevert, Action? onStart, Action? onFinish) =>
        Play(cutscenePlayer, () => cutscenePlayer.Initialize(cameraController.Camera, starController, selfTeamController, rivalTeamController), mainCameraActiveStateRevert, onStart, onFinish);

    /// <summary>
    /// The initialization is passed on as an action and not run here. The flag is set after
    /// Initialize, so that the value given here is the one that stays.
    /// </summary>
    void Play(BattleCutscenePlayer player, Action initialize, bool mainCameraActiveStateRevert, Action? onStart, Action? onFinish) => Play(player, () =>
    {
        initialize();
        player.MainCameraActiveStateRevert = mainCameraActiveStateRevert;
    }, null, onStart, onFinish);

    // Beginnings and ends

    /// <summary>Seconds after which the driver shows its captions. Without a film the battle waits for them all the same.</summary>
    const float battleStartSeconds = 2.5f, bossStartSeconds = 2, waveStartSeconds = 0.5f, winSeconds = 3, loseSeconds = 1;

    /// <summary>
    /// The seconds count only if there is no film: 2.5 when a player's fighter opens the battle, 2
    /// otherwise. Either way Open ends it, with the copy or with null.
    /// </summary>
    public void PlayBattleStart(BattleCharacterController characterController, Action onFinish) =>
        StartTask(PlayTeam(LoadFilm(characterController.ModelLoadProfile, "BattleStart"), "BattleStart", characterController,
            characterController.Member.IsPlayer ? battleStartSeconds : bossStartSeconds, null, copy => Open(copy, onFinish)));

    public void PlayWaveStart(List<BattleCharacterController> players, Action onFinish)
    {
        const string name = "WaveStartCutscene";
        StartTask(Stage());

        IEnumerator Stage()
        {
            var film = LoadCommonFilm(name);
            // Waits here, so that Make below finds an answer and takes a missing template as no
            // film.
            yield return Fetch(film);
            if (Make<MultiCharactersCutscenePlayer>(film, name) is { } player) Play(player, players, teamsController.StatusUIFadeOutNow, () => Open(player.SceneObject, onFinish));
            else
            {
                // Takes the place of the film, after which Open runs as it would have done, only
                // with nothing to destroy.
                yield return Wait.Seconds(waveStartSeconds);
                Open(null, onFinish);
            }
        }
    }

    /// <summary>
    /// The common end of all beginnings. Status displays and camera are back before onFinish hands
    /// over to the battle.
    /// </summary>
    void Open(SceneObject? copy, Action onFinish)
    {
        if (copy != null) copy.Destroy();
        teamsController.StatusUIFadeIn();
        cameraController.Reset();
        onFinish();
    }

    /// <summary>Its last picture stays.</summary>
    public void PlayWinner(BattleCharacterController finisher, Action<SceneObject?> onFinish) =>
        StartTask(PlayTeam(LoadFilm(finisher.ModelLoadProfile, "AppealWinner"), "AppealWinner", finisher, winSeconds, finisher.PlayBattleFacial, onFinish, stays: true));

    /// <summary>
    /// The film is the same for everyone; the finisher only decides which team is her own and which
    /// the rival.
    /// </summary>
    public void PlayLoser(BattleCharacterController finisher, Action<SceneObject?> onFinish) =>
        StartTask(PlayTeam(LoadCommonFilm("LoserCutscene"), "LoserCutscene", finisher, loseSeconds, null, onFinish, stays: true));

    /// <summary>
    /// With stays set, the camera's active state isn't reverted at the end. The copy always goes to
    /// onFinish, which has to destroy it when its picture is no longer wanted.
    /// </summary>
    IEnumerator PlayTeam(Film film, string name, BattleCharacterController star, float captionSeconds, Action? onStart, Action<SceneObject?> onFinish, bool stays = false)
    {
        yield return Fetch(film);
        if (Make<BattleTeamCutscenePlayer>(film, name) is { } player)
            PlayTeamCutscene(player, star, teamsController.GetTeamController(star.Member), teamsController.GetRivalTeamController(star.Member), !stays, () =>
            {
                // Comes only with a film. Without one neither this nor the fading of the status
                // displays takes place.
                onStart?.Invoke();
                teamsController.StatusUIFadeOutNow();
            }, () => onFinish(player.SceneObject));
        else
        {
            yield return Wait.Seconds(captionSeconds);
            // Null tells the caller that no picture is standing and there is nothing to destroy.
            onFinish(null);
        }
    }
}
