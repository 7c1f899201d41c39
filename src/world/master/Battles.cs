/*
 * Builds one StageBattle for each stage found in StageEnemy, joining its lines to monster kinds,
 * habits, boss rows and skills. All is lazy, so tables are read and battles made only while the
 * caller enumerates it. Within a stage it takes the waves in ascending order, and its nested Make
 * turns each table line into a finished enemy. SkillBook keeps the skill tables in dictionaries
 * and gives Make each skill with the values of the level asked for.
 */
namespace Tessin.World;

/// <summary>Makes the enemies of every stage from the kinds of monsters and what a designer set into the stage.</summary>
static class Battles
{
    /// <summary>A kind of enemy at level 1.</summary>
    sealed class Monster
    {
        public long Id { get; set; }
        public string Name { get; set; } = "";
        public long ModelId { get; set; }
        public string ModelSize { get; set; } = "";
        public int Hp { get; set; }
        public int Atk { get; set; }
        public int Def { get; set; }
        public int Spd { get; set; }
        public int Luk { get; set; }
        public List<long> Skills { get; set; } = [];
        public string TargetAIPattern { get; set; } = "";
        /// <summary>
        /// Names a group of MonsterHabit rows, whose actions are taken over in table order; a name
        /// without rows gives no actions.
        /// </summary>
        public string Habits { get; set; } = "";
    }

    sealed class Habit
    {
        public string Habits { get; set; } = "";
        public MonsterStrategyAction Action { get; set; } = new();
    }

    sealed class Enemy
    {
        public long QuestStageId { get; set; }
        public int WaveNo { get; set; }
        public int Position { get; set; }
        public long MonsterId { get; set; }
        public string Element { get; set; } = "";
        public long MaterialId { get; set; }
        public int Level { get; set; }
        /// <summary>
        /// Null when the cell is empty, and the size of the monster's kind then counts.
        /// </summary>
        public string? ModelSize { get; set; }
        /// <summary>Multiplies the health.</summary>
        public double? Might { get; set; }
        public bool IsBoss { get; set; }
        /// <summary>
        /// Stays null when all of its cells are empty, and the enemy then adds no StageDrop.
        /// </summary>
        public DropItem? Drop { get; set; }
        public int DropRate { get; set; }
    }

    public static IEnumerable<StageBattle> All()
    {
        var monsters = MasterSteps.Rows<Monster>().ToDictionary(m => m.Id);
        var habits = MasterSteps.Rows<Habit>("MonsterHabit").ToLookup(h => h.Habits, h => h.Action);
        var bosses = MasterSteps.Rows<QuestStageBoss>().ToDictionary(b => b.QuestStageId);
        var skills = new SkillBook();
        // Counts on through all stages, so an enemy added early in the table shifts the ids of
        // those after it.
        long id = 0;
        foreach (var stage in MasterSteps.Rows<Enemy>("StageEnemy").GroupBy(e => e.QuestStageId))
        {
            var battle = new StageBattle { QuestStageId = stage.Key };
            foreach (var group in stage.GroupBy(e => e.WaveNo).OrderBy(w => w.Key))
            {
                var enemies = group.OrderBy(e => e.Position).ToList();
                // Counts from 1 in the sorted list, whatever Position says: a boss in third place
                // gives 3, and no boss gives 0, since FindIndex returns -1.
                var boss = enemies.FindIndex(e => e.IsBoss) + 1;
                battle.Waves.Add(new()
                {
                    WaveNo = group.Key, BossNo = boss, BossBgmKey = boss > 0 ? "TESSIN_BGM07" : null,
                    Monsters = [.. enemies.Select(Make)], Formation = string.Concat(enemies.Select(e => e.ModelSize ?? monsters[e.MonsterId].ModelSize)),
                });
                battle.Drops.AddRange(enemies.Where(e => e.Drop != null).Select(e => new StageDrop { WaveNo = e.WaveNo, Position = e.Position, Rate = e.DropRate, Drop = e.Drop! }));
            }
            yield return battle;

            FixedMonster Make(Enemy enemy)
            {
                var kind = monsters[enemy.MonsterId];
                // Level 1 keeps the kind's own values. At level 26, 25 steps turn 100 health into
                // 400 (600 with a Might of 1.5), 100 attack into 237, as the cast cuts off the
                // half, and 100 defence into 225.
                var steps = enemy.Level - 1;
                var known = enemy.IsBoss ? bosses.GetValueOrDefault(stage.Key) : null;
                // Skills rise by whole fifteens of the enemy's level: 14 gives skill level 1, 15
                // gives 2, and from 60 on it stays at 5.
                return new()
                {
                    Id = ++id, MonsterId = kind.Id, Name = known?.Name ?? kind.Name, Element = enemy.Element, Level = enemy.Level,
                    DefaultHp = (int)(kind.Hp * (1 + 0.12 * steps) * (enemy.Might ?? 1)), DefaultAtk = (int)(kind.Atk * (1 + 0.055 * steps)), DefaultDef = (int)(kind.Def * (1 + 0.05 * steps)),
                    DefaultSpd = kind.Spd, DefaultLuk = kind.Luk, Tolerances = known?.Tolerances,
                    FixedSkills = [.. kind.Skills.Select(s => skills.At(s, Math.Min(5, 1 + enemy.Level / 15)))],
                    ModelId = kind.ModelId, MaterialId = enemy.MaterialId, ModelSize = enemy.ModelSize ?? kind.ModelSize,
                    TargetAIPattern = kind.TargetAIPattern, StrategyActions = [.. habits[kind.Habits]],
                };
            }
        }
    }
}

/// <summary>Skills with the values of a level, straight from the tables.</summary>
sealed class SkillBook
{
    readonly Dictionary<long, Skill> skills = MasterSteps.Rows<Skill>().ToDictionary(s => s.Id);
    readonly Dictionary<(long, int), SkillLevel> levels = MasterSteps.Rows<SkillLevel>().ToDictionary(l => (l.SkillId, l.Level));
    readonly Dictionary<long, SkillAbility> abilities = MasterSteps.Rows<SkillAbility>().ToDictionary(a => a.Id);

    public FixedSkill At(long id, int level)
    {
        var skill = skills[id];
        // Throws when SkillLevel has no row for this pair, so a monster's skills need rows for
        // every level that its enemies reach.
        var values = levels[(id, level)];
        // Ability ids of 0 are left out before counting: 5, 0, 7 become abilities 0 and 1.
        return new()
        {
            Id = id, Name = skill.Name, Description = skill.Description, Weight = skill.Weight, Level = level, Recast = values.Recast, CutScene = skill.CutScene,
            Abilities = [.. new[] { skill.SkillAbilityId1, skill.SkillAbilityId2, skill.SkillAbilityId3 }.Where(a => a > 0).Select((a, i) => new FixedSkillAbility(abilities[a], values, i))],
        };
    }
}
