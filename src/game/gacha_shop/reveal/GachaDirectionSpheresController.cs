/*
 * Hides the cards of a draw behind lenses and then opens them. Show makes a pivot and a sphere for
 * each result and ends when all have appeared; Unseal goes through the kept spheres by rarity;
 * Clear destroys them and empties the list for good. The calls have to come in that order, since a
 * sphere learns its rarity and gets its particles in its own Show, and its Unseal needs both.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>A lens for each card, in any order. They open from the plainest to the rarest.</summary>
public sealed class GachaDirectionSpheresController : VeskaBehaviour
{
    internal Transform container = null!;
    internal float instantiateInterval = 0.1f, unsealInterval = 0.2f;

    readonly List<GachaDirectionSphereController> sphereControllers = [];

    public IEnumerator Show(IReadOnlyList<GachaResult> results)
    {
        AudioManager.Instance.PlaySE(SEKey.SE_scene011);
        var (appeared, size, places) = (0, RevealRows.Size(results.Count), RevealRows.Places(results.Count).ToList());
        // Shuffled so that a lens's place gives nothing away about its rarity; i counts the
        // shuffled order.
        foreach (var (i, result) in RandomUtils.Shuffle(results).Index())
        {
            // The pivot holds place and size and does the floating, while the sphere inside scales
            // itself, so the two tweens don't get in each other's way. At size 1, place (1, 1)
            // becomes x 0.58 and y 0.35 - 0.78 = -0.43.
            var pivot = new SceneObject("Pivot", container);
            (pivot.Transform.LocalPosition, pivot.Transform.LocalScale) = (new(places[i].X * 0.58f * size, 0.35f - places[i].Y * 0.78f, 0), new(size));
            var sphere = new SceneObject("Sphere", pivot.Transform).AddComponent<GachaDirectionSphereController>();
            // Added before Show, which starts the tween that raises it. The count is shared by all
            // the handlers, and the loop at the end waits for it.
            sphere.OnAppearedHandler.Add(() =>
            {
                appeared++;
                Float(pivot, i);
            });
            sphereControllers.Add(sphere);
            sphere.Show(result.Card.Rarity);
            yield return Wait.Seconds(instantiateInterval);
        }
        while (appeared < results.Count) yield return Wait.NextFrame;
    }

    static void Float(SceneObject pivot, int number)
    {
        var place = pivot.Transform.LocalPosition;
        // One way takes 0.9, 1.05 or 1.2 seconds by number % 3, so neighbours drift out of step.
        Tween.Value(pivot, 0, 0.05f, 0.9f + number % 3 * 0.15f, y => pivot.Transform.LocalPosition = place + new Vector3(0, y, 0), null, new(EasingKind.InOutSine, Loop: TweenLoop.PingPong));
    }

    public IEnumerator Unseal()
    {
        // The list is taken up front, so a change to sphereControllers during the waits can't
        // break the loop.
        foreach (var sphere in sphereControllers.OrderBy(sphere => sphere.Rarity).ToList())
        {
            sphere.Unseal();
            yield return Wait.Seconds(unsealInterval);
        }
    }

    public void Clear()
    {
        foreach (var sphere in sphereControllers) sphere.SceneObject.Destroy();
        sphereControllers.Clear();
    }
}

/// <summary>Something unknown behind a lens. When it has opened, a medal tells the rarity.</summary>
public sealed class GachaDirectionSphereController : VeskaBehaviour
{
    /// <summary>
    /// Null until Show has run; Unseal counts on it.
    /// </summary>
    ParticleSystem? sphereParticleInstance;

    public GameEvent OnAppearedHandler { get; } = new();
    public int Rarity { get; private set; }

    public void Show(int rarity)
    {
        Rarity = rarity;
        sphereParticleInstance = Add("RevealSphere", 0.75f).GetComponent<ParticleSystem>();
        // The scale starts at 0.01 instead of 0, and OutBack swings a little past 1 before it
        // settles.
        Tween.Value(SceneObject, 0, 1, 0.3f, size => Transform.LocalScale = new(Math.Max(size, 0.01f)), OnAnimationAppeared, EasingKind.OutBack);
    }

    void OnAnimationAppeared() => OnAppearedHandler.Invoke();

    public void Unseal()
    {
        sphereParticleInstance!.Stop();
        Add("RevealBurst", 0.7f);
        var medal = new SceneObject("Rarity", Transform).AddComponent<SpriteRenderer>();
        medal.Sprite = SelectSprite(Rarity);
        medal.Transform.LocalPosition = new(0, 0, -0.3f);
        Tween.Value(medal.SceneObject, 0.5f, 0.25f, 0.25f, size => medal.Transform.LocalScale = new(size), null, EasingKind.OutBack);
        if (SelectGlowParticle(Rarity) is { } glow) Add(glow, 0.62f);
    }

    /// <summary>
    /// Takes 1 to 4 and throws for anything else, so a new rarity needs its sprite and this range
    /// widened.
    /// </summary>
    internal static Sprite SelectSprite(int rarity) =>
        rarity is >= 1 and <= 4 ? Resources.Load<Sprite>($"Effects/Rarity{rarity}")! : throw new InvalidOperationException($"unsupported rarity: {rarity}");

    /// <summary>
    /// The card page uses this too; null means no glow.
    /// </summary>
    internal static string? SelectGlowParticle(int rarity) => rarity > 3 ? "RevealGlow3" : rarity == 3 ? "RevealGlow2" : null;

    SceneObject Add(string effect, float size)
    {
        var shown = Resources.Load<Template>("Effects/" + effect)!.Instantiate(Transform);
        shown.Transform.LocalScale = new(size);
        return shown;
    }
}
