/*
 * Checks that the bundles hold what battles, and heroines outside of stories, load by name. Fights
 * derives names from cards, skills, singers and the monsters of each wave, so a new row there
 * brings its own demands, while the common effects and sounds are listed by hand. Manners takes
 * one heroine's id and reads from the growth tree how many touch documents she needs. Both only
 * read the rows and pass each name to NeedAsset.
 */
namespace Tessin.World;

/// <summary>What fights ask for by name: films, effects, voices.</summary>
sealed partial class WorldCheck
{
    /// <summary>Numbers that fly up, hits by their kind, states that last, and the light over whoever is helped or hindered.</summary>
    static readonly string[] effects =
    [
        "DamageAttack", "DamageGuard", "DamageResist", "DamageRecoverHp", "DamagePoisonDamage",
        "HitAttackEven", "HitCriticalAttackEven", "HitAttackAdvantage", "HitCriticalAttackAdvantage", "HitAbsorption", "HitRecoverHp", "HitBuff", "HitDebuff",
        "HitCancellation", "HitGuard", "HitRevive",
        "BadStatusParalysis", "BadStatusSleep", "BadStatusSealed", "BadStatusPoison",
        "IgnitionRecoveryA", "IgnitionRecoveryB", "IgnitionBuffA", "IgnitionBuffB", "IgnitionDebuffA", "IgnitionDebuffB",
    ];

    void Fights()
    {
        foreach (var film in new[] { "WaveStartCutscene", "LoserCutscene", "MemorialBurst" }) NeedAsset("common/effects/0001", film);
        foreach (var effect in effects) NeedAsset("common/effects/0002", effect);
        // Each sound finds its bundle through SoundSteps.EffectBundle, so a change of that
        // grouping is followed here by itself.
        foreach (var sound in new[] { "SE_battle006", "SE_battle096", "SE_battle098", "ME_scene001", "ME_scene002", "ME_scene003", "ME_scene004" }) NeedAsset(SoundSteps.EffectBundle(sound), sound);

        var skills = world.Rows<Skill>().ToDictionary(s => s.Id);
        foreach (var heroine in heroines)
        {
            var own = cards.Where(c => c.CharacterId == heroine.Id).ToList();
            // A skill id without a row is left out, since looking it up in the dictionary would
            // throw.
            var films = own.SelectMany(c => new[] { c.SkillId1, c.SkillId2, c.SkillId3 }).Where(skills.ContainsKey).Select(id => skills[id].CutScene);
            foreach (var film in films.Concat(["Guard", "MemorialBurst", "BattleStart", "AppealWinner"]).Distinct()) NeedAsset(StorySteps.HeroineBundle(heroine.Id), film);
            // The card's own call goes with its great skill.
            foreach (var card in own.Where(c => new[] { c.SkillId1, c.SkillId2, c.SkillId3 }.Any(id => skills.TryGetValue(id, out var skill) && skill.CutScene.StartsWith("Special"))))
                NeedAsset($"personal/character_cards/{card.Id:D10}", $"BSA_{card.Id}");
        }
        foreach (var speaker in Singers.All)
            foreach (var (clip, _, _) in Singers.Calls(speaker)) NeedAsset(SoundSteps.VoiceBundle(speaker, clip), clip);

        // BossNo counts from 1 and i from 0: a BossNo of 2 marks the second monster, and 0 marks
        // none.
        var enemies = world.Rows<StageBattle>().SelectMany(b => b.Waves).SelectMany(w => w.Monsters.Select((monster, i) => (monster, isBoss: w.BossNo == i + 1)));
        foreach (var (monster, isBoss) in enemies)
        {
            var films = monster.FixedSkills.Select(s => s.CutScene).ToList();
            if (monster.StrategyActions.Exists(a => a.ActionKind == "Defense")) films.Add("Guard");
            if (isBoss) films.Add("BattleStart");
            foreach (var film in films) NeedAsset($"personal/monster_parts/{monster.ModelId:D10}", film);
        }
    }

    /// <summary>What heroines say and do outside of stories.</summary>
    void Manners(long heroine)
    {
        var own = StorySteps.HeroineBundle(heroine);
        string[] documents = ["character_profile", "character_reaction", $"scenario_{heroine:D4}_attention", $"scenario_{heroine:D4}_wait",
            $"scenario_{heroine:D4}_loitering", .. Enumerable.Range(1, 4).Select(i => $"cloth_reaction_body_{i}")];
        // One touch is there without any cell, and the highest Touch value is added to it: values
        // 1, 2 and 3 give 4. With no such cell DefaultIfEmpty supplies a 0, because Max would
        // throw on an empty sequence, and 1 remains.
        var touches = 1 + world.Rows<GrowthTreeCell>().Where(c => c.GrowthKind == nameof(GrowthTreeCells.GrowthKind.Type.Touch)).Select(c => c.GrowthKindValue).DefaultIfEmpty().Max();
        foreach (var document in documents.Concat(Enumerable.Range(1, touches).SelectMany(i => new[] { $"communication_camera_{i}", $"communication_touch_{i}" })))
            NeedAsset(own, document);
    }
}
