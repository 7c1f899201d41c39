/*
 * Checks which growth cell can be opened next and how many a heroine may still open. The first
 * class writes small trees as text, turns them into cell infos and calls the static search. The
 * second fills the tables and counts through a service.
 */
using Info = Tessin.GrowthService.UserGrowthTreeCellStatusInfo;

namespace Tessin.Tests;

public class GrowthServiceTests
{
    /// <summary>Rows from the top, cells by side: an open one in capitals. All cells below the first row have the value 7.</summary>
    [Theory]
    [InlineData("C lcr", "l")]
    [InlineData("C Lcr", "c")]
    [InlineData("C LCr", "r")]
    [InlineData("c lcr", "")]
    [InlineData("lR lcr", "r")]
    [InlineData("lCr lcr", "c")]
    [InlineData("lCr lr", "")]
    [InlineData("lR lr", "r")]
    [InlineData("Cr lr", "")]
    [InlineData("C lr", "l")]
    [InlineData("C Lr", "r")]
    [InlineData("lcR c", "c")]
    [InlineData("lr c", "")]
    [InlineData("C C", "")]
    public void Cells_open_below_open_ones(string tree, string found)
    {
        // Row 0 gets ids from 0 and value 0, row 1 ids from 10 and value 7. In `C lcr` the cells
        // below are 10, 11 and 12, and the capital marks the root as open.
        var infos = tree.Split(' ').SelectMany((row, depth) => row.Select((cell, i) => new Info(
            new() { PathDepth = depth, IsPathTypeLeft = "lL".Contains(cell), IsPathTypeCenter = "cC".Contains(cell), IsPathTypeRight = "rR".Contains(cell) },
            new() { Id = depth * 10 + i, GrowthKindValue = depth * 7 }, char.IsUpper(cell)))).ToList();
        // Taking 10 from the id gives the letter's place in the second row: 10 is `l`. A root
        // alone in the centre leads to both sides (`C lr`), but a centre with neighbours does not
        // (`lCr lr`).
        Assert.Equal(found, GrowthService.GetNextUnlockableCellId(infos, 1, 7).Map(id => $"{tree.Split(' ')[1][(int)id - 10]}").GetOrElse("").ToLower());
        // No cell has the value 8, so nothing may be found even where 7 finds one.
        Assert.False(GrowthService.GetNextUnlockableCellId(infos, 1, 8).IsDefined);
    }
}

public class GrowthCountTests : RowTest
{
    [Fact]
    public void Each_love_level_opens_one_cell()
    {
        Fill(new GrowthTreeCells(), [.. Enumerable.Range(1, 12).Select(id => new GrowthTreeCell { Id = id })]);
        // Each status holds ten cells: block 0 starts at cell 1, block 1 at cell 11. So cells 1, 2
        // and 12 are open.
        Fill(new UserGrowthTreeCellStatuses(), Status(3, 0, "1,1,0,0,0,0,0,0,0,0"), Status(3, 1, "0,1"));
        var (service, heroine) = (new GrowthService(), new UserCharacter { Id = 3, LoveLevel = 4 });
        // Love level 4 less three open cells leaves 1.
        Assert.Equal((1, true), (service.GetUnlockableCount(heroine), service.HasUnlockableCount(heroine)));
        var statuses = ApplicationComponentManager.Get<UserGrowthTreeCellStatuses>().FindByUserCharacterId(3);
        // Cell 13 lies past the end of the short list `0,1` and must count as closed, not throw.
        Assert.Equal([true, true, false, false, true, false], ((long[])[1, 2, 3, 11, 12, 13]).Select(cell => service.isUnlocked(statuses, cell)));
        // The root alone is open from the beginning.
        Assert.Equal(0, service.GetUnlockableCount(new UserCharacter { Id = 4, LoveLevel = 1 }));
        // What is left to open, not what has been earned.
        Assert.Equal(11, service.GetUnlockableCount(new UserCharacter { Id = 4, LoveLevel = 30 }));

        static UserGrowthTreeCellStatus Status(long heroine, int block, string flags) =>
            new() { Id = heroine * 10 + block, UserCharacterId = heroine, UnlockedCellsBase10x = block, IsUnlockedCells1to10 = flags, LastUnlockedTime = Day };
    }
}
