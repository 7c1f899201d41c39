/*
 * Holds the player's mission progress, mission results and the open period of login bonuses. A
 * result's Status is text and is turned into ResultStatus at each read, so a changed text takes
 * effect at once.
 */
namespace Tessin;

public sealed class UserMissionProgress : KeyedEntity
{
    /// <summary>Counts toward the mission's target.</summary>
    public string CurrentValue { get; set; } = "";
    public string LastProgressedTime { get; set; } = "";
}

public sealed class UserMissionResult : KeyedEntity
{
    /// <summary>
    /// Status is parsed against these names, so renaming a member would break the reading of
    /// existing texts.
    /// </summary>
    public enum ResultStatus { NotCleared, ClearedAndNotReceived, ClearedAndReceived }

    public string Status { get; set; } = "";

    public ResultStatus MissitionResultStatus => Enum<ResultStatus>.Parse(Status, true);
    public bool IsMissionClearAndNotReceived => MissitionResultStatus == ResultStatus.ClearedAndNotReceived;
}

/// <summary>The period in which an unlockable login bonus is open to the player.</summary>
public sealed class UserLoginBonusProgress : KeyedEntity
{
    string unlockStartTime = "";
    string unlockEndTime = "";

    public DateTime UnlockStartTime { get => Parse(unlockStartTime); set => unlockStartTime = Parse(value); }
    public DateTime UnlockEndTime { get => Parse(unlockEndTime); set => unlockEndTime = Parse(value); }
}
