/*
 * Checks the order of an event's listeners, that one which throws doesn't stop the others, and
 * that listeners of a destroyed component stay silent.
 */
namespace Engine.Tests;

public class GameEventTests : EngineTest
{
    [Fact]
    public void Wired_listeners_come_first_and_all_run()
    {
        var seen = new List<int>();
        var e = new GameEvent<int>();
        e.Add(v => seen.Add(v + 2));
        e.Wire(v => seen.Add(v));
        e.Wire(_ => throw new InvalidOperationException("no"));
        e.Add(v => seen.Add(v + 3));
        e.Invoke(10);
        // Takes away the added listeners but not the wired ones, so the second Invoke adds 20 and
        // logs the exception a second time.
        e.RemoveAll();
        e.Invoke(20);
        Assert.Equal([10, 12, 13, 20], seen);
        Assert.Equal(2, Logged.Count);
    }

    [Fact]
    public void Listeners_whose_component_is_gone_are_skipped()
    {
        var e = new GameEvent();
        var host = Make<Listening>();
        host.Listen(e, 5);
        // A plain method of the component, while Listen adds lambdas that reach it through
        // captured variables; the event must recognise the owner of both kinds.
        e.Add(host.Count);
        e.Invoke();
        Assert.Equal(5 + 6 + 7 + 1, host.Total);
        host.SceneObject.Destroy();
        e.Invoke();
        Assert.Equal(5 + 6 + 7 + 1, host.Total);
    }

    class Listening : Behaviour
    {
        public int Total;
        public void Count() => Total++;
        public void Listen(GameEvent e, int step)
        {
            e.Add(() => Total += step);
            // The compiler keeps the variables of each block apart.
            foreach (var more in (int[])[1, 2]) e.Add(() => Total += step + more);
        }
    }
}
