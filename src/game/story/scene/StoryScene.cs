/*
 * Builds the screen that plays a story and the state machine that takes it from the loading
 * picture to the next screen. Build makes one Story object; Player hangs the stage, the camera,
 * the canvases and the buttons on it, and Steps adds the controllers for the kinds of story and
 * defines the states. A state calls one of these controllers and then waits for an event such as
 * LOADED or PLAYED, so the name handed to the call and the name in On must agree. The kind of
 * story is taken from Memory and must be saved there before this screen opens.
 */
using Engine;
using static Tessin.StoryStateController;
using PrologueStory = Tessin.UserTutorialStatuses.PrologueStory.Type;

namespace Tessin;

/// <summary>The screen on which all stories are played.</summary>
public sealed class StoryScene : SceneBuilder
{
    // From the stage upwards. What is asked for by touch lies over the stage's fade, the words over all that.
    internal const int FadeOrder = 0, TouchOrder = 1, TalkOrder = 2, ControlOrder = 3, LogOrder = 4;

    public override void Build()
    {
        var story = new SceneObject("Story");
        // Steps wires handlers onto the player and hands it to the controllers, so the player has
        // to exist first.
        var player = Player(story);
        Steps(story, player);
    }

    internal static StoryPlayerController Player(SceneObject story)
    {
        var player = story.AddComponent<StoryPlayerController>();
        player.commandPlayerFactory = story.AddComponent<StoryCommandPlayerFactory>();
        player.cameraController = Camera();
        player.stage = new SceneObject("Stage", story.Transform).Transform;
        player.stageController = Stage(story);
        (player.storyCharactersTemplate, player.storyBackgroundTemplate) = (StoryParts.Characters, StoryParts.Background);
        (player.storyTalkPlayerTemplate, player.storyTitleTemplate, player.storyLogTemplate) = (StoryParts.Talk, StoryParts.Title, StoryParts.Log);

        // The player keeps this canvas, and the tap area below fills it. The buttons of Controls
        // lie on a canvas one order higher, so a tap on them does not also lead the story on.
        var ui = player.uiCanvas = Ui.Screen("UICanvas", order: TalkOrder);
        // The whole screen leads on; the player's own buttons lie over it.
        player.nextButton = ui.Tappable().Cover().Named("NextButton");
        player.nextButton.Clicked.Wire(player.OnPressNext);
        player.logCanvas = Ui.Screen("LogCanvas", order: LogOrder);
        Controls(player);
        return player;
    }

    /// <summary>Sees the heroines from their heads to their hips, with room for the words below.</summary>
    static VeskaCameraController Camera()
    {
        // The root carries the position and the camera hangs below it, so moving the root takes
        // the camera along. The rig sits on the camera's own object and is given the root.
        var root = new SceneObject("CameraRoot").Transform;
        root.Position = new(0, 1.12f, -3.3f);
        var camera = new SceneObject("Camera", root) { Tag = Engine.Camera.MainTag }.AddComponent<Camera>();
        camera.FieldOfView = 30;
        camera.Near = 0.05f;
        camera.Clear = ClearMode.Color;
        camera.Background = Palette.Plum;
        camera.SceneObject.AddComponent<AutoLookAtTarget>();
        var rig = camera.SceneObject.AddComponent<VeskaCameraController>();
        rig.cameraRootTransform = root;
        return rig;
    }

    static StoryStageController Stage(SceneObject story)
    {
        var stage = story.AddComponent<StoryStageController>();
        var cover = Ui.Screen("StageFadeCanvas", order: FadeOrder);
        stage.stageFade = cover.SceneObject.AddComponent<ImageFadeController>();
        stage.stageFade.fadeImage = cover.Surface(Color.Black).Cover();
        // The image covers the whole screen even while nothing is faded, so it must let touches
        // through.
        stage.stageFade.fadeImage.TakesTouches = false;
        return stage;
    }

    static void Controls(StoryPlayerController player)
    {
        var ui = Ui.Screen("ControlCanvas", order: ControlOrder);
        var row = ui.Row(18, Anchor.Right).At(Anchor.TopRight, 24, 24);
        var auto = row.Button<SingleIntervalButton>(Look.Cancel.Small, "オートOFF").Sized(212, 76).Named("AutoButton");
        player.autoButtonController = auto.SceneObject.AddComponent<StoryAutoButtonController>();
        player.autoButtonController.autoText = auto.Words();
        // A tap goes to the button's controller first, and the player hears of it only through
        // OnChanged. Wiring the tap straight to the player would pass by the controller that holds
        // the button's words.
        auto.Clicked.Wire(player.autoButtonController.OnClick);
        player.autoButtonController.OnChanged.Wire(player.OnPressAuto);
        row.Button(Look.Cancel.Small, Glyph.Log, "ログ").Sized(160, 76).Named("LogButton").Clicked.Wire(player.OnPressLog);
        player.skipButton = row.Button(Look.Secondary.Small, "スキップ").Sized(180, 76).Named("SkipButton");
        player.skipButton.Clicked.Wire(player.OnPressSkip);
    }

    static void Steps(SceneObject story, StoryPlayerController player)
    {
        // One machine serves all kinds of story. Controllers that send events get it through fsm,
        // or as an argument like the tutorial's ProceedCheckPoint.
        var machine = story.AddComponent<StateMachine>();
        var common = story.AddComponent<StoryStateController>();
        (common.fsm, common.player) = (machine, player);
        // Nobody speaks on after a skip.
        player.OnFinishHandler.Wire(AudioManager.Instance.StopVoice);
        // Looked up when the story finishes, since Build has set no talk player yet.
        player.OnFinishHandler.Wire(() => player.talkPlayerController!.Close());
        // Sends the event that the Playing states wait for. It is wired last, after the voice and
        // the talk window have been dealt with.
        player.OnFinishHandler.Wire(() => common.OnFinishPlaying("PLAYED"));

        var quest = story.AddComponent<QuestStageStoryStateController>();
        quest.fsm = machine;
        (quest.questStageCompleteRewardPopup, quest.questLevelCompleteRewardPopup) = (QuestStageClearRewardPopupController.Template, QuestClearRewardPopupController.Template);
        var prologue = story.AddComponent<TutorialQuestStoryStateController>();
        var tutorial = story.AddComponent<TutorialStateController>();
        var card = story.AddComponent<CharacterCardStoryStateController>();
        card.fsm = machine;
        var love = story.AddComponent<LoveStoryStateController>();
        (love.fsm, love.player, love.loveStoryCompleteRewardPopup) = (machine, player, LoveStoryClearRewardPopupController.Template);
        // Of the controllers added here, the love story's is the one that answers the player's
        // finished request talks, which is why it is given the player too.
        player.OnFinishRequestTalkHandler.Wire(love.OnFinishRequestTalk);
        var birthday = story.AddComponent<BirthdayStoryStateController>();
        birthday.fsm = machine;

        machine.Define("Begin", m =>
        {
            // The loading picture comes first and stays until a Curtain state ends it.
            // PopContentsType then chooses the path, and throws when no kind was saved.
            m.State("Begin").Call(() => SceneTransitionManager.Instance.ApplyBeginLoading(LoadType.Normal, 0))
                .Branch(common.PopContentsType, (ContentsType.QuestStage, "Quest"), (ContentsType.CharacterCard, "Card"), (ContentsType.LoveStory, "Love"),
                    (ContentsType.Birthday, "Birthday"));

            m.State("Quest").Branch(prologue.GetIsTutorialPrologueStory, "Prologue", "Stage")
                .State("Prologue").Call(prologue.SetPrologueQuestStage).Then("Stage");
            // The prologue path joins here. Its state has saved the quest's stage in Memory by
            // then, so from now on it runs like any other stage until QuestEnd parts them again.
            Play("Stage", quest.InitializeComponents, quest.LoadScenarioDataForQuestStage, quest.GetLoadedJson, quest.GetVoiceAssetFile);
            // Belongs to StagePlayed, the last state that Play has opened. The two rewards are
            // asked for one after the other, and each popup must close before the next step. With
            // a level reward alone the way is StagePlayed, StageRewarded, LevelReward, QuestEnd.
            m.Branch(quest.ExsistsQuestStageCompleteReward, "StageReward", "StageRewarded")
                .State("StageReward").Call(() => quest.OpenQuestStageCompleteRewardPopup("CLOSED")).On("CLOSED", "StageRewarded")
                .State("StageRewarded").Branch(quest.ExistsQuestLevelCompleteReward, "LevelReward", "QuestEnd")
                .State("LevelReward").Call(() => quest.OpenQuestLevelCompleteRewardPopup("CLOSED")).On("CLOSED", "QuestEnd")
                .State("QuestEnd").Branch(prologue.GetIsTutorialPrologueStory, "PrologueEnd", "StageEnd");
            Leave("StageEnd", quest.ReturnToQuestTop);

            // Between the three prologues lie the tutorial's two battles.
            m.State("PrologueEnd").Branch(prologue.GetPrologueStoryType, (PrologueStory.First, "Battle1"), (PrologueStory.Second, "Battle2"), (PrologueStory.Third, "Proceed"));
            // A first prologue leads to this battle and a second one to the next. The third has no
            // battle after it and goes through Proceed.
            Leave("Battle1", () => Fight(UserTutorialStatuses.BattleStage.Type.Stage1));
            Leave("Battle2", () => Fight(UserTutorialStatuses.BattleStage.Type.Stage2));
            // The check point is moved on before the screen is covered, and PROCEEDED must arrive
            // before the way home is taken.
            m.State("Proceed").Call(() => tutorial.ProceedCheckPoint(UserTutorialStatuses.Kind.Type.Starter, machine, "PROCEEDED")).On("PROCEEDED", "PrologueOver");
            // No birthday is played here; the controller only lends its GoTo.
            Leave("PrologueOver", () => birthday.GoTo(Screens.Home));

            Play("Card", card.InitializeComponents, card.LoadScenarioDataForCharacterCard, card.GetLoadedJson, card.GetVoiceAssetFile);
            // Belongs to CardPlayed. The screen is left only after COMMITTED, so the scene does
            // not change while the reading is still being recorded.
            m.Call(() => card.CommitForCharacterCard("COMMITTED")).On("COMMITTED", "CardEnd");
            Leave("CardEnd", card.ReturnToCardStorySelect);

            Play("Love", love.InitializeComponents, love.LoadScenarioDataForLoveStory, love.GetLoadedJson, love.GetVoiceAssetFile);
            // The reward is asked for after COMMITTED and not before, so the question is put when
            // the reading has been recorded.
            m.Call(() => love.CommitForLoveStory("COMMITTED")).On("COMMITTED", "LoveCommitted")
                .State("LoveCommitted").Branch(love.ExistsLoveStoryCompleteReward, "LoveReward", "LoveEnd")
                .State("LoveReward").Call(() => love.OpenLoveStoryCompleteRewardPopup("CLOSED")).On("CLOSED", "LoveEnd");
            Leave("LoveEnd", love.ReturnToLoveStorySelect);

            Play("Birthday", birthday.InitializeComponents, birthday.LoadScenarioData, birthday.GetLoadedJson, birthday.GetVoiceAssetFile);
            // Belongs to BirthdayPlayed. There is no reward to ask for, so the commit leads
            // straight to the end.
            m.Call(() => birthday.Commit("COMMITTED")).On("COMMITTED", "BirthdayEnd");
            Leave("BirthdayEnd", () => birthday.GoTo(Screens.Home));

            // From the request for the script to the story's end; what follows describes the state after that.
            void Play(string name, Action initialize, Action<string> load, Func<string> json, Func<string?> voices) => m
                .State(name).Call(initialize).Call(() => load("LOADED")).On("LOADED", name + "Player")
                .State(name + "Player").Call(() => common.LoadStoryPlayer("READY", json(), voices())).On("READY", name + "Curtain")
                .State(name + "Curtain").Call(() => SceneTransitionManager.Instance.ApplyEndLoading(() => machine.Send("SHOWN"))).On("SHOWN", name + "Playing")
                .State(name + "Playing").Call(common.StartPlaying).On("PLAYED", name + "Played")
                .State(name + "Played");

            // The battle's transaction is started before the screen changes. Both calls run from a
            // Covered state, so the player sees neither.
            void Fight(UserTutorialStatuses.BattleStage.Type stage)
            {
                tutorial.StartBattleTransaction(stage);
                tutorial.GoTo(Screens.Battle, LoadType.Normal);
            }

            // Makes two states, so that the screen is covered before anything is torn down:
            // CardEnd fades out in 0.3 seconds, and CardEndCovered then runs the way out. If the
            // screen is covered already, FadeOut sends COVERED at once.
            void Leave(string name, Action leave) => m
                .State(name).Call(() => common.FadeOut("COVERED", 0.3f)).On("COVERED", name + "Covered")
                .State(name + "Covered").Call(leave);
        });
    }
}
