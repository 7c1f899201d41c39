using System.Collections;
using System.Numerics;
using Engine;
using static Tessin.UserTutorialStatuses;
using Anchors = Tessin.RectTransformExtensions.Anchors.Type;
using Pivots = Tessin.RectTransformExtensions.Pivots.Type;

namespace Tessin;

/// <summary>Shows what a heroine's page is for: her love, and the ways that lead on from here.</summary>
public sealed class TutorialProfileStateController : GuideController
{
    /// <summary>Stretched along the right edge.</summary>
    internal RectTransform loveLevelGaugeRect = null!;
    /// <summary>Held in the middle of the right edge, with the buttons from its top down.</summary>
    internal RectTransform buttonAreaRect = null!;
    internal Vector2 buttonSize;
    internal float paddingY;
    internal int loveBoardPosition, changeClothPosition, storyPosition, communicationPosition;

    private protected override bool IsDue => tutorialStateController.GetCheckPointByKind(Kind.Type.Chara) == CheckPoint.Type.Start;

    public void Initialize()
    {
        if (IsTutorial) StartTask(StartTutorial());
    }

    IEnumerator StartTutorial()
    {
        yield return Tell("Profile1");
        Light(Anchors.StretchRight, loveLevelGaugeRect.AnchoredPosition, loveLevelGaugeRect.SizeDelta);
        yield return Tell("Profile2");
        var story = 3;
        foreach (var position in (int[])[loveBoardPosition, changeClothPosition, storyPosition, communicationPosition])
        {
            Light(Anchors.MiddleRight, CalculateButtonPosition(position), buttonSize);
            yield return Tell($"Profile{story++}");
        }
        yield return Tell("Profile7");
        yield return Proceed(Kind.Type.Chara);
    }

    /// <summary>The end of the words covers it again.</summary>
    static void Light(Anchors anchor, Vector2 position, Vector2 size) =>
        Navigator.EnableClippingBackground(new(OverlayNavigatorController.ClipTypes.Type.Square, anchor, Pivots.MiddleRight, position, size));

    Vector2 CalculateButtonPosition(int position) =>
        buttonAreaRect.AnchoredPosition + new Vector2(0, buttonAreaRect.Size.Y / 2 - position * (buttonSize.Y + paddingY) - buttonSize.Y / 2);
}
