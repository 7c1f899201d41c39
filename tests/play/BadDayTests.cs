/*
 * Plays the game through a Relay that spoils the traffic with its server, and checks what the
 * player is told and what is left afterwards. The first test breaks one step after another on the
 * way from the title and must each time come back to a title that works. The second loses the
 * answers to a draw and to the start of a battle, ends the game, and expects both to be taken up
 * in later starts without being paid or begun again. The relay outlives each Play, and its Step
 * and Fault are set before the action they are meant for.
 */
using Engine;
using Tessin.Server;
using Tessin.Show;

namespace Tessin.PlayTests;

/// <summary>What can go wrong between the game and its server, at each step from the title to the first screen.</summary>
public class BadDayTests : PlayTest
{
    const string login = "/token", packs = "/characters/pack", list = "/dlresources", assets = "/assets", pages = "/web";

    /// <summary>
    /// Its five entries also set the length of each step's block in the cases below, so the index
    /// there depends on their count.
    /// </summary>
    static readonly Dictionary<Fault, string> told = new()
    {
        [Fault.Stopped] = "通信エラーが発生しました。", [Fault.Error] = "通信エラーが発生しました。code: 500", [Fault.Maintenance] = "お店の模様がえをしています。",
        [Fault.Rubbish] = "通信エラーが発生しました。", [Fault.OldVersion] = "アプリが更新されています。",
    };

    /// <summary>
    /// First come the faults of signing up, then 50 rounds from the title with one account, and at
    /// last slow answers, which must lead on to the story without an error.
    /// </summary>
    [DrawnFact]
    public void It_is_told_and_leads_back_to_a_title_that_works_fifty_times_in_a_row()
    {
        using var relay = new Relay(World, Data);
        Play(player =>
        {
            player.Enter("Title");
            foreach (var fault in told.Keys)
            {
                (relay.Step, relay.Fault) = ("/users", fault);
                player.SignUp("みお");
                if (fault == Fault.OldVersion)
                {
                    // Refusals of the name stay with the question for it.
                    player.Read("もう一度お試しください。");
                    player.Tap("OkButton");
                    player.Tap("CancelButton");
                }
                else LeaveError(told[fault]);
            }
            (relay.Step, relay.Fault) = (list, Fault.Stopped);
            // This sign-up gets past /users and fails only at the list. From here on PressButton
            // is enough and no name is asked for.
            player.SignUp("みお");
            LeaveError(told[Fault.Stopped]);

            // Without a list of files there is no download yet that could be taken up; so those come first.
            (string Step, Fault Fault, string Words)[] cases =
            [
                .. from step in (string[])[list, login, packs] from fault in told select (step, fault.Key, fault.Value),
                (assets, Fault.Stopped, "通信エラーが発生しました。"), (assets, Fault.Error, "エラーが発生しました。"), (assets, Fault.Maintenance, told[Fault.Maintenance]),
                (assets, Fault.Rubbish, "通信エラーが発生しました。"), (assets, Fault.OldVersion, "エラーが発生しました。"),
                (pages, Fault.Stopped, told[Fault.Stopped]), (pages, Fault.Error, told[Fault.Error]), (pages, Fault.Maintenance, told[Fault.Maintenance]),
                (pages, Fault.OldVersion, told[Fault.OldVersion]),
            ];
            for (var i = 0; i < 50; i++)
            {
                // There are 24 cases, the first five for the list. Rounds 0 to 23 take each once;
                // later ones go round the other 19, so round 24 takes case 5 + 24 % 19 = 10, and
                // the list's never come again.
                var (step, fault, words) = cases[i < cases.Length ? i : told.Count + i % (cases.Length - told.Count)];
                (relay.Step, relay.Fault) = (step, fault);
                // The web pages aren't on the way into the game, so they are reached through the
                // help instead.
                if (step == pages)
                {
                    player.Tap("お問い合わせ");
                    player.Tap("ヘルプを見る");
                }
                else player.Tap("PressButton");
                // Files are fetched only after the player has agreed to the download, so the fault
                // can't show before that.
                if (step == assets)
                {
                    player.Read("ダウンロードサイズ");
                    player.Tap("はい");
                }
                if (i == 0) player.Shoot("error");
                LeaveError(words);
            }
            Assert.All(Opened, page => Assert.Equal("https://example.com/news", page.AbsoluteUri));
            // Needed beside the line above, which would also pass if no page had been opened at
            // all.
            Assert.NotEmpty(Opened);

            // Answers that only take their time are waited for.
            (relay.Step, relay.Fault) = ("", Fault.Slow);
            player.Tap("PressButton");
            player.Tap("はい");
            player.Enter("Story");

            // Leaves the title ready for the next round. Game time must stand still while the
            // error is shown, and the wait asks for both the words gone and the button usable, or
            // the next tap could come too early.
            void LeaveError(string words)
            {
                player.Read(words);
                Assert.Equal(0, Time.Scale);
                player.Tap("OkButton");
                player.Until(() => !Player.Sees(words) && player.CanTap("PressButton"), "A fresh title");
            }
        }, relay.Address);
    }

    /// <summary>
    /// One game is ended with two requests unanswered, and two more starts follow on the same data
    /// and server.
    /// </summary>
    [DrawnFact]
    public void What_was_paid_for_when_the_game_ended_goes_on_after_the_next_starts()
    {
        KeptPlayer.MoveInto(Data);
        using var relay = new Relay(World, Data);
        var coins = 0L;
        Play(player =>
        {
            KeptPlayer.LogIn();
            // Taken before the draw, as the measure for what it costs in the end.
            coins = UserDataManager.Instance.CurrentUser.Wallet.AnyCoin;
            var (draws, stages) = (ApplicationComponentManager.Get<GachaService>(), ApplicationComponentManager.Get<QuestStageTransactionService>());
            GachaListAPIFormat? list = null;
            draws.LoadGachaList(answer => list = answer, true);
            player.Until(() => list != null, "The draws");
            (relay.Step, relay.Fault) = ("", Fault.Unheard);
            var draw = list!.gachaRelatedInfos[0];
            draws.ExecuteGacha(draw.gachaInfo.Id, draw.gachaDealInfos.Find(deal => deal.drawCount == 10)!.id, list.displayTime, _ => { });
            // The offer to retry shows that the draw's answer is missing; only then is the battle
            // started.
            player.Read("リトライします");
            stages.Start(new(ApplicationComponentManager.Get<QuestStages>().FindById(1002).Get(), ApplicationComponentManager.Get<UserTeamMembers>().FindByTeamNo(1),
                new None<OtherUser>(), new None<Users.Relationship.Type>()), () => { });
            // The game never hears of its battle, so the server's table is asked. Ending earlier
            // could leave nothing to go on with.
            player.Until(() => Battles == 1, "The battle");
        }, relay.Address);
        // Answers come through again for both starts below.
        relay.Fault = Fault.None;

        // The first start goes on with the battle and is ended inside it, so the second is offered
        // it once more, declines, and then finds the draw still open.
        GoOn("途中のバトルがあります", "はい", "Battle");
        GoOn("途中のバトルがあります", "いいえ", "Title", "撮影の途中で終わっていました", "はい", "GachaDirection");
        // One battle and 50 coins less: neither the retries nor the two starts have begun or
        // charged anything a second time.
        Assert.Equal((1, coins - 50), (Battles, OnServer(db => db.First<Server.Player>("NOT IsMadeUp")!.AnyCoin)));

        // Steps come in threes: the words to read, the button to tap and the scene that must
        // follow.
        void GoOn(params string[] steps) => Play(player =>
        {
            player.Enter("Title");
            player.Tap("PressButton");
            foreach (var step in steps.Chunk(3))
            {
                player.Read(step[0]);
                player.Shoot("goes-on-" + step[2]);
                player.Tap(step[1]);
                player.Enter(step[2]);
            }
        }, relay.Address);
    }

    /// <summary>
    /// "1" is a condition that holds for every row, so all battles on the server are counted.
    /// </summary>
    long Battles => OnServer(db => db.Count<Server.Battle>("1"));
}
