/*
 * Switches three signs of waiting: a plain one for requests, a full page for scene changes, and a
 * download gauge. Awake puts Play and Stop into NetHooks, so network code can show the plain sign
 * without knowing this class. PlaySceneLoading reveals the page and picks a picture, and
 * StopSceneLoading hides the page and the gauge together. The gauge calls are passed on to
 * OverlayLoadingGaugeController, which remembers the position in use. PatientSign is independent
 * of both and fades in its own object whenever that is enabled.
 */
using Engine;

namespace Tessin;

/// <summary>Shows that the player has to wait: for an answer, a scene or a download.</summary>
public sealed class OverlayLoadingController : VeskaBehaviour
{
    /// <summary>
    /// Keys are drawn from 0 to 99. One that yields no texture leads to a built-in picture.
    /// </summary>
    const int loadingImageKeys = 100;

    internal SceneObject loading = null!, sceneLoading = null!;
    internal TextEffectPlayer sceneLoadingTextPlayer = null!;
    internal OverlayLoadingGaugeController overlayLoadingGaugeController = null!;
    internal Image loadingImage = null!;
    /// <summary>Painted when they are first shown.</summary>
    internal Func<Sprite>[] defaultTextures = [];

    readonly Random random = new();
    /// <summary>
    /// True from the choice of a picture until Show has set it. Every way of loading must end in
    /// Show, or no later call could change the picture.
    /// </summary>
    internal bool isLoadingImage;
    bool useDefaultLoadingImages;

    /// <summary>
    /// The hooks are assigned, not added to, so another instance waking later would take them over.
    /// </summary>
    protected override void Awake()
    {
        sceneLoading.Active = false;
        HideDownloadGauge();
        (NetHooks.PlayLoading, NetHooks.StopLoading) = (Play, Stop);
    }

    /// <summary>Not counted: one `Stop` ends any number of them.</summary>
    public void Play() => loading.Active = true;
    public void Stop() => loading.Active = false;

    public void PlaySceneLoading()
    {
        // Most scenes are there before it is worth a page.
        Motion.Reveal(sceneLoading.Transform, delay: 0.1f);
        sceneLoadingTextPlayer.Play();
        // Also runs when a picture is still loading from before; then that one is kept.
        ChangeLoadingImage();
    }

    /// <summary>The page dissolves into what it leaves free.</summary>
    public void StopSceneLoading()
    {
        HideDownloadGauge();
        Motion.Vanish(sceneLoading.Transform);
        // Lets the next page use downloaded pictures again. Whoever wants built-in ones must ask
        // for them anew.
        useDefaultLoadingImages = false;
    }

    /// <summary>Only built-in pictures until the screen is next taken down: while others are being downloaded, say.</summary>
    public void SetLoadingImageType(bool useDefault) => useDefaultLoadingImages = useDefault;

    public void OnTapLoading() => ChangeLoadingImage();

    public void ChangeLoadingImage()
    {
        if (isLoadingImage) return;
        isLoadingImage = true;
        // When downloaded pictures may be used, Next(2) gives 0 or 1, so they are tried about half
        // of the time.
        if (HasDownloadedImages() && random.Next(2) == 0) SetAssetBundleLoadingImage();
        else SetDefaultLoadingImage();
    }

    bool HasDownloadedImages()
    {
        // Built-in pictures are used when they were asked for, or when no loaded configuration has
        // its application version released.
        if (useDefaultLoadingImages || !SceneComponentManager.Get<SystemConfigurations>().Load().Exists(c => c.ApplicationVersionReleased)) return false;
        var downloads = ApplicationComponentManager.Get<ResourceDownloadService>();
        // An outstanding download plan or a version of 0 rules out downloaded pictures.
        return !downloads.ExistsPlan() && downloads.GetCurrentVersion() > 0;
    }

    /// <summary>
    /// The array starts empty and must be filled before the first picture is shown: for length 0
    /// the draw gives 0, and reading that element throws.
    /// </summary>
    void SetDefaultLoadingImage() => Show(defaultTextures[random.Next(defaultTextures.Length)]());

    void SetAssetBundleLoadingImage() => LoadingImageResourceManager.Instance.LoadLoadingImage(random.Next(loadingImageKeys), texture =>
    {
        // The texture may arrive after this object has been destroyed, and then there is no image
        // left to set.
        if (IsDestroyed) return;
        if (texture == null) SetDefaultLoadingImage();
        else Show(new(texture));
    });

    void Show(Sprite picture)
    {
        loadingImage.Sprite = picture;
        isLoadingImage = false;
    }

    public void ShowDownloadGauge(float min, float max, float current, bool isLowerPosition = false) =>
        overlayLoadingGaugeController.ShowDownloadGauge(min, max, current, isLowerPosition);
    public void UpdateCurrentDownloadGauge(float current) => overlayLoadingGaugeController.UpdateCurrentDownloadGauge(current);
    public void HideDownloadGauge() => overlayLoadingGaugeController.HideDownloadGauge();
}

/// <summary>How much of a download has come, at one of two places.</summary>
public sealed class OverlayLoadingGaugeController : VeskaBehaviour
{
    internal SceneObject loadingGaugeObject = null!, defaultPosition = null!, lowerPosition = null!;
    internal Slider defaultLoadingGaugeSlider = null!, lowerLoadingGaugeSlider = null!;
    internal Label defaultLoadingText = null!, lowerLoadingText = null!;

    /// <summary>
    /// Slider and label are set together by ShowDownloadGauge and are null before its first call,
    /// so checking one covers both.
    /// </summary>
    Slider? currentLoadingGaugeSlider;
    Label? currentLoadingText;

    public void ShowDownloadGauge(float min, float max, float current, bool isLowerPosition = false)
    {
        loadingGaugeObject.Active = true;
        (lowerPosition.Active, defaultPosition.Active) = (isLowerPosition, !isLowerPosition);
        (currentLoadingGaugeSlider, currentLoadingText) = isLowerPosition ? (lowerLoadingGaugeSlider, lowerLoadingText) : (defaultLoadingGaugeSlider, defaultLoadingText);
        (currentLoadingGaugeSlider.Minimum, currentLoadingGaugeSlider.Maximum) = (min, max);
        // Must follow the assignment of the range, because the text reads the maximum from the
        // slider: 3 of 20 becomes "3/20".
        UpdateCurrentDownloadGauge(current);
    }

    public void UpdateCurrentDownloadGauge(float current)
    {
        // Progress reported before the gauge was first shown is dropped.
        if (currentLoadingGaugeSlider == null) return;
        currentLoadingGaugeSlider.Value = current;
        currentLoadingText!.Text = $"{current}/{currentLoadingGaugeSlider.Maximum}";
    }

    public void HideDownloadGauge()
    {
        // The label is still null when the overlay hides the gauge in Awake. Later the text is
        // reset so that old figures don't return with the gauge.
        if (currentLoadingText != null) currentLoadingText.Text = "0/0";
        loadingGaugeObject.Active = false;
    }
}

/// <summary>Appears only when the waiting takes a moment: quick answers shall not make the screen flicker.</summary>
sealed class PatientSign : Behaviour
{
    /// <summary>
    /// The sign stays invisible for 0.2 seconds and then takes 0.15 to appear, so it is fully
    /// visible after 0.35.
    /// </summary>
    static readonly TweenStyle late = new(EasingKind.Linear, Delay: 0.2f, RealTime: true);

    protected override void OnEnable()
    {
        // A fade left from an earlier showing would otherwise go on setting the alpha alongside
        // the new one.
        Tween.Stop(SceneObject);
        var group = Motion.GroupOf(this);
        // Set directly, because the fade begins only after its delay and the sign would be visible
        // until then.
        group.Alpha = 0;
        Tween.Value(SceneObject, 0, 1, 0.15f, alpha => group.Alpha = alpha, null, late);
    }
}
