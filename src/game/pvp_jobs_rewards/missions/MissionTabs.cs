/*
 * Switches between mission categories and shows on each tab how many rewards wait there. The list
 * hands its SelectTab to the tabs in Start, so a tap travels from OnTap through onTap back to the
 * list, which moves the highlight and then calls onSelectTab. Whoever listens there reads
 * CurrentTab, which is null until a first tab has been chosen.
 */
using Engine;

namespace Tessin;

/// <summary>One category. Its badge counts what waits to be received.</summary>
public sealed class MissionTabController : VeskaBehaviour
{
    internal MissionSet.Category missionSetCategory;
    internal ButtonTextController tab = null!;
    internal Image badge = null!;

    internal Action<MissionTabController> onTap = _ => { };

    public void SetSelect() => tab.SetHighlight(true);
    public void SetUnSelect() => tab.SetHighlight(false);
    public void OnTap() => onTap(this);

    public void ShowWaiting(int count)
    {
        badge.SceneObject.Active = count > 0;
        badge.Words().Text = $"{count}";
    }
}

public sealed class MissionTabListContoller : VeskaBehaviour
{
    internal MissionTabController[] missionTabControllers = [];
    internal Action onSelectTab = () => { };

    [Unsaved] public MissionTabController CurrentTab { get; private set; } = null!;

    protected override void Start()
    {
        foreach (var tab in missionTabControllers) tab.onTap = SelectTab;
    }

    void SelectTab(MissionTabController chosen)
    {
        // Tapping the open tab again does nothing, so listeners don't rebuild the same page.
        if (chosen == CurrentTab) return;
        CurrentTab = chosen;
        foreach (var tab in missionTabControllers) tab.SetUnSelect();
        chosen.SetSelect();
        onSelectTab();
    }

    public void SelectFirstTab() => SelectTab(missionTabControllers[0]);

    public void ShowWaiting(List<MissionSetInfo> infos)
    {
        // A mission counts if it is cleared but not received; a tab with none gets 0 and hides its
        // badge.
        foreach (var tab in missionTabControllers)
            tab.ShowWaiting(infos.Count(info => info.MissionSet.MissionCategoryType == tab.missionSetCategory && info.UserMissionResult.IsMissionClearAndNotReceived));
    }
}
