/*
 * Tests what the game reads from and writes to disk: zip archives, PNG pictures, the secrets file,
 * the directory lock and files kept in two copies. The tests work below DataDirectory.Path and
 * provoke damage by editing files or bytes directly. Several of them separate a file that is
 * damaged from one that is refused or merely unavailable.
 */
using System.IO.Compression;
using Engine;

namespace Tessin.Tests;

public class FileTests : GameTest
{
    /// <summary>
    /// Entries are written in the given order and names may repeat, which the tests use for
    /// duplicates and for entries placed before a bad one.
    /// </summary>
    static byte[] Archive(params (string Name, string Text)[] entries)
    {
        var bytes = new MemoryStream();
        // The archive has to be disposed before the bytes are taken, because ZipArchive writes its
        // central directory only then. ToArray still works on the closed stream.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var (name, text) in entries)
            {
                // In create mode only one entry may be open at a time, so each closes before the
                // next begins.
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(text.ToBytes());
            }
        return bytes.ToArray();
    }

    [Fact]
    public void Archives_unpack_and_give_single_files()
    {
        // The name a.txt comes twice: unpacking lets the later "3" overwrite the earlier, whereas
        // ReadEntry returns the first, "1".
        var archive = Archive(("a.txt", "1"), ("sub/b.txt", "2"), ("empty/", ""), ("a.txt", "3"));
        var output = Path.Combine(DataDirectory.Path, "out");
        ZipUtils.Decompress(archive, output);
        Assert.Equal("3", File.ReadAllText(output + "/a.txt"));
        Assert.Equal("2", File.ReadAllText(output + "/sub/b.txt"));
        Assert.True(Directory.Exists(output + "/empty"));
        Assert.Equal("1".ToBytes(), ZipUtils.ReadEntry(archive, "a.txt").Get());
        // An entry is found only by its full path in exact case, and a directory entry counts as
        // no file.
        foreach (var name in (string[])["b.txt", "SUB/b.txt", "empty/"]) Assert.False(ZipUtils.ReadEntry(archive, name).IsDefined);

        ZipUtils.CreateFile(output + "/a.txt", output + "/sub", ".zip");
        Assert.Equal("3".ToBytes(), ZipUtils.ReadEntry(output + "/sub/a.zip", "a.txt").Get());
        // With this extension the target would be the source itself, so the call must refuse
        // before touching it.
        Assert.Throws<ArgumentException>(() => ZipUtils.CreateFile(output + "/a.txt", output, ".txt"));
        Assert.Equal("3", File.ReadAllText(output + "/a.txt"));
    }

    [Theory]
    [InlineData("../x.txt"), InlineData(@"..\x.txt"), InlineData("a/../../x.txt")]
    public void Archives_cant_write_outside(string name)
    {
        var output = Path.Combine(DataDirectory.Path, "out");
        Assert.Throws<ArgumentException>(() => ZipUtils.Decompress(Archive(("in.txt", "1"), (name, "2")), output));
        // Entries are unpacked in order, so files ahead of the offending name remain after the
        // exception.
        Assert.True(File.Exists(output + "/in.txt"));
        Assert.False(File.Exists(DataDirectory.Path + "/x.txt"));
    }

    // One red pixel.
    static readonly byte[] png = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==");

    [Fact]
    public void Damaged_pictures_are_clear_and_impossible_ones_refused()
    {
        Assert.Equal(1, SpriteUtils.CreateSpriteFromPngBytes(png).Texture.GetPixel(0, 0).A);
        // The first 40 bytes keep the signature and the 33-byte header part but lose the pixel
        // data. The spread copies png, so the shared array is not altered below.
        byte[] cut = png[..40], huge = [.. png];
        Assert.Equal(0, SpriteUtils.CreateSpriteFromPngBytes(cut).Texture.GetPixel(0, 0).A);
        Assert.Single(Logged, l => l.Kind == LogKind.Error);
        // Byte 16 is the highest byte of the width in a PNG header; the picture now claims to be
        // 2,130,706,433 pixels wide.
        huge[16] = 0x7f;
        Assert.Throws<InvalidDataException>(() => SpriteUtils.CreateSpriteFromPngBytes(huge));
    }

    [Fact]
    public void Secrets_are_made_once_for_the_owner_alone()
    {
        var path = Path.Combine(DataDirectory.Path, "own", "secrets.json");
        var made = Secrets.Open(path);
        // A second opening must read the stored key, since a new one could not open what the first
        // had locked.
        Assert.Equal(made.RecordFileKey, Secrets.Open(path).RecordFileKey);
        Assert.Equal((32, 33, 128), (made.ColumnIV.Length, made.ColumnKeyPattern.Length, made.ColumnTags.Length));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));

        // As an older program left it.
        File.WriteAllText(path, $$"""{"RecordFileKey":"{{made.RecordFileKey}}"}""");
        // Missing values are filled in beside the kept key and saved at once, so a further opening
        // finds the same ones.
        var completed = Secrets.Open(path);
        Assert.Equal((made.RecordFileKey, completed.ColumnIV), (completed.RecordFileKey, Secrets.Open(path).ColumnIV));
    }

    [Fact]
    public void One_copy_of_the_program_keeps_the_directory_and_can_write_there()
    {
        // The claim lasts until disposal, so the second one inside the block gets null.
        using (var first = DataDirectory.Claim())
        {
            Assert.NotNull(first);
            Assert.Null(DataDirectory.Claim());
        }
        // As it comes back from some backups.
        var file = new FileInfo(Path.Combine(DataDirectory.Path, "lock")) { IsReadOnly = true };
        using var next = DataDirectory.Claim();
        Assert.NotNull(next);
        // FileInfo caches attributes, so without Refresh the old read-only flag would be seen.
        file.Refresh();
        Assert.False(file.IsReadOnly);
    }

    [Fact]
    public void A_file_that_is_only_closed_for_now_is_no_damaged_one()
    {
        var path = Path.Combine(DataDirectory.Path, "twin");
        var twin = new TwinFile(path);
        // The callback judges the content: null means damaged and makes Read turn to the other
        // copy.
        string? Read() => twin.Read(bytes => bytes.Length == 3 ? System.Text.Encoding.UTF8.GetString(bytes) : null);
        twin.Write("abc".ToBytes());
        File.WriteAllText(path, "a");
        Assert.Equal("abc", Read());
        // Reading also repairs: the good copy is written back over the damaged file.
        Assert.Equal("abc", File.ReadAllText(path));

        // Both files are locked, so neither can be judged. Read must throw, because null would
        // pass for damage and the caller might give up good data.
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        using (File.Open(path + ".copy", FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Assert.Throws<IOException>(Read);
        Assert.Equal("abc", Read());

        // Null is the answer only when both copies could be read and both were rejected.
        foreach (var file in (string[])[path, path + ".copy"]) File.WriteAllText(file, "a");
        Assert.Null(Read());
    }
}
