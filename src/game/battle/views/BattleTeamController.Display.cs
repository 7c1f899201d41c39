/*
 * Switches what is seen of a side: its models, target marks, gauges, effects and poses. Nearly
 * every method walks the views that Initialize has set up, either all of them or only the living
 * or the fallen, and passes the call on to each. Who is alive is asked anew at each call, so a
 * member who falls changes groups at once.
 */
namespace Tessin;

// What is seen of the whole side.
public abstract partial class BattleTeamController
{
    // Each of these answers the views that it changed, so that the same ones can be put back.

    public List<BattleCharacterController> ShowAllCharacters() => SetVisibility(true, static _ => true);
    public List<BattleCharacterController> HideAllCharacters() => SetVisibility(false, static _ => true);
    /// <summary>
    /// Shown are only those whose scene object is active; the views not named stay as they are.
    /// With A visible and B hidden, naming both answers just B.
    /// </summary>
    public List<BattleCharacterController> ShowCharacters(IReadOnlyCollection<BattleCharacterController> characters) =>
        SetVisibility(true, view => view.SceneObject.Active && characters.Contains(view));
    /// <summary>
    /// "Ignore" turns the list round: the views named are left alone and the others are shown.
    /// </summary>
    public List<BattleCharacterController> ShowIgnoreCharacters(IReadOnlyCollection<BattleCharacterController> characters) =>
        SetVisibility(true, view => view.SceneObject.Active && !characters.Contains(view));
    /// <summary>
    /// The usual way to leave a few on stage. Giving the answer to ShowCharacters later brings back
    /// just those hidden here, and nobody who was hidden before.
    /// </summary>
    public List<BattleCharacterController> HideIgnoreCharacters(IReadOnlyCollection<BattleCharacterController> characters) =>
        SetVisibility(false, view => view.SceneObject.Active && !characters.Contains(view));

    List<BattleCharacterController> SetVisibility(bool visibility, Predicate<BattleCharacterController> meant)
    {
        // Views that already have the wanted visibility are left out, which is what makes the
        // answer fit for undoing the change.
        var changed = characterControllers.FindAll(view => view.Visibility != visibility && meant(view));
        foreach (var view in changed) view.SetVisibility(visibility);
        return changed;
    }

    public void ShowAliveMemberTargetMark(SkillAbilities.Abilities.Type abilityType, Elements.Type type, bool withCircle)
    {
        foreach (var view in AliveCharacterControllers) view.ShowTargetMark(abilityType, type, withCircle);
    }

    public void ShowNotAliveMemberTargetMark(SkillAbilities.Abilities.Type abilityType, Elements.Type type, bool withCircle)
    {
        foreach (var view in NotAliveCharacterControllers) view.ShowTargetMark(abilityType, type, withCircle);
    }

    public void HideMemberTargetMark()
    {
        // Goes over all views, not just the living, since a member may have fallen or risen after
        // the mark was put up.
        foreach (var view in characterControllers) view.HideTargetMark();
    }

    /// <summary>One mark under the whole side.</summary>
    public void SetTargetMark(bool active)
    {
        if (!active)
        {
            // Forgotten as well as destroyed, because the next call with true makes a new mark
            // only when none is held. Repeated calls with true therefore never stack marks. It
            // hangs below the formation, so Initialize has to come first.
            if (targetMarkInstance != null) targetMarkInstance.Destroy();
            targetMarkInstance = null;
        }
        else if (targetMarkInstance == null) targetMarkInstance = targetMarkTemplate.Instantiate(Formation.Transform);
    }

    public void StatusUIFadeIn()
    {
        foreach (var view in AliveCharacterControllers)
            if (view.StatusUI is { Visibility: false } gauge) gauge.FadeIn();
    }

    public void StatusUIFadeOutNow()
    {
        // The fallen are included here, unlike in StatusUIFadeIn, so no gauge is left over.
        foreach (var view in characterControllers) view.StatusUI?.FadeOutNow();
    }

    public void UpdateStatusUI()
    {
        // Gauges of the fallen aren't touched and keep what they showed last.
        foreach (var view in AliveCharacterControllers)
        {
            view.StatusUI?.UpdateContinuingSkillIcons();
            view.StatusUI?.UpdateCurrentLifePoint();
        }
    }

    public void UpdateBadStatusEffect()
    {
        foreach (var view in AliveCharacterControllers) view.BadStatusEffect?.UpdateCurrent();
    }

    public void ApplyIdleMotion()
    {
        foreach (var view in AliveCharacterControllers) view.ApplyIdleMotion();
    }

    public void ToTerminated()
    {
        foreach (var view in NotAliveCharacterControllers) view.ToTerminated();
    }

    public void LookAtDefault()
    {
        foreach (var view in characterControllers) view.LookAtDefault();
    }
}
