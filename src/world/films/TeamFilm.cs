using Engine;

namespace Tessin.World;

/// <summary>A film of a whole team and its star: a beginning or an end.</summary>
sealed class TeamFilm : Film
{
    const int most = 4;

    readonly BattleTeamCutscenePlayer player;

    public TeamFilm(SceneObject root, float seconds) : base(root, seconds)
    {
        player = root.AddComponent<BattleTeamCutscenePlayer>();
        player.starTrackGroupSet = Pair("Star", out var star, out var model);
        (Star, StarModel) = (star, model);
        for (var i = 0; i < most; i++)
        {
            player.selfMembersTrackGroupSets.Add(Pair($"Self{i + 1}", out _, out var friend));
            player.rivalMembersTrackGroupSets.Add(Pair($"Rival{i + 1}", out _, out var rival));
            Friends.Add(friend);
            Rivals.Add(rival);
        }
    }

    public Lane Star { get; }
    public Lane StarModel { get; }

    /// <summary>The models of all members; the star is among her friends.</summary>
    public List<Lane> Friends { get; } = [];
    public List<Lane> Rivals { get; } = [];

    /// <summary>Whether the last picture stays when the film is over.</summary>
    public bool Stays { get; init; }

    /// <summary>Whether everything around the star counts in its size.</summary>
    public bool IsMonsters { get; init; }

    RevertMode Mode => Stays ? RevertMode.Finalize : RevertMode.Revert;

    protected override void Place(Lane lane, float at, Space space) => Stand(lane, at, space, 0, RevertMode.Finalize);

    void Stand(Lane lane, float at, Space space, float distance, RevertMode mode) => lane.Do<TeamSetRelativePositionEvent>(at, e =>
    {
        e.targetType = space == Space.Hers ? TeamSetRelativePositionEvent.TargetType.Star : TeamSetRelativePositionEvent.TargetType.SelfTeam;
        e.distance = distance;
        e.cutscenePlayer = player;
        e.measure = IsMonsters ? PlacementItem.Measure.Target : default;
        e.RuntimeRevertMode = mode;
    });

    /// <summary>The star steps out of the row.</summary>
    public void StepOut(float at, float ahead) => Stand(Star, at, Space.HerTeams, ahead, Mode);

    /// <summary>The whole team, close together around the star.</summary>
    public void Gather(float at)
    {
        Stage.Do<TeamShowCharactersEvent>(at, e => (e.cutscenePlayer, e.category) = (player, TeamShowCharactersEvent.Category.SelfTeam));
        Stage.Do<GatherTeamEvent>(at, e => e.cutscenePlayer = player);
    }

    public void Hide(float at, TeamHideCharactersEvent.Category whom) => Stage.Do<TeamHideCharactersEvent>(at, e => (e.cutscenePlayer, e.category, e.RuntimeRevertMode) = (player, whom, Mode));

    public static void Move(IEnumerable<Lane> models, float at, string motion, float apart = 0)
    {
        foreach (var (i, model) in models.Index()) model.Do<PlayAnimatorEvent>(at + i * apart, e => e.StateName = motion);
    }
}
