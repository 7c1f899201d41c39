/*
 * Plays cut-scenes on a BattleSet that is stepped by hand, and checks that places, camera, speed
 * and sound are afterwards as the battle needs them. The constructor turns Log.Sink to a list of
 * errors, which the checks read, and Dispose turns it back. The tests of heroines and monsters go
 * through Play, which compares Stand before and after each film. The other two deal with films
 * that can't start and with the way the camera is handed back.
 */
using System.Numerics;
using Engine;
using Tessin.Show;
using Tessin.World;
using Scene = Tessin.Skills.Cutscenes.Type;
using Size = Tessin.CharacterModelLoadProfiles.Size.Type;

namespace Tessin.PlayTests;

/// <summary>
/// All cut-scenes of the built world, in the battle's own scene but without drawing: at every speed, to their ends and skipped in their
/// midst. Whatever happened, the battle can go on afterwards.
/// </summary>
[Collection("play")]
public sealed class FilmTests : IDisposable
{
    /// <summary>
    /// Filled by the log while a film runs. xUnit makes a new instance for each test, so it starts
    /// empty.
    /// </summary>
    readonly List<LogEntry> errors = [];
    readonly BattleSet set = new(KeptPlayer.World);
    /// <summary>
    /// A fixed seed: speeds and moments of skipping are the same in each run as long as the order
    /// of the films stays the same.
    /// </summary>
    readonly Random random = new(7);
    /// <summary>
    /// Fields are set in their order and before the constructor's body, so this is the sink from
    /// before the test's own, whatever building the set logged.
    /// </summary>
    readonly Action<LogEntry> sink = Log.Sink;

    public FilmTests() => Log.Sink = entry =>
    {
        if (entry.Kind is LogKind.Error or LogKind.Exception) errors.Add(entry);
    };

    public void Dispose()
    {
        // Put back first, so that what the set logs while it closes goes to the usual place.
        Log.Sink = sink;
        set.Dispose();
    }

    [DrawnFact]
    public void Every_heroine_s_skills_leave_everybody_in_their_places()
    {
        // Three groups of four: 1 to 4, 5 to 8 and 9 to 12. The first brings the ids 103, 203, 303
        // and 403.
        for (var first = 1; first <= 12; first += 4)
        {
            set.Enter(2, BattleSet.Heroines(BattleMember.Type.Player, Enumerable.Range(first, 4).Select(id => id * 100L + 3)), BattleSet.Monsters((1, Size.S), (2, Size.M), (8, Size.L)));
            foreach (var she in set.Ours.ToList())
                foreach (var scene in Enum.GetValues<Scene>()) Play(she, scene);
        }
    }

    [DrawnFact]
    public void Every_monster_s_skills_do_and_heroines_on_the_other_side()
    {
        foreach (var size in Enum.GetValues<Size>())
            for (var first = 1; first <= 8; first += 4)
            {
                set.Enter(2, BattleSet.Heroines(BattleMember.Type.Player, 102, 402), BattleSet.Monsters(Enumerable.Range(first, 4).Select(id => ((long)id, size))));
                // Special scenes and the memorial burst are left out here. A film that doesn't
                // exist is logged as an error, and Play accepts none.
                foreach (var monster in set.Theirs.ToList())
                    foreach (var scene in Enum.GetValues<Scene>().Where(scene => !Skills.Cutscenes.IsSpecial(scene) && scene != Scene.MemorialBurst)) Play(monster, scene);
            }
        // Heroines as enemies can play every scene, so nothing is filtered. The one in the middle
        // of three acts.
        set.Enter(7, BattleSet.Heroines(BattleMember.Type.Player, 102, 402), BattleSet.Heroines(BattleMember.Type.Enemy, 303, 503, 1203));
        foreach (var scene in Enum.GetValues<Scene>()) Play(set.Theirs[1], scene);
    }

    [DrawnFact]
    public void The_battle_goes_on_without_a_scene_that_can_t_be_played()
    {
        set.Enter(2, BattleSet.Heroines(BattleMember.Type.Player, 102, 402), BattleSet.Monsters((1, Size.S), (2, Size.M)));
        var before = Stand();
        // Monsters have no great skills: neither a card nor other clothes, nor a film.
        set.Until(set.Play(set.Theirs[0], Scene.SpecialAttack, withResult: false));
        Assert.Equal("There is no cut-scene 'SpecialAttack'.", Assert.Single(errors).Text);

        // Another scene has the camera.
        set.Films.cameraController.IsInAnimation = true;
        // One error is logged so far. This scene and the battle's start must bring the count to
        // three, as both find the camera taken.
        set.Until(set.Play(set.Ours[0], Scene.AttackA, withResult: false));
        var started = false;
        set.Films.PlayBattleStart(set.Ours[0], () => started = true);
        // How long the file takes depends on the machine. From then on the captions have their time.
        for (var end = DateTime.UtcNow.AddMinutes(1); errors.Count < 3; BattleSet.Step()) Assert.True(DateTime.UtcNow < end);
        // Measured from the third error in game time. The callback must come 2.5 seconds later
        // even without a film, or the battle would wait forever.
        var from = Time.Now;
        for (; !started; BattleSet.Step()) Assert.True(Time.Now < from + 3);
        Assert.Equal(2.5, Time.Now - from, 0.1);
        Assert.Equal((3, before), (errors.Count, Stand()));
    }

    [DrawnFact]
    public void Films_give_the_picture_back_as_it_stays()
    {
        set.Enter(2, BattleSet.Heroines(BattleMember.Type.Player, 102, 402), BattleSet.Monsters((1, Size.S), (2, Size.M)));
        var camera = (BattleCameraController)set.Films.cameraController;
        foreach (var isOwn in (bool[])[true, false])
        {
            // The player has just decided: the panel leaves, and the camera is on its way.
            camera.SetPanel(true);
            set.Run(0.5f);
            camera.SetPanel(false);
            // Long enough for the camera to set off, too short for it to arrive.
            set.Run(0.1f);
            var playing = true;
            if (isOwn) set.Films.PlayBattleStart(set.Ours[0], () => playing = false);
            else set.Films.PlayWaveStart(set.Ours, () => playing = false);
            var (last, end) = (camera.Transform.Position, DateTime.UtcNow.AddMinutes(1));
            for (; playing; BattleSet.Step())
            {
                last = camera.Transform.Position;
                Assert.True(DateTime.UtcNow < end);
            }
            // The loop kept the position from before its last step, so the two lie on either side
            // of the moment when the film lets go.
            var back = camera.Transform.Position;
            // The jump is tested for the wave's start alone; the battle's start has to pass just
            // the check below.
            if (!isOwn) Assert.True(Vector3.Distance(last, back) < 0.05f, $"It jumps from {last} to {back}.");
            set.Run(0.5f);
            Assert.True(Vector3.Distance(back, camera.Transform.Position) < 0.05f, $"It moves on from {back} to {camera.Transform.Position}.");
        }
    }

    /// <summary>Twice: once to its end, once skipped at some moment.</summary>
    void Play(BattleCharacterController user, Scene scene)
    {
        // The plain run comes first, so a film that fails by itself is reported without the word
        // "skipped".
        foreach (var skipped in (bool[])[false, true])
        {
            GameManager.Instance.ChangeGameSpeed(random.Next(1, 4));
            var (what, before) = ($"{scene} of {user.ModelLoadProfile.Category} {user.ModelLoadProfile.ModelId}{(skipped ? ", skipped" : "")}", Stand());
            var task = set.Films.StartTask(set.Play(user, scene, withResult: false));
            // Counts the steps in which a film is playing: with 3 it is skipped in the third. When
            // it isn't to be skipped, the number is far beyond the 1500 steps of patience, which
            // make 75 seconds at 0.05 each.
            var (left, patience) = (skipped ? random.Next(1, 20) : int.MaxValue, 1500);
            for (; !task.Done && patience > 0; patience--, BattleSet.Step(0.05f))
                if (SceneObject.FindFirst<Cutscene>() is { IsPlaying: true } film && --left <= 0) film.Skip();
            // One more step lets the end of the film take effect before leftovers are looked for.
            BattleSet.Step(0.05f);

            Assert.True(task.Done, $"{what} never ended.");
            Assert.True(errors.Count == 0, $"{what}: {string.Join("\n", errors.Select(error => error.Text + error.StackTrace))}");
            // The film's name is on both sides so that a failure tells which one it was.
            Assert.Equal((what, before), (what, Stand()));
            Assert.Equal((what, GameManager.Instance.AbsoluteGameSpeed, true, false),
                (what, Time.Scale, set.Films.cameraController.Camera.IsActiveAndEnabled, set.Films.cameraController.IsInAnimation));
            Assert.Null(SceneObject.FindFirst<Cutscene>());
            // Sounds that end by themselves may still ring out; a loop would go on through the
            // battle.
            Assert.DoesNotContain(SceneObject.FindAll<AudioSource>(), source => source.Loop && source.IsPlaying);
        }
    }

    /// <summary>Where everybody stands, and who is seen.</summary>
    string Stand() => string.Join("\n", set.Ours.Concat(set.Theirs).Select(view =>
        $"{view.Member.MemberType} {view.Member.Position}: {Round(view.Transform.Position)} {Round(view.Transform.Forward)} {Round(view.ViewModelInstance!.Transform.LocalPosition)} {view.Visibility}"));

    /// <summary>
    /// Two decimals hide tiny differences. Adding 0 turns a negative zero into a plain one: -0.001
    /// rounds to -0, which would be written differently from 0 and make equal places look unequal.
    /// </summary>
    static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 2) + 0f, MathF.Round(v.Y, 2) + 0f, MathF.Round(v.Z, 2) + 0f);
}
