namespace Engine;

/// The device clock. Everything the server says is in Japan time, so the game sees this machine's time there.
public static class Clock
{
    static readonly TimeSpan japan = TimeSpan.FromHours(9);

    /// Tests set their own.
    public static Func<DateTime> Utc { get; set; } = () => DateTime.UtcNow;

    public static DateTime Now => DateTime.SpecifyKind(Utc() + japan, DateTimeKind.Unspecified);

    /// The time on the player's wall: for showing it, and for what follows the player's own day.
    public static DateTime Local => Utc().ToLocalTime();
}
