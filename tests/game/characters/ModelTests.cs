/*
 * Builds small models in code and checks what is done with their parts: grafting a body on a head,
 * holding a weapon, showing trails, merging meshes and casting a cut scene. Add and Model make the
 * objects, Model with the GEO and JOINT children that the grafting works on. Positions and sizes
 * are chosen so that a result tells which part it came from. Loop.Step(0) moves the loop on
 * without time, so that removals are done before the tests look.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

/// <summary>Models by their parts, without files.</summary>
public class ModelTests : GameTest
{
    /// <summary>
    /// The position is relative to the parent, so the world positions checked later are sums along
    /// the chain.
    /// </summary>
    static SceneObject Add(Transform parent, string name, Vector3 at = default)
    {
        var o = new SceneObject(name, parent);
        o.Transform.LocalPosition = at;
        return o;
    }

    static (SceneObject Model, Transform Joint) Model(string name)
    {
        var model = new SceneObject(name);
        Add(model.Transform, "GEO");
        return (model, Add(model.Transform, "JOINT").Transform);
    }

    [Fact]
    public void A_body_is_grafted_on_its_head()
    {
        var (head, headJoints) = Model("Head");
        // Both models have a chest, so the two must become one; the leg exists in the body alone
        // and has to be brought over.
        var chest = Add(headJoints, "chest", new(0, 1, 0));
        chest.AddComponent<BoxCollider>();
        chest.AddComponent<CharacterTouchParts>().parts = CharacterTouch.Parts.Type.Other;
        var manager = head.AddComponent<PhysicalBoneManager>();

        var (body, bodyJoints) = Model("Body");
        var bodyChest = Add(bodyJoints, "chest", new(0, 1, 0));
        // Size 2 tells this collider from the head's own, which keeps the default size of 1.
        bodyChest.AddComponent<BoxCollider>().Size = new(2);
        bodyChest.AddComponent<CharacterTouchParts>().parts = CharacterTouch.Parts.Type.Shoulder;
        var leg = Add(bodyChest.Transform, "leg", new(0.1f, -0.5f, 0));
        (leg.Layer, leg.AddComponent<CapsuleCollider>().Radius) = (2, 0.07f);
        var legCollider = leg.AddComponent<PhysicalBoneCollider>();
        var skirt = Add(leg.Transform, "skirt", new(0, 0.2f, 0));
        Add(skirt.Transform, "skirt_tip", new(0, 0.3f, 0));
        // The chain refers to a collider on the leg. After the grafting it must refer to the leg's
        // copy, not to the body that is thrown away.
        var chain = skirt.AddComponent<PhysicalBone>();
        (chain.gravity, chain.boneAttribute, chain.localColliders) = (7, [new() { radius = 3 }], [legCollider]);
        // These values hold in battle only; the chain's own gravity of 7 has to come back
        // afterwards.
        skirt.AddComponent<PhysicalBoneSceneAttribute>().settings = [new() { targetScene = PhysicalBoneSceneAttribute.Scene.Battle, gravity = 3, stiffness = 30 }];
        body.AddComponent<PhysicalBoneManager>().addBoneRoot(chain);
        // An inactive object is not taken over with the rest.
        Add(bodyChest.Transform, "hidden").Active = false;
        // Its bones are one that gets copied, one that gets merged and one that belongs to neither
        // model.
        var cloth = Add(body.Transform.Find("GEO")!, "cloth").AddComponent<SkinnedMeshRenderer>();
        (cloth.Mesh, cloth.SharedMaterials) = (new Mesh(), [new Material("Toon")]);
        (cloth.Bones, cloth.RootBone) = ([skirt.Transform, bodyChest.Transform, new SceneObject("elsewhere").Transform], leg.Transform);

        Assert.Same(head, new ModelSynthesis().Mixed(head, body));
        // With the body gone, a reference that still leads into it can't pass for a grafted one.
        body.Destroy();
        Loop.Step(0);

        var grafted = headJoints.Find("chest/leg")!;
        // The chest at height 1 and the leg at -0.5 below it give 0.5, so the leg kept its local
        // position under the head's chest.
        Assert.Equal((new Vector3(0.1f, 0.5f, 0), 2), (grafted.Position, grafted.SceneObject.Layer));
        Assert.Null(headJoints.FindDeep("hidden"));
        // The merged chest keeps its own components first and gets those of the body added behind
        // them.
        Assert.Equal([new Vector3(1), new Vector3(2)], chest.GetComponents<BoxCollider>().Select(c => c.Size));
        Assert.Equal([CharacterTouch.Parts.Type.Other, CharacterTouch.Parts.Type.Shoulder], chest.GetComponents<CharacterTouchParts>().Select(p => p.parts));

        // The head's manager had no chain of its own, so this one was added by the grafting.
        var copy = Assert.Single(manager.boneRoots);
        Assert.Same(headJoints.FindDeep("skirt"), copy.Transform);
        Assert.Equal((7f, 3f), (copy.gravity, copy.boneAttribute[0]!.radius));
        Assert.Same(grafted.GetComponent<PhysicalBoneCollider>(), Assert.Single(copy.localColliders));
        var attribute = copy.GetComponent<PhysicalBoneSceneAttribute>()!;
        attribute.Override(PhysicalBoneSceneAttribute.Scene.Battle);
        Assert.Equal((3f, 30f), (copy.gravity, copy.stiffness));
        // Going back to Default restores the 7 that the chain was given at first, so Override must
        // not lose it.
        attribute.Override(PhysicalBoneSceneAttribute.Scene.Default);
        Assert.Equal(7, copy.gravity);

        var worn = head.Transform.Find("GEO/cloth")!.GetComponent<SkinnedMeshRenderer>()!;
        // The unknown bone becomes null but keeps its place, because the weights of a mesh refer
        // to bones by index.
        Assert.Equal([copy.Transform, chest.Transform, null], worn.Bones);
        Assert.Same(grafted, worn.RootBone);
    }

    /// <summary>
    /// Bones are matched by name, so a name that occurs twice under one JOINT is refused, be it in
    /// the head or in the body. The other model has no bones in either case, so the double name
    /// alone is enough.
    /// </summary>
    [Fact]
    public void Bones_with_one_name_can_not_be_told_apart()
    {
        var (head, joints) = Model("Head");
        Add(joints, "hand");
        Add(joints, "hand");
        Assert.Contains("'hand'", Assert.Throws<InvalidOperationException>(() => new ModelSynthesis().Mixed(head, Model("Body").Model)).Message);
        var (body, bodyJoints) = Model("Body");
        Add(bodyJoints, "skirt");
        Add(bodyJoints, "skirt");
        Assert.Contains("'skirt'", Assert.Throws<InvalidOperationException>(() => new ModelSynthesis().Mixed(Model("Head").Model, body)).Message);
    }

    [Fact]
    public void A_hand_holds_one_weapon_at_a_time()
    {
        var hand = Add(new SceneObject("Model").Transform, "hand", new(1, 0, 0)).Transform;
        hand.LocalScale = new(0.5f);
        var place = hand.Parent!.SceneObject.AddComponent<PartsAttach>();
        (place.Point, place.position, place.rotation) = (hand, new(0, 0.2f, 0), new(0, 90, 0));
        // Hiding with nothing attached must not throw, nor keep the first weapon from being
        // attached.
        place.Hide();
        var weapon = new Template("Sword", parent => new SceneObject("Sword", parent).AddComponent<MeshRenderer>().SceneObject);
        place.Attach(weapon);
        var first = place.AttachedInstance!;
        // The offset of 0.2 is halved by the hand's scale to 0.1, while the weapon itself keeps
        // its full size in the world.
        Assert.Equal((new Vector3(1, 0.1f, 0), Vector3.One), (first.Transform.Position, first.Transform.WorldScale));
        place.Hide();
        Assert.False(place.AllRenderers[0].Enabled);
        // Attaching shows the new weapon although the old one was hidden, and takes the old one
        // away.
        place.Attach(weapon);
        Loop.Step(0);
        Assert.True(first.IsDestroyed && place.AllRenderers[0].Enabled && hand.ChildCount == 1);
    }

    [Fact]
    public void A_blow_draws_the_light_of_its_element()
    {
        var trails = new SceneObject("Sword").AddComponent<TrailManager>();
        TrailManager.Setting Setting(Elements.Type element, int level) =>
            new() { element = element, level = level, templates = [new($"{element}{level}", parent => new SceneObject($"{element}{level}", parent).AddComponent<TrailController>().SceneObject)] };
        trails.settings = [Setting(Elements.Type.Fire, 2), Setting(Elements.Type.Water, 2)];
        // The instance number is part of the text, so a trail that was replaced by another of the
        // same name would be noticed.
        string Shown()
        {
            Loop.Step(0);
            return string.Join(" ", trails.Transform.Children.Select(c => $"{c.SceneObject.Name}#{c.SceneObject.InstanceId}"));
        }

        trails.Play(Elements.Type.Fire, 2);
        var fire = Shown();
        // The same element and level again keep the running trail and don't start a new one.
        trails.Play(Elements.Type.Fire, 2);
        Assert.Equal(fire, Shown());
        trails.Play(Elements.Type.Water, 2);
        Assert.StartsWith("Water2#", Shown());
        // There is no setting for level 1; playing it must not throw, and after Stop no trail is
        // left.
        trails.Play(Elements.Type.Water, 1);
        trails.Stop();
        Assert.Equal("", Shown());
    }

    [Fact]
    public void Parts_on_one_skeleton_become_one_mesh()
    {
        // Makes one triangle whose corners all hang fully on the last bone given: index 0 for the
        // root's mesh with one bone, index 1 for the sleeve with two.
        static SkinnedMeshRenderer Wear(SceneObject o, params Transform[] bones)
        {
            var renderer = o.AddComponent<SkinnedMeshRenderer>();
            renderer.Mesh = new()
            {
                Positions = [new(0, 0, 0), new(1, 0, 0), new(0, 1, 0)], SubMeshes = [[0, 1, 2]],
                BoneWeights = [.. Enumerable.Repeat(new BoneWeight((byte)(bones.Length - 1), 0, 0, 0, Vector4.UnitX), 3)],
            };
            (renderer.Bones, renderer.SharedMaterials) = (bones, [new Material("Toon")]);
            return renderer;
        }

        var root = new SceneObject("root");
        var arm = Add(root.Transform, "arm", new(0, 2, 0)).Transform;
        var whole = Wear(root, root.Transform);
        var sleeve = new SceneObject("Sleeve");
        // The sleeve stands away from the skeleton, so the merged corners show whether its own
        // place was counted in.
        sleeve.Transform.Position = new(0, 0, 5);
        Wear(sleeve, Add(sleeve.Transform, "root").Transform, Add(sleeve.Transform, "arm").Transform);
        var combiner = root.AddComponent<SkinnedMeshCombiner>();
        (combiner.rootBoneObject, combiner.equipPartsObjectList[(int)SkinnedMeshCombiner.MAIN_PARTS.BODY]) = (root.Transform, sleeve);
        combiner.Combine();

        var mesh = whole.Mesh!;
        // The sleeve's bones are replaced by those of the same name under the root, and arm, which
        // the root's mesh didn't use, is added to the list.
        Assert.Equal([root.Transform, arm], whole.Bones);
        // The root's three corners come first, so the sleeve's 0, 1, 2 become 3, 4, 5.
        Assert.Equal([3, 4, 5], mesh.SubMeshes[1].Select(i => (int)i));
        // Corner 4 is the sleeve's second, (1, 0, 0), moved by its 5 along z. It hangs on bone 1,
        // the arm, and each part keeps a material of its own.
        Assert.Equal((2, 1, new Vector3(1, 0, 5)), (whole.SharedMaterials.Length, mesh.BoneWeights[4].Bone0, mesh.Positions[4]));
        Assert.True(sleeve.IsDestroyed);
    }

    [Fact]
    public void A_cut_scene_plays_once_it_knows_its_cast()
    {
        var stage = new SceneObject("Cutscene");
        var cutscene = stage.AddComponent<Cutscene>();
        cutscene.Duration = 0.25f;
        var player = stage.AddComponent<MultiCharactersCutscenePlayer>();
        T Track<T>(string name) where T : TrackGroup, new() => Add(stage.Transform, name).AddComponent<T>();
        player.cameraActorTracksGroups = [Track<ActorTrackGroup>("camera")];
        // Three tracks for a single hero, so two stay without an actor.
        player.characterTrackGroupSets = [.. Enumerable.Range(0, 3).Select(i => new AbstractCutscenePlayer.CharacterAndActorTrackGroup { actorTrack = Track<ActorTrackGroup>($"actor{i}") })];
        Assert.Equal("this instance is not initialized.", Assert.Throws<InvalidOperationException>(player.Play).Message);

        var (camera, hero, heard) = (new SceneObject("Camera").AddComponent<Camera>(), new SceneObject("Hero").Transform, "");
        player.Initialize(camera, [hero]);
        Assert.Equal("this instance is already initialize.", Assert.Throws<InvalidOperationException>(() => player.Initialize(camera, [])).Message);
        // Tracks left without an actor are switched off, so nothing plays on them.
        Assert.Equal([true, false, false], player.characterTrackGroupSets.Select(t => t.actorTrack!.SceneObject.Active));
        Assert.Equal((hero, camera.Transform), (player.characterTrackGroupSets[0].actorTrack!.Actor, player.cameraActorTracksGroups[0].Actor));

        (player.OnStartHandler, player.OnUpdateHandler, player.OnFinishHandler) = (() => heard += "s", () => heard += "u", () => heard += "f");
        player.Play();
        Assert.Equal("can not skip this cutscene.", Assert.Throws<InvalidOperationException>(player.Skip).Message);
        // Four steps make 0.4 seconds, more than the 0.25 of the scene. Start and finish are heard
        // once each and the updates three times, fewer than the steps, so nothing is reported
        // after the end.
        for (var i = 0; i < 4; i++) Loop.Step(0.1f);
        Assert.Equal("suuuf", heard);
    }
}
