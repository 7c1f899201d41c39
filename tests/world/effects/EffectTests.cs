/*
 * Checks that the effects of EffectBook survive a bundle, show themselves and end as they should.
 * The test writes them to a temporary file, opens it, starts all battle and screen effects at once
 * and steps the loop for 2.5 seconds, noting which are seen and which are still there at the end.
 * Log.Sink and the loop are shared with other tests, so Dispose puts the one back and ends the
 * other.
 */
using System.Numerics;
using Engine;

namespace Tessin.World.Tests;

/// <summary>Effects on their way through a bundle, as the game gets them.</summary>
[Collection("stage")]
public sealed class EffectTests : IDisposable
{
    static readonly string[] lasting = ["BadStatusParalysis", "BadStatusSleep", "BadStatusSealed", "BadStatusPoison", "StandBy", "Win", "TeamMark",
        "RevealSphere", "RevealGlow2", "RevealGlow3", "GrowthBack"];

    readonly Action<LogEntry> sink = Log.Sink;
    readonly List<LogEntry> logged = [];
    readonly string file = Path.GetTempFileName();

    public EffectTests()
    {
        ComponentTypes.Register(typeof(ModelDetailProfile).Assembly);
        // Gathers whatever is more than information; the test demands that nothing was.
        Log.Sink = entry => { if (entry.Kind != LogKind.Info) logged.Add(entry); };
    }

    public void Dispose()
    {
        Loop.End();
        Log.Sink = sink;
        File.Delete(file);
    }

    [Fact]
    public void Every_effect_is_seen_and_goes_by_itself_but_for_those_that_last()
    {
        var writer = new BundleWriter("effects");
        EffectBook.AddAll(writer);
        writer.Write(file);
        var book = Bundle.Open(file);
        new SceneObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        string[] names = [.. EffectBook.Battle.Keys, .. EffectBook.Screens.Keys];
        var all = names.Select(n => (Name: n, Effect: book.Load<Template>(n)!.Instantiate(Vector3.Zero, Quaternion.Identity))).ToList();
        var seen = new HashSet<string>();
        for (float time = 0; time < 2.5f; time += 1 / 60f)
        {
            Loop.Step(1 / 60f);
            // Being seen in a single frame is enough. An effect that has ended compares as null
            // and is passed over.
            foreach (var (name, effect) in all)
                if (effect != null && (effect.GetComponentsInChildren<ParticleSystem>().Exists(p => p.Count > 0)
                    || effect.GetComponentInChildren<Ribbon>() is { IsPlaying: true } || effect.GetComponentInChildren<AnimatedLabel>() != null)) seen.Add(name);
        }
        Assert.Empty(logged);
        // The number of a blow waits to be told which.
        Assert.Equal(names.Except(["DamageAttack"]).Order(), seen.Order());
        // DamageAttack is not among the lasting ones, so it must go even though it was not seen.
        Assert.Equal(lasting.Order(), all.Where(e => e.Effect != null).Select(e => e.Name).Order());
        book.Close();
    }
}
