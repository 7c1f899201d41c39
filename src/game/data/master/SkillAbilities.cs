/*
 * Sorts abilities into categories and translates the casting ones into the buff or debuff they
 * leave. The translation is arithmetic on enum values: buffs and debuffs each fill an unbroken
 * block of ability numbers, in the same order as the effect enum they map to, so the enums must
 * change together. Each effect also stands in one of three timing lists, which the timing checks
 * search. The GetType methods turn texts into these enums.
 */
namespace Tessin;

/// <summary>
/// The table of skill abilities, and the vocabulary in which skills are written: what they do, to
/// whom, and which buff or debuff that leaves behind.
/// </summary>
public class SkillAbilities : DBDaoBase<SkillAbility>
{
    /// <summary>
    /// The first number of each block, from which the distance is counted: BuffProvocation is 2014,
    /// so 2014 - 2001 + 1 gives 14, Buffs.Type.Provocation.
    /// </summary>
    const int firstBuff = (int)Abilities.Type.BuffAtkUp, firstDebuff = (int)Abilities.Type.DebuffAtkDown;

    /// <summary>
    /// The abilities from 1001 to 1011 are named because their numbers say nothing of the category:
    /// Interrupt counts as a buff and ReleaseBuffs as a debuff, though GetBuffType and
    /// GetDebuffType give nothing for them. The two blocks follow, and a value outside the enum
    /// throws.
    /// </summary>
    public static Categories.Type GetCategory(Abilities.Type ability) => ability switch
    {
        _ when IsAttackable(ability) => Categories.Type.Attack,
        Abilities.Type.RecoverHp or Abilities.Type.ReleaseDebuffs or Abilities.Type.Revive => Categories.Type.Recovery,
        Abilities.Type.Interrupt => Categories.Type.Buff,
        Abilities.Type.ReleaseBuffs => Categories.Type.Debuff,
        Abilities.Type.Guard or Abilities.Type.MemorialBurst => Categories.Type.Other,
        _ when IsBuff(ability) => Categories.Type.Buff,
        _ when IsDebuff(ability) => Categories.Type.Debuff,
        _ => throw new KeyNotFoundException($"no category: {ability}"),
    };

    public static bool IsRevive(Abilities.Type ability) => ability == Abilities.Type.Revive;

    /// <summary>
    /// Listed one by one, since the attacks stand at 1001, 1004, 1007 and 1008 with other abilities
    /// between them.
    /// </summary>
    public static bool IsAttackable(Abilities.Type ability) => ability
        is Abilities.Type.Attack or Abilities.Type.ArmorPiercingAttack
        or Abilities.Type.AbsorptionAttack or Abilities.Type.SelfDamageAttack;

    /// <summary>Buffs and debuffs stand in the same order as the abilities that cast them.</summary>
    public static Option<Buffs.Type> GetBuffType(Abilities.Type ability) =>
        IsBuff(ability) ? Option.Some((Buffs.Type)(ability - firstBuff + 1)) : new None<Buffs.Type>();

    /// <summary>
    /// DebuffSleep is 3014, so 3014 - 3001 + 1 gives 14, Debuffs.Type.Sleep. The block is tested
    /// first because the cast itself would accept any number.
    /// </summary>
    public static Option<Debuffs.Type> GetDebuffType(Abilities.Type ability) =>
        IsDebuff(ability) ? Option.Some((Debuffs.Type)(ability - firstDebuff + 1)) : new None<Debuffs.Type>();

    /// <summary>
    /// Tests the number against both ends of the block, 2001 to 2016. A buff added after
    /// BuffAutoRecoverHp would fall outside until the upper end moves with it.
    /// </summary>
    internal static bool IsBuff(Abilities.Type ability) => ability is >= Abilities.Type.BuffAtkUp and <= Abilities.Type.BuffAutoRecoverHp;

    /// <summary>
    /// The debuff block runs from 3001 to 3016, with DebuffPoison as its upper end.
    /// </summary>
    internal static bool IsDebuff(Abilities.Type ability) => ability is >= Abilities.Type.DebuffAtkDown and <= Abilities.Type.DebuffPoison;

    public static class Abilities
    {
        public enum Type
        {
            Attack = 1001,
            Guard = 1002,
            RecoverHp = 1003,
            ArmorPiercingAttack = 1004,
            ReleaseBuffs = 1005,
            ReleaseDebuffs = 1006,
            AbsorptionAttack = 1007,
            SelfDamageAttack = 1008,
            Interrupt = 1009,
            Revive = 1010,
            MemorialBurst = 1011,

            /// <summary>
            /// Only the first has a number and the rest count on from it, so a member put in
            /// between shifts those after it and must go to the same place in Buffs.Type.
            /// </summary>
            BuffAtkUp = 2001,
            BuffDefUp,
            BuffFireDamageDown,
            BuffWaterDamageDown,
            BuffAirDamageDown,
            BuffLightDamageDown,
            BuffDarkDamageDown,
            BuffFireDamageUp,
            BuffWaterDamageUp,
            BuffAirDamageUp,
            BuffLightDamageUp,
            BuffDarkDamageUp,
            BuffInvalidDamage,
            BuffProvocation,
            BuffImmortal,
            BuffAutoRecoverHp,

            /// <summary>
            /// Keeps step with Debuffs.Type, member for member.
            /// </summary>
            DebuffAtkDown = 3001,
            DebuffDefDown,
            DebuffFireDamageUp,
            DebuffWaterDamageUp,
            DebuffAirDamageUp,
            DebuffLightDamageUp,
            DebuffDarkDamageUp,
            DebuffFireDamageDown,
            DebuffWaterDamageDown,
            DebuffAirDamageDown,
            DebuffLightDamageDown,
            DebuffDarkDamageDown,
            DebuffParalysis,
            DebuffSleep,
            DebuffSealed,
            DebuffPoison,
        }

        /// <summary>
        /// SkillAbility and Tolerance pass their texts through here, so the member names are part
        /// of the data format and can't be renamed alone.
        /// </summary>
        public static Type GetType(string text) => Enum<Type>.Parse(text, true);
    }

    public static class Targets
    {
        public enum Type { SelfTeamMember = 1, SelfTeam, RivalTeamMember, RivalTeam, Self }

        public static Type GetType(string text) => Enum<Type>.Parse(text, true);
    }

    public static class Categories
    {
        public enum Type { Attack = 1, Recovery, Buff, Debuff, Other = 99 }

        public static Type GetType(string text) => Enum<Type>.Parse(text, true);
    }

    /// <summary>The step of its holder's turn at which a buff or debuff runs down.</summary>
    public static class ImpactTimings
    {
        public enum Type { PreAction, InAction, PostAction }
    }

    public static class Buffs
    {
        public enum Type
        {
            AtkUp = 1,
            DefUp,
            FireDamageDown,
            WaterDamageDown,
            AirDamageDown,
            LightDamageDown,
            DarkDamageDown,
            FireDamageUp,
            WaterDamageUp,
            AirDamageUp,
            LightDamageUp,
            DarkDamageUp,
            InvalidDamage,
            Provocation,
            Immortal,
            AutoRecoverHp,
        }

        /// <summary>
        /// The three lists together hold each buff once. One left out of them would have no timing,
        /// and TimingIs would be false for it at each step.
        /// </summary>
        public static readonly List<Type> PreActionBuffs = [Type.InvalidDamage, Type.Provocation];

        public static readonly List<Type> InActionBuffs =
        [
            Type.AtkUp, Type.DefUp,
            Type.FireDamageDown, Type.WaterDamageDown, Type.AirDamageDown, Type.LightDamageDown, Type.DarkDamageDown,
            Type.FireDamageUp, Type.WaterDamageUp, Type.AirDamageUp, Type.LightDamageUp, Type.DarkDamageUp,
            Type.Immortal,
        ];

        public static readonly List<Type> PostActionBuffs = [Type.AutoRecoverHp];

        public static Type GetType(string text) => Enum<Type>.Parse(text, true);

        /// <summary>
        /// Hands out the shared list itself, so callers must only read it.
        /// </summary>
        public static List<Type> GetTypes(ImpactTimings.Type timing) =>
            AtTiming(timing, PreActionBuffs, InActionBuffs, PostActionBuffs);

        public static bool TimingIs(Type buff, ImpactTimings.Type timing) => GetTypes(timing).Contains(buff);

        public static bool TimingIn(Type buff, params ReadOnlySpan<ImpactTimings.Type> timings) => IsAtAny(buff, timings, GetTypes);
    }

    public static class Debuffs
    {
        /// <summary>The element kinds run the other way round than those of the buffs: first up, then down.</summary>
        public enum Type
        {
            AtkDown = 1,
            DefDown,
            FireDamageUp,
            WaterDamageUp,
            AirDamageUp,
            LightDamageUp,
            DarkDamageUp,
            FireDamageDown,
            WaterDamageDown,
            AirDamageDown,
            LightDamageDown,
            DarkDamageDown,
            Paralysis,
            Sleep,
            Sealed,
            Poison,
        }

        /// <summary>
        /// Named like the lists of the buffs but filled with debuffs; here too each one stands in a
        /// single list.
        /// </summary>
        public static readonly List<Type> PreActionBuffs = [Type.Paralysis, Type.Sleep];

        public static readonly List<Type> InActionBuffs =
        [
            Type.AtkDown, Type.DefDown,
            Type.FireDamageUp, Type.WaterDamageUp, Type.AirDamageUp, Type.LightDamageUp, Type.DarkDamageUp,
            Type.FireDamageDown, Type.WaterDamageDown, Type.AirDamageDown, Type.LightDamageDown, Type.DarkDamageDown,
            Type.Sealed,
        ];

        public static readonly List<Type> PostActionBuffs = [Type.Poison];

        public static Type GetType(string text) => Enum<Type>.Parse(text, true);

        public static List<Type> GetTypes(ImpactTimings.Type timing) =>
            AtTiming(timing, PreActionBuffs, InActionBuffs, PostActionBuffs);

        public static bool TimingIs(Type debuff, ImpactTimings.Type timing) => GetTypes(timing).Contains(debuff);

        public static bool TimingIn(Type debuff, params ReadOnlySpan<ImpactTimings.Type> timings) => IsAtAny(debuff, timings, GetTypes);
    }

    /// <summary>
    /// Serves buffs and debuffs alike, which differ only in the typesAt lookup passed in. Without
    /// timings the answer is false.
    /// </summary>
    static bool IsAtAny<T>(T effect, ReadOnlySpan<ImpactTimings.Type> timings, Func<ImpactTimings.Type, List<T>> typesAt)
    {
        foreach (var timing in timings)
            if (typesAt(timing).Contains(effect)) return true;
        return false;
    }

    static List<T> AtTiming<T>(ImpactTimings.Type timing, List<T> preAction, List<T> inAction, List<T> postAction) => timing switch
    {
        ImpactTimings.Type.PreAction => preAction,
        ImpactTimings.Type.InAction => inAction,
        ImpactTimings.Type.PostAction => postAction,
        _ => throw new InvalidOperationException($"unsupported type : {timing}"),
    };
}
