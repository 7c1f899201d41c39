/*
 * Plays whole battles on the BattleStage and checks how they cope with failing work, stored
 * options and a match without a winner. Begin brings the battle to a named step; the test then
 * changes something and lets the loop go on. BrokenDice replaces the shared random source to make
 * the worker fail, and the stage's Dispose puts a working one back.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>What goes wrong on the battle's worker.</summary>
public class BattleSceneTests : BattleStage
{
    /// <summary>Fails the battle's worker so many times.</summary>
    sealed class BrokenDice(int times) : Random
    {
        /// <summary>
        /// The thread is checked first, so draws on the main thread neither fail nor use up the
        /// count.
        /// </summary>
        public override int Next(int minValue, int maxValue) =>
            !MainThread.IsCurrent && times-- > 0 ? throw new InvalidOperationException("No dice.") : base.Next(minValue, maxValue);
    }

    [Fact]
    public void Who_finds_nothing_to_do_guards()
    {
        Begin("WaveStart");
        // Replaced only after the battle has reached WaveStart. One failure costs one fighter its
        // choice, so exactly one guards.
        RandomUtils.Random = new BrokenDice(1);
        Go("Post");
        Assert.Single(((BattleMember[])[heroine, friend, monster, other]).Select(member => View(member).Member), member => member.IsGuard);
    }

    [Fact]
    public void A_skill_that_can_not_be_worked_out_is_an_error_and_no_endless_wait()
    {
        Begin("WaveStart");
        RandomUtils.Random = new BrokenDice(int.MaxValue);
        // Go can't be used here, because it fails on the very exception this test waits for.
        StepUntil(() =>
        {
            Loop.Step(0.1f);
            return Logged.Any(entry => entry.Kind == LogKind.Exception);
        });
        Assert.Contains("could not be worked out", Logged.FirstOrDefault(entry => entry.Kind == LogKind.Exception).Text);
        // What was saved before can be taken up again.
        Assert.True(SceneComponentManager.Get<BattleSituations>().Load().IsDefined);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 1)]
    public void Auto_mode_and_speed_stay_for_the_next_battle_if_the_player_likes(bool stay, int speed)
    {
        // Both choices are stored before the battle starts. With stay false the options must hold
        // no auto mode and speed 1, although the stage switched auto mode on and the driver was
        // told otherwise.
        var options = ApplicationComponentManager.Get<UserOptions>();
        options.SaveBattleAutoModeContinuation(stay);
        options.SaveBattleSpeedContinuation(stay);
        Begin("WaveStart");
        Driver.OnChangedAutoMode(true);
        Driver.OnChangedSpeedValue(3);
        Assert.Equal((stay, speed), (options.Get().battleAutoMode, options.Get().battleSpeed));
    }

    [Fact]
    public void A_match_that_lasts_too_long_is_a_draw_and_no_victory()
    {
        var asked = "";
        Serve(request =>
        {
            asked = request.Target;
            return new(200, []);
        });
        LogIn();
        // The open match whose abandonment the server is expected to be told of.
        SceneComponentManager.Get<PublishedPvpTransactions>().Save(new(7, Clock.Now.AddDays(1)));
        Begin("Draw", situation =>
        {
            // SetUp comes first, since the queue may be null before it. Time then moves on a
            // hundred times, and the battle ends in the step "Draw".
            new BattleFlow(situation).SetUp();
            for (var turn = 0; turn < 100; turn++) situation.CTBQueue!.ForwardTime();
        });
        StepUntil(() =>
        {
            Loop.Step(0.1f);
            return CurrentScene == "PVP";
        });
        // A draw is reported as abandoned, and the saved battle is gone, so it can't be taken up
        // again.
        Assert.Contains("abandon", asked);
        Assert.False(SceneComponentManager.Get<BattleSituations>().Load().IsDefined);
    }
}
