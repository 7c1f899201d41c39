/*
 * Supplies the sample world's cards, pictures and pages to the screens, and shows cards, skills
 * and rewards on a widget. A picture is looked up by bundle file and name; Get opens the bundle
 * through Open, keeps the sprite and falls back to a drawn icon when file or texture is missing.
 * Bundles and sprites stay in two static dictionaries until Close empties them, after which the
 * next request loads again. The card table is read from the repository's source data, so it is
 * there even before the world is built.
 */
using Engine;

namespace Tessin.Tests;

/// A card of the sample world, as its table lists it.
sealed record SampleCard(int Id, int Heroine, string Name, int Rarity, Elements.Type Element)
{
    /// <summary>
    /// Indexed by the heroine's number, which starts at 1; the entry at 0 only fills the gap. It
    /// must stay in step with Samples.Names, which has the same 13 entries.
    /// </summary>
    static readonly Weapons.Category[] weapons = [0, Weapons.Category.Sword, Weapons.Category.Ax, Weapons.Category.Gun, Weapons.Category.Dagger, Weapons.Category.Craw, Weapons.Category.Sickle,
        Weapons.Category.Sickle, Weapons.Category.Gun, Weapons.Category.Craw, Weapons.Category.Sword, Weapons.Category.Dagger, Weapons.Category.Ax];

    public Weapons.Category Weapon => weapons[Heroine];
    public string FullName => $"［{Name}］{Samples.Names[Heroine]}";
}

/// Pictures and rows of the sample world, for screens that are only looked at. Where the world has not been built, one picture
/// stands in for all.
static class Samples
{
    /// <summary>
    /// Static fields are set in the order they are written, and world and Cards build their paths
    /// from this one, so it has to stay above them.
    /// </summary>
    public static readonly string Repository = FindRoot();
    static readonly string world = Path.Combine(Repository, "data", "world");
    static readonly Dictionary<string, Bundle> bundles = [];
    static readonly Dictionary<string, Sprite> sprites = [];

    public static readonly string[] Names = ["", "ひより", "みのり", "すみ", "はやて", "ましろ", "ともえ", "なずな", "らん", "ふみ", "こむぎ", "りつ", "さえ"];

    public static bool IsReady => File.Exists(Path.Combine(world, "builtin"));

    static string FindRoot()
    {
        // Climbs from the program's folder until one holds the solution file. Above the drive's
        // root there is no folder: GetDirectoryName gives null, and the next Path.Combine throws.
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Tessin.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    /// <summary>
    /// Takes the lines that begin with a digit, which skips headings and empty lines, and reads
    /// their first five columns. It runs once, when the class is first used; a cell that can't be
    /// parsed fails the whole class, not just one card.
    /// </summary>
    public static readonly SampleCard[] Cards =
    [
        .. from line in File.ReadLines(Path.Combine(Repository, "src", "world", "data", "master", "CharacterCard.tsv"))
           where line.Length > 0 && char.IsDigit(line[0])
           let cells = line.Split('\t')
           select new SampleCard(int.Parse(cells[0]), int.Parse(cells[1]), cells[2], int.Parse(cells[3]), Enum.Parse<Elements.Type>(cells[4])),
    ];

    /// <summary>
    /// Throws for an id that the table doesn't list.
    /// </summary>
    public static SampleCard Find(int id) => Cards.First(card => card.Id == id);

    public static Bundle Open(string file) => bundles.TryGetValue(file, out var bundle) ? bundle : bundles[file] = Bundle.Open(Path.Combine(world, file));

    /// <summary>
    /// Checks for the file first, so that a world that isn't built gives null and no bundle is
    /// opened.
    /// </summary>
    public static T? Load<T>(string file, string name) where T : class => File.Exists(Path.Combine(world, file)) ? Open(file).Load<T>(name) : null;

    static Sprite Get(string file, string name) =>
        sprites.TryGetValue(file + name, out var sprite) ? sprite : sprites[file + name] = Load<Texture>(file, name) is { } texture ? new(texture) : Art.Get(Icon.Girl, 400);

    public static void Close()
    {
        // Bundles are closed before the dictionary lets go of them. The sprites made from their
        // textures are dropped too, so that none is handed out again.
        foreach (var bundle in bundles.Values) bundle.Close();
        bundles.Clear();
        sprites.Clear();
    }

    /// <summary>
    /// D10 pads the number to ten digits: heroine 7 is in the file 0000000007.
    /// </summary>
    static Sprite Heroine(int id, string name) => Get($"assets/personal/characters/{id:D10}", name);
    public static Sprite Face(int heroine) => Heroine(heroine, "FaceImage");

    /// What she has written about herself.
    public static CharacterProfile Profile(int heroine) => Load<string>($"assets/personal/characters/{heroine:D10}", "character_profile") is { } text ? JsonRecords.Read<CharacterProfile>(text)! : new();

    public static Sprite Card(int card) => Get($"assets/personal/character_cards/{card:D10}", "CardImage");
    /// She alone, cut out.
    public static Sprite Figure(int card) => Get($"assets/personal/character_cards/{card:D10}", "CardImageAlpha");
    /// <summary>
    /// The file depends on heroine and rarity, the picture on the card: card 103 of heroine 1 with
    /// rarity 3 is "0000000103_icon" in 0000000001/3.
    /// </summary>
    public static Sprite CardIcon(SampleCard card) => Get($"assets/personal/character_card_icons/{card.Heroine:D10}/{card.Rarity}", $"{card.Id:D10}_icon");

    /// <summary>
    /// Has a fallback of its own, a street, since the icon that Get returns would not do as a
    /// background.
    /// </summary>
    public static Sprite Background(int id) => IsReady ? Get($"assets/personal/backgrounds/{id:D4}", "Image") : Art.Get("backgrounds/street");
    public static Sprite Quest(int id) => Get("assets/personal/quest_button_images/0001", $"{id:D4}");
    /// <summary>
    /// Shares its bundle with Quest; only the prefix tells the names apart, "stage0201" from
    /// "0201".
    /// </summary>
    public static Sprite Stage(int id) => Get("assets/personal/quest_button_images/0001", $"stage{id:D4}");
    public static Sprite Monster(int id, int colour) => Get($"assets/personal/monster_parts/{id:D10}", $"target_icon_{colour:D2}");
    static Sprite Common(string name) => Get("assets/common/textures/0001", name);
    public static Sprite Skill(string name) => Common($"skills_icons_{name}");
    public static Sprite LeaderSkill(int id) => Common($"leaderskills_icons_{id:D2}");

    /// An item, or money: 0 stones, -1 gold, -2 friend points.
    public static Sprite Item(int id) => id switch { 0 => Art.Get(Icon.Gem, 84), -1 => Art.Get(Icon.Coin, 84), -2 => Art.Get(Icon.Clover, 84), _ => Get("builtin", $"Textures/Items/{id}") };

    /// <summary>
    /// Banners are loose PNG files beside the bundles, so they don't go through Get; a missing one
    /// becomes the photo icon.
    /// </summary>
    public static Sprite Banner(string name)
    {
        if (sprites.TryGetValue(name, out var sprite)) return sprite;
        var path = Path.Combine(world, "banners", name + ".png");
        return sprites[name] = File.Exists(path) ? new Sprite(new Texture(File.ReadAllBytes(path))) : Art.Get(Icon.Photos, 400);
    }

    /// A page of the game's server.
    public static string Page(string path) => IsReady ? new WorldFolder(world).Page(path) ?? "" : "";

    /// <summary>
    /// Elements without an arm of their own take the last colour. Its suffix u makes the whole
    /// switch unsigned.
    /// </summary>
    public static Color Tint(Elements.Type element) => Color.Hex(element switch
    {
        Elements.Type.Fire => 0xFF6666,
        Elements.Type.Water => 0x1FBAF5,
        Elements.Type.Air => 0x08DB45,
        Elements.Type.Light => 0xF5C224,
        _ => 0xCC42FFu,
    });

    extension(Widget on)
    {
        /// A card's icon. Level 60 is the highest.
        public CardIconParts Card(int id, float size, int level = 24, int? steps = null)
        {
            var (card, icon) = (Find(id), on.CardIcon(size));
            icon.Picture.Sprite = CardIcon(card);
            // Rarity, element and weapon come from the table; only level and steps are the
            // caller's. From 60 on the icon is told that the level is the highest.
            return icon.Show(card.Rarity, card.Element, card.Weapon, level, level >= 60, steps);
        }

        public SkillIconParts Skill(string name, Elements.Type element, float size, int level, string sub = "") => on.SkillIcon(size).Show(name, element, level, sub);
        public LeaderIconParts Leader(Elements.Type element, float size, int abilities = 1) => on.LeaderIcon(size).Show(element, abilities);

        /// Something that is given; money as in `Item`.
        public RewardLineParts Gift(int item, string label, string name, string count = "", float width = 812, bool isCleared = false)
        {
            var line = on.RewardLine(width);
            // Takes the same ids as Item, so 0, -1 and -2 show money, and others a picture from
            // the builtin bundle.
            line.Icon.Reward().Set(Item(item));
            (line.Label.Text, line.Name.Text, line.Count.Text, line.Clear.SceneObject.Active) = (label, name, count, isCleared);
            return line;
        }
    }

    /// A skill at its level, of which 5 is the highest; 0 is locked.
    public static SkillIconParts Show(this SkillIconParts icon, string name, Elements.Type element, int level, string sub = "")
    {
        (icon.Selected.Enabled, icon.Lock.Enabled, icon.Level.Enabled, icon.LevelMax.Enabled, icon.Level.Text) = (false, level == 0, level is > 0 and < 5, level == 5, $"LV {level}");
        (icon.Picture.Enabled, icon.SubPicture.Enabled) = (level > 0, level > 0 && sub != "");
        // Reads the flags set just above, so a locked skill at level 0 loads no picture, and an
        // empty sub name loads no second one. At level 5 the mark for the highest level replaces
        // the number.
        if (icon.Picture.Enabled) (icon.Picture.Sprite, icon.Picture.Color) = (Skill("base_" + name), Tint(element));
        if (icon.SubPicture.Enabled) icon.SubPicture.Sprite = Skill("sub_" + sub);
        return icon;
    }

    /// A leader's skill that raises so many things; none is locked.
    public static LeaderIconParts Show(this LeaderIconParts icon, Elements.Type element, int abilities = 1)
    {
        (icon.Selected.Enabled, icon.Lock.Enabled, icon.Flag.Enabled, icon.Arrow.Enabled, icon.Ground.Enabled, icon.Ground.Color) = (false, abilities == 0, abilities > 0, abilities > 0, abilities > 0, Tint(element));
        // One layout for each count of abilities, and just the one that fits is shown: with 2, the
        // images of icon.Two get the pictures 1 and 2. With 0 none is shown and the lock appears
        // instead.
        Image[][] layouts = [icon.One, icon.Two, icon.Three];
        for (var i = 0; i < 3; i++)
            for (var j = 0; j < layouts[i].Length; j++) (layouts[i][j].Enabled, layouts[i][j].Sprite) = (i + 1 == abilities, LeaderSkill(j + 1));
        return icon;
    }
}
