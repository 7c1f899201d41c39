/*
 * Defines the kinds of stage cell and the templates they are made from. A cell's Renewal redraws
 * it from its questStage, and the subclasses extend or replace that step: the plain cell adds a
 * frame and the split between story and battle, the event cell adds a rank, and the cell of a past
 * event runs a shorter sequence of its own. MakeStage wires the parts that the story-capable cells
 * share and then lets each subclass adjust the rest.
 */
using Engine;

namespace Tessin;

/// <summary>A battle or a story of a main quest or a labyrinth.</summary>
public class QuestStageCellController : QuestStageCellBaseController
{
    internal Image frameImage = null!;
    /// <summary>By level, from the first.</summary>
    internal IReadOnlyList<Sprite> frameImageList = [];
    internal Label storyTitle = null!;
    /// <summary>What makes a story of it: film over the picture, and a word.</summary>
    internal SceneObject storyCellImage = null!, storyObject = null!;

    public override void Renewal()
    {
        base.Renewal();
        SetCellFrame();
    }

    /// <summary>
    /// Levels count from 1 and the list from 0: level 1 takes sprite 0, level 2 takes sprite 1.
    /// MakeStage supplies two sprites, so a level outside 1 to 2 throws.
    /// </summary>
    public void SetCellFrame() => frameImage.Sprite = frameImageList[questStage.Level - 1];

    public override void SetCellImage()
    {
        base.SetCellImage();
        storyCellImage.Active = storyObject.Active = IsStory;
    }

    /// <summary>
    /// One of the two labels is on at a time, and only that one gets the text; the hidden one keeps
    /// what it had.
    /// </summary>
    public override void SetTitle()
    {
        (storyTitle.SceneObject.Active, battleTitle.SceneObject.Active) = (IsStory, !IsStory);
        (IsStory ? storyTitle : battleTitle).Text = questStage.Title;
    }

    public static readonly Template Template = MakeStage<QuestStageCellController>(), AdvancedTemplate = MakeStage<QuestStageCellController>(StageKind.Advanced);

    private protected static Template MakeStage<T>(StageKind level = StageKind.Elementary, Action<T, StageParts>? more = null)
        where T : QuestStageCellController, new() => Make<T>(level, (cell, parts) =>
    {
        (cell.frameImage, cell.frameImageList) = (parts.Wash, [Skins.Wash(StageKind.Elementary), Skins.Wash(StageKind.Advanced)]);
        (cell.storyTitle, cell.storyCellImage, cell.storyObject) = (parts.StoryTitle, parts.Film.SceneObject, parts.Story.SceneObject);
        // Runs last, so a subclass can rely on the shared fields being wired and can override what
        // was set for them.
        more?.Invoke(cell, parts);
    });
}

public sealed class QuestStageDayOfWeekCellController : QuestStageCellBaseController
{
    public static readonly Template Template = Make<QuestStageDayOfWeekCellController>();
}

/// <summary>Of an event: it shows the player's best rank.</summary>
public sealed class QuestStageEventCellController : QuestStageCellController
{
    internal QuestStageCompleteRankIconController rankIcon = null!;

    public override void Renewal()
    {
        base.Renewal();
        // Clears the icon of an earlier Renewal first, so that redrawing doesn't pile up icons. A
        // stage without a recorded rank is left with none.
        rankIcon.DestroyChilds();
        userQuestStageProgresses.FindByQuestStageId(questStage.Id).Filter(progress => !progress.HighestCompleteRank.IsNullOrEmpty())
            .Each(progress => rankIcon.SetIcon(progress.HighestCompleteRankType));
    }

    public new static readonly Template Template = MakeStage<QuestStageEventCellController>(more: (cell, parts) => cell.rankIcon = QuestStageCompleteRankIconController.Build(parts.Rank, 84));
}

/// <summary>Of an event that is over. Its battles are, too.</summary>
public sealed class QuestStagePastEventCellController : QuestStageCellController
{
    /// <summary>
    /// Doesn't call base.Renewal but picks its steps one by one. Stories stay tappable, while
    /// battles are disabled and show staminaObject.
    /// </summary>
    public override void Renewal()
    {
        SetCellImage();
        SetCellFrame();
        SetTitle();
        staminaObject.Active = !IsStory;
        cellButton.Interactable = IsStory;
    }

    public new static readonly Template Template = MakeStage<QuestStagePastEventCellController>(more: (cell, parts) =>
    {
        (parts.Cover.Enabled, parts.Lock.Enabled) = (false, false);
        parts.Stamina.Style = Look.Name.In(Palette.Note);
        parts.Stamina.Text = "バトルは終了しました";
        // The cast gives the mixed widgets one element type, so that a single loop can hide them
        // all.
        foreach (var part in (Component[])[parts.New, parts.Reward, parts.Info, .. parts.Elements]) part.Hidden();
    });
}
