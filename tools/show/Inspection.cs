using System.Reflection;
using Engine;

namespace Tessin.Show;

/// <summary>Looks for what nobody notices at run time: fields that a scene or template should have set, and texts that don't fit.</summary>
static class Inspection
{
    static readonly NullabilityInfoContext nullability = new();
    static readonly Dictionary<Type, List<FieldInfo>> wired = [];

    /// <summary>What is wrong with all that stands on the stage now.</summary>
    public static IEnumerable<string> Run() =>
    [
        .. from component in SceneObject.FindAll<Component>()
           from field in FieldsToWire(component.GetType())
           where field.GetValue(component) == null
           select $"{field.DeclaringType!.Name}.{field.Name} is never set. Wire it where the scene or template is built, or declare it with \"?\".",
        .. from label in SceneObject.FindAll<Label>()
           where label.IsCut
           select $"'{label.Text}' is cut off. {PlaceOf(label.Transform)} needs more room, a smaller style or Overflow.Wrap.",
    ];

    /// <summary>Internal fields are there for whoever builds the scene. Those that may stay empty are declared so, by "?" or [AllowNull].</summary>
    static List<FieldInfo> FieldsToWire(Type type)
    {
        if (wired.TryGetValue(type, out var known)) return known;
        var fields = new List<FieldInfo>();
        for (var declaring = type; declaring?.Namespace == nameof(Tessin); declaring = declaring.BaseType)
            fields.AddRange(declaring.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => field.IsAssembly && !field.FieldType.IsValueType && nullability.Create(field).WriteState == NullabilityState.NotNull));
        return wired[type] = fields;
    }

    static string PlaceOf(Transform place) => place.Parent is { } above ? $"{PlaceOf(above)}/{place.SceneObject.Name}" : place.SceneObject.Name;
}
