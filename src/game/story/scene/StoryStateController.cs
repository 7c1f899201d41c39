using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The steps that all stories share, from the script to the covered screen. Each one sends its event when it is done.</summary>
public sealed class StoryStateController : VeskaBehaviour
{
    /// <summary>Which kind of story is asked for.</summary>
    public enum ContentsType { QuestStage = 1, CharacterCard, LoveStory, Birthday }

    internal StateMachine fsm = null!;
    internal StoryPlayerController player = null!;

    public ContentsType PopContentsType() => Memory.PopLoad<ContentsType>(Keys.Story.CONTENTS_TYPE).GetOrException();

    public void LoadStoryPlayer(string eventMessage, string json, string? voiceAssetFile)
    {
        StartTask(Loading());

        IEnumerator Loading()
        {
            var story = JsonRecords.Read<Story>(json) ?? throw new InvalidOperationException("The story's script is empty.");
            var loaded = false;
            player.Load(UserDataManager.Instance.CurrentUser, story, () => loaded = true);
            while (!loaded) yield return Wait.NextFrame;
            if (!voiceAssetFile.IsNullOrEmpty())
            {
                var present = false;
                StoryVoiceResourcesManager.Instance.AsyncDownload(voiceAssetFile!, () => present = true);
                while (!present) yield return Wait.NextFrame;
                player.SetVoiceAssetFile(voiceAssetFile);
            }
            fsm.Send(eventMessage);
        }
    }

    public void StartPlaying() => player.Play();

    public void OnFinishPlaying(string eventMessage) => fsm.Send(eventMessage);

    /// <summary>At once when a skip or the story itself has covered the screen already.</summary>
    public void FadeOut(string eventMessage, float seconds)
    {
        var fade = Overlay.Fade;
        if (fade.IsFadeOut) fsm.Send(eventMessage);
        else fade.FadeOut(seconds, () => fsm.Send(eventMessage));
    }
}
