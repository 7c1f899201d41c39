/*
 * Plays battles through the game's own screens and checks them against the client's data, the
 * saved situation and the server's tables. Sortie and Challenge set up a battle through the
 * services and both end in Open, which can change the saved BattleSituation before it loads the
 * Battle scene. That save is the link between test and scene, so a change has to be stored before
 * the scene comes up. From there FightOn presses whatever can be pressed until the test's own
 * condition holds, while TapOn gets through the result screens to a question and shows that
 * hurried taps don't answer it.
 */
using System.Numerics;
using Engine;
using Tessin.Server;

namespace Tessin.PlayTests;

/// <summary>Battles in the running game, against the server.</summary>
public class BattleTests : PlayTest
{
    /// <summary>
    /// Looked up anew at each use, because the lessons leave the battle for the story and come
    /// back, and a kept panel would belong to the scene before. It throws where there is no
    /// UserUIController, so ask for it within a battle.
    /// </summary>
    static SkillsUIController Panel => SceneObject.FindFirst<UserUIController>()!.SkillsUI;

    [DrawnFact]
    public void A_new_player_is_taught_to_fight()
    {
        Play(player =>
        {
            player.SignUp("みお");
            player.Read("ダウンロードサイズ");
            player.Tap("はい");
            SkipStory(player);
            player.Enter("Battle");
            player.Read("落ちついて");
            player.Shoot("lesson1");
            var skill = Panel.skillUIControllers[0].button;
            HurryThrough(player, skill);
            player.Shoot("lesson1-skill");
            player.Touch(skill);
            player.Read("いたいのは");
            player.Shoot("lesson1-who");
            // The one with the arrow is the one that takes the tap.
            Assert.Equal(2, Assert.Single(SceneObject.FindAll<TargetMarkUIController>(), mark => !mark.IsDestroyed)
                .GetComponentInParent<BattleCharacterController>()!.Member.Position);
            HurryThrough(player, Panel.targetsUIController.targetButtons[1].GetComponent<Button>()!);
            player.Shoot("lesson1-target");
            // The hurried taps on the target must not have ended the choice: the state machine
            // still waits in Choose, and FightOn takes over from there.
            Assert.Equal("Choose", SceneObject.FindFirst<BattleController>()!.fsm.CurrentState);
            FightOn(player, () => Scenes.Current.Name == "Story");

            SkipStory(player);
            player.Enter("Battle");
            player.Read("でっか");
            player.Shoot("lesson2");
            FightOn(player, () => Scenes.Current.Name == "Story");

            SkipStory(player);
            player.Enter("Home");
        });
    }

    [DrawnFact]
    public void A_stage_is_won_with_a_strangers_help_who_becomes_a_friend()
    {
        PlayAt("Home", player =>
        {
            Sortie(player, 1002, auto: true);
            player.Tap("MenuButton");
            player.Read("BATTLE 1");
            player.Shoot("battle-menu");
            // The open menu stops the game's clock, so the battle can't go on behind it.
            Assert.Equal(0, Time.Scale);
            player.Tap("バトルにもどる");
            FightOn(player, () => Player.Sees("WIN!"));
            player.Shoot("battle-won", 40);
            FightOn(player, () => Player.Sees("クエストクリア"));
            player.Shoot("battle-result");
            // Counted before the taps that bring up the question. If one of them had already sent
            // the request, the count would be higher afterwards.
            var petitions = Petitions;
            TapOn(player, 0.35f, "フレンド申請");
            Assert.Equal(petitions, Petitions);
            player.Shoot("battle-friend");
            player.Tap("申請する");
            // The request may be followed by a further question or lead straight to the buttons
            // for the next sortie. Waiting for either one keeps the test from hanging on a
            // question that doesn't come.
            player.Until(() => player.CanTap("はい") || player.CanTap("もう一度出撃"), "The answer");
            if (player.CanTap("はい")) player.Tap("はい");
            player.Shoot("battle-next");
            player.Tap("ステージ選択");
            player.Enter("QuestStageSelect");
            // Open chose battle speed 3 and the menu set the scale to 0. Neither may be carried
            // over into the stage selection.
            Assert.Equal(1, Time.Scale);
        });
    }

    [DrawnFact]
    public void A_lost_battle_goes_on_for_coins_and_can_be_given_up()
    {
        PlayAt("Home", player =>
        {
            // As if the game had been left right after a blow that felled everybody at once: the next wave comes after the return.
            Sortie(player, 1002, auto: false, situation =>
            {
                Exhaust(situation.PlayerTeam, 0);
                Exhaust(situation.CurrentWave.EnemyTeam, 0);
            });
            // Going on costs coins, so the wallet shows whether one of the hurried taps in TapOn
            // has already bought the return.
            var coins = UserDataManager.Instance.CurrentUser.Wallet.AnyCoin;
            TapOn(player, 0.38f, "コンティニュー");
            Assert.Equal(coins, UserDataManager.Instance.CurrentUser.Wallet.AnyCoin);
            player.Shoot("battle-continue");
            player.Tap("はい");
            // All holds for an empty sequence too, so without Any the wait would end at once while
            // the teams aren't there yet.
            player.Until(() => Players.Any() && Players.All(member => member.CurrentHpPar == 100), "Everybody's return");
            player.Enter("Battle");
            // The enemies of the first wave were at 0 HP before the scene began, so the battle
            // that goes on is already in the second of two waves.
            player.Read("BATTLE  2/2");

            // A finger on a monster strikes it; from then on the heroines know what to do.
            var steps = SceneObject.FindFirst<BattleController>()!.fsm;
            player.Until(() => steps.CurrentState == "Choose" && Panel.skillUIControllers[0].button.IsUsable, "The choice");
            var monster = SceneObject.FindFirst<BattleTeamsController>()!.Enemies.AliveCharacterControllers[0];
            // Half a unit above the monster's origin, so that the finger meets its body and not
            // the ground at its feet.
            var at = Camera.Main!.WorldToScreen(monster.Transform.Position + new Vector3(0, 0.5f, 0));
            Input.Press(new(at.X, at.Y));
            player.Frame();
            Input.Release();
            player.Until(() => steps.CurrentState == "Act", "The blow");
            // The blow by hand must be over before auto mode is switched on. Otherwise the wait
            // for Act below could be met by the first blow and would prove nothing about auto
            // mode.
            player.Until(() => steps.CurrentState == "Choose" && player.CanTap("AutoButton"), "The next choice");
            player.Tap("AutoButton");
            player.Until(() => steps.CurrentState == "Act", "A blow by auto mode");

            player.Tap("MenuButton");
            // The question's はい comes up in the same place.
            player.Until(() => player.CanTap("戦闘離脱"), "The menu");
            player.Run(10);
            // The place is worked out once, and the quick taps go there even when the question has
            // come up over the button. The question must still be open afterwards for the next
            // line to read it.
            player.Hurry(Player.Reachable(control => control.GetComponentInChildren<Label>()?.Text == "戦闘離脱").First().At, 3, 0.45f);
            player.Read("獲得した報酬は失われます");
            player.Tap("はい");
            player.Enter("QuestTop");
            // Giving up must also clear the save, since a saved situation is what the title screen
            // offers to resume.
            Assert.False(SceneComponentManager.Get<BattleSituations>().Load().IsDefined);
            Assert.Equal(1, Time.Scale);
        });
    }

    [DrawnFact]
    public void A_battle_that_was_cut_off_is_taken_up_at_its_last_turn()
    {
        // Kept outside both runs of the game: the first one writes it, the second compares with
        // it.
        var left = "";
        PlayAt("Home", player =>
        {
            Sortie(player, 1002, auto: true);
            var driver = SceneObject.FindFirst<BattleController>()!;
            player.Until(() => driver.GetCTBForwardedCount() > 4, "The fifth turn");
            // Taken from the save and not from the scene, because the save is what the second run
            // starts from.
            left = Describe(SceneComponentManager.Get<BattleSituations>().LoadOrException());
        });
        Play(player =>
        {
            player.Enter("Title");
            player.Tap("PressButton");
            player.Read("バトル再開");
            // Whoever still taps on the title doesn't end the battle unseen.
            player.Hurry(Player.MiddleOf(SceneObject.FindAll<Button>().First(button => button.SceneObject.Name == "CancelButton")), 3, 0.3f);
            player.Tap("はい");
            player.Enter("Battle");
            // Read as soon as the battle is entered, before a further turn can change the save.
            Assert.Equal(left, Describe(SceneComponentManager.Get<BattleSituations>().LoadOrException()));
            var driver = SceneObject.FindFirst<BattleController>()!;
            // The first run stopped with a count of at least 5. Reaching 7 shows that the count
            // was carried over and that the battle still moves.
            player.Until(() => driver.GetCTBForwardedCount() > 6, "Two more turns");
        });

        // A fingerprint of both teams: place, HP and the types of buffs, joined by colons. A
        // member with 250 HP and no buffs ends in ":250:". Other details of a buff aren't
        // compared.
        static string Describe(BattleSituation situation) => string.Join(" ", situation.PlayerTeam.Members.Concat(situation.CurrentWave.EnemyTeam.Members).Select(member =>
            $"{member.UniquePosition}:{member.CurrentHp}:{string.Join("+", member.CurrentBuffs.Select(buff => buff.Type))}"));
    }

    [DrawnFact]
    public void A_match_of_the_league_brings_points()
    {
        PlayAt("Home", player =>
        {
            // The rivals keep 1 HP each, which makes the match short but leaves the winning blow
            // to the scene.
            Challenge(player, situation => Exhaust(situation.CurrentWave.EnemyTeam, 1));
            player.Shoot("battle-match");
            player.Read("Pt獲得");
            player.Tap("閉じる");
            player.Enter("PVP");
        });
    }

    [DrawnFact]
    public void A_match_that_nobody_wins_ends_in_a_draw()
    {
        PlayAt("Home", player =>
        {
            Challenge(player, situation =>
            {
                // The rules are run on the loaded situation before the scene sees it. The loop
                // starts and gives up 99 turns, from 1 to 99, so the match opens close to its end
                // with nobody having acted.
                var flow = new BattleFlow(situation, isPvp: true);
                flow.SetUp();
                for (var turn = 1; turn < 100; turn++) flow.LoseTurn(flow.StartTurn().Actor);
            });
            var steps = SceneObject.FindFirst<BattleController>()!.fsm;
            player.Until(() => steps.CurrentState == "Draw", "The end");
            player.Shoot("battle-draw", 20);
            // Asked again after the picture: the draw has to stay for a while and not pass on at
            // once.
            Assert.Equal("Draw", steps.CurrentState);
            player.Enter("PVP");
            Assert.False(SceneComponentManager.Get<BattleSituations>().Load().IsDefined);
        });
    }

    /// <summary>
    /// Starts a league match with the first rival through the services, without the league's own
    /// screens, and lets auto mode play it. The list of rivals must not be empty.
    /// </summary>
    internal static void Challenge(Player player, Action<BattleSituation> change)
    {
        List<RivalUser>? rivals = null;
        var league = SceneComponentManager.Get<PVPService>();
        // The rivals are asked for once the first answer is in. The variable stays null until the
        // second answer, and that is what the wait below looks at.
        league.GetUserPVP(() => league.GetRivals(found => rivals = found));
        player.Until(() => rivals != null, "The rivals");
        var started = false;
        var points = ApplicationComponentManager.Get<UserPvpStatuses>().LoadOrException().PvpPoint;
        // The last callback fails the test at once with its reason, where the wait below could
        // report no more than that the match didn't start.
        SceneComponentManager.Get<PvpTransactionService>().Start(new(Team, points, rivals![0]), () => started = true, () => Assert.Fail("The league is closed."));
        player.Until(() => started, "The match");
        Open(player, auto: true, change);
    }

    /// <summary>
    /// Counts the requests of all users on the server, so a difference between two counts says
    /// something, a single one doesn't.
    /// </summary>
    int Petitions => OnServer(db => db.Where<Petition>("TRUE").Count);
    static List<UserTeamMember> Team => ApplicationComponentManager.Get<UserTeamMembers>().FindByTeamNo(1);
    /// <summary>
    /// Empty while the scene, the team or its members aren't there yet, so it can be asked in a
    /// wait during loading.
    /// </summary>
    static IEnumerable<BattleMember> Players => SceneObject.FindFirst<BattleTeamsController>()?.Players.Team?.Members ?? [];

    /// <summary>
    /// Takes away the difference: with 250 HP and 1 to be left, 249. No member may have less than
    /// what is to be left, or the amount would be negative.
    /// </summary>
    internal static void Exhaust(BattleTeam team, int left)
    {
        foreach (var member in team.Members) member.ReduceHp(member.CurrentHp - left);
    }

    /// <summary>As the quest screens do it, with a stranger in the last place.</summary>
    internal static void Sortie(Player player, long stageId, bool auto, Action<BattleSituation>? change = null)
    {
        OtherUser? helper = null;
        // Friends among the helpers are passed over, because the question about a friend request
        // is for strangers. First throws if the server offers none.
        new QuestStageHelpersAPIRequest(Team) { OnSuccess = (_, answer) => helper = answer.helpers.First(other => other.RelationshipType == Users.Relationship.Type.Other) }.Send(false);
        player.Until(() => helper != null, "Helpers");
        var started = false;
        var stage = ApplicationComponentManager.Get<QuestStages>().FindById(stageId).GetOrException();
        // Three of the player's own members at most, then the helper as the last. Her relationship
        // goes along with her.
        SceneComponentManager.Get<QuestStageTransactionService>()
            .Start(new(stage, [.. Team.Take(3), helper!.UserTeamMember], Option.Some(helper), Option.Some(helper.RelationshipType)), () => started = true);
        player.Until(() => started, "The battle");
        Open(player, auto, change);
    }

    /// <summary>
    /// The last step of Sortie and Challenge, to be called once the service has reported the start,
    /// since the situation must already be saved.
    /// </summary>
    static void Open(Player player, bool auto, Action<BattleSituation>? change)
    {
        if (change != null)
        {
            var situation = SceneComponentManager.Get<BattleSituations>().LoadOrException();
            change(situation);
            // The scene starts from the save, so a change to the loaded object has to be written
            // back first.
            SceneComponentManager.Get<BattleSituations>().Save(situation);
        }
        // Both options belong to the user and outlast a battle, so they are set each time and
        // don't depend on what ran before.
        ApplicationComponentManager.Get<UserOptions>().ChangeBattleAutoMode(auto);
        ApplicationComponentManager.Get<UserOptions>().ChangeBattleSpeed(3);
        SceneTransitionManager.Instance.LoadAsync(Screens.Battle);
        player.Enter("Battle");
    }

    /// <summary>Taps in one place so as to get on, and goes on with it when a question has come up there.</summary>
    static void TapOn(Player player, float height, string question)
    {
        // Fractions of the screen, so the place doesn't depend on the window's size. The callers
        // choose a height at which their question will have something to press.
        var at = new Vector3(Screen.Width * 0.68f, Screen.Height * height, 0);
        player.Until(() =>
        {
            // A window that lies over the results is closed first, as it would catch the taps.
            if (player.CanTap("閉じる")) player.Tap("閉じる");
            player.Hurry(at, 1, 0.3f);
            return Player.Sees(question);
        }, question);
        // Ten more taps fall on the question that has just come up. It must ignore them, and Read
        // fails if it has gone.
        player.Hurry(at, 10, 0.3f);
        player.Read(question);
    }

    static void SkipStory(Player player)
    {
        player.Enter("Story");
        player.Tap("スキップ");
        // After the skip, windows may still have to be closed before the scene changes. A frame
        // has to pass when there is nothing to close, or the game would stand still in this loop.
        while (Scenes.Current.Name == "Story")
            if (player.CanTap("閉じる")) player.Tap("閉じる");
            else player.Frame();
    }

    /// <summary>
    /// The dark ground behind a guide's words serves as the sign that she is speaking.
    /// </summary>
    static bool IsTold => OverlayUIManager.Instance.F.Navigator.navigatorBackgroundImage.SceneObject.Active;

    /// <summary>Taps through what a guide says.</summary>
    static void Listen(Player player)
    {
        // Returns at once when nobody speaks. Between two pages the button can't be tapped for a
        // while, and then frames simply pass.
        while (IsTold)
            if (player.CanTap("NextButton")) player.Tap("NextButton");
            else player.Frame();
    }

    /// <summary>To the end, however long that takes. By hand it is a skill and whom it reaches, or burst and guard where the lesson wants them.</summary>
    static void FightOn(Player player, Func<bool> isOver)
    {
        // The end is asked for before the panel is touched, because after the change to another
        // scene there is no panel any more.
        while (!isOver())
        {
            Listen(player);
            // An open choice of targets comes first, as it completes the skill pressed in an
            // earlier round. After it come the first skill and then the burst, with one touch at
            // most in each round.
            var target = Panel.targetsUIController.targetButtons.Select(button => button.GetComponent<Button>()!).FirstOrDefault(CanPress);
            if (target != null) player.Touch(target);
            else if (CanPress(Panel.skillUIControllers[0].button)) player.Touch(Panel.skillUIControllers[0].button);
            else if (CanPress(Panel.BurstUI.button)) player.Touch(Panel.BurstUI.button);
            player.Frame();
        }

        // A button can be usable while a parent of it is hidden, so both are asked.
        static bool CanPress(Button button) => button.IsUsable && button.SceneObject.ActiveInHierarchy;
    }
}
