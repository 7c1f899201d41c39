/*
 * Fills the TutorialBattleController with the words and button lists of the two tutorial battles,
 * one set of lists for stage 1 and one for stage 2. Build makes it for each kind of battle, and
 * the state machine asks GetIsTutorial where a lesson has to go differently. The teams and the
 * skill panel come from the driver, so both must be set there first.
 */
using System.Numerics;
using Engine;

namespace Tessin;

public sealed partial class BattleScene
{
    /// <summary>What is said and what can be touched in the tutorial's two battles.</summary>
    static TutorialBattleController Lessons(SceneObject battle, BattleController driver)
    {
        var lessons = battle.AddComponent<TutorialBattleController>();
        var skills = driver.userUIController.SkillsUI;
        (lessons.battleController, lessons.teamsController, lessons.skillsUIController) = (driver, driver.teamsController, skills);
        lessons.targetButtons = [.. skills.targetsUIController.targetButtons.Select(target => target.GetComponent<Button>()!)];
        var (first, burst) = (skills.skillUIControllers[0].button, skills.BurstUI.button);
        List<Button> others = [.. skills.skillUIControllers.Skip(1).Select(skill => skill.button)];

        // What is said of the panel stands above it.
        var above = new Vector2(0, 540);
        lessons.stage1BeforePlayerActionScenarios = [new(1, "Guides/Battle1Player1", above) { Lit = first.Rect }, new(2, "Guides/Battle1Player2", above)];
        lessons.stage1SkillTapScenarios = [new(1, "Guides/Battle1Skill1") { Lit = skills.targetsUIController.background.Rect }];
        lessons.stage1BeforeEnemyActionScenarios = [new(1, "Guides/Battle1Enemy1") { Lit = driver.userUIController.TurnsUI.mainContainer.RectTransform }];
        lessons.stage1TurnButtons = [new(1, [first], [.. others, burst])];
        lessons.stage1TurnLockEnemyPositions = [new(1, [2], [1, 3, 4])];

        lessons.stage2BeforePlayerActionScenarios = [new(1, "Guides/Battle2Player1"), new(2, "Guides/Battle2Player2", above) { Lit = burst.Rect }];
        // Against stage 1 the burst changes places with the first skill. Between them the two
        // lists name each skill button and the burst once.
        lessons.stage2TurnButtons = [new(2, [burst], [first, .. others])];
        return lessons;
    }
}
