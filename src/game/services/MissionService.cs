/*
 * Hands out the mission list and collects rewards, keeping the list both in the field held and in
 * the memory storage. Update answers from storage while the time mark is from this hour, and
 * otherwise asks the server and stores list and mark together. ReserveUpdate deletes only the
 * mark, which is enough to make the next Update ask again. ReceiveAll writes the returned results
 * into held and stores it, so Update has to run first on the same instance.
 */
using Engine;

namespace Tessin;

/// <summary>The missions and their rewards. The list is fetched once an hour, and when an action has reserved it.</summary>
public sealed class MissionService
{
    MissionSetInfosAPIFormat held = new();

    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    /// <summary>For every action that can bring a mission forward.</summary>
    public static void ReserveUpdate() => Memory.Delete(Keys.Home.MISSION_UPDATED);

    public void MarkUpdate() => Memory.Save(Keys.Home.MISSION_UPDATED, Clock.Now);

    public bool NeedUpdated() => !Memory.Load<DateTime>(Keys.Home.MISSION_UPDATED).Exists(DateUtils.IsThisHour);

    public void Update(Action<MissionSetInfosAPIFormat> onSuccess)
    {
        var known = Memory.Load<MissionSetInfosAPIFormat>(Keys.Home.MISSION_DATA);
        // The mark alone isn't enough: MarkUpdate can be called from outside with no list stored.
        if (!NeedUpdated() && known.IsDefined)
        {
            onSuccess(held = known.Get());
            return;
        }
        new MissionSetInfosAPIRequest
        {
            OnSuccess = (_, answer) =>
            {
                held = answer;
                Memory.Save(Keys.Home.MISSION_DATA, held);
                MarkUpdate();
                onSuccess(held);
            },
        }.Send(true);
    }

    public void Receive(UserMissionResult result, Action<MissionRewardReceivedAPIFormat, MissionSetInfosAPIFormat> onSuccess) => ReceiveAll([result], onSuccess);

    /// <summary>Works on the list of the last `Update`.</summary>
    public void ReceiveAll(List<UserMissionResult> results, Action<MissionRewardReceivedAPIFormat, MissionSetInfosAPIFormat> onSuccess) => new MissionRewardReceivedAPIRequest(results)
    {
        OnSuccess = (_, answer) =>
        {
            if (answer.user != null) UserDataManager.Instance.Renew(answer.user);
            Gains.Store(answer);
            if (answer.userPresents != null) PresentReceiveService.ReserveUpdate();
            // A result whose id isn't in the held list is skipped.
            foreach (var result in answer.userMissionResults)
                held.missionSetInfos.Find(info => info.UserMissionResult.Id == result.Id)?.UserMissionResult = result;
            Memory.Save(Keys.Home.MISSION_DATA, held);
            onSuccess(answer, held);
        },
    }.Send(true);
}
