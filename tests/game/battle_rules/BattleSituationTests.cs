/*
 * Fills the tables with three characters and their cards, then checks what the battle rules make
 * of those rows. The constructor writes rows that refer to one another by id: user card n leads to
 * card 100 + n and character n, the card to skills 1 and 2, and a skill to its ability and its
 * level. The tests then build a situation, a skill or a drop by naming ids alone. Whoever changes
 * an id or a power here has to follow it through to the expected numbers below.
 */
namespace Tessin.Tests;

/// <summary>Battles set up from the tables, as the game does it.</summary>
public class BattleSituationTests : RowTest
{
    public BattleSituationTests()
    {
        Fill(new Characters(), [.. Enumerable.Range(1, 3).Select(id => new Character { Id = id, WeaponId = id, Birthday = Day })]);
        Fill(new UserCharacters(), [.. Enumerable.Range(1, 3).Select(id => new UserCharacter { Id = id, CharacterId = id, HeadClothNo = 2, BodyClothNo = 3, GotTime = Day })]);
        // Only card 101 names this row as its leader's skill. The two gauge bonuses add up, 500 +
        // 1000 = 1500, and HpUp 1000 means a tenth more health, so 1000 becomes 1100.
        Fill(new PassiveSkills(), new PassiveSkill
        {
            Id = 1, Ability1 = "MemorialBurstGaugeBonus", Power1 = 500, Ability2 = "HpUp", Power2 = 1000,
            Ability3 = "MemorialBurstGaugeBonus", Power3 = 1000
        });
        Fill(new CharacterCards(), [.. Enumerable.Range(1, 3).Select(id => new CharacterCard
        {
            Id = 100 + id, CharacterId = id, Element = ((Elements.Type)id).ToString(), MinHp = 1000, MinAtk = 500, MinDef = 400, MinSpd = 100 + id, MinLuk = 50,
            SkillId1 = 1, SkillId2 = 2, LeaderPassiveSkillId = id == 1 ? 1 : 0,
        })]);
        Fill(new UserCharacterCards(), [.. Enumerable.Range(1, 3)
            .Select(id => new UserCharacterCard { Id = id, CharacterCardId = 100 + id, CharacterId = id, Level = 1, SkillLevel1 = 1, SkillLevel2 = 1, GotTime = Day })]);
        Fill(new SkillAbilities(),
            new() { Id = 1, Ability = "Attack", Target = "RivalTeamMember" }, new() { Id = 2, Ability = "DebuffDefDown", Target = "RivalTeam" },
            new() { Id = 3, Ability = "Guard", Target = "Self" }, new() { Id = 4, Ability = "MemorialBurst", Target = "RivalTeam" });
        long[] skills = [1, 2, Skills.GuardSkillId, Skills.BurstSkillId];
        // The place in the array picks the ability: skill 1 attacks, 2 lowers defence, and the
        // guard and burst ids get abilities 3 and 4. The order has to match the rows of
        // SkillAbilities.
        Fill(new Skills(), [.. skills.Select((id, index) => new Skill { Id = id, Weight = 10000, SkillAbilityId1 = index + 1, CutScene = "AttackA" })]);
        Fill(new SkillLevels(), [.. skills.Select(id => new SkillLevel { Id = id, SkillId = id, Level = 1, Recast = id == 2 ? 3 : 0, Power1 = 10000, Duration1 = 2, HitRate1 = 10000 })]);
        new SystemConfigurations().Save(SampleBattles.Lookups.Configuration);
    }

    static List<UserTeamMember> Team(params long[] cards) => [.. cards.Select(card => new UserTeamMember { MainUserCharacterCardId = card })];

    [Fact]
    public void A_match_starts_from_both_players_cards_and_plays_to_its_end()
    {
        var situation = new BattleSituation(7, 1, "TESSIN_BGM03", "対戦", Team(1, 2), Team(3, 1));
        var rival = situation.Enemies[0];

        // Card 101 leads the players, hence 1500; card 103 leads the enemies and has no leader's
        // skill, hence 0.
        Assert.Equal((1, false, 1500, 0), (situation.MaxWave, situation.ExistsNextWave, situation.PlayerTeam.BurstGaugeBonus, situation.CurrentWave.EnemyTeam.BurstGaugeBonus));
        Assert.Equal((1100, 1000), (situation.PlayerTeam.Members[1].CurrentHp, rival.CurrentHp));   // the leader's skill
        Assert.Equal((103L, 1, Elements.Type.Light, 2), (rival.CardId, rival.Position, rival.ElementType, rival.Skills.Count));
        // Character 3 with head cloth 2 and body cloth 3, as the rows of UserCharacters say.
        Assert.Equal([3, 2, 3], rival.ModelLoadProfile.Ids);
        // Play gives back GoesOn only when its limit of turns is used up, so another outcome
        // proves that the battle ended.
        Assert.NotEqual(BattleFlow.Outcome.GoesOn, SampleBattles.Play(situation, 1));
    }

    [Fact]
    public void Everybody_can_guard_and_burst_by_the_tables()
    {
        var (guard, burst) = (BattleSkill.CreateGuardSkill(), BattleSkill.CreateBurstSkill());
        Assert.Equal((true, true, Skills.GuardSkillId, Skills.BurstSkillId), (guard.IsGuard, burst.IsMemorialBurst, guard.Id, burst.Id));
        Assert.NotSame(guard, BattleSkill.CreateGuardSkill());
        // The card lists only skills 1 and 2, yet its member can guard. Since CreateGuardSkill
        // makes a new object at each call, the match can't rest on the reference.
        Assert.True(new BattleSituation(1, "", "", Team(1), []).PlayerTeam.Members[0].HasSkill(guard));
    }

    [Fact]
    public void A_drop_is_as_rare_as_its_row()
    {
        Fill(new Items(), new Item { Id = 5, Rarity = 3 });
        var service = new BattleCommonService();
        // The item takes the 3 from its row; the other kinds get 4 and 1 although they carry the
        // same id.
        Assert.Equal([3, 4, 1], new[] { "Item", "FreeCoin", "Gold" }.Select(kind => service.GetDropItemRarity(new() { Kind = kind, Id = 5 })));
        Assert.Throws<InvalidOperationException>(() => service.GetDropItemRarity(new() { Kind = "Item", Id = 6 }));
    }
}
