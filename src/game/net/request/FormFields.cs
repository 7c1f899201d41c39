namespace Tessin;

/// <summary>
/// Form fields or query parameters in sending order. Values travel as plain text: decimal numbers, "true" or "false",
/// names of enumeration members.
/// </summary>
public sealed class FormFields : List<(string Name, object? Value)>
{
    public IEnumerable<(string Name, string Text)> Texts => this.Select(f => (f.Name, f.Value switch
    {
        null => "",
        bool flag => flag ? "true" : "false",
        var value => value.ToString() ?? "",
    }));

    /// <summary>The fields of each element together, before those of the next.</summary>
    public static FormFields Each<T>(IEnumerable<T> elements, Func<T, int, FormFields> fields) => [.. elements.SelectMany(fields)];
}
