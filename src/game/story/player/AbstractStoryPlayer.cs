using System.Collections;
using Engine;

namespace Tessin;

/// <summary>
/// Plays a story's script: it gets ready what the script needs, hands its commands one after another to their players, and
/// answers the player's buttons.
/// </summary>
public abstract class AbstractStoryPlayer : VeskaBehaviour
{
    const float skipFadeSeconds = 0.5f;

    internal VeskaCameraController? cameraController;
    internal Camera? uiCamera;
    internal AbstractStoryCommandPlayerFactory commandPlayerFactory = null!;
    internal Button? skipButton;
    internal Button nextButton = null!;
    internal Transform stage = null!;
    internal Canvas uiCanvas = null!, logCanvas = null!;
    internal Template? storyCharactersTemplate, storyBackgroundTemplate, storyTalkPlayerTemplate, storyTitleTemplate, storyLogTemplate;
    internal StoryStageController? stageController;
    internal StoryAutoButtonController? autoButtonController;

    // Where the scene has none, they are made from the templates.
    internal StoryCharactersController? charactersController;
    internal StoryBackgroundController? backgroundController;
    internal StoryTitleController? titleController;
    internal StoryTalkPlayerController? talkPlayerController;
    internal StoryLogController? logController;

    protected StoryPlayerContainer? currentContainer;
    StoryCommandPlayer? currentCommandPlayer;
    bool isInSkipFade;

    public GameEvent OnFinishHandler { get; } = new();

    /// <summary>Tells whether a touch that the story asked for was the right one.</summary>
    public GameEvent<bool> OnFinishRequestTalkHandler { get; } = new();

    public bool IsPlaying { get; private set; }
    public bool Loaded { get; private set; }

    public virtual void Load(User user, Story story, Action callback)
    {
        if (!IsPlaying) StartTask(Loading(user, story, callback));
    }

    IEnumerator Loading(User user, Story story, Action callback)
    {
        charactersController = Make(charactersController, storyCharactersTemplate, stage);
        backgroundController = Make(backgroundController, storyBackgroundTemplate, stage);
        titleController = Make(titleController, storyTitleTemplate, uiCanvas);
        talkPlayerController = Make(talkPlayerController, storyTalkPlayerTemplate, uiCanvas);
        logController = Make(logController, storyLogTemplate, logCanvas);
        if (charactersController != null) charactersController.Initialize(cameraController != null ? cameraController.Camera : null, uiCamera);
        if (talkPlayerController != null) talkPlayerController.Initialize();
        if (titleController != null) titleController.Initialize();
        if (logController != null) logController.Initialize();
        if (skipButton != null) skipButton.SceneObject.Active = story.setting.skipEnable;
        if (autoButtonController != null) autoButtonController.Set(false);
        yield return LoadBackground(story);
        yield return LoadCharacters(story);
        var container = new StoryPlayerContainer(user, story)
        {
            TalkPlayerController = talkPlayerController!, CharactersController = charactersController!, TitleController = titleController!, LogController = logController,
            CameraController = cameraController, BackgroundController = backgroundController, StageController = stageController!,
            NextButton = nextButton, AutoButtonController = autoButtonController, OnFinishRequestTalkHandler = OnFinishRequestTalkHandler,
        };
        container.OnStopSkipHandler.Add(OnStopSkip);
        (currentContainer, currentCommandPlayer, Loaded) = (container, null, true);
        callback();
    }

    static T? Make<T>(T? present, Template? template, Component parent) where T : Component =>
        present != null || template is null ? present : template.Instantiate(parent.Transform).GetComponent<T>();

    protected virtual IEnumerator LoadBackground(Story story)
    {
        if (backgroundController == null) yield break;
        var shown = false;
        backgroundController.Load(story.setting.background.id, () => shown = true);
        while (!shown) yield return Wait.NextFrame;
    }

    protected virtual IEnumerator LoadCharacters(Story story)
    {
        var loaded = false;
        charactersController!.OnLoadedHander = () => loaded = true;
        charactersController.Load(story.setting.characters);
        while (!loaded) yield return Wait.NextFrame;
    }

    /// <summary>Where the story's own voices are.</summary>
    public void SetVoiceAssetFile(string? voiceAssetFile)
    {
        if (currentContainer != null) currentContainer.VoiceAssetFile = voiceAssetFile;
    }

    public virtual void Play()
    {
        if (IsPlaying || !Loaded) return;
        IsPlaying = true;
        PlayCommands();
    }

    /// <summary>Commands that are done at once follow each other here; the others call this again at their end.</summary>
    void PlayCommands()
    {
        while (currentContainer is { } container)
        {
            if (!container.HasNextCommand)
            {
                Finish();
                return;
            }
            var (within, done) = (true, false);
            currentCommandPlayer = commandPlayerFactory.GetInstance(container, container.GetCurrentCommand());
            currentCommandPlayer.Play(() =>
            {
                // A late end of an earlier story moves nothing on.
                if (currentContainer != container) return;
                container.Increment();
                done = true;
                if (!within) PlayCommands();
            });
            within = false;
            // A story that waits for a touch can't be skipped, and shows it.
            if (skipButton != null) skipButton.Interactable = !container.SkipLocked;
            if (!done) return;
        }
    }

    protected virtual void Finish()
    {
        IsPlaying = false;
        Loaded = false;
        currentContainer = null;
        currentCommandPlayer = null;
        OnFinishHandler.Invoke();
    }

    /// <summary>Fills the heroine's gauge beside the story.</summary>
    public void ShowLoveLevelUP(long beforeExp, long afterExp)
    {
        if (charactersController != null) charactersController.ShowLoveLevelUP(beforeExp, afterExp);
    }

    // The player's buttons

    public void OnPressNext()
    {
        if (currentCommandPlayer == null || !IsPlaying) return;
        currentCommandPlayer.OnPressNext();
        AudioManager.Instance.PlaySE(SEKey.SE_common006);
    }

    public void OnPressAuto(bool isAuto) => currentCommandPlayer?.OnChangedAutoMode(isAuto);

    public void OnPressLog()
    {
        if (logController != null && IsPlaying) logController.Open();
    }

    /// <summary>Ends the story, or goes on to where it asks for a touch, under the black screen.</summary>
    public void OnPressSkip()
    {
        if (!IsPlaying || isInSkipFade || currentCommandPlayer == null || currentContainer is not { Skipping: false, SkipLocked: false } container) return;
        if (!container.HasRequestTalkCommand)
        {
            Finish();
            return;
        }
        isInSkipFade = true;
        Overlay.Fade.FadeOut(skipFadeSeconds, () =>
        {
            isInSkipFade = false;
            // The touch may have been reached while the screen went black.
            if (currentContainer is { SkipLocked: true }) Uncover();
            else currentCommandPlayer?.OnSkip();
        });
    }

    /// <summary>Shows what was skipped as it would be by now, costumes first, and uncovers the screen.</summary>
    void OnStopSkip() => StartTask(Resume());

    IEnumerator Resume()
    {
        if (currentContainer is { } container)
        {
            var commands = container.SkippedRedumeCommands.OrderBy(command => command is not ChangePartsCommandPlayer).ToArray();
            container.SkippedRedumeCommands.Clear();
            foreach (var command in commands)
            {
                Log.Info("redume skip command: " + command.GetType().Name);
                var done = false;
                command.Play(() => done = true);
                while (!done) yield return Wait.NextFrame;
            }
        }
        Uncover();
    }

    static void Uncover() => Overlay.Fade.FadeIn(skipFadeSeconds, null);
}

/// <summary>The player of the story screen.</summary>
public sealed class StoryPlayerController : AbstractStoryPlayer;
