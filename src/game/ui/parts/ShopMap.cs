using System.Numerics;
using Engine;

namespace Tessin;

/// The shop seen from slightly above, where the little heroines help. Places count from its middle, y upwards. Whoever stands
/// nearer hides what is behind.
public sealed class ShopMap : Behaviour
{
    public const int Width = 1080, Height = 940;

    /// Where heroines come in, cross and work. What they do at a place bears its name; at both stoves they cook.
    public static readonly IReadOnlyDictionary<string, Vector2> Places = new Dictionary<string, Vector2>
    {
        ["Entrance"] = Place(540, 916), ["Front"] = Place(540, 806), ["FrontLeft"] = Place(420, 776), ["FrontRight"] = Place(652, 780), ["Left"] = Place(410, 556), ["Right"] = Place(712, 556),
        ["Till"] = Place(206, 610), ["Kitchen"] = Place(434, 404), ["Shelves"] = Place(700, 404), ["Display"] = Place(884, 660),
        ["Register"] = Place(206, 734), ["Cooking"] = Place(118, 414), ["CookingDown"] = Place(290, 414), ["GamePlay"] = Place(836, 566),
        ["TableLeft"] = Place(426, 640), ["TableRight"] = Place(690, 640), ["GoodsUp"] = Place(790, 378), ["GoodsDown"] = Place(884, 742),
    };

    /// Free ways between them, there and back.
    static readonly (string, string)[] ways =
    [
        ("Entrance", "Front"), ("Front", "FrontLeft"), ("Front", "FrontRight"), ("FrontLeft", "Left"), ("FrontRight", "Right"), ("Left", "Till"), ("Left", "Kitchen"), ("Right", "Shelves"), ("Kitchen", "Shelves"),
        ("Right", "Display"), ("Till", "Register"), ("Kitchen", "Cooking"), ("Kitchen", "CookingDown"), ("Right", "GamePlay"), ("Left", "TableLeft"), ("Right", "TableRight"), ("Shelves", "GoodsUp"), ("Display", "GoodsDown"),
    ];

    /// The first place on the shortest way to another one.
    public static string Next(string from, string to)
    {
        // From the goal outwards: whoever reaches the start first lies on the way.
        var (seen, reached) = (new HashSet<string> { to }, new Queue<string>([to]));
        while (reached.TryDequeue(out var place))
            foreach (var (a, b) in ways)
                if ((a == place ? b : b == place ? a : null) is { } other && seen.Add(other))
                {
                    if (other == from) return place;
                    reached.Enqueue(other);
                }
        return from;
    }

    static Vector2 Place(float x, float y) => new(x - Width / 2f, Height / 2f - y);

    /// Where its foot stands from the map's upper left corner, and how far that is below the picture's upper edge.
    static readonly (string Name, float X, float Y, int Foot)[] furniture =
    [
        ("kitchen", 206, 474, 152), ("stool", 322, 694, 78), ("table", 558, 680, 160), ("stool", 786, 700, 78), ("till", 206, 826, 158), ("display", 884, 834, 160), ("television", 974, 566, 214), ("cat", 556, 476, 82),
    ];

    readonly Sprite[] scenes = [Picture("game1"), Picture("game2")];
    Image game = null!;

    /// All that stands on the floor. The heroines' sprites go here, as plain objects.
    public Transform Floor { get; private set; } = null!;

    internal void Make(Area ui)
    {
        ui.Picture(Picture("room")).At(0, 0);
        var floor = ui.Area().At(Anchor.Center).Named("Floor");
        Floor = floor.Transform;
        foreach (var (name, x, y, foot) in furniture)
        {
            var thing = floor.Picture(Picture(name)).At(Anchor.Center).Named(name);
            thing.Rect.Pivot = new(0.5f, 1 - foot / thing.Rect.Size.Y);
            thing.Rect.AnchoredPosition = Place(x, y);
            if (name == "television") game = thing.Picture(scenes[0]).At(0, 0).Hidden();
        }
        Arrange();
    }

    static Sprite Picture(string name) => Art.Get($"map/{name}");

    /// The television shows a game while somebody plays.
    public void PlayGame(bool on) => game.SceneObject.Active = on;

    protected override void LateUpdate()
    {
        game.Sprite = scenes[(int)(Time.Now * 3) % 2];
        Arrange();
    }

    /// The nearer, the later it is drawn.
    void Arrange()
    {
        for (var i = 1; i < Floor.ChildCount; i++)
            for (var j = i; j > 0 && Foot(Floor.GetChild(j)) > Foot(Floor.GetChild(j - 1)); j--) Floor.GetChild(j).SiblingIndex = j - 1;
    }

    static float Foot(Transform thing) => thing is RectTransform rect ? rect.AnchoredPosition.Y : thing.LocalPosition.Y;
}
