/*
 * Puts heroines together from a head and a body and checks that the parts fit, that touches land
 * on the right part and that soft joints keep their limits. Make builds and caches the models,
 * Dress merges the clothes into the head's object, and the tests work on what Dress returns. Each
 * heroine is destroyed, followed by Loop.Step(0), before the next is dressed. Log.Sink and the
 * loop are shared, so Dispose restores the one and ends the other.
 */
using System.Numerics;
using Engine;
using Parts = Tessin.CharacterTouch.Parts.Type;

namespace Tessin.World.Tests;

/// <summary>Heroines put together from heads and bodies, as the game does it. Their pictures are left out: only shapes count here.</summary>
[Collection("stage")]
public sealed class DressedTests : IDisposable
{
    readonly Action<LogEntry> sink = Log.Sink;
    readonly List<LogEntry> logged = [];
    /// <summary>
    /// Keyed by heroine, number and whether it is a head, since a head and a body may bear the same
    /// number. It spares building a model twice within one test case.
    /// </summary>
    readonly Dictionary<(int, int, bool), Model> models = [];

    public DressedTests() => Log.Sink = entry => { if (entry.Kind != LogKind.Info) logged.Add(entry); };

    public void Dispose()
    {
        Loop.End();
        Log.Sink = sink;
    }

    SceneObject Make(int id, int no, bool isHead)
    {
        var heroine = Cast.Get(id);
        if (!models.TryGetValue((id, no, isHead), out var model))
        {
            var figure = isHead ? heroine.MakeHead(no, Quality.Game) : heroine.MakeBody(no, Quality.Game);
            // Keeps shapes and shaders but swaps each picture for one of 1 by 1.
            var bare = figure with { Meshes = [.. figure.Meshes.Select(m => m with { Paint = new(m.Paint.Shader, () => new(1, 1)) })] };
            models[(id, no, isHead)] = model = Model.Load(ModelFile.Write(bare, heroine.Size), $"{id}");
        }
        return new Template("Part", parent =>
        {
            var o = model.Instantiate("Part", parent);
            if (isHead) FigureTemplates.DressHead(o, heroine);
            else FigureTemplates.DressBody(o, heroine, no);
            return o;
        }).Instantiate();
    }

    SceneObject Dress(int id, int head, int body)
    {
        var (she, clothes) = (Make(id, head, true), Make(id, body, false));
        // Must come before clothes are destroyed: the first test checks that each bone of her
        // renderers then belongs to her own manager.
        new ModelSynthesis().Mixed(she, clothes);
        clothes.Destroy();
        return she;
    }

    /// <summary>
    /// Pairs each joint of a chain with that chain. Joints without a child are left out, as Place
    /// below measures a joint by its first child. A joint in two chains gives two pairs, which the
    /// count in the first test would notice.
    /// </summary>
    static List<(Transform Bone, PhysicalBone Chain)> SoftBones(SceneObject she) =>
        [.. she.GetComponent<PhysicalBoneManager>()!.boneRoots.SelectMany(c => c.Transform.Subtree().Where(t => t.ChildCount > 0).Select(t => (t, c)))];

    public static IEnumerable<object[]> Everyone => Cast.Ids.Select(id => (object[])[id]);

    [Theory, MemberData(nameof(Everyone))]
    public void Every_head_fits_every_costume_of_hers(int id)
    {
        foreach (var head in (int[])[Heroine.EverydayNo, Heroine.FestiveNo])
            foreach (var body in Cast.Get(id).Costumes.Keys)
            {
                var she = Dress(id, head, body);
                var renderers = she.GetComponentsInChildren<SkinnedMeshRenderer>();
                Assert.All(renderers, r => Assert.True(r.RootBone != null && r.Bones.All(b => b != null && b.GetComponentInParent<PhysicalBoneManager>() == she.GetComponent<PhysicalBoneManager>())));
                // Every soft joint hangs in a chain that the one manager moves.
                Assert.Equal(she.Transform.Subtree().Count(t => ModelFile.IsSoft(t.SceneObject.Name) && t.ChildCount > 0), SoftBones(she).Distinct().Count());

                // The neck reaches up into the head.
                var chin = Rest(renderers.Find(r => r.SceneObject.Name == "face")!).Min(p => p.Y);
                // Takes only points within 5 cm of the upright axis, so that shoulders do not
                // count as neck.
                var neck = Rest(renderers.Find(r => r.SceneObject.Name == "costume")!).Where(p => p.X * p.X + p.Z * p.Z < 0.05f * 0.05f).Max(p => p.Y);
                Assert.True(neck > chin + 0.01f, $"head {head}, costume {body}: the neck ends at {neck:0.000}, the head begins at {chin:0.000}");
                she.Destroy();
                Loop.Step(0);
            }
        Assert.Empty(logged);

        static IEnumerable<Vector3> Rest(SkinnedMeshRenderer renderer)
        {
            // Carries each point from the bind pose to where its first bone is now; further bones
            // and weights are ignored.
            var bones = renderer.Bones.Select((b, i) => renderer.Mesh!.BindPoses[i] * b!.Matrix).ToArray();
            return renderer.Mesh!.Positions.Select((p, i) => Vector3.Transform(p, bones[renderer.Mesh.BoneWeights[i].Bone0]));
        }
    }

    /// <summary>Fingers meet her from the front, between two joints; her arms stand aslant.</summary>
    [Theory, MemberData(nameof(Everyone))]
    public void Fingers_find_what_they_touch_whatever_she_wears(int id)
    {
        foreach (var body in Cast.Get(id).Costumes.Keys)
        {
            var she = Dress(id, Heroine.EverydayNo, body);
            TouchSkin.Lay(she.GetComponentsInChildren<SkinnedMeshRenderer>());
            foreach (var (from, to, share, part) in ((string, string, float, Parts)[])
                [
                    ("head", "eye_socket_L", 0.8f, Parts.Face), ("head", "eye_socket_L", 1.9f, Parts.Head), ("neck", "head", 0.2f, Parts.Other),
                    ("upper_arm_L", "lower_arm_L", 0.5f, Parts.Shoulder), ("lower_arm_R", "hand_R", 0.5f, Parts.Other), ("hand_L", "fingers2_L", 0.7f, Parts.Hand),
                    ("chest", "neck", 0.4f, Parts.Other), ("spine", "chest", 0.5f, Parts.Other), ("hips", "spine", 0.2f, Parts.Other),
                ])
            {
                // Lerp does not clamp: a share of 1.9 goes past the eye socket by nine tenths of
                // the way from the head joint, where Head is expected.
                var at = Vector3.Lerp(she.Transform.FindDeep(from)!.Position, she.Transform.FindDeep(to)!.Position, share);
                // Starts one metre in front of her and looks back along z. A miss gives null,
                // which equals no part and fails.
                var hit = Physics.Raycast(new(at + Vector3.UnitZ, -Vector3.UnitZ));
                Assert.True(hit?.Collider.GetComponent<CharacterTouchParts>()?.parts == part, $"costume {body}: {share} of the way from {from} to {to} lies {hit?.Collider.SceneObject.Name}");
            }
            she.Destroy();
            Loop.Step(0);
        }
    }

    /// <summary>Ten minutes of frames from nothing to a third of a second, with turns, jumps and other clothes in between.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(9, 2)]
    public void Hair_and_clothes_stay_within_their_limits_whatever_she_does_and_come_to_rest(int id, int seed)
    {
        // A fixed seed brings the same clothes, frames and turns in each run, so a failure can be
        // repeated.
        var chance = new Random(seed);
        float Any(float range) => (chance.NextSingle() * 2 - 1) * range;
        var steps = 0;
        var (controller, clips) = Controllers.Basic(Cast.Get(id));
        foreach (var clip in clips) controller.Clips[clip.Name] = clip;
        for (var minute = 0; minute < 10; minute++)
        {
            // Next(1, 3) gives head 1 or 2; Next(3) needs a heroine with at least three costumes.
            var she = Dress(id, chance.Next(1, 3), Cast.Get(id).Costumes.Keys.ElementAt(chance.Next(3)));
            Loop.Step(0);
            she.GetComponent<Animator>()!.Controller = controller;
            // Home is where the joint's y axis points, seen from its parent, before the controller
            // has played a frame.
            var soft = SoftBones(she).Select(b => (b.Bone, b.Chain.maxRotationAngle, Home: Vector3.Transform(Vector3.UnitY, b.Bone.LocalRotation))).ToList();
            Assert.NotEmpty(soft);
            Steps(240);
            // From the hips, which sway a little.
            var hips = she.Transform.FindDeep("hips")!;
            // Taken after four seconds of settling, for the comparison at the end. Place measures
            // in her own space and relative to the hips, so it does not matter where she stands or
            // faces by then.
            var home = soft.Select(Place).ToList();
            Vector3 Place((Transform Bone, float, Vector3) soft) => she.Transform.ToLocal(soft.Bone.GetChild(0).Position) - she.Transform.ToLocal(hips.Position);

            var (time, turning, until) = (0f, 0f, 0f);
            while (time < 60)
            {
                // One time in three she does not turn, else by up to 900 degrees a second either
                // way; each choice holds for up to two seconds.
                if (time >= until) (turning, until) = (chance.Next(3) == 0 ? 0 : Any(900), time + chance.NextSingle() * 2);
                // A quarter of the frames last either nothing or a third of a second, the rest
                // less than 1/30 s. The 0.001 added to time lets the loop end even if frames are
                // empty.
                var frame = chance.Next(4) == 0 ? chance.Next(2) / 3f : chance.NextSingle() / 30;
                time += frame + 0.001f;
                she.Transform.Rotate(new(0, turning * frame, 0));
                if (chance.Next(40) == 0) she.Transform.Rotate(new(0, Any(180), 0));
                if (chance.Next(60) == 0) she.Transform.Position = new(Any(20), Any(1), Any(20));
                Loop.Step(frame);
                steps++;
                foreach (var (bone, limit, rest) in soft)
                {
                    var now = Vector3.Transform(Vector3.UnitY, bone.LocalRotation);
                    // Rounding may lift the dot product of equal directions just above 1, for
                    // which Acos gives NaN; hence the clamp. A twist about the joint's own y axis
                    // does not count.
                    var angle = MathF.Acos(Math.Clamp(Vector3.Dot(now, rest), -1, 1)) * 180 / MathF.PI;
                    // Not a number is no angle below the limit either.
                    Assert.True(angle <= limit + 0.5f, $"{bone.SceneObject.Name} stands {angle} degrees from its rest after {steps} frames");
                }
            }

            // Quick turns right about, in which what hung in front might get behind the legs, and a jump.
            foreach (var (frames, angle) in ((int, float)[])[(1, 0), (12, -15), (3, 75), (1, 170)])
            {
                for (var i = 0; i < frames; i++)
                {
                    // The four rows add up to 0, -180, 225 and 170 degrees. Those of a single
                    // frame also call ResetForceBones before the step; in the longer turns the
                    // chains have to follow by themselves.
                    she.Transform.Rotate(new(0, angle, 0));
                    if (frames == 1) she.GetComponent<PhysicalBoneManager>()!.ResetForceBones();
                    Loop.Step(1 / 60f);
                }
                Steps(240);
                for (var i = 0; i < soft.Count; i++)
                {
                    var off = Vector3.Distance(home[i], Place(soft[i]));
                    Assert.True(off < 0.06f, $"{soft[i].Bone.SceneObject.Name} has come to rest {off:0.000} m from where it hung before");
                }
            }
            she.Destroy();
            Loop.Step(0);
        }
        Assert.Empty(logged);

        static void Steps(int count)
        {
            for (var i = 0; i < count; i++) Loop.Step(1 / 60f);
        }
    }
}
