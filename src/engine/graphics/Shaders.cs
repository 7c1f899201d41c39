using System.Numerics;

namespace Engine;

/// <summary>When a pass is drawn: all solid surfaces first, then their outlines, then what shows through other surfaces.</summary>
enum PassOrder { Solid, Outline, Veil }

enum Cull { Back, Front, None }

/// <summary>One drawing of a surface: a vertex and a fragment program with a word that switches a variant on.</summary>
sealed record Pass(string Vertex, string Fragment, string Variant = "")
{
    public PassOrder Order { get; init; }
    public Cull Cull { get; init; }
    /// <summary>Mixes with what lies below and leaves the depth alone.</summary>
    public bool Mixes { get; init; }
}

/// <summary>
/// All shaders by name, with the properties that materials set. Every one has the colour `_Color` and the texture
/// `_MainTex`; a solid surface fades as a whole by the colour's alpha.
///
/// Figures. Vertex colour = openness to light, half the outline's width, shine (0.2 = under a skirt), warmth of the shadow.
///   Toon    _Outline (width, 1)
///   Hair    the same with a ring of light; _Crown (middle of the head at rest)
///   Face    its features are sheets of cells: textures lids, whites (what the lids leave free), brows, mouths, irises,
///           lights, marks (blush, tears). Fixed: eyes (left eye's middle and iris radius in the texture), lidGrid browGrid
///           mouthGrid irisGrid markGrid (columns, rows), lidArea browArea mouthArea markArea (what a cell covers). Changing:
///           lidCells browCells (column, row; left, right), mouthCell irisCell, irisScale, cheek, tears (0 to 1), _Outline.
///           The bones eye_L and eye_R turn the gaze by their shift: z to her right, y up, in metres
/// Scenery.
///   Unlit, Transparent, Additive    _MainTex, _Color and the vertex colour
///   Scenery    the same with _Haze (colour of the distance, alpha = its most), _HazeRange (metres to where it begins, and
///              from there to where half of it is reached); vertices with less alpha shine through it
///   Sky     _MainTex = the whole view around, twice as wide as high, its middle ahead (+z)
/// Flat content. The vertex colour is premultiplied.
///   Image, Custom/UI/Image/Texture Additive
///   Tones   for effects: shapes in three tones of the vertex colour, which dissolve as its alpha falls; _Dark (the dark tone's share)
///   Custom/UI/Image/Transition    texture _Pattern, _Softness; the colour's alpha is the border, 0 visible, 1 gone
///   Custom/UI/Image/Portrait      _Zoom
/// Passes over whole pictures.
///   Edges   smooths the steps of edges
///   Hidden/BlurEffectConeTap      _Spread (distance of the four taps in pixels)
///   SoftFocus                     _Spread, _Strength
/// </summary>
static class Shaders
{
    static readonly (string, Vector4) color = (Material.ColorName, Vector4.One), outline = ("_Outline", Vector4.One), spread = ("_Spread", Vector4.One);

    static readonly Pass plain = new(ShaderCode.PlainVertex, ShaderCode.PlainFragment),
        line = new(ShaderCode.OutlineVertex, ShaderCode.OutlineFragment) { Order = PassOrder.Outline, Cull = Cull.Front };

    public static readonly Shader[] All =
    [
        new()
        {
            Name = "Toon", Numbers = [color, outline],
            Passes = [new(ShaderCode.FigureVertex, ShaderCode.ToonFragment), line],
        },
        new()
        {
            Name = "Hair", Numbers = [color, outline, ("_Crown", new(0, 1.322f, -0.001f, 0))],
            Passes = [new(ShaderCode.FigureVertex, ShaderCode.ToonFragment, "HAIR"), line],
        },
        new()
        {
            Name = "Face",
            Numbers =
            [
                color, outline, ("eyes", default), ("lidGrid", Vector4.One), ("browGrid", Vector4.One), ("mouthGrid", Vector4.One), ("irisGrid", Vector4.One), ("markGrid", Vector4.One),
                ("lidArea", Vector4.One), ("browArea", Vector4.One), ("mouthArea", Vector4.One), ("markArea", Vector4.One), ("lidCells", default), ("browCells", default), ("mouthCell", default),
                ("irisCell", default), ("irisScale", Vector4.One), ("cheek", default), ("tears", default),
            ],
            Textures = [Material.MainTextureName, "lids", "whites", "brows", "mouths", "irises", "lights", "marks"],
            Passes =
            [
                new(ShaderCode.FigureVertex, ShaderCode.FaceFragment), line with { Variant = "FACE" },
                new(ShaderCode.VeilVertex, ShaderCode.VeilFragment) { Order = PassOrder.Veil, Mixes = true },
            ],
        },
        new() { Name = "Unlit", Numbers = [color], Passes = [plain] },
        new() { Name = "Transparent", Numbers = [color], Passes = [plain with { Mixes = true }] },
        new() { Name = "Additive", Numbers = [color], Passes = [plain with { Mixes = true, Variant = "ADDITIVE" }] },
        new()
        {
            Name = "Scenery", Numbers = [color, ("_Haze", Vector4.Zero), ("_HazeRange", new(12, 30, 0, 0))],
            Passes = [new(ShaderCode.SceneryVertex, ShaderCode.SceneryFragment)],
        },
        new() { Name = "Sky", Numbers = [color], Passes = [plain with { Vertex = ShaderCode.SkyVertex, Cull = Cull.None }] },
        Flat("Image", ShaderCode.FlatFragment),
        Flat("Custom/UI/Image/Texture Additive", ShaderCode.FlatFragment, "ADDITIVE"),
        Flat("Tones", ShaderCode.TonesFragment, numbers: ("_Dark", new(0.50f, 0.36f, 0.52f, 1))),
        Flat("Custom/UI/Image/Transition", ShaderCode.TransitionFragment, numbers: ("_Softness", new(0.1f)), texture: "_Pattern"),
        Flat("Custom/UI/Image/Portrait", ShaderCode.PortraitFragment, numbers: ("_Zoom", Vector4.One)),
        Flat("Edges", ShaderCode.EdgesFragment),
        Flat("Hidden/BlurEffectConeTap", ShaderCode.BlurFragment, numbers: spread),
        new()
        {
            Name = "SoftFocus", Numbers = [color, ("_Spread", new(3)), ("_Strength", new(0.35f))],
            Passes = [new(ShaderCode.FlatVertex, ShaderCode.SoftFocusFragment) { Cull = Cull.None, Mixes = true }],
        },
    ];

    static Shader Flat(string name, string fragment, string variant = "", (string, Vector4)? numbers = null, string? texture = null) => new()
    {
        Name = name,
        Numbers = numbers is { } more ? [color, more] : [color],
        Textures = texture == null ? [Material.MainTextureName] : [Material.MainTextureName, texture],
        Passes = [new(ShaderCode.FlatVertex, fragment, variant) { Cull = Cull.None, Mixes = true }],
    };
}
