/*
 * Checks single figures after a trip through ModelFile and the engine's loader. Joints loads a
 * written model and indexes its joints by name, so the first test can hold head against body for
 * each costume and then look over the meshes of both. The second packs one monster model and a
 * template for each size into a bundle and measures what comes out. Dispose ends the loop after
 * each test.
 */
using System.Numerics;
using Engine;

namespace Tessin.World.Tests;

/// <summary>Figures as the game gets them: written to a file and read by the engine.</summary>
[Collection("stage")]
public sealed class FigureTests : IDisposable
{
    static readonly Quality coarse = new(1, 0.1f, 0.25f);

    public void Dispose() => Loop.End();

    public static IEnumerable<object[]> Costumes => from id in Cast.Ids from no in Cast.Get(id).Costumes.Keys select (object[])[id, no];

    /// <summary>
    /// ToDictionary throws when two joints below JOINT share a name, so unique names are checked
    /// along the way.
    /// </summary>
    static Dictionary<string, Transform> Joints(byte[] file, out SceneObject figure)
    {
        figure = Model.Load(file, "figure").Instantiate("figure");
        return figure.Transform.Find("JOINT")!.Subtree().ToDictionary(t => t.SceneObject.Name);
    }

    [Theory, MemberData(nameof(Costumes))]
    public void HeadAndBodyFitTogether(int id, int no)
    {
        var heroine = Cast.Get(id);
        var head = Joints(ModelFile.Write(heroine.MakeHead(no, coarse)), out var headFigure);
        var body = Joints(ModelFile.Write(heroine.MakeBody(no, coarse)), out var bodyFigure);

        // Joints of the same name stand in the same place, and each further one hangs on a joint that the other knows or that comes with it.
        foreach (var (name, joint) in body)
        {
            if (head.TryGetValue(name, out var same)) Assert.True(Vector3.Distance(same.Position, joint.Position) < 1e-4f, name);
            else Assert.True(head.ContainsKey(joint.Parent!.SceneObject.Name) || body.ContainsKey(joint.Parent.SceneObject.Name), name);
        }
        // Hair moves in the head alone, skirts in the body alone.
        Assert.DoesNotContain(head.Keys, n => n.StartsWith("skirt"));
        Assert.DoesNotContain(body.Keys, n => n.StartsWith("hair_"));
        foreach (var renderer in headFigure.Transform.Subtree().Concat(bodyFigure.Transform.Subtree()).Select(t => t.GetComponent<SkinnedMeshRenderer>()).OfType<SkinnedMeshRenderer>())
        {
            var mesh = renderer.Mesh!;
            // A squared length is finite only if no coordinate is NaN or infinite. Heights must
            // lie between 1 cm below the ground and 1.7 m.
            Assert.All(mesh.Positions, p => Assert.True(float.IsFinite(p.LengthSquared()) && p.Y is > -0.01f and < 1.7f));
            // These are squared lengths: 0.98 to 1.02 allows about one percent off unit length.
            Assert.All(mesh.Normals, n => Assert.InRange(n.LengthSquared(), 0.98f, 1.02f));
            Assert.All(mesh.BoneWeights, w => Assert.InRange(w.Weights.X + w.Weights.Y + w.Weights.Z + w.Weights.W, 0.999f, 1.001f));
            Assert.All(renderer.Bones, Assert.NotNull);
        }
    }

    [Fact]
    public void MonstersComeInThreeSizes()
    {
        string path = Path.GetTempFileName();
        ComponentTypes.Register(typeof(ModelDetailProfile).Assembly);
        var monster = Bestiary.Get(5);
        var writer = new BundleWriter("fox");
        writer.AddFile("body.glb", ModelFile.Write(monster.Build(1, coarse)));
        // The templates share the one body.glb; DressMonster gets the height that the loaded model
        // must show.
        foreach (var (name, height) in Monster.Sizes) writer.AddTemplate(name, root => FigureTemplates.DressMonster(root, monster, height), "body.glb");
        writer.Write(path);
        var bundle = Bundle.Open(path);
        foreach (var (name, height) in Monster.Sizes)
        {
            var model = bundle.Load<Template>(name)!.Instantiate();
            var profile = model.GetComponent<ModelDetailProfile>()!;
            // The anchor stands just above the head that is seen.
            Assert.Equal(height, monster.Height * model.Transform.FindDeep("root")!.WorldScale.Y, 3);
            // The anchor stands 8 percent above the height, so at 1.08 for a height of 1, compared
            // to three decimals.
            Assert.Equal(height * 1.08f, profile.EffectPositionHeadUP!.Position.Y, 3);
            model.Destroy();
        }
        bundle.Close();
        File.Delete(path);
    }
}
