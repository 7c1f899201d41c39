/*
 * Keeps a chosen fighter and a chosen film ready to play, and builds both teams anew for each
 * choice. Every choice, the arrival of the field and the end of a film lead to Prepare, which
 * stops the running preparation and starts PrepareTask. That task loads the film and the models,
 * puts up the teams, creates a tester to wait for the fighters and only then frees the play
 * button. OnPlay hands the stage to the film through the tester; Finish takes it back and prepares
 * again.
 */
using System.Collections;
using Engine;
using Ability = Tessin.SkillAbilities.Abilities.Type;
using Category = Tessin.CharacterModelLoadProfiles.Category;
using Side = Tessin.BattleMember.Type;
using Target = Tessin.SkillAbilities.Targets.Type;

namespace Tessin;

/// <summary>Puts up two teams around whoever one chooses, and plays any cut-scene of hers.</summary>
public sealed class CutsceneTestController : VeskaBehaviour
{
    const int field = 2, battleClothes = 9;

    /// <summary>In the film list: it belongs to nobody alone.</summary>
    const string common = "Common";

    static readonly Performance performance = new(1000, 1000, 1000, 100, 10);

    internal BattleCameraController cameraController = null!;
    internal BattleTeamsController teamsController = null!;
    internal BattleFieldController fieldController = null!;
    internal SceneObject menu = null!;
    internal Button playButton = null!;

    internal CharacterTestSetting.Item star = null!, film = null!;

    /// <summary>
    /// False until the field's callback has run; until then Prepare only locks the button and stops
    /// what is running, and the choice waits in star and film.
    /// </summary>
    bool hasField;
    FrameTask? preparation;
    AbstractCutscenePlayer? player;
    TestCutscenePlayer tester = null!;

    public void ChooseStar(CharacterTestSetting.Item item)
    {
        star = item;
        Prepare();
    }

    /// <summary>For a skill's film the second value says what the skill does, and to whom.</summary>
    public void ChooseFilm(CharacterTestSetting.Item item)
    {
        film = item;
        Prepare();
    }

    protected override void Start()
    {
        playButton.Interactable = false;
        fieldController.Load(field, 1, () =>
        {
            hasField = true;
            Prepare();
        });
    }

    /// <summary>
    /// Locks the button before anything else, since the tester and the film may be replaced while
    /// the task runs. Stopping the earlier task keeps two preparations from putting up teams at
    /// once, so the last choice wins.
    /// </summary>
    void Prepare()
    {
        playButton.Interactable = false;
        preparation?.Stop();
        // Whoever chooses sooner is served when the field has come: nobody is replaced in the midst of a scene.
        if (hasField) preparation = StartTask(PrepareTask());
    }

    IEnumerator PrepareTask()
    {
        var profile = CharacterTestSetting.Dress(star, battleClothes);
        var isHeroine = profile.Category == Category.Character;
        // Only the ending of value2 is compared, so other words may stand before it. A common film
        // is sought by its name alone, any other by the fighter's profile and the name.
        var found = film.value2.EndsWith(common) ? BattleCutsceneController.LoadCommonFilm(film.value) : BattleCutsceneController.LoadFilm(profile, film.value);
        while (!found.HasArrived) yield return Wait.NextFrame;
        // Leaves with the button still locked and the earlier teams still standing; the next
        // choice starts a new preparation.
        if (found.Template == null)
        {
            Overlay.Popup.OpenSimple("確認", "このキャラにはないカットシーンです");
            yield break;
        }
        // The chosen one stands first on her own side, which CreateTester relies on. Whichever
        // side she is on, her rivals are three, so a rival with index 1 exists.
        var ours = Members(Side.Player, isHeroine ? [profile, Heroine(4), Heroine(6)] : [Heroine(1), Heroine(4), Heroine(6)]);
        var theirs = Members(Side.Enemy, isHeroine ? [Monster(3), Monster(1), Monster(5)] : [profile, Monster(1)]);
        // All models are loaded before the old film and teams are touched, so a slow load leaves
        // the former picture standing.
        List<Model> models = [.. ours.Concat(theirs).Select(member => new Model(member.ModelLoadProfile))];
        while (models.Exists(model => !model.IsLoaded)) yield return Wait.NextFrame;

        // Everybody comes anew: the testers count them.
        if (player != null) player.SceneObject.Destroy();
        teamsController.Initialize(new(ours, 0), new(theirs, 0));
        var (players, enemies) = (teamsController.Players, teamsController.Enemies);
        // Pairs by position: the models were made for ours and then theirs, so the fighters must
        // be listed in the same order, players first. The templates have to be there before a
        // fighter's Start loads her model from them.
        foreach (var (fighter, model) in players.CharacterControllers.Concat(enemies.CharacterControllers).Zip(models)) model.Give((TestCharacterController)fighter);
        player = found.Template.Instantiate().GetComponent<AbstractCutscenePlayer>()!;
        // Its cameras wait for its beginning.
        foreach (var camera in player.GetComponentsInChildren<Camera>()) camera.Enabled = false;
        player.OnFinishHandler = () => WaitAction(1, Finish);
        // The sides are swapped for a monster, so that "own" is the side of the chosen one in
        // either case.
        tester = isHeroine ? CreateTester(players, enemies) : CreateTester(enemies, players);
        // Ends when each fighter has reported her model and the tester has done what it does on
        // loading. Playing earlier would find fighters without a body.
        yield return tester.Loading;
        foreach (var fighter in players.CharacterControllers) fighter.PlayBattleFacial();
        cameraController.SetPanel(true);
        playButton.Interactable = true;
    }

    static CharacterModelLoadProfile Heroine(long id) => new(Category.Character, [id, battleClothes, battleClothes]);
    static CharacterModelLoadProfile Monster(long id) => new(Category.Monster, [id, 1]);

    /// <summary>
    /// Places count from 1 in the order of the profiles. The element is the remainder of the
    /// model's number by 5, so a ModelId of 6 gives element 1 and a ModelId of 5 gives 0.
    /// </summary>
    static List<BattleMember> Members(Side side, CharacterModelLoadProfile[] profiles) =>
        [.. profiles.Select((profile, i) => new BattleMember(profile, side, -1, i + 1, (Elements.Type)(profile.ModelId % 5), 1, performance, []))];

    /// <summary>The first of her side is the one who was chosen.</summary>
    TestCutscenePlayer CreateTester(BattleTeamController own, BattleTeamController rival)
    {
        var she = own.CharacterControllers[0];
        switch (player)
        {
            case BattleSkillCutscenePlayer skill:
                // The text is split at commas: the first word names the ability, the second the
                // target. Both must be names of their enums, and a text without a comma has no
                // second word to read.
                var words = film.value2.Split(',');
                (skill.teamsController, skill.skillUser) = (teamsController, she);
                // A target without a line of its own falls to the last one and hits a single
                // rival, the second in her team.
                skill.skillReceivers = Enum<Target>.Parse(words[1]) switch
                {
                    Target.Self => [she],
                    Target.SelfTeam => own.CharacterControllers,
                    Target.RivalTeam => rival.CharacterControllers,
                    _ => [rival.CharacterControllers[1]],
                };
                skill.transition = Hit(she, Enum<Ability>.Parse(words[0]), skill.skillReceivers);
                return Create<TestSkillCutscenePlayer>(tester => tester.cutscenePlayer = skill);
            case BattleTeamCutscenePlayer team:
                (team.starController, team.selfTeamController, team.rivalTeamController) = (she, own, rival);
                return Create<TestTeamCutscenePlayer>(tester => (tester.cutscenePlayer, tester.teamsController) = (team, teamsController));
            // Whatever is neither a skill's nor a team's film must be a
            // MultiCharactersCutscenePlayer, or the cast throws.
            default:
                return Create<TestMultiCharactersCutscenePlayer>(tester => (tester.cutscenePlayer, tester.teamsController) = ((MultiCharactersCutscenePlayer)player!, teamsController));
        }

        // It wakes when it knows its film, and goes with it.
        TestCutscenePlayer Create<T>(Action<T> wire) where T : TestCutscenePlayer, new() => new Template("Tester", parent =>
        {
            var tester = new SceneObject("Tester", parent).AddComponent<T>();
            tester.mainCamera = cameraController.Camera;
            // The tester's Awake asks for the teams through these fields, so they are filled while
            // the template is still being built.
            wire(tester);
            return tester.SceneObject;
        }).Instantiate(player!.Transform).GetComponent<T>()!;
    }

    /// <summary>Everybody is hit hard, so that the camera shakes.</summary>
    static SimulatedSkillTransition Hit(BattleCharacterController user, Ability ability, List<BattleCharacterController> receivers)
    {
        // One ability with one critical hit for each receiver; the ability is told their number
        // beforehand, so both must come from the same list.
        var (result, outcome) = (new SimulatedSkillTransition(user), new SimulatedAbilityTransition(ability, receivers.Count));
        foreach (var receiver in receivers) outcome.AddTargetTransition(receiver, [new(receiver.Member) { isCritical = true }]);
        result.AddTransition(outcome);
        return result;
    }

    public void OnPlay()
    {
        cameraController.SetPanel(false);
        (menu.Active, cameraController.IsInAnimation) = (false, true);
        // Films whose name begins with "Special", and MemorialBurst, change the field. Finish sets
        // the normal mode after every film, whether it was changed or not.
        if (film.value.StartsWith("Special") || film.value == "MemorialBurst") fieldController.ChangeForSpecialAttackMode();
        tester.OnPlay();
    }

    /// <summary>
    /// Gives the menu and the camera back and undoes the field's change, then prepares the same
    /// choice again: the next play gets new fighters and a new copy of the film.
    /// </summary>
    void Finish()
    {
        (menu.Active, cameraController.IsInAnimation, cameraController.SceneObject.Active) = (true, false, true);
        cameraController.Reset();
        fieldController.ChangeForNormalMode();
        Prepare();
    }

    /// <summary>What a fighter is made of.</summary>
    sealed class Model
    {
        Template? head, body, weapon;
        /// <summary>
        /// Stands at 1 until the last load has answered and goes to 0 in one step; it does not
        /// count the single templates.
        /// </summary>
        int missing = 1;

        public bool IsLoaded => missing == 0;

        public Model(CharacterModelLoadProfile profile)
        {
            // A monster needs one load. For a heroine the weapon is asked for after head and
            // clothes have come, and missing is cleared last, so IsLoaded does not turn true with
            // a template still unset.
            if (profile.Category == Category.Monster) MonsterPartsResourcesManager.Instance.LoadViewModel(profile, found => (body, missing) = (found, 0));
            else CharacterPartsResourcesManager.Instance.LoadViewModel(profile, (hers, clothes) =>
                WeaponResourcesManager.Instance.LoadViewModel(profile.CharacterId, found =>
                {
                    head = hers;
                    body = clothes;
                    weapon = found;
                    missing = 0;
                }));
        }

        /// <summary>
        /// Copies the member's profile too, because the fighter's own ModelLoadProfile answers from
        /// that field and not from her member.
        /// </summary>
        public void Give(TestCharacterController fighter)
        {
            fighter.modelLoadProfile = fighter.Member.ModelLoadProfile;
            (fighter.headTemplate, fighter.bodyTemplate, fighter.weaponTemplate) = (head, body, weapon);
        }
    }
}
