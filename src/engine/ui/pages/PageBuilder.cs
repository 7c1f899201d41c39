/*
 * Turns a parsed HTML document into widgets stacked in a scrolled column. Build sets up the column
 * and walks the body; Blocks and Paragraph call each other down the tree. Running text gathers in
 * `text`, with `letters` and `links` kept in step, until End makes a label of it and resets all
 * three. Text therefore has to be ended before another widget is put, or the order on the page
 * would change. Pictures fill in later, while taps on links and submit buttons go back to the page
 * through Follow.
 */
using System.Text;
using AngleSharp.Dom;
using AngleSharp.Html.Dom;

namespace Engine;

/// <summary>Lays a page's elements out in a scrolled column.</summary>
sealed class PageBuilder(PageView page, IHtmlDocument document)
{
    const float indent = 36;

    readonly StringBuilder text = new();
    readonly List<PageLink> links = [];
    Widget column = null!;
    /// <summary>
    /// Counts the visible letters in `text` without its tags, so that link ranges can be compared
    /// with what Label.LetterAt returns.
    /// </summary>
    int letters;

    public ScrollView Build()
    {
        var view = page.Put<ScrollView>("Page");
        view.Rect.Fill();
        view.Put<TouchArea>("Ground").Rect.Fill();
        view.SceneObject.AddComponent<Mask>();
        var content = view.Put<ColumnLayout>("Content");
        content.Spacing = 18;
        content.Stretch = true;
        content.Padding = new(24, 20, 24, 40);
        // The height follows the children, while the anchors below tie the width to the view. With
        // the pivot at the upper edge the content grows downward.
        content.Rect.Fit = FitTo.Height;
        (content.Rect.AnchorMin, content.Rect.AnchorMax, content.Rect.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        (content.Rect.SizeDelta, content.Rect.AnchoredPosition) = (default, default);
        view.Content = content.Rect;
        // Has to be set before the walk starts, since the other methods put their widgets into it.
        column = content;
        if (document.Body is { } body) Paragraph(body, page.Look.Body, 0, null);
        return view;
    }

    /// <summary>Goes through an element's children: running text gathers in paragraphs, everything else stands for itself.</summary>
    void Blocks(IElement parent, TextStyle style, float left, IHtmlFormElement? form)
    {
        foreach (var node in parent.ChildNodes)
        {
            // The general IElement case stands after the special ones, as it would match them too.
            // Nodes without a case, such as comments, are passed over.
            switch (node)
            {
                case IHtmlHeadingElement heading: Paragraph(heading, heading.LocalName == "h1" ? page.Look.Title : page.Look.Heading, left, form); break;
                case IHtmlImageElement image: End(style, left); Picture(image); break;
                // The form hands itself down, so that the controls inside know what to send.
                case IHtmlFormElement inner: Paragraph(inner, style, left, inner); break;
                case IHtmlInputElement or IHtmlButtonElement or IHtmlTextAreaElement: End(style, left); Control((IHtmlElement)node, form); break;
                // The dot is written after End, and Paragraph skips its own first End for list
                // items, so dot and words share a line. Each nested list adds another indent.
                case IHtmlListItemElement item: End(style, left); Write("・"); Paragraph(item, style, left + indent, form); break;
                case IHtmlBreakRowElement: Write("\n"); break;
                case IHtmlHrElement: End(style, left); Rule(); break;
                case IHtmlScriptElement or IHtmlStyleElement or IHtmlTemplateElement: break;
                case IElement { LocalName: "small" } small: Paragraph(small, page.Look.Note, left, form); break;
                // These don't break the paragraph and keep its style, so the cells of a table row
                // run on in one line.
                case IElement { LocalName: "span" or "b" or "strong" or "em" or "i" or "u" or "font" or "label" or "td" or "th" } inline: Blocks(inline, style, left, form); break;
                case IHtmlAnchorElement anchor: Link(anchor, style, left, form); break;
                case IElement block: Paragraph(block, style, left, form); break;
                case IText words: Write(Collapse(words.Data)); break;
            }
        }
    }

    void Paragraph(IElement element, TextStyle style, float left, IHtmlFormElement? form)
    {
        // A list item's dot stands before its first words.
        if (element is not IHtmlListItemElement) End(style, left);
        Blocks(element, style, left, form);
        End(style, left);
    }

    void Link(IHtmlAnchorElement anchor, TextStyle style, float left, IHtmlFormElement? form)
    {
        var (target, from) = (anchor.GetAttribute("href"), letters);
        // Words alone become a coloured range in the paragraph. An anchor with a picture, or
        // without a target, is walked like other content instead.
        if (target == null || anchor.QuerySelector("img") != null)
        {
            var before = column.Rect.ChildCount;
            Blocks(anchor, style, left, form);
            // Widgets added to the column since `before` become buttons. Without a target the loop
            // doesn't run.
            for (var i = before; target != null && i < column.Rect.ChildCount; i++)
            {
                var button = column.Rect.GetChild(i).SceneObject.AddComponent<Button>();
                // Picture switches touches off, so they are switched on again for the button.
                if (button.TargetGraphic is { } picture) picture.TakesTouches = true;
                button.Clicked.Add(() => page.Follow(target));
            }
            return;
        }
        // Tags go straight into `text`, past Write, so they are neither quoted nor counted. After
        // "See " a link "here" gets the range 4 to 8, the end not included.
        text.Append($"<color={page.Look.Link.ToTag()}>");
        Write(Collapse(anchor.TextContent));
        text.Append("</color>");
        links.Add(new(from, letters, target));
    }

    /// <summary>
    /// Makes one space of each run of blanks, so "a \n b" becomes "a b". A space at the start
    /// stays, as it may part the words from those before.
    /// </summary>
    static string Collapse(string words)
    {
        var result = new StringBuilder();
        foreach (var c in words)
            if (c is not (' ' or '\n' or '\t' or '\r')) result.Append(c);
            else if (result.Length == 0 || result[^1] != ' ') result.Append(' ');
        return result.ToString();
    }

    void Write(string words)
    {
        // The count is asked first: it guards the index while `text` is empty, and still holds
        // when a link's colour tag already stands there.
        if (letters == 0 || text[^1] == '\n') words = words.TrimStart(' ');
        // Counts runes, so a surrogate pair is one letter, and does so before quoting, which may
        // lengthen the text.
        letters += words.EnumerateRunes().Count();
        text.Append(RichText.Quote(words));
    }

    void End(TextStyle style, float left)
    {
        // Cutting at the end leaves the link ranges valid, as they count from the start. Blank
        // text makes no line.
        var words = text.ToString().TrimEnd();
        if (words != "")
        {
            // The row's padding carries the indent, and the label's weight gives it the remaining
            // width to wrap in.
            var line = column.Put<RowLayout>("Line");
            (line.Padding, line.Rect.Fit) = (new(left, 0, 0, 0), FitTo.Height);
            var label = line.Put<Label>("Text");
            label.Style = style;
            label.Text = words;
            label.Overflow = Overflow.Wrap;
            label.Align = Anchor.TopLeft;
            (label.Rect.Weight, label.Rect.Fit) = (1, FitTo.Height);
            // The links are copied, because the list is cleared below and used again.
            if (links.Count > 0) label.SceneObject.AddComponent<PageLinks>().Set(page, label, [.. links]);
        }
        text.Clear();
        links.Clear();
        letters = 0;
    }

    void Rule()
    {
        var line = column.Put<Image>("Rule");
        (line.Color, line.Rect.SizeDelta) = (page.Look.Note.Color.WithAlpha(0.4f), new(0, 3));
    }

    void Picture(IHtmlImageElement element)
    {
        if (element.GetAttribute("src") is not { } source || !Uri.TryCreate(page.Address, source, out var address)) return;
        // Put at once with no size, so the picture keeps its place in the order while its bytes
        // are on their way.
        var image = column.Put<Image>("Picture");
        (image.KeepsAspect, image.TakesTouches, image.Rect.SizeDelta) = (true, false, default);
        PageView.Fetch(address, HttpMethod.Get, null, body =>
        {
            // The answer may come after another page has replaced this one, so the image is
            // checked as well as the body.
            if (body == null || image == null) return;
            try
            {
                var texture = new Texture(body, address.AbsolutePath);
                image.Sprite = new(texture);
                // Wide pictures shrink and small ones aren't enlarged: in a column of 600, a
                // texture of 1200 by 800 gets height 400, one of 300 by 200 keeps 200.
                image.Rect.Size = image.Rect.Size with { Y = texture.Height * Math.Min(1, column.Rect.Size.X / texture.Width) };
            }
            catch (InvalidDataException error) { Log.Warning($"[PageView] {error.Message}"); }
        });
    }

    void Control(IHtmlElement element, IHtmlFormElement? form)
    {
        switch (element)
        {
            // Shows nothing, but Submit still finds its value in the form.
            case IHtmlInputElement { Type: "hidden" }: break;
            case IHtmlInputElement { Type: "submit" } input: Submit(input.Value is "" or null ? "送信" : input.Value, input.Name, input.Value); break;
            case IHtmlButtonElement button: Submit(Collapse(button.TextContent).Trim(), button.Name, button.Value); break;
            case IHtmlInputElement { Type: "text" or "search" or "email" or "number" or "" } input:
                // What is typed is written back into the document's element, where Submit reads
                // it.
                Field(input.Placeholder ?? "", input.Value, input.MaxLength, value => input.Value = value);
                break;
            case IHtmlTextAreaElement area: Field(area.Placeholder ?? "", area.Value, area.MaxLength, value => area.Value = value); break;
        }

        void Field(string hint, string? value, int limit, Action<string> changed)
        {
            var field = page.Look.Field(column, hint);
            field.Limit = limit is > 0 and < 100000 ? limit : 0;
            field.Text = value ?? "";
            // Added after the text is set, so the first filling doesn't call it.
            field.Changed.Add(changed);
        }

        void Submit(string words, string? name, string? value) => page.Look.Button(column, words).Clicked.Add(() =>
        {
            if (form == null) return;
            // Gathered at the click, so it holds the present values. Of several parts with one
            // name the last wins.
            var fields = new Dictionary<string, string>();
            foreach (var part in form.QuerySelectorAll("input, textarea"))
                if (part.GetAttribute("name") is { Length: > 0 } key && part is not IHtmlInputElement { Type: "submit" })
                    fields[key] = part is IHtmlInputElement input ? input.Value : ((IHtmlTextAreaElement)part).Value;
            // Submit inputs were left out above; the pressed one is added here, which tells the
            // receiver which it was.
            if (!string.IsNullOrEmpty(name)) fields[name] = value ?? "";
            // A missing action leads to the page's own address. Methods other than post count as
            // get, and Follow then puts the fields into the query.
            page.Follow(form.GetAttribute("action") ?? "", string.Equals(form.GetAttribute("method"), "post", StringComparison.OrdinalIgnoreCase), fields);
        });
    }
}

/// <summary>A part of a paragraph that leads elsewhere.</summary>
readonly record struct PageLink(int From, int To, string Target);

/// <summary>Follows the link under a tap.</summary>
sealed class PageLinks : Component, IPointerClick
{
    PageView page = null!;
    Label label = null!;
    PageLink[] links = [];

    public void Set(PageView page, Label label, PageLink[] links)
    {
        (this.page, this.label, this.links) = (page, label, links);
        label.TakesTouches = true;
    }

    public void OnPointerClick(PointerEvent e)
    {
        // A tap that can't be mapped into the label, or that hits no letter, ends here.
        if (label.Rect.FromScreen(e.Position) is not { } at || label.LetterAt(at) is not (>= 0 and var letter)) return;
        foreach (var link in links)
            if (letter >= link.From && letter < link.To) page.Follow(link.Target);
    }
}
