/*
 * Swaps the gravity and stiffness of the soft chain on the same object for those of a scene, and
 * back. Initialize has to read the chain's own values before Override changes them, since
 * Scene.Default restores what was read.
 */
namespace Tessin;

/// <summary>Other values for a soft chain in some scenes: hair that doesn't fly about in battle.</summary>
public sealed class PhysicalBoneSceneAttribute : VeskaBehaviour
{
    public enum Scene { Default = 0, Battle = 100 }

    public sealed class Setting
    {
        public Scene targetScene;
        public float gravity = 9.8f, stiffness = 10;
    }

    public Setting[] settings = [];

    PhysicalBone? targetBone;
    float orgGravity, orgStiffness;

    protected override void Awake() => Initialize();

    /// <summary>Remembers the chain's own values.</summary>
    public void Initialize()
    {
        // Run again during an override, this would take the scene's values for the chain's own.
        targetBone = GetComponent<PhysicalBone>();
        if (targetBone != null) (orgGravity, orgStiffness) = (targetBone.gravity, targetBone.stiffness);
    }

    public void Override(Scene scene)
    {
        if (targetBone == null) return;
        // A scene without a setting changes nothing: values from an earlier override stay until
        // Default.
        if (scene == Scene.Default) (targetBone.gravity, targetBone.stiffness) = (orgGravity, orgStiffness);
        else if (Array.Find(settings, s => s.targetScene == scene) is { } setting) (targetBone.gravity, targetBone.stiffness) = (setting.gravity, setting.stiffness);
    }

    /// <summary>
    /// Both components then share one array, so a changed Setting shows in both.
    /// </summary>
    public void CopyOfInspectorProperties(PhysicalBoneSceneAttribute source) => settings = source.settings;
}
