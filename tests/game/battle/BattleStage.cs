/*
 * Prepares what the battle scene loads and steers it for the tests built on it. The constructor
 * registers tables, bundles, effects and the scene itself; Begin then saves a situation, loads the
 * scene and calls Go, which steps the loop until the driver's state machine reaches a named step.
 * Driver and View work only once the scene is loaded. Dispose resets the static state that tests
 * or the constructor have changed.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>The battle's own screen: fighters of a few bones on an empty field, without films. Turns go by themselves.</summary>
public abstract class BattleStage : CardTest
{
    /// <summary>
    /// Field initialisers run before any constructor body, so these fighters are built before
    /// BattleLookups.Current is set.
    /// </summary>
    protected readonly BattleMember heroine = HudStage.Heroine(1, SampleBattles.Skill(1, 0, SampleBattles.Ability(SkillAbilities.Abilities.Type.Attack, SkillAbilities.Targets.Type.RivalTeamMember))),
        friend = HudStage.Heroine(2, SampleBattles.Skill(1, 0, SampleBattles.Ability(SkillAbilities.Abilities.Type.Attack, SkillAbilities.Targets.Type.RivalTeamMember))),
        monster = HudStage.Monster(1), other = HudStage.Monster(2);

    /// <summary>
    /// Searched at each use, so it follows a newly loaded scene; null before Begin.
    /// </summary>
    protected static BattleController Driver => SceneObject.FindFirst<BattleController>()!;
    protected static BattleCharacterController View(BattleMember member) => Driver.teamsController.GetCharactersController(member);

    protected BattleStage()
    {
        ComponentTypes.Register(typeof(GameManager).Assembly);
        BattleLookups.Current = SampleBattles.Lookups;
        SceneComponentManager.Get<SystemConfigurations>().Save(new());
        StoryAssets.Write([1], [1], [1], []);
        Bundle("personal/character_cards/0000000001", b =>
        {
            b.AddTexture("CardImage", Png());
            b.AddText("BattleCardPosition", """{"snapshotPosition":{"offsetX":0.25,"offsetY":-0.5,"zoom":2}}""");
        });
        // Two fields, each with its parts and a scene. Field 1 becomes
        // "personal/fields/0001/field0001_01" with the scene "Field0001_01"; the four digits must
        // agree in both.
        foreach (var field in (int[])[0, 1])
        {
            foreach (var part in (string[])["models", "textures"]) Bundle($"personal/fields/{field:D4}/{part}", b => b.AddText("none", ""));
            Bundle($"personal/fields/{field:D4}/field{field:D4}_01", b => b.AddScene($"Field{field:D4}_01", root => { }));
        }
        Bundle("common/effects/0001", b => b.AddText("none", ""));
        Bundle("common/effects/0002", b =>
        {
            foreach (var name in (string[])["BadStatusSleep", "BadStatusPoison", "BadStatusParalysis"]) b.AddTemplate(name, root => { });
        });
        foreach (var name in (string[])["StandBy", "Terminate", "TeamMark", "Treasure1", "Treasure2", "Treasure3", "TreasureGold", "Win"])
            Resources.Register("Effects/" + name, () => new Template(name, parent => new(name, parent)));
        // Begin loads the scene by this name.
        Engine.Scenes.Register<BattleScene>("Battle");
        // Whoever is last to go needs no gauge.
        ApplicationComponentManager.Get<UserOptions>().ChangeBattleAutoMode(true);
    }

    /// <summary>Goes on until a step begins.</summary>
    protected void Begin(string until, Action<BattleSituation>? change = null)
    {
        var situation = new BattleSituation(1, 1, "TESSIN_BGM03", "戦い", new([heroine, friend], 0), [new BattleWave(1, new([monster, other], 0))]);
        // Changes must be made before the situation is saved, because the scene starts from what
        // was saved.
        change?.Invoke(situation);
        SceneComponentManager.Get<BattleSituations>().Save(situation);
        Engine.Scenes.Load("Battle");
        Go(until);
    }

    /// <summary>
    /// Returns at once if the step is already reached; otherwise it gives up after 3000 steps of
    /// 0.05, which are 150 seconds of game time. The short sleep gives the worker thread real time
    /// to finish. A logged exception, even one from before the call, fails the test with its stack
    /// trace instead of letting it run into the limit.
    /// </summary>
    protected void Go(string step)
    {
        for (var i = 0; i < 3000 && Driver.fsm.CurrentState != step; i++)
        {
            Loop.Step(0.05f);
            Thread.Sleep(1);
            Assert.Equal("", string.Join("\n", Logged.Where(entry => entry.Kind == LogKind.Exception).Select(entry => entry.StackTrace)));
        }
        // After the limit this names the step in which the battle got stuck.
        Assert.Equal(step, Driver.fsm.CurrentState);
    }

    public override void Dispose()
    {
        // The random source and the lookups are static and would otherwise reach into the next
        // test.
        RandomUtils.Random = new();
        BattleLookups.Current = null;
        base.Dispose();
    }
}
