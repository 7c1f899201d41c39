using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Ignores taps while several fingers are on the screen.</summary>
public class SingleButton : Button
{
    public override void OnPointerClick(PointerEvent e)
    {
        if (Input.Touches.Count <= 1) base.OnPointerClick(e);
    }
}

/// <summary>Ignores taps that follow the last one on any button of this kind too soon: a double tap starts one thing only.</summary>
public sealed class SingleIntervalButton : SingleButton
{
    /// <summary>In frames, at thirty a second.</summary>
    public const int InitialIntervalFrameCount = 7, NextIntervalFrameCount = 10;

    /// <summary>The same in seconds, for machines that draw fewer frames.</summary>
    const double nextInterval = (NextIntervalFrameCount + 0.2) / 30;

    /// <summary>For a finger that has gone from one button to another.</summary>
    const double intervalElsewhere = 0.2;

    static int ThresholdFrameCount;
    static double thresholdTime, thresholdTimeElsewhere;

    int ownThresholdFrameCount;
    double ownThresholdTime;

    /// <summary>One of many that are ticked one after another: only a second tap on the same one comes too soon.</summary>
    public bool IsOneOfMany { get; set; }

    internal static bool AreResting => Time.Frame <= ThresholdFrameCount && Time.RealNow < thresholdTime;

    /// <summary>A new scene takes no taps that were meant for the old one.</summary>
    public static void UpdateThresholdFrameCountAtSceneStart() =>
        (ThresholdFrameCount, thresholdTime, thresholdTimeElsewhere) = (After(InitialIntervalFrameCount), double.PositiveInfinity, double.PositiveInfinity);

    /// <summary>A double tap takes as long when more frames are drawn.</summary>
    static int After(int frames) => Time.Frame + frames * Time.TargetFrameRate / 30;

    public override void OnPointerClick(PointerEvent e)
    {
        var hasGoneOn = Taps.HaveMoved && Time.RealNow >= thresholdTimeElsewhere;
        if (IsOneOfMany ? Time.Frame <= ownThresholdFrameCount && Time.RealNow < ownThresholdTime : AreResting && !hasGoneOn) return;
        ownThresholdFrameCount = ThresholdFrameCount = After(NextIntervalFrameCount);
        ownThresholdTime = thresholdTime = Time.RealNow + nextInterval;
        thresholdTimeElsewhere = Time.RealNow + intervalElsewhere;
        base.OnPointerClick(e);
    }
}

/// <summary>Takes touches only where its picture isn't clear. The picture needs a texture of its own.</summary>
public sealed class AlphaFilteredButton : Button, IHitFilter
{
    const float lowestAlpha = 0.01f;

    public bool IsHit(Vector2 screenPoint, Camera? camera)
    {
        if (TargetImage?.ShownSprite is not { } sprite || Rect.FromScreen(screenPoint) is not { } point) return true;
        var share = (point - Rect.LowerLeft) / Rect.Size;
        var (area, margin) = (sprite.Area, sprite.Margin);
        var (x, y) = (margin.Left + share.X * (area.Width - margin.Left - margin.Right), margin.Top + (1 - share.Y) * (area.Height - margin.Top - margin.Bottom));
        if (x < 0 || y < 0 || x >= area.Width || y >= area.Height) return false;
        return sprite.Texture.GetPixel((int)(area.X + x), (int)(area.Y + y)).A >= lowestAlpha;
    }
}

/// <summary>Tints everything below its picture too.</summary>
public sealed class MultiImageButton : Button
{
    protected override void DoStateTransition(SelectState state, bool instant)
    {
        if (!SceneObject.ActiveInHierarchy) return;
        if (Transition != SelectTransition.ColorTint) throw new NotSupportedException($"{SceneObject.Name} can only be tinted.");
        if (TargetGraphic == null) return;
        // Looked for each time: a button comes before what is put on it.
        foreach (var graphic in TargetGraphic.GetComponentsInChildren<Graphic>()) graphic.CrossFadeColor(Colors.Of(state), instant ? 0 : Colors.FadeSeconds);
    }
}
