/*
 * Checks that assets written into a bundle file come back the same, and that broken files are
 * refused. Each test fills a BundleWriter, writes it to its own temporary path, opens that file
 * with Bundle and loads assets by type and name. Puppet is the component with fields of many kinds
 * that travels through a template. The constructor registers this assembly's component types, so
 * that Puppet can be found when a template is read.
 */
using System.IO.Compression;
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Engine.Tests;

public class BundleTests : EngineTest
{
    /// <summary>
    /// The folder is new for each test, and Dispose deletes it with everything in it.
    /// </summary>
    readonly string path = Path.Combine(Directory.CreateTempSubdirectory().FullName, "heroine.bundle");

    public BundleTests() => ComponentTypes.Register(typeof(BundleTests).Assembly);

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(Path.GetDirectoryName(path)!, true);
        GC.SuppressFinalize(this);
    }

    public enum Mood { Calm, Merry }

    public sealed record Greeting(string Words, float Seconds);

    public class Puppet : Behaviour
    {
        /// <summary>
        /// Static, so it counts over all Puppets; a test that reads it sets it to 0 first.
        /// </summary>
        public static int Awakes;
        internal Transform? hand;
        internal Puppet? friend;
        internal Sprite? face;
        internal Color color = Color.White;
        public Mood Mood;
        public List<Greeting> Greetings = [];
        public Vector3[] Path = [];
        public Curve? Curve;
        protected override void Awake() => Awakes++;
    }

    static byte[] Picture()
    {
        using var bitmap = new SKBitmap(4, 2);
        bitmap.Erase(SKColors.Red);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    [Fact]
    public void A_template_comes_back_as_its_builder_made_it()
    {
        Puppet.Awakes = 0;
        // This sprite has no border and is never written itself. The field comes back as the
        // bundle's own "Face", whose border of 1 on the left was given to AddSprite.
        var face = new Sprite(new Texture(Picture())) { Name = "Face" };
        var writer = new BundleWriter("personal/1");
        writer.AddSprite("Face", Picture(), new Border(1, 0, 1, 0));
        writer.AddTemplate("Doll", root =>
        {
            // Both children have the same name, so a reference to the right one can't be restored
            // by name; its angle of 90 degrees tells it from the left.
            var left = new SceneObject("hand", root.Transform);
            var right = new SceneObject("hand", root.Transform, active: false);
            right.Transform.LocalEuler = new(0, 90, 0);
            var puppet = root.AddComponent<Puppet>();
            var friend = right.AddComponent<Puppet>();
            puppet.hand = right.Transform;
            puppet.friend = friend;
            puppet.face = face;
            puppet.Mood = Mood.Merry;
            (puppet.color, puppet.Greetings, puppet.Path) = (new(1, 0.5f, 0), [new("いらっしゃい", 1.5f)], [Vector3.One]);
            puppet.Curve = Curve.Linear;
        });
        writer.Write(path);
        // The builder has run by now, and its components must not have been awakened by it.
        Assert.Equal(0, Puppet.Awakes);

        var bundle = Bundle.Open(path);
        Assert.Equal("personal/1", bundle.Name);
        var template = bundle.Load<Template>("Doll")!;
        // Closing and collecting before the first copy is made shows that a loaded template needs
        // neither the open file nor anything held weakly.
        bundle.Close();
        GC.Collect();
        var doll = template.Instantiate().GetComponent<Puppet>()!;
        // Only the root's Puppet awakes, since its friend sits on an inactive object.
        Assert.Equal(1, Puppet.Awakes);
        Assert.Equal(90, doll.hand!.LocalEuler.Y, 3);
        Assert.Same(doll.friend!.Transform, doll.hand);
        Assert.False(doll.hand.SceneObject.Active);
        Assert.Equal((Mood.Merry, new Color(1, 0.5f, 0), new Greeting("いらっしゃい", 1.5f)), (doll.Mood, doll.color, doll.Greetings.Single()));
        Assert.Equal(1, doll.Curve!.Evaluate(1));
        Assert.Same(bundle.Load<Sprite>("Face"), doll.face);
        Assert.Equal(1, doll.face!.Border.Left);
        // A known name with the wrong type gives null, as an unknown name does.
        Assert.Null(bundle.Load<AudioClip>("Face"));
        Assert.Equal(4, bundle.Load<Texture>("Face")!.Width);
        Assert.Null(bundle.Load<Texture>("Other"));
    }

    [Fact]
    public void Every_component_finds_its_way_into_a_bundle_and_back()
    {
        var writer = new BundleWriter("all");
        // Gathers the concrete component types by reflection, so a new one is tested without being
        // listed. Transforms are left out, because an object brings its own.
        var types = typeof(Component).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(Component)) && !t.IsAbstract && !t.IsAssignableTo(typeof(Transform))).ToArray();
        foreach (var type in types)
            writer.AddTemplate(type.Name, root =>
            {
                // The Image goes on first, so the tested component is found at index 2, behind the
                // Image at 1.
                root.AddComponent<Image>().Color = Color.Black;
                if (root.AddComponent(type) is Label label) label.Style = new() { Size = 50, Font = new(new FontPart("M PLUS 1", 700)) };
            }, rect: true);
        writer.Write(path);
        var bundle = Bundle.Open(path);
        foreach (var type in types)
        {
            var copy = bundle.Load<Template>(type.Name)!.Instantiate();
            Assert.Equal((typeof(Image), type), (copy.Components[1].GetType(), copy.Components[2].GetType()));
            if (copy.Components[2] is Label label) Assert.Equal((50, 700), (label.FontSize, label.Style.Font.Parts.Single().Weight));
            // What it computes by itself is no data.
            if (copy.Components[2] is Camera camera) Assert.Equal(camera.Aspect, camera.Projection.M22 / camera.Projection.M11, 3);
            copy.Destroy();
        }
        // A component that logs anything while it is written, read or copied fails here.
        Assert.Empty(Logged);
    }

    [Fact]
    public void Loads_asked_for_before_the_closing_still_end()
    {
        var writer = new BundleWriter("texts");
        string[] names = [.. Enumerable.Range(0, 200).Select(i => $"text{i}")];
        foreach (var name in names) writer.AddText(name, name);
        writer.Write(path);
        var bundle = Bundle.Open(path);
        // ToArray is needed: Select is lazy, and without it the loads would start only after
        // Close. The first name is left out, so it is first asked for on a closed bundle and gives
        // null.
        var loads = names[1..].Select(bundle.LoadAsync<string>).ToArray();
        bundle.Close();
        Assert.Equal(names[1..], loads.Select(load => load.Result));
        Assert.Null(bundle.LoadAsync<string>(names[0]).Result);
    }

    [Fact]
    public void The_same_content_gives_the_same_bytes()
    {
        byte[] Write()
        {
            var writer = new BundleWriter("texts");
            writer.AddText("b", "い");
            writer.AddText("a", "あ");
            writer.Write(path);
            return File.ReadAllBytes(path);
        }
        // The second call writes over the first file, and the arrays are compared byte by byte.
        Assert.Equal(Write(), Write());
    }

    [Fact]
    public void A_damaged_bundle_or_a_foreign_component_is_refused()
    {
        File.WriteAllText(path, "rubbish");
        Assert.Contains("heroine.bundle", Assert.Throws<InvalidDataException>(() => Bundle.Open(path)).Message);
        // Open throws for the same file, while OpenAsync ends with null, as it does for a missing
        // one.
        Assert.Null(Bundle.OpenAsync(path).Result);
        Assert.Null(Bundle.OpenAsync(path + ".missing").Result);

        // ZipFile.Open in Create mode fails if the file exists.
        File.Delete(path);
        using (var archive = ZipFile.Open(path, ZipArchiveMode.Create))
        {
            void Put(string file, string text)
            {
                // An archive being created allows one open entry at a time, so the stream is
                // closed before the next Put.
                using var stream = archive.CreateEntry(file).Open();
                stream.Write(Encoding.UTF8.GetBytes(text));
            }
            Put("manifest.json", """{"Name":"x","Assets":[{"Name":"Bad","Type":"Template","File":"Bad.json"},{"Name":"Ring","Type":"Material","File":"Ring.json"}]}""");
            // The material names itself as its texture, and nothing else in the bundle is called
            // Ring.
            Put("Ring.json", """{"Shader":"Unlit","Textures":{"_MainTex":"Ring"}}""");
            // The type exists in .NET but is no component, so the template must be refused.
            Put("Bad.json", """{"Objects":[{"Components":[{"Type":"System.Diagnostics.Process"}]}]}""");
        }
        var bundle = Bundle.Open(path);
        Assert.Throws<InvalidDataException>(() => bundle.Load<Template>("Bad"));
        Assert.Contains("'Ring'", Assert.Throws<InvalidDataException>(() => bundle.Load<Material>("Ring")).Message);

        // The last length in the archive's list.
        var bytes = File.ReadAllBytes(path);
        // In a ZIP's central directory, bytes 24 to 27 of an entry hold the uncompressed size,
        // lowest byte first. Flipping the top bit makes the last entry, Bad.json, claim 2 GB more
        // than it has.
        bytes[bytes.AsSpan().LastIndexOf("PK\u0001\u0002"u8) + 27] ^= 0x80;
        File.WriteAllBytes(path + "2", bytes);
        Assert.Contains("'Bad.json'", Assert.Throws<InvalidDataException>(() => Bundle.Open(path + "2").Load<Template>("Bad")).Message);
    }
}
