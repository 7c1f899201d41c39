/*
 * Builds the meshes of a head on the skeleton that the caller passes: the face, the hair with what
 * is worn in it, and glasses if the style has a colour for them. Make runs the steps, and each
 * mesh gets a Paint of its own. Hair also adds joints to that same skeleton through AddChain, so a
 * caller who puts a body on it sees them too. Textures are handed on as functions; the face skin
 * is drawn only when its function is called.
 */
using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>Makes a head: the face and everything that grows on it or is worn there.</summary>
static class HeadMaker
{
    /// <summary>Adds the joints of long hair to the skeleton.</summary>
    public static Figure Make(Skeleton skeleton, FaceStyle face, HairColors colors, HairStyle style, Quality quality)
    {
        var skin = new MeshBuilder(quality.Mesh);
        Head.Build(skin, face, Skeleton.HeadOrigin, skeleton["head"]);
        // Hair runs here, before the Figure is made, so the skeleton already holds the joints of
        // the hair chains by then.
        List<FigureMesh> meshes = [new("face", skin, FacePaint(face, colors, style, quality)), Hair(skeleton, face, colors, style, quality)];
        if (style.Glasses is { } color) meshes.Add(Glasses(skeleton, color, quality));
        return new(skeleton, meshes);
    }

    /// <summary>By themselves: stories take them off by this name.</summary>
    static FigureMesh Glasses(Skeleton skeleton, SKColor color, Quality quality)
    {
        var (mesh, atlas) = (new MeshBuilder(quality.Mesh), new Atlas(quality.Texture / 2));
        new Tailor(mesh, new(skeleton), atlas).Glasses(Skeleton.HeadOrigin, color);
        return new("glass_geo", mesh, new("Toon", atlas.Paint));
    }

    /// <summary>
    /// Needs the hairstyle as well as the face, because the shadow of the fringe and the dark roots
    /// are drawn into the skin texture. Eyes, brows, mouths and marks stay in layers of their own,
    /// with grids and areas as values beside them.
    /// </summary>
    static Paint FacePaint(FaceStyle face, HairColors colors, HairStyle style, Quality quality)
    {
        var painter = new FacePainter(face, quality.Face);
        return new("Face", () => painter.Skin(quality.Face > 1 ? 1024 : 512, c =>
        {
            using var shade = Ink.Fill(face.Skin.Mix(new(236, 150, 130), 0.42f));
            foreach (var strand in style.Comb.Strands.Where(s => s.Fringe))
            {
                using var path = HairMesh.Shadow(strand, 3, -9);
                c.DrawPath(path, shade);
            }
            // Between temple and ear one sees through to the roots.
            using var roots = Ink.Fill(colors.Root.Shade(0.80f));
            // For side 1 the patch spans x from 104 to 130, for side -1 from -130 to -104.
            foreach (var side in Sides.Both) c.DrawRoundRect(new SKRect(side * 117 - 13, 16, side * 117 + 13, 140), 8, 8, roots);
        }))
        {
            Layers = new Dictionary<string, Func<SKBitmap>>
            {
                ["lids"] = painter.Lids, ["whites"] = painter.Whites, ["brows"] = painter.Brows, ["mouths"] = painter.Mouths, ["irises"] = painter.Irises,
                ["lights"] = painter.Lights, ["marks"] = painter.Marks,
            },
            Values = new Dictionary<string, float[]>
            {
                ["eyes"] = Numbers(painter.Eyes),
                ["lidGrid"] = Numbers(Sheet.Lids.Grid), ["browGrid"] = Numbers(Sheet.Brows.Grid), ["mouthGrid"] = Numbers(Sheet.Mouths.Grid),
                ["irisGrid"] = Numbers(Sheet.Irises.Grid), ["markGrid"] = Numbers(Sheet.Marks.Grid),
                ["lidArea"] = Numbers(Sheet.Lids.Area), ["browArea"] = Numbers(Sheet.Brows.Area), ["mouthArea"] = Numbers(Sheet.Mouths.Area),
                ["markArea"] = Numbers(Sheet.Marks.Area),
                ["lidCells"] = [0, 0, 0, 0], ["browCells"] = [0, 0, 0, 0], ["mouthCell"] = [0, 0], ["irisCell"] = [0, 0], ["irisScale"] = [1], ["cheek"] = [0],
                ["tears"] = [0],
            },
        };
    }

    static float[] Numbers(Vector4 v) => [v.X, v.Y, v.Z, v.W];

    static FigureMesh Hair(Skeleton skeleton, FaceStyle face, HairColors colors, HairStyle style, Quality quality)
    {
        var mesh = new MeshBuilder(quality.Mesh);
        var comb = style.Comb;
        var origin = Skeleton.HeadOrigin;
        var head = skeleton["head"];
        var atlas = new Atlas(quality.Texture / 2);
        // Four cells differ only in their seed, so that neighbouring strands do not look alike.
        var cells = Enumerable.Range(0, 4).Select(seed => atlas.Add(120, 500, b => b.Strand(colors.Root, colors.Tip, seed))).ToArray();
        var inner = colors.Inner is { } shade ? atlas.Add(120, 240, b => b.Strand(shade, shade, 5)) : cells[0];
        // Thin tips read very small copies of the texture: keep other colours away from the strands.
        atlas.Add(1000, 48, b => b.Fill(colors.Tip));
        var combed = atlas.Add(440, 240, b => b.Strand(colors.Root, colors.Root, 9, 13, false));

        foreach (var combing in comb.Combings) HairMesh.Add(mesh, combing, origin, combed, head);
        // Must come before strands and braids, which look up their rig by the name of the chain.
        // Two chains of one name, or a strand that names an unknown chain, would throw.
        var rigs = comb.Chains.ToDictionary(c => c.Name, c => AddChain(skeleton, c, head));
        var n = 0;
        // The counter runs on through braids and twists, and `& 3` wraps it: the fifth piece, n =
        // 4, gets cell 0 again. Inner strands do not advance it. A strand without a chain stays
        // stiff on the head.
        foreach (var strand in comb.Strands) HairMesh.Add(mesh, strand, origin, strand.Inner ? inner : cells[n++ & 3],
            strand.Chain == null ? Tailor.On(head) : rigs[strand.Chain]);
        var tailor = new Tailor(mesh, new(skeleton), atlas);
        foreach (var braid in comb.Braids) HairMesh.Add(tailor, braid, origin, cells[n++ & 3], rigs[braid.Chain]);
        foreach (var twist in comb.Twists) HairMesh.Add(mesh, twist, origin, cells[n++ & 3], head);
        if (style.Ears) tailor.Ears(origin, face.Skin);
        // Gets the same tailor, so ornaments end up in the mesh and the atlas of the hair.
        style.Worn?.Invoke(new(tailor, origin));
        return new("hair", mesh, new("Hair", atlas.Paint));
    }

    /// <summary>
    /// Chain joints are given in thousandths, relative to the head: a y of -200 lies 0.2 below its
    /// origin. A chain "x" of three joints adds x1 under "head", x2 under x1 and x3 under x2. The
    /// rig returned weighs each point by its position between them.
    /// </summary>
    static Rig AddChain(Skeleton skeleton, HairChain chain, int head)
    {
        var joints = chain.Joints.Select(j => Skeleton.HeadOrigin + j * 0.001f).ToArray();
        // Read before the loop adds anything, so it is the index of the chain's first joint; the
        // others follow it without a gap.
        var first = skeleton.Joints.Count;
        for (var i = 0; i < joints.Length; i++) skeleton.Add($"{chain.Name}{i + 1}", i == 0 ? "head" : $"{chain.Name}{i}", joints[i]);
        return (_, _, p) => HairMesh.ChainWeights(p, head, first, joints);
    }
}
