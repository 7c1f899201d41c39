using Engine;

namespace Tessin.World;

// Before the first blow and after the last one.
sealed partial class HeroineFilms
{
    /// <summary>Who waits there, who has come, and what she says to it. The caption comes after 2.5 seconds.</summary>
    TeamFilm BattleStart(SceneObject root)
    {
        const float friends = 0.85f, star = 1.60f;
        var f = new TeamFilm(root, 2.7f) { Size = heroine.Size };
        // Along the others, from one end to the other.
        TeamFilm.Move(f.Rivals, 0.05f, "BattleStart", 0.15f);
        f.Shoot(0, friends, Space.HerTeams, new(V(-1.9f, 0.45f, 2.9f), V(-1.5f, 0.62f, 5.6f)), new(V(1.1f, 0.65f, 2.5f), V(0.9f, 0.62f, 5.6f)), 46, -3);
        // And back along her friends, who draw.
        TeamFilm.Move(f.Friends, friends - 0.15f, "BattleStart", 0.10f);
        f.Shoot(friends, star, Space.HerTeams, new(V(0.8f, 0.70f, 4.3f), V(0.60f, 0.85f, 0)), new(V(-0.4f, 0.85f, 4.1f), V(-0.32f, 0.90f, 0)), 44, 4);
        f.Star.Do<PlayExtraVoiceAtBattleStart>(star - 0.25f);
        f.StepOut(star - 0.01f, 0.9f);
        f.StarModel.Do<PlayAnimatorEvent>(star - 0.03f, e => e.StateName = "Disturb");
        f.Shoot(star, f.Seconds, Space.Hers, new(V(0.55f * Side, 1.00f, 1.75f), V(-0.02f, 1.05f, 0)), new(V(0.40f * Side, 1.04f, 1.45f), V(-0.02f, 1.06f, 0)), 34, -4 * Side);
        f.Star.Effect(star + 0.55f, "Gleam", V(0.115f * Side, 1.15f, 0.16f), 0.2f);
        return f;
    }

    /// <summary>She is glad, and then all are, also who had fallen. There is time to read the great word. Their photo stays behind the results.</summary>
    TeamFilm AppealWinner(SceneObject root)
    {
        const float photo = 2.7f;
        var f = new TeamFilm(root, 5.2f) { Size = heroine.Size, Stays = true };
        f.Hide(0, TeamHideCharactersEvent.Category.Other);
        f.StepOut(0, 1.1f);
        foreach (var (friend, (eyes, mouth)) in f.Friends.Zip(gladFaces)) friend.Do<PlayFacialEvent>(0, e => (e.eyes, e.mouth, e.stays) = (eyes, mouth, true));
        // She is one of them.
        f.StarModel.Do<PlayFacialEvent>(0.01f, e => (e.eyes, e.mouth, e.stays) = (own.GladEyes, own.GladMouth, true));
        f.StarModel.Do<PlayAnimatorEvent>(0.30f, e => e.StateName = "Win");
        f.Star.Do<PlayExtraVoiceAtWin>(0.55f);
        f.Shoot(0, 1.05f, Space.Hers, new(V(-0.8f, 0.25f, 2.0f), V(0, 0.95f, 0)), new(V(-0.5f, 0.35f, 1.7f), V(0, 1.05f, 0)), 46, 6);
        f.Shoot(1.05f, photo, Space.Hers, new(V(0.7f, 0.95f, 2.4f), V(0, 0.98f, 0)), new(V(0.35f, 1.0f, 2.0f), V(0, 1.0f, 0)), 38, -3);

        f.Gather(photo);
        foreach (var (i, friend) in f.Friends.Index())
        {
            // They are about to jump for joy, and what they held would hide a face.
            friend.Do<PlayAnimatorEvent>(photo, e => (e.StateName, e.normalizedtime) = ("Win", 0.17f - i * 0.03f));
            friend.Do<WeaponDisableEvent>(photo, e => e.finalize = true);
        }
        // The word comes below their faces.
        f.Shoot(photo, f.Seconds, Space.HerTeams, new(V(0, 1.75f, 4.3f), V(0, 0.74f, 0)), new(V(0, 1.70f, 4.0f), V(0, 0.74f, 0)), 46, 0, stays: true);
        return f;
    }

    /// <summary>Of those beside the star, whoever they are.</summary>
    static readonly (string Eyes, string Mouth)[] gladFaces =
        [("FaceEyeWarai1", "FaceMouthLaugh1"), ("FaceEyeYasasisa1", "FaceMouthSmile1"), ("FaceEyeWink1", "FaceMouthSmile2"), ("FaceEyeYasasisa1", "FaceMouthLaugh1")];
}
