/*
 * Sends edited team members to the server and stores the members that it returns, not those that
 * were sent, before calling back.
 */
namespace Tessin;

/// <summary>Sets up the player's teams.</summary>
public sealed class TeamEditService
{
    readonly UserTeamMembers userTeamMembers = ApplicationComponentManager.Get<UserTeamMembers>();
    readonly UserTutorialStatuses userTutorialStatuses = ApplicationComponentManager.Get<UserTutorialStatuses>();

    /// <summary>All members belong to one team.</summary>
    public void Edit(List<UserTeamMember> members, Action onSuccess) => new TeamsEditAPIRequest(members)
    {
        OnSuccess = (_, answer) =>
        {
            userTeamMembers.UpdateAll(answer.userTeamMembers);
            // Null leaves the stored guide progress as it is.
            if (answer.userTutorialStatus != null) userTutorialStatuses.InsertOrUpdate(answer.userTutorialStatus);
            onSuccess();
        },
    }.Send(true);
}
