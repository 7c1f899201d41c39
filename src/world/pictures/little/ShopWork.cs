using System.Numerics;
using static Tessin.World.Sticker;

namespace Tessin.World;

/// <summary>A moment of a little heroine at work: how she stands, from where she is seen (degrees to her left), what she has in her hands.</summary>
/// <param name="Lift">how high the thing is over her hands, and how far it is turned</param>
readonly record struct Moment(Pose Pose, float Turn, Expression? Face = null, Sticker? Thing = null, float Size = 34, Vector2 Lift = default, float Turned = 0);

/// <summary>What the little heroines do on the shop's map, by the names of its states; each movement comes round from 0 to 1.</summary>
static class ShopWork
{
    const float aside = 54;

    static readonly Pose rest = Stances.Relaxed();

    static Vector3 D(float x, float y = 0, float z = 0) => new(x, y, z);

    static float Wave(float t) => MathF.Sin(t * MathF.Tau);

    public static Moment At(string move, float t) => move switch
    {
        "WalkDown" => new(Step(t), 0),
        "WalkUp" => new(Step(t), 180),
        "WalkLeft" => new(Step(t), aside),
        "WalkRight" => new(Step(t), -aside),
        // One hand after the other on the till; at the end the coins are counted.
        "Register" => new((t < 0.5f ? rest.Carrying(0.03f).Lean(head: D(8, -6 * Wave(t * 2))) : rest.Carrying(-0.01f).Lean(head: D(4, 6 * Wave(t * 2)))).Sink(0.01f * Wave(t)), 0,
            t < 0.75f ? Expression.Gentle : Expression.Smile),
        // A pancake flies from the pan and comes back.
        "Cooking" => new(rest.Carrying(0.04f + 0.03f * Wave(t)).Lean(head: D(t is > 0.2f and < 0.7f ? -9 : 4)).Sink(0.012f * Wave(t + 0.3f)), 0,
            t is > 0.2f and < 0.7f ? Expression.Delight : Expression.Smile, t is > 0.1f and < 0.9f ? Flying(t) : resting, 46, new(0, 4)),
        "GamePlay" => new(rest.Eager(-0.07f).Lean(chest: D(0, 0, 7 * Wave(t)), head: D(-6, 0, 6 * Wave(t))).Sink(0.02f * MathF.Abs(Wave(t))), -38,
            t < 0.5f ? Expression.Determined : Expression.Delight, pad, 34, new(4, 0), 14 * Wave(t)),
        // Wipes the table.
        "TableLeft" => new(rest.Offering(-1, 0.05f * Wave(t)).OnHip(1).Lean(spine: D(5), chest: D(4, 10 * Wave(t)), head: D(-9)), -44, Expression.Smile),
        // Serves.
        "TableRight" => new(rest.Carrying(0.02f).Lean(chest: D(2), head: D(-6, 0, 4 * Wave(t))).Sink(0.01f * Wave(t)), 44, Expression.Gentle, tray, 44, new(-2, 6)),
        // Puts a parcel on the shelf.
        "GoodsUp" => new(rest.ArmsUp().Sink(t is 0.25f or 0.5f ? -0.02f : 0.01f).Lean(head: D(-8)), 180, null, parcel, 38, new(0, t is 0.25f or 0.5f ? 60 : 50)),
        "GoodsDown" => new(rest.Carrying(0.02f + 0.04f * Wave(t)).Lean(chest: D(5), head: D(5, 8 * Wave(t))), 0, Expression.Gentle, parcel, 38, new(0, 6)),
        "Joy" => new((rest.Eager(0.05f).Lean(head: D(-8, 0, 7 * Wave(t)))) with { Place = new(0, 0.11f * MathF.Sin(t * MathF.PI), 0) }, 8, Expression.Smile),
        _ => new(rest.Lean(head: D(0, 0, 3 * Wave(t))).Sink(0.008f * Wave(t)), 0, t is 0.75f ? new(5, 1) : null),
    };

    /// <summary>Merrier than she walks at home.</summary>
    static Pose Step(float t)
    {
        var walk = Manners.Walk.At(t);
        return walk.Sink(-0.024f * MathF.Abs(MathF.Cos(t * MathF.Tau))).Lean(head: D(-4, 0, 5 * Wave(t)));
    }

    const string pan = "M6 46H46L42 56H10Z", handle = "M45 47L62 42";

    static readonly Sticker resting = new(Wood, (handle, 0x6B3F28, 6f), (pan, 0x8C94A8, 0x565C72), ("M12 40H40C43 40 43 47 40 47H12C9 47 9 40 12 40Z", 0xFFD98E, 0xE89A3C)),
        pad = new(Violet, ("M14 20H50C60 20 62 46 55 48C49 49 46 40 42 40H22C18 40 15 49 9 48C2 46 4 20 14 20Z", 0xFFFFFF, 0xD9CBEF),
            ("M14 30H24M19 25V35", 0x5B3A8E, 4f), ("M46 27V27.1M40 33V33.1", 0xF0566F, 7f)),
        tray = new(Wood, ("M22 24H42V38C42 44 22 44 22 38Z", 0xFFFFFF, 0xFFE0D8), ("M42 28C50 26 50 37 42 36", 0x6B3F28, 3f), ("M4 46H60L56 54H8Z", 0xE2A871, 0xB97A4C)),
        parcel = new(Honey, ("M8 18H56V56H8Z", 0xFFE2B0, 0xE6B06A), ("M26 18H38V56H26Z", 0xF0566F), ("M32 18C20 2 14 16 32 18C50 16 44 2 32 18Z", 0xF0566F, 4f));

    static Sticker Flying(float t)
    {
        float y = 34 - 30 * MathF.Sin((t - 0.1f) / 0.8f * MathF.PI), lean = 9 * MathF.Sin((t - 0.1f) * 2.5f * MathF.PI);
        return new(Wood, (handle, 0x6B3F28, 6f), (pan, 0x8C94A8, 0x565C72),
            ($"M13 {y + lean}L39 {y - lean}C43 {y - lean} 43 {y - lean + 7} 39 {y - lean + 7}L13 {y + lean + 7}C9 {y + lean + 7} 9 {y + lean} 13 {y + lean}Z", 0xFFD98E, 0xE89A3C));
    }
}
