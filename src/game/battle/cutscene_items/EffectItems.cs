/*
 * Puts effects into a battle cutscene and takes them away again, on the actor, a given transform,
 * the weapons or a spot beside a fighter. OnFire creates the copies and keeps them in a field;
 * Undo destroys what that field holds and empties it, so a second Undo finds nothing to do. The
 * field knows only the latest firing, so Undo has to run before the same item fires again. Most
 * copies get their place from the Instantiate extension in Effects, while IgnitionEffectEvent
 * computes a spot from the fighter and passes no parent.
 */
using System.Numerics;
using Engine;

namespace Tessin;

static class Effects
{
    public static SceneObject Instantiate(this Template effect, Transform? parent, Vertex place)
    {
        // With one argument this calls the Template's own method, not this extension again. The
        // place is set afterwards and in local terms, so it counts from the parent.
        var copy = effect.Instantiate(parent);
        (copy.Transform.LocalPosition, copy.Transform.LocalEuler, copy.Transform.LocalScale) = (place.position, place.rotation, place.scale);
        return copy;
    }
}

/// <summary>Shows an effect that lies on something, until the scene is over.</summary>
public abstract class EffectItem : UndoneItem
{
    internal Vector3 localPosition, localRotation, localScale = Vector3.One;

    private protected SceneObject? instance;

    /// <summary>
    /// Built anew at each read, so it follows the three fields as they are when the item fires.
    /// </summary>
    private protected Vertex Own => new() { position = localPosition, rotation = localRotation, scale = localScale };

    private protected override void Undo(Transform? actor)
    {
        if (instance != null) instance.Destroy();
        instance = null;
    }
}

public sealed class InstantiateParticleAsActorChildEvent : EffectItem
{
    internal Template? template;
    internal ActorTrackGroup? parent;

    /// <summary>
    /// With a template set, parent must be set too; without a template it isn't touched, and
    /// instance becomes null.
    /// </summary>
    protected override void OnFire(Transform? actor) => instance = template == null ? null : template.Instantiate(parent!.Actor, Own);
}

public sealed class InstantiateParticleAsTransformChildEvent : EffectItem
{
    internal Template? template;
    internal Transform? parent;

    protected override void OnFire(Transform? actor) => instance = template == null ? null : template.Instantiate(parent, Own);
}

/// <summary>An effect in the element of whoever is the actor.</summary>
public sealed class InstantiateUserParticleAsActorChildEvent : EffectItem
{
    internal Template? anyTemplate, fireTemplate, waterTemplate, airTemplate, lightTemplate, darkTemplate;

    /// <summary>When it lies on somebody else.</summary>
    internal ActorTrackGroup? parentActor;

    /// <summary>
    /// When on, and the actor belongs to a fighter, one of the three vertices replaces the item's
    /// own position, rotation and scale altogether.
    /// </summary>
    internal bool enablePersonalSize;
    internal Vertex localVertexAtS = new(), localVertexAtM = new(), localVertexAtL = new();

    protected override void OnFire(Transform? actor)
    {
        if (actor == null)
        {
            Log.Info("Actor is null");
            return;
        }
        var fighter = actor.GetComponentInParent<BattleCharacterController>();
        // Falls back to anyTemplate in three cases: no fighter above the actor, an element without
        // an arm here, or an element whose template is unset. A Fire fighter with no fireTemplate
        // thus still gets anyTemplate.
        var effect = (fighter == null ? null : fighter.Member.ElementType switch
        {
            Elements.Type.Fire => fireTemplate,
            Elements.Type.Water => waterTemplate,
            Elements.Type.Air => airTemplate,
            Elements.Type.Light => lightTemplate,
            Elements.Type.Dark => darkTemplate,
            _ => null,
        }) ?? anyTemplate;
        if (effect == null) return;
        // Sizes other than L and M share the vertex for S.
        var place = !enablePersonalSize || fighter == null ? Own : fighter.ModelLoadProfile.Size switch
        {
            CharacterModelLoadProfiles.Size.Type.L => localVertexAtL,
            CharacterModelLoadProfiles.Size.Type.M => localVertexAtM,
            _ => localVertexAtS,
        };
        // Only the parent changes with parentActor; element and size were already taken from the
        // actor.
        instance = effect.Instantiate(parentActor != null ? parentActor.Actor : actor, place);
    }
}

/// <summary>Lies on the weapons, in one hand or both.</summary>
public sealed class InstantiateParticleAsWeaponChildEvent : UndoneItem
{
    public enum Point { All, Right, Left }

    internal Template? template;
    internal Point point;
    internal Vector3 localPosition, localRotation, localScale = Vector3.One;

    List<SceneObject> instances = [];

    protected override void OnFire(Transform? actor)
    {
        if (actor == null)
        {
            Log.Info("Actor is null");
            return;
        }
        if (actor.FindArmed() is not { } character || template == null) return;
        var place = new Vertex { position = localPosition, rotation = localRotation, scale = localScale };
        // The spread runs the query at once and stores the copies. Kept as a lazy query, it would
        // create new copies when Undo walks through it. Each weapon that is meant must already
        // have its AttachedInstance.
        instances = [.. character.Weapons().Where(IsMeant).Select(weapon => template.Instantiate(weapon.AttachedInstance!.Transform, place))];
    }

    /// <summary>
    /// All, like any value without an arm, accepts every weapon, also one in neither the right nor
    /// the left category.
    /// </summary>
    bool IsMeant(PartsAttach hand) => point switch
    {
        Point.Right => hand.PartsPositionCategory == PartsAttach.PositionCategory.Right,
        Point.Left => hand.PartsPositionCategory == PartsAttach.PositionCategory.Left,
        _ => true,
    };

    private protected override void Undo(Transform? actor)
    {
        foreach (var instance in instances)
            if (instance != null) instance.Destroy();
        instances = [];
    }
}

/// <summary>What gathers around somebody who helps the team or hinders the other one, by the first thing that the skill does.</summary>
public sealed class IgnitionEffectEvent : UndoneItem
{
    /// <summary>
    /// The member's name becomes part of the effect's name, so renaming one changes what is loaded:
    /// a buff with B looks for IgnitionBuffB.
    /// </summary>
    public enum Pattern { A = 1, B }

    internal BattleSkillCutscenePlayer? cutscenePlayer;
    internal Pattern pattern = Pattern.A;
    internal float heightPar = 0.7f, forwardPar = 0.7f, footForwardPar;

    SceneObject? instance;

    protected override void OnFire(Transform? actor)
    {
        if (actor.FindFighter() is not { } fighter) return;
        // The player must be set once a fighter is found. A skill without a first ability shows
        // nothing and logs nothing.
        if (cutscenePlayer!.FindFirstAbility() is not { } first) return;
        var category = SkillAbilities.GetCategory(first.ability);
        var name = category switch
        {
            SkillAbilities.Categories.Type.Recovery => "IgnitionRecovery",
            SkillAbilities.Categories.Type.Buff => "IgnitionBuff",
            SkillAbilities.Categories.Type.Debuff => "IgnitionDebuff",
            _ => null,
        };
        // A category without a name stops here before anything is loaded, and shares its log line
        // with an effect that fails to load.
        if (name == null || CommonEffectResourcesManager.Instance.LoadSystemEffect(name + pattern) is not { } effect)
        {
            Log.Info($"effect not found. ability: {first.ability}, category: {category}");
            return;
        }
        // Only a debuff uses heightPar and forwardPar; recovery and buff use footForwardPar alone.
        var place = category == SkillAbilities.Categories.Type.Debuff
            ? fighter.GetEffectPositionForForward(heightPar, forwardPar) : fighter.GetEffectPositionForFoot(0, footForwardPar);
        instance = effect.Instantiate(place, Quaternion.Identity);
        // Multiplies the scale that the copy already has: one of 1.2 becomes 2.4 on a fighter of
        // size L, and 1.8 on one of size M.
        instance.Transform.LocalScale *= fighter.ModelLoadProfile.Size switch
        {
            CharacterModelLoadProfiles.Size.Type.L => 2,
            CharacterModelLoadProfiles.Size.Type.M => 1.5f,
            _ => 1,
        };
    }

    private protected override void Undo(Transform? actor)
    {
        if (instance != null) instance.Destroy();
        instance = null;
    }
}
