/*
 * Loads a story's characters one after another, files them under their numbers and moves them
 * between places by changing their parent. Load fills three maps, in which the methods for places,
 * offsets and controllers look a number up. AttendTo goes through the controllers to turn eyes and
 * dim listeners, and needs the main camera from Initialize. The rest switches touch input and runs
 * the love gauge.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Positions = Tessin.StoryCharacter.Positions.Type;

namespace Tessin;

/// <summary>A story's heroines and monsters. They are numbered from 1 and stand at one of four places.</summary>
public sealed class StoryCharactersController : VeskaBehaviour
{
    const float firstFadeSeconds = 0.5f, moveFadeSeconds = 0.15f, lightSeconds = 0.2f;

    /// <summary>How far listeners turn from the player to the speaker.</summary>
    const float glanceShare = 0.8f;

    /// <summary>How far the middle lies behind the sides: usually, and between two others, whose elbows are then before her and not in her.</summary>
    internal const float behind = 0.12f, behindBoth = 0.28f;

    internal Template characterTemplate = null!;
    internal Transform centerPosition = null!, leftPosition = null!, rightPosition = null!, hiddenPosition = null!;
    internal CharacterTouch? characterTouch;
    internal Canvas? uiCanvas;
    internal Transform? tapRequestText, tapRequestGoodPlayer;
    internal LoveLevelGaugeContorller? loveLevelGaugeController;

    /// <summary>The light on those who only listen.</summary>
    internal Color listenersLight = Color.White;

    Camera? mainCamera;
    Dictionary<int, SceneObject> actorInstanceMap = [];
    Dictionary<int, BasicCharacterController> actorControllerMap = [];
    Dictionary<int, float> actorOffsetMap = [];
    /// <summary>
    /// One helper object per onlooker, made on first need and then moved, for eyes to follow a
    /// point that is no character's own.
    /// </summary>
    readonly Dictionary<int, Transform> glances = [];
    /// <summary>
    /// The partner is whom the speaker looks at; 0 stands for the player in both.
    /// </summary>
    int lastSpeaker, partner;

    [Unsaved] public Action? OnLoadedHander { get; set; }

    public void Initialize(Camera? mainCamera, Camera? uiCamera)
    {
        this.mainCamera = mainCamera;
        // Touches stay off until ActivateCharacterTouch, but the camera they need is set already.
        if (characterTouch != null) (characterTouch.Enable, characterTouch.TargetCamera) = (false, mainCamera);
        if (uiCanvas != null) uiCanvas.Camera = uiCamera;
        Show(tapRequestText, false);
        Show(loveLevelGaugeController, false);
        Show(tapRequestGoodPlayer, false);
    }

    static void Show(Component? part, bool visible)
    {
        if (part != null) part.SceneObject.Active = visible;
    }

    public void Load(StoryCharacter[] characters) => StartTask(Loading(characters));

    /// <summary>
    /// Each character is waited for before the next one starts, so numbers follow the order of the
    /// array. OnLoadedHander runs after the last, or straight away for an empty array.
    /// </summary>
    IEnumerator Loading(StoryCharacter[] characters)
    {
        (actorInstanceMap, actorControllerMap, actorOffsetMap) = ([], [], []);
        var number = 1;
        foreach (var character in characters)
        {
            var instance = CreateCharacterInstance();
            var controller = instance.GetComponent<BasicCharacterController>()!;
            var loaded = false;
            // Set before LoadViewModel, so that a model which is ready at once isn't missed.
            // Placing and fading in wait for the model.
            controller.OnLoadViewModelHandler = _ =>
            {
                SetCharacterPosition(instance, controller, character.InitialPosition, character.initialRotationY, character.offsetY);
                controller.Fade?.FadeIn(firstFadeSeconds);
                loaded = true;
            };
            controller.Initialize(new(character), character.defaultAnimatorController);
            controller.LoadViewModel();
            while (!loaded) yield return Wait.NextFrame;
            (actorInstanceMap[number], actorControllerMap[number], actorOffsetMap[number]) = (instance, controller, character.offsetY);
            number++;
        }
        OnLoadedHander?.Invoke();
    }

    /// <summary>Sends everybody away.</summary>
    public void Clear()
    {
        foreach (var instance in actorInstanceMap.Values) instance.Destroy();
        actorInstanceMap.Clear();
        actorControllerMap.Clear();
        actorOffsetMap.Clear();
    }

    public SceneObject CreateCharacterInstance() => characterTemplate.Instantiate(Transform);

    /// <summary>For scripts that are played by heroines who are already there.</summary>
    public void SetActorControllers(List<BasicCharacterController> controllers) =>
        actorControllerMap = controllers.Select((controller, i) => (controller, i)).ToDictionary(c => c.i + 1, c => c.controller);

    public BasicCharacterController GetCharacterController(int number) => Find(actorControllerMap, number);
    public float GetCharacterOffsetY(int number) => Find(actorOffsetMap, number);

    /// <summary>
    /// An unknown number stops with a message that names it, instead of passing on a null or an
    /// offset of 0.
    /// </summary>
    static T Find<T>(Dictionary<int, T> map, int number) =>
        map.TryGetValue(number, out var found) ? found : throw new InvalidOperationException($"The story has no character {number}.");

    // Places

    /// <summary>Whoever else stands there steps out.</summary>
    public void ChangePosition(int number, Positions position, float rotation)
    {
        // All three are looked up before anybody moves, so an unknown number leaves the scene as
        // it was. Controllers given through SetActorControllers alone have no instance or offset
        // here and can't be moved this way.
        var (controller, instance, offset) = (GetCharacterController(number), Find(actorInstanceMap, number), GetCharacterOffsetY(number));
        // The hidden place may hold many, the others are cleared for the newcomer. Without the
        // last test, somebody who only turns on the spot would be sent out herself.
        if (position != Positions.Hidden && GetChildInParent(GetCharacterParentAtPosition(position)) is { } other && other != instance.Transform)
            other.SetParent(hiddenPosition, false);
        SetCharacterPosition(instance, controller, position, rotation, offset);
    }

    /// <summary>Whoever only turns can be seen all the while.</summary>
    public void SetCharacterPosition(SceneObject instance, BasicCharacterController controller, Positions position, float rotation, float offset)
    {
        var place = GetCharacterParentAtPosition(position);
        // Only a real change of place fades in and changes the parent; rotation and offset are set
        // in both cases.
        if (instance.Transform.Parent != place)
        {
            controller.Fade?.FadeIn(moveFadeSeconds);
            instance.Transform.SetParent(place, false);
        }
        (instance.Transform.LocalEuler, instance.Transform.LocalPosition) = (new(0, rotation, 0), new(0, offset, 0));
        // Over a running screen all have one place.
        if (leftPosition != rightPosition)
            centerPosition.LocalPosition = new(0, 0, GetChildInParent(leftPosition) != null && GetChildInParent(rightPosition) != null ? behindBoth : behind);
        controller.ResetPhysicalBoneForce();
    }

    public Transform GetCharacterParentAtPosition(Positions position) => position switch
    {
        Positions.Center => centerPosition,
        Positions.Right => rightPosition,
        Positions.Left => leftPosition,
        Positions.Hidden => hiddenPosition,
        _ => throw new InvalidOperationException("unsupported position: " + position),
    };

    /// <summary>
    /// Null means that the place is free.
    /// </summary>
    public Transform? GetChildInParent(Transform parent) => parent.Children.FirstOrDefault();

    // Who speaks, and who listens

    /// <summary>
    /// A speaker turns to whoever spoke last, or to the player whom she calls; the others turn to her and stand back a little in
    /// the light. 0 is the player, at whom all look. Those who look elsewhere, as the script wants it, go on doing so.
    /// </summary>
    public void AttendTo(int speaker, bool callsPlayer)
    {
        if (mainCamera == null) return;
        // Only a change of speaker moves the partner. If 1 speaks and then 2 has two lines, 2
        // looks at 1 during both; without the test she would become her own partner at the second.
        if (speaker != lastSpeaker) (partner, lastSpeaker) = (lastSpeaker, speaker);
        if (callsPlayer) partner = 0;
        foreach (var (number, controller) in actorControllerMap)
        {
            // With speaker 0 nobody counts as a listener, so all get the full light.
            var listens = speaker > 0 && number != speaker;
            Light(controller, listens ? listenersLight : Color.White);
            // Eyes are redirected only if they follow the camera or a glance object, which is a
            // direct child of this transform. Any other target was set elsewhere and is kept.
            if (controller.IK is { Target: { } target } eyes && (target == mainCamera.Transform || target.Parent == Transform))
                eyes.TraceAt(LookAt(number, listens ? speaker : partner));
        }
    }

    /// <summary>Where to look for somebody: from beside, heads turn only a part of the way.</summary>
    Transform LookAt(int number, int other)
    {
        // The camera stands in for the player, for herself as partner, and for somebody who is
        // unknown or hidden and so has no face to look at.
        if (other == 0 || other == number || !actorControllerMap.TryGetValue(other, out var controller) || controller.Transform.Parent == hiddenPosition)
            return mainCamera!.Transform;
        if (!glances.TryGetValue(number, out var glance)) glances[number] = glance = new SceneObject("Glance", Transform).Transform;
        var face = controller.IK?.Head.Position ?? controller.Transform.Position + new Vector3(0, controller.ViewModelDetailProfile.FaceHeight, 0);
        // At 0.8 the point lies four fifths of the way from the camera to the face.
        glance.Position = Vector3.Lerp(mainCamera!.Transform.Position, face, glanceShare);
        return glance;
    }

    static void Light(BasicCharacterController controller, Color light)
    {
        // Without renderers there is no colour to start from.
        if (controller.AllRenderers is not [var first, ..]) return;
        Span<float> now = stackalloc float[4];
        first.GetValue(Material.ColorName, now);
        var before = new Color(now[0], now[1], now[2]);
        // The green part of the first renderer decides whether a change is needed. This keeps each
        // new line from starting a tween towards the light that is already there.
        if (MathF.Abs(before.G - light.G) < 0.01f) return;
        // A fade still under way would go on writing its own colour. The new one starts from the
        // colour just read, so nothing jumps.
        Tween.Stop(controller.SceneObject, TweenKind.Value);
        Tween.Value(controller.SceneObject, 0, 1, lightSeconds, share =>
        {
            var now = Color.Lerp(before, light, share);
            foreach (var renderer in controller.AllRenderers)
                if (renderer != null) renderer.SetValue(Material.ColorName, [now.R, now.G, now.B]);
        }, null, EasingKind.OutQuad);
    }

    // Touches

    public void ActivateCharacterTouch(Action<BasicCharacterController, CharacterTouch.Parts.Type, CharacterTouch.Actions.Type> listener)
    {
        characterTouch!.Enable = true;
        Show(tapRequestText, true);
        characterTouch.OnEventHandler.Add(listener);
    }

    public void DeactiveCharacterTouch()
    {
        characterTouch!.Enable = false;
        Show(tapRequestText, false);
        // Drops every listener, not only the one added last, so that a later activation doesn't
        // answer twice.
        characterTouch.OnEventHandler.RemoveAll();
    }

    public void ShowLoveLevelUP(long before, long after)
    {
        StartTask(Showing());

        IEnumerator Showing()
        {
            var gauge = loveLevelGaugeController!;
            Show(tapRequestGoodPlayer, true);
            // Made active before SetUp, which needs what the gauge's Awake fetches.
            Show(gauge, true);
            gauge.FadeIn();
            gauge.SetUp(before, after);
            // Waits for the whole fill; the full gauge then stays for a second before it fades.
            yield return gauge.Play(null);
            yield return Wait.Seconds(1);
            gauge.FadeOut();
        }
    }
}
