/*
 * Sends six pack requests without waiting between them, counts the quest service's update as the
 * seventh, and waits frame by frame until all seven are in. Each answer goes to the Store overload
 * for its format, which replaces the stored data, and only then raises the count. The steps that
 * need everything come last: marking a new account's belongings, saving the master version and
 * resetting services that hold older state. A run's callbacks share one Received object, and the
 * field current tells the latest run from earlier ones.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Replaces the master data and the player's rows by what the server sends in seven packs.</summary>
public sealed class DataDownloadService
{
    const string HeaderNameMasterVersion = "X-Quilvane-Master-Version";
    /// <summary>
    /// Six requests in Download plus the quest service's update. Adding or removing a pack there
    /// must change this number too: too high and the wait never ends, too low and the last steps
    /// run on partial data.
    /// </summary>
    const int packs = 7;

    readonly QuestService questService = ApplicationComponentManager.Get<QuestService>();

    /// <summary>What one download has received. A pack that arrives after its download was given up counts for nothing any more.</summary>
    sealed class Received
    {
        public int Count;
        public List<long> MasterVersions { get; } = [];
    }

    Received current = new();

    public void ProcessDownload(Component component, Action onSuccess) => component.StartTask(Download(onSuccess));

    IEnumerator Download(Action onSuccess)
    {
        // The local keeps this run's own object while the field moves on with the next run, so
        // comparing the two shows whether this run is still the latest.
        var received = current = new Received();
        APIRequest[] requests =
        [
            Pack<UsersUserDataPackAPIFormat>(new UsersUserDataPackAPIRequest(), Store),
            Pack<UsersMasterPackAPIFormat>(new UsersMasterPackAPIRequest(), Store, hasMasterVersion: true),
            Pack<CharactersMasterPackAPIFormat>(new CharactersMasterPackAPIRequest(), Store, hasMasterVersion: true),
            Pack<CharactersUserDataPackAPIFormat>(new CharactersUserDataPackAPIRequest(), Store),
            Pack<QuestsUserDataPackAPIFormat>(new QuestsUserDataPackAPIRequest(), Store),
            Pack<SkillsMasterPackAPIFormat>(new SkillsMasterPackAPIRequest(), Store, hasMasterVersion: true),
        ];
        questService.UpdateData(() => received.Count++, () => { });
        // No pack fills it.
        Table<UserShopJobSpaces>().CreateTable();
        foreach (var request in requests) request.Send(false);

        while (received.Count < packs) yield return Wait.NextFrame;

        MarkNewAccount();
        if (received.MasterVersions.Count == 0) throw new InvalidDataException("No pack names its master version.");
        // Packs may name different versions. The lowest is kept, so that the device claims no more
        // than its oldest pack holds: 12, 12 and 13 save 12.
        ApplicationMemoryStorageManager.Instance.Save(Keys.Global.MASTER_VERSION, received.MasterVersions.Min());
        // What is held here as waiting may have been collected: by another device, or by a request whose answer got lost.
        MissionService.ReserveUpdate();
        new PVPService().DeleteGetUserPVP();
        FriendService.ReserveUpdate();
        onSuccess();

        APIRequest Pack<R>(APIRequest<R> request, Action<R> store, bool hasMasterVersion = false) where R : class
        {
            request.OnSuccess = (response, pack) =>
            {
                if (received != current) return;
                // Stored before it is counted, so the wait cannot end while this pack's rows are
                // missing; if storing throws, the pack stays uncounted.
                store(pack);
                // A missing header becomes an empty text, which does not parse: the pack still
                // counts but adds no version.
                if (hasMasterVersion && long.TryParse(response.GetHeader(HeaderNameMasterVersion).GetOrElse(""), out var version))
                    received.MasterVersions.Add(version);
                received.Count++;
            };
            return request;
        }
    }

    /// <summary>Everything that a new player owns is new to her.</summary>
    static void MarkNewAccount()
    {
        // Only the entry's presence matters, not the bool in it. MarkNews marks nothing when the
        // table has no row of the player, so a first download is marked here.
        if (ApplicationMemoryStorageManager.Instance.PopLoad<bool>(Keys.SignUp.CREATE_NEW_ACCOUNT).IsDefined)
            Gains.Mark(Table<UserCharacters>().FindAll(), Table<UserCharacterParts>().FindAll());
    }

    static T Table<T>() where T : class, new() => SceneComponentManager.Get<T>();

    static void Store(UsersUserDataPackAPIFormat pack)
    {
        UserDataManager.Instance.Renew(pack.user);
        Table<UserItems>().Replace(pack.userItems);
        Table<UserAccessories>().Replace(pack.userAccessories);
        Table<UserTutorialStatuses>().Replace(pack.userTutorialStatuses);
    }

    static void Store(UsersMasterPackAPIFormat pack)
    {
        Table<PlayerRanks>().Replace(pack.playerRanks);
        Table<Items>().Replace(pack.items);
        Table<Accessories>().Replace(pack.accessories);
        Table<AccessoryLevels>().Replace(pack.accessoryLevels);
        Table<SystemConfigurations>().Save(pack.systemConfiguration);
        Table<HomeBanners>().Replace(pack.homeBanners);
        Table<ExchangeShops>().Save(pack.exchangeShops);
    }

    static void Store(CharactersMasterPackAPIFormat pack)
    {
        Table<Characters>().Replace(pack.characters);
        Table<CharacterLoveLevels>().Replace(pack.characterLoveLevels);
        Table<CharacterCards>().Replace(pack.characterCards);
        Table<CharacterCardLevels>().Replace(pack.characterCardLevels);
        // MarkNews looks costumes up in this table, so one that is new in this pack is known there
        // only if this pack was stored first.
        Table<CharacterParts>().Replace(pack.characterParts);
        Table<CommonEvolutionRecipes>().Replace(pack.commonEvolutionRecipes);
        Table<CommonAwakeningRecipes>().Replace(pack.commonAwakeningRecipes);
        Table<CharacterCardEvolutionRecipes>().Replace(pack.characterCardEvolutionRecipes);
        Table<CharacterCardAwakeningRecipes>().Replace(pack.characterCardAwakeningRecipes);
        Table<CharacterLoveStories>().Replace(pack.characterLoveStories);
        Table<CharacterLoveStoryCompleteRewards>().Replace(pack.characterLoveStoryCompleteRewards);
        Table<CharacterCardStories>().Replace(pack.characterCardStories);
        Table<GrowthTreeCells>().Replace(pack.growthTreeCells);
        Table<GrowthTreePaths>().Replace(pack.growthTreePaths);
    }

    /// <summary>What has come since the last time, by an answer that got lost or on another device, is new here too.</summary>
    static void MarkNews(CharactersUserDataPackAPIFormat pack)
    {
        var (heroines, parts, costumes) = (Table<UserCharacters>(), Table<UserCharacterParts>(), Table<CharacterParts>());
        // The game may have ended in the middle of the first download.
        if (!heroines.ExistsTable() || !parts.ExistsTable() || !costumes.ExistsTable()) return;
        // Whose rows they are is judged by the first one. If the table holds none of that
        // player's, everything would look new, so nothing is marked; the same goes for an empty
        // pack.
        if (pack.userCharacters is not [var first, ..] || !heroines.ExistsBy("UserId = ?", first.UserId)) return;
        // New means that the Id is not stored yet: with 1 and 2 in the table and 1, 2 and 3 in the
        // pack, 3 is marked.
        Gains.Mark(pack.userCharacters.FindAll(heroine => !heroines.FindById(heroine.Id).IsDefined),
            // The costumes themselves may still be on their way.
            pack.userCharacterParts.FindAll(part => !parts.FindById(part.Id).IsDefined && costumes.FindById(part.CharacterPartId).IsDefined));
    }

    static void Store(CharactersUserDataPackAPIFormat pack)
    {
        // Must run before the Replace calls, after which the pack's own rows would be in the
        // tables and none would look new.
        MarkNews(pack);
        Table<UserCharacters>().Replace(pack.userCharacters);
        Table<UserCharacterCards>().Replace(pack.userCharacterCards);
        Table<UserCharacterParts>().Replace(pack.userCharacterParts);
        Table<UserTeamMembers>().Replace(pack.userTeamMembers);
        Table<UserCharacterLoveStories>().Replace(pack.userCharacterLoveStories);
        Table<UserCharacterCardStories>().Replace(pack.userCharacterCardStories);
        Table<UserGrowthTreeCellStatuses>().Replace(pack.userGrowthTreeCellStatuses);
        Table<UserGrowthUnlockedStatuses>().Replace(pack.userGrowthUnlockedStatuses);
    }

    static void Store(QuestsUserDataPackAPIFormat pack) => Table<UserQuestStageProgresses>().Replace(pack.userQuestStageProgresses);

    static void Store(SkillsMasterPackAPIFormat pack)
    {
        Table<Skills>().Replace(pack.skills);
        Table<SkillAbilities>().Replace(pack.skillAbilities);
        Table<SkillLevels>().Replace(pack.skillLevels);
        Table<PassiveSkills>().Replace(pack.passiveSkills);
    }
}
