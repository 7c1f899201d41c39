/*
 * Creates the heroine's model, sets her face at a fixed height and turns each OsawariAction into
 * words, movement, face, voice and gaze. InitializeCharacterController has to run before
 * PlayAction, which uses the controller made there. Two things bring back the default face:
 * WatchIdle, when a movement ends, and OnWordsClosed, when the words close while she is idle. Both
 * go by isPrevIdle.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Puts the heroine before the camera and plays her answers.</summary>
public sealed class CommunicationDirector : VeskaBehaviour
{
    /// <summary>
    /// A heroine whose face is at 1.4 is put at 1.25 - 1.4 = -0.15, so that it comes to 1.25 above
    /// her place.
    /// </summary>
    const float idleCheckSeconds = 0.1f, faceHeight = 1.25f;

    internal AutoCloseTalkPlayerController talkPlayerController = null!;
    internal Transform characterPosition = null!, characterEyeTargetPosition = null!;
    /// <summary>Carries a `BasicCharacterController`.</summary>
    internal Template characterTemplate = null!;

    BasicCharacterController? characterController;
    /// <summary>
    /// Her state at the last check, so up to about a tenth of a second old. Only the change from
    /// moving to idle resets the face; one put on while she stands idle stays until the words
    /// close.
    /// </summary>
    bool isPrevIdle;

    public void InitializeCharacterController(UserCharacter userCharacter, Action callback)
    {
        talkPlayerController.Speaker = userCharacter.Character.FirstName;
        talkPlayerController.OnCloseHandler = OnWordsClosed;
        characterController = characterTemplate.Instantiate(characterPosition).GetComponent<BasicCharacterController>()!;
        characterController.OnLoadViewModelHandler = _ =>
        {
            // Tall or small, her face is where the camera looks.
            characterController.Transform.LocalPosition = new(0, faceHeight - characterController.ViewModelDetailProfile.FaceHeight, 0);
            characterController.ResetPhysicalBoneForce();
            characterController.IK!.TraceAt(characterEyeTargetPosition);
            callback();
        };
        characterController.Initialize(new CharacterModelLoadProfile(userCharacter));
        characterController.LoadViewModel();
        StartTask(WatchIdle());
    }

    public void PlayAction(OsawariAction action)
    {
        var character = characterController!;
        if (!action.words.IsNullOrEmpty()) talkPlayerController.Talk(action.words);
        character.PlayMotion(action.motion);
        character.PlayFacial(action.facial ?? new());
        if (!action.voiceFile.IsNullOrEmpty()) character.PlayVoice(action.voiceFile, 0);
        // With no view named, her eyes follow the main camera; this also ends a view set by an
        // earlier action.
        if (action.eyesView.IsNullOrEmpty()) character.IK!.TraceAt(Camera.Main!.Transform);
        else character.IK!.EyesLookAt(action.eyesView);
    }

    IEnumerator WatchIdle()
    {
        while (true)
        {
            yield return Wait.Seconds(idleCheckSeconds);
            CheckChangeIdleMotion();
        }
    }

    /// <summary>When a movement has ended, so has the face that went with it.</summary>
    void CheckChangeIdleMotion()
    {
        // The watch starts right after the model is asked for, so the first checks may find no
        // animator yet.
        if (characterController == null || characterController.Animator == null) return;
        var isIdle = characterController.IsIdle;
        if (isIdle && !isPrevIdle) characterController.PlayDefaultFacial();
        isPrevIdle = isIdle;
    }

    /// <summary>A face without a movement lasts as long as the words.</summary>
    void OnWordsClosed()
    {
        if (isPrevIdle) characterController!.PlayDefaultFacial();
    }
}
