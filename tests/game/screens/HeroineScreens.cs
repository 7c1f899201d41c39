/*
 * Shows the story selection of one heroine by building the real scene and filling its views by
 * hand. Stories destroys the canvas it was given, builds StorySelectScene, then finds the
 * controllers among the new scene's roots, so Build has to come before the searches. The state
 * controller's object is switched off before the texts, gauge and story cells are written.
 */
using Engine;

namespace Tessin.Tests;

/// The heroines and the screens about one of them.
static class HeroineScreens
{
    /// <summary>
    /// The first entry is a filler, so a heroine's number is her index here and in readings; both
    /// lists must keep the same order.
    /// </summary>
    static readonly string[] names = ["", "紅谷 ひより", "芹生 みのり", "すみ・菫川", "鴨下 はやて", "藤波 ましろ", "蘇芳 ともえ", "苗代 なずな", "鴇田 らん", "紺野 ふみ", "蜂屋 こむぎ", "柿沼 りつ", "霜村 さえ"];
    static readonly string[] readings = ["", "べにや ひより", "せりう みのり", "", "かもした はやて", "ふじなみ ましろ", "すおう ともえ", "なわしろ なずな", "ときた らん", "こんの ふみ", "はちや こむぎ", "かきぬま りつ", "しもむら さえ"];

    /// The screen itself, without its tables.
    public static void Stories(Canvas ui)
    {
        ui.SceneObject.Destroy();
        new StorySelectScene().Build();
        // Takes the first match in root order; if no root holds a T, First throws instead of
        // giving null.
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
            // By index, stories 0 and 1 are cleared, 2 is new, and 3 is locked and shows its
            // unlock button.
            var cell = LoveStoryCellController.Template.Instantiate(screen.loveStoryCellListController.Transform).GetComponent<LoveStoryCellController>()!;
            (cell.storyTitle.Text, cell.storySubTitle.Text) = (titles[i], $"親愛の物語{i + 1}");
            (cell.clearObject.Active, cell.newObject.Active, cell.lockObject.Active, cell.unlockButton.SceneObject.Active) = (i < 2, i == 2, i == 3, i == 3);
            cell.rewardIconController.GetComponent<Area>()!.Reward().Set(Art.Get(Icon.Gem, 77), "×10");
        }
    }
}
