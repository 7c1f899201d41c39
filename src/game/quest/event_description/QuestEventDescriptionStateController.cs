/*
 * Loads the chosen quest from memory, shows its picture, text and period, and sends the player on
 * to the stages or back. LoadRoutine sets quest and isFromStages, which the return button reads
 * later, and it finishes only when the banner has arrived. The way back depends first on whether
 * the player came from the list of stages, then on the quest's category.
 */
using System.Collections;
using Engine;
using Category = Tessin.Quests.Category.Type;

namespace Tessin;

/// <summary>What an event or a labyrinth is about, before its stages.</summary>
public sealed class QuestEventDescriptionStateController : SceneStateController
{
    internal Image bannerImage = null!;
    internal Label kindText = null!, titleText = null!, descriptionText = null!, periodText = null!;
    internal Button eventButton = null!, labyrinthButton = null!;

    Quest? quest;
    bool isFromStages;

    protected override IEnumerator LoadRoutine()
    {
        quest = Memory.Load<Quest>(Keys.Quest.QUEST).OrNull();
        if (quest == null)
        {
            // It leads to the title.
            GlobalErrorHandleManager.Instance.HandleErrorMessage("エラー", "エラーが発生しました。");
            yield break;
        }
        // For this one visit.
        isFromStages = Memory.PopLoad<bool>(Keys.Quest.FROM_QUEST_STAGE_SELECT).IsDefined;
        // Set in the same callback as the sprite, so the wait below ends only with the picture in
        // place. After a failed download it stays false, loading doesn't finish, and the error
        // handler takes over.
        var isLoaded = false;
        ApplicationComponentManager.Get<BannerService>().LoadBannerImage(quest.EventImageAliasId!, quest.EventImageHash, picture => (bannerImage.Sprite, isLoaded) = (picture, true),
            () => GlobalErrorHandleManager.Instance.HandleErrorMessage("エラー", "画像のダウロード中にエラーが発生しました。"));
        (titleText.Text, descriptionText.Text, periodText.Text) = (quest.Title, quest.EventDescription ?? "", QuestPeriod.Of(quest));
        if (quest.CategoryType == Category.Labyrinth) kindText.Text = "ラビリンス";
        (eventButton.SceneObject.Active, labyrinthButton.SceneObject.Active) = (quest.CategoryType == Category.Event, quest.CategoryType == Category.Labyrinth);
        while (!isLoaded) yield return Wait.NextFrame;
        FinishLoading = true;
    }

    /// <summary>From now on lists and hub no longer open this screen by themselves.</summary>
    protected override void OnReady()
    {
        // Events and labyrinths have separate keys, so having seen the description of one doesn't
        // count for the other.
        if (quest?.CategoryType == Category.Event) Memory.Save(Keys.Quest.SHOW_QUEST_DESCRIPTION, true);
        if (quest?.CategoryType == Category.Labyrinth) Memory.Save(Keys.Quest.SHOW_LABYRINTH_QUEST_DESCRIPTION, true);
        Overlay.Layout.SetByScene(Screens.QuestEventDescription);
    }

    // Quest and level still lie in the memory, where the list of stages finds them.
    public void OnTapEventButton() => Go(Screens.QuestStageSelect);
    public void OnTapLabyrinthButton() => Go(Screens.QuestStageSelect);

    public void OnTapReturnButton()
    {
        // This comes before the category: whoever came from the stages goes back to them, whatever
        // kind of quest it is.
        if (isFromStages) OnTapEventButton();
        else if (quest!.CategoryType == Category.Event)
        {
            // Saved before the change of screen, so that it already lies in the memory when
            // QuestSelect loads.
            Memory.Save(Keys.Quest.QUEST_CATEGORY_TYPE, Category.Event);
            Go(Screens.QuestSelect);
        }
        else if (quest.CategoryType == Category.Labyrinth) Go(Screens.QuestTop);
    }

    void Go(Screens screen) => GoTo(screen, LoadType.Simple);
}
