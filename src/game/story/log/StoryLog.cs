namespace Tessin;

/// <summary>One line of a story as the backlog keeps it.</summary>
public sealed class StoryLog(string? name, string words, bool isUser, Option<TalkCommandPlayer.TalkCommandVoiceSetting> voiceSetting)
{
    /// <summary>None for narration.</summary>
    public readonly string? name = name;
    public readonly string words = words;
    public readonly bool isUser = isUser;
    public readonly Option<TalkCommandPlayer.TalkCommandVoiceSetting> voiceSetting = voiceSetting;

    public StoryLog(string words, bool isUser, Option<TalkCommandPlayer.TalkCommandVoiceSetting> voiceSetting) : this(null, words, isUser, voiceSetting) { }
}
