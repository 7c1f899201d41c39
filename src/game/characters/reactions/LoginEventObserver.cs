using Engine;

namespace Tessin;

/// <summary>Greets the player, once in a run of the game, by the hour and after a long absence.</summary>
public sealed class LoginEventObserver : HomeEventObserver
{
    const int absentDays = 7;

    static UserTraces Traces => SceneComponentManager.Get<UserTraces>();

    public override void Play()
    {
        base.Play();
        if (Memory.Load<int>(Keys.Home.IS_LOGIN_GREETED).IsDefined) return;
        var now = Clock.Now;
        var isReturn = Traces.Get().LastLoginTalkTime < now.AddDays(-absentDays);
        var reactions = isReturn ? plan.returnLoginReactions : plan.loginReactions;
        if (reactions.Find(r => r.Contains(Clock.Local.Hour)) is not { } reaction || DrawRandomAction(reaction.actions) is not { } action) return;
        Memory.Save(Keys.Home.IS_LOGIN_GREETED, 1);
        Traces.UpdateLastLoginTalkTime(now);
        RaiseCharacterActionEvent(action);
    }
}
