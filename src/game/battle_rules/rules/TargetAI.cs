/*
 * Picks the targets of a skill from its main ability alone. TargetAI maps the ability type to a
 * strategy, and the strategy's Think branches on the target type into one of five overridable
 * methods. BasicTargetAIStrategy answers all five; the subclasses each replace one and inherit the
 * rest, so an attack on a whole team is aimed alike under every pattern. The strategies keep no
 * state between calls, and chance comes from RandomUtils.
 */
namespace Tessin;

/// <summary>Chooses whom a skill is aimed at. Attackers have four tempers, from aimless (A) to cunning (D).</summary>
public class TargetAI
{
    public enum Pattern { A, B, C, D }

    readonly BasicTargetAIStrategy basicStrategy = new();
    /// <summary>
    /// The only strategy that depends on the pattern; healing, buffs and the rest are aimed the
    /// same way for all four.
    /// </summary>
    readonly BasicTargetAIStrategy attack;
    readonly RecoverHpTargetAIStrategyA recoverHp = new();
    readonly AddBuffTargetAIStrategyA addBuff = new();

    /// <summary>
    /// Pattern A shares the basicStrategy object, which exists by now because field initialisers
    /// run before the constructor's body.
    /// </summary>
    public TargetAI(Pattern pattern) => attack = pattern switch
    {
        Pattern.A => basicStrategy,
        Pattern.B => new AttackTargetAIStrategyA(),
        Pattern.C => new AttackTargetAIStrategyB(),
        Pattern.D => new AttackTargetAIStrategyC(),
        _ => throw new InvalidOperationException($"unsupported pattern : {pattern}"),
    };

    public static Pattern GetPattern(string text) => Enum<Pattern>.Parse(text, true);

    public List<BattleMember> Think(BattleMember actor, BattleSkill skill, BattleTeam ownTeam, BattleTeam rivalTeam) =>
        StrategyFor(skill.MainAbility.AbilityType).Think(actor, skill, ownTeam, rivalTeam);

    /// <summary>
    /// The arms are tried from top to bottom, so an ability that counts as attackable goes to
    /// attack even if a later arm would match too. Revival has no arm of its own; unless one of the
    /// two tests claims it, it falls to basicStrategy, which knows to look for the defeated.
    /// </summary>
    TargetAIStrategy StrategyFor(SkillAbilities.Abilities.Type ability) => ability switch
    {
        _ when SkillAbilities.IsAttackable(ability) => attack,
        SkillAbilities.Abilities.Type.RecoverHp => recoverHp,
        _ when SkillAbilities.IsBuff(ability) => addBuff,
        _ => basicStrategy,
    };
}

public interface TargetAIStrategy
{
    List<BattleMember> Think(BattleMember actor, BattleSkill skill, BattleTeam ownTeam, BattleTeam rivalTeam);
}

/// <summary>Anybody the skill can do something for, at random.</summary>
public class BasicTargetAIStrategy : TargetAIStrategy
{
    /// <summary>
    /// Share of the weight that passes from one member to the next in DrawGradient.
    /// </summary>
    protected const float Gradient = 0.6f;

    /// <summary>
    /// The single-target cases are wrapped in a list, so callers handle one shape. An unlisted
    /// target type throws.
    /// </summary>
    public virtual List<BattleMember> Think(BattleMember actor, BattleSkill skill, BattleTeam ownTeam, BattleTeam rivalTeam) => skill.MainAbility.TargetType switch
    {
        SkillAbilities.Targets.Type.SelfTeamMember => [ThinkAtSelfTeamMember(actor, skill, ownTeam.Members)],
        SkillAbilities.Targets.Type.SelfTeam => ThinkAtSelfTeam(actor, skill, ownTeam.Members),
        SkillAbilities.Targets.Type.RivalTeamMember => [ThinkAtRivalTeamMember(actor, skill, rivalTeam.Members)],
        SkillAbilities.Targets.Type.RivalTeam => ThinkAtRivalTeam(actor, skill, rivalTeam.Members),
        SkillAbilities.Targets.Type.Self => [ThinkAtSelf(actor, skill)],
        _ => throw new InvalidOperationException($"target ai unsupported target type : {skill.MainAbility.Target}"),
    };

    protected virtual List<BattleMember> ThinkAtSelfTeam(BattleMember actor, BattleSkill skill, List<BattleMember> members) => Candidates(skill, members);
    protected virtual List<BattleMember> ThinkAtRivalTeam(BattleMember actor, BattleSkill skill, List<BattleMember> members) => Candidates(skill, members);
    protected virtual BattleMember ThinkAtSelfTeamMember(BattleMember actor, BattleSkill skill, List<BattleMember> members) => Draw(Candidates(skill, members));
    /// <summary>
    /// Provocation is heeded only when a single rival is picked; ThinkAtRivalTeam leaves it out.
    /// </summary>
    protected virtual BattleMember ThinkAtRivalTeamMember(BattleMember actor, BattleSkill skill, List<BattleMember> members) =>
        Draw(AbilityTargets.FilterProvocation(Candidates(skill, members)));
    protected virtual BattleMember ThinkAtSelf(BattleMember actor, BattleSkill skill) => actor;

    /// <summary>
    /// A revival with nobody defeated falls back to the living, so it still gets a target. For
    /// other skills both filters are the same, and the list is empty when nobody is alive.
    /// </summary>
    static List<BattleMember> Candidates(BattleSkill skill, List<BattleMember> members) =>
        FilterToReviveOrOther(skill, members) is { Count: > 0 } candidates ? candidates : BattleTeam.FilterAlives(members);

    protected static List<BattleMember> FilterToReviveOrOther(BattleSkill skill, List<BattleMember> members) =>
        SkillAbilities.IsRevive(skill.MainAbility.AbilityType) ? BattleTeam.FilterNotAlives(members) : BattleTeam.FilterAlives(members);

    /// <summary>
    /// Needs at least one member. The upper bound passed is the last index, not the count, so this
    /// relies on Range including both ends.
    /// </summary>
    protected static BattleMember Draw(List<BattleMember> members) => members[RandomUtils.Range(0, members.Count - 1)];

    /// <summary>Favours the front of the list: each next member weighs a little less.</summary>
    protected static BattleMember DrawGradient(List<BattleMember> members, float coefficient)
    {
        var lots = new List<Lot<BattleMember>>(members.Count);
        // With a coefficient of 0.6 the weights run 1000, 600, 360, 216, 129, the fraction being
        // cut each time. Among three members the first is drawn in about 51 of 100 cases, the
        // second in 31 and the third in 18. Starting at 1000 keeps the whole numbers close to the
        // true ratio.
        var weight = 1000;
        foreach (var member in members)
        {
            lots.Add(new(weight, member));
            weight = (int)(weight * coefficient);
        }
        return RandomUtils.Draw(lots).Value;
    }

    protected static List<BattleMember> SortLifePointPar(List<BattleMember> members, bool ascending) =>
        Sort(members, ascending, static member => member.CurrentHpPar);

    protected static List<BattleMember> SortLevel(List<BattleMember> members, bool ascending) =>
        Sort(members, ascending, static member => member.Level);

    /// <summary>Shuffled first, so that equals come out in random order.</summary>
    static List<BattleMember> Sort(List<BattleMember> members, bool ascending, Func<BattleMember, int> key)
    {
        var sorted = RandomUtils.Shuffle(members);
        // Insertion sort: everything before end is already in order, and larger keys (smaller ones
        // when descending) move one place right until the member fits. Ascending, 50 80 20 stays
        // as it is for 80, then becomes 20 50 80.
        for (var end = 1; end < sorted.Count; end++)
        {
            var member = sorted[end];
            var place = end;
            for (; place > 0 && IsBefore(key(member), key(sorted[place - 1])); place--) sorted[place] = sorted[place - 1];
            sorted[place] = member;
        }
        return sorted;

        // The comparison is strict, so a member stops behind its equals and the shuffled order
        // among them survives.
        bool IsBefore(int a, int b) => ascending ? a < b : a > b;
    }

    /// <summary>
    /// Goes through the same provocation filter as the basic draw, so the choice by health is made
    /// only among those it leaves. Sorting comes last because DrawGradient reads the order as
    /// preference.
    /// </summary>
    protected static List<BattleMember> AttackCandidates(List<BattleMember> members, bool weakestFirst) =>
        SortLifePointPar(AbilityTargets.FilterProvocation(BattleTeam.FilterAlives(members)), weakestFirst);
}

/// <summary>Goes for the healthy.</summary>
public class AttackTargetAIStrategyA : BasicTargetAIStrategy
{
    protected override BattleMember ThinkAtRivalTeamMember(BattleMember actor, BattleSkill skill, List<BattleMember> members) =>
        DrawGradient(AttackCandidates(members, weakestFirst: false), Gradient);
}

/// <summary>Goes for the wounded.</summary>
public class AttackTargetAIStrategyB : BasicTargetAIStrategy
{
    protected override BattleMember ThinkAtRivalTeamMember(BattleMember actor, BattleSkill skill, List<BattleMember> members) =>
        DrawGradient(AttackCandidates(members, weakestFirst: true), Gradient);
}

/// <summary>Goes for the weakest whose element it beats, else for the wounded.</summary>
public class AttackTargetAIStrategyC : BasicTargetAIStrategy
{
    /// <summary>
    /// The list runs from the lowest percentage of health up, so the first match is the weakest
    /// one. With members at 20, 50 and 70 per cent and an advantage over the last two, the one at
    /// 50 is taken for certain; chance enters only when there is no match.
    /// </summary>
    protected override BattleMember ThinkAtRivalTeamMember(BattleMember actor, BattleSkill skill, List<BattleMember> members)
    {
        var candidates = AttackCandidates(members, weakestFirst: true);
        foreach (var candidate in candidates)
            if (Elements.HasAdvantage(actor.ElementType, candidate.ElementType)) return candidate;
        return DrawGradient(candidates, Gradient);
    }
}

public class RecoverHpTargetAIStrategyA : BasicTargetAIStrategy
{
    /// <summary>
    /// Compares percentages, not points: 300 of 1000 comes before 200 of 400. Takes the first
    /// without a draw, so only ties are left to chance. At least one member must be alive.
    /// </summary>
    protected override BattleMember ThinkAtSelfTeamMember(BattleMember actor, BattleSkill skill, List<BattleMember> members) =>
        SortLifePointPar(BattleTeam.FilterAlives(members), ascending: true)[0];
}

/// <summary>The highest level that lacks the buff.</summary>
public class AddBuffTargetAIStrategyA : BasicTargetAIStrategy
{
    protected override BattleMember ThinkAtSelfTeamMember(BattleMember actor, BattleSkill skill, List<BattleMember> members)
    {
        var candidates = SortLevel(BattleTeam.FilterAlives(members), ascending: false);
        // Throws if the ability has no buff type; StrategyFor sends only abilities here that pass
        // IsBuff.
        var buff = SkillAbilities.GetBuffType(skill.MainAbility.AbilityType).GetOrException();
        // When everybody holds the buff already, the highest level gets it again, and AddBuff then
        // replaces the old one.
        return candidates.Find(member => member.Find(buff) is null) ?? candidates[0];
    }
}
