namespace Tessin;

/// <summary>A weighted entry of a draw.</summary>
public sealed class Lot<T>
{
    public int Weight { get; set; }
    public T Value { get; set; } = default!;

    public Lot() { }
    public Lot(int weight, T value) => (Weight, Value) = (weight, value);
}
