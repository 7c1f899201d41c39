using Engine;

namespace Tessin;

/// <summary>
/// How items of cut-scenes find whom they act on: on the actor of their track, or on what it stands on. What is missing is
/// noted, and the item does nothing.
/// </summary>
static class Actors
{
    public static AbstractCharacterController? FindCharacter(this Transform? actor)
    {
        var character = actor == null ? null : actor.GetComponentInParent<AbstractCharacterController>();
        if (character == null) Log.Info("Character Controller not found.");
        return character;
    }

    /// <summary>With what she holds.</summary>
    public static AbstractCharacterController? FindArmed(this Transform? actor)
    {
        var character = actor.FindCharacter();
        if (character == null || character.AllParts.Length > 0) return character;
        Log.Info("Character Controller not found.");
        return null;
    }

    public static BattleCharacterController? FindFighter(this Transform? actor)
    {
        if (actor == null)
        {
            Log.Info("Actor is null");
            return null;
        }
        var fighter = actor.GetComponentInParent<BattleCharacterController>();
        if (fighter == null) Log.Info($"controller not found: {actor.SceneObject.Name}");
        return fighter;
    }

    public static IEnumerable<PartsAttach> Weapons(this AbstractCharacterController character) =>
        character.AllParts.Where(static parts => parts != null && parts.PartsCategory == PartsAttach.Category.Weapon && parts.AttachedInstance != null);
}

/// <summary>An item that goes back over its own traces, when the play head does and when the scene ends.</summary>
public abstract class UndoneItem : TimelineItem
{
    protected sealed override void OnReverse(Transform? actor) => Undo(actor);
    protected sealed override void OnStop(Transform? actor) => Undo(actor);

    private protected abstract void Undo(Transform? actor);
}
