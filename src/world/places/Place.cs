using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>A place where battles or home life happen: one scene of a field.</summary>
/// <param name="id">the field's, named by the stages of quests</param>
/// <param name="scene">counted from 1; home has one for each time of day</param>
abstract class Place(long id, int scene = 1)
{
    public long Field => id;
    public int Scene => scene;
    public string Name => $"Field{id:D4}_{scene:D2}";
    public string Model => $"scene{scene:D2}.glb";

    protected abstract Daylight Light { get; }

    /// <summary>Metres that leaves move in the wind.</summary>
    public virtual float Wind => 0.05f;

    protected virtual SKBitmap Floor => Floors.Strokes(1700, 15, 2.4f, 0.22f);
    protected virtual SKBitmap Sky => Skies.Paint((int)id);

    /// <summary>How far down the sky is seen, from the zenith to the nadir. From a battle's high view, ground ends well below the horizon.</summary>
    protected virtual float SkyTo => 0.57f;

    protected abstract void Build(Site site);

    public Site Make()
    {
        var site = new Site(Light, (int)id * 10 + scene) { Ground = Floor, Sky = Sky };
        Build(site);
        Firmament(site);
        return site;
    }

    /// <summary>The picture of the sky on a ball around whoever looks, as far down as anybody sees it.</summary>
    void Firmament(Site site) => site.Layer("sky", Finish.Sky).Grid(32, 9, (u, v) =>
    {
        var (sin, cos) = MathF.SinCos((u - 0.5f) * MathF.Tau);
        var (ring, up) = MathF.SinCos(v * SkyTo * MathF.PI);
        return new(sin * ring, up, cos * ring);
    }, (_, _, _, _) => SKColors.White, Vector3.Zero, (u, v) => new(u, v * SkyTo));
}
