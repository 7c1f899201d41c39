/*
 * Feeds HTML to a PageView and checks the labels, messages and load reports that come out. The
 * constructor supplies the factories for buttons and fields and collects each message as one line
 * of text, so tests compare plain strings. Links and forms with the message scheme end up in that
 * list, while other links are fetched by the page itself, here from a small local server.
 */
using System.Net;
using System.Numerics;

namespace Engine.Tests;

public class PageTests : UiTest
{
    readonly PageView page;
    readonly List<string> messages = [];

    public PageTests()
    {
        page = Put<PageView>(0, 0, 100, 100);
        page.Look = new()
        {
            Button = (on, words) =>
            {
                var button = Put<Image>(0, 0, 300, 100, on).SceneObject.AddComponent<Button>();
                // Named by its words so that a test can find the button of a form.
                button.SceneObject.Name = words;
                return button;
            },
            Field = (on, _) => Put<Image>(0, 0, 300, 70, on).SceneObject.AddComponent<InputField>(),
        };
        // Margins are in pixels, in the order left, top, right, bottom; a pixel is 1.5 units. That
        // leaves 1080 - 180 = 900 by 1920 - 270 = 1650, with the middle 15 below the canvas's.
        page.SetMargins(60, 100, 60, 80);
        page.Message.Add((path, arguments) => messages.Add($"{path} {string.Join(' ', arguments.Select(a => $"{a.Key}={a.Value}"))}"));
    }

    /// <summary>
    /// Collected anew at each call, as another page brings other labels.
    /// </summary>
    string[] Lines => [.. page.GetComponentsInChildren<Label>().Select(l => l.Text)];

    [Fact]
    public void Shows_running_text_in_its_paragraphs()
    {
        page.LoadHtml("""
            <html><head><title>題</title><style>p {}</style></head><body><h1>お知らせ</h1>
            <p>一行目
               続き<br>二行目 &lt;color=red&gt;</p><script>alert(1)</script><ul><li>点</li></ul>外</body></html>
            """, "http://localhost/web/notices/1");
        Steps(1);
        // Line breaks in the source shrink to one blank. The zero-width space after the bracket
        // keeps escaped text from being read as a colour tag.
        Assert.Equal(["お知らせ", "一行目 続き\n二行目 <\u200Bcolor=red>", "・点", "外"], Lines);
        Assert.Equal(new Vector2(900, 1650), page.Rect.Size);
        Assert.Equal(new Vector3(0, -15, 0), page.Rect.LocalPosition);
    }

    [Fact]
    public void Links_and_forms_to_the_game_become_messages()
    {
        page.LoadHtml("""
            <p>ああ<a href="message://link?url=http%3a%2f%2flocalhost%2fa%3fb%3d1&amp;x=%41+b">いい</a>うう</p><p><a href="message://close">戻る</a></p>
            <form action="message://link" method="get"><input type="hidden" name="_method" value="post"><input type="hidden" name="url" value="http://localhost/c">
            <input type="text" name="word" value="猫"><input type="submit" value="送る"></form>
            """, "http://localhost/");
        Steps(1);
        var first = page.GetComponentsInChildren<Label>()[0];
        // Of the six letters only the third and fourth belong to the link, hence two messages.
        for (var letter = 0; letter < 6; letter++) Tap(first, letter);
        // The url argument stays encoded while the others are decoded: %41+b arrives as "A b".
        Assert.Equal(["link url=http%3a%2f%2flocalhost%2fa%3fb%3d1 x=A b", "link url=http%3a%2f%2flocalhost%2fa%3fb%3d1 x=A b"], messages);
        messages.Clear();
        Tap(page.GetComponentsInChildren<Label>()[1], 0);
        page.GetComponentInChildren<InputField>()!.Text = "犬 1";
        page.GetComponentsInChildren<Button>().Find(b => b.SceneObject.Name == "送る")!.Click();
        // "close" has no arguments, so only the separating blank follows it. The submit button has
        // no name and sends nothing of its own.
        Assert.Equal(["close ", "link _method=post url=http%3A%2F%2Flocalhost%2Fc word=犬 1"], messages);

        static void Tap(Label label, int letter)
        {
            var at = label.Rect.OnCanvas;
            // Takes each letter to be as wide as the font size and the text to be a single line
            // from the left edge.
            var place = Vector2.Transform(label.Rect.LowerLeft + new Vector2((letter + 0.5f) * label.FontSize, label.Rect.Size.Y / 2), at);
            PageTests.Tap(place.X, place.Y);
        }
    }

    [Fact]
    public void Follows_other_links_itself_and_tells_when_a_page_is_missing()
    {
        using var server = new HttpListener();
        var address = $"http://localhost:{Random.Shared.Next(20000, 60000)}/";
        server.Prefixes.Add(address);
        server.Start();
        _ = Task.Run(async () =>
        {
            // Answers exactly two calls, one for each Follow below.
            for (var i = 0; i < 2; i++)
            {
                var call = await server.GetContextAsync();
                if (call.Request.Url!.AbsolutePath != "/there") call.Response.StatusCode = 404;
                else call.Response.OutputStream.Write("<h2>着いた</h2>"u8);
                call.Response.Close();
            }
        });
        var loaded = new List<bool>();
        page.Loaded.Add(loaded.Add);
        page.LoadHtml("<a href=\"there\">行く</a>", address);
        page.Follow("there");
        Wait(2);
        Assert.Equal(["着いた"], Lines);
        page.Follow("nowhere");
        Wait(3);
        Assert.Equal([true, true, false], loaded);
        // A missing page leaves the last one standing.
        Assert.Equal(["着いた"], Lines);

        void Wait(int count)
        {
            // Answers arrive while frames run, so it steps and sleeps in turn. After 500 rounds it
            // gives up without an error, and the assertions that follow fail instead.
            for (var i = 0; i < 500 && loaded.Count < count; i++)
            {
                Thread.Sleep(5);
                Steps(1, 0.01f);
            }
            Steps(1);
        }
    }
}
