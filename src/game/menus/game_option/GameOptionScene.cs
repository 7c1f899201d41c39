/*
 * Builds the options screen from two chapters, sliders for volume and on/off pairs for habits,
 * with buttons below them for the initial settings and data repair, and one for going back.
 * Chapter returns the panel into which Volume and Choice put their rows, counted from 0. The
 * sliders and toggles are handed to GameOptionStateController, whose methods the buttons call; no
 * setting is read or stored here.
 */
using Engine;

namespace Tessin;

/// <summary>Three volumes, three habits, and the one whose voice is heard.</summary>
public sealed class GameOptionScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        var screen = new SceneObject("GameOption").AddComponent<GameOptionStateController>();
        screen.sceneInfoController = SceneInfoController.Place(ui, "オプション");
        screen.dataRepairPopup = DataRepairPopupWindow.Template;

        var volumes = Chapter(ui, "音量", 274);
        screen.sliderBGM = Volume(volumes, 0, "music", "音楽");
        screen.sliderSE = Volume(volumes, 1, "sound", "効果音");
        screen.sliderVoice = Volume(volumes, 2, "voice", "ボイス");

        var habits = Chapter(ui, "ゲーム設定", 786);
        (screen.battleAutoModeContinuationOnToggle, screen.battleAutoModeContinuationOffToggle) = Choice(habits, 0, "オートを引き継ぐ", "次のバトルもオートではじめます");
        (screen.battleSpeedContinuationOnToggle, screen.battleSpeedContinuationOffToggle) = Choice(habits, 1, "バトルの速さを引き継ぐ", "次のバトルも同じ速さではじめます");
        (screen.frameRateOnToggle, screen.frameRateOffToggle) = Choice(habits, 2, "なめらか表示（60fps）", "電池が早くへります");

        ui.Button(Look.Cancel, Icon.Gear, "初期設定に戻す").Box(28, 1310, 504, 112).Named("InitialSettingButton").Clicked.Wire(screen.OnInitialSetting);
        ui.Button(Look.Cancel, Icon.Chest, "データ修復").Box(548, 1310, 504, 112).Named("DataRepairButton").Clicked.Wire(screen.OpenDataRepair);
        ui.BackButton().Clicked.Wire(screen.ReturnHome);
    }

    static Image Chapter(Widget ui, string words, float y)
    {
        ui.NameBar(words, 76).Box(28, y, 1024, 76);
        // The bar is 76 high and the panel starts 92 below its top, which leaves 16 between them.
        // The first chapter ends at 274 + 92 + 400 = 766, 20 above the second.
        return ui.Panel().Box(28, y + 92, 1024, 400);
    }

    static Slider Volume(Widget panel, int row, string picture, string words)
    {
        // Three rows of 120 fit the panel's 400: the last starts at 240, and its words end at 240
        // + 34 + 72 = 346.
        var y = row * 120;
        // Lines go between rows, so the first has none above it.
        if (row > 0) Line(panel, y + 10);
        panel.Picture(Art.Get($"menus/{picture}")).At(30, y + 32);
        panel.Text(Look.Heading.Sized(36), words, Anchor.Left).Box(124, y + 34, 190, 72);
        var (slider, number) = (panel.Slider(530).At(330, y + 58), panel.Text(Look.Number, "0", Anchor.Right).Box(890, y + 34, 90, 72));
        // The number follows the slider through its event, and stays at 0 until the slider first
        // reports a change.
        slider.Changed.Wire(value => number.Text = $"{value}");
        return slider;
    }

    static (Toggle On, Toggle Off) Choice(Widget panel, int row, string words, string about)
    {
        var y = row * 124;
        if (row > 0) Line(panel, y + 14);
        panel.Text(Look.Name.Sized(34), words, Anchor.Left).Box(36, y + 20, 620, 54);
        panel.Text(Look.Note, about, Anchor.Left).Box(36, y + 72, 620, 40);
        var (on, off) = panel.Area(314, 72).At(674, y + 32).OnOff();
        // The screen lets them be heard itself.
        foreach (var toggle in new[] { on, off }) toggle.GetComponent<ToggleSE>()!.Destroy();
        // Build takes the pair apart by position, on first; swapped, the toggles would end up in
        // each other's fields.
        return (on, off);
    }

    static void Line(Widget panel, float y) => panel.Surface(Palette.Line, 2).Box(32, y, 960, 3).TakesTouches = false;
}
