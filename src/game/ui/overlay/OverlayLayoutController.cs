using Engine;

namespace Tessin;

/// Shows the parts that belong to each screen: header, home panel, footer.
public sealed class OverlayLayoutController : VeskaBehaviour
{
    public void SetByScene(SceneTransitionManager.Scenes.Type scene) => SetOff();

    public void SetOff() => ForAllChildsWithIndex(_ => true, (_, part) => part.Active = false);
}
