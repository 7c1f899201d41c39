/*
 * Builds the stage on which cut-scenes are tried: the battle's camera, field and teams, a list of
 * people, a list of films and a play button. Everything is wired to one CutsceneTestController,
 * which does the work once it starts.
 */
using Engine;

namespace Tessin;

/// <summary>Plays every cut-scene of every heroine and monster on the battle's own field.</summary>
public sealed class CutsceneTestScene : SceneBuilder
{
    public override void Build()
    {
        var scene = new SceneObject("CutsceneTest");
        var screen = scene.AddComponent<CutsceneTestController>();
        screen.cameraController = BattleScene.Camera();
        screen.fieldController = scene.AddComponent<BattleFieldController>();
        var teams = screen.teamsController = BattleScene.Teams(scene);
        // Both teams make their fighters from TestCharacterController, since the controller casts
        // every fighter to it when handing out the models.
        teams.Players.characterTemplate = teams.Enemies.characterTemplate = new("TestFighter", BattleFighter.Build<TestCharacterController>);

        var ui = Ui.Screen("UICanvas");
        screen.menu = ui.SceneObject;
        // The battle's camera draws nothing behind it.
        var panel = ui.Panel().Cover(0, 1330, 0, -40);
        // The first of each list counts as chosen before anybody touches the menu, because the
        // controller prepares with them as soon as the field has come. Neither list may be empty.
        var (people, films) = (CharacterTestSetting.Read("Character").items, CharacterTestSetting.Read("Cutscene").items);
        (screen.star, screen.film) = (people[0], films[0]);
        Grid(panel.Area().Cover(28, 20, 548, 180)).Choices(people, screen.ChooseStar);
        Grid(panel.Area().Cover(548, 20, 28, 180)).Choices(films, screen.ChooseFilm);
        ui.Frame("カットシーン");
        screen.playButton = ui.Button(Look.Primary.Medium, Glyph.Auto, "再生").Sized(300, 92).At(Anchor.BottomRight, 32, 32).Named("PlayButton");
        screen.playButton.Clicked.Wire(screen.OnPlay);
        screen.playButton.Interactable = false;

        static GridLayout Grid(Widget half) => half.GridList(245, 72, 14, columns: 2).Content!.GetComponent<GridLayout>()!;
    }
}
