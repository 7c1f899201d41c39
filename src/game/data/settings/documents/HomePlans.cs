using static Tessin.AbstractCharacterController;

namespace Tessin;

/// <summary>What a heroine does on the home screen in one of her two moods, "Attention" and "Wait".</summary>
public sealed class CharacterPhysicalContactPlan
{
    public CharacterPhysicalContactDirection direction = new();
    public List<TapPartsReaction> tapReactions = [];
    public List<SeasonTapPartsReaction> seasonTapReactions = [];
    public ContinuityTapReaction? continuityTapReaction;
    public List<HourRangeReaction> loginReactions = [];
    public List<HourRangeReaction> returnLoginReactions = [];
    public List<TimerReaction> timerReactions = [];
    public TimerStateChange? timerStateChange;
}

public sealed class CharacterPhysicalContactDirection
{
    public string? idleMotion;
}

public abstract class HasCharacterActions
{
    public List<CharacterAction> actions = [];
}

public sealed class TapPartsReaction : HasCharacterActions
{
    public string parts = "";

    public CharacterTouch.Parts.Type Parts => Enum<CharacterTouch.Parts.Type>.Parse(parts);
}

/// <summary>Tap reactions for a part of the year, from the start to the day before the end: "12/20" to "1/10".</summary>
public sealed class SeasonTapPartsReaction
{
    public string start = "", end = "";
    public List<TapPartsReaction> tapReactions = [];

    public DaysRange.DayOfMonth Start => new(start);
    public DaysRange.DayOfMonth End => new(end);
    public DaysRange Range => new(Start, End);

    public bool IsOpen(DateTime time) => Range.IsIn(time);
}

/// <summary>To so many taps in a row.</summary>
public sealed class ContinuityTapReaction : HasCharacterActions
{
    public int count;
}

public sealed class HourRangeReaction : HasCharacterActions
{
    public int startHour, endHour;

    /// <summary>An end of 0 is midnight.</summary>
    public bool Contains(int hour) => startHour <= hour && hour < (endHour == 0 ? 24 : endHour);
}

/// <summary>After some idle time.</summary>
public sealed class TimerReaction : HasCharacterActions
{
    public float seconds;
}

public sealed class TimerStateChange
{
    public float seconds;
    public string? state;
}

/// <summary>Open to a heroine whose talk levels are at least these.</summary>
public sealed class CharacterAction
{
    public int ordinaryTalkLevel, loginTalkLevel;
    public string? motion;
    public FacialSetting? facial;
    public string? eyesView, voiceFile, words;
    public string? stateChange;
}

/// <summary>For her walks about the home screen.</summary>
public sealed class CharacterLoiteringPlan
{
    public List<CharacterAction> greetings = [];
}
