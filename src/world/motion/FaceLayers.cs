/*
 * Gives a controller the layers that drive the face, each of which picks its state from parameters
 * the game sets. Add is the only way in: it creates a short-lived instance, registers the
 * parameters and lets one method per layer do its work. Those methods append layers to the
 * controller and clips to a common list, which Add hands back, because states know their clips
 * only by name. The clips hold stepped values of an expression, so faces switch between drawn
 * cells rather than blend them.
 */
using Engine;

namespace Tessin.World;

/// <summary>The layers of a controller that make faces: eyes, blinking, pupils, mouth, talking, blush and tears.</summary>
sealed class FaceLayers
{
    /// <summary>
    /// Cells of the lids, as they are numbered in Features.Lids.
    /// </summary>
    const int closedLid = 8, halfLid = 11;

    /// <summary>
    /// The conditions below repeat these names as strings, so a name has to change in both places.
    /// </summary>
    static readonly AnimationParameter[] parameters =
    [
        new("EyeType", ParameterKind.Int), new("MouthType", ParameterKind.Int), new("EyePupilType", ParameterKind.Int), new("DoWink", ParameterKind.Trigger),
        new("Talking", ParameterKind.Bool), new("Cheek", ParameterKind.Bool), new("Tears", ParameterKind.Bool),
    ];

    readonly List<AnimationClip> clips = [];
    readonly AnimationController controller;

    FaceLayers(AnimationController controller) => this.controller = controller;

    /// <summary>Adds the layers and gives the clips they play.</summary>
    public static IReadOnlyList<AnimationClip> Add(AnimationController controller)
    {
        // The calls fix the order of the layers. Pupils and Blink write the lids after Eyes, and
        // Talk writes the mouth after Mouth; keep that order, since they share these values.
        var face = new FaceLayers(controller);
        controller.Parameters.AddRange(parameters);
        face.Eyes();
        face.Pupils();
        face.Blink();
        face.Mouth();
        face.Talk();
        face.Switch("Cheek", "cheek");
        face.Switch("Tears", "tears");
        return face.clips;
    }

    /// <summary>The values that show a variant. What lies beyond the last one, as 99 does, looks like it.</summary>
    static (int From, int To) Range(int family, int variant, int variants) =>
        (family * 100 + (variant == 0 ? 0 : variant + 1), family * 100 + (variant == variants - 1 ? 99 : variant + 1));

    /// <summary>
    /// Both ends count, as the values are whole numbers: for 202 to 202 it asks for more than 201
    /// and less than 203.
    /// </summary>
    static Condition[] Within(string parameter, (int From, int To) range) =>
        [new(parameter, Compare.Greater, range.From - 1), new(parameter, Compare.Less, range.To + 1)];

    /// <summary>
    /// Numbers come from the place in the arrays, so inserting a family or variant shifts those
    /// after it. With three variants, family 2 gives 2.1 for 200 to 201, 2.2 for 202 and 2.3 for
    /// 203 to 299.
    /// </summary>
    static IEnumerable<(string Name, T Look, (int From, int To) Range)> All<T>(T[][] families) =>
        from f in families.Index() from v in f.Item.Index() select ($"{f.Index}.{v.Index + 1}", v.Item, Range(f.Index, v.Index, f.Item.Length));

    void Eyes() => Layer("Eyes", All(Moods.Eyes).Select(e => Show("Eyes" + e.Name, e.Look, Within("EyeType", e.Range), "lidCells", "browCells", "irisScale")));

    void Mouth() => Layer("Mouth",
        All(Moods.Mouths).Select(m => Show("Mouth" + m.Name, Expression.Neutral with { Mouth = m.Look }, Within("MouthType", m.Range), "mouthCell")));

    /// <summary>Comic eyes. One of them is no pupil at all, but closed lids.</summary>
    void Pupils()
    {
        // Type 0 plays no clip and so leaves the eyes to the other layers. A type that is not
        // listed matches nothing, and the state stays.
        Layer("Pupils",
        [
            new("Pupils0", null, When(0)), Show("Pupils104", Expression.Neutral with { Lid = 10 }, When(104), "lidCells"),
            .. Moods.Pupils.Select(i => Show($"Pupils{i.Type}", Expression.Neutral with { Iris = i.Iris }, When(i.Type), "irisCell")),
        ]);

        static Condition[] When(int type) => [new("EyePupilType", Compare.Equal, type)];
    }

    /// <summary>Only eyes that are open can close; the others let the moment pass.</summary>
    void Blink()
    {
        // Half closed from the start, shut from 0.04 to 0.12 s, then half closed until the end at
        // 0.16 s.
        clips.Add(new()
        {
            Name = "Blink", Length = 0.16f,
            Tracks = [Steps("lidCells", [0, 0.04f, 0.12f], [Lid(halfLid), Lid(closedLid), Lid(halfLid)])],
        });
        // Both eyes have to be open; where LidR is null, the right one goes by Lid.
        var open = All(Moods.Eyes).Where(e => IsOpen(e.Look.Lid) && IsOpen(e.Look.LidR ?? e.Look.Lid)).Select(e => e.Range);
        // One way in for each open look. The limit on EyePupilType keeps blinks out of the closed
        // lids of type 104.
        var ways = open.Select(o => new Transition("Blink", [new("DoWink"), .. Within("EyeType", o), new("EyePupilType", Compare.Less, 101)], 0));
        // The way to Awake asks for DoWink alone and so would fit every time; it stands last,
        // after the ways that ask for more.
        controller.Layers.Add(new()
        {
            Name = "Blink", Anywhere = [.. ways, new("Awake", [new("DoWink")], 0)],
            States = [new() { Name = "Awake" }, new() { Name = "Blink", Clip = "Blink", Transitions = [new("Awake", null, 0, 1)] }],
        });

        static bool IsOpen(int lid) => Features.Lids[lid].Kind == LidKind.Open;
        static float[] Lid(int cell) => Value(Expression.Neutral with { Lid = cell }, "lidCells");
    }

    /// <summary>The vowels of a long sentence, none after itself.</summary>
    void Talk()
    {
        const float syllable = 0.09f;
        MouthKind[] sounds = [MouthKind.A, MouthKind.I, MouthKind.Small, MouthKind.E, MouthKind.O, MouthKind.A, MouthKind.U, MouthKind.Small, MouthKind.A, MouthKind.O,
            MouthKind.I, MouthKind.E, MouthKind.U, MouthKind.Small, MouthKind.O, MouthKind.I, MouthKind.A, MouthKind.Small];
        // 18 sounds of 0.09 s make a loop of 1.62 s. It ends on Small and begins with A, so no
        // sound repeats across the seam either.
        clips.Add(new()
        {
            Name = "Talking", Length = sounds.Length * syllable, Loop = true,
            Tracks = [Steps("mouthCell", [.. sounds.Select((_, i) => i * syllable)], [.. sounds.Select(s => Value(Expression.Neutral with { Mouth = s }, "mouthCell"))])],
        });
        Layer("Talking", [new("Silent", null, [new("Talking", Compare.Equal)]), new("Talking", "Talking", [new("Talking")])]);
    }

    /// <summary>
    /// The clip sets the value to 1; the state for off has none and leaves it alone. Unlike the
    /// other layers, this one fades, over 0.25 s.
    /// </summary>
    void Switch(string parameter, string value)
    {
        clips.Add(new() { Name = parameter, Length = 1, Tracks = [Steps(value, [0], [[1]])] });
        Layer(parameter, [new("No" + parameter, null, [new(parameter, Compare.Equal)]), new(parameter, parameter, [new(parameter)])], 0.25f);
    }

    /// <summary>
    /// Clip is null for a state that plays nothing.
    /// </summary>
    readonly record struct Look(string State, string? Clip, Condition[] When);

    /// <summary>A layer whose state follows from a value.</summary>
    void Layer(string name, IEnumerable<Look> states, float fade = 0)
    {
        // The list is needed: the states often come from a lazy query over Show, which adds a clip
        // whenever it runs, and going through it twice would add every clip twice.
        var all = states.ToList();
        controller.Layers.Add(new()
        {
            Name = name, States = [.. all.Select(s => new AnimationState { Name = s.State, Clip = s.Clip })],
            Anywhere = [.. all.Select(s => new Transition(s.State, s.When, fade))]
        });
    }

    /// <summary>A state that sets some values of an expression.</summary>
    Look Show(string name, Expression face, Condition[] when, params string[] values)
    {
        // Adds the clip as a side effect and uses one name for clip and state. Only the values
        // named are written, so the rest of the face stays with other layers.
        clips.Add(new() { Name = name, Length = 1, Tracks = [.. values.Select(v => Steps(v, [0], [Value(face, v)]))] });
        return new(name, name, when);
    }

    /// <summary>
    /// Throws if the expression has no value of that name.
    /// </summary>
    static float[] Value(Expression face, string name) => face.Values().First(v => v.Name == name).Value;

    /// <summary>
    /// Values are laid end to end, so every key has to bring the same count of numbers.
    /// </summary>
    static Track Steps(string property, float[] times, float[][] values) =>
        new() { Node = "face", Kind = TrackKind.Value, Property = property, Steps = true, Times = times, Values = [.. values.SelectMany(v => v)] };
}
