/*
 * Tests how the server starts when its database file is ruined, empty or missing, and which copies
 * it keeps. After closes the server, lets a test harm the file and restarts; Server.Damage then
 * tells whether a copy took the file's place. That an old account can log in proves that the copy
 * held it.
 */
namespace Tessin.Server.Tests;

public class LedgerTests : ServerTest
{
    string Copies => Path.Combine(Path.GetDirectoryName(DatabasePath)!, "copies");

    /// <summary>Begins anew after something has happened to the file.</summary>
    void After(Action<string> harm)
    {
        Server.Dispose();
        harm(DatabasePath);
        Restart();
    }

    /// <summary>
    /// 8000 zero bytes are no database, and the length makes the file easy to recognise later.
    /// </summary>
    static void Overwrite(string path) => File.WriteAllBytes(path, new byte[8000]);

    [Fact]
    public void A_damaged_file_gives_way_to_its_newest_good_copy()
    {
        var account = Device.SignUp("みお");
        After(path =>
        {
            Overwrite(path);
            // By its name this would be the newest copy, but it cannot be read, so an older one
            // must be taken.
            File.WriteAllText(Path.Combine(Copies, "copy-999999-20260407.db"), "no copy at all");
        });
        Assert.NotNull(Server.Damage!.Copy);
        Device.LogIn(account);
        // The ruined file is set aside under another name, not thrown away.
        Assert.Equal([8000], Directory.GetFiles(Copies, "damaged-*").Select(file => new FileInfo(file).Length));
        Restart();
        Assert.Null(Server.Damage);
        foreach (var file in (string[])[DatabasePath, .. Directory.GetFiles(Copies, "*.db")])
            Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite), file);

        After(path =>
        {
            Overwrite(path);
            foreach (var copy in Directory.GetFiles(Copies)) File.Delete(copy);
        });
        // Without any copy the server begins empty, and new players can still sign up.
        Assert.Equal(new LedgerDamage(null), Server.Damage);
        Device.SignUp("はる");
    }

    [Fact]
    public void A_missing_or_empty_file_is_a_damaged_one()
    {
        var account = Device.SignUp("みお");
        foreach (var harm in (Action<string>[])[File.Delete, path => File.WriteAllBytes(path, [])])
        {
            After(harm);
            Assert.NotNull(Server.Damage!.Copy);
            Device.LogIn(account);
        }
    }

    [Fact]
    public void A_clock_that_stood_ahead_leaves_no_copy_that_counts_as_the_newest()
    {
        // Makes a copy dated in May before the clock returns to April.
        Now = Now.AddDays(30);
        Restart();
        Now = Now.AddDays(-30);
        Restart();
        var account = Device.SignUp("みお");
        After(Overwrite);
        Device.LogIn(account);

        for (var day = 0; day < 10; day++)
        {
            Now = Now.AddDays(1);
            Restart();
        }
        // Of ten days with a restart each, seven copies remain, none of them from the time ahead.
        Assert.Equal(7, Directory.GetFiles(Copies, "*.db").Length);
        Assert.Empty(Directory.GetFiles(Copies, "*202605*"));
    }
}
