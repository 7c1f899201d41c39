/*
 * Fits a card reveal to what was drawn: voice lines, sounds, an animator trigger, a particle
 * effect and the speed of time. The items read a shared GachaEventObserver when they fire: voice
 * lines may count the rare cards in its results, the others ask its IsRare. CameraFlashEvent and
 * ShowResultsEvent go the other way and invoke handlers on the observer, so those must be in place
 * before the items fire.
 */
using Engine;

namespace Tessin;

// Items of the films that reveal drawn cards.

/// <summary>A line of hers, by what was drawn.</summary>
public abstract class GachaVoiceItem : TimelineItem
{
    internal GachaEventObserver? gachaEventObserver;

    /// <summary>
    /// Checks actor, observer and speaker in this order and logs the first one that is missing.
    /// Choose runs only after all three were found.
    /// </summary>
    protected override void OnFire(Transform? actor)
    {
        if (actor == null) Log.Info("Actorが未設定です");
        else if (gachaEventObserver == null) Log.Info("GachaEventObserverが未設定です");
        else if (actor.GetComponentInParent<AbstractCharacterController>() is { } speaker) speaker.PlayVoice(Choose(), 0);
        else Log.Info($"CharacterControllerが見つかりません: {actor.SceneObject.Name}");
    }

    /// <summary>
    /// Returns the key of the line. Implementations may use gachaEventObserver without a check,
    /// because OnFire has made sure of it; any other caller must do the same.
    /// </summary>
    internal abstract string Choose();

    /// <summary>How many of the cards are of the upper rarities.</summary>
    private protected int CountRares() => gachaEventObserver!.gachaResults.Count(result => result.Card.Rarity > 3);
}

public sealed class PlayGachaStartVoiceForSingleEvent : GachaVoiceItem
{
    const string VoiceAtNormal = "H0217", VoiceAtRareA = "H0217", VoiceAtRareB = "H0218";

    /// <summary>
    /// Chance plays a part only when a rare card is there. VoiceAtRareA has the same key as
    /// VoiceAtNormal, so H0217 doesn't tell what was drawn, but H0218 is heard only with a rare
    /// card.
    /// </summary>
    internal override string Choose() => CountRares() == 0 ? VoiceAtNormal : RandomUtils.IsWin(8000) ? VoiceAtRareA : VoiceAtRareB;
}

public sealed class PlayGachaStartVoiceForMultiEvent : GachaVoiceItem
{
    const string VoiceAtNormalA = "H0223", VoiceAtNormalB = "H0224", VoiceAtRareA = "H0223", VoiceAtRareB = "H0224", VoiceAtRareC = "H0227";

    /// <summary>
    /// The numbers add up to 10000 in either list. H0223 and H0224 are in both, so only H0227 gives
    /// a rare card away.
    /// </summary>
    internal override string Choose() => RandomUtils.Draw<string>(CountRares() == 0
        ? [new(7500, VoiceAtNormalA), new(2500, VoiceAtNormalB)]
        : [new(5000, VoiceAtRareA), new(3500, VoiceAtRareB), new(1500, VoiceAtRareC)]).Value;
}

public sealed class PlayGachaShotVoiceForSingleEvent : GachaVoiceItem
{
    const string voice = "H0219";

    internal override string Choose() => voice;
}

public sealed class PlayGachaShotVoiceForMultiEvent : GachaVoiceItem
{
    const string VoiceAtNormal = "H0225", VoiceAtRare = "H0226";

    /// <summary>
    /// One rare card isn't enough here, unlike for the start voice: a count of 1 gives H0225, a
    /// count of 2 gives H0226.
    /// </summary>
    internal override string Choose() => CountRares() > 1 ? VoiceAtRare : VoiceAtNormal;
}

public sealed class SetTriggerByRarityEvent : TimelineItem
{
    internal GachaEventObserver? gachaEventObserver;
    internal string nameAtNormal = "", nameAtRare = "";

    protected override void OnFire(Transform? actor)
    {
        // An actor without an Animator is passed over silently.
        if (actor != null && gachaEventObserver != null) actor.GetComponent<Animator>()?.SetTrigger(gachaEventObserver.IsRare ? nameAtRare : nameAtNormal);
    }
}

public sealed class CameraFlashEvent : TimelineItem
{
    internal GachaEventObserver? gachaEventObserver;
    internal float fadeOutSeconds = 0.5f, fadeInSeconds = 0.5f;
    internal EasingKind fadeOutEase, fadeInEase;

    /// <summary>
    /// The observer must be set, as nothing checks it here. The fade-out's length and easing go
    /// before the fade-in's.
    /// </summary>
    protected override void OnFire(Transform? actor) => gachaEventObserver!.OnFlashEventHandler.Invoke(fadeOutSeconds, fadeOutEase, fadeInSeconds, fadeInEase);
}

public sealed class PlaySEByRarityEvent : TimelineItem
{
    internal GachaEventObserver? gachaEventObserver;
    internal SEKey keyAtNormal, keyAtRarity;

    protected override void OnFire(Transform? actor)
    {
        if (gachaEventObserver != null) AudioManager.Instance.PlaySE(gachaEventObserver.IsRare ? keyAtRarity : keyAtNormal);
    }
}

public sealed class RarityParticleEvent : EffectItem
{
    internal GachaEventObserver? gachaEventObserver;
    internal Template? templateAtNormal, templateAtRare;
    internal Transform? parent;

    protected override void OnFire(Transform? actor)
    {
        if (gachaEventObserver == null) return;
        // The other rarity's template doesn't step in for a missing one; the log names this item
        // instead. The copy goes into the inherited instance, through which Undo finds it.
        if ((gachaEventObserver.IsRare ? templateAtRare : templateAtNormal) is { } effect) instance = effect.Instantiate(parent, Own);
        else Log.Info($"The effect of {SceneObject.Name} is missing.");
    }
}

/// <summary>Something rare takes its time.</summary>
public sealed class SetTimeScaleByRarityEvent : TimelineItem, IRevertible
{
    /// <summary>Above it the player is skipping.</summary>
    const float fastest = 2;

    internal GachaEventObserver? gachaEventObserver;
    public float TimeScale { get; set; } = 1;
    public RevertMode RuntimeRevertMode { get; set; }

    float previousTimescale = 1;

    protected override void OnFire(Transform? actor)
    {
        // Remembered before the check, so that OnReverse puts back the right speed also when this
        // firing changed nothing.
        previousTimescale = Time.Scale;
        // The limit itself still counts as not skipping: at a scale of 2 a rare draw sets
        // TimeScale, at 3 the speed stays 3.
        if (gachaEventObserver != null && gachaEventObserver.IsRare && Time.Scale <= fastest) Time.Scale = TimeScale;
    }

    protected override void OnReverse(Transform? actor) => Time.Scale = previousTimescale;

    public IEnumerable<Action> CaptureState(TrackGroup group)
    {
        // Runs when the caller starts to enumerate, not at the call itself. The local keeps this
        // value apart from previousTimescale, which the next firing overwrites.
        var scale = Time.Scale;
        yield return () => Time.Scale = scale;
    }
}

public sealed class ShowResultsEvent : TimelineItem
{
    internal GachaEventObserver? gachaEventObserver;

    protected override void OnFire(Transform? actor) => gachaEventObserver!.OnShowResultsEventHandler.Invoke();
}
