/*
 * Describes each card as data: pose, face and shot, then light, colours, things and two painting
 * functions. Get picks a table by costume, and the table picks the scene by heroine; nothing is
 * painted until CardPainter calls Behind, lays the figure over it and calls Before. Those
 * functions paint on a picture of 720 by 1020, whereas places of things and shots are those of the
 * standing figure at size 1. A positive X of Light puts the warm colour on the right of the
 * picture, so Light and the suns or lamps painted in Behind should be changed together.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>The scenes of all cards, by heroine and costume.</summary>
static class CardScenes
{
    // Nothing flies across the faces.
    static readonly SKRect face = new(110, 40, 610, 610);

    /// <summary>
    /// The calls chained to it say what differs from standing at ease.
    /// </summary>
    static Pose Stand(int side = 1) => Stances.Relaxed(side);

    /// <summary>A long sickle whose blade stands over her head like a new moon.</summary>
    static Pose Shouldered => Stand().Hold(-1, new(-0.150f, 0.935f, 0.150f), new(0.85f, 0.35f, 0.35f), new(-0.16f, 0.85f, -0.40f), new(-0.9f, -0.7f, -0.2f));

    /// <summary>
    /// Copies the pose with another wind: sideways as given, nothing up or down, and 0.6 backwards
    /// unless told otherwise. It wraps the finished chain, so a wind set earlier in it would be
    /// replaced.
    /// </summary>
    static Pose Windy(Pose p, float aside, float back = -0.6f) => p with { Wind = new(aside, 0, back) };

    /// <summary>
    /// Costumes other than the two named count as festive, and in each table the last line takes
    /// the heroines without a number of their own, so a wrong number there gives another card and
    /// no exception. In battle, Things is replaced by what the cast arms her with: whatever a
    /// fighting scene sets there is lost.
    /// </summary>
    public static CardScene Get(int heroine, int costume) => costume switch
    {
        Heroine.EverydayNo => Everyday(heroine),
        Heroine.BattleNo => Fighting(heroine) with { Things = Cast.Get(heroine).Arm },
        _ => Festive(heroine),
    };

    /// <summary>At work and in town.</summary>
    static CardScene Everyday(int heroine) => heroine switch
    {
        1 => new(Stand(-1).Waving(-1).OnHeart(1).Lean(head: new(-2, -6, 6)), Expression.Smile, new(new(-0.02f, 1.10f, 0), -12, 2, 0.80f, 2.6f, 4))
        {
            // The bokeh needs no rectangle to spare: it keeps to the rows from 700 to 1020, and
            // the face's ends at 610. The petals have no such limit and are given it. Without Look
            // her eyes follow the camera.
            Light = new(0.6f, 0.6f, 0.6f), Warm = Hex(0xFFF0D2), Behind = s => s.Shop(), Before = s => s.Drift(14, 13, face, Scenery.Petal, Hex(0xFFC0D0))
                .Bokeh(6, 700, 1020, 46, Hex(0xFFE4B0)),
        },
        2 => new(Stand(1).Carrying(-0.055f).Hold(-1, new(-0.015f, 1.030f, 0.205f), new(0.05f, -1, 0.10f), new(1, 0, 0.1f), new(-1, -0.2f, 0)).Lean(head: new(8, 8, -6)),
            Expression.Gentle, new(new(0.02f, 1.12f, 0), 14, 6, 0.82f, 2.6f))
        {
            // The can goes to side -1, the hand that Hold has placed. Her eyes are as low as they
            // go: -0.7 times 7 is -4.9, which Gaze stops at -4.
            Things = t => t.WateringCan(-1, Hex(0x8CC8D8)), Look = new(0.2f, -0.7f), Warm = Hex(0xFFF8DC), Cool = Hex(0xC8E8D4),
            Behind = s => s.Garden(Hex(0x86C878)), Before = s => s.Drift(22, 12, face, Scenery.Leaf, Hex(0x8CD08A), Hex(0xC4E88A)),
        },
        3 => new(Stand(1).Showing(-1).OnHip(1).Lean(head: new(4, -10, 4)), Expression.Gentle, new(new(-0.02f, 1.13f, 0), -20, 2, 0.78f, 2.6f, -3))
        {
            // Showing and PocketWatch have to name the same side. The look stays within the limits
            // of Gaze: 4.5 aside and 1.4 down, so small changes still show.
            Things = t => t.PocketWatch(-1), Look = new(-0.5f, -0.2f), Light = new(-0.7f, 0.5f, 0.5f), Warm = Hex(0xFFE6BE), Cool = Hex(0xB4A4E4),
            Behind = s => s.ClockShop(), Before = s => s.Bokeh(14, 0, 1020, 26, face, Hex(0xFFD890)),
        },
        4 => new(Windy(Strikes.Run(0.16f).Lean(head: new(2, 8, -4)), 0, -1.0f), Expression.Delight, new(new(0.01f, 1.04f, 0.04f), 24, -5, 1.04f, 3.0f, 8))
        {
            // Has neither Warm nor Cool, so the defaults of CardScene tint her. The leaves get a
            // rectangle of their own, narrower than the face's (420 against 500) but running from
            // the top edge down to 700.
            Light = new(-0.5f, 0.8f, 0.5f), Behind = s => s.Town(Hex(0x5CB0F0), Hex(0xD8F0FF), Hex(0xFFF0C0), Hex(0xF4D6B4)),
            Before = s => s.Drift(18, 13, new(150, 0, 570, 700), Scenery.Leaf, Hex(0xA4D86A), Hex(0xFFD45A)),
        },
        5 => new(Stand(-1).Palms().Lean(head: new(6, 4, 5)), Expression.Asleep with { Mouth = MouthKind.Gentle }, new(new(0, 1.11f, 0), 12, 4, 0.78f, 2.6f, 2))
        {
            // The face is a copy of Asleep with another mouth, so the shared one stays as it is
            // for the next heroine, who takes it too.
            Warm = Hex(0xFFF2F0), Cool = Hex(0xCDBDF2), Behind = s => s.Sky(Hex(0xDCE4FA), Hex(0xF6E6FA))
                .Soft(6, b => b.Ridge(880, 60, 6, Hex(0xB4D4A8), Hex(0x7FAE86), 8).Wisteria(17, Hex(0xA47ADA))).Rays(560, -30, SKColors.White, 0.5f, 8, 60, 140),
            Before = s => s.Drift(38, 9, face, Scenery.Petal, Hex(0xC9A4F0), Hex(0xE6D2FA)),
        },
        6 => new(Stand(1).OnHeart(-1).Lean(head: new(-6, 12, -5)), Expression.Asleep with { Mouth = MouthKind.Small },
            new(new(0, 1.13f, 0), 24, -2, 0.76f, 2.6f, -2))
        {
            Light = new(-0.6f, 0.5f, 0.6f), Warm = Hex(0xFFDCCB), Cool = Hex(0xC09AD0), Behind = s => s.Stage(Hex(0xA83058), Hex(0xFFE2C0)),
            Before = s => s.Drift(12, 16, face, Scenery.Note, Hex(0xFFD0DC)),
        },
        7 => new(Stand(-1).Carrying(0.01f).Lean(head: new(2, -8, -8)), Expression.Delight, new(new(0, 1.10f, 0), -12, 2, 0.86f, 2.6f, -3))
        {
            // What is carried in both arms gets a place, not a side. Nothing here ties that place
            // to the argument of Carrying, so whoever moves the arms must adjust it as well. The
            // same goes for the book, the basket, the parcel and the cake.
            Things = t => t.Bounty(new(0, 0.965f, 0.195f)), Light = new(0.6f, 0.8f, 0.5f), Warm = Hex(0xFFF4CE), Cool = Hex(0xD4E8B4),
            Behind = s => s.Garden(Hex(0xA8D860)), Before = s => s.Drift(20, 13, face, Scenery.Leaf, Hex(0xB8E060), Hex(0xFFE070)),
        },
        8 => new(Stand(1).OnHip(1).Pointing(-1, 0.5f).Lean(chest: new(0, 6, 0), head: new(-2, 8, 5)), Expression.Wink with { Mouth = MouthKind.Smug },
            new(new(-0.01f, 1.12f, 0), 8, 0, 0.84f, 2.6f, 4))
        {
            Warm = Hex(0xFFEAD4), Cool = Hex(0xE4C0D4), Behind = s => s.Tailor(), Before = s => s.Drift(14, 10, face, Scenery.Spark, Hex(0xFFF2C0)),
        },
        9 => new(Stand(1).Carrying(0.045f).Lean(neck: new(4, 0, 0), head: new(10, -6, 4)), Expression.Gentle, new(new(0, 1.12f, 0), -16, 6, 0.74f, 2.5f, 2))
        {
            // Her eyes are on the book: -0.9 times 7 is -6.3, held at -4. The bokeh spans the
            // whole height, 0 to 1020, and so has to be told about the face.
            Things = t => t.Book(new(0, 1.010f, 0.200f), Hex(0x8A3B4A)), Look = new(0, -0.9f), Light = new(0.7f, 0.5f, 0.5f), Warm = Hex(0xFFE0B0), Cool = Hex(0xA8B4EC),
            Behind = s => s.Library(Hex(0xFFCB8A)), Before = s => s.Bokeh(14, 0, 1020, 20, face, Hex(0xFFE2B0)),
        },
        10 => new(Stand(1).Carrying().Lean(head: new(2, 8, 6)), Expression.Smile with { Mouth = MouthKind.Gentle }, new(new(0, 1.10f, 0), 14, 3, 0.80f, 2.6f))
        {
            Things = t => t.BreadBasket(new(0, 0.975f, 0.195f)), Warm = Hex(0xFFE9BE), Cool = Hex(0xF0C8B0), Behind = s => s.Bakery(),
            Before = s => s.Bokeh(12, 0, 1020, 30, face, Hex(0xFFE8B8)),
        },
        11 => new(Windy(Strikes.Run(0.66f).Lean(head: new(0, -6, 2)), 0, -0.8f), Expression.Neutral with { Mouth = MouthKind.Grin },
            new(new(0, 1.04f, 0.02f), -24, -5, 1.04f, 3.0f, -7))
        {
            // Glow and rays share the centre (620, 300), right of the middle at 360, and Light has
            // a positive X to match. To move the sun, change both points, and the sign in Light if
            // it crosses the middle.
            Light = new(0.8f, 0.35f, 0.4f), Warm = Hex(0xFFD9B4), Cool = Hex(0xB8C0EE), Behind = s => s.Town(Hex(0xF8B08A), Hex(0xFFE8C8), Hex(0xFFF6D0), Hex(0xD8A48C))
                .Glow(620, 300, 520, Hex(0xFFE0A0), 0.9f).Rays(620, 300, Hex(0xFFE8C0), 0.5f, 9, 90, 200),
            Before = s => s.Drift(12, 9, new(100, 0, 620, 800), Scenery.Spark, Hex(0xFFF2D0)),
        },
        _ => new(Stand(-1).ArmsCrossed().Lean(head: new(2, 14, 2)), Expression.Shy with { Mouth = MouthKind.Pout }, new(new(0, 1.13f, 0), 20, 1, 0.76f, 2.6f, -2))
        {
            // The cat sits at X 0.150, on her left, and a positive look goes to her left: 0.8
            // times 9 is 7.2, held at 6, so the eyes are turned to it as far as they go.
            Things = t => t.Cat(new(0.150f, 1.135f, -0.012f), Hex(0xFAF6F2), Hex(0x8A8E9E), 0.35f), Look = new(0.8f, 0.1f), Warm = Hex(0xF6FAFF), Cool = Hex(0xB4CCE8),
            Behind = s => s.Town(Hex(0xA8D0E8), Hex(0xE8F4FA), Hex(0xFFE8B8), Hex(0xC4D4E0)), Before = s => s.Falling(40, face),
        },
    };

    /// <summary>In battle costume, weapon in hand.</summary>
    static CardScene Fighting(int heroine) => heroine switch
    {
        1 => new(Windy(Stances.Guard(WeaponKind.Sword).Lean(head: new(2, 6, -4)), 0.8f), Expression.Determined with { Mouth = MouthKind.Smile },
            new(new(-0.07f, 1.08f, 0), 22, -6, 1.12f, 3.0f, 5))
        {
            // The rays come from above the upper left corner, and Light has a negative X to match.
            // They are painted after Soft and so lie over clouds, ridge and branches.
            Light = new(-0.6f, 0.7f, 0.5f), Warm = Hex(0xFFE9E0), Cool = Hex(0xD8CCF6),
            Behind = s => s.Sky(Hex(0x5FB0F0), Hex(0xBEE0FC), Hex(0xFFD6E4))
                .Soft(7, b => b.Clouds(420, 120, Hex(0xFFF4F8), Hex(0xC8D8F4)).Ridge(900, 90, 5, Hex(0xF2B6CC), Hex(0xD87AA2))
                .Branch(1, 130, Hex(0x7A4A4A), Hex(0xFFB4CC), 80).Branch(-1, 60, Hex(0x7A4A4A), Hex(0xFFC4D6), 60)).Rays(80, -40, Hex(0xFFF6E0), 0.4f, 8, 30, 100),
            Before = s => s.Drift(46, 15, face, Scenery.Petal, Hex(0xFFB8CE), Hex(0xFFD6E2), Hex(0xFF9DBB)),
        },
        2 => new(Windy(Stances.Carry(WeaponKind.Axe).Lean(head: new(4, 8, -4)), 0.3f, -0.9f), Expression.Determined with { Mouth = MouthKind.Gentle },
            new(new(-0.05f, 1.14f, 0), 16, -5, 1.02f, 3.0f, -5))
        {
            Light = new(0.5f, 0.9f, 0.3f), Warm = Hex(0xF4FFD8), Cool = Hex(0x9CCCB4), Behind = s => s.Forest(Hex(0xF8FFC8)),
            Before = s => s.Drift(34, 14, face, Scenery.Leaf, Hex(0x9CE08A), Hex(0xE0F4A0), Hex(0x4FAE6C)),
        },
        3 => new(Windy(Stances.Relaxed().Hold(-1, new(-0.135f, 1.085f, 0.150f), new(0.10f, 1, 0.10f), new(0.1f, 0.1f, -1), new(-0.9f, -0.8f, 0)).Curl(-1, 72, 20, 20)
            .Hold(1, new(0.055f, 0.975f, 0.205f), new(-0.95f, 0.20f, 0.25f), new(0.1f, 1, 0.1f), new(1, -0.5f, 0)).Curl(1, 72, 30, 20)
            .Lean(head: new(5, 10, -5)), -0.7f, -0.4f), Expression.Determined with { Mouth = MouthKind.Smug }, new(new(-0.02f, 1.13f, 0), 14, -4, 0.88f, 2.6f, 6))
        {
            // Cool counts as a hue, not as a brightness: Grade lifts 7A78D0 until its strongest
            // part is 255 and mixes in a quarter of white, about (176, 174, 255). A darker shade
            // of the same hue would tint her alike.
            Light = new(0.6f, 0.7f, 0.4f), Warm = Hex(0xE8E6FF), Cool = Hex(0x7A78D0), Behind = s => s.NightRoofs(Hex(0xFFD890)),
            Before = s => s.Drift(20, 9, face, Scenery.Spark, Hex(0xD8C8FF)),
        },
        4 => new(Windy(Strikes.Airborne(Stances.Guard(WeaponKind.Dagger).Lean(head: new(2, 8, -6)), 0.12f), 0.5f, -1.3f),
            Expression.Delight with { Mouth = MouthKind.Grin, Lid = 2 }, new(new(0.02f, 1.15f, 0), 24, -10, 1.12f, 2.8f, 12))
        {
            // Without Light the grading takes the left as the warm side, which is where the rays
            // start, at 80. The free rectangle begins at 120 and not at the top edge, so leaves
            // may pass above her.
            Warm = Hex(0xFFFAE0), Cool = Hex(0xB0D0F8), Behind = s => s.Plain().Rays(80, -20, Hex(0xFFFFF0), 0.5f, 8, 20, 100),
            Before = s => s.Drift(26, 13, new(130, 120, 590, 700), Scenery.Leaf, Hex(0xB8E878), Hex(0xE8F8B0)),
        },
        5 => new(Windy(Stances.Guard(WeaponKind.Claw).Hand(-1, new(-0.175f, 1.060f, 0.150f), new(-0.20f, 1, 0.15f), new(0.6f, 0.2f, -0.7f), new(-0.9f, -0.8f, 0))
            .Curl(-1, 55, 55, 20).Lean(head: new(6, 8, -6)), 0.7f, -0.4f), Expression.Determined with { Mouth = MouthKind.Smile },
            new(new(-0.02f, 1.12f, 0), 26, -4, 0.98f, 2.8f, -5))
        {
            // The moon at 200 stands left of the middle, as does the light with its negative X. It
            // is painted before the wisteria and the ridge, which can therefore cover it.
            Light = new(-0.4f, 0.8f, 0.5f), Warm = Hex(0xF8ECFF), Cool = Hex(0x9C84D4), Behind = s => s.Sky(Hex(0x4A3A86), Hex(0x9C78C8), Hex(0xE8C4E8))
                .Moon(200, 210, 110, Hex(0xFFF6E8)).Soft(6, b => b.Wisteria(12, Hex(0x8E62CC)).Ridge(940, 60, 7, Hex(0x6A4A9A), Hex(0x3C2A66))),
            Before = s => s.Drift(44, 11, face, Scenery.Petal, Hex(0xD8B4FA), Hex(0xF4E4FF)),
        },
        6 => new(Windy(Shouldered.Offering(1, 0.03f).Lean(chest: new(-5, 0, 0), head: new(-4, 10, -7)), -0.7f, -0.5f),
            Expression.Delight with { Mouth = MouthKind.Laugh }, new(new(0.02f, 1.19f, 0), 8, -5, 1.02f, 2.8f, 4))
        {
            // Shouldered places only the arm of side -1, so its users add the other one:
            // Offering(1) here, OnHip(1) for the next heroine. A change to it moves both cards.
            Light = new(-0.6f, 0.5f, 0.5f), Warm = Hex(0xFFD8C8), Cool = Hex(0xB06AB0), Behind = s => s.Sky(Hex(0x5A1440), Hex(0xC83A62), Hex(0xFFA878))
                .Soft(7, b => b.Clouds(420, 140, Hex(0xFF9A80), Hex(0xB83A66)).Ridge(900, 120, 6, Hex(0x6A1A48), Hex(0x2E0A28), 12))
                .Glow(360, 760, 520, Hex(0xFFB070), 0.8f),
            Before = s => s.Drift(40, 13, face, Scenery.Petal, Hex(0xFF5A86), Hex(0xFFB0A0), Hex(0xC8204E)),
        },
        7 => new(Windy(Shouldered.OnHip(1).Lean(head: new(2, 8, -7)), 0.6f, -0.5f), Expression.Determined with { Mouth = MouthKind.Grin },
            new(new(0, 1.19f, 0), 10, -5, 1.02f, 2.8f, -5))
        {
            // The first leaves lie behind her. Their free rectangle covers the full width down to
            // 800, which leaves them the lowest 220 of the 1020 rows; those in Before only spare
            // the face.
            Warm = Hex(0xFFF2C4), Cool = Hex(0xC8DCA0), Behind = s => s.Plain()
                .Soft(5, b => b.Drift(120, 12, new(0, 0, 720, 800), Scenery.Leaf, Hex(0xF0C850), Hex(0xFFE27A), Hex(0xD8A83A))).Glow(120, 180, 480, Hex(0xFFF0B0), 0.7f),
            Before = s => s.Drift(26, 13, face, Scenery.Leaf, Hex(0xFFE070), Hex(0xB8E060)),
        },
        8 => new(Windy(Stances.Relaxed(-1).Hold(-1, new(0.040f, 1.010f, 0.185f), new(0.62f, 1, 0.05f), new(0.2f, 0.1f, -1), new(-0.9f, -0.9f, 0)).Curl(-1, 72, 20, 20)
            .Hold(1, new(-0.040f, 1.030f, 0.225f), new(-0.62f, 1, 0.05f), new(-0.2f, 0.1f, -1), new(0.9f, -0.9f, 0)).Curl(1, 72, 20, 20)
            .Lean(head: new(6, 2, 7)), 0.5f, -0.5f), Expression.Proud, new(new(0, 1.12f, 0), 6, -3, 0.90f, 2.6f, -6))
        {
            // Disc and glow share the centre (560, 620) and have to move together. The houses are
            // painted later and so stand in front of the sun.
            Light = new(-0.7f, 0.4f, 0.5f), Warm = Hex(0xFFD8B0), Cool = Hex(0xC08AA8), Behind = s => s.Sky(Hex(0xF2784E), Hex(0xFFC48A), Hex(0xFFEBC0))
                .Disc(560, 620, 170, Hex(0xFFF2C8)).Glow(560, 620, 560, Hex(0xFFE0A0), 0.9f)
                .Soft(7, b => b.Houses(1030, 330, Hex(0xA85A50), Hex(0x6A2C38), Hex(0xFFE0A0), 5)),
            Before = s => s.Drift(22, 10, face, Scenery.Spark, Hex(0xFFE8B0)),
        },
        9 => new(Windy(Stances.Guard(WeaponKind.Claw).Lean(head: new(4, 4, 4)), -0.4f, -0.6f), Expression.Determined, new(new(0, 1.11f, 0), 18, -3, 0.92f, 2.7f, 4))
        {
            // Two swarms in turn, so that a spark can lie over a page. Each is told about the face
            // on its own.
            Light = new(0.6f, 0.6f, 0.5f), Warm = Hex(0xE4F0FF), Cool = Hex(0x7A86D0), Behind = s => s.Library(Hex(0x9AC8FF)).Glow(360, 480, 560, Hex(0x8AB8FF), 0.55f),
            Before = s => s.Drift(20, 24, face, Page, Hex(0xFFFAEC), Hex(0xF0E8D4)).Drift(14, 9, face, Scenery.Spark, Hex(0xC4E0FF)),
        },
        10 => new(Windy(Strikes.Drawn(WeaponKind.Sword).Lean(head: new(2, 22, -4)), 0.3f, -0.4f), Expression.Determined, new(new(0, 1.20f, 0), 26, -3, 1.14f, 2.9f, -3))
        {
            // The glow at 620 is on the right, like the light with its X of 0.8. Painted before
            // the houses, it leaves them dark against the sky.
            Light = new(0.8f, 0.3f, 0.4f), Warm = Hex(0xFFE8B8), Cool = Hex(0x8E9CD8), Behind = s => s.Sky(Hex(0x2C3A7A), Hex(0x8A7AB8), Hex(0xFFC890))
                .Stars(50, Hex(0xFFF4D0), 0.3f).Glow(620, 800, 620, Hex(0xFFD898), 1).Soft(7, b => b.Houses(1030, 270, Hex(0x5A5488), Hex(0x38345E), Hex(0xFFD890), 5)),
            Before = s => s.Drift(18, 9, face, Scenery.Spark, Hex(0xFFF0C0)),
        },
        11 => new(Windy(Strikes.Landed(WeaponKind.Dagger), 0, -1.1f), Expression.Shout, new(new(0, 1.02f, 0.05f), 24, -7, 1.10f, 2.9f, -8))
        {
            // The rays run the full circle from 0 to 360, starting at the middle of the width.
            // Without Light the warm colour still comes from one side, the left.
            Warm = Hex(0xFFE0C8), Cool = Hex(0xE0A0A8), Behind = s => s.Sky(Hex(0xE84A3A), Hex(0xFF9A62), Hex(0xFFE0A0)).Rays(360, 520, Hex(0xFFF0C8), 0.8f, 26, 0, 360)
                .Soft(5, b => b.Ridge(960, 70, 8, Hex(0xA82C30), Hex(0x6A1420), 10)),
            Before = s => s.Drift(30, 13, face, Scenery.Leaf, Hex(0xFFB040), Hex(0xFF6A40), Hex(0xFFE080)),
        },
        _ => new(Windy(Stances.Guard(WeaponKind.Axe).Lean(head: new(4, 6, 0)), 0.5f, -0.8f), Expression.Determined, new(new(0.03f, 1.06f, 0.02f), 12, -4, 1.04f, 2.9f, 5))
        {
            Light = new(0.4f, 0.9f, 0.4f), Warm = Hex(0xF0FCFF), Cool = Hex(0x8CB8E0), Behind = s => s.Snow(Hex(0x5C9AD4), Hex(0xCFEAFA))
                .Rays(560, -40, SKColors.White, 0.5f, 8, 60, 150), Before = s => s.Falling(60, face).Drift(18, 13, face, Scenery.Spark, Hex(0xC8F8FF)),
        },
    };

    /// <summary>
    /// A shape for Drift, passed like Scenery.Leaf. It paints around the origin, so the canvas must
    /// have been moved to the right place before. Size is half the height: 24 gives a page 33.6
    /// wide and 48 high, from -24 to 24.
    /// </summary>
    static void Page(SKCanvas c, float size, SKColor color) => new Brush(c, 1, 1).Rect(-size * 0.7f, -size, size * 1.4f, size * 2, color);

    /// <summary>Dressed up for the great days.</summary>
    static CardScene Festive(int heroine) => heroine switch
    {
        1 => new(Stand(-1).Showing(-1).OnHeart(1).Lean(head: new(-3, 10, 6)), Expression.Delight, new(new(0, 1.10f, 0), 16, 2, 0.80f, 2.6f, -4))
        {
            // The town comes after the fireworks, which would otherwise burst in front of the
            // roofs, and the bokeh lies over both. The fan takes side -1, the hand that Showing
            // holds out.
            Things = t => t.PaperFan(-1, Hex(0xFFF3E0), Hex(0xE8648E)), Light = new(-0.7f, 0.3f, 0.6f), Warm = Hex(0xFFDDB8), Cool = Hex(0x9FA6E8),
            Behind = s => s.Sky(Hex(0x17143F), Hex(0x3B2A70), Hex(0x8A4A7E)).Stars(90, Hex(0xFFF4D0), 0.5f).Firework(150, 200, 150, Hex(0xFF8AB0), Hex(0xFFF2C8))
                .Firework(590, 130, 120, Hex(0x8AD0FF), SKColors.White).Firework(560, 420, 90, Hex(0xFFD070), SKColors.White)
                .Soft(6, b => b.Houses(1010, 240, Hex(0x4A3560), Hex(0x2C2048), Hex(0xFFD890), 4).Lanterns(560, 60, 7, Hex(0xFF9A5A), 40))
                    .Bokeh(26, 620, 1020, 34, Hex(0xFFB070), Hex(0xFF8A9A), Hex(0xFFE0A0)),
            Before = s => s.Drift(16, 9, face, Scenery.Spark, Hex(0xFFF2C0)),
        },
        2 => new(Stand(1).Hold(1, new(0.150f, 1.020f, 0.110f), new(0.25f, 0.2f, 0.9f), new(0.10f, 1, -0.14f), new(0.9f, -0.8f, 0)).Offering(-1)
            .Lean(head: new(-8, -12, 5)), Expression.Gentle with { Mouth = MouthKind.Bliss }, new(new(0.03f, 1.14f, 0), -14, -4, 0.98f, 2.8f, 3))
        {
            // The umbrella is on side 1, where Hold has set the grip, and the other hand is free
            // for Offering. The look gives 3.6 to her right and 3.5 up, both just within the
            // limits of Gaze.
            Things = t => t.Umbrella(1, Hex(0xFFE07A), Hex(0x4FAE6C)), Light = new(-0.5f, 0.9f, 0.5f), Look = new(-0.4f, 0.5f), Warm = Hex(0xFFF4DC),
            Cool = Hex(0xC8E4F2),
            Behind = s => s.Sky(Hex(0x4FA0E4), Hex(0xA8DAF6), Hex(0xE2F6E0))
                .Soft(6, b => b.Clouds(260, 130, SKColors.White, Hex(0xB4CCE8)).Ridge(820, 110, 6, Hex(0x8CCB98), Hex(0x5CA872), 6)
                .Ridge(930, 60, 9, Hex(0x6CBC7C), Hex(0x3A8A56))).Rainbow(330, 940, 800).Rays(640, -30, Hex(0xFFFBE0), 0.4f, 8, 60, 150),
            Before = s => s.Drift(30, 7, face, Scenery.Ball, Hex(0xE8F8FF), Hex(0xC8ECFF)),
        },
        3 => new(Stand(1).OnHip(1).OnHeart(-1).Lean(head: new(-4, 14, 4)), Expression.Gentle, new(new(0, 1.06f, 0), 28, -4, 0.99f, 2.9f, -3))
        {
            // Two lights: the moon at 470, right of the middle, which Light follows, and a glow
            // low on the left, which only colours the background.
            Light = new(0.5f, 0.7f, 0.5f), Warm = Hex(0xF2ECFF), Cool = Hex(0x7C74D0), Behind = s => s.Sky(Hex(0x1C1550), Hex(0x4A3590), Hex(0xC88AC0))
                .Stars(200, Hex(0xFFF4D0), 0.8f).Moon(470, 290, 190, Hex(0xFFF0D0)).Glow(120, 900, 620, Hex(0xFFC88A), 0.7f)
                .Soft(6, b => b.Houses(1030, 300, Hex(0x5A3E86), Hex(0x3A2668), Hex(0xFFDC98), 6)).Bokeh(22, 640, 1000, 30, Hex(0xFFD890), Hex(0xFFB8D0)),
            Before = s => s.Drift(34, 11, face, Scenery.Spark, Hex(0xFFF2C0), Hex(0xD8C8FF)),
        },
        4 => new(Stand(-1).Carrying(0.02f).Lean(head: new(-2, -10, -5)), Expression.Neutral with { Mouth = MouthKind.Grin },
            new(new(0, 1.12f, 0), -12, 0, 0.84f, 2.7f, 4))
        {
            Things = t => t.Parcel(new(0, 0.995f, 0.205f), Hex(0xF4D8A8), Hex(0xE8504E)), Light = new(0.6f, 0.8f, 0.5f), Warm = Hex(0xFFFAF0), Cool = Hex(0xA8C8F0),
            Behind = s => s.Snow(Hex(0x3A8AE0), Hex(0xC8E8FF)), Before = s => s.Falling(70, face),
        },
        5 => new(Windy(Stand(1).Showing(-1, 0.10f).Offering(1, 0.04f).Lean(chest: new(-4, 8, 0), head: new(-4, 14, 8)), 0.3f, -0.3f),
            Expression.Asleep with { Mouth = MouthKind.Gentle }, new(new(-0.01f, 1.08f, 0), 20, -2, 1.02f, 2.9f, -4))
        {
            Things = t => t.PaperFan(-1, Hex(0xFFFAFF), Hex(0xB88AE0)), Light = new(-0.3f, 0.9f, 0.4f), Warm = Hex(0xF6F2FF), Cool = Hex(0x8C86DC),
            Behind = s => s.Sky(Hex(0x181C50), Hex(0x3E4490), Hex(0x8A80C8)).Stars(110, SKColors.White, 0.7f).Moon(400, 300, 230, Hex(0xFFF8E4))
                .Soft(5, b => b.Ridge(960, 40, 5, Hex(0x4A4C98), Hex(0x20225A))),
            Before = s => s.Drift(40, 10, face, Scenery.Petal, Hex(0xE8D4FF), SKColors.White),
        },
        6 => new(Stand(-1).Showing(-1, -0.01f).ArmUp(1).Lean(chest: new(-4, -6, 0), head: new(-6, 2, -6)), Expression.Delight,
            new(new(0.01f, 1.12f, 0), 6, -6, 1.04f, 2.9f, 4))
        {
            // The raised arm is side 1, so the microphone has to stay on -1, the hand that Showing
            // places.
            Things = t => t.Microphone(-1), Light = new(-0.4f, 0.8f, 0.5f), Warm = Hex(0xFFE6DC), Cool = Hex(0xC080D0),
            Behind = s => s.Stage(Hex(0xC8285A), Hex(0xFFE6F0)),
            Before = s => s.Drift(30, 12, face, Scenery.Petal, Hex(0xFF7AA0), Hex(0xFFD0DC)).Drift(16, 12, face, Scenery.Spark, SKColors.White),
        },
        7 => new(Stand(-1).Showing(-1, -0.07f).OnHeart(1).Lean(head: new(0, -8, -8)), Expression.Smile, new(new(0, 1.11f, 0), -10, 1, 0.80f, 2.6f, 3))
        {
            // The rays start at (600, 200), inside the glow around (600, 220), and Light points to
            // the same side. They come after the ridges so that they shine over them.
            Things = t => t.Bouquet(-1, Hex(0xFFB45A), Hex(0xFFFDF2), Hex(0xF6809A)), Light = new(0.7f, 0.5f, 0.5f), Warm = Hex(0xFFF0C4), Cool = Hex(0xE8C8A0),
            Behind = s => s.Sky(Hex(0xFFB868), Hex(0xFFE6B0), Hex(0xFFF8DC)).Glow(600, 220, 520, Hex(0xFFF2C8), 0.9f)
                .Soft(7, b => b.Ridge(760, 70, 5, Hex(0xE8B84C), Hex(0xC88A30), 14).Ridge(900, 50, 8, Hex(0xF4CC60), Hex(0xD89A3A), 18))
                .Rays(600, 200, Hex(0xFFF4D0), 0.5f, 10, 80, 190),
            Before = s => s.Drift(36, 12, face, Scenery.Petal, Hex(0xFFD070), Hex(0xFFA880), SKColors.White),
        },
        8 => new(Stand(1).Clasped(0.06f).Lean(head: new(4, -12, 6)), Expression.Gentle with { Cheek = true }, new(new(0, 1.06f, 0), -22, 0, 0.95f, 2.9f, 2))
        {
            // Clasped brings both hands together, yet the bouquet is tied to side -1 alone. The
            // box starts at 420 and is 600 high, so it ends exactly at the lower edge, 1020.
            Things = t => t.Bouquet(-1, SKColors.White, Hex(0xFFE0D4), Hex(0xFFB8A8)), Look = new(-0.1f, -0.4f), Light = new(0.7f, 0.7f, 0.4f), Warm = Hex(0xFFF6E8),
            Cool = Hex(0xE8D0E0),
            Behind = s => s.Sky(Hex(0xE4B4A8), Hex(0xF8DCCB)).Soft(6, b => b.Window(440, 60, 220, 560, Hex(0xFFF6EE), Hex(0xFFF4D8), 2, 4)
                .Box(30, 420, 180, 600, Hex(0xF4C4B4), 90)).Rays(560, 100, Hex(0xFFFAE8), 0.6f, 8, 90, 160),
            Before = s => s.Drift(40, 12, face, Scenery.Petal, SKColors.White, Hex(0xFFE4DC)),
        },
        9 => new(Stand(1).Telescope().Lean(neck: new(-4, 0, 0), head: new(-10, 8, 4)), Expression.Neutral with { Mouth = MouthKind.Small, Iris = IrisKind.Bright },
            new(new(0, 1.09f, 0), 14, -4, 0.86f, 2.8f, -3))
        {
            // She looks as high as the eyes go: 0.9 times 7 is 6.3, held at 4. The 2.7 aside is
            // still free to change.
            Things = t => t.Telescope(-1), Look = new(0.3f, 0.9f), Light = new(0.4f, 0.9f, 0.4f), Warm = Hex(0xE8F0FF), Cool = Hex(0x6E78C8),
            Behind = s => s.Sky(Hex(0x0C1440), Hex(0x24408A), Hex(0x5C86C8)).Stars(260, Hex(0xFFF8DC), 0.9f).Glow(420, 260, 420, Hex(0x7AA8FF), 0.5f)
                .Soft(5, b => b.Ridge(930, 80, 5, Hex(0x1C2A5E), Hex(0x0A1230), 8)),
            Before = s => s.Drift(26, 10, face, Scenery.Spark, Hex(0xFFF2C0)),
        },
        10 => new(Stand(-1).Carrying(0.03f).Lean(head: new(2, 8, 7)), Expression.Smile, new(new(0, 1.11f, 0), 12, 3, 0.80f, 2.6f, -2))
        {
            // The whole room, sky included, is painted inside Soft; only the lights and the glow
            // come over it. The bokeh in front stays below the face, from 700 down, and so needs
            // no rectangle.
            Things = t => t.Cake(new(0, 0.985f, 0.215f)), Warm = Hex(0xFFE2B8), Cool = Hex(0xB894C0),
            Behind = s => s.Soft(6, b => b.Sky(Hex(0x8A3A3A), Hex(0x5A2430)).Window(60, 110, 210, 340, Hex(0xE8C8A0), Hex(0x5A7AB8)).Fir(560, 70, 330, 900))
                .Bokeh(34, 100, 900, 22, Hex(0xFFE090), Hex(0xFF9A7A), Hex(0xB8F0A8)).Glow(200, 900, 520, Hex(0xFFB060), 0.7f),
            Before = s => s.Falling(34, face).Bokeh(6, 700, 1020, 46, Hex(0xFFD890)),
        },
        11 => new(Stand(1).Palms().Lean(head: new(4, -4, -4)), Expression.Smile with { Mouth = MouthKind.Grin }, new(new(0, 1.10f, 0), -8, 1, 0.84f, 2.7f, 2))
        {
            // Disc, glow and rays share the centre (360, 400), in the middle of the width, and the
            // rays run the full circle. Move all three together. The gate follows them and so
            // stands before the sun.
            Light = new(0.5f, 0.5f, 0.6f), Warm = Hex(0xFFEAC4), Cool = Hex(0xF0B0A8), Behind = s => s.Sky(Hex(0xF2604A), Hex(0xFFB070), Hex(0xFFE8B0))
                .Disc(360, 400, 190, Hex(0xFFF2D0)).Glow(360, 400, 620, Hex(0xFFE8B0), 0.9f).Rays(360, 400, Hex(0xFFF4D8), 0.5f, 22, 0, 360)
                .Soft(5, b => b.Gate(Hex(0xD8382E)).Ridge(980, 60, 6, Hex(0x7A2838), Hex(0x4A1424), 8)),
            Before = s => s.Drift(34, 12, face, Scenery.Petal, Hex(0xFFD0C8), SKColors.White, Hex(0xFF9A8A)),
        },
        _ => new(Stand(1).Cuddling().Lean(neck: new(4, 0, 0), head: new(9, 8, -8)), Expression.Gentle with { Cheek = true, Mouth = MouthKind.Gentle },
            new(new(0, 1.12f, 0), 14, 5, 0.73f, 2.4f, 3))
        {
            // The first two boxes make a picture in its frame: 460 - 430 and 650 - 620 leave 30 at
            // the sides, 190 - 160 and 420 - 390 leave 30 above and below. Move or resize both
            // together. The third box reaches down to 1060, 40 past the lower edge. Her eyes are
            // on the cat: -0.8 times 7 is -5.6, held at -4.
            Things = t => t.Cat(new(0.005f, 0.975f, 0.155f), Hex(0xFFF8EC), Hex(0xE8A866)), Light = new(0.6f, 0.6f, 0.5f), Look = new(0.2f, -0.8f), Warm = Hex(0xFFE2BC),
            Cool = Hex(0xB8C4EE),
            Behind = s => s.Soft(7, b => b.Sky(Hex(0xE8C49A), Hex(0xC98E66)).Window(70, 90, 250, 400, Hex(0x8A5A40), Hex(0x6E8AC8))
                .Box(430, 160, 220, 260, Hex(0xFFF1DA), 8).Box(460, 190, 160, 200, Hex(0x8FC4C4), 4).Box(0, 860, 720, 200, Hex(0xE8697A), 60))
                .Glow(640, 60, 560, Hex(0xFFD08A), 0.8f),
            Before = s => s.Bokeh(10, 0, 1020, 40, face, Hex(0xFFE2B0)),
        },
    };
}
