/*
 * Plays tweens on boxes of the test canvas, alone and through a tween player, and checks where the
 * property ends and when the callback comes. Make adds a tween and sets its fields before Play,
 * and Run lets the time pass. The callbacks count or name the ends, so a missing one and one too
 * many both show.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

public class TweenTests : ScreenTest
{
    /// <summary>
    /// Flat at 0.5, so a value is the same at any moment of the tween and a test needn't hit a
    /// certain frame.
    /// </summary>
    static readonly Curve half = new(new(0, 0.5f), new(1, 0.5f));

    /// <summary>
    /// Without an object to sit on, the tween gets a new box of its own.
    /// </summary>
    T Make<T>(Action<T>? set = null, SceneObject? on = null) where T : AbstractTween, new()
    {
        var tween = (on ?? Box().SceneObject).AddComponent<T>();
        set?.Invoke(tween);
        return tween;
    }

    Image Box() => Canvas.Surface(Color.White).Sized(100, 100).At(Anchor.Center, 10, -20);

    [Fact]
    public void Each_kind_moves_its_own_property_and_puts_it_back_when_told()
    {
        var box = Box();
        box.Transform.LocalScale = new(2);
        var group = box.SceneObject.AddComponent<CanvasGroup>();
        var ends = 0;
        foreach (var tween in (AbstractTween[])
        [
            Make<RectTransformMoveToXCurveTween>(t => (t.positionX, t.curve) = (110, half), box.SceneObject),
            Make<RectTransformMoveToYCurveTween>(t => (t.positionY, t.curve) = (220, half), box.SceneObject),
            Make<ScaleCurveTween>(t => (t.curve, t.reset) = (half, true), box.SceneObject), Make<UIImageAlphaCurveTween>(t => (t.curve, t.scale) = (half, 0.5f), box.SceneObject),
            Make<CanvasGroupAlphaCurveTween>(t => t.curve = half, box.SceneObject),
        ]) tween.Play(() => ends++);
        // The first value shows at once.
        Assert.Equal((new Vector2(60, 120), 1f, 0.25f, 0.5f, 0), (box.Rect.AnchoredPosition, box.Transform.LocalScale.X, box.Color.A, group.Alpha, ends));
        Run(1.1f);
        // The scale alone was told to reset and is 2 again; the position stays where the curve
        // ended.
        Assert.Equal((new Vector2(60, 120), 2f, 5), (box.Rect.AnchoredPosition, box.Transform.LocalScale.X, ends));
    }

    [Fact]
    public void A_tween_waits_runs_in_game_time_and_ends_without_a_word_when_stopped()
    {
        var ends = 0;
        var tween = Make<VectorMoveToCurveTween>(t =>
        {
            t.position = new(100, 0, 0);
            t.isLocal = true;
            t.delay = 0.2f;
            t.time = 0.5f;
        });
        var place = tween.Transform;
        var from = place.LocalPosition;
        tween.Play(() => ends++);
        // With the scale at 0 not even the delay runs down, however many frames pass. It must be 1
        // again for the rest of the test.
        Time.Scale = 0;
        Run(1);
        Time.Scale = 1;
        Assert.Equal(from, place.LocalPosition);
        // 0.2 of these seconds are the delay, so the tween is 0.3 into its 0.5: on its way, but
        // not at its end.
        Run(0.5f);
        Assert.NotEqual(from, place.LocalPosition);
        tween.Stop();
        Run(1);
        // Stop drops the callback, and the tween can be played again with a new one.
        Assert.Equal(0, ends);
        tween.Play(() => ends++);
        Run(1);
        Assert.Equal((1, new Vector3(100, 0, 0)), (ends, place.LocalPosition));
    }

    [Fact]
    public void No_time_at_all_ends_inside_the_call_and_a_target_that_is_gone_keeps_nobody_waiting()
    {
        var ends = 0;
        // With no time to fill, the callback comes before Play returns, so no frame is run before
        // the check.
        Make<ScaleCurveTween>(t => t.time = 0).Play(() => ends++);
        Assert.Equal(1, ends);
        var tween = Make<ScaleCurveTween>(t => t.time = 0.3f);
        var other = Box();
        tween.Target = other.SceneObject;
        tween.Play(() => ends++);
        // The target goes while the tween and its own object stay. The callback must come all the
        // same, or whoever waits for it would wait for ever.
        other.SceneObject.Destroy();
        Run(0.5f);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void A_player_moves_any_target_by_copies_of_one_group()
    {
        var (box, first, second) = (Box(), Box(), Box());
        var move = Make<RectTransformMoveToXCurveTween>(t => (t.group, t.positionX, t.time) = ("Move", 300, 0.2f), box.SceneObject);
        Make<UIImageAlphaCurveTween>(t => (t.group, t.curve) = ("FadeIn", half), box.SceneObject);
        var player = box.SceneObject.AddComponent<BasicTweenPlayer>();
        var ends = new List<string>();
        player.Play(new AbstractTweenPlayer.PlayProperty { Group = "Move", Target = first.SceneObject, Callback = () => ends.Add("first") });
        // Changed after the first Play, which still ends at 300: it runs on a copy made at that
        // call.
        move.positionX = 500;
        player.Play(new AbstractTweenPlayer.PlayProperty { Group = "Move", Target = second.SceneObject, Callback = () => ends.Add("second") });
        // Stops the latest play, so the second box stays at 10 and its callback never comes, while
        // the first goes on.
        player.StopCurrent();
        // A group without tweens has nothing to wait for, so its callback comes ahead of the
        // first's.
        player.Play("None", () => ends.Add("none"));
        Run(0.5f);
        Assert.Equal(["none", "first"], ends);
        // The box that holds the tweens stays at 10 itself, and the alpha of 1 shows that the
        // FadeIn group was left alone.
        Assert.Equal((300f, 10f, 10f, 1f), (first.Rect.AnchoredPosition.X, second.Rect.AnchoredPosition.X, box.Rect.AnchoredPosition.X, first.Color.A));
        // Nothing that was made for playing is left under the player.
        Assert.Equal(0, box.Transform.ChildCount);
    }

    [Fact]
    public void A_loop_calls_back_each_round_until_it_is_stopped()
    {
        var tween = Make<ScaleCurveTween>(t => t.time = 0.2f);
        var player = tween.SceneObject.AddComponent<BasicTweenPlayer>();
        (player.loop, player.delay) = (true, 0.1f);
        var rounds = 0;
        player.Play(() => rounds++);
        Run(1.1f);
        // A round is 0.1 of delay and 0.2 of tween, so three fit into 1.1 seconds, or two if
        // frames are lost between them. A delay before the first round alone would allow about
        // five.
        Assert.InRange(rounds, 2, 3);
        player.StopCurrent();
        var before = rounds;
        Run(1);
        Assert.Equal((before, 0), (rounds, player.Transform.ChildCount));
    }
}
