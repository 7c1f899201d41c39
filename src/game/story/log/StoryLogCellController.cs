using Engine;

namespace Tessin;

/// <summary>A line in the backlog. Its voice can be heard again.</summary>
public sealed class StoryLogCellController : VeskaBehaviour
{
    internal Label name = null!, words = null!;
    internal Button voiceButton = null!;
    internal Color nameColor = Color.White, nameColorTypeUser = Color.White;

    StoryLog log = null!;

    protected override void Awake() => name.SceneObject.Active = words.SceneObject.Active = voiceButton.SceneObject.Active = false;

    public void SetLog(StoryLog log)
    {
        this.log = log;
        if (!log.name.IsNullOrEmpty())
        {
            name.SceneObject.Active = true;
            (name.Text, name.Color) = (log.name!, log.isUser ? nameColorTypeUser : nameColor);
        }
        words.SceneObject.Active = true;
        words.Text = log.words;
        voiceButton.SceneObject.Active = log.voiceSetting.IsDefined;
    }

    public void PlayVoice() => log.voiceSetting.Each(voice => AudioManager.Instance.PlayExtraVoiceAtIgnorePauseByPriority(voice.Settings));
}
