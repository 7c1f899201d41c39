/*
 * Builds the tutorial's battles from fixed values and the player's first team, and stores each as
 * a BattleSituation with no server transaction beside it. Start picks the stage, the stage method
 * picks the members and describes its one wave, and Save turns both into the stored battle. Stage
 * 1 takes the team's first member, so the team must not be empty; stage 2 takes every member with
 * a main card.
 */
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// <summary>The tutorial's two battles, which the server never hears of.</summary>
public sealed class TutorialBattleTransactionService
{
    const long fieldId = 2;
    /// <summary>Pale, since nobody has taken their picture yet.</summary>
    const long fadedMaterialId = 4;
    /// <summary>
    /// The cloth number is handed to ChangeParts for both of its arguments.
    /// </summary>
    const int teamNo = 1, battleClothNo = 9;
    const string bgmKey = "TESSIN_BGM03", bossBgmKey = "TESSIN_BGM07", title = "チュートリアル", mobName = "ゼンマイマイン", bossName = "キラーハウンド";

    readonly UserTeamMembers userTeamMembers = ApplicationComponentManager.Get<UserTeamMembers>();
    readonly BattleSituations battleSituations = SceneComponentManager.Get<BattleSituations>();

    /// <summary>
    /// Only the two tutorial stages are accepted; another value throws before anything is stored.
    /// </summary>
    public void Start(BattleStage.Type stage)
    {
        if (stage == BattleStage.Type.Stage1) StartStage1();
        else if (stage == BattleStage.Type.Stage2) StartStage2();
        else throw new InvalidOperationException("unsupported stage. : " + stage);
    }

    /// <summary>The leader alone.</summary>
    public void StartStage1() => Save([userTeamMembers.FindByTeamNo(teamNo)[0]], new()
    {
        WaveNo = 1, Formation = "SSS",
        Monsters =
        [
            CreateMobMonster(1, mobName, Elements.Type.Fire, 60, fadedMaterialId), CreateMobMonster(2, mobName, Elements.Type.Air, 60, fadedMaterialId),
            CreateMobMonster(3, mobName, Elements.Type.Air, 10, fadedMaterialId),
        ],
    });

    /// <summary>The whole team, against a boss.</summary>
    public void StartStage2() => Save(userTeamMembers.FindByTeamNo(teamNo).Filter(member => member.MainUserCharacterCard.IsDefined), new()
    {
        WaveNo = 1, BossNo = 2, BossBgmKey = bossBgmKey, Formation = "SMS",
        Monsters =
        [
            CreateMobMonster(1, mobName, Elements.Type.Fire, 10, fadedMaterialId), CreateBossMonster(2, bossName, Elements.Type.Air, 50, fadedMaterialId),
            CreateMobMonster(3, mobName, Elements.Type.Air, 10, fadedMaterialId),
        ],
    });

    void Save(List<UserTeamMember> members, FixedQuestStageWave wave)
    {
        var situation = new BattleSituation(fieldId, bgmKey, title, members, [wave]);
        // Whatever the heroines wear otherwise.
        foreach (var member in situation.PlayerTeam.Members) member.ModelLoadProfile.ChangeParts(battleClothNo, battleClothNo);
        // Comes after the change of clothes, so that the situation is saved with the battle
        // clothes already on.
        HeldBattle.Clear();
        battleSituations.Save(situation);
    }

    /// <summary>
    /// Monsters made here differ only in id, name, element, speed and material. MonsterId is 1 for
    /// all of them, so Id is what tells those of one wave apart.
    /// </summary>
    public FixedMonster CreateMobMonster(long id, string name, Elements.Type element, int speed, long materialId) => new()
    {
        Id = id, MonsterId = 1, Name = name, Element = element.ToString(), Level = 1, DefaultHp = 150, DefaultAtk = 300, DefaultDef = 230, DefaultSpd = speed,
        FixedSkills = [CreateAttackSkill()], ModelId = 1, MaterialId = materialId, ModelSize = "S", TargetAIPattern = "A", StrategyActions = CreateAttackOnlyStrategies(),
    };

    /// <summary>
    /// Starts from a mob and overrides what makes it a boss: HP goes from 150 to 5000, attack from
    /// 300 to 400, defence from 230 to 300. Level, skill and strategy stay the mob's. In stage 2
    /// its id 2 matches BossNo, and its size M matches the middle letter of the formation "SMS", so
    /// change these together.
    /// </summary>
    public FixedMonster CreateBossMonster(long id, string name, Elements.Type element, int speed, long materialId)
    {
        var boss = CreateMobMonster(id, name, element, speed, materialId);
        boss.DefaultHp = 5000;
        boss.DefaultAtk = 400;
        boss.DefaultDef = 300;
        boss.ModelId = 2;
        boss.ModelSize = "M";
        return boss;
    }

    public FixedSkill CreateAttackSkill() =>
        new() { Name = "アタック", Description = "全員共通の攻撃", Weight = 10000, Level = 1, CutScene = "AttackA", Abilities = [CreateAttackAbility()] };

    public FixedSkillAbility CreateAttackAbility() => new() { Target = "RivalTeamMember", Ability = "Attack", Power = 10000, HitRate = 10000 };

    /// <summary>
    /// Makes a new list at each call, so monsters share no strategy objects and one can be altered
    /// alone. With a single entry there is no other action to choose.
    /// </summary>
    public List<MonsterStrategyAction> CreateAttackOnlyStrategies() => [new() { Threshold = 100, Turn = 1, Weight = 1, ActionKind = "Skill", Value = "1" }];
}
