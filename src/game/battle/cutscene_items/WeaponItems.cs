/*
 * Changes how an actor's body and weapons behave during a cut-scene: physics, visibility of
 * weapons, trails and the motion of being hit. Each item resolves the actor when it fires, and
 * those that leave a state behind put it right in Undo or OnStop. The two trail items share one
 * walk over the weapon hands, which lives in WeaponTrailStartEvent. HitMotionEvent takes its
 * motion from the simulated result in its cutscenePlayer, which must be set before it fires.
 */
using Engine;

namespace Tessin;

/// <summary>Leaves hair and clothes to the animation until the scene is over.</summary>
public sealed class PhysicalBoneDisableEvent : UndoneItem
{
    protected override void OnFire(Transform? actor) => actor.FindArmed()?.SetPhysicsActive(false);
    private protected override void Undo(Transform? actor) => actor.FindArmed()?.SetPhysicsActive(true);
}

/// <summary>Shows or hides what she holds.</summary>
public abstract class WeaponVisibilityItem(bool shows, bool stays) : TimelineItem
{
    /// <summary>Whether it lasts beyond the scene.</summary>
    internal bool finalize = stays;

    protected override void OnFire(Transform? actor) => Set(actor, shows);
    /// <summary>
    /// Reversing sets the opposite of what firing set; the visibility from before isn't remembered.
    /// </summary>
    protected override void OnReverse(Transform? actor) => Set(actor, !shows);

    protected override void OnStop(Transform? actor)
    {
        // WeaponDisableEvent starts with finalize false, so stopping shows the weapons again.
        // WeaponEnableEvent starts with true, so they remain visible.
        if (!finalize) Set(actor, !shows);
    }

    static void Set(Transform? actor, bool visible)
    {
        foreach (var weapon in actor.FindArmed()?.Weapons() ?? [])
            if (visible) weapon.Show();
            else weapon.Hide();
    }
}

public sealed class WeaponDisableEvent() : WeaponVisibilityItem(false, false);
public sealed class WeaponEnableEvent() : WeaponVisibilityItem(true, true);

/// <summary>Light behind the blades, in her own element or another.</summary>
public sealed class WeaponTrailStartEvent : TimelineItem
{
    internal bool elementFixed;
    /// <summary>
    /// Counts only when elementFixed is true; otherwise the fighter's own element colours the
    /// trail.
    /// </summary>
    internal Elements.Type element;
    internal int level = 1;

    protected override void OnFire(Transform? actor)
    {
        if (actor.FindFighter() is { } fighter) Each(fighter, trails => trails.Play(elementFixed ? element : fighter.Member.ElementType, level));
    }

    /// <summary>She goes back to her place, and what still fades would stretch across the field.</summary>
    protected override void OnStop(Transform? actor) => Each(actor, static trails => trails.Clean());

    internal static void Stop(Transform? actor) => Each(actor, static trails => trails.Stop());

    static void Each(Transform? actor, Action<TrailManager> act)
    {
        if (actor.FindCharacter() is { } character) Each(character, act);
    }

    static void Each(AbstractCharacterController character, Action<TrailManager> act)
    {
        // Without a model there are no hands to search, so the call ends quietly.
        if (character.ViewModelInstance == null) return;
        // Only hands of the Weapon category count. One with nothing attached is logged and
        // skipped, and the other hand still gets its trail.
        foreach (var hand in character.ViewModelInstance.GetComponents<PartsAttach>().Where(static hand => hand.PartsCategory == PartsAttach.Category.Weapon))
            if (hand.AttachedInstance == null) Log.Info("Attached Instance null");
            else if (hand.AttachedInstance.GetComponent<TrailManager>() is { } trails) act(trails);
    }
}

public sealed class WeaponTrailStopEvent : TimelineItem
{
    protected override void OnFire(Transform? actor) => WeaponTrailStartEvent.Stop(actor);
}

/// <summary>How a blow is taken. What really happened decides: who guards stands still.</summary>
public sealed class HitMotionEvent : TimelineItem
{
    internal BattleSkillCutscenePlayer? cutscenePlayer;

    protected override void OnFire(Transform? actor)
    {
        // Searches upwards, so the actor may be a part below the fighter's root.
        var fighter = actor == null ? null : actor.GetComponentInParent<BattleCharacterController>();
        if (fighter == null) return;
        // Only the first ability, index 0, decides. A fighter it has no result for plays no
        // motion.
        var hit = cutscenePlayer!.transition.GetAbilityTransition(0).FlatMap(ability => ability.GetTransition(fighter, 0));
        // A critical blow or an advantage of element is enough for the heavier motion: a plain hit
        // with Advantage plays CriticalDamage too.
        if (hit.Exists(static h => h.IsPlayHitMotion))
            fighter.PlayMotion(hit.Get().isCritical || hit.Get().elementsRelative == Elements.Relative.Advantage ? "CriticalDamage" : "Damage");
    }
}
