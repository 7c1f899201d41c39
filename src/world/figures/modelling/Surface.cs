namespace Tessin.World;

/// <summary>What the toon shader needs of a vertex beside its colour.</summary>
/// <param name="Open">1 = open to the light, 0 = always in shadow</param>
/// <param name="Line">width of the outline, 1 = normal</param>
/// <param name="Shine">kind of highlight: 0 cloth, 0.5 hair, 1 metal; 0.2 is cloth that never comes through a skirt</param>
/// <param name="Warm">1 = the warm shadow of skin</param>
readonly record struct Surface(float Open, float Line, float Shine, float Warm)
{
    public static readonly Surface
        Cloth = new(1, 1, 0, 0),
        UnderSkirt = new(1, 1, 0.2f, 0),
        Skin = new(1, 1, 0, 1),
        Hair = new(1, 1, 0.5f, 0.35f),
        Metal = new(1, 1, 1, 0);

    /// <summary>As a vertex colour: four bytes.</summary>
    public uint Packed => Byte(Open) | Byte(Line * 0.5f) << 8 | Byte(Shine) << 16 | Byte(Warm) << 24;

    static uint Byte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
