/*
 * Joins a toggle and its label to the two values of a setting item. `Initialize` fills the row and
 * then listens to the toggle; on each change `isSelected` is updated before the handler is called,
 * so that the handler can read the new state from the row.
 */
using Engine;

namespace Tessin;

/// <summary>One choice of a list.</summary>
public sealed class CharacterTestListItemController : VeskaBehaviour
{
    public static readonly Template Template = Ui.Template<CharacterTestListItemController>("CharacterTestListItem", 316, 72, (item, ui) =>
    {
        item.toggle = ui.Chip("").Cover();
        item.label = item.toggle.Words();
    });

    internal Label label = null!;
    internal Toggle toggle = null!;

    string value = "", value2 = "";
    bool isSelected;

    public Action<CharacterTestListItemController>? OnValueChangeHandler { get; set; }

    public string Value => value;
    public string Value2 => value2;
    public bool IsSelected => isSelected;

    public void Initialize(CharacterTestSetting.Item item, bool on)
    {
        label.Text = $"{item.id}.{item.name}";
        value = item.value;
        value2 = item.value2;
        isSelected = on;
        toggle.IsOn = on;
        // Added last, so that setting the first state above does not run `OnValueChange`.
        toggle.Changed.Add(OnValueChange);
    }

    public void OnValueChange(bool on)
    {
        isSelected = on;
        OnValueChangeHandler?.Invoke(this);
    }
}
