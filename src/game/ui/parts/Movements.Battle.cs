using Engine;

namespace Tessin;

// Those of the battle's interface and its result.
public static partial class Movements
{
    /// <summary>A skill among the three: "Selected" lifts it, without "CanUse" it is pale, and without "Exists" only its place is left.</summary>
    public static readonly AnimationController SkillButton = new()
    {
        Name = "SkillButton",
        Parameters = [new("Selected", ParameterKind.Bool), new("CanUse", ParameterKind.Bool, 1), new("Exists", ParameterKind.Bool, 1)],
        Layers = { Switch("Selected"), Switch("CanUse"), Switch("Exists") },
        Clips =
        {
            ["Selected"] = new() { Length = 0.2f, Tracks = [Zoom("SkillIcon", [0, 0.08f, 0.2f], 1, 1.1f, 1.04f)] },
            ["NoSelected"] = new() { Length = 0.1f, Tracks = [Zoom("SkillIcon", [0, 0.1f], 1.04f, 1)] },
            ["CanUse"] = new() { Length = 0.1f, Tracks = [Fade("SkillPlate", [0], 1)] },
            ["NoCanUse"] = new() { Length = 0.1f, Tracks = [Fade("SkillPlate", [0], 0.6f)] },
            ["Exists"] = new() { Length = 0.1f, Tracks = [Fade("SkillIcon", [0], 1), Fade("NoSkill", [0], 0)] },
            ["NoExists"] = new() { Length = 0.1f, Tracks = [Fade("SkillIcon", [0], 0), Fade("NoSkill", [0], 1)] },
        },
    };

    /// <summary>Two states that follow a parameter.</summary>
    static AnimationLayer Switch(string parameter) => new()
    {
        Name = parameter,
        States =
        [
            new() { Name = "No" + parameter, Clip = "No" + parameter, Transitions = [new(parameter, [new(parameter)], Fade: 0)] },
            new() { Name = parameter, Clip = parameter, Transitions = [new("No" + parameter, [new(parameter, Compare.Equal)], Fade: 0)] },
        ],
    };

    /// <summary>A gauge of life throbs when it is nearly empty.</summary>
    public static readonly AnimationController Life = new()
    {
        Name = "Life",
        Parameters = [new("Normal", ParameterKind.Trigger), new("Pinch", ParameterKind.Trigger)],
        Layers = { Triggered(0, "Normal", "Pinch") },
        Clips =
        {
            ["Normal"] = new() { Length = 0.1f, Tracks = [Fade("", [0], 1)] },
            ["Pinch"] = new() { Length = 0.7f, Loop = true, Tracks = [Fade("", [0, 0.35f, 0.7f], 1, 0.45f, 1)] },
        },
    };

    /// <summary>The rank slams down on the page at "Running".</summary>
    public static readonly AnimationController RankStamp = Arrival("Pasting", new()
    {
        Length = 0.42f,
        Tracks = [Fade("Rank", [0, 0.08f], 0, 1), Zoom("Rank", [0, 0.16f, 0.24f, 0.32f, 0.42f], 3.2f, 0.86f, 1.1f, 0.98f, 1), Zoom("", [0.16f, 0.2f, 0.3f, 0.42f], 1, 0.95f, 1.03f, 1)],
    });

    /// <summary>A find jumps out at "Running".</summary>
    public static readonly AnimationController Drop = Arrival("Drop", new()
    {
        Length = 0.3f,
        Tracks = [Fade("", [0, 0.05f], 0, 1), Zoom("", [0, 0.14f, 0.22f, 0.3f], 0.2f, 1.22f, 0.95f, 1), Shift([0, 0.14f, 0.3f], -40, 16, 0)],
    });

    /// <summary>A flag jumps up at "Run" and stays.</summary>
    public static readonly AnimationController LevelUp = new()
    {
        Name = "LevelUp",
        Parameters = [new("Run", ParameterKind.Trigger)],
        Layers = { Triggered(1, "Wait", "Run") },
        Clips =
        {
            ["Wait"] = new() { Length = 0.1f, Tracks = [Fade("", [0], 0)] },
            ["Run"] = new() { Length = 0.45f, Tracks = [Fade("", [0, 0.06f], 0, 1), Zoom("", [0, 0.16f, 0.27f, 0.36f, 0.45f], 0.3f, 1.35f, 0.92f, 1.05f, 1),
                Shift([0, 0.16f, 0.3f, 0.45f], 0, 34, -6, 0)] },
        },
    };

    /// <summary>Stands still but for one movement, which "Idle" cuts short.</summary>
    static AnimationController Arrival(string state, AnimationClip clip) => new()
    {
        Name = state,
        Parameters = [new("Running", ParameterKind.Trigger), new("Idle", ParameterKind.Trigger)],
        Layers =
        {
            new()
            {
                States = [new() { Name = "Idle" }, new() { Name = state, Clip = state, Transitions = [new("Idle", Fade: 0, ExitTime: 1)] }],
                Anywhere = [new(state, [new("Running")], Fade: 0), new("Idle", [new("Idle")], Fade: 0)],
            },
        },
        Clips = { [state] = clip },
    };

    /// <summary>The first state needs no trigger when it is only where it begins.</summary>
    static AnimationLayer Triggered(int skip, params string[] states) => new()
    {
        States = [.. states.Select(name => new AnimationState { Name = name, Clip = name })],
        Anywhere = [.. states.Skip(skip).Select(name => new Transition(name, [new(name)], Fade: 0))],
    };

    /// <summary>Up and down.</summary>
    static Track Shift(float[] times, params float[] heights) =>
        new() { Kind = TrackKind.Value, Property = "Shift", Times = times, Values = [.. heights.SelectMany(y => (float[])[0, y])] };

    static Track Zoom(string node, float[] times, params float[] sizes) => new() { Node = node, Kind = TrackKind.Value, Property = "Zoom", Times = times, Values = sizes };

    /// <summary>A strip of film unrolls, runs on while its words are read, and closes.</summary>
    public static AnimationController Strip(float seconds) => Once(new()
    {
        Length = seconds,
        Tracks =
        [
            new() { Node = "Film", Kind = TrackKind.Scale, Times = [0, 0.12f, 0.2f, seconds - 0.2f, seconds], Values = [1, 0, 1, 1, 1.12f, 1, 1, 1, 1, 1, 1, 1, 1, 0, 1] },
            Slide("Film", [0, seconds], 360, 0, -360, 0),
            Slide("Title", [0.06f, 0.26f, 0.34f, seconds - 0.3f, seconds - 0.22f, seconds], -900, 0, 0, 0, 0, 0, 0, 0, 0, 0, 900, 0),
            Slide("Value", [0.12f, 0.34f, 0.42f, seconds - 0.3f, seconds - 0.22f, seconds], 900, 0, 0, 0, 0, 0, 0, 0, 0, 0, 900, 0),
            Fade("Words", [seconds - 0.2f, seconds - 0.04f], 1, 0), Fade("Above", [0.1f, 0.24f, 0.5f, 0.75f, 1, 1.25f], 0, 1, 0.3f, 1, 0.3f, 1),
        ],
    });

    /// <summary>A great word after a battle; its letters leap by themselves.</summary>
    public static readonly AnimationController Hurrah = Once(new()
    {
        Length = 3,
        Tracks = [Fade("Rays", [0, 0.3f, 2.6f, 3], 0, 1, 1, 0), Zoom("Word", [0.6f, 2.6f], 1, 1.06f), Fade("Word", [2.65f, 2.95f], 1, 0)]
    });
    public static readonly AnimationController Sigh = Once(new()
    {
        Length = 3.4f,
        Tracks = [Fade("Rays", [0, 0.5f, 3, 3.4f], 0, 1, 1, 0), Slide("Word", [0.7f, 3], 0, 0, 0, -24), Fade("Word", [3, 3.35f], 1, 0)]
    });

    /// <summary>Darkens the picture at "FadeOut".</summary>
    public static readonly AnimationController Darken = new()
    {
        Name = "Darken", Parameters = [new("FadeOut", ParameterKind.Trigger)],
        Layers = { Triggered(1, "Light", "FadeOut") },
        Clips = { ["Light"] = new() { Length = 0.1f, Tracks = [Fade("", [0], 0)] }, ["FadeOut"] = new() { Length = 0.5f, Tracks = [Fade("", [0, 0.5f], 0, 1)] } },
    };

    /// <summary>Shoots in from a side at "Show" (-1 is the left one), stays while it is read, and leaves the way it came.</summary>
    public static AnimationController Caption(int side) => new()
    {
        Name = "Caption", Parameters = [new("Show", ParameterKind.Trigger)],
        Layers = { Triggered(1, "Away", "Show") },
        Clips =
        {
            ["Away"] = new() { Length = 0.1f, Tracks = [Fade("", [0], 0)] },
            ["Show"] = new()
            {
                Length = 1.5f,
                Tracks = [Fade("", [0, 0.06f, 1.38f, 1.5f], 0, 1, 1, 0),
                    Slide("Strip", [0, 0.14f, 0.2f, 1.24f, 1.32f, 1.5f], 800 * side, 0, -14 * side, 0, 0, 0, 0, 0, 0, 0, 800 * side, 0),
                    Slide("Name", [0.06f, 0.24f, 0.3f], 260 * side, 0, -8 * side, 0, 0, 0)],
            },
        },
    };

    /// <summary>A card bursts into its window at "Play", drifts, and is gone with a flash.</summary>
    public static readonly AnimationController SkillCutIn = new()
    {
        Name = "SkillCutIn", Parameters = [new("Play", ParameterKind.Trigger)],
        Layers = { Triggered(1, "Away", "Play") },
        Clips =
        {
            ["Away"] = new() { Length = 0.1f },
            ["Play"] = new()
            {
                Length = 1.5f,
                Tracks =
                [
                    Fade("Dark", [0, 0.12f, 1.4f, 1.5f], 0, 1, 1, 0), Fade("Light", [0, 0.05f, 0.3f], 0.9f, 0.9f, 0),
                    new() { Node = "Window", Kind = TrackKind.Scale, Times = [0, 0.12f, 0.18f, 0.24f, 1.36f, 1.5f], Values = [1, 0.04f, 1, 1, 1.1f, 1, 1, 0.97f, 1, 1, 1, 1, 1, 1, 1, 1, 0, 1] },
                    Slide("Card", [0, 0.2f, 0.28f, 1.2f, 1.3f, 1.5f], 900, 0, -20, 0, 0, 0, -42, 0, -46, 0, -900, 0),
                    Slide("FilmAbove", [0, 1.5f], 700, 0, -700, 0), Slide("FilmBelow", [0, 1.5f], -700, 0, 700, 0),
                ],
                Events = [new(0.02f, nameof(SkillCutInController.StartLines))],
            },
        },
    };

    /// <summary>A close-up shoots into its window at "Slide", from a side.</summary>
    public static AnimationController Monitor(int side) => new()
    {
        Name = "Monitor", Parameters = [new("Slide", ParameterKind.Trigger)],
        Layers = { Triggered(1, "Away", "Slide") },
        Clips =
        {
            ["Away"] = new() { Length = 0.1f, Tracks = [Fade("", [0], 0)] },
            ["Slide"] = new() { Length = 2.4f, Tracks = [Fade("", [0, 0.02f], 0, 1), Slide("Picture", [0, 0.16f, 0.24f, 2.4f], 1500 * side, 0, -24 * side, 0, 0, 0, -40 * side, 0)] },
        },
    };

    /// <summary>Cuts through the picture from a side as soon as it is there, and runs on.</summary>
    public static AnimationController Line(int side) => Once(new() { Length = 4, Tracks = [Slide("", [0, 0.12f, 4], 1600 * side, 0, 0, 0, -120 * side, 0)] });

    /// <summary>Runs by itself as soon as it is there.</summary>
    static AnimationController Once(AnimationClip clip) =>
        new() { Name = "Once", Layers = { new() { States = [new() { Name = "Once", Clip = "Once" }] } }, Clips = { ["Once"] = clip } };
}
