/*
 * Hands out the scripts of stories and records what the player has read. Routes of cards, love and
 * birthdays first make sure that the player's row and the heroine in the path belong together;
 * starting sends the script, and finishing raises the row's ReadCount. A stage's story has no
 * finish: opening it runs the stage from stamina to rewards in one call, while stages of past
 * events are only read. The rows must exist before a finish, so love stories get theirs from
 * Unlock and birthday stories at their start.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Reading stories: of stages, cards, love and birthdays.</summary>
static class Stories
{
    public static void Map(Routes routes)
    {
        routes.Post("/users/@me/quest_stages/{stage}/stories/read", ReadStage);
        routes.Get("/users/@me/past_event_quest_stages/{stage}/stories/read", ReadPastStage);
        // The path holds the number of the player's row, but scripts are kept by the master
        // story's, so CardStory checks the row and gives the number to look up.
        routes.Post("/users/@me/characters/{heroine}/card_stories/{story}/start", call =>
            new CharacterCardStoryStartAPIFormat { characterCardStoryScript = Script(call, StoryKind.Card, CardStory(call).CharacterCardStoryId) });
        routes.Post("/users/@me/characters/{heroine}/card_stories/{story}/finish", FinishCardStory);
        routes.Get("/users/@me/characters/{heroine}/love_stories", FindLoveStory);
        routes.Post("/users/@me/characters/{heroine}/love_stories/{story}/start", call =>
            new CharacterLoveStoryStartAPIFormat { characterLoveStoryScript = Script(call, StoryKind.Love, LoveStory(call).Story.Id) });
        routes.Post("/users/@me/characters/{heroine}/love_stories/{story}/finish", FinishLoveStory);
        routes.Post("/users/@me/characters/{heroine}/birthday_stories/latest/start", StartBirthdayStory);
        routes.Post("/users/@me/characters/{heroine}/birthday_stories/{story}/finish", FinishBirthdayStory);
    }

    /// <summary>
    /// The id is one of the master data, never that of a player's row; for StoryKind.Quest it is
    /// the stage's own.
    /// </summary>
    static StoryReadAPIFormat Script(Call call, StoryKind kind, long id) => new() { dataType = "json", dataBody = call.Master.World.Story(kind, id) };

    /// <summary>Opening a stage's story clears it; only the first time teaches anything.</summary>
    static QuestStageStoryReadAPIFormat ReadStage(PlayerCall call)
    {
        var (stage, _) = Stages.Open(call, QuestStages.Kind.Type.Story);
        Stages.PayStamina(call, stage);
        var progress = Stages.Begin(call, stage);
        // Has to stand before Clear, which is handed the same progress: here CompletedCount still
        // tells how things were before this reading.
        if (progress.CompletedCount == 0) call.Player.Learn(stage.RankExp, call.Master);
        var rewards = Stages.Clear(call, stage, progress, null, 0);
        // Unlike the experience above, this counts at each reading: today's tally for the stage
        // grows by one.
        Tallies.Note(call, Mission.Kind.QuestStageStoryReached, stage.Id);
        return new()
        {
            questStageStoryScript = Script(call, StoryKind.Quest, stage.Id),
            questStageResult = new() { user = call.User, progress = progress, questStageCompleteRewardIds = rewards.Stage, questLevelCompleteRewardId = rewards.Level },
        };
    }

    /// <summary>
    /// Takes no stamina and touches neither progress nor tallies, so it can be repeated without any
    /// effect on the player.
    /// </summary>
    static QuestStageStoryReadAPIFormat ReadPastStage(PlayerCall call)
    {
        var stage = call.Master.Find<QuestStage>(call.Number("stage")).OrRefuse(Refusal.NotFound);
        // A stage that has no story, or whose event still runs, gets the same answer as a number
        // that doesn't exist.
        Demand(stage.KindType == QuestStages.Kind.Type.Story && IsPast(call.Master.Get<Quest>(stage.QuestId), call.Now), Refusal.NotFound);
        return new() { questStageStoryScript = Script(call, StoryKind.Quest, stage.Id) };
    }

    /// <summary>
    /// The closing moment itself is already past: an event that closes at 12:00:00 is still open at
    /// 11:59:59 and past one second later. Quests of other categories don't count as past, whatever
    /// their closing time.
    /// </summary>
    public static bool IsPast(Quest quest, DateTime now) => quest.CategoryType == Quests.Category.Type.Event && quest.PlayableCloseTime <= now;

    /// <summary>
    /// Row and heroine are looked up apart from each other, so nothing yet ties them together. The
    /// way from the row over its story and card to a character does, and a mismatch is refused.
    /// </summary>
    static UserCharacterCardStory CardStory(PlayerCall call)
    {
        var story = call.Mine<UserCharacterCardStory>("story");
        var card = call.Master.Get<CharacterCard>(call.Master.Get<CharacterCardStory>(story.CharacterCardStoryId).CharacterCardId);
        Demand(card.CharacterId == call.Mine<UserCharacter>("heroine").CharacterId);
        return story;
    }

    static CharacterCardStoryFinishAPIFormat FinishCardStory(PlayerCall call)
    {
        var story = CardStory(call);
        story.ReadCount++;
        call.Db.Update(story);
        return new() { userCharacterCardStory = story };
    }

    static (UserCharacter Heroine, UserCharacterLoveStory Mine, CharacterLoveStory Story) LoveStory(PlayerCall call)
    {
        var (heroine, mine) = (call.Mine<UserCharacter>("heroine"), call.Mine<UserCharacterLoveStory>("story"));
        var story = call.Master.Get<CharacterLoveStory>(mine.CharacterLoveStoryId);
        Demand(story.CharacterId == heroine.CharacterId);
        return (heroine, mine, story);
    }

    /// <summary>A free story gets its row when somebody first wants to read it; the others had to be unlocked.</summary>
    static CharacterLoveStoryInfoAPIFormat FindLoveStory(PlayerCall call)
    {
        // Here the number is that of the master story, since the player may have no row yet; start
        // and finish take the row's number instead.
        var story = call.Master.Get<CharacterLoveStory>(call.Number("characterLoveStoryId"));
        Demand(story.CharacterId == call.Mine<UserCharacter>("heroine").CharacterId);
        var mine = call.Db.First<UserCharacterLoveStory>("UserId = ? AND CharacterLoveStoryId = ?", call.Player.Id, story.Id);
        // A row is enough, whether the story is free or not. Without one only a free story gets
        // past this, and Unlock then runs just once, as the next call finds the row.
        Demand(mine != null || story.IsFree);
        return new() { userCharacterLoveStory = mine ?? Unlock(call, story) };
    }

    /// <summary>
    /// Adds without looking for an earlier row, so a caller has to know that the player has none
    /// for this story.
    /// </summary>
    public static UserCharacterLoveStory Unlock(PlayerCall call, CharacterLoveStory story) =>
        call.Db.Add(new UserCharacterLoveStory { UserId = call.Player.Id, CharacterLoveStoryId = story.Id, GotTime = call.Now });

    /// <summary>The first reading is rewarded, the first happy one brings the heroine closer.</summary>
    static CharacterLoveStoryFinishAPIFormat FinishLoveStory(PlayerCall call)
    {
        var (heroine, mine, story) = LoveStory(call);
        var answer = new CharacterLoveStoryFinishAPIFormat { userCharacterLoveStory = mine };
        var isHappy = call.Text("touchedStatus") switch { "Succeeded" => true, "Failed" => false, _ => throw new Refusal(Refusal.Invalid) };
        // The old count is compared and then raised, and only when the reading was happy. Say the
        // first ends in "Failed" and the second in "Succeeded": the first brings the present, the
        // second the love, as SuccessCount is still 0 then.
        if (isHappy && mine.SuccessCount++ == 0)
        {
            Heroines.Love(call, heroine, story.LoveExp);
            answer.userCharacter = heroine;
        }
        if (mine.ReadCount++ == 0)
        {
            // The master data must hold a reward for every love story that can be finished; the
            // lines below use it unasked.
            var reward = call.Master.All<CharacterLoveStoryCompleteReward>().Find(reward => reward.CharacterLoveStoryId == story.Id)!;
            answer.userPresent = Presents.Put(call, call.Player, reward.Content, $"「{story.Title}」を読んだ報酬です。");
            answer.characterLoveStoryCompleteRewardId = reward.Id;
        }
        // Comes after both counts are raised, so one write keeps them. The answer holds this same
        // object and shows the new counts too.
        call.Db.Update(mine);
        return answer;
    }

    static CharacterBirthdayStoryStartAPIFormat StartBirthdayStory(PlayerCall call)
    {
        var heroine = call.Mine<UserCharacter>("heroine");
        // Of stories that opened 400 and 35 days ago and one that opens in 330 days, the second is
        // taken. If none has opened yet, the player is refused.
        var story = call.Master.All<CharacterBirthdayStory>().Where(story => story.CharacterId == heroine.CharacterId && story.OpenTime <= call.Now).MaxBy(story => story.OpenTime).OrRefuse();
        // The row is made at the start because the finish is asked for by its number. ReadCount
        // doesn't grow here.
        return new()
        {
            characterBirthdayStory = story,
            userCharacterBirthdayStory = call.Db.First<UserCharacterBirthdayStory>("UserId = ? AND CharacterBirthdayStoryId = ?", call.Player.Id, story.Id)
                ?? call.Db.Add(new UserCharacterBirthdayStory { UserId = call.Player.Id, CharacterBirthdayStoryId = story.Id, LastReadTime = call.Now }),
            characterBirthdayStoryScript = Script(call, StoryKind.Birthday, story.Id),
        };
    }

    /// <summary>
    /// Goes by the row and not by the latest story, so a reading can still be finished when a newer
    /// story has opened meanwhile.
    /// </summary>
    static CharacterBirthdayStoryFinishAPIFormat FinishBirthdayStory(PlayerCall call)
    {
        var mine = call.Mine<UserCharacterBirthdayStory>("story");
        Demand(call.Master.Get<CharacterBirthdayStory>(mine.CharacterBirthdayStoryId).CharacterId == call.Mine<UserCharacter>("heroine").CharacterId);
        (mine.ReadCount, mine.LastReadTime) = (mine.ReadCount + 1, call.Now);
        call.Db.Update(mine);
        return new() { userCharacterBirthdayStory = mine };
    }
}
