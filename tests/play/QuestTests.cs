/*
 * Plays the quest screens through real taps, from choosing a chapter, labyrinth or event to the
 * battle and back to the list of stages. A test gives PlayAt a screen, a script of taps and, where
 * needed, a function that prepares the player's rows in the database. The scripts share helpers
 * that belong together: Choose opens a stage, AwaitHelper finds a supporter, SetOut starts the
 * battle, and Win, which expects the automatic mode SetOut has switched on, waits for its end.
 * Follow does the same kind of tapping while a guide is talking.
 */
using Engine;
using Tessin.Server;

namespace Tessin.PlayTests;

/// <summary>From the town's map to a battle and back, tap by tap.</summary>
public class QuestTests : PlayTest
{
    static T Table<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    [DrawnFact]
    public void The_end_of_a_chapter_is_won_with_a_friend_and_opens_the_next_one()
    {
        PlayAt("QuestTop", player =>
        {
            player.Shoot("quest-town");
            player.Tap("メインクエスト");
            player.Enter("QuestSelect");
            player.Shoot("quest-chapters");
            player.Tap("第一章");
            player.Enter("QuestStageSelect");
            player.Shoot("quest-stages");
            player.Tap("InfoButton");
            player.Read("ひるねコケモリ");
            player.Shoot("quest-info");
            player.Tap("出撃準備へ");
            player.Enter("QuestTeamSupporterSelect");
            player.Shoot("quest-team");
            player.Tap("サポーター選択");
            var helper = AwaitHelper(player);
            player.Shoot("quest-supporters");
            player.Touch(helper.PlateButton);
            player.Tap("グッズ");
            player.Shoot("quest-goods");
            // With the goods shown, neither the automatic choice nor a slot may react to a tap.
            // The script has to go back to the skills before it sets out.
            Assert.False(player.CanTap("AutoButton") || player.CanTap("Slot"));
            player.Tap("スキル");
            player.Shoot("quest-sortie");
            SetOut(player);
            // The request that started the battle is checked, not the picture: it must hold the
            // first three members of the player's own team 1 and then the supporter's member, four
            // ids in exactly this order.
            var members = SceneComponentManager.Get<PublishedQuestStageTransactions>().LoadOrException().StartRequest!.TeamMembers;
            Assert.Equal([.. Table<UserTeamMembers>().FindByTeamNo(1).Take(3).Select(member => member.Id), helper.OtherUser.UserTeamMember.Id], members.Select(member => member.Id));

            Win(player);
            // The chapter is over once its closing scene has been read.
            Choose(player, 6);
            player.Enter("Story");
            player.Tap("スキップ");
            player.Read("×10");
            player.Tap("閉じる");
            player.Read("ふつうの撮影券×1");
            player.Tap("閉じる");
            player.Enter("QuestStageSelect");
            // The two announcements come one after the other, so the first must be closed before
            // the second can be read.
            player.Read("時計塔は三時に眠る　第二章\n難易度「初級」が解放されました！");
            player.Shoot("quest-opened");
            player.Tap("閉じる");
            player.Read("難易度「上級」が解放されました！");
            player.Tap("閉じる");
            player.Tap("もどる");
            player.Enter("QuestSelect");
            player.Tap("第二章");
            player.Enter("QuestStageSelect");
        }, call =>
        {
            Forget(call);
            // Priorities 1 to 4 of the first chapter count as completed once, so one battle and
            // then the stage with priority 6 are what is left of it. Stage ids can serve as row
            // ids because Forget has just emptied the table.
            foreach (var stage in call.Master.All<QuestStage>().Where(stage => stage is { QuestId: 1, Level: 1, Priority: < 5 }))
                call.Db.Insert(new UserQuestStageProgress
                {
                    Id = stage.Id, UserId = call.Player.Id, QuestId = 1, Level = 1, Priority = stage.Priority,
                    QuestStageId = stage.Id, StartedCount = 1, CompletedCount = 1
                });
            Strengthen(call);
        });
    }

    [DrawnFact]
    public void Taps_that_go_on_while_a_screen_comes_lead_no_farther() => PlayAt("QuestEventDescription", player =>
    {
        // The place is worked out once, while the button is there. The taps below go on hitting
        // the same spot after the button has gone, and land on whatever the next screen shows
        // there.
        var way = Player.MiddleOf(SceneObject.FindAll<Button>().First(button => button.GetComponentsInChildren<Label>().Any(label => label.Text == "ステージへ")));
        // Taps go on during the whole transition, but are counted only when the old screen has
        // gone and the fade is over. The new screen thus gets eight taps of its own, however long
        // it took to come.
        for (var seen = 0; seen < 8; seen += Scenes.Current.Name == "QuestEventDescription" || OverlayUIManager.Instance.F.Fade.IsFadeOut ? 0 : 1) player.Hurry(way, 1, 0.2f);
        // A change of screen begun by one of the last taps needs time to show before the name is
        // compared.
        player.Run(60);
        Assert.Equal("QuestStageSelect", Scenes.Current.Name);
    });

    [DrawnFact]
    public void Two_thumbs_in_turns_choose_a_supporter_but_begin_no_battle() => PlayAt("QuestTeamSupporterSelect", player =>
    {
        // Both pages have their way on in the same place.
        var way = Player.MiddleOf(SceneObject.FindAll<Button>().First(button => button.SceneObject.Name == "SupporterSelectButton"));
        player.Tap("サポーター選択");
        // Both places are fixed before the loop, so the taps keep alternating between them even
        // when a page or a popup covers what was there.
        var helper = Player.MiddleOf(AwaitHelper(player).PlateButton);
        for (var turns = 0; turns < 8; turns++)
        {
            player.Hurry(helper, 1, 0.25f);
            player.Hurry(way, 1, 0.25f);
        }
        // After sixteen taps the confirmation must still be waiting. SetOut then needs its button,
        // which would be gone if one of the taps had already begun the battle.
        player.Read("出撃確認");
        SetOut(player);
    });

    [DrawnFact]
    public void Labyrinths_and_events_are_read_about_fought_and_counted() => PlayAt("QuestTop", player =>
    {
        // A finger on its name means it too, although that hangs out of the picture.
        var name = SceneObject.FindAll<Label>().Single(label => label.Text == "ラビリンス").Rect;
        // The point lies halfway across the label and a fifth of its height above the lower edge.
        // For a label of 200 by 50 with its corner at (0, 0) that is (100, 10).
        player.Touch(name.ToWorld(new(name.LowerLeft.X + name.Size.X / 2, name.LowerLeft.Y + name.Size.Y / 5, 0)));
        player.Enter("QuestEventDescription");
        player.Tap("書庫へ");
        player.Enter("QuestStageSelect");
        // Nobody helps there. The same stage is only a tap away.
        Fight(1);
        player.Tap("もどる");
        player.Enter("QuestTop");

        player.Tap("イベント");
        player.Tap(OpenEvent.SubTitle);
        player.Enter("QuestEventDescription");
        player.Tap("ステージへ");
        player.Enter("QuestStageSelect");
        player.Tap("ストーリー");
        player.Enter("Story");
        player.Tap("スキップ");
        player.Tap("閉じる");
        player.Enter("QuestStageSelect");
        Fight(2, () =>
        {
            player.Tap("サポーター選択");
            player.Touch(AwaitHelper(player).PlateButton);
        });

        // Expects the list of stages with no points yet and ends on the same list with some.
        // Without a prepare step no supporter is chosen, and that case also tries the way back
        // through another sortie.
        void Fight(int priority, Action? prepare = null)
        {
            player.Read("累計Pt：0");
            player.Shoot($"quest-points-{priority}");
            // The list shows the furthest stage that is open.
            Choose(player, priority);
            player.Enter("QuestTeamSupporterSelect");
            prepare?.Invoke();
            SetOut(player);
            Win(player, again: prepare == null);
            // The total arrives some time after the list does, so this waits for one that is no
            // longer zero. The amount itself is left open.
            player.Until(() => Player.Words.Any(words => words.StartsWith("累計Pt：") && words != "累計Pt：0"), "Points");
        }
    }, call =>
    {
        // Without progress the points begin at zero, which is what Fight reads first.
        Forget(call);
        Strengthen(call);
    });

    [DrawnFact]
    public void The_guide_leads_to_the_first_battle_also_when_it_was_broken_off()
    {
        // The first run ends in the middle of the guide, after the story has been read and before
        // any battle.
        PlayAt("QuestTop", player =>
        {
            player.Read("店長、事件だって");
            player.Shoot("quest-guide");
            Follow(player, "メインクエスト", "QuestSelect");
            Follow(player, "第一章", "QuestStageSelect");
            Follow(player, "ストーリー", "Story");
            player.Tap("スキップ");
            player.Tap("閉じる");
            player.Enter("QuestStageSelect");
            player.Shoot("quest-guide-stage");
        }, call =>
        {
            Forget(call);
            BeginGuide(call);
        });
        // This run prepares nothing and begins at the title, so the guide has to go on from what
        // the first run left behind. The story is not asked for again; the next step is already
        // the battle's stage.
        Play(player =>
        {
            player.Enter("Title");
            player.Tap("PressButton");
            // The day's bonuses come first.
            Follow(player, "QuestButton", "QuestTop");
            Follow(player, "メインクエスト", "QuestSelect");
            Follow(player, "第一章", "QuestStageSelect");
            Follow(player, "x 5", "QuestTeamSupporterSelect");
            player.Read("ひとりで行くなよ");
            Follow(player, "サポーター選択", "QuestTeamSupporterSelect");
            player.Touch(AwaitHelper(player).PlateButton);
            player.Shoot("quest-guide-sortie");
            Follow(player, "出撃！", "Battle");
        });
    }

    [DrawnFact]
    public void The_guide_lets_go_of_players_whose_team_has_no_leader() => PlayAt("QuestTeamSupporterSelect", player =>
    {
        Follow(player, "サポーター選択", "QuestTeamSupporterSelect");
        player.Read("リーダーをセットしてください。");
        player.Tap("はい");
        player.Tap("もどる");
        player.Enter("QuestStageSelect");
    }, call =>
    {
        Forget(call);
        BeginGuide(call);
        // Every member of this player's teams loses the main card, so the guide meets a team
        // without a leader. The way back must then be free, although the guide has not been
        // finished.
        call.Db.Execute("UPDATE UserTeamMember SET MainUserCharacterCardId = 0 WHERE UserId = ?", call.Player.Id);
    });

    static void BeginGuide(PlayerCall call)
    {
        // The player must already have a status for this guide, since it is changed here and not
        // created.
        var status = call.Mine<UserTutorialStatus>().Find(status => status.TutorialKindType == UserTutorialStatuses.Kind.Type.MainQuest)!;
        status.CheckPoint = "Start";
        call.Db.Update(status);
    }

    /// <summary>
    /// Single fails when no cell or more than one has this priority, so the list of stages must be
    /// on the screen and show the stage.
    /// </summary>
    static void Choose(Player player, int priority) =>
        player.Touch(SceneObject.FindAll<QuestStageCellBaseController>().Single(cell => cell.questStage.Priority == priority).cellButton);

    static void SetOut(Player player)
    {
        // Both options are set before the battle is entered, so that it fights by itself at speed
        // 3. Win does nothing but clear away what is shown.
        Table<UserOptions>().ChangeBattleAutoMode(true);
        Table<UserOptions>().ChangeBattleSpeed(3);
        player.Tap("出撃！");
        player.Enter("Battle");
    }

    /// <summary>Waits for the victory, and goes back to the stages.</summary>
    static void Win(Player player, bool again = false)
    {
        // The button that leads back to the stages marks the end of the battle. Until it can be
        // tapped, the first of the three others that can be is tapped, and a frame passes when
        // there is none. The refusal comes last, so it is used only when nothing else can be
        // tapped.
        while (!player.CanTap("ステージ選択"))
            if (((string[])["ScreenButton", "閉じる", "いいえ"]).FirstOrDefault(player.CanTap) is { } way) player.Tap(way);
            else player.Frame();
        if (again)
        {
            // Another sortie leads to the team's page rather than straight into a battle, so one
            // step back reaches the stages.
            player.Tap("もう一度出撃");
            player.Enter("QuestTeamSupporterSelect");
            player.Tap("もどる");
        }
        else player.Tap("ステージ選択");
        player.Enter("QuestStageSelect");
    }

    /// <summary>A strong team needs no patience.</summary>
    static void Strengthen(PlayerCall call)
    {
        // Raises every card the player owns, so it does not matter which of them are in the team.
        foreach (var card in call.Mine<UserCharacterCard>())
        {
            card.Level = 40;
            call.Db.Update(card);
        }
    }

    /// <summary>As if no stage had ever been played.</summary>
    static void Forget(PlayerCall call) => call.Db.Execute("DELETE FROM UserQuestStageProgress");

    static QuestOtherUserCellController AwaitHelper(Player player)
    {
        // The list is fetched once and looked at again in each round, as it fills while the page
        // is open. The refresh button has to be ready too, since a supporter in the list alone
        // does not show that loading is over.
        var helpers = SceneObject.FindFirst<QuestSupporterSelectController>()!.HelperControllers;
        player.Until(() => helpers.Count > 0 && player.CanTap("RefreshButton"), "Helpers");
        return helpers[0];
    }

    /// <summary>Hears out who has something to tell, and goes where it was pointed to.</summary>
    static void Follow(Player player, string way, string screen)
    {
        // The condition acts as well as asks. In each round the wanted button is looked for first;
        // only when it can't be tapped is one of the guide's or a popup's buttons pressed, and the
        // next round looks again. Asking in the other order could tap past the place the guide
        // points to.
        player.Until(() =>
        {
            if (player.CanTap(way)) return true;
            if (((string[])["NextButton", "つぎへ", "閉じる"]).FirstOrDefault(player.CanTap) is { } next) player.Tap(next);
            return false;
        }, way);
        player.Tap(way);
        player.Enter(screen);
    }
}
