/*
 * Shows one fighter's state on a small canvas in the world. Template builds the canvas with its
 * gauge, labels and icons and hands them to the controller; Initialize then binds a fighter and
 * fills them in. After that the battle either asks for what the fighter has now, through
 * UpdateCurrentLifePoint and UpdateContinuingSkillIcons, or passes single changes while hits are
 * being shown. Everything about buffs and debuffs goes on to the icons' own controller, which
 * holds the same fighter.
 */
using Engine;
using Buff = Tessin.SkillAbilities.Buffs.Type;
using Debuff = Tessin.SkillAbilities.Debuffs.Type;

namespace Tessin;

/// <summary>Stands over a fighter's head: her life, level and element, and what she carries with her.</summary>
public sealed class StatusUIController : FadeUIController
{
    internal Slider lifePointSlider = null!;
    internal Animator lifePointFillAnimator = null!;
    internal Image elementImage = null!, turnIconImage = null!;
    internal Sprite elementFireSprite = null!, elementWaterSprite = null!, elementAirSprite = null!, elementLightSprite = null!, elementDarkSprite = null!;
    internal Label levelText = null!;
    internal List<TurnsUIController.IconSet> monsterIconSets = [];
    internal ContinuingSkillIconsUIController continuingSkillIIconsController = null!;

    /// <summary>
    /// Set by Initialize. The updates that read the current state need it, while UpdateLifePoint
    /// does without.
    /// </summary>
    BattleMember member = null!;

    public void Initialize(BattleMember member)
    {
        this.member = member;
        levelText.Text = $"LV{member.Level}";
        turnIconImage.SceneObject.Active = member.IsEnemy;
        // Looked up by the enemy's position. One that no set has, such as 5 with the sets 1 to 4,
        // leaves the plate without a sprite.
        if (member.IsEnemy) turnIconImage.Sprite = monsterIconSets.Find(set => set.no == member.Position)?.sprite;
        UpdateCurrentLifePoint();
        // An element outside these five keeps the sprite that is there, which in a new copy is the
        // fire icon from Template.
        elementImage.Sprite = member.ElementType switch
        {
            Elements.Type.Fire => elementFireSprite,
            Elements.Type.Water => elementWaterSprite,
            Elements.Type.Air => elementAirSprite,
            Elements.Type.Light => elementLightSprite,
            Elements.Type.Dark => elementDarkSprite,
            _ => elementImage.Sprite,
        };
        // Binds the icons to the same fighter and clears those of the one before. It doesn't draw
        // what she has already; that takes UpdateContinuingSkillIcons.
        continuingSkillIIconsController.Initialize(member);
    }

    /// <summary>
    /// Goes by the fighter's own life, whereas UpdateLifePoint takes whatever share the caller
    /// wants to be seen.
    /// </summary>
    public void UpdateCurrentLifePoint() => UpdateLifePoint(member.CurrentHpPar);

    /// <summary>Per cent.</summary>
    public void UpdateLifePoint(int par)
    {
        // Goes in unscaled, because Template sets the slider's maximum to 100.
        lifePointSlider.Value = par;
        // The border belongs to the normal look: 19 pinches, 20 doesn't. The trigger is set at
        // each call, even when the look stays the same.
        lifePointFillAnimator.SetTrigger(par < 20 ? "Pinch" : "Normal");
    }

    /// <summary>
    /// Brings the icons in line with the fighter, whatever the single calls below have shown
    /// before.
    /// </summary>
    public void UpdateContinuingSkillIcons() => continuingSkillIIconsController.UpdateCurrent();
    public void AddBuffIcon(BattleBuff buff) => continuingSkillIIconsController.AddBuffIcon(buff);
    public void AddDebuffIcon(BattleDebuff debuff) => continuingSkillIIconsController.AddDebuffIcon(debuff);
    public void RemoveBuffIcons(List<Buff> buffs) => continuingSkillIIconsController.RemoveBuffIcons(buffs);
    public void RemoveDebuffIcons(List<Debuff> debuffs) => continuingSkillIIconsController.RemoveDebuffIcons(debuffs);
    public void ReduceBuffsDuration(int count) => continuingSkillIIconsController.ReduceBuffsDuration(count);
    public void ReduceDebuffsDuration(int count) => continuingSkillIIconsController.ReduceDebuffsDuration(count);

    /// <summary>As large as 200 units of the screen, wherever it stands.</summary>
    const float unit = 0.0029f;

    /// <summary>A thing on the field. Who puts it there sets its width.</summary>
    public static readonly Template Template = new("Status", parent =>
    {
        var ui = new SceneObject("Status", parent, rect: true).AddComponent<Canvas>().Sized(196, 80);
        (ui.Kind, ui.SceneObject.Layer) = (CanvasKind.World, BattleLayers.Gauges);
        ui.SceneObject.AddComponent<TraceCameraRotation>();
        // At this base scale alone the 196 by 80 units measure about 0.57 by 0.23 in the world.
        ui.SceneObject.AddComponent<DOFScaler>().BaseScale = new(unit);
        var status = ui.SceneObject.AddComponent<StatusUIController>();
        status.lifePointSlider = ui.Gauge(GaugeLook.Life, 176, 24).Cover(10, 18, 10, 38);
        status.lifePointSlider.Maximum = 100;
        // Needs the finished gauge, since the pale strip is put beside its filling, below it.
        GaugeTrail.Follow(status.lifePointSlider);
        status.lifePointFillAnimator = status.lifePointSlider.Fill!.SceneObject.AddComponent<Animator>();
        status.lifePointFillAnimator.Controller = Movements.Life;
        status.levelText = ui.Text(Look.CardLevel(150)).At(12, -6);
        status.elementImage = ui.Icon(Elements.Type.Fire, 48).At(Anchor.TopRight, -14, 6);
        status.elementFireSprite = Art.Get(Elements.Type.Fire, 48)!;
        status.elementWaterSprite = Art.Get(Elements.Type.Water, 48)!;
        status.elementAirSprite = Art.Get(Elements.Type.Air, 48)!;
        status.elementLightSprite = Art.Get(Elements.Type.Light, 48)!;
        status.elementDarkSprite = Art.Get(Elements.Type.Dark, 48)!;
        status.turnIconImage = ui.Picture(Skins.NumberPlate(1)).At(Anchor.TopLeft, -36, 6);
        // Initialize looks up the plate here, so the sets have to be in place before a fighter is
        // bound.
        status.monsterIconSets = TurnsUIController.IconSet.All;
        // Takes the same number of places as the controller counts to a page, so that a page fills
        // just one row. Change both through Places.
        status.continuingSkillIIconsController = ui.Grid(44, 44, 6, ContinuingSkillIconsUIController.Places).At(Anchor.TopLeft, 8, 46)
            .SceneObject.AddComponent<ContinuingSkillIconsUIController>();
        // Has to be set before the first icon is added, as each one is made from it.
        status.continuingSkillIIconsController.iconTemplate = ContinuingSkillIconUIController.Template;
        return ui.SceneObject;
    });
}
