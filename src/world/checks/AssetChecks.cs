/*
 * Goes through the rows of a built world and asks, for the pictures, prefabs, films and sounds
 * that they call for, whether the built files hold them. Pictures covers flat images along with
 * built-in sounds and banner files; Figures covers heroines, costumes, monsters and fields, and
 * calls Manners for each heroine. Both turn ids into bundle and asset names with fixed numbers of
 * digits and hand the answers to Need with a text that says what is absent. A format changed here
 * must agree with the names under which the assets are written.
 */
namespace Tessin.World;

/// <summary>Files that the rows name.</summary>
sealed partial class WorldCheck
{
    /// <summary>
    /// The second question, for the bundle alone, only chooses the text: a bundle that lacks one
    /// asset is told apart from a bundle that is not there.
    /// </summary>
    void NeedAsset(string bundle, string asset) => Need(assets.Has(bundle, asset), assets.Has(bundle) ? $"{bundle} lacks {asset}" : $"no bundle {bundle} (for {asset})");

    void NeedBuiltIn(string asset) => Need(assets.Has(BundlePacker.BuiltIn, asset), $"not built in: {asset}");

    void Pictures()
    {
        foreach (var item in items) NeedBuiltIn($"Textures/Items/{item.Id}");
        foreach (var bonus in world.Rows<LoginBonus>()) NeedBuiltIn($"Textures/LoginBonusPacks/{bonus.Id}");
        NeedBuiltIn("Jsons/Common/Skill/skillIcon");
        NeedBuiltIn("Sounds/BGM/TESSIN_BGM01_loop");
        foreach (var sound in Enum.GetNames<SEResourcesManager.SEKey.Type>()) NeedBuiltIn("Sounds/SE/" + sound);
        // Names gives null for an absent bundle, and null > 0 is false, so an absent bundle fails
        // here just as an empty one does.
        Need(assets.Names("personal/loading_images/0001")?.Count > 0 && assets.Has("common/character_animations/0001"), "no loading pictures or common motions");
        foreach (var picture in SkillIcons.Pictures) NeedAsset("common/textures/0001", picture);
        foreach (var icon in goods.Select(g => g.IconId)) NeedAsset("common/textures/0001", $"accessories_icon_{icon:D3}");
        // Quests that close in 2020 or earlier are passed over. Image 12 is looked up as 0012.
        foreach (var quest in quests.Where(q => q.PlayableCloseTime.Year > 2020)) NeedAsset("personal/quest_button_images/0001", $"{quest.ButtonImageId:D4}");
        // The stages of one quest share a picture.
        foreach (var quest in quests.Where(q => q.Category == "DayOfWeek")) NeedAsset("personal/quest_button_images/0001", $"stage{quest.ButtonImageId:D4}");
        foreach (var place in Vocabulary.PlaceIds) NeedAsset($"personal/backgrounds/{place:D4}", "Image");
        // Aliases come from quests, home banners, login bonuses and gacha offers. Null and empty
        // ones ask for nothing, and one that several rows share is checked once. Banners are loose
        // files in the world's folder, so the disk is asked and not a bundle.
        foreach (var alias in quests.SelectMany(q => new[] { q.BannerAliasId, q.EventImageAliasId })
            .Concat(world.Rows<HomeBanner>().Select(b => (string?)b.BannerAliasId)).Concat(world.Rows<LoginBonus>().Select(b => b.BannerAliasId))
            .Concat(world.Rows<GachaOffer>().Select(g => g.Info.gachaInfo.bannerAliasId)).Where(a => !string.IsNullOrEmpty(a)).Select(a => a!).Distinct())
            Need(File.Exists(Path.Combine(world.Root, WorldFolder.BannerPath(alias))), $"no banner {alias}");
        foreach (var card in cards)
        {
            // Icons lie together by character and rarity, while the large pictures have a bundle
            // for each card.
            NeedAsset($"personal/character_card_icons/{card.CharacterId:D10}/{card.Rarity}", $"{card.Id:D10}_icon");
            foreach (var asset in new[] { "CardImage", "CardImageAlpha", "BattleCardPosition" }) NeedAsset($"personal/character_cards/{card.Id:D10}", asset);
        }
    }

    void Figures()
    {
        foreach (var heroine in heroines)
        {
            var own = StorySteps.HeroineBundle(heroine.Id);
            foreach (var picture in new[] { "StandingImage", "BustupImage", "IconImage", "FaceImage" }) NeedAsset(own, picture);
            foreach (var controller in new[] { "Basic", "Battle" }) NeedAsset($"personal/character_animations/{heroine.Id:D10}", controller);
            NeedAsset($"personal/weapons/{heroine.Id:D10}", "WeaponPrefab");
            // Cards may bring her any skill.
            foreach (var film in Enum.GetNames<Skills.Cutscenes.Type>().Concat(["BattleStart", "AppealWinner"])) NeedAsset(own, film);
            Manners(heroine.Id);
            // A talk is kept once for each pair, with the lower id: heroines 1 and 2 have
            // scenario_0001_0002_talk in the bundle of 1.
            foreach (var other in heroines.Where(h => h.Id > heroine.Id)) NeedAsset(own, $"scenario_{heroine.Id:D4}_{other.Id:D4}_talk");
        }
        foreach (var costume in costumes)
        {
            foreach (var half in new[] { "HeadPrefab", "BodyPrefab" }) NeedAsset($"personal/character_parts/{costume.CharacterId:D10}/{costume.ClothNo:D10}", half);
            foreach (var half in new[] { "head", "body" }) NeedAsset($"personal/character_part_icons/{costume.CharacterId:D10}/{costume.Rarity}", $"{costume.ClothNo:D10}_icon_{half}");
        }
        foreach (var monster in world.Rows<StageBattle>().SelectMany(b => b.Waves).SelectMany(w => w.Monsters))
        {
            var bundle = $"personal/monster_parts/{monster.ModelId:D10}";
            // One material number is written with three digits in the first icon and two in the
            // others: 5 gives icon_005, snap_icon_05 and target_icon_05.
            foreach (var asset in new[] { "BodyPrefab_" + monster.ModelSize, $"icon_{monster.MaterialId:D3}", $"snap_icon_{monster.MaterialId:D2}",
                $"target_icon_{monster.MaterialId:D2}" }) NeedAsset(bundle, asset);
            NeedAsset($"personal/monster_animations/{monster.ModelId:D10}", "Battle");
            foreach (var film in monster.FixedSkills.Select(skill => skill.CutScene).Concat(["Guard", "BattleStart"])) NeedAsset(bundle, film);
        }
        foreach (var film in new[] { "WaveStartCutscene", "LoserCutscene", "MemorialBurst" }) NeedAsset("common/effects/0001", film);
        // The lessons, the league and great attacks name theirs in the code, and home has one scene for each time of day.
        foreach (var (field, scene) in stages.Where(s => s.KindType == QuestStages.Kind.Type.Battle).Select(s => s.FieldId).Concat([0, 2, 7]).Distinct()
            .Select(f => (f, 1)).Concat([(1, 1), (1, 2), (1, 3)]))
        {
            // Battle fields are asked for scene 1 and field 1 for scenes 1 to 3. Field 2 needs the
            // bundle personal/fields/0002/field0002_01 with the asset Field0002_01.
            var home = $"personal/fields/{field:D4}";
            NeedAsset($"{home}/field{field:D4}_{scene:D2}", $"Field{field:D4}_{scene:D2}");
            if (field > 0) NeedAsset("common/textures/0001", $"skybox_{field:D3}_mat");
            foreach (var part in new[] { "models", "textures" }) Need(assets.Has($"{home}/{part}"), $"no bundle {home}/{part}");
        }
    }
}
