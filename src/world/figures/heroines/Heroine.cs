using SkiaSharp;

namespace Tessin.World;

enum Manner { AtEase, HandOnHip, Clasped, Waving, Cheering, Thinking, Proud }

/// <summary>Everything that makes one heroine look like herself.</summary>
sealed record Heroine(int Id, SKColor Color, WeaponKind Weapon, FaceStyle Face, HairColors Hair)
{
    /// <summary>Her usual head.</summary>
    public required Func<HairStyle> Head { get; init; }
    /// <summary>By the numbers that name them in CharacterPart.tsv: a new one is a row here and a row there.</summary>
    public required Dictionary<int, Costume> Costumes { get; init; }

    public float Size { get; init; } = 1;
    /// <summary>How she stands about, and her usual face.</summary>
    public Manner Manner { get; init; }
    /// <summary>The leg that she stands on, and the hand on her hip: 1 = left, -1 = right.</summary>
    public int Side { get; init; } = 1;
    public Expression Mood { get; init; } = Expression.Neutral;

    /// <summary>What everybody has.</summary>
    public const int EverydayNo = 1, FestiveNo = 2, BattleNo = 9;

    HairStyle HairOf(int no) => (Costumes[no].Head ?? Head)();

    /// <summary>The head with face and hair. It holds all joints that bodies share.</summary>
    public Figure MakeHead(int no, Quality quality) => HeadMaker.Make(Skeleton.Human(), Face, Hair, HairOf(no), quality);

    /// <summary>Neck, hands and clothes.</summary>
    public Figure MakeBody(int no, Quality quality)
    {
        var costume = Costumes[no];
        var skeleton = Skeleton.Human();
        skeleton.LegRoom = costume.LegRoom;
        if (costume.Skirt) Tailor.AddSkirtJoints(skeleton);
        if (costume.WideSleeves) Tailor.AddSleeveJoints(skeleton);
        return MakeBody(costume, skeleton, quality);
    }

    Figure MakeBody(Costume costume, Skeleton skeleton, Quality quality)
    {
        var mesh = new MeshBuilder(quality.Mesh);
        var atlas = new Atlas(quality.Texture);
        costume.Sew(new(new(mesh, new(skeleton), atlas), Face.Skin));
        return new(skeleton, [new("costume", mesh, new("Toon", atlas.Paint))]);
    }

    /// <summary>Head and body on one skeleton, for still pictures; `things` are what she holds.</summary>
    public Figure Make(int no, Quality quality, Action<Tailor>? things = null)
    {
        var body = MakeBody(no, quality);
        var head = HeadMaker.Make(body.Skeleton, Face, Hair, HairOf(no), quality);
        List<FigureMesh> meshes = [.. head.Meshes, .. body.Meshes];
        if (things != null)
        {
            var (mesh, atlas) = (new MeshBuilder(quality.Mesh), new Atlas(quality.Texture / 2));
            things(new(mesh, new(body.Skeleton), atlas));
            meshes.Add(new("things", mesh, new("Toon", atlas.Paint)));
        }
        return new(body.Skeleton, meshes);
    }

    /// <summary>Her weapon in the hands that carry it.</summary>
    public void Arm(Tailor t)
    {
        foreach (var side in WeaponMaker.IsPaired(Weapon) ? Sides.Both : [-1])
        {
            var first = t.Mesh.Count;
            new WeaponMaker(t, Tailor.On(t.Body.Joint("hand", side))).Make(Weapon, Color);
            t.Mesh.Transform(first, WeaponMaker.InHand(t.Bones, Weapon, side));
        }
    }
}
