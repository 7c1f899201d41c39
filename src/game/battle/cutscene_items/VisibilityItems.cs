/*
 * Hides or shows fighters during the cutscenes of skills and teams. When an item fires, its
 * category picks the group; the team controllers change it and return a list, which goes into
 * characters, while a single fighter goes through Change. Undo walks through that list and sets
 * the visibility that the subclass passes: true after hiding, false after showing. Hiding items
 * undo on reverse, and on stop if their mode is Revert; showing items undo on reverse.
 */
using Engine;

namespace Tessin;

/// <summary>Hides or shows some of the fighters. It remembers whom it changed and undoes exactly that.</summary>
public abstract class VisibilityItem : TimelineItem
{
    /// <summary>
    /// Whom Undo will change back. Empty until the item fires, and again after Undo.
    /// </summary>
    private protected List<BattleCharacterController> characters = [];

    private protected void Undo(bool visibility)
    {
        foreach (var character in characters)
            if (character != null) character.SetVisibility(visibility);
        // Emptied so that a reverse after a stop doesn't set the same fighters a second time.
        characters = [];
    }

    private protected void Change(BattleCharacterController character, bool visibility)
    {
        // Somebody already in the wanted state isn't recorded. If the star was hidden before a
        // hiding item fires, Undo(true) therefore doesn't make her appear.
        if (!character.SceneObject.Active || character.Visibility == visibility) return;
        character.SetVisibility(visibility);
        characters = [character];
    }
}

public abstract class HidingItem : VisibilityItem
{
    public RevertMode RuntimeRevertMode { get; set; }

    protected override void OnReverse(Transform? actor) => Undo(true);

    protected override void OnStop(Transform? actor)
    {
        // In other modes the fighters stay hidden after the stop, and the list is kept, so a later
        // reverse can still show them.
        if (RuntimeRevertMode == RevertMode.Revert) Undo(true);
    }
}

/// <summary>Whom a skill concerns: its user, then those whom it reaches.</summary>
static class SkillCast
{
    /// <summary>
    /// Doubles aren't removed: a user who is also among the receivers is in the list twice.
    /// </summary>
    public static List<BattleCharacterController> Related(this BattleSkillCutscenePlayer player) => [player.skillUser, .. player.skillReceivers];

    /// <summary>
    /// Self and rival are seen from the skill's user, whichever side that fighter is on.
    /// </summary>
    public static BattleTeamController SelfTeam(this BattleSkillCutscenePlayer player) => player.teamsController.GetTeamController(player.skillUser.Member);
    public static BattleTeamController RivalTeam(this BattleSkillCutscenePlayer player) => player.teamsController.GetRivalTeamController(player.skillUser.Member);
}

public sealed class SkillHideCharactersEvent : HidingItem
{
    public enum Category { Unrelated, RivalTeam, Other, Self, SelfTeam }

    internal BattleSkillCutscenePlayer cutscenePlayer = null!;
    internal Category category;

    protected override void OnFire(Transform? actor)
    {
        var player = cutscenePlayer;
        // Self stands apart because Change fills characters by itself and returns nothing to
        // assign.
        if (category == Category.Self) Change(player.skillUser, false);
        else characters = category switch
        {
            Category.Unrelated => player.teamsController.HideIgnoreCharacters(player.Related()),
            Category.RivalTeam => player.RivalTeam().HideAllCharacters(),
            Category.Other => player.teamsController.HideIgnoreCharacters([player.skillUser]),
            Category.SelfTeam => player.SelfTeam().HideAllCharacters(),
            _ => characters,
        };
    }
}

public sealed class SkillShowCharactersEvent : VisibilityItem
{
    /// <summary>
    /// The numbers don't match those of SkillHideCharactersEvent: RivalTeam is 3 here and 1 there,
    /// so a stored number can't be carried over from one to the other.
    /// </summary>
    public enum Category { Unrelated = 1, Related, RivalTeam, Other, Self, SelfTeam }

    internal BattleSkillCutscenePlayer cutscenePlayer = null!;
    /// <summary>
    /// Unset it is 0, which is no member here: the switch then keeps characters as it is and nobody
    /// is shown.
    /// </summary>
    internal Category category;

    protected override void OnFire(Transform? actor)
    {
        var player = cutscenePlayer;
        if (category == Category.Self) Change(player.skillUser, true);
        else characters = category switch
        {
            Category.Unrelated => player.teamsController.ShowIgnoreCharacters(player.Related()),
            Category.Related => player.teamsController.ShowCharacters(player.Related()),
            Category.RivalTeam => player.RivalTeam().ShowAllCharacters(),
            Category.Other => player.teamsController.ShowIgnoreCharacters([player.skillUser]),
            Category.SelfTeam => player.SelfTeam().ShowAllCharacters(),
            _ => characters,
        };
    }

    /// <summary>
    /// Hides again those whom this item showed. Neither this class nor VisibilityItem overrides
    /// OnStop to do so.
    /// </summary>
    protected override void OnReverse(Transform? actor) => Undo(false);
}

public sealed class TeamHideCharactersEvent : HidingItem
{
    public enum Category { SelfTeam, RivalTeam, Other, Self, All }

    internal BattleTeamCutscenePlayer cutscenePlayer = null!;
    internal Category category;

    protected override void OnFire(Transform? actor)
    {
        // All three must be set whatever the category, and the star must be there for Self and
        // Other.
        var (star, own, rival) = (cutscenePlayer.starController, cutscenePlayer.selfTeamController, cutscenePlayer.rivalTeamController);
        if (category == Category.Self) Change(star, false);
        else characters = category switch
        {
            Category.SelfTeam => own.HideAllCharacters(),
            Category.RivalTeam => rival.HideAllCharacters(),
            Category.Other => [.. own.HideIgnoreCharacters([star]), .. rival.HideIgnoreCharacters([star])],
            Category.All => [.. own.HideAllCharacters(), .. rival.HideAllCharacters()],
            _ => characters,
        };
    }
}

public sealed class TeamShowCharactersEvent : VisibilityItem
{
    /// <summary>
    /// Starts at 3, so that RivalTeam, Other, Self and SelfTeam have the same numbers as in
    /// SkillShowCharactersEvent. An unset category is 0 and shows nobody.
    /// </summary>
    public enum Category { RivalTeam = 3, Other, Self, SelfTeam, All }

    internal BattleTeamCutscenePlayer cutscenePlayer = null!;
    internal Category category;

    protected override void OnFire(Transform? actor)
    {
        var (star, own, rival) = (cutscenePlayer.starController, cutscenePlayer.selfTeamController, cutscenePlayer.rivalTeamController);
        if (category == Category.Self) Change(star, true);
        else characters = category switch
        {
            Category.SelfTeam => own.ShowAllCharacters(),
            Category.RivalTeam => rival.ShowAllCharacters(),
            Category.Other => [.. own.ShowIgnoreCharacters([star]), .. rival.ShowIgnoreCharacters([star])],
            Category.All => [.. own.ShowAllCharacters(), .. rival.ShowAllCharacters()],
            _ => characters,
        };
    }

    protected override void OnReverse(Transform? actor) => Undo(false);
}
