using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Tessin.World;

/// <summary>Where a step writes, and what it may read of the steps it needs. Any thread may use it.</summary>
/// <param name="post">hands work to the thread that started the build</param>
sealed class Output(string root, string step, Action<Action> post)
{
    readonly Dictionary<string, string> written = [];
    readonly Dictionary<string, BundleWriter> bundles = [];

    // Templates name the game's components.
    static Output() => ComponentTypes.Register(typeof(ModelDetailProfile).Assembly);

    /// <summary>Names and digests of what has been written.</summary>
    public IReadOnlyDictionary<string, string> Written => written;

    /// <summary>Writes a file, named from the world's folder.</summary>
    public void Write(string file, byte[] bytes)
    {
        var path = Path.Combine(root, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
        Note(file, bytes);
    }

    public void Write(string file, string text) => Write(file, Encoding.UTF8.GetBytes(text));

    /// <summary>Does a piece of work on the thread that owns the window, and waits for it: drawing with the graphics card.</summary>
    public T OnMainThread<T>(Func<T> work)
    {
        var done = new TaskCompletionSource<T>();
        post(() =>
        {
            try { done.SetResult(work()); }
            catch (Exception error) { done.SetException(error); }
        });
        return done.Task.GetAwaiter().GetResult();
    }

    public void OnMainThread(Action work) => OnMainThread(() =>
    {
        work();
        return true;
    });

    /// <summary>
    /// Adds assets to a downloadable bundle. Any number of steps may give to one bundle; their parts are joined at the end.
    /// <code>output.Bundle("personal/backgrounds/0001", b => b.AddTexture("Image", png));</code>
    /// </summary>
    public void Bundle(string name, Action<BundleWriter> add)
    {
        BundleWriter? writer;
        lock (bundles)
            if (!bundles.TryGetValue(name, out writer)) bundles[name] = writer = new(name);
        lock (writer) add(writer);
    }

    /// <summary>Adds assets that belong to the program itself, named by their paths: <c>Sounds/SE/SE_common001</c>.</summary>
    public void BuiltIn(Action<BundleWriter> add) => Bundle(BundlePacker.BuiltIn, add);

    /// <summary>Writes this step's parts of bundles.</summary>
    public void Finish()
    {
        foreach (var (name, writer) in bundles)
        {
            string file = $"{BundlePacker.Parts}/{name}/{step.Replace('/', ' ')}.zip", path = Path.Combine(root, file);
            writer.Write(path);
            Note(file, File.ReadAllBytes(path));
        }
    }

    void Note(string file, byte[] bytes)
    {
        var digest = Digest(bytes);
        lock (written) written[file] = digest;
    }

    public static string Digest(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    public bool Exists(string file) => File.Exists(Path.Combine(root, file));

    /// <summary>Reads a result of an earlier step.</summary>
    public byte[] Read(string file) => File.ReadAllBytes(Path.Combine(root, file));
}
