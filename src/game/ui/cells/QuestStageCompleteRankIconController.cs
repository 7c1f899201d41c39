/*
 * Draws a stage's completion rank in an area 2.6 times as wide as it is high; Build makes the area
 * with this component on it, and SetIcon fills it.
 */
using Engine;

namespace Tessin;

/// <summary>How well a stage has been done.</summary>
public sealed class QuestStageCompleteRankIconController : VeskaBehaviour
{
    internal Area place = null!;
    internal float size;

    public void SetIcon(QuestStages.CompleteRank.Type completeRank)
    {
        // The former mark is a child too and would stay under the new one.
        DestroyChilds();
        place.Rank(completeRank.ToString(), size).At(Anchor.Center);
    }

    public static QuestStageCompleteRankIconController Build(Widget on, float size)
    {
        var place = on.Area(size * 2.6f, size).Named("CompleteRank");
        var icon = place.SceneObject.AddComponent<QuestStageCompleteRankIconController>();
        (icon.place, icon.size) = (place, size);
        return icon;
    }
}
