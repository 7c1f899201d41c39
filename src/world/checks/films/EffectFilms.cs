/*
 * Films battle effects one after another on a FilmSet and stacks the strips into JPEG sheets.
 * Write picks effects by name, sets camera and heroine, places the effect and hands it to Film,
 * which runs the stage to eight moments and destroys the effect; damage numbers come from Numbers,
 * one strip per look. All share one stage, so each effect has to go before the next comes. Join
 * and Stack dispose of the bitmaps they are given; they and Blow also serve the other film makers.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// <summary>Shows every effect as a strip of eight pictures.</summary>
static class EffectFilms
{
    const int pictures = 8, width = 240, height = 300;

    /// <summary>With the word "large" the pictures of the effects named beside it are twice as wide and high.</summary>
    public static void Write(string world, string folder, string[] names)
    {
        var size = names.Contains("large") ? 2 : 1;
        names = [.. names.Where(n => n != "large")];
        using var set = new FilmSet(world, width * size, height * size) { Effects = FilmSet.AllEffects(folder) };
        set.Enter(new Meadow());
        var she = set.Heroine(1, default, 180);
        set.Run(0.5f);
        var canvas = new SceneObject("Canvas", rect: true).AddComponent<Canvas>();
        (canvas.Kind, canvas.Camera, canvas.Distance) = (CanvasKind.Camera, set.Camera, 1);
        var strips = new List<(string, SKBitmap)>();
        // A word found anywhere inside an effect's name selects it, so "Burst" matches both
        // BurstShot and BurstReel; no words mean all.
        foreach (var name in EffectBook.Battle.Keys.Concat(EffectBook.Screens.Keys).Where(n => names.Length == 0 || names.Any(n.Contains)))
        {
            var wide = name.StartsWith("Storm") || name is "BurstShot" or "BurstReel";
            // Set anew for each effect, so that she comes back after one that is shown without
            // her.
            she.Model.Active = !name.StartsWith("Reveal") && !Growth.All.ContainsKey(name) && name != "Terminate";
            // The camera must stand before the effect is placed, since she.Before() measures
            // towards it.
            if (name.StartsWith("Damage")) set.Look(new(0.2f, 1.05f, -3.0f), new(0, 0.80f, 0), 26);
            else if (wide) set.Look(new(0.4f, 2.2f, -6.4f), new(0, 0.85f, 0), 42);
            else set.Look(new(0.5f, 1.35f, -3.8f), new(0, 0.82f, 0), 36);
            if (name.StartsWith("Damage"))
            {
                // Numbers is read lazily: each look is made, filmed and destroyed before the next
                // is made. Collected into a list first, all five attack looks would stand on the
                // stage together.
                strips.AddRange(Numbers(set, she, name).Select(n => (n.Name, Film(set, n.Effect, 8))));
                continue;
            }
            // The order of the arms matters: an Ignition without "Debuff" is taken early and lies
            // at the origin, while IgnitionDebuffA falls through to the arm that lifts it to 0.7
            // of her height.
            var effect = name switch
            {
                "BurstShot" => set.Add(name, new Vector3(0, 1.1f, 0)),
                "BadStatusParalysis" or "BadStatusSealed" => set.Add(name, she.Profile.EffectPositionBodyCenter!),
                "BadStatusSleep" or "BadStatusPoison" => set.Add(name, she.Profile.EffectPositionHeadUP!),
                "HitAbsorption" or "HitRevive" => set.Add(name, default(Vector3)),
                _ when name.StartsWith("Ignition") && !name.Contains("Debuff") || name.StartsWith("Charge") || wide => set.Add(name, default(Vector3)),
                "StepDust" or "StandBy" or "Terminate" or "BurstReel" => set.Add(name, default(Vector3)),
                _ when Growth.All.ContainsKey(name) => set.Add(name, canvas.Transform),
                _ when name.StartsWith("Reveal") => set.Add(name, new Vector3(0, 0.85f, 0)),
                _ when name.StartsWith("Ignition") => set.Add(name, new Vector3(0, she.Profile.Height * 0.7f, -she.Profile.Depth * 0.7f)),
                _ => set.Add(name, she.Before()),
            };
            // These are filmed from later on: the times in Film start only after this run.
            if (name.StartsWith("BadStatus") || name == "Win") set.Run(name == "Win" ? 4 : 1.7f);
            strips.Add((name, Film(set, effect, pictures)));
        }
        foreach (var (i, part) in strips.Chunk(6).Index()) File.WriteAllBytes(Path.Combine(folder, $"effects-{i + 1}.jpg"), Stack(part).ToJpeg());
    }

    static SKBitmap Film(FilmSet set, SceneObject effect, int pictures)
    {
        // Where it is busiest pictures lie closest together.
        float life = effect.GetComponent<TimeoutDestroy>()?.timeout ?? 1.6f, now = 0;
        var strip = new List<SKBitmap>();
        for (var i = 0; i < pictures; i++)
        {
            // With a life of 1.6 s the pictures run from 0.034 to 1.056 s; the first gap is about
            // 0.07 s, the last about 0.19. The curve needs at least two pictures, as it divides by
            // their number less one.
            var at = 0.034f + (life * 0.66f - 0.034f) * MathF.Pow(i / (pictures - 1f), 1.35f);
            set.Run(at - now);
            now = at;
            strip.Add(set.Take());
        }
        // Its own timeout may have ended it already.
        if (!effect.IsDestroyed) effect.Destroy();
        set.Run(0.1f);
        return Join(strip);
    }

    /// <summary>A blow without anybody behind it.</summary>
    public static SimulatedTransition Blow(int damage, bool critical = false, bool strong = false)
    {
        // No constructor runs, so whatever isn't set below or by the caller stays zero, false or
        // null.
        var blow = (SimulatedTransition)RuntimeHelpers.GetUninitializedObject(typeof(SimulatedTransition));
        (blow.damage, blow.isCritical, blow.elementsRelative) = (damage, critical, strong ? Elements.Relative.Advantage : Elements.Relative.Even);
        return blow;
    }

    /// <summary>Every look that a number can have.</summary>
    static IEnumerable<(string Name, SceneObject Effect)> Numbers(FilmSet set, Player she, string name)
    {
        SceneObject New() => set.Add(name, she.Before(0.5f, 0.5f));
        if (name == "DamageAttack")
            foreach (var (look, change) in new (string, Action<SimulatedTransition>)[]
            {
                ("even", _ => { }), ("disadvantage", t => t.elementsRelative = Elements.Relative.Disadvantage), ("advantage", t => t.elementsRelative = Elements.Relative.Advantage),
                ("critical", t => t.isCritical = true), ("guard", t => t.isGuard = true),
            })
            {
                // change alters the very object that Show then reads, so it has to come first.
                var (effect, blow) = (New(), Blow(1284));
                change(blow);
                effect.GetComponent<DamageEffectController>()!.Show(blow);
                yield return ($"{name}, {look}", effect);
            }
        else
        {
            var effect = New();
            // The calls for controllers that this effect lacks are skipped.
            effect.GetComponent<RecoverLifePointDamageEffectController>()?.Show(860);
            effect.GetComponent<SimpleDamageEffectController>()?.Show(312);
            effect.GetComponent<FixedDamageEffectController>()?.Show(null!);
            yield return (name, effect);
        }
    }

    /// <summary>Strips below each other, each with its name.</summary>
    public static SKBitmap Stack(IReadOnlyList<(string Name, SKBitmap Strip)> strips)
    {
        const int line = 26;
        // At least one strip is needed, or Max throws. Six strips of 300 make a sheet 6 * 326 =
        // 1956 high.
        var sheet = new SKBitmap(strips.Max(s => s.Strip.Width), strips.Sum(s => s.Strip.Height + line));
        using var c = new SKCanvas(sheet);
        c.Clear(new(0xFF, 0xF7, 0xEA));
        float y = 0;
        foreach (var (name, strip) in strips)
        {
            c.Write(name, 6, y + 19, 18, 900, new(0x43, 0x30, 0x3C), new(0x43, 0x30, 0x3C), 0);
            c.DrawBitmap(strip, 0, y + line, SKSamplingOptions.Default);
            y += line + strip.Height;
            strip.Dispose();
        }
        return sheet;
    }

    /// <summary>
    /// Takes one picture or more, as high as the first, and disposes of them; eight of 240 give a
    /// strip 8 * 244 - 4 = 1948 wide.
    /// </summary>
    public static SKBitmap Join(List<SKBitmap> pictures, int gap = 4)
    {
        var strip = new SKBitmap(pictures.Sum(p => p.Width + gap) - gap, pictures[0].Height);
        using var c = new SKCanvas(strip);
        c.Clear(SKColors.White);
        float x = 0;
        foreach (var picture in pictures)
        {
            c.DrawBitmap(picture, x, 0, SKSamplingOptions.Default);
            x += picture.Width + gap;
            picture.Dispose();
        }
        return strip;
    }
}
