/*
 * Holds the members of one side and the burst gauge they share. The two CreateFrom methods build a
 * team from user members or from monsters; only the former can bring a gauge bonus, taken from the
 * leader's passive skill. Everything about who is alive is worked out from Members on each read,
 * so it follows the members' state without any update call.
 */
namespace Tessin;

/// <summary>One side of a battle. The defeated stay in it.</summary>
[CamelCaseKeys]
public class BattleTeam(List<BattleMember> members, int burstGaugeBonus)
{
    public List<BattleMember> Members { get; private set; } = members;
    /// <summary>Full from 100; it knows no bounds.</summary>
    public int BurstGaugeValue { get; private set; }
    /// <summary>Out of 10000.</summary>
    public int BurstGaugeBonus { get; private set; } = burstGaugeBonus;

    /// <summary>The first member leads.</summary>
    public static BattleTeam CreateFrom(List<UserTeamMember> members, BattleMember.Type type)
    {
        // The list must not be empty: reading the first element would throw. Positions handed to
        // the members count from 1.
        var leader = members[0];
        return new([.. members.Select((member, index) => new BattleMember(leader, member, type, index + 1))],
            leader.MainUserCharacterCard.GetOrException().LeaderPassiveSkill.Map(GaugeBonus).GetOrElse(0));
    }

    public static BattleTeam CreateFrom(List<FixedMonster> monsters) =>
        new([.. monsters.Select((monster, index) => new BattleMember(monster, index + 1))], 0);

    /// <summary>
    /// Adds up the powers of all matching abilities; a skill without one gives 0, which leaves
    /// gains unchanged.
    /// </summary>
    static int GaugeBonus(PassiveSkill skill) => skill.Abilities
        .Where(ability => ability.AbilityType == PassiveSkills.Abilities.Type.MemorialBurstGaugeBonus)
        .Sum(ability => ability.Power);

    public List<BattleMember> AliveMembers => FilterAlives(Members);
    public List<BattleMember> NotAliveMembers => FilterNotAlives(Members);
    public static List<BattleMember> FilterAlives(List<BattleMember> members) => members.FindAll(static member => member.IsAlive);
    public static List<BattleMember> FilterNotAlives(List<BattleMember> members) => members.FindAll(static member => !member.IsAlive);

    public bool CanAddBurstGauge => AliveCount > 1;
    public bool IsBurstGaugeFull => BurstGaugeValue > 99;
    /// <summary>
    /// A full gauge is not enough: with one member left the burst is barred, though the gauge keeps
    /// its value.
    /// </summary>
    public bool CanUseBurst => IsBurstGaugeFull && AliveCount > 1;
    public bool HasProvocation => Members.Exists(static member => member.HasProvocation);
    internal bool IsDefeated => AliveCount == 0;

    int AliveCount
    {
        get
        {
            var count = 0;
            foreach (var member in Members)
                if (member.IsAlive) count++;
            return count;
        }
    }

    public void AddBustGaugeValue(int value)
    {
        // The product is taken before the whole-number division, which drops fractions: value 15
        // with bonus 1000 adds 15 + 15000 / 10000 = 16. Dividing the bonus first would turn
        // anything below 10000 into 0.
        if (CanAddBurstGauge) BurstGaugeValue += value + value * BurstGaugeBonus / 10000;
    }

    public void ResetBurstGaugeValue() => BurstGaugeValue = 0;
}
