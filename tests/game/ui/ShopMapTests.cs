/*
 * Walks the shop's map from each place to each other by ShopMap.Next, which names one step at a
 * time.
 */
namespace Tessin.Tests;

public class ShopMapTests
{
    [Fact]
    public void Every_place_can_be_reached_from_every_other()
    {
        foreach (var from in ShopMap.Places.Keys)
            foreach (var to in ShopMap.Places.Keys)
            {
                // A way without detours has fewer steps than there are places, so a walk that goes
                // in circles ends here and fails below.
                var (at, steps) = (from, 0);
                while (at != to && steps++ < ShopMap.Places.Count) at = ShopMap.Next(at, to);
                Assert.Equal(to, at);
            }
    }
}
