/*
 * Turns text files of entries into HTML pages. Read cuts a file into Page records, Html renders
 * one of them, and Document wraps the result in the frame shared by all pages. Step runs this for
 * helps, notices and gachas, and adds a list of the notices made from Preview. Links and pictures
 * carry a literal {host}, which is written out as it stands.
 */
using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Tessin.World;

/// <summary>Writes the pages that the game's web view shows: help, notices, and what each draw says about itself.</summary>
static partial class Pages
{
    public sealed record Page(string[] Keys, string Path, string Title, string[] Lines);

    /// <summary>Help pages by the screen that asks for them.</summary>
    public static IEnumerable<(string Screen, string Path)> Helps => Read("pages/helps.txt").SelectMany(p => p.Keys.Select(k => (k, p.Path)));

    public static Step Step => new("pages", output =>
    {
        // The first key of a notice becomes its printed date and any others are dropped. With the
        // year first and fixed widths, sorting as text is sorting by time; notices of one day keep
        // their order in the file.
        var notices = Read("pages/notices.txt").Select(n => n with { Keys = [$"{Seasons.Day(n.Keys[0]):yyyy.MM.dd}"] })
            .OrderByDescending(n => n.Keys[0], StringComparer.Ordinal).ToList();
        foreach (var page in Read("pages/helps.txt").Concat(notices).Concat(Read("pages/gachas.txt"))) output.Write(WorldFolder.PagePath(page.Path), Html(page));
        output.Write(WorldFolder.PagePath("/web/notices"), Document("お知らせ", string.Concat(notices.Select(Preview))));
    })
    { Data = ["pages"], Code = ["pages/"], Cells = Seasons.Current };

    static List<Page> Read(string file)
    {
        var pages = new List<Page>();
        // Text before the first marker is skipped, and a marker counts only at the start of a line
        // that follows another.
        foreach (var part in Sources.Read(file).Split("\n=== ").Skip(1))
        {
            // Blank lines and indentation are lost here, so neither can carry meaning in a page.
            var lines = part.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            if (lines[0].Split('|', StringSplitOptions.TrimEntries) is not [var keys, var path, var title]) throw new InvalidDataException($"{file}: '{lines[0]}' needs three parts.");
            pages.Add(new(keys.Split(','), path, title, lines[1..]));
        }
        return pages;
    }

    /// <summary>A notice as the list of all shows it: its picture, its date and how it begins.</summary>
    static string Preview(Page notice)
    {
        var (link, banner) = ($"<a href=\"{{host}}{notice.Path}\">", notice.Lines.FirstOrDefault(IsBanner));
        // A notice needs at least one line that is not a banner, or First throws.
        return $"{(banner == null ? "" : $"<p>{link}{Banner(banner)}</a></p>\n")}<small>{notice.Keys[0]}</small>\n<h2>{link}{WebUtility.HtmlEncode(notice.Title)}</a></h2>\n"
            + $"<p>{WebUtility.HtmlEncode(notice.Lines.First(line => !IsBanner(line)))}</p>\n<hr>\n";
    }

    static bool IsBanner(string line) => line.StartsWith('!');

    static string Banner(string line) => $"<img src=\"{{host}}/web/banners/{line[1..]}\">";

    static string Html(Page page)
    {
        var body = new StringBuilder($"<h1>{WebUtility.HtmlEncode(page.Title)}</h1>\n");
        var list = false;
        foreach (var line in page.Lines)
        {
            var point = line.StartsWith("- ");
            // Opens or closes the list whenever a line differs in kind from the one before, so
            // neighbouring points share one list.
            if (point != list) body.Append(point ? "<ul>\n" : "</ul>\n");
            list = point;
            if (IsBanner(line))
            {
                body.Append($"<p>{Banner(line)}</p>\n");
                continue;
            }
            // Encoding comes first so that it does not escape the anchors; brackets pass through
            // it unchanged. "[Help](/web/helps)" becomes a link to {host}/web/helps, so targets
            // are written as paths.
            var text = Links().Replace(WebUtility.HtmlEncode(point ? line[2..] : line.TrimStart('#', ' ')), "<a href=\"{host}$2\">$1</a>");
            body.Append(point ? $"<li>{text}</li>\n" : line.StartsWith("## ") ? $"<h2>{text}</h2>\n" : $"<p>{text}</p>\n");
        }
        // A page that ends on a point has no later line to close its list.
        if (list) body.Append("</ul>\n");
        // Back to the table of contents that leads here.
        foreach (var (contents, name) in new[] { ("/web/helps", "店長の手引き"), ("/web/notices", "お知らせ") })
            if (page.Path.StartsWith(contents + "/")) body.Append($"<p><a href=\"{{host}}{contents}\">{name}にもどる</a></p>\n");
        // A headline is too long for the sign above the page.
        return Document(page.Path.StartsWith("/web/notices/") ? "お知らせ" : page.Title, body.ToString());
    }

    static string Document(string title, string body) =>
        $"<!DOCTYPE html>\n<html lang=\"ja\">\n<head><meta charset=\"utf-8\"><title>{WebUtility.HtmlEncode(title)}</title></head>\n<body>\n{body}</body>\n</html>\n";

    [GeneratedRegex(@"\[([^\]]+)\]\(([^)]+)\)")]
    private static partial Regex Links();
}
