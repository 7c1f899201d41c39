using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;

namespace Tessin;

// Movements, faces and voices. Their names come from stories and tables; what the animations make of them is theirs.
public abstract partial class AbstractCharacterController
{
    /// <summary>How she stands when nothing happens.</summary>
    public static class IdleMotions
    {
        public enum Type { Wait, Normal, Beat, Pinch, Guard }

        public static int GetInt(Type type) => (int)GetType((int)type);
        public static Type GetType(int value) => value is >= 0 and <= 4 ? (Type)value : throw new InvalidOperationException("unsupported idle type");
        public static Type GetType(string name) => Enum<Type>.Parse(name);
    }

    /// <summary>Names that the movements don't know are left alone, as is an empty one.</summary>
    public void PlayMotion(string? motionName)
    {
        if (Animator != null && !motionName.IsNullOrEmpty()) Animator.SetTrigger(motionName!);
    }

    public void PlayMotion(string? name, int value)
    {
        if (Animator != null && !name.IsNullOrEmpty()) Animator.SetInt(name!, value);
    }

    public void PlayDefaultMotion() => PlayMotion("Idle");

    /// <summary>While she only stands about.</summary>
    public bool IsIdle => Animator.CurrentState() is "Idle0" or "Idle1" or "Idle2";

    public void ChangeIdle(IdleMotions.Type type) => Animator.SetInt("IdleKind", IdleMotions.GetInt(type));
    public IdleMotions.Type GetCurrentIdleMotion() => IdleMotions.GetType(Animator.GetInt("IdleKind"));

    /// <summary>At once, whatever she does.</summary>
    public void ChangeMotionState(string stateName) => Animator.Play(stateName);
    public void ChangeAnimatorController(AnimationController controller) => Animator.Controller = controller;

    public void PlayFacial(FacialSetting setting)
    {
        PlayMotion("EyeType", GetEyeTypeValue(setting.eyes));
        PlayMotion("MouthType", GetMouthTypeValue(setting.mouth));
        PlayMotion("EyePupilType", GetEyePulilTypeValue(setting.eyePupil));
        Animator.SetBool("Cheek", setting.cheek);
        Animator.SetBool("Tears", setting.tears);
    }

    public void PlayDefaultFacial() => PlayFacial(FacialSetting.Default);

    // A new voice of hers cuts off the last one; others speak on.

    AudioManager.VoiceSetting Voice(string file, float panStereo = 0) => new(ModelLoadProfile.Category, ModelLoadProfile.ModelId, file, InstanceId, panStereo);

    public void PlayVoice(string voiceFile, float panStereo)
    {
        AudioManager.Instance.PlayExtraVoice(Voice(voiceFile, panStereo));
        StartLipSync();
    }

    /// <summary>One of them, which must not be none.</summary>
    public void PlayVoiceAtRandom(IEnumerable<string> voiceFiles)
    {
        AudioManager.Instance.PlayExtraVoiceAtRandom([.. voiceFiles.Select(f => Voice(f))]);
        StartLipSync();
    }

    public void PlayCardVoice(long cardId, string voiceFile)
    {
        if (ModelLoadProfile.Category == Category.Monster) return;
        AudioManager.Instance.PlayCardVoice(new(cardId, voiceFile, InstanceId));
        StartLipSync();
    }

    /// <summary>Moves her lips to the voice that has just begun.</summary>
    public void StartLipSync()
    {
        if (LipSync != null) LipSync.StartSync(InstanceId);
    }

    /// <summary>In seconds; 0 when there is no such line.</summary>
    public float GetVoiceLength(string voiceFile) => AudioManager.Instance.GetExtraVoiceLength(Voice(voiceFile));

    public void StopVoice() => AudioManager.Instance.StopVoice(InstanceId);
    public bool IsPlayingVoice() => AudioManager.Instance.IsPlayingVoice(InstanceId);
}
