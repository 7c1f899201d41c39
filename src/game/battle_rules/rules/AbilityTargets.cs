namespace Tessin;

/// <summary>Whom the abilities of a skill reach beyond the targets chosen for it.</summary>
public static class AbilityTargets
{
    /// <summary>Those who provoke draw all single attacks on themselves. The given list itself when nobody does.</summary>
    public static List<T> FilterProvocation<T>(List<T> candidates) where T : IBattleCharacter
    {
        foreach (var candidate in candidates)
            if (candidate.Member.HasProvocation) return candidates.FindAll(static other => other.Member.HasProvocation);
        return candidates;
    }

    /// <summary>The targets of a later ability of a skill. It follows the main ability where both aim at one member of the same side.</summary>
    public static IReadOnlyList<IBattleCharacter> AutoSelect(IBattleCharacter user, FixedSkillAbility mainAbility, IReadOnlyList<IBattleCharacter> mainTargets,
        FixedSkillAbility ability, IReadOnlyList<IBattleCharacter> ownSide, IReadOnlyList<IBattleCharacter> rivalSide)
    {
        return ability.TargetType switch
        {
            SkillAbilities.Targets.Type.SelfTeamMember => MainTargetsOrFirst(ownSide),
            SkillAbilities.Targets.Type.SelfTeam => Reachable(ownSide),
            SkillAbilities.Targets.Type.RivalTeamMember => MainTargetsOrFirst(rivalSide),
            SkillAbilities.Targets.Type.RivalTeam => Reachable(rivalSide),
            SkillAbilities.Targets.Type.Self => [user],
            _ => throw new InvalidOperationException($"not support target type: {ability.Target}"),
        };

        IReadOnlyList<IBattleCharacter> MainTargetsOrFirst(IReadOnlyList<IBattleCharacter> side) =>
            mainAbility.TargetType == ability.TargetType ? mainTargets : Reachable(side) is [var first, ..] ? [first] : [];

        List<IBattleCharacter> Reachable(IReadOnlyList<IBattleCharacter> side)
        {
            var reachable = new List<IBattleCharacter>(side.Count);
            var wantsAlive = !SkillAbilities.IsRevive(ability.AbilityType);
            foreach (var character in side)
                if (character.Member.IsAlive == wantsAlive) reachable.Add(character);
            return reachable;
        }
    }
}
