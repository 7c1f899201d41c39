using System.Collections;
using Engine;

namespace Tessin;

/// The ground that a battle is fought on, and the place beyond the world where great attacks happen.
public sealed class BattleFieldController : VeskaBehaviour
{
    internal Transform specialAttackFloor = null!;
    internal ParticleSystem specialAttackParticles = null!;
    internal Material? defaultSkyBoxMaterial;

    Material? specialAttackSkyboxMaterial;
    List<SceneObject> rootObjects = [];
    bool loaded;

    protected override void Awake() => SetSpecialAttackStage(false);

    public static string GetRootObjectName(long fieldId, int sceneNum) => $"Field{fieldId:D4}_{sceneNum:D2}";

    /// Once; later calls only call back.
    public void Load(long fieldId, int sceneNum, Action callback)
    {
        if (loaded) callback();
        else StartTask(LoadTask(fieldId, sceneNum, callback));
    }

    IEnumerator LoadTask(long fieldId, int sceneNum, Action callback)
    {
        var skyLoaded = false;
        CommonTextureResourcesManager.Instance.LoadSkyboxMaterial(1, sky => (specialAttackSkyboxMaterial, skyLoaded) = (sky, true));
        while (!skyLoaded) yield return Wait.NextFrame;
        yield return FieldResourcesManager.Instance.AdditionalLoadFieldScene(fieldId, sceneNum, scene =>
        {
            rootObjects = scene.Roots.FindAll(root => root.Name == GetRootObjectName(fieldId, sceneNum));
            loaded = true;
        });
        while (!loaded) yield return Wait.NextFrame;
        callback();
    }

    public void ChangeForSpecialAttackMode() => Change(specialAttackSkyboxMaterial, true);
    public void ChangeForNormalMode() => Change(defaultSkyBoxMaterial, false);

    void Change(Material? sky, bool specialAttack)
    {
        Lighting.Sky = sky;
        foreach (var root in rootObjects) root.Active = !specialAttack;
        SetSpecialAttackStage(specialAttack);
    }

    void SetSpecialAttackStage(bool active) => specialAttackFloor.SceneObject.Active = specialAttackParticles.SceneObject.Active = active;
}
