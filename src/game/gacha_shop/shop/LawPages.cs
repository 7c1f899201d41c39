using Engine;
using UrlKey = Tessin.HelpService.Scenes.UrlKey;

namespace Tessin;

/// <summary>What the law wants to be told wherever something is sold for money.</summary>
public static class LawPages
{
    public static void OnTapFundSettlement() => Open(UrlKey.FundSettlementLaw);
    public static void OnTapSpecifiedCommercialTransaction() => Open(UrlKey.Commerce);

    static void Open(UrlKey page) => ApplicationComponentManager.Get<HelpService>().OpenHelp(page);

    /// <summary>For a popup that sells.</summary>
    public static void LawButtons(this Area page)
    {
        var row = page.Row(20).Named("Laws");
        Button("資金決済法に基づく表示", OnTapFundSettlement);
        Button("特定商取引法に基づく表示", OnTapSpecifiedCommercialTransaction);

        void Button(string words, Action open)
        {
            var button = row.Button(Look.Cancel.Small, words).Sized(410, 68);
            button.Words().Style = Look.Name.Sized(25);
            button.Clicked.Wire(open);
        }
    }
}
