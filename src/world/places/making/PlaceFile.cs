/*
 * Turns a finished Site into the bytes of a GLB file. Write makes one PlaceFile, whose constructor
 * fills the model: first the wind nodes, then through Add a mesh, a material and a node for each
 * layer that has triangles. Paint picks the picture and notes shader and haze for the reader,
 * while Use lets layers share pictures. X is mirrored on the way out, in points and pivots alike,
 * and the triangles are turned to match.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;
using SharpGLTF.Validation;

namespace Tessin.World;

/// <summary>Writes a place as a glTF binary file: a node for each layer, and one for each wind.</summary>
sealed class PlaceFile
{
    readonly ModelRoot file = ModelRoot.CreateModel();
    readonly Site site;
    readonly SharpGLTF.Schema2.Scene scene;
    readonly Node[] winds;
    readonly Dictionary<string, Image> images = [];

    PlaceFile(Site site)
    {
        this.site = site;
        scene = file.UseScene("Scene");
        // What the others hang on never moves.
        var still = scene.CreateNode("winds");
        // The order counts: a joint's number is its place here, 0 for the still node and 1 onwards
        // for the winds. The names are those the Wind clip moves.
        winds = [still, .. Enumerable.Range(1, Site.Winds).Select(i => still.CreateNode($"wind{i}"))];
        // A layer exists as soon as someone asks the site for it, so some may be empty.
        foreach (var layer in site.Layers.Where(l => l.Surfaces.Triangles.Count > 0)) Add(layer);
    }

    public static byte[] Write(Site site)
    {
        using var stream = new MemoryStream();
        new PlaceFile(site).file.WriteGLB(stream, new() { MergeBuffers = true, Validation = ValidationMode.Skip });
        return stream.ToArray();
    }

    void Add(Layer layer)
    {
        // The renderer begins with what is nearest, by the middle of each mesh. A lone point far ahead puts the ground behind all
        // that stands on it, so that no pixel is painted twice.
        Corner[] corners = layer.Finish is Finish.Tiled or Finish.Solid
            ? [.. layer.Surfaces.Corners, new() { Point = new(0, 0, layer.Finish == Finish.Tiled ? 700 : 300) }] : layer.Surfaces.Corners.ToArray();
        var mesh = file.CreateMesh(layer.Name);
        var primitive = mesh.CreatePrimitive();
        // The number is the bytes from one corner to the next and must equal the size of the
        // value, here three floats. The pivot is taken off here and given back by the node, so
        // that the node turns around it.
        Set("POSITION", 12, c => Mirror(c.Point - layer.Pivot), DimensionType.VEC3);
        Set("TEXCOORD_0", 8, c => c.Coord, DimensionType.VEC2);
        Set("COLOR_0", 4, c => c.Color, DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true);
        // Only two-sided layers without a pivot are bent by the winds; one with a pivot moves as a
        // whole.
        var sways = layer.Finish == Finish.TwoSided && layer.Pivot == default;
        if (sways)
        {
            // The lowest byte stays 0, the still node, and the second names the wind: wind 2 gives
            // joints 0, 3, 0, 0.
            Set("JOINTS_0", 4, c => (uint)(c.Sway.Wind + 1) << 8, DimensionType.VEC4, EncodingType.UNSIGNED_BYTE);
            // The still node gets what the wind leaves, so the two make exactly 255. A share of
            // 0.25 gives 64 and 191.
            Set("WEIGHTS_0", 4, c => (uint)(255 - Byte(c.Sway.Share)) | (uint)Byte(c.Sway.Share) << 8, DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true);
        }
        // Mirrored as all figures are, so the triangles turn around.
        var triangles = layer.Surfaces.Triangles;
        var indices = new ushort[triangles.Count];
        // Swaps the second and third corner of each triangle: 0, 1, 2 becomes 0, 2, 1. Without it
        // the mirrored surfaces would face the wrong way. A corner number above 65535 throws
        // instead of wrapping round.
        for (var i = 0; i < indices.Length; i++) indices[i] = checked((ushort)triangles[i % 3 == 0 ? i : i % 3 == 1 ? i + 1 : i - 1]);
        var accessor = file.CreateAccessor();
        accessor.SetIndexData(file.UseBufferView(MemoryMarshal.AsBytes<ushort>(indices).ToArray(), 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, indices.Length,
            IndexEncodingType.UNSIGNED_SHORT);
        primitive.SetIndexAccessor(accessor);
        primitive.DrawPrimitiveType = PrimitiveType.TRIANGLES;
        primitive.Material = Paint(layer);

        var node = scene.CreateNode(layer.Name);
        node.Mesh = mesh;
        node.LocalTransform = new AffineTransform(Vector3.One, Quaternion.Identity, Mirror(layer.Pivot));
        // Far ahead of all else, so that it is drawn last.
        if (layer.Finish == Finish.Sky) node.LocalTransform = new AffineTransform(new Vector3(4000), Quaternion.Identity, new(0, 0, 1000));
        if (!sways) return;
        node.Skin = file.CreateSkin(layer.Name);
        // Identity will do because the winds rest at the origin.
        node.Skin.BindJoints([.. winds.Select(w => (w, Matrix4x4.Identity))]);

        static Vector3 Mirror(Vector3 v) => v with { X = -v.X };
        static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);

        void Set<T>(string name, int size, Func<Corner, T> value, DimensionType dimension, EncodingType encoding = EncodingType.FLOAT, bool normalized = false)
            where T : unmanaged
        {
            var target = file.CreateAccessor();
            target.SetVertexData(file.UseBufferView(MemoryMarshal.AsBytes<T>(Array.ConvertAll(corners, c => value(c))).ToArray(), 0, null, size,
                BufferMode.ARRAY_BUFFER), 0,
                corners.Length, new AttributeFormat(dimension, encoding, normalized));
            primitive.SetVertexAccessor(name, target);
        }
    }

    SharpGLTF.Schema2.Material Paint(Layer layer)
    {
        var material = file.CreateMaterial(layer.Name);
        material.InitializePBRMetallicRoughness();
        material.DoubleSided = layer.Finish is Finish.TwoSided or Finish.Veil or Finish.Glow;
        // Veils and glows need their transparency, which PNG keeps and JPEG can't hold.
        var image = layer.Finish switch
        {
            Finish.Tiled => Use("ground", () => site.Ground.ToJpeg()),
            Finish.Sky => Use("sky", () => site.Sky.ToJpeg(98)),
            Finish.Veil or Finish.Glow => Use("veils", () => site.Veils.Paint().ToPng()),
            _ => Use("paints", () => site.Paints.Paint().ToJpeg()),
        };
        // The ground's coordinates run past 1 and have to repeat. Elsewhere clamping stops the
        // opposite edge from bleeding in.
        var wrap = layer.Finish == Finish.Tiled ? TextureWrapMode.REPEAT : TextureWrapMode.CLAMP_TO_EDGE;
        material.FindChannel("BaseColor")!.Value.SetTexture(0, image, null, wrap, wrap, TextureMipMapFilter.LINEAR_MIPMAP_LINEAR, TextureInterpolationFilter.LINEAR);
        var light = site.Light;
        var haze = Daylight.Parts(light.Haze);
        // glTF's material has no fields for these, so they travel as extras. The reader must know
        // the names; the haze's fourth number is its most.
        material.Extras = new JsonObject
        {
            ["shader"] = layer.Finish switch { Finish.Veil => "Transparent", Finish.Glow => "Additive", Finish.Sky => "Sky", _ => "Scenery" },
            ["values"] = new JsonObject
            {
                ["_Haze"] = new JsonArray(haze.X, haze.Y, haze.Z, light.HazeMost), ["_HazeRange"] = new JsonArray(light.HazeFrom,
                light.HazeHalf)
            },
        };
        return material;
    }

    Image Use(string name, Func<byte[]> picture)
    {
        // The picture is made only for the first layer that asks, so a name must stand for one
        // picture.
        if (images.TryGetValue(name, out var image)) return image;
        image = images[name] = file.CreateImage(name);
        image.Content = new MemoryImage(picture());
        return image;
    }
}
