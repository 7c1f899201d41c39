/*
 * Checks which of four looks the damage display picks for a blow, and in what size. The
 * constructor builds the controller with one child object per look, and the test shows a single
 * blow and expects exactly one child to be active. Guard comes before critical, critical before
 * weakness, and weakness before normal.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static Tessin.Elements.Relative;

namespace Tessin.Tests;

public class DamageEffectTests : GameTest
{
    readonly AttackDamageEffectController attack;
    readonly List<SceneObject> variants = [];

    public DamageEffectTests()
    {
        var root = new SceneObject("Damage", active: false);
        // Three different sizes, so that the scale found later tells which element relation was
        // applied.
        attack = root.AddComponent<AttackDamageEffectController>();
        (attack.elementAdvantageScale, attack.elementEvenScale, attack.elementDisadvantageScale) = (new(3), new(2), new(1));
        (attack.guard, attack.guardTextEffectPlayer, attack.guardMarkTextEffectPlayer, _) = Variant("guard");
        (attack.normal, attack.normalTextEffectPlayer, _, attack.normalDOFScaler) = Variant("normal");
        (attack.weakness, attack.weaknessTextEffectPlayer, attack.weaknessMarkTextEffectPlayer, attack.weaknessDOFScaler) = Variant("weakness");
        (attack.critical, attack.criticalTextEffectPlayer, attack.criticalMarkTextEffectPlayer, attack.criticalDOFScaler) = Variant("critical");
        // Switched on only now, when all references are set, so the controller does not start half
        // wired.
        root.Active = true;

        (SceneObject, TextEffectPlayer, TextEffectPlayer, DOFScaler) Variant(string name)
        {
            var o = new SceneObject(name, root.Transform);
            variants.Add(o);
            // The caller discards what a look has no use for: guard takes no scaler and normal no
            // mark.
            return (o, Player(), Player(), o.AddComponent<DOFScaler>());

            TextEffectPlayer Player()
            {
                // The first player's label comes first among the children, and this is where the
                // test reads the number.
                var text = new SceneObject("Text", o.Transform, rect: true).AddComponent<AnimatedLabel>();
                var player = text.SceneObject.AddComponent<TextEffectPlayer>();
                player.text = text;
                return player;
            }
        }
    }

    /// <summary>
    /// The size follows the element whatever the look, so a critical blow can be 1 or 3. Guard is
    /// the exception: even with an advantage its scale stays 1. A disadvantage has no look of its
    /// own and appears as a small normal blow.
    /// </summary>
    [Theory]
    [InlineData(true, true, Advantage, "guard", 1)]
    [InlineData(false, true, Disadvantage, "critical", 1)]
    [InlineData(false, true, Advantage, "critical", 3)]
    [InlineData(false, false, Advantage, "weakness", 3)]
    [InlineData(false, false, Even, "normal", 2)]
    [InlineData(false, false, Disadvantage, "normal", 1)]
    public void A_blow_shows_one_look_in_the_size_of_its_element(bool guard, bool critical, Elements.Relative relative, string look, float size)
    {
        // Skips the constructor and leaves all fields at zero or null, so Show can rely on the
        // four set here and no others.
        var blow = (SimulatedTransition)RuntimeHelpers.GetUninitializedObject(typeof(SimulatedTransition));
        blow.isGuard = guard;
        blow.isCritical = critical;
        blow.elementsRelative = relative;
        blow.damage = 1234;
        // The looks were created active, so the controller must have hidden them before the first
        // blow.
        Assert.DoesNotContain(variants, v => v.Active);
        attack.Show(blow);
        var shown = Assert.Single(variants, v => v.Active);
        Assert.Equal((look, "1234", new Vector3(size)), (shown.Name, shown.GetComponentInChildren<AnimatedLabel>()!.Text, shown.GetComponent<DOFScaler>()!.BaseScale));
    }
}
