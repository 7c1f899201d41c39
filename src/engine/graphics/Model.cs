/*
 * Turns a glTF file into a flat list of parts and builds trees of scene objects from it. `Load`
 * parses the bytes and lets `Read` collect materials, skins, meshes, nodes and clips;
 * `Instantiate` then walks the parts as often as wanted without touching the file again. Parents,
 * joints and skeleton roots are all indices into `parts`, so the order of that list must not
 * change after reading. Instances share the meshes of the model.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>
/// A model file (glTF binary), read once and put on the stage many times. glTF counts x to the figure's left, the game to
/// the right, so everything is mirrored here.
/// </summary>
public sealed class Model
{
    /// <summary>
    /// A parent stands before its children, which `Instantiate` relies on.
    /// </summary>
    readonly List<Part> parts = [];
    /// <summary>
    /// By the image's index in the file, so that materials with the same image share one texture.
    /// </summary>
    readonly Dictionary<int, Texture> textures = [];
    /// <summary>
    /// In the file's order, because `Part.Skin` is the skin's index there.
    /// </summary>
    readonly List<Skeleton> skins = [];

    /// <summary>
    /// A `Parent` of -1 hangs directly below the new root, and a `Skin` of -1 means no bones.
    /// `Materials` has one entry for each submesh, in the same order.
    /// </summary>
    sealed record Part(string Name, int Parent, Vector3 Position, Quaternion Rotation, Vector3 Scale, Mesh? Mesh, Material[] Materials, int Skin);

    /// <summary>
    /// Both are indices into `parts`. The order of `Joints` is the one in which vertices number
    /// their bones.
    /// </summary>
    sealed record Skeleton(int[] Joints, int Root);

    Model(string name) => Name = name;

    public string Name { get; }

    /// <summary>The animations that the file brings.</summary>
    public List<AnimationClip> Clips { get; } = [];

    public static Model Load(byte[] glb, string name)
    {
        try
        {
            var file = ModelRoot.ReadGLB(new MemoryStream(glb), new() { Validation = SharpGLTF.Validation.ValidationMode.TryFix });
            var model = new Model(name);
            model.Read(file);
            // A worker thread has time to unpack the pictures; else the first drawing does it.
            if (Gpu.Ready && !MainThread.IsCurrent)
                foreach (var texture in model.textures.Values) texture.Prepare();
            return model;
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            // The limits checked in `ReadMesh` and faulty references within the file end here too,
            // so callers meet one kind of exception with the model's name. Only running out of
            // memory passes unchanged.
            throw new InvalidDataException($"The model '{name}' is damaged: {error.Message}", error);
        }
    }

    /// <summary>A copy of the whole tree below a new root object.</summary>
    public SceneObject Instantiate(string name, Transform? parent = null)
    {
        var root = new SceneObject(name, parent);
        var places = new Transform[parts.Count];
        for (var i = 0; i < places.Length; i++)
        {
            var part = parts[i];
            places[i] = new SceneObject(part.Name, part.Parent < 0 ? root.Transform : places[part.Parent]).Transform;
            (places[i].LocalPosition, places[i].LocalRotation, places[i].LocalScale) = (part.Position, part.Rotation, part.Scale);
        }
        // Renderers need a second round: a skin may name joints that come later in the list than
        // the mesh, and their transforms must exist by then.
        for (var i = 0; i < places.Length; i++)
        {
            if (parts[i].Mesh is not { } mesh) continue;
            var renderer = parts[i].Skin < 0 ? places[i].SceneObject.AddComponent<MeshRenderer>() : AddSkinned(places[i].SceneObject, skins[parts[i].Skin], places);
            renderer.Mesh = mesh;
            // The same array is handed over for each instance, so take a `Material.Copy` before
            // changing one figure alone.
            renderer.SharedMaterials = parts[i].Materials;
        }
        return root;
    }

    static SkinnedMeshRenderer AddSkinned(SceneObject o, Skeleton skin, Transform[] places)
    {
        var renderer = o.AddComponent<SkinnedMeshRenderer>();
        renderer.Bones = [.. skin.Joints.Select(j => places[j])];
        renderer.RootBone = places[skin.Root];
        return renderer;
    }

    void Read(ModelRoot file)
    {
        // Parents come before their children, whatever the file's order.
        var order = file.DefaultScene.VisualChildren.SelectMany(SharpGLTF.Schema2.Node.Flatten).ToList();
        // Only nodes of the default scene get an index. A skin with a joint outside of it fails at
        // the lookup below, and so does the loading.
        var places = order.Select((node, i) => (node, i)).ToDictionary(p => p.node, p => p.i);
        var materials = file.LogicalMaterials.Select(m => ReadMaterial(m, file)).ToArray();
        var meshes = new Dictionary<SharpGLTF.Schema2.Mesh, Mesh>();
        // A skin that names no skeleton takes its first joint as the root.
        foreach (var skin in file.LogicalSkins)
            skins.Add(new([.. skin.Joints.Select(j => places[j])], places[skin.Skeleton ?? skin.Joints[0]]));
        foreach (var node in order)
        {
            Mesh? mesh = null;
            // Nodes with the same mesh share one `Mesh`, whose bind poses come from the skin of
            // the first such node.
            if (node.Mesh != null && !meshes.TryGetValue(node.Mesh, out mesh)) meshes[node.Mesh] = mesh = ReadMesh(node.Mesh, node.Skin);
            // The scale needs no mirroring: turning x round before and after a scaling cancels
            // out.
            var place = node.LocalTransform.GetDecomposed();
            parts.Add(new(node.Name ?? $"node{places[node]}", node.VisualParent == null ? -1 : places[node.VisualParent], Mirror(place.Translation), Mirror(place.Rotation), place.Scale,
                mesh, [.. node.Mesh?.Primitives.Select(p => p.Material == null ? new Material("Unlit") : materials[p.Material.LogicalIndex]) ?? []], node.Skin?.LogicalIndex ?? -1));
        }
        foreach (var animation in file.LogicalAnimations) Clips.Add(ReadClip(animation));
    }

    Texture ReadTexture(SharpGLTF.Schema2.Image image, TextureSampler? sampler = null)
    {
        // `Filter` and the name are set at the first use; later uses get the same object.
        if (!textures.TryGetValue(image.LogicalIndex, out var texture))
            textures[image.LogicalIndex] = texture = new(image.Content.Content.ToArray(), $"{Name}/{image.Name ?? image.LogicalIndex.ToString()}") { Filter = TextureFilter.Mipmaps };
        // The horizontal mode decides for both directions. Since the texture is shared, one
        // material that repeats it makes it repeat for the others too.
        if (sampler?.WrapS == TextureWrapMode.REPEAT) texture.Wrap = TextureWrap.Repeat;
        return texture;
    }

    /// <summary>
    /// The file's extras may name a shader, textures by image index and values by property. They
    /// are applied after the base colour and so win over it; `Material` ignores properties that its
    /// shader lacks.
    /// </summary>
    Material ReadMaterial(SharpGLTF.Schema2.Material source, ModelRoot file)
    {
        var extras = source.Extras as JsonObject;
        var material = new Material(extras?["shader"]?.GetValue<string>() ?? "Toon") { Name = source.Name ?? "", TwoSided = source.DoubleSided };
        if (source.FindChannel("BaseColor") is { } channel)
        {
            var color = channel.Color;
            material.Color = new(color.X, color.Y, color.Z, color.W);
            if (channel.Texture?.PrimaryImage is { } image) material.MainTexture = ReadTexture(image, channel.TextureSampler);
        }
        foreach (var (property, image) in extras?["textures"] as JsonObject ?? []) material.SetTexture(property, ReadTexture(file.LogicalImages[image!.GetValue<int>()]));
        foreach (var (property, value) in extras?["values"] as JsonObject ?? [])
        {
            var numbers = value is JsonArray list ? [.. list.Select(n => n!.GetValue<float>())] : new[] { value!.GetValue<float>() };
            // Missing components become 0 and surplus ones are cut: a single 0.5 gives (0.5, 0, 0,
            // 0), of which `GetFloat` reads the first.
            Array.Resize(ref numbers, 4);
            material.SetVector(property, new(numbers));
        }
        return material;
    }

    /// <summary>
    /// Joins the primitives into one list of vertices and makes a submesh of each. Where normals,
    /// uvs, tangents or colours are missing, defaults fill the gap, so that these lists stay as
    /// long as the positions.
    /// </summary>
    static Mesh ReadMesh(SharpGLTF.Schema2.Mesh source, Skin? skin)
    {
        var positions = new List<Vector3>();
        var normals = new List<Vector3>();
        var uvs = new List<Vector2>();
        var tangents = new List<Vector4>();
        var colors = new List<uint>();
        var weights = new List<BoneWeight>();
        var subMeshes = new List<ushort[]>();
        var names = (source.Extras as JsonObject)?["targetNames"] as JsonArray;
        // The first primitive decides how many morphs there are; the others must have at least as
        // many.
        var morphs = Enumerable.Range(0, source.Primitives.FirstOrDefault()?.MorphTargetsCount ?? 0).Select(_ => new List<Vector3>()).ToArray();
        foreach (var primitive in source.Primitives)
        {
            var first = positions.Count;
            var points = primitive.GetVertexAccessor("POSITION").AsVector3Array();
            positions.AddRange(points.Select(Mirror));
            // Indices are 16 bits wide, so 65,535 is the last vertex they can reach.
            if (positions.Count > ushort.MaxValue + 1) throw new InvalidDataException($"'{source.Name}' has more than 65,536 vertices.");
            normals.AddRange(primitive.GetVertexAccessor("NORMAL")?.AsVector3Array().Select(Mirror) ?? Enumerable.Repeat(Vector3.UnitY, points.Count));
            uvs.AddRange(primitive.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array() ?? Enumerable.Repeat(Vector2.Zero, points.Count));
            // The default has w = 0, so it doesn't count as a direction for the outline.
            tangents.AddRange(primitive.GetVertexAccessor("TANGENT")?.AsVector4Array().Select(t => t with { X = -t.X }) ?? Enumerable.Repeat(Vector4.UnitX, points.Count));
            colors.AddRange(primitive.GetVertexAccessor("COLOR_0")?.AsColorArray(1).Select(Pack) ?? Enumerable.Repeat(uint.MaxValue, points.Count));
            var joints = primitive.GetVertexAccessor("JOINTS_0")?.AsVector4Array();
            if (joints != null)
                foreach (var (joint, weight) in joints.Zip(primitive.GetVertexAccessor("WEIGHTS_0").AsVector4Array()))
                    weights.Add(new((byte)joint.X, (byte)joint.Y, (byte)joint.Z, (byte)joint.W, weight));
            for (var i = 0; i < morphs.Length; i++)
                morphs[i].AddRange(primitive.GetMorphTargetAccessors(i)["POSITION"].AsVector3Array().Select(Mirror));
            // Each primitive counts its vertices from 0. If 100 came before, its triangle 0, 1, 2
            // becomes 100, 101, 102. The corners keep their order although mirroring reverses the
            // winding.
            subMeshes.Add([.. primitive.GetTriangleIndices().SelectMany(t => (int[])[t.A, t.B, t.C]).Select(i => (ushort)(i + first))]);
        }
        if (skin?.JointsCount > SkinnedMeshRenderer.MostBones)
            throw new InvalidDataException($"'{source.Name}' has {skin.JointsCount} bones; there is room for {SkinnedMeshRenderer.MostBones}.");
        var mesh = new Mesh
        {
            Name = source.Name ?? "", Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Tangents = [.. tangents], Colors = [.. colors],
            BoneWeights = [.. weights], SubMeshes = [.. subMeshes], BindPoses = [.. skin?.InverseBindMatrices.Select(Mirror) ?? []],
            Morphs = [.. morphs.Select((m, i) => new Morph(names?[i]?.GetValue<string>() ?? $"{i}", [.. m]))],
        };
        // Works out the bounds, without which `Reach` would report a radius of 0.
        mesh.Changed();
        return mesh;
    }

    /// <summary>
    /// A channel moves one property of one node, so at most one of the three samplers exists.
    /// Channels for morph weights leave no track.
    /// </summary>
    static AnimationClip ReadClip(Animation animation)
    {
        var clip = new AnimationClip { Name = animation.Name ?? "", Length = animation.Duration };
        foreach (var channel in animation.Channels)
        {
            var node = channel.TargetNode.Name;
            if (channel.GetRotationSampler() is { } turns) Add(TrackKind.Rotation, Keys(turns), q => Mirror(q).AsVector4(), 4);
            if (channel.GetTranslationSampler() is { } moves) Add(TrackKind.Position, Keys(moves), v => new(Mirror(v), 0), 3);
            if (channel.GetScaleSampler() is { } sizes) Add(TrackKind.Scale, Keys(sizes), v => new(v, 0), 3);

            // Values lie flat, `width` numbers for each key: two position keys give two times and
            // six values.
            void Add<T>(TrackKind kind, IEnumerable<(float Time, T Value)> keys, Func<T, Vector4> convert, int width)
            {
                var all = keys.ToList();
                clip.Tracks.Add(new()
                {
                    Node = node, Kind = kind, Times = [.. all.Select(k => k.Time)],
                    Values = [.. all.SelectMany(k => { var v = convert(k.Value); return MemoryMarshal.CreateReadOnlySpan(ref v.X, width).ToArray(); })],
                });
            }
        }
        return clip;

        // Of a cubic key only the value is kept, without its tangents.
        static IEnumerable<(float, T)> Keys<T>(IAnimationSampler<T> sampler) =>
            sampler.InterpolationMode == AnimationInterpolationMode.CUBICSPLINE ? sampler.GetCubicKeys().Select(k => (k.Key, k.Value.Value)) : sampler.GetLinearKeys();
    }

    static Vector3 Mirror(Vector3 v) => v with { X = -v.X };
    /// <summary>
    /// Mirroring x reverses turns about y and z but not about x: (0, 0.7, 0, 0.7) becomes (0, -0.7,
    /// 0, 0.7).
    /// </summary>
    static Quaternion Mirror(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);

    /// <summary>
    /// Mirrors before and after the matrix, which negates the first row and column; M11 would be
    /// negated twice and so stays. `m` is a copy, so the caller's matrix is untouched.
    /// </summary>
    static Matrix4x4 Mirror(Matrix4x4 m)
    {
        m.M12 = -m.M12;
        m.M13 = -m.M13;
        m.M14 = -m.M14;
        m.M21 = -m.M21;
        m.M31 = -m.M31;
        m.M41 = -m.M41;
        return m;
    }

    /// <summary>
    /// Red goes into the lowest byte, alpha into the highest: opaque red is 0xFF0000FF. Adding a
    /// half makes the cast round, so 0.5 becomes 128; clamping first keeps the bytes from
    /// overflowing.
    /// </summary>
    static uint Pack(Vector4 color)
    {
        var c = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)(byte)c.X | (uint)(byte)c.Y << 8 | (uint)(byte)c.Z << 16 | (uint)(byte)c.W << 24;
    }
}
