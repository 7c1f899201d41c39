/*
 * Replaces the shown character with whoever is chosen and points the testers of physics, eyes,
 * outlines and animation at the new one. Start chooses the person set by the scene, and later
 * choices come from its list. Choose makes the character at once, then a task waits for its
 * animator before it wires what needs a finished model; PrepareAnimators follows and switches the
 * animator tester on last.
 */
using System.Collections;
using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;

namespace Tessin;

/// <summary>Shows whoever one chooses to the testers of the model's parts.</summary>
public sealed class ModelTestController : VeskaBehaviour
{
    internal Transform place = null!;
    /// <summary>Carries a `BasicCharacterController`.</summary>
    internal Template characterTemplate = null!;
    internal CharacterTestSetting.Item who = null!;
    internal TestPhysicController physics = null!;
    internal TestEyesIKController eyes = null!;
    internal TestOutlineController outlines = null!;
    internal AnimatorDebugger animators = null!;
    internal Guides guides = null!;
    /// <summary>One for each renderer of the model.</summary>
    internal GridLayout outlineButtons = null!;

    protected override void Start() => Choose(who);

    /// <summary>
    /// The outline buttons go with the old character, for they carry the names of its renderers.
    /// Physics must know the new character before LoadCharacter is called.
    /// </summary>
    public void Choose(CharacterTestSetting.Item item)
    {
        DestroyChilds(place);
        DestroyChilds(outlineButtons.Transform);
        var character = characterTemplate.Instantiate(place).GetComponent<BasicCharacterController>()!;
        character.Initialize(CharacterTestSetting.Dress(item, 1));
        physics.characterController = outlines.characterController = character;
        physics.LoadCharacter();
        // Started on the character and not on this screen, so the waiting is tied to the one made
        // by this choice.
        character.StartTask(Wait());

        IEnumerator Wait()
        {
            while (character.Animator?.Controller == null) yield return Engine.Wait.NextFrame;
            var model = character.ViewModelInstance!;
            eyes.eyesIk = character.IK;
            // Outlines are applied by name, so renderers that share a name share one button.
            foreach (var name in model.GetComponentsInChildren<SkinnedMeshRenderer>().Select(renderer => renderer.SceneObject.Name).Distinct())
                outlineButtons.Action(name, () => outlines.Apply(name));
            yield return PrepareAnimators(character);
        }
    }

    /// <summary>
    /// The first press adds the bones' drawing to the model, later ones switch it off and on. A new
    /// character starts without it, and before its model is there a press does nothing.
    /// </summary>
    public void SwitchBones()
    {
        if (outlines.characterController.ViewModelInstance is not { } model) return;
        if (model.GetComponent<BoneDebug>() is { } shown) shown.Enabled = !shown.Enabled;
        else
        {
            var bones = model.AddComponent<BoneDebug>();
            (bones.guides, bones.length) = (guides, 0.03f);
        }
    }

    /// <summary>Both sets of movements, and the weapon for one of them.</summary>
    IEnumerator PrepareAnimators(BasicCharacterController character)
    {
        // Two sets are asked for and each answer lowers the count by one, so they may arrive in
        // either order.
        var (profile, missing) = (character.ModelLoadProfile, 2);
        foreach (var set in (string[])["Basic", "Battle"])
        {
            if (profile.Category == Category.Character) CharacterAnimResourcesManager.Instance.LoadController(profile, set, Take);
            else MonsterAnimResourcesManager.Instance.LoadController(profile, set, Take);
        }
        while (missing > 0) yield return Wait.NextFrame;
        (animators.targets, animators.weapons) = ([character.Animator.Transform], []);
        // Monsters keep the empty list of weapons set just before. For a heroine the same weapon
        // is attached to all her parts, and the attached copies are read only afterwards.
        if (profile.Category == Category.Character)
        {
            Template? weapon = null;
            WeaponResourcesManager.Instance.LoadViewModel(profile.CharacterId, found => weapon = found);
            while (weapon == null) yield return Wait.NextFrame;
            foreach (var parts in character.AllParts) parts.Attach(weapon);
            animators.weapons = [.. character.AllParts.Select(parts => parts.AttachedInstance!.Transform)];
        }
        // Comes last because the scene leaves the tester disabled: by now it has its target, both
        // controllers and the weapons.
        animators.Enabled = true;
        animators.ChangeAnimatorBasic();

        void Take(AnimationController controller)
        {
            // Sorted by the controller's own name, not by the order of the requests; any name but
            // "Basic" is taken for the battle set.
            if (controller.Name == "Basic") animators.basicAnimator = controller;
            else animators.battleAnimator = controller;
            missing--;
        }
    }
}
