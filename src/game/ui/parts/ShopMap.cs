using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>The shop seen from slightly above, where the little heroines help. Whoever stands nearer hides what is behind.</summary>
public sealed class ShopMap : Behaviour
{
    public const int Width = 1080, Height = 940;

    /// <summary>A point counted from the map's upper left corner, as its things have it.</summary>
    public static Vector2 Place(float x, float y) => new(x - Width / 2f, Height / 2f - y);

    /// <summary>Where its foot stands from the map's upper left corner, and how far that is below the picture's upper edge.</summary>
    static readonly (string Name, float X, float Y, int Foot)[] furniture =
    [
        ("kitchen", 206, 474, 152), ("stool", 322, 694, 78), ("table", 558, 680, 160), ("stool", 786, 700, 78), ("till", 206, 826, 158),
        ("display", 884, 834, 160), ("television", 974, 566, 214), ("cat", 556, 476, 82),
    ];

    readonly Sprite[] scenes = [Picture("game1"), Picture("game2")];
    Image game = null!;

    /// <summary>All that stands on the floor. The heroines' sprites go here, as plain objects.</summary>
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

    /// <summary>The television shows a game while somebody plays.</summary>
    public void PlayGame(bool on) => game.SceneObject.Active = on;

    protected override void LateUpdate()
    {
        game.Sprite = scenes[(int)(Time.Now * 3) % 2];
        Arrange();
    }

    /// <summary>The nearer, the later it is drawn.</summary>
    void Arrange()
    {
        for (var i = 1; i < Floor.ChildCount; i++)
            for (var j = i; j > 0 && Foot(Floor.GetChild(j)) > Foot(Floor.GetChild(j - 1)); j--) Floor.GetChild(j).SiblingIndex = j - 1;
    }

    static float Foot(Transform thing) => thing is RectTransform rect ? rect.AnchoredPosition.Y : thing.LocalPosition.Y;
}
