/*
 * Two helpers that change a button's look and can bring back the earlier one. Both record that
 * look in Initialize, which runs once, from Awake or from the first method that needs it,
 * whichever comes first. Callers can therefore use them before Awake.
 */
using Engine;

namespace Tessin;

/// <summary>Locks a button, with a padlock on it.</summary>
public sealed class ButtonLockController : VeskaBehaviour
{
    internal Button? button;
    internal SceneObject? lockObject;

    bool isInitialized;
    SelectTransition beforeTransition;

    protected override void Awake() => Initialize();

    void Initialize()
    {
        if (isInitialized) return;
        // Only the first run may record the transition. After Lock(true) a second one would read
        // ColorTint and keep that as the state to return to.
        isInitialized = true;
        if (button == null) button = GetComponent<Button>();
        beforeTransition = button!.Transition;
        if (lockObject != null) lockObject.Active = false;
    }

    public void Lock(bool isLock)
    {
        // Has to come first: it records the transition that the next line replaces, and it hides
        // the padlock, which would undo the setting below.
        Initialize();
        button!.Transition = isLock ? SelectTransition.ColorTint : beforeTransition;
        button.Interactable = !isLock;
        if (lockObject != null) lockObject.Active = isLock;
    }
}

/// <summary>A button whose words and picture tell its state.</summary>
public sealed class ButtonTextController : VeskaBehaviour
{
    internal Button? button;
    internal Label[] texts = [];
    internal Color disabledColor = Palette.Disabled;
    internal Sprite? highlightedSprite;
    /// <summary>For what else changes with the picture.</summary>
    internal Action<bool>? highlighted;

    bool isInitialized;
    Color[] beforeTextColorList = [];
    Sprite? normalSprite;

    protected override void Awake() => Initialize();

    void Initialize()
    {
        if (isInitialized) return;
        isInitialized = true;
        // With no button given, the labels are searched for too and replace a list set before.
        // With a button given, texts stays as it was set.
        if (button == null)
        {
            button = GetComponent<Button>();
            texts = [.. GetComponentsInChildren<Label>(true)];
        }
        // Paired with texts by index, so texts has to keep its length and order from here on.
        beforeTextColorList = [.. texts.Select(text => text.Color)];
    }

    Button Initialized
    {
        get
        {
            Initialize();
            return button!;
        }
    }

    public void SetInteractableWithText(bool value) => SetInteractableWithText(value, disabledColor);

    public void SetInteractableWithText(bool value, Color color)
    {
        Initialized.Interactable = value;
        // True gives each label its own recorded colour back, false paints all of them in the one
        // colour.
        if (value) ResetTextColor();
        else SetTextColor(color);
    }

    public void SetHighlight(bool isOn)
    {
        var image = Initialized.TargetImage!;
        // Kept from the first call, before the picture is replaced. Reading it again later could
        // take the highlighted sprite for the normal one.
        normalSprite ??= image.Sprite;
        image.Sprite = isOn ? highlightedSprite : normalSprite;
        highlighted?.Invoke(isOn);
    }

    public void ResetTextColor()
    {
        Initialize();
        for (var i = 0; i < texts.Length; i++) texts[i].Color = beforeTextColorList[i];
    }

    public void SetTextColor(Color color)
    {
        Initialize();
        foreach (var text in texts) text.Color = color;
    }

    public void SetTextColorDisabled() => SetTextColor(disabledColor);

    public void ResetButtonImageColor() => SetButtonImageColor(Initialized.Colors.Normal);
    public void SetButtonImageColor(Color color) => Initialized.TargetGraphic!.Color = color;
    public void SetButtonImageColorDisabled() => SetButtonImageColor(disabledColor);
}
