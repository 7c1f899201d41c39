/*
 * Checks places in two ways: as made geometry, for size and for free room in the middle, and as
 * built bundles that are loaded into a running scene. The second way writes to a temporary folder
 * of the test's own, since xUnit makes a new instance for each test.
 */
using Engine;

namespace Tessin.World.Tests;

/// <summary>Places are looked at in the sheets; what the eye can't see is tested here.</summary>
[Collection("stage")]
public sealed class PlaceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("places").FullName;

    public void Dispose()
    {
        // The loop ends before the folder goes, as the scene was loaded from files in it.
        Loop.End();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Every_place_is_light_and_leaves_room_for_fighters_and_camera()
    {
        foreach (var place in PlaceSteps.All)
        {
            var site = place.Make();
            Assert.True(site.Triangles <= 25_000, $"{place.Name} has {site.Triangles} triangles.");
            Assert.InRange(PlaceFile.Write(site).Length, 1, 2_000_000);
            // Field 1 must keep the limits of size above, but is excused from leaving room.
            if (place.Field == 1) continue;
            // Looks at corner points of solid layers alone: one at (0.5, 1, 0) is in the way, one
            // at (0.5, 0.2, 0) is low enough to stay.
            var solid = site.Layers.Where(l => l.Finish is Finish.Solid or Finish.TwoSided).SelectMany(l => l.Surfaces.Corners.ToArray()).Select(c => c.Point)
                .Where(p => MathF.Abs(p.X) < 0.9f && p.Y is > 0.35f and < 3 && p.Z is > -10 and < 5.4f);
            Assert.True(!solid.Any(), $"In {place.Name} something stands at {solid.FirstOrDefault()}.");
        }
    }

    [Fact]
    public void A_scene_takes_its_model_and_its_pictures_from_the_bundles_beside_it()
    {
        new Builder(folder, [PlaceSteps.Steps.First(s => s.Name == "field 1")]).Run();
        var home = Path.Combine(folder, "assets/personal/fields/0001");
        // The bundles are opened before the scene is loaded, and stay open until the checks are
        // done.
        List<Bundle> bundles = [.. new[] { "models", "textures", "field0001_02" }.Select(name => Bundle.Open(Path.Combine(home, name)))];
        Scenes.Load("Field0001_02");
        var root = Assert.Single(Scenes.Current.Roots);
        Assert.Equal("Field0001_02", root.Name);
        Assert.All(root.GetComponentsInChildren<MeshRenderer>(), r => Assert.NotNull(r.Mesh));
        Assert.All(root.GetComponentsInChildren<ParticleSystem>(), p => Assert.NotNull(p.Sprite));
        // The wind goes through the leaves, and figures take on the mood of the place until it has gone.
        var wind = root.Transform.FindDeep("wind1")!;
        Loop.Step(0);
        var before = wind.Position;
        Loop.Step(0.3f);
        Loop.Step(0.3f);
        Assert.NotEqual(before, wind.Position);
        // Read while the place is still active; switching its root off must bring another shade.
        var shade = Lighting.ShadeCool;
        root.Active = false;
        Assert.NotEqual(shade, Lighting.ShadeCool);
        foreach (var bundle in bundles) bundle.Close();
    }
}
