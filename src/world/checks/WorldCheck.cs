/*
 * Compares the tables of a built world with one another and with its assets, and gathers a
 * sentence for each thing that does not fit. Run makes one check for a folder, whose constructor
 * reads the rows that several steps share, and then calls the steps one after another. The steps
 * hand their conditions to Need, directly or through helpers such as NeedReward and Steady, and
 * Need adds to findings. Missing things do not stop the walk, but data that cannot be read or
 * doubles a key throws out of Run.
 */
namespace Tessin.World;

/// <summary>
/// Walks all rows and documents of a built world and tells every id, file, animation, face, voice or text that is named
/// but missing.
/// </summary>
sealed partial class WorldCheck
{
    readonly List<string> findings = [];
    readonly BuiltAssets assets;
    readonly WorldFolder world;

    /// <summary>
    /// Read once in the constructor and searched by several steps; the steps do not change them.
    /// </summary>
    readonly List<Character> heroines;
    readonly List<CharacterCard> cards;
    readonly List<CharacterPart> costumes;
    readonly List<Item> items;
    readonly List<Accessory> goods;
    readonly List<QuestStage> stages;
    readonly List<Quest> quests;

    /// <summary>
    /// Private, so that a check is made by Run alone; world has to be set first because the row
    /// lists are read through it.
    /// </summary>
    WorldCheck(string folder)
    {
        (world, assets) = (new(folder), new(folder));
        (heroines, cards, costumes) = (world.Rows<Character>(), world.Rows<CharacterCard>(), world.Rows<CharacterPart>());
        items = world.Rows<Item>();
        goods = world.Rows<Accessory>();
        stages = world.Rows<QuestStage>();
        quests = world.Rows<Quest>();
    }

    /// <summary>
    /// An empty list means that no step found anything missing. The steps do not build on each
    /// other's results, so their order only settles the order of the findings.
    /// </summary>
    public static IReadOnlyList<string> Run(string folder)
    {
        var check = new WorldCheck(folder);
        check.Cards();
        check.Skills();
        check.Growth();
        check.Quests();
        check.Offers();
        check.Pictures();
        check.Figures();
        check.Fights();
        check.Documents();
        // One missing thing may be named by many rows; findings with the same words are told once.
        return [.. check.findings.Distinct()];
    }

    /// <summary>
    /// The text is put together before the call even when nothing is missing, so whatever it
    /// mentions must be readable in both cases.
    /// </summary>
    void Need(bool found, string what) { if (!found) findings.Add(what); }

    void Cards()
    {
        var skills = world.Rows<Skill>().Select(s => s.Id).ToHashSet();
        var passives = world.Rows<PassiveSkill>().Select(s => s.Id).ToHashSet();
        // Passive skills with a bonus to the burst gauge, which count only in the leader's slot;
        // the other four slots are compared with this set below.
        var forLeaders = world.Rows<PassiveSkill>().Where(s => s.Abilities.Exists(a => a.AbilityType == PassiveSkills.Abilities.Type.MemorialBurstGaugeBonus)).Select(s => s.Id).ToHashSet();
        var levels = world.Rows<CharacterCardLevel>().ToLookup(l => l.Rarity);
        var recipes = world.Rows<CommonEvolutionRecipe>().Select(r => (r.Rarity, r.Element, r.EvolutionStep)).ToHashSet();
        var stories = world.Rows<CharacterCardStory>().Select(s => s.CharacterCardId).ToHashSet();
        foreach (var card in cards)
        {
            var who = $"card {card.Id} ({card.Name})";
            Need(heroines.Exists(h => h.Id == card.CharacterId), $"{who}: no heroine {card.CharacterId}");
            Need(costumes.Exists(c => c.CharacterId == card.CharacterId && c.ClothNo == card.ClothNo), $"{who}: no costume {card.ClothNo}");
            // Slots 2 and 3 may be 0 for empty, but the first is looked up whatever it holds, so a
            // card without a first skill is reported.
            foreach (var id in new[] { card.SkillId1, card.SkillId2, card.SkillId3 }.Where(id => id > 0 || id == card.SkillId1)) Need(skills.Contains(id), $"{who}: no skill {id}");
            // Every passive slot may be empty, unlike the first active skill.
            foreach (var id in new[] { card.LeaderPassiveSkillId, card.PassiveSkillId1, card.PassiveSkillId2, card.PassiveSkillId3,
                card.PassiveSkillId4 }.Where(id => id > 0)) Need(passives.Contains(id), $"{who}: no passive skill {id}");
            // The leader's slot is left out on purpose, as the gauge bonus belongs there.
            foreach (var id in new[] { card.PassiveSkillId1, card.PassiveSkillId2, card.PassiveSkillId3, card.PassiveSkillId4 })
                Need(!forLeaders.Contains(id), $"{who}: passive skill {id} does nothing there, only a leader's fills the gauge faster");
            // Step 0 is the card as it is drawn, so it needs levels but no recipe; each later step
            // needs both.
            for (var step = 0; step <= CharacterCard.MaxEvolutionStep; step++)
            {
                Need(levels[card.Rarity].Any(l => l.EvolutionStep == step), $"{who}: no levels for step {step}");
                if (step > 0) Need(recipes.Contains((card.Rarity, card.Element, step)), $"{who}: no recipe for step {step}");
            }
            if (card.Rarity >= 3) Need(stories.Contains(card.Id), $"{who}: no story");
        }
        // A lookup keeps the order of the rows within a rarity, so Steady sees them as they are
        // stored and also reports rows that are out of order.
        foreach (var curve in levels) Steady(curve.Select(l => (l.Level, l.Exp)), $"levels of rarity {curve.Key}");
        foreach (var curve in world.Rows<AccessoryLevel>().GroupBy(l => l.Rarity)) Steady(curve.Select(l => (l.Level, l.Exp)), $"goods' levels of rarity {curve.Key}");
        Steady(world.Rows<CharacterLoveLevel>().Select(l => (l.Level, l.Exp)), "love levels");
        Steady(world.Rows<PlayerRank>().Select(l => (l.Rank, l.Exp)), "player ranks");
        foreach (var accessory in goods.Where(g => g.LikerCharacterId > 0))
            Need(heroines.Exists(h => h.Id == accessory.LikerCharacterId), $"goods {accessory.Id}: no heroine {accessory.LikerCharacterId}");
        // Cast to the common base, the four recipe tables can be walked as one; GetType still
        // tells in the finding which table a recipe came from. Item slots with 0 are empty.
        foreach (var recipe in world.Rows<CommonEvolutionRecipe>().Cast<RecipeEntity>().Concat(world.Rows<CommonAwakeningRecipe>())
            .Concat(world.Rows<CharacterCardEvolutionRecipe>()).Concat(world.Rows<CharacterCardAwakeningRecipe>()))
            foreach (var id in new[] { recipe.ItemId1, recipe.ItemId2, recipe.ItemId3, recipe.ItemId4, recipe.ItemId5 }.Where(id => id > 0))
                Need(items.Exists(i => i.Id == id), $"{recipe.GetType().Name} {recipe.Id}: no item {id}");
    }

    /// <summary>Levels run from 1 without gaps, and each needs more than the last.</summary>
    void Steady(IEnumerable<(int Level, long Exp)> curve, string what)
    {
        (int Level, long Exp) last = (0, -1);
        // Starting from level 0 with -1 experience makes the first row pass only as level 1 with
        // 0. For levels 1, 2, 4 the third row is reported as not following on 2. A curve without
        // rows reports nothing.
        foreach (var row in curve)
        {
            Need(row.Level == last.Level + 1 && row.Exp > last.Exp && (row.Level > 1 || row.Exp == 0), $"{what}: level {row.Level} does not follow on {last.Level}");
            // Moves on even after a bad row, so that one gap gives one finding and not one for
            // every level behind it.
            last = row;
        }
    }

    void Skills()
    {
        // ToDictionary throws on a doubled id, so ability ids must be unique before anything here
        // is checked.
        var abilities = world.Rows<SkillAbility>().ToDictionary(a => a.Id);
        var levels = world.Rows<SkillLevel>().ToLookup(l => l.SkillId);
        foreach (var skill in world.Rows<Skill>())
        {
            var what = $"skill {skill.Id} ({skill.Name})";
            // Cut-scenes, abilities and targets are stored as text; TryParse minds upper and lower
            // case, so "guard" does not stand for Guard.
            Need(Enum.TryParse<Tessin.Skills.Cutscenes.Type>(skill.CutScene, out _), $"{what}: no cut-scene '{skill.CutScene}'");
            // Asking a lookup for an id that it lacks gives an empty sequence, so a skill without
            // levels is reported here and does not throw.
            Need(levels[skill.Id].Any() && skill.Weight > 0 && skill.Description != "", $"{what}: no level, weight or text");
            // The first ability is a must, as with a card's first skill; 0 in the others means
            // none.
            foreach (var id in new[] { skill.SkillAbilityId1, skill.SkillAbilityId2, skill.SkillAbilityId3 }.Where(id => id > 0 || id == skill.SkillAbilityId1))
                Need(abilities.ContainsKey(id), $"{what}: no ability {id}");
        }
        foreach (var ability in abilities.Values)
            Need(Enum.TryParse<SkillAbilities.Abilities.Type>(ability.Ability, out _)
                && Enum.TryParse<SkillAbilities.Targets.Type>(ability.Target, out _), $"ability {ability.Id}: '{ability.Target}' or '{ability.Ability}'");
        // Here an unused slot is null and not 0, because the names stand in the row itself.
        foreach (var passive in world.Rows<PassiveSkill>())
            foreach (var name in new[] { passive.Ability1, passive.Ability2, passive.Ability3 }.Where(n => n != null))
                Need(Enum.TryParse<PassiveSkills.Abilities.Type>(name, out _), $"passive skill {passive.Id}: '{name}'");
    }

    void Growth()
    {
        var cells = world.Rows<GrowthTreeCell>();
        // Rows of the tree in order of depth. The loop below counts them by their place in this
        // list, which starts at 0, and not by PathDepth.
        var depths = world.Rows<GrowthTreePath>().GroupBy(p => p.PathDepth).OrderBy(d => d.Key).ToList();
        // Both a cell without a place and a cell standing in two places fail, since the sum has to
        // be exactly 1.
        foreach (var cell in cells) Need(depths.Sum(d => d.Count(p => p.GrowthTreeCellId == cell.Id)) == 1, $"growth cell {cell.Id}: needs one place");
        // Only a row of two straight after a row of three is refused: widths 1, 3, 2 report row 2,
        // while 1, 2, 3 pass.
        for (var d = 1; d < depths.Count; d++) Need(!(depths[d].Count() == 2 && depths[d - 1].Count() == 3), $"growth tree: row {d} can never be opened");
        var stories = world.Rows<CharacterLoveStory>();
        var rewards = world.Rows<CharacterLoveStoryCompleteReward>();
        foreach (var story in stories)
        {
            Need(rewards.Exists(r => r.CharacterLoveStoryId == story.Id), $"love story {story.Id}: no reward");
            // A cell opens a story through its Priority, not its id, and no heroine is asked for,
            // so one cell serves the stories of that priority for all of them.
            Need(story.IsFree || cells.Exists(c => c.GrowthKind == "LoveLevelStory" && c.GrowthKindValue == story.Priority), $"love story {story.Id}: no growth cell opens it");
        }
        // Two free stories are as wrong as none.
        foreach (var heroine in heroines) Need(stories.Count(s => s.CharacterId == heroine.Id && s.IsFree) == 1, $"{heroine.FirstName}: needs one free love story");
    }

    void Quests()
    {
        // Keyed by stage, so a stage can have one battle at most; a second throws.
        var battles = world.Rows<StageBattle>().ToDictionary(b => b.QuestStageId);
        foreach (var quest in quests)
        {
            // 0 stands for a quest that is open without another before it.
            Need(quest.PreConditionQuestId == 0 || quests.Exists(q => q.Id == quest.PreConditionQuestId), $"quest {quest.Id}: no quest {quest.PreConditionQuestId}");
            // Priorities are sorted and compared with 1 to n for each level: 1, 3, 2 pass, while
            // 1, 2, 4 and 1, 2, 2 fail.
            foreach (var level in stages.Where(s => s.QuestId == quest.Id).GroupBy(s => s.Level))
                Need(level.Select(s => s.Priority).Order().SequenceEqual(Enumerable.Range(1, level.Count())), $"quest {quest.Id}: gaps in the priorities of level {level.Key}");
            Need(stages.Exists(s => s.QuestId == quest.Id && s.Level == 1), $"quest {quest.Id}: no stages");
        }
        foreach (var stage in stages)
        {
            var what = $"stage {stage.Id} ({stage.Title})";
            // A story stage has nobody to fight, so enemies, drops and music are not asked for.
            if (stage.KindType == QuestStages.Kind.Type.Story) { Need(HasStory(StoryKind.Quest, stage.Id), $"{what}: no story"); continue; }
            // Without a battle there are no waves or drops to look at, so the stage is left after
            // this one finding.
            if (!battles.TryGetValue(stage.Id, out var battle)) { Need(false, $"{what}: no enemies"); continue; }
            foreach (var wave in battle.Waves)
                Need(wave.Monsters.TrueForAll(m => m.StrategyActions.Count > 0 && m.FixedSkills.Count > 0), $"{what}: an enemy without habits or skills");
            foreach (var drop in battle.Drops) NeedReward(drop.Drop.Kind, drop.Drop.Id, what);
            // The music bundle is named after the key, and the piece in it carries "_loop" at its
            // end, the same rule as for PlayBGM in stories.
            Need(assets.Has(SoundSteps.MusicBundle(stage.BgmKey!), stage.BgmKey + "_loop"), $"{what}: no music {stage.BgmKey}");
        }
        foreach (var reward in world.Rows<QuestStageCompleteReward>()) NeedReward(reward.RewardKind, reward.RewardId, $"stage reward {reward.Id}");
        foreach (var reward in world.Rows<QuestCompleteReward>()) NeedReward(reward.RewardKind, reward.RewardId, $"quest reward {reward.Id}");
        foreach (var reward in world.Rows<QuestPointReward>()) NeedReward(reward.RewardKind, reward.RewardId, $"point reward {reward.Id}");
    }

    void Offers()
    {
        foreach (var draw in world.Rows<GachaOffer>())
        {
            Need(draw.Info.gachaDealInfos.Count > 0 && draw.Info.gachaAppearanceSpecialInfos.Count > 0, $"draw {draw.Info.gachaInfo.Id}: no deals or nothing featured");
            foreach (var chance in draw.Chances) Need(cards.Exists(c => c.Id == chance.CharacterCardId), $"draw {chance.GachaId}: no card {chance.CharacterCardId}");
            // Only deals paid with a ticket promise a rarity; the others need no item here.
            foreach (var deal in draw.Info.gachaDealInfos.Where(d => d.PaymentKind == GachaDealInfo.GachaPaymentKind.Ticket))
            {
                var ticket = items.Find(i => i.Id == deal.paymentId && i.Kind == "Ticket");
                Need(ticket != null, $"deal {deal.id}: no ticket {deal.paymentId}");
                // A ticket of rarity 4 fails if any chance of the draw is a card of rarity 3. When
                // the ticket is missing, the comparison with null is false, so a draw with chances
                // gets this finding as well as the one above.
                Need(draw.Chances.All(chance => cards.Exists(c => c.Id == chance.CharacterCardId && c.Rarity >= ticket?.Rarity)),
                    $"deal {deal.id}: its ticket promises more than the draw gives");
            }
            Need(world.Page(draw.Info.gachaInfo.descriptionUrlPath ?? "") != null, $"draw {draw.Info.gachaInfo.Id}: no page {draw.Info.gachaInfo.descriptionUrlPath}");
        }
        foreach (var offer in world.Rows<ExchangeOffer>()) NeedReward(offer.Item.RewardKind, offer.Item.RewardId, $"shop offer {offer.Item.Id}");
        foreach (var mission in world.Rows<MissionSetInfo>())
        {
            NeedReward(mission.Mission.Reward.RewardKind, mission.Mission.Reward.RewardId, $"mission {mission.Mission.Id}");
            // The kind is text in the row and must be the name of a Mission.Kind.
            Need(Enum.TryParse<Mission.Kind>(mission.Mission.MissionKind, out _), $"mission {mission.Mission.Id}: '{mission.Mission.MissionKind}'");
        }
        foreach (var gift in world.Rows<StartingGift>()) NeedReward(gift.Reward.RewardKind, gift.Reward.RewardId, "start of a new shop");
        foreach (var neighbour in world.Rows<Neighbour>())
            foreach (var id in neighbour.CardIds) Need(cards.Exists(c => c.Id == id), $"neighbour {neighbour.Nickname}: no card {id}");
        var settings = world.Single<SystemConfiguration>();
        foreach (var help in settings.HelpUrls) Need(world.Page(help.url) != null, $"help for {help.sceneName}: no page {help.url}");
    }

    /// <summary>
    /// Takes the path from WorldFolder, so it looks for the file by the same rule as other users of
    /// StoryPath.
    /// </summary>
    bool HasStory(StoryKind kind, long id) => File.Exists(Path.Combine(world.Root, WorldFolder.StoryPath(kind, id)));

    /// <summary>
    /// An unknown kind fails at once. Of the known ones, only the four listed are looked up by row
    /// id; the rest pass whatever their id. A costume reward thus names the id of its row, whereas
    /// cards and stories name a costume by character and cloth number.
    /// </summary>
    void NeedReward(string kind, long id, string where) => Need(Enum.TryParse<Rewards.Kind.Type>(kind, out var type) && type switch
    {
        Rewards.Kind.Type.CharacterCard => cards.Exists(c => c.Id == id),
        Rewards.Kind.Type.Item => items.Exists(i => i.Id == id),
        Rewards.Kind.Type.Accessory => goods.Exists(g => g.Id == id),
        Rewards.Kind.Type.CharacterPart => costumes.Exists(c => c.Id == id),
        _ => true
    }, $"{where}: no {kind} {id}");
}
