/*
 * Offers two ways to aim with a button: at one fighter, or at a whole side through one member who
 * stands for it. In both classes Set stores the receiver and OnClick hands it to
 * OnClickEventHandler, so a press without a receiver does nothing. For a single fighter, Set also
 * chooses the ring, the position icon and the face, and ends in SetOpen, which can later be called
 * alone to darken the button.
 */
using Engine;
using Relative = Tessin.Elements.Relative;

namespace Tessin;

/// <summary>A fighter to aim at. Its ring tells how the attack would suit.</summary>
public sealed class SkillTargetUIController : VeskaBehaviour
{
    internal Label weak = null!;
    internal Image positionIcon = null!, background = null!, icon = null!, relativeRing = null!, cover = null!;
    internal Sprite ringSpriteForAdvantage = null!, ringSpriteForDisadvantage = null!, ringSpriteForEven = null!;
    internal Sprite[] positionSprites = [];

    public readonly GameEvent<BattleMember> OnClickEventHandler = new();

    /// <summary>
    /// Tells a face that arrives late from the one asked for last, as the button is reused for
    /// other fighters.
    /// </summary>
    readonly LastAsked picture;
    Button button = null!;
    BattleMember? currentReceiver;
    /// <summary>
    /// The background's own colour before any darkening, kept so that SetOpen can work out the
    /// shade afresh.
    /// </summary>
    Color ground;

    public SkillTargetUIController() => picture = new(this);

    protected override void Awake() => button = GetComponent<Button>()!;

    public void Set(BattleMember actor, BattleMember receiver, SkillAbilities.Abilities.Type ability, bool interactable)
    {
        currentReceiver = receiver;
        var relation = Elements.GetRelative(actor.ElementType, receiver.ElementType);
        // Helping skills and fighters on the player's side count as no attack: they get the even
        // ring and no WEAK label, whatever the elements say.
        var isAttack = receiver.IsEnemy && SkillAbilities.IsAttackable(ability);
        weak.SceneObject.Active = isAttack && relation == Relative.Advantage;
        relativeRing.Sprite = !isAttack ? ringSpriteForEven : relation switch
        {
            Relative.Advantage => ringSpriteForAdvantage,
            Relative.Disadvantage => ringSpriteForDisadvantage,
            _ => ringSpriteForEven,
        };
        positionIcon.SceneObject.Active = receiver.IsEnemy;
        // Positions count from 1, so position 3 takes positionSprites[2].
        if (receiver.IsEnemy) positionIcon.Sprite = positionSprites[receiver.Position - 1];
        LoadIcon(receiver.ModelLoadProfile);
        ground = receiver.IsEnemy ? new(0.6f, 0.6f, 0.6f) : Characters.GetCharacterImageColor(receiver.ModelLoadProfile.CharacterId);
        // Comes last, because it narrows the WEAK label set above and multiplies the ground colour
        // just chosen.
        SetOpen(interactable);
    }

    /// <summary>What can't be reached is dark.</summary>
    public void SetOpen(bool open)
    {
        // Can switch the label off but not on. Opening a closed button again doesn't bring WEAK
        // back; that takes a new Set.
        weak.SceneObject.Active &= open;
        relativeRing.SceneObject.Active = button.Interactable = open;
        var light = open ? Color.White : new(0.6f, 0.6f, 0.6f);
        // A closed enemy gets 0.6 × 0.6 = 0.36 in each channel, an open one 0.6.
        background.Color = light * ground;
        icon.Color = cover.Color = positionIcon.Color = light;
    }

    void LoadIcon(CharacterModelLoadProfile profile)
    {
        (icon.Sprite, icon.Enabled) = (null, false);
        // Asking anew outdates the request before it, so a slow face of the former fighter is
        // dropped in the callback.
        var isWanted = picture.Ask();
        profile.LoadFace(face =>
        {
            // Without a face the icon stays disabled instead of showing a blank picture.
            if (isWanted()) (icon.Sprite, icon.Enabled) = (face, face != null);
        });
    }

    public void OnClick()
    {
        if (currentReceiver != null) OnClickEventHandler.Invoke(currentReceiver);
    }

    public static SkillTargetUIController Build(Widget on, float size = 138)
    {
        var button = on.Tappable().Sized(size, size).Named("Target");
        var target = button.SceneObject.AddComponent<SkillTargetUIController>();
        target.background = button.Surface(Color.White, size / 2).Cover(8, 8, 8, 8);
        target.background.TakesTouches = false;
        target.icon = button.Picture().Cover(26, 26, 26, 26);
        target.cover = button.Picture(Skins.Circle(size, 16)).Cover().Named("Cover");
        target.relativeRing = button.Picture().Cover().Named("Relation");
        target.ringSpriteForAdvantage = Skins.Target(Relative.Advantage, size);
        target.ringSpriteForDisadvantage = Skins.Target(Relative.Disadvantage, size);
        target.ringSpriteForEven = Skins.Target(Relative.Even, size);
        target.weak = button.Text(Look.Number.Sized(size * 0.2f).OnDark(Palette.Warning, 8), "WEAK").At(Anchor.Bottom, 0, -4);
        target.positionSprites = [.. TurnsUIController.IconSet.All.Select(set => set.sprite)];
        // The first sprite merely fills the place until Set picks one by position.
        target.positionIcon = button.Picture(target.positionSprites[0]).At(0, 4);
        button.SceneObject.AddComponent<PressMotion>();
        button.Sound(SEKey.SE_common003).Clicked.Wire(target.OnClick);
        return target;
    }
}

/// <summary>Aims at the whole side at once.</summary>
public sealed class SkillAllTargetController : VeskaBehaviour
{
    public readonly GameEvent<BattleMember> OnClickEventHandler = new();

    BattleMember? currentReceiver;

    /// <summary>
    /// Null is allowed when nobody can be reached; OnClick then raises nothing.
    /// </summary>
    public void Set(BattleMember? receiver) => currentReceiver = receiver;

    public void OnClick()
    {
        if (currentReceiver != null) OnClickEventHandler.Invoke(currentReceiver);
    }
}
