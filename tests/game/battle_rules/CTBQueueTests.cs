/*
 * Checks the order of turns, kept as a count of time left for each entry. The expected counts fit
 * 1000 x slowest speed / own speed x weight / 10000. ForwardTime takes the smallest count off all
 * entries and sorts them; MarkAct gives the actor a new wait, and MarkInterrupt puts a member in
 * front at the next ForwardTime. The tests compare the whole queue as text, such as "P2:0 E1:0
 * P1:200".
 */
namespace Tessin.Tests;

public class CTBQueueTests : BattleTest
{
    static CTBQueue Queue(params BattleMember[] members)
    {
        var queue = new CTBQueue();
        queue.Initialize([.. members], [.. members]);
        return queue;
    }

    static string Text(IEnumerable<CTBQueue.Entry> entries) =>
        string.Join(" ", entries.Select(entry => $"{entry.Member.MemberType.ToString()[0]}{entry.Member.Position}:{entry.CurrentCount}"));

    [Fact]
    public void The_fastest_acts_and_waits_by_the_weight_of_its_skill()
    {
        var (slow, fast, enemy) = (Player(1, spd: 80), Player(2, spd: 100), Enemy(1, spd: 100));
        var queue = Queue(slow, enemy, fast);

        // Slowest speed 80: P1 waits 1000, the two with speed 100 wait 800, and 800 comes off
        // everybody. At equal counts P2 stands before the enemy, though it was passed later.
        Assert.Equal("P2:0 E1:0 P1:200", Text(queue.ForwardTime()));
        // The preview changes nothing.
        Assert.Equal("E1:0 P1:200 P2:400", Text(queue.Simulation(fast, 5000)));
        Assert.Equal("P2:0 E1:0 P1:200", Text(queue.Entries));
        queue.MarkAct(fast, 5000);
        Assert.Equal("E1:0 P1:200 P2:400", Text(queue.ForwardTime()));
        queue.MarkAct(enemy, 10000);
        // The enemy's new wait is 800; P1's remaining 200 comes off all, which leaves 600 for the
        // enemy and 200 for P2.
        Assert.Equal("P1:0 P2:200 E1:600", Text(queue.ForwardTime()));
        Assert.Equal(3, queue.ForwardCount);
    }

    [Fact]
    public void The_last_one_called_in_comes_first_and_the_defeated_drop_out()
    {
        var first = Player(1, spd: 50);
        var second = Player(2, spd: 60);
        var third = Player(3, spd: 70);
        var enemy = Enemy(1, spd: 100);
        var queue = Queue(first, second, third, enemy);
        queue.ForwardTime();
        queue.MarkInterrupt(second);
        queue.ForwardTime();
        queue.MarkAct(second, 10000);
        queue.MarkInterrupt(third);
        queue.ForwardTime();
        queue.MarkInterrupt(first);
        third.ReduceHp(5000);
        // P2 acted and waits 1000 x 50 / 60 = 833. P3 was called in too, but fell before its turn
        // and has no entry left.
        Assert.Equal("P1:0 E1:0 P2:833", Text(queue.ForwardTime()));
    }

    [Fact]
    public void Newcomers_wait_a_part_of_their_turn_and_may_stand_in_the_queue_twice()
    {
        var member = Player(1);
        var queue = Queue(member);
        queue.AddEntries([Enemy(1), Enemy(2)], 0.5f);
        queue.AddEntry(member, 0);
        // The factor scales the full wait of 1000: 0.5 gives 500 and 0 gives 0. New entries stay
        // at the end until time moves on, and RemoveEntry takes out both entries of the member.
        Assert.Equal("P1:1000 E1:500 E2:500 P1:0", Text(queue.Entries));
        queue.RemoveEntry(member);
        Assert.Equal("E1:500 E2:500", Text(queue.Entries));
    }

    /// <summary>Without care they would act for ever, or never.</summary>
    [Fact]
    public void A_member_without_speed_counts_as_slowest()
    {
        // Speed 0 counts as 1: the waits are 1000 and 1000 x 1 / 10 = 100, and 900 remain.
        Assert.Equal("P2:0 P1:900", Text(Queue(Player(1, spd: 0), Player(2, spd: 10)).ForwardTime()));
    }

    [Fact]
    public void A_stranger_cant_take_a_place_in_a_saved_queue()
    {
        var queue = Queue(Player(1), Enemy(1));
        Assert.Equal("can not reconnect member.", Assert.Throws<InvalidOperationException>(() => queue.ReConnectMembers([Player(1), Enemy(2)])).Message);
    }
}
