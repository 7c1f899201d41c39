/*
 * Deletes the banner images and the downloaded resources when the player confirms, then reports
 * the outcome and loads the title again. The template wires OK to OnRepairDataButton, which runs
 * ProcessRepair as a task.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Throws the downloaded files away, so that the next start fetches them anew.</summary>
public sealed class DataRepairPopupWindow : OkCancelPopupWindow
{
    public void OnRepairDataButton() => StartTask(ProcessRepair());

    public IEnumerator ProcessRepair()
    {
        // Null means no answer yet, so the loop below waits for both jobs, in whichever order they
        // end. A banner job that hands back null counts as failed.
        bool? banners = null, assets = null;
        Overlay.Loading.Play();
        ApplicationThreadManager.Instance.Request(() =>
        {
            var images = ApplicationComponentManager.Get<BannerImages>();
            images.DeleteAll();
            return images;
        }, done => banners = done != null);
        ApplicationComponentManager.Get<ResourceDownloadService>().Repair(done => assets = done);
        while (banners == null || assets == null) yield return Wait.NextFrame;
        Overlay.Loading.Stop();
        // One failed job is enough for the error popup. OK leads to a new title in both cases,
        // since part of the files may be gone even then.
        if (banners == true && assets == true) Overlay.Popup.OpenSimple("データ修復", "修復しました。\n次にはじめるとき、\nもう一度ダウンロードします。").OnOkEvent.Add(TitleStateController.Reload);
        else
        {
            Log.Error("[DataRepairPopupWindow] Some files could not be deleted.");
            Overlay.Popup.OpenSimpleError("エラー", "データを修復できませんでした。\nもう一度お試しください。").OnOkEvent.Add(TitleStateController.Reload);
        }
    }

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("修復する");
        SetCancelButtonText("やめる");
    }

    public static readonly Template Template = PopupFrames.Template<DataRepairPopupWindow>("DataRepairPopup", (popup, page) =>
    {
        page.PopupPage("データ修復");
        page.PopupMessage("ダウンロードしたデータを消して、\nもう一度ダウンロードします。");
        page.Text(Look.Note, "画像や音がおかしいときに、お試しください。\n遊んだ記録は消えません。").Wide(760);
        page.OkCancelButtons(popup);
        popup.OnOkEvent.Wire(popup.OnRepairDataButton);
        popup.OnCancelEvent.Wire(popup.Close);
    });
}
