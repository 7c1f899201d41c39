/*
 * Fills the keys of the draw screen by really drawing through the gacha service, and fills the
 * small gacha popups. The list must be loaded first, since the draw takes its deal and display
 * time from it.
 */
namespace Tessin.Show;

static partial class Samples
{
    /// <summary>A real draw of as many cards as it has; Gacha.DREW_GACHA_ID says which one.</summary>
    static void GachaDirection()
    {
        // A result that is already there keeps its companion keys too.
        if (Memory.Exists(Keys.Gacha.GACHA_RESULT)) return;
        // 1L makes the saved value a long, the type it is loaded as in the next line.
        Offer(Keys.Gacha.DREW_GACHA_ID, 1L);
        var id = Memory.Load<long>(Keys.Gacha.DREW_GACHA_ID).GetOrException();
        var service = ApplicationComponentManager.Get<GachaService>();
        // Set in the callback; Await has to last until done is called, as the list is read right
        // after it.
        GachaListAPIFormat list = null!;
        KeptPlayer.Await("The draws", done => service.LoadGachaList(answer => { list = answer; done(); }, false));
        var draw = list.gachaRelatedInfos.Find(info => info.gachaInfo.Id == id)!;
        // Of deals for 1 and 10 cards, the one for 10 is taken.
        var deal = draw.CurrentGachaDealInfos.MaxBy(deal => deal.drawCount)!;
        KeptPlayer.Await("The cards", done => service.ExecuteGacha(id, deal.id, list.displayTime, result =>
        {
            Memory.Save(Keys.Gacha.GACHA_RESULT, result);
            done();
        }));
        Memory.Save(Keys.Gacha.GACHA_INFO, draw.gachaInfo);
        Memory.Save(Keys.Gacha.GACHA_DEAL_INFO, deal);
        Memory.Save(Keys.Gacha.DISPLAY_TIME, list.displayTime);
        // Comes from the list loaded before the draw, hence the step before it.
        Memory.Save(Keys.Gacha.BEFORE_GACHA_STEP, draw.CurrentGachaStep);
    }

    static void Fill(GachaStepUpPopupWindow popup) => popup.Set(3, 4);
    static void Fill(GachaRetryConfirmWindowPopup popup) => popup.Set(Row<CharacterCard>());
    static void Fill(GachaBonusPopupWindow popup) => popup.Set([new() { Name = Row<Item>().Name, RewardKind = nameof(Rewards.Kind.Type.Item), RewardId = Row<Item>().Id, RewardCount = 3 }]);
}
