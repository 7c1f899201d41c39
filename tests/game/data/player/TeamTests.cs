/*
 * Checks how a team member's fighting stats come together from the main card, up to three sub
 * cards, passive skills, the leader's skill, the heroine's growth and her accessories. The
 * constructor fills the shared tables for every test, and a test that needs other conditions
 * updates them before asking. GetPerformance then follows the ids from member to card, heroine and
 * accessory, unless those objects came along with the member.
 */
namespace Tessin.Tests;

public class TeamTests : RowTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so these rows are set up afresh every time. Powers
    /// are in hundredths of a percent: 1000 means 10 %.
    /// </summary>
    public TeamTests()
    {
        // Heroines 1 and 10 fight with swords, heroine 2 with an axe.
        Fill(new Characters(), [.. new[] { 1, 2, 10 }.Select(id => new Character { Id = id, WeaponId = id, Birthday = Day })]);
        Fill(new UserCharacters(), [.. new[] { 1, 2, 10 }.Select(id => new UserCharacter { Id = id, CharacterId = id, GotTime = Day })]);
        Fill(new PassiveSkills(),
            new PassiveSkill { Id = 1, Ability1 = "AtkUp", Power1 = 1000, Ability2 = "FireAtkUp", Power2 = 4000 },
            new PassiveSkill { Id = 2, Ability1 = "ToleranceSleep", Power1 = 2000, Ability2 = "ToleranceSleep", Power2 = 1000 },
            new PassiveSkill { Id = 3, Ability1 = "HpUp", Power1 = 2000, Ability2 = "WaterDefUp", Power2 = 5000, Ability3 = "TolerancePoison", Power3 = 900 });
        Fill(new CharacterCards(),
            new CharacterCard
            {
                Id = 1, CharacterId = 1, Element = "Water", MinHp = 1000, MinAtk = 500, MinDef = 400, MinSpd = 100, MinLuk = 50,
                PassiveSkillId1 = 1, PassiveSkillId2 = 2, LeaderPassiveSkillId = 3
            },
            new CharacterCard { Id = 2, CharacterId = 2, Element = "Fire", MinHp = 900, MinAtk = 300, MinDef = 300, MinSpd = 90, MinLuk = 40, PassiveSkillId1 = 2 },
            new CharacterCard { Id = 3, CharacterId = 10, Element = "Fire", MinHp = 900, MinAtk = 300, MinDef = 300, MinSpd = 90, MinLuk = 40 });
        Fill(new UserCharacterCards(), Owned(1, 1), Owned(2, 2), Owned(3, 10));
    }

    /// <summary>
    /// The card and its master row share one id. At awakening 0 no passive skill is released, so
    /// stats stay plain unless a test asks for more.
    /// </summary>
    static UserCharacterCard Owned(long id, long characterId, int awakening = 0) =>
        new() { Id = id, CharacterCardId = id, CharacterId = characterId, Level = 1, AwakeningStep = awakening, GotTime = Day };

    static void AssertStats(Performance stats, int hp, int atk, int def, int spd, int luk) =>
        Assert.Equal((hp, atk, def, spd, luk), (stats.Hp, stats.Atk, stats.Def, stats.Spd, stats.Luk));

    [Fact]
    public void A_lone_card_fights_with_its_own_stats() =>
        AssertStats(new UserTeamMember { MainUserCharacterCardId = 1 }.GetPerformance(), 1000, 500, 400, 100, 50);

    /// <summary>
    /// Sub card 2 gives a third of its 900, 300 and 300. Sub card 3 shares the sword and gives two
    /// fifths: 360, 120 and 120. Speed and luck come from the main card alone.
    /// </summary>
    [Theory]
    [InlineData(2, 1300, 600, 500)]
    [InlineData(3, 1360, 620, 520)]
    public void A_sub_card_adds_a_third_and_more_with_the_same_kind_of_weapon(long sub, int hp, int atk, int def) =>
        AssertStats(new UserTeamMember { MainUserCharacterCardId = 1, SubUserCharacterCardId2 = sub }.GetPerformance(), hp, atk, def, 100, 50);

    [Fact]
    public void Released_passive_skills_help_their_element_and_sub_cards_bring_a_third_of_their_tolerances()
    {
        // At step 5 both skills of card 1 work; at step 1 the first skill of card 2 does.
        new UserCharacterCards().UpdateAll([Owned(1, 1, awakening: 5), Owned(2, 2, awakening: 1)]);
        var main = new UserTeamMember { MainUserCharacterCardId = 1 }.GetPerformance();
        // AtkUp adds 10 % of 500. FireAtkUp does nothing because the card is of water.
        AssertStats(main, 1000, 550, 400, 100, 50);
        Assert.Equal(3000, main.GetTolerancePower(SkillAbilities.Abilities.Type.DebuffSleep));

        var both = new UserTeamMember { MainUserCharacterCardId = 1, SubUserCharacterCardId1 = 2 }.GetPerformance();
        // Card 1 has 2000 + 1000 and the sub card adds a third of its own 3000.
        Assert.Equal(4000, both.GetTolerancePower(SkillAbilities.Abilities.Type.DebuffSleep));
    }

    /// <summary>The leader's skill raises water defence; its tolerance reaches main cards only.</summary>
    [Fact]
    public void The_leaders_skill_helps_every_member()
    {
        var leader = new UserCharacterCards().FindById(1).Get();
        var first = new UserTeamMember { MainUserCharacterCardId = 1 }.GetPerformance(leader);
        // HpUp gives 1000 × 1.2 and WaterDefUp 400 × 1.5, without any awakening.
        AssertStats(first, 1200, 500, 600, 100, 50);
        Assert.Equal(900, first.GetTolerancePower(SkillAbilities.Abilities.Type.DebuffPoison));

        var second = new UserTeamMember { MainUserCharacterCardId = 2, SubUserCharacterCardId1 = 1 }.GetPerformance(leader);
        // The main card is of fire, so its defence stays 300. The water sub card is raised first
        // and divided afterwards: 1200 / 3, 500 / 3 cut to 166, and 600 / 3.
        AssertStats(second, 1080 + 400, 300 + 166, 300 + 200, 90, 40);
        // If the sub card passed on the leader's tolerance, this would be 1200.
        Assert.Equal(900, second.GetTolerancePower(SkillAbilities.Abilities.Type.DebuffPoison));
    }

    [Fact]
    public void Growth_and_accessories_count_for_the_main_cards_heroine_only()
    {
        new UserCharacters().Update(new() { Id = 1, CharacterId = 1, HpPlus = 500, AtkPlus = 1000, DefPlus = 25, UserAccessoryId1 = 8, GotTime = Day });
        Fill(new UserAccessories(), new UserAccessory { Id = 8, AccessoryId = 5, Level = 1 });
        Fill(new Accessories(), new Accessory { Id = 5, MainParameter = "Spd", MinMain = 7, SubParameter = "Hp", MinSub = 3 });

        // Growth is a share of the card's stat and accessories add flat points: 1000 + 5 % + 3,
        // 500 + 10 %, 400 + 0.25 %, 100 + 7.
        AssertStats(new UserTeamMember { MainUserCharacterCardId = 1 }.GetPerformance(), 1053, 550, 401, 107, 50);
        // As a sub card, card 1 brings neither growth nor accessories. Its parts fall one short of
        // exactly two fifths of 1000, 500 and 400, so a change in how that factor is computed may
        // show up here.
        AssertStats(new UserTeamMember { MainUserCharacterCardId = 3, SubUserCharacterCardId1 = 1 }.GetPerformance(), 900 + 399, 300 + 199, 300 + 159, 90, 40);
    }

    [Fact]
    public void A_member_knows_its_cards_and_empty_frames()
    {
        var member = new UserTeamMember { SubUserCharacterCardId2 = 3 };
        // Index 0 is the main card and 1 to 3 are the sub cards; an empty frame keeps its place as
        // 0.
        Assert.Equal([0, 0, 3, 0], member.UserCharacterCardIds);
        Assert.Equal([3], member.AllUserCharacterCard.Map(card => card.Id));
        // Without a main card the sub card counts for nothing.
        AssertStats(member.GetPerformance(), 0, 0, 0, 0, 0);
        Assert.Equal("out of index.4", Assert.Throws<InvalidOperationException>(() => member.GetUserCharacterCard(4)).Message);
        Assert.Equal("not exists card in this team.", Assert.Throws<InvalidOperationException>(() => new UserTeamMember().AverageLevel).Message);

        new UserCharacterCards().UpdateAll([.. new[] { (1, 10), (2, 11), (3, 11) }.Select(card =>
        {
            var owned = Owned(card.Item1, card.Item1);
            owned.Level = card.Item2;
            return owned;
        })]);
        // 10 + 11 + 11 over three cards is 10.67, cut to 10; empty frames are not counted in.
        Assert.Equal(10, new UserTeamMember { MainUserCharacterCardId = 1, SubUserCharacterCardId1 = 2, SubUserCharacterCardId2 = 3 }.AverageLevel);
    }

    /// <summary>Cards, heroines and accessories of others lie in no table of this player.</summary>
    [Fact]
    public void Another_players_member_brings_everything_along()
    {
        Fill(new Accessories(), new Accessory { Id = 5, MainParameter = "Def", MinMain = 9 });
        var sent = new UserTeamMember { MainUserCharacterCardId = 77 };
        // Only owned objects travel inside the member. The master rows they name, card 1 and
        // accessory 5, are still read from the tables.
        sent.mainUserCharacterCard = new()
        {
            Id = 77, CharacterCardId = 1, CharacterId = 1, Level = 1, GotTime = Day,
            userCharacter = new()
            {
                Id = 66, CharacterId = 1, AtkPlus = 10000, UserAccessoryId5 = 55, GotTime = Day,
                userAccessory5 = new() { Id = 55, AccessoryId = 5, Level = 1 },
            },
        };

        // Going through the packer shows that the nested card, heroine and accessory all survive
        // being sent.
        var member = Packer.Unpack<UserTeamMember>(Packer.Pack(sent))!;
        // AtkPlus 10000 is 100 % and doubles 500; the accessory in slot 5 adds 9 to 400.
        AssertStats(member.GetPerformance(), 1000, 1000, 409, 100, 50);

        // The card that came along is only used while its id matches; after the change, card 2
        // comes from the player's own table.
        member.MainUserCharacterCardId = 2;
        Assert.Equal(2, member.MainUserCharacterCard.Get().Id);
    }
}
