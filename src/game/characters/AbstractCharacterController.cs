/*
 * Loads a model in fixed steps and shows it at the end. Load runs the model step for the category,
 * then the animator, the attached parts and the LoadExtend hook, and only then makes the model
 * visible and calls back. Both model steps end up in OnInstantiateViewModel, which fills the
 * component properties, hides the new model and sets up its physics. The resource managers answer
 * through callbacks, so each step waits frame by frame until its answer has come. Subclasses
 * supply the profile and the controller name, and may override single steps.
 */
using System.Collections;
using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;

namespace Tessin;

/// <summary>
/// Shows one heroine or monster: loads the model as a child of its object, and makes it act. A heroine is put together from
/// the head and the body of her costumes. Nothing is seen of her until everything is there.
/// </summary>
public abstract partial class AbstractCharacterController : VeskaBehaviour
{
    /// <summary>Without one there is no shadow.</summary>
    internal Template? shadowTemplate;

    PhysicalBoneManager? physicalBoneManager;
    /// <summary>
    /// Empty until LoadPhysics has run, so a change of scene attribute before that touches nothing.
    /// </summary>
    List<PhysicalBone> allPhysicalBones = [];

    [Unsaved] public PartsAttach[] AllParts { get; set; } = [];
    [Unsaved] public Renderer[] AllRenderers { get; private set; } = [];
    [Unsaved] public virtual SceneObject? ViewModelInstance { get; set; }
    /// <summary>
    /// Null until OnInstantiateViewModel has taken it from the model, although the type doesn't say
    /// so.
    /// </summary>
    [Unsaved] public virtual Animator Animator { get; protected set; } = null!;
    public virtual ModelDetailProfile ViewModelDetailProfile { get; private set; } = null!;
    public virtual CharacterIK? IK { get; private set; }
    public virtual CharacterFade? Fade { get; private set; }
    public CharacterLipSync? LipSync { get; private set; }
    /// <summary>
    /// What was last applied to the model. SetVisibility compares against it and does nothing when
    /// the value is the same.
    /// </summary>
    public bool Visibility { get; protected set; } = true;

    /// <summary>Called after `LoadViewModel`, not after a change of clothes.</summary>
    [Unsaved] public Action<AbstractCharacterController>? OnLoadViewModelHandler { get; set; }

    public abstract CharacterModelLoadProfile ModelLoadProfile { get; }
    public abstract string DefaultAnimatorControllerName { get; }
    public virtual PhysicalBoneSceneAttribute.Scene DefaultPhysicalBoneAttributeScene => PhysicalBoneSceneAttribute.Scene.Default;

    /// <summary>One load at a time.</summary>
    public void LoadViewModel() => StartTask(Load(() => OnLoadViewModelHandler?.Invoke(this)));

    /// <summary>Another costume for a heroine. The old one vanishes at once.</summary>
    public virtual void ChangeParts(int headClothNo, int bodyClothNo, Action callback)
    {
        // Checked before the profile is touched, so a refused call leaves both profile and model
        // as they were.
        if (ModelLoadProfile.Category != Category.Character) throw new InvalidOperationException("can not change parts. because this model is not character.");
        // The profile must change first, since the load below reads the costume from it. The
        // callback is called in place of OnLoadViewModelHandler.
        ModelLoadProfile.ChangeParts(headClothNo, bodyClothNo);
        StartTask(Load(callback));
    }

    IEnumerator Load(Action finish)
    {
        // The new model is hidden in any case until it is complete.
        Visibility = true;
        yield return ModelLoadProfile.Category switch
        {
            Category.Character => LoadCharacterModel(),
            Category.Monster => LoadMonsterModel(),
            var category => throw new InvalidOperationException($"unsupported category: {category}"),
        };
        yield return LoadAnimator();
        // Taken from the finished model on each load, so after a change of clothes the list
        // belongs to the new one. Each part is loaded to its end before the next begins.
        AllParts = ViewModelInstance!.GetComponents<PartsAttach>();
        foreach (var parts in AllParts) yield return LoadParts(parts);
        yield return LoadExtend();
        Note("set visibility true");
        SetVisibility(true);
        finish();
    }

    static void Note(string step) => Log.Info($"[AbstractCharacterController] {step}. t: {Time.RealNow}");

    protected virtual IEnumerator LoadCharacterModel()
    {
        if (ViewModelInstance != null) ViewModelInstance.Destroy();
        Note("start load character view model");
        var done = false;
        CharacterPartsResourcesManager.Instance.LoadViewModel(ModelLoadProfile, (head, body) =>
        {
            // Set before the check below, so the waiting loop ends even when the controller was
            // destroyed in the meantime.
            done = true;
            if (IsDestroyed) return;
            Note("finish load character view model, and instantiate");
            var (model, cloth) = (head.Instantiate(Transform), body.Instantiate(Transform));
            Note("instantiate character view model, and instantiate");
            // The body is worked into the head's instance, which stays on as the view model. The
            // body's own instance is needed until this is done, and is destroyed afterwards.
            new ModelSynthesis().Mixed(model, cloth);
            Log.Info($"mixed framecount: {Time.Frame}");
            cloth.Destroy();
            Note("mixed character view model, and instantiate");
            // Must be set before the call below, which reads all its components from it.
            ViewModelInstance = model;
            OnInstantiateViewModel();
        });
        while (!done) yield return Wait.NextFrame;
    }

    protected virtual IEnumerator LoadMonsterModel()
    {
        Note("start load monster view model");
        var done = false;
        MonsterPartsResourcesManager.Instance.LoadViewModel(ModelLoadProfile, template =>
        {
            done = true;
            if (IsDestroyed) return;
            Note("finish load monster view model, and instantiate");
            ViewModelInstance = template.Instantiate(Transform);
            Note("instantiate monster view model, and instantiate");
            OnInstantiateViewModel();
        });
        while (!done) yield return Wait.NextFrame;
        // Materials are fetched one after another: the loop goes on to the next setting when the
        // present one's material has arrived.
        foreach (var setting in ViewModelInstance!.GetComponents<ReplaceableMaterials>().SelectMany(r => r.settings))
        {
            // Declared inside the loop so that it starts as null for each setting. Otherwise the
            // wait would end at once with the material of the setting before.
            Material? material = null;
            MonsterPartsResourcesManager.Instance.LoadMaterial(ModelLoadProfile.ModelId, ModelLoadProfile.SubModelId, setting.name, loaded => material = loaded);
            while (material == null) yield return Wait.NextFrame;
            // Keeps the number of slots and fills them all with the one loaded material: a
            // renderer with three slots gets it three times.
            setting.renderer!.SharedMaterials = [.. setting.renderer.SharedMaterials.Select(_ => material)];
        }
    }

    /// <summary>Takes hold of a model that has just been made.</summary>
    protected void OnInstantiateViewModel()
    {
        var root = ViewModelInstance!;
        (ViewModelDetailProfile, Animator) = (root.GetComponent<ModelDetailProfile>()!, root.GetComponent<Animator>()!);
        (IK, Fade, LipSync) = (root.GetComponent<CharacterIK>(), root.GetComponent<CharacterFade>(), root.GetComponent<CharacterLipSync>());
        // Made before the renderers are gathered, so that the shadow, a child of the model, is
        // hidden and shown along with it.
        shadowTemplate?.Instantiate(root.Transform).GetComponent<CharacterShadow>()!.SetTarget(ViewModelDetailProfile);
        Note("load renderers");
        LoadRenderers();
        // Needs the renderer list from above, and works because Load has put Visibility back to
        // true. Were it still false from a hidden model, SetVisibility would return early and the
        // half-loaded model would be seen.
        SetVisibility(false);
        Note("load physics");
        LoadPhysics();
    }

    /// <summary>
    /// A snapshot: renderers added to the model later are not shown or hidden by SetVisibility
    /// until this runs again.
    /// </summary>
    protected void LoadRenderers() => AllRenderers = [.. ViewModelInstance!.GetComponentsInChildren<Renderer>()];

    protected virtual void LoadPhysics()
    {
        // Manager and bones are taken anew for each model, so none of a replaced costume's are
        // kept. A model without a manager is allowed; the methods that use it check for null.
        physicalBoneManager = ViewModelInstance!.GetComponent<PhysicalBoneManager>();
        allPhysicalBones = ViewModelInstance.GetComponentsInChildren<PhysicalBone>();
        if (physicalBoneManager != null) physicalBoneManager.SetUp();
        ChangePhysicalBoneSceneAttribute(DefaultPhysicalBoneAttributeScene);
    }

    public void ChangePhysicalBoneSceneAttribute(PhysicalBoneSceneAttribute.Scene scene)
    {
        // Bones without the attribute component are passed over and keep their own settings.
        foreach (var bone in allPhysicalBones) bone.GetComponent<PhysicalBoneSceneAttribute>()?.Override(scene);
    }

    IEnumerator LoadAnimator()
    {
        Note("start load animator");
        var done = false;
        // Read once, so that the request and the error message in Use speak of the same profile
        // and name.
        var (profile, name) = (ModelLoadProfile, DefaultAnimatorControllerName);
        // Everything but a heroine goes to the monsters' manager. Other categories don't get this
        // far, because Load has already thrown for them.
        if (profile.Category == Category.Character) CharacterAnimResourcesManager.Instance.LoadController(profile, name, Use);
        else MonsterAnimResourcesManager.Instance.LoadController(profile, name, Use);
        while (!done) yield return Wait.NextFrame;
        Note("finish load animator");

        void Use(AnimationController controller)
        {
            if (IsDestroyed) return;
            Animator.Controller = controller ?? throw new InvalidOperationException($"{profile.Category} {profile.ModelId} has no controller '{name}'.");
            done = true;
        }
    }

    /// <summary>For whoever puts something into the model's hands.</summary>
    protected virtual IEnumerator LoadParts(PartsAttach parts)
    {
        yield break;
    }

    /// <summary>
    /// Runs once animator and parts are in place but while the model is still hidden, so changes
    /// made here are not seen happening.
    /// </summary>
    protected virtual IEnumerator LoadExtend()
    {
        yield break;
    }

    /// <summary>Shows or hides the model with all it holds.</summary>
    public virtual void SetVisibility(bool visibility)
    {
        // Without a model the wish is dropped, not remembered, and Load ends by showing the model.
        // To keep a figure hidden, call this after the load has finished.
        if (ViewModelInstance == null || visibility == Visibility) return;
        // Switches whole scene objects, not just the renderers, so other components on the same
        // objects go inactive with them.
        foreach (var renderer in AllRenderers)
            if (renderer != null) renderer.SceneObject.Active = visibility;
        foreach (var parts in AllParts)
        {
            // A part that holds nothing has nothing to show or hide.
            if (parts == null || parts.AttachedInstance == null) continue;
            if (visibility) parts.Show();
            else parts.Hide();
        }
        Visibility = visibility;
    }

    /// <summary>Lets hair and clothes swing, or leaves them to the animation.</summary>
    public virtual void SetPhysicsActive(bool active)
    {
        if (ViewModelInstance != null && physicalBoneManager != null) physicalBoneManager.Enabled = active;
    }

    /// <summary>After a jump to another place.</summary>
    public virtual void ResetPhysicalBoneForce()
    {
        // A manager that is switched off, for instance by SetPhysicsActive(false), is left alone.
        if (physicalBoneManager != null && physicalBoneManager.IsActiveAndEnabled) physicalBoneManager.ResetForceBones();
    }
}
