using System.Diagnostics.CodeAnalysis;

namespace Tessin;

/// <summary>
/// What the rules must know from outside the battle: the settings of the burst gauge and the two skills
/// that everybody has. A scene reads them once, at first use.
/// </summary>
public sealed class BattleLookups
{
    static BattleLookups? given;

    /// <summary>Battles played without a scene bring their own; null gives the scene's back.</summary>
    [AllowNull]
    public static BattleLookups Current
    {
        get => given ?? SceneComponentManager.Get<BattleLookups>();
        set => given = value;
    }

    public SystemConfiguration Configuration
    {
        get => field ??= SceneComponentManager.Get<SystemConfigurations>().LoadOrException();
        init;
    }

    public FixedSkill GuardSkill
    {
        get => field ??= new(ApplicationComponentManager.Get<Skills>().FindGuardSkill(), 1);
        init;
    }

    public FixedSkill BurstSkill
    {
        get => field ??= new(ApplicationComponentManager.Get<Skills>().FindBurstSkill(), 1);
        init;
    }
}

/// <summary>Where the diagnostic lines of the rules go; nowhere, and at no cost, until somebody listens.</summary>
public static class BattleLog
{
    public static Action<string>? Line { get; set; }
}
