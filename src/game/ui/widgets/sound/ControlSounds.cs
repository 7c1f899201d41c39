using Engine;

namespace Tessin;

/// <summary>The sound of a button.</summary>
public sealed class ButtonSE : VeskaBehaviour
{
    internal SEKey key = SEKey.SE_common001;

    protected override void Awake() => GetComponent<Button>()!.Clicked.Add(() => AudioManager.Instance.PlaySE(key));

    public void SetKey(SEKey key) => this.key = key;
}

/// <summary>The sound of an input field that begins to listen.</summary>
public sealed class InputFieldSE : VeskaBehaviour
{
    internal SEKey key = SEKey.SE_common003;

    InputField inputField = null!;
    bool isFocus;

    protected override void Awake()
    {
        inputField = GetComponent<InputField>()!;
        isFocus = inputField.IsFocused;
    }

    protected override void Update()
    {
        if (inputField.IsFocused == isFocus) return;
        isFocus = inputField.IsFocused;
        if (isFocus) AudioManager.Instance.PlaySE(key);
    }
}

/// <summary>The sound of a toggle. In a group only the one that is switched on sounds.</summary>
public sealed class ToggleSE : VeskaBehaviour
{
    internal SEKey key = SEKey.SE_common003;
    internal bool isToggleGroup;

    /// <summary>Set while code changes the toggle.</summary>
    public bool IsSkip { get; set; }

    protected override void Awake() => GetComponent<Toggle>()!.Changed.Add(OnChanged);

    void OnChanged(bool on)
    {
        if (!IsSkip && (on || !isToggleGroup)) AudioManager.Instance.PlaySE(key);
    }
}
