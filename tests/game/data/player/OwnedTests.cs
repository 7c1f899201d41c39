/*
 * Covers the player's own data: heroines, cards, ranks, costumes, tutorials, friends, presents and
 * traces. Some of it lies in tables that Fill prepares, some in single records or lists that are
 * written with Save and read back. The tests fix the fallbacks used when something is missing, the
 * limits of times and levels, and which values are remembered on an object and so outlive a change
 * beneath them.
 */
namespace Tessin.Tests;

public class OwnedTests : RowTest
{
    static UserCharacter Heroine(long id) => new() { Id = id, CharacterId = id, GotTime = Day };

    /// <summary>
    /// Without a favourite, or with one the player doesn't own, the choice falls on heroine 1.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 3)]
    [InlineData(9, 1)] // left behind by another account
    public void The_home_screen_shows_the_handed_over_heroine_once_and_then_the_favourite(long favorite, long expected)
    {
        var heroines = new UserCharacters();
        Fill(heroines, Heroine(1), Heroine(3), Heroine(7));
        var options = new UserOptions();
        var option = options.Get();
        option.favoriteCharacterId = favorite;
        // Get hands out an option even when none was saved; the favourite only takes effect
        // through Save.
        options.Save(option);

        heroines.ChangeMainCharacter(7);
        // Reading uses up the handed-over heroine, so a second read in the same screen already
        // gives the favourite. Callers that need her twice must keep the result.
        Assert.Equal(7, heroines.FindMainCharacter().Id);
        Assert.Equal(expected, heroines.FindMainCharacter().Id);
    }

    [Fact]
    public void A_heroine_knows_her_accessories_by_slot()
    {
        Fill(new UserAccessories(), new UserAccessory { Id = 11 }, new UserAccessory { Id = 12 });
        var heroine = new UserCharacter { UserAccessoryId2 = 12, UserAccessoryId6 = 11 };

        // This list keeps all six places, with null for empty ones, so an index stands for a slot;
        // UserAccessories below leaves the gaps out.
        Assert.Equal([null, 12, null, null, null, 11], heroine.AllUserAccessories.Map(accessory => accessory?.Id));
        Assert.Equal([12, 11], heroine.UserAccessories.Map(accessory => accessory.Id));
        Assert.Equal(UserCharacters.AccessorySlot.Def2, heroine.GetAccessorySlotFindByAccessoryId(11));
        // Id 0 equals the content of the empty first slot, so it is answered with HP1 and not with
        // None.
        Assert.Equal(UserCharacters.AccessorySlot.HP1, heroine.GetAccessorySlotFindByAccessoryId(0));
        Assert.Equal(UserCharacters.AccessorySlot.None, heroine.GetAccessorySlotFindByAccessoryId(13));

        heroine.UserAccessoryId2 = 0;
        // The list was remembered on its first read. After an id changes it stays stale until
        // ClearCacheAccessories is called.
        Assert.Equal(2, heroine.UserAccessories.Count);
        heroine.ClearCacheAccessories();
        Assert.Equal([11], heroine.UserAccessories.Map(accessory => accessory.Id));
    }

    [Fact]
    public void A_card_counts_down_to_its_next_level_and_stops_at_its_cap()
    {
        Fill(new CharacterCards(), new CharacterCard { Id = 1, Rarity = 2 });
        Fill(new CharacterCardLevels(), [.. Enumerable.Range(1, 3).Select(level => new CharacterCardLevel { Id = level, Rarity = 2, Level = level, Exp = level * 100 })]);

        // Level 3 begins at 300 points, so with 230 there are 70 to go.
        var card = new UserCharacterCard { CharacterCardId = 1, Level = 2, Exp = 230 };
        Assert.Equal((3, 70, false), (card.GetNextCurrentLevel.Level, card.GetCurrentRemainExpToNextCurrentLevel, card.IsMaxLevel));

        card = new() { CharacterCardId = 1, Level = 3, Exp = 300 };
        // At the cap the next level is the cap's own row, which makes the remainder 0 instead of
        // an error.
        Assert.Same(card.CurrentMaxLevel, card.GetNextCurrentLevel);
        Assert.Equal(0, card.GetCurrentRemainExpToNextCurrentLevel);
        Assert.Equal("level master not found. 3",
            Assert.Throws<InvalidOperationException>(() => new CharacterCardLevels().FindByUserCharacterCard(card, 2)).Message);
    }

    /// <summary>
    /// The wait is the remainder of the full time by one point's time: 1000 leaves 100. An even
    /// division gives a whole 300, not 0, and a point time of 0 must be caught before dividing.
    /// </summary>
    [Theory]
    [InlineData(1000, 300, 100)]
    [InlineData(900, 300, 300)]
    [InlineData(0, 300, 300)]
    [InlineData(900, 0, 0)] // doesn't recover
    public void The_next_point_comes_back_before_all_do(long untilFull, long onePoint, long expected)
    {
        var user = new User { StaminaRecoverySeconds = untilFull, OneStaminaRecoverySeconds = onePoint };
        Assert.Equal(expected, user.NextStaminaRecoverySeconds);
    }

    [Fact]
    public void A_saved_player_keeps_the_rank_row_once_read()
    {
        Fill(new PlayerRanks(), new PlayerRank { Id = 1, Rank = 1, MaxStamina = 20 });
        var user = new User { Id = 5, Rank = 1, Nickname = "A\r\nB\nC\rD" };
        // Reading the rank here, before Save, is what puts its row into the saved data.
        Assert.Equal(20, user.CurrentRank.MaxStamina);
        Assert.False(user.NextRank.IsDefined);
        new Users().Save(user);

        Engine.Loop.End();
        // With no rank rows to look up any more, the 20 below can only have come along with the
        // saved user.
        Fill(new PlayerRanks());
        var loaded = new Users().Load().Get();
        // Line feeds go, together with a carriage return directly before them, but a lone carriage
        // return stays. A greeting that was never set reads as empty text, not null.
        Assert.Equal((20, "ABC\rD", ""), (loaded.CurrentRank.MaxStamina, loaded.GetNickname(), loaded.GetGreetingMessage()));
    }

    /// <summary>
    /// Heroine 4 owns only costume 22, so her costume with ClothNo 1 is added at the end with id -1
    /// and the saved user's id. Heroine 5 owns hers already and gets no second one; heroine 6 has
    /// no costumes at all, which is an error.
    /// </summary>
    [Fact]
    public void The_default_costume_is_always_owned()
    {
        Fill(new CharacterParts(),
            new CharacterPart { Id = 21, CharacterId = 4, ClothNo = 1 },
            new CharacterPart { Id = 22, CharacterId = 4, ClothNo = 2 },
            new CharacterPart { Id = 31, CharacterId = 5, ClothNo = 1 });
        var owned = new UserCharacterParts();
        Fill(owned, new UserCharacterPart { Id = 1, CharacterPartId = 22, GotTime = Day }, new UserCharacterPart { Id = 2, CharacterPartId = 31, GotTime = Day });
        new Users().Save(new User { Id = 5 });

        Assert.Equal([(1, 0, 22), (-1, 5, 21)], owned.FindByCharacterId(4).Map(part => (part.Id, part.UserId, part.CharacterPartId)));
        Assert.Equal([(2, 0, 31)], owned.FindByCharacterId(5).Map(part => (part.Id, part.UserId, part.CharacterPartId)));
        Assert.Throws<InvalidOperationException>(() => owned.FindByCharacterId(6));
    }

    [Fact]
    public void Unlocked_levels_start_at_one_and_count_by_kind_and_heroine()
    {
        var statuses = new UserGrowthUnlockedStatuses();
        Fill(statuses, [.. new[] { (1, "Touch", 2), (1, "Touch", 3), (1, "LoginTalk", 5), (2, "Touch", 9) }.Select((status, index) => new UserGrowthUnlockedStatus
        {
            Id = index, UserCharacterId = status.Item1, GrowthKind = status.Item2, GrowthKindValue = status.Item3, LastUnlockedTime = Day,
        })]);
        // The level is one above the highest value of that kind for that heroine: 3 gives 4 and 5
        // gives 6, while no row at all gives 1. The 9 belongs to heroine 2 and must not leak in.
        Assert.Equal((4, 1, 6), (statuses.GetUnlockedTouchLevel(1), statuses.GetUnlockedOrdinaryTalkLevel(1), statuses.GetUnlockedLoginTalkLevel(1)));
    }

    [Fact]
    public void Tutorials_move_on_from_check_point_to_check_point()
    {
        var tutorials = new UserTutorialStatuses();
        Fill(tutorials, new UserTutorialStatus { Id = 1, TutorialKind = "PVP", CheckPoint = "teameditfinished", LastPorgressedTime = Day });
        // The stored name is read without regard to case, and a kind that has no row counts as
        // Start.
        Assert.Equal(60, (int)tutorials.GetCheckPointByKind(UserTutorialStatuses.Kind.Type.PVP));
        Assert.Equal(UserTutorialStatuses.CheckPoint.Type.Start, tutorials.GetCheckPointByKind(UserTutorialStatuses.Kind.Type.Growth));

        // Growth has no row, and the update doesn't add one, as the single row below shows.
        tutorials.UpdateCheckPoint(0, UserTutorialStatuses.Kind.Type.Growth, UserTutorialStatuses.CheckPoint.Type.End, Day);
        tutorials.UpdateCheckPoint(0, UserTutorialStatuses.Kind.Type.PVP, UserTutorialStatuses.CheckPoint.Type.TeamEditFinished, Day.AddDays(1));
        var status = Assert.Single(tutorials.FindAll());
        // The name stored is not the one passed in, so don't compare this column with the
        // argument's name.
        Assert.Equal(("EnhancementSelected", Day.AddDays(1)), (status.CheckPoint, status.LastPorgressedTime));
    }

    [Fact]
    public void Friend_requests_leave_the_list_by_id_and_by_sender()
    {
        var received = new UserFriendReceivedPetitions();
        received.Save([.. new[] { (1, 5), (2, 6), (3, 5), (4, 7) }.Select(petition => new UserFriendPetition { Id = petition.Item1, PetitionedUserId = petition.Item2 })]);
        received.DeleteById(4);
        // Sender 5 has two requests, 1 and 3, and both go.
        received.DeleteByUserId(5);
        Assert.Equal([2], received.SelectAll().Map(petition => petition.Id));

        var friends = new UserFriends();
        friends.DeleteById(1);
        // Deleting from a list that was never saved still writes one.
        Assert.True(friends.Exists());
        friends.Insert(new UserFriend { Id = 1, OtherUser = new() { Id = 8 } });
        // The search goes by the other player's id, 8, and not by the friendship's own id, 1.
        Assert.Equal((true, false), (friends.FindByUserId(8).IsDefined, friends.FindByUserId(1).IsDefined));
    }

    [Fact]
    public void Presents_and_shifts_end_at_the_servers_time()
    {
        // Expiry is measured against this clock, so it has to be set first. An end equal to the
        // current second already counts as over, one second later doesn't, and an end that was
        // never set never comes.
        ServerClock.Update(Day);
        var present = new UserPresent { ExpiryTime = "2017-03-05 07:08:09" };
        Assert.Equal((true, false), (present.Expired(), new UserPresent().Expired()));
        present.ExpiryTime = "2017-03-05 07:08:10";
        Assert.False(present.Expired());

        Assert.Equal((true, false, false), (
            new UserShopJobSpace { ShopJobEndTime = Day }.IsFinish,
            new UserShopJobSpace { ShopJobEndTime = Day.AddSeconds(1) }.IsFinish,
            new UserShopJobSpace().IsFinish));
    }

    [Fact]
    public void Traces_change_one_at_a_time()
    {
        var traces = new UserTraces();
        var first = traces.Get();
        // A missing record is made up on the spot: the login talk starts at a time later than Day,
        // the confirmations at the minimum. Reading doesn't save it.
        Assert.Equal((true, DateTime.MinValue), (first.LastLoginTalkTime > Day, first.LastConfirmedGachaTime));
        Assert.False(traces.Exists());

        traces.UpdateLastLoginTalkTime(Day);
        // This runs before the loop ends and must build on the previous change; starting again
        // from stored data could lose the login talk time.
        traces.UpdateLastConfirmedGachaTime(Day.AddHours(1));
        Engine.Loop.End();
        var trace = traces.Get();
        Assert.Equal((Day, DateTime.MinValue, Day.AddHours(1)), (trace.LastLoginTalkTime, trace.LastConfirmedUserCharacterCardTime, trace.LastConfirmedGachaTime));
    }
}
