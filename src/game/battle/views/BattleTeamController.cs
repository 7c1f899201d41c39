using System.Collections;
using Engine;

namespace Tessin;

/// <summary>One side of a battle as it stands on the field.</summary>
public abstract partial class BattleTeamController : VeskaBehaviour
{
    /// <summary>The key holds the letter of each member's size.</summary>
    public sealed record FormationSetting(string formation, Template template);

    /// <summary>The first one serves every team without a formation of its own.</summary>
    internal List<FormationSetting> formationSettings = [];
    internal Template characterTemplate = null!, targetMarkTemplate = null!;

    List<BattleCharacterController> characterControllers = [];
    SceneObject? targetMarkInstance;
    int loadedCount;

    /// <summary>Called once all models are there.</summary>
    [Unsaved] public Action? OnLoadViewModels { get; set; }

    public BattleTeam Team { get; private set; } = null!;
    public BattleFormationController Formation { get; private set; } = null!;

    /// <summary>Puts up the views of another team; the former ones go.</summary>
    public virtual void Initialize(BattleTeam team)
    {
        (Team, loadedCount) = (team, 0);
        SetUPFormation();
        foreach (var view in characterControllers) view.OnLoadViewModelHandler = _ => loadedCount++;
    }

    void SetUPFormation()
    {
        DestroyChilds();
        Formation = GetFormationTemplate(Members).Instantiate(Transform).GetComponent<BattleFormationController>()!;
        characterControllers = Formation.SetUpCharacterControllers(Members, characterTemplate);
    }

    protected virtual Template GetFormationTemplate(List<BattleMember> members)
    {
        var key = BattleFormationController.GetKey(members);
        return (formationSettings.Find(setting => setting.formation == key) ?? formationSettings[0]).template;
    }

    public void LoadViewModels() => StartTask(LoadViewModelsTask());

    public virtual IEnumerator LoadViewModelsTask()
    {
        foreach (var view in characterControllers)
        {
            view.LoadViewModel();
            yield return Wait.NextFrame;
        }
        while (loadedCount < characterControllers.Count) yield return Wait.NextFrame;
        OnLoadViewModels?.Invoke();
    }

    // Who is there

    public List<BattleMember> Members => Team.Members;
    public List<BattleMember> AliveMembers => Team.AliveMembers;
    public List<BattleMember> NotAliveMembers => Team.NotAliveMembers;

    /// <summary>In the order of the members.</summary>
    public List<BattleCharacterController> CharacterControllers => characterControllers;
    public List<BattleCharacterController> AliveCharacterControllers => FilterAlives(characterControllers);
    public List<BattleCharacterController> NotAliveCharacterControllers => FilterNotAlives(characterControllers);

    public BattleCharacterController GetCharacterController(BattleMember member) =>
        GetCharacterControllerByPosition(member.Position) ?? throw new InvalidOperationException($"nobody stands at position {member.Position}.");

    public BattleCharacterController? GetCharacterControllerByPosition(int position) => characterControllers.Find(view => view.Member.Position == position);

    public bool Exterminated => !characterControllers.Exists(static view => view.Member.IsAlive);
    public bool HasProvocation => Team.HasProvocation;

    public static List<BattleCharacterController> FilterAlives(List<BattleCharacterController> views) => views.FindAll(static view => view.Member.IsAlive);
    public static List<BattleCharacterController> FilterNotAlives(List<BattleCharacterController> views) => views.FindAll(static view => !view.Member.IsAlive);

    /// <summary>Those who provoke draw all single attacks on themselves. The given list itself when nobody does.</summary>
    public static List<T> FilterProvocation<T>(List<T> candidates) where T : IBattleCharacter => AbilityTargets.FilterProvocation(candidates);
}

public sealed class BattleEnemiesController : BattleTeamController;
