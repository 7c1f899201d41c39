/*
 * Checks how a StateMachine takes events, calls, branches and tasks. The tests describe their
 * states through the Machine helper, which defines the machine and steps one frame, then send
 * events and read CurrentState. Call and task bodies write to the seen list, so its entries show
 * when they ran.
 */
using System.Collections;

namespace Engine.Tests;

public class StateMachineTests : EngineTest
{
    readonly List<string> seen = [];

    StateMachine Machine(string start, Action<StateMachine.Outline> describe)
    {
        var machine = Make<StateMachine>("machine").Define(start, describe);
        Steps(1);
        return machine;
    }

    [Fact]
    public void Takes_an_event_sent_inside_a_call_after_that_call_and_drops_unknown_ones()
    {
        StateMachine machine = null!;
        machine = Machine("Wait", m => m
            .State("Wait").On("TAP", "Login")
            .State("Login").Call(() =>
            {
                // OK arrives while Login's call is still running, so it waits until the call is
                // over and then leads to Data, ahead of Then's way to Wait. Data finds one entry
                // in seen and branches to Title.
                machine.Send("OK");
                seen.Add("called " + machine.CurrentState);
            }).On("OK", "Data").Then("Wait")
            .State("Data").Branch(() => seen.Count > 0, yes: "Title", no: "Wait")
            .State("Title"));
        machine.Send("LATE");
        machine.Send("TAP");
        Assert.Equal(["called Login"], seen);
        Assert.Equal("Title", machine.CurrentState);
    }

    [Fact]
    public void An_event_leaves_a_running_task_alone_unless_it_ends_all()
    {
        IEnumerator Work()
        {
            for (var i = 0; i < 3; i++)
            {
                seen.Add("work");
                yield return null;
            }
        }
        var machine = Machine("Work", m => m
            .State("Work").Run(Work).On("NEXT", "Other").Then("End")
            .State("Other").On("AGAIN", "Work")
            .State("End")
            .Anywhere("ABANDON", "End", endsTasks: true));
        machine.Send("NEXT");
        Steps(4);
        // The task finished its three rounds after NEXT, but its end didn't follow Then, since the
        // machine had already left Work.
        Assert.Equal(3, seen.Count);
        Assert.Equal("Other", machine.CurrentState);
        machine.Send("AGAIN");
        Steps(1);
        machine.Send("ABANDON");
        Steps(3);
        // Entering Work again adds a fourth entry and the single step a fifth. ABANDON ends the
        // task, so no sixth follows.
        Assert.Equal(5, seen.Count);
        Assert.Equal("End", machine.CurrentState);
        machine.Stop();
        machine.Send("ABANDON");
        Assert.Empty(StateMachine.Running);
    }

    [Fact]
    public void Refuses_a_way_to_nowhere() =>
        Assert.Throws<ArgumentException>(() => Make<StateMachine>().Define("A", m => m.State("A").On("X", "B")));
}
