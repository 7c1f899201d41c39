/*
 * Runs one cut-scene at a time on the camera that cameraController holds. The public Play
 * overloads only prepare the cast, and all lead to the last Play, which turns a request away while
 * the camera is busy. Otherwise it casts the player, marks the camera as busy, hangs in its
 * handlers and starts it. The busy mark is the controller's IsInAnimation, which also makes its
 * Reset refuse until the finish handler clears it.
 */
using Engine;

namespace Tessin;

/// <summary>Starts cut-scenes on the scene's camera, one at a time.</summary>
public class VeskaCutsceneController : VeskaBehaviour
{
    internal VeskaCameraController cameraController = null!;

    public void Play(CameraOnlyCutscenePlayer cutscenePlayer, Transform relativeBase, Action? onStart, Action? onFinish) =>
        Play(cutscenePlayer, () => cutscenePlayer.Initialize(cameraController.Camera), relativeBase, onStart, onFinish);

    public void Play(MultiCharactersCutscenePlayer cutscenePlayer, List<Transform> characters, Action? onStart, Action? onFinish) =>
        Play(cutscenePlayer, characters, null, onStart, onFinish);

    /// <summary>With a base, the scene plays around that, also while it moves.</summary>
    public void Play(MultiCharactersCutscenePlayer cutscenePlayer, List<Transform> characters, Transform? relativeBase, Action? onStart, Action? onFinish) =>
        Play(cutscenePlayer, () => cutscenePlayer.Initialize(cameraController.Camera, characters), relativeBase, onStart, onFinish);

    public void Play<T>(MultiCharactersCutscenePlayer cutscenePlayer, List<T> characters, Action? onStart, Action? onFinish) where T : AbstractCharacterController =>
        Play(cutscenePlayer, characters, null, onStart, onFinish);

    /// <summary>
    /// Each character's view model must already exist: its transform is read here, even if the
    /// scene is then turned away.
    /// </summary>
    public void Play<T>(MultiCharactersCutscenePlayer cutscenePlayer, List<T> characters, Transform? relativeBase, Action? onStart, Action? onFinish) where T : AbstractCharacterController =>
        Play(cutscenePlayer, [.. characters.Select(c => c.ViewModelInstance!.Transform)], relativeBase, onStart, onFinish);

    /// <summary>`initialize` gives the player its cast.</summary>
    private protected void Play(AbstractCutscenePlayer cutscenePlayer, Action initialize, Transform? relativeBase, Action? onStart, Action? onFinish)
    {
        // A refused call runs neither onStart nor onFinish, and leaves the player as it was.
        if (cameraController.IsInAnimation)
        {
            Log.Info("can not play cutscene, because camera is in animation.");
            return;
        }
        // Casting comes before the mark: if it throws, the camera is not left busy.
        initialize();
        cameraController.IsInAnimation = true;
        // The base is read anew at each update, so the camera's root follows it.
        if (relativeBase != null) cutscenePlayer.OnUpdateHandler = () => cameraController.SetRelative(relativeBase);
        cutscenePlayer.OnStartHandler = onStart;
        cutscenePlayer.OnFinishHandler = () =>
        {
            // Cleared before onFinish, so that the callback can reset the camera or play the next
            // scene; the other way round, both would be refused.
            cameraController.IsInAnimation = false;
            onFinish?.Invoke();
        };
        cutscenePlayer.Play();
    }
}
