using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// <summary>A camera's stand, in metres.</summary>
readonly record struct Standpoint(Vector3 From, Vector3 To, float FieldOfView);

/// <summary>A stage on which places, effects and blows are looked at: a built place, a camera, and figures from a built world.</summary>
sealed class FilmSet : IDisposable
{
    const float frame = 1 / 60f;

    /// <summary>As the player sees a battle.</summary>
    public static readonly Standpoint Battle = new(BattleFormations.View.From, BattleFormations.View.To, BattleFormations.View.FieldOfView);

    /// <summary>A heroine's face before the monsters' answer, and a low turn around the team.</summary>
    public static readonly Standpoint Close = new(new(0.9f, 1.15f, 1.5f), new(-0.3f, 1.02f, -0.95f), 34),
        Sweep = new(new(-4.3f, 1.7f, -5.4f), new(0.2f, 0.85f, 1.2f), 40);

    /// <summary>From the counter of the shop: as much of the heroine as the home screen wants, and much of the shop.</summary>
    public static readonly Standpoint Home = new(new(0, 0.99f, 2.3f), new(0, 0.99f, 0), 36);

    /// <summary>Where fighters stand, and how far they turn from straight ahead.</summary>
    public static readonly (Vector3 At, float Turn)[] Ours = BattleFormations.OnField(ours: true, "SSSS"), Theirs = BattleFormations.OnField(ours: false, "SMS");

    /// <summary>At home: whom the player meets, and a visitor.</summary>
    public static readonly (Vector3 At, float Turn) Host = (new(-0.20f, 0, 0), -16), Guest = (new(0.22f, 0, -0.08f), 20);

    readonly string world;
    readonly Camera camera;
    readonly int width, height;
    readonly Dictionary<string, SceneObject> places = [];
    readonly List<Bundle> bundles = [];

    // Bundles name the game's components.
    static FilmSet() => ComponentTypes.Register(typeof(FieldLight).Assembly);

    public FilmSet(string world, int width, int height)
    {
        (this.world, this.width, this.height) = (world, width, height);
        Window.Open("Tessin", hidden: true);
        camera = new SceneObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        (camera.Near, camera.Far) = (0.1f, 220);
        // What a camera draws into a texture has no smooth edges of its own.
        camera.Target = new RenderTexture(width * 3 / 2, height * 3 / 2);
    }

    public Camera Camera => camera;
    public Bundle Effects { get; init; } = null!;

    /// <summary>All effects there are, in a bundle of their own in a folder.</summary>
    public static Bundle AllEffects(string folder)
    {
        Directory.CreateDirectory(folder);
        var (file, writer) = (Path.Combine(folder, "effects.zip"), new BundleWriter("effects"));
        EffectBook.AddAll(writer);
        Shutter.Add(writer, "");
        writer.Write(file);
        return Bundle.Open(file);
    }

    /// <summary>Brings a place in and lets its air fill; the one before gives way.</summary>
    public void Enter(Place place)
    {
        foreach (var other in places.Values) other.Active = false;
        // Every place has its own.
        Lighting.Sky = null;
        if (!places.TryGetValue(place.Name, out var root))
        {
            foreach (var name in (ReadOnlySpan<string>)["models", "textures", place.Name.ToLowerInvariant()]) Open($"personal/fields/{place.Field:D4}/{name}");
            Scenes.LoadAsync(place.Name, LoadMode.Add);
            Loop.Step(0);
            places[place.Name] = root = Scenes.Find(place.Name)!.Roots.Single();
            foreach (var air in root.GetComponentsInChildren<ParticleSystem>())
                for (var i = 0; i < 80; i++) air.Simulate(0.1f);
        }
        root.Active = true;
    }

    Bundle Open(string name)
    {
        bundles.Add(Bundle.Open(Path.Combine(world, BundlePacker.Assets, name)));
        return bundles[^1];
    }

    /// <summary>A heroine on an object of her own; to battle she brings her weapon.</summary>
    public Player Heroine(int id, Vector3 at, float turn = 0, int costume = World.Heroine.BattleNo)
    {
        var place = Place($"Heroine{id}", at, turn);
        var parts = Open($"personal/character_parts/{id:D10}/{costume:D10}");
        var (model, cloth) = (parts.Load<Template>("HeadPrefab")!.Instantiate(place), parts.Load<Template>("BodyPrefab")!.Instantiate(place));
        new ModelSynthesis().Mixed(model, cloth);
        cloth.Destroy();
        var fights = costume == World.Heroine.BattleNo;
        if (fights)
        {
            var weapon = Open($"personal/weapons/{id:D10}").Load<Template>("WeaponPrefab")!;
            foreach (var hand in model.GetComponents<PartsAttach>()) hand.Attach(weapon);
        }
        model.GetComponent<PhysicalBoneManager>()?.SetUp();
        return Enter(place, model, Open($"personal/character_animations/{id:D10}"), fights ? "Battle" : "Basic");
    }

    public Player Monster(int id, string size, int coat, Vector3 at, float turn = 180)
    {
        var place = Place($"Monster{id}", at, turn);
        var parts = Open($"personal/monster_parts/{id:D10}");
        var model = parts.Load<Template>("BodyPrefab_" + size)!.Instantiate(place);
        foreach (var setting in model.GetComponents<ReplaceableMaterials>().SelectMany(r => r.settings))
            setting.renderer!.SharedMaterials = [.. setting.renderer.SharedMaterials.Select(_ => parts.Load<Material>($"mt_{setting.name}_{coat:D3}")!)];
        return Enter(place, model, Open($"personal/monster_animations/{id:D10}"), "Battle");
    }

    static Transform Place(string name, Vector3 at, float turn)
    {
        var place = new SceneObject(name).Transform;
        (place.Position, place.LocalEuler) = (at, new(0, turn, 0));
        return place;
    }

    static Player Enter(Transform place, SceneObject model, Bundle motions, string controller)
    {
        var profile = model.GetComponent<ModelDetailProfile>()!;
        FigureShadow.Template.Instantiate(place).GetComponent<CharacterShadow>()!.SetTarget(profile);
        var animator = model.GetComponent<Animator>()!;
        animator.Controller = motions.Load<AnimationController>(controller)!;
        return new(place, model, animator, profile);
    }

    /// <summary>An effect from the bundle under a transform, or at a place.</summary>
    public SceneObject Add(string effect, Transform on, Vector3 at = default)
    {
        var o = Effects.Load<Template>(effect)!.Instantiate(on);
        o.Transform.LocalPosition = at;
        return o;
    }

    public SceneObject Add(string effect, Vector3 at) => Effects.Load<Template>(effect)!.Instantiate(at, Quaternion.Identity);

    /// <summary>Steps on without drawing.</summary>
    public void Run(float seconds)
    {
        (camera.LayerMask, camera.Clear) = (0, ClearMode.Nothing);
        for (var left = seconds; left > 0.0001f; left -= frame) Loop.Step(Math.Min(frame, left));
        (camera.LayerMask, camera.Clear) = (-1, ClearMode.Sky);
    }

    /// <summary>The present picture.</summary>
    public SKBitmap Take()
    {
        Loop.Step(0);
        return Studio.Shrink(camera.Target!, width, height);
    }

    public void Look(Standpoint from) => Look(from.From, from.To, from.FieldOfView);

    public void Look(Vector3 from, Vector3 at, float view = 40)
    {
        camera.Transform.Position = from;
        camera.Transform.LookAt(at);
        camera.FieldOfView = view;
    }

    /// <summary>Everything leaves the stage.</summary>
    public void Dispose()
    {
        Loop.End();
        foreach (var bundle in bundles) bundle.Close();
    }
}

/// <summary>Somebody on the set: her place, her model and how to move it.</summary>
sealed record Player(Transform Place, SceneObject Model, Animator Animator, ModelDetailProfile Profile)
{
    public void Play(string motion) => Animator.SetTrigger(motion);

    /// <summary>Where the battle shows effects: before the body, towards the camera.</summary>
    public Vector3 Before(float height = 0.65f, float depth = 1)
    {
        var (at, eye) = (Place.Position, Camera.Main!.Transform.Position);
        return new(at.X, Profile.Height * height, at.Z + Vector3.Normalize(eye - at).Z * Profile.Depth * depth);
    }
}
