/*
 * Lets the player step a number up and down between limits, by single clicks or by holding a
 * button. Build wires the buttons, and Initialize sets number and limits. Clicks and the
 * long-press task both go through AddCount, which limits the step, sounds, redraws and reports the
 * change. CountSetting is the one place that writes the text and derives from the limits which
 * buttons can be pressed; it never calls the handler.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>A number that the player chooses with two buttons. Held down, they run faster and faster.</summary>
public sealed class CounterController : VeskaBehaviour
{
    /// <summary>
    /// As MaxCount this means no upper limit: AddCount doesn't cap the number, and CountSetting
    /// leaves the right button as it is.
    /// </summary>
    const long unlimited = -1;

    internal Label selectCountText = null!;
    internal Button leftButton = null!, rightButton = null!;

    /// <summary>Called with the new number after every change by the buttons.</summary>
    public Action<long> OnValueChangedHandler { get; set; } = _ => { };

    // Written from outside they show at the next `SetDisplay`.
    public long SelectCount { get; set; }
    public long MinCount { get; set; }
    public long MaxCount { get; set; } = unlimited;

    /// <summary>How many there are at all.</summary>
    long restCount;
    bool isShowLimitCount, isLongPressing;

    public void Initialize(long selectCount = 0, long minCount = 0, long maxCount = unlimited, long restCount = 0, bool isShowLimitCount = false)
    {
        SelectCount = selectCount;
        MinCount = minCount;
        MaxCount = maxCount;
        this.restCount = restCount;
        this.isShowLimitCount = isShowLimitCount;
        CountSetting();
    }

    public void SetDisplay() => CountSetting();

    /// <summary>
    /// A number above the new limit isn't lowered here, as CountSetting only raises it to MinCount.
    /// </summary>
    public void SetMaxCount(long maxCount)
    {
        MaxCount = maxCount;
        CountSetting();
    }

    public void ResetSelectCount()
    {
        SelectCount = MinCount;
        CountSetting();
    }

    public void SetInteractableButtons(bool value)
    {
        leftButton.Interactable = value;
        SetInteractableAdditionButtons(value);
    }

    public void SetInteractableAdditionButtons(bool value)
    {
        rightButton.Interactable = value;
        // Enabling is subject to the limits, so CountSetting may switch a button off again. When
        // disabling it is left out, because it could turn the buttons back on.
        if (value) CountSetting();
    }

    void CountSetting()
    {
        SelectCount = Math.Max(SelectCount, MinCount);
        if (isShowLimitCount)
        {
            // Red marks that all there are have been chosen: 5 of 5 is red, while 0 of 0 stays
            // plain.
            var count = SelectCount != 0 && SelectCount == restCount ? $"<color=red>{SelectCount}</color>" : $"{SelectCount}";
            selectCountText.Text = $"{count}/{restCount}";
        }
        else selectCountText.Text = $"{SelectCount}";
        leftButton.Interactable = SelectCount > MinCount;
        if (MaxCount == unlimited) return;
        // Equal limits leave nothing to choose, so both buttons go off, whatever the left one was
        // given above.
        if (MaxCount == MinCount) leftButton.Interactable = rightButton.Interactable = false;
        else rightButton.Interactable = SelectCount != MaxCount;
    }

    public void OnClickLeft() => AddCount(-1);
    public void OnClickRight() => AddCount(1);

    void AddCount(long count)
    {
        var changed = SelectCount + count;
        // Cuts a large step to what still fits: from 98 with a maximum of 100, a step of 5 gives
        // 100.
        if (count < 0) changed = Math.Max(changed, MinCount);
        else if (MaxCount != unlimited) changed = Math.Min(changed, MaxCount);
        // A number that stands outside its limits stays where it is.
        if (count < 0 ? changed >= SelectCount : changed <= SelectCount) return;
        // Only a real change gets this far, so a button held at its limit neither sounds nor calls
        // the handler. The handler comes last and finds text and buttons up to date.
        SelectCount = changed;
        AudioManager.Instance.PlaySE(SEKey.SE_common003);
        CountSetting();
        OnValueChangedHandler(SelectCount);
    }

    public void OnLongPressLeft() => StartTask(LongPress(-1));
    public void OnLongPressRight() => StartTask(LongPress(1));
    /// <summary>
    /// The task sees this at its next test, after the wait of up to 0.1 seconds, and ends without
    /// another step.
    /// </summary>
    public void OnPressExit() => isLongPressing = false;

    IEnumerator LongPress(int direction)
    {
        isLongPressing = true;
        for (var passed = 0; isLongPressing;)
        {
            // The speed depends on the sum of steps so far, not on the number itself. Twenty steps
            // of 1 reach 20, twenty of 5 reach 120, twenty of 20 reach 520, and from there each is
            // 50. At 0.1 seconds a step, each of the first three speeds lasts about two seconds.
            var step = passed switch { < 20 => 1, < 120 => 5, < 520 => 20, _ => 50 };
            AddCount(direction * step);
            passed += step;
            yield return Wait.Seconds(0.1f);
        }
    }

    /// <summary>Wires the counter's parts, wherever they stand.</summary>
    public static CounterController Build(StepperParts parts)
    {
        var counter = parts.Root.SceneObject.AddComponent<CounterController>();
        (counter.selectCountText, counter.leftButton, counter.rightButton) = (parts.Count, parts.Less, parts.More);
        Wire(parts.Less, counter.OnClickLeft, counter.OnLongPressLeft);
        Wire(parts.More, counter.OnClickRight, counter.OnLongPressRight);
        return counter;

        void Wire(Button button, Action click, Action longPress)
        {
            // The counter sounds by itself, and only when the number changes.
            button.GetComponent<ButtonSE>()!.Destroy();
            var press = button.SceneObject.AddComponent<LongPressEventTrigger>();
            press.onLongPress.Wire(longPress);
            // Lifting the finger after a long press is no further step.
            button.Clicked.Wire(() =>
            {
                if (!press.WasLong) click();
            });
            press.onPressExit.Wire(counter.OnPressExit);
        }
    }
}
