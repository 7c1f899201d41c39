namespace Tessin.World;

/// <summary>
/// A piece of work of the world's builder. It runs when something it names has changed since it last ran.
/// </summary>
/// <param name="Name">shown while it runs; unique</param>
/// <param name="Run">writes the results; may run beside any other step</param>
sealed record Step(string Name, Action<Output> Run)
{
    /// <summary>The designers' files and folders it reads, named from <c>data/</c>.</summary>
    public string[] Data { get; init; } = [];

    /// <summary>The few cells it needs of tables whose other changes don't matter to it.</summary>
    public string Cells { get; init; } = "";

    /// <summary>The folders (or files) of code that do the work, named from the project's folder.</summary>
    public string[] Code { get; init; } = [];

    /// <summary>Steps whose results it reads. It waits for them and follows their changes.</summary>
    public string[] Needs { get; init; } = [];
}
