/*
 * Sets up the game with a built world in a hidden window, so that single skill films can be played
 * and photographed. The constructor prepares the world, tables and scenes; Enter then loads the
 * battle screen with two teams, and only after it can Teams, Films, Until and Play be used. Play
 * returns a routine, which Until drives frame by frame, and Take copies the present picture.
 * Screen size, data folder and tables belong to the whole process, so use one set at a time and
 * dispose of it.
 */
using System.Collections;
using Engine;
using SkiaSharp;
using Ability = Tessin.SkillAbilities.Abilities.Type;
using Scene = Tessin.Skills.Cutscenes.Type;
using Target = Tessin.SkillAbilities.Targets.Type;

namespace Tessin.World;

/// <summary>The battle's own screen with whoever one likes. Nobody takes turns: scenes play when they are called for.</summary>
sealed class BattleSet : IDisposable
{
    const float frame = 1 / 60f;

    /// <summary>
    /// A fresh folder for whatever the game stores, so that runs do not meet each other's data;
    /// Dispose deletes it.
    /// </summary>
    readonly string data = Directory.CreateTempSubdirectory("films").FullName;
    /// <summary>
    /// Read before the constructor body changes the resolution, so that Dispose can put it back.
    /// </summary>
    readonly (int Width, int Height) usual = (Screen.Width, Screen.Height);
    readonly List<Skill> skills;
    /// <summary>
    /// Null until Enter has loaded the battle scene; a second Enter replaces it.
    /// </summary>
    BattleController driver = null!;

    /// <summary>Half of the usual size shows enough, and four times as fast.</summary>
    public BattleSet(string world, bool large = false)
    {
        // Has to come first, since the bundles and rows below are read from this folder.
        if (!WorldBuilder.IsCurrent(world)) WorldBuilder.Build(world);
        if (!large) Screen.SetResolution(360, 640);
        DataDirectory.Path = data;
        Secrets.Current = new Secrets();
        Window.Open("Tessin", hidden: true);
        Resources.Mount(Bundle.Open(Path.Combine(world, "builtin")));
        GameScenes.Register();
        // A scene with nothing in it gives the game something to stand on while its components
        // wake up.
        Scenes.Register("Empty", () => new Nothing());
        Scenes.Load("Empty");
        GameManager.OnApplicationAwake();
        ApplicationComponentManager.Get<AssetBundleResources>().Lent = Path.Combine(world, "assets");
        // The tables are components, so they can be filled only after OnApplicationAwake; they are
        // replaced with the rows of this world.
        var folder = new WorldFolder(world);
        Fill<CharacterCards, CharacterCard>();
        Fill<CharacterParts, CharacterPart>();
        Fill<Characters, Character>();
        Fill<SkillAbilities, SkillAbility>();
        Fill<SkillLevels, SkillLevel>();
        skills = folder.Rows<Skill>();
        ApplicationComponentManager.Get<SystemConfigurations>().Save(folder.Single<SystemConfiguration>());

        void Fill<TTable, TRow>() where TTable : DBDaoBase<TRow>, new() where TRow : KeyedEntity, new() => ApplicationComponentManager.Get<TTable>().Replace(folder.Rows<TRow>());
    }

    sealed class Nothing : SceneBuilder { public override void Build() { } }

    public BattleTeamsController Teams => driver.teamsController;
    public BattleCutsceneController Films => driver.cutsceneController;
    public List<BattleCharacterController> Ours => Teams.Players.CharacterControllers;
    public List<BattleCharacterController> Theirs => Teams.Enemies.CharacterControllers;

    /// <summary>By their cards.</summary>
    public static List<BattleMember> Heroines(BattleMember.Type side, params IEnumerable<long> cards) => [.. cards.Select((id, i) =>
    {
        // Looks in the table that the constructor filled, so a BattleSet must exist before this
        // static method is called; an unknown id throws.
        var card = ApplicationComponentManager.Get<CharacterCards>().FindById(id).GetOrException();
        // Everyone gets the same level and figures and no skills, because SkillOf finds the skill
        // when a scene is asked for.
        return new BattleMember(new(CharacterModelLoadProfiles.Category.Character, [card.CharacterId, World.Heroine.BattleNo, World.Heroine.BattleNo]), side,
            id, i + 1, card.ElementType, 50, new(3000, 900, 600, 100, 50), []);
    })];

    /// <summary>
    /// Monsters have no card, hence -1. The element comes from the remainder of the model number:
    /// model 12 gives element 2.
    /// </summary>
    public static List<BattleMember> Monsters(params IEnumerable<(long Model, CharacterModelLoadProfiles.Size.Type Size)> kinds) => [.. kinds.Select((kind, i) =>
        new BattleMember(new(CharacterModelLoadProfiles.Category.Monster, [kind.Model, 1], kind.Size), BattleMember.Type.Enemy, -1, i + 1,
            (Elements.Type)(kind.Model % 5), 50, new(3000, 900, 600, 100, 50), []))];

    public void Enter(int field, List<BattleMember> ours, List<BattleMember> theirs)
    {
        Scenes.Load("Battle");
        driver = SceneObject.FindFirst<BattleController>()!;
        // Switched off before the first frame runs, or the battle would start to lead itself.
        driver.fsm.Enabled = false;
        driver.userUIController.SceneObject.Active = false;
        Run(0.05f);
        // The teams must be known before Load, which makes the figures for them.
        Teams.Initialize(new(ours, 0), new(theirs, 0));
        Until(Load());
        foreach (var view in Ours.Concat(Theirs)) view.ApplyIdleMotion();
        Run(1);

        IEnumerator Load()
        {
            yield return CommonEffectResourcesManager.Instance.PreLoad();
            // Both loaders run side by side and each takes one off when it is ready; the routine
            // waits until none is left.
            var loading = 2;
            Teams.LoadViewModels(() => loading--);
            driver.fieldController.Load(field, 1, () => loading--);
            while (loading > 0) yield return Wait.NextFrame;
        }
    }

    /// <summary>Runs frames until something has come to its end.</summary>
    public void Until(IEnumerator what)
    {
        // The limit is two minutes by the clock and not in game time, so a routine that hangs ends
        // in an exception instead of stopping the process for good.
        var task = driver.StartTask(what);
        for (var end = DateTime.UtcNow.AddMinutes(2); !task.Done; Step())
            if (DateTime.UtcNow > end) throw new TimeoutException("It never ended.");
    }

    public void Run(float seconds)
    {
        // The small remainder swallows rounding errors: 0.05 seconds make three frames, not a
        // fourth for a leftover crumb. Part of a frame counts as a whole one, so 0.06 make four.
        for (var left = seconds; left > 0.0001f; left -= frame) Step();
    }

    public static void Step(float seconds = frame)
    {
        // Files are read beside the game.
        Thread.Sleep(1);
        Loop.Step(seconds, seen: false);
    }

    /// <summary>A skill of hers that plays a certain scene; who has none gets one that fits.</summary>
    BattleSkill SkillOf(BattleCharacterController user, Scene scene)
    {
        // The id of a skill without its last two digits is the character: 1203 belongs to 12.
        // Monsters seldom match and get a made-up skill below.
        var own = skills.Find(skill => skill.CutScene == scene.ToString() && skill.Id / 100 == user.ModelLoadProfile.CharacterId);
        if (own != null) return new(new(own, 1));
        // The pair decides who is targeted and whether damage is shown, so it has to suit the
        // film; scenes not listed count as a blow at one rival.
        var (ability, target) = scene switch
        {
            Scene.SupportA or Scene.SpecialSupport => (Ability.BuffAtkUp, Target.SelfTeam),
            Scene.SupportB => (Ability.RecoverHp, Target.SelfTeam),
            Scene.DisturbA or Scene.DisturbB => (Ability.DebuffAtkDown, Target.RivalTeamMember),
            Scene.SpecialDisturb => (Ability.DebuffAtkDown, Target.RivalTeam),
            Scene.Guard => (Ability.Guard, Target.Self),
            Scene.MemorialBurst => (Ability.MemorialBurst, Target.RivalTeam),
            Scene.AttackAllA or Scene.AttackAllB or Scene.AttackAllC => (Ability.Attack, Target.RivalTeam),
            _ => (Ability.Attack, Target.RivalTeamMember),
        };
        // Lives only for this call and is not added to skills; ability and target are written as
        // text, as in a table row.
        return new(new() { Id = 1, Name = "さくら一文字", CutScene = scene.ToString(), Abilities = [new() { Ability = ability.ToString(), Target = target.ToString() }] });
    }

    /// <summary>What its first ability does: it hits everybody whom it reaches, the great ones hard.</summary>
    static SimulatedSkillTransition Outcome(BattleCharacterController user, BattleSkill skill, List<BattleCharacterController> targets)
    {
        var ability = skill.MainAbility.AbilityType;
        var (result, outcome) = (new SimulatedSkillTransition(user), new SimulatedAbilityTransition(ability, targets.Count));
        var isGreat = Skills.Cutscenes.IsSpecial(skill.CutSceneType);
        foreach (var target in targets)
        {
            var hit = new SimulatedTransition(target.Member, target.Member.CurrentHp / 2);
            // Fixed numbers for the eye, not worked out from anyone's strength; other abilities
            // keep the values that the transition was made with.
            if (SkillAbilities.IsAttackable(ability) || skill.IsMemorialBurst)
                (hit.damage, hit.isCritical, hit.hitEffectType) = (isGreat ? 5260 : 1284, isGreat, SimulatedTransition.HitEffectType.AttackEven);
            outcome.AddTargetTransition(target, [hit]);
        }
        result.AddTransition(outcome);
        return result;
    }

    /// <summary>Plays the film of a skill, and what the skill does if that is to be seen.</summary>
    public IEnumerator Play(BattleCharacterController user, Scene scene, bool withResult = true)
    {
        // Own and rival are seen from the user, so the same code serves a heroine and a monster.
        var (own, rival, skill) = (Teams.GetTeamController(user.Member).CharacterControllers, Teams.GetRivalTeamController(user.Member).CharacterControllers, SkillOf(user, scene));
        // A single friend is the last of the team and a single rival the second, so such scenes
        // need at least two rivals.
        List<BattleCharacterController> targets = skill.MainAbility.TargetType switch
        {
            Target.Self => [user],
            Target.SelfTeam => own,
            Target.SelfTeamMember => [own[^1]],
            Target.RivalTeam => rival,
            _ => [rival[1]]
        };
        var outcome = Outcome(user, skill, targets);
        // In a burst the rest of the team joins the film; for other skills the list is empty.
        yield return Films.PlaySkill(user, skill.IsMemorialBurst ? own.FindAll(view => view != user) : [], skill, targets, outcome);
        if (!withResult) yield break;
        yield return Wait.Seconds(0.1);
        yield return driver.skillPlayer.DisplaySkillTransitions(outcome);
    }

    /// <summary>The present picture, as the player sees it.</summary>
    public static SKBitmap Take(int width)
    {
        // A step of no length draws the present state without moving the film on.
        Loop.Step(0);
        using var whole = SKBitmap.Decode(Window.Capture().ToPng());
        // The height follows the width in whole numbers: 360 by 640 at width 180 gives 320. The
        // caller has to dispose of the returned picture; the full one is freed here.
        return whole.Resize(new SKImageInfo(width, whole.Height * width / whole.Width), new SKSamplingOptions(SKCubicResampler.Mitchell));
    }

    public void Dispose()
    {
        // The loop ends before the data folder is deleted, so that no further frame needs it.
        Loop.End();
        // Whoever plays next in this process touches places of the whole screen.
        Screen.SetResolution(usual.Width, usual.Height);
        Directory.Delete(data, true);
    }
}
