/*
 * Runs one visitor's stay on a course as a chain of coroutines and callbacks. LoadNewCharacter
 * loads her and walks her in; the end of that walk leads to Clean, or to a follow action, a second
 * walk and then Clean. Call breaks this chain, greets the player and runs her to the talk, where
 * she stays until GoOut takes her off and cleans up. currentCharacterController marks the course
 * as taken, and the path's finish handlers carry control from one walk to the next, so each new
 * walk replaces them.
 */
using System.Collections;
using Engine;
using Facial = Tessin.AbstractCharacterController.FacialSetting;

namespace Tessin;

/// <summary>
/// A way through the home screen, on which one visitor at a time comes by, stops for a moment and goes again, unless the
/// player calls her over.
/// </summary>
public sealed class CourseCharacterController : VeskaBehaviour
{
    /// <summary>For heroines of this love level and above.</summary>
    public sealed record PlacementScenario(int MinLoveLevel, Scenario Scenario);

    /// <summary>The way in, what she does at its end, and the way out.</summary>
    public sealed record Scenario(Transform InitPosition, Walking StartWalking, FollowAction FollowAction, Walking FinishWalking);

    public sealed record Walking(SceneObject PathObject, string PathName, float Seconds, EasingKind Easing = EasingKind.Linear);

    /// <summary>Without a motion she only passes by. An idle kind of -1 leaves her as she stands.</summary>
    public sealed record FollowAction(string Motion, Facial Facial, int IdleKind = -1, float Wait = 3);

    const float turnSeconds = 0.5f, shortPause = 0.1f, greetingSeconds = 2, idleSeconds = 0.25f, comeSeconds = 2, goSeconds = 1.5f;

    /// <summary>Carries a `BasicCharacterController`, `CharacterAutoWalkMotion`, `CharacterFollow` and `TweenPathPlayer`.</summary>
    internal Template visitorTemplate = null!;
    internal Transform characterContainer = null!;
    /// <summary>
    /// Must not be empty when a visitor is loaded. DrawScenario sorts it in place.
    /// </summary>
    internal List<PlacementScenario> scenarios = [];

    Transform self = null!;
    AutoCloseTalkPlayerController talkPlayerController = null!;
    BasicCharacterController? currentCharacterController;
    UserCharacter? currentUserCharacter;
    /// <summary>
    /// Held while she stops at the end of her way in, so that Call can break it off.
    /// </summary>
    FrameTask? followActionCoroutine;

    public GameEvent<UserCharacter, BasicCharacterController> OnStartComeRunningUpEvent { get; } = new();
    public GameEvent<UserCharacter, BasicCharacterController> OnFinishComeRunningUpEvent { get; } = new();
    public GameEvent OnStartGoOutEvent { get; } = new();
    public GameEvent OnFinishGoOutEvent { get; } = new();

    /// <summary>
    /// Turns false as soon as the figure is instantiated, before her model has loaded, and true
    /// again in Clean.
    /// </summary>
    public bool IsEmpty => currentCharacterController == null;

    T Part<T>() where T : Component => currentCharacterController!.GetComponent<T>()!;
    TweenPathPlayer Path => Part<TweenPathPlayer>();
    CharacterAutoWalkMotion Steps => Part<CharacterAutoWalkMotion>();

    /// <summary>Visitors turn to `self` when they stop.</summary>
    public void Initialize(Transform self, AutoCloseTalkPlayerController talkPlayerController) => (this.self, this.talkPlayerController) = (self, talkPlayerController);

    /// <summary>
    /// On an empty course the left side is null, which equals no id, so the answer is false.
    /// </summary>
    public bool IsCharacterOn(BasicCharacterController characterController) => currentUserCharacter?.CharacterId == characterController.ModelLoadProfile.CharacterId;
    public bool IsCharacterOn(UserCharacter userCharacter) => currentUserCharacter?.CharacterId == userCharacter.CharacterId;

    public void LoadNewCharacter(UserCharacter userCharacter)
    {
        if (!IsEmpty) throw new InvalidOperationException("can not load new character. because exists character on this course.");
        StartTask(LoadNewCharacterCoroutine(userCharacter));
    }

    /// <summary>The one with the highest threshold that she reaches. Who reaches none takes the lowest.</summary>
    internal Scenario DrawScenario(int loveLevel)
    {
        // Highest threshold first, so Find stops at the best one reached. With thresholds 1, 5 and
        // 10, level 7 skips 10 and gets 5; level 0 finds none and gets the last entry, 1.
        scenarios.Sort((a, b) => b.MinLoveLevel - a.MinLoveLevel);
        return (scenarios.Find(scenario => scenario.MinLoveLevel <= loveLevel) ?? scenarios[^1]).Scenario;
    }

    IEnumerator LoadNewCharacterCoroutine(UserCharacter userCharacter)
    {
        currentUserCharacter = userCharacter;
        var scenario = DrawScenario(userCharacter.LoveLevel);
        (characterContainer.Position, characterContainer.WorldRotation) = (scenario.InitPosition.Position, scenario.InitPosition.WorldRotation);
        // The container has been moved to the starting point by now, and she is created inside it.
        var visitor = currentCharacterController = visitorTemplate.Instantiate(characterContainer).GetComponent<BasicCharacterController>()!;
        var isLoaded = false;
        visitor.Initialize(new CharacterModelLoadProfile(userCharacter));
        // Set before the load starts, so that a load ending at once is noticed too.
        visitor.OnLoadViewModelHandler = _ => isLoaded = true;
        visitor.LoadViewModel();
        while (!isLoaded) yield return Wait.NextFrame;
        Steps.Play();
        // The closures keep this visitor, so the one that walked is the one destroyed.
        Walk(scenario.StartWalking, () =>
        {
            if (scenario.FollowAction.Motion == "") Clean(visitor.SceneObject);
            else DoFollowAction(scenario.FollowAction, () => Walk(scenario.FinishWalking, () => Clean(visitor.SceneObject)));
        });
    }

    void Walk(Walking walking, Action end)
    {
        // Without this, the end of the way out would also run what was meant for the end of the
        // way in.
        Path.OnFinishHandler.RemoveAll();
        Path.OnFinishHandler.Add(_ => end());
        Path.Play(walking.Seconds, false, walking.Easing, walking.PathObject, walking.PathName, TweenPathPlayer.InitType.SetToPath);
    }

    void DoFollowAction(FollowAction followAction, Action callback) => followActionCoroutine = StartTask(DoFollowActionCoroutine(followAction, callback));

    IEnumerator DoFollowActionCoroutine(FollowAction followAction, Action callback)
    {
        var visitor = currentCharacterController!;
        yield return TurnToPlayer();
        visitor.IK!.TraceAt(self);
        if (followAction.IdleKind != -1) visitor.ChangeIdle(AbstractCharacterController.IdleMotions.GetType(followAction.IdleKind));
        visitor.PlayMotion(followAction.Motion);
        visitor.PlayFacial(followAction.Facial);
        // With the default wait of 3 and the turn of 0.5, she sets off again about 3.5 seconds
        // after arriving.
        yield return Wait.Seconds(followAction.Wait);
        visitor.PlayDefaultMotion();
        visitor.PlayDefaultFacial();
        visitor.IK.EyesLookAt(CharacterIK.View.Center);
        // Cleared before the callback, since from here on she is walking and there is no action
        // left to stop.
        followActionCoroutine = null;
        Steps.Play();
        callback();
    }

    IEnumerator TurnToPlayer()
    {
        // Its steps are the turn's own.
        Steps.Stop();
        Part<CharacterFollow>().TurnAt(self, turnSeconds);
        yield return Wait.Seconds(turnSeconds);
    }

    public void Call(CharacterAction greeting, SceneObject dialoguePositionInPath) => StartTask(CallCoroutine(greeting, dialoguePositionInPath));

    IEnumerator CallCoroutine(CharacterAction greeting, SceneObject dialoguePositionInPath)
    {
        var (heroine, visitor) = (currentUserCharacter!, currentCharacterController!);
        // The action, the walk and its handler are ended first, because they could otherwise lead
        // her out and destroy her during the greeting.
        followActionCoroutine?.Stop();
        followActionCoroutine = null;
        Path.Stop();
        Path.OnFinishHandler.RemoveAll();
        yield return Wait.Seconds(shortPause);
        Steps.Stop();
        if (!Part<CharacterFollow>().IsTurned(self, 1)) yield return TurnToPlayer();
        Greet(greeting);
        yield return Wait.Seconds(greetingSeconds);
        visitor.PlayDefaultMotion();
        yield return Wait.Seconds(idleSeconds);
        // Comes about 2.85 seconds after the call: 0.1 pause, 0.5 turn, 2 greeting and 0.25 idle,
        // or 2.35 if she already faces the player.
        OnStartComeRunningUpEvent.Invoke(heroine, visitor);
        yield return Run(dialoguePositionInPath, comeSeconds);
        Steps.Stop();
        OnFinishComeRunningUpEvent.Invoke(heroine, visitor);
    }

    void Greet(CharacterAction greeting)
    {
        var visitor = currentCharacterController!;
        visitor.IK!.TraceAt(self);
        visitor.PlayMotion(greeting.motion);
        visitor.PlayFacial(greeting.facial ?? new());
        var length = 0f;
        if (!greeting.voiceFile.IsNullOrEmpty())
        {
            length = visitor.GetVoiceLength(greeting.voiceFile);
            visitor.PlayVoice(greeting.voiceFile, 0);
        }
        // Written even at 0, so that a greeting without a voice doesn't keep the length of an
        // earlier one.
        talkPlayerController.MinimumDisplayTime = length;
        if (!greeting.words.IsNullOrEmpty()) talkPlayerController.Talk(currentUserCharacter!.Character.FirstName, greeting.words);
    }

    /// <summary>From where she stands.</summary>
    IEnumerator Run(SceneObject way, float seconds)
    {
        // The routine ends with the path and leaves the steps playing; stopping them or removing
        // her is up to the caller.
        var isThere = false;
        Steps.Play();
        Path.OnFinishHandler.RemoveAll();
        Path.OnFinishHandler.Add(_ => isThere = true);
        Path.Play(seconds, false, EasingKind.InSine, way, null, TweenPathPlayer.InitType.MoveToPath);
        while (!isThere) yield return Wait.NextFrame;
    }

    public void GoOut(SceneObject dialoguePositionOutPath) => StartTask(GoOutCoroutine(dialoguePositionOutPath));

    IEnumerator GoOutCoroutine(SceneObject dialoguePositionOutPath)
    {
        OnStartGoOutEvent.Invoke();
        yield return Run(dialoguePositionOutPath, goSeconds);
        // Before the event, so that listeners find the course empty.
        Clean(currentCharacterController!.SceneObject);
        OnFinishGoOutEvent.Invoke();
    }

    /// <summary>
    /// Empties the fields before destroying the figure, so the course can take its next visitor at
    /// once.
    /// </summary>
    void Clean(SceneObject instance)
    {
        (currentCharacterController, currentUserCharacter, followActionCoroutine) = (null, null, null);
        instance.Destroy();
    }
}
