/*
 * Maps names to recipes for what is shown on a target: blows, healing, strengthening, weakening,
 * guarding and revival. Each recipe names its sound, adds particle systems to the Effect it is
 * given, and sets the time at which the whole ends. Frame, Photos and Hoop hold the parts that
 * several recipes share. The helpers return systems with settings already made, and the recipes
 * then overwrite single ones, so those assignments must come after the call.
 */
using Engine;
using static Tessin.World.Effect;

namespace Tessin.World;

/// <summary>What is seen on those whom a skill reaches. Most stand before the chest; those from the ground at the feet.</summary>
static class Hits
{
    static readonly Color honey = Color.Hex(0xFFC23B), orange = Color.Hex(0xFF8A2E), coral = Color.Hex(0xF23A5C), mint = Color.Hex(0x3CCB8E), blue = Color.Hex(0x4D7FD0), plum = Color.Hex(0x9A4BC8),
        lilac = Color.Hex(0xB9A8E8);

    public static readonly Dictionary<string, Action<Effect>> All = new()
    {
        ["HitAttackEven"] = e =>
        {
            e.Sounds("SE_battle001");
            e.Pop(Marks.Wave, 0.30f, 1.20f, honey);
            e.Scatter(Marks.Shard, 7, 0.26f, 0.085f, honey, 5.5f, 0.20f);
            e.Pop(Marks.Impact, 0.30f, 1.05f, honey);
            // The longest part lives 0.30 s, so the end at 0.5 s cuts nothing off. Whoever
            // lengthens a part must check this number too.
            e.Ends(0.5f);
        },
        ["HitCriticalAttackEven"] = e =>
        {
            e.Sounds("SE_battle002");
            e.Glow(0.10f, 3.0f, Color.Hex(0xFFF3D0, 0.3f));
            e.Pop(Marks.Wave, 0.46f, 2.0f, honey);
            e.Scatter(Marks.Shard, 12, 0.36f, 0.12f, orange, 8, 0.35f);
            e.Pop(Marks.Burst, 0.42f, 1.65f, orange);
            // The small honey star comes 0.05 s late and turned by 25 degrees, so that its spikes
            // don't cover those of the burst behind it.
            e.Pop(Marks.Impact, 0.32f, 1.05f, honey, after: 0.05f, turn: 25);
            Photos(e, 5);
            e.Ends(0.75f);
        },
        ["HitAttackAdvantage"] = e =>
        {
            e.Sounds("SE_battle003");
            // The view-finder marks the advantage; the plain blow and the plain critical blow go
            // without it.
            Frame(e, 0.95f, 0.40f);
            e.Scatter(Marks.Shard, 8, 0.30f, 0.10f, coral, 6, 0.25f);
            e.Pop(Marks.Impact, 0.34f, 1.3f, coral);
            e.Pop(Marks.Impact, 0.30f, 0.80f, honey, after: 0.05f, turn: 20);
            e.Ends(0.6f);
        },
        ["HitCriticalAttackAdvantage"] = e =>
        {
            e.Sounds("SE_battle002");
            e.Glow(0.10f, 3.4f, Color.Hex(0xFFD8D0, 0.3f));
            Frame(e, 1.35f, 0.50f);
            e.Scatter(Marks.Shard, 14, 0.40f, 0.13f, coral, 9, 0.40f);
            e.Pop(Marks.Burst, 0.46f, 1.85f, coral);
            e.Pop(Marks.Burst, 0.36f, 1.15f, honey, after: 0.06f, turn: 12);
            Photos(e, 7);
            e.Ends(0.8f);
        },
        // Strength that comes back: it winds up around the one who has taken it.
        ["HitAbsorption"] = e =>
        {
            e.Sounds("SE_battle005");
            e.Ground(Marks.Wave, 0.45f, 1.6f, plum);
            // Two bands start half a turn apart, at 0 and 180 degrees, one in each colour.
            for (var i = 0; i < 2; i++)
            {
                var band = e.Band(Marks.Stroke, i == 0 ? plum : coral, 0.55f, 0.75f, 0.20f, 420, i * 180);
                // From 0.85 down to 0.22 while the height climbs by a metre: the band closes in on
                // the body as it rises.
                band.Radius = new(0.85f, 0.22f);
                band.Height = new(0.05f, 1.05f);
                // The tail waits for a quarter of the life while the head already runs; the head
                // arrives at three quarters and the tail catches up at the end. So the band draws
                // itself out and then is used up.
                band.Tail = Keys((0, 0), (0.25f, 0), (1, 1));
                band.Head = Keys((0, 0), (0.75f, 1));
            }
            e.Rise(Stickers.Heart, 3, 0.55f, 0.24f, Color.White, 1.6f, 0.30f, 0.45f, 0.22f);
            e.Ends(0.9f);
        },
        ["HitRecoverHp"] = e =>
        {
            e.Sounds("SE_battle005");
            // The crown is moved 0.9 down from the effect's middle, towards the feet, because this
            // effect stands before the chest.
            e.Crown(mint, 0.55f, 0.46f, 0.75f).Transform.LocalPosition = new(0, -0.9f, 0);
            e.Rise(Stickers.Plus, 5, 0.62f, 0.27f, Color.White, 1.5f, 0.44f, -0.50f);
            e.Rise(Marks.Glint, 6, 0.5f, 0.16f, mint, 1.9f, 0.5f, -0.35f, 0.08f);
            e.Ends(0.85f);
        },
        ["HitBuff"] = e =>
        {
            e.Sounds("SE_battle007");
            // From low to high, so the ring climbs together with the arrows. HitDebuff gives the
            // heights the other way round.
            Hoop(e, coral, -0.55f, 0.55f);
            e.Rise(Stickers.Up, 3, 0.55f, 0.32f, Color.White, 1.7f, 0.40f, -0.40f).Drag = 1.5f;
            e.Rise(Marks.Glint, 5, 0.45f, 0.15f, honey, 2.2f, 0.48f, -0.3f, 0.08f);
            e.Ends(0.75f);
        },
        ["HitDebuff"] = e =>
        {
            e.Sounds("SE_battle008");
            Hoop(e, blue, 0.38f, -0.55f);
            // The negative speed turns Rise into a fall, for the arrows here and for the drops
            // below.
            e.Rise(Stickers.Down, 3, 0.55f, 0.32f, Color.White, -1.6f, 0.40f, 0.20f).Drag = 1.5f;
            e.Rise(Marks.Drop, 5, 0.45f, 0.12f, blue, -1.8f, 0.48f, 0.25f, 0.08f);
            e.Ends(0.75f);
        },
        // Whatever clung to somebody is cut like a strip of film.
        ["HitCancellation"] = e =>
        {
            e.Sounds("SE_battle025");
            var strip = e.Band(Marks.FilmStrip, lilac, 0.24f, 0.42f, 0.24f, 360);
            // The strip's picture has no ends, so ten of them in a row join into one film around
            // the body.
            strip.Repeats = 10;
            // Tail stays at 0 and head at 1: the strip is there in full length from the start,
            // where other bands draw themselves out.
            strip.Tail = Keys((0, 0));
            strip.Head = Keys((0, 1));
            strip.Growth = Keys((0, 0.6f), (0.3f, 1.1f), (1, 1));
            var cut = e.Throw(Marks.Shard, 1, 0.22f, 0.30f, Color.Hex(0xF06A8A), new(-0.75f, 0.55f, 0), 0.16f);
            cut.Facing = ParticleFacing.Way;
            // A cone with no angle and no extent leaves no spread, so the one shard flies along a
            // straight line. At speed 7 for 0.22 s it gets about 1.5 metres far, enough to cross
            // the strip from its start at the upper left.
            cut.Shape = EmitterShape.Cone;
            cut.Angle = 0;
            cut.Extent = default;
            cut.Speed = new(7);
            cut.Stretch = 0.9f;
            // It swells on its way and is gone at the end, so the cut has no hard stop.
            cut.Growth = Keys((0, 0.5f), (0.4f, 1), (1, 0));
            cut.Transform.LocalEuler = new(0, 0, -126);
            var pieces = e.Scatter(Marks.FilmStrip, 8, 0.50f, 0.20f, lilac, 3.6f, 0.32f, 0.22f);
            pieces.Facing = ParticleFacing.Viewer;
            pieces.Spin = new(-500, 500);
            pieces.Turn = new(0, 360);
            // The pull downwards makes the cut pieces drop after they have flown apart.
            pieces.Pull = new(0, -5, 0);
            e.Ends(0.85f);
        },
        ["HitGuard"] = e =>
        {
            e.Sounds("SE_battle004");
            e.Pop(Marks.Wave, 0.36f, 1.3f, mint);
            e.Scatter(Marks.Shard, 6, 0.24f, 0.08f, mint, 5, 0.30f, 0.03f);
            // Low enough to leave the face free.
            e.Pop(Stickers.Shield, 0.42f, 0.62f, Color.White, new(0, -0.12f, 0));
            e.Pop(Marks.Glint, 0.24f, 0.42f, Color.White, new(0.15f, 0.05f, 0), 0.10f);
            e.Ends(0.55f);
        },
        ["HitRevive"] = e =>
        {
            e.Sounds("SE_battle010");
            e.Ground(Marks.Reel, 0.95f, 1.7f, honey, 60);
            e.Crown(honey, 0.85f, 0.62f, 1.5f, 0.05f);
            e.Crown(Color.Hex(0xFFF0C8), 0.75f, 0.48f, 1.0f, 0.15f);
            // Three bands a third of a turn apart, each 0.06 s after the one before. The last
            // starts at 0.12 s and is done at 0.82 s, before the end at 1.3 s.
            for (var i = 0; i < 3; i++)
            {
                var band = e.Band(Marks.Stroke, i == 1 ? Color.Hex(0xFF9FB8) : honey, 0.70f, 0.5f, 0.16f, 300, i * 120, after: 0.06f * i);
                band.Radius = new(0.62f, 0.40f);
                band.Height = new(0, 1.7f);
                band.Tail = Keys((0, 0), (0.3f, 0), (1, 1));
                band.Head = Keys((0, 0), (0.7f, 1));
            }
            var feathers = e.Rise(Marks.Feather, 7, 1.0f, 0.26f, Color.Hex(0xFFF2DC), 1.3f, 0.55f, 0.2f, 0.15f);
            (feathers.Turn, feathers.Spin, feathers.Drag) = (new(-40, 40), new(-70, 70), 0.8f);
            e.Rise(Marks.Glint, 7, 0.6f, 0.18f, honey, 2.3f, 0.5f, 0.1f, 0.1f);
            e.Ends(1.3f);
        },
    };

    /// <summary>The four corners of a view-finder snap together around a weak spot.</summary>
    static void Frame(Effect e, float size, float life)
    {
        // Goes clockwise from the upper left. Each step turns the picture by another -90 degrees,
        // so the sticker must be drawn as the upper left corner.
        for (var i = 0; i < 4; i++)
        {
            var corner = e.Scatter(Stickers.Corner, 1, life, size * 0.30f, Color.White, 0);
            // A point emitter and a speed of 0 keep each corner exactly where its transform is put
            // below.
            corner.Shape = EmitterShape.Point;
            corner.Facing = ParticleFacing.Viewer;
            corner.Turn = new(i * -90);
            // One value instead of a range, here and for the size, keeps the four corners alike
            // and in step.
            corner.Life = new(life);
            corner.Size = new(size * 0.30f);
            // From outside inwards, a little too far.
            var (x, y) = (i is 1 or 2 ? 1 : -1, i < 2 ? 1 : -1);
            // Clears any turn of the emitter, so that Turn alone decides how the corner lies.
            corner.Transform.LocalEuler = default;
            // For a size of 0.95 the corners stand 0.456 from the middle on both axes: (-1, 1) for
            // i = 0, (1, 1), (1, -1), then (-1, -1).
            corner.Transform.LocalPosition = new(x * size * 0.48f, y * size * 0.48f, 0);
            corner.Growth = Keys((0, 2.1f), (0.22f, 0.9f), (0.36f, 1.08f), (0.8f, 1), (1, 0));
        }
    }

    /// <summary>Snapshots that fly from a blow worth a photo.</summary>
    static void Photos(Effect e, int count)
    {
        var photos = e.Scatter(Stickers.Snap, count, 0.62f, 0.26f, Color.White, 5.2f, 0.40f, 0.04f);
        photos.Facing = ParticleFacing.Viewer;
        photos.Turn = new(-40, 40);
        photos.Spin = new(-260, 260);
        // Pull and drag work together: the pictures leave fast, are soon braked, and then sink.
        photos.Pull = new(0, -3.5f, 0);
        photos.Drag = 3.2f;
    }

    /// <summary>A ring that passes over the body.</summary>
    static void Hoop(Effect e, Color color, float from, float to)
    {
        // Two half-turn neighbours, so the ring looks closed from the front and from behind. The
        // order of from and to gives the direction: -0.55 to 0.55 climbs, 0.38 to -0.55 sinks.
        for (var i = 0; i < 2; i++)
        {
            var band = e.Band(Marks.Stroke, color, 0.50f, 0.46f, 0.15f, 330, i * 180);
            (band.Height, band.Tail, band.Head) = (new(from, to), Keys((0, 0), (0.25f, 0), (1, 1)), Keys((0, 0), (0.7f, 1)));
        }
    }
}
