/*
 * Plays the debug window through its whole use: touch strokes open it, its text fields are
 * compared with stored account data, and the connection button is stepped through. Data is saved
 * before the window is instantiated, so the window has it to show. The local functions Stroke and
 * Lift turn corner shares into input, and run two frames after each step so the window can see it.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

public class DebugWindowTests : ScreenTest
{
    static T Get<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    [Fact]
    public void One_stroke_around_the_corners_opens_it_and_it_shows_no_secret()
    {
        Get<ApiAccounts>().Save(new() { username = "mio", password = "geheim" });
        Get<ApiTokens>().Save(new() { access_token = "zugang" });
        UserDataManager.Instance.Renew(new User { Id = 77 });
        var window = VeskaDebug.Template.Instantiate(Canvas.Transform).GetComponent<VeskaDebug>()!;
        Vector2[] corners = [new(0.05f, 0.95f), new(0.95f, 0.95f), new(0.95f, 0.05f), new(0.05f, 0.05f)];

        // Lifting after each corner makes four strokes of one point each, which must not add up to
        // the gesture.
        foreach (var corner in corners)
        {
            Stroke(corner);
            Lift();
        }
        Assert.False(window.debugWindow.Active);

        Stroke(corners);
        Assert.True(window.debugWindow.Active);
        Lift();
        // Both masks have eight stars although the stored texts have six letters, so their length
        // stays hidden too. The refresh token was not saved and shows as blank, not as stars.
        Assert.Equal("UserName:\n mio\n\nPassword:\n ********\n\nUserId:\n 77\n\nAccessToken:\n ********\n\nRefreshToken:\n ", window.userDataText.Text);
        Assert.DoesNotContain(Logged, entry => entry.Text.Contains("geheim") || entry.Text.Contains("zugang"));

        // After closing, the last corner alone must not open the window again, so progress from
        // the finished stroke may not linger.
        window.ExitDebugMode();
        Stroke(corners[3]);
        Lift();
        Assert.False(window.debugWindow.Active);

        static void Stroke(params Vector2[] places)
        {
            // In shares of the 9:16 frame in the middle of the screen.
            var size = Math.Min(Screen.Width / 9f, Screen.Height / 16f) * new Vector2(9, 16);
            // The frame is centred: on a 1080 by 2400 screen the unit is min(120, 150) = 120, the
            // size 1080 by 1920 and the corner (0, 240).
            var corner = (new Vector2(Screen.Width, Screen.Height) - size) / 2;
            Input.Press(corner + places[0] * size);
            Frames(2);
            foreach (var place in places.Skip(1))
            {
                Input.Move(corner + place * size);
                Frames(2);
            }
        }

        static void Lift()
        {
            Input.Release();
            Frames(2);
        }
    }

    [Fact]
    public void The_connection_goes_round_and_is_kept()
    {
        var window = VeskaDebug.Template.Instantiate(Canvas.Transform).GetComponent<VeskaDebug>()!;
        window.ShowDebugMode();
        var seen = new List<string> { window.connectText.Text };
        for (var i = 0; i < 5; i++)
        {
            window.ChangeConnect();
            seen.Add(window.connectText.Text);
        }
        // Six texts come from the opening state and five changes. 本番系接続 occurs twice with a
        // different successor each time, so the shown text alone does not decide the next one.
        Assert.Equal(["本番系接続", "デバッグ2系接続", "テスト系接続", "ステージ系接続", "本番系接続", "デバッグ系接続"], seen);
        Get<ConnectSettings>().Save(new() { connectType = "stage" });
        // A fresh ConnectSettings has to find what another instance saved, so the choice cannot
        // live in the instance alone.
        Assert.Equal(ConnectType.Stage, new ConnectSettings().Get());
    }
}
