/*
 * Plays each battle drawn by chance twice, by BattleFlow alone and in the Battle scene, and
 * compares the wave, the turn, and everybody's HP and damage. Draw makes the situation from a seed
 * and it is saved once; both runs take it from there. They can agree only if they draw the same
 * random numbers in the same order, so each sets RandomUtils.Random from the seed before it
 * begins, and RulesDice keeps the screen's own draws out of that sequence.
 */
using Engine;
using Tessin.Show;

namespace Tessin.PlayTests;

/// <summary>
/// Whole battles of chance teams by auto mode, in the scene itself but without drawing: each must end as the rules alone end it.
/// BATTLES=200 plays more of them.
/// </summary>
public class BattleTrials : PlayTest
{
    /// <summary>Seconds of the game in each step.</summary>
    const float step = 0.2f;

    [DrawnFact]
    public void Chance_battles_end_in_the_scene_as_by_the_rules()
    {
        // Four battles unless told otherwise; a value that isn't a number throws. Seeds count up
        // from 1, so a longer run repeats the battles of a shorter one first, and a seed named in
        // a failure can be reached again.
        var count = int.Parse(Environment.GetEnvironmentVariable("BATTLES") ?? "4");
        PlayAt("Home", player =>
        {
            var options = ApplicationComponentManager.Get<UserOptions>();
            // Nobody taps in PlayInScene, so the scene has to choose by itself, as Think does for
            // the rules.
            options.ChangeBattleAutoMode(true);
            options.ChangeBattleSpeed(3);
            var stages = new WorldFolder(World).Rows<StageBattle>().ToList();
            var cards = ApplicationComponentManager.Get<CharacterCards>().FindAll();
            for (var seed = 1; seed <= count; seed++)
            {
                SceneComponentManager.Get<BattleSituations>().Save(Draw(new(seed), stages, cards));
                var expected = PlayByRules(SceneComponentManager.Get<BattleSituations>().LoadOrException(), seed);
                var seen = PlayInScene(player, seed);
                Assert.True(expected == seen, $"Battle {seed}: {expected} by the rules, {seen} in the scene.");
            }
        });
    }

    static string PlayByRules(BattleSituation situation, int seed)
    {
        RandomUtils.Random = new(seed);
        var flow = new BattleFlow(situation);
        flow.SetUp();
        while (true)
            switch (flow.Judge())
            {
                case BattleFlow.Outcome.GoesOn:
                    // A lost turn is ended like any other, and the defeated are removed before the
                    // next Judge.
                    var (actor, isLost) = flow.StartTurn();
                    if (isLost) flow.LoseTurn(actor);
                    else flow.Act(actor, flow.Think(actor));
                    flow.EndTurn(actor);
                    flow.RemoveDefeated();
                    break;
                case BattleFlow.Outcome.WaveCleared:
                    flow.StartNextWave();
                    break;
                default:
                    // Every outcome but the two above ends the battle.
                    return Describe(situation);
            }
    }

    static string PlayInScene(Player player, int seed)
    {
        // In place before the scene loads, so that its first draw is already the seed's first.
        RandomUtils.Random = new RulesDice(seed);
        Scenes.Load("Battle");
        var steps = SceneObject.FindFirst<BattleController>()!.fsm;
        // The limit is in real time, as game time runs on by 0.2 seconds a step even if the battle
        // hangs. The text returned then can't equal the expected one, so the test fails and names
        // the state.
        for (var end = DateTime.UtcNow.AddMinutes(5); steps.CurrentState is not ("Win" or "Lose"); Loop.Step(step, seen: false))
        {
            player.Check();
            if (DateTime.UtcNow > end) return $"nothing: it stands still in {steps.CurrentState}, {Describe(Situation)}";
        }
        return Describe(Situation);
    }

    static BattleSituation Situation => SceneComponentManager.Get<BattleSituations>().LoadOrException();

    /// <summary>
    /// One line to compare, such as "wave 2, turn 14, 120/300 0/85". Enemies of earlier waves
    /// aren't in it.
    /// </summary>
    static string Describe(BattleSituation situation) =>
        $"wave {situation.CurrentWaveNo}, turn {situation.CTBQueue!.ForwardCount}, {string.Join(" ", situation.PlayerTeam.Members.Concat(situation.CurrentWave.EnemyTeam.Members).Select(member => $"{member.CurrentHp}/{member.TotalDamage}"))}";

    /// <summary>One to four cards of one level against the waves of a stage.</summary>
    static BattleSituation Draw(Random random, List<StageBattle> stages, List<CharacterCard> cards)
    {
        // Upper bounds are excluded: levels go from 5 to 59, and the team below has one to four
        // cards. The order of the draws matters, since another order gives each seed another
        // battle.
        var (stage, level) = (stages[random.Next(stages.Count)], random.Next(5, 60));
        // GetItems may pick the same card more than once. Places count from 1.
        var team = random.GetItems([.. cards], random.Next(1, 5)).Select((card, index) => Samples.FighterOf(card, level, index + 1));
        return new(random.Next(2, 12), 1, "TESSIN_BGM03", "腕試し", new([.. team], 0), BattleWave.CreateFrom(stage.Waves));
    }

    /// <summary>The battle's worker throws the same dice as the rules alone; what the screen draws by chance has others.</summary>
    sealed class RulesDice(int seed) : Random
    {
        readonly Random rules = new(seed), screen = new(0);

        /// <summary>
        /// Chosen by thread at each draw: the main thread gets the screen's dice, any other the
        /// seeded ones.
        /// </summary>
        Random Own => MainThread.IsCurrent ? screen : rules;

        /// <summary>
        /// These two forms lead to the pair above. Rules that draw by another method of Random need
        /// an override here too.
        /// </summary>
        public override int Next(int minValue, int maxValue) => Own.Next(minValue, maxValue);
        public override double NextDouble() => Own.NextDouble();
    }
}
