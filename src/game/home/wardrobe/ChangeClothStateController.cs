/*
 * Loads the costume screen and passes messages between its parts. LoadRoutine finds the heroine,
 * then prepares the lists, the background and the director in turn, and sets FinishLoading after
 * them. From then on a choice in the lists comes in through OnChangeSelectedCloth and goes to the
 * director, whose handlers bring the lists back and switch touching on again.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The fitting room: dresses one heroine in what the player owns for her.</summary>
public sealed class ChangeClothStateController : SceneStateController
{
    internal HomePhysicalContactPlanner physicalContactPlanner = null!;
    internal ChangeClothDirectorController changeClothDirectorController = null!;
    internal ChangeClothUIController changeClothUIController = null!;
    internal BackgroundImageController backgroundImageController = null!;

    UserCharacter currentUserCharacter = null!;

    protected override IEnumerator LoadRoutine()
    {
        // Has to come first, since the later steps read currentUserCharacter.
        CheckMemoryStrage();
        InitializeUIController();
        yield return backgroundImageController.LoadBackground();
        yield return InitializeDirectorController();
        FinishLoading = true;
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.Character.OpenChangeCloth.WithValue1($"{currentUserCharacter.CharacterId}"));
    }

    protected override void OnReady() => physicalContactPlanner.Play();

    void CheckMemoryStrage()
    {
        // Whoever opens this screen must leave the id in Memory beforehand; without it, loading
        // ends here with an exception.
        var characterId = Memory.PopLoad<long>(Keys.ChangeCloth.CHARACTER_ID).GetOrException(new InvalidOperationException("characterId not set!"));
        currentUserCharacter = ApplicationComponentManager.Get<UserCharacters>().FindByCharacterId(characterId).GetOrException();
    }

    void InitializeUIController()
    {
        changeClothUIController.Initialize(currentUserCharacter);
        changeClothUIController.OnClickBackTransitionButtonHandler = () =>
        {
            // The id is stored under the profile's key before the transition, so that the profile
            // can open on the same heroine.
            Memory.Save(Keys.Profile.CHARACTER_ID, currentUserCharacter.CharacterId);
            GoTo(Screens.Profile, LoadType.Simple);
        };
    }

    IEnumerator InitializeDirectorController()
    {
        var (director, ui) = (changeClothDirectorController, changeClothUIController);
        // The three handlers follow one change of costume: at its start the new name appears and
        // touching stops, at its end the lists return and the decision button is judged anew, and
        // after her reaction touching resumes.
        director.OnChangeAvatarStartHandler = () =>
        {
            ui.SetSelectedClothName();
            physicalContactPlanner.Stop();
        };
        director.OnChangeAvatarEndHandler = () =>
        {
            ui.ShowSelectItemArea(true);
            ui.ConfirmSelectedClothNo();
        };
        director.OnChangeAvatarReactionEndHandler = physicalContactPlanner.Play;

        var isLoaded = false;
        physicalContactPlanner.Initialize(currentUserCharacter);
        // The two loads are nested because the director needs the plan that the first one
        // delivers. The flag turns the last callback into something this routine can wait for,
        // frame by frame.
        physicalContactPlanner.Load(plan =>
        {
            director.Initialize(currentUserCharacter, plan);
            director.Load(() => isLoaded = true);
        });
        while (!isLoaded) yield return Wait.NextFrame;
    }

    public void OnChangeSelectedCloth(int headClothNo, int bodyClothNo)
    {
        Log.Info($"OnChangeSelectedCloth - headClothNo:{headClothNo}, bodyClothNo:{bodyClothNo}");
        // The lists are put away until OnChangeAvatarEndHandler shows them again, which also
        // decides whether the button comes back on.
        changeClothUIController.ShowSelectItemArea(false);
        changeClothUIController.InteractableDecisionButton(false);
        changeClothDirectorController.ChangeAvatar(headClothNo, bodyClothNo, changeClothUIController.GetSelectedReaction());
    }

    public void OnPhysicalContactCharacterActionEvent(CharacterAction action) => changeClothDirectorController.Execute(action);
}
