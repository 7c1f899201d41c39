using Engine;

namespace Tessin;

/// <summary>
/// A small file that nothing could make up for, with a copy beside it. They are written one after the other, so that one of
/// them is always whole.
/// </summary>
public sealed class TwinFile(string path, bool ownerOnly = false)
{
    readonly string copy = path + ".copy";

    public bool Exists => File.Exists(path) || File.Exists(copy);

    public void Write(byte[] bytes)
    {
        foreach (var file in (string[])[path, copy])
            if (!File.Exists(file) || !File.ReadAllBytes(file).SequenceEqual(bytes)) SafeFile.Write(file, stream => stream.Write(bytes), ownerOnly);
    }

    /// <summary>
    /// What `read` makes of the file, or else of its copy; the other one is mended. Null when there is none or both are damaged.
    /// One that just can't be opened now may be whole, so that is an error: nobody must write a new one over it.
    /// </summary>
    public T? Read<T>(Func<byte[], T?> read) where T : class
    {
        Exception? closed = null;
        foreach (var file in (string[])[path, copy])
        {
            if (!File.Exists(file)) continue;
            byte[] bytes;
            try { bytes = File.ReadAllBytes(file); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                closed = error;
                continue;
            }
            T record;
            try { record = read(bytes) ?? throw new InvalidDataException("It is empty."); }
            catch (Exception error)
            {
                Log.Error($"{file} can't be read: {error.Message}");
                continue;
            }
            try { Write(bytes); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"{path} has no second copy: {error.Message}"); }
            return record;
        }
        return closed == null ? null : throw new IOException($"{path} can't be opened: {closed.Message}", closed);
    }

    public void Delete()
    {
        // The copy first: alone it would bring the record back.
        foreach (var file in (string[])[copy, path])
            if (File.Exists(file)) File.Delete(file);
    }
}
