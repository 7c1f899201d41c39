/*
 * Moves data between zip archives and files or memory with SharpZipLib. The static methods make a
 * `Zip` for each call, and its overloads for paths and byte arrays all lead to one that reads a
 * stream. Reading goes through the entries in the archive's order, as the stream can't jump to
 * one. Unpacking checks targets with `SafePath`, and packing writes through `SafeFile`.
 */
using ICSharpCode.SharpZipLib.Zip;

namespace Tessin;

/// <summary>Unpacks archives, reads single entries of them and packs single files. For files from elsewhere: bundles are the engine's.</summary>
public static class ZipUtils
{
    const int defaultBufferSize = 102400;

    public static void Decompress(string inputFilePath, string outputDirectoryPath, int readBufferSize = defaultBufferSize) =>
        new Zip(readBufferSize).Decompress(inputFilePath, outputDirectoryPath);
    public static void Decompress(byte[] input, string outputDirectoryPath, int readBufferSize = defaultBufferSize) =>
        new Zip(readBufferSize).Decompress(input, outputDirectoryPath);

    /// <summary>None when the archive has no file of exactly that name.</summary>
    public static Option<byte[]> ReadEntry(string archivePath, string entryName, string? password = null, int readBufferSize = defaultBufferSize) =>
        new Zip(readBufferSize).ReadEntry(archivePath, entryName, password);
    public static Option<byte[]> ReadEntry(byte[] archive, string entryName, string? password = null, int readBufferSize = defaultBufferSize) =>
        new Zip(readBufferSize).ReadEntry(archive, entryName, password);

    /// <summary>Packs one file into an archive of its name with another extension (".zip").</summary>
    public static void CreateFile(string absoluteFilePath, string outputDirectoryPath, string extension) => new Zip().CreateFile(absoluteFilePath, outputDirectoryPath, extension);

    /// <summary>
    /// The buffer size only sets how much is copied at a time, not the result, but it must be above
    /// zero or `CopyTo` throws.
    /// </summary>
    public sealed class Zip(int readBufferSize = 2048)
    {
        public void Decompress(string inputFilePath, string outputDirectoryPath)
        {
            using var input = File.OpenRead(inputFilePath);
            Decompress(input, outputDirectoryPath);
        }

        public void Decompress(byte[] input, string outputDirectoryPath) => Decompress(new MemoryStream(input), outputDirectoryPath);

        public void Decompress(Stream input, string outputDirectoryPath)
        {
            // Disposing the archive closes the input stream too.
            using var archive = new ZipInputStream(input);
            while (archive.GetNextEntry() is { } entry)
            {
                // An entry that leads out of the directory throws and ends the unpacking; files
                // written before it stay.
                var target = SafePath.Below(outputDirectoryPath, entry.Name);
                // An archive may hold "a/b.txt" without an entry for "a", so a file's parent
                // directory is made here as well.
                Directory.CreateDirectory(entry.IsDirectory ? target : Path.GetDirectoryName(target)!);
                if (entry.IsDirectory) continue;
                // Closed at the end of each turn, before the next entry is read; a file already
                // there is overwritten.
                using var file = File.Create(target);
                archive.CopyTo(file, readBufferSize);
            }
        }

        public Option<byte[]> ReadEntry(string archivePath, string entryName, string? password = null)
        {
            using var input = File.OpenRead(archivePath);
            return ReadEntry(input, entryName, password);
        }

        public Option<byte[]> ReadEntry(byte[] archive, string entryName, string? password = null) => ReadEntry(new MemoryStream(archive), entryName, password);

        Option<byte[]> ReadEntry(Stream input, string entryName, string? password)
        {
            using var archive = new ZipInputStream(input) { Password = password };
            while (archive.GetNextEntry() is { } entry)
            {
                // The whole name counts, with its directories and its case. The first match ends
                // the search, so a later entry of the same name isn't reached.
                if (entry.IsDirectory || entry.Name != entryName) continue;
                using var bytes = new MemoryStream();
                archive.CopyTo(bytes, readBufferSize);
                return new Some<byte[]>(bytes.ToArray());
            }
            return new None<byte[]>();
        }

        /// <summary>The archive takes its place only when it is whole.</summary>
        public void CreateFile(string absoluteFilePath, string outputDirectoryPath, string extension)
        {
            // The extension is added as it stands and needs its own dot: "data.txt" with ".zip"
            // becomes "data.zip".
            var target = Path.GetFullPath(Path.Combine(outputDirectoryPath, Path.GetFileNameWithoutExtension(absoluteFilePath) + extension));
            var source = new FileInfo(absoluteFilePath);
            // Both are full paths by now. They meet when, say, "data.zip" is packed with ".zip"
            // into its own directory.
            if (target == source.FullName) throw new ArgumentException("A file can't be packed into itself.");
            SafeFile.Write(target, output =>
            {
                // `SafeFile` still flushes the stream after this callback, so the archive must
                // leave it open. Disposing the archive writes its closing directory, which
                // therefore comes before that flush.
                using var archive = new ZipOutputStream(output) { IsStreamOwner = false };
                archive.SetLevel(9);
                // Only the bare file name goes in, so the entry unpacks without the source's
                // directories.
                archive.PutNextEntry(new ZipEntry(source.Name) { DateTime = source.LastAccessTime, ExternalFileAttributes = (int)source.Attributes, Size = source.Length });
                using var file = source.OpenRead();
                file.CopyTo(archive, readBufferSize);
            });
        }
    }
}
