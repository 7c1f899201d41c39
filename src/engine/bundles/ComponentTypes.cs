using System.Reflection;

namespace Engine;

/// <summary>Marks an open member of a component that isn't part of what scenes and templates set.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class UnsavedAttribute : Attribute;

/// <summary>The component classes that templates may name. Data can't reach any other.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> byName = [];
    static readonly Dictionary<Type, Member[]> members = [];

    static ComponentTypes() => Register(typeof(ComponentTypes).Assembly);

    /// <summary>Makes all component classes of an assembly known by their names.</summary>
    public static void Register(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericType) byName[type.Name] = type;
    }

    public static Type Get(string name) =>
        byName.TryGetValue(name, out var type) ? type : throw new InvalidDataException($"There is no component '{name}'.");

    /// <summary>What a scene or template may set on a component: its public and internal fields and its open properties.</summary>
    internal static Member[] MembersOf(Type type)
    {
        lock (members)
        {
            if (members.TryGetValue(type, out var known)) return known;
            var result = new List<Member>();
            for (var t = type; t != typeof(Behaviour) && t != typeof(Component) && t != null; t = t.BaseType)
            {
                const BindingFlags own = BindingFlags.Instance | BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;
                foreach (var field in t.GetFields(own))
                    if ((field.IsPublic || field.IsAssembly || field.IsFamilyOrAssembly) && !field.IsInitOnly && !field.IsDefined(typeof(UnsavedAttribute)) && IsData(field.FieldType))
                        result.Add(new(field.Name, field.FieldType, field.GetValue, field.SetValue));
                foreach (var property in t.GetProperties(own))
                    if (property is { CanRead: true, CanWrite: true } && property.GetMethod!.IsPublic && property.SetMethod!.IsPublic
                        && property.GetIndexParameters().Length == 0 && !property.IsDefined(typeof(UnsavedAttribute)) && IsData(property.PropertyType))
                        result.Add(new(property.Name, property.PropertyType, property.GetValue, property.SetValue));
            }
            return members[type] = [.. result];
        }
    }

    static bool IsData(Type type) => !type.IsSubclassOf(typeof(Delegate)) && !type.IsPointer && !(type.Namespace == nameof(Engine) && type.Name.StartsWith(nameof(GameEvent)));

    internal sealed record Member(string Name, Type Type, Func<object?, object?> Get, Action<object?, object?> Set);
}
