/*
 * Shows the team's burst gauge around one round button, which asks for a burst when the team can
 * use it and for a guard otherwise. Show stores the team and member and then calls ReRender, which
 * reads both, so Show has to come first; after that ReRender alone picks up changes. A press goes
 * through OnSelected to one of the two events, and the listener carries out the action. Build
 * makes the pictures for both looks and wires the press.
 */
using Engine;

namespace Tessin;

/// <summary>The gauge that the team fills together. Its button guards until the common attack is ready.</summary>
public sealed class BurstUIController : VeskaBehaviour
{
    internal Button button = null!;
    internal Image gaugeImage = null!, buttonImage = null!, gearImage = null!;
    internal Sprite guardSprite = null!, burstSprite = null!, gearNormalSprite = null!, gearMaxSprite = null!, gaugeNormalSprite = null!, gaugeMaxSprite = null!;
    internal AutoRotate gearRotate = null!;
    internal ImageAutoBlink gaugeBlink = null!;
    internal Template readyEffectTemplate = null!;

    public readonly GameEvent OnGuardSelectedHandler = new(), OnBurstSelectedHandler = new();

    BattleTeam team = null!;
    BattleMember member = null!;
    /// <summary>
    /// What the last ReRender saw. Show doesn't reset it, so passing from one member to the next
    /// while the burst stays ready doesn't repeat the ready effect.
    /// </summary>
    bool prevCanUsedBurst;

    public void Show(BattleTeam team, BattleMember member)
    {
        (this.team, this.member) = (team, member);
        ReRender();
    }

    public void ReRender()
    {
        // The gauge counts to 100: a value of 50 becomes a share of 0.5.
        Fill(team.BurstGaugeValue / 100f);
        var canUseBurst = team.CanUseBurst;
        (buttonImage.Sprite, gaugeImage.Sprite, gearImage.Sprite) = canUseBurst ? (burstSprite, gaugeMaxSprite, gearMaxSprite) : (guardSprite, gaugeNormalSprite, gearNormalSprite);
        gearRotate.Play = gaugeBlink.Play = canUseBurst;
        if (!canUseBurst)
        {
            // Play is already off; the resets keep the gear and the gauge from resting in whatever
            // state the motion left them.
            gearRotate.ResetRotation();
            gaugeBlink.Reset();
        }
        else if (!prevCanUsedBurst)
        {
            // Reached on the change from not ready to ready. A render while the burst stays ready
            // is silent.
            AudioManager.Instance.PlayExtraSE("SE_battle006");
            // The panel is still coming up.
            WaitAction(0.25f, () => readyEffectTemplate.Instantiate(Transform));
        }
        // Has to follow the comparison above, or the change would go unnoticed.
        prevCanUsedBurst = canUseBurst;
        button.Interactable = !member.HasBadStateSealed;
    }

    /// <summary>The gauge runs up to what it has now.</summary>
    void Fill(float share)
    {
        // A run still under way would go on writing FillAmount against the new one.
        Tween.Stop(gaugeImage.SceneObject);
        // Starts from the present fill, but from no more than 1: if the last share was 1.2, the
        // next run begins at 1.
        Tween.Value(gaugeImage.SceneObject, Math.Min(gaugeImage.FillAmount, 1), share, 0.5f, now => gaugeImage.FillAmount = now, null, EasingKind.OutCubic);
    }

    public void OnSelected()
    {
        // Asked again at the press, because Interactable holds what was true at the last render.
        if (member.HasBadStateSealed) return;
        if (team.CanUseBurst) OnBurstSelectedHandler.Invoke();
        else OnGuardSelectedHandler.Invoke();
    }

    /// <summary>A round button on a reel of film, with the gauge around it.</summary>
    public static BurstUIController Build(Widget on, float size = 296)
    {
        var burst = on.Tappable().Sized(size, size).Named("BurstButton").SceneObject.AddComponent<BurstUIController>();
        burst.button = burst.GetComponent<Button>()!;
        burst.gearImage = burst.button.Picture(Skins.Reel(size, "8A7690")).Cover();
        burst.gearRotate = burst.gearImage.SceneObject.AddComponent<AutoRotate>();
        (burst.gearRotate.play, burst.gearRotate.angle) = (false, new(0, 0, -40));
        // At a size of 296 this circle is about 231 wide and the button face about 195, so the
        // gauge shows around the face.
        burst.gaugeImage = burst.button.Picture(Skins.Circle(size * 0.78f, size * 0.055f)).At(Anchor.Center);
        (burst.gaugeImage.Filling, burst.gaugeImage.FillAmount) = (FillKind.Radial, 0);
        burst.gaugeBlink = burst.gaugeImage.SceneObject.AddComponent<ImageAutoBlink>();
        burst.gaugeBlink.play = false;
        burst.gaugeBlink.blinkMinAlpha = 0.4f;
        burst.gaugeBlink.blinkMaxAlpha = 1;
        burst.gaugeBlink.blinkTime = 1.6f;
        burst.buttonImage = burst.button.Picture(Skins.GearFace(Look.Secondary, "shield", "ガード", size * 0.66f)).At(Anchor.Center);
        // Dark while it can't be pressed.
        (burst.button.TargetGraphic, burst.button.Colors, burst.button.Transition) = (burst.buttonImage, new() { Disabled = new(0.55f, 0.52f, 0.6f) }, SelectTransition.ColorTint);
        (burst.guardSprite, burst.burstSprite) = (burst.buttonImage.Sprite!, Skins.GearFace(Look.Primary, "camera", "バースト", size * 0.66f));
        (burst.gearNormalSprite, burst.gearMaxSprite) = (burst.gearImage.Sprite!, Skins.Reel(size, "FFB52E"));
        (burst.gaugeNormalSprite, burst.gaugeMaxSprite) = (Skins.Circle(size * 0.78f, size * 0.055f, "FFB52E"), Skins.Circle(size * 0.78f, size * 0.055f, "FF8FC4"));
        burst.readyEffectTemplate = Sparks.Ready;
        burst.button.SceneObject.AddComponent<PressMotion>();
        burst.button.Sound(SEKey.SE_common001).Clicked.Wire(burst.OnSelected);
        return burst;
    }
}
