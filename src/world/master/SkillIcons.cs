using static Tessin.SkillAbilities;

namespace Tessin.World;

/// <summary>Which picture stands for which ability. The pictures are named after the abilities; attacks show the weapon.</summary>
static class SkillIcons
{
    // The names are those under which the game reads the table.
    public sealed record Table(List<Main> mainAbilities, List<Sub> subAbilities, List<Buff> buffs, List<Debuff> debuffs);
    public sealed record Main(string ability, string type, string baseIcon, bool coloring, string subIcon);
    public sealed record Sub(string ability, string icon);
    public sealed record Buff(string buff, string icon);
    public sealed record Debuff(string debuff, string icon);

    static readonly Abilities.Type[] all = Enum.GetValues<Abilities.Type>();

    public static readonly Table All = new(
        [.. all.Select(a => IsAttackable(a)
            ? new Main(a.ToString(), "Weapon", "", true, a == Abilities.Type.Attack ? "" : a.ToString())
            : new(a.ToString(), "Common", Base(a), true, Base(a) == a.ToString() ? "" : a.ToString()))],
        [.. all.Select(a => new Sub(a.ToString(), a.ToString()))],
        [.. Enum.GetValues<Buffs.Type>().Select(b => new Buff(b.ToString(), "Buff" + b))],
        [.. Enum.GetValues<Debuffs.Type>().Select(d => new Debuff(d.ToString(), "Debuff" + d))]);

    /// <summary>Buffs share a picture and so do debuffs; a small one beside it tells them apart.</summary>
    static string Base(Abilities.Type ability) => GetBuffType(ability).IsDefined ? "Buff" : GetDebuffType(ability).IsDefined ? "Debuff" : ability.ToString();

    /// <summary>Every picture that the table asks for, in the bundle of common textures.</summary>
    public static IEnumerable<string> Pictures =>
    [
        .. All.mainAbilities.Where(m => m.type == "Common").Select(m => m.baseIcon).Distinct().SelectMany(b => new[] { $"skills_icons_base_common_{b}", $"skills_icons_base_common_{b}_all" }),
        .. from weapon in Enumerable.Range(1, 6) from power in Enumerable.Range(1, 4) from target in new[] { "", "_all" } select $"skills_icons_base_weapon_{weapon:D3}_weapon{power:D2}{target}",
        .. All.subAbilities.Select(s => $"skills_icons_sub_{s.icon}"),
        .. Enumerable.Range(1, 10).Select(n => $"leaderskills_icons_{n:D2}"),
    ];
}
