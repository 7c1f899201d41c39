/*
 * Runs the shop screen from loading to leaving. LoadRoutine first checks whether a login bonus or
 * an unread notice is due and goes there instead; otherwise it loads background, characters and
 * banners one after another and hooks the overlay menu to this screen. FinishLoading marks the end
 * of that, OnReady and OnEndLoading set the characters going, and OnDestroy unhooks the menu.
 * Services and main heroine are fetched at the start of loading, and the handlers for menu and
 * touch rely on them.
 */
using System.Collections;
using Engine;
using Parts = Tessin.CharacterTouch.Parts;

namespace Tessin;

/// <summary>Where players come back to: their shop, with a heroine who minds it. The day's bonuses and notices come before it.</summary>
public sealed class HomeStateController : SceneStateController
{
    const int homeField = 1;

    internal HomeCharactersPlayer charactersPlayer = null!;
    internal Template presentBoxPopup = null!;
    internal TutorialHomeController tutorialHomeController = null!;

    SystemConfigurations systemConfigurations = null!;
    UserCharacters userCharacters = null!;
    /// <summary>
    /// Taken when loading starts and kept for the visit, so a change shows only after Home has been
    /// loaded anew.
    /// </summary>
    UserCharacter mainCharacter = null!;
    HomeBanners homeBanners = null!;
    BannerService bannerService = null!;
    NoticeService noticeService = null!;
    LoginBonusReceiveService loginBonusReceiveService = null!;

    static OverlayHomeUIController Menu => Overlay.HomeUI;

    protected override IEnumerator LoadRoutine()
    {
        userCharacters = ApplicationComponentManager.Get<UserCharacters>();
        mainCharacter = userCharacters.FindMainCharacter();
        homeBanners = ApplicationComponentManager.Get<HomeBanners>();
        bannerService = ApplicationComponentManager.Get<BannerService>();
        noticeService = ApplicationComponentManager.Get<NoticeService>();
        loginBonusReceiveService = ApplicationComponentManager.Get<LoginBonusReceiveService>();
        systemConfigurations = ApplicationComponentManager.Get<SystemConfigurations>();
        // During the tutorial the daily renewal, the bonus and the notice are passed over, so that
        // nothing leads away from the guide.
        if (!tutorialHomeController.IsTutorial)
        {
            RenewDaily(() => GoTo(Screens.Home));
            if (!loginBonusReceiveService.IsReceived())
            {
                var (isAnswered, hasBonus) = (false, false);
                // The answer comes by callback, and the loop below gives up one frame at a time
                // until it is there. Infos and hasBonus are set before isAnswered, because
                // hasBonus is read as soon as the loop ends. A null or empty list counts as no
                // bonus, and loading goes on to the notice.
                loginBonusReceiveService.Receive(answer =>
                {
                    if (answer.loginBonusInfos is { Count: > 0 } infos)
                    {
                        Memory.Save(Keys.LoginBonus.INFOS, infos);
                        hasBonus = true;
                    }
                    isAnswered = true;
                });
                while (!isAnswered) yield return Wait.EndOfFrame;
                if (hasBonus)
                {
                    // Another screen takes over, so the routine ends with FinishLoading unset and
                    // before background or models are loaded. The notice below leaves in the same
                    // way.
                    GoTo(Screens.LoginBonus, LoadType.Simple);
                    yield break;
                }
            }
            if (!noticeService.IsRead())
            {
                GoTo(Screens.Notice, LoadType.Simple);
                yield break;
            }
        }
        yield return LoadBackground();
        yield return LoadCharactersPlayer();
        yield return LoadHomeBanners();
        // Each handler set here has its counterpart in OnDestroy; a new one needs its line there
        // too.
        Menu.OnChangeMainCharacterHandler = OnChangeMainCharacter;
        Menu.OnPresentBoxHandler = OnPresentBox;
        Menu.OnNoticeWindowHandler = OnNoticeWindow;
        Menu.OnMissionViewHandler = OnMissionView;
        // Comes after the banners, because the guide clears them again, and before loading is
        // declared finished.
        tutorialHomeController.Initialize();
        FinishLoading = true;
    }

    /// <summary>By the player's own clock: day, evening or night.</summary>
    IEnumerator LoadBackground() => FieldResourcesManager.Instance.AdditionalLoadFieldScene(homeField, GetSceneNumber(Clock.Local.Hour), null);

    /// <summary>
    /// Hour 15 still gives 1, 16 to 18 give 2, and both 19 and 4 fall through to 3, so the night
    /// runs across midnight.
    /// </summary>
    internal static int GetSceneNumber(int hour) => hour switch { >= 5 and < 16 => 1, >= 16 and < 19 => 2, _ => 3 };

    IEnumerator LoadCharactersPlayer()
    {
        // A flag rather than a plain wait for a frame: if the callback runs within Load, the loop
        // is skipped altogether.
        var isLoaded = false;
        charactersPlayer.Load(UserDataManager.Instance.CurrentUser, mainCharacter, () => isLoaded = true);
        while (!isLoaded) yield return Wait.NextFrame;
    }

    /// <summary>They appear in the order in which their pictures are there.</summary>
    IEnumerator LoadHomeBanners()
    {
        // The menu lives longer than this screen and may still hold the banners of an earlier
        // visit.
        Menu.ResetBanner();
        yield return Wait.NextFrame;
        var (banners, loadedCount) = (homeBanners.FindOpened(Clock.Now), 0);
        yield return Wait.NextFrame;
        // One request goes out per frame, without waiting for the picture before. Each callback
        // holds its own banner, so picture and action stay together whatever the order of the
        // answers.
        foreach (var banner in banners)
        {
            bannerService.LoadBannerImage(banner.BannerAliasId, banner.Hash, sprite =>
            {
                Menu.AddBanner(sprite, banner.Action);
                loadedCount++;
            }, () => GlobalErrorHandleManager.Instance.HandleErrorMessage("エラー", "画像のダウロード中にエラーが発生しました。"));
            yield return Wait.NextFrame;
        }
        while (loadedCount < banners.Count) yield return Wait.NextFrame;
        // Reached when as many pictures have arrived as there are open banners; with none open,
        // straight away.
        Menu.CommitBanner();
        Menu.RebuildIndex();
    }

    protected override void OnReady()
    {
        // The guide has the screen to itself: no presents or news are asked for, and the
        // characters don't begin to play.
        if (tutorialHomeController.IsTutorial) return;
        Menu.ReserveUpdatePresent();
        Menu.AnsyncUpdateHomeInformations();
        charactersPlayer.Play();
    }

    /// <summary>
    /// Unlike Play, this happens in the tutorial too.
    /// </summary>
    protected override void OnEndLoading() => charactersPlayer.LookUp();

    /// <summary>The menu outlives this screen and would keep it in memory.</summary>
    protected override void OnDestroy()
    {
        // Asked for directly and not through Menu, since the overlay may be gone by now; then
        // there is nothing left to unhook.
        var overlay = OverlayUIManager.LastInstance;
        if (overlay == null) return;
        var menu = overlay.F.HomeUI;
        menu.OnChangeMainCharacterHandler = null;
        menu.OnPresentBoxHandler = null;
        menu.OnNoticeWindowHandler = null;
        menu.OnMissionViewHandler = null;
    }

    // The menu's ways

    /// <summary>For this one visit; the next ones find the favourite heroine again.</summary>
    public void OnChangeMainCharacter()
    {
        // Must come before GoTo, as loading asks for the main character again.
        userCharacters.ChangeMainCharacter(GetNextUserCharacter().CharacterId);
        GoTo(Screens.Home);
    }

    /// <summary>The first one follows the last.</summary>
    UserCharacter GetNextUserCharacter()
    {
        var heroines = userCharacters.FindAll();
        // With three heroines index 2 gives 3 % 3 = 0, the first; a single heroine follows
        // herself. If the main one isn't in the list, -1 + 1 gives the first as well. The list
        // must hold at least one, because its count is the divisor.
        return heroines[(heroines.FindIndex(heroine => heroine.CharacterId == mainCharacter.CharacterId) + 1) % heroines.Count];
    }

    public void OnPresentBox()
    {
        Log.Info("----- OnPresentBox -----");
        Overlay.Popup.Open<PresentBoxPopupWindowController>(presentBoxPopup);
    }

    public void OnNoticeWindow() => NoticeStateController.ShowNoticeWindow(systemConfigurations, null);
    public void OnMissionView() => GoTo(Screens.Mission);

    /// <summary>A long touch on the heroine who lives here leads close to her.</summary>
    public void OnTouchCharacter(BasicCharacterController controller, Parts.Type parts, CharacterTouch.Actions.Type actionType)
    {
        // Touches on visitors arrive here too, so the model's profile is compared with the main
        // heroine. Which part was touched makes no difference.
        if (actionType != CharacterTouch.Actions.Type.LongTap || !controller.ModelLoadProfile.Is(mainCharacter)) return;
        AudioManager.Instance.PlaySE(SEKey.SE_common001);
        // GoTo carries no heroine along, so her id is left in Memory under this key before the
        // screen changes.
        Memory.Save(Keys.Communication.CHARACTER_ID, mainCharacter.CharacterId);
        GoTo(Screens.Communication, LoadType.Simple);
    }
}
