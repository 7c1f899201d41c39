/*
 * Goes through team and growth screens as a player does, then compares the outcome with the rows
 * in the server's database. The ids of cards and goods are read from the first cell of the list on
 * show before they are tapped, because the checks need them once the lists have changed. OnServer,
 * Celebrate and Listen carry the steps that the tests share. The last test also changes the
 * player's rows on the server, so that the guide starts at the right point.
 */
using Engine;
using Tessin.Server;
using Category = Tessin.TeamEditConst.Category;

namespace Tessin.PlayTests;

/// <summary>Teams, and cards that grow, on the real server.</summary>
public class TeamEditTests : PlayTest
{
    /// <summary>
    /// Takes the first cell, whatever the order of the list; the strengthening test finds its
    /// weakest card here. The list must be on show and filled, or this throws.
    /// </summary>
    static UserCharacterCard Best => SceneObject.FindFirst<TeamEditCommonSnapListController>()!.Cells[0].UserCharacterCard!;

    /// <summary>
    /// Several of these lists can exist at once, so only one that is active in the hierarchy is
    /// asked.
    /// </summary>
    static long FirstGoods => SceneObject.FindAll<TeamEditAccessoryListController>().First(list => list.SceneObject.ActiveInHierarchy).Cells[0].UserAccessory!.Id;

    /// <summary>What the server knows.</summary>
    T? OnServer<T>(long id) where T : KeyedEntity, new()
    {
        // Opens the server's own file for a single query and closes it again. A missing row comes
        // back as null, which the sale relies on.
        using var db = new Database(Path.Combine(Data, "server.db"), plain: true);
        return db.First<T>("Id = ?", id);
    }

    [DrawnFact]
    public void A_team_is_set_up_by_hand() => PlayAt("QuestTop", player =>
    {
        player.Tap("編成");
        player.Enter("TeamEdit");
        player.Tap("RightButton");
        player.Read("チーム2");
        // Cards come up under the finger, and the second tap takes none of them.
        var main = SceneObject.FindAll<TeamEditFormationDetailFrameController>().First(frame => frame.FrameType == TeamEditConst.FrameType.Supporter).frame.SnapFrameSets[0].Button;
        player.Until(() => Player.Reachable(control => control == main).Any(), "The last member's place");
        player.Hurry(Player.MiddleOf(main), 2, 0.4f);
        player.Read("はずす");
        // An id of 0 is an empty place: the second tap has fallen on the picker without choosing a
        // card.
        Assert.Equal(0, SceneObject.FindFirst<TeamEditFormationSnapSelectController>()!.CurrentTeamMember.MainUserCharacterCardId);
        // Noted before the tap on the face, which leaves the picker.
        var card = Best.Id;
        player.Tap("Face");
        player.Shoot("team-picker");
        player.Tap("もどる");
        player.Read("チーム2");
        player.Shoot("team-edited");
        using var db = new Database(Path.Combine(Data, "server.db"), plain: true);
        // No button for saving was tapped, so choosing the card and going back must be enough.
        // Exactly one place in team 2 may hold it.
        Assert.Single(db.Where<UserTeamMember>("TeamNo = 2 AND MainUserCharacterCardId = ?", card));
        // The game's own options must remember the team that was turned to.
        Assert.Equal(2, ApplicationComponentManager.Get<UserOptions>().Get().selectTeamNo);
    });

    [DrawnFact]
    public void Goods_are_worn_raised_and_sold() => PlayAt("TeamEdit", player =>
    {
        player.Tap("グッズ");
        player.Tap("Slot");
        player.Read("はずす");
        // The weakest comes first.
        player.Tap("Ground");
        // Kept from before the growth, so the check at the end asks for the same goods whatever
        // the list shows by then.
        var worn = FirstGoods;
        var heroine = ApplicationComponentManager.Get<UserCharacters>().FindByCharacterId(1).Get().Id;
        player.Tap("強化");
        player.Shoot("goods-growth");
        player.Tap("LumpSumButton");
        player.Read("強化成功！");
        player.Shoot("goods-growing", 60);
        player.Tap("閉じる");
        player.Shoot("goods-picker");
        player.Tap("決定");
        player.Read("すべてはずす");
        player.Shoot("goods-heroines");
        // Checks both results at once: the goods have reached level 10, and character 1 wears them
        // in the first slot.
        Assert.Equal((10, worn), (OnServer<UserAccessory>(worn)!.Level, OnServer<UserCharacter>(heroine)!.UserAccessoryId1));

        player.Tap("グッズ売却");
        player.Read("売却額");
        // The second tap of two doesn't meet the way home, which comes up there.
        player.Until(() => player.CanTap("もどる"), "The way back");
        player.Run(10);
        // The place is fixed before the taps, so the second lands on the same spot although the
        // screen has changed. Had it met the way home, the next tap would find no sale button.
        var back = Player.Reachable(control => control.SceneObject.Name == "BackButton").First().At;
        player.Hurry(back, 2, 0.4f);
        player.Tap("グッズ売却");
        player.Read("売却額");
        // After the sale only this id is left to ask with.
        var sold = FirstGoods;
        player.Tap("Ground");
        player.Shoot("goods-sale");
        player.Tap("SellButton");
        player.Shoot("goods-sale-confirm");
        player.Tap("はい");
        player.Read("売却しました");
        Assert.Null(OnServer<UserAccessory>(sold));
    });

    [DrawnFact]
    public void Cards_are_strengthened_evolved_and_awakened() => PlayAt("TeamEdit", player =>
    {
        player.Tap("強化");
        player.Read("強化するスナップ");
        var weakest = Best.Id;
        player.Tap("Face");
        player.Tap("最大");
        player.Shoot("growth-strengthen");
        player.Tap("強化する");
        player.Tap("はい");
        // Ends back at the card, so the skills can follow without choosing it again.
        Celebrate(player, "強化大成功！", "growth-strengthened");
        // She may go on at once, with her skills: the finger needn't wait for what it has called back.
        player.Until(() => player.CanTap("スキル"), "The same card");
        player.Run(8);
        // Hurry takes a point and not a name, so the button is found by its label first.
        player.Hurry(Player.Reachable(control => control.GetComponentInChildren<Label>()?.Text == "スキル").First().At, 1, 0.3f);
        player.Tap("最大");
        player.Tap("強化する");
        player.Tap("はい");
        Celebrate(player, "強化大成功！", "growth-skilled");
        player.Tap("閉じる");
        // The pattern is false for null too, so a missing card fails here like one that hasn't
        // grown.
        Assert.True(OnServer<UserCharacterCard>(weakest) is { Level: > 10, SkillLevel1: 5, SkillLevel2: 5 });

        // Both kinds share one path. The word is the tab, the start of the prompt and the cheer:
        // 進化 gives 進化するスナップ and 進化！. Awakening alone needs 使う and a confirmation.
        foreach (var (category, word) in ((Category, string)[])[(Category.Evolve, "進化"), (Category.Awake, "覚醒")])
        {
            player.Tap(word);
            player.Read(word + "するスナップ");
            // Read anew in each round, as the two lists needn't begin with the same card.
            var best = Best.Id;
            player.Tap("Face");
            player.Read("消費");
            if (category == Category.Awake) player.Tap("使う");
            player.Shoot("growth-" + category);
            player.Tap("OkButton");
            if (category == Category.Awake) player.Tap("はい");
            Celebrate(player, word + "！", $"growth-{category}d");
            player.Tap("閉じる");
            Assert.Equal(1, category == Category.Evolve ? OnServer<UserCharacterCard>(best)!.EvolutionStep : OnServer<UserCharacterCard>(best)!.AwakeningStep);
        }
    });

    /// <summary>
    /// Waits for the call to tap before touching the screen. A tap during the show would only skip
    /// it, as the guide's test does, and a second one would be needed to close it.
    /// </summary>
    static void Celebrate(Player player, string word, string picture)
    {
        player.Read(word);
        player.Read("タップしてつづける");
        player.Shoot(picture);
        player.Tap("Screen");
    }

    [DrawnFact]
    public void The_guide_leads_to_the_first_team_and_the_first_stronger_card() => PlayAt("TeamEdit", player =>
    {
        Listen(player, "ここは、あたしが");
        // While the guide speaks, the ways to other teams and to the quests are shut.
        Assert.False(player.CanTap("RightButton") || player.CanTap("クエスト"));
        player.Tap("おまかせ");
        player.Tap("編成する");
        Listen(player, "いいじゃん");
        player.Tap("強化");
        Listen(player, "スナップは、フィルム");
        player.Tap("Face");
        player.Tap("MoreButton");
        player.Tap("強化する");
        player.Tap("はい");
        // Skipped, and closed.
        player.Tap("Screen");
        player.Shoot("growth-cut-short");
        player.Tap("Screen");
        Listen(player, "お見事");
        player.Enter("Home");
        player.Tap("クエスト");
        player.Enter("QuestTop");
    }, call =>
    {
        // The row must exist already. Its check point is moved to the finished gacha, so the guide
        // goes on with the team instead of the steps before it.
        var status = call.Db.First<UserTutorialStatus>("UserId = ? AND TutorialKind = ?", call.Player.Id, "Starter")!;
        status.CheckPoint = nameof(UserTutorialStatuses.CheckPoint.Type.GachaFinished);
        call.Db.Update(status);
        // Newcomers have small films only.
        foreach (var item in call.Mine<UserItem>().Where(item => item.ItemId is 10002 or 10003))
        {
            item.ItemCount = 0;
            call.Db.Update(item);
        }
    });

    /// <summary>
    /// Returns as soon as NextButton can't be tapped, which leaves the screen free for the step the
    /// guide has asked for.
    /// </summary>
    static void Listen(Player player, string words)
    {
        player.Read(words);
        while (player.CanTap("NextButton")) player.Tap("NextButton");
    }
}
