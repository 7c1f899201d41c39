using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Movements of whole parts of a screen, for the animator on the object that holds them.</summary>
public static partial class Movements
{
    /// <summary>The fitting room's curtain hears "close" and "open" and ends each by `CallCallback`. It begins open.</summary>
    public static readonly AnimationController Curtain = new()
    {
        Name = "Curtain",
        Parameters = [new("close", ParameterKind.Trigger), new("open", ParameterKind.Trigger)],
        Layers =
        {
            new()
            {
                States = [new() { Name = "Opened", Clip = "Opened" }, new() { Name = "Close", Clip = "Close" }, new() { Name = "Open", Clip = "Open" }],
                Anywhere = [new("Close", [new("close")], Fade: 0), new("Open", [new("open")], Fade: 0)],
            },
        },
        Clips =
        {
            ["Opened"] = new() { Length = 0.1f, Tracks = [Slide("Left", [0], -Wardrobe.CurtainWay, 0), Slide("Right", [0], Wardrobe.CurtainWay, 0), Fade("Sign", [0], 0)] },
            // The halves bump together, then the sign drops and swings out.
            ["Close"] = new()
            {
                Length = 0.8f,
                Tracks =
                [
                    Slide("Left", [0, 0.42f, 0.5f, 0.58f], -Wardrobe.CurtainWay, 0, 10, 0, 2, 0, 4, 0), Slide("Right", [0, 0.42f, 0.5f, 0.58f], Wardrobe.CurtainWay, 0, -10, 0, -2, 0, -4, 0),
                    Fade("Sign", [0, 0.4f, 0.48f], 0, 0, 1), Slide("Sign", [0.4f, 0.6f, 0.7f, 0.8f], 0, 140, 0, -14, 0, 5, 0, 0),
                ],
                Events = [new(0.8f, "CallCallback")],
            },
            ["Open"] = new()
            {
                Length = 0.6f,
                Tracks = [Fade("Sign", [0, 0.12f], 1, 0), Slide("Left", [0, 0.1f, 0.6f], 4, 0, 10, 0, -Wardrobe.CurtainWay, 0), Slide("Right", [0, 0.1f, 0.6f], -4, 0, -10, 0, Wardrobe.CurtainWay, 0)],
                Events = [new(0.6f, "CallCallback")],
            },
        },
    };

    /// <summary>While "running" a heroine's card is up; what stands beside her makes room for it.</summary>
    public static readonly AnimationController ProfileCard = new()
    {
        Name = "ProfileCard",
        Parameters = [new("running", ParameterKind.Bool)],
        Layers =
        {
            new()
            {
                States =
                [
                    new() { Name = "Closed", Clip = "Closed", Transitions = [new("Open", [new("running")], Fade: 0)] },
                    new() { Name = "Open", Clip = "Open", Transitions = [new("Close", [new("running", Compare.Equal)], Fade: 0)] },
                    new() { Name = "Close", Clip = "Close", Transitions = [new("Open", [new("running")], Fade: 0)] },
                ],
            },
        },
        Clips =
        {
            ["Closed"] = new() { Length = 0.1f, Tracks = [Slide("ProfileCard", [0], 0, -1200)] },
            ["Open"] = new() { Length = 0.4f, Tracks = [Slide("ProfileCard", [0.05f, 0.32f, 0.4f], 0, -1200, 0, 14, 0, 0),
                Slide("ProfileOpenButton", [0, 0.12f], 0, 0, 0, -240), Slide("Tabs", [0, 0.2f], 0, 0, 320, 0), Slide("PreviousButton", [0, 0.2f], 0, 0, -160, 0)] },
            ["Close"] = new() { Length = 0.32f, Tracks = [Slide("ProfileCard", [0, 0.24f], 0, 0, 0, -1200),
                Slide("ProfileOpenButton", [0.18f, 0.32f], 0, -240, 0, 0), Slide("Tabs", [0.1f, 0.32f], 320, 0, 0, 0), Slide("PreviousButton", [0.1f, 0.32f], -160, 0, 0, 0)] },
        },
    };

    /// <summary>From "running" on, banners take turns in a frame: `ChangeBanner` comes while the picture is gone.</summary>
    public static readonly AnimationController Banners = new()
    {
        Name = "Banners",
        Parameters = [new("running", ParameterKind.Trigger)],
        Layers = { new() { States = [new() { Name = "Wait" }, new() { Name = "Turn", Clip = "Turn" }], Anywhere = [new("Turn", [new("running")], Fade: 0)] } },
        Clips = { ["Turn"] = new() { Length = 5, Loop = true, Tracks = [Fade("Picture", [0, 4.6f, 4.8f, 5], 1, 1, 0, 1)], Events = [new(4.8f, nameof(QuestTopEventBannerController.ChangeBanner))] } },
    };

    /// <summary>Not seen until its trigger lets it glide in from somewhere.</summary>
    public static AnimationController Appear(string trigger, Vector2 from) => new()
    {
        Name = "Appear",
        Parameters = [new(trigger, ParameterKind.Trigger)],
        Layers = { new() { States = [new() { Name = "Wait", Clip = "Wait" }, new() { Name = "Appear", Clip = "Appear" }], Anywhere = [new("Appear", [new(trigger)], Fade: 0)] } },
        Clips =
        {
            ["Wait"] = new() { Length = 0.1f, Tracks = [Fade("", [0], 0)] },
            ["Appear"] = new() { Length = 0.25f, Tracks = [Fade("", [0, 0.2f], 0, 1), new() { Kind = TrackKind.Value, Property = "Shift", Times = [0, 0.25f], Values = [from.X, from.Y, 0, 0] }] },
        },
    };

    /// <summary>By x and y from where it stands, at each of the times.</summary>
    static Track Slide(string node, float[] times, params float[] places) =>
        new() { Node = node, Kind = TrackKind.Position, Relative = true, Times = times, Values = [.. places.Chunk(2).SelectMany(p => (float[])[p[0], p[1], 0])] };

    static Track Fade(string node, float[] times, params float[] alphas) => new() { Node = node, Kind = TrackKind.Value, Property = "Alpha", Times = times, Values = alphas };
}

/// <summary>Sparks of joy; they play by themselves when they are put on the stage. Everything in canvas units.</summary>
public static class Sparks
{
    /// <summary>Hearts and stars that fly up from a print on the love board when it is opened.</summary>
    public static readonly Template Unlock = new("UnlockEffect", parent =>
    {
        var glow = new SceneObject("UnlockEffect", parent).AddComponent<ParticleSystem>();
        glow.Sprite = Shapes.Dot;
        glow.Bursts = [new(0, 1)];
        glow.Duration = 0.1f;
        glow.Life = new(0.7f);
        glow.Speed = default;
        glow.Size = new(460);
        (glow.Tints, glow.Growth) = ([Color.Hex(0xFFF6CF)], new(new(0, 0.2f), new(0.3f, 1), new(1, 1.1f)));
        Fly(glow.Transform, Art.Get(Icon.Heart, 72), 14, new(54, 96), new(420, 1100), 62);
        Fly(glow.Transform, Art.Get(Icon.Star, 56), 10, new(34, 62), new(900, 1500), 34);
        return glow.SceneObject;
    });

    /// <summary>A button that has waited long is ready: a ring of light, and stars that fly from its edge.</summary>
    public static readonly Template Ready = new("ReadyEffect", parent =>
    {
        var ring = new SceneObject("ReadyEffect", parent).AddComponent<ParticleSystem>();
        ring.Sprite = Skins.Circle(300, 14);
        ring.Bursts = [new(0, 1), new(0.14f, 1)];
        ring.Duration = 0.3f;
        ring.Life = new(0.5f);
        ring.Speed = default;
        ring.Size = new(430);
        (ring.Tints, ring.Growth) = ([Color.Hex(0xFFE9A8)], new(new(0, 0.6f, 1.2f), new(1, 1)));
        Fly(ring.Transform, Art.Get(Icon.Star, 56), 16, new(30, 66), new(700, 1300), 180);
        return ring.SceneObject;
    });

    static void Fly(Transform parent, Sprite sprite, int count, Vector2 size, Vector2 speed, float angle)
    {
        var sparks = new SceneObject("Sparks", parent).AddComponent<ParticleSystem>();
        sparks.Sprite = sprite;
        sparks.Bursts = [new(0, count)];
        sparks.Duration = 0.1f;
        sparks.Life = new(0.9f, 1.4f);
        sparks.Speed = speed;
        sparks.Size = size;
        sparks.Shape = EmitterShape.Cone;
        sparks.Extent = new(20);
        sparks.Angle = angle;
        sparks.Pull = new(0, -1300, 0);
        sparks.Drag = 0.8f;
        sparks.Turn = new(-25, 25);
        sparks.Spin = new(-140, 140);
    }
}
