/*
 * Adds the films that depend on neither heroine nor monster: the run to the next wave, the defeat
 * and the shot taken together. The last two are laid out by methods here, on the same kinds of
 * film that fighters use. WaveFilm instead builds everything in its constructor, and has to
 * register each track with the player it adds to the root. Its camera ends at the battle's close
 * view, so that the game can go on from there.
 */
using System.Numerics;
using Engine;

namespace Tessin.World;

/// <summary>Beginnings and ends that look alike whoever fights.</summary>
static class SharedFilms
{
    static Vector3 V(float x, float y, float z) => new(x, y, z);

    public static void AddTo(BundleWriter bundle)
    {
        Film.Add(bundle, "WaveStartCutscene", root => new WaveFilm(root));
        Film.Add(bundle, "LoserCutscene", Defeat);
        // Each heroine's own bundle has her part under this same name; this is the part they
        // share.
        Film.Add(bundle, "MemorialBurst", BurstShot);
    }

    /// <summary>One of them, before the others, raises her head once more. She stays in the picture.</summary>
    static TeamFilm Defeat(SceneObject root)
    {
        // Staying is asked for three times, for the film here and for the face and the shot below.
        var f = new TeamFilm(root, 3.6f) { Stays = true };
        f.StepOut(0, 1.5f);
        f.StarModel.Do<PlayAnimatorEvent>(0, e => e.StateName = "Lose");
        f.StarModel.Do<PlayFacialEvent>(0, e => (e.eyes, e.mouth, e.stays) = ("FaceEyeKanasimi1", "FaceMouthSad1", true));
        f.Star.Do<PlayExtraVoiceAtLose>(0.2f);
        f.Shoot(0, 3.6f, Space.Hers, new(V(0.40f, 0.62f, 1.7f), V(0, 0.64f, 0)), new(V(0.60f, 0.80f, 2.6f), V(0, 0.52f, 0)), 42, 3, stays: true);
        return f;
    }

    /// <summary>All take the one shot that nobody could take alone.</summary>
    static SkillFilm BurstShot(SceneObject root)
    {
        // Nobody is hidden or put on stage alone as in the other skill films; LineUp places the
        // team instead.
        var f = new SkillFilm(root, 1.9f);
        f.LineUp(0, "Burst");
        f.Spot(0, Space.HerTeams).Effect(0, "BurstReel");
        f.Shoot(0, 0.95f, Space.HerTeams, new(V(0.55f, 0.30f, 3.9f), V(0, 0.95f, -0.2f)), new(V(-0.25f, 0.40f, 3.5f), V(0, 1.0f, -0.2f)), 46);
        // Now from behind the team, looking past it to the other side. The hit comes 0.33 seconds
        // after this cut, and effect, flinch, freeze and shake share its time.
        var shot = f.Shoot(0.95f, 1.9f, Space.HerTeams, new(V(0.50f, 1.90f, -2.80f), V(0, 0.70f, 4.4f)), new(V(0.40f, 1.70f, -2.40f), V(0, 0.80f, 4.7f)), 50);
        f.Spot(1.28f, Space.ItsTeams).Effect(1.28f, "BurstShot", V(0, 0.9f, 0.2f));
        f.Flinch(1.28f);
        f.Freeze(1.28f, 0.08f);
        shot.Shake(1.28f, 0.10f, 0.50f);
        return f;
    }
}

/// <summary>Between two waves: the team runs on, and the battle's own camera follows until it stands where it always does.</summary>
sealed class WaveFilm : Film
{
    /// <summary>
    /// The run ends 0.35 seconds before the film does, which leaves time for the stance while the
    /// camera still moves.
    /// </summary>
    const float seconds = 1.15f, run = 0.80f;

    public WaveFilm(SceneObject root) : base(root, seconds)
    {
        var player = root.AddComponent<MultiCharactersCutscenePlayer>();
        for (var i = 0; i < 4; i++)
        {
            var member = Track<CharacterTrackGroup>($"Member{i + 1}");
            player.characterTrackGroupSets.Add(new() { characterTrack = (CharacterTrackGroup)member.Track });
            // Each starts at another point of the same motion, 0, 0.23, 0.46 and 0.69, so that
            // they don't run in step.
            member.Do<PlayAnimatorEvent>(0, e => (e.StateName, e.normalizedtime) = ("Dash", i * 0.23f));
            // The offset shrinks from 2.6 behind her place to nothing as t goes from 0 to 1, so
            // she ends just where she belongs.
            member.Play(0, Drift($"Wave run {i + 1}", run, t => (new(0, 0, -2.6f * (1 - t)), Quaternion.Identity), turns: false));
            member.Do<PlayAnimatorEvent>(run, e => e.StateName = "BattleStart");
        }
        var camera = Track<ActorTrackGroup>("Camera");
        player.cameraActorTracksGroups.Add((ActorTrackGroup)camera.Track);
        var (home, at) = BattleFormations.CloseView;
        Sight start = new(new(-2.4f, 0.8f, -6.6f), new(0.3f, 1.0f, 0));
        // Place and aim move separately, and the rotation is worked out from both at each t; at 1
        // they are exactly those of the close view.
        camera.Play(0, Drift("Wave camera", seconds, t =>
        {
            var eye = Vector3.Lerp(start.From, home, t);
            return (eye, Rotation.Look(Vector3.Lerp(start.At, at, t) - eye, Vector3.UnitY));
        }));
    }

    /// <summary>
    /// The lanes above are made without a Space, so nothing in this class comes here; a shot laid
    /// on this film by its Space would fail.
    /// </summary>
    protected override void Place(Lane lane, float at, Space space) => throw new NotSupportedException("It has no cameras of its own.");
}
