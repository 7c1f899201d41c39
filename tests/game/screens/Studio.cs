using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin.Tests;

/// Heroines in their places before the camera, with the built world's models. Where there is none yet the places are empty.
static class Studio
{
    /// Lets the game find the world's files, as if it had downloaded them.
    public static void Open()
    {
        // Monsters ask it for their voices.
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new());
        if (!Samples.IsReady) return;
        Directory.CreateDirectory(Path.Combine(DataDirectory.Path, "DAT"));
        Directory.CreateSymbolicLink(Path.Combine(DataDirectory.Path, "DAT", "Resources"), Path.Combine(Samples.Repository, "data", "world", "assets"));
    }

    public static Camera Camera(float height, float seen) => Portrait.Camera(height, seen);

    public static Canvas Behind() => Portrait.Page();

    /// One of the world's places behind her.
    public static void Scene(int place, float height, float seen, float zoom = 1)
    {
        Behind().Picture(Samples.Background(place)).Sized(1080 * zoom, 1920 * zoom).At(Anchor.Center);
        Camera(height, seen);
    }

    /// A place of the built world around the figures, and a camera that stands in it.
    static void Enter(int field, int scene, Vector3 from, Vector3 to, float view)
    {
        var camera = Camera(0, 1);
        (camera.Transform.Position, camera.FieldOfView, camera.Clear, camera.Far) = (from, view, ClearMode.Color, 220);
        camera.Transform.LookAt(to);
        if (!Samples.IsReady) return;
        var name = $"Field{field:D4}_{scene:D2}";
        foreach (var bundle in (string[])["models", "textures", name.ToLowerInvariant()]) Samples.Open($"assets/personal/fields/{field:D4}/{bundle}");
        Scenes.LoadAsync(name, LoadMode.Add);
        Window.RunFrame(0);
    }

    static readonly Vector3[] ours = [new(-1.13f, 0, -1.20f), new(-0.42f, 0, -0.70f), new(0.40f, 0, -0.85f), new(1.12f, 0, -1.10f)], theirs = [new(-1.45f, 0, 4.2f), new(0, 0, 5.0f), new(1.45f, 0, 4.2f)];
    static readonly float[] turns = [42, 26, -22, -40];

    /// A battle over the heroines' shoulders. Gives back where gauges hang: there, so that they cover no monster, and over the monsters' heads.
    public static Vector2[] Battle(int field, int[] heroines, (int Id, int Coat)[] monsters)
    {
        Enter(field, 1, new(0, 2.95f, -9.3f), new(0, 1.05f, 0), 38);
        for (var i = 0; i < heroines.Length; i++) Stand<Fighter>(new(CharacterModelLoadProfiles.Category.Character, [heroines[i], 9, 9]), "Battle", ours[i], turns[i]);
        for (var i = 0; i < monsters.Length; i++) Stand<BasicCharacterController>(new(CharacterModelLoadProfiles.Category.Monster, [monsters[i].Id, monsters[i].Coat], CharacterModelLoadProfiles.Size.Type.M), "Battle", theirs[i], 180);
        return [.. ours.Take(heroines.Length).Select(at => at + new Vector3(0, 1.08f, 0)).Concat(theirs.Take(monsters.Length).Select(at => at + new Vector3(0, 1.25f, 0))).Select(head =>
        {
            var seen = Engine.Camera.Main!.WorldToViewport(head);
            return new Vector2(seen.X * 1080, (1 - seen.Y) * 1920);
        })];
    }

    /// She looks at the camera. Ready once her model has come.
    public static void Heroine(long id, int cloth, Vector3 place, float turn = 0, string motion = "", string eyes = "", string mouth = "")
    {
        var she = Stand<BasicCharacterController>(new(CharacterModelLoadProfiles.Category.Character, [id, cloth, cloth]), "Basic", place, turn + (Engine.Camera.Main!.Transform.Position.Z < place.Z ? 180 : 0));
        she.OnLoadViewModelHandler = _ =>
        {
            she.IK?.TraceAt(Engine.Camera.Main!.Transform);
            if (motion != "") she.PlayMotion(motion);
            if (eyes != "") she.PlayFacial(new(eyes, mouth, "FaceEyePupilNormal", false, false));
        };
    }

    static T Stand<T>(CharacterModelLoadProfile who, string controller, Vector3 place, float turn) where T : BasicCharacterController, new()
    {
        var figure = SceneObject.Create<T>("Figure");
        (figure.Transform.LocalPosition, figure.Transform.LocalEuler, figure.shadowTemplate) = (place, new(0, turn, 0), FigureShadow.Template);
        if (!Samples.IsReady) return figure;
        figure.Initialize(who, controller);
        figure.LoadViewModel();
        return figure;
    }

    /// Has her weapon in hand.
    sealed class Fighter : BasicCharacterController
    {
        protected override IEnumerator LoadParts(PartsAttach parts)
        {
            parts.Attach(Samples.Load<Template>($"assets/personal/weapons/{ModelLoadProfile.Ids[0]:D10}", "WeaponPrefab")!);
            yield break;
        }
    }
}
