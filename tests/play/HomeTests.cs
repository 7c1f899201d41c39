using Engine;

namespace Tessin.PlayTests;

/// The shop, where players come back to.
public class HomeTests : PlayTest
{
    [DrawnFact]
    public void Visitors_come_and_go() => PlayAt("Home", player =>
    {
        var courses = SceneObject.FindAll<CourseCharacterController>().ToList();
        player.Until(() => courses.Exists(course => !course.IsEmpty), "A visitor");
        player.Until(() => courses.TrueForAll(course => course.IsEmpty), "Her way home");
    });
}
