/*
 * Checks the list from which a card to grow is picked: what each tab holds, which cells are drawn,
 * and how sorting and filters change it. The constructor creates the hundred cards and the picker,
 * but the list fills only when a test calls Initialize with a category. The tests then read Cells,
 * which follows the order of the list, whether a cell is drawn or not.
 */
using Engine;
using Category = Tessin.TeamEditConst.Category;

namespace Tessin.Tests;

/// <summary>A player with a hundred cards, of which every fourth is fiery. The first five have reached the end of their growth.</summary>
public class PickerTests : CardTest
{
    readonly TeamEditCommonSnapSelectController picker;

    public PickerTests()
    {
        CharacterCard Card(int id, string element) => new() { Id = id, CharacterId = 1, Rarity = 2, Element = element, SkillId1 = 1, SkillId2 = 2, PassiveSkillId1 = 1 };
        Fill<CharacterCards, CharacterCard>(Card(1, "Light"), Card(2, "Fire"));
        // Cards 1 to 5 are at level 20 with the last evolution and awakening, but card 5 has a
        // skill at 4 of 5. Card 4 is both fiery and finished, so 24 of the 25 fiery ones can still
        // evolve. Each card was got a minute after the one before.
        Fill<UserCharacterCards, UserCharacterCard>([.. Enumerable.Range(1, 100).Select(i => new UserCharacterCard
        {
            Id = i, CharacterCardId = i % 4 == 0 ? 2 : 1, CharacterId = 1, Level = i <= 5 ? 20 : 1 + i % 9, Exp = 2000, EvolutionStep = i <= 5 ? 4 : 0, AwakeningStep = i <= 5 ? 1 : 0,
            SkillLevel1 = 5, SkillLevel2 = i == 5 ? 4 : 5, GotTime = Clock.Now.AddMinutes(i),
        })]);
        picker = Put<TeamEditCommonSnapSelectController>(TeamEditCommonSnapSelectController.Template);
    }

    IEnumerable<SnapIconController> Cells => picker.SnapListController.Cells;

    /// <summary>
    /// Evolving and awakening leave out the five finished cards. Strengthening lists them all and
    /// covers those with nothing left to raise, which are 1 to 4.
    /// </summary>
    [Theory]
    [InlineData(Category.Strengthen, "LV順 昇順", 100)]
    [InlineData(Category.Evolve, "レアリティ 降順", 95)]
    [InlineData(Category.Awake, "レアリティ 降順", 95)]
    public void Each_tab_lists_the_cards_that_can_grow_there(Category category, string order, int count)
    {
        picker.Initialize(category);
        Frames(10);
        Assert.Equal((order, count), ($"{picker.listOrderController.sortButtonText.Text} {picker.listOrderController.priorityOrderButtonText.Text}", Cells.Count()));
        // One of them still has a skill to raise.
        picker.SnapListController.scrollView.VerticalNormalizedPosition = 0;
        Frames(2);
        Assert.Equal(category == Category.Strengthen ? [1, 2, 3, 4] : Array.Empty<long>(), Cells.Where(icon => icon.filterObject is { Active: true })
            .Select(icon => icon.UserCharacterCard!.Id).Order());
    }

    [Fact]
    public void Only_cards_near_the_view_are_drawn_and_another_order_shows_at_once()
    {
        picker.Initialize(Category.Strengthen);
        Assert.Equal(..30, Seen());
        Frames(10);
        Assert.Equal(..36, Seen());
        // Halfway down, cells are drawn on both sides of the view: 14 to 85, evenly about the
        // middle of the hundred.
        picker.SnapListController.scrollView.VerticalNormalizedPosition = 0.5f;
        Frames(2);
        Assert.Equal(14..86, Seen());

        var weakest = Cells.First().UserCharacterCard!;
        // Turning the order round starts again from the top, and the first card becomes the last.
        // No frame passes in between, so the cells must be right at once.
        picker.listOrderController.OnClickPriorityOrder();
        Assert.Equal((..36, weakest), (Seen(), Cells.Last().UserCharacterCard!));

        Range Seen()
        {
            // Gives the drawn cells as a half-open range and fails if there is a gap: drawn cells
            // 0 to 35 give ..36.
            var seen = Cells.Index().Where(cell => cell.Item.allObject.Active).Select(cell => cell.Index).ToList();
            Assert.Equal(seen.Count, seen[^1] - seen[0] + 1);
            return seen[0]..(seen[^1] + 1);
        }
    }

    [Fact]
    public void The_player_sorts_and_narrows_the_list()
    {
        picker.Initialize(Category.Evolve);
        picker.listOrderController.OnClickSort();
        Frames(20);
        var popup = SceneObject.FindFirst<TeamEditSnapSortPopupWindow>()!;
        Assert.Equal((1, 9), (Array.FindIndex(popup.sortToggles, toggle => toggle.IsOn), popup.filterToggles.Count(toggle => toggle.IsOn)));
        Tap(popup.sortToggles[0]);
        // All elements but fire go.
        foreach (var toggle in popup.filterToggles[1..5]) Tap(toggle);
        popup.OnDecision();
        Assert.Equal("入手順", picker.listOrderController.sortButtonText.Text);
        // The fiery cards in the order they were got, from 8 to 100; number 4 is missing because
        // it can't evolve any more.
        Assert.Equal([.. Enumerable.Range(2, 24).Select(i => i * 4L)], Cells.Select(icon => icon.UserCharacterCard!.Id));
        Assert.Equal("24/95", picker.countText.Text);

        // No star that any of them has, or none at all, which lets all pass.
        var (fire, one, two) = (SnapListFilterOptionController.All[0], SnapListFilterOptionController.All[5], SnapListFilterOptionController.All[6]);
        var rows = Cells.Select(icon => icon.UserCharacterCard!).ToList();
        Assert.Equal((0, 24, 24), (Count(fire, one), Count(fire, one, two), Count()));
        int Count(params SnapListFilterOptionController[] chosen) => chosen.Filter(rows).Count;
    }
}
