using Engine;
using Tessin.World;

namespace Tessin.Desktop;

/// <summary>Gives a game that is left open over the first day of a season the new events. It fetches them as after any update.</summary>
sealed class SeasonChange : Behaviour
{
    string season = Seasons.Current;
    Action renew = () => { };

    public static void Prepare(Action renew)
    {
        var change = SceneObject.Create<SeasonChange>(nameof(SeasonChange));
        change.SceneObject.KeepAlive();
        change.renew = renew;
    }

    protected override void Update()
    {
        // At home nothing is under way that would be cut off, unless something is open or still coming.
        if (Scenes.Current.Name != nameof(Screens.Home) || season == Seasons.Current || !OverlayUIManager.Instance.F.IsFree) return;
        season = Seasons.Current;
        renew();
        // The answer sends the player to the title, where the game fetches the new tables. Until then nothing else comes up.
        new MissionSetInfosAPIRequest().Send(true);
    }
}
