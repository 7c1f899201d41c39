/*
 * Plays the login bonuses found in Memory, one after the other, and then goes to the home screen.
 * LoadRoutine fetches and sorts the list, and OnReady starts ShowLoginBonuses, which picks the
 * daily or the special direction for a bonus. Both directions reset the shared views, fill them,
 * stamp the day and end in WaitForNext. Steps that report by callback are turned into waits by
 * Until, and the tap on the next button arrives through isTapGoToNext, set by the handler that
 * LoadRoutine gives to the board.
 */
using System.Collections;
using Engine;
using Info = Tessin.LoginBonusReceiveAPIFormat.LoginBonusInfo;
using Kind = Tessin.LoginBonuses.Kind.Type;

namespace Tessin;

/// <summary>Hands over one login bonus after the other, then goes home.</summary>
public sealed class LoginBonusStateController : SceneStateController
{
    const float fadeOutSeconds = 0.2f, fadeInSeconds = 0.5f;

    internal BackgroundImageController backgroundImageController = null!;
    internal LoginBonusUIController loginBonusUIController = null!;
    internal LoginBonusUISpecialController loginBonusUISpecialController = null!;
    internal LoginBonusCharacterModelController characterModelController = null!;

    List<Info> loginBonusInfos = [];
    bool isTapGoToNext;

    protected override IEnumerator LoadRoutine()
    {
        yield return backgroundImageController.LoadBackground();
        // A missing entry becomes an empty list, so the show goes straight home. The higher
        // DisplayOrder plays first: 30 comes before 10.
        loginBonusInfos = [.. Memory.PopLoad<List<Info>>(Keys.LoginBonus.INFOS).GetOrElse([]).OrderByDescending(info => info.loginBonus.DisplayOrder)];
        loginBonusUIController.GoToNextHandler = () => isTapGoToNext = true;
        FinishLoading = true;
    }

    protected override void OnReady() => StartTask(ShowLoginBonuses());

    IEnumerator ShowLoginBonuses()
    {
        // Stays false until a bonus has been played; skipped ones don't change it. The first one
        // shown is therefore not faded out by this loop, and a daily one then doesn't fade in.
        var isFadeIn = false;
        foreach (var info in loginBonusInfos)
        {
            // Nothing is given today by a bonus whose days are all behind or before the player.
            if (info.loginBonus.IsIgnoreKind || info.loginBonusRewards.Find(reward => reward.IsReceiving) is not { } today) continue;
            if (isFadeIn) yield return Until(done => Overlay.Fade.FadeOut(fadeOutSeconds, done));
            yield return info.loginBonus.KindType == Kind.Daily ? PlayDailyDirection(info, today, isFadeIn) : PlaySpecialDirection(info, today);
            isFadeIn = true;
        }
        GoTo(Screens.Home);
    }

    /// <summary>Waits until something started here has called back.</summary>
    static IEnumerator Until(Action<Action> start)
    {
        // A callback that fires inside start is caught too, as the loop then never begins. One
        // that never fires holds the show here for good.
        var isDone = false;
        start(() => isDone = true);
        while (!isDone) yield return Wait.EndOfFrame;
    }

    IEnumerator PlayDailyDirection(Info info, LoginBonusReward today, bool isFadeIn)
    {
        var (board, heroine) = (loginBonusUIController, today.Character);
        Reset(Kind.Daily);
        board.SetInfo(info);
        board.SetTodayRewardDaily(today);
        yield return board.InitializeRewardList(info.loginBonusRewards);
        yield return characterModelController.LoadCharacter(heroine);
        // Cards and model are loaded by now, so the fade doesn't open on a half-built page.
        if (isFadeIn) yield return Until(done => Overlay.Fade.FadeIn(fadeInSeconds, done));
        yield return Until(done =>
        {
            // Set before SlideIn, so that a slide that ends at once is still noticed.
            characterModelController.OnSlideInFinish = done;
            characterModelController.SlideIn();
        });
        yield return Until(done =>
        {
            // The end of the words ends this step; voice and motion are started beside them and
            // not waited for.
            board.Talk(heroine.serif ?? "", done);
            var model = characterModelController.CharacterController;
            if (!heroine.voiceFile.IsNullOrEmpty()) model.PlayVoice(heroine.voiceFile, 0);
            model.PlayMotion(heroine.motionName);
            if (!heroine.eyesView.IsNullOrEmpty()) model.IK!.EyesLookAt(heroine.eyesView);
        });
        yield return Until(board.Stamp);
        if (info.userPresent is { } present) yield return Until(done => board.ShowTodayReward(present, done));
        yield return Until(done => board.ShowFriendPoint(info.friendPoint, done));
        yield return WaitForNext();
    }

    IEnumerator PlaySpecialDirection(Info info, LoginBonusReward today)
    {
        var (board, special) = (loginBonusUIController, loginBonusUISpecialController);
        // Needed for a first bonus as well, which the loop hasn't faded out; the page is rebuilt
        // behind it.
        Overlay.Fade.FadeOut();
        Reset(Kind.Special);
        board.SetInfo(info);
        special.SetInfo(info);
        yield return Until(done => special.LoadBanner(info.loginBonus, done));
        special.SetTodayReward(today);
        yield return board.InitializeRewardList(info.loginBonusRewards);
        // A banner that takes long comes when the page is already seen.
        if (Overlay.Fade.IsFadeOut) yield return Until(done => Overlay.Fade.FadeIn(fadeInSeconds, done));
        PlayVoiceSpecial();
        yield return Wait.Seconds(0.5f);
        yield return Until(board.Stamp);
        if (info.userPresent is { } present) yield return Until(done => special.ShowTodayReward(present, done));
        yield return WaitForNext();
    }

    /// <summary>
    /// Both views are initialized whatever the kind, so a daily bonus after a special one doesn't
    /// show its banner.
    /// </summary>
    void Reset(Kind kind)
    {
        loginBonusUIController.Initialize();
        loginBonusUIController.SetActiveDailyObjects(kind == Kind.Daily);
        loginBonusUISpecialController.Initialize();
        loginBonusUISpecialController.SetActiveSpecialObjects(kind == Kind.Special);
        characterModelController.SetStartPosition();
    }

    /// <summary>Earlier taps don't count.</summary>
    IEnumerator WaitForNext()
    {
        loginBonusUIController.ShowNextButton();
        // The previous bonus left this true, so without the clearing the second one would be
        // passed over without a tap.
        isTapGoToNext = false;
        while (!isTapGoToNext) yield return Wait.EndOfFrame;
    }

    /// <summary>One of the player's heroines is glad for her.</summary>
    static void PlayVoiceSpecial()
    {
        var heroines = SceneComponentManager.Get<UserCharacters>().FindAll();
        AudioManager.Instance.PlayExtraVoice(new(CharacterModelLoadProfiles.Category.Character, heroines[RandomUtils.Range(heroines.Count - 1)].CharacterId, "H0096", -1));
    }
}
