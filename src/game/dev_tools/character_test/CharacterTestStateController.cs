/*
 * Parses the eight JSON lists into categories, gives them to the menu and turns each choice that
 * comes back into a call on the player. Start runs the set-up: the starting data and the lists are
 * made first, then the menu receives the lists and its three handlers, and the player receives the
 * data last. After that the menu drives it through OnChange, OnZoom and OnPlayMotion.
 */
using Engine;
using Category = Tessin.CharacterTestSetting.Category.CategoryNames.Type;

namespace Tessin;

/// <summary>Reads the lists of the character test scene and hands each choice to the player.</summary>
public sealed class CharacterTestStateController : VeskaBehaviour
{
    internal string characterListJson = "", headListJson = "", bodyListJson = "", motionBasicListJson = "", motionBattleListJson = "",
        faceEyeListJson = "", faceMouthListJson = "", facePupilListJson = "";
    internal CharacterTestPlayerController characterTestPlayerController = null!;
    internal CharacterTestUIController characterTestUIController = null!;

    readonly List<CharacterTestSetting.Category> categoryList = [];
    CharacterTestSetting.Data data = null!;

    protected override void Start() => Initialize();

    public void Initialize()
    {
        InitializeSettings();
        var ui = characterTestUIController;
        ui.Initialize(categoryList);
        (ui.OnSelectedHandler, ui.OnZoomButtonHandler, ui.OnPlayButtonHandler) = (OnChange, OnZoom, OnPlayMotion);
        characterTestPlayerController.Initialize(data);
    }

    /// <summary>
    /// Must run before the menu and the player are initialized, as both are handed what it makes.
    /// The lists are appended to categoryList, so a second call would show each of them twice.
    /// </summary>
    public void InitializeSettings()
    {
        data = new() { characterId = 1, headClothNo = 1, bodyClothNo = 1, motion = "Idle", facialSetting = new("FaceEyeNormal", "FaceMouthNormal", "FaceEyePupilNormal", false, false) };
        string[] lists = [characterListJson, headListJson, bodyListJson, motionBasicListJson, motionBattleListJson, faceEyeListJson, faceMouthListJson, facePupilListJson];
        categoryList.AddRange(lists.Select(json => JsonRecords.Read<CharacterTestSetting.Category>(json)!));
    }

    /// <summary>
    /// The second value goes on for characters, both kinds of motion and pupils; for heads, bodies,
    /// eyes and mouths it is dropped.
    /// </summary>
    public void OnChange(Category category, string value, string value2)
    {
        Log.Info($"-- OnChange category:{category}, value:{value}, value2:{value2}");
        var player = characterTestPlayerController;
        switch (category)
        {
            case Category.Character: player.ChangeCharacter(value, value2); break;
            case Category.Head: player.ChangeCharacterHead(value); break;
            case Category.Body: player.ChangeCharacterBody(value); break;
            case Category.MotionBasic: player.ChangeCharacterMotionBasic(value, value2); break;
            case Category.MotionBattle: player.ChangeCharacterMotionBattle(value, value2); break;
            case Category.FaceEye: player.ChangeCharacterFaceEye(value); break;
            case Category.FaceMouth: player.ChangeCharacterFaceMouth(value); break;
            case Category.FacePupil: player.ChangeCharacterFacePupil(value, value2); break;
            // All eight names of the enum have a case, so this is reached by a newly added name or
            // by a number cast to the enum.
            default: throw new InvalidOperationException("not found category !");
        }
    }

    public void OnZoom() => characterTestPlayerController.Zoom();
    public void OnPlayMotion() => characterTestPlayerController.PlayMotion();
}
