/*
 * Plays the story screens against a running server and checks what the device and the server
 * remember afterwards. The constructor wakes the game in an empty scene, signs a player up and
 * downloads the tables that the tests read through Table. A test saves or picks the story, makes
 * its voice bundle with Voices before it opens, and goes on with Open, Tap, Read and Arrive. Their
 * waiting is done by Await, which also ends at a logged exception.
 */
using Engine;
using Tessin.Tests;
using Part = Tessin.CharacterTouch.Parts.Type;

namespace Tessin.Server.Tests;

/// <summary>The story screens of the whole game against the real server, with the sample world's own scripts.</summary>
public class StoryScreenTests : ServerTest
{
    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;
    static OverlayUIManagerFunctions Overlay => OverlayUIManager.Instance.F;
    static StoryPlayerController Player => SceneObject.FindFirst<StoryPlayerController>()!;
    static T Table<T>() where T : class, new() => ApplicationComponentManager.Get<T>();
    static UserCharacter Heroine(long id) => Table<UserCharacters>().FindByCharacterId(id).Get();

    public StoryScreenTests()
    {
        ComponentTypes.Register(typeof(GameManager).Assembly);
        // More backgrounds than there are yet: a story would wait for a missing one.
        StoryAssets.Write(Enumerable.Range(1, 12), [1, 2, 9], Enumerable.Range(1, 9), Enumerable.Range(1, 99));
        GameScenes.Register();
        // These have their own tests.
        foreach (var other in (string[])["Home", "Battle"]) Scenes.Register<Nothing>(other);
        Scenes.Register<Nothing>("Start");
        Scenes.Load("Start");
        GameManager.OnApplicationAwake();
        Device.SignUp("みお");
        // The download reports its end through the callback. Without this wait a test could look
        // for heroines and stories in tables that are not filled yet.
        var done = false;
        new DataDownloadService().ProcessDownload(GameManager.Instance, () => done = true);
        Await(() => done);
    }

    /// <summary>
    /// Builds no objects, so a test that ends in such a scene checks its name and the finished
    /// fade.
    /// </summary>
    sealed class Nothing : SceneBuilder { public override void Build() { } }

    [Fact]
    public void The_first_prologue_is_read_and_leads_to_the_first_battle()
    {
        Memory.Save(Keys.Story.CONTENTS_TYPE, StoryStateController.ContentsType.QuestStage);
        Memory.Save(Keys.Story.TUTORIAL_PROLOGUE_STORY, UserTutorialStatuses.PrologueStory.Type.First);
        Voices("Quest", 9011001);
        var missions = new MissionService();
        missions.MarkUpdate();
        Open("Story");
        Read();
        Assert.True(missions.NeedUpdated());
        Tap("閉じる");
        Arrive("Battle");
        Device.Download();
        Assert.Equal(1, Table<UserQuestStageProgresses>().FindAll().Single(p => p.QuestStageId == 9011001).CompletedCount);
    }

    /// <summary>
    /// Reading counts in both cases, but only the touch on the head succeeds: Check expects (1, 1,
    /// LoveExp) for Head and (1, 0, 0) for Hand.
    /// </summary>
    [Theory]
    [InlineData(Part.Head, 1)]
    [InlineData(Part.Hand, 0)]
    public void A_love_story_is_chosen_touched_and_rewarded(Part part, int successes)
    {
        var missions = new MissionService();
        missions.MarkUpdate();
        Open("StorySelect");
        Tap("看板娘の朝");
        Voices("Love", 101);
        Read(part);
        Await(() => Overlay.Popup.CountWindows() > 0);
        Tap("閉じる");
        Assert.True(missions.NeedUpdated());
        Arrive("StorySelect");
        Assert.True(Cells<LoveStoryCellController>()[^1].clearObject.Active);
        // Checked first with what the device holds after the answer, then with what the server
        // sends afresh; both must show the same.
        Check();
        Device.Download();
        Check();

        void Check()
        {
            var (mine, story) = (Table<UserCharacterLoveStories>().FindByCharacterLoveStoryId(101).Get(), Table<CharacterLoveStories>().FindById(101).Get());
            Assert.Equal((1, successes, successes * story.LoveExp), (mine.ReadCount, mine.SuccessCount, Heroine(1).LoveExp));
        }
    }

    [Fact]
    public void A_card_story_is_found_on_its_tab_and_read()
    {
        var user = UserDataManager.Instance.CurrentUser.Id;
        // Puts an unread story straight into the server's database; the device learns of it with
        // the download that follows.
        Alter($"INSERT INTO UserCharacterCardStory (Id, UserId, CharacterCardStoryId, ReadCount, GotTime) VALUES (70007, {user}, 102, 0, '2026-04-07 10:00:00')");
        Device.Download();
        Open("StorySelect");
        Tap("スナップ");
        Tap(Cells<SnapStoryCellController>().Single().storyTitle.Text);
        Voices("Card", 102);
        Read();
        Arrive("StorySelect");
        Assert.Equal("既読", Cells<SnapStoryCellController>().Single().readText.Text);
        Assert.True(SceneObject.FindFirst<StorySelectUIController>()!.snapStoryObject.Active);
    }

    [Fact]
    public void A_birthday_story_plays_on_that_day_alone()
    {
        // The condition holds for whatever value comes; it just names the birthday within the
        // expression. Noon is 03:00 for the UTC clock, nine hours behind, so both have the same
        // date.
        Now = Table<Characters>().FindById(1).Get().Birthday is var day ? new(2026, day.Month, day.Day, 12, 0, 0) : default;
        ServerClock.Reset();
        Voices("Birthday", 1);
        Birthday();
        Read();
        Arrive("Home");

        Now = Now.AddDays(1);
        ServerClock.Reset();
        Birthday();
        Await(() => Overlay.Popup.CountErrorWindows() > 0);
        Tap("はい");
        Arrive("Home");

        // Does not wait for the scene, because one day leads to a playing story and the next to an
        // error window.
        void Birthday()
        {
            Memory.Save(Keys.Story.CONTENTS_TYPE, StoryStateController.ContentsType.Birthday);
            Load("Story");
        }
    }

    [Fact]
    public void Two_quick_flicks_leave_one_heroines_stories()
    {
        Open("StorySelect");
        var carousel = SceneObject.FindFirst<GrowthCharacterListController>()!;
        var heroines = Table<UserCharacters>().FindAllOrderbyCharacterIdAsc();
        carousel.OnCharacterChangedHandler.Invoke(heroines[1]);
        // Two short frames let the first change get under way before the second overtakes it.
        Loop.Step(0.02f);
        Loop.Step(0.02f);
        carousel.OnCharacterChangedHandler.Invoke(heroines[2]);
        Await(() => !Overlay.Loading.loading.Active);
        // Cells left over from the heroine who was flicked past would make this list longer.
        Assert.Equal([3, 2, 1], Cells<LoveStoryCellController>().Select(cell => cell.CharacterLoveStory.Priority));
        Assert.All(Cells<LoveStoryCellController>(), cell => Assert.Equal(heroines[2].CharacterId, cell.CharacterLoveStory.CharacterId));
    }

    [Fact]
    public void Every_story_of_the_sample_world_plays_to_its_end()
    {
        Scenes.Register<Stage>("Stage");
        foreach (var file in Directory.GetFiles(Path.Combine(Master.World.Root, "stories"), "*.json", SearchOption.AllDirectories))
        {
            Scenes.Load("Stage");
            var story = JsonRecords.Read<Story>(File.ReadAllText(file))!;
            var loaded = false;
            Player.Load(UserDataManager.Instance.CurrentUser, story, () => loaded = true);
            Await(() => loaded);
            Player.Play();
            Read();
            // The loop in Read does not look at the log, so an exception from the middle of a
            // story is reported here with its file.
            Assert.False(Logged.Any(e => e.Kind == LogKind.Exception), file + Logged.FirstOrDefault(e => e.Kind == LogKind.Exception).StackTrace);
        }
    }

    sealed class Stage : SceneBuilder { public override void Build() => StoryScene.Player(new("Story")); }

    /// <summary>Not beyond the first error.</summary>
    void Await(Func<bool> condition)
    {
        // An exception ends the wait too, so that the assertion can show its stack trace. The log
        // is not emptied here: an exception from an earlier step fails the next wait.
        Until(() => condition() || Logged.Any(e => e.Kind == LogKind.Exception));
        Assert.True(!Logged.Any(e => e.Kind == LogKind.Exception), Logged.FirstOrDefault(e => e.Kind == LogKind.Exception).StackTrace);
    }

    static void Load(string scene) =>
        SceneTransitionManager.Instance.LoadAsync(Enum.Parse<Screens>(scene), LoadType.Simple, 0, 0);

    void Open(string scene)
    {
        Load(scene);
        Arrive(scene);
    }

    void Arrive(string scene) => Await(() => Scenes.Current.Name == scene && !Overlay.Fade.IsFadeOut);

    /// <summary>
    /// The bundle exists but holds no voice, just an empty text. Love and 101 give
    /// personal/story_voices/story/love/story_love_0000101, with the number filled up to seven
    /// digits.
    /// </summary>
    static void Voices(string kind, int id) => StoryAssets.Bundle($"personal/story_voices/story/{kind.ToLower()}/story_{kind.ToLower()}_{id:D7}", b => b.AddText("none", ""));

    static List<T> Cells<T>() where T : Component => [.. SceneObject.FindFirst<StorySelectUIController>()!.GetComponentsInChildren<T>(true)];

    /// <summary>Taps through the story; where it asks for a touch, first there.</summary>
    void Read(Part touch = Part.Head)
    {
        Await(() => Player != null && Player.IsPlaying);
        var player = Player;
        // A round is 0.2 seconds of game time, so a story may take 1000 seconds before it counts
        // as stuck.
        for (var frames = 0; player != null && player.IsPlaying; frames++)
        {
            // The next button is hidden while a touch is awaited. It is looked at again before
            // each touch, so the first part that brings it back ends the touching; the others are
            // there for stories that want a different part.
            foreach (var part in (Part[])[touch, Part.Hand, Part.Shoulder, Part.Face])
                foreach (var heroine in player.charactersController!.GetComponentsInChildren<BasicCharacterController>())
                    if (!player.nextButton.SceneObject.Active) player.charactersController.characterTouch!.OnEventHandler.Invoke(heroine, part, CharacterTouch.Actions.Type.Tap);
            player.OnPressNext();
            Loop.Step(0.2f);
            Assert.True(frames < 5000, $"It stands still at '{player.talkPlayerController!.wordsText.Text}'.");
        }
    }

    void Tap(string words)
    {
        Await(() => Find() != null);
        Find()!.Clicked.Invoke();

        Button? Find() => SceneObject.FindAll<Button>().FirstOrDefault(button => button.GetComponentInChildren<Label>()?.Text == words && button.IsUsable);
    }
}
