/*
 * Watches the pointer until it has passed through a list of rectangles in turn, then shows a
 * window with the account, the server choice and the ways to the test scenes. `Update` counts the
 * rectangles reached in `gestureProgress`; `ShowDebugMode` opens and fills the window, and
 * `ExitDebugMode` hides it and makes the gesture ready again. The template at the end sets the
 * rectangles and ties the buttons to the methods.
 */
using System.Drawing;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>The developers' window: opens when a finger passes the corners of the screen in order, without being lifted.</summary>
public sealed class VeskaDebug : VeskaBehaviour
{
    const float WINDOW_SIZE_WIDTH = 1080, WINDOW_SIZE_HEIGHT = 1920;
    /// <summary>As long for every secret, so that it tells nothing of it.</summary>
    const string mask = "********";

    internal RectangleF[] grestureRect = [];
    internal SceneObject debugWindow = null!;
    internal Label userDataText = null!, connectText = null!;
    int gestureProgress;
    bool isDebugMode;

    static ConnectSettings Settings => ApplicationComponentManager.Get<ConnectSettings>();

    protected override void Update()
    {
        if (isDebugMode) return;
        if (Input.PointerHeld && grestureRect.Length > 0)
        {
            // A miss only waits: progress is kept while the finger travels between corners, and
            // lifting it starts the round again.
            if (!CheckJudgePos(grestureRect[gestureProgress], FormatScreenSize(Input.PointerPosition, Screen.Width, Screen.Height))) return;
            if (++gestureProgress >= grestureRect.Length) ShowDebugMode();
        }
        else if (Input.PointerReleased) gestureProgress = 0;
    }

    /// <summary>Into a frame of 1080 x 1920 in the middle of the screen, whose upper edge is 0.</summary>
    internal static Vector2 FormatScreenSize(Vector2 position, float width, float height)
    {
        const float w = WINDOW_SIZE_WIDTH, h = WINDOW_SIZE_HEIGHT;
        // A wide screen has margins left and right. At 1920 x 1080 the frame is 607.5 wide and
        // begins at 656.25, so a touch at (656.25, 1080) becomes (0, 0).
        if (width > height * w / h) return new((position.X - (width - height * w / h) * 0.5f) * (h / height), position.Y * (h / height) - h);
        // A tall screen has margins above and below. At 1080 x 2400 each is 240 high, so a touch
        // at height 2160 becomes 0 and one at 240 becomes -1920.
        return new(position.X * (w / width), (position.Y - (height - width * h / w) * 0.5f) * (w / width) - h);
    }

    /// <summary>
    /// The edges themselves do not count: a touch at exactly x = 0 misses a rectangle that begins
    /// at 0.
    /// </summary>
    static bool CheckJudgePos(RectangleF rect, Vector2 at) => rect.X < at.X && at.X < rect.X + rect.Width && rect.Y < at.Y && at.Y < rect.Y + rect.Height;

    public void ShowDebugMode()
    {
        isDebugMode = true;
        debugWindow.Active = true;
        ShowUserData();
        UpdateConnectText();
    }

    void ShowUserData()
    {
        // An exception on the way to any of the values replaces the whole text, so that the window
        // still opens and its buttons can be used.
        try
        {
            var account = ApplicationComponentManager.Get<ApiAccounts>().Load().GetOrElse(() => new());
            var token = ApplicationComponentManager.Get<ApiTokens>().Load().GetOrElse(() => new());
            userDataText.Text = $"UserName:\n {account.username}\n\nPassword:\n {Masked(account.password)}\n\nUserId:\n {UserDataManager.Instance.CurrentUser.Id}\n\n"
                + $"AccessToken:\n {Masked(token.access_token)}\n\nRefreshToken:\n {Masked(token.refresh_token)}";
        }
        catch (Exception) { userDataText.Text = "not found"; }
    }

    static string Masked(string? secret) => string.IsNullOrEmpty(secret) ? "" : mask;

    /// <summary>
    /// A value outside the enum leaves the text as it was.
    /// </summary>
    void UpdateConnectText() => connectText.Text = Settings.Get() switch
    {
        ConnectType.Debug => "デバッグ系接続",
        ConnectType.Debug2 => "デバッグ2系接続",
        ConnectType.Test => "テスト系接続",
        ConnectType.Stage => "ステージ系接続",
        ConnectType.Product => "本番系接続",
        _ => connectText.Text,
    };

    /// <summary>
    /// Steps through the members in their declared order and from `Product` back to `Debug`. Adding
    /// 1 relies on consecutive values with `Product` as the last. `Get` also answers `Product` when
    /// nothing is stored, hence the separate question to `Load`.
    /// </summary>
    public void ChangeConnect()
    {
        // Without a choice the first step leads to the second debug server, not to the first.
        Settings.SaveByConnectType(!Settings.Load().IsDefined ? ConnectType.Debug2 : Settings.Get() switch
        {
            ConnectType.Product => ConnectType.Debug,
            var type when Enum<ConnectType>.IsMember(type) => type + 1,
            var unknown => unknown,
        });
        UpdateConnectText();
    }

    public void GoToCharacterTest() => GoToTest("CharacterTest");

    /// <summary>It would hide the scene that one leaves for.</summary>
    void GoToTest(string scene)
    {
        ExitDebugMode();
        Scenes.LoadAsync(scene);
    }

    public void ReturnTitle()
    {
        ExitDebugMode();
        GoTo(Screens.Title);
    }

    public void SwitchDisplayFPS()
    {
        // The name is that of the FPS counter's template. Where no such object is found, nothing
        // happens.
        if (OverlayUIManager.Instance.FindDeep("DebugUI", true) is { } display) display.Active = !display.Active;
    }

    public void ExitDebugMode()
    {
        debugWindow.Active = false;
        (isDebugMode, gestureProgress) = (false, 0);
    }

    public static readonly Template Template = Ui.Template<VeskaDebug>("DebugWindow", 0, 0, (window, ui) =>
    {
        // Top left, top right, bottom right, bottom left: the order here is the order of the
        // gesture. Heights run from 0 at the top to -1920 at the bottom, as `FormatScreenSize`
        // gives them.
        window.grestureRect = [new(0, -240, 240, 240), new(840, -240, 240, 240), new(840, -1920, 240, 240), new(0, -1920, 240, 240)];
        // Only the cover is hidden, not the object that carries the component, since `Update` must
        // go on watching for the gesture.
        var cover = ui.Cover().Surface(Palette.Dimming).Cover().Named("Cover").Hidden();
        window.debugWindow = cover.SceneObject;
        var page = cover.PopupWindow("デバッグ", 1520).At(Anchor.Center);
        window.userDataText = page.Well().Box(40, 136, 840, 660).Text(Look.SmallBody, "", Anchor.Left).Cover(36, 20, 36, 20).Plain();
        window.connectText = page.Text(Look.Name, "", Anchor.Left).Box(52, 826, 400, 92);
        Button("接続先を変更", 1, 0, window.ChangeConnect);
        Button("FPS表示", 0, 1, window.SwitchDisplayFPS);
        Button("タイトルへ", 1, 1, window.ReturnTitle);
        Button("キャラクターテスト", 0, 2, window.GoToCharacterTest);
        Button("カットシーンテスト", 1, 2, () => window.GoToTest("CutsceneTest"));
        Button("モデルテスト", 0, 3, () => window.GoToTest("ModelTest"));
        Button("道具テスト", 1, 3, () => window.GoToTest("ShaderTest"));
        page.Button(Look.Cancel, "閉じる").Sized(400, 112).At(Anchor.Bottom, 0, 56).Clicked.Wire(window.ExitDebugMode);

        // Columns lie 430 apart and rows 112, so column 1 in row 3 begins at (470, 1162).
        void Button(string words, int column, int row, Action pressed) =>
            page.Button(Look.Secondary.Medium, words).Box(40 + column * 430, 826 + row * 112, 410, 92).Clicked.Wire(pressed);
    });
}
