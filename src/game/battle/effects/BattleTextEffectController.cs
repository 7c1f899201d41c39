/*
 * Puts the large captions of a battle on a canvas. Build must come first, since it makes the
 * canvas and fills in the templates that the Direct methods instantiate. The captions from
 * BattleCaptions destroy themselves after their time, so only the wave's object is remembered, to
 * tell whether it is still there.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The large words of a battle: a new wave, victory, defeat. Each takes itself away.</summary>
public sealed class BattleTextEffectController : VeskaBehaviour
{
    internal Canvas effectUICanvas = null!;
    internal Template waveDirectionTemplate = null!, waveDirectionForBossTemplate = null!, winDirectionTemplate = null!, winParticle = null!,
        drawDirectionTemplate = null!, gameOverTextEffectTemplate = null!;
    internal Animator drawFadeAnimator = null!;

    SceneObject? wave;

    /// <summary>
    /// False before the first wave caption and again once the last one has been destroyed.
    /// </summary>
    public bool ShowsWave => wave is { IsDestroyed: false };

    public void DirectWaveText(int currentWave, int maxWave, bool existsBoss)
    {
        wave = Show(existsBoss ? waveDirectionForBossTemplate : waveDirectionTemplate);
        // Wave 2 of 3 reads 2/3. Both wave templates must hold a Label named Value, or this line
        // fails.
        wave.Transform.FindDeep("Value")!.GetComponent<Label>()!.Text = $"{currentWave}/{maxWave}";
    }

    public void DirectWin()
    {
        Show(winDirectionTemplate);
        Show(winParticle);
    }

    public void DirectGameOver() => Show(gameOverTextEffectTemplate);

    /// <summary>
    /// Darkens the picture for 0.3 seconds before the word comes. It ends as soon as the caption is
    /// shown, so the caller has to wait for the caption itself.
    /// </summary>
    public IEnumerator DirectDraw()
    {
        drawFadeAnimator.SetTrigger("FadeOut");
        yield return Wait.Seconds(0.3);
        Show(drawDirectionTemplate);
    }

    SceneObject Show(Template caption) => caption.Instantiate(effectUICanvas.Transform);

    /// <summary>On a canvas of its own, over the rest of the battle.</summary>
    public static BattleTextEffectController Build(SceneObject battle)
    {
        var captions = battle.AddComponent<BattleTextEffectController>();
        captions.effectUICanvas = Ui.Screen("Captions", order: 5);
        (captions.waveDirectionTemplate, captions.waveDirectionForBossTemplate) = (BattleCaptions.Wave, BattleCaptions.BossWave);
        (captions.winDirectionTemplate, captions.winParticle) = (BattleCaptions.Win, Resources.Load<Template>("Effects/Win")!);
        (captions.gameOverTextEffectTemplate, captions.drawDirectionTemplate) = (BattleCaptions.GameOver, BattleCaptions.Draw);
        var dark = captions.effectUICanvas.Surface(Palette.Dimming).Cover().Named("DrawFade");
        // The surface covers the whole canvas and stays there after Build, so it must let touches
        // through.
        dark.TakesTouches = false;
        captions.drawFadeAnimator = dark.SceneObject.AddComponent<Animator>();
        captions.drawFadeAnimator.Controller = Movements.Darken;
        return captions;
    }
}
