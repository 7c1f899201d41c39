using System.Collections.Concurrent;
using Engine;

namespace Tessin.World;

/// <summary>All effects by name.</summary>
static class EffectBook
{
    /// <summary>The program's own effects are named by this path.</summary>
    public const string Folder = "Effects/";

    static readonly ConcurrentDictionary<EffectShape, Lazy<byte[]>> painted = new();

    /// <summary>Those that only cut-scenes show.</summary>
    static readonly Dictionary<string, Action<Effect>> films = Join(ElementEffects.All, Staging.All, Wonders.Effects);

    /// <summary>With those that battles ask for by name.</summary>
    public static readonly IReadOnlyDictionary<string, Action<Effect>> Battle = Join(Numbers.All, Hits.All, BadStatuses.All, Ignitions.All, films);

    /// <summary>Those that screens put on their stages themselves.</summary>
    public static readonly IReadOnlyDictionary<string, Action<Effect>> Screens = Join(Reveal.All, Growth.All, Staging.Views);

    public static Step Step => new("effects", output =>
    {
        // Shapes take their time; templates need the stage.
        Parallel.ForEach(Marks.All.Concat(Stickers.All).Concat(Stickers.Rarities).Concat(Wonders.All), shape => Paint(shape));
        output.OnMainThread(() =>
        {
            output.Bundle("common/effects/0002", b => Add(b, Battle.Keys.Except(films.Keys)));
            output.Bundle("common/effects/0003", b => Add(b, films.Keys));
            output.BuiltIn(b =>
            {
                AddTo(b, Screens, Screens.Keys, Folder);
                foreach (var rarity in Stickers.Rarities) b.AddSprite(Folder + rarity.Name, Paint(rarity));
                Shutter.Add(b, Folder);
                Treasure.Add(b, Folder);
            });
        });
    })
    { Code = ["effects", "figures/modelling", "figures/files"] };

    /// <summary>Adds effects for battles with everything they are made of. One call for each bundle.</summary>
    public static void Add(BundleWriter bundle, params IEnumerable<string> names) => AddTo(bundle, Battle, names, "");

    /// <summary>How a field of a template names an effect of the same bundle.</summary>
    public static Template Named(string name) => new(name, _ => new SceneObject(name));

    /// <summary>Every effect there is, for whoever wants to look at them.</summary>
    public static void AddAll(BundleWriter bundle) => AddTo(bundle, Join(new(Battle), new(Screens)), Battle.Keys.Concat(Screens.Keys), "", silent: true);

    static void AddTo(BundleWriter bundle, IReadOnlyDictionary<string, Action<Effect>> book, IEnumerable<string> names, string folder, bool silent = false)
    {
        var used = new HashSet<EffectShape>();
        foreach (var name in names) bundle.AddTemplate(folder + name, root => book[name](new(root, used, folder) { IsFlat = Growth.All.ContainsKey(name), IsSilent = silent }));
        AddShapes(bundle, used, folder);
    }

    public static void AddShapes(BundleWriter bundle, IEnumerable<EffectShape> shapes, string folder = "")
    {
        bundle.AddMaterial(folder + "Tones", new("Tones"));
        foreach (var shape in shapes) bundle.AddSprite(folder + shape.Name, Paint(shape));
    }

    public static byte[] Paint(EffectShape shape) => painted.GetOrAdd(shape, s => new(s.Paint)).Value;

    static Dictionary<string, Action<Effect>> Join(params Dictionary<string, Action<Effect>>[] books) => books.SelectMany(b => b).ToDictionary();
}
