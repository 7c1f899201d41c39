/*
 * Tests shifts on the Arbeit screen: a whole shift, a hasty tap, pay that is already gone, the
 * guided first shift, and six heroines on the map at once. Each fact opens the screen through
 * PlayAt, and the guided ones also hand it Forget. Some steps are taps, while others call a
 * controller or set a shift's end into the past, so that no hour has to be waited out. Follow and
 * Listen serve the guided tests, where only the control that is due may be reachable.
 */
using Engine;
using Tessin.Server;

namespace Tessin.PlayTests;

/// <summary>A shift in the shop, from the choice to the result.</summary>
public class JobTests : PlayTest
{
    [DrawnFact]
    public void A_heroine_works_is_cheered_and_thanked() => PlayAt("Arbeit", player =>
    {
        player.Shoot("jobs-empty");
        SceneObject.FindFirst<ArbeitUIController>()!.OnClickFrame(0);
        player.Shoot("jobs-choice");
        SceneObject.FindFirst<ArbeitCharacterCellController>()!.OnClickButton();
        player.Read("シフトをえらぶ");
        player.Shoot("jobs-shift");
        player.Tap("レジ番 1時間");
        player.Until(() => player.CanTap("応援"), "Somebody at work");
        // She can't be asked for a second shift.
        Assert.Single(SceneObject.FindFirst<ArbeitUIController>()!.characterSelectController.CharacterCellControllers, cell => !cell.button.Interactable);
        // Lets her work for 200 frames before the picture.
        for (var i = 0; i < 200; i++) player.Frame();
        player.Shoot("jobs-work");
        player.Tap("応援");
        player.Shoot("jobs-cheer");
        player.Tap("お茶をどうぞ");
        player.Read("時間短縮しますか？");
        player.Tap("短縮する");
        player.Until(() => SceneObject.FindFirst<ArbeitUIController>()!.WaitsForResult, "Full hearts");
        player.Shoot("jobs-finish");
        player.Tap("FinishButton");
        player.Read("もらったお給料");
        player.Shoot("jobs-result");
        player.Tap("閉じる");
        // A UserCharacterId of 0 marks a free place, so this waits until nobody holds any.
        player.Until(() => !ApplicationComponentManager.Get<UserShopJobSpaces>().FindAll().Exists(space => space.UserCharacterId != 0), "A free place");
    });

    [DrawnFact]
    public void A_double_tap_on_a_heroine_starts_no_shift() => PlayAt("Arbeit", player =>
    {
        var jobs = SceneObject.FindFirst<ArbeitUIController>()!;
        jobs.OnClickFrame(0);
        // The first shift comes up where the second row of heroines stands.
        var heroine = jobs.characterSelectController.CharacterCellControllers[5].button;
        // Index 5 is the sixth heroine. The taps go to a point on the screen, so her button has to
        // be reachable there first.
        player.Until(() => Player.Reachable(control => control == heroine).Any(), "The second row");
        player.Hurry(Player.MiddleOf(heroine), 3, 0.45f);
        player.Shoot("jobs-double-tap", 30);
        // Asks the server's records, not the screen. Assert.All passes on an empty result, so a
        // single occupied place is enough to fail, and the message names its shift.
        Assert.All(OnServer(db => db.Where<UserShopJobSpace>("UserCharacterId <> 0")), space => Assert.Fail($"Shift {space.ShopJobShiftId} has begun."));
        player.Read("シフトをえらぶ");
    });

    [DrawnFact]
    public void Pay_that_another_device_has_taken_is_asked_for_once() => PlayAt("Arbeit", player =>
    {
        var jobs = SceneObject.FindFirst<ArbeitUIController>()!;
        // The shift is made up on the player's side: a heroine, shift 1 and an end one second ago.
        // Unlike in the test of the cheers below, nothing is written to the server.
        var space = jobs.UserShopJobSpaceList[0];
        (space.UserCharacterId, space.ShopJobShiftId, space.ShopJobEndTime) =
            (ApplicationComponentManager.Get<UserCharacters>().FindAll()[0].Id, 1, GameManager.Now.AddSeconds(-1));
        ApplicationComponentManager.Get<UserShopJobSpaces>().Update(space);
        // Comes after the values are set and stored, so that the screen shows the finished shift.
        jobs.SetDisplay(false);
        player.Until(() => jobs.WaitsForResult, "Full hearts");
        // Tapped once only; the place has to come free without the player asking again.
        player.Tap("FinishButton");
        player.Tap("閉じる");
        player.Until(() => !ApplicationComponentManager.Get<UserShopJobSpaces>().FindAll().Exists(space => space.UserCharacterId != 0), "A free place");
    });

    [DrawnFact]
    public void The_first_shift_is_guided_from_the_choice_to_the_pay() => PlayAt("Arbeit", player =>
    {
        Follow(player, "FreePlace", "Panel", "ShiftCell", "CheerButton", "CheerCell", "OkButton", "CloseButton");
        Listen(player, "The end", () => player.CanTap("ホーム"));
    }, Forget);

    [DrawnFact]
    public void The_first_shift_may_end_while_the_player_still_looks_at_the_cheers() => PlayAt("Arbeit", player =>
    {
        Follow(player, "FreePlace", "Panel", "ShiftCell", "CheerButton");
        // Stops with the cheers open and none chosen, so that the shift ends at just this moment.
        Listen(player, "The cheers", () => player.CanTap("CheerCell"));
        var space = SceneObject.FindFirst<ArbeitUIController>()!.UserShopJobSpaceList[0];
        // The screen's own record is changed and then written to the server, so both take the
        // shift as over.
        space.ShopJobEndTime = GameManager.Now.AddSeconds(-1);
        OnServer(db => db.Update(space));
        Follow(player, "CloseButton");
        Listen(player, "The end", () => player.CanTap("ホーム"));
    }, Forget);

    /// <summary>
    /// Names the shop's tutorial to the inherited Forget, in the form that PlayAt takes.
    /// </summary>
    static void Forget(PlayerCall call) => Forget(call, UserTutorialStatuses.Kind.Type.Shop);

    /// <summary>Nothing else can be touched at each step.</summary>
    static void Follow(Player player, params string[] steps)
    {
        foreach (var step in steps)
        {
            // SequenceEqual wants exactly one reachable control, and with this name. A second one,
            // even of the same name, keeps the step from being tapped.
            Listen(player, step, () => Player.Reachable().Select(found => found.Control.SceneObject.Name).SequenceEqual([step]));
            player.Tap(step);
        }
    }

    static void Listen(Player player, string what, Func<bool> until) => player.Until(() =>
    {
        // Speech is tapped on first, and the condition is still asked in the same turn.
        if (player.CanTap("NextButton")) player.Tap("NextButton");
        return until();
    }, what);

    [DrawnFact]
    public void Six_at_work_never_share_a_place() => PlayAt("Arbeit", player =>
    {
        var map = SceneObject.FindFirst<ArbeitMapController>()!;
        for (var id = 1; id <= 6; id++) map.CreateCharacter(id, id);
        player.Until(() => SceneObject.FindAll<Arbeit2DCharacterController>().Count() == 6, "Six heroines");
        // Holds each heroine's last place and the frame in which she was first seen there. Names
        // are the keys, so they must differ.
        var (at, since) = (new Dictionary<string, string>(), new Dictionary<string, int>());
        // An hour, half a second a frame.
        for (var frame = 0; frame < 7200; frame++)
        {
            Window.RunFrame(0.3f, seen: false);
            if (frame == 300) player.Shoot("jobs-six");
            var workers = SceneObject.FindAll<Arbeit2DCharacterController>().ToList();
            // Several heroines may have no target at the same time, so None is left out of the
            // comparison.
            var busy = workers.Select(worker => worker.TargetNodeType).Where(type => type != NodeController.Node.Type.None).ToList();
            // Two with the same target make the counts differ: A, A and B give 3 against 2.
            Assert.Equal(busy.Count, busy.Distinct().Count());
            foreach (var worker in workers)
            {
                var (name, place) = (worker.SceneObject.Name, $"{worker.Transform.LocalPosition}");
                // In the first frame the name is missing and yields null, so place and frame are
                // noted. Later the frame is renewed only when the place changes.
                if (at.GetValueOrDefault(name) != place) (at[name], since[name]) = (place, frame);
                // Who has stood still since frame 40 passes up to frame 139 and fails at 140.
                Assert.True(frame - since[name] < 100, $"{name} is stuck at {place}.");
            }
        }
    });
}
