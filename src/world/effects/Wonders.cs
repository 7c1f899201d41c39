/*
 * Holds a table of recipes by name, each a function that fills the Effect it is given with
 * particle layers and bands and closes with Ends. The calls on the Effect return the layer they
 * made, and the recipe then changes its fields, so what is written last counts. Behind and Tumble
 * are such changes shared by many recipes. The shapes are drawn once, when the class is first
 * used, and serve all recipes after that.
 */
using Engine;
using static Tessin.World.Effect;

namespace Tessin.World;

/// <summary>What makes each heroine's great skill her own: something that she loves, larger than life.</summary>
static class Wonders
{
    static readonly Color honey = Color.Hex(0xFFC23B), coral = Color.Hex(0xF4506E), ice = Color.Hex(0xBFE8FF), night = Color.Hex(0x8A5AE0);

    /// <summary>
    /// Dial, hand, moon and sun get a side of 512 because they appear at sizes from 1.8 to 3.1,
    /// while the other drawn shapes stay at 0.30 or less. The hand's foot lies at 32 32, the point
    /// about which the dial's twelve marks are turned, so a spinning hand turns about the middle of
    /// the dial.
    /// </summary>
    static readonly EffectShape snow = Stickers.Draw("Snowflake",
        "M29 4H35V20L44 13L48 18L38 26V28L52 20L55 26L42 32L55 38L52 44L38 36V38L48 46L44 51L35 44V60H29V44L20 51L16 46L26 38V36L12 44L9 38L22 32L9 26L12 20L26 28V26L16 18L20 13L29 20Z", "FFFFFF", "BFE8FF", "4A90D8"),
        note = Stickers.Draw("Note", "M22 8L54 4V44A9 8 0 1 1 46 36V18L30 20V50A9 8 0 1 1 22 42Z", "FFB0C4", "F0406E", "8E1F4A"),
        paw = Stickers.Draw("Paw", "M32 30C42 30 50 40 50 49C50 58 40 58 32 55C24 58 14 58 14 49C14 40 22 30 32 30Z M12 20A6 8 0 1 0 13 20Z M25 8A6 8 0 1 0 26 8Z M39 8A6 8 0 1 0 40 8Z M52 20A6 8 0 1 0 53 20Z", "FFD0B0", "FF9A78", "A04A3A"),
        page = Stickers.Draw("Page", "M10 4H44L56 16V60H10Z", "FFFDF4", "FFE9C4", "8A5A36", "<path d=\"M18 22H46M18 32H46M18 42H38\" stroke=\"#B08A66\" stroke-width=\"4\"/>"),
        bloom = Stickers.Draw("Bloom", "M32 32C24 18 28 6 32 6C36 6 40 18 32 32C40 18 54 16 56 22C58 27 46 32 32 32C46 32 58 40 54 46C49 50 38 44 32 32C36 46 36 58 30 58C25 57 24 46 32 32C24 44 12 50 9 45C6 40 18 33 32 32C18 32 6 26 8 21C11 15 24 20 32 32Z", "FFFFFF", "FFB8D0", "D05A88", "<circle cx=\"32\" cy=\"32\" r=\"7\" fill=\"#FFC23B\"/>"),
        letter = Stickers.Icon("Letter", "icons/letter"), cake = Stickers.Icon("Cake", "icons/cake"),
        // With a white face, the cuts between the cameras would make the picture flash.
        dial = Stickers.Draw("Dial", "M32 2A30 30 0 1 0 32.1 2Z", "BFA6E8", "9A80D4", "4B2A86",
            string.Concat(Enumerable.Range(0, 12).Select(i => $"<path d=\"M32 7V{(i % 3 == 0 ? 15 : 11)}\" stroke=\"#4B2A86\" stroke-width=\"{(i % 3 == 0 ? 3 : 1.6)}\" transform=\"rotate({i * 30} 32 32)\"/>")), side: 512, edge: 6),
        hand = Stickers.Draw("ClockHand", "M30.500 32L29 12L32 6L35 12L33.500 32Z", "6A3CB4", "4B2A86", "2A1250",
            "<circle cx=\"32\" cy=\"32\" r=\"3.500\" fill=\"#FFC23B\" stroke=\"#2A1250\" stroke-width=\"1.500\"/>", side: 512, edge: 6),
        moon = Stickers.Draw("GreatMoon", "M32 2A30 30 0 1 0 32.1 2Z", "FCF0C6", "F4D48C", "E0A850",
            "<circle cx=\"22\" cy=\"22\" r=\"5\" fill=\"#E4B468\" opacity=\".7\"/><circle cx=\"42\" cy=\"34\" r=\"7\" fill=\"#E4B468\" opacity=\".6\"/><circle cx=\"26\" cy=\"46\" r=\"4\" fill=\"#E4B468\" opacity=\".7\"/>", side: 512, edge: 6),
        sun = Stickers.Draw("Sun", "M32 6A26 26 0 1 0 32.1 6Z", "FF8A5A", "F0382E", "FFD24A", side: 512, edge: 6);

    /// <summary>
    /// Static fields are set in the order of the text, so this list must stay below the shapes, or
    /// it would gather them before they are drawn. A new shape has to be entered here by hand.
    /// </summary>
    public static readonly EffectShape[] All = [snow, note, paw, page, bloom, letter, cake, dial, hand, moon, sun];

    /// <summary>
    /// With this form of initialiser a second entry of the same name replaces the first without an
    /// error, so names must be kept distinct by hand.
    /// </summary>
    public static readonly Dictionary<string, Action<Effect>> Effects = new()
    {
        // Hiyori: a summer night's sky.
        ["Firework"] = e =>
        {
            Behind(e.Pop(Marks.Flare, 0.40f, 1.7f, Color.Hex(0xFFF0C0)));
            // Three shells, the fastest first: the slower ones start 0.05 and 0.08 later and so
            // stay inside, which gives the burst its depth.
            foreach (var (shape, speed, size, tints, after) in ((EffectShape, float, float, Color[], float)[])
                [(Marks.Drop, 7.0f, 0.34f, [coral, honey], 0), (Marks.Drop, 4.8f, 0.28f, [Color.Hex(0x4AA8F0), Color.Hex(0xC58CFF)], 0.05f), (Marks.Glint, 2.8f, 0.26f, [Color.White], 0.08f)])
            {
                var sparks = Behind(e.Scatter(shape, 20, 1.05f, size, Color.White, speed, 0.05f, after));
                (sparks.Tints, sparks.Pull) = (tints, new(0, -1.1f, 0));
            }
            e.Ends(1.2f);
        },
        // Minori: after the rain.
        ["Rainbow"] = e =>
        {
            Color[] colors = [coral, Color.Hex(0xFF9A3B), Color.Hex(0xFFDC4A), Color.Hex(0x4FCF7A), Color.Hex(0x4AA8F0), Color.Hex(0x9A6AE8)];
            // Each colour lies 0.15 further in than the one before, from 2.1 down to 2.1 - 5 *
            // 0.15 = 1.35. The step is smaller than the width of 0.17, so neighbours overlap a
            // little and no gap shows between them.
            foreach (var (i, color) in colors.Index())
            {
                var arch = e.Band(Marks.Stroke, color, 1.9f, 2.1f - i * 0.15f, 0.17f, 180, -90);
                arch.Lean = 90;
                // The tail stays at the first foot while the head runs to the other by 0.24 of the
                // band's life; the arch then stands whole until the alpha falls from 0.8 on.
                arch.Tail = Keys((0, 0));
                arch.Head = Keys((0, 0), (0.24f, 1));
                // A band lies around the upright axis, so this quarter turn is what makes the half
                // circle stand as an arch.
                arch.Transform.LocalEuler = new(-90, 0, 0);
                arch.Alpha = Keys((0, 1), (0.8f, 1), (1, 0));
            }
            var drops = e.Rise(Marks.Drop, 14, 1.2f, 0.13f, ice, 1.3f, 1.5f, 0.2f, 0.2f);
            drops.Pull = new(0, -1.6f, 0);
            e.Rise(Marks.Glint, 12, 0.8f, 0.22f, Color.White, 1.5f, 1.6f, 0.6f, 0.4f);
            e.Ends(2);
        },
        // Sumi: the second that she stops.
        ["ClockFace"] = e =>
        {
            e.Sounds("SE_battle035");
            var face = Behind(e.Pop(dial, 1.5f, 3.1f, Color.White));
            // Springs up past its size, rests at 1 from 0.16 to 0.9, then shrinks. The hands take
            // over these same keys, so that they never outgrow the face.
            face.Growth = Keys((0, 0.2f), (0.10f, 1.08f), (0.16f, 1), (0.9f, 1), (1, 0.6f));
            foreach (var (size, spin, turn) in ((float, float, float)[])[(2.7f, -760, 0), (1.8f, -170, 120)])
            {
                // Nearer must be set after Behind, which puts it to 0: the face stays at 0, and
                // the 0.02 keeps the hands in front of it.
                var pointer = Behind(e.Pop(hand, 1.5f, size, Color.White, turn: turn));
                (pointer.Spin, pointer.Growth, pointer.Nearer) = (new(spin), face.Growth, 0.02f);
            }
            Tumble(e.Scatter(Marks.Moon, 10, 1.1f, 0.22f, night, 3.4f, 0.9f, 0.1f));
            e.Ends(1.5f);
        },
        // Hayate: what the storm delivers.
        ["Express"] = e =>
        {
            Tumble(Behind(e.Scatter(letter, 9, 1.1f, 0.42f, Color.White, 5.5f, 0.3f)));
            Tumble(Behind(e.Scatter(snow, 16, 1.2f, 0.26f, Color.White, 6.5f, 0.2f, 0.05f)));
            e.Pop(Marks.Gust, 0.5f, 2.2f, ice);
            e.Ends(1.2f);
        },
        // Mashiro: she dances before it.
        ["MoonRise"] = e =>
        {
            e.Sounds("SE_battle034");
            var disc = Behind(e.Pop(moon, 2.2f, 2.9f, Color.White));
            disc.Growth = Keys((0, 0.3f), (0.16f, 1.03f), (0.24f, 1), (0.92f, 1), (1, 0.9f));
            disc.Alpha = Keys((0, 0), (0.08f, 1), (0.9f, 1), (1, 0));
            // Thrown from a wide box above her at low speed, the petals drift down across the moon
            // instead of bursting from one point.
            var petals = e.Throw(Marks.Petal, 22, 1.9f, 0.17f, Color.Hex(0xE0ABEE), new(0, 1.9f, 0), 0.1f);
            petals.Shape = EmitterShape.Box;
            petals.Extent = new(3, 0.6f, 1.2f);
            petals.Evenly = true;
            petals.Speed = new(0.1f, 0.4f);
            petals.Pull = new(0, -0.8f, 0);
            Tumble(petals);
            e.Ends(2.2f);
        },
        // Tomoe: every seat is taken.
        ["Encore"] = e =>
        {
            e.Sounds("SE_battle034");
            // Two ribbons half a turn apart, each winding 600 degrees, or one turn and two thirds.
            // The head arrives at 0.65 and the tail sets out at 0.45; both end at 1, so the ribbon
            // runs out at its far end and needs no fading.
            for (var i = 0; i < 2; i++)
            {
                var staff = e.Band(Marks.Stroke, i == 0 ? coral : honey, 1.6f, 0.9f, 0.13f, 600, i * 180);
                staff.Radius = new(0.75f, 0.95f);
                staff.Height = new(0.10f, 0.95f);
                staff.Tail = Keys((0, 0), (0.45f, 0), (1, 1));
                staff.Head = Keys((0, 0), (0.65f, 1));
            }
            // A small tilt and a slow swing in place of Tumble, which would turn the notes upside
            // down.
            var notes = e.Rise(note, 11, 1.3f, 0.24f, Color.White, 1.5f, 1.0f, 0.3f, 0.12f);
            (notes.Turn, notes.Spin) = (new(-18, 18), new(-40, 40));
            e.Rise(Stickers.Heart, 5, 1.1f, 0.22f, Color.White, 1.9f, 0.8f, 0.3f, 0.35f);
            e.Ends(1.9f);
        },
        // Nazuna: a crown for everybody.
        ["FlowerCrown"] = e =>
        {
            e.Sounds("SE_battle005");
            // Without speed of their own the blossoms keep their places on the ring, and the weak
            // pull with some drag lets the whole crown sink slowly.
            var crown = e.Throw(bloom, 12, 1.5f, 0.24f, Color.White, new(0, 1.75f, 0));
            crown.Shape = EmitterShape.Ring;
            crown.Extent = new(0.46f);
            crown.Evenly = true;
            crown.Speed = default;
            crown.Pull = new(0, -0.35f, 0);
            crown.Drag = 0.4f;
            (crown.Spin, crown.Growth) = (new(60), Bounce);
            Tumble(e.Rise(bloom, 10, 1.4f, 0.20f, Color.White, 1.3f, 1.1f, 0.1f, 0.15f));
            Tumble(e.Rise(Marks.Leaf, 14, 1.3f, 0.19f, Color.Hex(0x7FDD8A), 1.7f, 1.0f, 0.1f, 0.1f));
            e.Ends(1.8f);
        },
        // Ran: the last stitch sits.
        ["Threads"] = e =>
        {
            // The threads start a third of a turn apart and wind inwards. Their heights cross on
            // the way: the first goes from 0.15 to 1.1, the last from 0.65 to 0.7, so the lowest
            // ends as the highest.
            for (var i = 0; i < 3; i++)
            {
                var thread = e.Band(Marks.Stroke, i == 1 ? coral : Color.White, 0.9f, 0.7f, 0.09f, 720, i * 120, after: i * 0.05f);
                thread.Radius = new(1.2f, 0.55f);
                thread.Height = new(0.15f + i * 0.25f, 1.1f - i * 0.2f);
                thread.Tail = Keys((0, 0), (0.6f, 0), (1, 1));
                thread.Head = Keys((0, 0), (0.5f, 1));
            }
            Tumble(e.Scatter(Marks.Petal, 14, 0.9f, 0.20f, Color.Hex(0xFFF4F8), 3.2f, 0.4f, 0.25f));
            e.Rise(Stickers.Heart, 4, 0.9f, 0.24f, Color.White, 1.8f, 0.5f, 0.4f, 0.3f);
            e.Ends(1.3f);
        },
        // Fumi: what the book says comes true.
        ["Pages"] = e =>
        {
            e.Sounds("SE_battle035");
            // The second ring starts 0.45 higher, 0.2 wider and 0.08 later than the first, so the
            // pages open upwards like a funnel.
            for (var i = 0; i < 2; i++)
            {
                var whirl = e.Throw(page, 11, 1.4f, 0.23f, Color.White, new(0, 0.15f + i * 0.45f, 0), i * 0.08f);
                whirl.Shape = EmitterShape.Ring;
                whirl.Extent = new(0.6f + i * 0.2f);
                whirl.Evenly = true;
                whirl.Speed = new(0.4f, 0.9f);
                whirl.Drag = 1.2f;
                whirl.Pull = new(0, 0.3f, 0);
                Tumble(whirl);
            }
            e.Rise(Marks.Glint, 18, 1.3f, 0.26f, honey, 1.5f, 1.4f, 0.2f, 0.15f);
            e.Ends(1.8f);
        },
        // Komugi: blown out together.
        ["Candles"] = e =>
        {
            e.Sounds("SE_battle031");
            // Nine flames spaced evenly stand 40 degrees apart, and with no speed they stay where
            // they are lit.
            var flames = e.Throw(Marks.Flame, 9, 1.3f, 0.62f, honey, new(0, 0.35f, 0));
            flames.Shape = EmitterShape.Ring;
            flames.Extent = new(1.5f);
            flames.Evenly = true;
            flames.Speed = default;
            var great = e.Pop(cake, 1.3f, 1.25f, Color.White, new(0, 1.5f, 0));
            (great.Pull, great.Growth) = (new(0, -1.2f, 0), Bounce);
            Tumble(e.Scatter(Stickers.Star, 10, 1.1f, 0.26f, Color.White, 4, 0.5f, 0.2f));
            e.Ends(1.5f);
        },
        // Ritsu: the first sun of the year.
        ["Sunrise"] = e =>
        {
            e.Sounds("SE_battle034");
            var beams = Behind(e.Pop(Marks.Rays, 2.0f, 6.0f, honey, new(0, -0.7f, 0)));
            var disc = Behind(e.Pop(sun, 2.0f, 2.5f, Color.White, new(0, -0.7f, 0)));
            disc.Nearer = 0.05f;
            // Rays and disc get the same start, speed, drag and growth, so that the rays stay
            // centred on the sun as it rises; a change to one alone would pull them apart. The
            // empty box makes both start from a single point.
            foreach (var layer in (ParticleSystem[])[beams, disc])
            {
                layer.Shape = EmitterShape.Box;
                layer.Extent = default;
                layer.Speed = new(2.6f);
                layer.Drag = 1.9f;
                layer.Growth = Keys((0, 0.7f), (0.25f, 1), (0.92f, 1), (1, 0.7f));
            }
            beams.Spin = new(22);
            e.Ends(2);
        },
        // Sae: nobody leaves the warm table.
        ["Hearth"] = e =>
        {
            e.Sounds("SE_battle005");
            e.Ground(Marks.Wave, 1.1f, 3.0f, Color.Hex(0xE88A48));
            e.Crown(Color.Hex(0xFFB868), 1.4f, 1.5f, 0.6f);
            // As with the notes, the tilt is kept within 22 degrees so that the paws stay upright.
            var paws = e.Rise(paw, 12, 1.4f, 0.30f, Color.White, 1.2f, 1.2f, 0.2f, 0.1f);
            paws.Turn = new(-22, 22);
            e.Rise(Stickers.Heart, 5, 1.2f, 0.22f, Color.White, 1.5f, 1.0f, 0.2f, 0.3f);
            e.Ends(1.8f);
        },
    };

    /// <summary>Never before a face.</summary>
    static ParticleSystem Behind(ParticleSystem p)
    {
        // Hands back the same object, so it can be wrapped around the call that makes a layer.
        p.Nearer = 0;
        return p;
    }

    /// <summary>
    /// Overwrites Turn and Spin, so a recipe that wants its own must set them afterwards. It
    /// returns nothing and therefore stands outermost, around Behind.
    /// </summary>
    static void Tumble(ParticleSystem p) => (p.Facing, p.Turn, p.Spin) = (ParticleFacing.Viewer, new(0, 360), new(-200, 200));
}
