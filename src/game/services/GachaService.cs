/*
 * Loads the lists of draws, carries draws out and stores what they bring. A paid draw is written
 * down before its request goes out and is forgotten once the server answers or refuses it. If
 * neither happens, for example because the connection breaks, it stays, and ResumeUnheard can ask
 * for it again. TutorialGachaService swaps the requests: its draws are only shown, and CommitGacha
 * stores the one that the player keeps, by the same SaveCommitResults.
 */
namespace Tessin;

/// <summary>Draws of cards.</summary>
public class GachaService
{
    readonly UserItems userItems = ApplicationComponentManager.Get<UserItems>();
    readonly Items items = ApplicationComponentManager.Get<Items>();
    readonly UnheardDraws unheardDraws = ApplicationComponentManager.Get<UnheardDraws>();

    public virtual void LoadGachaList(Action<GachaListAPIFormat> onSuccess, bool indicator) => Load(new GachaListAPIRequest(), onSuccess, indicator);

    /// <summary>
    /// Shared with the tutorial, which only brings another request. The coins are renewed before
    /// the callback, so that a check of what the player can pay sees the balance that came with the
    /// list.
    /// </summary>
    private protected void Load(APIRequest<GachaListAPIFormat> request, Action<GachaListAPIFormat> onSuccess, bool indicator)
    {
        request.OnSuccess = (_, list) =>
        {
            SaveCoinInfo(list.paidCoin, list.freeCoin);
            onSuccess(list);
        };
        // Nobody shall be led out of a story or a battle because a badge couldn't be looked up.
        if (!indicator) request.FailSilently();
        request.Send(indicator);
    }

    public void SaveCoinInfo(long paidCoin, long freeCoin) => UserDataManager.Instance.RenewCoins(paidCoin, freeCoin);

    /// <summary>The chances in a draw. The display time is that of the list, here and for the draw itself.</summary>
    public virtual void LoadGachaAppearance(long gachaId, string displayTime, Action<GachaAppearanceAPIFormat> onSuccess) => new GachaAppearanceAPIRequest(gachaId, displayTime)
    {
        OnSuccess = (response, answer) =>
        {
            // The raw answer is written before the callback runs. Each call replaces the file, so
            // it holds the chances of the draw that was looked up last.
            File.WriteAllBytes(Path.Combine(DataDirectory.Path, "gacha_appearance.pack"), response.ContentAsBinary);
            onSuccess(answer);
        },
    }.Send(true);

    public virtual void ExecuteGacha(long gachaId, long gachaDealId, string displayTime, Action<GachaExecuteAPIFormat> onSuccess) =>
        Execute(new() { Request = new() { GachaId = gachaId, GachaDealId = gachaDealId, DisplayTime = displayTime } }, onSuccess);

    /// <summary>
    /// Used for new draws and for resumed ones. Only a resumed draw brings onGone, which then takes
    /// the place of the default handling of a bad request.
    /// </summary>
    void Execute(Unheard<UnheardDraws.Draw> draw, Action<GachaExecuteAPIFormat> onSuccess, Action? onGone = null)
    {
        // This has to come before sending. A draw saved only afterwards would be lost if the app
        // ended while the server was already drawing. A resumed draw goes out with the token that
        // it was loaded with, not with one made here.
        unheardDraws.Save(draw);
        var request = new GachaExecuteAPIRequest(draw.Request.GachaId, draw.Request.GachaDealId, draw.Request.DisplayTime)
        {
            RetryToken = draw.Token,
            OnSuccess = (_, answer) =>
            {
                // From here on the result is known, so the draw must not be asked for again.
                ForgetUnheard();
                SaveCommitResults(answer);
                MissionService.ReserveUpdate();
                onSuccess(answer);
            },
        };
        request.OnBadRequest = (response, error) =>
        {
            // A refused draw would be refused again at each resume, so it is dropped too.
            ForgetUnheard();
            if (onGone != null) onGone();
            else request.DefaultOnBadRequest(response, error);
        };
        request.Send(true);
    }

    public bool ExistsUnheard() => unheardDraws.IsWaiting;
    public void ForgetUnheard() => unheardDraws.Delete();

    /// <summary>Asks for it again. The server knows whether it was drawn and paid for; what it refuses by now is forgotten.</summary>
    public void ResumeUnheard(Action<GachaInfo, GachaDealInfo, string, GachaExecuteAPIFormat> onSuccess, Action onGone)
    {
        // Throws if no draw is waiting, so ask ExistsUnheard first.
        var draw = unheardDraws.LoadOrException();
        // The saved draw holds only ids and the display time, but the caller also needs the gacha
        // and its deal to show the result. The list is loaded for these two. If either is no
        // longer in it, the draw is dropped without asking for it again. The display time stays
        // the saved one, not that of the new list.
        LoadGachaList(list =>
        {
            var info = list.gachaRelatedInfos.Find(info => info.gachaInfo.Id == draw.Request.GachaId);
            if (info?.gachaDealInfos.Find(deal => deal.id == draw.Request.GachaDealId) is { } deal)
                Execute(draw, answer => onSuccess(info.gachaInfo, deal, draw.Request.DisplayTime, answer), onGone);
            else
            {
                ForgetUnheard();
                onGone();
            }
        }, true);
    }

    public virtual void SaveCommitResults(GachaExecuteAPIFormat answer)
    {
        if (answer.user != null) UserDataManager.Instance.Renew(answer.user);
        // Draws bring no accessories, hence the empty list.
        Gains.Store(Rows(result => result.userCharacter), Rows(result => result.userCharacterPart), Rows(result => result.userCharacterCard),
            Rows(result => result.userCharacterCardStory), [], answer.userItems);
        if (answer.userPresents.Count > 0) PresentReceiveService.ReserveUpdate();

        // A result leaves the rows that it doesn't bring null, and OfType drops these. Ten results
        // of which three have a userCharacter give a list of three.
        List<T> Rows<T>(Func<GachaResult, T?> row) where T : class => [.. answer.results.Select(row).OfType<T>()];
    }

    /// <summary>Whether the player can pay.</summary>
    public virtual bool CanExecute(long paidCoin, long freeCoin, GachaDealInfo deal) => deal.PaymentKind switch
    {
        GachaDealInfo.GachaPaymentKind.Ticket => userItems.FindByItemId(deal.paymentId).Exists(item => item.ItemCount >= deal.paymentCount),
        GachaDealInfo.GachaPaymentKind.AnyCoin => paidCoin + freeCoin >= deal.paymentCount,
        GachaDealInfo.GachaPaymentKind.PaidCoin => paidCoin >= deal.paymentCount,
        GachaDealInfo.GachaPaymentKind.FreeCoin => freeCoin >= deal.paymentCount,
        _ => false,
    };

    /// <summary>
    /// Only tickets are items with a name of their own. A ticket missing from the table gives an
    /// empty name instead of an error.
    /// </summary>
    public virtual string GetPaymentCostName(GachaDealInfo deal) =>
        deal.PaymentKind == GachaDealInfo.GachaPaymentKind.Ticket ? items.FindById(deal.paymentId).Map(item => item.Name).GetOrElse("") : deal.PaymentKindName;
}

/// <summary>The guide's draw, which costs nothing. The player may draw again and again and keeps the last card.</summary>
public sealed class TutorialGachaService : GachaService
{
    readonly UserTutorialStatuses userTutorialStatuses = ApplicationComponentManager.Get<UserTutorialStatuses>();

    public override void LoadGachaList(Action<GachaListAPIFormat> onSuccess, bool indicator) => Load(new TutorialGachaListAPIRequest(), onSuccess, indicator);

    /// <summary>Stores nothing.</summary>
    public override void ExecuteGacha(long gachaId, long gachaDealId, string displayTime, Action<GachaExecuteAPIFormat> onSuccess) =>
        new TutorialGachaExecuteAPIRequest(gachaId, gachaDealId, displayTime)
        {
            OnSuccess = (_, answer) => onSuccess(new() { results = [answer.oneDrawResult] }),
        }.Send(true);

    /// <summary>
    /// The first point at which a tutorial card enters the player's tables. The tutorial status
    /// follows the rows, so the callback finds both.
    /// </summary>
    public void CommitGacha(long gachaId, long gachaDealId, string displayTime, Action<GachaExecuteAPIFormat> onSuccess) => new TutorialGachaCommitAPIRequest(gachaId, gachaDealId, displayTime)
    {
        OnSuccess = (_, answer) =>
        {
            SaveCommitResults(answer);
            if (answer.userTutorialStatus != null) userTutorialStatuses.InsertOrUpdate(answer.userTutorialStatus);
            onSuccess(answer);
        },
    }.Send(true);

    public override bool CanExecute(long paidCoin, long freeCoin, GachaDealInfo deal) => true;
}
