using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>
/// Stage battles, from the paid start to the reported victory. The fight itself happens on the device; what may be won is
/// settled here before it begins.
/// </summary>
static class Battles
{
    static readonly TimeSpan resumable = TimeSpan.FromDays(1);
    /// <summary>Whoever is still fighting when the time runs out may finish.</summary>
    public static readonly TimeSpan Overtime = TimeSpan.FromHours(1);
    /// <summary>A device that is cut off before it hears of its battle begins the stage again, about so soon, and pays once.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(10);

    public static void Map(Routes routes)
    {
        routes.PostOnce("/users/@me/quest_stages/{stage}/transaction/start", Start);
        routes.PostOnce("/users/@me/quest_stages/transaction/continue", Continue);
        routes.PostOnce("/users/@me/quest_stages/transaction/commit", Commit);
        routes.Post("/users/@me/quest_stages/transaction/abandon", Abandon);
    }

    static QuestStageTransactionStartAPIFormat Start(PlayerCall call)
    {
        var (stage, _) = Stages.Open(call, QuestStages.Kind.Type.Battle);
        var (team, helper) = Team(call);
        call.Believes("stamina", stage.Stamina);
        var battle = Unheard(call, stage) ?? Begin(call, stage, team);
        battle.Team = Packer.Pack(team, plainLists: true);
        battle.HelperId = helper?.UserId ?? 0;
        battle.Helper = helper is null ? null : Packer.Pack(helper, plainLists: true);
        call.Db.Update(battle);
        return new()
        {
            progress = Stages.Progress(call, stage.Id)!,
            transaction = new() { Id = battle.Id, ExpiryTime = battle.Expiry, QuestStageId = stage.Id, Waves = Packer.Unpack<List<FixedQuestStageWave>>(battle.Waves)! },
            user = call.User,
        };
    }

    static Battle? Unheard(PlayerCall call, QuestStage stage) => call.Db.First<Battle>(
        "UserId = ? AND QuestStageId = ? AND Answer IS NULL AND Continues = 0 AND Expiry > ?", call.Player.Id, stage.Id, call.Now + resumable - Patience);

    static Battle Begin(PlayerCall call, QuestStage stage, List<UserTeamMember> team)
    {
        Stages.PayStamina(call, stage);
        Stages.Begin(call, stage);
        var enemies = call.Master.All<StageBattle>().Find(battle => battle.QuestStageId == stage.Id)!;
        var waves = Master.Copy(enemies.Waves);
        var luck = Bonus(call, team, PassiveSkills.Abilities.Type.DropBonus);
        List<Reward> drops = [];
        foreach (var drop in enemies.Drops.Where(drop => RandomUtils.IsWin(drop.Rate + drop.Rate * luck / 10000)))
        {
            waves[drop.WaveNo - 1].Monsters[drop.Position - 1].DropItem = drop.Drop;
            drops.Add(new() { RewardKind = drop.Drop.Kind, RewardId = drop.Drop.Id, RewardCount = drop.Drop.Count });
        }
        call.Db.Execute($"DELETE FROM {nameof(Battle)} WHERE UserId = ? AND Expiry < ?", call.Player.Id, call.Now - Overtime);
        return call.Db.Add(new Battle
        {
            UserId = call.Player.Id,
            QuestStageId = stage.Id,
            Waves = Packer.Pack(waves, plainLists: true),
            Drops = Packer.Pack(drops),
            Expiry = call.Now + resumable,
        });
    }

    /// <summary>The player's own members, and the supporter who takes the last place.</summary>
    static (List<UserTeamMember> Own, UserTeamMember? Helper) Team(PlayerCall call)
    {
        var (ids, cards) = (call.Numbers("members"), call.Numbers("mainCards"));
        Demand(cards.Count == ids.Count);
        // Empty frames may come along.
        ids = [.. ids.Where((_, i) => cards[i] != 0)];
        cards.RemoveAll(card => card == 0);
        Demand(ids.Count is > 0 and <= Newcomers.Frames && ids.Distinct().Count() == ids.Count);
        UserTeamMember? helper = null;
        if (call.Flag("useHelper"))
        {
            var helperId = call.Db.Find<UserTeamMember>(ids[^1]).OrRefuse().UserId;
            // Since the offer the supporter may have asked for friendship or chosen another leader.
            call.Choice<Users.Relationship.Type>("relationship");
            helper = Others.Team(call.Db, helperId)[0];
            Demand(helperId != call.Player.Id && helper.Id == ids[^1] && call.Db.Find<UserCharacterCard>(cards[^1])?.UserId == helperId);
            ids.RemoveAt(ids.Count - 1);
        }
        Demand(ids.Count > 0);
        var team = Others.Team(call.Db, call.Player.Id, call.Mine<UserTeamMember>(ids[0]).TeamNo).Where(member => ids.Contains(member.Id)).ToList();
        Demand(team.Count == ids.Count && team[0].MemberNo == 1 && team.Select(member => member.MainUserCharacterCardId).SequenceEqual(cards.Take(ids.Count)));
        return (team, helper);
    }

    /// <summary>What the awakened passive skills of the main cards and the leader's skill add, out of 10000.</summary>
    static int Bonus(Call call, List<UserTeamMember> team, PassiveSkills.Abilities.Type ability)
    {
        var cards = team.Select(member => member.mainUserCharacterCard!).ToList();
        var skills = cards.SelectMany(card => Cards.PassiveSkills(Master(card)).Take(card.AwakeningStep)).ToList();
        if (Master(cards[0]).LeaderPassiveSkillId is not 0 and var leaderSkill) skills.Add(leaderSkill);
        return skills.SelectMany(id => call.Master.Get<PassiveSkill>(id).Abilities).Where(found => found.AbilityType == ability).Sum(found => found.Power);

        CharacterCard Master(UserCharacterCard card) => call.Master.Get<CharacterCard>(card.CharacterCardId);
    }

    /// <summary>It may end long after its time, until the next one begins: the machine may have slept meanwhile.</summary>
    static Battle Find(PlayerCall call) => call.Db.First<Battle>("Id = ? AND UserId = ?", call.Number("transactionId"), call.Player.Id).OrRefuse(Refusal.NotFound);

    /// <summary>A device that was cut off asks again with the same count, and pays once.</summary>
    static QuestStageTransactionContinueAPIFormat Continue(PlayerCall call)
    {
        var battle = Find(call);
        var (coin, held, count) = (call.Number("coin"), call.Number("userCoin"), call.Number("continueCount"));
        Demand(battle.Answer is null && call.Text("signature") == Signature.Of(Secrets.Current.QuestContinueIV, battle.Id, coin, held, count));
        Demand(count >= 0 && count <= battle.Continues);
        if (count == battle.Continues)
        {
            Demand(coin == call.Master.Settings.ContinueCoin && held == call.Player.AnyCoin);
            call.Player.PayCoins(coin);
            battle.Continues++;
            call.Db.Update(battle);
        }
        return new() { user = call.User };
    }

    static QuestStageTransactionCommitAPIFormat Commit(PlayerCall call)
    {
        var battle = Find(call);
        // The damage is what the player's own team has suffered.
        var (damage, turns) = (call.Number("totalDamage"), call.Number("totalTurns"));
        Demand(damage >= 0 && turns > 0 && call.Text("signature") == Signature.Of(Secrets.Current.QuestCommitIV, battle.Id, damage, turns));
        if (battle.Answer is { } known)
        {
            var answer = Packer.Unpack<QuestStageTransactionCommitAPIFormat>(known)!;
            // He has rested since.
            answer.user = call.User;
            return answer;
        }
        if (battle.HelperId != 0) Supporters.CheckSignedData(call, battle.HelperId);
        var result = Win(call, battle, damage, turns);
        battle.Answer = Packer.Pack(result, plainLists: true);
        call.Db.Update(battle);
        return result;
    }

    static QuestStageTransactionCommitAPIFormat Win(PlayerCall call, Battle battle, long damage, long turns)
    {
        var stage = call.Master.Get<QuestStage>(battle.QuestStageId);
        var team = Packer.Unpack<List<UserTeamMember>>(battle.Team)!;
        var goldBefore = call.Player.Gold;
        call.Player.Gold += stage.Gold + stage.Gold * Bonus(call, team, PassiveSkills.Abilities.Type.GoldBonus) / 10000;
        call.Player.Learn(stage.RankExp, call.Master);
        var party = team.Select(member => call.Mine<UserCharacter>(member.mainUserCharacterCard!.userCharacter!.Id)).ToList();
        party.ForEach(heroine => Heroines.Love(call, heroine, stage.LoveExp));

        var belongings = new Belongings(call);
        foreach (var drop in Packer.Unpack<List<Reward>>(battle.Drops)!) belongings.Give(drop);
        // With the coins among the finds, as the battle's menu has counted them.
        var gold = call.Player.Gold - goldBefore;

        var score = StageScores.Reckon(call.Master, stage, damage, turns);
        var progress = Stages.Progress(call, stage.Id)!;
        var rewards = Stages.Clear(call, stage, progress, score?.Rank, score?.Points ?? 0);
        if (score != null) StageScores.Record(call, call.Player, stage, score, team, battle.Helper);
        Tallies.NoteVictory(call, stage, team);

        var helper = call.Db.Find<Player>(battle.HelperId);
        if (helper != null) call.Player.FriendPoint += Supporters.FriendPoints(call, helper.Id);
        return new()
        {
            user = call.User,
            memberUserCharacters = party,
            gotUserCharacters = belongings.Characters,
            gotUserCharacterParts = belongings.Parts,
            gotUserCharacterCards = belongings.Cards,
            gotUserCharacterCardStories = belongings.CardStories,
            gotUserAccessories = belongings.Accessories,
            gotUserItems = belongings.Items,
            questPoint = score?.Points ?? 0,
            completeRank = score?.Rank.ToString(),
            gold = gold,
            dropRewards = belongings.Delivered,
            progress = progress,
            questStageCompleteRewardIds = rewards.Stage,
            questLevelCompleteRewardId = rewards.Level,
            friendRequestCondition = helper is null ? null : Supporters.FriendRequestCondition(call, helper),
        };
    }

    /// <summary>Always succeeds, or the player would be kept in a battle that the server has forgotten.</summary>
    static object? Abandon(PlayerCall call)
    {
        call.Db.Execute($"DELETE FROM {nameof(Battle)} WHERE Id = ? AND UserId = ? AND Answer IS NULL", call.Number("transactionId"), call.Player.Id);
        return null;
    }
}

/// <summary>A battle that a device is fighting or has won.</summary>
sealed class Battle : KeyedEntity
{
    public long UserId { get; set; }
    public long QuestStageId { get; set; }
    /// <summary>The player's own members as they set out, packed.</summary>
    public byte[] Team { get; set; } = [];
    /// <summary>The enemies with what they will drop, packed.</summary>
    public byte[] Waves { get; set; } = [];
    /// <summary>The player who lent a supporter; 0 for none.</summary>
    public long HelperId { get; set; }
    public byte[]? Helper { get; set; }
    /// <summary>A packed list of rewards.</summary>
    public byte[] Drops { get; set; } = [];
    public int Continues { get; set; }
    public DateTime Expiry { get; set; }
    /// <summary>What the victory was answered, once there is one.</summary>
    public byte[]? Answer { get; set; }
}
