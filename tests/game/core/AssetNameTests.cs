/*
 * Writes bundles under the expected paths and asks the resource managers for their assets by id,
 * so an asset is found just when the manager builds the same path and name. The constructor
 * supplies the tables from which some names are derived: the icon table, a card, a costume part
 * and the settings. Find runs one such round from writing to unloading. The other tests cover
 * assets that belong together, ones that can't be missing, icons put together from a skill, and a
 * field loaded as a scene.
 */
using Engine;
using static Tessin.CharacterModelLoadProfiles;

namespace Tessin.Tests;

/// <summary>Where each kind of asset is looked for: builders of content must meet the same names.</summary>
public class AssetNameTests : CoreTest
{
    /// <summary>
    /// Leads from abilities and buffs to the icons' names. " atkup " is written with spaces and in
    /// small letters on purpose: it must still be found for Buffs.Type.AtkUp.
    /// </summary>
    const string table = """
        {"mainAbilities":[{"ability":"Attack","type":"Weapon","coloring":true},{"ability":"RecoverHp","type":"Common","baseIcon":"heal","subIcon":"plus"}],
         "subAbilities":[{"ability":"DebuffPoison","icon":"poison"}],"buffs":[{"buff":" atkup ","icon":"up"}],"debuffs":[]}
        """;

    /// <summary>
    /// What the managers answered; Find empties it before each round.
    /// </summary>
    readonly List<object?> got = [];

    public AssetNameTests()
    {
        Resources.Register("Jsons/Common/Skill/skillIcon", () => table);
        // Card and part carry the character and the rarity that their icons' paths need: card 1234
        // leads to "0000000005/3", cloth 2 of character 5 to "0000000005/4".
        ApplicationComponentManager.Get<CharacterCards>().Replace([new CharacterCard { Id = 1234, CharacterId = 5, Rarity = 3 }]);
        ApplicationComponentManager.Get<CharacterParts>().Replace([new CharacterPart { Id = 1, CharacterId = 5, ClothNo = 2, Rarity = 4 }]);
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new());
        // Empty, since no test here expects an asset from it.
        Bundle("common/character_animations/0001", _ => { });
    }

    [Fact]
    public void Every_manager_finds_its_assets()
    {
        // The profile's first number picks the bundle, 5 for the heroine and 15 for the monster.
        // The monster's size M becomes the ending of "BodyPrefab_M".
        var (heroine, monster) = (new CharacterModelLoadProfile(Category.Character, [5, 2, 3]), new CharacterModelLoadProfile(Category.Monster, [15, 7], Size.Type.M));
        // Four digits are the least, not the most: 12345 keeps its five, while shorter numbers are
        // filled up with zeros.
        Find("personal/backgrounds/12345", "Image", Texture, g => BackgroundResourcesManager.Instance.LoadTexture(12345, g));
        // The asset's name has nothing to do with the number 57; the manager has to take what the
        // bundle holds.
        Find("personal/loading_images/0001", "any", Texture, g => LoadingImageResourceManager.Instance.LoadLoadingImage(57, g));
        Find("personal/quest_button_images/0001", "stage0012", Sprite, g => QuestButtonImageResourcesManager.Instance.LoadQuestStageButtonSprite(12, g));
        Find("personal/weapons/0000000012", "WeaponPrefab", Template, g => WeaponResourcesManager.Instance.LoadViewModel(12, g));
        Find("common/textures/0001", "skybox_003_mat", Material, g => CommonTextureResourcesManager.Instance.LoadSkyboxMaterial(3, g));
        Find("common/textures/0001", "accessories_icon_009", Sprite, g => CommonTextureResourcesManager.Instance.LoadAccessoryIcon(new() { IconId = 9 }, g));
        // "up" here and "poison" in the next line come from the icon table, not from the names of
        // the buff and the ability.
        Find("common/textures/0001", "skills_icons_sub_up", Sprite, g => CommonTextureResourcesManager.Instance.LoadBuffIcon(SkillAbilities.Buffs.Type.AtkUp, g));
        Find("common/textures/0001", "skills_icons_sub_poison", Sprite, g => CommonTextureResourcesManager.Instance.LoadToleranceIcon(SkillAbilities.Abilities.Type.DebuffPoison, g));
        Find("common/effects/0001", "WaveStartCutscene", Template, g => CommonEffectResourcesManager.Instance.LoadCutscene("WaveStartCutscene", g));
        // This loader returns its effect instead of calling back, so the result is passed on by
        // hand. Its bundle is 0002, unlike that of the cutscenes.
        Find("common/effects/0002", "HitRecoverHp", Template, g => g(CommonEffectResourcesManager.Instance.LoadSystemEffect("HitRecoverHp")));
        // Only the card's id is given; character and rarity have to be looked up in the table of
        // cards.
        Find("personal/character_card_icons/0000000005/3", "0000001234_icon", Texture, g => CharacterCardIconResourcesManager.Instance.LoadIconSprite(1234, g));
        Find("personal/character_part_icons/0000000005/4", "0000000002_icon_body", Texture, g => CharacterPartIconResourcesManager.Instance.LoadIcon(5, 2, "body", g));
        Find("personal/monster_parts/0000000015", "BodyPrefab_M", Template, g => MonsterPartsResourcesManager.Instance.LoadViewModel(monster, g));
        Find("personal/monster_parts/0000000015", "mt_skin_007", Material, g => MonsterPartsResourcesManager.Instance.LoadMaterial(15, 7, "skin", g));
        Find("personal/monster_parts/0000000015", "icon_007", Texture, g => MonsterPartsResourcesManager.Instance.LoadIcon(15, 7, g));
        // The number has two digits here and for the target icon, but three for the plain icon and
        // the material.
        Find("personal/monster_parts/0000000015", "snap_icon_07", Sprite, g => MonsterPartsResourcesManager.Instance.LoadSnapIcon(15, 7, g));
        Find("personal/monster_parts/0000000015", "target_icon_07", Sprite, g => MonsterPartsResourcesManager.Instance.LoadTargetIcon(15, 7, g));
        Find("personal/character_animations/0000000005", "Battle", Controller, g => CharacterAnimResourcesManager.Instance.LoadController(heroine, "Battle", g));
        Find("personal/monster_animations/0000000015", "Battle", Controller, g => MonsterAnimResourcesManager.Instance.LoadController(monster, "Battle", g));
        Find("personal/character_cards/0000001234", "CardImage", Texture, g => CharacterCardResourcesManager.Instance.LoadCardImageSprite(1234, g));
        Find("personal/character_cards/0000001234", "CardImageAlpha", Texture, g => CharacterCardResourcesManager.Instance.LoadCardImageAlphaSprite(1234, g));
        Find("personal/character_cards/0000001234", "BattleCardPosition", Text, g => CharacterCardResourcesManager.Instance.LoadBattleCardPosition(1234, g));
        Find("personal/characters/0000000005", "StandingImage", Texture, g => CharacterResourcesManager.Instance.LoadStandingImage(5, g));
        Find("personal/characters/0000000005", "FaceImage", Sprite, g => CharacterResourcesManager.Instance.LoadFaceImage(5, g));
        Find("personal/characters/0000000005", "scenario_0005_wait", Text, g => CharacterResourcesManager.Instance.LoadHomeScenarioWait(5, g));
        // The talk's number comes first in the call and last in the name: (9, 4) is talk 9 of
        // character 4, "scenario_0004_0009_talk".
        Find("personal/characters/0000000004", "scenario_0004_0009_talk", Text, g => CharacterResourcesManager.Instance.LoadHomeScenarioTalk(9, 4, g));
        Find("personal/characters/0000000005", "Attack", Template, g => CharacterResourcesManager.Instance.LoadCutscene(5, "Attack", g));
    }

    /// <summary>The bundle holds this one asset; nothing else is there.</summary>
    void Find(string bundle, string asset, Action<BundleWriter, string> add, Action<Action<object?>> load)
    {
        Bundle(bundle, b => add(b, asset));
        // Answers of the round before would otherwise end the waiting at once.
        got.Clear();
        load(got.Add);
        // A required asset that is missing logs an exception and doesn't call back. Waiting for
        // either one ends the round early and lets the assertion below show what was logged.
        Until(() => got.Count > 0 || Logged.Any(e => e.Kind == LogKind.Exception));
        // The pattern asks for exactly one answer that isn't null, so a second callback fails as
        // well as an empty one.
        Assert.True(got is [not null], $"{asset} of {bundle}: {Logged.LastOrDefault(e => e.Kind == LogKind.Exception).Text}");
        // The next one opens its own file.
        if (AssetBundleResourceManager.Instance.Load(bundle) is { } open) AssetBundleResourceManager.Instance.Unload(open);
    }

    [Fact]
    public void A_costumes_reactions_come_whole_or_not_at_all()
    {
        Bundle("personal/character_parts/0000000005/0000000002", b =>
        {
            // Costume 3 has both files and costume 4 just the camera's, so the second request must
            // end in "none" and not in half a pair.
            foreach (var name in (string[])["communication_camera_3", "communication_touch_3", "communication_camera_4"]) b.AddText(name, name);
        });
        CharacterPartsResourcesManager.Instance.LoadCommunicationJson(5, 2, 3, (camera, touch) => got.Add((camera, touch)), () => got.Add("none"));
        Until(() => got.Count == 1);
        CharacterPartsResourcesManager.Instance.LoadCommunicationJson(5, 2, 4, (camera, touch) => got.Add((camera, touch)), () => got.Add("none"));
        // No waiting is needed for the second answer: the bundle is open by now, so it comes
        // within the call.
        Assert.Equal([("communication_camera_3", "communication_touch_3"), "none"], got);
    }

    [Fact]
    public void What_a_model_can_t_do_without_is_missed_aloud()
    {
        var (heroine, monster) = (new CharacterModelLoadProfile(Category.Character, [5, 1, 1]), new CharacterModelLoadProfile(Category.Monster, [15, 7]));
        // The bundles exist but hold a text of another name, so it is the asset that is missing
        // and not the file.
        foreach (var name in (string[])["personal/character_animations/0000000005", "personal/monster_animations/0000000015", "personal/monster_parts/0000000015"])
            Bundle(name, b => Text(b, "other"));
        CharacterAnimResourcesManager.Instance.LoadController(heroine, "Basic", got.Add);
        MonsterAnimResourcesManager.Instance.LoadController(monster, "Basic", got.Add);
        MonsterPartsResourcesManager.Instance.LoadMaterial(15, 7, "skin", got.Add);
        // Each of the three requests has to log its own exception; none may call back, not even
        // with null.
        Until(() => Logged.Count(e => e.Kind == LogKind.Exception) == 3);
        Assert.Empty(got);
        Assert.Contains(Logged, e => e.Text.Contains("'personal/monster_parts/0000000015' has no Material 'mt_skin_007'"));
    }

    /// <summary>
    /// These share the shape that Find expects for its add parameter, so a line above can name the
    /// kind of asset as a plain argument.
    /// </summary>
    static void Texture(BundleWriter b, string name) => b.AddTexture(name, Png());
    static void Sprite(BundleWriter b, string name) => b.AddSprite(name, Png());
    static void Text(BundleWriter b, string name) => b.AddText(name, "{}");
    static void Material(BundleWriter b, string name) => b.AddMaterial(name, new("Toon"));
    static void Template(BundleWriter b, string name) => b.AddTemplate(name, _ => { });
    static void Controller(BundleWriter b, string name) => b.AddController(name, new(), []);

    [Theory]
    [InlineData("Attack", "RivalTeamMember", "AttackB", "", "weapon_001_weapon02", "")]
    [InlineData("Attack", "RivalTeam", "SpecialAttack", "DebuffPoison", "weapon_001_weapon04_all", "poison")]
    [InlineData("RecoverHp", "SelfTeam", "SupportA", "DebuffPoison", "common_heal_all", "plus")]
    public void A_skills_icon_follows_from_weapon_power_target_and_second_ability(string ability, string target, string cutscene, string second, string picture, string sub)
    {
        Bundle("common/textures/0001", b =>
        {
            // The bundle holds just the expected pictures, so a name put together differently
            // finds nothing and the comparison below fails.
            b.AddSprite("skills_icons_base_" + picture, Png());
            if (sub != "") b.AddSprite("skills_icons_sub_" + sub, Png());
        });
        var skill = new FixedSkill { CutScene = cutscene, Abilities = [new() { Ability = ability, Target = target }] };
        // The second ability supplies the small icon when the first has none of its own. In the
        // third row RecoverHp brings "plus" from the table, which goes before the "poison" of
        // DebuffPoison.
        if (second != "") skill.Abilities.Add(new() { Ability = second, Target = target });
        (Sprite? Base, Option<Sprite?> Sub)? icon = null;
        CommonTextureResourcesManager.Instance.LoadSkillIcon(skill, new() { Category = "Sword" }, (b, s) => icon = (b, s));
        Until(() => icon != null);
        // In the first two rows Attack is of type Weapon: Sword gives "001", AttackB "02" and
        // SpecialAttack "04", and a whole team as target adds "_all". RecoverHp is Common and
        // takes its baseIcon "heal", whatever the weapon.
        Assert.Equal("skills_icons_base_" + picture, icon!.Value.Base?.Name);
        Assert.Equal(sub == "" ? null : "skills_icons_sub_" + sub, icon.Value.Sub.OrNull()?.Name);
    }

    [Fact]
    public void A_field_comes_into_the_running_scene()
    {
        // Models and textures of a field lie in bundles beside the one with its scene; both may be
        // empty here.
        Bundle("personal/fields/0003/models", _ => { });
        Bundle("personal/fields/0003/textures", _ => { });
        Bundle("personal/fields/0003/field0003_01", b => b.AddScene("Field0003_01", root => new SceneObject("Tree", root.Transform)));
        Scene? field = null;
        // The loading runs as a task of the manager over several frames, and the callback hands
        // over the finished scene.
        FieldResourcesManager.Instance.StartTask(FieldResourcesManager.Instance.AdditionalLoadFieldScene(3, 1, scene => field = scene));
        Until(() => field != null);
        // The current scene is still "Boot": the field is added to it and doesn't take its place.
        Assert.Equal(("Boot", "Field0003_01"), (CurrentScene, field!.Name));
        // What the scene's builder hangs below its root must belong to the new scene, so that it
        // can be told apart from the screen's own objects.
        Assert.Equal(field, SceneObject.Find("Tree")!.Scene);
        // The screen's own managers stay.
        Assert.Single(SceneObject.FindAll<GameManagerSceneMaker>());
    }
}
