/*
 * Keeps one icon for each kind of buff and debuff as a child of its own transform, with two maps
 * from kind to icon that tell which are there already. Initialize binds the fighter and has to
 * come first, since the updates ask her what she has. An update adds or refreshes first and then
 * removes the kinds she has no longer, while the single calls follow a skill's hits one at a time.
 * LateUpdate leaves the maps alone and only switches the children on and off by page.
 */
using Engine;
using Buff = Tessin.SkillAbilities.Buffs.Type;
using Debuff = Tessin.SkillAbilities.Debuffs.Type;

namespace Tessin;

/// <summary>
/// The buffs and debuffs of a fighter, one icon a kind, in the order in which they came. What doesn't fit into one row takes
/// turns: more rows would hide whom they belong to.
/// </summary>
public sealed class ContinuingSkillIconsUIController : VeskaBehaviour
{
    public const int Places = 4;
    const float secondsOfPage = 1.6f;

    internal Template iconTemplate = null!;

    readonly Dictionary<Buff, ContinuingSkillIconUIController> buffMap = [];
    readonly Dictionary<Debuff, ContinuingSkillIconUIController> debuffMap = [];
    BattleMember member = null!;

    public void Initialize(BattleMember member)
    {
        this.member = member;
        Clear();
    }

    public void Clear()
    {
        // The keys are copied into a list, because each removal changes the map that they come
        // from.
        RemoveBuffIcons([.. buffMap.Keys]);
        RemoveDebuffIcons([.. debuffMap.Keys]);
    }

    protected override void LateUpdate()
    {
        var icons = Transform.Children;
        // Rounded up: 4 icons make one page, 5 make (5 + 3) / 4 = 2, none make 0.
        var pages = (icons.Count + Places - 1) / Places;
        // Below two pages it stays 0, which also keeps the remainder from dividing by zero. With
        // two pages, 2 seconds give 2 / 1.6 = 1.25, cut to 1, so the second page shows.
        var page = pages < 2 ? 0 : (int)(Time.RealNow / secondsOfPage) % pages;
        for (var i = 0; i < icons.Count; i++) icons[i].SceneObject.Active = i / Places == page;
    }

    // In line with what the fighter has now

    public void UpdateCurrent()
    {
        UpdateCurrentBuffs();
        UpdateCurrentDebuffs();
    }

    public void UpdateCurrentBuffs()
    {
        AddBuffIcons(member.CurrentBuffs);
        RemoveBuffIcons([.. buffMap.Keys.Where(type => member.Find(type) is null)]);
    }

    public void UpdateCurrentDebuffs()
    {
        AddDebuffIcons(member.CurrentDebuffs);
        RemoveDebuffIcons([.. debuffMap.Keys.Where(type => member.Find(type) is null)]);
    }

    // One by one, as a skill's hits are shown

    public void AddBuffIcons(List<BattleBuff> buffs) => buffs.ForEach(AddBuffIcon);
    public void AddDebuffIcons(List<BattleDebuff> debuffs) => debuffs.ForEach(AddDebuffIcon);

    public void AddBuffIcon(BattleBuff buff)
    {
        // An icon that is there turns to what the fighter holds now, and to the given buff only if
        // she holds none of this kind. Its picture stays, as the kind is the same.
        if (buffMap.TryGetValue(buff.Type, out var icon)) icon.Follow(member.Find(buff.Type) ?? buff);
        else (buffMap[buff.Type] = Make()).Set(buff);
    }

    public void AddDebuffIcon(BattleDebuff debuff)
    {
        if (debuffMap.TryGetValue(debuff.Type, out var icon)) icon.Follow(member.Find(debuff.Type) ?? debuff);
        else (debuffMap[debuff.Type] = Make()).Set(debuff);
    }

    ContinuingSkillIconUIController Make() => iconTemplate.Instantiate(Transform).GetComponent<ContinuingSkillIconUIController>()!;

    public void RemoveBuffIcons(List<Buff> types) => types.ForEach(RemoveBuffIcon);
    public void RemoveDebuffIcons(List<Debuff> types) => types.ForEach(RemoveDebuffIcon);

    public void RemoveBuffIcon(Buff type)
    {
        // A kind without an icon is passed over. The entry leaves the map together with the icon,
        // so the next buff of this kind gets a new one.
        if (buffMap.Remove(type, out var icon)) icon.SceneObject.Destroy();
    }

    public void RemoveDebuffIcon(Debuff type)
    {
        if (debuffMap.Remove(type, out var icon)) icon.SceneObject.Destroy();
    }

    public void ReduceBuffsDuration(int count)
    {
        // Only the numbers shown go down. An icon at 0 stays until its kind is removed.
        foreach (var icon in buffMap.Values) icon.ReduceDuration(count);
    }

    public void ReduceDebuffsDuration(int count)
    {
        foreach (var icon in debuffMap.Values) icon.ReduceDuration(count);
    }
}
