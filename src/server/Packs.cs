namespace Tessin.Server;

/// <summary>Whole tables at once: the master data, and everything that a player owns.</summary>
static class Packs
{
    public static void Map(Routes routes, Master master, Versions versions)
    {
        Serve("/users/pack", call => new UsersMasterPackAPIFormat
        {
            systemConfiguration = Settings(call),
            playerRanks = master.All<PlayerRank>(),
            items = master.All<Item>(),
            accessories = master.All<Accessory>(),
            accessoryLevels = master.All<AccessoryLevel>(),
            homeBanners = master.All<HomeBanner>(),
            exchangeShops = master.All<ExchangeShop>(),
        });
        Serve("/characters/pack", _ => new CharactersMasterPackAPIFormat
        {
            characters = master.All<Character>(),
            characterLoveLevels = master.All<CharacterLoveLevel>(),
            characterCards = master.All<CharacterCard>(),
            characterCardLevels = master.All<CharacterCardLevel>(),
            characterParts = master.All<CharacterPart>(),
            commonEvolutionRecipes = master.All<CommonEvolutionRecipe>(),
            commonAwakeningRecipes = master.All<CommonAwakeningRecipe>(),
            characterCardEvolutionRecipes = master.All<CharacterCardEvolutionRecipe>(),
            characterCardAwakeningRecipes = master.All<CharacterCardAwakeningRecipe>(),
            characterLoveStories = master.All<CharacterLoveStory>(),
            characterLoveStoryCompleteRewards = master.All<CharacterLoveStoryCompleteReward>(),
            characterCardStories = master.All<CharacterCardStory>(),
            growthTreeCells = master.All<GrowthTreeCell>(),
            growthTreePaths = master.All<GrowthTreePath>(),
        });
        Serve("/quests/pack", _ => new QuestsMasterPackAPIFormat
        {
            quests = master.All<Quest>(),
            questStages = master.All<QuestStage>(),
            questCompleteRewards = master.All<QuestCompleteReward>(),
            questStageCompleteRewards = master.All<QuestStageCompleteReward>(),
            questPointRewards = master.All<QuestPointReward>(),
            questStageBosses = master.All<QuestStageBoss>(),
        });
        Serve("/skills/pack", _ => new SkillsMasterPackAPIFormat
        {
            skills = master.All<Skill>(),
            skillAbilities = master.All<SkillAbility>(),
            skillLevels = master.All<SkillLevel>(),
            passiveSkills = master.All<PassiveSkill>(),
        });

        routes.Get("/users/@me/pack", call => new UsersUserDataPackAPIFormat
        {
            user = call.User,
            userItems = call.Mine<UserItem>(),
            userAccessories = call.Mine<UserAccessory>(),
            userTutorialStatuses = call.Mine<UserTutorialStatus>(),
        }, anyVersion: true);
        routes.Get("/users/@me/characters/pack", call => new CharactersUserDataPackAPIFormat
        {
            userCharacters = call.Mine<UserCharacter>(),
            userCharacterCards = call.Mine<UserCharacterCard>(),
            userCharacterParts = call.Mine<UserCharacterPart>(),
            userTeamMembers = call.Mine<UserTeamMember>(),
            userCharacterLoveStories = call.Mine<UserCharacterLoveStory>(),
            userCharacterCardStories = call.Mine<UserCharacterCardStory>(),
            userGrowthTreeCellStatuses = call.Mine<UserGrowthTreeCellStatus>(),
            userGrowthUnlockedStatuses = call.Mine<UserGrowthUnlockedStatus>(),
        }, anyVersion: true);
        routes.Get("/users/@me/quests/pack", call => new QuestsUserDataPackAPIFormat { userQuestStageProgresses = call.Mine<UserQuestStageProgress>() }, anyVersion: true);
        routes.Get("/users/@me/past_event_quests/pack", ShowPastEvents);

        // The same for everybody, so it is packed once.
        void Serve(string path, Func<Call, object> pack)
        {
            byte[]? packed = null;
            routes.Get(path, call =>
            {
                call.Tell("X-Quilvane-Master-Version", versions.MasterVersion);
                return packed ??= Packer.Pack(pack(call), plainLists: true);
            }, anyVersion: true);
        }
    }

    static SystemConfiguration Settings(Call call)
    {
        var settings = Master.Copy(call.Master.Settings);
        settings.DownloadResourceHostUrl = call.Host + Assets.Host;
        return settings;
    }

    static PastEventQuestsPackAPIFormat ShowPastEvents(PlayerCall call)
    {
        var quests = call.Master.All<Quest>().Where(quest => Stories.IsPast(quest, call.Now)).ToList();
        var stages = call.Master.All<QuestStage>().Where(stage => quests.Exists(quest => quest.Id == stage.QuestId)).ToList();
        // Events come round each year. To whoever opened her shop between two times this one was a past one from the first day, and stays so.
        var began = call.Mine<UserCharacter>().Min(heroine => heroine.GotTime);
        // A clock without its battery stands years before that day.
        bool RanThen(Quest quest) => Enumerable.Range(0, Math.Max(0, call.Now.Year - began.Year) + 1).Any(years => quest.IsOpen(began.AddYears(years)));
        var read = call.Mine<UserQuestStageProgress>().Where(progress => progress.CompletedCount > 0).Select(progress => progress.QuestStageId).ToHashSet();
        return new()
        {
            pastEventQuests = [.. quests.Select(quest => new PastEventQuest
            {
                Quest = quest,
                IsReadAtLeastOneStory = !RanThen(quest)
                    || stages.Exists(stage => stage.QuestId == quest.Id && stage.KindType == QuestStages.Kind.Type.Story && read.Contains(stage.Id)),
            })],
            questStages = stages,
        };
    }
}
