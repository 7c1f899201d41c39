namespace Tessin;

/// <summary>The answer of requests whose body nobody reads.</summary>
public sealed class Nothing;
