/*
 * Loads what the close-up needs and then starts it. LoadRoutine finds the heroine by the id left
 * in Memory, fetches the reactions for her head and body costumes, has the model made and last
 * loads the background. Each step waits for the one before, since the reactions need the heroine
 * and the player controller needs the reactions. OnEndLoading then sets the planner going.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Time with one heroine, close to her: she answers the player's finger and the camera. How much she does grows with her.</summary>
public sealed class CommunicationStateController : SceneStateController
{
    /// <summary>What one side of her costume brings.</summary>
    record struct CommunicationJson(string Camera, string Touch);

    /// <summary>Where each heroine is at home in town, by her id.</summary>
    static readonly int[] places = [1, 6, 7, 3, 12, 11, 10, 20, 8, 9, 14, 2];

    internal CommunicationCameraController communicationCameraController = null!;
    internal CommunicationPlayerController communicationPlayerController = null!;
    internal CommunicationUIController communicationUIController = null!;
    internal BackgroundImageController backgroundImageController = null!;
    internal CommunicationUIHideByTimeController hint = null!;

    UserGrowthUnlockedStatuses userGrowthUnlockedStatuses = null!;
    CommunicationJson headJson, bodyJson;
    UserCharacter userCharacter = null!;
    /// <summary>
    /// Counts the finished loads of the two costume sides, which may come in either order;
    /// InitializeCommunicationJson waits for 2, so a further load would have to raise that number.
    /// </summary>
    int loadedJsonCount;

    protected override IEnumerator LoadRoutine()
    {
        InitializeUIController();
        yield return InitializePlayerController();
        // Ids count from 1: heroine 3 gets places[2], which is 7, and heroine 13 begins again at
        // places[0]. An id of 0 would give the index -1 and throw.
        backgroundImageController.backgroundId = places[(int)(userCharacter.CharacterId - 1) % places.Length];
        yield return backgroundImageController.LoadBackground();
        FinishLoading = true;
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.Character.OpenCommunication.WithValue1($"{userCharacter.CharacterId}"));
    }

    protected override void OnReady() { }

    protected override void OnEndLoading()
    {
        // Play uses the heroine and the handlers set by InitializePlayerController, so it must not
        // come before that has ended.
        communicationPlayerController.PlannerPlay();
        hint.Display();
    }

    void InitializeUIController()
    {
        communicationUIController.Initialize();
        // Set before the heroine is known; the id is read only at the click.
        communicationUIController.OnClickBackButtonHandler = () => Memory.Save(Keys.Profile.CHARACTER_ID, userCharacter.CharacterId);
    }

    IEnumerator InitializePlayerController()
    {
        userGrowthUnlockedStatuses = ApplicationComponentManager.Get<UserGrowthUnlockedStatuses>();
        // Whoever opens this scene has to store the id first; without it loading ends in an
        // exception.
        var characterId = Memory.PopLoad<long>(Keys.Communication.CHARACTER_ID).GetOrException(new InvalidOperationException("characterId not set!"));
        userCharacter = ApplicationComponentManager.Get<UserCharacters>().FindByCharacterId(characterId).GetOrException();
        // Has to be complete here, as the texts are parsed as soon as the player controller gets
        // them.
        yield return InitializeCommunicationJson();
        var isLoaded = false;
        // The callback comes when her model is loaded; until then neither the camera nor taps are
        // switched on.
        communicationPlayerController.Initialize(headJson.Camera, headJson.Touch, bodyJson.Camera, bodyJson.Touch, userCharacter, () =>
        {
            SetTouchMode();
            isLoaded = true;
        });
        while (!isLoaded) yield return Wait.NextFrame;
    }

    IEnumerator InitializeCommunicationJson()
    {
        loadedJsonCount = 0;
        var touchLevel = userGrowthUnlockedStatuses.GetUnlockedTouchLevel(userCharacter.Id);
        LoadCommunicationReaction(userCharacter.CharacterId, userCharacter.HeadClothNo, touchLevel, (camera, touch) =>
        {
            headJson = new(camera, touch);
            loadedJsonCount++;
        });
        LoadCommunicationReaction(userCharacter.CharacterId, userCharacter.BodyClothNo, touchLevel, (camera, touch) =>
        {
            bodyJson = new(camera, touch);
            loadedJsonCount++;
        });
        while (loadedJsonCount < 2) yield return Wait.NextFrame;
    }

    /// <summary>A costume may have reactions of its own; else hers hold.</summary>
    static void LoadCommunicationReaction(long characterId, int clothNo, int unlockedCount, Action<string, string> callback) =>
        CharacterPartsResourcesManager.Instance.LoadCommunicationJson(characterId, clothNo, unlockedCount, callback,
            () => CharacterResourcesManager.Instance.LoadCommunicationReactionJson(characterId, unlockedCount, callback));

    void SetTouchMode()
    {
        communicationCameraController.GestureEnable = true;
        // Strokes are still noticed with swipe off: a quick one across her ends the tap and brings
        // no answer.
        communicationPlayerController.SetGestureMode(tap: true, swipe: false);
        communicationUIController.ShowUIToggle();
    }
}
