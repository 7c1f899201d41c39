/*
 * Finds the web page that explains a screen and opens it in the web view popup. The three public
 * ways in all end in Open, which looks in the stored system configuration for an entry of the
 * screen's name and otherwise takes the path that its caller gave. OpenHelp gives none, while the
 * top page, the terms and the privacy policy bring their own path and so open even with no
 * configuration stored.
 */
using Engine;

namespace Tessin;

/// <summary>Opens the help pages. Which one belongs to a screen is told by the server.</summary>
public sealed class HelpService
{
    public static class Scenes
    {
        /// <summary>
        /// The member names are data: Open compares them, ignoring case, with the sceneName of each
        /// page. Renaming a member cuts its screen off from its entry.
        /// </summary>
        public enum UrlKey
        {
            None, Mission, QuestTop, PVPRanking, Contact, ChangeCloth, Growth, StorySelect, Arbeit, Gacha, Friend, ItemList, GameOption, UserProfile, Shop,
            EventStory, EventExchangeShop, NormalQuestSelect, DayOfWeekQuestSelect, EventQuestSelect, NormalQuestStageSelect, DayOfWeekQuestStageSelect,
            EventQuestStageSelect, LabyrinthStageSelect, LabyrinthRanking, TeamSelect, SupportSelect, PvPTop, PvPTargetSelect, Battle, TeamEdit,
            TeamEditStrengthen, TeamEditEvolve, TeamEditAwake, TeamEditAccessory, PrivacyPolicy, Commerce, FundSettlementLaw, Top, TermsOfService,
            TermsOfServiceAsCreateUser, PrivacyPolicyAsCreateUser,
        }

        public static UrlKey GetUrlKey(string text) => Enum<UrlKey>.Parse(text, true);
    }

    const string topPath = "/web/helps";

    readonly SystemConfigurations systemConfigurations = ApplicationComponentManager.Get<SystemConfigurations>();

    public void OpenHelp(Scenes.UrlKey key)
    {
        if (key == Scenes.UrlKey.None) throw new InvalidOperationException("UrlKey is not Set. key:None");
        Open(key, null, $"OpenHelp key:{key}, url:");
    }

    public void OpenHelpTop() => Open(Scenes.UrlKey.Top, topPath, "OpenHelpTop url:");

    // These two are read before the server has told anything.
    public void OpenHelpTermsOfService() => Open(Scenes.UrlKey.TermsOfService, topPath + "/12010/simple", "OpenHelpTermsOfService url:");
    public void OpenHelpPrivacyPolicy() => Open(Scenes.UrlKey.PrivacyPolicy, topPath + "/13010/simple", "OpenHelpPrivacyPolicy url:");

    /// <summary>Nothing happens for a screen that the server has no page for.</summary>
    void Open(Scenes.UrlKey key, string? fallback, string note)
    {
        // With no configuration stored the list is empty, so only a fallback can open anything.
        var pages = systemConfigurations.Load().Map(c => c.HelpUrls).GetOrElse([]);
        // The fallback also steps in for an entry whose url is null.
        var path = pages.Find(page => page.sceneName.Equals(key.ToString(), StringComparison.OrdinalIgnoreCase))?.url ?? fallback;
        Log.Info($"[HelpService]{note}{path}");
        if (path != null) OverlayUIManager.Instance.F.Popup.OpenWebView(GlobalSettings.GameAPIEndpoint.WithPath(path).AbsoluteUri);
    }
}
