/*
 * Lets the heroine on show answer touches and her choice as favourite. Both reactions run the same
 * way: Act sets off motion, face, voice and eyes, a task waits until the voice is over, and
 * OnActionFinish brings back her default pose. While the favourite's task is set, Execute refuses
 * other actions; during a change of heroine both refuse. InitializePlan has to come before Load,
 * since the idle motion is read from the plan.
 */
using System.Collections;
using Engine;

namespace Tessin;

// What the heroine shown does: her plan's actions, and her joy at being the favourite, which nothing interrupts.
public sealed partial class ProfileCharacterListController
{
    const float voiceCheckSeconds = 0.5f;

    CharacterPhysicalContactPlan plan = null!;
    ActionCommand favoriteReaction = new();
    FrameTask? favoriteReactionTask, actionTask;
    readonly LastAsked favoriteDocument;

    /// <summary>
    /// A field initialiser can't refer to this, so the object is made here.
    /// </summary>
    public ProfileCharacterListController() => favoriteDocument = new(this);

    public void InitializePlan(UserCharacter userCharacter, CharacterPhysicalContactPlan plan) => (currentUserCharacter, this.plan) = (userCharacter, plan);

    public void ChangePlan(CharacterPhysicalContactPlan plan)
    {
        this.plan = plan;
        SetIdleMotion();
    }

    /// <summary>
    /// The current heroine must be loaded already, and the plan set. The callback runs before Load
    /// returns.
    /// </summary>
    public void Load(Action callback)
    {
        SetIdleMotion();
        Current!.IK!.TraceAt(Camera.Main!.Transform);
        callback();
    }

    void SetIdleMotion()
    {
        var character = Current!;
        character.ChangeIdle(AbstractCharacterController.IdleMotions.GetType(plan.direction.idleMotion!));
        character.PlayDefaultMotion();
        character.PlayDefaultFacial();
    }

    public void SetFavoriteAction(UserCharacter userCharacter)
    {
        // The json may arrive after another heroine has been asked for. The check is made on
        // arrival, so an answer no longer wanted leaves favoriteReaction as it is.
        var isWanted = favoriteDocument.Ask();
        CharacterResourcesManager.Instance.LoadFavoriteReactionJson(userCharacter.CharacterId, json =>
        {
            if (isWanted()) favoriteReaction = JsonRecords.Read<ActionCommand>(json)!;
        });
    }

    public void ExecuteFavoriteReaction()
    {
        if (isChangingCharacter || Current is not { } character) return;
        Act(character, favoriteReaction.motion, favoriteReaction.facial, favoriteReaction.voiceFile, favoriteReaction.eyesView);
        // The earlier wait is dropped, so that its callback doesn't end the reaction just begun.
        favoriteReactionTask?.Stop();
        favoriteReactionTask = WaitPlayVoice(character, () =>
        {
            favoriteReactionTask = null;
            OnActionFinish();
        });
    }

    /// <summary>A flick ends with a touch, which she who is leaving doesn't answer.</summary>
    public void Execute(CharacterAction action)
    {
        if (favoriteReactionTask != null || isChangingCharacter || Current is not { } character) return;
        Act(character, action.motion, action.facial, action.voiceFile, action.eyesView);
        actionTask?.Stop();
        actionTask = WaitPlayVoice(character, () =>
        {
            actionTask = null;
            OnActionFinish();
        });
    }

    static void Act(ProfileCharacterController character, string? motion, AbstractCharacterController.FacialSetting? facial, string? voiceFile, string? eyesView)
    {
        character.PlayMotion(motion);
        // An action without a face gets a default setting, whereas an empty voice or eye target
        // leaves that step out.
        character.PlayFacial(facial ?? new());
        if (!voiceFile.IsNullOrEmpty()) character.PlayVoice(voiceFile!, 0);
        if (!eyesView.IsNullOrEmpty()) character.IK!.EyesLookAt(eyesView!);
    }

    FrameTask WaitPlayVoice(ProfileCharacterController character, Action callback) => StartTask(WaitPlayVoiceTask(character, callback));

    static IEnumerator WaitPlayVoiceTask(ProfileCharacterController character, Action callback)
    {
        // Waits before it first asks, so an action without a voice still lasts 0.5 s. A voice of
        // 1.2 s is found finished at the third check, after about 1.5 s.
        do yield return Wait.Seconds(voiceCheckSeconds);
        while (character.IsPlayingVoice());
        callback();
    }

    /// <summary>She looks at the player again.</summary>
    void OnActionFinish()
    {
        // ChangeCharacter calls this as well, for the heroine who has just faded out.
        var character = Current!;
        character.IK!.TraceAt(Camera.Main!.Transform);
        character.PlayDefaultMotion();
        character.PlayDefaultFacial();
        character.StopVoice();
    }
}
