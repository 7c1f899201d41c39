using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>The places of one side. A view moves by way of the place it stands on.</summary>
public sealed class BattleFormationController : VeskaBehaviour
{
    /// <summary>Where those stand whom a skill reaches; the key holds the letter of each one's size.</summary>
    public sealed record SubFormationSetting(string formation, Vector3[] localPositions);

    internal List<Transform> positions = [];
    internal SubFormationSetting[] subFormationSettings = [];
    List<Vector3> initialPositions = [];

    protected override void Awake() => InitializePosition();

    public void InitializePosition() => initialPositions = positions.Map(place => place.Position);

    public void ResetPositions()
    {
        for (var i = 0; i < positions.Count; i++) positions[i].Position = initialPositions[i];
    }

    /// <summary>"MSL" for three members of these sizes.</summary>
    public static string GetKey(IEnumerable<BattleMember> members) => string.Concat(members.Select(member => member.ModelLoadProfile.Size));

    public void SetAliversPosition(List<BattleCharacterController> receivers)
    {
        var places = GetSubFormationSetting(GetKey(receivers.Select(view => view.Member))).localPositions;
        for (var i = 0; i < receivers.Count; i++) receivers[i].FormationPosition.LocalPosition = places[i];
    }

    public SubFormationSetting GetSubFormationSetting(string formation) =>
        Array.Find(subFormationSettings, setting => setting.formation == formation) ?? throw new InvalidOperationException($"not found sub formation.: {formation}");

    /// <summary>Members beyond the last place get no view.</summary>
    public List<BattleCharacterController> SetUpCharacterControllers(List<BattleMember> members, Template memberTemplate)
    {
        Clean();
        return [.. members.Zip(positions, (member, position) => SetUpCharacterController(member, memberTemplate, position))];
    }

    public BattleCharacterController SetUpCharacterController(BattleMember member, Template memberTemplate, Transform position)
    {
        var view = memberTemplate.Instantiate(position).GetComponent<BattleCharacterController>()!;
        view.Initialize(member);
        return view;
    }

    public void Clean()
    {
        foreach (var position in positions) DestroyChilds(position);
    }
}
