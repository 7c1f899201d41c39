using System.Numerics;
using Engine;

namespace Tessin;

/// Lets the heroines who work walk about the shop. No two of them ever work at one place.
public sealed class ArbeitMapController : VeskaBehaviour
{
    internal ShopMap map = null!;

    readonly Dictionary<long, Arbeit2DCharacterController?> workers = [];
    readonly HashSet<string> claimed = [];
    int players;

    public void Initialize()
    {
        foreach (var id in workers.Keys.ToArray()) DeleteCharacter(id);
    }

    public void CreateCharacter(long characterId, float firstWait)
    {
        if (!workers.TryAdd(characterId, null)) return;
        CharacterResourcesManager.Instance.LoadArbeitSheet(characterId, sheet =>
        {
            // She may have been sent home meanwhile.
            if (IsDestroyed || !workers.TryGetValue(characterId, out var here) || here != null) return;
            var worker = new SceneObject($"{characterId}", map.Floor).AddComponent<Arbeit2DCharacterController>();
            workers[characterId] = worker;
            worker.Initialize(this, sheet, characterId);
            worker.Play(firstWait);
        });
    }

    public void DeleteCharacter(long characterId)
    {
        if (workers.Remove(characterId, out var worker) && worker != null) worker.SceneObject.Destroy();
    }

    internal bool Claim(string place) => claimed.Add(place);
    internal void Release(string place) => claimed.Remove(place);

    internal void PlayTVGame() => map.PlayGame(++players > 0);
    internal void StopTVGame() => map.PlayGame(--players > 0);
}

/// One little heroine at work: she goes from place to place, each time to the next one of hers that is free.
public sealed class Arbeit2DCharacterController : VeskaBehaviour
{
    const float speed = 80, pauseSeconds = 2;
    const string television = "GamePlay";

    /// What there is to do, and for how many seconds.
    static readonly (string Place, float Seconds)[] work =
        [("Register", 12), ("TableLeft", 8), ("Cooking", 14), ("GoodsUp", 9), ("TableRight", 8), ("GoodsDown", 10), ("CookingDown", 12), (television, 10)];

    ArbeitMapController map = null!;
    ShopFigure figure = null!;
    (string Place, float Seconds)[] patterns = [];
    string place = "Entrance";
    string? target;
    int current;
    bool isPlaying;

    public void Initialize(ArbeitMapController map, Texture sheet, long characterId)
    {
        this.map = map;
        SceneObject.AddComponent<SpriteRenderer>();
        figure = SceneObject.AddComponent<ShopFigure>();
        figure.Sheet = sheet;
        // Everybody has the same to do, each in an order of her own.
        patterns = [.. Enumerable.Range(0, work.Length).Select(i => work[(i * 3 + (int)characterId) % work.Length])];
        Transform.LocalPosition = new(ShopMap.Places[place], 0);
    }

    /// Where she works or is going to; nobody else goes there.
    public string? Target => target;

    public void Play(float firstWait) => StartTask(Working(firstWait));

    System.Collections.IEnumerator Working(float firstWait)
    {
        if (firstWait > 0)
        {
            GetComponent<SpriteRenderer>()!.Enabled = false;
            yield return Wait.Seconds(firstWait);
            GetComponent<SpriteRenderer>()!.Enabled = true;
        }
        while (true)
        {
            target = GetNextTarget();
            if (target == null)
            {
                figure.Play("Idle");
                yield return Wait.Seconds(pauseSeconds);
                continue;
            }
            while (place != target)
            {
                place = ShopMap.Next(place, target);
                yield return Walk(ShopMap.Places[place]);
            }
            if (target == television)
            {
                isPlaying = true;
                map.PlayTVGame();
            }
            figure.Play(target == "CookingDown" ? "Cooking" : target);
            yield return Wait.Seconds(patterns[current].Seconds);
            Leave();
            current = (current + 1) % patterns.Length;
        }
    }

    string? GetNextTarget()
    {
        for (var k = 0; k < patterns.Length; k++)
        {
            var next = (current + k) % patterns.Length;
            if (!map.Claim(patterns[next].Place)) continue;
            current = next;
            return patterns[next].Place;
        }
        return null;
    }

    System.Collections.IEnumerator Walk(Vector2 to)
    {
        var from = new Vector2(Transform.LocalPosition.X, Transform.LocalPosition.Y);
        var way = to - from;
        figure.Play(MathF.Abs(way.X) >= MathF.Abs(way.Y) ? way.X < 0 ? "WalkLeft" : "WalkRight" : way.Y < 0 ? "WalkDown" : "WalkUp");
        for (float gone = 0, length = way.Length(); gone < length;)
        {
            yield return Wait.NextFrame;
            gone = Math.Min(length, gone + speed * Time.Delta);
            Transform.LocalPosition = new(from + way * (gone / length), 0);
        }
    }

    /// The place is free for the others at once.
    void Leave()
    {
        if (isPlaying) map.StopTVGame();
        if (target != null) map.Release(target);
        (isPlaying, target) = (false, null);
    }

    protected override void OnDestroy()
    {
        if (!map.IsDestroyed) Leave();
    }
}
