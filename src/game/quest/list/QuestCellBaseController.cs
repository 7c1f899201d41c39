/*
 * Fills one list cell with a quest at one level: picture, frame, titles, clear rate, new mark and
 * lock. SetQuest stores the pair, fetches the services and calls Renewal, which runs the single
 * setters; subclasses override Renewal or a setter to change what is shown. Make builds the
 * template that binds the visual parts to the fields, and a tap on the button comes out as onTap
 * with the cell itself.
 */
using Engine;
using Level = Tessin.Quests.Level.Type;

namespace Tessin;

/// <summary>One level of a quest in a list.</summary>
public abstract class QuestCellBaseController : VeskaBehaviour
{
    public readonly GameEvent<QuestCellBaseController> onTap = new();

    internal Button cellButton = null!;
    internal Image cellImage = null!, frameImage = null!, coverImage = null!, lockIcon = null!;
    /// <summary>By level, from the first.</summary>
    internal IReadOnlyList<Sprite> frameImageList = [], coverImageList = [];
    internal Label title = null!, subTitle = null!, clearRateValue = null!;
    internal Slider clearRateGauge = null!;
    internal SceneObject newIconObject = null!;

    /// <summary>
    /// Guards against pictures that arrive late; see SetCellImage.
    /// </summary>
    readonly LastAsked picture;

    private protected QuestStages questStages = null!;
    private protected UserQuestStageProgresses userQuestStageProgresses = null!;
    private protected QuestPermissionService questPermissionService = null!;
    private protected Level questLevel;

    protected QuestCellBaseController() => picture = new(this);

    public Quest quest { get; private set; } = null!;

    /// <summary>
    /// Must come before Renewal or any single setter, since they read the quest, the level and the
    /// services stored here.
    /// </summary>
    public virtual void SetQuest(Quest quest, Level level)
    {
        (this.quest, questLevel) = (quest, level);
        questStages = ApplicationComponentManager.Get<QuestStages>();
        userQuestStageProgresses = ApplicationComponentManager.Get<UserQuestStageProgresses>();
        questPermissionService = ApplicationComponentManager.Get<QuestPermissionService>();
        Renewal();
    }

    public virtual void Renewal()
    {
        SetCellImage();
        SetCellFrame();
        SetTitle();
        SetClearRate();
        SetNewIcon();
        SetLockIcon();
    }

    public void OnTap() => onTap.Invoke(this);

    public virtual void SetCellImage()
    {
        // The sprite comes through a callback, perhaps after the cell has asked for another.
        // isWanted is checked on arrival, and a sprite no longer wanted is dropped.
        var isWanted = picture.Ask();
        QuestButtonImageResourcesManager.Instance.LoadQuestButtonSprite(quest.ButtonImageId, sprite =>
        {
            if (isWanted()) cellImage.Sprite = sprite;
        });
    }

    /// <summary>
    /// Levels count from 1 and the list from 0, so level 1 takes entry 0. Make supplies two
    /// entries, for elementary and advanced; a level without an entry would throw.
    /// </summary>
    public void SetCellFrame() => frameImage.Sprite = frameImageList[(int)questLevel - 1];

    public virtual void SetTitle() => (title.Text, subTitle.Text) = (quest.Title, quest.SubTitle);

    public void SetClearRate()
    {
        // Whole-number division rounds down: 2 of 3 stages give 200 / 3 = 66, so "66%" and a gauge
        // at 0.66. 100% therefore appears only when all are cleared. A level without stages gives
        // 0 instead of a division by zero.
        var count = questStages.CountByQuestIdAndLevel(quest.Id, (int)questLevel);
        var cleared = userQuestStageProgresses.CountByQuestIdAndLevel(quest.Id, (int)questLevel);
        var rate = count == 0 ? 0 : cleared * 100 / count;
        (clearRateValue.Text, clearRateGauge.Value) = ($"{rate}%", rate / 100f);
    }

    /// <summary>
    /// Progress is counted over the whole quest, not this level, so progress at one level also
    /// removes the mark from the other level's cell.
    /// </summary>
    public virtual void SetNewIcon() => newIconObject.Active = HasPermission && userQuestStageProgresses.CountByQuestId(quest.Id) < 1;

    /// <summary>
    /// Lock icon, button and cover change together, so a cell that looks locked can't be tapped.
    /// </summary>
    public void SetLockIcon()
    {
        var isOpen = HasPermission;
        (lockIcon.Enabled, cellButton.Interactable) = (!isOpen, isOpen);
        SetCover(!isOpen);
    }

    public void SetCover(bool enabled) => (coverImage.Enabled, coverImage.Sprite) = (enabled, coverImageList[(int)questLevel - 1]);

    bool HasPermission => questPermissionService.hasPermission(quest, (int)questLevel);

    /// <summary>
    /// The parts all cells share are bound first and more runs last, so a subclass can bind its own
    /// parts or hide and switch off shared ones.
    /// </summary>
    private protected static Template Make<T>(StageKind kind = StageKind.Elementary, Action<T, QuestCellParts>? more = null)
        where T : QuestCellBaseController, new() => Ui.Template<T>(typeof(T).Name, 1016, 318, (cell, ui) =>
    {
        var parts = ui.QuestCell(kind);
        cell.cellButton = parts.Button;
        cell.cellImage = parts.Picture;
        cell.frameImage = parts.Wash;
        cell.coverImage = parts.Cover;
        cell.lockIcon = parts.Lock;
        (cell.frameImageList, cell.coverImageList) = ([Skins.Wash(StageKind.Elementary), Skins.Wash(StageKind.Advanced)], [Skins.Veil(StageKind.Elementary), Skins.Veil(StageKind.Advanced)]);
        cell.title = parts.Title;
        cell.subTitle = parts.Head;
        cell.clearRateValue = parts.Rate;
        cell.clearRateGauge = parts.Gauge;
        cell.newIconObject = parts.New.SceneObject;
        cell.cellButton.Clicked.Wire(cell.OnTap);
        more?.Invoke(cell, parts);
    });
}
