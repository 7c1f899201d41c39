using Engine;

namespace Tessin;

/// <summary>When the player last looked at things; never leaves the device.</summary>
[CamelCaseKeys]
public sealed class UserTrace
{
    /// <summary>A greeting counts as just given until there is a record.</summary>
    public DateTime LastLoginTalkTime { get; set; } = Clock.Now;
    public DateTime LastConfirmedUserCharacterCardTime { get; set; }
    public DateTime LastConfirmedGachaTime { get; set; }
}

public sealed class UserTraces : FileDaoBase<UserTrace>
{
    public override string FileName => "UserTraces.dat";

    public UserTrace Get() => Load().GetOrElse(() => new UserTrace());

    public void UpdateLastLoginTalkTime(DateTime now) => Update(trace => trace.LastLoginTalkTime = now);
    public void UpdateLastConfirmedUserCharacterCardTime(DateTime now) => Update(trace => trace.LastConfirmedUserCharacterCardTime = now);
    public void UpdateLastConfirmedGachaTime(DateTime now) => Update(trace => trace.LastConfirmedGachaTime = now);

    void Update(Action<UserTrace> change)
    {
        var trace = Get();
        change(trace);
        Save(trace);
    }
}
