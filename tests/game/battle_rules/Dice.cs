namespace Tessin.Tests;

/// <summary>
/// Random numbers as written down beforehand, each with the highest one that the rules could have drawn
/// there. Another range, or one draw more, fails the test: order and number of draws belong to the rules.
/// </summary>
sealed class Dice(params (int Number, int Highest)[] script) : Random
{
    int drawn;

    public int Left => script.Length - drawn;

    public override int Next(int minValue, int maxValue)
    {
        Assert.True(drawn < script.Length, $"Draw {drawn + 1}, from {minValue} to {maxValue - 1}, is one too many.");
        var (number, highest) = script[drawn++];
        Assert.True(highest == maxValue - 1, $"Draw {drawn} goes up to {maxValue - 1}, not {highest}.");
        Assert.InRange(number, minValue, highest);
        return number;
    }
}
