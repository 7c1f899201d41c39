namespace Tessin;

/// Events that are over, whose stories can still be read.
public sealed class PastEventQuestService
{
    /// A failed request ends with its own popup; the failure callback is never called.
    public void GetList(Action<PastEventQuestsPackAPIFormat> onSuccess, Action onFailure) => new PastEventQuestsPackAPIRequest { OnSuccess = (_, pack) => onSuccess(pack) }.Send(true);
}
