namespace Tessin;

/// <summary>The order of a battle's steps. The scene plays its stagings between them; without a scene they follow each other at once.</summary>
public class BattleFlow(BattleSituation situation, bool isPvp = false, SkillSimulator? simulator = null)
{
    public enum Outcome { GoesOn, WaveCleared, Won, Lost }

    /// <summary>Who acts, and whether it loses the turn to paralysis or sleep.</summary>
    public readonly record struct Turn(BattleMember Actor, bool IsLost);

    const int fullTurn = 10000;

    readonly SkillSimulator simulator = simulator ?? new();
    readonly SkillApplyer applyer = new();

    public BattleSituation Situation => situation;
    CTBQueue Queue => situation.CTBQueue!;
    BattleTeam Enemies => situation.CurrentWave.EnemyTeam;

    BattleTeam OwnTeam(BattleMember member) => member.IsPlayer ? situation.PlayerTeam : Enemies;
    BattleTeam RivalTeam(BattleMember member) => member.IsPlayer ? Enemies : situation.PlayerTeam;

    /// <summary>
    /// Builds the queue of a fresh battle, or finds the members of a resumed one. A battle is saved before the
    /// defeated of its last turn leave the queue, perhaps right after the deciding blow: they leave it here, and
    /// whoever sets a battle up must look at `Judge` before the first turn.
    /// </summary>
    public void SetUp()
    {
        List<BattleMember> onField = [.. situation.PlayerTeam.Members, .. Enemies.Members];
        if (situation.CTBQueue is { } saved)
        {
            saved.ReConnectMembers(onField);
            RemoveDefeated();
            return;
        }
        var queue = new CTBQueue();
        queue.Initialize(BattleTeam.FilterAlives(onField), [.. situation.PlayerTeam.Members, .. situation.Enemies]);
        situation.ConnectCTBQueue(queue);
    }

    public Outcome Judge() =>
        situation.PlayerTeam.IsDefeated ? Outcome.Lost
        : !Enemies.IsDefeated ? Outcome.GoesOn
        : situation.ExistsNextWave ? Outcome.WaveCleared
        : Outcome.Won;

    /// <summary>A new wave comes in at half its first turn.</summary>
    public void StartNextWave()
    {
        situation.MoveNextWave();
        Queue.AddEntries(Enemies.AliveMembers, 0.5f);
    }

    /// <summary>A paralysis or sleep that ends with this turn still costs it.</summary>
    public Turn StartTurn()
    {
        var actor = Queue.ForwardTime()[0].Member;
        actor.ReduceSkillRecast();
        actor.IsGuard = false;
        var isLost = actor.HasBadStateParalysis || actor.HasBadStateSleep;
        actor.ReduceBuffDuration(SkillAbilities.ImpactTimings.Type.PreAction);
        actor.ReduceDebuffDuration(SkillAbilities.ImpactTimings.Type.PreAction);
        return new(actor, isLost);
    }

    public void LoseTurn(BattleMember actor) => Queue.MarkAct(actor, fullTurn);

    public BattleAction Think(BattleMember actor) => actor.Think(OwnTeam(actor), RivalTeam(actor));

    public SimulatedSkillTransition Act(BattleMember actor, BattleAction action)
    {
        var supporters = PayForAction(actor, action);
        var result = InvokeSkill(actor, supporters, action.Skill, action.Targets, OwnTeam(actor).Members, RivalTeam(actor).Members);
        action.Skill.SetRecast();
        return result;
    }

    /// <summary>Sets the actor's next turn and moves its side's burst gauge. Answers who joins in.</summary>
    public IReadOnlyList<BattleMember> PayForAction(BattleMember actor, BattleAction action)
    {
        Queue.MarkAct(actor, action.Skill.Weight);
        var team = OwnTeam(actor);
        if (action.Skill.IsMemorialBurst)
        {
            team.ResetBurstGaugeValue();
            return team.AliveMembers.Filter(member => !member.Equals(actor));
        }
        if (!isPvp) team.AddBustGaugeValue(action.AdditionalBurstGaugeValue);
        return [];
    }

    public SimulatedSkillTransition InvokeSkill(IBattleCharacter actor, IReadOnlyList<IBattleCharacter> supporters, BattleSkill skill,
        IReadOnlyList<IBattleCharacter> mainTargets, IReadOnlyList<IBattleCharacter> ownSide, IReadOnlyList<IBattleCharacter> rivalSide)
    {
        BattleLog.Line?.Invoke("!!!!!!!!!! skill protection");
        var result = new SimulatedSkillTransition(actor);
        foreach (var ability in skill.Abilities)
        {
            BattleLog.Line?.Invoke($"!!!!!!!!!! ability: {ability.Ability}");
            var targets = mainTargets;
            if (result.transitions.Count > 0)
            {
                targets = AbilityTargets.AutoSelect(actor, skill.MainAbility, mainTargets, ability, ownSide, rivalSide);
                foreach (var target in targets) BattleLog.Line?.Invoke($"!!!!!!!!!! auto target is enemy {target.Member.IsEnemy} position: {target.Member.Position}");
            }
            var transition = simulator.Simulate(ability, actor, targets, supporters);
            applyer.ApplyHpChanged(Queue, actor.Member, transition);
            result.AddTransition(transition);
        }
        foreach (var transition in result.transitions) applyer.ApplyNotHpChanged(Queue, actor.Member, transition);
        return result;
    }

    /// <summary>What the actor carries heals it, hurts it and runs down.</summary>
    public void EndTurn(BattleMember actor)
    {
        Recover(actor);
        SufferPoison(actor);
        RunDownEffects(actor);
    }

    /// <summary>The amount shown, null without an effect that heals. An immortal isn't healed.</summary>
    public static int? Recover(BattleMember actor)
    {
        if (!actor.IsAlive || actor.Find(SkillAbilities.Buffs.Type.AutoRecoverHp) is not { } recovery) return null;
        var amount = actor.HasImmortal ? 0 : recovery.Apply(actor.Performance.Hp);
        actor.RecoverHp(amount);
        return amount;
    }

    /// <summary>The damage, null without poison.</summary>
    public static int? SufferPoison(BattleMember actor)
    {
        if (!actor.IsAlive || actor.Find(SkillAbilities.Debuffs.Type.Poison) is not { } poison) return null;
        var damage = poison.Apply(actor.Performance.Hp);
        actor.ReduceHp(damage);
        return damage;
    }

    public static void RunDownEffects(BattleMember actor)
    {
        actor.ReduceBuffDuration(SkillAbilities.ImpactTimings.Type.InAction);
        actor.ReduceDebuffDuration(SkillAbilities.ImpactTimings.Type.InAction);
        actor.ReduceBuffDuration(SkillAbilities.ImpactTimings.Type.PostAction);
        actor.ReduceDebuffDuration(SkillAbilities.ImpactTimings.Type.PostAction);
    }

    public void RemoveDefeated()
    {
        foreach (var entry in Queue.Entries)
            if (!entry.Member.IsAlive) Queue.RemoveEntry(entry.Member);
    }
}
