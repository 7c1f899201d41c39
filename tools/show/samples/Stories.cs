/*
 * Offers the keys for story, talk and clothes screens, and fills the story cells. Rows come from
 * the player's database, and keys already given are kept.
 */
namespace Tessin.Show;

static partial class Samples
{
    /// <summary>The first love story.</summary>
    static void Story()
    {
        Offer(Keys.Story.CONTENTS_TYPE, StoryStateController.ContentsType.LoveStory);
        Offer(Keys.Story.USER_CHARACTER, Row<UserCharacter>());
        Offer(Keys.Story.CHARACTER_LOVE_STORY, Row<CharacterLoveStory>());
        // The cast makes the saved type the Option itself; without it, it would be inferred as
        // None.
        Offer(Keys.Story.UESR_CHARACTER_LOVE_STORY_OPTION, (Option<UserCharacterLoveStory>)new None<UserCharacterLoveStory>());
    }

    static void Communication() => Offer(Keys.Communication.CHARACTER_ID, Row<UserCharacter>().CharacterId);
    static void ChangeCloth() => Offer(Keys.ChangeCloth.CHARACTER_ID, Row<UserCharacter>().CharacterId);

    /// <summary>
    /// The cell wants its callbacks, but a press has nothing to lead to here.
    /// </summary>
    static void Fill(LoveStoryCellController cell) => cell.Set(Row<CharacterLoveStory>(), _ => { }, _ => { });
    static void Fill(LoveStoryClearRewardPopupController popup) => popup.SetReward(Row<CharacterLoveStoryCompleteReward>());
    static void Fill(SnapStoryCellController cell) => cell.Set(Row<UserCharacterCardStory>(), _ => { });
}
