/*
 * Harms or locks the files in the Data folder of a kept player and checks what the title screen
 * then says and where it leads. Each fact moves the kept player in first, does the harm, and
 * starts the game with Play; Start then goes from the title into the game. Where the account
 * survives, the nickname みお proves that it is the same one. The last fact plays twice, and its
 * second part builds on the account that the first part began anew.
 */
using System.Text.Json;
using Engine;
using Tessin.Show;

namespace Tessin.PlayTests;

/// <summary>Small files that went bad, and clocks that stood wrong: the player goes on, or reads what has happened and what to do.</summary>
public class LossTests : PlayTest
{
    /// <summary>
    /// Paths below Data. The account's .copy isn't among them, so it is left whole when these are
    /// harmed.
    /// </summary>
    static readonly string[] small = ["DAT/BDB/Accounts.dat", "secrets.json", "store.pem", "server.db"];

    void Harm(Action<string> harm, params string[] files)
    {
        foreach (var file in files) harm(Path.Combine(Data, file));
    }

    static void Cut(string path)
    {
        // OpenWrite keeps what is in the file, so its length is still the old one and the first
        // half survives: 101 bytes become 50.
        using var file = File.OpenWrite(path);
        file.SetLength(file.Length / 2);
    }

    static void Empty(string path) => File.WriteAllBytes(path, []);

    [DrawnFact]
    public void Damaged_emptied_and_lost_files_cost_nobody_the_account()
    {
        // Moved in once, before the loop, so the second and third rounds harm the files as the
        // round before left them.
        KeptPlayer.MoveInto(Data);
        foreach (var harm in (Action<string>[])[Cut, Empty, File.Delete])
        {
            Harm(harm, small);
            Play(player =>
            {
                player.Enter("Title");
                player.Read("控えから");
                player.Shoot("restored");
                player.Tap("OkButton");
                Start(player);
                Assert.Equal("みお", UserDataManager.Instance.CurrentUser.Nickname);
            });
        }
    }

    [DrawnFact]
    public void Another_servers_secrets_take_nobodys_own_shop_away()
    {
        KeptPlayer.MoveInto(Data);
        // This file is whole and readable JSON, unlike the cut and emptied ones; it just doesn't
        // belong to this player's server.
        File.WriteAllText(Path.Combine(Data, "secrets.json"), JsonSerializer.Serialize(new Secrets()));
        Play(player =>
        {
            player.Enter("Title");
            Start(player);
            Assert.Equal("みお", UserDataManager.Instance.CurrentUser.Nickname);
        });
    }

    static void Start(Player player)
    {
        player.Tap("PressButton");
        // Either scene will do, as the day's bonus may come before Home.
        player.Until(() => Scenes.Current.Name is "Home" or "LoginBonus", "The way in");
    }

    [DrawnFact]
    public void An_account_that_another_program_holds_can_be_played_once_it_lets_go()
    {
        KeptPlayer.MoveInto(Data);
        Play(player =>
        {
            player.Enter("Title");
            // Account and copy are both held, so neither can stand in for the other. ToList opens
            // them right here, after the title has come and before the tap, and FileShare.None
            // shuts out every other opening until they are disposed of.
            var held = ((string[])["", ".copy"]).Select(end => File.Open(Path.Combine(Data, "DAT/BDB/Accounts.dat" + end), FileMode.Open, FileAccess.ReadWrite, FileShare.None)).ToList();
            player.Tap("PressButton");
            player.Read("いまは開けませんでした");
            player.Shoot("account-closed");
            player.Tap("OkButton");
            // Has to come before Start, which taps the same button again and now must get through.
            held.ForEach(file => file.Dispose());
            Start(player);
            Assert.Equal("みお", UserDataManager.Instance.CurrentUser.Nickname);
        });
    }

    [DrawnFact]
    public void Without_any_record_of_the_account_the_title_leads_to_a_take_over_or_a_new_start()
    {
        KeptPlayer.MoveInto(Data);
        // With the copy cut as well, no readable record of the account is left beside it.
        Harm(Cut, "DAT/BDB/Accounts.dat", "DAT/BDB/Accounts.dat.copy");
        Play(player =>
        {
            player.Enter("Title");
            player.Tap("設定");
            player.Tap("アカウント確認");
            player.Read("読めませんでした");
            player.Shoot("account-damaged");
            // Two windows lie over the title, the account's and the settings', and each needs its
            // own tap.
            player.Tap("CloseButton");
            player.Tap("CloseButton");

            player.Tap("PressButton");
            player.Read("読めませんでした");
            player.Shoot("account-lost");
            player.Tap("引き継ぐ");
            player.Read("引き継ぎコード");
            player.Shoot("account-lost-take-over");
            // Turning back from the take-over must leave the title usable, so that the new start
            // can still be chosen.
            player.Tap("CancelButton");
            player.Tap("CloseButton");
            player.Tap("PressButton");
            player.Tap("はじめから");
            player.Write("Nickname", "はる");
            player.Tap("AgreementToggle");
            player.Tap("はい");
            player.Enter("Story");
        });

        // The server has lost everything.
        Harm(File.Delete, "server.db");
        // The copies go too, so that the lost server.db can't be brought back from them. The
        // account begun above stays on the player's side, and the server no longer knows it.
        Directory.Delete(Path.Combine(Data, "copies"), true);
        Play(player =>
        {
            player.Enter("Title");
            player.Tap("PressButton");
            player.Read("お店の記録にありませんでした");
            player.Shoot("account-unknown");
            player.Tap("はじめから");
            // Cancelling must settle nothing: after a look at the settings, the same message has
            // to come up again.
            player.Tap("CancelButton");
            player.Tap("設定");
            player.Tap("CloseButton");
            player.Tap("PressButton");
            player.Read("お店の記録にありませんでした");
        });
    }
}
