using Engine;

namespace Tessin.Tests;

/// The heroines and the screens about one of them.
static class HeroineScreens
{
    static readonly string[] names = ["", "紅谷 ひより", "芹生 みのり", "すみ・菫川", "鴨下 はやて", "藤波 ましろ", "蘇芳 ともえ", "苗代 なずな", "鴇田 らん", "紺野 ふみ", "蜂屋 こむぎ", "柿沼 りつ", "霜村 さえ"];
    static readonly string[] readings = ["", "べにや ひより", "せりう みのり", "", "かもした はやて", "ふじなみ ましろ", "すおう ともえ", "なわしろ なずな", "ときた らん", "こんの ふみ", "はちや こむぎ", "かきぬま りつ", "しもむら さえ"];

    /// A page of the album behind her; both cameras belong to the scene.
    static AlbumPage Page(long id)
    {
        var page = Studio.Behind().AlbumPage();
        page.Wear(Palette.Heroine(id));
        return page;
    }

    public static void Profile(Canvas ui) => Profile(ui, open: false);
    public static void ProfileCard(Canvas ui) => Profile(ui, open: true);

    static void Profile(Canvas ui, bool open)
    {
        ProfileGround(ui);
        ui.BackButton();
        var book = ui.Area().Cover().Named("Book");
        book.RoundButton(Look.Cancel, Glyph.Left).At(24, 1010).Named("PreviousButton");
        var tabs = book.Area().Cover().Named("Tabs");
        (TabParts, bool)[] ways = [(tabs.IndexTab(Icon.Board, "親愛ボード", "FF8FA4"), true), (tabs.IndexTab(Icon.Dress, "着替え", "FFC04A"), true), (tabs.IndexTab(Icon.Story, "ストーリー", "4FC4B2"), false), (tabs.IndexTab(Icon.Hand, "ふれあい", "B093F2"), false)];
        for (var i = 0; i < ways.Length; i++)
        {
            ways[i].Item1.Button.At(Anchor.TopRight, 0, 338 + i * 160);
            ways[i].Item1.New.SceneObject.Active = ways[i].Item2;
        }
        tabs.RoundButton(Look.Cancel, Glyph.Right).At(Anchor.TopRight, 24, 1010).Named("NextButton");
        book.ProfileCardEdge().At(Anchor.TopRight, 34, 1590);
        var card = book.ProfileCard();
        card.Root.At(28, 770);
        var about = Samples.Profile(5);
        (card.SchoolYear.Text, card.Birthday.Text, card.BloodType.Text, card.Height.Text, card.Weight.Text) = (about.schoolYear!, about.birthday!, about.bloodType!, about.height!, about.weight!);
        (card.ThreeSize.Text, card.Hobby.Text, card.Likes.Text, card.Dislikes.Text, card.Comments.Text, card.Voice.Text) = (about.threeSize!, about.hobby!, about.likes!, about.dislikes!, about.comments!, about.cv!);
        var animator = book.SceneObject.AddComponent<Animator>();
        animator.Controller = Movements.ProfileCard;
        animator.SetBool("running", open);
        ui.State();
        ui.Places(Icon.Girl, menu: true);
    }

    static void ProfileGround(Canvas ui)
    {
        Page(5).Rug.Enabled = false;
        Studio.Camera(0.89f, 1.62f);
        Studio.Heroine(5, 1, new(-0.06f, 0, 0), 6, "", "FaceEyeYasasisa1", "FaceMouthSmile1");
        var name = ui.HeroineName(470);
        name.Root.At(30, 172);
        (name.Reading.Text, name.Name.Text, name.Tape.Color) = (readings[5], names[5], Palette.Pale(Palette.Heroine(5), 0.2f));
        var love = ui.LoveMeter();
        love.Root.At(Anchor.TopRight, 24, 184);
        (love.Level.Text, love.Exp.Text, love.Gauge.Value) = ("LV 4", "360/450", 0.6f);
        ui.FavoriteToggle().Root.At(30, 326);
    }

    public static void LoveBoard(Canvas ui) => Board(ui);

    /// The moment in which a print is opened.
    public static void Unlocking(Canvas ui)
    {
        Sparks.Unlock.Instantiate(Board(ui).Transform);
        for (var i = 0; i < 5; i++) Window.RunFrame(0.05f);
    }

    /// Gives back the cell that can be opened.
    static Area Board(Canvas ui)
    {
        var page = ui.AlbumPage();
        page.Wear(Palette.Heroine(2));
        page.Rug.At(Anchor.BottomLeft, -106, 130);
        ui.Picture(Samples.Standing(2)).Box(-96, 470, 620, 1282);
        var name = ui.HeroineName(390);
        name.Root.At(18, 186);
        (name.Reading.Text, name.Name.Text, name.Tape.Color) = (readings[2], names[2], Palette.Pale(Palette.Heroine(2), 0.3f));
        var love = ui.LoveMeter(390);
        love.Root.At(18, 330);
        (love.Level.Text, love.Exp.Text, love.Gauge.Value) = ("LV 9", "1240/1500", 0.6f);

        var board = ui.Board().Box(420, 206, Tessin.LoveBoard.Width, 1540);
        var list = board.List(gap: 0).Cover(20, 42, 20, 28);
        Growth(list.Content, 0, GrowthLook.Open, ("はじまり", 1));
        Growth(list.Content, 1, GrowthLook.Open, ("おしゃべり", 3), ("サブ枠1", 1), ("ごあいさつ", 3));
        Growth(list.Content, 2, GrowthLook.Open, ("親愛の物語2", 3));
        var next = Growth(list.Content, 3, GrowthLook.Mixed, ("攻撃\n＋3%", 5), ("HP\n＋3%", 5));
        Growth(list.Content, 2, GrowthLook.Closed, ("なかよしのふれあい", 2));
        Growth(list.Content, 4, GrowthLook.Closed, ("防御\n＋3%", 5), ("想聖石30個", 4), ("サブ枠2", 1));
        var count = ui.Tape(380, 70, Palette.Coral).At(Anchor.Top, 202, 158).Turned(-1.5f);
        count.Text(Look.Name.Sized(34).OnDark(Palette.CoralDark), "あと 3 解放可能").Cover(0, 0, 0, 4);
        ui.Title("親愛ボード");
        ui.BackButton().At(Anchor.BottomLeft, 32, 36);
        return next;
    }

    enum GrowthLook { Open, Mixed, Closed }

    static Area Growth(Transform list, int kind, GrowthLook look, params (string Name, int Kind)[] cells)
    {
        var row = list.GetComponent<ColumnLayout>()!.GrowthRow();
        GrowthCellParts[] slots = cells.Length switch { 1 => [row.Center], 2 => [row.Left, row.Right], _ => [row.Left, row.Center, row.Right] };
        foreach (var slot in (GrowthCellParts[])[row.Left, row.Center, row.Right]) slot.Root.SceneObject.Active = slots.Contains(slot);
        for (var i = 0; i < cells.Length; i++)
        {
            var (slot, form) = (slots[i], cells[i].Kind == 5 ? 1 : 0);
            (slot.Background.Sprite, slot.Selectable.Sprite, slot.Unlocked.Sprite) = (Tessin.LoveBoard.BackgroundImages[cells[i].Kind], Tessin.LoveBoard.SelectableImages[form], Tessin.LoveBoard.UnlockedImages[form]);
            foreach (var image in (Image[])[slot.Background, slot.Selectable, slot.Unlocked]) image.SetNativeSize();
            (slot.Title.Text, slot.Parameter.Text) = form == 0 ? (cells[i].Name, "") : ("", cells[i].Name);
            var open = look == GrowthLook.Open || look == GrowthLook.Mixed && i == 0;
            (slot.Unlocked.SceneObject.Active, slot.Selectable.SceneObject.Active) = (open, look == GrowthLook.Mixed && i == 1);
            slot.Develop(open || look == GrowthLook.Mixed);
        }
        Image[] lines = kind switch { 0 => [row.CenterLeft, row.CenterCenter, row.CenterRight], 1 => [row.LeftRight, row.CenterCenter, row.RightLeft], 2 => [row.CenterLeft, row.CenterRight], 3 => [row.LeftRight, row.RightLeft], _ => [] };
        foreach (var line in (Image[])[row.LeftCenter, row.LeftRight, row.CenterLeft, row.CenterCenter, row.CenterRight, row.RightLeft, row.RightCenter])
        {
            line.Enabled = lines.Contains(line);
            line.Sprite = Skins.Thread(look == GrowthLook.Open);
        }
        return slots[^1].Root;
    }

    public static void Wardrobe(Canvas ui) => Wardrobe(ui, open: true);
    public static void WardrobeClosed(Canvas ui) => Wardrobe(ui, open: false);

    static void Wardrobe(Canvas ui, bool open)
    {
        Studio.Scene(4, 0.46f, 2.66f);
        Studio.Heroine(10, open ? 2 : 1, new(0, 0, 0), 6, open ? "Happy" : "", "FaceEyeWarai1", "FaceMouthLaugh1");
        var curtain = ui.Curtain(1236).SceneObject.AddComponent<Animator>();
        curtain.Controller = Movements.Curtain;
        if (!open) curtain.SetTrigger("close");
        ui.Title("着替え");
        ui.BackButton().At(Anchor.BottomLeft, 32, 36);
        ui.Button(Look.Primary, Glyph.Check, "これに決めた！").Sized(460, 112).At(Anchor.BottomRight, 32, 26).Interactable = open;
        if (!open) return;

        var choice = ui.Area().Cover().Named("Choice");
        choice.TabButton("服", 268).At(44, 1320).button!.Interactable = false;
        choice.TabButton("髪・かざり", 268).At(322, 1320);
        var panel = choice.Panel().Box(16, 1396, 1048, 360);
        panel.NameBar("聖夜のコート", 72).Sized(1000, 72).At(Anchor.Top, 0, 20);
        var list = panel.List<ScrollView, RowLayout>(row => (row.Spacing, row.Align, row.Padding) = (22, Anchor.Left, new(20, 12, 20, 12))).Cover(12, 104, 12, 12);
        (list.Horizontal, list.Vertical) = (true, false);
        foreach (var no in (int[])[1, 2, 9])
        {
            var cell = list.Content.GetComponent<RowLayout>()!.CostumeCell(208);
            cell.Cloth.Sprite = Samples.Costume(10, no);
            (cell.Selected.SceneObject.Active, cell.New.SceneObject.Active) = (no == 2, no == 9);
        }
    }

    /// The screen itself, without its tables.
    public static void Stories(Canvas ui)
    {
        ui.SceneObject.Destroy();
        new StorySelectScene().Build();
        T Find<T>() where T : Component => Scenes.Current.Roots.Select(root => root.GetComponentInChildren<T>(true)).First(found => found != null)!;
        Find<StorySelectStateController>().SceneObject.Active = false;
        var screen = Find<StorySelectUIController>();
        var heroine = Find<GrowthCharacterListController>();
        heroine.characterBase.Instantiate(heroine.Transform).GetComponent<GrowthCharacterController>()!.image.Sprite = Samples.Standing(8);
        screen.sceneInfo.Instantiate(screen.sceneInfoParent).GetComponent<SceneInfoController>()!.SetTitleText("ストーリー");
        var (name, love) = (screen.characterNameUIController, screen.userCharacterLoveUIController);
        (name.rubi.Text, name.kanji.Text, love.loveLevel.Text, love.loveExp.Text, love.loveExpSlider.Value) = (readings[8], names[8], "LV 6", "820/1000", 0.4f);
        (screen.loveStoryButton.Interactable, screen.snapStoryObject.Active, screen.infoText.Text) = (false, false, "親愛ボードで物語をひらけます");
        string[] titles = ["はじめての採寸", "ボタンひとつぶんの勇気", "仮縫いのひみつ", "晴れの日のドレス"];
        for (var i = 0; i < titles.Length; i++)
        {
            var cell = LoveStoryCellController.Template.Instantiate(screen.loveStoryCellListController.Transform).GetComponent<LoveStoryCellController>()!;
            (cell.storyTitle.Text, cell.storySubTitle.Text) = (titles[i], $"親愛の物語{i + 1}");
            (cell.clearObject.Active, cell.newObject.Active, cell.lockObject.Active, cell.unlockButton.SceneObject.Active) = (i < 2, i == 2, i == 3, i == 3);
            cell.rewardIconController.GetComponent<Area>()!.Reward().Set(Art.Get(Icon.Gem, 77), "×10");
        }
    }
}
