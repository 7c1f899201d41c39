using System.Reflection;
using Engine;

namespace Tessin;

public static class ComponentExtensions
{
    /// <summary>The first object of that name, here or below.</summary>
    public static SceneObject? FindDeep(this Component component, string name, bool includeInactive = false) =>
        component.GetComponentsInChildren<Transform>(includeInactive).Find(t => t.SceneObject.Name == name)?.SceneObject;

    /// <summary>
    /// A new component of the same class on another object, with the public fields and read-write properties of this one.
    /// What they refer to is shared.
    /// </summary>
    public static T? CopyTo<T>(this T component, SceneObject target) where T : Component
    {
        var type = component.GetType();
        var copy = target.AddComponent(type);
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly) field.SetValue(copy, field.GetValue(component));
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                property.SetValue(copy, property.GetValue(component));
        return copy as T;
    }
}
