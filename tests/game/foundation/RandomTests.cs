/*
 * Tests win rates, ranges, weighted draws and shuffles with a scripted random source. Play
 * installs the script in the static RandomUtils.Random, so both the results and the number of
 * draws can be foretold.
 */
namespace Tessin.Tests;

public class RandomTests : GameTest
{
    /// <summary>Answers from a list, counted from the range's start.</summary>
    class Script(params int[] draws) : Random
    {
        public int Drawn;
        /// <summary>
        /// The remainder keeps the answer below max: Next(5, 8) with a draw of 7 gives 5 + 7 % 3 =
        /// 6. Running out of draws throws, which exposes any unexpected one.
        /// </summary>
        public override int Next(int min, int max) => min + draws[Drawn++] % (max - min);
    }

    static Script Play(params int[] draws)
    {
        var script = new Script(draws);
        RandomUtils.Random = script;
        return script;
    }

    /// <summary>
    /// The source is static and would outlive the test, so a fresh one is put back.
    /// </summary>
    public override void Dispose()
    {
        RandomUtils.Random = new();
        base.Dispose();
    }

    [Fact]
    public void Rates_are_out_of_10000()
    {
        // A rate wins when the draw lies below it: 9998 wins at 9999, but 9999 does not. Rates 0
        // and 10000 use up a draw as well.
        var script = Play(0, 9999, 0, 9998, 9999);
        Assert.False(RandomUtils.IsWin(0));
        Assert.True(RandomUtils.IsWin(10000));
        Assert.True(RandomUtils.IsWin(1));
        Assert.True(RandomUtils.IsWin(9999));
        Assert.False(RandomUtils.IsWin(9999));
        Assert.Equal(5, script.Drawn);
    }

    [Fact]
    public void Nothing_to_choose_takes_no_draw()
    {
        // The script is empty, so any draw at all would throw.
        Play();
        Assert.Equal((5, 5, 0), (RandomUtils.Range(5, 5), RandomUtils.Range(5, 4), RandomUtils.Range(-1)));
        Assert.Throws<ArgumentOutOfRangeException>(() => RandomUtils.Range(5, 3));
        Assert.Equal("b", RandomUtils.Draw<string>([new(0, "a"), new(1, "b")]).Value);
        foreach (var entries in (Lot<int>[][])[[], [new(0, 1)]])
            Assert.Equal("random index is out of range.", Assert.Throws<InvalidOperationException>(() => RandomUtils.Draw(entries)).Message);
    }

    [Fact]
    public void Draws_go_by_weight_and_shuffles_without_replacement()
    {
        // The weights total 4: draws 0 to 2 fall to b and 3 to d. For the shuffle, 2 picks the 3,
        // then 0 picks the 1 from what is left, and the last element needs no draw.
        Play(0, 2, 3, 2, 0);
        List<Lot<char>> entries = [new(0, 'a'), new(3, 'b'), new(0, 'c'), new(1, 'd')];
        Assert.Equal("bbd", string.Concat(Enumerable.Range(0, 3).Select(_ => RandomUtils.Draw(entries).Value)));
        List<int> list = [1, 2, 3];
        Assert.Equal([3, 1, 2], RandomUtils.Shuffle(list));
        Assert.Equal([1, 2, 3], list);
    }
}
