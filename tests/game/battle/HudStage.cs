using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;
using Element = Tessin.Elements.Type;

namespace Tessin.Tests;

/// A battle's interface over a small battle: four heroines against three enemies, without their models.
sealed class HudStage
{
    public readonly BattleTeam Players, Enemies;
    public readonly BattleTeamsController Teams;
    public readonly UserUIController Hud;

    public HudStage(BattleTeam players, BattleTeam enemies)
    {
        (Players, Enemies) = (players, enemies);
        Teams = new SceneObject("Teams").AddComponent<BattleTeamsController>();
        (Teams.playersController, Teams.enemiesController) = (Side<BattlePlayersController>(), Side<BattleEnemiesController>());
        Teams.Initialize(players, enemies);
        var camera = Camera.Main ?? SceneObject.Create<Camera>("Camera");
        Hud = new Template("Hud", _ => UserUIController.Build(Teams, camera, "Fighter").SceneObject).Instantiate().GetComponent<UserUIController>()!;
    }

    static T Side<T>() where T : BattleTeamController, new()
    {
        var side = SceneObject.Create<T>(typeof(T).Name);
        side.characterTemplate = new("Fighter", parent => new SceneObject("Fighter", parent).AddComponent<BattleCharacterController>().SceneObject);
        side.targetMarkTemplate = new("Mark", parent => new("Mark", parent));
        side.formationSettings = [new("", new("Formation", parent =>
        {
            var formation = new SceneObject("Formation", parent).AddComponent<BattleFormationController>();
            formation.positions = [.. Enumerable.Range(0, 4).Select(_ => new SceneObject("Position", formation.Transform).Transform)];
            return formation.SceneObject;
        }))];
        return side;
    }

    public static BattleMember Heroine(int position, Element element, long card = 0, params FixedSkill[] skills) =>
        new(new(Category.Character, [position, 1, 1]), BattleMember.Type.Player, card == 0 ? position : card, position, element, 46 + position, new(1000, 500, 400, 100, 100, []), BattleSkill.CreateFrom([.. skills]));

    public static BattleMember Monster(int position, Element element, int model = 3) =>
        new(new(Category.Monster, [model, 1]), BattleMember.Type.Enemy, -1, position, element, 24, new(1000, 500, 400, 90, 100, []), BattleSkill.CreateFrom([SampleBattles.Skill(9, 0, SampleBattles.Ability(SkillAbilities.Abilities.Type.Attack, SkillAbilities.Targets.Type.RivalTeamMember))]));
}
