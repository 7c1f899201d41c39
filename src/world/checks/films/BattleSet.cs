using System.Collections;
using Engine;
using SkiaSharp;
using Ability = Tessin.SkillAbilities.Abilities.Type;
using Scene = Tessin.Skills.Cutscenes.Type;

namespace Tessin.World;

/// The battle's own screen with whoever one likes. Nobody takes turns: scenes play when they are called for.
sealed class BattleSet : IDisposable
{
    const float frame = 1 / 60f;

    readonly string data = Directory.CreateTempSubdirectory("films").FullName;
    BattleController driver = null!;

    /// Half of the usual size shows enough, and four times as fast.
    public BattleSet(string world, bool large = false)
    {
        if (!WorldBuilder.IsCurrent(world)) WorldBuilder.Build(world);
        if (!large) Screen.SetResolution(360, 640);
        DataDirectory.Path = data;
        Secrets.Current = new Secrets();
        Directory.CreateDirectory(Path.Combine(data, "DAT"));
        Directory.CreateSymbolicLink(Path.Combine(data, "DAT", "Resources"), Path.GetFullPath(Path.Combine(world, "assets")));
        Window.Open("Tessin", hidden: true);
        Resources.Mount(Bundle.Open(Path.Combine(world, "builtin")));
        GameScenes.Register();
        Scenes.Register("Empty", () => new Nothing());
        Scenes.Load("Empty");
        GameManager.OnApplicationAwake();
        var folder = new WorldFolder(world);
        Fill<CharacterCards, CharacterCard>();
        Fill<CharacterParts, CharacterPart>();
        Fill<Characters, Character>();
        ApplicationComponentManager.Get<SystemConfigurations>().Save(folder.Single<SystemConfiguration>());

        void Fill<TTable, TRow>() where TTable : DBDaoBase<TRow>, new() where TRow : KeyedEntity, new() => ApplicationComponentManager.Get<TTable>().Replace(folder.Rows<TRow>());
    }

    sealed class Nothing : SceneBuilder { public override void Build() { } }

    public BattleTeamsController Teams => driver.teamsController;
    public BattleCutsceneController Films => driver.cutsceneController;
    public List<BattleCharacterController> Ours => Teams.Players.CharacterControllers;
    public List<BattleCharacterController> Theirs => Teams.Enemies.CharacterControllers;

    /// By their cards.
    public static List<BattleMember> Heroines(BattleMember.Type side, params IEnumerable<long> cards) => [.. cards.Select((id, i) =>
    {
        var card = ApplicationComponentManager.Get<CharacterCards>().FindById(id).GetOrException();
        return new BattleMember(new(CharacterModelLoadProfiles.Category.Character, [card.CharacterId, World.Heroine.BattleNo, World.Heroine.BattleNo]), side, id, i + 1, card.ElementType, 50, new(3000, 900, 600, 100, 50), []);
    })];

    public static List<BattleMember> Monsters(params IEnumerable<(long Model, CharacterModelLoadProfiles.Size.Type Size)> kinds) => [.. kinds.Select((kind, i) =>
        new BattleMember(new(CharacterModelLoadProfiles.Category.Monster, [kind.Model, 1], kind.Size), BattleMember.Type.Enemy, -1, i + 1, (Elements.Type)(kind.Model % 5), 50, new(3000, 900, 600, 100, 50), []))];

    public void Enter(int field, List<BattleMember> ours, List<BattleMember> theirs)
    {
        Scenes.Load("Battle");
        driver = SceneObject.FindFirst<BattleController>()!;
        driver.fsm.Enabled = false;
        driver.userUIController.SceneObject.Active = false;
        Run(0.05f);
        Teams.Initialize(new(ours, 0), new(theirs, 0));
        Until(Load());
        foreach (var view in Ours.Concat(Theirs)) view.ApplyIdleMotion();
        Run(1);

        IEnumerator Load()
        {
            yield return CommonEffectResourcesManager.Instance.PreLoad();
            var loading = 2;
            Teams.LoadViewModels(() => loading--);
            driver.fieldController.Load(field, 1, () => loading--);
            while (loading > 0) yield return Wait.NextFrame;
        }
    }

    /// Runs frames until something has come to its end.
    public void Until(IEnumerator what)
    {
        var task = driver.StartTask(what);
        for (var end = DateTime.UtcNow.AddMinutes(2); !task.Done; Step())
            if (DateTime.UtcNow > end) throw new TimeoutException("It never ended.");
    }

    public void Run(float seconds)
    {
        for (float left = seconds; left > 0.0001f; left -= frame) Step();
    }

    public static void Step(float seconds = frame)
    {
        // Files are read beside the game.
        Thread.Sleep(1);
        Loop.Step(seconds, seen: false);
    }

    /// A skill that plays a certain scene, with an ability that fits.
    public static BattleSkill Skill(Scene scene) => new(new() { Id = 1, Name = "さくら一文字", CutScene = scene.ToString(), Abilities = [new() { Ability = AbilityOf(scene).ToString(), Target = "RivalTeamMember" }] });

    static Ability AbilityOf(Scene scene) => scene switch
    {
        Scene.SupportA or Scene.SpecialSupport => Ability.BuffAtkUp,
        Scene.SupportB => Ability.RecoverHp,
        Scene.DisturbA or Scene.DisturbB or Scene.SpecialDisturb => Ability.DebuffAtkDown,
        Scene.Guard => Ability.Guard,
        Scene.MemorialBurst => Ability.MemorialBurst,
        _ => Ability.Attack,
    };

    /// What it does: it hits everybody whom it reaches, the great ones hard.
    public static SimulatedSkillTransition Outcome(BattleCharacterController user, Scene scene, List<BattleCharacterController> targets)
    {
        var ability = new SimulatedAbilityTransition(AbilityOf(scene), targets.Count);
        foreach (var target in targets)
        {
            var hit = new SimulatedTransition(target.Member, target.Member.CurrentHp / 2);
            bool hurts = SkillAbilities.IsAttackable(AbilityOf(scene)) || scene == Scene.MemorialBurst;
            if (hurts) (hit.damage, hit.isCritical, hit.hitEffectType) = (Skills.Cutscenes.IsSpecial(scene) ? 5260 : 1284, Skills.Cutscenes.IsSpecial(scene), SimulatedTransition.HitEffectType.AttackEven);
            ability.AddTargetTransition(target, [hit]);
        }
        var result = new SimulatedSkillTransition(user);
        result.AddTransition(ability);
        return result;
    }

    /// Whom a skill of this kind reaches. Some great ones are for all.
    List<BattleCharacterController> TargetsOf(BattleCharacterController user, Scene scene)
    {
        var (own, rival) = user.Member.IsPlayer ? (Ours, Theirs) : (Theirs, Ours);
        return scene switch
        {
            Scene.AttackAllA or Scene.AttackAllB or Scene.AttackAllC or Scene.MemorialBurst or Scene.SpecialDisturb => rival,
            Scene.SpecialAttack when user.ModelLoadProfile.CharacterId is 1 or 4 or 10 => rival,
            Scene.SupportA or Scene.SupportB or Scene.SpecialSupport => own,
            Scene.Guard => [user],
            _ => [rival[1]],
        };
    }

    /// The film alone.
    public IEnumerator PlayFilm(BattleCharacterController user, Scene scene) => PlayFilm(user, scene, TargetsOf(user, scene), out _);

    IEnumerator PlayFilm(BattleCharacterController user, Scene scene, List<BattleCharacterController> targets, out SimulatedSkillTransition outcome) =>
        Films.PlaySkill(user, scene == Scene.MemorialBurst ? [.. Teams.GetTeamController(user.Member).CharacterControllers.Where(view => view != user)] : [], Skill(scene), targets, outcome = Outcome(user, scene, targets));

    /// With what it does, as the player sees it.
    public IEnumerator Play(BattleCharacterController user, Scene scene)
    {
        yield return PlayFilm(user, scene, TargetsOf(user, scene), out var outcome);
        yield return Wait.Seconds(0.1);
        yield return driver.skillPlayer.DisplaySkillTransitions(outcome);
    }

    /// The present picture, as the player sees it.
    public static SKBitmap Take(int width)
    {
        Loop.Step(0);
        using var whole = SKBitmap.Decode(Window.Capture().ToPng());
        return whole.Resize(new SKImageInfo(width, whole.Height * width / whole.Width), new SKSamplingOptions(SKCubicResampler.Mitchell));
    }

    public void Dispose()
    {
        Loop.End();
        Directory.Delete(Path.Combine(data, "DAT", "Resources"));
        Directory.Delete(data, true);
    }
}
