/*
 * Shows a line of talk, plays its voice, writes it to the log and calls back when the line is
 * left. Subclasses supply name, words, voice and gaze, while the base class runs the sequence.
 * ProcessPlay hands the text to the window, whose finish handler starts a waiting task; that task,
 * a press, a switch to auto mode or a skip then ends the line. These routes meet in End, where the
 * stored callback is used up, so whichever comes first wins.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>One line of talk. It waits for the player's finger, or in auto mode for the end of text and voice.</summary>
public abstract class TalkCommandPlayer(StoryPlayerContainer container, StoryCommand command) : StoryCommandPlayer(container, command)
{
    /// <summary>Who speaks, and the lines to look for, the best first.</summary>
    public sealed class TalkCommandVoiceSetting(long instanceId)
    {
        public long InstanceId => instanceId;
        public List<AudioManager.VoiceSetting> Settings { get; } = [];

        public void AddVoiceSetting(AudioManager.VoiceSetting setting) => Settings.Add(setting);
    }

    const string nicknameMark = "${User.Name}";

    /// <summary>What auto mode leaves to read a finished line, and how often it looks whether the voice has ended.</summary>
    const float readSeconds = 1, voiceCheckSeconds = 0.1f;

    /// <summary>
    /// Set while a line is played normally, and null before that and after its end. DoNext takes
    /// null to mean that there is nothing left to do.
    /// </summary>
    Action? callback;
    /// <summary>
    /// voicePlayng is cleared only by the waiting task, so it may stay true for a moment after the
    /// sound has stopped.
    /// </summary>
    bool displayTalkFinish, voicePlayng;
    TalkCommandVoiceSetting? currentVoiceSetting;
    FrameTask? waitDoNextTask;

    protected StoryTalkPlayerController Window => Container.TalkPlayerController;
    /// <summary>
    /// Without a button controller auto mode counts as off, and the line waits for a press.
    /// </summary>
    protected bool IsAuto => Container.AutoButtonController is { } auto && auto != null && auto.IsAuto;

    protected virtual bool IsUser => false;
    protected abstract Option<string?> GetName();
    protected virtual string GetWords() => Command.value2 ?? "";
    protected virtual Option<TalkCommandVoiceSetting> GetVoiceSetting() => new None<TalkCommandVoiceSetting>();
    protected virtual void PlayVoice(TalkCommandVoiceSetting voice) => AudioManager.Instance.PlayExtraVoiceByPriority(voice.Settings);

    /// <summary>Whom the others look at meanwhile.</summary>
    protected virtual void DrawAttention() { }

    public override void ProcessPlay(Action callback)
    {
        (this.callback, displayTalkFinish, voicePlayng) = (callback, false, false);
        // The voice is looked up once, in Record, and the same setting serves both the log entry
        // and the playback below.
        var log = Record();
        log.voiceSetting.Each(voice =>
        {
            (voicePlayng, currentVoiceSetting) = (true, voice);
            PlayVoice(voice);
        });
        DrawAttention();
        // A line may be complete within the call.
        Window.OnDisplayFinishHander = OnDisplayFinish;
        if (GetName().IsDefined)
        {
            if (IsUser) Window.SetNamePanelForUser();
            else Window.SetNamePanelForCharacter();
            Window.Talk(log.name, log.words);
        }
        else Window.Talk(log.words);
        AddToLog(log);
    }

    public override void ProcessSkipPlay(Action callback)
    {
        AddToLog(Record());
        callback();
    }

    /// <summary>
    /// The log gets the words with the nickname already put in, and a null name for narration. A
    /// "&lt;" in the nickname becomes "＜", so "&lt;b&gt;" shows as "＜b&gt;" instead of acting as a
    /// tag.
    /// </summary>
    StoryLog Record() => new(GetName().OrNull(), ReplaceNickname(GetWords()), IsUser, GetVoiceSetting());

    void AddToLog(StoryLog log)
    {
        if (Container.LogController is { } controller && controller != null) controller.Add(log);
    }

    /// <summary>Players choose their names, so these must not work as tags.</summary>
    string ReplaceNickname(string words) => words.Replace(nicknameMark, (Container.User.Nickname ?? "").Replace('<', '＜'));

    /// <summary>The whole line is there.</summary>
    protected virtual void OnDisplayFinish()
    {
        displayTalkFinish = true;
        // Detached first, so that one line starts one waiting task.
        Window.OnDisplayFinishHander = null;
        waitDoNextTask = Window.StartTask(WaitDoNext());
    }

    /// <summary>
    /// An unvoiced line is left after 1 second. If the voice ends 2.35 seconds after the text, the
    /// checks run from 1.0 on, the one near 2.4 finds it silent, and the loop ends near 2.5. Auto
    /// mode is read only then, so switching it during the wait still counts.
    /// </summary>
    IEnumerator WaitDoNext()
    {
        yield return Wait.Seconds(readSeconds);
        while (voicePlayng)
        {
            voicePlayng = currentVoiceSetting is { } voice && AudioManager.Instance.IsPlayingVoice(voice.InstanceId);
            yield return Wait.Seconds(voiceCheckSeconds);
        }
        if (IsAuto) DoNext();
    }

    /// <summary>Late calls find nobody to call back any more.</summary>
    protected void DoNext()
    {
        if (callback == null) return;
        Silence();
        End();
    }

    void Silence()
    {
        AudioManager.Instance.StopVoice();
        Window.Rest();
    }

    void End()
    {
        // The field is emptied before the call, because the callback may start further commands
        // and lead back here; a second End then does nothing.
        var finish = callback;
        callback = null;
        finish?.Invoke();
    }

    /// <summary>
    /// The first press during the text completes it, the next one leaves the line. Auto mode
    /// ignores presses.
    /// </summary>
    public override void OnPressNext()
    {
        if (IsAuto) return;
        if (Window.Talking) Window.SkipGradientTalk();
        else DoNext();
    }

    public override void OnChangedAutoMode(bool isAuto)
    {
        // Covers a line whose wait has already run out with auto mode off. While the voice is
        // still marked as playing, the waiting task moves on by itself.
        if (isAuto && displayTalkFinish && !voicePlayng) DoNext();
    }

    public override void OnSkip()
    {
        // Skipping must be set before End calls back, so that a command started from the callback
        // already takes its short form.
        base.OnSkip();
        Window.OnDisplayFinishHander = null;
        // Handler and task go before End, or the skipped line could still begin or finish a wait.
        waitDoNextTask?.Stop();
        waitDoNextTask = null;
        Silence();
        End();
    }
}

/// <summary>A heroine or another named speaker, perhaps with her voice.</summary>
public sealed class CharacterTalkCommandPlayer(StoryPlayerContainer container, StoryCommand command) : TalkCommandPlayer(container, command)
{
    protected override Option<string?> GetName() => Option.Some(Command.value1);

    /// <summary>
    /// Tries value3, then value4, and keeps the files that have a clip, in that order of priority.
    /// If only value4 has one, the list holds just that. With no clip at all the result is None,
    /// and the line is timed as unvoiced.
    /// </summary>
    protected override Option<TalkCommandVoiceSetting> GetVoiceSetting()
    {
        if (Command.characterNo <= 0) return new None<TalkCommandVoiceSetting>();
        var (speaker, profile) = (Character, Character.ModelLoadProfile);
        var voice = new TalkCommandVoiceSetting(speaker.InstanceId);
        foreach (var file in (string?[])[Command.value3, Command.value4])
        {
            if (file.IsNullOrEmpty()) continue;
            var setting = new AudioManager.VoiceSetting(profile.Category, profile.ModelId, file!.Trim(), speaker.InstanceId, Container.VoiceAssetFile);
            if (AudioManager.Instance.GetExtraVoiceClip(setting) != null) voice.AddVoiceSetting(setting);
        }
        return voice.Settings.Count > 0 ? Option.Some(voice) : new None<TalkCommandVoiceSetting>();
    }

    protected override void PlayVoice(TalkCommandVoiceSetting voice)
    {
        base.PlayVoice(voice);
        Character.StartLipSync();
    }

    protected override void DrawAttention()
    {
        // Searches the script's raw words, so the nickname mark alone doesn't count as naming the
        // player.
        if (Command.characterNo > 0) Container.CharactersController.AttendTo(Command.characterNo, GetWords().Contains(UserTalkCommandPlayer.PlayerName));
    }
}

/// <summary>Narration.</summary>
public sealed class SystemTalkCommandPlayer(StoryPlayerContainer container, StoryCommand command) : TalkCommandPlayer(container, command)
{
    /// <summary>
    /// None makes ProcessPlay use the form of Talk that has no name, and leaves the name panel
    /// alone.
    /// </summary>
    protected override Option<string?> GetName() => new None<string?>();
}

/// <summary>What the player says.</summary>
public class UserTalkCommandPlayer(StoryPlayerContainer container, StoryCommand command) : TalkCommandPlayer(container, command)
{
    /// <summary>What everybody calls the player.</summary>
    public const string PlayerName = "店長";

    protected override bool IsUser => true;
    protected override Option<string?> GetName() => Option.Some<string?>(PlayerName);

    /// <summary>At whom all look.</summary>
    protected override void DrawAttention() => Container.CharactersController.AttendTo(0, false);
}
