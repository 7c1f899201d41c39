/*
 * Runs a change of costume from curtain to reaction, and plays single actions in between.
 * Initialize must set the heroine and plan before Load, which builds the model and starts its idle
 * motion. ChangeAvatar is a chain of callbacks: close the curtain, change the parts, set the idle
 * motion, open, react. Its three handlers tell the owner when the change starts, when the curtain
 * is open and when the reaction is over.
 */
using Engine;

namespace Tessin;

/// <summary>Dresses the heroine behind the curtain, lets her react, and plays what she does on her own.</summary>
public sealed class ChangeClothDirectorController : VeskaBehaviour
{
    internal ChangeClothCharacterController changeClothCharacterController = null!;
    internal CurtainController curtainController = null!;
    internal float actionKeepSeconds = 2;

    UserCharacter userCharacter = null!;
    CharacterPhysicalContactPlan plan = null!;
    FrameTask? keepingAction;

    [Unsaved] public Action? OnChangeAvatarStartHandler { get; set; }
    [Unsaved] public Action? OnChangeAvatarEndHandler { get; set; }
    [Unsaved] public Action? OnChangeAvatarReactionEndHandler { get; set; }

    public void Initialize(UserCharacter userCharacter, CharacterPhysicalContactPlan plan) => (this.userCharacter, this.plan) = (userCharacter, plan);

    public void Load(Action callback) => changeClothCharacterController.Initialize(userCharacter, () =>
    {
        SetIdleMotion();
        callback();
    });

    /// <summary>Each model begins anew.</summary>
    void SetIdleMotion()
    {
        changeClothCharacterController.ChangeIdle(AbstractCharacterController.IdleMotions.GetType(plan.direction.idleMotion!));
        changeClothCharacterController.Rest();
    }

    public void Execute(CharacterAction action)
    {
        // With no model to animate, the action is dropped and a wait already running goes on.
        if (changeClothCharacterController == null || changeClothCharacterController.Animator == null) return;
        // Without this the earlier wait would cut the new action short. With 2 seconds kept and
        // actions at 0 and 1.5, she rests at 3.5, not at 2.
        keepingAction?.Stop();
        changeClothCharacterController.Act(action.motion, action.facial, action.voiceFile, action.eyesView);
        keepingAction = WaitAction(actionKeepSeconds, OnActionFinish);
    }

    void OnActionFinish() => changeClothCharacterController.Rest();

    public void ChangeAvatar(int headClothNo, int bodyClothNo, ActionCommand? reaction)
    {
        // Ends the wait of a reaction still playing, so its end isn't reported in the middle of
        // the next change.
        changeClothCharacterController.StopReaction();
        curtainController.Close(() =>
        {
            OnChangeAvatarStartHandler?.Invoke();
            // The model that it would end on is going.
            keepingAction?.Stop();
            changeClothCharacterController.ChangeParts(headClothNo, bodyClothNo, () =>
            {
                // Done before the curtain opens, so the new model is already in its idle motion
                // when seen.
                SetIdleMotion();
                curtainController.Open(() =>
                {
                    OnChangeAvatarEndHandler?.Invoke();
                    // A null reaction ends at once, so the end is reported for costumes without
                    // one too.
                    changeClothCharacterController.PlayReaction(reaction, () => OnChangeAvatarReactionEndHandler?.Invoke());
                });
            });
        });
    }
}
