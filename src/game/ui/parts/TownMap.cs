using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Where the ways of the town lead: the pictures on the map of quests.</summary>
public enum Place { Forest, Festival, Contest, Clock, Library, Mountain }

/// <summary>The town from above, and the stickers on it that lead to the kinds of quests.</summary>
public static class TownMap
{
    static readonly Dictionary<(Place, float), Sprite> stickers = [];

    /// <summary>The place's picture with a white edge, like a sticker.</summary>
    public static Sprite Sticker(Place place, float width)
    {
        if (stickers.TryGetValue((place, width), out var sprite)) return sprite;
        var svg = Art.Read($"places/{place.ToString().ToLowerInvariant()}");
        const string edge = """
            <filter id="edge" x="-10%" y="-10%" width="120%" height="125%"><feGaussianBlur in="SourceAlpha" stdDeviation="5"/><feComponentTransfer result="wide"><feFuncA type="linear" slope="12" intercept="-0.5"/></feComponentTransfer>
            <feFlood flood-color="#fff"/><feComposite in2="wide" operator="in" result="white"/><feGaussianBlur in="wide" stdDeviation="6"/><feOffset dy="9" result="soft"/><feFlood flood-color="#3b2a46" flood-opacity=".35"/><feComposite in2="soft" operator="in" result="shadow"/>
            <feMerge><feMergeNode in="shadow"/><feMergeNode in="white"/><feMergeNode in="SourceGraphic"/></feMerge></filter></defs><g filter="url(#edge)">
            """;
        var scale = width / 420;
        svg = svg.Replace("width=\"420\" height=\"344\" viewBox=\"0 0 420 344\"",
            $"width=\"{460 * scale}\" height=\"{384 * scale}\" viewBox=\"-20 -20 460 384\"").Replace("</defs>", edge).Replace("</svg>", "</g></svg>");
        var around = 20 * scale;
        return stickers[(place, width)] = SvgArt.Sprite(svg, default, new(around, around, around, around));
    }

    extension(Widget on)
    {
        /// <summary>For the town's picture from above. A balloon and a boat drift over it, and the mill turns.</summary>
        public Image Town()
        {
            var town = on.Picture().Cover().Named("Town");
            foreach (var (x, y, size, way) in ((float, float, float, float)[])[(546, 190, 1, 40), (16, 286, 0.78f, 26), (926, 270, 0.9f, -34)])
                town.Passing("cloud", x, y, size).Sway(new(way, 0), 17);
            town.Passing("sails", 568, 506, 0.8f).SceneObject.AddComponent<Turning>();
            town.Passing("balloon", 490, 314).Sway(new(10, 18), 7);
            town.Passing("boat", 490, 1242).Sway(new(16, 4), 5);
            return town;
        }

        Image Passing(string name, float x, float y, float scale = 1)
        {
            var image = on.Picture(Art.Get($"places/{name}")).Named(name);
            return image.Box(x, y, image.PreferredWidth * scale, image.PreferredHeight * scale);
        }
    }

    static void Sway(this Image image, Vector2 way, float seconds)
    {
        var sway = image.SceneObject.AddComponent<Swaying>();
        (sway.Way, sway.Seconds) = (way, seconds);
    }
}

/// <summary>Drifts to and fro.</summary>
public sealed class Swaying : Behaviour
{
    public Vector2 Way { get; set; }
    public float Seconds { get; set; } = 6;

    float passed;

    protected override void Update()
    {
        passed += Time.Delta;
        // Up and down twice as often as aside: a lying eight.
        Motion.GroupOf(this).Shift = new(Way.X * MathF.Sin(passed / Seconds * MathF.Tau), Way.Y * MathF.Sin(passed / Seconds * MathF.Tau * 2) / 2);
    }
}

/// <summary>Turns slowly in the wind.</summary>
public sealed class Turning : Behaviour
{
    protected override void Update() => Transform.Rotate(new(0, 0, -24 * Time.Delta));
}
