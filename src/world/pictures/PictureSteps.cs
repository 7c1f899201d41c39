/*
 * Gathers the picture steps of the program into one list and defines two of them, backgrounds and
 * icons. Both read their tables, paint, encode to bytes and hand the bytes to the output. Icons
 * sends its pictures through two local helpers, BuiltIn for built-in sprites and Common for the
 * shared bundle.
 */
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// <summary>All steps that make pictures.</summary>
static class PictureSteps
{
    /// <summary>
    /// Places here means the property below, which hides the class of that name.
    /// </summary>
    public static IEnumerable<Step> All => [.. HeroinePictures.Steps, .. LittleHeroines.Steps, Posters.Step, TitlePictures.Step, Wishes.Step, Places, Icons];

    /// <summary>
    /// Places are painted in parallel, so the work for one mustn't depend on another, and the
    /// output is called from several threads.
    /// </summary>
    static Step Places => new("backgrounds", output => Parallel.ForEach(Table.Read<Place>("pictures/places.tsv"), place =>
    {
        using var picture = Backgrounds.Paint(place.Id);
        var file = picture.ToJpeg();
        output.Bundle($"personal/backgrounds/{place.Id:D4}", b => b.AddTexture("Image", file));
    }))
    { Data = ["pictures/places.tsv"], Code = ["pictures/Backgrounds", "pictures/Furnishings", "pictures/Places", "pictures/Scenery", "pictures/WinterRoom"] };

    sealed class Place
    {
        public int Id { get; set; }
        public string Name { get; set; } = "";
    }

    static Step Icons => new("icons", output =>
    {
        Parallel.ForEach(Table.Read<Item>("master/Item.tsv"), item => BuiltIn($"Textures/Items/{item.Id}", Things.Items[(int)item.Id]));
        foreach (var (id, pack) in Things.Packs) BuiltIn($"Textures/LoginBonusPacks/{id}", pack);
        // Accessories may share an icon; Distinct keeps the same sprite from being added twice.
        foreach (var icon in Table.Read<Accessory>("master/Accessory.tsv").Select(a => a.IconId).Distinct()) Common($"accessories_icon_{icon:D3}",
            Things.Accessories[icon].Paint(192));
        Parallel.ForEach(SkillIcons.Pictures, name => Common(name, SkillSigns.Paint(name)));
        // Skies count from 1, up to and including Count.
        for (var sky = 1; sky <= Skies.Count; sky++)
        {
            using var picture = Skies.Paint(sky);
            var file = picture.ToJpeg();
            var name = $"skybox_{sky:D3}";
            output.Bundle(bundle, b =>
            {
                b.AddTexture(name, file);
                // The material refers to the texture by name, so both use the same variable.
                b.AddMaterial(name + "_mat", new("Sky", Textures: new() { [Material.MainTextureName] = name }));
            });
        }

        void BuiltIn(string name, Sticker icon)
        {
            using var picture = icon.Paint(160);
            var file = picture.ToPng();
            output.BuiltIn(b => b.AddSprite(name, file));
        }

        // Takes over the bitmap and disposes it, so callers must pass a fresh one and not use it
        // afterwards.
        void Common(string name, SKBitmap picture)
        {
            var file = picture.ToPng();
            picture.Dispose();
            output.Bundle(bundle, b => b.AddSprite(name, file));
        }
    })
    { Data = ["master/Item.tsv", "master/Accessory.tsv"], Code = ["pictures/icons", "pictures/Skies", "pictures/Scenery", "master/SkillIcons"] };

    /// <summary>What all screens share.</summary>
    const string bundle = "common/textures/0001";
}
