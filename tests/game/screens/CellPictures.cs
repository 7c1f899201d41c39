/*
 * Builds the game's own cell controllers on a canvas in a hidden window, feeds them rows from the
 * user tables, and saves pictures of the result. The test method mounts the resources, opens the
 * window and fills the sample album before anything is drawn, since the cells depend on all three.
 * Cards, goods, skills and rewards share one canvas; the team editor then gets a fresh one. Keep
 * runs frames before each picture, and the log is checked at the very end so that it covers the
 * whole run.
 */
using Engine;
using Kind = Tessin.Rewards.Kind.Type;

namespace Tessin.Tests;

/// <summary>Draws every cell, with rows and pictures of the sample world, into `artifacts/look`.</summary>
public class CellPictures : CoreTest
{
    static T Table<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    [DrawnFact]
    public void Every_cell_shows()
    {
        // Without a ready studio the test returns here and passes without drawing anything.
        if (!Studio.IsReady) return;
        Resources.Mount(Engine.Bundle.Open(Path.Combine(Studio.World, "builtin")));
        Window.Open("Cells", hidden: true);
        Studio.Open();
        SampleAlbum.Fill(Studio.World, 40, 12);
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        Cards(ui);
        Goods(ui);
        Skills(ui);
        Rewards(ui);
        Keep("Cells");
        // Checked after Keep, because the icons get their pictures while its frames run; straight
        // after Cards they could still be missing.
        var cards = SceneObject.FindAll<SnapIconController>().ToList();
        Assert.All(cards, card => Assert.True(card.IsSetIconImage));

        cards[0].ShowDetail();
        Keep("CellDetail");
        // The enlarged view is reached by tapping the image in the detail opened above, so
        // ShowDetail has to come first.
        SceneObject.FindFirst<CharacterCardImageController>()!.OnImageTap();
        Keep("CellEnlarged");
        // The popups and the first canvas go away before Teams makes its own canvas of the same
        // name, so that nothing of the cells is left in the team pictures.
        Overlay.Popup.CloseAll();
        ui.SceneObject.Destroy();
        Teams();
        // Any entry that is neither information nor a warning fails the test, even if the pictures
        // came out.
        Assert.DoesNotContain(Logged, e => e.Kind is not (LogKind.Info or LogKind.Warning));
    }

    static void Teams()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        var teams = ui.Area().Cover().SceneObject.AddComponent<TeamEditFormationController>();
        // The load runs as a task that needs the loop to advance, so it is stepped by hand until
        // done. Initialize comes after it and can count on what was loaded.
        var load = teams.StartTask(teams.InitializeLoad());
        while (!load.Done) Loop.Step(0.05f);
        teams.Initialize(-1, TeamEditFormationDetailFrameController.Mode.Edit);
        teams.ShowTop(true);
        // Saves one picture per show type, named after the enum value, so a new value adds a
        // picture by itself.
        foreach (var kind in Enum.GetValues<TeamEditFormationDetailFrameController.ShowType>())
        {
            teams.ChangeShowType(kind);
            Keep($"Team{kind}");
        }
        // The loop above leaves the editor on the last show type, so it is set back to main skills
        // before a skill is explained.
        teams.ChangeShowType(TeamEditFormationDetailFrameController.ShowType.MainSkill);
        var member = teams.TopController.detailFrameControllers[1];
        member.ShowSkillDescriptionFloat(member.skillCellControllers[1]);
        Keep("TeamExplained");
        teams.TopController.OnClickAuto();
        Keep("TeamAuto");
    }

    static void Cards(Canvas ui)
    {
        ui.Text(Look.Name, "カード").At(36, 46);
        // Ten rows are read by index, so the sample album must hold at least ten cards.
        var cards = Table<UserCharacterCards>().FindAll();
        for (var i = 0; i < 10; i++)
        {
            // Five icons to a row: icon 7 is in column 2 of row 1, at x 32 + 2 * 207 = 446 and y
            // 114 + 226 = 340.
            var icon = SnapIconController.Template.Instantiate(ui.Transform).GetComponent<SnapIconController>()!.At(32 + i % 5 * 207, 114 + i / 5 * 226);
            icon.AutoImageLoad = true;
            icon.SetSnapData(cards[i], i);
            icon.SetImageActive(true);
            icon.UpdateInfo();
            // From here on each state is given to one or two icons by index, so that the states
            // can be seen side by side with plain icons.
            icon.Selected = i == 3;
            icon.SetActiveFilter(i is 1 or 2, i == 1 ? "使用中" : "MAX");
            // Icon 4 gets OtherMember value 0 and icon 5 gets value 1.
            icon.SetActiveTeamMember(i is 4 or 5, (SnapIconController.OtherMember)(i % 2));
            icon.SetActiveRevision(i == 6, Weapons.Category.Gun);
            icon.SetActiveAllObject(true);
        }
    }

    static void Goods(Canvas ui)
    {
        ui.Text(Look.Name, "グッズ").At(36, 564);
        var goods = Table<UserAccessories>().FindAll();
        for (var i = 0; i < 10; i++)
        {
            var cell = UserAccessoryCellController.Template.Instantiate(ui.Transform).GetComponent<UserAccessoryCellController>()!.At(32 + i % 5 * 207, 634 + i / 5 * 226);
            cell.Initialize();
            cell.SetUserAccesory(goods[i], UserCharacters.AccessorySlot.None);
            (cell.Selected, cell.Checked) = (i == 2, i == 3);
            cell.SetActiveFilter(i is 3 or 4);
            // Goods 4 and 6 are worn by characters 5 and 7; 0 stands for nobody.
            cell.SetEquipedCharacterId(i is 4 or 6 ? i + 1 : 0, false);
            cell.SetActiveRevision(i == 5, 20);
            cell.SetActiveAll(true);
            cell.DelayCreateParts();
        }
    }

    static void Skills(Canvas ui)
    {
        ui.Text(Look.Name, "スキル").At(36, 1090);
        var row = ui.Row(20).At(36, 1172);
        foreach (var card in Table<UserCharacterCards>().FindAll().Skip(7).Take(2))
        {
            // The first two skills are wrapped and the third goes in as it is, so that the three
            // fit one array of options.
            Option<FixedSkill>[] skills = [Option.Some(card.FixedSkill1), Option.Some(card.FixedSkill2), card.FixedSkill3];
            foreach (var skill in skills)
            {
                var icon = SkillIconCellController.Drive(row.SkillIcon(108));
                icon.SetSkill(card, skill);
                icon.ShowLevelText = true;
                // Selection compares the skills and not their positions, so a skill equal to the
                // second would be marked as well.
                icon.SetSelected(skill == skills[1]);
            }
            LeaderSkillIconCellController.Drive(row.LeaderIcon(108)).SetLeaderSkill(card.LeaderPassiveSkill);
        }
    }

    static void Rewards(Canvas ui)
    {
        ui.Text(Look.Name, "ほうび").At(36, 1320);
        var row = ui.Row(24).At(36, 1392);
        (Kind, long, long)[] rewards = [(Kind.FreeCoin, 0, 10), (Kind.Gold, 0, 5000), (Kind.FriendPoint, 0, 200), (Kind.Item, 10001, 1200),
            (Kind.Accessory, 8, 1), (Kind.CharacterPart, 102, 1), (Kind.CharacterCard, 103, 1)];
        foreach (var (kind, id, count) in rewards) row.Area(120, 120).SceneObject.AddComponent<RewardIconController>().InitializeIcon(kind, id, count, kind == Kind.Gold);
        for (var i = 0; i < 2; i++)
        {
            var line = PopupRewardCellController.Template.Instantiate(ui.Transform).GetComponent<PopupRewardCellController>()!.At(36, 1560 + i * 164);
            // The first line shows an item and the second a character card, both with a count of
            // 3.
            line.SetBasicReward(i == 0 ? Kind.Item : Kind.CharacterCard, i == 0 ? 10001 : 103, 3);
            line.SetRewardLabel("初昇格報酬");
        }
        QuestStageCompleteRankIconController.Build(ui, 84).At(880, 1570).SetIcon(QuestStages.CompleteRank.Type.SS);
    }

    static void Keep(string name)
    {
        // Twelve rounds give the reading threads at least about 120 ms of real time and the
        // animations 1.2 seconds of frame time before the picture is taken.
        for (var i = 0; i < 12; i++)
        {
            // Pictures are read on other threads.
            Thread.Sleep(10);
            Window.RunFrame(0.1f);
        }
        Studio.Keep(name);
    }

    public override void Dispose()
    {
        // The base class cleans up while the window is still open; the window is closed after it.
        base.Dispose();
        Window.Close();
        GC.SuppressFinalize(this);
    }
}
