/*
 * Plays the cut-in in which two to four members are filmed at once. Start gives each camera
 * setting a render texture, and Show hands these to the pattern for that number of members, whose
 * monitors display them. Camera setting, texture, monitor and layer are all matched by the
 * member's index, so their lists have to keep the same order. Film sets up one member, then lines,
 * voices and slides follow in time, and at the end Show puts cameras, layers and texture memory
 * back.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Before a memorial burst: all who take part are filmed live, each by a camera of her own, and seen together.</summary>
public sealed class MemorialBurstCutInController : VeskaBehaviour
{
    /// <summary>A close-up. The first member is filmed by the first one.</summary>
    public sealed class CameraSetting
    {
        public VeskaCameraController camera = null!;
        public string characterLayerName = "";
        /// <summary>What lies behind her.</summary>
        public Canvas bgCanvas = null!;
        public Image bgImage1 = null!;
    }

    /// <summary>Where the camera stands so that a weapon doesn't hide the face: to her right, and before her.</summary>
    public sealed record CameraAngleSetting(long weaponId, float x, float z);

    internal List<CameraSetting> cameraSettings = [];

    /// <summary>The first one serves all weapons that have none.</summary>
    internal List<CameraAngleSetting> cameraAngleSettings = [];

    /// <summary>
    /// One for each number of members; SelectCutInPattern chooses among them.
    /// </summary>
    internal MemorialBurstCutInPattern pattern2 = null!, pattern3 = null!, pattern4 = null!;
    internal Material materialAtElementFire = null!, materialAtElementAir = null!, materialAtElementWater = null!, materialAtElementLight = null!, materialAtElementDark = null!;
    /// <summary>
    /// Read when a texture is created, so a change after Start has no effect on those already made.
    /// </summary>
    internal int textureWidth = 768, textureHeight = 512;
    /// <summary>
    /// With three members and two lines, Show takes about 0.4 + 2 × 0.25 + 3 × 0.1 + 2 = 3.2
    /// seconds.
    /// </summary>
    internal float bgTransitionSeconds = 0.3f, characterInterval = 0.1f, firstLineInterval = 0.4f, lineInterval = 0.25f, wait = 2;

    List<RenderTexture> renderTextures = [];
    CharacterCards characterCards = null!;

    protected override void Start()
    {
        characterCards = ApplicationComponentManager.Get<CharacterCards>();
        InitializeRenderTextures();
        foreach (var pattern in (MemorialBurstCutInPattern[])[pattern2, pattern3, pattern4]) pattern.SceneObject.Active = false;
        foreach (var setting in cameraSettings) SetActive(setting, false);
    }

    protected override void OnDestroy() => FinalizeRenderTextures();

    /// <summary>
    /// Camera and background go on and off together, so an idle slot neither films nor leaves its
    /// canvas standing.
    /// </summary>
    static void SetActive(CameraSetting setting, bool active) => setting.camera.SceneObject.Active = setting.bgCanvas.SceneObject.Active = active;

    // Pictures of the cameras. They keep their memory only while the cut-in runs.

    public RenderTexture CreateRenderTexture() => new(textureWidth, textureHeight);

    public void InitializeRenderTextures()
    {
        renderTextures = cameraSettings.Map(_ => CreateRenderTexture());
        // A setting may hold several cameras; all of them draw into the one texture of their slot.
        foreach (var (setting, texture) in cameraSettings.Zip(renderTextures))
            foreach (var camera in setting.camera.GetComponentsInChildren<Camera>(true)) camera.Target = texture;
    }

    public void ReleaseRenderTextures()
    {
        // The list and the cameras' targets stay as they are, so the next Show works with the same
        // textures.
        foreach (var texture in renderTextures) texture.Release();
    }

    public void FinalizeRenderTextures()
    {
        // Released before the list is emptied, since afterwards nothing here could reach them. A
        // second call finds an empty list and does nothing.
        ReleaseRenderTextures();
        renderTextures.Clear();
    }

    /// <summary>
    /// Any other number throws, and Show asks before it switches anything on, so nothing is left
    /// half shown.
    /// </summary>
    public MemorialBurstCutInPattern SelectCutInPattern(int count) => count switch
    {
        2 => pattern2,
        3 => pattern3,
        4 => pattern4,
        _ => throw new InvalidOperationException($"not support character length. {count}"),
    };

    public Material SelectElementMaterial(BattleMember member) => member.ElementType switch
    {
        Elements.Type.Fire => materialAtElementFire,
        Elements.Type.Water => materialAtElementWater,
        Elements.Type.Air => materialAtElementAir,
        Elements.Type.Light => materialAtElementLight,
        Elements.Type.Dark => materialAtElementDark,
        _ => throw new InvalidOperationException($"unsuppor element: {member.ElementType}"),
    };

    /// <summary>
    /// Needs at least one entry in the list, as the first is the fallback.
    /// </summary>
    public CameraAngleSetting SelectCameraAngle(long weaponId) => cameraAngleSettings.Find(angle => angle.weaponId == weaponId) ?? cameraAngleSettings[0];

    public IEnumerator Show(List<BattleCharacterController> characters)
    {
        var pattern = SelectCutInPattern(characters.Count);
        pattern.SceneObject.Active = true;
        // Comes after the pattern is switched on and before the first wait, so the lines of an
        // earlier run are hidden again before time passes.
        pattern.Initialize(renderTextures);
        for (var i = 0; i < characters.Count; i++) Film(characters[i], i);
        yield return Wait.Seconds(firstLineInterval);
        yield return pattern.PlayLineAnimations(lineInterval);

        // Spreads the voices evenly around the middle, 0.5 apart, in the order of the screens. Two
        // members get -0.25 and 0.25, three get -0.5, 0 and 0.5, and four go from -0.75 to 0.75.
        var firstPan = (characters.Count - 1) * -0.25f;
        for (var i = 0; i < characters.Count; i++)
        {
            var pan = firstPan + i * 0.5f;
            Log.Info($"pan: {pan}");
            characters[i].PlayVoice("H0142", pan);
        }
        // All backgrounds change at the same moment; only the slides below come one after another.
        for (var i = 0; i < characters.Count; i++) pattern.PlayMonitorTransition(i, bgTransitionSeconds);
        for (var i = 0; i < characters.Count; i++)
        {
            pattern.PlaySlideAnimation(i);
            yield return Wait.Seconds(characterInterval);
        }
        yield return Wait.Seconds(wait);

        pattern.SceneObject.Active = false;
        for (var i = 0; i < characters.Count; i++)
        {
            // Only the slots used by Film are put back, and each model goes to the default layer
            // whatever layer it was on before.
            SetActive(cameraSettings[i], false);
            characters[i].ViewModelInstance.SetLayer(BattleLayers.Default);
        }
        // Last, when the cameras that draw into these textures are already off.
        ReleaseRenderTextures();
    }

    void Film(BattleCharacterController character, int slot)
    {
        var (setting, member) = (cameraSettings[slot], character.Member);
        setting.bgImage1.Material = SelectElementMaterial(member);
        // Taken from the element's material, so the image and its material show the same texture.
        setting.bgImage1.Sprite = new(setting.bgImage1.Material.MainTexture!);
        // Has to follow the assignment above, since members of one element are given the same
        // material object.
        setting.bgImage1.GetComponent<ImageUVScroll>()!.CopyMaterial();
        SetActive(setting, true);
        var angle = SelectCameraAngle(characterCards.FindById(member.CardId).GetOrException().Character.WeaponId);
        // Sideways and forward the place depends on the weapon, but the height on the model: a
        // face at 1.6 puts the camera at 1.36.
        setting.camera.FollowAt(character.Transform, new(angle.x, character.ViewModelDetailProfile.FaceHeight * 0.85f, angle.z));
        // Slots count from 0 and these layers from 1, so the first member is on layer 10 and the
        // fourth on 13, between the gauges and the cut-in background. Each member has a layer to
        // herself, so that a camera can pick her out.
        character.ViewModelInstance.SetLayer(BattleLayers.CharacterFX(slot + 1));
    }
}

/// <summary>The layers on which a battle's cameras see things apart.</summary>
public static class BattleLayers
{
    public const int Default = 0;

    /// <summary>Gauges over fighters; cut-scenes don't show them.</summary>
    public const int Gauges = 9;

    /// <summary>Behind those who are filmed alone.</summary>
    public const int CutInBackground = 14;

    /// <summary>From 1 to 4.</summary>
    public static int CharacterFX(int slot) => 9 + slot;
}

/// <summary>The screens of one cut-in, for two, three or four members, and the lines that part them.</summary>
public sealed class MemorialBurstCutInPattern : VeskaBehaviour
{
    public sealed record Monitor(RawImage rawImage, Animator animator, ImageTransition transiton);

    /// <summary>
    /// Monitor i shows texture i, and so the member at index i. There may be no more monitors than
    /// textures.
    /// </summary>
    internal List<Monitor> monitors = [];

    /// <summary>In the order in which they appear.</summary>
    internal List<SceneObject> lines = [];

    public void Initialize(List<RenderTexture> textures)
    {
        for (var i = 0; i < monitors.Count; i++)
        {
            monitors[i].rawImage.Texture = textures[i];
            // The pattern is used again for later bursts, so each transition goes back to its
            // beginning.
            monitors[i].transiton.Reset();
        }
        foreach (var line in lines) line.Active = false;
    }

    /// <summary>
    /// The pause follows the last line too, so three lines at 0.25 hold the caller for 0.75
    /// seconds.
    /// </summary>
    public IEnumerator PlayLineAnimations(float interval)
    {
        foreach (var line in lines)
        {
            line.Active = true;
            AudioManager.Instance.PlayExtraSE("SE_battle098");
            yield return Wait.Seconds(interval);
        }
    }

    public void PlayMonitorTransition(int index, float transitionSeconds) => monitors[index].transiton.Play(null, transitionSeconds);
    /// <summary>
    /// Returns at once; the caller does the spacing between slides.
    /// </summary>
    public void PlaySlideAnimation(int index) => monitors[index].animator.SetTrigger("Slide");
}
