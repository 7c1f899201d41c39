using System.Numerics;
using Engine;
using Pattern = Tessin.IgnitionEffectEvent.Pattern;

namespace Tessin.World;

// The great ones, under a sky of their own.
sealed partial class HeroineFilms
{
    /// Her eyes, from so near that nothing else counts.
    void Eyes(SkillFilm f, float to)
    {
        f.Shoot(0, to, Space.Hers, new(V(0.42f, 1.10f, 1.15f), V(0, 1.12f, 0.05f)), new(V(0.32f, 1.11f, 0.95f), V(0, 1.125f, 0.05f)), 27, -6);
        f.Her.Effect(0.34f, "Gleam", V(0.115f, 1.15f, 0.16f), 0.2f);
    }

    SkillFilm GreatAttack(SceneObject root)
    {
        var f = Begin(root, 2.5f);
        Eyes(f, 0.70f);
        f.Move(0.30f, "Special");
        // She leaps over whoever watches.
        f.Shoot(0.70f, 1.34f, Space.Hers, new(V(0.55f, 0.12f, 1.55f), V(0, 1.15f, 0)), new(V(0.40f, 0.10f, 1.35f), V(0, 1.75f, 0.1f)), 52, 8);
        f.Element(0.72f, "Charge", f.Her);
        f.Trail(0.72f, 1.76f, 2);
        f.Her.Effect(0.90f, "StepDust");
        f.Her.Do<PlayExtraVoiceAtAttackC>(0.86f);
        f.Step(1.34f, Shoots ? 2.2f : 1.15f);
        var blow = f.Shoot(1.34f, 1.76f, Space.Its, new(V(1.25f, 0.45f, -2.1f), V(-0.05f, 0.95f, 0.6f)), new(V(1.05f, 0.5f, -1.9f), V(0.02f, 0.85f, 0.4f)), 50, -7);
        if (Shoots) Muzzles(f, 1.42f);
        Contact(f, blow, 1.46f, V(-0.1f, 1.0f, 0.35f), 0.10f, 0.09f, 0.40f);
        // Past it, her back to what happens.
        f.Step(1.76f, -1.3f, back: true);
        var pose = f.Shoot(1.76f, 2.5f, Space.Hers, new(V(-1.30f, 0.42f, 2.1f), V(0.22f, 0.78f, 0)), new(V(-1.15f, 0.38f, 1.85f), V(0.22f, 0.80f, 0)), 46, 5);
        f.Element(1.80f, "Strike", f.Spot(1.80f, Space.Its), V(0, 0.95f, 0), 1.7f);
        f.Spot(1.80f, Space.Its).Effect(1.80f, "HitCriticalAttackEven", V(0, 0.95f, 0), 1.7f);
        f.Flinch(1.80f);
        pose.Shake(1.80f, 0.04f, 0.30f);
        return f;
    }

    SkillFilm GreatSupport(SceneObject root)
    {
        var f = Begin(root, 2.2f, SkillHideCharactersEvent.Category.Other);
        Eyes(f, 0.60f);
        f.Move(0.55f, "Support");
        f.SayWhatItDoes(0.60f);
        f.Ignite(0.90f, Pattern.B);
        f.Shoot(0.60f, 2.2f, Space.Hers, new(V(-0.95f, 0.75f, 2.30f), V(0, 0.92f, 0)), new(V(0.75f, 0.55f, 2.70f), V(0, 1.02f, 0)), 42);
        return f;
    }

    SkillFilm GreatDisturb(SceneObject root)
    {
        var f = Begin(root, 2.1f);
        Eyes(f, 0.60f);
        f.Move(0.55f, "Disturb");
        f.SayWhatItDoes(0.60f);
        f.Ignite(0.72f, Pattern.B, 0.6f, 1.4f);
        f.Shoot(0.60f, 1.45f, Space.Hers, new(V(0.75f, 1.10f, 2.60f), V(-0.22f, 0.95f, 0.10f)), new(V(0.60f, 1.14f, 2.15f), V(-0.20f, 0.97f, 0.10f)), 40, -5).Shake(1.20f, 0.03f, 0.15f);
        f.Shoot(1.45f, 2.1f, Space.ItsTeams, new(V(1.6f, 0.9f, 3.9f), V(0, 0.75f, 0)), new(V(1.3f, 1.0f, 3.6f), V(0, 0.70f, 0)), 44, 5);
        f.Element(1.50f, "Storm", f.Spot(1.50f, Space.ItsTeams));
        f.Flinch(1.52f, 0.08f);
        return f;
    }
}
