/*
 * Turns skills, abilities, accessories and fields into asset names and loads the matching pictures
 * from the first common texture bundle. `Awake` reads the table that maps ability types to icon
 * names, and the skill, buff, debuff and tolerance methods need it. `PreLoad` opens the downloaded
 * bundles once, until `Unload` resets it. Sprites are cached by asset name, and a picture that
 * isn't in the bundle comes as null, while a type without an icon rule throws before its picture
 * is asked for.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The pictures that all screens share: icons of skills, buffs, debuffs and accessories, and the skies of the fields.</summary>
public sealed class CommonTextureResourcesManager : ApplicationScopeResourcesManager<CommonTextureResourcesManager>
{
    static readonly int[] ids = [1, 2, 3, 4, 5];
    /// <summary>
    /// The loads in this class all go to this bundle; the other ids matter only to `PreLoad`.
    /// </summary>
    static readonly string package = GetAssetBundleName(1);

    /// <summary>
    /// Base, corner and leader skill icons share the first cache; their name prefixes keep them
    /// apart.
    /// </summary>
    readonly AssetCache<Sprite?> skillIconImageSpriteCache, accessoryIconImageSpriteCache;
    SkillIconInfo skillIconInfo = null!;
    bool loaded;

    public CommonTextureResourcesManager()
    {
        skillIconImageSpriteCache = Bundles.Cache<Sprite?>(50);
        accessoryIconImageSpriteCache = Bundles.Cache<Sprite?>(72);
    }

    /// <summary>
    /// Follows the list of ids, so that a bound of this size has room for each bundle that
    /// `PreLoad` opens.
    /// </summary>
    public override int MaxCache => ids.Length;

    static string GetAssetBundleName(long id) => $"common/textures/{id:D4}";

    protected override void Awake()
    {
        const string path = "Jsons/Common/Skill/skillIcon";
        // The table comes from `ResourcesManager`, not from a bundle, so it can be read before any
        // bundle is open.
        var table = ResourcesManager.Instance.Load<string>(path) ?? throw new InvalidOperationException("not found resource: " + path);
        skillIconInfo = JsonRecords.Read<SkillIconInfo>(table)!;
    }

    /// <summary>Opens what has been downloaded. To be run by the caller.</summary>
    public IEnumerator PreLoad()
    {
        if (loaded) yield break;
        // Opens them one after another and passes over files that aren't there, since
        // `OpenAndWait` would download them.
        foreach (var name in ids.Select(id => GetAssetBundleName(id)).Where(AssetBundleResourceManager.Instance.Exists)) yield return Bundles.OpenAndWait(name);
        // Set only at the end, so a second run that starts meanwhile also waits for the bundles
        // instead of returning too early.
        loaded = true;
    }

    public override void Unload()
    {
        base.Unload();
        // Without this the next `PreLoad` would return at once and leave the bundles closed.
        loaded = false;
    }

    public void LoadSkyboxMaterial(int number, Action<Material?> callback) => Bundles.TryLoad(package, $"skybox_{number:D3}_mat", callback);

    public void LoadAccessoryIcon(Accessory accessory, Action<Sprite?> callback) => LoadSprite(accessoryIconImageSpriteCache, $"accessories_icon_{accessory.IconId:D3}", callback);

    /// <summary>The big picture and, for most skills, a small one on its corner.</summary>
    public void LoadSkillIcon(FixedSkill skill, Weapon weapon, Action<Sprite?, Option<Sprite?>> callback)
    {
        // The main ability alone decides the big picture; a second ability can only add the small
        // one.
        var info = skillIconInfo.Of(skill.MainAbility.AbilityType);
        var target = GetTargetName(skill.MainAbility.TargetType);
        // The power is worked out for weapon skills only, so a common skill may have a cut-scene
        // type that `GetPowerName` refuses. Weapon category 3 with `AttackB` on a whole team gives
        // `weapon_003_weapon02_all`.
        var name = MainSkillAbilityIconInfo.GetType(info.type) switch
        {
            MainSkillAbilityIconInfo.Type.Weapon => $"weapon_{(int)weapon.CategoryEnum:D3}_weapon{GetPowerName(skill.CutSceneType)}{target}",
            MainSkillAbilityIconInfo.Type.Common => $"common_{info.baseIcon}{target}",
            _ => throw new InvalidOperationException("unsupported ability type."),
        };
        LoadSkillSprite("skills_icons_base_" + name, picture =>
        {
            // The main ability's own small icon goes before that of the second ability. With
            // neither, the callback gets None; a small picture that should exist but isn't found
            // gives Some with null, so the two cases can be told apart.
            if (!string.IsNullOrEmpty(info.subIcon)) LoadSub(info.subIcon, sub => callback(picture, Option.Some(sub)));
            else if (skill.Abilities.Count < 2) callback(picture, new None<Sprite?>());
            else LoadSub(skillIconInfo.SubOf(skill.Abilities[1].AbilityType).icon, sub => callback(picture, Option.Some(sub)));
        });
    }

    public void LoadBuffIcon(SkillAbilities.Buffs.Type buffType, Action<Sprite?> callback) => LoadSub(skillIconInfo.Of(buffType).icon, callback);
    public void LoadDebuffIcon(SkillAbilities.Debuffs.Type debuffType, Action<Sprite?> callback) => LoadSub(skillIconInfo.Of(debuffType).icon, callback);

    public void LoadToleranceIcon(SkillAbilities.Abilities.Type abilityType, Action<Sprite?> callback)
    {
        // Accepts debuffs and these two attacks; other types are refused before anything is
        // loaded.
        if (!SkillAbilities.IsDebuff(abilityType) && abilityType is not (SkillAbilities.Abilities.Type.ArmorPiercingAttack or SkillAbilities.Abilities.Type.AbsorptionAttack))
            throw new InvalidOperationException("unsupported tolerance ability." + abilityType);
        LoadSub(skillIconInfo.SubOf(abilityType).icon, callback);
    }

    /// <summary>One picture for each of the skill's one to three abilities.</summary>
    public void LoadLeaderSkillIcon(PassiveSkill passiveSkill, Action<Sprite?, Option<Sprite?>, Option<Sprite?>> callback)
    {
        var abilities = passiveSkill.Abilities;
        // The callback has three places, of which the first is always filled, so other counts
        // can't be shown.
        if (abilities.Count is < 1 or > 3) throw new InvalidOperationException("unsupported passiveSkill ability count.");
        var icons = new Option<Sprite?>[] { new None<Sprite?>(), new None<Sprite?>(), new None<Sprite?>() };
        Next(0);

        // Loads the icons one by one and calls back after the last. With two abilities it runs for
        // 0, 1 and 2, and the third place stays None.
        void Next(int index)
        {
            if (index == abilities.Count) callback(icons[0].Get(), icons[1], icons[2]);
            else LoadSkillSprite("leaderskills_icons_" + GetLeaderSkillName(abilities[index].AbilityType), icon =>
            {
                icons[index] = Option.Some(icon);
                Next(index + 1);
            });
        }
    }

    /// <summary>
    /// Black stands for a picture that isn't to be coloured by element.
    /// </summary>
    public Color GetSkillIconColor(FixedSkill skill, Elements.Type type) => skillIconInfo.Of(skill.MainAbility.AbilityType).coloring ? GetColor(type) : Color.Black;

    /// <summary>
    /// A passive skill without an element gets the grey of `None`.
    /// </summary>
    public Color GetLeaderSkillIconColor(PassiveSkill passiveSkill) => GetColor(passiveSkill.FirstElementType.GetOrElse(Elements.Type.None));

    static Color GetColor(Elements.Type type) => type switch
    {
        Elements.Type.Fire => new(1, 0.4f, 0.4f),
        Elements.Type.Water => new(0.12f, 0.73f, 0.96f),
        Elements.Type.Air => new(0.03f, 0.86f, 0.27f),
        Elements.Type.Light => new(0.96f, 0.76f, 0.14f),
        Elements.Type.Dark => new(0.8f, 0.26f, 1),
        Elements.Type.None => new(0.64f, 0.64f, 0.64f),
        _ => throw new InvalidOperationException("unsupported element type."),
    };

    /// <summary>
    /// Attacks on one and on all share a number, since `GetTargetName` adds the difference as
    /// `_all`.
    /// </summary>
    static string GetPowerName(Skills.Cutscenes.Type type) => type switch
    {
        Skills.Cutscenes.Type.AttackA or Skills.Cutscenes.Type.AttackAllA => "01",
        Skills.Cutscenes.Type.AttackB or Skills.Cutscenes.Type.AttackAllB => "02",
        Skills.Cutscenes.Type.AttackC or Skills.Cutscenes.Type.AttackAllC => "03",
        Skills.Cutscenes.Type.SpecialAttack => "04",
        _ => throw new InvalidOperationException("unsupported CutScene type. "),
    };

    static string GetTargetName(SkillAbilities.Targets.Type type) => type switch
    {
        SkillAbilities.Targets.Type.SelfTeamMember or SkillAbilities.Targets.Type.RivalTeamMember or SkillAbilities.Targets.Type.Self => "",
        SkillAbilities.Targets.Type.SelfTeam or SkillAbilities.Targets.Type.RivalTeam => "_all",
        _ => throw new InvalidOperationException("unsupported Target type."),
    };

    /// <summary>
    /// The ranges rely on the order of the enum: a type placed between the fire and dark entries
    /// would silently take their icon. `and` binds tighter than `or`, so the plain type stands
    /// beside the range.
    /// </summary>
    static string GetLeaderSkillName(PassiveSkills.Abilities.Type type) => type switch
    {
        PassiveSkills.Abilities.Type.HpUp => "01",
        PassiveSkills.Abilities.Type.AtkUp or >= PassiveSkills.Abilities.Type.FireAtkUp and <= PassiveSkills.Abilities.Type.DarkAtkUp => "02",
        PassiveSkills.Abilities.Type.DefUp or >= PassiveSkills.Abilities.Type.FireDefUp and <= PassiveSkills.Abilities.Type.DarkDefUp => "03",
        PassiveSkills.Abilities.Type.MemorialBurstGaugeBonus => "04",
        PassiveSkills.Abilities.Type.ToleranceParalysis => "05",
        PassiveSkills.Abilities.Type.ToleranceSleep => "06",
        PassiveSkills.Abilities.Type.ToleranceSealed => "07",
        PassiveSkills.Abilities.Type.TolerancePoison => "08",
        PassiveSkills.Abilities.Type.DropBonus => "09",
        PassiveSkills.Abilities.Type.GoldBonus => "10",
        _ => throw new InvalidOperationException("unsupported passiveSkill ability type."),
    };

    void LoadSub(string icon, Action<Sprite?> callback) => LoadSkillSprite("skills_icons_sub_" + icon, callback);
    void LoadSkillSprite(string name, Action<Sprite?> callback) => LoadSprite(skillIconImageSpriteCache, name, callback);

    /// <summary>
    /// The asset's name is also the key, so a cached picture comes back without touching the
    /// bundle.
    /// </summary>
    void LoadSprite(AssetCache<Sprite?> cache, string name, Action<Sprite?> callback) => cache.Get(name, callback, use => Bundles.TryLoad(package, name, use));
}
