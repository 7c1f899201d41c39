/*
 * Drives the popups for signing up, settings, inquiry and data repair straight from their
 * templates. A test opens one through the shared overlay, acts on its members or taps a button by
 * name, and steps frames until the outcome shows. Popups that it opens in turn are looked up in
 * the scene by type. Hooks for the clock, the device and network errors are static, so a changed
 * one reaches whatever runs after it.
 */
using Engine;

namespace Tessin.Tests;

public class TitlePopupTests : ScreenTest
{
    static T Open<T>(Template template) where T : OverlayPopupWindow => Overlay.Popup.Open<T>(template);

    static T Find<T>() where T : Component => SceneObject.FindFirst<T>()!;

    static Button ButtonOf(Component popup, string name) => popup.GetComponentsInChildren<Button>().Find(b => b.SceneObject.Name == name)!;

    [Fact]
    public void Signing_up_counts_letters_and_needs_consent()
    {
        var popup = Open<AccountCreateConfirmPopupWindow>(AccountCreateConfirmPopupWindow.Template);
        Assert.Equal(("8", false, false), (popup.textCountText.Text, popup.yesButton.Interactable, popup.IsToggleOn()));
        popup.nickname.Text = "123456789";
        // Eight letters are allowed and the counter shows what is left: nine letters give 8 - 9 =
        // -1, which also turns it to the error colour.
        Assert.Equal(("-1", popup.textCountTextErrorColor), (popup.textCountText.Text, popup.textCountText.Color));
        popup.agreementToggle.IsOn = true;
        // The button follows the toggle, not the counter, which still stands at -1 here.
        Assert.True(popup.yesButton.Interactable);
        popup.agreementToggle.IsOn = false;
        Assert.False(popup.yesButton.Interactable);

        popup.AddError(AccountService.AccountError.NGWord);
        Assert.False(popup.contents.Active);
        Frames(20);
        Tap(ButtonOf(Find<SimplePopupWindow>(), "OkButton"));
        Frames(20);
        Assert.True(popup.contents.Active);
    }

    [Fact]
    public void A_refused_take_over_leaves_the_settings_in_place_and_a_good_one_closes_them_inside_out()
    {
        // The refusal's own popup would end the scene.
        NetHooks.HandleErrorMessage = (_, message, _) => Popups.Add(message);
        var accepted = false;
        // The handler reads accepted at each request, so setting the variable later changes the
        // answer without a second server.
        Serve(_ => accepted ? new(200, """{"access_token":"a","refresh_token":"r","expires_in":9}""") : new(400, """{"error":"invalid_grant"}"""));
        var taken = 0;
        var settings = Open<ConfigurationPopupWindow>(ConfigurationPopupWindow.Template);
        settings.TakeOverCallback = () => taken++;

        TakeOver();
        Until(() => Popups.Count == 1);
        Frames(30);
        // After a refusal the contents are back, the callback has not run, and the one window left
        // is the settings, so the confirmation has closed itself.
        Assert.Equal((true, false, 0, 1), (settings.contents.Active, settings.IsClosed, taken, Overlay.Popup.CountWindows()));

        accepted = true;
        TakeOver();
        Until(() => taken == 1);
        // The callback runs while the settings are still open; they close in the frames after it.
        Assert.False(settings.IsClosed);
        Frames(40);
        Assert.Equal((true, 0), (settings.IsClosed, Overlay.Popup.CountWindows()));
        Assert.Equal("id", ApplicationComponentManager.Get<ApiAccounts>().LoadOrException().username);

        void TakeOver()
        {
            settings.OnAccountTakeoverButton();
            Assert.False(settings.contents.Active);
            var popup = Find<AccountTakeoverConfirmPopupWindow>();
            popup.SetId("id");
            popup.SetPassword("code");
            popup.OnOk();
        }
    }

    [Fact]
    public void The_letter_to_the_support_says_what_it_needs_and_never_the_code()
    {
        var popup = Open<InquiryPopupWindow>(InquiryPopupWindow.Template);
        Clock.Utc = () => new(2017, 1, 2, 18, 4, 5);
        try
        {
            // 18:04:05 UTC plus nine hours is 03:04:05 on the next day. Nothing is saved yet, so
            // the ID and the name stay empty.
            Assert.Contains("お問い合わせ日時: 2017-01-03 03:04:05\n引き継ぎID: \nユーザー名: \nOS: ", popup.CreateMailBody());
            Assert.Contains("アプリバージョン: 1.0.0(0)\n", popup.CreateMailBody());
            ApplicationComponentManager.Get<ApiAccounts>().Save(new() { username = "me", password = "secret" });
            ApplicationComponentManager.Get<DownloadResourceVersions>().UpdateVersion(12);
            ApplicationComponentManager.Get<PlayerRanks>().CreateTable(true);
            // The line break is taken out of the nickname, so it can't start a line of its own in
            // the letter.
            UserDataManager.Instance.Renew(new() { Nickname = "み\r\nお" });
            var letter = popup.CreateMailBody();
            Assert.Contains("引き継ぎID: me\nユーザー名: みお\n", letter);
            Assert.Contains("1.0.0(12)\n", letter);
            Assert.EndsWith("マーケット: Google Play\n", letter);
            Assert.DoesNotContain("secret", letter);
        }
        finally { Clock.Utc = () => DateTime.UtcNow; }

        // Without a mail program the player can still paste it.
        Device.Opener = _ => throw new InvalidOperationException("There is no mail program.");
        popup.OpenMailer();
        Assert.StartsWith("お問い合わせ内容：\n\n\n-----", Device.Clipboard.Replace("\r\n", "\n"));
        Assert.Contains("コピーしました", Find<SimplePopupWindow>().description.Text);
    }

    [Fact]
    public void A_repair_that_fails_says_so_before_the_new_title()
    {
        var popup = Open<DataRepairPopupWindow>(DataRepairPopupWindow.Template);
        // The version can't be written.
        Directory.CreateDirectory(Path.Combine(DataDirectory.Path, "DAT", "FDB", "DownloadResourceVersions.dat", "full"));
        // A directory with something in it now has the name of the version's file, so writing
        // there fails while the repair runs.
        popup.OnOk();
        Until(() => Find<SimplePopupWindow>() != null);
        // The scene stays as it is until the player has confirmed the popup; then Title loads.
        Assert.Equal("Boot", CurrentScene);
        Frames(20);
        Tap(ButtonOf(Find<SimplePopupWindow>(), "OkButton"));
        Run(1);
        Assert.Equal("Title", CurrentScene);
    }
}
