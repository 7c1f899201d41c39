using Category = Tessin.TeamEditConst.Category;

namespace Tessin;

/// <summary>How far a card can still be raised.</summary>
static class CardGrowth
{
    extension(UserCharacterCard card)
    {
        /// <summary>On a tab of the team's screen.</summary>
        public bool CanGrow(Category category) => category switch
        {
            Category.Strengthen => !card.IsMaxLevel || card.SkillLevelUpPossibleTotal > 0,
            Category.Evolve => card.EvolutionStep < CharacterCard.MaxEvolutionStep,
            Category.Awake => card.AwakeningStep < card.PassiveSkills.Count,
            _ => false,
        };

        /// <summary>So many levels its skills still have before them.</summary>
        public int SkillLevelUpPossibleTotal =>
            Rest(card.Skill1, card.SkillLevel1) + Rest(card.Skill2, card.SkillLevel2) + card.Skill3.Map(skill => Rest(skill, card.SkillLevel3)).GetOrElse(0);
    }

    static int Rest(Skill skill, int level) => Math.Max(0, skill.MaxLevel.Level - level);
}
