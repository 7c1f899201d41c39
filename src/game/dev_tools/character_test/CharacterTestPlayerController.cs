/*
 * Keeps the chosen character, clothes, movement and face in `data` and brings the model in line
 * with it. The methods that change something write it there first. A new model, costume or
 * animator set then goes through `Rebuild`, which replaces the controller and plays movement and
 * face once the model is there; other changes act on the present model, or wait for that same
 * callback while it loads. `Initialize` must come first, as it supplies `data` and the camera's
 * usual position.
 */
using System.Numerics;
using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;
using Size = Tessin.CharacterModelLoadProfiles.Size.Type;

namespace Tessin;

/// <summary>Shows one heroine or monster and does with her what the lists say. Another model, costume or set of movements builds her anew.</summary>
public sealed class CharacterTestPlayerController : VeskaBehaviour
{
    /// <summary>Every monster comes in so many colours, which count as its clothes.</summary>
    const int monsterColours = 3;

    /// <summary>
    /// Relative to the camera's parent, the pivot at height 0.74, so that the close view is taken
    /// from a height of 1.13.
    /// </summary>
    static readonly Vector3 zoomPosition = new(0, 0.39f, -0.6f);

    internal Transform pivotTransform = null!, cameraTransform = null!, characterPosition = null!;
    /// <summary>Carries a `BasicCharacterController`.</summary>
    internal Template characterTemplate = null!;

    UserCharacter userCharacter = null!;
    CharacterModelLoadProfile loadProfile = null!;
    BasicCharacterController characterController = null!;
    CharacterTestSetting.Data data = null!;
    Vector3 defaultCameraPosition;
    bool isZoom;
    /// <summary>
    /// The animator set that the present model was built with, "Basic" or "Battle". `ChangeMotion`
    /// compares against it to decide whether a new model is needed.
    /// </summary>
    string animatorControllerName = "Basic";

    public void Initialize(CharacterTestSetting.Data data)
    {
        (this.data, defaultCameraPosition, animatorControllerName) = (data, cameraTransform.LocalPosition, "Basic");
        Rebuild();
    }

    // Building

    void Rebuild(Action? callback = null)
    {
        // Comes before the controller is made, because a heroine's load profile is built from
        // `userCharacter`.
        SetUserCharacter(data);
        CreateCharacterController(animatorControllerName == "Battle", () =>
        {
            // The resting state is set before the movement, which would otherwise be undone by it
            // at once.
            callback?.Invoke();
            PlayMotion();
            characterController.PlayFacial(data.facialSetting);
        });
    }

    void SetUserCharacter(CharacterTestSetting.Data data) =>
        userCharacter = new() { CharacterId = data.characterId, HeadClothNo = data.headClothNo, BodyClothNo = data.bodyClothNo };

    void CreateCharacterController(bool withWeapon, Action callback)
    {
        DestroyChilds(characterPosition);
        // The local variable stays with this build while the field moves on to the next one. `Arm`
        // can therefore tell whether its own model is still there when the weapon arrives late.
        var controller = characterController = characterTemplate.Instantiate(characterPosition).GetComponent<BasicCharacterController>()!;
        // For a monster the body number picks the colour, and the head number is not used.
        loadProfile = IsMonster ? new(Category.Monster, [data.characterId, data.bodyClothNo], Enum<Size>.Parse(data.monsterSize)) : new(userCharacter);
        // Set before loading starts, so that the answer finds its handler.
        controller.OnLoadViewModelHandler = _ =>
        {
            // Only a heroine in the "Battle" set waits for a weapon; for the others the model is
            // enough.
            if (withWeapon && !IsMonster) WeaponResourcesManager.Instance.LoadViewModel(loadProfile.CharacterId, Arm);
            else callback();
        };
        controller.Initialize(loadProfile, animatorControllerName);
        controller.LoadViewModel();

        void Arm(Template? weapon)
        {
            // She may have given way to another one.
            if (controller == null) return;
            // Without a weapon only the attaching is left out. The callback must still run, or
            // neither movement nor face would start.
            if (weapon != null)
                foreach (var parts in controller.GetComponentsInChildren<PartsAttach>()) parts.Attach(weapon);
            callback();
        }
    }

    /// <summary>
    /// An empty size stands for a heroine.
    /// </summary>
    bool IsMonster => data.monsterSize != "";

    /// <summary>While she is on her way; what was chosen shows when she is there.</summary>
    bool IsLoading => characterController.Animator?.Controller == null;

    // Dressing

    /// <summary>A size makes it a monster's id.</summary>
    public void ChangeCharacter(string characterId, string monsterSize = "")
    {
        Log.Info("CharacterTestPlayerController - ChangeCharacter characterId:" + characterId);
        (data.characterId, data.monsterSize) = (long.Parse(characterId), monsterSize);
        // Asked after the new id and size are in `data`, because the check reads them. A monster
        // has no head clothes, so the head number always falls back to 1 for it.
        if (!ExistsHead(data.headClothNo))
        {
            Log.Info("[ChangeCharacter] head clothNo is force changed to 1");
            data.headClothNo = 1;
        }
        // Changing from a heroine in body clothes 5 to a monster gives 1, as monsters have only 1
        // to 3; number 2 would be kept.
        if (!ExistsBody(data.bodyClothNo))
        {
            Log.Info("[ChangeCharacter] body clothNo is force changed to 1");
            data.bodyClothNo = 1;
        }
        Rebuild();
    }

    public void ChangeCharacterHead(string headId)
    {
        Log.Info("CharacterTestPlayerController - ChangeCharacterHead headId:" + headId);
        var number = int.Parse(headId);
        // Checked before anything is written, so a refused number leaves both `data` and the model
        // as they are.
        if (!ExistsHead(number)) Refuse("頭");
        else
        {
            data.headClothNo = number;
            Rebuild();
        }
    }

    public void ChangeCharacterBody(string bodyId)
    {
        Log.Info("CharacterTestPlayerController - ChangeCharacterBody bodyId:" + bodyId);
        var number = int.Parse(bodyId);
        if (!ExistsBody(number)) Refuse("体");
        else
        {
            data.bodyClothNo = number;
            Rebuild();
        }
    }

    bool ExistsHead(int clothNo) => !IsMonster && Costume(clothNo).Exists(costume => costume.ExistsHead);
    bool ExistsBody(int clothNo) => IsMonster ? clothNo is >= 1 and <= monsterColours : Costume(clothNo).Exists(costume => costume.ExistsBody);

    Option<CharacterPart> Costume(int clothNo) => ApplicationComponentManager.Get<CharacterParts>().FindByCharacterIdAndClothNo(data.characterId, clothNo);

    static void Refuse(string part) => Overlay.Popup.OpenSimple("確認", $"このキャラの[{part}]衣装ではありません");

    // Moving

    public void ChangeCharacterMotionBasic(string motion, string type)
    {
        Log.Info($"CharacterTestPlayerController - ChangeCharacterMotionBasic motion:{motion}, type:{type}");
        // The action reads the field only when it runs, so after a rebuild it reaches the new
        // model. Speed 0 ends a walk that was still going on.
        ChangeMotion("Basic", motion, type, () => characterController.Animator.SetFloat("Speed", 0));
    }

    public void ChangeCharacterMotionBattle(string motion, string type)
    {
        Log.Info($"CharacterTestPlayerController - ChangeCharacterMotionBattle motion:{motion}, type:{type}");
        ChangeMotion("Battle", motion, type, () => characterController.Animator.SetBool("Run", false));
    }

    /// <summary>
    /// Another set needs a new model, and `stand` travels along into its callback. Within the same
    /// set the present model is used; if it is still loading, nothing is done here, because the
    /// callback will read the new choice from `data`.
    /// </summary>
    void ChangeMotion(string set, string motion, string type, Action stand)
    {
        (data.motion, data.motionType) = (motion, type);
        if (animatorControllerName != set)
        {
            animatorControllerName = set;
            Rebuild(stand);
        }
        else if (!IsLoading)
        {
            stand();
            PlayMotion();
        }
    }

    /// <summary>
    /// With an empty type the motion is played by its name. Otherwise the type refines it: the kind
    /// of idling, or the speed of a walk, so that "Walk" with "1" sets `Speed` to 1. Running only
    /// needs some type, whose value is not read.
    /// </summary>
    public void PlayMotion()
    {
        if (IsLoading) return;
        var (she, type) = (characterController, data.motionType);
        if (type == "") she.PlayMotion(data.motion);
        else if (data.motion == "Idle")
        {
            she.PlayDefaultMotion();
            she.ChangeIdle(AbstractCharacterController.IdleMotions.GetType(type));
        }
        else if (data.motion == "Run") she.Animator.SetBool("Run", true);
        else if (data.motion == "Walk") she.Animator.SetFloat("Speed", float.Parse(type));
    }

    // Faces

    public void ChangeCharacterFaceEye(string faceEyeMotion)
    {
        Log.Info("CharacterTestPlayerController - ChangeCharacterFaceEye faceEyeMotion:" + faceEyeMotion);
        data.facialSetting.eyes = faceEyeMotion;
        PlayFacial();
    }

    public void ChangeCharacterFaceMouth(string faceMouthMotion)
    {
        Log.Info("CharacterTestPlayerController - ChangeCharacterFaceMouth faceMouthMotion:" + faceMouthMotion);
        data.facialSetting.mouth = faceMouthMotion;
        PlayFacial();
    }

    /// <summary>
    /// "CheekTear" turns on both cheeks and tears, "Cheek" or "Tear" one of them; any other text
    /// turns both off.
    /// </summary>
    public void ChangeCharacterFacePupil(string facePupilMotion, string decoration)
    {
        Log.Info("CharacterTestPlayerController - ChangeCharacterFaceDeco facePupilMotion:" + facePupilMotion);
        var face = data.facialSetting;
        (face.eyePupil, face.cheek, face.tears) = (facePupilMotion, decoration is "Cheek" or "CheekTear", decoration is "Tear" or "CheekTear");
        PlayFacial();
    }

    void PlayFacial()
    {
        if (!IsLoading) characterController.PlayFacial(data.facialSetting);
    }

    public void OnToggleTalk(bool on)
    {
        if (!IsLoading) characterController.Animator.SetBool("Talking", on);
    }

    // Looking

    public void Zoom()
    {
        // Both ways undo the turns of camera and pivot, so that each view begins straight ahead.
        // The way back leads to the position read in `Initialize`.
        isZoom = !isZoom;
        cameraTransform.LocalPosition = isZoom ? zoomPosition : defaultCameraPosition;
        cameraTransform.LocalRotation = pivotTransform.LocalRotation = Quaternion.Identity;
    }
}
