namespace Tessin.Server;

/// <summary>
/// The made-up players of the neighbourhood. They have the same rows as everybody else, so the rest of the server needs to
/// know nothing of them.
/// </summary>
static class Neighbours
{
    /// <summary>They think a while about friend requests.</summary>
    static readonly TimeSpan answering = TimeSpan.FromMinutes(10);

    /// <summary>A new one's number may have gone to a player, whose home it is.</summary>
    public static IEnumerable<Neighbour> All(Call call) => call.Master.All<Neighbour>().Where(neighbour => call.Db.Find<Player>(neighbour.Id) is not { IsMadeUp: false });

    /// <summary>Moves in whoever isn't there yet, or has been given other cards since.</summary>
    public static void MoveIn(Call call)
    {
        foreach (var neighbour in All(call).Where(neighbour => !HasCards(call, neighbour)))
            call.Db.Transact(() =>
            {
                MoveOut(call, neighbour.Id);
                return MoveIn(call, neighbour);
            });
    }

    static bool HasCards(Call call, Neighbour neighbour) =>
        Others.Team(call.Db, neighbour.Id).Select(member => member.mainUserCharacterCard!.CharacterCardId).SequenceEqual(neighbour.CardIds);

    /// <summary>Friends and places in the league wait for the return.</summary>
    static void MoveOut(Call call, long id)
    {
        string[] belongings = [nameof(UserCharacter), nameof(UserCharacterCard), nameof(UserCharacterPart), nameof(UserCharacterCardStory)];
        foreach (var table in belongings.Concat([nameof(UserTeamMember), nameof(StageRecord)])) call.Db.Execute($"DELETE FROM {table} WHERE UserId = ?", id);
        call.Db.Execute($"DELETE FROM {nameof(Player)} WHERE Id = ?", id);
    }

    static Player MoveIn(Call call, Neighbour neighbour)
    {
        var player = call.Db.Add(new Player
        {
            Id = neighbour.Id,
            Nickname = neighbour.Nickname,
            GreetingMessage = neighbour.GreetingMessage,
            AliasId = neighbour.Id.ToString(),
            Exp = call.Master.All<PlayerRank>().Find(rank => rank.Rank == neighbour.Rank)!.Exp,
            LastAccess = call.Now,
            IsMadeUp = true,
            IsNPC = neighbour.IsNPC,
        });
        var belongings = new Belongings(call, player);
        foreach (var id in neighbour.CardIds) belongings.Give(nameof(Rewards.Kind.Type.CharacterCard), id);
        foreach (var card in belongings.Cards) Raise(call, card, neighbour.CardLevel);
        foreach (var heroine in belongings.Characters) Befriend(call, heroine, neighbour.LoveLevel);
        Newcomers.PrepareTeams(call, player, [.. belongings.Cards.Select(card => card.Id)]);
        if (!player.IsNPC) StageScores.Pretend(call, player, neighbour.CardLevel);
        return player;
    }

    /// <summary>As far as the level needs it, and skills in step.</summary>
    static void Raise(Call call, UserCharacterCard card, int level)
    {
        var master = call.Master.Get<CharacterCard>(card.CharacterCardId);
        var reached = call.Master.All<CharacterCardLevel>().Last(row => row.Rarity == master.Rarity && row.Level <= level);
        (card.Level, card.Exp, card.EvolutionStep) = (reached.Level, reached.Exp, reached.EvolutionStep);
        card.AwakeningStep = Math.Min(reached.EvolutionStep, Cards.PassiveSkills(master).Count);
        card.SkillLevel1 = card.SkillLevel2 = card.SkillLevel3 = 1 + reached.EvolutionStep;
        call.Db.Update(card);
    }

    static void Befriend(Call call, UserCharacter heroine, int level)
    {
        var reached = call.Master.All<CharacterLoveLevel>().Last(row => row.Level <= level);
        (heroine.LoveLevel, heroine.LoveExp) = (reached.Level, reached.Exp);
        (heroine.HpPlus, heroine.AtkPlus, heroine.DefPlus) = (level * 30, level * 30, level * 30);
        call.Db.Update(heroine);
    }

    /// <summary>How each of them stands to a new player.</summary>
    public static void Greet(Call call, Player player)
    {
        foreach (var neighbour in All(call))
            switch (Users.Relationship.GetType(neighbour.Relationship))
            {
                case Users.Relationship.Type.Friend: Friends.MakeFriends(call, player, call.Db.Find<Player>(neighbour.Id)!); break;
                case Users.Relationship.Type.Follow: call.Db.Add(new Petition { UserId = player.Id, TargetId = neighbour.Id, Time = call.Now }); break;
                case Users.Relationship.Type.Follower: call.Db.Add(new Petition { UserId = neighbour.Id, TargetId = player.Id, Time = call.Now }); break;
            }
    }

    /// <summary>They say yes to everybody, if there is room.</summary>
    public static void AnswerPetitions(PlayerCall call)
    {
        foreach (var petition in call.Db.Where<Petition>("UserId = ? AND Time <= ?", call.Player.Id, call.Now - answering))
            if (call.Db.Find<Player>(petition.TargetId) is { IsMadeUp: true } neighbour && !Friends.IsFull(call, call.Player))
                Friends.MakeFriends(call, call.Player, neighbour);
    }

    /// <summary>They come and go at their own hours, whatever the day. One who has left the world's table may still be somebody's friend.</summary>
    public static DateTime LastAccess(Call call, Player player) =>
        player.IsMadeUp && call.Master.All<Neighbour>().Find(neighbour => neighbour.Id == player.Id) is { } here ? call.Now.AddMinutes(-here.MinutesSinceAccess) : player.LastAccess;
}
