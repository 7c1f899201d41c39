namespace Tessin;

/// The way to where coins are bought, for screens that find the player short of them. The payment's part puts itself here.
public static class CoinStore
{
    public static Action Open { get; set; } = () => { };
}
