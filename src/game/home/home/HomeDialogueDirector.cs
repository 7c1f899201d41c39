/*
 * Leads a talk from the tap to the visitor's departure. ExecuteDialogue stores the story and calls
 * the visitor; the course's reports then come in through the OnStart and OnFinish methods, which
 * move the camera in, play the story with PlayDialogue, move the camera out and finally release
 * the director. requestStory is the lock: while it is set, no second talk can begin.
 * dialogueStoryPlaying is lowered by OnFinishDialogueStory to let PlayDialogue go on.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>
/// Places visitors on free courses, and lets one that the player calls over talk with the heroine at home, before a camera
/// that has come nearer. One talk at a time.
/// </summary>
public sealed class HomeDialogueDirector : VeskaBehaviour
{
    const float cameraSeconds = 1.5f, restSeconds = 0.25f;

    /// <summary>Camera and target move on paths of the same names.</summary>
    const string pathIn = "DialogueIn", pathOut = "DialogueOut";

    internal VeskaCameraController cameraController = null!;
    internal SceneObject cameraTarget = null!, dialoguePositionInPath = null!, dialoguePositionOutPath = null!;
    internal List<CourseCharacterController> courses = [];
    internal AutoCloseTalkPlayerController talkPlayerController = null!;
    internal HomeDialogueStoryPlayer storyPlayer = null!;
    internal Button dialogueNextButton = null!;

    User user = null!;
    BasicCharacterController mainCharacterController = null!;
    UserCharacter mainUserCharacter = null!;
    /// <summary>
    /// Not null from the accepted call until the visitor has gone, which covers greeting, run,
    /// story and way out.
    /// </summary>
    Story? requestStory;
    bool dialogueStoryPlaying;

    public GameEvent OnFinishDialogueEventHandler { get; } = new();

    public void Initialize(User user, BasicCharacterController mainCharacterController, UserCharacter mainUserCharacter)
    {
        (this.user, this.mainCharacterController, this.mainUserCharacter) = (user, mainCharacterController, mainUserCharacter);
        // Visitors turn to the camera, which stands for the player.
        foreach (var course in courses) course.Initialize(cameraController.Transform, talkPlayerController);
    }

    /// <summary>Who finds no free course doesn't come, and nobody walks about twice.</summary>
    public void PopupNewCharacter(UserCharacter userCharacter)
    {
        if (!courses.Exists(course => course.IsCharacterOn(userCharacter))) DrawEmptyCourse().Each(course => course.LoadNewCharacter(userCharacter));
    }

    /// <summary>
    /// Takes the first empty one in list order, or none.
    /// </summary>
    Option<CourseCharacterController> DrawEmptyCourse() => Option.Of(courses.Find(course => course.IsEmpty));
    Option<CourseCharacterController> FindCourse(BasicCharacterController characterController) => Option.Of(courses.Find(course => course.IsCharacterOn(characterController)));

    /// <summary>Whether nobody talks yet, and the visitor is still there.</summary>
    public bool CanExecuteDialogue(BasicCharacterController characterController) => requestStory == null && FindCourse(characterController).IsDefined;

    public void ExecuteDialogue(BasicCharacterController characterController, CharacterAction greeting, Story story)
    {
        // Asked again here, so a caller that skips the check can't replace the story of a running
        // talk.
        if (!CanExecuteDialogue(characterController)) return;
        // Set before the call, so a second tap during the greeting is refused.
        requestStory = story;
        FindCourse(characterController).Get().Call(greeting, dialoguePositionInPath);
    }

    // What the courses tell

    public void OnStartComeRunningUp(UserCharacter userCharacter, BasicCharacterController characterController) => CameraMoveInDialogue();
    public void OnFinishComeRunningUp(UserCharacter userCharacter, BasicCharacterController characterController) =>
        StartTask(PlayDialogue(userCharacter, characterController, requestStory!));
    public void OnStartGoOut() => CameraMoveOutDialogue();

    public void OnFinishGoOut()
    {
        // Released before the event, so that a listener may already start another talk.
        requestStory = null;
        OnFinishDialogueEventHandler.Invoke();
    }

    public void OnFinishDialogueStory() => dialogueStoryPlaying = false;

    void CameraMoveInDialogue() => MoveCamera(pathIn);
    void CameraMoveOutDialogue() => MoveCamera(pathOut);

    void MoveCamera(string path)
    {
        // Camera and target share time and easing, which keeps them in step. On the way in, 1.5
        // seconds bring the camera there 0.5 before the visitor's run of 2 ends.
        foreach (var moved in (SceneObject[])[cameraController.SceneObject, cameraTarget])
            moved.GetComponent<TweenPathPlayer>()!.Play(cameraSeconds, false, EasingKind.InOutCubic, path, TweenPathPlayer.InitType.SetToPath);
    }

    IEnumerator PlayDialogue(UserCharacter userCharacter, BasicCharacterController characterController, Story story)
    {
        // Scripts number the two by their ids.
        List<HomeDialogueStoryPlayer.Entry> entries = [new(mainUserCharacter.Character, mainCharacterController), new(userCharacter.Character, characterController)];
        // With the heroine at home as id 7 and a visitor as id 3, the visitor comes first.
        storyPlayer.SetCharacters([.. entries.OrderBy(entry => entry.Character.Id)]);
        var isLoaded = false;
        storyPlayer.Load(user, story, () => isLoaded = true);
        while (!isLoaded) yield return Wait.NextFrame;

        // Raised before Play, so that a story ending at once isn't waited for without end.
        dialogueStoryPlaying = true;
        // The two have the screen to themselves.
        Overlay.Layout.SetOff();
        dialogueNextButton.SceneObject.Active = true;
        storyPlayer.Play();
        while (dialogueStoryPlaying) yield return Wait.NextFrame;
        dialogueNextButton.SceneObject.Active = false;
        Overlay.Layout.SetByScene(Screens.Home);
        Overlay.HomeUI.AnsyncUpdateHomeInformations();

        foreach (var heroine in (BasicCharacterController[])[mainCharacterController, characterController])
        {
            heroine.PlayDefaultMotion();
            heroine.PlayDefaultFacial();
        }
        // She goes back to following the camera, while the visitor lets go of it before she
        // leaves.
        mainCharacterController.IK!.TraceAt(Camera.Main!.Transform);
        characterController.IK!.EyesLookAt(CharacterIK.View.Center);
        yield return Wait.Seconds(restSeconds);
        // Starts the way out, whose end clears requestStory; this coroutine doesn't do so itself.
        FindCourse(characterController).Each(course => course.GoOut(dialoguePositionOutPath));
    }
}
