namespace Tessin;

/// <summary>Events that are over, whose stories can still be read.</summary>
public sealed class PastEventQuestService
{
    /// <summary>A failed request ends with its own popup; the failure callback is never called.</summary>
    public void GetList(Action<PastEventQuestsPackAPIFormat> onSuccess, Action onFailure) =>
        new PastEventQuestsPackAPIRequest { OnSuccess = (_, pack) => onSuccess(pack) }.Send(true);
}
