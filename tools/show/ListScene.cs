using Engine;

namespace Tessin.Show;

/// <summary>All that can be shown, and a field that picks those with a word in their names.</summary>
sealed class ListScene(IReadOnlyList<Exhibit> all, Action<Exhibit> choose) : SceneBuilder
{
    /// <summary>Stays while something is looked at.</summary>
    string word = "";

    public override void Build()
    {
        var ui = Ui.Screen("List");
        ui.Wall();
        var rows = ui.List(gap: 10).Cover(28, 150, 28, 20).Content!.SceneObject.GetComponent<ColumnLayout>()!;
        var buttons = all.ToDictionary(one => one.Name, one =>
        {
            var button = rows.Button(Look.Cancel.Small, one.Name).Sized(1000, 84);
            button.Clicked.Add(() => choose(one));
            return button;
        });
        var field = ui.Field("Search").Box(40, 44, 1000, 84);
        field.Changed.Add(Pick);
        field.Text = word;
        Pick(word);

        void Pick(string text)
        {
            word = text;
            foreach (var (name, button) in buttons) button.SceneObject.Active = name.Contains(word, StringComparison.OrdinalIgnoreCase);
        }
    }
}
