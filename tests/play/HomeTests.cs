/*
 * Tests the Home screen with its visitors, menus and guide, the notices, and the close-up with one
 * heroine. Touches on characters don't use fixed points as a rule: Find and FindVisitor send rays
 * through Touched until they meet the part or person wanted, so the aim follows poses and
 * movement. What she should say is read from the same resources the game loads, which arrive by
 * callback and have to be awaited. One test drives the frames itself to get through 500 seconds of
 * the game quickly.
 */
using System.Numerics;
using Engine;
using Parts = Tessin.CharacterTouch.Parts.Type;

namespace Tessin.PlayTests;

/// <summary>The shop, where players come back to, and time with one heroine.</summary>
public class HomeTests : PlayTest
{
    [DrawnFact]
    public void A_visitor_is_called_over_for_a_talk_and_goes_again() => PlayAt("Home", player =>
    {
        var course = SceneObject.FindAll<CourseCharacterController>().ToList();
        for (var i = 0; !player.CanTap("NextButton"); i++)
        {
            // Looked for in every tenth frame, since each search sends many rays. A touch needn't
            // succeed at once: the search goes on until the talk has begun or 2400 frames are
            // over.
            if (i % 10 == 0 && FindVisitor() is { } place) player.Touch(place);
            player.Frame();
            Assert.True(i < 2400, "No visitor came over.");
        }
        // She who lives here leaves her the word, and the two have the screen to themselves.
        var observer = SceneObject.FindFirst<TimerEventObserver>()!;
        // During the talk the timed events rest and the menu is out of reach; both must come back
        // at its end.
        Assert.False(observer.IsPlaying || player.CanTap("クエスト"));
        player.Shoot("home-talk", 30);
        while (player.CanTap("NextButton")) player.Tap("NextButton");
        player.Until(() => observer.IsPlaying, "The end of the visit");
        Assert.Contains(course, c => c.IsEmpty);
        Assert.True(player.CanTap("クエスト"));
    });

    [DrawnFact]
    public void The_shop_leads_everywhere_and_to_whoever_lives_there() => PlayAt("Home", player =>
    {
        player.Tap("プレゼント");
        player.Tap("閉じる");
        player.Tap("お知らせ");
        player.Read("スナップ日和、開店しました");
        player.Tap("閉じる");
        player.Tap("交代");
        // While the two change places there may be no heroine at all, which counts as not yet. The
        // fade has to be over too, or it would be in the way of the press.
        player.Until(() => Lady() is { } lady && lady.ModelLoadProfile.CharacterId != 1 && !OverlayUIManager.Instance.F.Fade.IsFadeOut, "Another heroine");
        var id = Lady()!.ModelLoadProfile.CharacterId;
        // The finger stays down until the scene has changed, because a short touch gets an answer
        // from her and doesn't lead to the close-up.
        Input.Press(new(330, 640));
        player.Enter("Communication");
        Input.Release();
        player.Until(() => Lady()?.ModelLoadProfile.CharacterId == id, "The same one, near");
    });

    [DrawnFact]
    public void Who_lives_there_answers_wherever_she_is_touched() => PlayAt("Home", player =>
    {
        CharacterPhysicalContactPlan? plan = null;
        CharacterResourcesManager.Instance.LoadHomeScenarioAttention(1, text => plan = JsonRecords.Read<CharacterPhysicalContactPlan>(text));
        player.Until(() => plan != null, "What she answers");
        // The part touched and the part under which the plan keeps the answer. They differ for
        // Other, whose answers stand under Any.
        foreach (var (part, answer) in ((Parts, Parts)[])[(Parts.Head, Parts.Head), (Parts.Face, Parts.Face), (Parts.Other, Parts.Any)])
        {
            player.Touch(Find(part));
            // Answers of the seasons and the usual ones both count, as either may be given. The
            // query is run afresh at each look.
            var answers = plan!.seasonTapReactions.SelectMany(season => season.tapReactions).Concat(plan.tapReactions).Where(tap => tap.Parts == answer).SelectMany(tap => tap.actions);
            player.Until(() => answers.Any(action => Player.Sees(action.words!)), $"Her answer to a touch on '{part}'");
        }
    });

    [DrawnFact]
    public void An_error_over_the_notices_leads_to_the_title_and_not_home() => PlayAt("Notice", player =>
    {
        player.Read("スナップ日和、開店しました");
        GlobalErrorHandleManager.Instance.HandleErrorMessage("エラー", "通信エラーが発生しました。");
        player.Tap("OkButton");
        player.Enter("Title");
        // Forty frames give a belated way home, left over from the closed notices, time to show
        // itself. The title must still be there after them.
        for (var i = 0; i < 40; i++) player.Frame();
        player.Enter("Title");
        player.Tap("お問い合わせ");
    });

    [DrawnFact]
    public void Newcomers_are_shown_to_their_first_draw() => PlayAt("Home", player =>
    {
        player.Read("わたしたちのお店だよ");
        player.Shoot("home-guide");
        while (!player.CanTap("GachaButton")) player.Tap("NextButton");
        // While the guide points to the draw, other ways out of Home must not react.
        Assert.False(player.CanTap("クエスト") || player.CanTap("プレゼント"));
        player.Shoot("home-guide-arrow");
        player.Tap("GachaButton");
        player.Enter("Gacha");
        player.Read("ここは、撮影会の会場です");
    }, call =>
    {
        // Prepares the player on the server before the game starts: the starter tutorial is set
        // back to the point at which Home explains itself.
        var status = call.Mine<UserTutorialStatus>().Find(status => status.TutorialKindType == UserTutorialStatuses.Kind.Type.Starter)!;
        status.CheckPoint = "Home";
        call.Db.Update(status);
    });

    [DrawnFact]
    public void Left_to_itself_home_is_never_silent_for_long_and_no_visitor_gets_stuck() => PlayAt("Home", player =>
    {
        // Long enough for both of her moods and a dozen visitors.
        const float frame = 0.1f, seconds = 500;
        var bubbles = SceneObject.FindAll<AutoCloseTalkPlayerController>().ToList();
        // For each course, how many seconds its visitor has been there; 0 when it is empty.
        var visits = SceneObject.FindAll<CourseCharacterController>().ToDictionary(course => course, _ => 0f);
        var (silence, visitors) = (0f, 0);
        for (var time = 0f; time < seconds; time += frame)
        {
            Window.RunFrame(frame, seen: false);
            // The game's time runs much faster than the clock here, so other threads get a moment
            // of real time in each of the 5000 frames.
            Thread.Sleep(1);
            silence = bubbles.Exists(bubble => bubble.wordsPanel.Active) ? 0 : silence + frame;
            Assert.True(silence < 60, $"It was silent for a minute after {time} seconds.");
            foreach (var (course, length) in visits.ToArray())
            {
                // A visit counts when its course becomes empty again, so whoever is still there at
                // the end isn't included.
                if (course.IsEmpty && length > 0) visitors++;
                Assert.True(length < 60, $"A visitor was stuck after {time} seconds.");
                visits[course] = course.IsEmpty ? 0 : length + frame;
            }
        }
        // In 500 seconds that is a visitor every 29 to 50 seconds.
        Assert.InRange(visitors, 10, 17);
    });

    [DrawnFact]
    public void Close_up_she_answers_fingers_and_looks() => PlayAt("Communication CHARACTER_ID=9", player =>
    {
        TouchOsawari? touches = null;
        CameraOsawari? looks = null;
        // One callback sets both values, so waiting for one of them is enough.
        CharacterResourcesManager.Instance.LoadCommunicationReactionJson(9, 1, (camera, touch) => (looks, touches) = (JsonRecords.Read<CameraOsawari>(camera), JsonRecords.Read<TouchOsawari>(touch)));
        player.Until(() => touches != null, "What she answers");

        foreach (var part in (Parts[])[Parts.Head, Parts.Face, Parts.Shoulder, Parts.Other])
        {
            // While she acts, her shoulder is elsewhere a moment later.
            player.Until(() => Lady()!.IsIdle, "A moment of rest");
            player.Touch(Find(part));
            Hear($"{part}", touches!.tapEvents.Find(tap => tap.reaction.PartsName == part)!.reaction);
        }
        // The fingers move apart, from 60 to 330, which brings the camera nearer. The commands are
        // told apart by their place in the list: 0 for near, 1 for far, 2 for a look from below.
        player.Pinch(new(360, 900), 60, 330);
        Hear("near", looks!.commands[0].reaction);
        // A mouse has a wheel instead.
        Input.Turn(-30);
        Hear("far", looks.commands[1].reaction);
        player.Drag(new(10, 700), new(0, 200));
        Hear("below", looks.commands[2].reaction);

        // Left alone, she has a wish.
        player.Until(() => SceneObject.FindAll<Widget>().Any(widget => widget.SceneObject.Name == "Wish"), "A wish");
        player.Shoot("closeup-wish", 30);
        for (var i = 0; i < 3; i++)
        {
            // Searched for again at each touch, as she moves in between. Three touches on the head
            // grant the wish.
            player.Touch(Find(Parts.Head));
            for (var f = 0; f < 6; f++) player.Frame();
        }
        player.Read("GOOD!");
        player.Shoot("closeup-granted");

        // Two quick taps must hide the buttons and leave them hidden, so the second may not bring
        // them back. The single tap below does.
        player.Hurry(Player.MiddleOf(SceneObject.FindAll<Button>().First(button => button.SceneObject.Name == "ShowButton")), 2, 0.2f);
        Assert.False(player.CanTap("もどる"));
        player.Tap("ShowButton");
        player.Tap("もどる");
        player.Enter("Profile");

        void Hear(string name, OsawariReaction reaction)
        {
            // She picks one of several answers, so any of the reaction's words will do.
            player.Until(() => reaction.actions.Exists(action => Player.Sees(action.words!)), $"Her answer to '{name}'");
            player.Shoot($"closeup-{name}");
        }
    });

    /// <summary>Whoever the screen is about.</summary>
    static BasicCharacterController? Lady() => SceneObject.FindFirst<BasicCharacterController>();

    /// <summary>Where a finger meets that part of her, also when she moves a little.</summary>
    static Vector3 Find(Parts part)
    {
        // The screen is searched in a grid of 20, from 20 to 680 across and from 120 to 1200 in
        // height. A point is taken if its neighbours 60 away on four sides are hers too, then 40,
        // then 20. A part that doesn't fill even the smallest cross counts as out of sight.
        const int step = 20;
        var hers = new HashSet<(int X, int Y)>();
        for (var y = 60; y > 5; y--)
            for (var x = 1; x < 35; x++)
                if (Touched(new Vector2(x, y) * step)?.parts == part) hers.Add((x, y));
        // As far from its edge as can be had.
        for (var margin = 3; margin > 0; margin--)
            foreach (var (x, y) in hers)
                if (hers.Contains((x - margin, y)) && hers.Contains((x + margin, y)) && hers.Contains((x, y - margin)) && hers.Contains((x, y + margin))) return new(x * step, y * step, 0);
        throw new InvalidOperationException($"{part} isn't in sight.");
    }

    /// <summary>Where it meets somebody who has come by.</summary>
    static Vector3? FindVisitor()
    {
        // Tries heights from 0.3 upwards in steps of 0.1, since a button or somebody else may
        // cover part of her. Null means that no visitor can be touched at the moment.
        foreach (var visitor in SceneObject.FindAll<CharacterFollow>())
            for (var height = 0.3f; height < 1.5f; height += 0.1f)
            {
                var seen = Camera.Main!.WorldToScreen(visitor.Transform.Position + new Vector3(0, height, 0));
                // The part hit must belong to this visitor; somebody standing in front of her
                // doesn't count.
                if (Touched(new(seen.X, seen.Y))?.CharacterController?.SceneObject == visitor.SceneObject) return seen;
            }
        return null;
    }

    /// <summary>
    /// Null if a control covers the point, if the ray meets nothing, or if what it meets isn't part
    /// of a character. Controls are asked first because they would take the finger before she does.
    /// </summary>
    static CharacterTouchParts? Touched(Vector2 point) =>
        Canvases.IsOver(point) ? null : Physics.Raycast(Camera.Main!.ScreenToRay(point))?.Collider.GetComponent<CharacterTouchParts>();
}
