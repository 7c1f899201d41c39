using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>How the cut-in of a memorial burst is put together: close-up cameras, and leaning windows across the whole picture.</summary>
static class MemorialBurstScreens
{
    const float lean = 8, width = 1480, height = 1920;

    /// <summary>By which windows reach beyond the screen, so that it is filled although they lean.</summary>
    const float over = 110;

    /// <summary>Where the eyes are in a close-up, from its upper edge.</summary>
    const float eyes = 0.28f;

    public static MemorialBurstCutInController Build()
    {
        var canvas = Ui.Screen("MemorialBurstCutIn", order: 6);
        var cutIn = canvas.SceneObject.AddComponent<MemorialBurstCutInController>();
        // Twice as many pixels, since its edges aren't smoothed.
        (cutIn.textureWidth, cutIn.textureHeight) = (1152, 768);
        for (var slot = 1; slot <= 4; slot++) cutIn.cameraSettings.Add(CloseUp(slot));
        // Pistols are held before the right half of the face.
        cutIn.cameraAngleSettings = [new(0, 0.16f, 0.98f), new(3, -0.30f, 0.95f), new(8, -0.30f, 0.95f)];
        (cutIn.pattern2, cutIn.pattern3, cutIn.pattern4) = (Pattern(canvas, 2), Pattern(canvas, 3), Pattern(canvas, 4));
        (cutIn.materialAtElementFire, cutIn.materialAtElementWater, cutIn.materialAtElementAir) = (Ground(Elements.Type.Fire), Ground(Elements.Type.Water), Ground(Elements.Type.Air));
        (cutIn.materialAtElementLight, cutIn.materialAtElementDark) = (Ground(Elements.Type.Light), Ground(Elements.Type.Dark));
        return cutIn;
    }

    /// <summary>The camera sees nobody but the one on its layer. Another one, which hangs on it, draws what lies behind her first.</summary>
    static MemorialBurstCutInController.CameraSetting CloseUp(int slot)
    {
        var camera = new SceneObject($"CloseUp{slot}").AddComponent<Camera>();
        camera.FieldOfView = 42;
        camera.Near = 0.1f;
        camera.Far = 20;
        camera.Clear = ClearMode.Depth;
        camera.LayerMask = 1 << BattleLayers.CharacterFX(slot);
        var behind = new SceneObject("Behind", camera.Transform).AddComponent<Camera>();
        (behind.Depth, behind.Clear, behind.LayerMask) = (-1, ClearMode.Color, 1 << BattleLayers.CutInBackground);
        var canvas = Ui.Screen($"CloseUpGround{slot}", behind);
        canvas.SceneObject.Layer = BattleLayers.CutInBackground;
        // The canvas has the screen's shape, the picture it is filmed for lies on its side.
        var ground = canvas.Picture().Sized(3200, 1920).At(Anchor.Center);
        ground.SceneObject.Layer = BattleLayers.CutInBackground;
        var scroll = ground.SceneObject.AddComponent<ImageUVScroll>();
        scroll.image = ground;
        scroll.speedX = -1.4f;
        scroll.speedY = 0.2f;
        scroll.copyMaterial = false;
        return new() { camera = camera.SceneObject.AddComponent<VeskaCameraController>(), characterLayerName = $"CharacterFX{slot}", bgCanvas = canvas, bgImage1 = ground };
    }

    static Material Ground(Elements.Type element) => new("Image") { MainTexture = Skins.SpeedGround(element) };

    static MemorialBurstCutInPattern Pattern(Canvas canvas, int count)
    {
        var all = canvas.Area().Cover().Named($"Pattern{count}");
        var pattern = all.SceneObject.AddComponent<MemorialBurstCutInPattern>();
        all.Surface(Palette.Dimming).Cover();
        var leaning = all.Area(width, height).At(Anchor.Center).Turned(lean);
        var each = height / count;
        for (var i = 0; i < count; i++)
        {
            var (top, foot) = (i == 0 ? -over : i * each, i == count - 1 ? height + over : (i + 1) * each);
            var window = leaning.Put<Mask>("Window").Box(0, top, width, foot - top);
            var ground = window.Surface(Color.White).Cover().Named("Ground");
            // Its own colour tells how far it has opened.
            ground.Material = new("Custom/UI/Image/Transition") { Color = Palette.Plum };
            ground.Material.SetTexture("_Pattern", Skins.Wipe);
            var transition = ground.SceneObject.AddComponent<ImageTransition>();
            transition.initialVisibility = false;
            var monitor = window.Area().Cover().Named("Monitor");
            monitor.SceneObject.AddComponent<Animator>().Controller = Movements.Monitor(i % 2 == 0 ? -1 : 1);
            // Her eyes lie in the middle of what is seen, her picture keeps its shape.
            var tall = each + over * 2;
            var picture = monitor.Put<RawImage>("Picture").Box(0, i * each - over - top, width, tall);
            var share = tall / width * 1.5f;
            picture.Part = share < 1 ? new(0, MathF.Max(0, eyes - share / 2), 1, share) : new((1 - 1 / share) / 2, 0, 1 / share, 1);
            pattern.monitors.Add(new(picture, monitor.SceneObject.GetComponent<Animator>()!, transition));
        }
        for (var i = 1; i < count; i++)
        {
            var line = leaning.Picture(Skins.Film("FFB52E")).Sized(width * 1.4f / 0.34f, 200).At(Anchor.Top, 0, i * each - 100).Named("Line");
            (line.Tiled, line.Transform.LocalScale) = (true, new Vector3(0.34f));
            line.SceneObject.AddComponent<Animator>().Controller = Movements.Line(i % 2 == 0 ? -1 : 1);
            pattern.lines.Add(line.SceneObject);
        }
        return pattern;
    }
}
