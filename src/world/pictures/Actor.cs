/*
 * Turns a figure into engine meshes, materials and textures once, then puts it on the stage in a
 * pose as often as asked. The constructor converts the meshes and has the pictures painted in
 * memory; the first Enter hands their pixels to the textures and frees the bitmaps, and later
 * entries use the same textures again. Enter hangs one object for each bone and one for each mesh
 * shown under a new root. The engine gets X mirrored, so points and turns alike have to pass the
 * same mirror.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tessin.World;

static class StillFigures
{
    /// <summary>Puts something that isn't human on the stage, as it rests.</summary>
    public static Func<Vector3, SceneObject> Enter(this Figure figure, Vector3 at = default, float size = 1)
    {
        var actor = new Actor(figure, size);
        // Enter multiplies bone places by the size, so the wanted place is divided by it here: 1
        // at size 2 becomes 0.5 and ends at 1 again. The size must not be zero.
        return camera => actor.Enter([.. figure.Skeleton.Joints.Select(j => new Bone(j.Rest + at / size, Quaternion.Identity, 1))]);
    }
}

/// <summary>A figure ready for the studio: its meshes and textures in the engine's form. Made on any thread.</summary>
sealed class Actor : IDisposable
{
    readonly Figure figure;
    readonly float size;
    readonly List<Texture> textures = [];
    /// <summary>Painted, but not yet on the graphics card.</summary>
    readonly List<(Texture Texture, SKBitmap Picture)> fresh = [];
    readonly List<(Mesh Mesh, Material Material)> parts;

    public Actor(Figure figure, float size = 1)
    {
        (this.figure, this.size) = (figure, size);
        parts = [.. figure.Meshes.Select(m => (ToMesh(m, figure.Skeleton), ToMaterial(m.Paint)))];
    }

    /// <summary>Figures are large, and many are made in a short time.</summary>
    public void Dispose() => textures.ForEach(t => t.Free());

    void Upload()
    {
        // The bitmap is freed once its pixels are handed over, so the functions of a paint must
        // give bitmaps that nobody needs afterwards.
        foreach (var (texture, picture) in fresh)
            using (picture) texture.Update(0, 0, picture.Width, picture.Height, picture.GetPixelSpan());
        fresh.Clear();
    }

    public Skeleton Skeleton => figure.Skeleton;
    public float Size => size;

    /// <summary>Where a place on the resting figure comes to lie, in the figure's axes.</summary>
    public Vector3 Find(Pose pose, string joint, Vector3 rest) => Vector3.Transform(rest, pose.Solve(Skeleton).Skinning(Skeleton)[Skeleton[joint]]) * size;

    static Vector3 Mirror(Vector3 v) => v with { X = -v.X };

    /// <summary>
    /// Joint numbers go into a byte and vertex numbers into a ushort, so a skeleton may have at
    /// most 256 joints and a mesh at most 65536 vertices. The bind poses only undo a joint's rest
    /// place, as a resting joint has no turn.
    /// </summary>
    static Mesh ToMesh(FigureMesh source, Skeleton skeleton)
    {
        var vertices = source.Mesh.Vertices.ToArray();
        var mesh = new Mesh
        {
            Name = source.Name,
            Positions = [.. vertices.Select(v => Mirror(v.Point))], Normals = [.. vertices.Select(v => Mirror(v.Normal))], Uvs = [.. vertices.Select(v => v.Coord)],
            Tangents = [.. vertices.Select(v => v.Tangent with { X = -v.Tangent.X })], Colors = [.. vertices.Select(v => v.Surface.Packed)],
            BoneWeights = [.. vertices.Select(v => new BoneWeight((byte)v.Weights.J0, (byte)v.Weights.J1, (byte)v.Weights.J2, (byte)v.Weights.J3,
                new(v.Weights.W0, v.Weights.W1, v.Weights.W2, v.Weights.W3)))],
            SubMeshes = [[.. source.Mesh.Triangles.Select(i => (ushort)i)]],
            BindPoses = [.. skeleton.Joints.Select(j => Matrix4x4.CreateTranslation(-Mirror(j.Rest)))],
        };
        mesh.Changed();
        return mesh;
    }

    Material ToMaterial(Paint paint)
    {
        var material = new Material(paint.Shader) { MainTexture = ToTexture(paint.Picture()) };
        foreach (var (name, picture) in paint.Layers) material.SetTexture(name, ToTexture(picture()));
        foreach (var (name, value) in paint.Values) Set(material, name, value);
        return material;
    }

    static void Set(Material material, string name, float[] value)
    {
        // Missing numbers stay zero: [0.5] becomes (0.5, 0, 0, 0). More than four make CopyTo
        // throw.
        var all = new float[4];
        value.CopyTo(all, 0);
        material.SetVector(name, new(all));
    }

    Texture ToTexture(SKBitmap picture)
    {
        var texture = new Texture(picture.Width, picture.Height);
        textures.Add(texture);
        fresh.Add((texture, picture));
        return texture;
    }

    /// <summary>Puts the figure on the stage. Eyes look at the camera unless told otherwise (metres ahead of the head, to her left and up).</summary>
    /// <param name="holds">with what is in her hands</param>
    public SceneObject Enter(Pose pose, Expression face, Vector3 camera, Vector2? look = null, bool holds = true) =>
        Enter(pose.Solve(Skeleton, true), face, camera, look, holds);

    public SceneObject Enter(Bone[] bones, Expression? face = null, Vector3 camera = default, Vector2? look = null, bool holds = true)
    {
        Upload();
        var root = new SceneObject("Actor");
        var places = new Transform[bones.Length];
        // Bones hang straight from the root, not from each other, so each place and turn is the
        // figure's own. Mirroring X keeps X and W of a turn and negates Y and Z. The bones must
        // come in the order of the skeleton's joints, by whose numbers the meshes are weighted.
        for (var i = 0; i < bones.Length; i++)
        {
            places[i] = new SceneObject(Skeleton.Joints[i].Name, root.Transform).Transform;
            var turn = bones[i].Rotation;
            (places[i].LocalPosition, places[i].LocalRotation, places[i].LocalScale) = (Mirror(bones[i].Position) * size, new(turn.X, -turn.Y, -turn.Z, turn.W),
                bones[i].Stretch * bones[i].Size * size);
        }
        // Comes after the loop because it overwrites the places of the eyes.
        if (Skeleton.Has("eye_L")) Gaze(bones, places, camera, look);
        foreach (var (mesh, material) in parts)
        {
            if (!holds && mesh.Name == "things") continue;
            var renderer = new SceneObject("Mesh", root.Transform).AddComponent<SkinnedMeshRenderer>();
            renderer.Mesh = mesh;
            renderer.Bones = places;
            renderer.RootBone = places[0];
            renderer.SharedMaterials = [material];
            if (material.Shader.Name == "Face")
                foreach (var (name, value) in (face ?? Expression.Neutral).Values()) Set(material, name, value);
        }
        return root;
    }

    /// <summary>The eyes' shift in their sockets turns the irises.</summary>
    void Gaze(Bone[] bones, Transform[] places, Vector3 camera, Vector2? look)
    {
        var head = bones[Skeleton["head"]];
        var eyes = head.Position * size + Vector3.Transform(new Vector3(0, 0.105f, 0.1f) * size, head.Rotation);
        var way = Vector3.Transform(camera - eyes, Quaternion.Conjugate(head.Rotation));
        // The floor of 0.2 keeps the quotient finite and its sign right when the camera is beside
        // or behind her.
        var at = look ?? new Vector2(way.X, way.Y) / MathF.Max(way.Z, 0.2f);
        // In millimetres, at most 4 up or down and 6 aside: 0.5 aside gives 4.5, while 1 gives 9
        // and stops at 6. Sideways goes into Z with its sign turned.
        foreach (var eye in (ReadOnlySpan<string>)["eye_L", "eye_R"])
            places[Skeleton[eye]].LocalPosition = new(0, Math.Clamp(at.Y * 7, -4, 4) * 0.001f, -Math.Clamp(at.X * 9, -6, 6) * 0.001f);
    }
}
