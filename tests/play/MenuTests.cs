/*
 * Plays through the player's menu screens in the real window and compares what they show with the
 * tables the client keeps. PlayAt logs in, enters the named screen and only then runs the script;
 * where a second callback is given, it changes the server's record of the player before that.
 * Scripts alternate input with Until, Read or Enter, which run frames until something holds or a
 * minute has passed. A bare Assert runs no frames, so whatever takes time has to be waited for
 * before it.
 */
using Engine;
using Tessin.Server;

namespace Tessin.PlayTests;

/// <summary>The player's own screens, on the real server.</summary>
public class MenuTests : PlayTest
{
    static OverlayPopupContainer Popups => OverlayUIManager.Instance.F.Popup;

    /// <summary>
    /// Two good names are set in turn, so the second is a real change whatever the player was
    /// called at first. It is also the name that the refused one has to leave standing.
    /// </summary>
    [DrawnFact]
    public void A_name_is_changed_back_and_a_bad_one_refused() => PlayAt("UserProfile", player =>
    {
        foreach (var name in (string[])["みなと", "みお"])
        {
            Rename(player, name);
            player.Until(() => UserDataManager.Instance.CurrentUser.GetNickname() == name, $"The name {name}");
        }
        // One letter is less than the two that the message asks for.
        Rename(player, "み");
        player.Read("２文字から８文字までです。");
        player.Tap("はい");
        player.Until(() => Field("ニックネーム").Text == "みお", "The old name");
        player.Shoot("menu-profile");
    });

    /// <summary>
    /// Selecting everything first makes the typed name replace the old one instead of joining it.
    /// Each input gets a frame of its own, so that the game handles it before the next arrives. The
    /// outcome isn't awaited here, because it differs: callers wait for the new name or for the
    /// refusal.
    /// </summary>
    static void Rename(Player player, string name)
    {
        player.Tap("ニックネームButton");
        Input.Strike(Engine.Key.SelectAll);
        player.Frame();
        Input.Type(name);
        player.Frame();
        Input.Strike(Engine.Key.Enter);
        player.Frame();
    }

    static InputField Field(string name) => SceneObject.FindAll<InputField>().First(field => field.SceneObject.Name == name);

    [DrawnFact]
    public void Options_count_at_once_and_go_back_to_the_first_ones() => PlayAt("GameOption", player =>
    {
        // Fetches the options anew at each call, so the checks see the current values and not a
        // copy from before the reset.
        static UserOption Now() => ApplicationComponentManager.Get<UserOptions>().Get();
        var screen = SceneObject.FindFirst<GameOptionStateController>()!;
        (screen.sliderBGM.Value, screen.sliderSE.Value) = (3, 4);
        screen.frameRateOnToggle.IsOn = true;
        // No frame runs between the changes and this check, so the controls must take effect at
        // once. Slider steps are tenths of the volume: 3 becomes 0.3 and 4 becomes 0.4.
        Assert.Equal((0.3f, 0.4f, true, 60), (Now().VolumeBGM, Now().VolumeSE, Now().highFrameRate, Time.TargetFrameRate));
        player.Shoot("menu-options");
        player.Tap("初期設定に戻す");
        player.Read("初期設定に戻します。");
        player.Tap("はい");
        player.Until(() => Now().VolumeBGM == 0.7f, "The first volume");
        // Only the first volume was waited for, so the rest of the reset must have arrived
        // together with it.
        Assert.Equal((1, false, 30), (Now().VolumeSE, Now().highFrameRate, Time.TargetFrameRate));
    });

    [DrawnFact]
    public void Friends_are_asked_and_each_tab_shows_its_own() => PlayAt("Friend", player =>
    {
        static int Cells() => SceneObject.FindAll<FriendOtherUserCellController>().Count();
        var friends = SceneObject.FindFirst<FriendUIController>()!;
        // Fills the list with other users first, so that the count on the friends' tab also shows
        // that the cells were exchanged.
        friends.OnClickTab(FriendUIController.Tab.NewPetition);
        player.Until(() => Cells() > 0, "The first of the others");
        friends.OnClickTab(FriendUIController.Tab.Friend);
        // Until the loading sign is gone, the cells may still be those of the tab before.
        player.Until(() => !OverlayUIManager.Instance.F.Loading.loading.Active, "The end of waiting");
        Assert.Equal(ApplicationComponentManager.Get<UserFriends>().SelectAll().Count, Cells());

        player.Tap("さがす");
        player.Tap("検索");
        player.Read("IDが入力されていません。");
        player.Tap("はい");
        // Tap compares a control's name or its label's whole text, so this can't hit the tab 申請中,
        // which merely begins with the same word.
        player.Tap("申請");
        player.Read("フレンド申請しますか？");
        player.Tap("はい");
        player.Read("申請を送りました。");
        player.Tap("はい");
        player.Tap("申請中");
        player.Until(() => Cells() > 0 && player.CanTap("取消"), "The request");
        player.Shoot("menu-friends");
        player.Tap("もどる");
        player.Enter("Home");
    });

    [DrawnFact]
    public void Presents_are_received_and_remembered() => PlayAt("ItemList", player =>
    {
        var waiting = false;
        // The list of presents is fetched before the popup opens, and the callback is the sign
        // that the answer has come.
        ApplicationComponentManager.Get<PresentReceiveService>().Update(_ => waiting = true);
        player.Until(() => waiting, "The list of presents");
        Popups.Open<PresentBoxPopupWindowController>(PresentBoxPopupWindowController.Template);
        player.Until(() => player.CanTap("受取"), "A present");
        player.Shoot("menu-presents");
        // Taken before anything is received, as the measure for both later checks. With 3
        // presents, one received alone leaves 2, receiving all takes those 2, and the history must
        // show 3 cells.
        var count = ApplicationComponentManager.Get<UserPresents>().FindAll().Count;
        player.Tap("受取");
        player.Read("プレゼントを受け取りました。");
        player.Tap("閉じる");
        player.Until(() => ApplicationComponentManager.Get<UserPresents>().FindAll().Count == count - 1, "One present less");
        player.Tap("すべて受取");
        player.Read("プレゼントを受け取りました。");
        player.Tap("閉じる");
        player.Read("プレゼントはありません");
        player.Tap("履歴");
        player.Read("受け取り履歴");
        player.Until(() => SceneObject.FindAll<PresentHistoryCellController>().Count() == count, "All that was received");
        player.Shoot("menu-presents-had");
        player.Tap("プレゼントへ");
        player.Read("プレゼントはありません");
    });

    [DrawnFact]
    public void A_notice_is_opened_by_its_picture_and_closing_leads_home() => PlayAt("Notice", player =>
    {
        // The picture's object can be there before its sprite is, so the name alone would end the
        // wait too early.
        player.Until(() => SceneObject.FindAll<Image>().Any(image => image.SceneObject.Name == "Picture" && image.Sprite != null), "The first picture");
        player.Shoot("menu-notices");
        player.Tap("Picture");
        player.Read("お知らせにもどる");
        player.Shoot("menu-notice");
        player.Tap("閉じる");
        player.Enter("Home");
    });

    [DrawnFact]
    public void Items_lead_to_where_they_are_used() => PlayAt("ItemList", player =>
    {
        player.Shoot("menu-items");
        // What belongs together stands together, whenever it was obtained.
        var shown = SceneObject.FindFirst<ItemListUIController>()!.cellParent.Children
            .Select(cell => cell.GetComponent<ItemListCellController>()!.UserItem.Item.DisplayPriority).ToList();
        // Compares the list with a sorted copy of itself: priorities 1, 1, 2 pass, 1, 2, 1 fail.
        Assert.Equal(shown.Order(), shown);
        player.Tap("使う");
        player.Read("強化へ移動しますか？");
        player.Tap("はい");
        player.Enter("TeamEdit");
    });

    [DrawnFact]
    public void The_last_rice_ball_cannot_be_eaten_twice() => PlayAt("ItemList", player =>
    {
        var cell = SceneObject.FindAll<ItemListCellController>().First(cell => cell.UserItem.ItemId == 50001);
        // Called on this very cell, since Tap would take the first reachable 使う, which may belong
        // to another item. The cell is kept to check its button after the popup has closed.
        cell.OnTapUse();
        player.Tap("MoreButton");
        player.Tap("回復");
        player.Until(() => UserDataManager.Instance.CurrentUser.Stamina > 0, "The recovery");
        player.Tap("やめる");
        player.Until(() => Popups.CountWindows() == 0, "The list");
        player.Shoot("menu-items-eaten");
        Assert.False(cell.useButton.Interactable);
    }, call =>
    {
        // One piece left makes the next use the last, and with a stamina of 0 any recovery shows
        // as more than zero.
        var item = call.Mine<UserItem>().Find(item => item.ItemId == 50001)!;
        (item.ItemCount, call.Player.Stamina) = (1, 0);
        call.Db.Update(item);
    });

    [DrawnFact]
    public void A_cell_of_the_love_board_is_opened_on_the_server() => PlayAt("Growth CHARACTER_ID=1", player =>
    {
        // Looks again at each call, since opening a cell changes which ones can be used. The test
        // takes the first, so at least one must be ready.
        static GrowthCellController[] Ready() => [.. SceneObject.FindAll<GrowthCellController>().Where(cell => cell.button.Interactable)];
        var heroine = ApplicationComponentManager.Get<UserCharacters>().FindByCharacterId(1).Get();
        var growth = ApplicationComponentManager.Get<GrowthService>();
        // Both counts are read before the tap: afterwards one cell more must be open and one fewer
        // left to open.
        var (left, open) = (growth.GetUnlockableCount(heroine), Open());
        player.Read($"あと {left} 解放可能");
        player.Shoot("menu-growth");
        player.Touch(Ready()[0].button);
        player.Read("を解放しますか？");
        player.Tap("はい");
        player.Until(() => Open() == open + 1, "The opened cell");
        player.Shoot("menu-growth-opening");
        player.Read($"あと {left - 1} 解放可能");
        player.Shoot("menu-growth-opened");

        // What the server keeps, not what the screen remembers.
        var isNew = false;
        // Downloads the player's tables again, so that the next count rests on the server's
        // answer.
        new DataDownloadService().ProcessDownload(GameManager.Instance, () => isNew = true);
        player.Until(() => isNew, "The server's tables");
        Assert.Equal(open + 1, Open());

        int Open() => growth.CreateUserGrowthTreeCellStatusInfoList(heroine).Count(info => info.isUnlocked);
    }, call =>
    {
        var heroine = call.Mine<UserCharacter>().Find(heroine => heroine.CharacterId == 1)!;
        heroine.LoveLevel = 4;
        call.Db.Update(heroine);
    });

    [DrawnFact]
    public void The_love_board_is_explained_once_and_a_flick_leads_to_the_next_heroine() => PlayAt("Growth", player =>
    {
        player.Read("これが「親愛ボード」");
        player.Shoot("menu-growth-guide");
        // The condition itself taps the guide onwards each time it is checked, and the wait ends
        // once the page's back button can be reached.
        player.Until(() =>
        {
            if (player.CanTap("NextButton")) player.Tap("NextButton");
            return player.CanTap("もどる");
        }, "The end of the guide");
        Assert.Equal(UserTutorialStatuses.CheckPoint.Type.End, ApplicationComponentManager.Get<UserTutorialStatuses>().GetCheckPointByKind(UserTutorialStatuses.Kind.Type.Growth));

        player.Read("紅谷 ひより");
        Flick();
        player.Read("芹生 みのり");

        // Her last cell for now holds coins; nothing else can be asked for until it is open.
        player.Read("あと 1 解放可能");
        var cells = SceneObject.FindAll<GrowthCellController>().Where(cell => cell.button.Interactable).ToList();
        var coins = cells.Find(cell => cell.titleText.Text == "想聖石30個")!;
        coins.OnCellClick();
        player.Tap("はい");
        player.Until(() => !coins.button.Interactable, "The opened cell");
        // Falls between the opening of the cell and the window that reports the coins. The click
        // is called directly and checked without a frame between, so a window opened by it would
        // be counted.
        cells.Find(cell => cell != coins)!.OnCellClick();
        Assert.Equal(0, Popups.CountWindows());
        player.Read("受取完了");
        player.Shoot("menu-growth-coins");
        player.Tap("閉じる");
        player.Read("あと 0 解放可能");
        Assert.DoesNotContain(SceneObject.FindAll<GrowthCellController>(), cell => cell.button.Interactable);

        // The swipe has to meet the board, not a window that is still closing.
        player.Until(() => Popups.CountWindows() == 0, "The closed window");
        Flick();
        player.Read("LV MAX");
        var gauge = SceneObject.FindFirst<UserCharacterLoveUIController>()!.loveExpSlider!;
        // At the highest level the gauge must stand full, at 1 in a range from 0 to 1.
        Assert.Equal((0, 1, 1), (gauge.Minimum, gauge.Maximum, gauge.Value));
        player.Tap("もどる");
        player.Enter("Profile");

        // A swipe of 150 to the left, with press, move and release in separate frames so that the
        // game sees a movement.
        void Flick()
        {
            Input.Press(new(300, 800));
            player.Frame();
            Input.Move(new(150, 800));
            player.Frame();
            Input.Release();
            player.Frame();
        }
    }, call =>
    {
        Forget(call, UserTutorialStatuses.Kind.Type.Growth);
        // The first swipe leads to character 2 and the second to character 3, who is at the
        // highest level that the master table knows.
        var (heroine, beloved) = (call.Mine<UserCharacter>().Find(heroine => heroine.CharacterId == 2)!, call.Mine<UserCharacter>().Find(heroine => heroine.CharacterId == 3)!);
        (heroine.LoveLevel, beloved.LoveLevel) = (9, call.Master.All<CharacterLoveLevel>().Max(level => level.Level));
        call.Db.Update(heroine);
        call.Db.Update(beloved);
        // Eight of these ten cells are open, which leaves two: the one with the coins and another
        // to click too early.
        call.Db.Add(new UserGrowthTreeCellStatus
        {
            UserId = call.Player.Id, UserCharacterId = heroine.Id, UnlockedCellsBase10x = 0,
            IsUnlockedCells1to10 = "1,1,1,1,1,1,1,1,0,0", LastUnlockedTime = call.Now
        });
    });
}
