/*
 * Keeps the player's options in one file and gives most changes a method of their own. A change
 * loads the whole record, or the defaults if there is none, alters it and writes it all back, so
 * options that aren't touched survive. The two continuation switches also govern the setting they
 * belong to: turning one off resets that setting at once.
 */
namespace Tessin;

/// <summary>What the player has chosen in the options and on the way.</summary>
public sealed class UserOption
{
    public long favoriteCharacterId;
    public int selectTeamNo;
    public bool battleAutoMode;
    public int battleSpeed = 1;
    float volumeBGM = 0.7f, volumeSE = 1, volumeVoice = 1;
    public bool battleAutoModeContinuation;
    public bool battleSpeedContinuation = true;
    public bool highFrameRate;

    /// <summary>
    /// The setters clamp, so 1.4 is kept as 1 and -0.2 as 0.
    /// </summary>
    public float VolumeBGM { get => volumeBGM; set => volumeBGM = NormalizeVolume(value); }
    public float VolumeSE { get => volumeSE; set => volumeSE = NormalizeVolume(value); }
    public float VolumeVoice { get => volumeVoice; set => volumeVoice = NormalizeVolume(value); }

    static float NormalizeVolume(float value) => Math.Clamp(value, 0, 1);

    public static UserOption CreateDefault() => new();

    public int GetFrameRate() => highFrameRate ? 60 : 30;
}

public sealed class UserOptions : FileDaoBase<UserOption>
{
    public override string FileName => "UserOptions.dat";

    /// <summary>Never saves by itself: until the first change everybody gets the defaults.</summary>
    public UserOption Get() => Load().GetOrElse(UserOption.CreateDefault);

    public bool IsContinueBattleAutoMode() => Get().battleAutoModeContinuation;
    public bool IsContinueBattleSpeed() => Get().battleSpeedContinuation;

    public void SaveSelectTeamNo(int number) => Change(o => o.selectTeamNo = number);
    public void ChangeBattleAutoMode(bool on) => Change(o => o.battleAutoMode = on);
    public void ChangeBattleSpeed(int speed) => Change(o => o.battleSpeed = speed);
    /// <summary>
    /// Goes through the properties and not the fields, so out-of-range volumes are clamped before
    /// they are saved.
    /// </summary>
    public void SaveVolume(float bgm, float se, float voice) => Change(o => (o.VolumeBGM, o.VolumeSE, o.VolumeVoice) = (bgm, se, voice));
    // What isn't carried over any more must not linger from the last battle.
    public void SaveBattleAutoModeContinuation(bool on) => Change(o => (o.battleAutoModeContinuation, o.battleAutoMode) = (on, on && o.battleAutoMode));
    /// <summary>
    /// Turning it off puts a speed of 3 back to 1; turning it on keeps the 3.
    /// </summary>
    public void SaveBattleSpeedContinuation(bool on) => Change(o => (o.battleSpeedContinuation, o.battleSpeed) = (on, on ? o.battleSpeed : 1));
    public void SaveFrameRate(bool high) => Change(o => o.highFrameRate = high);

    /// <summary>
    /// Ends in a save even when the new value equals the old one.
    /// </summary>
    void Change(Action<UserOption> change)
    {
        var option = Get();
        change(option);
        Save(option);
    }
}
