using Engine;

namespace Tessin;

/// <summary>Asks the server for a match of the player's first team against itself.</summary>
public sealed class PvpTester : VeskaBehaviour
{
    protected override void Start()
    {
        var team = ApplicationComponentManager.Get<UserTeamMembers>().FindByTeamNo(1).Filter(member => member.MainUserCharacterCardId > 0);
        var rival = new RivalUser { Id = -1, IsNPS = true, PvpPoint = 0, UserTeamMembers = team };
        SceneComponentManager.Get<PvpTransactionService>().Start(new(team, 0, rival), () => Log.Info("success"), () => Log.Info("onClose"));
    }
}
