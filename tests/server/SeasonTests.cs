using Tessin.World;

namespace Tessin.Server.Tests;

public class SeasonTests : ServerTest
{
    /// <summary>The same world, made again in each season.</summary>
    [Fact]
    public void Events_come_round_each_year()
    {
        var folder = Directory.CreateTempSubdirectory("seasons").FullName;
        foreach (var (day, open, past, notice) in new[]
        {
            ("2026-12-24", "201 203", "202", "2026.12.01"), ("2027-02-01", "201 203", "202", "2026.12.01"), ("2027-06-01", "201 202", "203", "2027.06.01"),
            ("2027-09-01", "201", "202 203", "2027.06.01"), ("2027-12-24", "201 203", "202", "2027.12.01"),
        })
        {
            Now = DateTime.Parse(day);
            WorldBuilder.BuildTexts(folder);
            var world = new WorldFolder(folder);
            var events = world.Rows<Quest>(nameof(Quest)).Where(quest => quest.CategoryType == Quests.Category.Type.Event).ToList();
            Assert.Equal((day, open, past), (day, Ids(quest => quest.IsOpen(Now)), Ids(quest => Stories.IsPast(quest, Now))));
            Assert.All(world.Rows<ExchangeShop>(nameof(ExchangeShop)).Where(shop => shop.Quest?.IsOpen(Now) == true), shop => Assert.True(shop.IsOpen(Now)));
            Assert.Equal(notice, world.Page("/web/notices")!.Split("<small>")[1][..10]);

            string Ids(Func<Quest, bool> wanted) => string.Join(' ', events.Where(wanted).Select(quest => quest.Id).Order());
        }
        Directory.Delete(folder, true);
    }
}
