/*
 * Draws small scenes on the graphics card and compares single pixels with expected colours. Draw
 * runs each test on the window's thread and fails it if anything but information is logged, so a
 * test without assertions still checks something. Eye and Square build the scene, and Frame draws
 * one frame and gives a function from places to colour names. Every call of Frame draws anew,
 * while the function it gave keeps reading its own picture. Textures are read with rows counted
 * from the top.
 */
using System.Numerics;

namespace Engine.Tests;

public class PictureTests : DrawingTest
{
    static readonly Color red = Color.Hex(0xFF0000), green = Color.Hex(0x00FF00), blue = Color.Hex(0x0000FF);

    [DrawnFact]
    public void Every_shader_is_accepted_by_the_card() => Draw(() =>
    {
        Eye();
        foreach (var shader in Shaders.All) Square(Color.White, shader: shader.Name);
        var bones = SceneObject.Create<SkinnedMeshRenderer>("Skinned");
        bones.Mesh = Shapes.Floor();
        (bones.Mesh.BoneWeights, bones.Mesh.BindPoses) = ([.. Enumerable.Repeat(new BoneWeight(0, 0, 0, 0, Vector4.UnitX), 4)], [Matrix4x4.Identity]);
        foreach (var shader in Shaders.All)
        {
            bones.SharedMaterials = [new Material(shader)];
            // Nothing is asserted here: a shader that fails throws or logs, and Draw turns that
            // into a failure.
            Frame();
        }
    });

    [DrawnFact]
    public void Cameras_draw_their_layers_in_their_part_of_the_screen_one_over_the_other() => Draw(() =>
    {
        var (first, second) = (Eye(), Eye(1));
        Square(red);
        Square(green, x: 0.3f).SceneObject.Layer = 3;
        // Bit n of the mask stands for layer n, so 1 shows layer 0 alone. The second camera clears
        // only depth, which leaves the first one's picture in place.
        first.LayerMask = 1;
        (second.LayerMask, second.Clear) = (1 << 3, ClearMode.Depth);
        var at = Frame();
        Assert.Equal(("#F00", "#0F0", "#000"), (at(0, 0), at(0.3f, 0), at(0, 0.5f)));

        // The same view in the upper half alone.
        (second.Viewport, second.Clear, second.Background) = (new(0, 0.5f, 1, 0.5f), ClearMode.Color, blue);
        at = Frame();
        // In a viewport of half the height everything is half as large around y = 0.5, so the
        // green square moves from x = 0.3 to 0.15.
        Assert.Equal(("#F00", "#00F", "#0F0"), (at(0, -0.1f), at(0, 0.9f), at(0.15f, 0.5f)));

        // What is destroyed isn't drawn once more.
        second.SceneObject.Destroy();
        // Finds the red square, the first that was made; the green one remains, but no camera is
        // left that shows its layer.
        SceneObject.FindFirst<MeshRenderer>()!.SceneObject.Destroy();
        at = Frame();
        Assert.Equal(("#000", "#000"), (at(0, -0.1f), at(0, 0.9f)));
    });

    [DrawnFact]
    public void Nothing_is_drawn_where_a_panel_hides_the_picture() => Draw(() =>
    {
        var camera = Eye();
        Square(red, size: 3);
        // Fills the whole picture with red first, so that later changes show where drawing still
        // takes place.
        Frame();
        (camera.Covered, camera.Background) = (0.25f, blue);
        SceneObject.FindFirst<MeshRenderer>()!.SharedMaterials[0].Color = green;
        Assert.Equal("#0F0", Frame()(0, -0.4f));
        // A cover of 0.25 hides the lowest quarter, which is y from -1 to -0.5. In the texture of
        // 160 rows it begins at row 120, so row 150 stays empty with alpha 0.
        Assert.NotEqual("#0F0", Frame()(0, -0.6f));
        camera.Target = new(90, 160);
        Loop.Step(0.01f);
        var inside = camera.Target.Read();
        Assert.Equal(("#0F0", 0), (Name(inside.GetPixel(45, 10)), inside.GetPixel(45, 150).A));
    });

    [DrawnFact]
    public void Pictures_drawn_into_textures_stand_upright_there_and_when_shown() => Draw(() =>
    {
        var camera = Eye();
        camera.Target = new(90, 160);
        Square(red, y: 0.5f);
        // Flat things take another way to the card.
        var sprite = SceneObject.Create<SpriteRenderer>("Sprite");
        (sprite.Sprite, sprite.Color, sprite.Transform.Position) = (new(new Texture(43, 43, [.. Enumerable.Repeat((byte)255, 43 * 43 * 4)])), green, new(0, -0.5f, 0));
        // A renderer without a mesh must be passed over without an error.
        SceneObject.Create<MeshRenderer>("Without a mesh");
        Loop.Step(0.01f);
        var inside = camera.Target.Read();
        // Half the height is 80 rows, so y = 0.5 lies at row 80 - 40 = 40 and y = -0.5 at row 120.
        Assert.Equal(("#F00", "#0F0"), (Name(inside.GetPixel(45, 40)), Name(inside.GetPixel(45, 120))));

        var copy = new RenderTexture(45, 80);
        copy.Take(camera.Target);
        Assert.Equal("#F00", Name(copy.Read().GetPixel(22, 20)));

        // Stands at x = 3, out of the first camera's view, where the second camera without a
        // target shows it in the window.
        var seen = Square(Color.White, x: 3, size: 1);
        seen.SharedMaterials[0].MainTexture = copy;
        Eye().Transform.Position = new(3, 0, -5);
        var at = Frame();
        Assert.Equal(("#F00", "#0F0"), (at(0, 0.25f), at(0, -0.25f)));
    });

    [DrawnFact]
    public void What_a_camera_draws_into_a_texture_is_shown_in_the_same_frame() => Draw(() =>
    {
        // By depth this camera would come after the one that shows its texture; its target has to
        // be drawn earlier all the same.
        var (inner, target) = (Eye(depth: 5), new RenderTexture(90, 160));
        inner.Target = target;
        inner.LayerMask = 1;
        Square(red, size: 2);
        Eye().LayerMask = 1 << 3;
        var wall = Square(Color.White, y: 0.5f);
        (wall.SharedMaterials[0].MainTexture, wall.SceneObject.Layer) = (target, 3);
        var canvas = new SceneObject("Canvas", rect: true).AddComponent<Canvas>();
        var image = canvas.Put<RawImage>();
        (image.Texture, image.Rect.SizeDelta) = (target, new(200, 200));
        // The wall's colour is taken from the very first frame, when no earlier picture could have
        // filled the texture.
        Assert.Equal(("#F00", "#F00"), (Frame()(0, 0.5f), Frame()(0, 0)));
    });

    [DrawnFact]
    public void A_canvas_in_the_scene_is_seen_from_where_one_stands() => Draw(() =>
    {
        var camera = Eye();
        var canvas = new SceneObject("Gauge", rect: true).AddComponent<Canvas>();
        (canvas.Kind, canvas.Rect.Position, canvas.Rect.LocalScale) = (CanvasKind.World, new(0.2f, 0.4f, 0), new(0.01f));
        var image = canvas.Put<Image>();
        (image.Color, image.Rect.SizeDelta, image.Rect.AnchoredPosition) = (red, new(20, 20), new(0, 20));
        // At a scale of 0.01 the image is 0.2 wide and lies 0.2 above the canvas, so it covers y
        // from 0.5 to 0.7, and the canvas's own middle stays black.
        Assert.Equal(("#000", "#F00"), (Frame()(0.2f, 0.4f), Frame()(0.2f, 0.6f)));
        camera.Transform.Position = new(0.2f, 0.6f, -5);
        Assert.Equal("#F00", Frame()(0, 0));
        // A canvas in the world obeys the camera's layer mask, and this one isn't on layer 5.
        camera.LayerMask = 1 << 5;
        Assert.Equal("#000", Frame()(0, 0));
    });

    [DrawnFact]
    public void Edges_of_meshes_and_of_round_masks_are_smooth() => Draw(() =>
    {
        // Tilted, so that the square's edges cross the pixel grid, where smoothing leaves
        // in-between shades.
        Eye().Transform.LocalEuler = new(0, 0, 20);
        Square(Color.White);
        // Too few greys would mean hard edges, too many a blurred picture; the whole has 921600
        // pixels.
        Assert.InRange(Greys(), 100, 10000);
        SceneObject.FindFirst<MeshRenderer>()!.SceneObject.Destroy();
        Widget place = new SceneObject("Canvas", rect: true).AddComponent<Canvas>();
        for (var i = 0; i < 3; i++)
        {
            // Each is turned a little, so that the picture has a corner at every edge of all three.
            var mask = place.Put<Mask>();
            (mask.Rect.SizeDelta, mask.Radius, mask.Transform.LocalEuler) = (new(200, 200), 100, new(0, 0, 5));
            // Puts the next mask inside this one, so the picture is cut by three round masks at
            // once.
            place = mask;
        }
        // One of its two triangles covers them.
        var picture = place.Put<RawImage>().Rect;
        (picture.SizeDelta, picture.AnchoredPosition) = (new(2000, 2000), new(300, -300));
        Assert.InRange(Greys(), 100, 10000);

        static int Greys()
        {
            Loop.Step(0.01f);
            var picture = Window.Capture();
            return Enumerable.Range(0, picture.Width * picture.Height).Count(i => picture.GetPixel(i % picture.Width, i / picture.Width).G is > 0.1f and < 0.9f);
        }
    });

    [DrawnFact]
    public void Thin_lines_stay_whole_in_a_small_window() => Draw(() =>
    {
        Eye();
        var line = Square(Color.White).Transform;
        (line.LocalScale, line.LocalEuler) = (new(0.001f, 1, 1), new(-90, 0, 2));
        var (width, height) = (Screen.Width, Screen.Height);
        try
        {
            // To a game that counts twice as many pixels, the window is half as large.
            Screen.SetResolution(width * 2, height * 2);
            Window.RunFrame(0.01f);
            var picture = Window.Capture();
            // Takes the brightest pixel of each of the 400 middle rows. If the line broke up
            // anywhere, one row would be black and the minimum would fall below 0.15.
            var rows = Enumerable.Range(height / 2 - 200, 400).Select(y => Enumerable.Range(0, width).Max(x => picture.GetPixel(x, y).G));
            Assert.InRange(rows.Min(), 0.15f, 1);
        }
        finally
        {
            // The resolution is static state that later tests share, so it is restored even after
            // a failure, and a frame of no length follows.
            Screen.SetResolution(width, height);
            Window.RunFrame(0);
        }
    });

    [DrawnFact]
    public void A_blur_averages_four_neighbours() => Draw(() =>
    {
        byte[] white = [255, 255, 255, 255], black = [0, 0, 0, 255];
        var (blur, target) = (new Material("Hidden/BlurEffectConeTap"), new RenderTexture(4, 1, depth: false));
        blur.SetFloat("_Spread", 1);
        target.Take(new Texture(4, 1, [.. white, .. black, .. black, .. black]) { Filter = TextureFilter.Point }, blur);
        var result = target.Read();
        // The blur looks one pixel to each side. Pixel 0 gets white from the repeated edge and
        // black from pixel 1, pixel 1 gets white from 0 and black from 2, so both are 0.5; the
        // others see only black.
        Assert.Equal([0.5f, 0.5f, 0, 0], Enumerable.Range(0, 4).Select(x => MathF.Round(result.GetPixel(x, 0).R, 1)));
    });

    [DrawnFact]
    public void What_fades_shows_nothing_of_its_inside() => Draw(() =>
    {
        Eye();
        Square(blue, z: 1);
        var (inside, outside) = (Square(green.WithAlpha(0.6f), z: 0.2f), Square(red.WithAlpha(0.6f)));
        // Green over blue gives (0, 0.6, 0.4), and red over that gives (0.6, 0.24, 0.16). Times 15
        // and rounded, this is 9, 4, 2.
        Assert.Equal("#942", Frame()(0, 0));
        // Held by the figure, it is a part of it.
        var figure = SceneObject.Create<SkinnedMeshRenderer>("Figure");
        (figure.Mesh, figure.SharedMaterials, figure.RootBone) = (outside.Mesh, outside.SharedMaterials, figure.Transform);
        (figure.Transform.LocalScale, figure.Transform.LocalEuler) = (new(0.4f), new(-90, 0, 0));
        outside.Enabled = false;
        inside.Transform.SetParent(figure.Transform);
        // Now red lies directly on blue: 0.6 * 15 = 9 and 0.4 * 15 = 6, without any green from the
        // part inside.
        Assert.Equal("#906", Frame()(0, 0));
    });

    [DrawnFact]
    public void A_mirrored_projection_shows_the_same_sides() => Draw(() =>
    {
        var camera = Eye();
        Square(red, x: 0.3f);
        Assert.Equal(("#000", "#F00"), (Frame()(-0.3f, 0), Frame()(0.3f, 0)));
        camera.Projection *= Matrix4x4.CreateScale(-1, 1, 1);
        // Mirroring reverses the winding of triangles, so front sides would be culled as back
        // sides. The switch is static, so it is turned off again after this camera has drawn.
        camera.Rendering.Add(() => Camera.InvertsCulling = true);
        camera.Rendered.Add(() => Camera.InvertsCulling = false);
        Assert.Equal(("#F00", "#000"), (Frame()(-0.3f, 0), Frame()(0.3f, 0)));
    });

    [DrawnFact]
    public void The_sky_lies_around_with_its_middle_ahead() => Draw(() =>
    {
        // Ahead red, to the right green, the rest blue; below it all is black.
        byte[] r = [255, 0, 0, 255], g = [0, 255, 0, 255], b = [0, 0, 255, 255], k = [0, 0, 0, 255];
        Lighting.Sky = new("Sky") { MainTexture = new(8, 2, [.. b, .. b, .. b, .. r, .. r, .. g, .. g, .. b, .. k, .. k, .. k, .. k, .. k, .. k, .. k, .. k]) { Filter = TextureFilter.Point } };
        var camera = Eye();
        (camera.Orthographic, camera.Clear, camera.FieldOfView) = (false, ClearMode.Sky, 40);
        // Eight columns share 360 degrees, 45 each. The two red ones in the middle lie within 45
        // degrees of straight ahead, and the green pair is centred 90 degrees to the right. Above
        // the horizon the upper row shows, below it the black one.
        Assert.Equal(("#F00", "#000"), (Frame()(0, 0.5f), Frame()(0, -0.5f)));
        camera.Transform.LocalEuler = new(0, 90, 0);
        Assert.Equal("#0F0", Frame()(0, 0.5f));
        camera.Transform.LocalEuler = new(0, 180, 0);
        Assert.Equal("#00F", Frame()(0, 0.5f));
    });

    [DrawnFact]
    public void Vertices_follow_their_bones_and_stay_where_one_is_missing() => Draw(() =>
    {
        Eye();
        var (mesh, moved, at) = (Shapes.Floor(), new SceneObject("Bone").Transform, SceneObject.Create<SkinnedMeshRenderer>("Skinned"));
        at.Mesh = new()
        {
            Positions = [.. mesh.Positions.Select(p => new Vector3(p.X, p.Z, 0) * 0.4f)], SubMeshes = mesh.SubMeshes,
            BindPoses = [Matrix4x4.Identity, Matrix4x4.Identity], BoneWeights = [.. Enumerable.Repeat(new BoneWeight(1, 0, 0, 0, Vector4.UnitX), 4)],
        };
        at.Mesh.Changed();
        at.SharedMaterials = [new Material("Unlit") { Color = red }];
        // All the weight is on bone 1. With `moved` at index 1 the square follows it; after the
        // swap index 1 is null and the vertices stay at their own places.
        at.Bones = [null, moved];
        moved.Position = new(0.3f, 0.5f, 0);
        Assert.Equal("#F00", Frame()(0.3f, 0.5f));
        at.Bones = [moved, null];
        Assert.Equal(("#000", "#F00"), (Frame()(0.3f, 0.5f), Frame()(0, 0)));

        at.Mesh.Morphs = [new("Down", [.. Enumerable.Repeat(-Vector3.UnitY, 4)])];
        // Changed has to follow a change to the mesh's data. The morph then moves all corners down
        // by 0.5 * 1.
        at.Mesh.Changed();
        at.SetMorph("Down", 0.5f);
        Assert.Equal(("#000", "#F00"), (Frame()(0, 0), Frame()(0, -0.5f)));
    });

    [DrawnFact]
    public void A_finished_picture_can_pass_through_a_material() => Draw(() =>
    {
        var camera = Eye();
        Square(red);
        var pass = camera.SceneObject.AddComponent<Veil>();
        // Without a material the picture passes unchanged.
        Assert.Equal("#F00", Frame()(0, 0));
        pass.Pass = new("Image") { Color = Color.Hex(0x808080) };
        // The pass multiplies by the material's colour: 128 / 255 * 15 = 7.5 rounds to 8, and
        // black stays black.
        Assert.Equal(("#800", "#000"), (Frame()(0, 0), Frame()(0, 0.5f)));
    });

    sealed class Veil : Component, IImagePass
    {
        public Material? Pass { get; set; }
    }
}
