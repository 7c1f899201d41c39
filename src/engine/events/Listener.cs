using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Finds out whether whoever listens still exists, also behind a lambda.</summary>
static class Listener
{
    static readonly Dictionary<Type, FieldInfo?> captured = [];

    public static bool IsAlive(Delegate listener)
    {
        var target = listener.Target;
        while (target is not (null or EngineObject)) target = OuterOf(target);
        return target is not EngineObject { destroyed: true };
    }

    /// <summary>A lambda that uses variables keeps the component, or the lambda's surroundings that do, in a field named by the compiler.</summary>
    static object? OuterOf(object target)
    {
        var type = target.GetType();
        if (!captured.TryGetValue(type, out var field))
            captured[type] = field = !type.IsDefined(typeof(CompilerGeneratedAttribute)) ? null
                : type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).FirstOrDefault(f => f.Name.EndsWith("__this") || f.Name.Contains("__locals"));
        return field?.GetValue(target);
    }
}
