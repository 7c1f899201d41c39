/*
 * Builds three chests and a bag of gold as models with templates, and one motion that moves them
 * all. The method Add stores the controller, then sends each look through its local namesake,
 * which has Make build joints, mesh and atlas and stores the result. The clip from Drop finds its
 * joints by name, so it fits whatever Make returns.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// <summary>What a monster leaves: a chest in three metals, or a bag of gold. It jumps out, lands, shows what it has, and goes.</summary>
static class Treasure
{
    const string lid = "lid", body = "root";
    /// <summary>
    /// The fade-out event comes at 1.0 of 1.25, so the clip still holds its last pose for 0.25
    /// after it; leaves must not pass length.
    /// </summary>
    const float length = 1.25f, leaves = 1.0f;

    static readonly (string Name, SKColor Wood, SKColor Metal)[] chests =
        [("Treasure1", Tones.Hex(0xC98552), Tones.Hex(0x7A4A30)), ("Treasure2", Tones.Hex(0x8FA9C8), Tones.Hex(0xF2F7FD)), ("Treasure3", Tones.Hex(0xE2504A), Tones.Hex(0xFFD04A))];

    public static void Add(BundleWriter bundle, string folder)
    {
        // The state finds its clip by the name that Drop gives it, and the templates name the
        // controller by folder plus name, so these strings must change together.
        bundle.AddController(folder + "TreasureMotion", new() { Name = "TreasureMotion", Layers = { new() { States = [new() { Name = "Drop", Clip = "TreasureDrop" }] } } }, [Drop]);
        foreach (var (name, wood, metal) in chests) Add(name, t => Chest(t, wood, metal));
        Add("TreasureGold", Bag);

        void Add(string name, Action<Tailor> make)
        {
            bundle.AddFile($"{folder}{name}.glb", ModelFile.Write(Make(make), 1.3f));
            bundle.AddTemplate(folder + name, root =>
            {
                root.AddComponent<Animator>().Controller = new() { Name = folder + "TreasureMotion" };
                root.AddComponent<RenderersFade>();
                root.AddComponent<DropItemController>();
                root.AddComponent<AutoExtraSEPlayer>().path = "SE_battle011";
            }, $"{folder}{name}.glb");
        }
    }

    /// <summary>
    /// Joints come first, because the modelling function looks them up in Bones. The bag gets a lid
    /// joint too, though nothing hangs on it, so that the shared clip finds both its nodes.
    /// </summary>
    static Figure Make(Action<Tailor> make)
    {
        var (skeleton, mesh, atlas) = (new Skeleton(), new MeshBuilder(), new Atlas(0.125f));
        skeleton.Add(body, null, default);
        // The hinge lies near the back of the box, whose half depth is 0.140; as a child of the
        // root it follows the jump.
        skeleton.Add(lid, body, new(0, 0.20f, -0.13f));
        make(new(mesh, new(skeleton), atlas));
        return new(skeleton, [new("treasure", mesh, new("Toon", atlas.Paint))]);
    }

    static void Chest(Tailor t, SKColor wood, SKColor metal)
    {
        var (box, top) = (Tailor.On(t.Bones[body]), Tailor.On(t.Bones[lid]));
        Cell planks = t.Atlas.Plain(wood), bands = t.Atlas.Plain(metal), gold = t.Atlas.Plain(Tones.Hex(0xFFE27A));
        void Block(float x, float y, Vector3 half, Cell cell, Rig rig, Surface surface, float square = 9) => t.Ball(new(x, y, 0), half, cell, surface, rig, 16, 8, square: square);

        Block(0, 0.105f, new(0.205f, 0.105f, 0.140f), planks, box, Surface.Cloth);
        // Coins look out as soon as the lid opens.
        Block(0, 0.195f, new(0.180f, 0.030f, 0.115f), gold, box, Surface.Metal, 4);
        Block(0, 0.215f, new(0.210f, 0.105f, 0.145f), planks, top, Surface.Cloth, 3.4f);
        // The bands are a little larger than the planks, 0.148 against 0.140 in half depth, so
        // that they stand out instead of sharing a surface.
        foreach (var side in Sides.Both)
        {
            Block(side * 0.125f, 0.105f, new(0.024f, 0.110f, 0.148f), bands, box, Surface.Metal);
            Block(side * 0.125f, 0.215f, new(0.026f, 0.113f, 0.153f), bands, top, Surface.Metal, 3.4f);
        }
        t.Ball(new(0, 0.205f, 0.148f), new(0.036f, 0.042f, 0.020f), bands, Surface.Metal, top, 10, 6, square: 4);
    }

    static void Bag(Tailor t)
    {
        var rig = Tailor.On(t.Bones[body]);
        Cell cloth = t.Atlas.Plain(Tones.Hex(0xB98A5C)), cord = t.Atlas.Plain(Tones.Hex(0xE2504A)), gold = t.Atlas.Plain(Tones.Hex(0xFFD04A));
        t.Ball(new(0, 0.115f, 0), new(0.150f, 0.120f, 0.130f), cloth, Surface.Cloth, rig, 14, 8, square: 2.5f);
        t.Ball(new(0, 0.265f, 0), new(0.070f, 0.040f, 0.062f), cloth, Surface.Cloth, rig, 12, 6);
        t.Hoop(new(0, 0.232f, 0), Vector3.UnitY, 0.046f, 0.013f, cord, Surface.Cloth, rig);
        // The flat coins have their centre at 0.012, their own half thickness, and so rest on the
        // ground; the last is tipped by 1.1 radians, about 63 degrees, and raised to 0.052.
        foreach (var (x, y, z, turn) in (ReadOnlySpan<(float, float, float, float)>)[(-0.15f, 0.012f, 0.13f, 0), (0.02f, 0.012f, 0.19f, 0), (0.17f, 0.012f, 0.11f, 0), (0.08f, 0.052f, 0.150f, 1.1f)])
            t.Ball(new(x, y, z), new(0.052f, 0.012f, 0.052f), gold, Surface.Metal, rig, 12, 4, Matrix4x4.CreateRotationX(turn), square: 2.6f);
    }

    static AnimationClip Drop
    {
        // The landing at 0.36 nearly keeps the volume: 1.20 * 1.20 * 0.74 is about 1.07. The lid
        // waits until 0.60, when the second landing is over, and swings past its resting angle
        // before it settles.
        get
        {
            // A jump, a second one, and the lid flies open.
            (float At, float Height, float Wide, float High)[] jump =
                [(0, 0.30f, 0.2f, 0.2f), (0.14f, 0.72f, 0.95f, 1.10f), (0.32f, 0, 1, 1), (0.36f, 0, 1.20f, 0.74f), (0.46f, 0.14f, 0.95f, 1.08f),
                    (0.56f, 0, 1.08f, 0.90f), (0.64f, 0, 1, 1), (length, 0, 1, 1)];
            (float At, float Degrees)[] open = [(0, 0), (0.60f, 0), (0.72f, -62), (0.82f, -50), (length, -52)];
            // Keys are flattened: eight times give 24 numbers each for position and scale, and
            // five times give 20 for the quaternions.
            return new()
            {
                Name = "TreasureDrop", Length = length, Events = [new(leaves, nameof(DropItemController.OnAnimationFadeOut))],
                Tracks =
                [
                    new() { Node = body, Kind = TrackKind.Position, Times = [.. jump.Select(k => k.At)], Values = [.. jump.SelectMany(k => (float[])[0, k.Height, 0])] },
                    new() { Node = body, Kind = TrackKind.Scale, Times = [.. jump.Select(k => k.At)], Values = [.. jump.SelectMany(k => (float[])[k.Wide, k.High, k.Wide])] },
                    new()
                    {
                        Node = lid, Kind = TrackKind.Rotation, Times = [.. open.Select(k => k.At)],
                        Values = [.. open.SelectMany(k => { var q = Rotation.FromEuler(new(k.Degrees, 0, 0)); return (float[])[q.X, q.Y, q.Z, q.W]; })],
                    },
                ],
            };
        }
    }
}
