/*
 * Turns a tap on the current heroine into an action, and into a change of mood where the action
 * names one. Each tap that passes the checks in OnTouchEvent is counted first; the count then
 * decides between the streak's actions and those for the touched part.
 */
using Engine;
using Parts = Tessin.CharacterTouch.Parts;

namespace Tessin;

/// <summary>Answers taps on the heroine, by the part that was touched, the season, and how often.</summary>
public sealed class TouchEventObserver : HomeEventObserver
{
    CharacterTapCounter tapCounter = null!;

    public override void Initialize(UserCharacter userCharacter, CharacterPhysicalContactPlan plan, int ordinaryTalkLevel, int loginTalkLevel)
    {
        base.Initialize(userCharacter, plan, ordinaryTalkLevel, loginTalkLevel);
        tapCounter = GetComponent<CharacterTapCounter>()!;
        tapCounter.Initialize();
    }

    public void OnTouchEvent(BasicCharacterController controller, Parts.Type parts, CharacterTouch.Actions.Type actionType)
    {
        if (IsPlaying && actionType == CharacterTouch.Actions.Type.Tap && controller.ModelLoadProfile.Is(userCharacter)) OnTap(controller, parts);
    }

    void OnTap(BasicCharacterController controller, Parts.Type parts)
    {
        var taps = tapCounter.CountUp(controller);
        // With a count of 5, the fourth tap still answers by part and the fifth draws from the
        // streak. A count below 1 switches the streak off. A streak that draws nothing doesn't
        // fall back to the part.
        var action = plan.continuityTapReaction is { count: >= 1 } streak && taps >= streak.count ? DrawRandomAction(streak.actions) : DrawTapPartsAction(parts);
        if (action == null) return;
        RaiseCharacterActionEvent(action);
        // Raised last, since the change stops this observer and replaces its plan.
        if (!action.stateChange.IsNullOrEmpty()) RaiseStateChangeEvent(action.stateChange);
    }

    CharacterAction? DrawTapPartsAction(Parts.Type parts)
    {
        var reactions = GetTapPartsReactions(parts);
        // Used only if neither the general list nor an open season has the part.
        if (reactions.Count == 0) reactions = GetTapPartsReactions(Parts.Type.Any);
        return DrawRandomAction([.. reactions.SelectMany(r => r.actions)]);
    }

    /// <summary>Those of the season come in addition.</summary>
    List<TapPartsReaction> GetTapPartsReactions(Parts.Type parts)
    {
        var now = Clock.Local;
        // Each list gives at most its first match, so two open seasons yield up to three
        // reactions, whose actions share one draw.
        return [.. plan.seasonTapReactions.Where(s => s.IsOpen(now)).Select(s => s.tapReactions).Prepend(plan.tapReactions)
            .Select(list => list.Find(r => r.Parts == parts)).OfType<TapPartsReaction>()];
    }
}
