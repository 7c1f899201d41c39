/*
 * Checks animation from its data up to the running animator. Make turns a name from Controllers,
 * such as "1 Battle" or "monster 5", into a controller and its clips, whose states, transitions
 * and tracks are examined without being played. Three tests look at poses and motions alone,
 * solved on the human skeleton or compared with the idle pose. The last gives a loaded head an
 * Animator and steps the loop, which is why Dispose ends it.
 */
using System.Numerics;
using Engine;

namespace Tessin.World.Tests;

// Steps the one loop, as the others on the stage do.
[Collection("stage")]
public sealed class MotionTests : IDisposable
{
    public void Dispose() => Loop.End();

    public static IEnumerable<object[]> Controllers =>
    [
        .. from id in Cast.Ids from name in (string[])["Basic", "Battle"] select (object[])[$"{id} {name}"],
        .. Bestiary.All.Select(m => (object[])[$"monster {m.Id}"]),
    ];

    static (AnimationController Controller, List<AnimationClip> Clips) Make(string which)
    {
        var words = which.Split(' ');
        // World.Controllers is the class, as the bare name would mean the property above. The
        // first word is a heroine's id unless it is "monster", and a second word other than
        // "Basic" gives the battle controller.
        return words[0] == "monster" ? World.Controllers.Of(Bestiary.Get(int.Parse(words[1])), "Battle")
            : words[1] == "Basic" ? World.Controllers.Basic(Cast.Get(int.Parse(words[0]))) : World.Controllers.Battle(Cast.Get(int.Parse(words[0])));
    }

    [Theory, MemberData(nameof(Controllers))]
    public void MotionsRunSmoothly(string which)
    {
        var (controller, clips) = Make(which);
        var parameters = controller.Parameters.Select(p => p.Name).ToList();
        Assert.Distinct(parameters);
        foreach (var layer in controller.Layers)
        {
            Assert.All(layer.States, s => Assert.True(s.Clip == null || clips.Exists(c => c.Name == s.Clip), $"{s.Name} has no clip"));
            // Transitions stay within their layer: the target is looked up among its own states,
            // and conditions may use only declared parameters.
            Assert.All(layer.Anywhere.Concat(layer.States.SelectMany(s => s.Transitions)), way =>
            {
                Assert.Contains(layer.States, s => s.Name == way.To);
                Assert.All(way.When ?? [], c => Assert.Contains(c.Parameter, parameters));
            });
        }
        foreach (var clip in clips)
            foreach (var track in clip.Tracks)
            {
                Assert.All(track.Values, v => Assert.True(float.IsFinite(v)));
                if (track.Kind != TrackKind.Rotation) continue;
                // Rotation keys lie flat, four values each in the order x, y, z, w.
                var turns = track.Values.Chunk(4).Select(v => new Quaternion(v[0], v[1], v[2], v[3])).ToArray();
                // Even in a blow no joint turns by more than 130 degrees in a frame: such a jump is a limb that flips over.
                for (int i = 1; i < turns.Length; i++)
                {
                    // A quaternion and its negative are the same rotation, so the absolute dot
                    // product gives the shorter turn, and Min keeps rounding from making Acos give
                    // NaN. Keys 1/30 s apart give frames 1 and a limit of 130 degrees; Max keeps
                    // that limit for closer ones.
                    float angle = 2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(turns[i - 1], turns[i])))) * 180 / MathF.PI, frames = (track.Times[i] - track.Times[i - 1]) * 30;
                    Assert.True(angle < 130 * MathF.Max(1, frames), $"{clip.Name}: {track.Node} turns by {angle:0} degrees at {track.Times[i]:0.00} s");
                }
                // Above 0.9999 the first and last key are less than about 1.6 degrees apart. A
                // single key cannot jump.
                if (clip.Loop) Assert.True(turns.Length == 1 || MathF.Abs(Quaternion.Dot(turns[0], turns[^1])) > 0.9999f, $"{clip.Name}: {track.Node} jumps when it begins again");
            }
    }

    [Fact]
    public void GesturesBeginAndEndAsSheStands()
    {
        foreach (var heroine in Cast.Ids.Select(Cast.Get))
        {
            // The offsets of both arms from this pose are added, so 0.01 is the limit for the two
            // together.
            var stands = Manners.Idle(heroine, 1).At(0);
            foreach (var (name, motion) in Manners.All(heroine))
                foreach (var pose in (Pose[])[motion.At(0), motion.At(motion.Length)])
                    Assert.True((pose.ArmL.End - stands.ArmL.End).Length() + (pose.ArmR.End - stands.ArmR.End).Length() < 0.01f, $"{heroine.Id} {name}");
        }
    }

    [Fact]
    public void AThinkingFingerIsAtTheChin()
    {
        var skeleton = Skeleton.Human();
        // Skinning gives matrices that carry points of the rest pose along with a joint; fingertip
        // and chin are both given at rest and moved this way.
        var skin = Stances.Idle(Manner.Thinking).Solve(skeleton).Skinning(skeleton);
        var finger = Vector3.Transform(skeleton.Joints[skeleton["index2_L"]].Rest + 0.022f * Skeleton.Arm(1), skin[skeleton["index2_L"]]);
        var chin = Vector3.Transform(new Vector3(0, 1.165f, 0.08f), skin[skeleton["head"]]);
        Assert.True(Vector3.Distance(finger, chin) < 0.035f, $"{finger}, {chin}");
    }

    [Fact]
    public void NobodySinksIntoTheGround()
    {
        var skeleton = Skeleton.Human();
        var heroine = Cast.Get(1);
        // Puts the weapon before the name of each fighting motion, so that a failure tells which
        // one sank.
        var all = Manners.All(heroine).Concat(Enum.GetValues<WeaponKind>().SelectMany(w => Fighting.All(w).Select(m => KeyValuePair.Create($"{w} {m.Key}", m.Value))));
        foreach (var (name, motion) in all)
            for (float t = 0; t <= motion.Length; t += 1 / 20f)
            {
                var bones = motion.At(t).Solve(skeleton);
                foreach (string joint in (string[])["foot_L", "foot_R", "lower_leg_L", "lower_leg_R", "hand_L", "hand_R"])
                    Assert.True(bones[skeleton[joint]].Position.Y > 0.03f, $"{name}: {joint} at {t:0.00} s");
            }
    }

    [Fact]
    public void HeroinesReturnToTheIdleOfTheMoment()
    {
        var model = Model.Load(ModelFile.Write(Cast.Get(1).MakeHead(1, new(1, 0.1f, 0.25f))), "head").Instantiate("head");
        var (controller, clips) = Make("1 Battle");
        foreach (var clip in clips) controller.Clips[clip.Name] = clip;
        var animator = model.AddComponent<Animator>();
        animator.Controller = controller;
        var face = model.Transform.FindDeep("face")!.GetComponent<SkinnedMeshRenderer>()!;

        Run(0.1f);
        Assert.Equal("Idle1", animator.CurrentState());
        // Set while Idle1 still plays, it counts when the attack ends: the animator must then go
        // to Idle3 and not back to Idle1.
        animator.SetInt("IdleKind", 3);
        animator.SetTrigger("AttackA");
        Run(0.3f);
        Assert.Equal("AttackA", animator.CurrentState());
        Run(2);
        Assert.Equal("Idle3", animator.CurrentState());

        // Open eyes blink; smiling ones are closed already, and nothing is left over for later.
        var open = Lids();
        animator.SetTrigger("DoWink");
        Run(0.08f);
        Assert.NotEqual(open, Lids());
        Run(0.3f);
        Assert.Equal(open, Lids());
        animator.SetInt("EyeType", 501);
        Run(0.1f);
        var smiling = Lids();
        Assert.NotEqual(open, smiling);
        // Must neither change the closed lids nor wait: a wink kept for later would show shortly
        // after EyeType returns to 0, when open lids are expected.
        animator.SetTrigger("DoWink");
        Run(0.08f);
        Assert.Equal(smiling, Lids());
        animator.SetInt("EyeType", 0);
        Run(0.08f);
        Assert.Equal(open, Lids());

        animator.SetTrigger("Die");
        // Leaves time for a return to idle to show; Die has to stay the current state.
        Run(6);
        Assert.Equal("Die", animator.CurrentState());

        Vector4 Lids() => face.Materials[0].GetVector("lidCells");
        static void Run(float seconds)
        {
            for (float t = 0; t < seconds; t += 0.02f) Loop.Step(0.02f);
        }
    }
}
