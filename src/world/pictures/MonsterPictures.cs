/*
 * Builds a monster in one coat and stores its texture with a material, or its portraits, in the
 * bundle of that monster; names carry the coat number because its coats share the bundle.
 */
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// <summary>A monster's coats as materials, and its portraits in them.</summary>
static class MonsterPictures
{
    public static void AddCoat(Monster monster, int coat, Output output)
    {
        using var texture = monster.Build(coat, Quality.Game).Meshes[0].Paint.Picture();
        var file = texture.ToPng();
        output.Bundle(Bundle(monster), b =>
        {
            b.AddTexture($"coat_{coat:D3}", file);
            // The material finds its texture by name, so this must equal the name added just
            // before.
            b.AddMaterial($"mt_body_{coat:D3}", new MaterialData("Toon", Textures: new() { [Material.MainTextureName] = $"coat_{coat:D3}" }));
        });
    }

    public static void AddPortraits(Monster monster, int coat, Output output)
    {
        var enter = monster.Build(coat, Quality.Still).Enter();
        SKBitmap Take(int size, float height, float at, float turn) =>
            output.OnMainThread(() => Studio.Take(size, size, new(new(0, monster.Height * at, 0), turn, 6, monster.Height * height), null, enter));
        // Sizes are shares of the monster's height: this view spans -0.06 to 1.06 of it, the near
        // one 0.17 to 1.03.
        using var whole = Take(240, 1.12f, 0.50f, 24);
        using var near = Take(192, 0.86f, 0.60f, 18);
        // Coats count from 1, the list from 0.
        using var icon = whole.OnCard(monster.Coats[coat - 1].Main);
        using var snap = near.OnCard(monster.Coats[coat - 1].Accent);
        byte[][] files = [icon.ToPng(), snap.ToPng(), near.ToPng()];
        // Numbers are padded differently: coat 1 gives icon_001 but snap_icon_01.
        output.Bundle(Bundle(monster), b =>
        {
            b.AddTexture($"icon_{coat:D3}", files[0]);
            b.AddSprite($"snap_icon_{coat:D2}", files[1]);
            b.AddSprite($"target_icon_{coat:D2}", files[2]);
        });
    }

    static string Bundle(Monster monster) => $"personal/monster_parts/{monster.Id:D10}";
}
