/*
 * Describes an active skill and leads from it to its abilities and levels, which lie in tables of
 * their own. The record carries its weight and ability ids as enciphered byte arrays; their
 * setters fill the plain properties, from which the ability list is looked up on first use and
 * then kept. The table class adds two skills known by fixed id and the kinds of cutscene.
 */
namespace Tessin;

/// <summary>An active skill of up to three abilities.</summary>
public sealed class Skill : KeyedEntity
{
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    /// <summary>The presentation played when the skill is used.</summary>
    public string CutScene { get; set; } = "";

    /// <summary>Turn cost out of 10000, one full turn.</summary>
    [Ignore] public int Weight { get; set; }
    /// <summary>
    /// The first id must name an ability, as it is looked up even when 0; the other two may be 0.
    /// </summary>
    [Ignore] public long SkillAbilityId1 { get; set; }
    [Ignore] public long SkillAbilityId2 { get; set; }
    [Ignore] public long SkillAbilityId3 { get; set; }

    /// <summary>
    /// Keeps no bytes of its own: reading enciphers Weight anew, writing deciphers into it. Both
    /// directions pass the same number and must change together.
    /// </summary>
    public byte[] EncWeight { get => Encipher(Weight, 0); set => Weight = DecipherInt(value, 0); }
    public byte[] EncSkillAbilityId1 { get => Encipher(SkillAbilityId1, 0); set => SkillAbilityId1 = DecipherLong(value, 0); }
    public byte[] EncSkillAbilityId2 { get => Encipher(SkillAbilityId2, 0); set => SkillAbilityId2 = DecipherLong(value, 0); }
    public byte[] EncSkillAbilityId3 { get => Encipher(SkillAbilityId3, 0); set => SkillAbilityId3 = DecipherLong(value, 0); }

    /// <summary>Skips absent ids, so the third ability can stand in the second place.</summary>
    public List<SkillAbility> Abilities => field ??=
        new[] { SkillAbilityId1, SkillAbilityId2, SkillAbilityId3 }
            .Where((id, index) => index == 0 || id != 0)
            .Select(id => ApplicationComponentManager.Get<SkillAbilities>().FindById(id).GetOrException())
            .ToList();
    /// <summary>
    /// Abilities holds at least one entry or throws, so the index can't miss.
    /// </summary>
    public SkillAbility MainAbility => Abilities[0];

    public List<SkillLevel> Levels => field ??= ApplicationComponentManager.Get<SkillLevels>().FindBySkillId(Id);
    /// <summary>
    /// Asks the table for the top row by itself, so Levels needn't be loaded for it.
    /// </summary>
    public SkillLevel MaxLevel => field ??= ApplicationComponentManager.Get<SkillLevels>().FindMaxBySkillId(Id);
}

public sealed class Skills : DBDaoBase<Skill>
{
    public const long GuardSkillId = 90001;
    public const long BurstSkillId = 90002;

    public Skill FindGuardSkill() => FindById(GuardSkillId).GetOrException();
    public Skill FindBurstSkill() => FindById(BurstSkillId).GetOrException();

    public static class Cutscenes
    {
        public enum Type
        {
            AttackA = 0,
            AttackB = 1,
            AttackC = 2,
            AttackAllA = 3,
            AttackAllB = 4,
            AttackAllC = 5,
            SpecialAttack = 6,
            SupportA = 7,
            SupportB = 8,
            DisturbA = 9,
            DisturbB = 10,
            MemorialBurst = 11,
            Guard = 12,
            SpecialSupport = 13,
            SpecialDisturb = 14,
        }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);

        public static bool IsSpecial(Type type) =>
            type is Type.SpecialAttack or Type.SpecialSupport or Type.SpecialDisturb;
    }
}
