/*
 * Ties a member of the rules to what is seen of it: model, gauge, target mark, bad state effects
 * and the points where effects appear. Initialize has to hand over the member before loading,
 * since the model's profile, the gauge and equality all read it. LoadExtend then prepares each
 * loaded model and makes the gauge once, while bad state effects are cleaned before a change of
 * clothes and set up again on the new model.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;

namespace Tessin;

/// <summary>One fighter on the field. It stands alone on a place of its side's formation.</summary>
public partial class BattleCharacterController : AbstractCharacterController, IBattleCharacter
{
    internal Template statusUITemplate = null!, targetMarkTemplate = null!, terminateEffectTemplate = null!, standByEffectTemplate = null!,
        treasureBoxTemplate1 = null!, treasureBoxTemplate2 = null!, treasureBoxTemplate3 = null!, goldTemplate = null!;
    internal float statusUIDOFMag = 8;

    BattleMember member = null!;
    BattleTeamController? teamController;
    TargetMarkUIController? targetMarkUI;
    SceneObject? standByInstance;
    StatusUIController? statusUIController;
    BadStatusEffectController? badStatusEffectController;

    public void Initialize(BattleMember member) => this.member = member;

    public virtual BattleMember Member => member;
    public override CharacterModelLoadProfile ModelLoadProfile => Member.ModelLoadProfile;
    public override string DefaultAnimatorControllerName => "Battle";
    public override PhysicalBoneSceneAttribute.Scene DefaultPhysicalBoneAttributeScene => PhysicalBoneSceneAttribute.Scene.Battle;

    /// <summary>
    /// Looked up among the parents at first use and kept, so the fighter must hang below its team
    /// by then; moving it to another team later would not be noticed.
    /// </summary>
    public BattleTeamController Team => teamController ??= GetComponentInParent<BattleTeamController>()!;
    public Transform FormationPosition => Transform.Parent!;
    public StatusUIController? StatusUI => statusUIController;
    public BadStatusEffectController? BadStatusEffect => badStatusEffectController;

    /// <summary>Views of the same member are equal.</summary>
    public bool Equals(BattleCharacterController? other) => other is not null && Member.Equals(other.Member);

    bool IsHeroine => ModelLoadProfile.Category == Category.Character;

    // Loading

    /// <summary>The weapon of a heroine is numbered like herself. It stays hidden until a skill draws it.</summary>
    protected override IEnumerator LoadParts(PartsAttach parts)
    {
        if (parts.PartsCategory != PartsAttach.Category.Weapon) yield break;
        var done = false;
        WeaponResourcesManager.Instance.LoadViewModel(ModelLoadProfile.CharacterId, weapon =>
        {
            // Set before the early return below: without a weapon, or with the fighter destroyed
            // during loading, the wait would otherwise never end.
            done = true;
            if (this == null || weapon == null) return;
            parts.Attach(weapon);
            parts.Hide();
        });
        while (!done) yield return Wait.NextFrame;
    }

    protected override IEnumerator LoadExtend()
    {
        // Heads are turned by the cut-scenes here.
        if (IK != null) IK.Enabled = false;
        // Touches are caught by the fighter's own box, fitted in FitTouch, so the model's
        // colliders are switched off, except those the cloth needs.
        foreach (var collider in ViewModelInstance!.GetComponentsInChildren<Collider>())
            if (collider.GetComponent<PhysicalBoneCollider>() == null) collider.Enabled = false;
        // Fighters stand with their legs apart: cloth has to keep further away from them.
        foreach (var chain in ViewModelInstance.GetComponentsInChildren<PhysicalBone>()) chain.radiusScale = 1.7f;
        FitTouch();
        badStatusEffectController = GetComponent<BadStatusEffectController>();
        if (badStatusEffectController != null)
        {
            // Initialize forgets effects of the former model and takes the new anchors; only then
            // can UpdateCurrent hang the member's present debuffs on them.
            badStatusEffectController.Initialize(Member, ViewModelDetailProfile);
            badStatusEffectController.UpdateCurrent();
        }
        // Stays through changes of clothes.
        if (statusUIController == null) LoadStatusUI();
        PlayBattleFacial();
        if (Fade != null) Fade.Initialize();
        yield break;
    }

    void LoadStatusUI()
    {
        statusUIController = statusUITemplate.Instantiate(Transform).GetComponent<StatusUIController>()!;
        var (profile, place) = (ViewModelDetailProfile, statusUIController.RectTransform!);
        // The gauge grows with the model but is never narrower than 160: a width of 1.2 gives
        // 129.6 and becomes 160, a width of 2 gives 216.
        place.SizeDelta = new(MathF.Max(profile.Width * 108, 160), 80);
        // Over a heroine's shoulders, where she hides no enemy; whoever faces the player shows her face.
        var height = member.IsEnemy && IsHeroine ? profile.Height * 1.13f : profile.StatusUIHeight;
        // Only the height changes, and it stops at 3.5 however tall the model is.
        place.Position = place.Position with { Y = MathF.Min(height, 3.5f) };
        statusUIController.GetComponent<DOFScaler>()!.BaseMagnitude = statusUIDOFMag;
        statusUIController.Initialize(Member);
    }

    void FitTouch()
    {
        // The box is higher than the model and at least 1.2 high, so small ones can still be hit:
        // a height of 0.8 gives 0.96 and becomes 1.2. Its centre lies at half of that, which puts
        // its lower side on the ground.
        var (profile, touch) = (ViewModelDetailProfile, GetComponent<BoxCollider>()!);
        var height = MathF.Max(profile.Height * 1.2f, 1.2f);
        (touch.Center, touch.Size) = (new(0, height * 0.5f, 0), new(profile.Width * 1.4f, height, profile.Depth * 1.4f));
    }

    public override void ChangeParts(int headClothNo, int bodyClothNo, Action callback)
    {
        // Must come before the base call, because the effects hang on the model that is about to
        // be replaced.
        if (badStatusEffectController != null) badStatusEffectController.Clean();
        base.ChangeParts(headClothNo, bodyClothNo, callback);
    }

    // Looks

    public void PlayBattleFacial() => PlayFacialOfHeroine("FaceEyeKetui3", "FaceMouthPoker1", "FaceEyePupilNormal");
    public void PlayDeadFacial() => PlayFacialOfHeroine("FaceEyeNormal", "FaceMouthAnger2", "FaceEyeDeformedClose");

    internal void PlayFacialOfHeroine(string eyes, string mouth, string eyePupil)
    {
        if (IsHeroine) PlayFacial(new() { eyes = eyes, mouth = mouth, eyePupil = eyePupil });
    }

    public void ApplyIdleMotion()
    {
        // Guarding outranks a bad state, and a bad state outranks low life. Only the last choice
        // is compared with the current motion, so an unchanged one isn't started again there. A
        // share of 19 gives Pinch, 20 gives Wait.
        var current = GetCurrentIdleMotion();
        if (Member.IsGuard) ChangeIdle(IdleMotions.Type.Guard);
        else if (Member.HasBadState) ChangeIdle(IdleMotions.Type.Pinch);
        else if ((Member.CurrentHpPar <= 19 ? IdleMotions.Type.Pinch : IdleMotions.Type.Wait) is var kind && kind != current) ChangeIdle(kind);
    }

    /// <summary>A monster that has vanished stays away. The defeated have no gauge.</summary>
    public override void SetVisibility(bool visibility)
    {
        if (visibility)
        {
            if (Member.IsAlive) ShowStatus();
            // The model's own flag is off after a monster's defeat, and then the base is not asked
            // to show anything.
            if (ViewModelInstance != null && ViewModelInstance.Active) base.SetVisibility(true);
        }
        else
        {
            HideStatus();
            base.SetVisibility(false);
        }
    }

    void ShowStatus()
    {
        // Both may still be missing, as they come only with LoadExtend; visibility can be changed
        // before that.
        if (statusUIController != null) statusUIController.FadeInNow();
        if (badStatusEffectController != null) badStatusEffectController.Show();
    }

    void HideStatus()
    {
        if (statusUIController != null) statusUIController.FadeOutNow();
        if (badStatusEffectController != null) badStatusEffectController.Hide();
    }

    public void SetStandBy(bool active)
    {
        // Can be called repeatedly with the same value: a second true keeps the one effect, a
        // second false finds nothing. The field is emptied so that the next true makes a new one.
        if (!active)
        {
            if (standByInstance != null) standByInstance.Destroy();
            standByInstance = null;
        }
        else if (standByInstance == null) standByInstance = standByEffectTemplate.Instantiate(Transform);
    }

    public void ShowTargetMark(SkillAbilities.Abilities.Type abilityType, Elements.Type type, bool withCircle)
    {
        // One mark is made on demand at half the model's height and reused; further calls only
        // change what it shows. Attacks compare their element with the member's, anything else
        // gets the neutral mark.
        if (targetMarkUI == null)
        {
            targetMarkUI = targetMarkTemplate.Instantiate(Transform).GetComponent<TargetMarkUIController>()!;
            targetMarkUI.Transform.LocalPosition = new(0, ViewModelDetailProfile.Height * 0.5f, 0);
        }
        if (SkillAbilities.IsAttackable(abilityType)) targetMarkUI.Set(type, Member.ElementType, withCircle);
        else targetMarkUI.SetNormal(withCircle);
    }

    public void HideTargetMark()
    {
        if (targetMarkUI != null) targetMarkUI.SceneObject.Destroy();
        // Emptied so that ShowTargetMark makes a new mark instead of setting up the destroyed one.
        targetMarkUI = null;
    }

    /// <summary>
    /// Sets the world rotation, so the way the formation's place is turned has no influence.
    /// </summary>
    public void LookAtDefault() => Transform.WorldRotation = Quaternion.Identity;

    // Points for effects. Their height counts from the ground, their depth is a share of the model's.

    public Vector3 GetEffectPositionForCamera(float heightPar, float depthPar) =>
        EffectPosition(Vector3.Normalize(Camera.Main!.Transform.Position - Transform.Position), heightPar, depthPar);
    /// <summary>
    /// Goes by the model's direction, not that of the fighter's object, and therefore needs a
    /// loaded model.
    /// </summary>
    public Vector3 GetEffectPositionForForward(float heightPar, float depthPar) => EffectPosition(ViewModelInstance!.Transform.Forward, heightPar, depthPar);
    /// <summary>
    /// The same reckoning as for forward; the point lies at the feet only because callers pass a
    /// height of 0.
    /// </summary>
    public Vector3 GetEffectPositionForFoot(float heightPar, float depthPar) => GetEffectPositionForForward(heightPar, depthPar);

    /// <summary>Where numbers jump out: the damage of blows, of poison, and what somebody gets back. Those at the picture's edge come a little inwards.</summary>
    public Vector3 NumberPosition => GetEffectPositionForCamera(0.5f, 0.5f) * new Vector3(0.94f, 1, 1);

    /// <summary>
    /// Only the direction's Z counts: X stays in the fighter's column, and Y ignores the height of
    /// its place. With a height of 1.6, a depth of 0.5, shares of 0.65 and 1 and a direction Z of
    /// -1, the point lies 1.04 high and 0.5 before the place along Z.
    /// </summary>
    Vector3 EffectPosition(Vector3 direction, float heightPar, float depthPar)
    {
        var (place, profile) = (Transform.Position, ViewModelDetailProfile);
        return new(place.X, profile.Height * heightPar, place.Z + direction.Z * profile.Depth * depthPar);
    }
}
