/*
 * Follows records from memory to their files and back. Within a scene a saved record is handed out
 * as the same object, so the tests call ChangeScene whenever they want the file to be read. Others
 * save from worker threads, between scenes and while the loop ends, or make files unreadable and
 * unwritable. The last one checks that FileStorageManager refuses paths which leave its root.
 */
using Engine;

namespace Tessin.Tests;

public class RecordFileTests : GameTest
{
    [CamelCaseKeys]
    public class Account
    {
        public long UserId { get; set; }
        public string? Password { get; set; }
        public List<int>? Numbers { get; set; }
    }

    class Accounts : FileDaoBase<Account>
    {
        public override string FileName => "Accounts.dat";
        public override string RootDirectory => "BDB";
        public override bool Crypt => true;
    }

    /// <summary>
    /// Names no root directory of its own; the test below finds its file under FDB.
    /// </summary>
    class Logins : MultiRecordFileDaoBase<Account>
    {
        public override string FileName => "Logins.dat";
    }

    static string FileOf(string path) => Path.Combine(DataDirectory.Path, "DAT", path);

    /// <summary>The next scene reads its files again.</summary>
    static void ChangeScene()
    {
        // The step completes the change. The test of workers between two scenes leaves it out on
        // purpose.
        SceneMemoryStorageManager.Instance.SceneObject.Destroy();
        Loop.Step(0);
    }

    [Fact]
    public void A_saved_record_is_the_same_object_in_the_scene_and_is_read_again_in_the_next()
    {
        var accounts = new Accounts();
        Assert.False(accounts.Load().IsDefined);
        var saved = new Account { UserId = 1L << 40, Password = "秘密", Numbers = [1, 2, 3] };
        accounts.Save(saved);
        Assert.Same(saved, accounts.Load().Get());

        ChangeScene();
        var read = accounts.Load().Get();

        Assert.NotSame(saved, read);
        Assert.Equal((1L << 40, "秘密"), (read.UserId, read.Password));
        Assert.Equal([1, 2, 3], read.Numbers!);
    }

    [Fact]
    public void Workers_save_and_load_also_between_two_scenes()
    {
        var accounts = new Accounts();
        accounts.Save(new Account { UserId = 1 });
        SceneMemoryStorageManager.Instance.SceneObject.Destroy();
        Assert.Equal(2, OnWorker(() =>
        {
            accounts.Save(new Account { UserId = 2 });
            return accounts.Load().Get().UserId;
        }));
        Assert.Equal(2, accounts.Load().Get().UserId);
    }

    [Fact]
    public void What_a_worker_is_saving_at_the_programs_end_is_saved()
    {
        var accounts = new Accounts();
        accounts.Save(new Account { UserId = 4 });
        // The event makes sure that the worker has begun before Loop.End is called, and the pause
        // that its save still lies ahead. Reading 5 and not 4 then shows that the end waited for
        // the work.
        using var begun = new ManualResetEventSlim();
        ApplicationThreadManager.Instance.Request(() =>
        {
            begun.Set();
            Thread.Sleep(50);
            accounts.Save(new Account { UserId = 5 });
            return null;
        }, _ => { });
        begun.Wait();

        Loop.End();

        Assert.Equal(5, accounts.Load().Get().UserId);
    }

    [Fact]
    public void A_damaged_file_reads_as_none_and_stays()
    {
        new Accounts().Save(new Account { Password = "x" });
        // Without a new scene the record would come from memory and the damage would go unnoticed.
        ChangeScene();
        var path = FileOf("BDB/Accounts.dat");
        File.WriteAllBytes(path, File.ReadAllBytes(path)[..^1]);
        Logged.Clear();

        Assert.False(new Accounts().Load().IsDefined);

        // The details of the error vary, so each text is cut behind its first colon and space:
        // "load exception message: abc" counts as "load exception message: ".
        Assert.Equal(["load exception message: ", "load exception trace: "], Logged.Where(l => l.Kind == LogKind.Error).Select(l => l.Text[..(l.Text.IndexOf(": ") + 2)]));
        Assert.True(new Accounts().Exists());
        new Accounts().Delete();
        Assert.False(new Accounts().Exists());
    }

    [Fact]
    public void A_list_grows_in_memory_and_file_alike_but_not_when_the_file_cant_be_written()
    {
        var logins = new Logins();
        // Adding nothing must not even create the file.
        logins.Insert([]);
        Assert.False(logins.Exists());
        logins.Insert(new Account { UserId = 1 });
        logins.Insert([new() { UserId = 2 }, new() { UserId = 3 }]);
        Assert.Equal(2, logins.CountBy(l => l.UserId > 1));

        // A directory in the file's place.
        File.Delete(FileOf("FDB/Logins.dat"));
        Directory.CreateDirectory(FileOf("FDB/Logins.dat"));
        // The write fails on the directory. Account 4 must then be missing from memory too, or the
        // list would show a record that is gone after the next scene.
        Assert.ThrowsAny<Exception>(() => logins.Insert(new Account { UserId = 4 }));
        Assert.Equal([1, 2, 3], logins.SelectAll().Select(l => l.UserId));
    }

    [Theory]
    [InlineData("../x"), InlineData("a/../../x"), InlineData(@"..\x"), InlineData("/etc/x"), InlineData("."), InlineData("")]
    public void Paths_dont_lead_out(string path)
    {
        // The path a/../../x goes down one level and up two, so looking at its first part is not
        // enough. The single dot names the root itself, which must not be deleted either.
        Assert.Throws<ArgumentException>(() => FileStorageManager.Instance.MakeAbsolutePath(path));
        Assert.Throws<ArgumentException>(() => FileStorageManager.Instance.DeleteDirectory(path, true));
    }
}
