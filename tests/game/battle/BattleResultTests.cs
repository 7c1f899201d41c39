/*
 * Plays the result popup after a won battle and checks that it ends with the same figures whether
 * it runs through or is cut short by a tap. The constructor fills the tables and prepares one
 * server answer, which a test may change before it calls Open. Open joins that answer with the
 * state before the battle, and the popup counts from one to the other. AssertWhole holds the end
 * state the tests share, and finished counts how often the controller reported the end.
 */
using Engine;
using CommitResult = Tessin.QuestStageTransactionService.TransactionCommitResult;

namespace Tessin.Tests;

public class BattleResultTests : CardTest
{
    /// <summary>
    /// Experience at which each love level begins: level 1 at 0, level 2 at 300, level 3 at 600,
    /// level 4 at 610. Level 4 is the last, so nothing lies beyond it to fill towards.
    /// </summary>
    static readonly long[] loveLevels = [0, 300, 600, 610];

    readonly ResultUIController results;
    readonly QuestStageTransactionCommitAPIFormat answer;
    int finished;

    /// <summary>
    /// Searched anew at each use; null before Open has been called.
    /// </summary>
    BattleResultPopupWindow Window => SceneObject.FindFirst<BattleResultPopupWindow>()!;

    public BattleResultTests()
    {
        // The category decides what is shown: with "Event" there are a clear rank and points, with
        // "Normal" neither.
        Fill<Quests, Quest>(new Quest { Id = 1, Category = "Event", PlayableOpenTime = Clock.Now, PlayableCloseTime = Clock.Now });
        Fill<QuestStages, QuestStage>(new QuestStage { Id = 7, QuestId = 1, Title = "見張り台", PlayableOpenTime = Clock.Now });
        // Rank 2 begins at 120. The player goes from 60 to 180 and so rises by one rank on the
        // way.
        Fill<PlayerRanks, PlayerRank>([.. new long[] { 0, 120, 1000 }.Select((exp, i) => new PlayerRank { Id = i + 1, Rank = i + 1, Exp = exp })]);
        Fill<CharacterLoveLevels, CharacterLoveLevel>([.. loveLevels.Select((exp, i) => new CharacterLoveLevel { Id = i + 1, Level = i + 1, Exp = exp })]);
        Bundle("personal/characters/0000000001", b => b.AddTexture("BustupImage", Png()));
        Resources.Register("Textures/Items/9", () => Skins.Badge);
        first.GotTime = Clock.Now;
        Fill<UserCharacterCards, UserCharacterCard>(first);
        Fill<Items, Item>(new Item { Id = 9 });
        // The gold is odd and lies between 2^33 and 2^34, where a float moves in steps of 1024, so
        // counting up in floats would end on a wrong number. The second reward is a card that was
        // converted into item 9.
        answer = new()
        {
            user = new() { Rank = 2, Exp = 180 }, memberUserCharacters = [Love(3, 605)], gold = 16_777_217_001, questPoint = 320, completeRank = "S", progress = new() { QuestStageId = 7 },
            dropRewards = [new() { Reward = new() { RewardKind = "Gold", RewardCount = 3 } }, new() { Reward = new() { RewardKind = "CharacterCard", RewardId = 1 }, ConvertedItemId = 9 }],
        };
        results = new Template("Results", _ => new SceneObject("Results").AddComponent<ResultUIController>().SceneObject).Instantiate().GetComponent<ResultUIController>()!;
        results.resultPopupWindowTemplate = BattleResultPopupWindow.Template;
        results.OnFinishQuestRewardPopupEvent.Add(() => finished++);
    }

    static UserCharacter Love(int level, long exp) => new() { Id = 1, CharacterId = 1, LoveLevel = level, LoveExp = exp };

    /// <summary>
    /// Unless told otherwise the heroine starts at level 1 with 150 and ends at level 3 with 605,
    /// passing the thresholds 300 and 600 in one go.
    /// </summary>
    void Open(UserCharacter? before = null)
    {
        // The second frame of the team is empty.
        List<UserTeamMember> team = [new(), new() { MainUserCharacterCardId = 11 }];
        var request = new QuestStageTransactionService.TransactionStartRequest(new(), team, new None<OtherUser>(), new None<Users.Relationship.Type>());
        results.OpenQuestResultPopup(new CommitResult(new() { Rank = 1, Exp = 60 }, [before ?? Love(1, 150)], request, answer));
    }

    /// <summary>
    /// The level is a parameter because the love tests change the heroine's outcome; the other
    /// figures come from the constructor's answer.
    /// </summary>
    void AssertWhole(string level = "3")
    {
        var heroine = Window.battleResultCharacterInfoControllerList[0];
        Assert.Equal(("16777217001", "320", "2", level),
            (Window.treasureCoinText.Text, Window.treasureClearPointText.Text, Window.playerRankInfoController.afterRankText.Text, heroine.loveLevel.Text));
        // Two rewards fill the first two places with one cell each; the third place must stay
        // empty.
        Assert.Equal([1, 1, 0], Window.battleResultRewardIconControllerList.Take(3).Select(icon => icon.GetComponentsInChildren<ItemCellBaseController>().Count()));
        // The converted card appears as an item cell. Its reward gives no count, and one is shown.
        Assert.Equal("×1", Window.battleResultRewardIconControllerList[1].GetComponentInChildren<ItemCellController>()!.numberValue.Text);
        Assert.Equal("S", Window.battleResultClearRankController.GetComponentsInChildren<Label>().First().Text);
    }

    [Theory, InlineData(1, "StageSelectButton"), InlineData(2, "OneMorePlayButton")]
    public void After_the_first_win_the_way_on_is_the_bright_one(int wins, string bright)
    {
        // Has to be set before Open, which hands the answer to the popup. One win makes the stage
        // selection bright, two make playing again bright.
        answer.progress.CompletedCount = wins;
        Open();
        Assert.Same(Look.Primary.Face, Window.buttons.Transform.FindDeep(bright)!.GetComponent<Button>()!.TargetImage!.Sprite);
    }

    [Fact]
    public void The_result_is_told_to_its_end_and_closed_by_a_tap()
    {
        Open();
        Run(12);
        AssertWhole();
        // Six steps must be logged: a skipped or repeated one changes the count.
        Assert.Equal(6, CountLogged("Step:"));
        var (again, button) = (0, Window.buttons.Transform.FindDeep("OneMorePlayButton")!.GetComponent<Button>()!);
        results.OnTransitionOneMorePlayEvent.Add(() => again++);
        // The tap lands on the button's place, but the screen button still takes it: the result is
        // finished and again stays 0.
        Tap(button);
        Assert.Equal((1, false), (finished, Window.screenButtonObject.Active));
        Window.SetActiveButtons();
        // The second one of a double tap.
        Run(0.3f);
        Input.Press(MiddleOf(button));
        Frames(1);
        Input.Release();
        Frames(1);
        Assert.Equal(0, again);
        // The press 0.3 seconds after the buttons came up was ignored; this later one counts.
        Tap(button);
        Assert.Equal(1, again);
    }

    /// <summary>In every stage of it.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.6f)]
    [InlineData(1.2f)]
    [InlineData(2.4f)]
    [InlineData(3.2f)]
    [InlineData(3.9f)]
    [InlineData(4.6f)]
    [InlineData(5.2f)]
    public void One_tap_brings_all_of_it_at_any_time(float after)
    {
        Open();
        Run(after);
        Window.OnClickScreenButton();
        // A tap in the first half second gets more time to take effect than a later one.
        Run(after < 0.5f ? 0.7f : 0.2f);
        AssertWhole();
        // Whatever was still running when the tap came must not overwrite the final figures
        // afterwards.
        Run(2);
        AssertWhole();
        // The first tap completes the display, the second ends it, and the end is told once.
        Window.OnClickScreenButton();
        Assert.Equal(1, finished);
        Assert.DoesNotContain(Logged, e => e.Kind is not (LogKind.Info or LogKind.Warning));
    }

    /// <summary>
    /// The first case starts and stays beyond the last threshold, the second crosses 610 into the
    /// last level, and the third gains nothing.
    /// </summary>
    [Theory]
    [InlineData(4, 700, 4, 5000, "4")]
    [InlineData(3, 605, 4, 900, "4")]
    [InlineData(2, 300, 2, 300, "2")]
    public void Every_heart_fills_to_its_end(int level, long exp, int newLevel, long newExp, string shown)
    {
        answer.memberUserCharacters = [Love(newLevel, newExp)];
        Open(Love(level, exp));
        Run(12);
        AssertWhole(shown);
        // At the last level the heart stays full. At level 2 with 300 the share is (300 - 300) /
        // (600 - 300) = 0.
        Assert.Equal(shown == "4" ? 1 : 0, Window.battleResultCharacterInfoControllerList[0].loveExpSlider.Share);
    }

    [Fact]
    public void Other_quests_give_neither_rank_nor_points()
    {
        // Must come before Open, so that the popup finds the quest under its new category.
        Fill<Quests, Quest>(new Quest { Id = 1, Category = "Normal", PlayableOpenTime = Clock.Now, PlayableCloseTime = Clock.Now });
        Open();
        Run(10);
        Assert.Equal((false, false, "16777217001"), (Window.battleResultClearRankController.SceneObject.Active, Window.treasureClearPoint.Active, Window.treasureCoinText.Text));
        // The display has already run to its end, so a single tap finishes it.
        Window.OnClickScreenButton();
        Assert.Equal(1, finished);
    }
}
