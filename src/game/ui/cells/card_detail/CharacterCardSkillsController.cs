/*
 * Connects a card's leader skill and its three skill icons to one shared description and level
 * list. Drive creates the controller from the page's parts, then SetSkill fills the icons, adds
 * the tap handlers and selects the first skill. A selection clears all marks, marks the chosen
 * icon and goes through Describe, which also resets the level list. Only the three ordinary skills
 * then add level lines.
 */
using Engine;

namespace Tessin;

/// <summary>A card's skills, and what is to be said about the chosen one.</summary>
public sealed class CharacterCardSkillsController : VeskaBehaviour
{
    internal Label skillName = null!, recastTurn = null!, skillDescription = null!;
    internal LeaderSkillIconCellController leaderSkillCellController = null!;
    internal SkillIconCellController skill1CellController = null!, skill2CellController = null!, skill3CellController = null!;
    internal SkillLevelInfoListController skillLevelInfoListController = null!;
    internal Color elementColor;

    public void SetSkill(UserCharacterCard userCharacterCard)
    {
        leaderSkillCellController.SetLeaderSkill(userCharacterCard.LeaderPassiveSkill);
        // Handlers are added here and not taken off again, so SetSkill is meant for one call per
        // controller.
        leaderSkillCellController.onTap.Add(OnLeaderSkillSelected);
        skill1CellController.SetSkill(userCharacterCard, userCharacterCard.FixedSkill1);
        skill2CellController.SetSkill(userCharacterCard, userCharacterCard.FixedSkill2);
        skill3CellController.SetSkill(userCharacterCard, userCharacterCard.FixedSkill3);
        foreach (var cell in Cells)
        {
            cell.ShowLevelText = true;
            cell.onTap.Add(OnSkillSelected);
        }
        // The selection reads FixedSkill from the cell, so it has to come after the cells have
        // been filled.
        OnSkillSelected(skill1CellController);
    }

    SkillIconCellController[] Cells => [skill1CellController, skill2CellController, skill3CellController];

    public void AllSkillIconNotSelected()
    {
        leaderSkillCellController.SetSelected(false);
        foreach (var cell in Cells) cell.SetSelected(false);
    }

    public void OnSkillSelected(SkillIconCellController skillIconCellController)
    {
        AllSkillIconNotSelected();
        skillIconCellController.SetSelected(true);
        // A cell without a skill still gets its mark, but the texts and the level list stay as
        // they were.
        if (skillIconCellController.FixedSkill is not { } skill) return;
        Describe(skill.Name, skill.Recast, skill.Description);
        // Level 1 gets no line. The last argument tells whether the player's skill has reached the
        // level: at skill level 3, levels 2 and 3 pass true and level 4 passes false.
        foreach (var level in ApplicationComponentManager.Get<Skills>().FindById(skill.Id).GetOrException().Levels)
            if (level.Level >= 2) skillLevelInfoListController.SetSkillLevelInfo(level.Level, elementColor, level.Description, skill.Level >= level.Level);
    }

    public void OnLeaderSkillSelected(LeaderSkillIconCellController skillIconCellController)
    {
        AllSkillIconNotSelected();
        skillIconCellController.SetSelected(true);
        // The leader skill passes 0 as its recast, which reads "0ターン", and adds no level lines, so
        // the list stays as Reset leaves it.
        if (skillIconCellController.PassiveSkill is { } skill) Describe(skill.Name, 0, skill.Description);
    }

    void Describe(string name, int recast, string description)
    {
        (skillName.Text, recastTurn.Text, skillDescription.Text) = (name, $"{recast}ターン", description);
        // Part of every description, so that lines of the former skill don't mix with the next.
        // Level lines must therefore be added after Describe.
        skillLevelInfoListController.Reset();
    }

    /// <summary>Lets it drive the lower part of a card's page.</summary>
    public static CharacterCardSkillsController Drive(CardDetailParts page, Elements.Type element)
    {
        var skills = page.Root.SceneObject.AddComponent<CharacterCardSkillsController>();
        skills.skillName = page.SkillName;
        skills.recastTurn = page.RecastTurn;
        skills.skillDescription = page.SkillDescription;
        skills.elementColor = ElementTone.Of(element).Label;
        skills.leaderSkillCellController = LeaderSkillIconCellController.Drive(page.Leader);
        // The page has to supply at least three skill parts; their order decides which fixed skill
        // each one shows.
        skills.skill1CellController = SkillIconCellController.Drive(page.Skills[0]);
        skills.skill2CellController = SkillIconCellController.Drive(page.Skills[1]);
        skills.skill3CellController = SkillIconCellController.Drive(page.Skills[2]);
        skills.skillLevelInfoListController = page.Levels.Content.SceneObject.AddComponent<SkillLevelInfoListController>();
        return skills;
    }
}
