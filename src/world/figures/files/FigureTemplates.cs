/*
 * Adds the components and marker objects that the game looks for to a loaded model, finding their
 * places by the names of joints and meshes. DressHead does most of the work for a heroine:
 * measures, gaze, blinking, touch parts, walls for swinging joints, hair and weapon hands.
 * DressBody adds only skirts and sleeves, and DressMonster scales a monster and gives it a smaller
 * set. Soften turns joints into swinging chains by the start of their names, and Measure fills the
 * profile for heroines and monsters alike.
 */
using System.Numerics;
using Engine;
using Touch = Tessin.CharacterTouch.Parts.Type;

namespace Tessin.World;

/// <summary>Hangs on the models what the game needs of them: gaze, touch, soft bones, measures, hands for weapons.</summary>
static class FigureTemplates
{
    /// <summary>The head is the model's root; bodies are grafted on it.</summary>
    public static void DressHead(SceneObject root, Heroine heroine)
    {
        // The `!` only quiets the compiler. A name that the model lacks isn't reported here, so a
        // joint renamed in the skeleton has to be renamed in this method, too.
        Transform Bone(string name) => root.Transform.FindDeep(name)!;
        SceneObject Under(string bone, string name, Vector3 at)
        {
            var o = new SceneObject(name, Bone(bone));
            o.Transform.LocalPosition = at;
            return o;
        }

        root.AddComponent<Animator>();
        // In battle her gauge hangs at her shoulder: over her head it would cover whom she fights.
        Measure(root, 1.44f * heroine.Size, 0.45f, 0.35f, 1.25f * heroine.Size, 0.97f * heroine.Size, Under("head", "above_head", new(0, 0.42f, 0)).Transform,
            Bone("spine"));
        // The eyes are moved by shifting their joints within the limits set in Eye; the head
        // shares its turn with the animation by its weight.
        var gaze = root.AddComponent<CharacterIK>();
        gaze.head = Bone("head");
        (gaze.headDamping, gaze.eyesDamping, gaze.headAnimationWeight) = (5, 7, 0.4f);
        (gaze.leftEye, gaze.rightEye) = (Eye("eye_L"), Eye("eye_R"));
        root.AddComponent<CharacterFade>();
        root.AddComponent<CharacterLipSync>();
        var blink = root.AddComponent<CharacterAutoBlink>();
        (blink.minIntervalSeconds, blink.maxIntervalSeconds) = (1.4f, 5);

        // What fingers find. Hair that hangs lower than her chin is no head any more.
        foreach (var (mesh, part) in (ReadOnlySpan<(string, Touch)>)[("face", Touch.Face), ("glass_geo", Touch.Face), ("hair", Touch.Head)])
            if (root.Transform.Find("GEO/" + mesh) is { } found) Part(found, part);
        // The underscore keeps the mesh "hair" out, which has its part already. Joints whose names
        // end in 1 are passed over and get no part of their own, while the "_tip" nodes that
        // ModelFile puts at the ends of strands match like other joints.
        foreach (var strand in root.Transform.Subtree().Where(t => t.SceneObject.Name.StartsWith("hair_", StringComparison.Ordinal) && !t.SceneObject.Name.EndsWith('1')))
            Part(strand, Touch.Other);
        Part(Bone("hips"), Touch.Other);
        foreach (var side in Sides.Both)
            foreach (var (bone, part) in (ReadOnlySpan<(string, Touch)>)[("shoulder", Touch.Shoulder), ("lower_arm", Touch.Other), ("hand", Touch.Hand), ("upper_leg", Touch.Leg)])
                Part(Bone(bone + Sides.Suffix(side)), part);

        // What keeps hair and skirts out. Between the legs the front and the back of a skirt would be caught after quick turns.
        List<PhysicalBoneCollider> walls = [Wall("chest", 0.078f, 0.24f, new(0, 0.035f, -0.004f)), Wall("hips", 0.125f, 0.5f, new(0, -0.14f, 0))];
        // Upper and lower leg have a wall each, so that the walls bend with the knee.
        foreach (var side in Sides.Both)
        {
            walls.Add(Wall("upper_leg" + Sides.Suffix(side), 0.062f, 0.46f, new(0, -0.17f, 0)));
            walls.Add(Wall("lower_leg" + Sides.Suffix(side), 0.050f, 0.44f, new(0, -0.17f, 0)));
        }
        // The walls must be built first, since they hang on the bones and are handed to the
        // manager as one finished list.
        Soften(root, ("hair_", Hair)).globalColliders = walls;

        // A single weapon takes only side -1, which is the right hand below.
        foreach (var side in WeaponMaker.IsPaired(heroine.Weapon) ? Sides.Both : [-1])
        {
            var hand = root.AddComponent<PartsAttach>();
            // InHand places the weapon in the space of the whole figure; the scale in its matrix
            // is dropped.
            Matrix4x4.Decompose(WeaponMaker.InHand(Skeleton.Human(), heroine.Weapon, side), out _, out var turn, out var at);
            // Taking off the hand's rest place leaves the offset from the hand. No turn has to be
            // undone, because ModelFile turns only soft joints at rest. The lines below mirror x
            // for the engine: an offset of (0.02, 0.05, 0) becomes (-0.02, 0.05, 0), and the
            // rotation changes the signs of y and z to match.
            at -= Skeleton.Human().Joints[Skeleton.Human()["hand" + Sides.Suffix(side)]].Rest;
            (hand.PartsPositionCategory, hand.Point) = (side < 0 ? PartsAttach.PositionCategory.Right : PartsAttach.PositionCategory.Left,
                Bone("hand" + Sides.Suffix(side)));
            (hand.position, hand.rotation) = (new(-at.X, at.Y, at.Z), new Quaternion(turn.X, -turn.Y, -turn.Z, turn.W).ToEuler());
        }

        PhysicalBoneCollider Wall(string bone, float radius, float height, Vector3 center)
        {
            var wall = Under(bone, "wall_" + bone, default);
            // Hips and upper legs bear touch parts as well as walls; on this layer the walls stay
            // out of the way of raycasts.
            wall.Layer = Physics.IgnoreRaycastLayer;
            var shape = wall.AddComponent<CapsuleCollider>();
            (shape.Radius, shape.Height, shape.Center) = (radius, height, center);
            return wall.AddComponent<PhysicalBoneCollider>();
        }

        // The limits are signed: up and right are positive, down and left negative. Eyes may go
        // further to the sides than up, and least far down.
        CharacterIK.EyeSetting Eye(string name) => new() { transform = Bone(name), topMax = 0.004f, bottomMax = -0.003f, rightMax = 0.006f, leftMax = -0.006f };
    }

    /// <summary>Skirts, coats and wide sleeves swing on their own joints.</summary>
    public static void DressBody(SceneObject root, Heroine heroine, int costume) =>
        Soften(root, ("skirt", chain => Cloth(chain, heroine.Costumes[costume].Swing, fights: costume == Heroine.BattleNo)), ("sleeve", Sleeve));

    /// <summary>
    /// Soften calls this once for a whole strand, on its first joint.
    /// </summary>
    static void Hair(PhysicalBone chain)
    {
        chain.stiffness = 12;
        chain.gravity = 5;
        chain.airFriction = 5;
        chain.energyDecay = 0.95f;
        (chain.radius, chain.rotationLimit, chain.maxRotationAngle) = (0.018f, true, 26);
        // In battle the gravity stays at 5, but the stiffness goes from 12 to 20.
        InBattle(chain);
    }

    /// <summary>
    /// `swing` is the largest angle for the chain, and the second entry of boneAttribute holds the
    /// hem to 20 at most: a swing of 35 gives 35 and 20, a swing of 15 gives 15 for both.
    /// </summary>
    static void Cloth(PhysicalBone chain, float swing, bool fights)
    {
        chain.stiffness = 9;
        chain.gravity = 5;
        chain.airFriction = 5;
        chain.energyDecay = 0.95f;
        // Who fights needs more room for her knees.
        (chain.radius, chain.rotationLimit, chain.maxRotationAngle) = (fights ? 0.034f : 0.018f, true, swing);
        // The hem follows what hangs above it, or a quick knee would turn the skirt inside out.
        chain.boneAttribute = [null, new() { rotationLimit = true, maxRotationAngle = Math.Min(20, swing) }];
        InBattle(chain);
    }

    /// <summary>It follows its weight more than the arm.</summary>
    static void Sleeve(PhysicalBone chain)
    {
        // Little stiffness against much gravity lets the sleeve hang down whatever the arm does.
        // It gets no battle settings, so these hold there, too.
        chain.stiffness = 2;
        chain.gravity = 14;
        chain.airFriction = 6;
        chain.energyDecay = 0.9f;
        (chain.radius, chain.rotationLimit, chain.maxRotationAngle) = (0.045f, true, 120);
    }

    /// <summary>In leaps and falls hair doesn't fly into the face, nor skirts up.</summary>
    static void InBattle(PhysicalBone chain) =>
        chain.SceneObject.AddComponent<PhysicalBoneSceneAttribute>().settings = [new() { targetScene = PhysicalBoneSceneAttribute.Scene.Battle, gravity = 5, stiffness = 20 }];

    /// <summary>
    /// A chain begins at a joint whose name starts with the given letters while its parent's
    /// doesn't; joints further down belong to that chain and get no component. The parent is read
    /// only after the name has matched, so the root needs none as long as its own name doesn't
    /// match. ToList ends the search before components are added.
    /// </summary>
    static PhysicalBoneManager Soften(SceneObject root, params (string Joints, Action<PhysicalBone> Set)[] kinds)
    {
        var manager = root.AddComponent<PhysicalBoneManager>();
        foreach (var (joints, set) in kinds)
            foreach (var joint in root.Transform.Subtree().Where(t => t.SceneObject.Name.StartsWith(joints, StringComparison.Ordinal)
                && !t.Parent!.SceneObject.Name.StartsWith(joints, StringComparison.Ordinal)).ToList())
            {
                var chain = joint.SceneObject.AddComponent<PhysicalBone>();
                set(chain);
                manager.boneRoots.Add(chain);
            }
        return manager;
    }

    static void Part(Transform place, Touch part) => place.SceneObject.AddComponent<CharacterTouchParts>().parts = part;

    /// <summary>
    /// Heights are measured in the finished size, so callers scale them first. A heroine's status
    /// height lies below her face, a monster's above its head.
    /// </summary>
    static void Measure(SceneObject root, float height, float width, float depth, float face, float status, Transform above, Transform middle)
    {
        var profile = root.AddComponent<ModelDetailProfile>();
        profile.Height = height;
        profile.Width = width;
        profile.Depth = depth;
        profile.FaceHeight = face;
        profile.StatusUIHeight = status;
        (profile.EffectPositionHeadUP, profile.EffectPositionBodyCenter) = (above, middle);
    }

    /// <summary>A monster at one of its sizes.</summary>
    public static void DressMonster(SceneObject root, Monster monster, float height)
    {
        // With a height of 2, a Scale of 1.5 and a monster.Height of 1.2, the monster stands 3
        // high and its joints are scaled by 2.5. monster.Height must not be zero.
        height *= monster.Scale;
        var size = height / monster.Height;
        // Scaling the joints is enough, as the skinned meshes follow them.
        var joints = root.Transform.Find("JOINT")!;
        (joints.LocalScale, joints.LocalPosition) = (new(size), new(0, 0, monster.Forward));
        root.AddComponent<Animator>();
        var body = root.Transform.FindDeep("body")!;
        var above = new SceneObject("above_head", body);
        // This is a place in the world, not below the body, so the joints' scale doesn't multiply
        // it. It is right only while the root stands at the origin, and it has to come after the
        // scaling.
        above.Transform.Position = new(0, height * 1.08f, 0);
        Measure(root, height, monster.Width * size, monster.Width * size * 0.8f, height * 0.62f, height * 1.15f, above.Transform, body);
        root.AddComponent<CharacterFade>();
        // The mesh has to be called "body", too, and be skinned.
        root.AddComponent<ReplaceableMaterials>().settings = [new() { name = "body", renderer = root.Transform.Find("GEO/body")!.GetComponent<SkinnedMeshRenderer>() }];
    }
}
