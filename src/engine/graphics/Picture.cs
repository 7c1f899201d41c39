using System.Numerics;

namespace Engine;

/// <summary>A component of this kind on a camera's object sends the finished picture through a material on its way to the screen.</summary>
public interface IImagePass
{
    /// <summary>Nothing leaves the picture as it is.</summary>
    Material? Pass { get; }
}

/// <summary>Draws the frame: every camera in turn, then what lies over all of them.</summary>
static class Picture
{
    /// <summary>A part of a mesh with its material, or anything that mixes with what lies behind it.</summary>
    readonly record struct Item(Renderer Renderer, int Part, Material? Material, Transform? Figure, int Order, float Distance, int Number);

    /// <summary>In pixels from the middle: a face that is smaller needs nothing to show through its fringe.</summary>
    const float smallFace = 50;

    static readonly List<Camera> cameras = [];
    static readonly List<Item> solid = [], fading = [], mixed = [];
    static readonly List<Transform> roots = [];
    static readonly List<IImagePass> passes = [];
    static readonly View view = new();
    static readonly Material edges = new("Edges"), shrinking = new("Hidden/BlurEffectConeTap");
    static Mesh? ball;

    static readonly Comparison<Camera> inTurn = CompareTurns;
    static readonly Comparison<Item> nearestFirst = (a, b) => a.Distance.CompareTo(b.Distance);
    static readonly Comparison<Item> farthestFirst = CompareFromBehind;

    /// <summary>Counts the drawings; bones are read once for each.</summary>
    public static int Frame { get; private set; }

    /// <summary>
    /// Real pixels for each of the game's where cameras draw. With fewer than one thin lines would break into dots, so a small
    /// window shows a larger picture reduced.
    /// </summary>
    public static float Density => Math.Max(Screen.Density, 1);

    public static void Draw()
    {
        Frame++;
        cameras.Clear();
        foreach (var camera in Camera.All)
            if (!camera.destroyed) cameras.Add(camera);
        cameras.Sort(inTurn);
        if (Gpu.Ready)
        {
            // Only meshes have edges that need smoothing.
            if (cameras is [.., { Target: null }] && Renderer.All.Exists(renderer => renderer is MeshRenderer)) Gpu.Stage = BorrowStage();
            Gpu.SetTarget(null, new(0, 0, 1, 1));
            Gpu.Clear(Color.Black);
        }
        foreach (var camera in cameras)
        {
            try { Draw(camera); }
            catch (Exception error) { Log.Exception(error); }
        }
        if (!Gpu.Ready) return;
        var stage = Gpu.Stage;
        Gpu.Stage = null;
        if (stage != null) Show(stage);
        Gpu.SetTarget(null, new(0, 0, 1, 1));
        Canvases.DrawOverlay();
    }

    static RenderTexture BorrowStage() =>
        Screen.Density < 1 ? RenderTexture.Borrow(Screen.Width, Screen.Height) : RenderTexture.Borrow((int)Window.Picture.Width, (int)Window.Picture.Height);

    /// <summary>Brings what the cameras have drawn to the screen.</summary>
    static void Show(RenderTexture stage)
    {
        var last = edges;
        if (Screen.Density < 1)
        {
            // Edges are found between neighbouring pixels, so that comes before any are lost.
            var smooth = RenderTexture.Borrow(stage.Width, stage.Height, depth: false);
            smooth.Take(stage, edges);
            stage.GiveBack();
            stage = smooth;
            // The mean of four points within each pixel of the window.
            shrinking.SetFloat("_Spread", 0.25f / Screen.Density);
            last = shrinking;
        }
        var covered = 1f;
        foreach (var camera in cameras)
            if (camera.Target == null) covered = Math.Min(covered, camera.Covered);
        Gpu.SetTarget(null, new(0, 0, 1, 1));
        Gpu.LeaveOut(covered);
        Copy(stage, last);
        stage.GiveBack();
    }

    static int CompareTurns(Camera a, Camera b)
    {
        // What is drawn into textures comes first, since others show it.
        var screenLast = (a.Target == null).CompareTo(b.Target == null);
        return screenLast != 0 ? screenLast : a.Depth.CompareTo(b.Depth);
    }

    static int CompareFromBehind(Item a, Item b)
    {
        if (a.Order != b.Order) return a.Order.CompareTo(b.Order);
        if (a.Distance != b.Distance) return b.Distance.CompareTo(a.Distance);
        return a.Number.CompareTo(b.Number);
    }

    static void Draw(Camera camera)
    {
        camera.Culling.Invoke();
        passes.Clear();
        foreach (var component in camera.SceneObject.Components)
            if (Gpu.Ready && component is IImagePass { Pass: not null } pass && component.IsActiveAndEnabled) passes.Add(pass);

        var target = passes.Count > 0 ? Borrow(camera) : camera.Target;
        if (Gpu.Ready) Gpu.SetTarget(target, passes.Count > 0 ? new(0, 0, 1, 1) : camera.Viewport);
        var covered = Camera.AreAllCovered && camera.Target == null ? 1 : camera.Covered;
        if (Gpu.Ready && covered > 0) Gpu.LeaveOut(covered);
        // What a small window reduces gets wider outlines, so that they end up as wide as in an ordinary one.
        view.Set(camera, Gpu.Pixels, camera.Target == null ? Math.Max(Screen.Density, 1 / Screen.Density) : 1);
        Collect(camera.LayerMask);
        camera.Rendering.Invoke();
        if (Gpu.Ready)
        {
            // A picture of its own has nothing of the cameras before to keep.
            if (camera.Clear == ClearMode.Depth) Gpu.Clear(passes.Count > 0 ? Color.Clear : null);
            else if (camera.Clear != ClearMode.Nothing) Gpu.Clear(camera.Background);
            DrawSolid(solid);
            if (camera.Clear == ClearMode.Sky && Lighting.Sky != null) DrawSky();
            DrawMixed(camera.ViewProjection);
            Canvases.Draw(camera);
        }
        camera.Rendered.Invoke();
        for (var i = 0; i < passes.Count; i++)
        {
            var last = i == passes.Count - 1;
            var next = last ? camera.Target : Borrow(camera);
            Gpu.SetTarget(next, last ? camera.Viewport : new(0, 0, 1, 1));
            Copy(target!, passes[i].Pass);
            target!.GiveBack();
            target = next;
        }
    }

    static RenderTexture Borrow(Camera camera)
    {
        var whole = (camera.Target ?? Gpu.Stage) is { } into ? new(0, 0, into.Width, into.Height) : Window.Picture;
        return RenderTexture.Borrow((int)MathF.Ceiling(whole.Width * camera.Viewport.Width), (int)MathF.Ceiling(whole.Height * camera.Viewport.Height));
    }

    /// <summary>Fills the present target with a picture.</summary>
    public static void Copy(Texture picture, Material? material)
    {
        Batch2D.Begin(Matrix4x4.Identity);
        Batch2D.Add(picture, material, [Corner(0, 1), Corner(0, 0), Corner(1, 0), Corner(1, 1)], [0, 1, 2, 0, 2, 3]);
        Batch2D.End();

        static Vertex2D Corner(float u, float v) => new(new(u * 2 - 1, 1 - v * 2, 0), new(u, v), uint.MaxValue);
    }

    static void Collect(int layers)
    {
        solid.Clear();
        fading.Clear();
        mixed.Clear();
        foreach (var renderer in Renderer.All)
        {
            if (renderer.destroyed || (layers >> renderer.SceneObject.Layer & 1) == 0 || renderer is FlatRenderer { IsOnCanvas: true }) continue;
            var (center, radius) = renderer.Reach();
            if (!view.Sees(center, radius)) continue;
            var distance = Vector3.Dot(center - view.Eye, view.Forward);
            if (renderer is FlatRenderer) mixed.Add(new(renderer, 0, null, null, renderer.SortingOrder, distance, mixed.Count));
            if (renderer is not MeshRenderer { Mesh: { } mesh, SharedMaterials.Length: > 0 }) continue;
            for (var part = 0; part < mesh.SubMeshes.Length; part++)
            {
                var material = renderer.SharedMaterials[Math.Min(part, renderer.SharedMaterials.Length - 1)];
                var alpha = material.Color.A;
                if (alpha <= 0) continue;
                var item = new Item(renderer, part, material, null, renderer.SortingOrder, distance, mixed.Count);
                if (material.Shader.Passes[0].Mixes) mixed.Add(item);
                else if (alpha >= 1) solid.Add(item);
                else fading.Add(item);
            }
        }
        solid.Sort(nearestFirst);
        GroupFading();
        mixed.Sort(farthestFirst);
    }

    /// <summary>What belongs to one skeleton fades as one thing, with all that it wears and holds.</summary>
    static void GroupFading()
    {
        if (fading.Count == 0) return;
        roots.Clear();
        foreach (var item in fading)
            if (item.Renderer is SkinnedMeshRenderer { RootBone: { } root } && !roots.Contains(root)) roots.Add(root);
        for (var i = 0; i < fading.Count; i++)
        {
            var item = fading[i];
            var figure = (item.Renderer as SkinnedMeshRenderer)?.RootBone;
            for (var place = item.Renderer.Transform; figure is null && place is not null; place = place.Parent)
                if (roots.Contains(place)) figure = place;
            figure ??= item.Renderer.Transform;
            fading[i] = item with { Figure = figure };
            if (!mixed.Exists(m => ReferenceEquals(m.Figure, figure))) mixed.Add(item with { Figure = figure, Number = mixed.Count });
        }
    }

    static void DrawSolid(List<Item> items)
    {
        for (var order = PassOrder.Solid; order <= PassOrder.Veil; order++)
            foreach (var item in items) Draw(item, order, false);
    }

    static void DrawMixed(in Matrix4x4 toPicture)
    {
        var flat = false;
        var sight = new Sight(view.Eye, view.Right, view.Up);
        foreach (var item in mixed)
        {
            if (item.Renderer is FlatRenderer picture)
            {
                if (!flat) Batch2D.Begin(toPicture, Depth.Behind);
                flat = true;
                picture.Paint(sight);
                continue;
            }
            if (flat) Batch2D.End();
            flat = false;
            if (item.Figure is { } figure) DrawFading(figure);
            else Draw(item, PassOrder.Solid, true);
        }
        if (flat) Batch2D.End();
    }

    /// <summary>First the depth alone, so that nothing of the inside shows.</summary>
    static void DrawFading(Transform figure)
    {
        Gpu.SetColors(false);
        foreach (var item in fading)
            if (ReferenceEquals(item.Figure, figure)) Draw(item, PassOrder.Solid, false);
        Gpu.SetColors(true);
        for (var order = PassOrder.Solid; order <= PassOrder.Veil; order++)
            foreach (var item in fading)
                if (ReferenceEquals(item.Figure, figure)) Draw(item, order, true);
    }

    static void Draw(in Item item, PassOrder order, bool mixes)
    {
        var renderer = (MeshRenderer)item.Renderer;
        if (order == PassOrder.Veil && view.PixelsOf(renderer.Reach()) < smallFace) return;
        var shader = item.Material!.Shader;
        for (var i = 0; i < shader.Passes.Length; i++)
        {
            var pass = shader.Passes[i];
            if (pass.Order != order) continue;
            var skinned = renderer is SkinnedMeshRenderer { Mesh.BoneWeights.Length: > 0 };
            var program = shader.Program(i, skinned);
            program.Use(view);
            program.SetMaterial(item.Material);
            renderer.SetPlace(program, view.Eye);
            Gpu.SetMixing(mixes || pass.Mixes);
            Gpu.SetDepth(true, !pass.Mixes);
            Gpu.SetCulling(item.Material.TwoSided && pass.Cull == Cull.Back ? Cull.None : pass.Cull, Camera.InvertsCulling ^ Gpu.Target != null ^ renderer.IsMirrored);
            renderer.Upload().Draw(item.Part);
        }
    }

    static void DrawSky()
    {
        var program = Lighting.Sky!.Shader.Program(0, false);
        program.Use(view);
        program.SetMaterial(Lighting.Sky);
        Gpu.SetMixing(false);
        Gpu.SetDepth(true, false);
        Gpu.SetCulling(Cull.None, false);
        (ball ??= Shapes.Ball()).Upload().Draw(0);
    }
}
