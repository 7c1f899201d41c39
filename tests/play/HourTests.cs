/*
 * Plays one unbroken game from the maker's sign to the menus, and fails if a screen listed in
 * Screens was left out. The fact runs seven steps in a fixed order, each starting on the screen
 * where the one before it stopped. The steps share a few helpers: Enter waits for a screen and
 * times it, See takes a picture, Listen and Follow tap through explanations, Visit goes to a
 * screen and back, and ReadStory and Fight play a story or a battle to its end. Enter and See both
 * fill visited, Enter also fills waits, and the fact uses the two once the play is over.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Tessin.Show;

namespace Tessin.PlayTests;

/// <summary>
/// The first hour of a new player, tap by tap, there and back through every screen. A picture of each is kept as `hour-NN-name`, and
/// how long each one took to come in `hour.txt`.
/// </summary>
public class HourTests : PlayTest
{
    /// <summary>
    /// Scene names from See and Enter. It is a set because many screens come up more than once, and
    /// the last check wants each name a single time.
    /// </summary>
    readonly HashSet<string> visited = [];
    /// <summary>
    /// One finished line for each call of Enter, in the order of play, so a screen that is entered
    /// twice has two lines.
    /// </summary>
    readonly List<string> waits = [];
    int pictures;

    /// <summary>
    /// May be null; the patterns in ReadStory take that as a story that isn't playing.
    /// </summary>
    static StoryPlayerController? Story => SceneObject.FindFirst<StoryPlayerController>();
    static SkillsUIController Panel => SceneObject.FindFirst<UserUIController>()!.SkillsUI;
    /// <summary>
    /// A guide counts as speaking while the navigator's background is active. Before a speech
    /// begins this is false too, so whoever waits for its end must first have seen it start.
    /// </summary>
    static bool IsTold => OverlayUIManager.Instance.F.Navigator.navigatorBackgroundImage.SceneObject.Active;
    /// <summary>
    /// Also true when there is no talk controller at all, as Any is false for an empty sequence.
    /// </summary>
    static bool IsComplete => !SceneObject.FindAll<StoryTalkPlayerController>().Any(talk => talk.Talking);

    [DrawnFact]
    public void A_new_player_finds_her_way_through_the_whole_game()
    {
        Play(player =>
        {
            // The order can't be changed: SetOut, for one, taps QuestButton at once and relies on
            // DrawAndGrow having waited for it.
            Begin(player);
            DrawAndGrow(player);
            SetOut(player);
            MeetAHeroine(player);
            Work(player);
            LookAroundTown(player);
            TryTheMenus(player);
        });
        // Written before the check, so the times are kept even when a screen was missed.
        // WriteAllLines makes no folder, so artifacts/play has to exist by now.
        File.WriteAllLines(Path.Combine(KeptPlayer.Repository, "artifacts", "play", "hour.txt"), waits);
        // Both sides are sorted and must match name for name. A new value in Screens fails here
        // until some step visits it, and so does a visited scene that Screens doesn't list.
        Assert.Equal(Enum.GetNames<Screens>().Order(), visited.Order());
    }

    void Begin(Player player)
    {
        player.Until(() => Player.Sees("ラララ"), "The maker's sign");
        See(player, "boot");
        Enter(player, "Title");
        See(player, "title");
        player.Tap("PressButton");
        player.Read("ユーザー登録");
        player.Write("Nickname", "みお");
        player.Tap("AgreementToggle");
        See(player, "sign-up");
        player.Tap("はい");
        player.Read("ダウンロードサイズ");
        See(player, "download");
        player.Tap("はい");
        // The looks must stand in the order in which the story says them, as ReadStory searches
        // for one at a time.
        ReadStory(player, "prologue-1", "掃除をしている", "どろぼうさん", "か、かわいい");
        Fight(player, "lesson-1");
        ReadStory(player, "prologue-2", "焼きたてのパン", "三人ならこわくない");
        Fight(player, "lesson-2");
        ReadStory(player, "prologue-3", "泣いちゃう", "さわがしい一枚");
    }

    void DrawAndGrow(Player player)
    {
        Enter(player, "Home");
        Follow(player, "GachaButton", "home-guide");
        Enter(player, "Gacha");
        Follow(player, "撮ってみる", "draw-guide");
        Enter(player, "GachaDirection");
        player.Read("タップしてつづける");
        See(player, "draw-card");
        player.Tap("ScreenButton");
        player.Until(() => player.CanTap("CardDetailSkipButton"), "Her values");
        See(player, "draw-values");
        player.Tap("CardDetailSkipButton");
        player.Read("撮影結果");
        See(player, "draw-results");
        player.Tap("NextButton");
        Follow(player, "決める！", "draw-retry");
        Follow(player, "編成", "draw-kept");
        Enter(player, "TeamEdit");
        Follow(player, "おまかせ", "team-guide");
        Follow(player, "編成する", "team-choice");
        Follow(player, "強化", "team-made");
        Follow(player, "Face", "grow-guide");
        Follow(player, "MoreButton", "grow-film");
        Follow(player, "強化する", "grow-film");
        Follow(player, "はい", "grow-sure");
        player.Read("タップしてつづける");
        See(player, "grow-stronger");
        player.Tap("Screen");
        // No button marks the end of this explanation; it is over when the game has left TeamEdit.
        Listen(player, () => Scenes.Current.Name != "TeamEdit", "grow-done");
        // The day's bonuses and notices come before the shop.
        player.Until(() =>
        {
            // How many windows come isn't fixed here, so each turn taps the first of these labels
            // that can be tapped, or none.
            if (((string[])["つぎへ", "閉じる", "CloseButton"]).FirstOrDefault(player.CanTap) is { } next)
            {
                See(player, "day");
                player.Tap(next);
            }
            // The scene's name alone isn't enough, since a window may still cover Home, and SetOut
            // needs QuestButton.
            return Scenes.Current.Name == "Home" && player.CanTap("QuestButton");
        }, "The shop");
        See(player, "home", 60);
    }

    void SetOut(Player player)
    {
        player.Tap("QuestButton");
        Enter(player, "QuestTop");
        Follow(player, "メインクエスト", "town-guide");
        Enter(player, "QuestSelect");
        Follow(player, "第一章", "chapters");
        Enter(player, "QuestStageSelect");
        Follow(player, "ストーリー", "stages");
        ReadStory(player, "chapter-1");
        Enter(player, "QuestStageSelect");
        Follow(player, "x 5", "stages");
        Enter(player, "QuestTeamSupporterSelect");
        player.Read("ひとりで行くなよ");
        Follow(player, "サポーター選択", "helpers-guide");
        // Fetched once and counted again on each turn, so this must be the very list that gets
        // filled.
        var helpers = SceneObject.FindFirst<QuestSupporterSelectController>()!.HelperControllers;
        player.Until(() => helpers.Count > 0 && player.CanTap("RefreshButton"), "Helpers");
        See(player, "helpers");
        // The first one's head, to which the arrow points.
        player.Tap("Player");
        Follow(player, "出撃！", "sortie");
        Fight(player, "battle");
        // Fight returns as soon as the scene is no longer Battle, so what is explained after the
        // victory is heard out here.
        Listen(player, () => player.CanTap("もどる"), "stages-won");
        See(player, "stages-won");
    }

    void MeetAHeroine(Player player)
    {
        player.Tap("ヒロイン");
        Enter(player, "Contact");
        Listen(player, () => player.CanTap("LeftButton"), "album-guide");
        See(player, "album");
        player.Touch(SceneObject.FindAll<ContactTeamCharacterController>().First().card.Button);
        Enter(player, "Profile");
        Listen(player, () => player.CanTap("もどる"), "profile-guide");
        See(player, "profile");
        player.Tap("ProfileOpenButton");
        player.Until(() => player.CanTap("ProfileCloseButton"), "Her card");
        See(player, "profile-card", 30);
        player.Tap("ProfileCloseButton");
        player.Until(() => player.CanTap("ふれあい"), "The tabs");
        // The action has to end on StorySelect again, because Visit then taps もどる there and
        // expects Profile, where it started.
        Visit(player, "ストーリー", "StorySelect", () =>
        {
            player.Tap("看板娘の朝");
            ReadStory(player, "love");
            Enter(player, "StorySelect");
        });
        Visit(player, "親愛ボード", "Growth");
        Visit(player, "着替え", "ChangeCloth");
        Visit(player, "ふれあい", "Communication");
        player.Tap("もどる");
        Enter(player, "Contact");
    }

    void Work(Player player)
    {
        player.Tap("バイト");
        Enter(player, "Arbeit");
        // The words have to be read before Listen is called: until the guide has appeared IsTold
        // is false, and Listen would be over at once without a tap. The same holds for each such
        // pair below.
        player.Read("手伝って");
        Listen(player, () => !IsTold, "jobs-guide");
        player.Touch(SceneObject.FindFirst<TutorialArbeitController>()!.leftArbeitMemberSelectButton);
        player.Read("まずは、おひとりに");
        Listen(player, () => !IsTold, "jobs-who");
        player.Touch(SceneObject.FindFirst<ArbeitCharacterCellController>()!.button);
        player.Read("シフトをえらぶ");
        Follow(player, "おそうじ 1分", "jobs-shift");
        player.Read("がんばっていますね");
        Listen(player, () => !IsTold, "jobs-cheer");
        Follow(player, "応援", "jobs-working");
        player.Read("一時間ぶん");
        Listen(player, () => !IsTold, "jobs-cheer");
        Follow(player, "お茶をどうぞ", "jobs-cheer");
        Follow(player, "短縮する", "jobs-sure");
        player.Until(() => player.CanTap("閉じる"), "The pay");
        See(player, "jobs-paid", 40);
        player.Tap("閉じる");
        Listen(player, () => player.CanTap("クエスト"), "jobs-done");
    }

    void LookAroundTown(Player player)
    {
        player.Tap("クエスト");
        Enter(player, "QuestTop");
        See(player, "town");
        Visit(player, "店舗対抗戦", "PVP", () =>
        {
            player.Tap("RankingButton");
            Enter(player, "PVPRanking");
            See(player, "PVPRanking", 30);
            player.Tap("もどる");
            Enter(player, "PVP");
        });
        // もどる leads from QuestStageSelect straight to QuestSelect, past QuestEventDescription.
        // Visit's own もどる then leads on to QuestTop, where it began.
        Visit(player, "イベント", "QuestSelect", () =>
        {
            player.Tap(OpenEvent.SubTitle);
            Enter(player, "QuestEventDescription");
            See(player, "QuestEventDescription");
            player.Tap("EventButton");
            Enter(player, "QuestStageSelect");
            Visit(player, "交換所", "EventShop");
            player.Tap("もどる");
            Enter(player, "QuestSelect");
        });
        // TryTheMenus taps its first button without waiting for a screen, so this step ends by
        // waiting for Home.
        player.Tap("ホーム");
        Enter(player, "Home");
    }

    void TryTheMenus(Player player)
    {
        player.Tap("プレゼント");
        Follow(player, "すべて受取", "presents");
        player.Read("プレゼントを受け取りました。");
        See(player, "presents-received");
        // This tap closes the word of receipt; the one after the next reading closes the list,
        // which is empty by then.
        player.Tap("閉じる");
        player.Read("プレゼントはありません");
        player.Tap("閉じる");
        Visit(player, "ミッション", "Mission");
        // Visit returns to the screen and not to the open menu, so the menu is opened anew for
        // each way.
        foreach (var (way, screen) in ((string, string)[])[("プロフィール", "UserProfile"), ("ショップ", "Shop"), ("フレンド", "Friend"), ("アイテム", "ItemList"),
            ("過去イベント", "PastEventQuest"), ("オプション", "GameOption")])
        {
            player.Tap("メニュー");
            Visit(player, way, screen);
        }
    }

    /// <summary>
    /// The counter goes up before it is used, so the first picture is hour-001-boot. Three digits
    /// keep the files sorted in the order of play up to 999.
    /// </summary>
    void See(Player player, string name, int rest = 12)
    {
        visited.Add(Scenes.Current.Name);
        player.Shoot($"hour-{++pictures:000}-{name}", rest);
    }

    /// <summary>What the player waits for is the game's own time, or the work where that takes longer.</summary>
    void Enter(Player player, string screen)
    {
        // The processor time is that of the whole process with all its threads, so the work can
        // come to more than the time that passed on the clock.
        var (from, work) = (Time.Now, Environment.CpuUsage.TotalTime);
        player.Enter(screen);
        visited.Add(screen);
        waits.Add($"{screen,-26}{Time.Now - from,5:0.0} s of the game{(Environment.CpuUsage.TotalTime - work).TotalSeconds,6:0.0} s of work");
    }

    /// <summary>There and back.</summary>
    void Visit(Player player, string way, string screen, Action? there = null)
    {
        // Noted before the tap, because the way back is checked against it.
        var before = Scenes.Current.Name;
        player.Tap(way);
        Enter(player, screen);
        // Where nobody explains anything, もどる can be tapped at once and Listen ends without a
        // picture.
        Listen(player, () => player.CanTap("もどる"), screen + "-guide");
        See(player, screen, 30);
        // Whatever is done there must end on this same screen, as the tap and the wait below count
        // on it.
        there?.Invoke();
        player.Tap("もどる");
        Enter(player, before);
    }

    /// <summary>Hears somebody out who explains something.</summary>
    void Listen(Player player, Func<bool> isOver, string name) => player.Until(() =>
    {
        // Asked before the tap, so that a NextButton is left alone once the goal is reached.
        if (isOver()) return true;
        if (player.CanTap("NextButton"))
        {
            // A picture is taken only when nobody is still talking; before that the tap goes out
            // without one. Several pages share a name and differ by number.
            if (IsComplete) See(player, name);
            player.Tap("NextButton");
        }
        return false;
    }, "The end of what is explained");

    /// <summary>The same, and then goes where it was pointed to.</summary>
    void Follow(Player player, string way, string name)
    {
        Listen(player, () => player.CanTap(way), name);
        See(player, name);
        player.Tap(way);
    }

    /// <summary>To its end, with a look at whoever says one of these things.</summary>
    void ReadStory(Player player, string name, params string[] looks)
    {
        Enter(player, "Story");
        player.Until(() => Story is { IsPlaying: true }, "The story");
        var left = looks.ToList();
        // Each turn taps something or, where there is nothing to tap, lets a frame pass, so that
        // the game moves on.
        while (Story is { IsPlaying: true } story)
        {
            // Only the foremost look is compared. In prologue-1, どろぼうさん isn't looked for until
            // 掃除をしている has been seen, so a look listed out of turn is missed and stays in the list.
            if (left.Count > 0 && story.talkPlayerController!.wordsText.Text.Contains(left[0]))
            {
                See(player, name, 24);
                left.RemoveAt(0);
            }
            if (Player.Sees("タッチしてね"))
            {
                See(player, name + "-touch");
                var head = SceneObject.FindFirst<CharacterIK>()!.Head;
                // The point lies 0.17 above the head's position in the world and is brought onto
                // the screen by the story's own camera.
                player.Touch(story.cameraController!.Camera.WorldToScreen(head.Position + new Vector3(0, 0.17f, 0)));
            }
            else if (player.CanTap("NextButton")) player.Tap("NextButton");
            else player.Frame();
        }
        // A look that never came is still in the list and fails the test here.
        Assert.Empty(left);
        player.Until(() => player.CanTap("閉じる"), "The reward");
        See(player, name + "-reward");
        // There may be more than one window to close, so the tapping goes on until the scene has
        // changed.
        player.Until(() =>
        {
            if (player.CanTap("閉じる")) player.Tap("閉じる");
            return Scenes.Current.Name != "Story";
        }, "What follows the story");
    }

    /// <summary>By hand: a skill and whom it reaches, or burst where the lesson wants it. Then past all that the victory brings.</summary>
    void Fight(Player player, string name)
    {
        Enter(player, "Battle");
        // Real time, not the game's, so a battle that hangs fails after three minutes instead of
        // going on for good.
        var limit = Stopwatch.StartNew();
        while (Scenes.Current.Name == "Battle")
        {
            Assert.True(limit.Elapsed < TimeSpan.FromMinutes(3), "The battle doesn't end.");
            // The first target that can be pressed, or null while there is none, which lets the
            // cases below fall through to the skills.
            var target = Panel.targetsUIController.targetButtons.Select(button => button.GetComponent<Button>()!).FirstOrDefault(CanPress);
            // The order of the cases matters: a guide goes first, then a window, and only then the
            // battle's own buttons, with a target before the first skill and that skill before
            // burst. At most one thing is pressed in a turn, and a frame follows.
            if (IsTold)
            {
                if (player.CanTap("NextButton"))
                {
                    if (IsComplete) See(player, name + "-told");
                    player.Tap("NextButton");
                }
            }
            else if (((string[])["閉じる", "申請する", "はい", "ScreenButton", "ステージ選択"]).FirstOrDefault(player.CanTap) is { } way)
            {
                See(player, name + "-won");
                player.Tap(way);
            }
            else if (target != null) player.Touch(target);
            else if (CanPress(Panel.skillUIControllers[0].button)) player.Touch(Panel.skillUIControllers[0].button);
            else if (CanPress(Panel.BurstUI.button)) player.Touch(Panel.BurstUI.button);
            player.Frame();
        }

        static bool CanPress(Button button) => button.IsUsable && button.SceneObject.ActiveInHierarchy;
    }
}
