/*
 * Carries the tutorial's wish for a prologue into the ordinary quest path. Awake takes the wish
 * from Memory, StoryScene's states ask whether there is one, and SetPrologueQuestStage saves the
 * matching stage where the quest's steps expect it.
 */
using Engine;
using PrologueStory = Tessin.UserTutorialStatuses.PrologueStory;

namespace Tessin;

/// <summary>Turns the prologue that the tutorial asks for into a quest's stage.</summary>
public sealed class TutorialQuestStoryStateController : VeskaBehaviour
{
    QuestStages questStages = null!;

    [Unsaved] public Option<PrologueStory.Type> PrologueStoryType { get; private set; } = new None<PrologueStory.Type>();

    protected override void Awake()
    {
        questStages = ApplicationComponentManager.Get<QuestStages>();
        // Kept for the scene's whole life, because it is asked for before the story and again
        // after it.
        PrologueStoryType = Memory.PopLoad<PrologueStory.Type>(Keys.Story.TUTORIAL_PROLOGUE_STORY);
    }

    public bool GetIsTutorialPrologueStory() => PrologueStoryType.IsDefined;
    /// <summary>
    /// StoryScene asks this only in states reached when a prologue is defined, so First is merely
    /// the fallback.
    /// </summary>
    public PrologueStory.Type GetPrologueStoryType() => PrologueStoryType.GetOrElse(PrologueStory.Type.First);

    /// <summary>
    /// Has to run before the stage's script is loaded. It throws when the prologue's stage is not
    /// among the quest stages.
    /// </summary>
    public void SetPrologueQuestStage() =>
        Memory.Save(Keys.Story.QUEST_STAGE, questStages.FindById(PrologueStory.GetPrologueStoryStageId(GetPrologueStoryType())).GetOrException());
}
