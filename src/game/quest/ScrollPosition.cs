namespace Tessin;

/// <summary>Lists of quests and stages begin at their foot and go on upwards.</summary>
static class ScrollPosition
{
    /// <summary>Shows the highest of the given places, counted from 1, in a list of so many cells.</summary>
    public static float Of(IEnumerable<int> places, int count, float onScreen)
    {
        var (way, hidden) = (places.DefaultIfEmpty(0).Max() - 1f, count - onScreen);
        return way <= 0 || hidden <= 0 ? 0 : Math.Min(1, way / hidden);
    }
}
