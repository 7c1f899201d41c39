/*
 * Lays the ground for tests that draw cards, skills and accessories. The constructor registers the
 * skill icon table, fills the data tables, makes two owned cards and bundles pictures under the
 * names the cells ask for. Since a picture's width is its number, a test can tell from a sprite's
 * size which one is shown. Subclasses use Fill for rows of their own and Put to bring a template
 * onto the canvas.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>For tests of what shows cards and goods: a heroine with two cards, and their pictures, which are as wide as their number.</summary>
public abstract class CardTest : ScreenTest
{
    const string skillIcons = """{"mainAbilities":[{"ability":"Attack","type":"Common","baseIcon":"hit","coloring":true},{"ability":"RecoverHp","type":"Common","baseIcon":"heal"}],"subAbilities":[],"buffs":[],"debuffs":[]}""";

    protected readonly UserCharacterCard first, second;

    protected CardTest()
    {
        Resources.Register("Jsons/Common/Skill/skillIcon", () => skillIcons);
        Fill<Characters, Character>(new Character { Id = 1, WeaponId = 4, Birthday = Clock.Now });
        Fill<UserCharacters, UserCharacter>(new UserCharacter { Id = 1, CharacterId = 1, GotTime = Clock.Now });
        // Levels 11 to 20 ask for evolution step 4, so a card that has not evolved is at its
        // highest with level 10, as the first card is.
        Fill<CharacterCardLevels, CharacterCardLevel>([.. Enumerable.Range(1, 20)
            .Select(level => new CharacterCardLevel { Id = level, Rarity = 2, Level = level, Exp = level * 100, EvolutionStep = level > 10 ? 4 : 0 })]);
        Fill<SkillAbilities, SkillAbility>(new() { Id = 1, Ability = "Attack", Target = "Self" }, new() { Id = 2, Ability = "RecoverHp", Target = "Self" });
        Fill<Skills, Skill>(new() { Id = 1, Name = "斬", SkillAbilityId1 = 1, CutScene = "AttackA" }, new() { Id = 2, Name = "癒", SkillAbilityId1 = 2, CutScene = "SupportA" });
        // Ten rows make five levels for each of two skills: i = 7 gives Id 8, skill 2, level 3.
        Fill<SkillLevels, SkillLevel>([.. Enumerable.Range(0, 10).Select(i => new SkillLevel { Id = i + 1, SkillId = 1 + i / 5, Level = 1 + i % 5, Recast = 3, Description = $"{1 + i % 5}" })]);
        Fill<PassiveSkills, PassiveSkill>(new PassiveSkill { Id = 1, Name = "輝き", Description = "HP+", Ability1 = "HpUp" });
        // The second card gets passive 0, which means it has neither a passive nor a leader skill.
        Fill<CharacterCards, CharacterCard>(Card(1, 1), Card(2, 0));
        Fill<Accessories, Accessory>([.. Enumerable.Range(1, 2)
            .Select(i => new Accessory { Id = i, IconId = i, Rarity = 2, MainParameter = "Atk", SubParameter = "Spd", MinMain = 40, MaxMain = 40, MaxSub = 9 })]);
        Fill<AccessoryLevels, AccessoryLevel>(new AccessoryLevel { Id = 1, Rarity = 2, Level = 10 });
        // Exp 1000 is just what level 10 asks for. Skill 2 stands at 5, the last level in the
        // table, and skill 1 at 3, between its ends.
        first = new() { Id = 11, CharacterCardId = 1, CharacterId = 1, Level = 10, Exp = 1000, AwakeningStep = 1, SkillLevel1 = 3, SkillLevel2 = 5 };
        // 450 lies between the 400 of level 4 and the 500 of level 5.
        second = new() { Id = 12, CharacterCardId = 2, CharacterId = 1, Level = 4, Exp = 450, SkillLevel1 = 1, SkillLevel2 = 1 };

        Bundle("personal/character_card_icons/0000000001/2", b => Both(n => b.AddTexture($"{n:D10}_icon", Png(n))));
        // The attack icon is picture 1 and the healing icon picture 2, so skills can be told apart
        // by width just like cards.
        Bundle("common/textures/0001", b =>
        {
            Both(n => b.AddSprite($"accessories_icon_{n:D3}", Png(n)));
            b.AddSprite("skills_icons_base_common_hit", Png(1));
            b.AddSprite("skills_icons_base_common_heal", Png(2));
            b.AddSprite("leaderskills_icons_01", Png());
        });
        Both(n => Bundle($"personal/characters/{n:D10}", b => b.AddSprite("FaceImage", Png(n))));
        Both(n => Bundle($"personal/character_cards/{n:D10}", b => b.AddTexture("CardImage", Png(n))));

        static CharacterCard Card(int id, long passive) =>
            new() { Id = id, CharacterId = 1, Rarity = 2, Element = "Light", SkillId1 = 1, SkillId2 = 2, PassiveSkillId1 = passive, LeaderPassiveSkillId = passive };
    }

    static void Both(Action<int> make)
    {
        make(1);
        make(2);
    }

    /// <summary>
    /// A subclass constructor runs after this class's, so rows it fills for the same ids take the
    /// place of these.
    /// </summary>
    protected static void Fill<TTable, TRow>(params TRow[] rows) where TTable : DBDaoBase<TRow>, new() where TRow : KeyedEntity, new() => ApplicationComponentManager.Get<TTable>().Replace(rows);

    /// <summary>
    /// The component is looked for on the template's root. The exclamation mark checks nothing: a
    /// wrong T shows up at the caller's first use.
    /// </summary>
    protected T Put<T>(Template template) where T : Component => template.Instantiate(Canvas.Transform).GetComponent<T>()!;
}
