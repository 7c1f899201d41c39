/*
 * Shows the numbers and words that rise over somebody whom a skill or another effect has reached.
 * A caller instantiates a template and calls Show; the subclasses of DamageEffectController each
 * read their own part of the transition and start their text players. The attack effect holds four
 * looks, all switched off in Awake, and switches on the one that fits.
 * SimpleDamageEffectController stands outside this family and takes a plain number.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>What floats over somebody whom a skill has reached. Each copy plays once; its template takes it away.</summary>
public abstract class DamageEffectController : VeskaBehaviour
{
    public abstract void Show(SimulatedTransition transition);

    protected static void Play(TextEffectPlayer player, int value)
    {
        // Four in a row must not touch each other.
        if (value > 999) player.Transform.LocalScale = new(value > 9999 ? 0.6f : 0.74f);
        player.SetText($"{value}");
        player.Play();
    }
}

/// <summary>The damage of a blow, in one of four looks.</summary>
public sealed class AttackDamageEffectController : DamageEffectController
{
    internal SceneObject guard = null!, normal = null!, weakness = null!, critical = null!;
    internal TextEffectPlayer guardTextEffectPlayer = null!, guardMarkTextEffectPlayer = null!, normalTextEffectPlayer = null!, weaknessTextEffectPlayer = null!,
        weaknessMarkTextEffectPlayer = null!, criticalTextEffectPlayer = null!, criticalMarkTextEffectPlayer = null!;
    internal DOFScaler normalDOFScaler = null!, weaknessDOFScaler = null!, criticalDOFScaler = null!;
    /// <summary>
    /// Size of the number by relation of elements. The critical, weakness and normal looks use it;
    /// the guard look doesn't.
    /// </summary>
    internal Vector3 elementAdvantageScale = Vector3.One, elementEvenScale = Vector3.One, elementDisadvantageScale = Vector3.One;

    protected override void Awake()
    {
        // All looks start hidden, so Show has only to switch one on.
        foreach (var variant in (SceneObject[])[guard, normal, weakness, critical]) variant.Active = false;
    }

    public override void Show(SimulatedTransition transition)
    {
        // A transition without damage shows 0.
        var damage = transition.damage ?? 0;
        // The order of the cases is the rule: guard before critical, critical before advantage,
        // and the normal look for the rest. A critical blow with Advantage therefore shows the
        // critical look, sized by elementAdvantageScale.
        if (transition.isGuard)
        {
            Show(guard, guardTextEffectPlayer, damage, guardMarkTextEffectPlayer);
            return;
        }
        var scale = GetRelativeScale(transition);
        if (transition.isCritical)
        {
            // Set before the look is switched on, so the scaler already has its size when it
            // becomes active.
            criticalDOFScaler.BaseScale = scale;
            Show(critical, criticalTextEffectPlayer, damage, criticalMarkTextEffectPlayer);
        }
        else if (transition.elementsRelative == Elements.Relative.Advantage)
        {
            weaknessDOFScaler.BaseScale = scale;
            Show(weakness, weaknessTextEffectPlayer, damage, weaknessMarkTextEffectPlayer);
        }
        else
        {
            normalDOFScaler.BaseScale = scale;
            Show(normal, normalTextEffectPlayer, damage);
        }
    }

    static void Show(SceneObject variant, TextEffectPlayer number, int damage, TextEffectPlayer? mark = null)
    {
        // The look is switched on before its players start, because Awake has left it inactive.
        variant.Active = true;
        Play(number, damage);
        mark?.Play();
    }

    /// <summary>
    /// A relation that isn't listed throws, so a new one needs its own case and scale here.
    /// </summary>
    public Vector3 GetRelativeScale(SimulatedTransition transition) => transition.elementsRelative switch
    {
        Elements.Relative.Advantage => elementAdvantageScale,
        Elements.Relative.Disadvantage => elementDisadvantageScale,
        Elements.Relative.Even => elementEvenScale,
        var relative => throw new InvalidOperationException($"unsupported elements relative. : {relative}"),
    };
}

/// <summary>A word of the template's own.</summary>
public sealed class FixedDamageEffectController : DamageEffectController
{
    internal TextEffectPlayer textEffectPlayer = null!;

    /// <summary>
    /// The transition's numbers aren't used; the player shows the text it already has.
    /// </summary>
    public override void Show(SimulatedTransition transition) => textEffectPlayer.Play();
}

/// <summary>The health that somebody gets back.</summary>
public sealed class RecoverLifePointDamageEffectController : DamageEffectController
{
    internal TextEffectPlayer textEffectPlayer = null!;

    public override void Show(SimulatedTransition transition) => Show(transition.recover ?? 0);
    public void Show(int value) => Play(textEffectPlayer, value);

    public void Show(BattleCharacterController target, int value)
    {
        // The place is read once, so the number doesn't follow a target that moves on.
        Transform.Position = target.NumberPosition;
        Show(value);
    }
}

/// <summary>Damage that comes without a blow.</summary>
public sealed class SimpleDamageEffectController : VeskaBehaviour
{
    internal TextEffectPlayer textEffectPlayer = null!;

    public void Show(int damage)
    {
        // Skips the shrinking in DamageEffectController.Play: 12345 keeps the template's own
        // scale.
        textEffectPlayer.SetText($"{damage}");
        textEffectPlayer.Play();
    }

    public void Show(BattleCharacterController target, int damage)
    {
        Transform.Position = target.NumberPosition;
        Show(damage);
    }
}
