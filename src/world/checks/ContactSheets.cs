/*
 * Draws a built world onto JPEG sheets that can be looked over by eye. The static Write makes the
 * folder and runs Stage, which models the heroines afresh, then Monsters, then Bundles, which
 * decodes pictures out of the zip archives, and Places, which films sets with figures in them.
 * They hand bitmaps with labels to the private Write, which lays them out in a grid and saves one
 * file. It also disposes of the bitmaps, so none may be used afterwards or handed over twice.
 */
using System.IO.Compression;
using SkiaSharp;
using static Tessin.AbstractCharacterController;

namespace Tessin.World;

/// <summary>Everything that can be seen of a built world, side by side: heroines, costumes, faces, motions, cards, monsters, icons, places.</summary>
sealed class ContactSheets(string world, string folder)
{
    static readonly SKColor paper = new(0xFF, 0xF4, 0xE2), ink = new(0x43, 0x30, 0x3C);

    readonly Dictionary<long, string> names = new WorldFolder(world).Rows<Character>().ToDictionary(c => c.Id, c => c.FirstName);

    /// <summary>One heroine alone is seen in a moment.</summary>
    public static void Write(string world, string folder, int heroine = 0)
    {
        Directory.CreateDirectory(folder);
        var sheets = new ContactSheets(world, folder);
        // 0 takes the whole cast. Another number must be an id in Cast.Ids, because Stage reads
        // all[0].
        sheets.Stage([.. Cast.Ids.Where(id => heroine is 0 || id == heroine).Select(Cast.Get)]);
        if (heroine > 0) return;
        sheets.Monsters();
        sheets.Bundles();
        sheets.Places();
    }

    /// <summary>Taken anew in the studio.</summary>
    void Stage(List<Heroine> all)
    {
        // Ordered by costume number and then by heroine, which the costumes sheet follows. Lazy
        // keeps the modelling out of ToDictionary, so that the parallel loop below can spread it
        // over the cores; later lookups find the actors ready. Only the battle costume is given
        // h.Arm.
        var dressed = (from h in all from no in h.Costumes.Keys orderby no, h.Id select (h, no)).ToDictionary(x => x,
            x => new Lazy<Actor>(() => new(x.h.Make(x.no, Quality.Game, x.no == Heroine.BattleNo ? x.h.Arm : null), x.h.Size)));
        Parallel.ForEach(dressed.Values, a => _ = a.Value);

        SKBitmap Whole(Heroine h, int no, Pose pose, Expression face, int size = 200) =>
            Studio.Take(size, size * 3 / 2, new(new(0, 0.78f, 0), 14, 3, 1.75f), null, c => dressed[(h, no)].Value.Enter(pose, face, c));
        Write("heroines", 6, 300, 450, all.Select(h => (Whole(h, 1, Stances.Idle(h.Manner), h.Mood, 300), names[h.Id])));
        Write("costumes", 12, 200, 300, from x in dressed.Keys select (Whole(x.h, x.no, x.no == Heroine.BattleNo
            ? Stances.Guard(x.h.Weapon)
            : Stances.Relaxed(), x.h.Mood), $"{names[x.h.Id]} {x.no}"));

        SKBitmap Close(Heroine h, Expression face, int size = 320)
        {
            var actor = dressed[(h, 1)].Value;
            // Find and Enter get the same stance, so that the camera aims at the head where it is
            // drawn.
            return Studio.Take(size, size, new(actor.Find(Stances.Relaxed(), "head", new(0, 1.265f, 0.03f)), 10, 2, 0.34f, 1.6f), null, c => actor.Enter(Stances.Relaxed(), face, c));
        }
        Write("faces", 6, 320, 320, all.Select(h => (Close(h, Expression.Neutral), names[h.Id])));
        // Mouths and pupils are changed one at a time on the neutral face, so that a cell shows
        // one difference. Eye labels count groups from 0 and variants from 1: the first is eyes
        // 0.1.
        var faces = Moods.Eyes.SelectMany((f, i) => f.Select((e, v) => (e, $"eyes {i}.{v + 1}"))).Concat(Enum.GetValues<MouthKind>().Select(m => (Expression.Neutral with { Mouth = m }, $"{m}")))
            .Concat(Enum.GetValues<IrisKind>().Select(i => (Expression.Neutral with { Iris = i }, $"pupil {i}")))
            .Append((Expression.Neutral with { Cheek = true }, "blush")).Append((Expression.Sad, "tears")).ToList();
        Write("expressions", 12, 160, 160, faces.Select((f, i) => (Close(all[i % all.Count], f.Item1, 160), f.Item2)));

        Write("moods", 7, 320, 320, Vocabulary.Faces.Select(f => (Close(all[0], Told(f.Setting)), f.Word)));

        static Expression Told(FacialSetting f) => Moods.Of(GetEyeTypeValue(f.eyes), GetMouthTypeValue(f.mouth),
            GetEyePulilTypeValue(f.eyePupil)) with
        { Cheek = f.cheek, Tears = f.tears };

        // Eight columns and eight moments give each motion a row of its own, named in the first
        // cell. A length of 16 is seen at 0, 2 and so on up to 14, without its end.
        foreach (var (sheet, no, motions) in new[] { ("motions", 1, Manners.All(all[0])), ("motions-battle", 9, Fighting.All(all[0].Weapon)) })
            Write(sheet, 8, 140, 210, motions.SelectMany(m => Enumerable.Range(0, 8), (m, i) =>
                (Whole(all[0], no, m.Value.At(m.Value.Length * i / 8), Expression.Neutral, 140), i == 0 ? m.Key : "")));
    }

    /// <summary>
    /// The aim and the last camera number follow the height, so that small and large monsters fill
    /// their cells alike: a height of 2 gives 1 and 2.5.
    /// </summary>
    void Monsters() =>
        Write("monsters", 6, 240, 240, from m in Bestiary.All from coat in Enumerable.Range(1, m.Coats.Length) select (Studio.Take(240, 240,
            new(new(0, m.Height * 0.5f, 0), 24, 6, m.Height * 1.25f), null, m.Build(coat, Quality.Game).Enter()), $"{m.Id} {coat}"));

    /// <summary>As they lie in the bundles.</summary>
    void Bundles()
    {
        IEnumerable<(SKBitmap, string)> All(string bundles, string file)
        {
            // The start is compared with the path below assets and need not be a whole folder
            // name: personal/loading takes in personal/loading_images, while personal/characters
            // leaves out personal/character_cards.
            foreach (var path in Directory.EnumerateFiles(Path.Combine(world, "assets"), "*", SearchOption.AllDirectories)
                .Where(p => Path.GetRelativePath(Path.Combine(world, "assets"), p).StartsWith(bundles, StringComparison.Ordinal)).Order())
                foreach (var picture in In(path, file)) yield return picture;
        }
        IEnumerable<(SKBitmap, string)> In(string path, string file)
        {
            using var archive = ZipFile.OpenRead(path);
            // Entries whose names end in g, such as png and jpg, count as pictures. An empty file
            // text takes them all, and the dot in "CardImage." keeps CardImageAlpha out.
            foreach (var entry in archive.Entries.Where(e => e.Name is [.., 'g'] && e.FullName.Contains(file, StringComparison.Ordinal)).OrderBy(e => e.FullName))
            {
                using var stream = entry.Open();
                using var memory = new MemoryStream();
                stream.CopyTo(memory);
                yield return (SKBitmap.Decode(memory.ToArray()), Path.GetFileNameWithoutExtension(entry.Name));
            }
        }
        Write("cards", 9, 240, 340, All("personal/character_cards", "CardImage.").Select(c => (c.Item1, "")));
        Write("portraits", 12, 160, 240, All("personal/characters", "Image"));
        Write("little", 4, 576, 936, All("personal/characters", ShopFigures.Sheet).Select(s => (s.Item1, "")));
        Write("backgrounds", 7, 200, 356, All("personal/backgrounds", "Image").Select((b, i) => (b.Item1, $"{i + 1}")));
        Write("quests", 3, 508, 150, All("personal/quest_button", "")
            .Concat(Directory.EnumerateFiles(Path.Combine(world, "banners")).Order().Select(f => (SKBitmap.Decode(f), Path.GetFileNameWithoutExtension(f)))));
        Write("loading", 4, 300, 372, All("personal/loading", ""));
        Write("icons", 16, 100, 100, In(Path.Combine(world, "builtin"), "Textures/").Concat(All("common/textures", "icons"))
            .Concat(All("personal/character_card_icons", "")).Concat(All("personal/character_part_icons", "")).Concat(All("personal/monster_parts", "icon")).Select(i => (i.Item1, "")));
    }

    /// <summary>Every place with somebody in it: from the usual camera, then where cut-scenes go.</summary>
    void Places()
    {
        const int width = 300, height = 534;
        List<(SKBitmap, string)> pictures = [];
        foreach (var place in PlaceSteps.All)
        {
            using var set = new FilmSet(world, width, height);
            set.Enter(place);
            // The start shifts with field and scene, so that places show different figures. Field
            // 2, scene 1 gives 11: the first three spots get heroines 12, 5 and 10, or monsters 5,
            // 7 and 2. Steps of 5 among 12 and of 2 among 7 repeat nobody until all ids have been
            // used.
            var (shop, first) = (place.Field == 1, (int)place.Field * 4 + place.Scene * 3);
            if (shop) foreach (var (i, who) in new[] { FilmSet.Host, FilmSet.Guest }.Index()) set.Heroine((first + i) % 12 + 1, who.At, who.Turn, Heroine.EverydayNo);
            else
            {
                foreach (var (i, who) in FilmSet.Ours.Index()) set.Heroine((first + i * 5) % 12 + 1, who.At, who.Turn);
                foreach (var (i, who) in FilmSet.Theirs.Index()) set.Monster((first + i * 2) % 7 + 1, i == 1 ? "M" : "S", i + 1, who.At, who.Turn);
            }
            set.Run(1);
            foreach (var from in shop ? [FilmSet.Home] : new[] { FilmSet.Battle, FilmSet.Close, FilmSet.Sweep })
            {
                set.Look(from);
                pictures.Add((set.Take(), place.Name));
            }
        }
        Write("places", 9, width, height, pictures);
    }

    void Write(string name, int columns, int width, int height, IEnumerable<(SKBitmap Picture, string Label)> pictures)
    {
        const int gap = 8, line = 18;
        var all = pictures.ToList();
        // Few pictures make a narrower sheet. The list must not be empty, as 0 columns would make
        // the division below throw.
        columns = Math.Min(columns, all.Count);
        // Rounds up: 13 pictures in 6 columns take 3 rows. Room for labels is left only when some
        // picture has one.
        int rows = (all.Count + columns - 1) / columns, label = all.Exists(p => p.Label != "") ? line : 0;
        using var sheet = new SKBitmap(columns * (width + gap) + gap, rows * (height + label + gap) + gap);
        using var c = new SKCanvas(sheet);
        c.Clear(paper);
        for (var i = 0; i < all.Count; i++)
        {
            var (picture, text) = all[i];
            // The smaller ratio fits the whole picture in without bending it: 100 by 100 in a cell
            // of 200 by 300 is doubled, which leaves 50 free above and below.
            float x = gap + i % columns * (width + gap), y = gap + i / columns * (height + label + gap), size = MathF.Min((float)width / picture.Width, (float)height / picture.Height);
            var at = SKRect.Create(x + (width - picture.Width * size) / 2, y + (height - picture.Height * size) / 2, picture.Width * size, picture.Height * size);
            c.DrawBitmap(picture, at, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            c.Write(text, x + 4, y + height + line - 4, 13, width - 8, ink, ink, 0);
            picture.Dispose();
        }
        File.WriteAllBytes(Path.Combine(folder, name + ".jpg"), sheet.ToJpeg());
    }
}
