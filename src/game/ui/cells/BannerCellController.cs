/*
 * Carries out what a banner promises when it is tapped: a change of screen or a web page. OnTap
 * does nothing until SetBannerAction has given it an action. For a screen, the choices that belong
 * to it are saved in Memory before the load starts.
 */
using Engine;
using Action = Tessin.BannerAction.Type;

namespace Tessin;

/// <summary>A banner that can be tapped. Derived cells set its picture.</summary>
public class BannerCellController : VeskaBehaviour
{
    const float fade = 0.3f;

    Option<BannerAction> bannerAction = new None<BannerAction>();

    public void SetBannerAction(Option<BannerAction> action) => bannerAction = action;

    public void OnTap() => bannerAction.Each(action =>
    {
        // Whatever is not a scene is treated as a page.
        if (action.ActionType == Action.Scene) DoSceneAction(action);
        else DoWebViewAction(action);
    });

    public void DoWebViewAction(BannerAction bannerAction)
    {
        var page = bannerAction.ActionValue2 ?? "";
        if (bannerAction.ActionValue1 == "External") Device.OpenPage(page);
        // Only External and Internal have an effect; an external page is already open here and
        // ends at this line. A missing page became empty text above, so it fails the path check
        // below.
        if (bannerAction.ActionValue1 != "Internal") return;
        // The page is fetched with the player's login: it must lie on the game's own server.
        if (!page.StartsWith('/') || page.StartsWith("//")) Log.Warning($"[BannerCellController] This is no path: {page}");
        else Overlay.Popup.OpenWebView(GlobalSettings.GameAPIEndpoint.WithPath(page).AbsoluteUri, useAuthorization: true);
    }

    public void DoSceneAction(BannerAction bannerAction)
    {
        var (screen, value) = (SceneTransitionManager.Scenes.GetType(bannerAction.ActionValue1!), bannerAction.ActionValue2);
        if (screen == Screens.QuestStageSelect)
        {
            // The value is a quest id, a comma and a level: 12 before the comma means quest 12.
            // The level is parsed before the lookup, so a bad one throws with nothing saved.
            var words = value!.Split(',');
            var level = Enum<Quests.Level.Type>.Parse(words[1], true);
            ApplicationComponentManager.Get<Quests>().FindById(long.Parse(words[0])).Each(quest =>
            {
                Memory.Save(Keys.Quest.QUEST, quest);
                Memory.Save(Keys.Quest.QUEST_LEVEL, level);
            });
        }
        if (screen == Screens.QuestSelect) Memory.Save(Keys.Quest.QUEST_CATEGORY_TYPE, Quests.Category.GetType(value));
        SceneTransitionManager.Instance.LoadAsync(screen, LoadType.Simple, fade, fade);
    }
}
