/*
 * Loads a character's model and logs the frames in which that begins and ends, switches the scene
 * setting of its physical bones, and turns it round. It also plays four voices to compare their
 * panning.
 */
using Engine;
using Scene = Tessin.PhysicalBoneSceneAttribute.Scene;

namespace Tessin;

/// <summary>Tries how hair and clothes swing, and voices from several sides.</summary>
public sealed class TestPhysicController : VeskaBehaviour
{
    internal AbstractCharacterController characterController = null!;

    public void LoadCharacter()
    {
        Log.Info($"キャラクター読み込み開始 f: {Time.Frame}");
        // Set before the load begins, so that a load which ends at once is reported too.
        characterController.OnLoadViewModelHandler = OnLoadedCharacter;
        characterController.LoadViewModel();
    }

    void OnLoadedCharacter(AbstractCharacterController character) => Log.Info($"キャラクター読み込みおわり f: {Time.Frame}");

    /// <summary>Four heroines speak at once, each from her side or all from the middle.</summary>
    public void SetPhysics(bool on)
    {
        // i runs from 0 to 3, so voices 1 to 4 get -0.75 to 0.75 from left to right; with on false
        // each gets 0.
        foreach (var (i, pan) in ((float[])[-0.75f, -0.25f, 0.25f, 0.75f]).Index())
            AudioManager.Instance.PlayExtraVoice(new(CharacterModelLoadProfiles.Category.Character, i + 1, "H0142", i + 1, on ? pan : 0));
    }

    public void ChangePhysicalBoneSceneAttributeNormal() => characterController.ChangePhysicalBoneSceneAttribute(Scene.Default);
    public void ChangePhysicalBoneSceneAttributeBattle() => characterController.ChangePhysicalBoneSceneAttribute(Scene.Battle);

    public void MarkStartDirectionalMove()
    {
        var place = characterController.Transform;
        place.LocalEuler = place.LocalEuler with { Y = place.LocalEuler.Y + 180 };
        // Comes after the half turn, so that the reset meets the new direction.
        characterController.ResetPhysicalBoneForce();
    }
}
