/*
 * Checks how tab-separated text becomes typed rows, and that a cell or row that can't be read is
 * refused with its place.
 */
namespace Tessin.World.Tests;

public class TableTests
{
    static List<T> Parse<T>(params string[] lines) where T : new() => Table.Parse<T>(string.Join('\n', lines), "test.tsv");

    [Fact]
    public void Cells_fill_the_rows_members_by_the_names_they_travel_under()
    {
        // Single also proves that the note and the empty last line make no rows. The bracketed
        // heading is passed over, while an unknown one without brackets is a mistake, as the test
        // below shows.
        var quest = Parse<Quest>("# a note", "id\ttitle\t(why)\tisFullOpen\tplayableOpenTime\tplayableDaysOfWeek\teventDescription", "7\t森\tnever read\ttrue\t2024-04-01\t\tone\\ntwo", "").Single();
        Assert.Equal((7, "森", true, new DateTime(2024, 4, 1)), (quest.Id, quest.Title, quest.IsFullOpen, quest.PlayableOpenTime));
        Assert.Null(quest.PlayableDaysOfWeek);        // an empty cell is absent where that has a meaning
        Assert.Equal("", quest.SubTitle);
        Assert.Equal("one\ntwo", quest.EventDescription);

        // A dot in a heading leads into the object that the member holds.
        var reward = Parse<PvpFirstRankUpReward>("rank\treward.rewardKind\treward.rewardCount", "2\tGold\t50").Single();
        Assert.Equal(("Gold", 50), (reward.Reward.RewardKind, reward.Reward.RewardCount));
        Assert.Equal([102, 1002], Parse<Neighbour>("cardIds", "102, 1002").Single().CardIds);
    }

    [Theory]
    [InlineData("id\tcolour", "1\tred", "line 2, column colour")]
    [InlineData("id\trarity", "1\tmany", "line 2, column rarity")]
    [InlineData("id", "1\t2", "line 2: more cells")]
    public void Mistakes_are_told_with_their_place(string head, string row, string told) =>
        Assert.Contains(told, Assert.Throws<InvalidDataException>(() => Parse<Item>(head, row)).Message);
}
