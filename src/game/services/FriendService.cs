/*
 * Keeps four local lists in step with the server: friends, recommended players, and petitions
 * received and sent. Fetch replaces the work of loading each list by one path: it saves the
 * answer, notes the time in memory and then calls back. IsUpdated reads that time, so a screen can
 * tell whether it has to fetch, and ReserveUpdate deletes the times of all lists. Sending,
 * approving, refusing, cancelling and removing change single rows after the server has answered,
 * without loading a list again. Refusals with a known code are explained in a popup, and the rest
 * go to the request's default handler.
 */
using Engine;
using Cancelling = Tessin.UserFriendPetitionCancelAPIRequest.ErrorCods;
using Codes = Tessin.UserFriendPetitionSendAPIRequest.ErrorCods;
using Removing = Tessin.UserFriendRemoveAPIRequest.ErrorCods;
using Searching = Tessin.UserSearchAPIRequest.ErrorCods;
using Words = Tessin.UserFriendPetitionSendAPIRequest.ErrorWords;

namespace Tessin;

/// <summary>The player's friends, and the requests that make them.</summary>
public sealed class FriendService
{
    /// <summary>
    /// A new kind needs a key in KeyOf as well. ReserveUpdate walks through all values of this
    /// enum, so a kind without a key would make it throw.
    /// </summary>
    public enum FriendDataListKind { RecommendFriend, RecievedPetition, SentPetition, Friend }

    /// <summary>What keeps two players from becoming friends, whoever asks.</summary>
    static readonly Dictionary<string, string> approvalRefusals = new()
    {
        [Codes.TargetUserNotFound] = Words.TargetUserNotFound,
        [Codes.AlreadyFriend] = Words.AlreadyFriend,
        [Codes.UserFriendLimitExceeded] = Words.UserFriendLimitExceeded,
        [Codes.TargetUserFriendLimitExceeded] = Words.TargetUserFriendLimitExceeded,
        [Cancelling.PetitionNotFound] = UserFriendPetitionCancelAPIRequest.ErrorWords.PetitionNotFound,
    };

    /// <summary>
    /// Starts as a copy of approvalRefusals and adds what can only go wrong when asking. Static
    /// fields are initialized in the order of the text, so this one must stay below the other;
    /// above it, the copy would be made from null and the type would fail to load.
    /// </summary>
    static readonly Dictionary<string, string> petitionRefusals = new(approvalRefusals)
    {
        [Codes.PetitionAlreadySent] = Words.PetitionAlreadySent,
        [Codes.UserFriendPetitionLimitExceeded] = Words.UserFriendPetitionLimitExceeded,
        [Codes.UserFriendPetitionSentLimitExceeded] = Words.UserFriendPetitionSentLimitExceeded,
        [Codes.TargetUserFriendPetitionReceivedLimitExceeded] = Words.TargetUserFriendPetitionReceivedLimitExceeded,
    };

    readonly UserFriends userFriends = ApplicationComponentManager.Get<UserFriends>();
    readonly UserFriendRecommends userFriendRecommends = ApplicationComponentManager.Get<UserFriendRecommends>();
    readonly UserFriendSentPetitions userFriendSentPetitions = ApplicationComponentManager.Get<UserFriendSentPetitions>();
    readonly UserFriendReceivedPetitions userFriendReceivedPetitions = ApplicationComponentManager.Get<UserFriendReceivedPetitions>();

    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    public void UpdateRecommendFriend(Action onSuccess) =>
        Fetch(new UserFriendRecommendListAPIRequest(), answer => userFriendRecommends.Save(answer.otherUsers), FriendDataListKind.RecommendFriend, onSuccess);

    // A failed request ends with its own popup; the failure callbacks are never called.
    public void UpdateRecievedPetition(Action onSuccess, Action onFailure) => Fetch(new UserFriendPetitionListAPIRequest(UserFriendPetitionListAPIRequest.PetitionKind.Received),
        answer => userFriendReceivedPetitions.Save(answer.userFriendPetitions), FriendDataListKind.RecievedPetition, onSuccess);
    public void UpdateSentPetition(Action onSuccess, Action onFailure) => Fetch(new UserFriendPetitionListAPIRequest(UserFriendPetitionListAPIRequest.PetitionKind.Sent),
        answer => userFriendSentPetitions.Save(answer.userFriendPetitions), FriendDataListKind.SentPetition, onSuccess);

    public void UpdateFriend(Action onSuccess) => Fetch(new UserFriendsAPIRequest(), answer => userFriends.Save(answer.userFriends), FriendDataListKind.Friend, onSuccess);

    /// <summary>
    /// The caller gives the request and the way to save its answer; the rest is the same for each
    /// list. The callback runs only on success.
    /// </summary>
    void Fetch<R>(APIRequest<R> request, Action<R> save, FriendDataListKind kind, Action onSuccess) where R : class
    {
        request.OnSuccess = (_, answer) =>
        {
            // Saving comes before marking. If saving throws, the list stays unmarked and isn't
            // taken for a fresh one.
            save(answer);
            MarkUpdate(kind);
            onSuccess();
        };
        request.Send(true);
    }

    public void MarkUpdate(FriendDataListKind kind) => Memory.Save(KeyOf(kind), Clock.Now);

    /// <summary>
    /// A list that was never marked, or whose mark ReserveUpdate has deleted, has no stored time
    /// and so counts as not updated.
    /// </summary>
    public bool IsUpdated(FriendDataListKind kind) => Memory.Load<DateTime>(KeyOf(kind)).Exists(DateUtils.IsThisHour);

    /// <summary>All lists are fetched anew when they are next looked at.</summary>
    public static void ReserveUpdate()
    {
        foreach (var kind in Enum.GetValues<FriendDataListKind>()) Memory.Delete(KeyOf(kind));
    }

    static IKey KeyOf(FriendDataListKind kind) => kind switch
    {
        FriendDataListKind.RecommendFriend => Keys.Friend.UPDATE_RECOMMEND_FRIEND,
        FriendDataListKind.RecievedPetition => Keys.Friend.UPDATE_RECIEVED_PETITION,
        FriendDataListKind.SentPetition => Keys.Friend.UPDATE_SENT_PETITION,
        FriendDataListKind.Friend => Keys.Friend.UPDATE_FRIEND,
        _ => throw new InvalidOperationException($"unsupported list: {kind}"),
    };

    public void SendPetition(OtherUser other, Action onSuccess, Action onFailure)
    {
        var request = new UserFriendPetitionSendAPIRequest(other.Id)
        {
            OnSuccess = (_, answer) =>
            {
                // The answer brings only the id of the petition, so the row is put together here
                // from the player who was asked. Cancel later needs both ids: PetitionedUserId for
                // the server and Id for the local row.
                userFriendSentPetitions.Insert(new UserFriendPetition { Id = answer.userFriendPetitionId, PetitionedUserId = other.Id, PetitionedTime = GameManager.Now, OtherUser = other });
                // Someone who has been asked is no longer a recommendation.
                userFriendRecommends.DeleteByUserId(other.Id);
                MissionService.ReserveUpdate();
                onSuccess();
            },
        };
        request.OnBadRequest = (response, error) =>
        {
            // A known refusal reaches onFailure when its popup is closed. With any other error the
            // default handler takes over and onFailure isn't called from here.
            if (!Explain(petitionRefusals, error, onFailure)) request.DefaultOnBadRequest(response, error);
        };
        request.Send(true);
    }

    /// <summary>
    /// Returns false without opening anything if the code isn't in the table, so that the caller
    /// can fall back on the default. On true the popup is open and onClose is still to come.
    /// </summary>
    static bool Explain(Dictionary<string, string> refusals, string? error, Action onClose)
    {
        // The lookup would throw on a null key, and an error may come without a code.
        if (!refusals.TryGetValue(error ?? "", out var words)) return false;
        OverlayUIManager.Instance.F.Popup.OpenSimple("確認", words).OnCloseEvent.Add(onClose);
        return true;
    }

    /// <summary>Takes a sent petition back. One that the server no longer has is as good as taken back.</summary>
    public void Cancel(UserFriendPetition petition, Action onSuccess) =>
        Undo(new UserFriendPetitionCancelAPIRequest(petition.PetitionedUserId), Cancelling.PetitionNotFound, () => userFriendSentPetitions.DeleteById(petition.Id), onSuccess);

    public void SendRemove(UserFriend friend, Action onSuccess) =>
        Undo(new UserFriendRemoveAPIRequest(friend.Id), Removing.FriendNotFound, () => userFriends.DeleteById(friend.Id), onSuccess);

    /// <summary>
    /// Shared by Cancel and SendRemove. The code in alreadyDone means that the server has nothing
    /// left to undo, so it ends just like a success: the local row goes and the caller is told.
    /// Otherwise a row that the server no longer knows would stay in the list, and each new try
    /// would fail again.
    /// </summary>
    static void Undo<R>(APIRequest<R> request, string alreadyDone, Action delete, Action onSuccess) where R : class
    {
        request.OnSuccess = (_, _) => Finish();
        request.OnBadRequest = (response, error) =>
        {
            if (error == alreadyDone) Finish();
            else request.DefaultOnBadRequest(response, error);
        };
        request.Send(true);

        void Finish()
        {
            // The row goes first, so that a callback that redraws the list no longer finds it.
            delete();
            onSuccess();
        }
    }

    public void SendApprove(UserFriendPetition petition, Action onSuccess, Action onFailure)
    {
        var request = new UserFriendPetitionApproveAPIRequest(petition.PetitionedUserId)
        {
            OnSuccess = (_, answer) =>
            {
                // The answer may name several petitions, and it doesn't say which list an id
                // belongs to. Each id is therefore deleted from both the received and the sent
                // ones.
                foreach (var id in answer.userFriendPetitionIds)
                {
                    userFriendReceivedPetitions.DeleteById(id);
                    userFriendSentPetitions.DeleteById(id);
                }
                // As with a sent petition, the answer brings only the new id. The other player's
                // data is taken over from the petition.
                userFriends.Insert(new UserFriend { Id = answer.userFriendId, FriendUserId = petition.PetitionedUserId, FormedTime = GameManager.Now, OtherUser = petition.OtherUser });
                onSuccess();
            },
        };
        // Limits on the number of friends can change, so a petition refused for one of them stays
        // in the list and can be approved later. A petition that is dropped here is gone before
        // the popup opens, and the popup still explains why.
        request.OnBadRequest = (response, error) =>
        {
            // These will never change.
            if (error is Codes.TargetUserNotFound or Codes.AlreadyFriend or Cancelling.PetitionNotFound) userFriendReceivedPetitions.DeleteById(petition.Id);
            if (!Explain(approvalRefusals, error, onFailure)) request.DefaultOnBadRequest(response, error);
        };
        request.Send(true);
    }

    /// <summary>
    /// The server is told the other player's id, while the local row is found by the petition's own
    /// id. The two must not be swapped.
    /// </summary>
    public void SendRefuse(UserFriendPetition petition, Action onSuccess) => new UserFriendPetitionRefuseAPIRequest(petition.PetitionedUserId)
    {
        OnSuccess = (_, _) =>
        {
            userFriendReceivedPetitions.DeleteById(petition.Id);
            onSuccess();
        },
    }.Send(true);

    /// <summary>What the server skips has gone already.</summary>
    public void SendRefuses(List<UserFriendPetition> petitions, Action onSuccess) => new UserFriendPetitionRefuseAPIRequest([.. petitions.Select(petition => petition.OtherUser.Id)])
    {
        OnSuccess = (_, answer) =>
        {
            // The results name players, not petitions, so the rows are found by user id here. Only
            // what the answer lists is deleted, whatever was asked for.
            foreach (var result in answer.results) userFriendReceivedPetitions.DeleteByUserId(result.UserId);
            onSuccess();
        },
    }.Send(true);

    /// <summary>By the text that players give each other.</summary>
    public void UserSearch(string userAliasId, Action<OtherUser> onSuccess)
    {
        var request = new UserSearchAPIRequest(userAliasId) { OnSuccess = (_, answer) => onSuccess(answer.otherUser) };
        // There is no failure callback: a search without a result ends with a popup, and the
        // caller hears nothing.
        request.OnBadRequest = (response, error) =>
        {
            var popup = OverlayUIManager.Instance.F.Popup;
            if (error == Searching.UserNotFound) popup.OpenSimple("検索失敗", UserSearchAPIRequest.ErrorWords.UserNotFound);
            else if (error == Searching.TutorialStarterNotFinished) popup.OpenSimple("確認", UserSearchAPIRequest.ErrorWords.TutorialStarterNotFinished);
            else request.DefaultOnBadRequest(response, error);
        };
        request.Send(true);
    }
}
