/*
 * Builds the scene that the interface tests run on: two team controllers with three-part templates
 * (fighter, target mark, formation), a camera and a UserUIController on top. The constructor takes
 * finished teams, fills in both sides, initializes them and only then builds the interface, which
 * is handed the teams controller. The static helpers make the members and skills those teams
 * consist of, so a test creates its teams first and the stage second.
 */
using Engine;
using static Tessin.SkillAbilities;
using Category = Tessin.CharacterModelLoadProfiles.Category;
using Element = Tessin.Elements.Type;

namespace Tessin.Tests;

/// <summary>A battle's interface over a small battle, without its models.</summary>
sealed class HudStage
{
    public readonly BattleTeamsController Teams;
    public readonly UserUIController Hud;

    public HudStage(BattleTeam players, BattleTeam enemies)
    {
        Teams = new SceneObject("Teams").AddComponent<BattleTeamsController>();
        (Teams.playersController, Teams.enemiesController) = (Side<BattlePlayersController>(), Side<BattleEnemiesController>());
        // Both sides must be assigned by now; the loop below relies on the character controllers
        // that exist after this call.
        Teams.Initialize(players, enemies);
        // What is seen of a fighter hangs on its measures.
        foreach (var view in (BattleCharacterController[])[.. Teams.Players.CharacterControllers, .. Teams.Enemies.CharacterControllers])
            typeof(AbstractCharacterController).GetProperty(nameof(view.ViewModelDetailProfile))!.SetValue(view, view.SceneObject.AddComponent<ModelDetailProfile>());
        // A main camera that is already there is reused, so a second one is made only when none is
        // found.
        var camera = Camera.Main ?? SceneObject.Create<Camera>("Camera");
        Hud = new Template("Hud", _ => UserUIController.Build(Teams, camera, "Fighter").SceneObject).Instantiate().GetComponent<UserUIController>()!;
    }

    /// <summary>
    /// Every part is an empty object with just the components it needs: the collider is what tests
    /// check to see whether a fighter can be touched.
    /// </summary>
    static T Side<T>() where T : BattleTeamController, new()
    {
        var side = SceneObject.Create<T>(typeof(T).Name);
        side.characterTemplate = new("Fighter", parent =>
        {
            var fighter = new SceneObject("Fighter", parent).AddComponent<BattleCharacterController>();
            fighter.SceneObject.AddComponent<BoxCollider>();
            fighter.targetMarkTemplate = TargetMarkUIController.Template;
            return fighter.SceneObject;
        });
        side.targetMarkTemplate = new("Mark", parent => new("Mark", parent));
        side.formationSettings = [new("", new("Formation", parent =>
        {
            var formation = new SceneObject("Formation", parent).AddComponent<BattleFormationController>();
            // Four places, so positions 1 to 4 have somewhere to stand even when a team has three
            // members.
            formation.positions = [.. Enumerable.Range(0, 4).Select(_ => new SceneObject("Position", formation.Transform).Transform)];
            return formation.SceneObject;
        }))];
        return side;
    }

    public static BattleMember Heroine(int position, params FixedSkill[] skills) =>
        new(new(Category.Character, [1, 1, 1]), BattleMember.Type.Player, 1, position, Element.Fire, 40, new(1000, 500, 400, 100, 100), BattleSkill.CreateFrom([.. skills]));

    /// <summary>
    /// Differs from a heroine in having no skills, and in the fourth of its five values, 90 against
    /// 100.
    /// </summary>
    public static BattleMember Monster(int position, Element element = Element.Fire) =>
        new(new(Category.Monster, [1, 1]), BattleMember.Type.Enemy, -1, position, element, 24, new(1000, 500, 400, 90, 100), []);

    public static FixedSkill Skill(Targets.Type target, Abilities.Type ability = Abilities.Type.Attack, int recast = 0) => SampleBattles.Skill(1, recast, SampleBattles.Ability(ability, target));
}
