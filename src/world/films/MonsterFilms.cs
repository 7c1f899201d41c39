/*
 * Builds the cut-scenes of one monster and adds them to a bundle. AddTo pairs each scene type with
 * a method that shoots it, and the type's name becomes the film's name; the entrance, a film of
 * the team's kind, is added by itself. Each skill film comes out of Begin bare, and its method
 * then lays motions, effects and shots on it by their seconds from the start. Where there are
 * several shots, one starts when the last one ends, so a cut can only be moved in both. Only
 * Attack looks at the monster itself.
 */
using System.Numerics;
using Engine;
using Pattern = Tessin.IgnitionEffectEvent.Pattern;
using Scene = Tessin.Skills.Cutscenes.Type;

namespace Tessin.World;

/// <summary>What monsters do. Their own space is counted for one of middle height and grows or shrinks with them.</summary>
sealed class MonsterFilms(Monster monster)
{
    /// <summary>By nature so large that whoever stands before it is seen from behind, looking up.</summary>
    bool Looms => monster.Width > 1.2f;

    static Vector3 V(float x, float y, float z) => new(x, y, z);

    public void AddTo(BundleWriter bundle)
    {
        // AttackC is shot just as AttackB, and AttackAllC just as AttackAllA; only the names they
        // are stored under differ.
        Dictionary<Scene, Func<SceneObject, Film>> skills = new()
        {
            [Scene.AttackA] = root => Attack(root, "AttackA", 0.52f), [Scene.AttackB] = root => Attack(root, "AttackB", 0.66f), [Scene.AttackC] = root => Attack(root, "AttackB", 0.66f),
            [Scene.AttackAllA] = root => AttackAll(root, 1), [Scene.AttackAllB] = root => AttackAll(root, -1), [Scene.AttackAllC] = root => AttackAll(root, 1),
            [Scene.SupportA] = root => Support(root, Pattern.A), [Scene.SupportB] = root => Support(root, Pattern.B),
            [Scene.DisturbA] = root => Disturb(root, Pattern.A), [Scene.DisturbB] = root => Disturb(root, Pattern.B),
            [Scene.Guard] = Guard,
        };
        foreach (var (type, shoot) in skills) Film.Add(bundle, type.ToString(), shoot);
        Film.Add(bundle, "BattleStart", BossStart);
    }

    /// <summary>
    /// To be called before anything else is laid on a skill film. The other side's measure stays at
    /// its default unless the caller names one, as only Attack does.
    /// </summary>
    static SkillFilm Begin(SceneObject root, float seconds, SkillHideCharactersEvent.Category hidden = default, PlacementItem.Measure theirs = default)
    {
        var film = new SkillFilm(root, seconds) { Hers = PlacementItem.Measure.Target, Theirs = theirs };
        film.Alone(hidden);
        film.TakeTheStage();
        return film;
    }

    /// <summary>Its run-up from near the ground, and the blow past the heroine's shoulder, so that her face isn't hit.</summary>
    SkillFilm Attack(SceneObject root, string motion, float contact)
    {
        // Who leaps is seen doing so, and the cut comes as it falls.
        var leaps = motion == "AttackB";
        // On foot both are 0.43, so there is one shot before the cut, and the blow lands 0.09
        // seconds after it (0.52). With a leap, a second shot fills 0.27 to 0.54, and the blow
        // lands 0.12 seconds after the cut (0.66).
        var (leap, cut) = leaps ? (0.27f, 0.54f) : (0.43f, 0.43f);
        // The blow's shot below ends at this same sum, 0.86 seconds on foot and 1.00 with a leap;
        // change one without the other, and the picture ends too early or too late.
        var f = Begin(root, contact + 0.34f, theirs: PlacementItem.Measure.User);
        f.Move(0, motion);
        f.Her.Effect(0.04f, "StepDust");
        Sight low = new(V(0.44f, 0.28f, leaps ? 2.3f : 1.9f), V(0, 0.72f, 0));
        f.Shoot(0, leap, Space.Hers, new(V(0.70f, 0.32f, 2.5f), V(0, 0.68f, 0)), low, 44, 6);
        // The camera stays where the first shot left it and only its aim climbs, from 0.72 to
        // 1.20, so the two join without a jump.
        if (leaps) f.Shoot(leap, cut, Space.Hers, low, low with { At = V(0, 1.20f, 0) }, 44, 6);
        f.Step(cut, 0.95f);
        // For the large ones the camera is at 0.42, behind the one who is hit, and aims up at
        // 0.72. For the others it is in front, at 1.32, and aims down at 0.78.
        var hit = Looms
            ? f.Shoot(cut, contact + 0.34f, Space.Its, new(V(0.75f, 0.42f, -1.75f), V(0, 0.72f, 0.50f)), new(V(0.60f, 0.40f, -1.60f), V(0, 0.76f, 0.50f)), 50, 5)
            : f.Shoot(cut, contact + 0.34f, Space.Its, new(V(-1.60f, 1.32f, 2.05f), V(0, 0.78f, 0.30f)), new(V(-1.45f, 1.25f, 1.88f), V(0, 0.76f, 0.26f)), 46, -5);
        // Strike, flinch, freeze and shake all hang on the contact, so that a new time for the
        // blow moves them together.
        f.Element(contact, "Strike", f.Spot(contact, Space.Its), V(0, 0.52f, 0.28f), 0.75f);
        f.Flinch(contact);
        f.Freeze(contact, 0.05f);
        hit.Shake(contact, 0.05f, 0.20f);
        return f;
    }

    /// <summary>
    /// The side, 1 or -1, mirrors the picture: it turns the sign of each camera's x and of the
    /// tilt, while heights and times stay. The second shot starts on the opposite side from the
    /// first.
    /// </summary>
    static SkillFilm AttackAll(SceneObject root, float side)
    {
        var f = Begin(root, 1.5f);
        f.Move(0, "Special");
        f.Element(0.30f, "Charge", f.Her);
        f.Shoot(0, 0.95f, Space.Hers, new(V(0.9f * side, 0.25f, 2.7f), V(0, 0.62f, 0)), new(V(0.5f * side, 0.18f, 2.2f), V(0, 0.80f, 0)), 46, 6 * side);
        // The team from before it, over which the storm rolls.
        var storm = f.Shoot(0.95f, 1.5f, Space.ItsTeams, new(V(-1.3f * side, 1.35f, 4.7f), V(0, 0.75f, -0.6f)), new(V(-1.0f * side, 1.25f, 4.3f), V(0, 0.78f, -0.6f)), 48, -4 * side);
        // Whom a skill reaches stands a little behind the middle.
        f.Element(1.08f, "Storm", f.Spot(1.08f, Space.ItsTeams), V(0, 0, -1.2f));
        storm.Shake(1.08f, 0.06f, 0.35f);
        // The flinch follows the storm by 0.02 seconds.
        f.Flinch(1.10f, 0.06f);
        return f;
    }

    /// <summary>
    /// Here and in Guard the camera never leaves the monster, and both have the others hidden.
    /// </summary>
    static SkillFilm Support(SceneObject root, Pattern pattern)
    {
        var f = Begin(root, 1.3f, SkillHideCharactersEvent.Category.Other);
        f.Move(0, "Support");
        f.Ignite(0.25f, pattern);
        f.Shoot(0, 1.3f, Space.Hers, new(V(-0.9f, 0.50f, 2.4f), V(0, 0.65f, 0)), new(V(0.7f, 0.40f, 2.7f), V(0, 0.70f, 0)), 44);
        return f;
    }

    static SkillFilm Disturb(SceneObject root, Pattern pattern)
    {
        var f = Begin(root, 1.3f);
        f.Move(0, "Disturb");
        f.Ignite(0.16f, pattern, 0.45f, 0.9f);
        f.Shoot(0, 0.80f, Space.Hers, new(V(0.30f, 0.45f, 3.1f), V(0, 0.62f, 0)), new(V(0.22f, 0.42f, 2.8f), V(0, 0.64f, 0)), 44, -5);
        // The cut comes 0.06 seconds before the effect, so that the one it strikes is already in
        // the picture.
        f.Shoot(0.80f, 1.3f, Space.Its, new(V(0.95f, 0.95f, 2.2f), V(0, 0.88f, 0)), new(V(0.80f, 1.00f, 2.0f), V(0, 0.90f, 0)), 44, 5);
        f.Spot(0.86f, Space.Its).Effect(0.86f, "StrikeDark", V(0, 0.55f, 0.30f));
        f.Flinch(0.86f);
        return f;
    }

    static SkillFilm Guard(SceneObject root)
    {
        var f = Begin(root, 0.7f, SkillHideCharactersEvent.Category.Other);
        f.Move(0, "Guard");
        // The spot is there 0.02 seconds before the effect that uses it; the shake below falls on
        // the same 0.14.
        f.Spot(0.12f, Space.Hers).Effect(0.14f, "HitGuard", V(0, 0.26f, 0.5f), 0.5f);
        f.Shoot(0, 0.7f, Space.Hers, new(V(0.6f, 0.42f, 2.4f), V(0, 0.62f, 0)), new(V(0.4f, 0.45f, 2.1f), V(0, 0.64f, 0)), 44).Shake(0.14f, 0.02f, 0.12f);
        return f;
    }

    /// <summary>Something large: first its steps, then its face and its voice. The caption comes after 2 seconds.</summary>
    static TeamFilm BossStart(SceneObject root)
    {
        var f = new TeamFilm(root, 2.15f) { IsMonsters = true };
        f.StarModel.Do<PlayAnimatorEvent>(0.35f, e => e.StateName = "BattleStart");
        f.Star.Effect(0.10f, "StepDust", default, 2);
        // Almost on the ground, with the aim rising only from 0.15 to 0.45: the steps. The shake
        // goes with the dust at 0.10, and the motion begun at 0.35 is under way when the next shot
        // shows the face.
        f.Shoot(0, 0.85f, Space.Hers, new(V(0.9f, 0.10f, 2.3f), V(0, 0.15f, 0)), new(V(0.7f, 0.10f, 2.0f), V(0, 0.45f, 0)), 44, -6).Shake(0.10f, 0.03f, 0.3f);
        f.Shoot(0.85f, f.Seconds, Space.Hers, new(V(-0.7f, 0.35f, 2.3f), V(0, 0.75f, 0)), new(V(-0.3f, 0.45f, 1.9f), V(0, 0.80f, 0)), 44, 4).Shake(0.95f, 0.05f, 0.6f);
        return f;
    }
}
