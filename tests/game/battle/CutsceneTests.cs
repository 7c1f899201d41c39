/*
 * Tests cut-scenes as timelines laid over two teams of three fighters. Add puts items on the film
 * with a time to fire, Track makes the actor tracks, and Player ties a skill's user and receivers
 * to them. Scenes last one second; Run moves them on, and Seen and Places record who is visible
 * and where everybody stands. Other tests use the same film without a skill, for camera shakes and
 * for the voices of a draw.
 */
using System.Numerics;
using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;

namespace Tessin.Tests;

/// <summary>Scenes of a few items over a small battle whose fighters are empty objects.</summary>
public class CutsceneTests : CoreTest
{
    readonly BattleTeamsController teams = SceneObject.Create<BattleTeamsController>("Teams");
    readonly Camera battle = new SceneObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
    readonly SceneObject film = new("Film");
    readonly Cutscene scene;

    List<BattleCharacterController> Ours => teams.Players.CharacterControllers;
    List<BattleCharacterController> Theirs => teams.Enemies.CharacterControllers;

    public CutsceneTests()
    {
        MakeTables();
        (teams.playersController, teams.enemiesController) = (Side<BattlePlayersController>(true), Side<BattleEnemiesController>(false));
        // In Ours followed by Theirs, 0 to 2 are our heroines, 3 and 4 are monsters and 5 is a
        // heroine on the enemy's side. Tests rely on these indices.
        teams.Initialize(Team(BattleMember.Type.Player, Category.Character, 3),
            new([.. Team(BattleMember.Type.Enemy, Category.Monster, 2).Members, Member(BattleMember.Type.Enemy, Category.Character, 3)], 0));
        // Each fighter gets an empty object as its model.
        foreach (var view in Ours.Concat(Theirs)) view.ViewModelInstance = new("Model", view.Transform);
        scene = film.AddComponent<Cutscene>();
        scene.Duration = 1;
    }

    /// <summary>
    /// Our side stands at z = -1, theirs at z = 5 turned by 180 degrees, so they face each other.
    /// Settings and template must be set before the teams are initialized.
    /// </summary>
    static T Side<T>(bool ours) where T : BattleTeamController, new()
    {
        var side = SceneObject.Create<T>(typeof(T).Name);
        (side.Transform.Position, side.Transform.LocalEuler) = (new(0, 0, ours ? -1 : 5), new(0, ours ? 0 : 180, 0));
        side.formationSettings = BattleFormations.Settings(ours);
        side.characterTemplate = new("Fighter", parent => new SceneObject("Fighter", parent).AddComponent<BattleCharacterController>().SceneObject);
        return side;
    }

    static BattleTeam Team(BattleMember.Type side, Category category, int count) => new([.. Enumerable.Range(1, count).Select(position => Member(side, category, position))], 0);

    static BattleMember Member(BattleMember.Type side, Category category, int position) =>
        new(new(category, category == Category.Character ? [position, 1, 1] : [1, 1]), side, 1, position, Elements.Type.Fire, 1, new(100, 10, 10, 10, 10), []);

    /// <summary>
    /// Without a track the item gets a global track of its own beneath the film. The time is in
    /// seconds from the start of the scene.
    /// </summary>
    T Add<T>(ActorTrackGroup? track = null, float at = 0) where T : TimelineItem, new()
    {
        var item = (track != null ? track.SceneObject : new SceneObject("Global", film.Transform).AddComponent<GlobalTrackGroup>().SceneObject).AddComponent<T>();
        item.FireTime = at;
        return item;
    }

    ActorTrackGroup Track(string name) => new SceneObject(name, film.Transform).AddComponent<ActorTrackGroup>();

    /// <summary>
    /// Makes two receiver tracks however many receivers there are, so a test can see what becomes
    /// of a spare one. The shot's camera is created before Initialize, which has to find it:
    /// afterwards it is off, and mirrored for some users.
    /// </summary>
    BattleSkillCutscenePlayer Player(BattleCharacterController user, params List<BattleCharacterController> receivers)
    {
        var player = film.AddComponent<BattleSkillCutscenePlayer>();
        player.skillUserTrackGroup = new() { actorTrack = Track("User") };
        player.skillReceiverTrackGroups = [new() { actorTrack = Track("First") }, new() { actorTrack = Track("Second") }];
        _ = new SceneObject("Shot", film.Transform).AddComponent<Camera>();
        player.Initialize(battle, teams, user, receivers, new(user));
        return player;
    }

    /// <summary>
    /// One letter per fighter, ours first and then theirs: "o..o.." means that the first of each
    /// side is visible.
    /// </summary>
    string Seen() => string.Concat(Ours.Concat(Theirs).Select(view => view.Visibility ? "o" : "."));

    (Vector3, Vector3)[] Places() => [.. Ours.Concat(Theirs).Select(view => (view.Transform.Position, view.Transform.Forward))];

    [Fact]
    public void A_skill_s_scene_shows_whom_it_concerns_and_leaves_no_trace()
    {
        // Hidden beforehand, to prove that the end of the scene restores the earlier state instead
        // of showing everybody.
        Ours[1].SetVisibility(false);
        var (before, ended) = (Places(), false);
        var player = Player(Ours[0], Theirs[0]);
        player.OnFinishHandler = () => ended = true;
        Add<SkillHideCharactersEvent>().cutscenePlayer = player;
        // Fires halfway: the user is placed 2 in front of the receiver.
        var step = Add<SkillSetRelativePositionEvent>(player.skillUserTrackGroup.actorTrack, 0.5f);
        step.cutscenePlayer = player;
        step.targetType = SkillSetRelativePositionEvent.TargetType.SkillReceiver;
        step.lookAtType = SkillSetRelativePositionEvent.LookAtType.Back;
        step.distance = 2;
        // Lasts far longer than the scene, so only the scene's end can lift it in time.
        Add<HitStopEvent>(at: 0.9f).seconds = 60;
        GameManager.Instance.ChangeGameSpeed(2);
        var shot = film.GetComponentInChildren<Camera>()!;
        Assert.False(shot.Enabled);

        player.Play();
        Run(0.6f);
        // Just the user and the one receiver are left; the second receiver track has nobody and is
        // off.
        Assert.Equal("o..o..", Seen());
        Assert.Equal((false, true, true, false), (battle.SceneObject.Active, shot.Enabled, player.skillReceiverTrackGroups[0].actorTrack!.SceneObject.Active,
            player.skillReceiverTrackGroups[1].actorTrack!.SceneObject.Active));
        var (she, it) = (Ours[0].Transform, Theirs[0].Transform);
        Assert.NotEqual(before[3].Item1, it.Position);
        // She stands two units before its face. The product of -1 below means that they look in
        // opposite directions.
        Assert.Equal(0, Vector3.Distance(it.Position + it.Forward * 2, she.Position), 1e-4f);
        Assert.Equal(-1, Vector3.Dot(she.Forward, it.Forward), 1e-4f);

        Run(0.2f);
        // The hit stop at 0.9 is reached after 0.8 seconds of running, because the scene plays at
        // the raised speed.
        Assert.True(Time.Scale < 0.1f);
        // Time has almost stopped, so the scene is set to its end by hand.
        player.SetRuntimeTime(1);
        Run(0.05f);
        // The fighter hidden before is still hidden, and time is back at 1.5, the scale for game
        // speed 2, not at 1.
        Assert.Equal((true, "o.oooo", 1.5f, true), (ended, Seen(), Time.Scale, battle.SceneObject.Active));
        Assert.All(before.Zip(Places()), pair => Assert.True(Vector3.Distance(pair.First.Item1, pair.Second.Item1) + Vector3.Distance(pair.First.Item2, pair.Second.Item2) < 1e-3f));
    }

    [Fact]
    public void What_a_scene_hides_for_good_another_one_shows()
    {
        // The user is an enemy here, so the rival team is ours.
        var player = Player(Theirs[0], Ours[0]);
        player.MainCameraActiveStateRevert = false;
        // Finalize keeps the change when the scene ends: our side stays hidden, and so does the
        // battle's camera, whose return is switched off above.
        var hide = Add<SkillHideCharactersEvent>();
        (hide.cutscenePlayer, hide.category, hide.RuntimeRevertMode) = (player, SkillHideCharactersEvent.Category.RivalTeam, RevertMode.Finalize);
        player.Play();
        Run(1.1f);
        Assert.Equal(("...ooo", false), (Seen(), battle.SceneObject.Active));

        // Removed, or it would hide our side again in the second run.
        hide.SceneObject.Destroy();
        var show = Add<SkillShowCharactersEvent>();
        (show.cutscenePlayer, show.category) = (player, SkillShowCharactersEvent.Category.Unrelated);
        Ours[2].SceneObject.Active = false;
        player.Play();
        Run(1.1f);
        // Unrelated means neither user nor receiver. Ours[0] is the receiver and stays hidden,
        // Ours[1] appears, and Ours[2] does not because its object is inactive.
        Assert.Equal(".o.ooo", Seen());
    }

    /// <summary>What heroines hold stays in their hands on the screen, whichever side they fight on.</summary>
    [Theory]
    [InlineData(0, false), InlineData(3, false), InlineData(5, true)]
    public void Only_heroines_of_the_other_side_are_mirrored(int user, bool mirrored)
    {
        // User 0 is our heroine and 3 a monster, both unmirrored; 5 is the enemy's heroine, whose
        // camera gets an InverseRender.
        Player(Ours.Concat(Theirs).ElementAt(user), Ours[1]);
        Assert.Equal(mirrored, film.GetComponentInChildren<Camera>()!.GetComponent<InverseRender>() != null);
    }

    [Fact]
    public void A_later_shake_takes_over_from_the_one_before()
    {
        var (root, track) = (new SceneObject("Root").Transform, Track("Rig"));
        var rig = new SceneObject("Rig", root).AddComponent<VeskaCameraController>();
        (rig.cameraRootTransform, track.Actor) = (root, rig.Transform);
        // The first shake covers 0 to 0.5 and the second 0.3 to 0.8. prevCameraShake tells the
        // second whom it takes over from.
        var (first, second) = (Add<CameraShake>(track), Add<CameraShake>(track, 0.3f));
        (first.seconds, second.seconds, second.prevCameraShake) = (0.5f, 0.5f, first);
        scene.Play();
        Run(0.65f);
        // At 0.65 the first is over, and its end must not have stilled the second. At 0.9 both are
        // over and the root is back at zero.
        Assert.NotEqual(Vector3.Zero, root.Position);
        Run(0.25f);
        Assert.Equal(Vector3.Zero, root.Position);
    }

    /// <summary>By how many of the cards are rare.</summary>
    [Theory]
    [InlineData(0, "H0217", "H0223 H0224", "H0225"), InlineData(1, "H0217 H0218", "H0223 H0224 H0227", "H0225"), InlineData(2, "H0217 H0218", "H0223 H0224 H0227", "H0226")]
    public void She_comments_on_what_is_drawn(int rares, string single, string start, string shot)
    {
        ApplicationComponentManager.Get<CharacterCards>().Replace([new() { Id = 1, Rarity = 3 }, new() { Id = 2, Rarity = 4 }]);
        var observer = film.AddComponent<GachaEventObserver>();
        // The first cards drawn are the rare ones: with rares = 1 the three draws are cards 2, 1,
        // 1.
        observer.gachaResults = [.. Enumerable.Range(0, 3).Select(i => new GachaResult { characterCardIdWithSetting = { characterCardId = i < rares ? 2 : 1 } })];
        // One rare card adds H0218 and H0227 to the choices; the shot's line changes only with the
        // second.
        Assert.Equal((single, start, shot), (Said<PlayGachaStartVoiceForSingleEvent>(), Said<PlayGachaStartVoiceForMultiEvent>(), Said<PlayGachaShotVoiceForMultiEvent>()));

        // Choose picks at random, so 200 tries collect the possible lines; leaving one out is very
        // unlikely. Sorting makes the result comparable.
        string Said<T>() where T : GachaVoiceItem, new()
        {
            var item = Add<T>();
            item.gachaEventObserver = observer;
            return string.Join(" ", Enumerable.Range(0, 200).Select(_ => item.Choose()).Distinct().Order());
        }
    }
}
