/*
 * Puts the debug window on a canvas of its own when it starts, and an FPS counter, switched off,
 * under the overlay UI if that exists at that moment. `VeskaDebug` later switches the counter on
 * and off.
 */
using Engine;

namespace Tessin;

/// <summary>Keeps the debug window at hand on every screen.</summary>
public sealed class DebugWindowManager : ApplicationVeskaBehaviour<DebugWindowManager>
{
    public const string TemplatePath = "Prefabs/Debugger/DebugWindow";

    /// <summary>Over all that the game shows.</summary>
    const int order = 2000;

    internal SceneObject? debugWindowObject;

    protected override void Start()
    {
        debugWindowObject = Put(Resources.Load<Template>(TemplatePath)!, Transform, order);
        // One order below the window, so that the open window covers the counter.
        if (OverlayUIManager.LastInstance is { IsDestroyed: false } overlay) Put(FPSCounterController.Template, overlay.Transform, order - 1).Active = false;
    }

    static SceneObject Put(Template template, Transform place, int order)
    {
        var canvas = Ui.Screen(template.Name + "Canvas", order: order);
        canvas.Transform.SetParent(place, false);
        return template.Instantiate(canvas.Transform);
    }
}
