/*
 * Checks the small cells that show cards, accessories, skills, rewards and banners, each created
 * on the canvas over the rows and pictures of CardTest. Some tests call a cell's methods and read
 * its labels and sprites; others send real presses through Input, so that what lies on top and how
 * long the finger stays count too. Pictures arrive late, which is why tests wait with Until or run
 * frames before they look. The banner tests go further, to a served web page and to a change of
 * screen.
 */
using Engine;
using static Tessin.SnapIconController;
using Kind = Tessin.Rewards.Kind.Type;

namespace Tessin.Tests;

public class CellTests : CardTest
{
    /// <summary>
    /// Builds an icon that shows everything at once. The card has to be set first, since LoadImage
    /// and UpdateInfo work from it; the picture is asked for by hand because AutoImageLoad is not
    /// switched on here.
    /// </summary>
    SnapIconController Icon(UserCharacterCard card)
    {
        var icon = Put<SnapIconController>(SnapIconController.Template);
        icon.SetSnapData(card, 0);
        icon.SetImageActive(true);
        icon.LoadImage();
        icon.UpdateInfo();
        icon.SetActiveAllObject(true);
        return icon;
    }

    /// <summary>The pictures are as wide as their number.</summary>
    static int Shown(Image? image) => image is { Enabled: true, SceneObject.ActiveInHierarchy: true, ShownSprite: { } sprite } ? (int)sprite.Size.X : 0;

    /// <summary>How each cell is filled with the first or second thing, and what it shows then.</summary>
    (Action<int> Load, Func<int> Look) Cell(string kind)
    {
        // Each call makes a new cell and returns two closures over it, so two calls with the same
        // kind give two cells that share nothing but loaded pictures.
        switch (kind)
        {
            // With AutoImageLoad on, SetSnapData alone starts the loading, so filling the card
            // anew is a single call.
            case "owned card":
                var card = Put<SnapIconController>(SnapIconController.Template);
                (card.AutoImageLoad, card.allObject.Active) = (true, true);
                card.SetImageActive(true);
                return (n => card.SetSnapData(n == 1 ? first : second, 0), () => Shown(card.iconImage));
            case "card":
                var cell = Put<CharacterCardCellController>(CharacterCardCellController.Template);
                return (n => cell.LoadIconImage(n), () => Shown(cell.iconImage));
            case "goods":
                var goods = Put<AccessoryCellController>(AccessoryCellController.Template);
                return (n => goods.LoadIconImage(n), () => Shown(goods.iconImage));
            // The number is a character's id here, and the picture is her face. The whole cell is
            // made active because Shown gives 0 for anything hidden.
            case "wearer":
                var owned = Put<UserAccessoryCellController>(UserAccessoryCellController.Sized(188));
                owned.SetActiveAll(true);
                return (n => owned.SetEquipedCharacterId(n, false), () => Shown(owned.parts.CharacterFaceIconImage));
            // Takes "skill" and any other word. Skill 1 is an attack with the icon "hit", one
            // wide; skill 2 heals with the icon "heal", two wide.
            default:
                var skill = SkillIconCellController.Drive(Canvas.SkillIcon());
                return (n => skill.SetSkill(first, n == 1 ? first.FixedSkill1 : first.FixedSkill2), () => Shown(skill.iconImage));
        }
    }

    [Theory]
    [InlineData("owned card")]
    [InlineData("card")]
    [InlineData("goods")]
    [InlineData("wearer")]
    [InlineData("skill")]
    public void A_cell_that_is_filled_again_never_shows_the_late_picture_of_before(string kind)
    {
        // This first cell only gets picture 2 loaded. In the next cell 2 can then appear without
        // waiting, while 1 still has to be fetched and comes in after it.
        var (warm, look) = Cell(kind);
        warm(2);
        Until(() => look() == 2);
        var (load, shown) = Cell(kind);
        load(1);
        load(2);
        // The second picture is there at once, the first one on its way.
        for (var i = 0; i < 30; i++)
        {
            // The first look comes before any frame has run, so 2 must be there straight away. The
            // later rounds give picture 1 time to arrive and be ignored.
            Assert.Equal(2, shown());
            Thread.Sleep(2);
            Frames(1);
        }
        // Asked for once more, 1 does appear, so it was loadable all along and the cell is not
        // stuck on 2.
        load(1);
        Until(() => shown() == 1);
    }

    [Fact]
    public void A_card_shows_what_it_is_and_what_the_screen_lays_over_it()
    {
        var (icon, other) = (Icon(first), Icon(second));
        // The first card counts as highest at level 10 although the table goes on to 20, since the
        // rows above need an evolution. The second has awakening step 0, and its controller is not
        // even created.
        Assert.Equal((2, "LV10", Elements.Type.Light, Weapons.Category.Dagger, 1),
            (icon.rarityInfoController!.Rarity, icon.levelInfoController!.levelText.Text, icon.elementInfoController!.ElementType,
                icon.weaponInfoController!.Weapon!.CategoryEnum, icon.awakeningStepInfoController!.AwakeningStep));
        // The highest level is golden, and what can't be awakened has no steps.
        Assert.Equal((true, false, null), (icon.levelInfoController.IsMax, other.levelInfoController!.IsMax, other.awakeningStepInfoController));

        // An icon that already has an awakening display keeps it when it gets a card without
        // steps, so the display must be hidden; the old level and its gold must go too.
        icon.SetSnapData(second, 0);
        icon.UpdateInfo();
        Assert.Equal(("LV4", false, false), (icon.levelInfoController.levelText.Text, icon.levelInfoController.IsMax, icon.awakeningStepInfoController.Visibility));
        icon.SetActiveFilter(true, "MAX", Color.Hex(0xFF0000));
        // An empty text leaves the words and the colour of the earlier call standing.
        icon.SetActiveFilter(true, "");
        Assert.Equal(("MAX", Color.Hex(0xFF0000)), (icon.filterText.Text, icon.filterText.Color));
        // The new InfoType is applied by UpdateInfo, so the order of these two lines matters.
        icon.InfoType = Info.None;
        icon.UpdateInfo();
        Assert.False(icon.levelInfoController.Visibility);
    }

    /// <summary>
    /// The filter lies over the whole card. If it takes touches the tap ends there and the count
    /// stays 0; otherwise the tap falls through to the card.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Covers_let_taps_through_only_where_the_card_may_be_taken(bool coverTakesTouches, int expected)
    {
        var icon = Put<SnapIconController>(Sized(188, coverTakesTouches));
        var taps = 0;
        icon.OnClickHandler = _ => taps++;
        icon.SetSnapData(first, 0);
        icon.LoadImage();
        icon.SetActiveAllObject(true);
        icon.SetActiveFilter(true, "使用中");
        Tap(icon.GetComponent<Area>()!);
        Assert.Equal(expected, taps);
    }

    [Fact]
    public void A_long_press_shows_all_about_the_card_once_and_chooses_nothing()
    {
        var (icon, other) = (Icon(first), Icon(second));
        var taps = 0;
        icon.OnClickHandler = _ => taps++;
        // Moves the second card aside so that the press meets the first one alone.
        other.Transform.LocalPosition += new System.Numerics.Vector3(300, 0, 0);
        Input.Press(MiddleOf(icon.GetComponent<Area>()!));
        // Forty frames are enough for a long press. The second card is then pressed while the
        // details are open, and there must still be one window and no tap after the release.
        Frames(40);
        other.OnPress();
        Input.Release();
        Frames(20);
        Assert.DoesNotContain(Logged, e => e.Kind == LogKind.Exception);
        Assert.Equal((1, 0), (Overlay.Popup.CountWindows(), taps));

        var popup = SceneObject.FindFirst<CharacterCardDetailsController>()!;
        var skills = popup.GetComponentInChildren<CharacterCardSkillsController>()!;
        Assert.Equal(("斬", "3ターン"), (skills.skillName.Text, skills.recastTurn.Text));
        // The rows begin with level 2. Skill 1 stands at 3, so the rows up to 3 are white and
        // those for 4 and 5 are not.
        Assert.Equal([("LV2", true), ("LV3", true), ("LV4", false), ("LV5", false)], popup.GetComponentsInChildren<SkillLevelInfoController>()
            .Select(row => (row.levelLabel.Text, row.description.Color == Color.White)));
        // Without a third skill its icon is locked; the second has reached its end.
        Assert.Equal((true, true, false), (skills.skill3CellController.IsLocked, skills.skill2CellController.levelMaxText.Enabled, skills.skill2CellController.levelText.Enabled));
        // A leader skill is passive: it has no turns to wait and no levels, so the rows of the
        // skill shown before must be gone.
        skills.leaderSkillCellController.OnTap();
        Frames(1);
        Assert.Equal(("輝き", "0ターン", 0), (skills.skillName.Text, skills.recastTurn.Text, popup.GetComponentsInChildren<SkillLevelInfoController>().Count));

        // Once the window has closed, the other card can open its own: the block lasts only as
        // long as the window.
        popup.Close();
        Frames(20);
        other.OnPress();
        Assert.Equal(1, Overlay.Popup.CountWindows());
        Assert.DoesNotContain(Logged, e => e.Kind == LogKind.Exception);
    }

    [Fact]
    public void A_skill_that_is_read_by_a_long_press_is_not_chosen_with_it()
    {
        var skill = SkillIconCellController.Drive(Canvas.SkillIcon());
        skill.SetSkill(first, first.FixedSkill1);
        skill.AttachLongPressEventComponent();
        var heard = "";
        skill.onLongPressEnter.Add(_ => heard += "read ");
        skill.onTap.Add(_ => heard += "chosen ");
        Input.Press(MiddleOf(skill.button));
        Frames(40);
        Input.Release();
        Frames(1);
        // Letting go after the long press must not count as a tap. The short tap that follows is
        // heard again, so just that one release is swallowed.
        Assert.Equal("read ", heard);
        Tap(skill.button);
        Assert.Equal("read chosen ", heard);
    }

    [Fact]
    public void What_is_said_about_goods_before_they_come_into_view_shows_then()
    {
        var cell = Put<UserAccessoryCellController>(UserAccessoryCellController.Template);
        cell.Initialize();
        // The cell has not been made active, so no parts are created yet. All that is set from
        // here on must be remembered and shown when they are.
        cell.DelayCreateParts();
        Assert.Null(cell.parts);
        cell.SetUserAccesory(new() { Id = 5, AccessoryId = 1, Level = 1 }, UserCharacters.AccessorySlot.Atk1);
        (cell.Selected, cell.Checked) = (true, true);
        // Two wearers are named one after the other, so that taking the second away can lead back
        // to the first.
        cell.SetEquipedCharacterId(1, true);
        cell.SetEquipedCharacterId(2, true);
        cell.SetActiveRevision(true, 15);
        cell.SetActiveAll(true);
        cell.DelayCreateParts();
        var parts = cell.parts!;
        // At its first level the second value is still nothing.
        Assert.Equal(("LV 1", "＋40", "+15%", false), (parts.Level.Text, parts.MainParameterValue.Text, parts.RevisionText.Text, parts.SubParameterObject.Active));
        Assert.Equal((true, true, true), (parts.SelectedFrameObject.Active, parts.CheckObject.Active, parts.FaceObject.Active));
        // Removing goes back to wearer 1 and not to nobody. Initialize forgets the earlier
        // wearers, so after it the same call leaves 0 and hides the face.
        cell.RemoveEquipedCharacter();
        Assert.Equal(1, cell.EquipedCharacterId);
        cell.Initialize();
        cell.RemoveEquipedCharacter();
        Assert.Equal((0, false), (cell.EquipedCharacterId, parts.FaceObject.Active));
    }

    [Fact]
    public void A_reward_is_replaced_only_when_it_is_rebuilt()
    {
        var icon = Canvas.Area(120, 120).SceneObject.AddComponent<RewardIconController>();
        icon.InitializeIcon(Kind.Gold, 0, 5000, false);
        // A second InitializeIcon does not clear away the gold, whose ×5000 is still found at the
        // end. The list below looks for ItemCellController alone, so it says nothing of a reward
        // drawn by another kind of cell.
        icon.InitializeIcon(Kind.Accessory, 1, 1, true);
        icon.RebuildIcon(Kind.FriendPoint, 0, 7, false);
        Frames(1);
        Assert.Equal(["×5000", "×7"], icon.GetComponentsInChildren<ItemCellController>().Select(cell => cell.numberValue.Text));
        // C# lets any number be cast to an enum, so an unknown kind gets as far as the method and
        // has to be refused there.
        Assert.Equal("This RewardKindType is not found. RewardKindType:9", Assert.Throws<InvalidOperationException>(() => icon.InitializeIcon((Kind)9, 0, 0, false)).Message);
    }

    [Theory]
    [InlineData("Internal", "/web/notices/3", "/web/notices/3")]
    [InlineData("internal", "/web/notices/3", null)]
    [InlineData("Internal", "@other.host/web/", null)]
    [InlineData("Internal", "//other.host/web/", null)]
    [InlineData("Internal", "https://other.host/web/", null)]
    public void A_banner_sends_the_players_login_to_the_games_own_pages_alone(string where, string page, string? asked)
    {
        LogIn();
        var server = Serve(_ => new(200, "<html></html>"u8.ToArray()));
        var banner = Canvas.SceneObject.AddComponent<BannerCellController>();
        // Tapped before it has an action, the banner must do nothing; a window opened here would
        // spoil the count below.
        banner.OnTap();
        banner.SetBannerAction(Option.Some(BannerAction.Create("WebView", where, page)));
        banner.OnTap();
        Assert.Equal(asked == null ? 0 : 1, Overlay.Popup.CountWindows());
        if (asked == null) return;
        Until(() => server.Requests.Count > 0);
        Assert.Contains(asked, server.Requests[0].Line);
    }

    /// <summary>
    /// The screen's name may be written in small letters. "123,advanced" is split into a quest and
    /// a level. Quest 5 has no row, so neither of the two is stored, but the screen opens all the
    /// same.
    /// </summary>
    [Theory]
    [InlineData("questselect", "event", Screens.QuestSelect)]
    [InlineData("QuestStageSelect", "123,advanced", Screens.QuestStageSelect)]
    [InlineData("QuestStageSelect", "5,advanced", Screens.QuestStageSelect)]
    [InlineData("Home", null, Screens.Home)]
    public void A_banner_leads_to_a_screen_and_tells_it_what_to_show(string screen, string? value, Screens expected)
    {
        Fill<Quests, Quest>(new Quest { Id = 123, PlayableOpenTime = Clock.Now, PlayableCloseTime = Clock.Now });
        var banner = Canvas.SceneObject.AddComponent<BannerCellController>();
        banner.SetBannerAction(Option.Some(BannerAction.Create("Scene", screen, value)));
        banner.OnTap();
        // Gives the change of screen time to finish before its name is read.
        Run(1.5f);
        var memory = ApplicationMemoryStorageManager.Instance;
        Assert.Equal($"{expected}", CurrentScene);
        Assert.Equal(expected == Screens.QuestSelect ? Quests.Category.Type.Event : null, memory.Load<Quests.Category.Type?>(Keys.Quest.QUEST_CATEGORY_TYPE).GetOrElse((Quests.Category.Type?)null));
        Assert.Equal(value?.StartsWith("123") == true ? (123, Quests.Level.Type.Advanced) : (0, 0),
            (memory.Load<Quest>(Keys.Quest.QUEST).Map<long>(quest => quest.Id).GetOrElse(0L), memory.Load<Quests.Level.Type>(Keys.Quest.QUEST_LEVEL).GetOrElse(0)));
    }
}
