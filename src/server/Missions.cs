/*
 * Works out how far a player is with each mission and pays the rewards. List computes every value
 * afresh through Progress and adds a MissionResult once a value reaches its goal, so a mission
 * counts as accomplished only when the list is asked for. The client then names those results to
 * Receive, which gives the rewards and marks them as received. The day in a result tells apart the
 * rounds of a mission that returns.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Missions and their rewards. Progress is never stored: it follows from what the player has done and owns.</summary>
static class Missions
{
    public static void Map(Routes routes)
    {
        routes.Get("/users/@me/missions", call => new MissionSetInfosAPIFormat { missionSetInfos = List(call) });
        routes.Post("/users/@me/missions/receive_reward", Receive);
    }

    static List<MissionSetInfo> List(PlayerCall call)
    {
        // Sets that are over stay in here, because their rewards may still be uncollected; they
        // are filtered out only at the end.
        var begun = call.Master.All<MissionSetInfo>().Where(info => info.MissionSet.StartDateTime <= call.Now).ToList();
        var progress = new Progress(call);
        // Show adds to this list as it goes, so the counting missions, settled last, see what was
        // accomplished in this very request.
        var results = call.Mine<MissionResult>();
        // Missions that count others need those to be settled. Afterwards all stand in the table's order again.
        var settled = begun.OrderBy(info => info.Mission.MissionKindType == Mission.Kind.MissionClearedCount).Select(Show).ToList();
        // What an event's missions have earned still waits when it is over.
        return [.. settled.Where(info => call.Now < info.MissionSet.EndDateTime || info.UserMissionResult.IsMissionClearAndNotReceived)
            .OrderBy(info => begun.FindIndex(master => master.MissionSet.Id == info.MissionSet.Id))];

        MissionSetInfo Show(MissionSetInfo master)
        {
            var isDaily = master.MissionSet.MissionCategoryType == MissionSet.Category.Daily;
            // The key under which a result is kept. A daily mission gets a new one each day and
            // can be won again, an event's changes with its start, and null for all others lets
            // them be won once.
            DateTime? day = master.MissionSet.MissionCategoryType switch
            {
                MissionSet.Category.Daily => DateUtils.DayOf(call.Now),
                MissionSet.Category.Event => master.MissionSet.StartDateTime,
                _ => null,
            };
            // Two nulls count as equal here, so missions without a day find their result too.
            var result = results.Find(result => result.MissionSetId == master.MissionSet.Id && result.Day == day);
            // Counts the other results with the same day key, so a daily mission counts today's
            // daily ones only. It leaves itself out, and a category narrows the count further.
            var value = master.Mission.MissionKindType == Mission.Kind.MissionClearedCount
                ? results.Count(other => other.Day == day && other.MissionSetId != master.MissionSet.Id && IsOf(other, master.Mission.ConditionalValue1))
                : progress.Of(master, isDaily ? day : null);
            // Once there is a result it stays, even if the value falls again, as when an accessory
            // is taken off.
            if (result is null && value >= long.Parse(master.Mission.RequiredValue))
                results.Add(result = call.Db.Add(new MissionResult { UserId = call.Player.Id, MissionSetId = master.MissionSet.Id, Day = day }));
            return new()
            {
                MissionSet = isDaily ? Today(master.MissionSet) : master.MissionSet,
                Mission = master.Mission,
                UserMissionProgress = new() { Id = master.MissionSet.Id, CurrentValue = value.ToString(), LastProgressedTime = KeyedEntity.ParseDate(call.Now) },
                UserMissionResult = result?.Show() ?? new() { Status = nameof(UserMissionResult.ResultStatus.NotCleared) },
            };
        }

        // Without a category every result will do. With one, the result's set must be among those
        // that have begun, since the category is looked up there.
        bool IsOf(MissionResult result, string? category) => category is null
            || begun.Exists(info => info.MissionSet.Id == result.MissionSetId && info.MissionSet.MissionCategory == category);

        // The rows of Master are shared by all requests, so the times of today go into a copy.
        MissionSet Today(MissionSet master)
        {
            var (set, start) = (Master.Copy(master), DateUtils.DayOf(call.Now));
            (set.StartTime, set.EndTime) = (KeyedEntity.ParseDate(start), KeyedEntity.ParseDate(start.AddDays(1)));
            return set;
        }
    }

    static MissionRewardReceivedAPIFormat Receive(PlayerCall call)
    {
        var results = call.MineAll<MissionResult>("resultIds");
        // All are checked before anything is given, so a single one already received refuses the
        // whole request.
        Demand(results.TrueForAll(result => !result.IsReceived));
        var belongings = new Belongings(call);
        foreach (var result in results)
        {
            // Searches the whole table, not just the missions that are running, so an event's
            // reward can be fetched after its end. A mission that has left the table is refused.
            belongings.Give(call.Master.All<MissionSetInfo>().Find(info => info.MissionSet.Id == result.MissionSetId).OrRefuse().Mission.Reward);
            result.IsReceived = true;
            call.Db.Update(result);
        }
        return belongings.Tell(new MissionRewardReceivedAPIFormat
        {
            userMissionResults = [.. results.Select(result => result.Show())],
            userPresents = belongings.HasBoxed ? Presents.Box(call) : null,
        });
    }

    /// <summary>
    /// Made once per listing, so that these rows are read once for all missions.
    /// </summary>
    sealed class Progress(PlayerCall call)
    {
        readonly List<Tally> tallies = call.Mine<Tally>();
        readonly List<UserCharacterCard> cards = call.Mine<UserCharacterCard>();
        readonly List<UserCharacter> heroines = call.Mine<UserCharacter>();

        /// <summary>On one day alone, or since the mission began.</summary>
        public long Of(MissionSetInfo info, DateTime? day)
        {
            var mission = info.Mission;
            long Condition(string? value) => value is null ? 0 : long.Parse(value);
            // Their meaning depends on the kind: a stage and its level, a least love level, or a
            // rarity and an accessory level. A missing one is 0.
            var (first, second) = (Condition(mission.ConditionalValue1), Condition(mission.ConditionalValue2));
            // The named kinds look at what the player has now, whatever the day or the mission's
            // start. A cleared quest is yes or no, so it yields the required value itself or 0.
            // All other kinds add up tallies, where a first condition of 0 takes every detail.
            // Without a day they count from the start of the day on which the mission began, so
            // what was done earlier that day counts too.
            return mission.MissionKindType switch
            {
                Mission.Kind.PlayerRankReached => call.Player.RankIn(call.Master).Rank,
                Mission.Kind.QuestCleared => Stages.IsLevelDone(call, first, (int)second) ? long.Parse(mission.RequiredValue) : 0,
                Mission.Kind.CharacterLoveLvReachedCount => heroines.Count(heroine => heroine.LoveLevel >= first),
                Mission.Kind.CharacterCardSkillLvReached => cards.Max(card => Math.Max(card.SkillLevel1, Math.Max(card.SkillLevel2, card.SkillLevel3))),
                Mission.Kind.CharacterCardLvReached => cards.Max(card => card.Level),
                Mission.Kind.CharacterCardMaxEvolutionStepReachedCount => cards.Count(card => card.EvolutionStep == CharacterCard.MaxEvolutionStep),
                Mission.Kind.CharacterCardMaxAwakeningStepReachedCount => cards.Count(IsFullyAwake),
                Mission.Kind.CharacterCardAmountReached => cards.Count,
                Mission.Kind.AccessoryEnhancementRarityLvReachedCount =>
                    call.Mine<UserAccessory>().Count(accessory => accessory.Level >= second && call.Master.Get<Accessory>(accessory.AccessoryId).Rarity >= first),
                Mission.Kind.AccessoryEquippedCount => heroines.Sum(heroine => heroine.UserAccessoryIds.Count(id => id != 0)),
                var kind => tallies
                    .Where(tally => tally.Kind == kind.ToString() && (first == 0 || tally.Detail == first))
                    .Where(tally => day is null ? tally.Since >= DateUtils.DayOf(info.MissionSet.StartDateTime) : tally.Since == day).Sum(tally => tally.Count),
            };
        }

        /// <summary>
        /// The step must be above 0, or a card without passive skills would pass with 0 of 0.
        /// </summary>
        bool IsFullyAwake(UserCharacterCard card) =>
            card.AwakeningStep > 0 && card.AwakeningStep == Cards.PassiveSkills(call.Master.Get<CharacterCard>(card.CharacterCardId)).Count;
    }
}

/// <summary>A mission that has been accomplished; a daily one on its day, an event's by the day on which it began.</summary>
sealed class MissionResult : KeyedEntity
{
    public long UserId { get; set; }
    public long MissionSetId { get; set; }
    /// <summary>
    /// Null for missions that are neither daily nor an event's.
    /// </summary>
    public DateTime? Day { get; set; }
    public bool IsReceived { get; set; }

    /// <summary>
    /// This Id is the result's own, the one that Receive expects back. A mission not yet
    /// accomplished has no row, so List fills in NotCleared itself.
    /// </summary>
    public UserMissionResult Show() => new()
    {
        Id = Id,
        Status = IsReceived ? nameof(UserMissionResult.ResultStatus.ClearedAndReceived) : nameof(UserMissionResult.ResultStatus.ClearedAndNotReceived),
    };
}
