/*
 * Describes the coin packages on sale and keeps the store's purchase records in a local file that
 * holds several at a time.
 */
namespace Tessin;

/// <summary>A coin package on sale.</summary>
[CamelCaseKeys]
public sealed class PaymentSaleItem
{
    /// <summary>In the store.</summary>
    public string ProductId { get; set; } = "";
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int Price { get; set; }
    public int Coin { get; set; }
    /// <summary>Highlighted in the list.</summary>
    public bool Valuable { get; set; }
    public bool IsInList { get; set; }
}

/// <summary>A purchase as the store tells it.</summary>
[CamelCaseKeys]
public sealed class PaymentTransaction
{
    public string? ProductIdentifier { get; set; }
    public string? TransactionIdentifier { get; set; }
    public string? Base64EncodedTransactionReceipt { get; set; }
    public int Quantity { get; set; }
    public int Downloads { get; set; }
    public string? TransactionState { get; set; }
    public string? CurrencyCode { get; set; }
    /// <summary>
    /// May have a fraction, unlike the whole-number price of PaymentSaleItem, and means nothing
    /// without CurrencyCode.
    /// </summary>
    public double Price { get; set; }
}

public sealed class PaymentTransactions : MultiRecordFileDaoBase<PaymentTransaction>
{
    /// <summary>
    /// Records are found again by this name; after a change, those already written under the old
    /// one are no longer read.
    /// </summary>
    public override string FileName => "PaymentTransactions.dat";
}
