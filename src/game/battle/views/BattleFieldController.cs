using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The ground that a battle is fought on, and the place beyond the world where great attacks happen.</summary>
public sealed class BattleFieldController : VeskaBehaviour
{
    /// <summary>The field of great attacks. It lies ready from the start.</summary>
    const int specialAttackField = 0, specialAttackSceneNum = 1;

    /// <summary>Fields bring their own skies.</summary>
    internal Material? defaultSkyBoxMaterial;

    Transform? specialAttackFloor;
    Material? specialAttackSkyboxMaterial;
    List<SceneObject> rootObjects = [];
    bool loaded;

    public static string GetRootObjectName(long fieldId, int sceneNum) => $"Field{fieldId:D4}_{sceneNum:D2}";

    /// <summary>Once; later calls only call back.</summary>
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
        // First, since the light of the place that came last is the one that counts.
        yield return FieldResourcesManager.Instance.AdditionalLoadFieldScene(specialAttackField, specialAttackSceneNum, scene =>
        {
            specialAttackFloor = scene.Roots[0].Transform;
            SetSpecialAttackStage(false);
        });
        yield return FieldResourcesManager.Instance.AdditionalLoadFieldScene(fieldId, sceneNum, scene =>
        {
            rootObjects = scene.Roots.FindAll(root => root.Name == GetRootObjectName(fieldId, sceneNum));
            loaded = true;
        });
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

    /// <summary>Its particles hang below its floor.</summary>
    void SetSpecialAttackStage(bool active)
    {
        if (specialAttackFloor != null) specialAttackFloor.SceneObject.Active = active;
    }
}
