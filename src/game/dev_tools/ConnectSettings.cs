/*
 * Stores the chosen server environment as the name of a `ConnectType` member and reads it back;
 * while nothing is stored, `Get` answers with `Product`.
 */
namespace Tessin;

public enum ConnectType { Debug, Debug2, Test, Stage, Product }

public sealed class ConnectSetting
{
    /// <summary>
    /// A member's name, which `Get` parses, so renaming a member makes choices already stored
    /// unreadable.
    /// </summary>
    public string? connectType;
}

/// <summary>The server environment that a developer has chosen.</summary>
public sealed class ConnectSettings : FileDaoBase<ConnectSetting>
{
    public override string FileName => "ConnectSettings.dat";

    public void SaveByConnectType(ConnectType type) => Save(new() { connectType = type.ToString() });

    public ConnectType Get() => Load() is { IsDefined: true } stored ? Enum<ConnectType>.Parse(stored.Get().connectType) : ConnectType.Product;
}
