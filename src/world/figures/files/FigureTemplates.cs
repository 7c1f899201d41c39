using System.Numerics;
using Engine;

namespace Tessin.World;

/// Hangs on the models what the game needs of them: gaze, touch, soft bones, measures, hands for weapons.
static class FigureTemplates
{
    /// The head is the model's root; bodies are grafted on it.
    public static void DressHead(SceneObject root, Heroine heroine)
    {
        Transform Bone(string name) => root.Transform.FindDeep(name)!;
        SceneObject Under(string bone, string name, Vector3 at)
        {
            var o = new SceneObject(name, Bone(bone));
            o.Transform.LocalPosition = at;
            return o;
        }

        root.AddComponent<Animator>();
        // In battle her gauge hangs at her shoulder: over her head it would cover whom she fights.
        Measure(root, 1.44f * heroine.Size, 0.45f, 0.35f, 1.25f * heroine.Size, 1.08f * heroine.Size, Under("head", "above_head", new(0, 0.42f, 0)).Transform,
            Bone("spine"));
        var gaze = root.AddComponent<CharacterIK>();
        gaze.head = Bone("head");
        (gaze.headDamping, gaze.eyesDamping, gaze.headAnimationWeight) = (5, 7, 0.4f);
        (gaze.leftEye, gaze.rightEye) = (Eye("eye_L"), Eye("eye_R"));
        root.AddComponent<CharacterFade>();
        root.AddComponent<CharacterLipSync>();
        var blink = root.AddComponent<CharacterAutoBlink>();
        (blink.minIntervalSeconds, blink.maxIntervalSeconds) = (1.4f, 5);

        // What fingers find. The legs and the trunk keep hair and skirts out, too.
        Touch<SphereCollider>(Bone("head").SceneObject, CharacterTouch.Parts.Type.Head, c => (c.Radius, c.Center) = (0.14f, new(0, 0.188f, 0.012f)));
        Touch<SphereCollider>(Under("head", "touch_face", new(0, 0.088f, 0.072f)), CharacterTouch.Parts.Type.Face, c => c.Radius = 0.09f);
        List<PhysicalBoneCollider> walls = [Wall(Touch<CapsuleCollider>(Bone("chest").SceneObject, CharacterTouch.Parts.Type.Other,
            c => (c.Radius, c.Height, c.Center) = (0.078f, 0.24f, new(0, 0.035f, -0.004f))))];
        Touch<CapsuleCollider>(Bone("hips").SceneObject, CharacterTouch.Parts.Type.Other, c => (c.Radius, c.Height) = (0.105f, 0.28f));
        foreach (var side in Sides.Both)
        {
            var end = Sides.Suffix(side);
            Touch<SphereCollider>(Bone("upper_arm" + end).SceneObject, CharacterTouch.Parts.Type.Shoulder, c => c.Radius = 0.06f);
            Touch<SphereCollider>(Bone("hand" + end).SceneObject, CharacterTouch.Parts.Type.Hand, c => (c.Radius, c.Center) = (0.06f, new(-0.03f * side, -0.03f, 0)));
            walls.Add(Wall(Touch<CapsuleCollider>(Bone("upper_leg" + end).SceneObject, CharacterTouch.Parts.Type.Leg,
                c => (c.Radius, c.Height, c.Center) = (0.062f, 0.46f, new(0, -0.17f, 0)))));
            walls.Add(Wall(Touch<CapsuleCollider>(Bone("lower_leg" + end).SceneObject, CharacterTouch.Parts.Type.Leg,
                c => (c.Radius, c.Height, c.Center) = (0.050f, 0.44f, new(0, -0.17f, 0)))));
        }
        // Between the legs the front and the back of a skirt would be caught after quick turns.
        var middle = Under("hips", "skirt_wall", default);
        middle.Layer = Physics.IgnoreRaycastLayer;
        var core = middle.AddComponent<CapsuleCollider>();
        (core.Radius, core.Height, core.Center) = (0.095f, 0.5f, new(0, -0.14f, 0));
        walls.Add(Wall(middle));
        Soften(root, "hair_", Hair).globalColliders = walls;

        foreach (var side in WeaponMaker.IsPaired(heroine.Weapon) ? Sides.Both : [-1])
        {
            var hand = root.AddComponent<PartsAttach>();
            Matrix4x4.Decompose(WeaponMaker.InHand(Skeleton.Human(), heroine.Weapon, side), out _, out var turn, out var at);
            at -= Skeleton.Human().Joints[Skeleton.Human()["hand" + Sides.Suffix(side)]].Rest;
            (hand.PartsPositionCategory, hand.Point) = (side < 0 ? PartsAttach.PositionCategory.Right : PartsAttach.PositionCategory.Left,
                Bone("hand" + Sides.Suffix(side)));
            (hand.position, hand.rotation) = (new(-at.X, at.Y, at.Z), new Quaternion(turn.X, -turn.Y, -turn.Z, turn.W).ToEuler());
        }

        CharacterIK.EyeSetting Eye(string name) => new() { transform = Bone(name), topMax = 0.004f, bottomMax = -0.003f, rightMax = 0.006f, leftMax = -0.006f };
    }

    /// Skirts, coats and capes swing on their own joints.
    public static void DressBody(SceneObject root) => Soften(root, "skirt", Cloth);

    static void Hair(PhysicalBone chain)
    {
        (chain.stiffness, chain.gravity, chain.airFriction, chain.energyDecay) = (12, 5, 5, 0.95f);
        (chain.radius, chain.rotationLimit, chain.maxRotationAngle) = (0.018f, true, 26);
        InBattle(chain);
    }

    static void Cloth(PhysicalBone chain)
    {
        (chain.stiffness, chain.gravity, chain.airFriction, chain.energyDecay) = (9, 5, 5, 0.95f);
        (chain.radius, chain.rotationLimit, chain.maxRotationAngle) = (0.034f, true, 70);
        InBattle(chain);
    }

    /// In leaps and falls hair doesn't fly into the face, nor skirts up.
    static void InBattle(PhysicalBone chain) =>
        chain.SceneObject.AddComponent<PhysicalBoneSceneAttribute>().settings = [new() { targetScene = PhysicalBoneSceneAttribute.Scene.Battle, gravity = 5, stiffness = 20 }];

    static PhysicalBoneManager Soften(SceneObject root, string joints, Action<PhysicalBone> set)
    {
        var manager = root.AddComponent<PhysicalBoneManager>();
        foreach (var joint in root.Transform.Subtree().Where(t => t.SceneObject.Name.StartsWith(joints, StringComparison.Ordinal)
            && !t.Parent!.SceneObject.Name.StartsWith(joints, StringComparison.Ordinal)).ToList())
        {
            var chain = joint.SceneObject.AddComponent<PhysicalBone>();
            set(chain);
            manager.boneRoots.Add(chain);
        }
        return manager;
    }

    static SceneObject Touch<T>(SceneObject o, CharacterTouch.Parts.Type part, Action<T> set) where T : Collider, new()
    {
        var collider = o.AddComponent<T>();
        collider.IsTrigger = true;
        set(collider);
        o.AddComponent<CharacterTouchParts>().parts = part;
        return o;
    }

    static PhysicalBoneCollider Wall(SceneObject o) => o.AddComponent<PhysicalBoneCollider>();

    static void Measure(SceneObject root, float height, float width, float depth, float face, float status, Transform above, Transform middle)
    {
        var profile = root.AddComponent<ModelDetailProfile>();
        (profile.Height, profile.Width, profile.Depth, profile.FaceHeight, profile.StatusUIHeight) = (height, width, depth, face, status);
        (profile.EffectPositionHeadUP, profile.EffectPositionBodyCenter) = (above, middle);
    }

    /// A monster at one of its sizes.
    public static void DressMonster(SceneObject root, Monster monster, float height)
    {
        height *= monster.Scale;
        var size = height / monster.Height;
        var joints = root.Transform.Find("JOINT")!;
        (joints.LocalScale, joints.LocalPosition) = (new(size), new(0, 0, monster.Forward));
        root.AddComponent<Animator>();
        var body = root.Transform.FindDeep("body")!;
        var above = new SceneObject("above_head", body);
        above.Transform.Position = new(0, height * 1.08f, 0);
        Measure(root, height, monster.Width * size, monster.Width * size * 0.8f, height * 0.62f, height * 1.15f, above.Transform, body);
        root.AddComponent<CharacterFade>();
        root.AddComponent<ReplaceableMaterials>().settings = [new() { name = "body", renderer = root.Transform.Find("GEO/body")!.GetComponent<SkinnedMeshRenderer>() }];
    }
}
