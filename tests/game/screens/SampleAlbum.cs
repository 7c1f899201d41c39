/*
 * Fills the game's tables with the master rows of a built world and then with a player made up by
 * arithmetic, so the same arguments and world give the same album. Fill replaces the master tables
 * first, because the player's rows are derived from them: Card looks up levels and passive skills
 * while it builds each card. The tables belong to ApplicationComponentManager, so whatever reads
 * them afterwards sees this player.
 */
namespace Tessin.Tests;

/// <summary>The sample world's own tables, and a player with many cards and goods.</summary>
static class SampleAlbum
{
    /// <summary>
    /// A fixed day keeps the times of receipt equal from run to run.
    /// </summary>
    static readonly DateTime day = new(2026, 4, 1);

    static T Table<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    public static void Fill(string folder, int cards, int goods)
    {
        var world = new WorldFolder(folder);
        Table<Characters>().Replace(world.Rows<Character>());
        Table<CharacterCards>().Replace(world.Rows<CharacterCard>());
        Table<CharacterCardLevels>().Replace(world.Rows<CharacterCardLevel>());
        Table<CharacterParts>().Replace(world.Rows<CharacterPart>());
        Table<Skills>().Replace(world.Rows<Skill>());
        Table<SkillAbilities>().Replace(world.Rows<SkillAbility>());
        Table<SkillLevels>().Replace(world.Rows<SkillLevel>());
        Table<PassiveSkills>().Replace(world.Rows<PassiveSkill>());
        Table<Accessories>().Replace(world.Rows<Accessory>());
        Table<AccessoryLevels>().Replace(world.Rows<AccessoryLevel>());
        Table<Items>().Replace(world.Rows<Item>());
        // SubSlot is the remainder by 4, but at least 1: ids 4, 5, 6 and 7 give 1, 1, 2 and 3. The
        // accessory ids refer to the player's goods added below, numbered from 1; without goods
        // they stay 0.
        Table<UserCharacters>().Replace([.. Table<Characters>().FindAll()
            .Select(she => new UserCharacter { Id = she.Id, CharacterId = she.Id, SubSlot = Math.Max(1, (int)she.Id % 4), GotTime = day,
                UserAccessoryId1 = goods > 0 ? she.Id : 0, UserAccessoryId4 = goods > 0 ? she.Id % 12 + 1 : 0 })]);
        var all = Table<CharacterCards>().FindAll();
        // Steps of five mix the cards; the remainder starts over at the table's end. Ids become i
        // + 1, and the first team below refers to ids up to 16.
        Table<UserCharacterCards>().Replace([.. Enumerable.Range(0, cards).Select(i => Card(all[i * 5 % all.Count], i))]);
        // The first team has helpers in all open places but one.
        Table<UserTeamMembers>().Replace([.. Enumerable.Range(0, 36).Select(i => i >= 4 ? new UserTeamMember { Id = i + 1, TeamNo = i / 4 + 1, MemberNo = i % 4 + 1 } : new()
        {
            Id = i + 1, TeamNo = 1, MemberNo = i + 1, MainUserCharacterCardId = i * 4 + 2, SubUserCharacterCardId1 = i * 4 + 3, SubUserCharacterCardId2 = i == 0 ? 16 : 0,
        })]);
        var things = Table<Accessories>().FindAll();
        // Goods repeat when there are more than the table lists. Levels go round through 1, 4, 7,
        // 10 and 13.
        Table<UserAccessories>().Replace([.. Enumerable.Range(0, goods).Select(i => new UserAccessory { Id = i + 1, AccessoryId = things[i % things.Count].Id, Level = 1 + i * 3 % 15 })]);
    }

    /// <summary>Every tenth is at the end of its growth.</summary>
    static UserCharacterCard Card(CharacterCard card, int number)
    {
        var isGrown = number % 10 == 7;
        // Other cards get levels from 5 to 24: number 1 gives 12, number 3 gives 6. The row must
        // exist for the card's rarity, or the index throws.
        var level = isGrown ? card.EvolutedMaxLevel : Table<CharacterCardLevels>().FindBy("Rarity = ? AND Level = ?", card.Rarity, 5 + number * 7 % 20)[0];
        return new()
        {
            Id = number + 1, CharacterCardId = card.Id, CharacterId = card.CharacterId, GotTime = day.AddHours(number), Level = level.Level,
            Exp = level.Exp + 20, EvolutionStep = isGrown ? CharacterCard.MaxEvolutionStep : number % 3,
            AwakeningStep = number % (card.PassiveSkills.Count + 1), SkillLevel1 = 1 + number % 5, SkillLevel2 = 2, SkillLevel3 = 1,
        };
    }
}
