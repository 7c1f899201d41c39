/*
 * Puts the battle screen together in code: the controllers on one object, the camera and the two
 * sides on objects of their own, then the panels. Lessons, Wire and Steps come last, as they read
 * what Build has put into the driver by then. Wire leads the panels' events to the driver and the
 * lessons, and Steps makes the state machine that calls both.
 */
using Engine;

namespace Tessin;

/// <summary>The screen on which all battles are fought.</summary>
public sealed partial class BattleScene : SceneBuilder
{
    public override void Build()
    {
        var battle = new SceneObject("Battle");
        var driver = battle.AddComponent<BattleController>();
        var rig = driver.cameraController = Camera();
        var teams = driver.teamsController = Teams(battle);
        driver.fieldController = battle.AddComponent<BattleFieldController>();
        driver.skillPlayer = battle.AddComponent<BattleSkillPlayer>();
        (driver.skillPlayer.teamsController, driver.skillPlayer.cameraController) = (teams, rig);
        // The field controller is handed over here, so it must have been added before.
        driver.cutsceneController = BattleCutsceneController.Build(battle, rig, teams, driver.fieldController);
        // The camera can be asked of the rig because both sit on the same object.
        driver.userUIController = UserUIController.Build(teams, rig.GetComponent<Camera>()!, BattleFighter.Tag);
        driver.textEffectController = BattleTextEffectController.Build(battle);
        driver.snapshotController = BattleCharacterSnapshotController.Build(driver.userUIController.GetComponent<Canvas>()!).At(876, 366);
        var lessons = Lessons(battle, driver);
        Wire(driver, lessons);
        // Driver and lessons share one machine, so an event sent by either moves the same battle
        // on.
        driver.fsm = lessons.fsm = Steps(battle, driver, lessons);
    }

    static void Wire(BattleController driver, TutorialBattleController lessons)
    {
        var ui = driver.userUIController;
        ui.SkillsUI.OnSelectedSkillChangedHandler.Wire(driver.OnSelectedSkillChanged);
        ui.SkillsUI.OnTargetSelectedHandler.Wire(driver.OnSkillAndTargetSelected);
        // The lessons hear of the chosen skill themselves; the other events here go to the driver.
        ui.SkillsUI.OnSkillSelectedHandler.Wire(lessons.OnSkillSelected);
        ui.SpeedUI.OnChangedEvent.Wire(driver.OnChangedSpeedValue);
        ui.AutoUI.OnChanged.Wire(driver.OnChangedAutoMode);
        ui.MenuUI.OnMenuOpenedEvent.Wire(driver.OnMenuOpened);
        ui.MenuUI.OnMenuClosedEvent.Wire(driver.OnMenuClosed);
        ui.MenuUI.OnSelectedAbandon.Wire(driver.OnSelectedAbandon);
        ui.ContinueUI.OnContinueOkEvent.Wire(driver.OnContinueOk);
        ui.ContinueUI.OnContinueCancelEvent.Wire(driver.OnContinueCancel);
        ui.FriendRequestUI.OnFriendRequestSendOkEvent.Wire(driver.OnFriendRequestSendOk);
        ui.FriendRequestUI.OnFriendRequestSendCancelEvent.Wire(driver.OnFriendRequestSendCancel);
        ui.ResultUI.OnFinishQuestRewardPopupEvent.Wire(driver.OnFinishQuestRewardPopup);
        ui.ResultUI.OnFinishPvpResultPopupEvent.Wire(driver.OnFinishPvpResultPopup);
        ui.ResultUI.OnTransitionOneMorePlayEvent.Wire(driver.OnTransitionOneMorePlay);
        ui.ResultUI.OnTransitionStageSelectEvent.Wire(driver.OnTransitionStageSelect);
    }

    /// <summary>
    /// Nests root, arm and camera, so that moving or turning the root or the arm carries the camera
    /// along. The rig sits on the camera's object and is given the two above it.
    /// </summary>
    internal static BattleCameraController Camera()
    {
        var root = new SceneObject("CameraRoot").Transform;
        var arm = new SceneObject("CameraArm", root).Transform;
        // Within this class the bare name Camera would mean the method here, so the tag needs the
        // namespace before it.
        var camera = new SceneObject("Camera", arm) { Tag = Engine.Camera.MainTag }.AddComponent<Camera>();
        var (from, to, view) = BattleFormations.View;
        camera.Transform.Position = from;
        // The direction is reckoned from where the camera stands, so the position has to be set
        // first.
        camera.Transform.LookAt(to);
        (camera.FieldOfView, camera.Near, camera.Far) = (view, 0.1f, 220);
        var rig = camera.SceneObject.AddComponent<BattleCameraController>();
        (rig.cameraRootTransform, rig.arm) = (root, arm);
        return rig;
    }

    /// <summary>Each side looks at the other.</summary>
    internal static BattleTeamsController Teams(SceneObject battle)
    {
        var teams = battle.AddComponent<BattleTeamsController>();
        (teams.playersController, teams.enemiesController) = (Side<BattlePlayersController>(true), Side<BattleEnemiesController>(false));
        return teams;

        // Makes one side as an object of its own. Both use the same character template and mark;
        // the kind of controller, the place, the turn and the formation differ.
        static T Side<T>(bool ours) where T : BattleTeamController, new()
        {
            var side = new SceneObject(ours ? "Players" : "Enemies").AddComponent<T>();
            side.Transform.Position = ours ? BattleFormations.OurMiddle : BattleFormations.TheirMiddle;
            // Half a turn about the upright axis makes the enemies face against the players'
            // direction.
            side.Transform.LocalEuler = new(0, ours ? 0 : 180, 0);
            (side.formationSettings, side.characterTemplate, side.targetMarkTemplate) = (BattleFormations.Settings(ours), BattleFighter.Template, Resources.Load<Template>("Effects/TeamMark")!);
            return side;
        }
    }
}
