/*
 * Checks how materials are shared and copied, what survives a change of shader, and how pictures
 * are read. SharedMaterials gives what a renderer was handed, while Materials makes the renderer's
 * own copies, which SharedMaterials then shows as well. No window is opened here, so pixels are
 * read from plain memory and files are refused at loading.
 */
using System.Numerics;

namespace Engine.Tests;

public class MaterialTests : EngineTest
{
    [Fact]
    public void Renderers_change_their_own_copies_of_materials()
    {
        var shared = new Material("Toon");
        var (one, other) = (Make<MeshRenderer>(), Make<MeshRenderer>());
        // Both renderers are handed the same collection, so a copy made for one must not show up
        // in the other's.
        one.SharedMaterials = other.SharedMaterials = [shared];
        one.Materials[0].Color = Color.Black;
        Assert.Equal((Color.White, Color.White), (shared.Color, other.SharedMaterials[0].Color));
        Assert.Equal(Color.Black, one.SharedMaterials[0].Color);
        // The copy is made once; a new one at each reading would lose earlier changes.
        Assert.Same(one.Materials[0], one.Materials[0]);

        // Clips set the alpha alone by a single number.
        other.SetValue("_Color", [0.25f]);
        Assert.Equal((Color.White.WithAlpha(0.25f), Color.White), (other.Materials[0].Color, shared.Color));
    }

    [Fact]
    public void A_new_shader_keeps_the_settings_that_it_knows()
    {
        var texture = new Texture(1, 1, new byte[4]);
        var material = new Material("Toon") { Color = Color.Black, MainTexture = texture };
        material.SetFloat("_Outline", 3);
        material.SetTextureOffset("_MainTex", new(0.5f, 0.25f));
        material.Shader = Shader.Find("Unlit")!;
        // Unlit has no "_Outline", so the 3 set under Toon is gone and reads as 0.
        Assert.Equal((Color.Black, texture, new Vector2(0.5f, 0.25f), false, 0f),
            (material.Color, material.MainTexture, material.GetTextureOffset("_MainTex"), material.Has("_Outline"), material.GetFloat("_Outline")));
        Assert.Null(Shader.Find("No such shader"));
    }

    [Fact]
    public void Pixels_can_be_read_without_a_window_and_outside_there_is_nothing()
    {
        // Half transparent orange, premultiplied.
        var texture = new Texture(new Texture(2, 1, [128, 64, 0, 128, 0, 0, 0, 255]).ToPng());
        Assert.Equal((2, 1), (texture.Width, texture.Height));
        // The PNG holds colours without their alpha multiplied in: 128 / 128 gives 1 for red and
        // 64 / 128 gives 0.5 for green, while 128 / 255 is the alpha.
        var color = texture.GetPixel(0, 0);
        Assert.Equal((1, 0.5f, 0.5f), (color.R, MathF.Round(color.G, 2), MathF.Round(color.A, 2)));
        Assert.Equal(Color.Clear, texture.GetPixel(2, 0));
        Assert.Equal(Color.Clear, texture.GetPixel(0, -1));
    }

    [Fact]
    public void Damaged_files_are_errors_with_their_names()
    {
        Assert.Contains("faces/smile", Assert.Throws<InvalidDataException>(() => new Texture([1, 2, 3], "faces/smile")).Message);
        // One pixel wider than allowed. Raw pixels of this size are accepted, so it is the loading
        // of the file that refuses it.
        var large = new Texture(Texture.LargestSize + 1, 1, new byte[(Texture.LargestSize + 1) * 4]).ToPng();
        Assert.Contains("wall", Assert.Throws<InvalidDataException>(() => new Texture(large, "wall")).Message);
        Assert.Contains("head.glb", Assert.Throws<InvalidDataException>(() => Model.Load([1, 2, 3], "head.glb")).Message);
    }
}
