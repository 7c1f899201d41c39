using Reason = Tessin.UserPresentReceiveAPIFormat.OneReceivedResult.Reason;

namespace Tessin.Server;

/// <summary>The present box.</summary>
static class Presents
{
    const int mostShown = 100;

    public static void Map(Routes routes)
    {
        routes.Get("/users/@me/presents", call => new UserPresentListAPIFormat { userPresents = Box(call) });
        routes.Post("/users/@me/presents/receive", Receive);
        routes.Get("/users/@me/presents/histories", call => new UserPresentReceivedHistoryAPIFormat
        {
            userPresentReceivedHistories = call.Db.Where<UserPresentReceivedHistory>("UserId = ? ORDER BY ReceivedTime DESC, Id DESC LIMIT ?", call.Player.Id, mostShown),
        });
    }

    public static UserPresent Put(Call call, Player player, Reward reward, string description, DateTime? expiry = null) => call.Db.Add(new UserPresent
    {
        UserId = player.Id,
        RewardKind = reward.RewardKind,
        RewardId = reward.RewardId,
        RewardCount = reward.RewardCount,
        Name = NameOf(call.Master, reward),
        Description = description,
        DeliveredTime = KeyedEntity.ParseDate(call.Now),
        ExpiryTime = expiry is { } time ? KeyedEntity.ParseDate(time) : null,
    });

    /// <summary>What a row that carries a reward gives.</summary>
    extension(RewardEntity row)
    {
        public Reward Content => new() { RewardKind = row.RewardKind, RewardId = row.RewardId, RewardCount = row.RewardCount };
    }

    static string NameOf(Master master, Reward reward) => reward.RewardKindType switch
    {
        Rewards.Kind.Type.CharacterCard => master.Get<CharacterCard>(reward.RewardId).Name,
        Rewards.Kind.Type.Item => master.Get<Item>(reward.RewardId).Name,
        Rewards.Kind.Type.Accessory => master.Get<Accessory>(reward.RewardId).Name,
        Rewards.Kind.Type.CharacterPart => master.Get<CharacterPart>(reward.RewardId).Name,
        _ => Rewards.Kind.MoneyName(reward.RewardKindType),
    };

    /// <summary>Newest first. What has run out is no longer there.</summary>
    public static List<UserPresent> Box(PlayerCall call) =>
        call.Db.Where<UserPresent>("UserId = ? AND (ExpiryTime IS NULL OR ExpiryTime > ?) ORDER BY Id DESC LIMIT ?", call.Player.Id, call.Now, mostShown);

    static UserPresentReceiveAPIFormat Receive(PlayerCall call)
    {
        call.Believes("goldStock", call.Player.Gold);
        call.Believes("freeCoinStock", call.Player.FreeCoin);
        call.Believes("friendPointStock", call.Player.FriendPoint);
        var presents = call.MineAll<UserPresent>("userPresentIds");
        var belongings = new Belongings(call);
        var results = presents.Select(present => Receive(call, belongings, present)).ToList();
        return belongings.Tell(new UserPresentReceiveAPIFormat { results = results, userPresents = Box(call) });
    }

    static UserPresentReceiveAPIFormat.OneReceivedResult Receive(PlayerCall call, Belongings belongings, UserPresent present)
    {
        if (present.GetExpiryTime().Exists(expiry => expiry <= call.Now)) return Result(false, Reason.UserPresentExpired);
        var reward = present.Content;
        if (reward.RewardKindType == Rewards.Kind.Type.Accessory && !belongings.HasRoomForAccessories(reward.RewardCount)) return Result(false, Reason.UserAccessoriesFullStocked);

        var before = (belongings.Characters.Count, belongings.Parts.Count, belongings.CardStories.Count);
        var converted = belongings.Give(reward).ConvertedItemId != 0;
        call.Db.Delete(present);
        call.Db.Add(new UserPresentReceivedHistory
        {
            UserId = present.UserId,
            RewardKind = present.RewardKind,
            RewardId = present.RewardId,
            RewardCount = present.RewardCount,
            Name = present.Name,
            Description = present.Description,
            ReceivedTime = KeyedEntity.ParseDate(call.Now),
        });

        List<Reason> reasons = [Reason.Ok];
        if (belongings.Characters.Count > before.Item1) reasons.Add(Reason.WithCharacter);
        if (belongings.Parts.Count > before.Item2) reasons.Add(Reason.WithCharacterPart);
        if (belongings.CardStories.Count > before.Item3) reasons.Add(Reason.WithCharacterCardStory);
        if (converted) reasons.Add(reward.RewardKindType == Rewards.Kind.Type.CharacterCard
            ? Reason.AwakeningItemConvertedFromCharacterCard
            : Reason.AwakeningItemConvertedFromCharacterPart);
        return Result(true, [.. reasons]);

        UserPresentReceiveAPIFormat.OneReceivedResult Result(bool received, params Reason[] reasons) => new()
        {
            status = received ? "Received" : "Skipped",
            reasons = [.. reasons.Select(reason => reason.ToString())],
            userPresent = present,
        };
    }
}
