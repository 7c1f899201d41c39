/*
 * Fills the option screen from the stored options, then saves and applies what the player changes.
 * Initialize puts the stored values into the sliders and toggles first and attaches the handlers
 * afterwards, so opening the screen does not run them. A volume slider leads to OnChangeVolume,
 * which saves and sets the three volumes together, while a toggle saves its own value. Preview
 * decides when a sample is heard: Update counts down the frames for the effect and voice sliders,
 * and toggles sound at once.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Volumes and habits of the game. Each change counts and is kept at once, and is heard as soon as it rests.</summary>
public sealed class GameOptionStateController : SceneStateController
{
    public const int SliderValueChangedThrottleFrame = 5, SliderScaleValue = 10;
    public const int InitializeValueOfSliderBGM = 7, InitializeValueOfSliderSE = 10, InitializeValueOfSliderVoice = 10;

    internal Slider sliderBGM = null!, sliderSE = null!, sliderVoice = null!;
    internal Toggle battleAutoModeContinuationOnToggle = null!, battleAutoModeContinuationOffToggle = null!;
    internal Toggle battleSpeedContinuationOnToggle = null!, battleSpeedContinuationOffToggle = null!;
    internal Toggle frameRateOnToggle = null!, frameRateOffToggle = null!;
    internal SceneInfoController sceneInfoController = null!;
    internal Template dataRepairPopup = null!;

    /// <summary>
    /// The sounds are static methods because a field initializer cannot refer to the instance.
    /// </summary>
    readonly Preview effect = new(SliderValueChangedThrottleFrame, PlaySEForOption), voice = new(SliderValueChangedThrottleFrame, PlayVoice);
    readonly Preview autoMode = new(0, PlaySEForOption), speed = new(0, PlaySEForOption), frameRate = new(0, PlaySEForOption);

    UserOptions userOptions = null!;

    protected override IEnumerator LoadRoutine()
    {
        Initialize();
        FinishLoading = true;
        yield return Wait.NextFrame;
    }

    protected override void OnReady() { }

    void Initialize()
    {
        sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.GameOption;
        userOptions = ApplicationComponentManager.Get<UserOptions>();
        var option = userOptions.Get();
        InitializeSlider(sliderBGM, option.VolumeBGM);
        InitializeSlider(sliderSE, option.VolumeSE);
        InitializeSlider(sliderVoice, option.VolumeVoice);
        (option.battleAutoModeContinuation ? battleAutoModeContinuationOnToggle : battleAutoModeContinuationOffToggle).IsOn = true;
        (option.battleSpeedContinuation ? battleSpeedContinuationOnToggle : battleSpeedContinuationOffToggle).IsOn = true;
        (option.highFrameRate ? frameRateOnToggle : frameRateOffToggle).IsOn = true;

        sliderBGM.Changed.Add(_ => OnChangeVolume());
        Hear(sliderSE.Changed, effect, _ => OnChangeVolume());
        Hear(sliderVoice.Changed, voice, _ => OnChangeVolume());
        // Of each pair only the On toggle is listened to, and its bool is what gets saved.
        // Choosing Off therefore counts through the On toggle turning false.
        Hear(battleAutoModeContinuationOnToggle.Changed, autoMode, userOptions.SaveBattleAutoModeContinuation);
        Hear(battleSpeedContinuationOnToggle.Changed, speed, userOptions.SaveBattleSpeedContinuation);
        Hear(frameRateOnToggle.Changed, frameRate, on =>
        {
            userOptions.SaveFrameRate(on);
            GameManager.Instance.ApplyFrameRate();
        });
    }

    /// <summary>
    /// Stored volumes run from 0 to 1 and the slider in whole steps from 0 to 10, so 0.7 stands at
    /// 7. The range is set first so that the value is measured against it.
    /// </summary>
    static void InitializeSlider(Slider slider, float volume)
    {
        (slider.Minimum, slider.Maximum, slider.WholeNumbers) = (0, SliderScaleValue, true);
        slider.Value = SliderScaleValue * volume;
    }

    static void Hear<T>(GameEvent<T> changed, Preview preview, Action<T> save)
    {
        changed.Add(save);
        changed.Add(_ => preview.Change());
        // The value that is there already makes no sound.
        preview.Change();
    }

    protected override void Update()
    {
        effect.Step();
        voice.Step();
    }

    void OnChangeVolume()
    {
        // The sliders are the source for the whole set, so moving one also saves the other two as
        // they stand. A slider at 7 gives 0.7.
        var (bgm, se, voice) = (sliderBGM.Value / SliderScaleValue, sliderSE.Value / SliderScaleValue, sliderVoice.Value / SliderScaleValue);
        userOptions.SaveVolume(bgm, se, voice);
        var audio = AudioManager.Instance;
        audio.SetVolumeBGM(bgm);
        audio.SetVolumeSE(se);
        audio.SetVolumeVoice(voice);
    }

    static void PlaySEForOption() => AudioManager.Instance.PlaySE(SEKey.SE_common003);

    static void PlayVoice() => AudioManager.Instance.PlayExtraVoice(new(CharacterModelLoadProfiles.Category.Character, 1, "H0094", -1));

    public void ReturnHome() => SceneTransitionManager.Instance.LoadAsyncReturnScene();

    public void OpenDataRepair() => Overlay.Popup.Open<DataRepairPopupWindow>(dataRepairPopup);

    public void OnInitialSetting() => Overlay.Popup.OpenConfirm("初期設定", "初期設定に戻します。\nよろしいですか？").OnOkEvent.Add(SetInitializeValue);

    void SetInitializeValue()
    {
        sliderBGM.Value = InitializeValueOfSliderBGM;
        Reset(sliderSE, InitializeValueOfSliderSE, effect);
        Reset(sliderVoice, InitializeValueOfSliderVoice, voice);
        Choose(battleAutoModeContinuationOffToggle, autoMode);
        Choose(battleSpeedContinuationOnToggle, speed);
        Choose(frameRateOffToggle, frameRate);

        // The skip is set before the value, because a toggle's preview falls due while the value
        // is being assigned. A value that already stands is left alone: a skip with no change
        // after it would swallow the sound of the player's next change.
        static void Reset(Slider slider, int value, Preview preview)
        {
            if (slider.Value == value) return;
            preview.Skip();
            slider.Value = value;
        }

        static void Choose(Toggle toggle, Preview preview)
        {
            if (toggle.IsOn) return;
            preview.Skip();
            toggle.IsOn = true;
        }
    }

    /// <summary>Lets a changed setting be heard once it has rested for some frames. What was to be skipped makes no sound, once.</summary>
    sealed class Preview(int restFrames, Action play)
    {
        int left;
        /// <summary>
        /// Starts true so that the Change which Hear makes itself stays silent.
        /// </summary>
        bool skips = true;

        public void Skip() => skips = true;

        public void Change()
        {
            // Each change starts the wait anew. With 5 frames, a change after three steps puts
            // left from 2 back to 5, so a drag gives one sound after it ends.
            left = restFrames;
            if (restFrames == 0) Sound();
        }

        public void Step()
        {
            // Testing left first lets a finished wait sound once instead of on every later frame.
            if (left > 0 && --left == 0) Sound();
        }

        void Sound()
        {
            // A skip is used up when a sound falls due, not when a value changes, so several
            // changes within one wait share it.
            if (!skips) play();
            skips = false;
        }
    }
}
