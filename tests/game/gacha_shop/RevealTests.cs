/*
 * Checks the order in which drawn cards are revealed and that their places on the screen keep
 * apart.
 */
namespace Tessin.Tests;

public class RevealTests : CoreTest
{
    [Fact]
    public void New_cards_lie_before_converted_ones_and_rare_ones_first()
    {
        MakeTables();
        ApplicationComponentManager.Get<CharacterCards>().Replace([new() { Id = 1, Rarity = 3 }, new() { Id = 2, Rarity = 4 }, new() { Id = 3, Rarity = 2 }, new() { Id = 4, Rarity = 4 }]);
        GachaResult[] drawn = [Card(1), Card(4, isNew: false), Card(3), Card(2), Card(4), Card(3, isNew: false)];
        // Cards 4 and 2 share rarity 4 and 2 was drawn first, yet 4 leads, so draw order does not
        // settle ties.
        Assert.Equal([(4, true), (2, true), (1, true), (3, true), (4, false), (3, false)],
            GachaDirectionAllResultsController.Sort(drawn).Select(result => ((int)result.Card.Id, result.IsNew)));
    }

    static GachaResult Card(long id, bool isNew = true) => new() { characterCardIdWithSetting = { characterCardId = id }, drawnConvertedItem = isNew ? null : new() };

    /// <summary>The largest draw has eleven.</summary>
    [Fact]
    public void However_many_cards_there_are_none_hides_another()
    {
        for (var count = 1; count <= 11; count++)
        {
            var places = RevealRows.Places(count).ToList();
            Assert.Equal(count, places.Count);
            // Comparing each place with those before it covers every pair once. Centres must be at
            // least 1 apart, within 1.5 sideways and 1 up or down.
            Assert.All(places, (place, i) => Assert.True(MathF.Abs(place.X) <= 1.5f && MathF.Abs(place.Y) <= 1 && places.Take(i).All(other => (other - place).Length() >= 1)));
        }
    }
}
