/*
 * Stands in a battle team like any fighter, but builds its model from templates that were put into
 * its fields. Start clears the children and begins the base class's loading, which is fed by the
 * overrides here: head and body for a heroine, a body for a monster, then the weapon. The profile
 * and the templates must therefore be set before Start. Where the base has no member, model or
 * animator yet, the fields here answer instead.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>A fighter whose model is given by the scene, not found by its number.</summary>
public sealed class TestCharacterController : BattleCharacterController
{
    internal CharacterModelLoadProfile modelLoadProfile = null!;
    internal BattleMember.Type characterType;
    internal Elements.Type element;
    /// <summary>Monsters have only a body.</summary>
    internal Template? headTemplate, bodyTemplate, weaponTemplate;

    /// <summary>What stands in for the model until it is there.</summary>
    internal SceneObject? fallbackInstance;
    internal Animator? fallbackAnimator;

    /// <summary>
    /// Made at the first question and kept, so each later question gets the same member. It takes
    /// its side and element from the fields above and is not used while the base has a member.
    /// </summary>
    BattleMember? dummyCharacter;

    /// <summary>Her team's member, or one made for somebody who stands alone.</summary>
    public override BattleMember Member => base.Member ?? (dummyCharacter ??= new(modelLoadProfile, characterType, -1, -1, element, 1, new(1000, 1000, 1000, 100, 10), []));

    public override CharacterModelLoadProfile ModelLoadProfile => modelLoadProfile;
    public override string DefaultAnimatorControllerName => "Battle";

    [Unsaved] public override SceneObject? ViewModelInstance { get => base.ViewModelInstance ?? fallbackInstance; set => base.ViewModelInstance = value; }
    [Unsaved] public override Animator Animator { get => base.Animator ?? fallbackAnimator!; protected set => base.Animator = value; }
    public override ModelDetailProfile ViewModelDetailProfile => base.ViewModelDetailProfile ?? ViewModelInstance!.GetComponent<ModelDetailProfile>()!;

    protected override void Start()
    {
        DestroyChilds();
        LoadViewModel();
    }

    protected override IEnumerator LoadCharacterModel()
    {
        // The getter also answers with fallbackInstance, so what stood in for the model is removed
        // here as well.
        if (ViewModelInstance != null) ViewModelInstance.Destroy();
        var (head, body) = (headTemplate!.Instantiate(Transform), bodyTemplate!.Instantiate(Transform));
        // The body is mixed into the head's object, which becomes the model; the body's own object
        // is then left over and destroyed.
        new ModelSynthesis().Mixed(head, body);
        body.Destroy();
        Take(head);
        yield break;
    }

    protected override IEnumerator LoadMonsterModel()
    {
        Take(bodyTemplate!.Instantiate(Transform));
        yield break;
    }

    void Take(SceneObject model)
    {
        ViewModelInstance = model;
        OnInstantiateViewModel();
    }

    protected override IEnumerator LoadParts(PartsAttach parts)
    {
        // Other parts get nothing, and neither does a fighter without a weapon, such as a monster.
        // An attached weapon starts hidden.
        if (parts.PartsCategory != PartsAttach.Category.Weapon || weaponTemplate == null) yield break;
        parts.Attach(weaponTemplate);
        parts.Hide();
    }

    protected override IEnumerator LoadExtend()
    {
        if (IK != null) IK.HeadControl = false;
        yield break;
    }

    public void SetAllParts(PartsAttach[] parts) => AllParts = parts;
    public void SetCurrentVisibilityProperty(bool visible) => Visibility = visible;
}
