using System.Numerics;
using Engine;
using Pattern = Tessin.IgnitionEffectEvent.Pattern;
using Scene = Tessin.Skills.Cutscenes.Type;

namespace Tessin.World;

/// <summary>How a heroine fights, helps and hinders: by her weapon, and filmed at her own size.</summary>
sealed partial class HeroineFilms(Heroine heroine)
{
    static Vector3 V(float x, float y, float z) => new(x, y, z);

    string WeaponSound => heroine.Weapon switch
    {
        WeaponKind.Sword => "SE_battle021",
        WeaponKind.Axe => "SE_battle022",
        WeaponKind.Gun => "SE_battle023",
        WeaponKind.Dagger => "SE_battle024",
        WeaponKind.Claw => "SE_battle025",
        _ => "SE_battle026",
    };

    bool Shoots => heroine.Weapon == WeaponKind.Gun;

    public void AddTo(BundleWriter bundle)
    {
        Dictionary<Scene, Func<SceneObject, Film>> skills = new()
        {
            [Scene.AttackA] = AttackA, [Scene.AttackB] = AttackB, [Scene.AttackC] = AttackC,
            [Scene.AttackAllA] = root => AttackAll(root, 0), [Scene.AttackAllB] = root => AttackAll(root, 1), [Scene.AttackAllC] = root => AttackAll(root, 2),
            [Scene.SupportA] = root => Support(root, Pattern.A), [Scene.SupportB] = root => Support(root, Pattern.B),
            [Scene.DisturbA] = root => Disturb(root, Pattern.A), [Scene.DisturbB] = root => Disturb(root, Pattern.B),
            [Scene.Guard] = Guard, [Scene.MemorialBurst] = Burst,
            [Scene.SpecialAttack] = GreatAttack, [Scene.SpecialSupport] = GreatSupport, [Scene.SpecialDisturb] = GreatDisturb,
        };
        foreach (var (type, shoot) in skills) Film.Add(bundle, type.ToString(), shoot);
        Film.Add(bundle, "BattleStart", BattleStart);
        Film.Add(bundle, "AppealWinner", AppealWinner);
    }

    SkillFilm Begin(SceneObject root, float seconds, SkillHideCharactersEvent.Category hidden = default)
    {
        var film = new SkillFilm(root, seconds) { Size = heroine.Size };
        film.Alone(hidden);
        film.TakeTheStage();
        film.Her.Do<WeaponEnableEvent>(0);
        return film;
    }

    /// <summary>Strike, breath, shake and flinch in one beat; the weapon is heard a moment before.</summary>
    void Contact(SkillFilm f, Lane shot, float at, Vector3 place, float freeze, float shake, float seconds, float size = 1)
    {
        f.Sound(Shoots ? at - 0.06f : at - 0.13f, WeaponSound);
        // Seen from behind her, a whole one would hide whom it hits.
        f.Element(at, "Strike", f.Spot(at, Space.Its), place, Shoots ? size * 0.85f : size);
        f.Flinch(at);
        if (freeze > 0) f.Freeze(at, freeze);
        // Whoever shoots stands right before the camera, and would swing through half of the picture.
        shot.Shake(at, Shoots ? shake * 0.35f : shake, seconds);
    }

    const float cut = 0.42f;

    /// <summary>From which side her face is free of what she holds.</summary>
    float Side => Shoots ? -1 : 1;

    /// <summary>Her face, the first step, and the cut in the middle of the wind-up.</summary>
    void Opening(SkillFilm f, float from, string motion)
    {
        f.Her.Effect(0.02f, "Gleam", V(0.25f * Side, 1.42f, 0.15f), 0.6f);
        f.Shoot(0, cut, Space.Hers, new(V(0.85f * Side, 0.62f, 2.0f), V(0.05f, 1.02f, 0)), new(V(0.62f * Side, 0.58f, 1.75f), V(0.05f, 1.04f, 0.2f)), 38, -5 * Side);
        if (!Shoots)
        {
            f.Move(0.10f, "Dash");
            f.Her.Effect(0.12f, "StepDust");
            f.Rush(0.10f, 0.40f, 0.50f, cut);
        }
        // Pistols have to point at somebody before they go off.
        f.Move(Shoots ? from - 0.05f : from, motion);
    }

    /// <summary>The blow over the other one's shoulder, with her face behind it. Whoever shoots shows her face first, and then what she aims at.</summary>
    Lane Blow(SkillFilm f, float from, float contact, float to, Sight start, Sight end, float view, float tilt, float distance = 1.1f, float high = 0, bool near = false)
    {
        f.Step(from, Shoots ? 2.3f : distance);
        if (!Shoots) return f.Shoot(from, to, Space.Its, start, end, view, tilt);
        // Up with her, so that she doesn't come into the picture a second time; where she comes down, she is seen from behind.
        var turn = high > 0 ? contact - 0.10f : contact - 0.04f;
        if (from < turn) f.Shoot(from, turn, Space.Hers, new(V(-0.45f, 0.92f, 1.80f), V(0.02f, 1.02f, 0)),
            new(V(-0.34f, 0.96f + high, 1.60f), V(0.02f, 1.04f + high, 0)), 42, tilt);
        Fire(f, contact);
        return near
            ? f.Shoot(turn, to, Space.Its, new(V(-0.66f, 1.55f, 3.5f), V(0.12f, 0.85f, 0)), new(V(-0.56f, 1.45f, 3.2f), V(0.12f, 0.80f, 0)), 42, -tilt)
            : f.Shoot(turn, to, Space.Its, new(V(-1.00f, 1.50f, 4.6f), V(0.40f, 0.80f, 0)), new(V(-0.92f, 1.42f, 4.2f), V(0.37f, 0.80f, 0)), 42, -tilt);
    }

    static void Fire(SkillFilm f, float contact) =>
        f.Her.Do<InstantiateParticleAsWeaponChildEvent>(contact - 0.04f, e => (e.template, e.localPosition) = (EffectBook.Named("Muzzle"), V(-0.24f, 0.05f, 0)));

    static readonly Sight over = new(V(1.60f, 1.70f, -1.95f), V(0.10f, 0.72f, 0.52f)), nearer = new(V(1.45f, 1.50f, -1.75f), V(0.10f, 0.70f, 0.48f));

    /// <summary>One blow, face to face.</summary>
    SkillFilm AttackA(SceneObject root)
    {
        var f = Begin(root, 1);
        f.Her.Do<PlayExtraVoiceAtAttackA>(0);
        Opening(f, 0.28f, "AttackA");
        var hit = Blow(f, cut, 0.74f, 1, over, nearer, 48, 6);
        f.Trail(0.58f, 0.98f, 1);
        Contact(f, hit, 0.74f, V(0, 0.74f, 0.45f), 0.06f, 0.05f, 0.22f);
        return f;
    }

    /// <summary>Two blows; only the second one makes the world stand still.</summary>
    SkillFilm AttackB(SceneObject root)
    {
        var f = Begin(root, 1.36f);
        f.Her.Do<PlayExtraVoiceAtAttackB>(0);
        Opening(f, 0.28f, "AttackB");
        var first = Blow(f, cut, 0.64f, Shoots ? f.Seconds : 0.84f, over, nearer, 48, 6);
        f.Trail(0.48f, 1.30f, 2);
        Contact(f, first, 0.64f, V(0.18f, 0.74f, 0.45f), 0, 0.03f, 0.16f, 0.8f);
        // Nearer, and tilted the other way. Who shoots does it again in the same picture: one more of her in between would be a flash at high speed.
        var second = first;
        if (Shoots) Fire(f, 1.06f);
        else second = Blow(f, 0.84f, 1.06f, 1.36f, new(V(1.25f, 1.50f, -1.35f), V(0.08f, 0.84f, 0.60f)), new(V(1.12f, 1.40f, -1.15f), V(0.08f, 0.82f, 0.58f)), 46, -6);
        Contact(f, second, 1.06f, V(-0.16f, 0.68f, 0.45f), 0.07f, 0.06f, 0.26f, 0.95f);
        return f;
    }

    /// <summary>From above, after a leap; the camera lies near the ground and looks up.</summary>
    SkillFilm AttackC(SceneObject root)
    {
        var f = Begin(root, 1.24f);
        f.Her.Do<PlayExtraVoiceAtAttackC>(0);
        Opening(f, 0.30f, "AttackC");
        f.Her.Effect(0.50f, "StepDust");
        var hit = Blow(f, cut, 0.96f, 1.24f, new(V(1.45f, 0.35f, -1.35f), V(0, 1.05f, 0.75f)), new(V(1.30f, 0.45f, -1.15f), V(0.02f, 0.88f, 0.60f)), 54, -7, 1.25f, 0.30f);
        f.Trail(0.70f, 1.20f, 2);
        Contact(f, hit, 0.96f, V(0, 0.80f, 0.45f), 0.07f, 0.07f, 0.28f, Shoots ? 0.9f : 1.1f);
        return f;
    }

    /// <summary>A whole turn that leaves nobody out; the storm passes them one after another.</summary>
    SkillFilm AttackAll(SceneObject root, int way)
    {
        var f = Begin(root, 1.2f);
        if (way == 0) f.Her.Do<PlayExtraVoiceAtAttackA>(0);
        else if (way == 1) f.Her.Do<PlayExtraVoiceAtAttackB>(0);
        else f.Her.Do<PlayExtraVoiceAtAttackC>(0);
        f.Move(0, "AttackAll");
        f.Element(0.02f, "Charge", f.Her);
        f.Trail(0.24f, 0.74f, 1 + way / 2);
        float side = way == 1 ? -1 : 1;
        f.Shoot(0, 0.48f, Space.Hers, new(V(-0.50f * side, 0.35f, 2.10f), V(0, 1.0f, 0)), new(V(0.50f * side, 0.45f, 1.90f), V(0, 1.0f, 0)), 42, 7 * side);
        var storm = f.Shoot(0.48f, 1.2f, Space.ItsTeams, new(V(0.65f * side, 1.95f, 5.3f), V(0, 0.50f, 0)), new(V(0.25f * side, 1.70f, 4.6f), V(0, 0.52f, 0)), 48, -4 * side);
        f.Sound(0.39f, WeaponSound);
        f.Element(0.54f, "Storm", f.Spot(0.54f, Space.ItsTeams));
        storm.Shake(0.54f, 0.05f, 0.40f);
        f.Flinch(0.60f, 0.09f);
        return f;
    }

    /// <summary>Half a circle around her while the ribbons climb.</summary>
    SkillFilm Support(SceneObject root, Pattern pattern)
    {
        var f = Begin(root, 1.4f, SkillHideCharactersEvent.Category.Other);
        f.SayWhatItDoes(0);
        f.Move(0, "Support");
        f.Her.Do<PlayFacialEvent>(0, e => (e.eyes, e.mouth) = ("FaceEyeYasasisa1", "FaceMouthSmile1"));
        f.Ignite(0.30f, pattern);
        float side = pattern == Pattern.A ? 1 : -1;
        f.Shoot(0, 1.4f, Space.Hers, new(V(-0.95f * side, 0.75f, 2.30f), V(0, 0.92f, 0)), new(V(0.75f * side, 0.55f, 2.70f), V(0, 1.02f, 0)), 42);
        return f;
    }

    /// <summary>A lens closes before her hand, she points, and it lands on the other one.</summary>
    SkillFilm Disturb(SceneObject root, Pattern pattern)
    {
        var f = Begin(root, 1.3f);
        f.SayWhatItDoes(0);
        f.Move(0, "Disturb");
        f.Ignite(0.16f, pattern, 0.6f, 1.4f);
        var she = f.Shoot(0, 0.86f, Space.Hers, new(V(0.75f, 1.10f, 2.60f), V(-0.22f, 0.95f, 0.10f)), new(V(0.60f, 1.14f, 2.15f), V(-0.20f, 0.97f, 0.10f)), 40, -5);
        she.Shake(0.64f, 0.03f, 0.15f);
        f.Shoot(0.86f, 1.3f, Space.Its, new(V(0.90f, 0.50f, 2.30f), V(0, 0.75f, 0)), new(V(0.80f, 0.70f, 2.50f), V(0, 0.70f, 0)), 44, 5);
        f.Spot(0.88f, Space.Its).Effect(0.88f, "StrikeDark", V(0, 0.65f, 0.40f));
        f.Flinch(0.88f);
        return f;
    }

    SkillFilm Guard(SceneObject root)
    {
        var f = Begin(root, 0.7f, SkillHideCharactersEvent.Category.Other);
        f.SayWhatItDoes(0);
        f.Move(0, "Guard");
        f.Her.Effect(0.06f, "StepDust");
        f.Her.Effect(0.14f, "HitGuard", V(0, 0.64f, 0.35f), 0.7f);
        f.Shoot(0, 0.7f, Space.Hers, new(V(0.50f, 0.55f, 2.50f), V(0, 0.88f, 0)), new(V(0.35f, 0.60f, 2.10f), V(0, 0.92f, 0)), 40).Shake(0.14f, 0.02f, 0.12f);
        return f;
    }

    /// <summary>Her part of what all do together. Sides change from one to the next.</summary>
    SkillFilm Burst(SceneObject root)
    {
        var f = Begin(root, 0.72f, SkillHideCharactersEvent.Category.Other);
        f.Move(0, "Burst");
        f.Element(0.02f, "Charge", f.Her, size: 0.7f);
        f.Trail(0.46f, 0.72f, 2);
        float side = heroine.Id % 2 == 0 ? 1 : -1;
        f.Shoot(0, 0.72f, Space.Hers, new(V(0.95f * side, 0.55f, 1.90f), V(0, 1.0f, 0)), new(V(0.55f * side, 0.75f, 1.45f), V(0, 1.12f, 0)), 42, -8 * side, stays: true);
        return f;
    }
}
