using Engine;

namespace Tessin;

/// <summary>What both kinds of battle scenes have in common: they are seen through their own cameras, or move the battle's.</summary>
public abstract class BattleCutscenePlayer : AbstractCutscenePlayer
{
    internal List<ActorTrackGroup> cameraActorTracksGroups = [];

    private protected Camera mainCamera = null!;
    private protected Camera[] childCameras = [];

    /// <summary>Whether the battle's camera comes back at the end. It stays away while another scene follows.</summary>
    [Unsaved] public bool MainCameraActiveStateRevert { get; set; } = true;

    public bool ExistsMainCameraTrackGroups => cameraActorTracksGroups.Count > 0;

    /// <summary>The scene's own cameras wait for its beginning.</summary>
    private protected void BindCameras(Camera camera)
    {
        (mainCamera, MainCameraActiveStateRevert) = (camera, true);
        childCameras = [.. GetComponentsInChildren<Camera>(true)];
        SetChildCameraRender(false);
        foreach (var track in cameraActorTracksGroups) track.Actor = camera.Transform;
    }

    public void SetChildCameraRender(bool enable)
    {
        foreach (var camera in childCameras) camera.Enabled = enable;
    }

    /// <summary>Moves her object by one track and her model by the other.</summary>
    public void SetActor(CharacterAndActorTrackGroup tracks, BattleCharacterController? controller)
    {
        if (controller == null) return;
        if (tracks.actorTrack != null) Bind(tracks.actorTrack, controller.Transform);
        if (tracks.characterTrack != null && controller.ViewModelInstance != null) Bind(tracks.characterTrack, controller.ViewModelInstance.Transform);
    }

    private protected virtual void Bind(ActorTrackGroup track, Transform actor) => track.Actor = actor;

    /// <summary>Those who have no pair of tracks are left alone; pairs without anybody are switched off.</summary>
    private protected void SetActors(List<CharacterAndActorTrackGroup> sets, List<BattleCharacterController> controllers)
    {
        for (var i = 0; i < sets.Count; i++)
            if (i < controllers.Count) SetActor(sets[i], controllers[i]);
            else SetOff(sets[i]);
    }

    private protected void ShowOwnCameras()
    {
        if (!ExistsMainCameraTrackGroups) mainCamera.SceneObject.Active = false;
        SetChildCameraRender(true);
    }

    private protected void ShowMainCamera()
    {
        if (MainCameraActiveStateRevert) mainCamera.SceneObject.Active = true;
    }
}

/// <summary>Plays one skill: who uses it, whom it reaches, and what it does to them.</summary>
public sealed class BattleSkillCutscenePlayer : BattleCutscenePlayer
{
    internal CharacterAndActorTrackGroup skillUserTrackGroup = new();

    /// <summary>One pair for each receiver.</summary>
    internal List<CharacterAndActorTrackGroup> skillReceiverTrackGroups = [];

    [Unsaved] public SimulatedSkillTransition transition = null!;
    [Unsaved] public BattleTeamsController teamsController = null!;
    [Unsaved] public BattleCharacterController skillUser = null!;
    [Unsaved] public List<BattleCharacterController> skillReceivers = [];
    bool isInverseRender;

    public void Initialize(Camera camera, BattleTeamsController teamsController, BattleCharacterController skillUser, List<BattleCharacterController> skillReceivers,
        SimulatedSkillTransition transition) => Initialize(() =>
    {
        this.transition = transition;
        this.teamsController = teamsController;
        this.skillUser = skillUser;
        this.skillReceivers = skillReceivers;
        // Heroines of the other side are filmed from the other side; what they hold stays in its hand.
        isInverseRender = skillUser.Member.IsEnemy && skillUser.ModelLoadProfile.Category == CharacterModelLoadProfiles.Category.Character;
        BindCameras(camera);
        if (isInverseRender)
        {
            if (ExistsMainCameraTrackGroups) SetInverseRender(camera);
            SetInverseRenderForAllCamera(childCameras);
        }
        SetActor(skillUserTrackGroup, skillUser);
        SetActors(skillReceiverTrackGroups, skillReceivers);
    }, again: true);

    private protected override void Bind(ActorTrackGroup track, Transform actor) => (track.SceneObject.Active, track.Actor) = (true, actor);

    public void SetInverseRender(Camera camera) => GetComponentOrAddComponent<InverseRender>(camera.SceneObject).Enabled = true;

    public void SetInverseRenderForAllCamera(Camera[] cameras)
    {
        foreach (var camera in cameras) SetInverseRender(camera);
    }

    public void ResetInverseRender(Camera camera)
    {
        var mirror = camera.GetComponent<InverseRender>();
        if (mirror != null) mirror.Enabled = false;
    }

    /// <summary>What the skill does first; it gives the scene its kind.</summary>
    public SimulatedAbilityTransition? FindFirstAbility()
    {
        var first = transition.GetAbilityTransition(0);
        if (!first.IsDefined) Log.Info("transition not found");
        return first.OrNull();
    }

    /// <summary>Those whom a skill reaches stand together.</summary>
    BattleFormationController ReceiversFormation => skillReceivers[0].Team.Formation;

    protected override void OnStart()
    {
        ShowOwnCameras();
        if (skillReceivers.Count > 0) ReceiversFormation.SetAliversPosition(skillReceivers);
        base.OnStart();
    }

    protected override void OnFinish()
    {
        ShowMainCamera();
        if (isInverseRender) ResetInverseRender(mainCamera);
        GameManager.Instance.ChangeCutsceneSpeed(1);
        if (skillReceivers.Count > 0) ReceiversFormation.ResetPositions();
        base.OnFinish();
    }
}

/// <summary>Plays what concerns whole teams, a beginning or an end: one star, her team and the other one.</summary>
public sealed class BattleTeamCutscenePlayer : BattleCutscenePlayer
{
    internal CharacterAndActorTrackGroup starTrackGroupSet = new();

    /// <summary>One pair for each member.</summary>
    internal List<CharacterAndActorTrackGroup> selfMembersTrackGroupSets = [], rivalMembersTrackGroupSets = [];

    [Unsaved] public BattleCharacterController starController = null!;
    [Unsaved] public BattleTeamController selfTeamController = null!, rivalTeamController = null!;

    public void Initialize(Camera camera, BattleCharacterController starController, BattleTeamController selfTeamController, BattleTeamController rivalTeamController) => Initialize(() =>
    {
        (this.starController, this.selfTeamController, this.rivalTeamController) = (starController, selfTeamController, rivalTeamController);
        BindCameras(camera);
        SetActor(starTrackGroupSet, starController);
        SetActors(selfMembersTrackGroupSets, selfTeamController.CharacterControllers);
        SetActors(rivalMembersTrackGroupSets, rivalTeamController.CharacterControllers);
    });

    protected override void OnStart()
    {
        ShowOwnCameras();
        base.OnStart();
    }

    protected override void OnFinish()
    {
        ShowMainCamera();
        base.OnFinish();
    }
}
