/*
 * Gives the base class its profile and controller name from plain fields, and wires up touching
 * once a model is loaded. Either a screen calls Initialize and then LoadViewModel, or the fields
 * are filled beforehand and autoLoad makes Start begin the load.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The heroine or monster of most screens. The screen says which, or its template does.</summary>
public class BasicCharacterController : AbstractCharacterController
{
    internal string defaultAnimatorControllerName = "Basic";
    internal CharacterModelLoadProfile? modelLoadProfile;
    internal bool autoLoad;

    /// <summary>
    /// Throws until a profile is set, so Initialize has to come before any load, and before Start
    /// when autoLoad is on.
    /// </summary>
    public override CharacterModelLoadProfile ModelLoadProfile => modelLoadProfile ?? throw new InvalidOperationException($"'{SceneObject.Name}' has not been told whom to load.");
    public override string DefaultAnimatorControllerName => defaultAnimatorControllerName;

    public void Initialize(CharacterModelLoadProfile modelLoadProfile) => this.modelLoadProfile = modelLoadProfile;

    public void Initialize(CharacterModelLoadProfile modelLoadProfile, string defaultAnimatorControllerName)
    {
        Initialize(modelLoadProfile);
        this.defaultAnimatorControllerName = defaultAnimatorControllerName;
    }

    protected override void Start()
    {
        if (autoLoad) LoadViewModel();
    }

    /// <summary>Touches on the model lead here.</summary>
    protected override IEnumerator LoadExtend()
    {
        // Inactive ones have to be included: the model is still hidden at this point, which means
        // that its renderers' objects are switched off.
        foreach (var parts in ViewModelInstance!.GetComponentsInChildren<CharacterTouchParts>(includeInactive: true)) parts.CharacterController = this;
        TouchSkin.Lay(AllRenderers.OfType<SkinnedMeshRenderer>());
        yield break;
    }
}
