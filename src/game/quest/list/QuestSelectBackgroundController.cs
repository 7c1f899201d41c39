using System.Collections;
using Engine;
using Category = Tessin.Quests.Category.Type;

namespace Tessin;

/// <summary>The picture behind lists of quests and stages: a map for the main quests, the town for all others.</summary>
public sealed class QuestSelectBackgroundController : VeskaBehaviour
{
    public const long NORMAL_QUEST_BG_IMAGE_ID = 15;

    internal Image backgroundImage = null!;
    internal IReadOnlyList<Sprite> backgroundImageList = [];

    /// <summary>A part of the screen's loading.</summary>
    public IEnumerator SetBackground(Category categoryType)
    {
        switch (categoryType)
        {
            case Category.Event or Category.DayOfWeek:
                backgroundImage.Sprite = backgroundImageList[0];
                break;
            case Category.Normal:
                var isLoaded = false;
                BackgroundResourcesManager.Instance.LoadSprite(NORMAL_QUEST_BG_IMAGE_ID, sprite => (backgroundImage.Sprite, isLoaded) = (sprite, true));
                while (!isLoaded) yield return Wait.NextFrame;
                break;
            default: throw new InvalidOperationException("unsupported categoryType:" + categoryType);
        }
    }

    /// <summary>Paler, since lists lie on it.</summary>
    internal static QuestSelectBackgroundController Build(Widget ui)
    {
        var town = Art.Get("backgrounds/town")!;
        var picture = ui.Picture(town).Cover().Named("Background");
        ui.Surface(Color.Hex(0xFFF6E4, 0.35f)).Cover();
        var ground = picture.SceneObject.AddComponent<QuestSelectBackgroundController>();
        (ground.backgroundImage, ground.backgroundImageList) = (picture, [town]);
        return ground;
    }
}
