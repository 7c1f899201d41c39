/*
 * Checks when the heroine in the close-up reacts to the camera's distance and angle, to touches
 * from either side and to taps. The constructor sets up a pivot, a camera and a touchable sphere
 * anew for each case, and Observer adds an observer wired to that camera and to a target. The
 * tests then move pivot, camera, sphere or finger and read what the observer answers.
 */
using System.Numerics;
using Engine;
using Parts = Tessin.CharacterTouch.Parts.Type;

namespace Tessin.Tests;

/// <summary>What the heroine in the close-up takes notice of. The camera stands four metres before her, on an arm that turns.</summary>
public class CloseUpTests : CoreTest
{
    readonly Transform pivot = new SceneObject("Pivot").Transform;
    readonly Camera camera = new SceneObject("Camera").AddComponent<Camera>();
    readonly CharacterTouchParts seen = new SceneObject("Part").AddComponent<CharacterTouchParts>();

    public CloseUpTests()
    {
        // The camera hangs on the pivot without keeping its world place, so the offset of -4
        // counts from the pivot and turning the pivot swings the camera around her.
        camera.Transform.SetParent(pivot, false);
        camera.Transform.LocalPosition = new(0, 0, -4);
        seen.SceneObject.AddComponent<SphereCollider>().Radius = 0.2f;
        SceneComponentManager.Get<SystemConfigurations>().Save(new() { ApplicationVersionReleased = true });
    }

    T Observer<T>() where T : CommunicationEventObserver, new()
    {
        var observer = new SceneObject("Observer").AddComponent<T>();
        (observer.mainCamera, observer.target) = (camera, new SceneObject("She").Transform);
        // Half a turn makes her face the camera, which stands at negative z.
        observer.target.LocalEuler = new(0, 180, 0);
        return observer;
    }

    /// <summary>Distances from her in metres, or the arm's tilt or turn in degrees, and at which of them she reacts.</summary>
    [Theory]
    [InlineData("PinchOut", 150, 400, "Head", Parts.Mouth, "4 3 2 1.5 4 2", "..!..!")]
    [InlineData("PinchIn", 150, 400, "Head", Parts.Face, "4 2 0.9 2 4", "...!.")]
    [InlineData("PinchOut", 150, 400, "Hand", Parts.Face, "4 2", "..")]
    [InlineData("PinchOut", 150, 400, "Leg", Parts.Hip, "4 2", ".!")]
    [InlineData("XAngle", -10, -45, "Any", Parts.Face, "0 -5 -20 -30 -5 -10", "..!..!")]
    [InlineData("XAngle", 15, 45, "Any", Parts.Face, "0 14 15", "..!")]
    [InlineData("XAngle", -10, 20, "Any", Parts.Face, "0 -60 0", "...")]
    [InlineData("YAngle", -180, -140, "Any", Parts.Face, "0 -150 150", ".!.")]
    public void Looks_count_when_they_enter_their_range(string touch, int min, int max, string parts, Parts focus, string views, string expected)
    {
        var observer = Observer<CommunicationCameraEventObserver>();
        observer.pivotTransform = pivot;
        seen.parts = focus;
        observer.Initialize(new() { commands = [new() { touch = touch, min = min, max = max, reaction = new() { parts = parts, actions = [new()] } }] });
        // Select is lazy: each view is set just before its own Observer call, when Concat pulls
        // the results in order. The observer remembers the look before. For PinchOut at 4 3 2 1.5
        // 4 2 she reacts at 2, is quiet at 1.5, and reacts to 2 again once 4 has left the range. A
        // range that spans 0, such as -10 to 20, brings no reaction even on the way back from -60.
        var reactions = views.Split(' ').Select(float.Parse).Select(view =>
        {
            if (touch.StartsWith("Pinch")) camera.Transform.LocalPosition = new(0, 0, -view);
            else pivot.LocalEuler = touch == "XAngle" ? new(view, 0, 0) : new(0, view, 0);
            return observer.Observer() == null ? '.' : '!';
        });
        Assert.Equal(expected, string.Concat(reactions));
    }

    [Theory]
    [InlineData(Parts.Mouth, Parts.Face, Parts.Face)]
    [InlineData(Parts.BodyBack, Parts.Other, Parts.BodyBack)]
    [InlineData(Parts.Hip, Parts.Leg, Parts.Hip)]
    [InlineData(Parts.Breast, Parts.Breast, Parts.Breast)]
    [InlineData(Parts.Hand, Parts.Hand, Parts.Hand)]
    public void Touches_count_by_where_she_is_seen_from(Parts touched, Parts fromBefore, Parts fromBehind)
    {
        var observer = Observer<CommunicationTouchEventObserver>();
        observer.Initialize(new(), new());
        Assert.Equal(fromBefore, observer.GetTouchOsawariHitParts(touched));
        // Now the camera looks from behind. A hip counts as leg from the front but as hip from
        // here, and the back of the body counts as itself from here alone.
        pivot.LocalEuler = new(0, 180, 0);
        Assert.Equal(fromBehind, observer.GetTouchOsawariHitParts(touched));
    }

    /// <summary>A finger goes down on her, moves by so many pixels, and is lifted. She may have gone meanwhile.</summary>
    [Theory]
    [InlineData("10", 1)]
    [InlineData("11", 0)]
    [InlineData("40 -40", 1)]
    [InlineData("51 -51", 0)]
    [InlineData("0", 1, 9)]
    public void Taps_stay_where_they_began(string ways, int expected, float herWay = 0)
    {
        var observer = Observer<CommunicationTouchEventObserver>();
        var answers = new List<OsawariAction?>();
        observer.OnOsawariActionHandler = answers.Add;
        seen.parts = Parts.Hand;
        seen.GetComponent<SphereCollider>()!.Radius = 1;
        observer.Initialize(new(), new() { tapEvents = [new() { reaction = new() { parts = "Hand", actions = [new()] } }] });
        observer.SetEnableTapGesture(true);
        observer.Play();
        var finger = new Vector2(Screen.Width / 2f, Screen.Height / 2f);
        Input.Press(finger);
        Loop.Step(0.02f);
        // Moving her by 9 between press and lift must not lose the tap, so what the finger met
        // when it went down is what counts.
        seen.Transform.LocalPosition += new Vector3(herWay, 0, 0);
        // The end and the way there have separate bounds. Ending 10 pixels off passes and 11 does
        // not, while 40 out and back passes and 51 out and back does not.
        foreach (var way in ways.Split(' ').Select(float.Parse))
        {
            Input.Move(finger += new Vector2(way, 0));
            Loop.Step(0.02f);
        }
        Input.Release();
        Loop.Step(0.02f);
        // The handler can be given null, so just the answers that hold an action are counted.
        Assert.Equal(expected, answers.Count(answer => answer != null));
    }
}
