/*
 * Lets the server run as a separate process and kills it amid draws, to prove that a draw is paid
 * and granted once or not at all before it is repeated. The player is prepared on the server
 * within the test, which then closes, as both use one database folder. Run starts the process and
 * points the game at it; Kill ends it and can be called at any time. After each death the
 * interrupted request is sent again, and the final sums must fit the number of draws.
 */
using System.Diagnostics;
using Engine;

namespace Tessin.Server.Tests;

/// <summary>The server as a program of its own, which is killed while it works.</summary>
public class KillTests : ServerTest
{
    const int deaths = 6, coins = 100_000;

    Process? program;

    public override void Dispose()
    {
        // The process works in the test's folder and must be gone before the base class ends.
        Kill();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    void Run(string port)
    {
        var folder = Path.GetDirectoryName(DatabasePath)!;
        string[] arguments = [typeof(GameServer).Assembly.Location, "--data", folder, "--world", Master.World.Root, "--port", port];
        program = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // Waits for the first line of output, whose first word is the address. With port 0 this is
        // how the test learns the real one.
        var address = program.StandardOutput.ReadLine()!.Split(' ')[0];
        GlobalSettings.GameAPIEndpoint.Address = GlobalSettings.AuthAPIEndpoint.Address = address;
    }

    void Kill()
    {
        program?.Kill();
        // The next process may open the database only when this one has really ended.
        program?.WaitForExit();
        program?.Dispose();
        program = null;
    }

    [Fact]
    public void A_draw_is_paid_once_and_granted_whole_whenever_the_server_dies()
    {
        // The program has no other clock.
        Clock.Utc = () => DateTime.UtcNow;
        // The account made here goes on in the program, so both have to use the secrets of that
        // folder.
        Secrets.Current = Secrets.Open(Path.Combine(Path.GetDirectoryName(DatabasePath)!, "secrets.json"));
        Device.SignUp("みお");
        Alter($"UPDATE Player SET FreeCoin = {coins}, Coin = 0");
        Device.Download();
        var owned = Owned();
        Server.Dispose();

        Run("0");
        var list = Device.Ask(new GachaListAPIRequest());
        var info = list.gachaRelatedInfos.Find(info => info.gachaInfo.GachaKindType == GachaInfo.GachaKind.Normal)!;
        var deal = info.gachaDealInfos.Find(deal => deal.drawCount == 10)!;
        GachaExecuteAPIFormat? drawn = null;
        var draws = 0;
        for (var death = 0; death < deaths; death++)
        {
            // Ever deeper in one of the draws.
            using var end = new Timer(_ => program!.Kill(), null, 300 + death, Timeout.Infinite);
            // Draws until one fails and sets Retry. The failed draw is counted too, since draws++
            // also runs after the last round, and its repetition must complete it.
            for (Retry = null; Retry == null; draws++)
            {
                drawn = null;
                new GachaExecuteAPIRequest(info.gachaInfo.Id, deal.id, list.displayTime) { OnSuccess = (_, answer) => drawn = answer }.Send(false);
                Until(() => drawn != null || Retry != null);
            }
            Kill();
            // Takes the same port again, because the waiting request is repeated at its old
            // address.
            Run(new Uri(GlobalSettings.GameAPIEndpoint.Address).Port.ToString());
            Popups.Clear();
            // The popup's button.
            Retry();
            Until(() => drawn != null || Popups.Count > 0);
            Assert.Empty(Popups);
        }

        Device.Download();
        // At least one draw must have succeeded before a death, or the test would have shown
        // little.
        Assert.True(draws > deaths);
        // After 8 draws, for example, 8 prices are gone and 80 cards have come, whatever the
        // moments of death.
        Assert.Equal((coins - draws * deal.paymentCount, owned + draws * 10), (Device.User.Wallet.AnyCoin, Owned()));

        // It also goes when it is asked to.
        if (OperatingSystem.IsWindows()) return;
        // Sends the ordinary signal to end, which the program must obey within ten seconds.
        Process.Start("sh", ["-c", $"kill {program!.Id}"]).WaitForExit();
        Assert.True(program.WaitForExit(10_000));
    }

    /// <summary>Cards, with those that came twice and were turned into items.</summary>
    long Owned() => Device.All<UserCharacterCard>().Count
        + Device.All<UserItem>().Where(item => Master.All<CommonAwakeningRecipe>().Exists(recipe => recipe.ItemId1 == item.ItemId)).Sum(item => item.ItemCount);
}
