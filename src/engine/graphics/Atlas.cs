namespace Engine;

/// <summary>Large shared textures in which glyphs and baked sprites lie side by side, so that most of a screen is drawn in one go.</summary>
static class Atlas
{
    const int side = 2048, gap = 1, most = 6;

    sealed class Page
    {
        public readonly Texture Texture = new(side, side, new byte[side * side * 4]) { Name = "Atlas" };
        public readonly List<(int Y, int Height, int Used)> Shelves = [];
        public int Top;
        public bool HoldsSprites;
    }

    static readonly List<Page> pages = [];

    /// <summary>Counts how often glyphs lost their places.</summary>
    public static int Cleared { get; private set; }

    /// <summary>The middle of a white patch.</summary>
    public static (Texture Texture, float U, float V) White
    {
        get
        {
            if (white.Texture != null) return white;
            var (texture, x, y) = Take(4, 4, sprite: true);
            var pixels = new byte[4 * 4 * 4];
            Array.Fill(pixels, (byte)255);
            texture.Update(x, y, 4, 4, pixels);
            return white = (texture, (x + 2f) / side, (y + 2f) / side);
        }
    }
    static (Texture Texture, float U, float V) white;

    /// <summary>Finds room. Sprites keep theirs for good.</summary>
    public static (Texture Texture, int X, int Y) Take(int width, int height, bool sprite)
    {
        // Sprites keep to the pages that have some, so that the others can be emptied.
        foreach (var page in pages)
            if ((!sprite || page.HoldsSprites) && Find(page, width, height) is { } place) return Give(page, place);
        if (pages.Count >= most && !sprite) Clear();
        var fresh = pages.Find(p => p.Top == 0);
        if (fresh == null) pages.Add(fresh = new());
        return Give(fresh, Find(fresh, width, height) ?? throw new ArgumentException($"{width} x {height} pixels are too much for the atlas."));

        (Texture, int, int) Give(Page page, (int X, int Y) place)
        {
            page.HoldsSprites |= sprite;
            return (page.Texture, place.X, place.Y);
        }
    }

    static (int X, int Y)? Find(Page page, int width, int height)
    {
        (width, height) = (width + gap, height + gap);
        var best = -1;
        for (var i = 0; i < page.Shelves.Count; i++)
        {
            var shelf = page.Shelves[i];
            if (shelf.Height < height || shelf.Height > height * 1.4f + 4 || side - shelf.Used < width) continue;
            if (best < 0 || shelf.Height < page.Shelves[best].Height) best = i;
        }
        if (best < 0)
        {
            // Shelves come in steps, so that glyphs of nearly the same height share one.
            var tall = (height + 3) / 4 * 4;
            if (page.Top + tall > side || width > side) return null;
            page.Shelves.Add((page.Top, tall, 0));
            page.Top += tall;
            best = page.Shelves.Count - 1;
        }
        var (y, h, used) = page.Shelves[best];
        page.Shelves[best] = (y, h, used + width);
        return (used, y);
    }

    static void Clear()
    {
        Cleared++;
        foreach (var page in pages)
        {
            if (page.HoldsSprites) continue;
            page.Shelves.Clear();
            page.Top = 0;
        }
    }
}
