/*
 * Joins two pairs of planner and director: one for touching the heroine at home, one for visitors
 * and their talks. Load prepares both pairs and calls back, and Play then starts the planners. The
 * On methods take what has been planned or tapped and pass it to the directors. A talk halts the
 * touch planner, and OnFinishDialogueEvent starts it again.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Brings the home screen's heroines to life: the one who lives there, and those who come to see her.</summary>
public sealed class HomeCharactersPlayer : VeskaBehaviour
{
    internal HomePhysicalContactPlanner physicalContactPlanner = null!;
    internal HomePhysicalContactDirector physicalContactDirector = null!;
    internal HomeDialoguePlanner dialoguePlanner = null!;
    internal HomeDialogueDirector dialogueDirector = null!;

    public void Load(User user, UserCharacter mainCharacter, Action callback) => StartTask(LoadCorountine(user, mainCharacter, callback));

    public IEnumerator LoadCorountine(User user, UserCharacter mainCharacter, Action callback)
    {
        // Must finish first: the dialogue needs the figure that the contact director has loaded.
        yield return LoadPhysicalContact(mainCharacter);
        yield return LoadDialogue(user, mainCharacter, physicalContactDirector.CharacterController!);
        callback();
    }

    IEnumerator LoadPhysicalContact(UserCharacter userCharacter)
    {
        var isLoaded = false;
        physicalContactPlanner.Initialize(userCharacter);
        // Two loads in a row: the plan, then what the director needs for it. The flag is set in
        // the inner callback, so the loop below waits for both.
        physicalContactPlanner.Load(plan =>
        {
            physicalContactDirector.Initialize(userCharacter, plan);
            physicalContactDirector.Load(() => isLoaded = true);
        });
        while (!isLoaded) yield return Wait.NextFrame;
        physicalContactDirector.CharacterController!.IK!.EyesLookAt(CharacterIK.View.RightBottom);
    }

    /// <summary>She has been busy with something, and sees who is coming in.</summary>
    public void LookUp() => physicalContactDirector.CharacterController!.IK!.TraceAt(Camera.Main!.Transform);

    IEnumerator LoadDialogue(User user, UserCharacter userCharacter, BasicCharacterController userCharacterController)
    {
        dialoguePlanner.Initialize(userCharacter);
        dialogueDirector.Initialize(user, userCharacterController, userCharacter);
        yield return Wait.NextFrame;
    }

    public void Play()
    {
        physicalContactPlanner.Play();
        dialoguePlanner.Play();
    }

    public void OnPhysicalContactCharacterActionEvent(CharacterAction action) => physicalContactDirector.Execute(action);
    public void OnPhysicalContactPlanChangedEvent(CharacterPhysicalContactPlan nextPlan) => physicalContactDirector.ChangePlan(nextPlan);
    public void OnDialogueCharacterPopupEvent(UserCharacter userCharacter) => dialogueDirector.PopupNewCharacter(userCharacter);

    /// <summary>She who lives here falls silent only for a talk that will come to its end.</summary>
    public void OnDialogueCharacterTapEvent(BasicCharacterController characterController, UserCharacter userCharacter, CharacterAction greeting, Story story)
    {
        // Checked before anything is stopped. A refused tap, as during another talk, leaves her
        // plan running; no talk would follow whose end could start it again.
        if (!dialogueDirector.CanExecuteDialogue(characterController)) return;
        physicalContactPlanner.ResetPlan();
        physicalContactPlanner.Stop();
        physicalContactDirector.Rest();
        dialogueDirector.ExecuteDialogue(characterController, greeting, story);
    }

    /// <summary>
    /// The counterpart of the Stop in OnDialogueCharacterTapEvent.
    /// </summary>
    public void OnFinishDialogueEvent() => physicalContactPlanner.Play();
}
