/*
 * Brings one heroine's character controller on stage and turns each action into motion, facial,
 * voice, words and gaze. Initialize has to come before Load, whose task reads the heroine and the
 * plan from the fields set there. Loading takes several frames and ends with the callback; actions
 * that come while IsThere is false are dropped. After an action, the end of her motion resets the
 * face, and the end of her words resets motion, face and gaze.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Puts the heroine on the stage and makes her do what her plan says.</summary>
public sealed class HomePhysicalContactDirector : VeskaBehaviour
{
    /// <summary>Carries a `BasicCharacterController`.</summary>
    internal Template characterTemplate = null!;
    internal Transform mainPosition = null!;
    internal AutoCloseTalkPlayerController talkPlayerController = null!;

    UserCharacter userCharacter = null!;
    CharacterPhysicalContactPlan plan = null!;
    FrameTask? loading, movement;

    public BasicCharacterController? CharacterController { get; private set; }

    /// <summary>The heroine of before leaves.</summary>
    public void Initialize(UserCharacter userCharacter, CharacterPhysicalContactPlan plan)
    {
        // Stopped first, since the task would otherwise go on with a controller that is destroyed
        // next.
        loading?.Stop();
        if (CharacterController != null) CharacterController.SceneObject.Destroy();
        (this.userCharacter, this.plan) = (userCharacter, plan);
        talkPlayerController.Speaker = userCharacter.Character.FirstName;
    }

    public void Load(Action callback) => loading = StartTask(LoadCharacter(callback));

    IEnumerator LoadCharacter(Action callback)
    {
        var character = InstantiateAsChild(characterTemplate).GetComponent<BasicCharacterController>()!;
        (character.Transform.Position, character.Transform.WorldRotation) = (mainPosition.Position, mainPosition.WorldRotation);
        var loaded = false;
        character.Initialize(new CharacterModelLoadProfile(userCharacter));
        // Set before the load starts, so that a model which is ready at once isn't missed and the
        // loop below can end.
        character.OnLoadViewModelHandler = _ => loaded = true;
        character.LoadViewModel();
        CharacterController = character;
        while (!loaded) yield return Wait.NextFrame;
        // The idle motion is read from the plan only now, so a plan that ChangePlan stored during
        // the load already counts.
        character.ChangeIdle(IdleMotion);
        LookAtPlayer();
        callback();
    }

    AbstractCharacterController.IdleMotions.Type IdleMotion => AbstractCharacterController.IdleMotions.GetType(plan.direction.idleMotion!);

    void LookAtPlayer()
    {
        if (!IsThere) return;
        CharacterController!.PlayDefaultMotion();
        CharacterController.PlayDefaultFacial();
        CharacterController.IK!.TraceAt(Camera.Main!.Transform);
    }

    /// <summary>What she is doing goes on; she only stands otherwise afterwards.</summary>
    public void ChangePlan(CharacterPhysicalContactPlan plan)
    {
        this.plan = plan;
        if (IsThere) CharacterController!.ChangeIdle(IdleMotion);
    }

    bool IsThere => CharacterController != null && CharacterController.Animator != null;

    /// <summary>She leaves the word to others.</summary>
    public void Rest()
    {
        movement?.Stop();
        if (IsThere) CharacterController!.StopVoice();
        talkPlayerController.Close();
    }

    public void Execute(CharacterAction action)
    {
        if (!IsThere) return;
        var character = CharacterController!;
        character.PlayMotion(action.motion);
        character.PlayFacial(action.facial ?? new());
        // The wait for the former motion would otherwise reset the facial just set. An action
        // without a motion starts no new wait, so its facial stays until her words close or
        // another action comes.
        movement?.Stop();
        if (!action.motion.IsNullOrEmpty()) movement = StartTask(RelaxAfterMovement());
        var length = 0f;
        if (!action.voiceFile.IsNullOrEmpty())
        {
            length = character.GetVoiceLength(action.voiceFile);
            character.PlayVoice(action.voiceFile, 0);
        }
        // An earlier talk that closes from here on must not call LookAtPlayer, whose default
        // motion would replace the one just started.
        talkPlayerController.OnCloseHandler = null;
        if (!action.words.IsNullOrEmpty())
        {
            talkPlayerController.OnCloseHandler = LookAtPlayer;
            talkPlayerController.MinimumDisplayTime = length;
            talkPlayerController.Talk(action.words);
        }
        if (!action.eyesView.IsNullOrEmpty()) character.IK!.EyesLookAt(action.eyesView);
    }

    /// <summary>No laugh stays on a face whose owner has calmed down, however long her words are still to be read.</summary>
    IEnumerator RelaxAfterMovement()
    {
        // Right after the start IsIdle may still hold from before the motion, and the loop below
        // would end at once.
        const float beginning = 0.3f;
        yield return Wait.Seconds(beginning);
        while (IsThere && !CharacterController!.IsIdle) yield return Wait.NextFrame;
        if (IsThere) CharacterController!.PlayDefaultFacial();
    }
}
