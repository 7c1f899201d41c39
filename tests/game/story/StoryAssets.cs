/*
 * Writes resource bundles into the data directory, under the same names by which the game asks for
 * them. Write lays out a whole set from lists of ids, and Bundle adds a single one that a test
 * fills itself. The ids become folder names padded with zeros, so an id left out of the lists is a
 * missing download for the game. The bundles must be written before something loads them.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>Heroines and monsters of a few bones, and clear backgrounds, where the game looks for downloaded ones.</summary>
public static class StoryAssets
{
    public static void Write(IEnumerable<int> heroines, int[] costumes, IEnumerable<int> monsters, IEnumerable<int> backgrounds)
    {
        // The 32 bytes are four for each of the 4 by 2 pixels.
        var picture = new Texture(4, 2, new byte[32]).ToPng();
        Bundle("common/character_animations/0001", b => b.AddText("about", ""));
        foreach (var id in heroines)
        {
            // Each heroine gets every costume: costume 2 of heroine 1 lies in
            // 0000000001/0000000002.
            foreach (var costume in costumes) Bundle($"personal/character_parts/{id:D10}/{costume:D10}", Heroine);
            Bundle($"personal/character_animations/{id:D10}", Animation);
            Bundle($"personal/characters/{id:D10}", b => b.AddTexture("StandingImage", picture));
        }
        foreach (var id in monsters)
        {
            // One empty text is enough for the bundle to exist; there are no voices in it.
            foreach (var package in (string[])["0000", "0100", "0200"]) Bundle($"personal/monster_voices/{id:D10}/{package}", b => b.AddText("none", ""));
            Bundle($"personal/monster_parts/{id:D10}", b => b.AddTemplate("BodyPrefab_S", root =>
            {
                root.AddComponent<Animator>();
                root.AddComponent<ModelDetailProfile>();
                root.AddComponent<CharacterFade>();
            }));
            Bundle($"personal/monster_animations/{id:D10}", Animation);
        }
        foreach (var id in backgrounds) Bundle($"personal/backgrounds/{id:D4}", b => b.AddTexture("Image", picture));
    }

    public static void Bundle(string name, Action<BundleWriter> fill)
    {
        var writer = new BundleWriter(name);
        fill(writer);
        writer.Write(Path.Combine(DataDirectory.Path, "DAT", "Resources", name));
    }

    static void Animation(BundleWriter bundle)
    {
        foreach (var name in (string[])["Basic", "Battle"]) bundle.AddController(name, Motions, []);
    }

    /// <summary>
    /// Built anew at each use, so Basic and Battle share no lists. Scripts reach these parameters
    /// by name: Bow is a trigger here, while Fly is missing and serves as the unknown motion.
    /// </summary>
    static AnimationController Motions => new()
    {
        Parameters =
        [
            .. ((string[])["Idle", "Bow", "Refuse", "Damage", "CriticalDamage", "Die"]).Select(name => new AnimationParameter(name, ParameterKind.Trigger)),
            .. ((string[])["EyeType", "MouthType", "EyePupilType", "IdleKind"]).Select(name => new AnimationParameter(name, ParameterKind.Int)),
            .. ((string[])["Cheek", "Tears", "Talking"]).Select(name => new AnimationParameter(name, ParameterKind.Bool)),
        ],
        Layers = [new() { States = [.. ((string[])["Idle", "Idle0", "Die"]).Select(state => new AnimationState { Name = state })] }],
    };

    static void Heroine(BundleWriter bundle)
    {
        bundle.AddTemplate("HeadPrefab", root =>
        {
            // The head hangs 1.2 above the root, as high as FaceHeight says. The camera's zoom and
            // the press on her face both rely on that height.
            var head = new SceneObject("head", Skeleton(root)).Transform;
            head.LocalPosition = new(0, 1.2f, 0);
            // A real press needs this collider to hit, and the touch part beside it to report the
            // head.
            head.SceneObject.AddComponent<SphereCollider>().Radius = 0.1f;
            head.SceneObject.AddComponent<CharacterTouchParts>().parts = CharacterTouch.Parts.Type.Head;
            root.AddComponent<Animator>();
            root.AddComponent<ModelDetailProfile>().FaceHeight = 1.2f;
            var eyes = root.AddComponent<CharacterIK>();
            eyes.head = head;
            (eyes.leftEye.transform, eyes.rightEye.transform) = (new SceneObject("eye_L", head).Transform, new SceneObject("eye_R", head).Transform);
            root.AddComponent<CharacterFade>();
            root.AddComponent<CharacterLipSync>();
        });
        // The body has bones only; the animator, eyes, lips and fading sit on the head's root.
        bundle.AddTemplate("BodyPrefab", root => Skeleton(root));

        // Gives head and body the same two children and returns JOINT, where further bones belong.
        static Transform Skeleton(SceneObject root)
        {
            _ = new SceneObject("GEO", root.Transform);
            return new SceneObject("JOINT", root.Transform).Transform;
        }
    }
}
