/*
 * Decides the action of a battle member that no player steers. Think settles on a skill and a
 * burst gauge value, then hands that skill to the TargetAI of the subclass to find targets. A
 * sealed member skips ThinkSkillNotSealed, which is where the subclasses differ: AutoAI goes
 * through fixed priorities, DirectionalAI asks the trend that fits the actor's health. Whatever
 * finds no usable skill ends in Guard.
 */
namespace Tessin;

/// <summary>Chooses what a member does when no player does.</summary>
public interface BattleAI
{
    BattleAction Think(BattleMember actor, BattleTeam ownTeam, BattleTeam rivalTeam);
    void Skip(BattleMember actor);
}

/// <summary>First the skill, then the targets.</summary>
public abstract class AbstractBattleAI : BattleAI
{
    /// <summary>
    /// The gauge value is a change, not a level: a burst carries a negative one.
    /// </summary>
    public readonly record struct SelectedSkill(BattleSkill skill, int additionalBurstGaugeValue);

    public BattleAction Think(BattleMember actor, BattleTeam ownTeam, BattleTeam rivalTeam)
    {
        // A sealed member knows nothing but its first skill, rested or not.
        var (skill, gaugeValue) = actor.HasBadStateSealed
            ? SkillOrGuard(actor, 1, Configuration.AdditionalBurstGaugeValueAtDefense)
            : ThinkSkillNotSealed(actor, ownTeam);
        return new(TargetAI.Think(actor, skill, ownTeam, rivalTeam), skill, gaugeValue);
    }

    public abstract void Skip(BattleMember actor);
    protected abstract TargetAI TargetAI { get; }
    protected static SystemConfiguration Configuration => BattleLookups.Current.Configuration;
    protected abstract SelectedSkill ThinkSkillNotSealed(BattleMember actor, BattleTeam ownTeam);

    protected static SelectedSkill Guard() => new(BattleSkill.CreateGuardSkill(), Configuration.AdditionalBurstGaugeValueAtDefense);

    /// <summary>
    /// Skill numbers count from 1, so number 3 reads index 2. For 0 or a number past the last
    /// skill, the given gauge value is dropped and the guard brings its own. CanUse is not asked
    /// here.
    /// </summary>
    protected static SelectedSkill SkillOrGuard(BattleMember actor, int number, int gaugeValue) =>
        number > 0 && number <= actor.Skills.Count ? new(actor.Skills[number - 1], gaugeValue) : Guard();
}

/// <summary>Plays a card for its player: revive, heal, burst, then the highest skill that is ready.</summary>
public class AutoAI : AbstractBattleAI
{
    [NonSerialized] TargetAI? targetAI;

    protected override TargetAI TargetAI => targetAI ??= new(TargetAI.Pattern.D);

    public override void Skip(BattleMember actor) { }

    protected override SelectedSkill ThinkSkillNotSealed(BattleMember actor, BattleTeam ownTeam)
    {
        // The order of these steps is the priority, as the first match returns. The lambdas are
        // static and get the team as an argument, so they capture nothing.
        if (FindHighest(actor, ownTeam, static (skill, team) => RevivesOwnSide(skill) && team.Members.Exists(static member => !member.IsAlive)) is { } revival) return revival;
        if (FindHighest(actor, ownTeam, static (skill, team) => IsRecovery(skill) && IsWorthwhile(skill, team)) is { } recovery) return recovery;
        // The negated gauge cancels the whole current value: at 300 the change is -300.
        if (ownTeam.CanUseBurst) return new(BattleSkill.CreateBurstSkill(), -ownTeam.BurstGaugeValue);
        // Revival and recovery are left out because the steps above have just turned them down;
        // without this, a heal nobody needs would be cast for its high number.
        return FindHighest(actor, ownTeam, static (skill, _) => !IsRecovery(skill) && !Revives(skill)) ?? Guard();
    }

    static SelectedSkill? FindHighest(BattleMember actor, BattleTeam ownTeam, Func<BattleSkill, BattleTeam, bool> wanted)
    {
        for (var number = actor.Skills.Count; number > 0; number--)
        {
            var skill = actor.Skills[number - 1];
            if (skill.CanUse && wanted(skill, ownTeam)) return new(skill, Configuration.GetAdditionalBurstGaugeValue(number));
        }
        return null;
    }

    static bool Revives(BattleSkill skill) => SkillAbilities.IsRevive(skill.MainAbility.AbilityType);

    /// <summary>
    /// The pattern after "is" spans both target types, so the revive test holds for either of them.
    /// </summary>
    static bool RevivesOwnSide(BattleSkill skill) => Revives(skill)
        && skill.MainAbility.TargetType is SkillAbilities.Targets.Type.SelfTeam or SkillAbilities.Targets.Type.SelfTeamMember;

    static bool IsRecovery(BattleSkill skill) => skill.MainAbility.AbilityType == SkillAbilities.Abilities.Type.RecoverHp;

    /// <summary>Healing pays when somebody lacks what it gives, or half of the health. The defeated lack all of it.</summary>
    static bool IsWorthwhile(BattleSkill recovery, BattleTeam team)
    {
        // Power 3000 gives 30, so a member at 70 percent or less justifies the heal; power 8000
        // would give 80 and is capped at 50.
        var enough = Math.Min(recovery.MainAbility.Power / 100, 50);
        foreach (var member in team.Members)
            if (100 - member.CurrentHpPar >= enough) return true;
        return false;
    }
}

/// <summary>Plays an enemy by its table of habits.</summary>
[CamelCaseKeys]
public class DirectionalAI : AbstractBattleAI
{
    readonly List<DirectionalAITrend> trends;
    readonly TargetAI.Pattern targetAIPattern;
    [NonSerialized] TargetAI? targetAI;

    public DirectionalAI(List<DirectionalAITrend> trends, TargetAI.Pattern targetAIPattern)
    {
        // CurrentTrend relies on this descending order. The list is a new one, but the trend
        // objects in it are still the caller's.
        this.trends = [.. trends.OrderByDescending(trend => trend.Threshold)];
        this.targetAIPattern = targetAIPattern;
    }

    protected override TargetAI TargetAI => targetAI ??= new(targetAIPattern);

    public override void Skip(BattleMember actor) => CurrentTrend(actor)?.SkipTurnTrend();

    protected override SelectedSkill ThinkSkillNotSealed(BattleMember actor, BattleTeam ownTeam)
    {
        if (CurrentTrend(actor) is not { } trend) return Guard();
        var choice = trend.DrawTurnTrend().DrawChoice();
        return choice.Kind == MonsterStrategyActions.ActionKind.Type.Defense
            ? Guard()
            : SkillOrGuard(actor, choice.SkillNo, Configuration.GetAdditionalBurstGaugeValue(choice.SkillNo));
    }

    /// <summary>The lowest threshold that the health has come down to; above all of them, the highest.</summary>
    DirectionalAITrend? CurrentTrend(BattleMember actor)
    {
        var hp = actor.CurrentHpPar;
        var current = trends.Count > 0 ? trends[0] : null;
        // With thresholds 100, 50 and 20 and health at 40, the loop passes 100 and 50 and stops at
        // 20, so 50 applies. Health equal to a threshold has reached it. With no trends the result
        // is null: the member guards, and Skip does nothing.
        foreach (var trend in trends)
        {
            if (trend.Threshold < hp) break;
            current = trend;
        }
        return current;
    }
}
