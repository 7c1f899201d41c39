using System.Numerics;
using Engine;
using Hidden = Tessin.SkillHideCharactersEvent.Category;
using Pattern = Tessin.IgnitionEffectEvent.Pattern;

namespace Tessin.World;

// The great ones, under a sky of their own: her eyes, the deed, and a pose that only she would strike.
sealed partial class HeroineFilms
{
    const float eyes = 0.62f;

    readonly Own own = Own.Of(heroine.Id);

    /// <summary>Her eyes, from so near that nothing else counts.</summary>
    void Eyes(SkillFilm f)
    {
        // At ease, until she draws.
        f.Move(0, "BattleStart");
        f.Shoot(0, eyes, Space.Hers, new(V(0.42f * Side, 1.12f, 1.15f), V(0, 1.13f, 0.05f)), new(V(0.32f * Side, 1.12f, 0.95f), V(0, 1.135f, 0.05f)), 27, -6 * Side);
        f.Her.Effect(0.30f, "Gleam", V(0.115f * Side, 1.16f, 0.16f), 0.2f);
    }

    /// <summary>The great leap, from where she crouches.</summary>
    static void Leap(SkillFilm f, float at)
    {
        const float crouch = 0.30f, length = 2.32f;
        f.Move(at, "Special", crouch / length);
    }

    /// <summary>The last picture: she knows that it's done.</summary>
    Lane Pose(SkillFilm f, float at, bool near = false)
    {
        f.Move(at - 0.05f, "Flourish");
        f.Her.Do<PlayFacialEvent>(at, e => (e.eyes, e.mouth) = (own.Eyes, own.Mouth));
        return near
            ? f.Shoot(at, f.Seconds, Space.Hers, new(V(-0.62f, 0.98f, 1.75f), V(0.06f, 1.02f, 0)), new(V(-0.42f, 1.02f, 1.45f), V(0.05f, 1.05f, 0)), 38, 4)
            : f.Shoot(at, f.Seconds, Space.Hers, new(V(-1.05f, 0.50f, 2.35f), V(0.16f, 0.84f, 0)), new(V(-0.80f, 0.55f, 2.05f), V(0.14f, 0.88f, 0)), 44, 5);
    }

    SkillFilm GreatAttack(SceneObject root) => own.ReachesAll ? GreatSweep(root) : GreatBlow(root);

    /// <summary>On one of them.</summary>
    SkillFilm GreatBlow(SceneObject root)
    {
        var f = Begin(root, 3.1f);
        Eyes(f);
        Leap(f, eyes);
        // She leaps over whoever watches, before what she has called up. Pistols go off up there: with one cut more, the picture would flash at high speed.
        var land = Shoots ? 1.46f : 1.36f;
        f.Shoot(eyes, land, Space.Hers, new(V(0.60f, 0.90f, 1.75f), V(0, 1.05f, 0)), new(V(0.42f, 1.32f, 1.55f), V(0, 1.62f, 0.1f)), 50, 8);
        if (own.High > 0) f.Her.Effect(eyes, own.Wonder, V(0, own.High, -1.9f));
        else f.Spot(1.30f, Space.Its).Effect(1.30f, own.Wonder);
        f.Element(eyes + 0.02f, "Charge", f.Her);
        f.Trail(0.76f, 1.80f, 2);
        f.Her.Effect(0.92f, "StepDust");
        f.Her.Do<PlayExtraVoiceAtAttackC>(0.80f);
        var blow = Blow(f, land, 1.50f, 1.80f, new(V(1.25f, 0.45f, -2.1f), V(-0.05f, 0.95f, 0.6f)), new(V(1.05f, 0.5f, -1.9f), V(0.02f, 0.85f, 0.4f)), 50, -7, 1.15f, near: true);
        Contact(f, blow, 1.50f, V(-0.1f, 0.85f, 0.35f), 0.10f, 0.09f, 0.40f);
        // Past it, her back to what happens.
        f.Step(1.80f, -1.35f);
        After(f, Pose(f, 1.80f), 1.84f, f.Spot(1.84f, Space.Its));
        f.Flinch(1.84f);
        return f;
    }

    /// <summary>What is left behind her back.</summary>
    static void After(SkillFilm f, Lane pose, float at, Lane on)
    {
        f.Element(at, "Strike", on, V(0, 0.95f, 0), 1.15f);
        on.Effect(at, "HitCriticalAttackEven", V(0, 0.95f, 0), 1.5f);
        pose.Shake(at, 0.04f, 0.30f);
    }

    /// <summary>On all of them.</summary>
    SkillFilm GreatSweep(SceneObject root)
    {
        var f = Begin(root, 3.3f);
        Eyes(f);
        Leap(f, eyes);
        f.Shoot(eyes, 1.30f, Space.Hers, new(V(0.60f, 0.90f, 1.75f), V(0, 1.05f, 0)), new(V(0.42f, 1.32f, 1.55f), V(0, 1.62f, 0.1f)), 50, 8);
        f.Element(eyes + 0.02f, "Charge", f.Her);
        f.Trail(0.76f, 1.90f, 2);
        f.Her.Effect(0.92f, "StepDust");
        f.Her.Do<PlayExtraVoiceAtAttackC>(0.80f);
        // Down before them, seen over their heads.
        f.Stand(1.30f, Space.ItsTeams, 1.7f);
        var sweep = f.Shoot(1.30f, 2.00f, Space.ItsTeams, new(V(0.9f, 2.3f, -3.9f), V(0, 0.75f, 0.6f)), new(V(0.5f, 2.0f, -3.3f), V(0, 0.80f, 0.6f)), 48, -6);
        f.Sound(1.36f, WeaponSound);
        f.Element(1.49f, "Storm", f.Spot(1.49f, Space.ItsTeams));
        f.Freeze(1.50f, 0.08f);
        sweep.Shake(1.49f, 0.09f, 0.45f);
        f.Flinch(1.50f, 0.05f);
        f.Spot(1.56f, Space.ItsTeams).Effect(1.56f, own.Wonder, V(0, own.High, -0.4f));
        // Behind them, her back to it.
        f.Stand(2.00f, Space.ItsTeams, -2.6f);
        var pose = Pose(f, 2.00f);
        var far = f.Spot(2.02f, Space.ItsTeams);
        // What flies comes again and again.
        Vector3[] places = own.High > 0 ? [V(-0.9f, 2.0f, 0), V(0.9f, 2.5f, 0), V(-0.2f, 3.0f, 0)] : [V(0, 0, -1.2f)];
        foreach (var (i, place) in places.Index()) far.Effect(2.04f + i * 0.18f, own.Wonder, place);
        f.Sound(2.04f, "SE_battle002");
        pose.Shake(2.04f, 0.03f, 0.30f);
        return f;
    }

    /// <summary>For all who stand behind her.</summary>
    SkillFilm GreatSupport(SceneObject root)
    {
        var f = Begin(root, 3.0f, Hidden.Unrelated);
        Eyes(f);
        f.Move(0.50f, "Support");
        f.SayWhatItDoes(0.70f);
        f.Her.Do<PlayFacialEvent>(eyes, e => (e.eyes, e.mouth) = ("FaceEyeYasasisa1", "FaceMouthSmile1"));
        var wide = own.IsWide ? new Sight(V(0.35f, 0.65f, 3.9f), V(0, 1.25f, 0)) : new(V(0.45f, 0.65f, 3.1f), V(0, 0.98f, 0));
        f.Shoot(eyes, 2.05f, Space.Hers, new(V(-1.3f, 0.55f, 2.6f), V(0, 0.95f, 0)), wide, 46, 4);
        f.Ignite(0.80f, Pattern.B);
        f.Her.Effect(1.05f, own.Wonder, V(0, 0, -0.7f));
        Pose(f, 2.05f, near: true);
        return f;
    }

    /// <summary>Against all of them, without a blow.</summary>
    SkillFilm GreatDisturb(SceneObject root)
    {
        var f = Begin(root, 3.0f);
        Eyes(f);
        f.SayWhatItDoes(0.70f);
        f.Move(eyes, "AttackAll");
        f.Trail(0.80f, 1.40f, 1);
        f.Her.Effect(eyes, own.Wonder, own.High > 0 ? V(0, own.High, -2.2f) : V(0, 0, -0.6f));
        f.Shoot(eyes, 1.50f, Space.Hers, new(V(-0.7f, 0.40f, 2.9f), V(0, 1.00f, 0)), new(V(0.6f, 0.50f, 2.6f), V(0, 1.05f, 0)), 46, -5);
        var they = f.Shoot(1.50f, 2.15f, Space.ItsTeams, new(V(1.6f, 0.9f, 4.4f), V(0, 0.70f, 0)), new(V(1.2f, 1.0f, 4.0f), V(0, 0.70f, 0)), 48, 5);
        f.Element(1.56f, "Storm", f.Spot(1.56f, Space.ItsTeams), size: 0.85f);
        f.Flinch(1.60f, 0.08f);
        they.Shake(1.56f, 0.03f, 0.30f);
        Pose(f, 2.15f, near: true);
        return f;
    }
}

/// <summary>What belongs to one heroine alone: what she calls up, and the face she makes when it's done.</summary>
sealed record Own(string Wonder, string Eyes, string Mouth)
{
    /// <summary>Where the middle of what flies behind her lies; 0 for what stands on the ground.</summary>
    public float High { get; init; }

    /// <summary>Whether it is for all of the others at once. As her festive card's skill has it.</summary>
    public bool ReachesAll { get; init; }

    /// <summary>In victory even the sternest one smiles.</summary>
    public string GladEyes { get; init; } = Eyes;
    public string GladMouth { get; init; } = Mouth;

    /// <summary>Too large for the usual distance.</summary>
    public bool IsWide { get; init; }

    public static Own Of(int heroine) => heroine switch
    {
        1 => new("Firework", "FaceEyeYasasisa1", "FaceMouthLaugh1") { High = 1.5f, ReachesAll = true },
        2 => new("Rainbow", "FaceEyeYasasisa1", "FaceMouthSmile1") { IsWide = true },
        3 => new("ClockFace", "FaceEyeZitome1", "FaceMouthPoker1") { High = 1.35f, GladEyes = "FaceEyeYasasisa2", GladMouth = "FaceMouthSmile1" },
        4 => new("Express", "FaceEyeWink1", "FaceMouthSmile2") { High = 1.5f, ReachesAll = true },
        5 => new("MoonRise", "FaceEyeYasasisa2", "FaceMouthSmile1") { High = 1.55f },
        6 => new("Encore", "FaceEyeKetui1", "FaceMouthLaugh1"),
        7 => new("FlowerCrown", "FaceEyeWarai1", "FaceMouthLaugh1"),
        8 => new("Threads", "FaceEyeWink1", "FaceMouthSmile1"),
        9 => new("Pages", "FaceEyeNormal1", "FaceMouthPoker1") { GladEyes = "FaceEyeYasasisa1", GladMouth = "FaceMouthSmile1" },
        10 => new("Candles", "FaceEyeYasasisa1", "FaceMouthSmile1") { ReachesAll = true },
        11 => new("Sunrise", "FaceEyeKetui1", "FaceMouthLaugh1") { High = 1.35f },
        _ => new("Hearth", "FaceEyeWarai1", "FaceMouthCat1"),
    };
}
