namespace Tessin;

/// The answer of requests whose body nobody reads.
public sealed class Nothing;
