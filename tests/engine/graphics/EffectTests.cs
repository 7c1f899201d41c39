/*
 * Checks when particles appear and vanish, and that label and ribbon settings survive a bundle.
 * Burst makes a system that gives out 5 particles at its start and 3 more after 0.25 seconds,
 * plays for half a second and doesn't move them. The tests let time pass with Steps or Simulate
 * and compare the count with the state.
 */
using System.Numerics;

namespace Engine.Tests;

public class EffectTests : EngineTest
{
    static ParticleSystem Burst(float life = 1)
    {
        var system = Make<ParticleSystem>();
        system.Bursts = [new(0, 5), new(0.25f, 3)];
        system.Life = new(life);
        system.Speed = Vector2.Zero;
        system.Duration = 0.5f;
        return system;
    }

    [Fact]
    public void A_burst_comes_once_and_is_gone_after_its_life()
    {
        var system = Burst();
        Steps(1);
        Assert.Equal((5, true), (system.Count, system.IsPlaying));
        Steps(5);
        // Both bursts are out and the half second is over, but the particles still live: IsPlaying
        // is about giving them out, IsAlive about what remains.
        Assert.Equal((8, false, true), (system.Count, system.IsPlaying, system.IsAlive()));
        Steps(10);
        Assert.Equal((0, false), (system.Count, system.IsAlive()));
    }

    [Fact]
    public void Moved_by_hand_it_goes_on_while_the_game_stands_still()
    {
        var system = Burst();
        Time.Scale = 0;
        Steps(3);
        Assert.Equal(0, system.Count);
        system.Simulate(0.1f);
        Assert.Equal(5, system.Count);
        Time.Scale = 1;
        Steps(30);
        // Once moved by Simulate, the system no longer follows the frames, even at normal time
        // scale; otherwise the second burst and the end of life would change the count.
        Assert.Equal(5, system.Count);
        system.Simulate(2);
        Assert.Equal(0, system.Count);
    }

    [Fact]
    public void Play_and_stop_reach_what_is_below_and_single_ones_can_be_added()
    {
        var system = Burst(10);
        var below = Make<ParticleSystem>(parent: system.Transform);
        (below.StartsByItself, below.PerSecond, below.Loops) = (false, 10, true);
        system.Stop();
        system.Emit(1);
        Steps(5);
        Assert.Equal((1, false), (system.Count, below.IsPlaying));
        system.Play();
        Steps(2);
        // One emitted by hand plus the first burst of 5 makes 6, and 10 a second gives the child 2
        // in two steps of 0.1.
        Assert.Equal((6, 2), (system.Count, below.Count));
    }

    [Fact]
    public void A_bundle_brings_the_letters_movement_and_a_band_runs_its_time()
    {
        var file = Path.GetTempFileName();
        var writer = new BundleWriter("test");
        writer.AddTemplate("Number", root =>
        {
            // Only Rise is given, so Zoom stays 1, and halfway along the curve the shift is 15 of
            // 30. In the assignment that follows, the left side runs from left to right, so the
            // Ribbon exists when GetComponent asks for it.
            root.AddComponent<AnimatedLabel>().Curves = new(0.1f, 2) { Rise = new(new(0, 0), new(1, 30)) };
            (root.AddComponent<Ribbon>().Seconds, root.GetComponent<Ribbon>()!.Sweep) = (3, 90);
        }, rect: true);
        writer.Write(file);
        var bundle = Bundle.Open(file);
        var number = bundle.Load<Template>("Number")!.Instantiate();
        var motion = number.GetComponent<AnimatedLabel>()!.Motion!;
        Assert.Equal((0.1f, 2, 15, 1), (motion.Step, motion.Seconds, motion.Pose(0.5f).Shift.Y, motion.Pose(0.5f).Zoom));
        Assert.Equal((3, 90), (number.GetComponent<Ribbon>()!.Seconds, number.GetComponent<Ribbon>()!.Sweep));
        bundle.Close();
        File.Delete(file);
    }
}
