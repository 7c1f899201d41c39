/*
 * Builds the state machines that play the clips, and returns each with the clips its states refer
 * to by name. Make lays the base: idles and one triggered state per motion. Heroine adds walking
 * by speed and the layers of the face, and Battle puts running on top. Continue and Battle reach
 * for Layers[0], so Make has to add the body before any other layer.
 */
using Engine;

namespace Tessin.World;

/// <summary>Puts motions together to controllers: idle kinds, walking, and a trigger for everything else, which ends in the idle.</summary>
static class Controllers
{
    /// <summary>
    /// Kinds run from 0 to 4. Make also spells them out in its list of states, which has to change
    /// together with this number.
    /// </summary>
    const int idleKinds = 5;

    /// <summary>Motions whose end holds until somebody calls for another one.</summary>
    static readonly string[] lasting = ["Die", "Win", "Lose", "Flourish"];

    /// <summary>What heroines do everywhere but in battle.</summary>
    public static (AnimationController, List<AnimationClip>) Basic(Heroine heroine) =>
        Heroine("Basic", k => Manners.Idle(heroine, k).ToClip($"Idle{k}"), Manners.All(heroine).Select(m => m.Value.ToLivingClip(m.Key)), Manners.Walk.ToClip("Walk"));

    public static (AnimationController, List<AnimationClip>) Battle(Heroine heroine)
    {
        var (controller, clips) = Heroine("Battle", k => Fighting.Idle(heroine.Weapon, k).ToClip($"Idle{k}"),
            [.. Fighting.All(heroine.Weapon).Select(m => m.Value.ToClip(m.Key)), Flourishes.Of(heroine).ToClip("Flourish")], Manners.Walk.ToClip("Walk"));
        controller.Parameters.Add(new("Run", ParameterKind.Bool));
        // State and clip share the name Run here, but the clip itself joins the list only in the
        // return below; Dash plays the same one.
        Continue(controller, "Run", new("Run"), new("Run", Compare.Equal));
        // For cut-scenes, which set no parameters.
        controller.Layers[0].States.Add(new() { Name = "Dash", Clip = "Run", Transitions = Home(0.2f, 1) });
        return (controller, [.. clips, Fighting.Run.ToClip("Run")]);
    }

    /// <summary>
    /// A monster gets the base alone, without speed, walk or face. Its height scales the shifts in
    /// the clips.
    /// </summary>
    public static (AnimationController, List<AnimationClip>) Of(Monster monster, string name) =>
        Make(name, k => Beasts.Idle(k).ToClip($"Idle{k}", monster.Height), Beasts.All.Select(m => m.Value.ToClip(m.Key, monster.Height)));

    static (AnimationController, List<AnimationClip>) Heroine(string name, Func<int, AnimationClip> idle, IEnumerable<AnimationClip> motions, AnimationClip walk)
    {
        var (controller, clips) = Make(name, idle, motions);
        controller.Parameters.Add(new("Speed", ParameterKind.Float));
        // At exactly 0.01 neither condition holds, so she goes on with what she does.
        Continue(controller, "Walk", new("Speed", Compare.Greater, 0.01f), new("Speed", Compare.Less, 0.01f));
        return (controller, [.. clips, walk, .. FaceLayers.Add(controller)]);
    }

    static (AnimationController, List<AnimationClip>) Make(string name, Func<int, AnimationClip> idle, IEnumerable<AnimationClip> motions)
    {
        // Made into lists at once, since the motions are gone through several times and a lazy
        // sequence would sample them anew each time.
        var (idles, moves) = (Enumerable.Range(0, idleKinds).Select(idle).ToList(), motions.ToList());
        // A motion's name serves as trigger, state and clip alike. IdleKind starts at 1 to agree
        // with Idle1, the first state.
        var controller = new AnimationController
        {
            Name = name,
            Parameters = [new("Idle", ParameterKind.Trigger), new("IdleKind", ParameterKind.Int, 1),
            .. moves.Select(m => new AnimationParameter(m.Name, ParameterKind.Trigger))]
        };
        // Idles change over when IdleKind does. A lasting motion has no transitions of its own and
        // is left only through those in Anywhere, by a trigger.
        controller.Layers.Add(new()
        {
            Name = "Body",
            States =
            [
                // The usual one comes first: a model starts in it.
                .. ((int[])[1, 0, 2, 3, 4]).Select(k => new AnimationState { Name = $"Idle{k}", Clip = $"Idle{k}", Transitions = Home(0.35f, null, k) }),
                .. moves.Select(m => new AnimationState { Name = m.Name, Clip = m.Name, Transitions = lasting.Contains(m.Name) ? [] : Home(0.25f, 1) }),
            ],
            Anywhere = [.. moves.Select(m => new Transition(m.Name, [new(m.Name)], 0.12f)),
                .. Enumerable.Range(0, idleKinds).Select(k => new Transition($"Idle{k}", [new("Idle"), Kind(k)], 0.25f))],
        });
        return (controller, [.. idles, .. moves]);
    }

    /// <summary>
    /// IdleKind has to stay within 0 to 4, as no way home opens for another value.
    /// </summary>
    static Condition Kind(int kind) => new("IdleKind", Compare.Equal, kind);

    /// <summary>The ways to the idle of the moment.</summary>
    static List<Transition> Home(float fade, float? exit, int but = -1) =>
        [.. Enumerable.Range(0, idleKinds).Where(k => k != but).Select(k => new Transition($"Idle{k}", [Kind(k)], fade, exit))];

    /// <summary>A loop that runs as long as something holds.</summary>
    static void Continue(AnimationController controller, string state, Condition when, Condition until)
    {
        var body = controller.Layers[0];
        // Each way home asks for `until` as well: Walk goes to Idle2 only when Speed is below 0.01
        // and IdleKind is 2.
        body.States.Add(new() { Name = state, Clip = state, Transitions = [.. Home(0.2f, null).Select(t => t with { When = [until, .. t.When!] })] });
        body.Anywhere.Add(new(state, [when], 0.15f));
    }
}
