using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// Finds out whether whoever listens still exists, also behind a lambda.
static class Listener
{
    static readonly Dictionary<Type, FieldInfo?> captured = [];

    public static bool IsAlive(Delegate listener)
    {
        var target = listener.Target;
        if (target is null or EngineObject { destroyed: false }) return true;
        if (target is EngineObject) return false;
        var type = target.GetType();
        if (!captured.TryGetValue(type, out var field))
        {
            // A lambda that uses variables keeps the component in a field that the compiler names.
            var isClosure = type.IsDefined(typeof(CompilerGeneratedAttribute));
            captured[type] = field = isClosure ? type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                .FirstOrDefault(f => f.Name.EndsWith("__this") && f.FieldType.IsAssignableTo(typeof(EngineObject))) : null;
        }
        return field?.GetValue(target) is not EngineObject { destroyed: true };
    }
}
