/*
 * Paints banners, quest buttons and loading photos in one build step and hands them to the output.
 * Step makes one Company and one Posters and runs the three jobs side by side; each job loops over
 * its rows in parallel, so the output and the company are used by many threads at once. The
 * company is disposed after Parallel.Invoke returns, when no job can still need it. Poster.Paint
 * makes each picture from a place, heroines and a cloth number, and banners get a veil and two
 * lines of text on it.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Banners, buttons of quests and the photos that are seen while something loads.</summary>
sealed class Posters(Output output, Company company)
{
    sealed class Banner
    {
        public string Alias { get; set; } = "";
        public string Kind { get; set; } = "";
        public string Title { get; set; } = "";
        public string Line { get; set; } = "";
        public string Heroines { get; set; } = "";
        public int ClothNo { get; set; }
        public int Place { get; set; }
    }

    sealed class QuestPicture
    {
        public int Id { get; set; }
        public string Heroines { get; set; } = "";
        public int ClothNo { get; set; }
        public string Monsters { get; set; } = "";
        public int Place { get; set; }
    }

    /// <summary>
    /// The key is a banner's Kind, and an unknown kind throws. Quests takes its own shape from here
    /// as well, so "Quest" has to stay.
    /// </summary>
    static readonly Dictionary<string, Poster> shapes = new()
    {
        ["Home"] = new(640, 196, 0.70f, 1.14f, 0.27f), ["Quest"] = new(1016, 300, 0.72f, 1.13f, 0.29f), ["Event"] = new(1016, 560, 0.92f, 1.06f, 0.22f),
        ["Gacha"] = new(1000, 300, 0.72f, 1.13f, 0.27f), ["Login"] = new(960, 280, 0.72f, 1.13f, 0.28f),
    };

    /// <summary>Rows hold the banners' digests, so their step waits for this one.</summary>
    public const string Name = "banners";

    public static Step Step => new(Name, output =>
    {
        using var company = new Company();
        var posters = new Posters(output, company);
        Parallel.Invoke(posters.Banners, posters.Quests, posters.Photos);
    })
    { Data = ["pictures/banners.tsv", "pictures/quests.tsv"], Code = ["pictures", "figures", "motion"] };

    void Banners() => Parallel.ForEach(Table.Read<Banner>("pictures/banners.tsv"), b => output.Write($"banners/{b.Alias}.png", Paint(b)));

    /// <summary>
    /// "8,1,5" gives [8, 1, 5] and an empty text an empty array; an entry that is no number throws.
    /// </summary>
    static int[] Numbers(string text) => [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    byte[] Paint(Banner banner)
    {
        var (shape, heroines) = (shapes[banner.Kind], Numbers(banner.Heroines));
        // The first heroine sets the colour of veil and text, so a banner needs at least one.
        var color = Cast.Get(heroines[0]).Color.Mix(Hex(0x5A2048), 0.62f);
        // The title is 23.5% of the height but at most 84: a Home banner gets 46, an Event banner
        // 84 instead of 132.
        float w = shape.Width, h = shape.Height, size = MathF.Min(h * 0.235f, 84), left = w * 0.035f, middle = h * 0.50f,
        widest = MathF.Min(w * 0.62f, shape.Free(heroines.Length) - left);
        // Event text stands low, at 448 of 560, and its width no longer depends on how many
        // heroines there are.
        if (banner.Kind == "Event") (middle, widest) = (h * 0.80f, w * 0.62f);
        using var picture = shape.Paint(output, company, banner.Place, heroines, banner.ClothNo, c =>
        {
            using var veil = new SKPaint
            {
                IsDither = true, Shader = SKShader.CreateLinearGradient(new(0, 0), new(w * 0.70f, 0),
                [color.Fade(0.90f), color.Fade(0.62f), color.Fade(0)], [0, 0.55f, 1], SKShaderTileMode.Clamp)
            };
            c.DrawPaint(veil);
        });
        using var c = new SKCanvas(picture);
        c.Write(banner.Title, left, middle, size, widest, SKColors.White, color.Shade(0.72f), size * 0.12f);
        // The line below stands on a ribbon.
        using var ribbon = new SKPaint { Color = Hex(0xFFF6E0), IsAntialias = true };
        float small = size * 0.50f, top = middle + size * 0.34f;
        // Write returns the width it used. The ribbon must be painted before its text, so the line
        // is first written on a canvas of one pixel to measure it, with the same size and limit as
        // below.
        using var trial = new SKCanvas(new SKBitmap(1, 1));
        var wide = trial.Write(banner.Line, 0, 0, small, widest * 0.9f, color, color, 0);
        c.DrawRoundRect(left - 6, top, wide + small * 1.4f, small * 1.64f, small * 0.8f, small * 0.8f, ribbon);
        c.Write(banner.Line, left - 6 + small * 0.7f, top + small * 1.18f, small, widest * 0.9f, color, color, 0);
        return picture.ToPng();
    }

    void Quests() => Parallel.ForEach(Table.Read<QuestPicture>("pictures/quests.tsv"), quest =>
    {
        // "12:3,7:1" gives [(12, 3), (7, 1)]; an entry without a colon throws.
        var monsters = quest.Monsters.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(m => m.Split(':')).Select(m => (int.Parse(m[0]), int.Parse(m[1])))
            .ToArray();
        foreach (var (name, shape) in new[] { ($"{quest.Id:D4}", shapes["Quest"]), ($"stage{quest.Id:D4}", new Poster(1016, 190, 0.56f, 1.17f, 0.20f)) })
        {
            using var picture = shape.Paint(output, company, quest.Place, Numbers(quest.Heroines), quest.ClothNo, null, monsters);
            var file = picture.ToJpeg();
            output.Bundle("personal/quest_button_images/0001", b => b.AddSprite(name, file));
        }
    });

    /// <summary>Friends and colleagues, two or three on each photo.</summary>
    void Photos()
    {
        (int Place, int Cloth, int[] Heroines)[] photos = [(2, 1, [1, 4]), (16, 2, [8, 1, 5]), (8, 1, [9, 3]), (9, 1, [2, 10, 7]), (14, 1, [11, 4]), (19, 9, [3, 6]),
            (13, 2, [12, 10]), (11, 2, [5, 6])];
        Parallel.ForEach(photos.Index(), p =>
        {
            using var picture = new Poster(840, 1040, 1.30f, 0.90f).Paint(output, company, p.Item.Place, p.Item.Heroines, p.Item.Cloth);
            var file = picture.ToJpeg();
            output.Bundle("personal/loading_images/0001", b => b.AddTexture($"photo{p.Index + 1:D2}", file));
        });
    }
}
