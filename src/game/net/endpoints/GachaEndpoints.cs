/*
 * Lists the gachas, asks for the appearance data of one, and draws from it, with a separate list,
 * draw and commit for the tutorial. The displayTime of a list answer goes into the later requests,
 * so a list has to be fetched first. The tutorial list and commit reuse the answer formats of the
 * ordinary list and draw, so callers can handle both alike.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

public sealed class GachaListAPIRequest() : AuthorizedGameAPIRequest<GachaListAPIFormat>(GET, "/gachas");

public sealed class GachaListAPIFormat
{
    /// <summary>Goes back to the server with everything that follows from this list.</summary>
    public string displayTime = "";
    public long paidCoin;
    public long freeCoin;
    public List<GachaRelatedInfo> gachaRelatedInfos = [];
}

public sealed class GachaAppearanceAPIRequest(long gachaId, string displayTime)
    : AuthorizedGameAPIRequest<GachaAppearanceAPIFormat>(GET, $"/gachas/{gachaId}/appearance?displayTime={displayTime}");

public sealed class GachaAppearanceAPIFormat
{
    public long gachaId;
    public GachaStepRoundAppearance atFirstGachaStepRound = null!;
    /// <summary>
    /// Nullable, unlike the first round's entry, so check it before use.
    /// </summary>
    public GachaStepRoundAppearance? at10thGachaStepRound;
}

public sealed class GachaExecuteAPIRequest(long gachaId, long gachaDealId, string displayTime)
    : AuthorizedGameAPIRequest<GachaExecuteAPIFormat>(POST, $"/gachas/{gachaId}/draw")
{
    /// <summary>
    /// Overridden here but not in the tutorial's draw or commit, which keep the base's setting.
    /// </summary>
    public override bool UseRetry => true;

    internal override FormFields Parameters => [.. base.Parameters, ("gachaDealId", gachaDealId), ("displayTime", displayTime)];
}

public sealed class GachaExecuteAPIFormat
{
    /// <summary>
    /// Check this, userGachaStatus and userTutorialStatus for null before applying them to what the
    /// client holds.
    /// </summary>
    public User? user;
    public UserGachaStatus? userGachaStatus;
    public UserGachaDealStatus userGachaDealStatus = null!;
    public List<UserItem> userItems = [];
    public List<UserPresent> userPresents = [];
    public List<GachaResult> results = [];
    public UserTutorialStatus? userTutorialStatus;
}

public sealed class TutorialGachaListAPIRequest() : AuthorizedGameAPIRequest<GachaListAPIFormat>(GET, "/gachas/tutorials");

/// <summary>May be drawn again and again; nothing is granted before the commit.</summary>
public sealed class TutorialGachaExecuteAPIRequest(long gachaId, long gachaDealId, string displayTime)
    : AuthorizedGameAPIRequest<TutorialGachaExecuteAPIFormat>(POST, $"/gachas/tutorials/{gachaId}/draw")
{
    internal override FormFields Parameters => [.. base.Parameters, ("gachaDealId", gachaDealId), ("displayTime", displayTime)];
}

public sealed class TutorialGachaExecuteAPIFormat
{
    public GachaResult oneDrawResult = null!;
}

/// <summary>
/// Takes the same three values as the draw; the drawn result itself is not among the fields.
/// </summary>
public sealed class TutorialGachaCommitAPIRequest(long gachaId, long gachaDealId, string displayTime)
    : AuthorizedGameAPIRequest<GachaExecuteAPIFormat>(POST, $"/gachas/tutorials/{gachaId}/commit")
{
    internal override FormFields Parameters => [.. base.Parameters, ("gachaDealId", gachaDealId), ("displayTime", displayTime)];
}
