/*
 * Passes sound effects on to `AudioManager`, by key or by name. The two plain players only forward
 * a request; the two automatic ones get or add such a player on their own object and play through
 * it, either at once or after a delay.
 */
namespace Tessin;

public sealed class SEPlayer : VeskaBehaviour
{
    public void Play(SEKey key) => AudioManager.Instance.PlaySE(key);

    /// <summary>For animations, which name the sound.</summary>
    public void PlaySEFromAnimation(string key) => Play(SEResourcesManager.SEKey.GetType(key));
}

public sealed class ExtraSEPlayer : VeskaBehaviour
{
    public void Play(string name) => AudioManager.Instance.PlayExtraSE(name);
}

/// <summary>Sounds once, when its object first shows.</summary>
public sealed class AutoSEPlayer : VeskaBehaviour
{
    internal SEKey key;
    /// <summary>Game seconds.</summary>
    internal float delay;

    SEPlayer player = null!;

    protected override void Start()
    {
        // Fetched before `Play` runs, since `Play` relies on the field being set.
        player = GetComponentOrAddComponent<SEPlayer>();
        Play();
    }

    public void Play()
    {
        if (delay > 0) WaitAction(delay, () => player.Play(key));
        else player.Play(key);
    }
}

/// <summary>Sounds every time its object shows.</summary>
public sealed class AutoExtraSEPlayer : VeskaBehaviour
{
    internal string path = "";
    /// <summary>
    /// Game seconds; at zero or below the sound starts without waiting.
    /// </summary>
    internal float delay;

    ExtraSEPlayer player = null!;

    protected override void OnEnable()
    {
        player = GetComponentOrAddComponent<ExtraSEPlayer>();
        Play();
    }

    public void Play()
    {
        if (delay > 0) WaitAction(delay, () => player.Play(path));
        else player.Play(path);
    }
}
