using Engine;
using Tessin.Tests;

namespace Tessin.Server.Tests;

/// <summary>The game's services against the real server, with the managers up and a player who has signed up and downloaded everything.</summary>
public abstract class ServiceTest : ServerTest
{
    protected static User Player => UserDataManager.Instance.CurrentUser;
    protected static T Get<T>() where T : class, new() => ApplicationComponentManager.Get<T>();
    protected static OverlayPopupContainer Popup => OverlayUIManager.Instance.F.Popup;

    protected readonly ApiAccount Account;

    protected ServiceTest()
    {
        EmptyScreens.Boot([]);
        Account = SignUp("みお");
    }

    protected ApiAccount SignUp(string nickname)
    {
        Do(done => Get<AccountService>().SignUp(nickname, done, error => Assert.Fail($"{error}")));
        Begin();
        return Get<ApiAccounts>().LoadOrException();
    }

    /// <summary>What the title does for somebody who has an account.</summary>
    protected void Begin()
    {
        Do(done => Get<AccountService>().Login(done));
        Download();
    }

    protected void TakeOver(ApiAccount other)
    {
        Do(done => Get<AccountService>().TakeOver(other.username!, other.password!, done, error => Assert.Fail($"{error}")));
        Download();
    }

    protected void Download() => Do(done =>
    {
        Get<DataDownloadService>().ProcessDownload(GameManager.Instance, done);
        Do(new ShopService().Download);
    });

    /// <summary>Waits for an operation that must succeed.</summary>
    protected void Do(Action<Action> operation) => Do<object?>(done => operation(() => done(null)));

    protected T Do<T>(Action<Action<T>> operation)
    {
        var answers = new List<T>();
        operation(answers.Add);
        Until(() => answers.Count > 0 || Popup.CountWindows() > 0);
        Assert.True(answers.Count == 1, $"{Shown()}\n{Logged.LastOrDefault(entry => entry.Text.StartsWith("[Server]")).Text}");
        return answers[0];
    }

    /// <summary>Waits for the popup of an operation that must be refused, and agrees. It must not call back before.</summary>
    protected string Refused(Action<Action> operation)
    {
        var answered = false;
        operation(() => answered = true);
        Until(() => answered || Popup.CountWindows() > 0);
        Assert.False(answered);
        var text = Shown();
        SceneObject.FindFirst<SimplePopupWindow>()!.OnOk();
        Until(() => Popup.CountWindows() == 0);
        return text;
    }

    /// <summary>The machine dies after the server has done its work and before the game hears the answer. Then both are started again.</summary>
    protected void CutOff(Action operation)
    {
        using (var watch = new Database(DatabasePath, plain: true))
        {
            // Moves on whenever somebody else has written.
            long Changes() => (long)watch.QueryGeneric("PRAGMA data_version")[0][0]!;
            var before = Changes();
            operation();
            for (var end = DateTime.UtcNow.AddSeconds(20); Changes() == before; Thread.Sleep(1)) Assert.True(DateTime.UtcNow < end, "Nothing came.");
        }
        Restart();
        MainThread.Clear();
        Loop.End();
        EmptyScreens.Boot([]);
        Begin();
    }

    static string Shown() => SceneObject.FindFirst<SimplePopupWindow>() is { } popup ? $"{popup.title.Text}: {popup.description.Text}" : "";

    /// <summary>The rows here are those that the server would send anew.</summary>
    protected void AgreesWithServer() => Device.Compare(() => Player, Download);
}
