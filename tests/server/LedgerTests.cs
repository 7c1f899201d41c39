namespace Tessin.Server.Tests;

public class LedgerTests : ServerTest
{
    string Copies => Path.Combine(Path.GetDirectoryName(DatabasePath)!, "copies");

    /// Begins anew after something has written over the file.
    void Damage()
    {
        Server.Dispose();
        File.WriteAllBytes(DatabasePath, new byte[8000]);
        File.WriteAllText(Path.Combine(Copies, "99991231.db"), "no copy at all");
        Restart();
    }

    [Fact]
    public void A_damaged_file_gives_way_to_its_newest_good_copy()
    {
        var account = Device.SignUp("みお");
        Damage();
        Assert.NotNull(Server.Damage!.Copy);
        Device.LogIn(account);
        Assert.Equal([8000], Directory.GetFiles(Copies, "damaged-*").Select(file => new FileInfo(file).Length));
        Restart();
        Assert.Null(Server.Damage);
        foreach (var file in (string[])[DatabasePath, .. Directory.GetFiles(Copies, "2*.db")])
            Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite), file);

        Server.Dispose();
        foreach (var copy in Directory.GetFiles(Copies)) File.Delete(copy);
        Damage();
        Assert.Equal(new LedgerDamage(null), Server.Damage);
        Device.SignUp("はる");
    }
}
