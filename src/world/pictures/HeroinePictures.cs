/*
 * Turns one row of the character table into a step, and that step's Make into finished pictures in
 * the output. Make goes through the costume numbers, builds one Actor for each and hands it to
 * AddCard, AddCostume and, for the everyday costume, AddPortraits. These shoot the actor on the
 * main thread, encode the bitmaps to bytes and put the bytes into bundles whose paths come from
 * the card or heroine id.
 */
using System.Text.Json;
using SkiaSharp;

namespace Tessin.World;

/// <summary>Takes all pictures of one heroine: her cards with their icons, her costumes, and herself.</summary>
sealed class HeroinePictures(int id, List<CharacterCard> cards, List<CharacterPart> parts, Output output)
{
    readonly Heroine heroine = Cast.Get(id);
    readonly string folder = $"{id:D10}";

    public static IEnumerable<Step> Steps
    {
        get
        {
            // A lookup gives an empty sequence for an id it doesn't know, so a heroine without
            // cards or parts still gets a step.
            var cards = Table.Read<CharacterCard>("master/CharacterCard.tsv").ToLookup(c => (int)c.CharacterId);
            var parts = Table.Read<CharacterPart>("master/CharacterPart.tsv").ToLookup(p => (int)p.CharacterId);
            // Cells lists the card and part columns that Make and its helpers read, so a newly
            // used column belongs there too.
            return Table.Read<Character>("master/Character.tsv").Select(h => (Id: (int)h.Id, h.FirstName)).Select(h =>
                new Step($"pictures of {h.FirstName}", output => new HeroinePictures(h.Id, [.. cards[h.Id]], [.. parts[h.Id]], output).Make())
                {
                    Cells = string.Join(' ', cards[h.Id].Select(c => $"{c.Id} {c.ClothNo} {c.Rarity}")
                        .Concat(parts[h.Id].Select(p => $"{p.ClothNo} {p.Rarity} {p.ExistsBody}"))),
                    Code = [.. Cast.Code(h.Id), "motion", "pictures/Actor", "pictures/Card", "pictures/HeroinePictures", "pictures/Places", "pictures/Props",
                        "pictures/Scenery", "pictures/Studio"],
                });
        }
    }

    void Make()
    {
        var byCloth = cards.ToLookup(c => (int)c.ClothNo);
        // Union gives a costume once even if both tables name it, and keeps one that only has
        // cards or only has parts.
        foreach (var no in parts.Select(p => (int)p.ClothNo).Union(byCloth.Select(c => c.Key)))
        {
            var scene = CardScenes.Get(id, no);
            // Built once per costume because cards, wardrobe icons and portraits share it; it is
            // disposed before the next costume begins.
            using var actor = new Actor(heroine.Make(no, Quality.Still, scene.Things), heroine.Size);
            foreach (var card in byCloth[no]) AddCard(card, scene, actor);
            foreach (var part in parts.Where(p => p.ClothNo == no)) AddCostume(part, actor);
            if (no == Heroine.EverydayNo) AddPortraits(actor);
        }
    }

    void AddCard(CharacterCard card, CardScene scene, Actor actor)
    {
        using var alone = output.OnMainThread(() => CardPainter.Shoot(scene, actor));
        var shot = scene.Shot.For(actor.Size);
        var face = CardPainter.Face(scene, actor);
        using var whole = CardPainter.Compose(scene, alone, face, (int)card.Id);
        // How many pixels a metre has there.
        var metre = CardPainter.Height / shot.Height * actor.Size;
        const float closeness = 2.1f;
        // Snapshot offsets are shares of the picture with y turned upwards, cut-in offsets are
        // pixels with y downwards, and both grow with their scale. A face in the middle gives 0;
        // one a quarter down from the top gives a snapshot offsetY of 0.25 * 2.1 = 0.525 and a
        // cut-in offsetY of -0.25 * 1.2 = -0.3 picture heights.
        var position = new BattleCardPosition
        {
            snapshotPosition = { zoom = closeness, offsetX = (face.X / CardPainter.Width - 0.5f) * closeness, offsetY = (0.5f - face.Y / CardPainter.Height) * closeness },
            cutInPosition = { scale = 1.2f, offsetY = (face.Y - CardPainter.Height / 2) * 1.2f },
            cutInPositionForTablet = { scale = 1.4f, offsetY = (face.Y - CardPainter.Height / 2) * 1.4f },
        };
        // JPEG has no alpha channel, so the figure without background has to be a PNG.
        byte[] picture = whole.ToJpeg(), cutOut = alone.ToPng();
        output.Bundle($"personal/character_cards/{card.Id:D10}", b =>
        {
            b.AddTexture("CardImage", picture);
            b.AddTexture("CardImageAlpha", cutOut);
            // System.Text.Json skips public fields unless IncludeFields is set.
            b.AddText("BattleCardPosition", JsonSerializer.Serialize(position, new JsonSerializerOptions { IncludeFields = true }));
        });
        // Measured in metres and turned into pixels, so that near and far shots give faces of like
        // size: at 1000 pixels a metre the cut is 400.
        using var icon = whole.Cut(face, 0.40f * metre, 192);
        var small = icon.ToPng();
        // Cards of one rarity share a bundle, so the card id in the texture name keeps them apart.
        output.Bundle($"personal/character_card_icons/{folder}/{card.Rarity}", b => b.AddTexture($"{card.Id:D10}_icon", small));
    }

    /// <summary>Head and clothes by themselves, for the wardrobe.</summary>
    void AddCostume(CharacterPart part, Actor actor)
    {
        // Middle and height of the view, before For fits them to her size: the head shot spans
        // 1.06 to 1.48, the body shot 0.375 to 1.135.
        foreach (var (name, at, height, turn) in new[] { ("head", 1.270f, 0.42f, 24f), ("body", 0.755f, 0.76f, 16f) })
        {
            // A part without a body still gets its head icon.
            if (name == "body" && !part.ExistsBody) continue;
            var shot = new Shot(new(0, at, 0), turn, 2, height).For(actor.Size);
            using var figure = output.OnMainThread(() => Studio.Take(192, 192, shot, null,
                camera => actor.Enter(Stances.Relaxed(), Expression.Gentle, camera, holds: false)));
            using var icon = figure.OnCard(heroine.Color);
            var png = icon.ToPng();
            output.Bundle($"personal/character_part_icons/{folder}/{part.Rarity}", b => b.AddTexture($"{part.ClothNo:D10}_icon_{name}", png));
        }
    }

    void AddPortraits(Actor actor)
    {
        SKBitmap Take(int width, int height, Shot shot, Pose pose, Expression face) =>
            output.OnMainThread(() => Studio.Take(width, height, shot.For(actor.Size), null, camera => actor.Enter(pose, face, camera, holds: false)));
        var idle = Stances.Idle(heroine.Manner);
        // The view spans -0.055 to 1.565, which leaves a little room below the floor.
        using var standing = Take(600, 1240, new(new(0, 0.755f, 0), 10, 2, 1.62f), idle, heroine.Mood);
        using var bust = Take(640, 720, new(new(0, 1.095f, 0), 14, 2, 0.86f, 2.6f), idle, heroine.Mood);
        using var head = Take(240, 240, new(new(0, 1.285f, 0), 12, 2, 0.40f, 2.2f), Stances.Relaxed(), Expression.Gentle);
        using var icon = head.OnCard(heroine.Color);
        // The order must match the indexes below. Icon and face come from the same shot, once on a
        // card in her colour and once bare.
        byte[][] files = [standing.ToPng(), bust.ToPng(), icon.ToPng(), head.ToPng()];
        output.Bundle($"personal/characters/{folder}", b =>
        {
            b.AddTexture("StandingImage", files[0]);
            b.AddTexture("BustupImage", files[1]);
            b.AddSprite("IconImage", files[2]);
            b.AddSprite("FaceImage", files[3]);
        });
    }
}
