namespace Tessin;

/// Sets up the player's teams.
public sealed class TeamEditService
{
    readonly UserTeamMembers userTeamMembers = ApplicationComponentManager.Get<UserTeamMembers>();
    readonly UserTutorialStatuses userTutorialStatuses = ApplicationComponentManager.Get<UserTutorialStatuses>();

    /// All members belong to one team.
    public void Edit(List<UserTeamMember> members, Action onSuccess) => new TeamsEditAPIRequest(members)
    {
        OnSuccess = (_, answer) =>
        {
            userTeamMembers.UpdateAll(answer.userTeamMembers);
            if (answer.userTutorialStatus != null) userTutorialStatuses.InsertOrUpdate(answer.userTutorialStatus);
            onSuccess();
        },
    }.Send(true);
}
