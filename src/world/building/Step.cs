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

    /// <summary>The folders (or files) of code that do the work, named from the project's folder.</summary>
    public string[] Code { get; init; } = [];

    /// <summary>Steps whose results it reads. It waits for them and follows their changes.</summary>
    public string[] Needs { get; init; } = [];

    /// <summary>True for work that must stay on the thread that started the build, such as drawing with the graphics card.</summary>
    public bool OnMainThread { get; init; }
}

/// <summary>Where a step writes, and what it may read of the steps it needs.</summary>
sealed class Output(string root)
{
    readonly Dictionary<string, string> written = [];

    /// <summary>Names and digests of what has been written.</summary>
    public IReadOnlyDictionary<string, string> Written => written;

    /// <summary>Writes a file, named from the world's folder.</summary>
    public void Write(string file, ReadOnlySpan<byte> bytes)
    {
        string path = Path.Combine(root, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var stream = File.Create(path)) stream.Write(bytes);
        string digest = Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(bytes));
        lock (written) written[file] = digest;
    }

    public void Write(string file, string text) => Write(file, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Puts a file into a downloadable bundle. Any number of steps may give to one bundle; it is packed at the end.
    /// </summary>
    /// <param name="asset">the name the game asks for, with the extension of its kind: <c>CardImage.png</c></param>
    public void Asset(string bundle, string asset, ReadOnlySpan<byte> bytes) => Write($"{Builder.Parts}/{bundle}/{asset}", bytes);

    public void Asset(string bundle, string asset, string text) => Asset(bundle, asset, System.Text.Encoding.UTF8.GetBytes(text));

    public bool Exists(string file) => File.Exists(Path.Combine(root, file));

    /// <summary>Reads a result of an earlier step.</summary>
    public byte[] Read(string file) => File.ReadAllBytes(Path.Combine(root, file));
}
