/*
 * Turns a figure into the bytes of a GLB file. Write makes one instance for one file, and its
 * constructor does all the building: first AddJoints fills `nodes` and `turns`, then AddMesh runs
 * for each mesh and needs both for its skin. AddMesh writes vertices, triangles and skin, and
 * takes its material from AddMaterial, which stores pictures through AddImage. Joints hold their
 * rest places in the figure's space, and the code converts them to places relative to the parent.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;
using SharpGLTF.Validation;

namespace Tessin.World;

/// <summary>Writes a figure as a glTF binary file: joints below the node JOINT, meshes below GEO.</summary>
sealed class ModelFile
{
    readonly ModelRoot file = ModelRoot.CreateModel();
    readonly Figure figure;
    /// <summary>
    /// Both arrays go by the joint's index in the skeleton, not by its place in a mesh's skin.
    /// </summary>
    readonly Node[] nodes;
    /// <summary>
    /// How a joint is turned at rest, seen from the whole figure and not from its parent; identity
    /// for joints that aren't soft.
    /// </summary>
    readonly Quaternion[] turns;

    ModelFile(Figure figure, float size)
    {
        this.figure = figure;
        (nodes, turns) = (new Node[figure.Skeleton.Joints.Count], new Quaternion[figure.Skeleton.Joints.Count]);
        var scene = file.UseScene("Scene");
        // The size sits on JOINT alone. Skinned vertices follow the joints, so GEO needs no scale.
        AddJoints(Child(scene.CreateNode("JOINT"), default, Quaternion.Identity, size));
        var meshes = scene.CreateNode("GEO");
        foreach (var mesh in figure.Meshes) AddMesh(meshes.CreateNode(mesh.Name), mesh);
    }

    /// <param name="size">scales the whole figure</param>
    public static byte[] Write(Figure figure, float size = 1)
    {
        using var stream = new MemoryStream();
        // Every attribute, index list and picture brings its own bytes, and merging puts them into
        // the one buffer that a GLB holds. Validation is skipped, so wrong data isn't reported
        // here.
        new ModelFile(figure, size).file.WriteGLB(stream, new() { MergeBuffers = true, Validation = ValidationMode.Skip });
        return stream.ToArray();
    }

    static Node Child(Node node, Vector3 place, Quaternion turn, float size)
    {
        node.LocalTransform = new AffineTransform(new Vector3(size), turn, place);
        return node;
    }

    /// <summary>
    /// A parent has to stand before its children in the list, as its node and turn are read here. A
    /// negative parent marks a joint that hangs directly on JOINT.
    /// </summary>
    void AddJoints(Node top)
    {
        var joints = figure.Skeleton.Joints;
        for (var i = 0; i < joints.Count; i++)
        {
            var (name, parent, rest) = joints[i];
            turns[i] = IsSoft(name) ? Towards(rest, joints, i) : Quaternion.Identity;
            var (above, turn, from) = parent < 0 ? (top, Quaternion.Identity, Vector3.Zero) : (nodes[parent], turns[parent], joints[parent].Rest);
            // For a unit quaternion the conjugate is the inverse. It takes the step from parent to
            // child into the parent's own axes: below a parent that points straight down, a step
            // of (0, -0.1, 0) becomes (0, 0.1, 0).
            var back = Quaternion.Conjugate(turn);
            // The parent's turn times this local one gives turns[i] again. The head's scale passes
            // on to what hangs on it, such as hair and eyes.
            nodes[i] = Child(above.CreateNode(name), Vector3.Transform(rest - from, back), Quaternion.Normalize(back * turns[i]),
                name == "head" ? PoseSolver.HeadSize : 1);
        }
        // A soft joint points at the next one; the last needs something to point at.
        for (var i = 0; i < joints.Count; i++)
            if (IsSoft(joints[i].Name) && !joints.Exists(j => j.Parent == i))
                Child(nodes[i].CreateNode(joints[i].Name + "_tip"), new(0, Vector3.Distance(joints[i].Rest, joints[joints[i].Parent].Rest), 0), Quaternion.Identity, 1);
    }

    /// <summary>
    /// FigureTemplates finds its swinging chains by the same three beginnings, so a new kind of
    /// soft joint has to be added in both places.
    /// </summary>
    public static bool IsSoft(string joint) => joint.StartsWith("hair_", StringComparison.Ordinal) || joint.StartsWith("skirt", StringComparison.Ordinal)
        || joint.StartsWith("sleeve", StringComparison.Ordinal);

    /// <summary>Turns a soft joint so that its own y axis points at the next one.</summary>
    static Quaternion Towards(Vector3 rest, List<Joint> joints, int i)
    {
        // Where a joint branches, the first child in the list decides.
        var next = joints.FindIndex(j => j.Parent == i);
        // The last joint goes on in the direction from its parent, so a soft joint without a child
        // must have a parent. Two joints in the same place would give no direction to normalize.
        var way = Vector3.Normalize(next >= 0 ? joints[next].Rest - rest : rest - joints[joints[i].Parent].Rest);
        // From +y the short way round.
        var d = way.Y;
        // Cross product and 1 + d make the quaternion of the half angle: for a way of (1, 0, 0) it
        // is (0, 0, -1, 1) before normalizing, a quarter turn that takes +y to +x. Straight down
        // both parts shrink to nothing, so a half turn about x stands in.
        return d < -0.9999f ? Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI) : Quaternion.Normalize(new(Vector3.Cross(Vector3.UnitY, way), 1 + d));
    }

    void AddMesh(Node node, FigureMesh part)
    {
        var vertices = part.Mesh.Vertices;
        // Only the joints that the mesh follows; the eyes belong to the face, whose shader reads them.
        var used = new List<int>();
        foreach (ref readonly var v in vertices)
            foreach (var (joint, weight) in (ReadOnlySpan<(int, float)>)[(v.Weights.J0, v.Weights.W0), (v.Weights.J1, v.Weights.W1), (v.Weights.J2, v.Weights.W2),
                (v.Weights.J3, v.Weights.W3)])
                if (weight > 0 && !used.Contains(joint)) used.Add(joint);
        // They follow the weighted joints, left before right, and no vertex needs a weight on them
        // to have them in the skin.
        if (part.Paint.Shader == "Face") used.AddRange([figure.Skeleton["eye_L"], figure.Skeleton["eye_R"]]);

        var mesh = file.CreateMesh(part.Name);
        var primitive = mesh.CreatePrimitive();
        Set("POSITION", 12, v => v.Point, DimensionType.VEC3);
        Set("NORMAL", 12, v => v.Normal, DimensionType.VEC3);
        Set("TANGENT", 16, v => v.Tangent, DimensionType.VEC4);
        Set("TEXCOORD_0", 8, v => v.Coord, DimensionType.VEC2);
        Set("COLOR_0", 4, v => v.Surface.Packed, DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true);
        // An index has one byte, so a mesh can follow 256 joints at most.
        Set("JOINTS_0", 4, v => Places(v.Weights), DimensionType.VEC4, EncodingType.UNSIGNED_BYTE);
        Set("WEIGHTS_0", 16, v => new Vector4(v.Weights.W0, v.Weights.W1, v.Weights.W2, v.Weights.W3), DimensionType.VEC4);
        // Indices are cut to 16 bits: 65536 would become 0 and tear the mesh, so a part needs
        // fewer vertices than that.
        var indices = part.Mesh.Triangles.Select(i => (ushort)i).ToArray();
        var accessor = file.CreateAccessor();
        accessor.SetIndexData(file.UseBufferView(MemoryMarshal.AsBytes<ushort>(indices).ToArray(), 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, indices.Length,
            IndexEncodingType.UNSIGNED_SHORT);
        primitive.SetIndexAccessor(accessor);
        primitive.DrawPrimitiveType = PrimitiveType.TRIANGLES;
        primitive.Material = AddMaterial(part.Name, part.Paint);

        var skin = file.CreateSkin(part.Name);
        // This undoes the rest pose: first the joint's place is taken off, then its turn. The
        // sizes of figure and head are left out on purpose of the matrix, which is what makes the
        // mesh grow with its joints. The order has to be that of `used`, because the vertices name
        // joints by it.
        skin.BindJoints([.. used.Select(j => (nodes[j], Matrix4x4.CreateTranslation(-figure.Skeleton.Joints[j]
            .Rest) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(turns[j]))))]);
        (node.Mesh, node.Skin) = (mesh, skin);

        uint Places(in Weights w)
        {
            // With `used` = [7, 3, 12], a vertex on joints 3 and 12 gets 1 | 2 << 8 = 513. Slots
            // without weight are written as 0, since their joint may not be in the list.
            uint Place(int joint, float weight) => weight > 0 ? (uint)used.IndexOf(joint) : 0;
            return Place(w.J0, w.W0) | Place(w.J1, w.W1) << 8 | Place(w.J2, w.W2) << 16 | Place(w.J3, w.W3) << 24;
        }

        // The values are copied as raw bytes, so `size` must be the size of T and fit the
        // dimension and encoding: 12 for three floats, 4 for four packed bytes.
        void Set<T>(string name, int size, Func<Vertex, T> value, DimensionType dimension, EncodingType encoding = EncodingType.FLOAT, bool normalized = false) where T
            : unmanaged
        {
            var all = part.Mesh.Vertices;
            var data = new T[all.Length];
            for (var i = 0; i < data.Length; i++) data[i] = value(all[i]);
            var target = file.CreateAccessor();
            target.SetVertexData(file.UseBufferView(MemoryMarshal.AsBytes<T>(data).ToArray(), 0, null, size, BufferMode.ARRAY_BUFFER), 0, data.Length,
                new AttributeFormat(dimension, encoding, normalized));
            primitive.SetVertexAccessor(name, target);
        }
    }

    Material AddMaterial(string name, Paint paint)
    {
        var material = file.CreateMaterial(name);
        material.InitializePBRMetallicRoughness();
        // Only this picture is bound the glTF way. The layers are found through the extras, by the
        // index of their image in the file: in the first material the base picture is image 0 and
        // the first layer image 1.
        material.FindChannel("BaseColor")!.Value.SetTexture(0, AddImage(name, paint.Picture()));
        material.Extras = new JsonObject
        {
            ["shader"] = paint.Shader,
            ["textures"] = new JsonObject(paint.Layers.Select(l => KeyValuePair.Create(l.Key, (JsonNode?)AddImage(l.Key, l.Value()).LogicalIndex))),
            ["values"] = new JsonObject(paint.Values.Select(v => KeyValuePair.Create(v.Key, (JsonNode?)new JsonArray([.. v.Value.Select(n => (JsonNode)n)])))),
        };
        return material;
    }

    /// <summary>
    /// Takes over the picture and disposes it, so it must not be one that is used elsewhere. ToPng
    /// also rounds its colours in place before encoding: with full alpha, 101 becomes 102. That
    /// holds for layers, too, so they can't rely on the lowest bit of a colour.
    /// </summary>
    Image AddImage(string name, SkiaSharp.SKBitmap picture)
    {
        using (picture)
        {
            var image = file.CreateImage(name);
            image.Content = new MemoryImage(picture.ToPng());
            return image;
        }
    }
}
