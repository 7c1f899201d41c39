/*
 * Exercises the developers' test components inside a running scene: the database filler, the
 * walking figure, the draggable element and the stand-alone fighter. Each test puts a component on
 * a scene object, sets its fields, lets frames or input pass, and then reads the visible state or
 * the database.
 */
using Engine;

namespace Tessin.Tests;

public class TesterTests : ScreenTest
{
    [Fact]
    public void A_thousand_rows_are_tried_beside_the_players_own()
    {
        var cards = ApplicationComponentManager.Get<UserCharacterCards>();
        cards.Replace([new() { Id = 7, UserId = 1, CharacterCardId = 3, GotTime = Clock.Now }]);
        // Two fillers aim at the same ids in the scratch database, and the count below must still
        // be 1000. The player's own card with Id 7 lies within that id range, so it would show if
        // the wrong database were written.
        for (var i = 0; i < 2; i++) new SceneObject("Tester").AddComponent<DBTester>();
        Frames(1);
        using var scratch = new Database(DBTester.ScratchPath);
        Assert.Equal(1000, scratch.Query<UserCharacterCard>("SELECT * FROM UserCharacterCard WHERE UserId = 1 AND CharacterCardId = 10 AND Id BETWEEN 0 AND 999").Count);
        Assert.Equal(7, Assert.Single(cards.FindAll()).Id);
    }

    [Fact]
    public void The_walker_goes_round_in_either_manner()
    {
        // Builds a controller with one layer whose states carry only names, enough for
        // CurrentState to tell them apart.
        static AnimationController Ways(string name) => new()
        {
            Name = name,
            Layers = { new() { States = [.. ((string[])["WalkDown", "WalkUp", "WalkLeft", "WalkRight"]).Select(way => new AnimationState { Name = way })] } },
        };
        var walker = new SceneObject("Walker").AddComponent<WalkStateTester>();
        walker.moveController2 = [Ways("Slow"), Ways("Fast")];
        // The animator and its controller are set before the first frame, which is when the walker
        // is first looked at.
        walker.animator = walker.SceneObject.AddComponent<Animator>();
        walker.animator.Controller = walker.moveController2[0];
        Frames(1);
        var seen = new List<string> { walker.animator.CurrentState() };
        for (var i = 0; i < 4; i++)
        {
            walker.OnClickButton();
            seen.Add(walker.animator.CurrentState());
        }
        // The round goes down, left, up, right, unlike the order of the states in the controller,
        // so it cannot come from stepping through that list.
        Assert.Equal(["WalkDown", "WalkLeft", "WalkUp", "WalkRight", "WalkDown"], seen);
        walker.OnClickChange();
        Assert.Equal("Fast", walker.animator.Controller!.Name);
        // With two controllers the second change has to wrap round to the first.
        walker.OnClickChange();
        Assert.Equal("Slow", walker.animator.Controller!.Name);
    }

    [Fact]
    public void What_is_dragged_stays_under_the_finger()
    {
        var part = Canvas.Panel().Box(200, 200, 300, 300);
        part.SceneObject.AddComponent<DraggableUI>();
        var before = MiddleOf(part);
        Drag(part, new(10, -6), 8);
        // Eight moves of (10, -6) make (80, -48). The tolerance of 12 is just over the length of
        // one move, about 11.7.
        Assert.Equal(before + new System.Numerics.Vector2(80, -48), MiddleOf(part), (a, b) => (a - b).Length() < 12);
    }

    [Fact]
    public void A_fighter_without_a_team_shows_what_stands_in_for_her_until_she_is_there()
    {
        var stand = new SceneObject("Stand");
        // The object is inactive when the component is added, so the fields are filled in while it
        // is still asleep.
        var fighter = new SceneObject("Fighter") { Active = false }.AddComponent<TestCharacterController>();
        (fighter.modelLoadProfile, fighter.characterType) = (new(CharacterModelLoadProfiles.Category.Monster, [1, 1]), BattleMember.Type.Enemy);
        (fighter.fallbackInstance, fighter.fallbackAnimator) = (stand, stand.AddComponent<Animator>());
        Assert.Equal((stand, stand.GetComponent<Animator>()), (fighter.ViewModelInstance, fighter.Animator));
        // Two reads must give the same object, so the member is kept and not built anew at each
        // access.
        Assert.Same(fighter.Member, fighter.Member);
        Assert.True(fighter.Member is { IsEnemy: true, Position: -1, CurrentHp: 1000 });
    }
}
