/*
 * Keeps at most one effect object for each debuff type, fastened to points of the fighter's model.
 * Initialize comes first, because adding needs the member's size and the model's anchors;
 * UpdateCurrent then brings the map into line with the member's debuffs. Single additions and
 * removals go through the same map.
 */
using Engine;
using Type = Tessin.SkillAbilities.Debuffs.Type;

namespace Tessin;

/// <summary>Keeps an effect on a fighter for each bad state it is in.</summary>
public sealed class BadStatusEffectController : VeskaBehaviour
{
    readonly Dictionary<Type, SceneObject> debuffMap = [];
    BattleMember member = null!;
    ModelDetailProfile modelDetailProfile = null!;

    /// <summary>For a model that has just been made; effects on the former one went with it.</summary>
    public void Initialize(BattleMember member, ModelDetailProfile modelDetailProfile)
    {
        (this.member, this.modelDetailProfile) = (member, modelDetailProfile);
        debuffMap.Clear();
    }

    public void UpdateCurrent()
    {
        AddBadStatusEffect(member.CurrentDebuffs.Map(debuff => debuff.Type));
        // The keys are copied into a list first, so the map is not changed while it is being
        // enumerated.
        RemoveBadStatusEffect([.. debuffMap.Keys.Where(type => member.Find(type) is null)]);
    }

    public void AddBadStatusEffect(List<Type> debuffs)
    {
        foreach (var debuff in debuffs) AddBadStatusEffect(debuff);
    }

    public void AddBadStatusEffect(Type debuff)
    {
        // A debuff given again keeps its running effect instead of stacking a second one.
        if (debuffMap.ContainsKey(debuff)) return;
        var (name, anchor) = debuff switch
        {
            Type.Paralysis => ("BadStatusParalysis", modelDetailProfile.EffectPositionBodyCenter),
            Type.Sleep => ("BadStatusSleep", modelDetailProfile.EffectPositionHeadUP),
            Type.Sealed => ("BadStatusSealed", modelDetailProfile.EffectPositionBodyCenter),
            Type.Poison => ("BadStatusPoison", modelDetailProfile.EffectPositionHeadUP),
            _ => ("", null),
        };
        // Types without an effect and templates that don't load leave no entry, so a later call
        // tries again.
        if (name == "" || CommonEffectResourcesManager.Instance.LoadSystemEffect(name) is not { } template) return;
        var effect = debuffMap[debuff] = template.Instantiate();
        // The parent is set before position and scale, which are local: zero then means exactly on
        // the anchor, and size L gives 2.5 relative to it.
        effect.Transform.SetParent(anchor);
        effect.Transform.LocalPosition = default;
        effect.Transform.LocalScale = new(member.ModelLoadProfile.Size switch
        {
            CharacterModelLoadProfiles.Size.Type.L => 2.5f,
            CharacterModelLoadProfiles.Size.Type.M => 1.5f,
            _ => 1,
        });
    }

    public void RemoveBadStatusEffect(List<Type> debuffs)
    {
        foreach (var debuff in debuffs) RemoveBadStatusEffect(debuff);
    }

    public void RemoveBadStatusEffect(Type debuff)
    {
        if (debuffMap.Remove(debuff, out var effect)) effect.Destroy();
    }

    /// <summary>
    /// Only switches the objects; the map keeps them, so Show brings back what Hide put away.
    /// </summary>
    public void Show() => SetActive(true);
    public void Hide() => SetActive(false);

    void SetActive(bool active)
    {
        foreach (var effect in debuffMap.Values)
            if (effect != null) effect.Active = active;
    }

    public void Clean()
    {
        foreach (var effect in debuffMap.Values) effect.Destroy();
        // Entries left behind would make AddBadStatusEffect believe the effects still exist, and
        // the next model would stay bare.
        debuffMap.Clear();
    }
}
