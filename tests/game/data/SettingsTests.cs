/*
 * Covers settings and small documents that the game reads or keeps: user options, server
 * addresses, story and greeting JSON, tracking targets and the memory store that screens share.
 * The options tests change one value at a time through UserOptions and check that the other values
 * survive. The JSON tests read short documents with JsonRecords and look at what was left out as
 * well as what was given.
 */
namespace Tessin.Tests;

public class SettingsTests : GameTest
{
    [Fact]
    public void Options_start_with_defaults_and_change_one_by_one()
    {
        var options = new UserOptions();
        Assert.Equal((1, 0.7f, true, 30), (options.Get().battleSpeed, options.Get().VolumeBGM, options.IsContinueBattleSpeed(), options.Get().GetFrameRate()));
        Assert.False(options.Exists());
        // Volumes are brought into the range from 0 to 1: 1.5 is kept as 1 and -0.2 as 0.
        options.SaveVolume(1.5f, -0.2f, 0.5f);
        options.SaveFrameRate(true);
        Engine.Loop.End();
        var saved = options.Get();
        Assert.Equal((1f, 0f, 0.5f, 60, 1), (saved.VolumeBGM, saved.VolumeSE, saved.VolumeVoice, saved.GetFrameRate(), saved.battleSpeed));
    }

    [Fact]
    public void A_battle_begins_with_what_is_carried_over_only()
    {
        var options = new UserOptions();
        options.SaveBattleAutoModeContinuation(true);
        options.ChangeBattleAutoMode(true);
        options.ChangeBattleSpeed(3);
        Assert.Equal((true, 3), (options.Get().battleAutoMode, options.Get().battleSpeed));
        // Turning the continuation off also resets the value at once: auto mode goes from true to
        // false and the speed from 3 to 1. Speed continuation was never switched on here because
        // it is on by default.
        options.SaveBattleAutoModeContinuation(false);
        options.SaveBattleSpeedContinuation(false);
        Assert.Equal((false, 1), (options.Get().battleAutoMode, options.Get().battleSpeed));
    }

    [Fact]
    public void A_change_waits_for_a_file_that_another_program_holds()
    {
        var options = new UserOptions();
        options.SaveVolume(0.2f, 1, 1);
        // Empties the memory, so that the next change has to start from the file.
        SceneMemoryStorageManager.Instance.Clear();
        var file = new FileStream(FileStorageManager.Instance.MakeAbsolutePath("FDB/UserOptions.dat"), FileMode.Open, FileAccess.Read, FileShare.None);
        // The timer lets go of the file after 100 milliseconds on another thread, while
        // ChangeBattleSpeed is already trying to open it. The call has to wait and try again.
        using (new Timer(_ => file.Dispose(), null, 100, Timeout.Infinite)) options.ChangeBattleSpeed(2);
        // The volume of 0.2 shows that the change was built on the saved options. Had the locked
        // file counted as missing, the default of 0.7 would be here and would have overwritten the
        // player's choice.
        Assert.Equal((0.2f, 2), (options.Get().VolumeBGM, options.Get().battleSpeed));
    }

    [Fact]
    public void Only_the_game_servers_pages_open_within_the_game()
    {
        GlobalSettings.GameAPIEndpoint.Address = "https://game.example:8080/old";
        GlobalSettings.AuthAPIEndpoint.Address = "https://auth.example";
        // WithPath replaces the path of the address, so /old is gone, but host and port stay.
        Assert.Equal("https://game.example:8080/notices?id=1", GlobalSettings.GameAPIEndpoint.WithPath("/notices?id=1").ToString());
        // Only the host decides: scheme, port and upper or lower case make no difference.
        Assert.True(GlobalSettings.IsInAppHost(new("http://GAME.example/x")));
        Assert.False(GlobalSettings.IsInAppHost(GlobalSettings.AuthAPIEndpoint.WithPath("/")));
        // Simply joined to the address, such paths could turn into another host, as in
        // game.example.other.example. WithPath has to keep the game's host for each of them.
        foreach (var path in (string[])["//other.example/x", "@other.example/x", ".other.example"])
            Assert.True(GlobalSettings.IsInAppHost(GlobalSettings.GameAPIEndpoint.WithPath(path)), path);
    }

    [Fact]
    public void Documents_keep_the_defaults_of_what_they_leave_out()
    {
        // The first character has no modelId and the second no characterId. The key note is
        // unknown and holds an array, which must not disturb the reading.
        var story = JsonRecords.Read<Story>("""
            {
              "setting": { "background": { "id": 3 }, "characters": [{ "characterId": 1, "headClothNo": 2, "initialPosition": "left", "offsetY": 1 }, { "modelId": 7, "materialId": 8, "modelSize": "L" }] },
              "scenarios": [{ "name": "Main", "commands": [{ "kind": "talk", "characterNo": 1, "value1": "おはよう", "note": ["unknown"] }] }]
            }
            """)!;
        Assert.Equal((3, "Basic", StoryCharacter.Positions.Type.Left),
            (story.setting.background.id, story.setting.characters[0].defaultAnimatorController, story.setting.characters[0].InitialPosition));
        Assert.Equal((StoryCommand.Kinds.Type.Talk, "おはよう"), (story.scenarios[0].commands[0].Kind, story.scenarios[0].commands[0].value1));

        // Characters are numbered from 1, so number 2 is the one with a model only.
        var (heroine, monster) = (new CharacterModelLoadProfile(story.setting.GetCharacterAtNo(1)), new CharacterModelLoadProfile(story.setting.GetCharacterAtNo(2)));
        heroine.ChangeParts(4, 5);
        (monster.HeadPartsId, monster.Size) = (9, CharacterModelLoadProfiles.Size.Type.M);
        // The model number 1 follows from the character, as the document gives none. ChangeParts
        // replaces the head part 2 of the document by 4.
        Assert.Equal((1, 1, -1, 4, 5), (heroine.CharacterId, heroine.ModelId, heroine.SubModelId, heroine.HeadPartsId, heroine.BodyPartsId));
        // A profile without a character has no parts: the 9 assigned above reads back as -1.
        Assert.Equal((-1, 7, 8, -1), (monster.CharacterId, monster.ModelId, monster.SubModelId, monster.HeadPartsId));
        Assert.Equal(CharacterModelLoadProfiles.Size.Type.M, Packer.Unpack<CharacterModelLoadProfile>(Packer.Pack(monster))!.Size);
    }

    /// <summary>
    /// The start hour belongs to the range and the end hour doesn't. An end of 0 after a start of
    /// 18 means midnight, so 23 is inside and 0 is outside.
    /// </summary>
    [Theory]
    [InlineData(18, 0, "18 23", "17 0"), InlineData(0, 6, "0 5", "6 23")]
    public void Greetings_go_by_the_hour(int start, int end, string inside, string outside)
    {
        var greeting = JsonRecords.Read<HourRangeReaction>($$"""{ "startHour": {{start}}, "endHour": {{end}}, "actions": [{ "words": "x" }] }""")!;
        Assert.Equal("x", greeting.actions[0].words);
        Assert.All(inside.Split(' '), hour => Assert.True(greeting.Contains(int.Parse(hour))));
        Assert.All(outside.Split(' '), hour => Assert.False(greeting.Contains(int.Parse(hour))));
    }

    [Fact]
    public void Counted_events_take_details_without_changing()
    {
        // The target is shared by everyone who tracks this event, so details must go into a new
        // object; otherwise they would stick to later events.
        var draw = KPITrackTarget.Target.Gacha.ExecuteGacha;
        var detailed = draw.WithValue1("3").WithValue2("x");
        Assert.Equal(("ガチャ", "ガチャを実行した", "3", "x"), (detailed.Category.Name, detailed.Name, detailed.Value1, detailed.Value2));
        Assert.Null(draw.Value1);
    }

    [Fact]
    public void Screens_hand_values_over_under_typed_keys()
    {
        var store = ApplicationMemoryStorageManager.Instance;
        // Saved under one key and fetched under another: both keys of Keys.Quest must lead to the
        // same entry. PopLoad also removes it, which is then checked through the first key.
        store.Save(Keys.Quest.NOW_CLEARED_QUEST_STAGE, "stage");
        store.Save(Keys.Global.MASTER_VERSION, 5L);
        Assert.Equal("stage", store.PopLoad<string>(Keys.Quest.QUEST_STAGE).Get());
        Assert.False(store.Exists(Keys.Quest.NOW_CLEARED_QUEST_STAGE));
        Assert.False(store.Exists(Keys.Story.QUEST_STAGE));
        Assert.Equal(5, Clients.GetMasterVersion());
        // The version was saved as a long, and a load as int is refused instead of converted.
        Assert.Throws<InvalidCastException>(() => store.Load<int>(Keys.Global.MASTER_VERSION));
    }
}
