/*
 * Checks which placement a visiting heroine gets for her love and when the home planner lets a
 * visitor come. One test calls DrawScenario directly; the other runs the planner through game
 * time, first with one heroine owned and then with two, and counts its popup and tap events.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>Who comes to see the heroine at home.</summary>
public class VisitTests : CoreTest
{
    [Theory]
    [InlineData(1, "garden")]
    [InlineData(4, "door")]
    [InlineData(9, "room")]
    [InlineData(0, "garden")]
    public void Closer_heroines_come_nearer(int love, string expected)
    {
        var course = new SceneObject("Course").AddComponent<CourseCharacterController>();
        // The placements are out of order, so their place in the list can't decide. The highest
        // love that is reached wins: 4 reaches 1 and 3 and gives door, 9 gives room, and 0 reaches
        // none and falls back to garden.
        course.scenarios = [Scenario(1, "garden"), Scenario(5, "room"), Scenario(3, "door")];
        Assert.Equal(expected, course.DrawScenario(love).InitPosition.SceneObject.Name);

        static CourseCharacterController.PlacementScenario Scenario(int love, string name)
        {
            var place = new SceneObject(name);
            CourseCharacterController.Walking way = new(place, "", 1);
            return new(love, new(place.Transform, way, new("", new()), way));
        }
    }

    [Fact]
    public void Nobody_comes_where_there_is_nobody_and_who_has_no_greeting_goes_on()
    {
        MakeTables();
        var (heroines, main, other) = (SceneComponentManager.Get<UserCharacters>(), new UserCharacter { Id = 1, CharacterId = 1, GotTime = Clock.Now },
            new UserCharacter { Id = 2, CharacterId = 2, GotTime = Clock.Now });
        heroines.Insert(main);
        // Heroine 2 has a loitering scenario but no greeting, so the tap on her below must raise
        // no call.
        Bundle("personal/characters/0000000002", b => b.AddText("scenario_0002_loitering", "{}"));
        var (planner, visits, calls) = (new SceneObject("Planner").AddComponent<HomeDialoguePlanner>(), 0, 0);
        planner.OnCharacterPopupEventHandler.Add(_ => visits++);
        planner.OnCharacterTapEventHandler.Add((_, _, _, _) => calls++);
        planner.Initialize(main);
        planner.Play();
        Run(61);
        Assert.Equal(0, visits);

        // The planner is already playing, so it has to notice the new heroine without being
        // initialized again.
        heroines.Insert(other);
        Run(30);
        StepUntil(() => visits == 1);
        var visitor = new SceneObject("Visitor").AddComponent<BasicCharacterController>();
        visitor.Initialize(new CharacterModelLoadProfile(other));
        planner.OnTouchEvent(visitor, CharacterTouch.Parts.Type.Head, CharacterTouch.Actions.Type.Tap);
        Run(1);
        Assert.Equal(0, calls);
    }
}
