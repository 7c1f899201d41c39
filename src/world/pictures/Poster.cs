using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>What several pictures share: places, and people in the same clothes with the things of their cards in their hands.</summary>
sealed class Company : IDisposable
{
    readonly ConcurrentDictionary<int, Lazy<SKBitmap>> places = new();
    readonly ConcurrentDictionary<(int, int), Lazy<Actor>> people = new();

    public Actor this[int heroine, int cloth] => people.GetOrAdd((heroine, cloth), _ => new(() =>
    {
        var h = Cast.Get(heroine);
        return new(h.Make(cloth, Quality.Group, CardScenes.Get(heroine, cloth).Things), h.Size);
    })).Value;

    public SKBitmap Place(int number) => places.GetOrAdd(number, n => new(() => Backgrounds.Paint(n))).Value;

    public void Dispose()
    {
        foreach (var place in places.Values) place.Value.Dispose();
        foreach (var person in people.Values) person.Value.Dispose();
    }
}

/// <summary>Figures side by side in a place: banners, buttons of quests, group photos.</summary>
/// <param name="Tall">how many metres of the scene are seen</param>
/// <param name="Eye">the height of their middle</param>
/// <param name="Aside">how far to the right the group stands, as a share of the width</param>
sealed record Poster(int Width, int Height, float Tall, float Eye, float Aside = 0)
{
    const float apart = 0.40f;

    /// <summary>Where the group begins, in pixels.</summary>
    public float Free(int people) => Width * 0.5f + (Middle(people) - (people - 1) * apart / 2 - 0.24f) * Height / Tall;

    /// <summary>The group's middle in metres: so far aside that nobody's face is cut.</summary>
    float Middle(int people)
    {
        var wide = Tall * Width / Height;
        return MathF.Min(Aside * wide, MathF.Max(0, wide / 2 - (people - 1) * apart / 2 - 0.22f));
    }

    /// <param name="veil">painted on the place, behind everybody</param>
    /// <param name="monsters">kind and coat of those beside them</param>
    public SKBitmap Paint(Output output, Company company, int place, int[] heroines, int cloth, Action<SKCanvas>? veil = null, params (int Kind, int Coat)[] monsters)
    {
        var picture = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var c = new SKCanvas(picture);
        Fill(c, company.Place(place));
        veil?.Invoke(c);
        float middle = Middle(heroines.Length), left = middle - (heroines.Length - 1) * apart / 2;
        List<Func<Vector3, Engine.SceneObject>> stage = [];
        for (var i = 0; i < heroines.Length; i++)
        {
            var (actor, scene, at) = (company[heroines[i], cloth], CardScenes.Get(heroines[i], cloth), left + i * apart);
            // Those at the sides turn to the middle.
            var pose = (cloth == Heroine.BattleNo ? Stances.Carry(Cast.Get(heroines[i]).Weapon) : scene.Pose)
                with
            { Place = new(at / actor.Size, 0, i % 2 * -0.12f), Facing = (middle - at) * 40, Wind = default };
            stage.Add(camera => actor.Enter(pose, scene.Face, camera));
        }
        for (var i = 0; i < monsters.Length; i++)
        {
            var monster = Bestiary.Get(monsters[i].Kind);
            var high = Tall * (monster.Id is 2 or 8 ? 1.35f : 0.95f);
            stage.Add(monster.Build(monsters[i].Coat, Quality.Group)
                .Enter(new(middle + (i == 0 ? -0.60f : 0.56f), Eye + Tall * 0.36f - high, -0.45f), high / monster.Height));
        }
        using var group = output.OnMainThread(() => Studio.Take(Width, Height, new(new(0, Eye, 0), 0, 1, Tall), new(-0.5f, 0.8f, 0.6f), stage));
        CardPainter.Ground(c, group, Hex(0xFFF0D0));
        c.DrawBitmap(group, 0, 0, SKSamplingOptions.Default);
        return picture;
    }

    /// <summary>The part of the upright picture that fits.</summary>
    void Fill(SKCanvas c, SKBitmap place)
    {
        float high = MathF.Min(place.Height, place.Width * (float)Height / Width), wide = high * Width / Height,
        top = (place.Height - high) * (Width > Height ? 0.52f : 0.42f), from = (place.Width - wide) / 2;
        using var soft = SKImageFilter.CreateBlur(2.5f, 2.5f, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = soft };
        using var image = SKImage.FromBitmap(place);
        c.DrawImage(image, SKRect.Create(from, top, wide, high), new SKRect(-4, -4, Width + 4, Height + 4),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }
}
