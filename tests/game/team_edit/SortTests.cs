/*
 * Runs each sort order over the same five cards, given in reverse, and checks the order that
 * results, including how ties are broken by further values.
 */
namespace Tessin.Tests;

public class SortTests : RowTest
{
    /// <summary>
    /// A difference of 2^33 has 32 zero bits at its end, so cards 1 and large + 1 would seem equal
    /// if it were cut to an int.
    /// </summary>
    const long large = 1L << 33;

    /// <summary>
    /// Fire comes before Water and Air, so elements don't go by the alphabet. By attack, card 2
    /// falls behind card 1 of the same kind, so the level has its part in it.
    /// </summary>
    [Theory]
    [InlineData(typeof(SnapListGotTimeSortController), "1 2 3 4 5")]
    [InlineData(typeof(SnapListRaritySortController), "4 5 2 1 3")]
    [InlineData(typeof(SnapListLevelSortController), "2 4 5 1 3")]
    [InlineData(typeof(SnapListCharacterIdSortController), "2 1 4 5 3")]
    [InlineData(typeof(SnapListElementSortController), "4 5 2 1 3")]
    [InlineData(typeof(SnapListAtkSortController), "1 4 5 3 2")]
    public void Cards_are_sorted_by_the_first_value_that_differs(Type option, string expected)
    {
        Fill(new CharacterCards(), Card(large + 1, 3, "Fire", 10), Card(1, 2, "Water", 40), Card(large + 2, 2, "Air", 5));
        Fill(new CharacterCardLevels(), new CharacterCardLevel { Id = 1, Rarity = 2, Level = 8 });
        // The last two differ by nothing but their numbers, which differ by more than 32 bits hold.
        List<UserCharacterCard> cards = [Owned(large + 5, large + 1, 4), Owned(4, large + 1, 4), Owned(3, large + 2, 3), Owned(2, 1, 2, 8), Owned(1, 1, 1)];
        ((SnapListSortOptionController)Activator.CreateInstance(option)!).Sort(cards);
        Assert.Equal(expected, string.Join(" ", cards.Select(card => card.Id % large)));

        // Leaves the heroine unset, so that order is decided by the card numbers.
        static CharacterCard Card(long id, int rarity, string element, int attack) => new() { Id = id, Rarity = rarity, Element = element, MinAtk = attack };
        // Steps of 80 years are about 2.5 billion seconds, more than a signed 32-bit number holds.
        static UserCharacterCard Owned(long id, long card, int day, int level = 1) => new() { Id = id, CharacterCardId = card, Level = level, GotTime = Day.AddYears(day * 80) };
    }
}
