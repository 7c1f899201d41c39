using System.Numerics;
using Engine;

namespace Tessin.World;

// Before the first blow and after the last one.
sealed partial class HeroineFilms
{
    /// Who waits there, who has come, and what she says to it.
    TeamFilm BattleStart(SceneObject root)
    {
        var f = new TeamFilm(root, 3.0f) { Size = heroine.Size };
        TeamFilm.Move(f.Rivals, 0.15f, "BattleStart", 0.12f);
        f.Shoot(0, 0.95f, Space.HerTeams, new(V(-1.5f, 0.55f, 2.7f), V(0.2f, 0.60f, 5.8f)), new(V(-0.5f, 0.75f, 2.2f), V(0, 0.60f, 5.8f)), 46, -4);
        TeamFilm.Move(f.Friends, 0.80f, "BattleStart", 0.08f);
        f.Shoot(0.95f, 1.75f, Space.HerTeams, new(V(-1.6f, 0.40f, 3.3f), V(0, 0.95f, 0)), new(V(-0.9f, 0.50f, 3.5f), V(0, 0.95f, 0)), 44, 5);
        f.Star.Do<PlayExtraVoiceAtBattleStart>(1.45f);
        f.Shoot(1.75f, 3.0f, Space.Hers, new(V(0.42f, 1.05f, 1.45f), V(0, 1.08f, 0)), new(V(0.28f, 1.08f, 1.15f), V(0, 1.09f, 0)), 30, -4);
        f.Star.Effect(2.0f, "Gleam", V(0.115f, 1.15f, 0.16f), 0.2f);
        return f;
    }

    /// She is glad; the others with her. The last picture stays behind the results.
    TeamFilm AppealWinner(SceneObject root)
    {
        var f = new TeamFilm(root, 3.4f) { Size = heroine.Size, Stays = true };
        f.Hide(0, TeamHideCharactersEvent.Category.RivalTeam);
        f.StepOut(0, 1.1f);
        TeamFilm.Move(f.Friends, 0.05f, "Win", 0.10f);
        f.StarModel.Do<PlayAnimatorEvent>(0.30f, e => e.StateName = "Win");
        f.Star.Do<PlayExtraVoiceAtWin>(0.55f);
        f.Shoot(0, 1.05f, Space.Hers, new(V(-0.8f, 0.25f, 2.0f), V(0, 0.95f, 0)), new(V(-0.5f, 0.35f, 1.7f), V(0, 1.05f, 0)), 46, 6);
        f.Shoot(1.05f, 3.4f, Space.Hers, new(V(0.7f, 0.95f, 2.4f), V(0, 0.98f, 0)), new(V(0.35f, 1.0f, 2.0f), V(0, 1.0f, 0)), 38, -3, stays: true);
        return f;
    }
}
