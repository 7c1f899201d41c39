using Engine;

namespace Tessin;

/// <summary>The heroine in the fitting room, who has a word for each costume.</summary>
public sealed class ChangeClothCharacterController : BasicCharacterController
{
    internal float motionDuration = 3;

    FrameTask? reacting;

    public void Initialize(UserCharacter userCharacter, Action callback)
    {
        Initialize(new CharacterModelLoadProfile(userCharacter));
        ChangeParts(userCharacter.HeadClothNo, userCharacter.BodyClothNo, callback);
    }

    /// <summary>Without a reaction its end is reported at once, so that she doesn't fall silent.</summary>
    public void PlayReaction(ActionCommand? reaction, Action? callback)
    {
        if (reaction == null)
        {
            callback?.Invoke();
            return;
        }
        Act(reaction.motion, reaction.facial, reaction.voiceFile, reaction.eyesView);
        reacting = WaitAction(motionDuration, () =>
        {
            reacting = null;
            Rest();
            callback?.Invoke();
        });
    }

    public void StopReaction()
    {
        reacting?.Stop();
        reacting = null;
    }

    internal void Act(string? motion, FacialSetting? facial, string? voiceFile, string? eyesView)
    {
        PlayMotion(motion);
        PlayFacial(facial ?? new());
        if (!voiceFile.IsNullOrEmpty()) PlayVoice(voiceFile!, 0);
        if (!eyesView.IsNullOrEmpty()) IK!.EyesLookAt(eyesView!);
    }

    /// <summary>Looks at the player again.</summary>
    internal void Rest()
    {
        IK!.TraceAt(Camera.Main!.Transform);
        PlayDefaultMotion();
        PlayDefaultFacial();
    }
}
