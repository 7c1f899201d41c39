/*
 * Reads the designers' tables and story scripts and writes them as packed tables into the output.
 * Build first copies the tables that need no change, then fills in what comes from elsewhere:
 * picture digests, ends of seasons, story titles and dates of quests. Its lists of quests and
 * stages are changed in place and serve again for missions and shops, so the order of its blocks
 * matters. Everything goes through the local Write, which refuses double ids. Digest looks for
 * banners in the output, so they have to be there before Build runs.
 */
using System.Security.Cryptography;

namespace Tessin.World;

/// <summary>Turns the designers' tables into the rows that the server deals out.</summary>
static class MasterSteps
{
    public const string Name = "master data";

    /// <summary>
    /// The season belongs to what the step depends on, because dates without a year are read
    /// against the clock: the same tables give other rows later in the year.
    /// </summary>
    public static Step All(params string[] needs) => new(Name, Build)
    { Data = ["master", "voices", "stories", "pages"], Code = ["master/", "stories/Script.cs"], Cells = Seasons.Current, Needs = needs };

    /// <summary>The rows of a table that is named after its class.</summary>
    public static List<T> Rows<T>(string? table = null) where T : new() => Table.Read<T>($"master/{table ?? typeof(T).Name}.tsv");

    static void Build(Output output)
    {
        // These travel as they were written.
        Copy<Character>(); Copy<CharacterLoveLevel>(); Copy<CharacterCard>(); Copy<CharacterCardLevel>(); Copy<CharacterPart>();
        Copy<CommonEvolutionRecipe>(); Copy<CommonAwakeningRecipe>(); Copy<CharacterCardEvolutionRecipe>(); Copy<CharacterCardAwakeningRecipe>();
        Copy<GrowthTreeCell>(); Copy<GrowthTreePath>();
        Copy<CharacterLoveStoryCompleteReward>();
        Copy<Skill>(); Copy<SkillLevel>(); Copy<SkillAbility>(); Copy<PassiveSkill>();
        Copy<Item>(); Copy<Accessory>(); Copy<AccessoryLevel>(); Copy<PlayerRank>();
        Copy<QuestStageBoss>(); Copy<QuestStageCompleteReward>(); Copy<QuestCompleteReward>(); Copy<QuestPointReward>();
        Copy<ShopJobShift>(); Copy<ShopJobSupportItem>(); Copy<ShopLevel>();
        Copy<PaymentSaleItem>(); Copy<ExchangeOffer>(); Copy<StartingGift>(); Copy<Neighbour>();
        // One class serves two tables here; the name given replaces the class name both for the
        // file that is read and for the table that is written.
        Copy<PvpClass>(); Copy<PvpFirstRankUpReward>(); Copy<PvpFirstRankUpReward>("PvpRankReward");

        // These need something from elsewhere.
        var quests = Rows<Quest>();
        foreach (var quest in quests)
        {
            (quest.BannerHash, quest.EventImageHash) = (Digest(quest.BannerAliasId), Digest(quest.EventImageAliasId));
            // Read on 5 January, an event from 12-20 to 01-10 gets both days in the past year, so
            // its end lies before its beginning and moves on by a year. Missions and shops below
            // take their quests from this same list and rely on the corrected end.
            quest.PlayableCloseTime = Seasons.End(quest.PlayableOpenTime, quest.PlayableCloseTime);
        }
        // The newest event stands first; lists begin with the highest.
        foreach (var (i, quest) in quests.Where(q => q.CategoryType == Quests.Category.Type.Event).OrderBy(q => q.PlayableOpenTime).Index()) quest.DisplayOrder = i + 1;
        // Comes after both loops, since they change the rows themselves. The order counted above
        // replaces whatever the table gave for events; other quests keep theirs.
        Write(quests);
        var banners = Rows<HomeBanner>();
        // Without a picture the hash is empty here, while quests and login bonuses keep null.
        foreach (var banner in banners) (banner.Hash, banner.CloseTime) = (Digest(banner.BannerAliasId) ?? "", Seasons.End(banner.OpenTime, banner.CloseTime));
        Write(banners);
        var bonuses = Rows<LoginBonus>();
        foreach (var bonus in bonuses) bonus.BannerHash = Digest(bonus.BannerAliasId);
        Write(bonuses);
        var days = Rows<LoginBonusReward>();
        foreach (var day in days) day.Character.serif = Script.Break(day.Character.serif ?? "");
        Write(days);

        // Stories are listed by what their writers gave them.
        var scripts = Script.ReadAll("stories").ToLookup(s => s.Kind);
        Write(scripts["card"].Select(s => new CharacterCardStory { Id = s.Id, CharacterCardId = s.Id, Title = s.Titles[0], VoiceAssetFile = StorySteps.VoiceFile(StoryKind.Card, s.Id) }));
        // The id holds both character and number: 1203 is the third story of character 12, costs
        // 100 + 50 * 3 = 250 LoveExp and is not free, as only number 1 is. Each script needs two
        // titles, the second for SubTitle.
        Write(scripts["love"].Select(s => new CharacterLoveStory
        {
            Id = s.Id, CharacterId = s.Id / 100, Priority = (int)(s.Id % 100), IsFree = s.Id % 100 == 1, LoveExp = 100 + 50 * (s.Id % 100),
            Title = s.Titles[0], SubTitle = s.Titles[1], VoiceAssetFile = StorySteps.VoiceFile(StoryKind.Love, s.Id),
        }));
        var birthdays = Rows<Character>().ToDictionary(c => c.Id, c => c.Birthday);
        // A birthday script has the id of its character and fails without a matching row. Only
        // month and day come from the character; the fixed year is a leap year, so 29 February is
        // valid too.
        Write(scripts["birthday"].Select(s => new CharacterBirthdayStory
        {
            Id = s.Id, CharacterId = s.Id, Title = s.Titles[0], VoiceAssetFile = StorySteps.VoiceFile(StoryKind.Birthday, s.Id), OpenTime = new(2024, birthdays[s.Id].Month, birthdays[s.Id].Day),
        }));
        var stages = Rows<QuestStage>();
        foreach (var stage in stages.Where(s => s.KindType == QuestStages.Kind.Type.Story)) stage.VoiceAssetFile = StorySteps.VoiceFile(StoryKind.Quest, stage.Id);
        Write(stages);

        var missions = Rows<MissionSetInfo>();
        foreach (var (set, mission) in missions.Where(info => info.MissionSet.MissionCategoryType == MissionSet.Category.Event).Select(info => (info.MissionSet, info.Mission)))
        {
            // ConditionalValue1 of an event mission must be the id of a stage, and that stage's
            // quest must exist; otherwise the build stops here. The set then runs exactly as long
            // as the quest.
            var quest = quests.Find(q => q.Id == stages.Find(s => s.Id == long.Parse(mission.ConditionalValue1!))!.QuestId)!;
            (set.StartTime, set.EndTime) = (KeyedEntity.ParseDate(quest.PlayableOpenTime), KeyedEntity.ParseDate(quest.PlayableCloseTime));
        }
        Write(missions);

        Write(Rows<ShopPlan>(nameof(ExchangeShop)).Select(shop => new ExchangeShop
        {
            Id = shop.Id, Name = shop.Name, OpenTime = shop.OpenTime, CloseTime = Seasons.End(shop.OpenTime, shop.CloseTime), Quest = quests.Find(q => q.Id == shop.QuestId)
        }));
        // Lines with the same RankingOrder become one row: two lines for order 1 give one row with
        // two rewards, in table order.
        Write(Rows<PrizePlan>(nameof(PvpRankingReward)).GroupBy(p => p.RankingOrder).Select(p => new PvpRankingReward { RankingOrder = p.Key, Rewards = [.. p.Select(r => r.Reward)] }));
        Write(Draws(Digest));
        Write(Battles.All());
        Write([Settings.Make()]);
        output.BuiltIn(b => b.AddText("Jsons/Common/Skill/skillIcon", StorySteps.Json(SkillIcons.All)));

        void Copy<T>(string? table = null) where T : new() => Write(Rows<T>(table), table);

        // Lazy sequences such as Draws and Battles.All do their work here, in ToList. The list is
        // then gone through twice, for the check and for packing, without making the rows anew.
        void Write<T>(IEnumerable<T> rows, string? table = null)
        {
            (table, var list) = (table ?? typeof(T).Name, rows.ToList());
            // Without a double id FirstOrDefault returns a pair whose count is 0, so the count
            // decides and not the id; even a repeated id 0 is found. Rows that are no KeyedEntity
            // pass unchecked.
            if (list.OfType<KeyedEntity>().CountBy(row => row.Id).FirstOrDefault(id => id.Value > 1) is { Value: > 0, Key: var id })
                throw new InvalidDataException($"Two rows of {table} have the id {id}.");
            output.Write(WorldFolder.TablePath(table), Packer.Pack(list, plainLists: true));
        }

        // The game takes a picture only when its digest is the one in the row.
        string? Digest(string? alias) =>
            string.IsNullOrEmpty(alias) || !output.Exists(WorldFolder.BannerPath(alias)) ? null : Convert.ToHexStringLower(MD5.HashData(output.Read(WorldFolder.BannerPath(alias))));
    }

    /// <summary>
    /// Joins the other tables to each draw by GachaId; a draw that nothing refers to gets empty
    /// lists. Bonuses go out twice, shortened within Info and whole beside it.
    /// </summary>
    static IEnumerable<GachaOffer> Draws(Func<string?, string?> digest)
    {
        var deals = Rows<DealPlan>(nameof(GachaDealInfo));
        var features = Rows<FeaturePlan>("GachaFeature");
        var chances = Rows<GachaChance>();
        var bonuses = Rows<GachaBonus>();
        foreach (var draw in Rows<GachaInfo>())
        {
            draw.bannerHash = digest(draw.bannerAliasId);
            yield return new()
            {
                Info = new()
                {
                    gachaInfo = draw,
                    gachaDealInfos = [.. deals.Where(d => d.GachaId == draw.Id).Select(d => d.Deal)],
                    gachaAppearanceSpecialInfos = [.. features.Where(f => f.GachaId == draw.Id).Select(f => f.Feature)],
                    gachaBonusItemInfos = [.. bonuses.Where(b => b.GachaId == draw.Id)
                        .Select(b => new GachaBonusItemInfo { gachaStep = b.GachaStep, rewardKind = b.Reward.RewardKind, rewardId = b.Reward.RewardId })],
                },
                Chances = [.. chances.Where(c => c.GachaId == draw.Id)],
                Bonuses = [.. bonuses.Where(b => b.GachaId == draw.Id)],
            };
        }
    }

    // Lines of tables whose rows are put together from several.

    sealed class ShopPlan
    {
        public long Id { get; set; }
        public string Name { get; set; } = "";
        public DateTime OpenTime { get; set; }
        public DateTime CloseTime { get; set; }
        /// <summary>
        /// An empty cell gives 0, and the shop has no quest when none bears the id.
        /// </summary>
        public long QuestId { get; set; }
    }

    sealed class PrizePlan
    {
        public int RankingOrder { get; set; }
        public Reward Reward { get; set; } = new();
    }

    /// <summary>
    /// GachaId only ties the line to its draw and is dropped; columns named deal.something fill the
    /// part that is handed on.
    /// </summary>
    sealed class DealPlan
    {
        public long GachaId { get; set; }
        public GachaDealInfo Deal { get; set; } = new();
    }

    sealed class FeaturePlan
    {
        public long GachaId { get; set; }
        public GachaAppearanceSpecialInfo Feature { get; set; } = new();
    }
}
