/*
 * Plays the cut-in before a skill as a coroutine: Show loads the actor's card and its placement,
 * uncovers the window, starts voice, slide and sound, and hides everything again after two waits.
 * Its last step switches the cut-in off, so it has to be run to its end. StartLines and StopLines
 * are marked for animation clips to call, and Show itself only stops the streaks. Build makes the
 * whole tree in code and hands the controller its parts.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Before a great skill: the heroine's card bursts through the picture, and she speaks.</summary>
public sealed class SkillCutInController : VeskaBehaviour
{
    internal SceneObject cutInObject = null!;
    internal Image cardImage = null!;
    internal List<ParticleSystem> lineParticles = [];
    internal Animator slideAnimator = null!;
    internal float lineStopInterval = 1, lastInterval = 0.5f;

    RectTransform imageRect = null!;

    protected override void Start()
    {
        // Hides the cut-in until it is wanted. Show relies on imageRect, so Start must have run
        // before it.
        cutInObject.Active = false;
        imageRect = cardImage.Rect;
        StopLines();
    }

    public IEnumerator Show(BattleCharacterController actor)
    {
        var cardId = actor.Member.CardId;
        // The two loads may answer in either order, so both results are awaited before anything is
        // shown; a null answer counts as not loaded yet.
        var (picture, layout) = ((Sprite?)null, (BattleCardPosition?)null);
        CharacterCardResourcesManager.Instance.LoadCardImageSprite(cardId, loaded => picture = loaded);
        CharacterCardResourcesManager.Instance.LoadBattleCardPosition(cardId, loaded => layout = loaded);
        while (picture == null || layout == null) yield return Wait.NextFrame;

        cutInObject.Active = true;
        cardImage.Sprite = picture;
        var place = DeviceUtils.IsAspectIsTablet() ? layout.cutInPositionForTablet : layout.cutInPosition;
        // Only the height and the scale come from the card's layout; the horizontal position stays
        // as it was.
        imageRect.AnchoredPosition = imageRect.AnchoredPosition with { Y = place.offsetY };
        imageRect.LocalScale = new(place.scale, place.scale, 1);
        actor.PlayCardVoice(cardId, $"BSA_{cardId}");
        slideAnimator.SetTrigger("Play");
        AudioManager.Instance.PlayExtraSE("SE_battle096");
        // With the default values the streaks stop after 1 second and the cut-in vanishes after
        // 1.5. The second wait equals the streaks' life in Lines, so look at both when changing
        // either.
        yield return Wait.Seconds(lineStopInterval);
        StopLines();
        yield return Wait.Seconds(lastInterval);
        cutInObject.Active = false;
    }

    [ClipHandler]
    public void StartLines()
    {
        foreach (var lines in lineParticles) lines.Play();
    }

    /// <summary>
    /// The streaks loop, so they go on until this is called. Start calls it too, before they have
    /// ever been wanted.
    /// </summary>
    [ClipHandler]
    public void StopLines()
    {
        foreach (var lines in lineParticles) lines.Stop();
    }

    /// <summary>A leaning window across the picture, between two strips of film that race past.</summary>
    public static SkillCutInController Build()
    {
        const float height = 900, lean = 7;
        var canvas = Ui.Screen("SkillCutIn", order: 6);
        var cutIn = canvas.SceneObject.AddComponent<SkillCutInController>();
        // The animator sits on the canvas, above the object that Show switches on and off.
        cutIn.slideAnimator = canvas.SceneObject.AddComponent<Animator>();
        cutIn.slideAnimator.Controller = Movements.SkillCutIn;
        var all = canvas.Area().Cover().Named("CutIn");
        cutIn.cutInObject = all.SceneObject;
        all.Surface(Palette.Dimming).Cover().Named("Dark");
        all.Area(1500, height).At(Anchor.Center).Turned(lean).Named("Window").With(window =>
        {
            var inside = window.Put<Mask>("Inside").Cover();
            // What is inside stands upright, and large enough for the window.
            var upright = inside.Area(720, 1020).At(Anchor.Center).Turned(-lean).Named("Card");
            // The enlargement is on the parent because Show overwrites the picture's own scale.
            // The two multiply: a layout scale of 1 shows the card 1.62 times as large.
            upright.Transform.LocalScale = new(1.62f);
            cutIn.cardImage = upright.Picture().Sized(720, 1020).At(Anchor.Center).Named("Picture");
            cutIn.lineParticles = [Lines(inside, 26, 0.9f, 5), Lines(inside, 12, 1, 12)];
            foreach (var (y, name) in ((float, string)[])[(-height / 2, "FilmAbove"), (height / 2, "FilmBelow")])
            {
                // Hung on the window and not on the mask, so the film leans along without being
                // cut off. Scaled by 0.46 it measures 3036 by 92, about twice the window's width,
                // centred on the upper or lower edge.
                var film = window.Picture(Skins.Film("FFB52E")).Sized(6600, 200).At(Anchor.Center, 0, y).Named(name);
                (film.Tiled, film.Transform.LocalScale) = (true, new(0.46f));
            }
        });
        var flash = all.Surface(Color.White).Cover().Named("Light");
        flash.TakesTouches = false;
        return cutIn;
    }

    /// <summary>Streaks that fly from the right to the left.</summary>
    static ParticleSystem Lines(Widget on, float perSecond, float alpha, float thick)
    {
        // The emitter stands 1000 to the right of the middle, beyond the window's edge at 750.
        // Turned by 90 degrees, its box spreads its 900 along the window's height.
        var lines = new SceneObject("Lines", on.Transform).AddComponent<ParticleSystem>();
        (lines.Transform.LocalPosition, lines.Transform.LocalEuler) = (new(1000, 0, 0), new(0, 0, 90));
        lines.Sprite = Shapes.Dot;
        lines.Facing = ParticleFacing.Way;
        lines.Loops = true;
        lines.Duration = 1;
        lines.PerSecond = perSecond;
        lines.Most = 60;
        (lines.Shape, lines.Extent) = (EmitterShape.Box, new(900, 10, 10));
        lines.Life = new(0.5f);
        // In half a second of life a streak covers 2100 to 2800, enough to get from 1000 past the
        // left edge at -750.
        lines.Speed = new(4200, 5600);
        lines.Size = new(thick, thick * 1.6f);
        lines.Stretch = 0.012f;
        lines.Tints = [Color.White.WithAlpha(alpha)];
        return lines;
    }
}
