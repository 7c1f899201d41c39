/*
 * Pairs a failure type, which code can test, with a fixed Japanese sentence for the player and an
 * optional detail. Get chooses the sentence from the type, and ToString joins it with the detail
 * for the error popups.
 */
namespace Tessin;

public enum PaymentFailedReasonType
{
    Cancel, CanNotReadList, BilingNotSupport, ProductNotFound, ReceiptVerifyFailed, AlreadyPurchased, NetworkUnavailable, AlreadyInitialing, InitializeFailed, NowPurchasing,
    MarketProductItemError, PurchaseFailed, ConsumeFailed, Error, OverLimit,
}

/// <summary>Why nothing was bought, in words for the player and a detail for the support.</summary>
public sealed record PaymentFailedReason(PaymentFailedReasonType type, string reason, string? additionalError)
{
    /// <summary>
    /// Error has no line of its own and takes the last one. A new type without a line would also
    /// show that general sentence, with no exception to point it out.
    /// </summary>
    public static PaymentFailedReason Get(PaymentFailedReasonType type, string? additionalError = null) => new(type, type switch
    {
        PaymentFailedReasonType.Cancel => "キャンセルされました。",
        PaymentFailedReasonType.CanNotReadList => "リストの読み込み時にエラーが発生しました。",
        PaymentFailedReasonType.BilingNotSupport => "課金が出来ない設定になっています。設定をご確認下さい。",
        PaymentFailedReasonType.ProductNotFound => "購入対象のアイテムが存在しません。",
        PaymentFailedReasonType.ReceiptVerifyFailed => "購入情報の検証に失敗しました。",
        PaymentFailedReasonType.AlreadyPurchased => "既に購入済みです。",
        PaymentFailedReasonType.NetworkUnavailable => "ネットワークに接続されていません。",
        PaymentFailedReasonType.AlreadyInitialing => "初期化中です。",
        PaymentFailedReasonType.InitializeFailed => "初期化に失敗しました。",
        PaymentFailedReasonType.NowPurchasing => "現在購入処理中です。",
        PaymentFailedReasonType.MarketProductItemError => "指定されたアイテム情報が見つかりませんでした。",
        PaymentFailedReasonType.PurchaseFailed => "購入処理に失敗しました。",
        PaymentFailedReasonType.ConsumeFailed => "アイテム消費処理に失敗しました。",
        PaymentFailedReasonType.OverLimit => "購入上限を超過するため購入できません。",
        _ => "エラーが発生しました。",
    }, additionalError);

    /// <summary>
    /// Compares the type alone, unlike the record's own equality, which also takes in the sentence
    /// and the detail.
    /// </summary>
    public bool IsSameReason(PaymentFailedReasonType other) => type == other;

    /// <summary>
    /// OverLimit without a detail gives just its sentence; PurchaseFailed with "unknown_x,6" gets a
    /// second line, "code[unknown_x,6]".
    /// </summary>
    public override string ToString() => additionalError == null ? reason : $"{reason}\ncode[{additionalError}]";
}
