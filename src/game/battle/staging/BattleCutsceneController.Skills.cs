/*
 * Plays a skill from its start until the battle can go on. PlaySkill chooses between one fighter's
 * film and the team's memorial burst, and both run as coroutines that wait for the films to
 * arrive, play them through PlaySkillCutscene and wait on a flag that the last callback clears.
 * Changes of clothes and field are made behind the white of flashFade, mostly between a FadeOut
 * that is waited for and a FadeIn that isn't. Both ways end by bringing back the status displays,
 * the camera and the fighters' motions.
 */
using System.Collections;
using Engine;

namespace Tessin;

// Skills: the plain ones, the great ones before a sky of their own, and what the whole team does together.
public sealed partial class BattleCutsceneController
{
    /// <summary>
    /// In a memorial burst the user comes first, so she is actor 0 and her team is the one that is
    /// restored. Other skills leave the supporters out.
    /// </summary>
    public IEnumerator PlaySkill(BattleCharacterController skillUser, List<BattleCharacterController> supporters, BattleSkill skill,
        List<BattleCharacterController> manualTargets, SimulatedSkillTransition transition) =>
        skill.IsMemorialBurst ? PlayMemorialBurst([skillUser, .. supporters], skill, manualTargets, transition) : PlayOne(skillUser, skill, manualTargets, transition);

    IEnumerator PlayOne(BattleCharacterController skillUser, BattleSkill skill, List<BattleCharacterController> manualTargets, SimulatedSkillTransition transition)
    {
        var (name, profile) = (skill.CutSceneType.ToString(), skillUser.ModelLoadProfile);
        var film = LoadFilm(profile, name);
        while (!film.HasArrived) yield return Wait.NextFrame;
        // Noted before any change of clothes, for ReturnChangeCloth to put back afterwards.
        var (headClothNo, bodyClothNo) = ((int)profile.HeadPartsId, (int)profile.BodyPartsId);
        var isSpecial = Skills.Cutscenes.IsSpecial(skill.CutSceneType);
        // Monsters have neither a picture for the cut-in nor other clothes.
        var hasCard = profile.Category == CharacterModelLoadProfiles.Category.Character && skillUser.Member.CardId > 0;
        // Null means no cut-in and no change of clothes, both on the way in and on the way back.
        var card = isSpecial && hasCard ? characterCards.FindById(skillUser.Member.CardId).GetOrException() : null;
        if (isSpecial)
        {
            // The cut-in comes first, then the white, and only behind it the clothes and the sky
            // change.
            if (card != null) yield return skillCutInController.Show(skillUser);
            yield return FadeOut();
            if (card is { ClothNo: > 0 }) yield return ChangeCloth(skillUser, card);
            fieldController.ChangeForSpecialAttackMode();
        }

        // Cleared when the film has ended, or right away if there is none.
        var playing = true;
        if (Make<BattleSkillCutscenePlayer>(film, name) is { } player)
        {
            // White comes with the last picture, so that the field isn't seen under the wrong sky.
            if (isSpecial) player.WaitAction(MathF.Max(player.Duration - flashSeconds, 0), () => flashFade.FadeOut(flashSeconds, EasingKind.Linear, null));
            PlaySkillCutscene(player, skillUser, manualTargets, transition, true, Begin, () =>
            {
                player.SceneObject.Destroy();
                playing = false;
            });
        }
        else
        {
            // Without a film the beginning still has to run: it lifts the white and shows the
            // caption. What follows then puts everything back as after a film.
            Begin();
            playing = false;
        }
        while (playing) yield return Wait.NextFrame;

        if (isSpecial)
        {
            // Does the same as the other branch and also changes the clothes back, while the white
            // still covers it.
            if (card != null) yield return ReturnChangeCloth(skillUser, headClothNo, bodyClothNo, fieldController.ChangeForNormalMode, FadeIn);
            else
            {
                // After a film the flash has usually made the picture white already, and then this
                // ends without waiting.
                yield return FadeOut();
                fieldController.ChangeForNormalMode();
                FadeIn();
            }
        }
        teamsController.StatusUIFadeIn();
        cameraController.Reset();
        skillUser.PlayDefaultMotion();

        // Runs when the film starts, or in its place. The white is lifted only now, so that
        // loading and changing aren't seen.
        void Begin()
        {
            if (isSpecial) FadeIn();
            teamsController.StatusUIFadeOutNow();
            skillCaptionController.Show(skillUser.Member, skill);
        }

        void FadeIn() => flashFade.FadeIn(flashSeconds, EasingKind.Linear, null);
    }

    /// <summary>Into what she wears on the card.</summary>
    public IEnumerator ChangeCloth(BattleCharacterController skillUser, CharacterCard card)
    {
        var (head, body) = characterParts.GetClothNumbers(card);
        return ChangeParts(skillUser, head, body);
    }

    /// <summary>Behind white.</summary>
    public IEnumerator ReturnChangeCloth(BattleCharacterController skillUser, int headClothNo, int bodyClothNo, Action onFadeOut, Action onFinish)
    {
        // The order matters: white first, then the field, then the clothes, and onFinish lifts the
        // white only when the new parts are there.
        yield return FadeOut();
        onFadeOut();
        yield return ChangeParts(skillUser, headClothNo, bodyClothNo);
        onFinish();
    }

    static IEnumerator ChangeParts(BattleCharacterController skillUser, int headClothNo, int bodyClothNo)
    {
        // Set before the call, so that an answer that comes at once also ends the wait.
        var changing = true;
        skillUser.ChangeParts(headClothNo, bodyClothNo, () => changing = false);
        while (changing) yield return Wait.NextFrame;
    }

    /// <summary>The picture is white at its end, if it isn't already.</summary>
    public IEnumerator FadeOut() => FadeOut(flashSeconds);

    IEnumerator FadeOut(float seconds)
    {
        // If the picture is white already, no callback would be waited for and the caller goes on
        // in the same frame.
        var fading = !flashFade.IsFadeOut;
        if (!fading) yield break;
        flashFade.FadeOut(seconds, EasingKind.Linear, () => fading = false);
        while (fading) yield return Wait.NextFrame;
    }

    /// <summary>Each one by herself, one after the other without a gap, and then the shot that all take together.</summary>
    IEnumerator PlayMemorialBurst(List<BattleCharacterController> actors, BattleSkill skill, List<BattleCharacterController> manualTargets, SimulatedSkillTransition transition)
    {
        const string closingName = "MemorialBurst";
        var name = skill.CutSceneType.ToString();
        foreach (var actor in actors)
        {
            actor.ChangeIdle(AbstractCharacterController.IdleMotions.Type.Normal);
            actor.ChangeMotionState("Idle0");
        }
        // All films are asked for before the cut-in, so that they load while it is shown.
        var films = actors.Map(actor => LoadFilm(actor.ModelLoadProfile, name));
        var closing = LoadCommonFilm(closingName);
        yield return memorialBurstCutInController.Show(actors);
        while (!closing.HasArrived || films.Exists(static film => !film.HasArrived)) yield return Wait.NextFrame;

        teamsController.StatusUIFadeOutNow();
        yield return FadeOut(burstFlashSeconds);
        fieldController.ChangeForSpecialAttackMode();
        // The film that has ended but still gives the picture, until the next one has started.
        SceneObject? previous = null;
        var playing = true;
        // From one end straight into the next beginning, so that no picture between them shows the battle.
        PlayActor(0);
        while (playing) yield return Wait.NextFrame;

        teamsController.StatusUIFadeIn();
        cameraController.Reset();
        foreach (var actor in actors)
        {
            actor.ApplyIdleMotion();
            actor.PlayDefaultMotion();
        }

        // Goes through the actors by calling itself from the end of each film. With two actors the
        // numbers run 0, 1, 2, and 2 is the closing shot. An actor without a film is skipped.
        void PlayActor(int number)
        {
            if (number == actors.Count) PlayClosing();
            else if (Make<BattleSkillCutscenePlayer>(films[number], name) is not { } player) PlayActor(number + 1);
            else PlaySkillCutscene(player, actors[number], manualTargets, transition, false, () =>
            {
                // Only the first film that really plays finds white before it, whichever actor it
                // belongs to.
                if (previous == null) FadeIn();
                actors[number].SetVisibility(true);
                Log.Info($"cutscene start: {number}");
                if (previous == null) return;
                Log.Info("prev cutscene destroy");
                // Not before the new film has started, or there would be a gap between the two
                // pictures.
                previous.Destroy();
            }, () =>
            {
                // Has to be set before the next call, whose start destroys it.
                previous = player.SceneObject;
                Log.Info($"cutscene finish: {number}");
                PlayActor(number + 1);
            });
        }

        void PlayClosing()
        {
            actors[0].Team.Formation.ResetPositions();
            if (Make<BattleSkillCutscenePlayer>(closing, closingName) is not { } last)
            {
                // The actors' films are played without reverting the camera's active state, so
                // without a closing film it is switched on by hand.
                cameraController.Camera.SceneObject.Active = true;
                DestroyPrevious();
                Return();
                return;
            }
            // The white is complete just as the film ends. One shorter than 0.3 seconds begins to
            // fade at once, since the wait can't go below 0.
            last.WaitAction(MathF.Max(last.Duration - burstFlashSeconds, 0), () => flashFade.FadeOut(burstFlashSeconds, EasingKind.Linear, null));
            PlaySkillCutscene(last, actors[0], manualTargets, transition, true, () =>
            {
                // Still null here only if none of the actors had a film; then the closing shot
                // lifts the white.
                if (previous == null) FadeIn();
                DestroyPrevious();
                foreach (var target in manualTargets) target.SetVisibility(true);
            }, () =>
            {
                last.SceneObject.Destroy();
                Return();
            });
        }

        void DestroyPrevious()
        {
            if (previous != null) previous.Destroy();
        }

        // Both ways through the closing come here. Clearing the flag lets the waiting coroutine go
        // on to the status displays, the camera and the motions.
        void Return()
        {
            fieldController.ChangeForNormalMode();
            actors[0].Team.ShowAllCharacters();
            FadeIn();
            playing = false;
        }

        void FadeIn() => flashFade.FadeIn(burstFlashSeconds, EasingKind.Linear, null);
    }
}
