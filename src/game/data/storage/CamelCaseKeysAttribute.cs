namespace Tessin;

/// <summary>
/// The automatic properties of a marked class, and of every class derived from it, travel and are
/// saved under their own names with a small first letter: `UserId` under "userId". Properties
/// without a setter are derived values and don't travel. Written-out fields keep their rule.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CamelCaseKeysAttribute : Attribute;
