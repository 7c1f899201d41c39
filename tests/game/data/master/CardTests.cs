/*
 * Checks what cards, skills, passive skills, love levels and heroines work out from their rows.
 * Where a lookup is involved, the test first puts rows into a table with Fill, then reads a
 * property or method that finds its partners there by id, rarity or level. The table object handed
 * to Fill is often thrown away at once, so the rows are shared state that the code under test
 * reaches by itself, and filling has to come before reading.
 */
namespace Tessin.Tests;

public class CardTests : RowTest
{
    readonly CharacterCard card = new()
    {
        Id = 10, CharacterId = 7, Rarity = 3,
        MinHp = 100, MinAtk = 10, MinDef = 20, MinSpd = 30, MinLuk = 1,
        MaxHp1 = 200, MaxAtk1 = 30, MaxDef1 = 20, MaxSpd1 = 33, MaxLuk1 = 2,
        MaxHp2 = 260, MaxAtk2 = 60, MaxDef2 = 10, MaxSpd2 = 34, MaxLuk2 = 5,
    };

    /// <summary>
    /// The two caps are the corner levels of the stat curve for rarity 3: one on the row with no
    /// evolution step, one on the row with step 4. The rarity 4 row is a decoy; if rarity were
    /// ignored, its level 99 would become a cap.
    /// </summary>
    static void FillLevels(int defaultCap, int evolvedCap) => Fill(new CharacterCardLevels(),
        new() { Id = 1, Rarity = 3, Level = 1 },
        new() { Id = 2, Rarity = 3, Level = defaultCap },
        new() { Id = 3, Rarity = 3, Level = evolvedCap, EvolutionStep = 4 },
        new() { Id = 4, Rarity = 4, Level = 99 });

    /// <summary>
    /// With caps 4 and 6, HP climbs 100 in three steps and then 60 in two, so level 2 gives 100 +
    /// 33 = 133 and level 5 gives 200 + 30 = 230. Level 7 lies past the last cap and simply
    /// continues the second slope to 290.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 10, 20, 30, 1)]
    [InlineData(2, 133, 16, 20, 31, 1)]
    [InlineData(3, 166, 23, 20, 32, 1)]
    [InlineData(4, 200, 30, 20, 33, 2)]
    [InlineData(5, 230, 45, 15, 33, 3)]
    [InlineData(6, 260, 60, 10, 34, 5)]
    [InlineData(7, 290, 75, 5, 34, 6)]
    public void A_cards_stats_run_through_three_points(int level, int hp, int atk, int def, int spd, int luk)
    {
        FillLevels(defaultCap: 4, evolvedCap: 6);
        var stats = card.GetPerformance(level);
        Assert.Equal((hp, atk, def, spd, luk), (stats.Hp, stats.Atk, stats.Def, stats.Spd, stats.Luk));
    }

    [Fact]
    public void Level_1_needs_no_level_table_and_equal_caps_give_the_default_one()
    {
        // No levels are filled yet, so level 1 has to return before any cap is looked up.
        Assert.Same(card.MinPerformance, card.GetPerformance(1));
        // Equal caps leave the second slope zero steps long; the first maximum must be returned
        // before anything is divided by that length.
        FillLevels(defaultCap: 4, evolvedCap: 4);
        Assert.Same(card.MaxPerformance1, card.GetPerformance(4));
        Assert.Equal("level master not found. ", Assert.Throws<InvalidOperationException>(() => card.GetMaxLevel(2)).Message);
    }

    [Fact]
    public void A_card_has_the_skills_it_names()
    {
        Fill(new Skills(), new() { Id = 1 }, new() { Id = 2 });
        Fill(new PassiveSkills(), new() { Id = 5 }, new() { Id = 7 });
        var card = new CharacterCard { SkillId1 = 2, SkillId2 = 1, PassiveSkillId1 = 5, PassiveSkillId3 = 7 };

        Assert.Equal([2, 1], new[] { card.SKill1.Id, card.SKill2.Id });
        // An id left at 0 means no skill and gives an empty option, whereas the id 3 below, which
        // has no row, throws.
        Assert.False(card.SKill3.IsDefined);
        Assert.False(card.HasLeaderSkill || card.LeaderPassiveSkill.IsDefined);
        Assert.Equal([5, 7], card.PassiveSkills.Map(skill => skill.Id));
        Assert.Throws<InvalidOperationException>(() => new CharacterCard { SkillId1 = 3 }.SKill1);
    }

    [Fact]
    public void A_skill_skips_absent_abilities_and_so_pairs_the_third_with_the_second_values()
    {
        Fill(new SkillAbilities(), new() { Id = 1, Ability = "Attack", Target = "Self" }, new() { Id = 3, Ability = "Guard", Target = "Self" });
        Fill(new SkillLevels(),
            new() { Id = 1, SkillId = 9, Level = 1 },
            new() { Id = 2, SkillId = 9, Level = 2, Recast = 4, Power1 = 100, Power2 = 200, Power3 = 300 });
        var skill = new Skill { Id = 9, SkillAbilityId1 = 1, SkillAbilityId3 = 3 };

        Assert.Equal((1, 2, 2), (skill.MainAbility.Id, skill.Levels.Count, skill.MaxLevel.Level));
        // The empty second slot is dropped before powers are handed out by position, so ability 3
        // gets Power2 = 200 and Power3 = 300 goes unused.
        Assert.Equal([(1, 100), (3, 200)], new FixedSkill(skill, 2).Abilities.Map(ability => (ability.Id, ability.Power)));
    }

    /// <summary>
    /// Abilities are searched in slot order, so water wins over the later fire. Names match
    /// regardless of case, and HpUp and GoldBonus carry no element.
    /// </summary>
    [Theory]
    [InlineData("HpUp", "WaterDefUp", "FireAtkUp", Elements.Type.Water)]
    [InlineData("HpUp", null, "fireatkup", Elements.Type.Fire)]
    [InlineData("HpUp", "GoldBonus", null, null)]
    public void A_passive_skill_takes_the_colour_of_its_first_element(string first, string? second, string? third, Elements.Type? element)
    {
        var skill = new PassiveSkill { Ability1 = first, Ability2 = second, Ability3 = third };
        Assert.Equal(element, skill.FirstElementType.IsDefined ? skill.FirstElementType.Get() : null);
        Assert.Equal(1 + (second is null ? 0 : 1) + (third is null ? 0 : 1), skill.Abilities.Count);
    }

    [Fact]
    public void Love_levels_follow_from_love_experience()
    {
        var levels = new CharacterLoveLevels();
        Fill(levels, new() { Id = 1, Level = 1 }, new() { Id = 2, Level = 2, Exp = 50 }, new() { Id = 3, Level = 3, Exp = 120 });

        // A level starts at exactly its own experience: 119 is still level 2, 120 is level 3.
        // Below zero no level fits.
        Assert.Equal([2, 3], new[] { levels.FindByExp(119).Get().Level, levels.FindByExp(120).Get().Level });
        Assert.False(levels.FindByExp(-1).IsDefined);
        Assert.Equal([2, 3], levels.FindNextToMaxByLevel(1).Map(level => level.Level));
        Assert.Equal(3, levels.FindMax().Level);
    }

    /// <summary>A birthday on the last of February ends on a day that most years lack.</summary>
    [Theory]
    [InlineData("2000-02-28", "2017-02-28", true)]
    [InlineData("2000-02-28", "2017-03-01", false)]
    [InlineData("2000-02-29", "2020-02-29", true)]
    [InlineData("2001-12-31", "2017-12-31", true)]
    [InlineData("2001-12-31", "2018-01-01", false)]
    public void A_birthday_returns_every_year(string birthday, string day, bool expected)
    {
        var heroine = new Character { Birthday = DateTime.Parse(birthday) };
        // Asking at 23:00 shows that the whole day counts, not just its midnight.
        Assert.Equal(expected, heroine.IsInBirthday(DateTime.Parse(day).AddHours(23)));
    }
}
