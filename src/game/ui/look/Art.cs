using Engine;

namespace Tessin;

/// <summary>Coloured pictures of things.</summary>
public enum Icon
{
    Apron, Bell, Board, Bolt, Book, Cake, Camera, Card, Chest, Clock, Clover, Coin, Crown, Dress, Gear, Gem, Girl, Hand, Heart, Letter, Lock,
    Map, Mission, Photos, Present, Profile, Rosette, Shield, Shop, Star, Story, Ticket
}

/// <summary>White signs for round buttons and beside words.</summary>
public enum Glyph { Auto, Back, Check, Close, Down, Eye, Help, Info, Left, Log, Menu, Minus, Plus, Right, Skip, Sort, Sound, Swap, Up, Zoom }

/// <summary>The drawings that belong to the program, as SVG text and as sprites of any size.</summary>
public static class Art
{
    static readonly Dictionary<(string, int), Sprite> sprites = [];

    /// <summary>By folder and name: "icons/gem", "backgrounds/shop".</summary>
    public static string Read(string name)
    {
        using var stream = typeof(Art).Assembly.GetManifestResourceStream($"art/{name}") ?? throw new ArgumentException($"There is no drawing '{name}'.");
        return new StreamReader(stream).ReadToEnd();
    }

    /// <summary>A drawing in its own size.</summary>
    public static Sprite Get(string name) => sprites.TryGetValue((name, 0), out var sprite) ? sprite : sprites[(name, 0)] = SvgArt.Sprite(Read(name));

    public static Sprite Get(Icon icon, float size) => Get($"icons/{icon}", size);
    public static Sprite Get(Glyph glyph, float size) => Get($"glyphs/{glyph}", size);
    public static Sprite? Get(Elements.Type element, float size) => element == Elements.Type.None ? null : Get($"elements/{element}", size);
    public static Sprite Get(Weapons.Category weapon, float size) => Get($"weapons/{(weapon == Weapons.Category.Craw ? "claw" : weapon)}", size);

    static Sprite Get(string name, float size)
    {
        name = name.ToLowerInvariant();
        var pixels = (int)MathF.Ceiling(size);
        if (sprites.TryGetValue((name, pixels), out var sprite)) return sprite;
        return sprites[(name, pixels)] = SvgArt.Sprite(Resize(Read(name), pixels));
    }

    /// <summary>All square drawings stand on a grid of 64.</summary>
    static string Resize(string svg, int pixels) => svg.Replace(" width=\"64\" height=\"64\" ", $" width=\"{pixels}\" height=\"{pixels}\" ");
}
