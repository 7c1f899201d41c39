/*
 * Loads a fighter's face picture: a monster's by model and sub-model id, anyone else's by
 * character id, and hands it to the callback.
 */
using Engine;

namespace Tessin;

static class FighterFaces
{
    /// <summary>Small, for the row of turns and the targets.</summary>
    public static void LoadFace(this CharacterModelLoadProfile profile, Action<Sprite?> callback)
    {
        if (profile.Category == CharacterModelLoadProfiles.Category.Monster) MonsterPartsResourcesManager.Instance.LoadTargetIcon(profile.ModelId, profile.SubModelId, callback);
        else CharacterResourcesManager.Instance.LoadFaceImage(profile.CharacterId, callback);
    }
}
