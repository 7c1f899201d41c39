using Engine;
using static Tessin.NodeController;

namespace Tessin;

/// <summary>Lets the heroines who work walk about the shop. No two of them ever work at one place.</summary>
public sealed class ArbeitMapController : VeskaBehaviour
{
    internal ShopMap map = null!;

    readonly NodeController nodeController = new();
    readonly HashSet<long> currentCharacterIds = [];
    readonly HashSet<Node.Type> currentTargetNodeTypes = [];

    public void Initialize()
    {
        foreach (var id in currentCharacterIds.ToArray()) DeleteCharacter(id);
    }

    public void CreateCharacter(long characterId, float firstWait)
    {
        if (!currentCharacterIds.Add(characterId)) return;
        CharacterResourcesManager.Instance.LoadArbeitSheet(characterId, sheet =>
        {
            // She may have been sent home meanwhile, or sent home and called again.
            if (IsDestroyed || !currentCharacterIds.Contains(characterId)) return;
            DestroyIfExist(map.Floor, $"{characterId}");
            var heroine = new SceneObject($"{characterId}", map.Floor).AddComponent<Arbeit2DCharacterController>();
            heroine.Initialize(this, nodeController, currentTargetNodeTypes, sheet, characterId);
            heroine.Play(firstWait);
        });
    }

    public void DeleteCharacter(long characterId)
    {
        currentCharacterIds.Remove(characterId);
        DestroyIfExist(map.Floor, $"{characterId}");
    }

    static void DestroyIfExist(Transform parent, string name) => parent.Find(name)?.SceneObject.Destroy();

    internal void PlayTVGame() => map.PlayGame(true);
    internal void StopTVGame() => map.PlayGame(false);
}
