using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>A movement of the little heroines on the shop's map, as their sheets hold it: so many pictures in a row, each shown for a moment.</summary>
public readonly record struct FigureMove(string Name, int First, int Count, float Seconds);

/// <summary>The little heroines' pictures. Each heroine has one sheet with all her movements; their names are those of the map's states.</summary>
public static class ShopFigures
{
    public const int Width = 144, Height = 208, Columns = 8;

    /// <summary>Where she stands, from the lower edge of a picture.</summary>
    public const int Ground = 18;

    /// <summary>The sheet's name in a heroine's own bundle.</summary>
    public const string Sheet = "ArbeitSheet";

    public static readonly IReadOnlyList<FigureMove> Moves = Count(
        ("Idle", 4, 0.30f), ("WalkDown", 8, 0.09f), ("WalkUp", 8, 0.09f), ("WalkLeft", 8, 0.09f), ("WalkRight", 8, 0.09f),
        ("Register", 4, 0.22f), ("Cooking", 8, 0.11f), ("GamePlay", 4, 0.16f), ("TableLeft", 4, 0.20f), ("TableRight", 4, 0.20f), ("GoodsUp", 4, 0.26f), ("GoodsDown", 4, 0.26f), ("Joy", 4, 0.13f));

    public static int Rows => (Moves[^1].First + Moves[^1].Count + Columns - 1) / Columns;

    public static FigureMove Find(string name) => Moves.First(m => m.Name == name);

    static FigureMove[] Count(params (string Name, int Count, float Seconds)[] moves)
    {
        var (counted, first) = (new List<FigureMove>(), 0);
        foreach (var (name, count, seconds) in moves)
        {
            counted.Add(new(name, first, count, seconds));
            first += count;
        }
        return [.. counted];
    }

    /// <summary>One picture of a sheet, standing on its own feet, in the measure of a canvas.</summary>
    public static Sprite Cut(Texture sheet, int picture) =>
        new(sheet, new(picture % Columns * Width, picture / Columns * Height, Width, Height), new Vector2(0.5f, Ground / (float)Height), default, 0.88f);
}

/// <summary>Plays a little heroine's movements by their names, again and again. Below a canvas she lies among the widgets.</summary>
public sealed class ShopFigure : Behaviour
{
    Sprite[] pictures = [];
    FigureMove move;
    float since;

    SpriteRenderer Renderer => GetComponent<SpriteRenderer>()!;

    [Unsaved]
    public Texture? Sheet
    {
        set => pictures = value == null ? [] : [.. Enumerable.Range(0, ShopFigures.Rows * ShopFigures.Columns).Select(i => ShopFigures.Cut(value, i))];
    }

    public void Play(string name)
    {
        if (move.Name == name) return;
        (move, since) = (ShopFigures.Find(name), 0);
        Show();
    }

    protected override void Update()
    {
        since += Time.Delta;
        Show();
    }

    void Show()
    {
        if (pictures.Length > 0 && move.Count > 0) Renderer.Sprite = pictures[move.First + (int)(since / move.Seconds) % move.Count];
    }
}
