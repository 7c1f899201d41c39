/*
 * Compiles one shader pass into an OpenGL program, looks up the places of its uniforms once and
 * fills them before a draw. Uniform calls go to whichever program is enabled, so `Use` has to come
 * first, then `SetMaterial` and the calls for bones, floor and eyes that `MeshRenderer.SetPlace`
 * makes. A uniform that the pass lacks has the place -1 and is passed over. OpenGL keeps the
 * values within the program, which lets `Use` skip those of a view it has already set.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>One pass of a shader on the graphics card, for meshes with or without bones.</summary>
sealed unsafe class GpuProgram
{
    readonly uint id;
    readonly Shader shader;
    /// <summary>
    /// Places of uniforms in the order of the shader's lists. `Material` keeps its values in the
    /// same order, so one index serves both.
    /// </summary>
    readonly int[] numbers, textures, places;
    readonly int viewProjection, eye, toLight, toRim, shadeCool, shadeWarm, rimColor, viewport, outline, size, bones, ground, eyeAtRest, gaze;
    int view = -1;

    public GpuProgram(Shader shader, Pass pass, bool skinned)
    {
        this.shader = shader;
        var head = $"#version 330\n{(skinned ? "#define SKINNED\n" : "")}{(pass.Variant == "" ? "" : $"#define {pass.Variant}\n")}";
        fixed (byte* vertex = Encoding.UTF8.GetBytes(head + pass.Vertex + '\0'), fragment = Encoding.UTF8.GetBytes(head + pass.Fragment + '\0'))
            id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        // When compiling fails, rlgl hands back its default program, and drawing goes on with
        // that.
        if (id == Rlgl.GetShaderIdDefault()) Log.Error($"The graphics card refuses the shader '{shader.Name}'.");
        numbers = [.. shader.Numbers.Select(n => Find(n.Name))];
        textures = [.. shader.Textures.Select(Find)];
        places = [.. shader.Textures.Select(t => Find(t + "_Place"))];
        viewProjection = Find("viewProjection");
        eye = Find("eye");
        viewport = Find("viewport");
        outline = Find("outline");
        size = Find("_MainTex_Size");
        toLight = Find("toLight");
        toRim = Find("toRim");
        shadeCool = Find("shadeCool");
        shadeWarm = Find("shadeWarm");
        rimColor = Find("rimColor");
        bones = Find("bones");
        ground = Find("ground");
        eyeAtRest = Find("eyeAtRest");
        gaze = Find("gaze");
        Rlgl.EnableShader(id);
        // A sampler holds the number of a texture slot. Texture i stays in slot i, so setting this
        // once is enough, but the program must be enabled for it.
        for (var i = 0; i < textures.Length; i++)
            if (textures[i] >= 0) Rlgl.SetUniform(textures[i], &i, (int)ShaderUniformDataType.Int, 1);
    }

    int Find(string name)
    {
        fixed (byte* p = Encoding.UTF8.GetBytes(name + '\0')) return Rlgl.GetLocationUniform(id, (sbyte*)p);
    }

    /// <summary>Makes it the one that draws, with the values of the present view.</summary>
    public void Use(View now)
    {
        Rlgl.EnableShader(id);
        // Lighting is sent along with the view, so a change to it within the same view misses the
        // programs already used there.
        if (view == now.Number) return;
        view = now.Number;
        Rlgl.SetUniformMatrix(viewProjection, now.ViewProjection);
        Set(eye, now.Eye);
        Set(viewport, new Vector4(now.Size, 0, 0));
        Set(outline, now.Outline);
        Set(toLight, shader.Name == "Face" ? now.ToFaceLight : now.ToLight);
        Set(toRim, now.ToRim);
        Set(shadeCool, Lighting.ShadeCool);
        Set(shadeWarm, Lighting.ShadeWarm);
        Set(rimColor, Lighting.RimColor);
    }

    /// <summary>
    /// The material must have this shader, since values are matched by index. `main` replaces the
    /// first texture alone.
    /// </summary>
    public void SetMaterial(Material material, Texture? main = null)
    {
        for (var i = 0; i < numbers.Length; i++) Set(numbers[i], material.numbers[i]);
        for (var i = 0; i < textures.Length; i++)
        {
            var texture = (i == 0 ? main : null) ?? material.textures[i] ?? (i == 0 ? Gpu.White : Gpu.Nothing);
            if (textures[i] >= 0)
            {
                Rlgl.ActiveTextureSlot(i);
                Rlgl.EnableTexture(Gpu.Use(texture));
            }
            if (places[i] < 0) continue;
            // Counted from above, scale s and offset o become s and 1 - s - o: the lower half, 0.5
            // and 0, gets the offset 0.5.
            var place = material.places[i];
            // Materials count from the lower left corner, pictures from the upper one.
            Set(places[i], place with { W = 1 - place.Y - place.W });
        }
        if (size >= 0 && (main ?? material.MainTexture) is { } picture) Set(size, new Vector4(picture.Width, picture.Height, 2, 0));
    }

    /// <summary>The rows of the bones' matrices, three for each.</summary>
    public void SetBones(ReadOnlySpan<Vector4> rows)
    {
        fixed (Vector4* p = rows) Rlgl.SetUniform(bones, p, (int)ShaderUniformDataType.Vec4, rows.Length);
    }

    public void SetFloor(float height)
    {
        if (ground >= 0) Rlgl.SetUniform(ground, &height, (int)ShaderUniformDataType.Float, 1);
    }

    /// <summary>Only faces look somewhere and care from where they are seen.</summary>
    public bool HasEyes => eyeAtRest >= 0;

    /// <summary>
    /// `MeshRenderer.SetPlace` asks `HasEyes` first, which spares other shaders the search for the
    /// point at rest.
    /// </summary>
    public void SetEyes(Vector3 seenFrom, Vector4 shift)
    {
        Set(eyeAtRest, seenFrom);
        Set(gaze, shift);
    }

    static void Set(int place, Vector4 value)
    {
        if (place >= 0) Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec4, 1);
    }

    static void Set(int place, Vector3 value)
    {
        if (place >= 0) Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec3, 1);
    }
}
