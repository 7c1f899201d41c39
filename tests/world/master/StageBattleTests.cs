/*
 * Plays chance teams against the stages' waves and demands that each battle ends and that each
 * stage is won at least once. The number of the round chooses the stage, seeds the team and goes
 * into the battle. Another test reads the monsters' skills without playing.
 */
using Tessin.Tests;

namespace Tessin.World.Tests;

/// <summary>The stages' enemies against the heroines' cards.</summary>
[Collection("battles")]
public class StageBattleTests
{
    readonly Trials trials = new();
    readonly List<StageBattle> stages = [.. Battles.All()];
    readonly List<CharacterCard> cards = MasterSteps.Rows<CharacterCard>();
    readonly ILookup<int, CharacterCardLevel> levels = MasterSteps.Rows<CharacterCardLevel>().ToLookup(level => level.Rarity);

    [Fact]
    public void Chance_teams_play_every_stage_to_its_end_and_now_and_then_win()
    {
        var won = new HashSet<StageBattle>();
        for (var seed = 0; seed < 1000; seed++)
        {
            // Takes the stages in turn: with 300 of them, rounds 5, 305, 605 and 905 play the one
            // at index 5.
            var stage = stages[seed % stages.Count];
            var team = Team(new(seed), stage.Waves[0].Monsters.Max(monster => monster.Level));
            var outcome = SampleBattles.Play(new(1, 1, "", "", team, BattleWave.CreateFrom(stage.Waves)), seed);
            Assert.True(outcome != BattleFlow.Outcome.GoesOn, $"Stage {stage.QuestStageId} doesn't end.");
            if (outcome == BattleFlow.Outcome.Won) won.Add(stage);
        }
        Assert.Equal(stages.Count, won.Count);
    }

    /// <summary>Their habits don't look at what is ready.</summary>
    [Fact]
    public void Enemies_skills_are_ready_at_every_turn() => Assert.All(
        stages.SelectMany(stage => stage.Waves).SelectMany(wave => wave.Monsters).SelectMany(monster => monster.FixedSkills),
        skill => Assert.InRange(skill.Recast, 0, 1));

    /// <summary>
    /// Two to four members, as the upper bound of Next is exclusive. Each card is drawn anew, so a
    /// team may hold the same one twice.
    /// </summary>
    BattleTeam Team(Random random, int level) => new([.. Enumerable.Range(1, random.Next(2, 5)).Select(position =>
    {
        // The last stages are for the rarest cards, grown for weeks.
        var isGrown = level > 60;
        var card = random.GetItems(cards.Where(card => !isGrown || card.Rarity == 4).ToArray(), 1)[0];
        // A card that isn't grown stops at the highest level of evolution step 0.
        var top = levels[card.Rarity].Where(step => isGrown || step.EvolutionStep == 0).Max(step => step.Level);
        // Up to three levels either way: level 2 with -3 would be -1 and becomes 1.
        var at = Math.Clamp(level + random.Next(-3, 4), 1, top);
        return trials.Member(card, at, position, isGrown);
    })], 0);
}
