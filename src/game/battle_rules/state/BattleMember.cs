/*
 * Keeps the changing state of one fighter (health, guard, effects, skills) and the rules for
 * altering it. Health changes come in pairs: a Simulate method computes the result without
 * touching anything, and its counterpart stores that same result, so forecasts and real outcomes
 * agree. Effects enter through AddBuff and AddDebuff, lose turns in Reduce and are wiped on defeat
 * and revival; health and stats are worked out from whatever is held at that moment. Think hands
 * the choice of action to the AI set at construction.
 */
namespace Tessin;

/// <summary>Anything that stands for a member on the field: its view in the scene, or the member itself.</summary>
public interface IBattleCharacter
{
    BattleMember Member { get; }
}

/// <summary>One fighter. A saved battle comes back as new objects, so fighters are told apart by side and place.</summary>
[CamelCaseKeys]
public class BattleMember : IBattleCharacter, IEquatable<BattleMember>
{
    public enum Type { Player, Enemy }

    /// <summary>
    /// No counts from 1, matching GetSkillAtPosition.
    /// </summary>
    public readonly record struct NumberedSkill(int No, BattleSkill Skill);

    public Type MemberType { get; private set; }
    /// <summary>-1 for the enemies of a stage.</summary>
    public long CardId { get; private set; }
    /// <summary>From 1.</summary>
    public int Position { get; private set; }
    public CharacterModelLoadProfile ModelLoadProfile { get; private set; }
    public int Level { get; private set; }
    public Elements.Type ElementType { get; private set; }
    public Performance Performance { get; private set; }
    public List<BattleSkill> Skills { get; private set; }
    /// <summary>
    /// Starts full. Losses stop at 0, or at 1 for the immortal, and gains stop at Performance.Hp;
    /// the amounts passed in are expected not to be negative.
    /// </summary>
    public int CurrentHp { get; private set; }
    public bool IsGuard { get; set; }
    /// <summary>
    /// Holds at most one buff per type as long as additions go through AddBuff, with the newest at
    /// the end.
    /// </summary>
    public List<BattleBuff> CurrentBuffs { get; private set; } = [];
    public List<BattleDebuff> CurrentDebuffs { get; private set; } = [];
    /// <summary>All health lost so far, healed or not.</summary>
    public long TotalDamage { get; private set; }

    /// <summary>
    /// The constructors leave exactly one of the two AIs set: directionalAI for the enemies of a
    /// stage, autoAI for everyone else.
    /// </summary>
    DirectionalAI? directionalAI;
    AutoAI? autoAI;
    DropItem? dropItem;

    /// <summary>A card of a player's team, under the leader skill of the team's leader.</summary>
    public BattleMember(UserTeamMember leaderMember, UserTeamMember selfMember, Type type, int position)
        : this(selfMember.MainUserCharacterCard.GetOrException(), leaderMember, selfMember, type, position) { }

    /// <summary>
    /// Exists so that the member's main card is looked up once and then used for several arguments.
    /// A member or leader without a main card throws.
    /// </summary>
    BattleMember(UserCharacterCard card, UserTeamMember leaderMember, UserTeamMember selfMember, Type type, int position)
        : this(new(card.UserCharacter), type, card.CharacterCardId, position, card.CharacterCard.ElementType, card.Level,
            selfMember.GetPerformance(leaderMember.MainUserCharacterCard.GetOrException()),
            BattleSkill.CreateFrom(selfMember.FixedSkills))
    { }

    /// <summary>An enemy of a stage.</summary>
    public BattleMember(FixedMonster monster, int position)
        : this(new(monster), Type.Enemy, -1, position, monster.ElementType, monster.Level, monster.Performance,
            BattleSkill.CreateFrom(monster.FixedSkills))
    {
        // The shared constructor has just created an autoAI, and BattleAI prefers it; left in
        // place, it would hide the monster's own directionalAI.
        autoAI = null;
        directionalAI = monster.GetDirectionalAI();
        dropItem = monster.DropItem;
    }

    public BattleMember(CharacterModelLoadProfile modelLoadProfile, Type type, long cardId, int position,
        Elements.Type element, int level, Performance performance, List<BattleSkill> skills)
    {
        ModelLoadProfile = modelLoadProfile;
        MemberType = type;
        CardId = cardId;
        Position = position;
        ElementType = element;
        Level = level;
        Performance = performance;
        Skills = skills;
        CurrentHp = performance.Hp;
        autoAI = new();
    }

    BattleMember IBattleCharacter.Member => this;

    public Option<DropItem> DropItem
    {
        get => Option.Of(dropItem);
        set => dropItem = value.OrNull();
    }

    public bool IsPlayer => MemberType == Type.Player;
    public bool IsEnemy => MemberType == Type.Enemy;
    /// <summary>Orders the members of both sides.</summary>
    public int UniquePosition => IsPlayer ? Position : Position + 10;

    public bool Is(Type type, int position) => MemberType == type && Position == position;
    /// <summary>
    /// Health, card and level don't count. Enemies of different waves that stand at the same place
    /// are therefore equal too, so don't mix waves in a set or use them together as keys.
    /// </summary>
    public bool Equals(BattleMember? other) => other is not null && Is(other.MemberType, other.Position);
    public override bool Equals(object? other) => Equals(other as BattleMember);
    /// <summary>
    /// Built from the same two values as Equals, neither of which changes in battle: a player at 3
    /// gives 3, an enemy at 3 gives 13.
    /// </summary>
    public override int GetHashCode() => UniquePosition;

    // Health

    public bool IsAlive => CurrentHp > 0;

    /// <summary>
    /// With 50 health, a blow of 80 leaves 0, or 1 for the immortal. That floor doesn't raise the
    /// defeated, because ReduceHp clears their buffs and AddBuff gives them no new ones.
    /// </summary>
    public int SimulateReduceHp(int damage) => Math.Max(CurrentHp - damage, HasImmortal ? 1 : 0);

    public void ReduceHp(int damage)
    {
        var before = CurrentHp;
        CurrentHp = SimulateReduceHp(damage);
        // Counts the health really lost, not the strength of the blow: 80 damage against 50 health
        // adds 50, or 49 for the immortal.
        TotalDamage += (long)before - CurrentHp;
        // Runs only on the blow that defeats. It must follow the new health, since clearing first
        // would take away the Immortal buff that SimulateReduceHp reads.
        if (before > 0 && !IsAlive) ClearEffects();
    }

    /// <summary>
    /// Neither the defeated nor the immortal can be healed; the defeated come back only through
    /// Revive.
    /// </summary>
    public int SimulateRecoverHp(int amount) => !IsAlive || HasImmortal ? CurrentHp : HpAfterGain(amount);

    public void RecoverHp(int amount) => CurrentHp = SimulateRecoverHp(amount);

    public int SimulateRevive(int amount) => IsAlive ? CurrentHp : HpAfterGain(amount);

    /// <summary>True when the member came back to life.</summary>
    public bool Revive(int amount)
    {
        // Read before the health changes, as it is the only way to tell a revival from a member
        // who was alive all along.
        var wasAlive = IsAlive;
        CurrentHp = SimulateRevive(amount);
        // An amount of 0 leaves the member defeated, which also answers false.
        if (wasAlive || !IsAlive) return false;
        ClearEffects();
        return true;
    }

    /// <summary>
    /// Added as long, because two large int values could wrap round to a negative sum. The cap
    /// brings the result back into int range.
    /// </summary>
    int HpAfterGain(int amount) => (int)Math.Min((long)CurrentHp + amount, Performance.Hp);

    void ClearEffects()
    {
        IsGuard = false;
        ReleaseBuffs();
        ReleaseDebuffs();
    }

    /// <summary>Per cent of the full health, rounded up. The quotient comes first, so 7 of 100 gives 8.</summary>
    public int SimulateHpPar(long hp) => (int)Math.Ceiling(hp / (double)Performance.Hp * 100);

    /// <summary>
    /// Rounding up keeps 0 for the defeated: 1 of 30000 still gives 1. In turn, 100 doesn't prove
    /// full health, as 999 of 1000 gives it too.
    /// </summary>
    public int CurrentHpPar => SimulateHpPar(CurrentHp);

    // Stats

    public int CurrentAtk => Rate.Of(Performance.Atk,
        10000 + PowerOf(SkillAbilities.Buffs.Type.AtkUp) - PowerOf(SkillAbilities.Debuffs.Type.AtkDown));

    /// <summary>
    /// 10000 leaves the stat unchanged, and the powers are added to it, not multiplied in turn.
    /// DefUp of 3000 with DefDown of 1000 gives 12000, so a defence of 500 counts as 600.
    /// </summary>
    public int CurrentDef => Rate.Of(Performance.Def,
        10000 + PowerOf(SkillAbilities.Buffs.Type.DefUp) - PowerOf(SkillAbilities.Debuffs.Type.DefDown));

    public int CurrentSpd => Performance.Spd;

    // Buffs and debuffs

    /// <summary>The newest buff of a type replaces the one before. The defeated take none.</summary>
    public void AddBuff(BattleBuff buff)
    {
        if (!IsAlive) return;
        // The old buff goes even if it was stronger or had more turns left. Without this step Find
        // would keep answering the older one, as it stops at the first match.
        RemoveBuff(buff.Type);
        CurrentBuffs.Add(buff);
    }

    public void AddDebuff(BattleDebuff debuff)
    {
        if (!IsAlive) return;
        RemoveDebuff(debuff.Type);
        CurrentDebuffs.Add(debuff);
    }

    public void RemoveBuff(SkillAbilities.Buffs.Type type)
    {
        // Runs backwards because RemoveAt shifts the later entries down, and a forward loop would
        // skip one after each removal.
        for (var i = CurrentBuffs.Count - 1; i >= 0; i--)
            if (CurrentBuffs[i].Type == type) CurrentBuffs.RemoveAt(i);
    }

    public void RemoveDebuff(SkillAbilities.Debuffs.Type type)
    {
        for (var i = CurrentDebuffs.Count - 1; i >= 0; i--)
            if (CurrentDebuffs[i].Type == type) CurrentDebuffs.RemoveAt(i);
    }

    public void ReleaseBuffs() => CurrentBuffs.Clear();
    public void ReleaseDebuffs() => CurrentDebuffs.Clear();

    public Option<BattleBuff> GetBuff(SkillAbilities.Buffs.Type type) => Option.Of(Find(type));
    public Option<BattleDebuff> GetDebuff(SkillAbilities.Debuffs.Type type) => Option.Of(Find(type));

    /// <summary>
    /// Null when the type isn't held. Turns left aren't checked here; Reduce takes out what has run
    /// out.
    /// </summary>
    internal BattleBuff? Find(SkillAbilities.Buffs.Type type)
    {
        foreach (var buff in CurrentBuffs)
            if (buff.Type == type) return buff;
        return null;
    }

    internal BattleDebuff? Find(SkillAbilities.Debuffs.Type type)
    {
        foreach (var debuff in CurrentDebuffs)
            if (debuff.Type == type) return debuff;
        return null;
    }

    /// <summary>0 without such a buff.</summary>
    internal int PowerOf(SkillAbilities.Buffs.Type type) => Find(type)?.Power ?? 0;
    internal int PowerOf(SkillAbilities.Debuffs.Type type) => Find(type)?.Power ?? 0;

    /// <summary>These four take turns off the effects and answer those that ran out, the last one first.</summary>
    public IReadOnlyList<BattleBuff> ReduceBuffDuration(int count) => Reduce(CurrentBuffs, count, []);
    public IReadOnlyList<BattleDebuff> ReduceDebuffDuration(int count) => Reduce(CurrentDebuffs, count, []);
    public IReadOnlyList<BattleBuff> ReduceBuffDuration(params ReadOnlySpan<SkillAbilities.ImpactTimings.Type> timings) => Reduce(CurrentBuffs, null, timings);
    public IReadOnlyList<BattleDebuff> ReduceDebuffDuration(params ReadOnlySpan<SkillAbilities.ImpactTimings.Type> timings) => Reduce(CurrentDebuffs, null, timings);

    /// <summary>
    /// A count hits all held effects; without one, only those whose timing matches lose a single
    /// turn. An effect still marked to skip gives up one turn less. With turns left of 1, 3 and 2,
    /// a count of 2 removes the third, leaves the second at 1 and removes the first, so the answer
    /// lists the third before the first.
    /// </summary>
    static IReadOnlyList<T> Reduce<T>(List<T> held, int? count, ReadOnlySpan<SkillAbilities.ImpactTimings.Type> timings) where T : BattleContinuingSkill
    {
        List<T>? expired = null;
        for (var i = held.Count - 1; i >= 0; i--)
        {
            var effect = held[i];
            if (count is { } turns) effect.ReduceDuration(turns);
            else if (effect.TimingIn(timings)) effect.ReduceDuration();
            else continue;
            // An effect with turns left stays in the list; the rest are both reported and removed,
            // so callers needn't remove them again.
            if (effect.IsEffective) continue;
            (expired ??= []).Add(effect);
            held.RemoveAt(i);
        }
        return expired ?? (IReadOnlyList<T>)[];
    }

    /// <summary>
    /// Checks for life as well, so a defeated member can't draw attacks even if the buff were still
    /// listed.
    /// </summary>
    public bool HasProvocation => IsAlive && Find(SkillAbilities.Buffs.Type.Provocation) is not null;
    public bool HasInvalidDamage => Find(SkillAbilities.Buffs.Type.InvalidDamage) is not null;
    public bool HasImmortal => Find(SkillAbilities.Buffs.Type.Immortal) is not null;
    public bool HasBadStateSealed => Find(SkillAbilities.Debuffs.Type.Sealed) is not null;
    public bool HasBadStatePoison => Find(SkillAbilities.Debuffs.Type.Poison) is not null;
    public bool HasBadStateParalysis => Find(SkillAbilities.Debuffs.Type.Paralysis) is not null;
    public bool HasBadStateSleep => Find(SkillAbilities.Debuffs.Type.Sleep) is not null;
    public bool HasBadState => HasBadStateSealed || HasBadStatePoison || HasBadStateParalysis || HasBadStateSleep;

    // Skills

    public List<NumberedSkill> NumberedSkills => [.. Skills.Select((skill, index) => new NumberedSkill(index + 1, skill))];

    /// <summary>
    /// Past the end gives None, but the index must not be negative: that passes the test and throws
    /// on access.
    /// </summary>
    public Option<BattleSkill> GetSkillAtIndex(int index) =>
        index < Skills.Count ? Option.Some(Skills[index]) : new None<BattleSkill>();

    /// <summary>From 1.</summary>
    public Option<BattleSkill> GetSkillAtPosition(int number) => GetSkillAtIndex(number - 1);

    /// <summary>Everybody can guard and burst.</summary>
    public bool HasSkill(BattleSkill skill) => skill.IsGuard || skill.IsMemorialBurst || Skills.Exists(own => own.Id == skill.Id);

    public void ReduceSkillRecast()
    {
        foreach (var skill in Skills) skill.ReduceRecast();
    }

    public void ResetSkillRecast()
    {
        foreach (var skill in Skills) skill.ResetRecast();
    }

    // Decisions

    internal BattleAI? BattleAI => autoAI ?? (BattleAI?)directionalAI;

    /// <summary>
    /// Relies on a constructor having set one of the AIs; with neither, this throws.
    /// </summary>
    public BattleAction Think(BattleTeam ownTeam, BattleTeam rivalTeam) => BattleAI!.Think(this, ownTeam, rivalTeam);
}
