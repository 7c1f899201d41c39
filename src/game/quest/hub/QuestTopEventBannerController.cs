/*
 * Loads the pictures for the banners of open quests and shows them in turn. LoadRecommendedBanner
 * must finish first, as it sets the service and fills questBanners; SetRecommendedBanner then
 * shows the first one and starts the movement, which calls ChangeBanner for the next.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The banners of quests that are open now, one after another.</summary>
public sealed class QuestTopEventBannerController : VeskaBehaviour
{
    internal SceneObject recommendedObject = null!;
    internal Image image = null!;
    internal Animator animator = null!;
    internal BannerCellController bannerCellController = null!;

    readonly List<(Quest Quest, Sprite Picture)> questBanners = [];
    int index;
    BannerService bannerService = null!;

    /// <summary>A part of the screen's loading.</summary>
    public IEnumerator LoadRecommendedBanner(DateTime now)
    {
        bannerService = ApplicationComponentManager.Get<BannerService>();
        questBanners.Clear();
        var quests = ApplicationComponentManager.Get<Quests>().FindOpenedBannerQuests(now);
        // Counts failures as well as pictures. Waiting for questBanners to reach the number of
        // quests would never end after a failed download.
        var count = 0;
        foreach (var quest in quests) LoadBanner(quest, () => count++);
        while (count < quests.Count) yield return Wait.NextFrame;
    }

    /// <summary>Calls back without the picture too: nobody waits for it.</summary>
    public void LoadBanner(Quest quest, Action callback) => bannerService.LoadBannerImage(quest.BannerAliasId!, quest.BannerHash, picture =>
    {
        // Banners are shown in the order in which their pictures arrive, which may differ from the
        // order of the quests.
        questBanners.Add((quest, picture));
        callback();
    }, () =>
    {
        Log.Info("Load Error : " + quest.BannerAliasId);
        callback();
    });

    public void SetRecommendedBanner()
    {
        if (!recommendedObject.Active) return;
        index = 0;
        if (questBanners.Count == 0)
        {
            SetActive(false);
            return;
        }
        SetBanner(0);
        if (questBanners.Count > 1) animator.SetTrigger("running");
    }

    public void SetBanner(int index)
    {
        // An index past the end falls back to the first banner, but the list must not be empty.
        var (quest, picture) = questBanners[index < questBanners.Count ? index : 0];
        image.Sprite = picture;
        bannerCellController.SetBannerAction(quest.BannerAction);
    }

    /// <summary>The movement calls it while the banner can't be seen.</summary>
    [ClipHandler]
    public void ChangeBanner()
    {
        // With three banners the index goes 0, 1, 2 and back to 0. The movement is triggered only
        // for two or more, so the divisor isn't zero.
        index = (index + 1) % questBanners.Count;
        SetBanner(index);
    }

    public void SetActive(bool active) => recommendedObject.Active = active;
}
