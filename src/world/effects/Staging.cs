using System.Numerics;
using Engine;
using static Tessin.World.Effect;

namespace Tessin.World;

/// <summary>What helps cut-scenes to tell their stories, and what fighters carry about them in the battle's own view.</summary>
static class Staging
{
    const float near = 4;

    static readonly Color honey = Color.Hex(0xFFC23B), dust = Color.Hex(0xE6D8C0), coral = Color.Hex(0xF4506E);

    public static readonly Dictionary<string, Action<Effect>> All = new()
    {
        // Under a foot that pushes off or lands.
        ["StepDust"] = e =>
        {
            var puffs = e.Throw(Marks.Puff, 5, 0.42f, 0.34f, dust, new(0, 0.12f, 0));
            puffs.Shape = EmitterShape.Ring;
            puffs.Extent = new(0.12f);
            puffs.Evenly = true;
            puffs.Speed = new(0.9f, 1.5f);
            puffs.Drag = 3.5f;
            puffs.Size = new(0.20f, 0.36f);
            e.Ends(0.5f);
        },
        // A blade is drawn, eyes make up their mind.
        ["Gleam"] = e =>
        {
            e.Pop(Marks.Flare, 0.42f, 0.75f, Color.Hex(0xFFF0B8), turn: 10).Spin = new(60);
            e.Ends(0.5f);
        },
        // The muzzle of a gun.
        ["Muzzle"] = e =>
        {
            // Larger, it would be a flash for a quarter of the picture.
            e.Pop(Marks.Impact, 0.20f, 0.50f, honey);
            e.Scatter(Marks.Shard, 5, 0.16f, 0.06f, honey, 4, 0.12f);
            e.Ends(0.3f);
        },
        // The shot that all take together: one great photo flash over the other team.
        ["BurstShot"] = e =>
        {
            e.Sounds("SE_battle002");
            // So large that it would reach into the ground.
            e.Pop(Marks.Burst, 0.70f, 5.2f, coral).Nearer = near;
            e.Pop(Marks.Burst, 0.55f, 3.4f, honey, after: 0.06f, turn: 14).Nearer = near;
            e.Pop(Marks.Flare, 0.60f, 4.4f, Color.Hex(0xFFE9A8), after: 0.10f).Nearer = near;
            var photos = e.Scatter(Stickers.Snap, 14, 1.0f, 0.44f, Color.White, 9, 0.9f, 0.05f);
            photos.Facing = ParticleFacing.Viewer;
            photos.Turn = new(-40, 40);
            photos.Spin = new(-260, 260);
            photos.Pull = new(0, -3, 0);
            photos.Drag = 2.4f;
            photos.Nearer = near;
            var petals = e.Scatter(Marks.Petal, 24, 1.1f, 0.24f, Color.White, 8, 0.8f, 0.08f);
            petals.Facing = ParticleFacing.Viewer;
            petals.Turn = new(0, 360);
            petals.Spin = new(-300, 300);
            petals.Tints = Reveal.Rainbow;
            petals.Nearer = near;
            e.Ends(1.3f);
        },
        // Film that runs around everybody while they get ready.
        ["BurstReel"] = e =>
        {
            for (var i = 0; i < 2; i++)
            {
                var strip = e.Band(Marks.FilmStrip, i == 0 ? coral : Color.Hex(0x7A5AB0), 1.5f, 2.3f + i * 0.3f, 0.30f, 360, at: new(0, 0.35f + i * 1.55f, 0));
                strip.Repeats = 48;
                strip.Spin = i == 0 ? 70 : -70;
                strip.Tail = Keys((0, 0), (0.8f, 0), (1, 1));
                strip.Head = Keys((0, 0), (0.22f, 1));
                strip.Transform.LocalEuler = new(i == 0 ? 5 : -6, 0, i == 0 ? 4 : -3);
            }
            e.Ends(1.6f);
        },
    };

    public static readonly Dictionary<string, Action<Effect>> Views = new()
    {
        // Whose turn it is. Stays until it is taken away.
        ["StandBy"] = e =>
        {
            var ring = Reveal.Turning(e, Marks.Gear, 1.1f, honey, 40);
            (ring.Facing, ring.Nearer, ring.Transform.LocalPosition) = (ParticleFacing.Ground, 0, new(0, 0.015f, 0));
            var glints = Endless(e.Throw(Marks.Glint, 1, 0.8f, 0.11f, honey, new(0, 0.05f, 0)), 4);
            glints.Shape = EmitterShape.Box;
            glints.Extent = new(1.0f, 0, 0.9f);
            glints.Speed = new(0.4f, 0.8f);
            glints.Growth = Breathe;
        },
        // A skill that reaches everybody of a side: their places glow together. Stays until it is taken away.
        ["TeamMark"] = e =>
        {
            var ring = Reveal.Turning(e, Marks.Gear, 3.9f, coral, 14);
            (ring.Facing, ring.Nearer, ring.Transform.LocalPosition) = (ParticleFacing.Ground, 0, new(0, 0.015f, 0));
            var lights = Endless(e.Throw(Marks.Glint, 1, 1.0f, 0.13f, coral, new(0, 0.05f, 0)), 10);
            lights.Shape = EmitterShape.Box;
            lights.Extent = new(3.4f, 0, 2.4f);
            lights.Speed = new(0.4f, 0.8f);
            lights.Growth = Breathe;
        },
        // A monster has had enough: it goes in a puff.
        ["Terminate"] = e =>
        {
            e.Sounds("SE_battle009");
            var middle = new Vector3(0, 0.45f, 0);
            e.Pop(Marks.Puff, 0.55f, 1.15f, Color.Hex(0xF4E8FF), middle);
            var puffs = e.Throw(Marks.Puff, 6, 0.55f, 0.5f, Color.Hex(0xDCC8F0), middle);
            puffs.Shape = EmitterShape.Ball;
            puffs.Extent = new(0.25f);
            puffs.Speed = new(1, 1.9f);
            puffs.Drag = 3.5f;
            puffs.Size = new(0.32f, 0.55f);
            e.Rise(Stickers.Star, 4, 0.75f, 0.20f, Color.White, 1.7f, 0.35f, 0.4f, 0.10f).Spin = new(-200, 200);
            e.Ends(0.95f);
        },
    };
}
