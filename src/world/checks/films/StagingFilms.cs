/*
 * Sketches battle cut-scenes as timed plans and saves eight pictures of each. Write builds a fresh
 * stage and cast for every film, then calls its method, which books shots and actions on the Take
 * at given seconds and returns the moments to be photographed; Take.Roll afterwards plays the
 * plan. Positions read while booking are those before the film, whereas the booked lambdas see the
 * stage as it is at their second. Most films close with Cast.Battle, followed by the effects or
 * numbers that show the outcome.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// One blow of each kind as a strip of eight pictures: a sketch for those who build the cut-scenes.
static class StagingFilms
{
    static readonly (int Width, int Height) small = (288, 512), large = (720, 1280);

    /// <summary>
    /// The order of the line-up gives the leads: She is the first heroine and It the first monster,
    /// though some films pick others.
    /// </summary>
    sealed record Cast(FilmSet Set, Take Take, Player[] Ours, Player[] Theirs)
    {
        /// <summary>
        /// Stands at the origin, so that Battle can use world positions although a shot wants a
        /// transform.
        /// </summary>
        readonly Transform ground = new SceneObject("Ground").Transform;

        public Player She => Ours[0];
        public Player It => Theirs[0];

        /// The cut-scene shows those alone whom it is about.
        public void Only(params IEnumerable<Player> seen)
        {
            // Every call decides for the whole cast and so replaces the former choice; without
            // arguments nobody is seen.
            foreach (var player in Ours.Concat(Theirs)) player.Place.SceneObject.Active = seen.Contains(player);
        }

        /// The end of the cut-scene: everybody is back where the battle has them.
        public void Battle(float from)
        {
            // Only heroines are put back, by their index in FilmSet.Ours, so there must be a place
            // for each. A film that moves a monster has to return it by itself, as Monster does.
            Take.At(from, () =>
            {
                Only(Ours.Concat(Theirs));
                for (int i = 0; i < Ours.Length; i++) Jump(Ours[i], FilmSet.Ours[i].At, FilmSet.Ours[i].Turn);
            });
            var (eye, middle, view) = FilmSet.Battle;
            // The same eye and target at both ends keep the camera still; five seconds outlast the
            // last picture of each film that ends here.
            Take.Look(from, from + 5, () => ground, eye, middle, eye, middle, view);
        }

        /// What follows every cut-scene by itself: the blow is felt, the number jumps out.
        public void Result(float at, Player on, string hit, int damage, bool critical = false, bool strong = false)
        {
            // Before() depends on where the figure and the camera are, so it is asked for at this
            // second and not while booking; the time given should lie after Battle has set the
            // view.
            Take.At(at, () =>
            {
                on.Play(critical || strong ? "CriticalDamage" : "Damage");
                Set.Add(hit, on.Before());
                Set.Add("DamageAttack", on.Before(0.5f, 0.5f)).GetComponent<DamageEffectController>()!.Show(EffectFilms.Blow(damage, critical, strong));
                if (critical) Take.Shake(0.3f, 0.06f);
            });
        }

        public void Trail(Player who, Elements.Type element, int level)
        {
            foreach (var hand in who.Model.GetComponents<PartsAttach>()) hand.AttachedInstance!.GetComponent<TrailManager>()!.Play(element, level);
        }

        public void EndTrail(Player who)
        {
            foreach (var hand in who.Model.GetComponents<PartsAttach>()) hand.AttachedInstance!.GetComponent<TrailManager>()!.Stop();
        }
    }

    /// <summary>
    /// The first number becomes She. Names are matched by parts: "AttackA" also picks "AttackAllA"
    /// and "Monster AttackA".
    /// </summary>
    static readonly Dictionary<string, (int[] Ours, Func<Cast, float[]> Play)> films = new()
    {
        ["AttackA"] = ([1, 4, 6, 9], AttackA),
        ["AttackAllA"] = ([6, 1, 4, 9], AttackAll),
        ["SpecialAttack"] = ([1, 4, 6, 9], Special),
        ["SupportA"] = ([10, 1, 4, 6], Support),
        ["DisturbA"] = ([9, 1, 4, 6], Disturb),
        ["Guard"] = ([1, 4, 6, 9], Guard),
        ["MemorialBurst"] = ([1, 11, 12, 3], Burst),
        ["Reveal"] = ([1], Reveal),
        ["Monster AttackA"] = ([1, 4, 6, 9], Monster),
    };

    /// With the word "large" each picture is as large as the screen and has a file of its own.
    public static void Write(string world, string folder, string[] names)
    {
        bool single = names.Contains("large");
        names = [.. names.Where(n => n != "large")];
        // Opened once for all films: a set closes on Dispose only the bundles it opened itself, so
        // this one outlives each.
        var effects = FilmSet.AllEffects(folder);
        foreach (var (name, (ids, play)) in films)
        {
            if (names.Length > 0 && !names.Any(name.Contains)) continue;
            using var set = new FilmSet(world, (single ? large : small).Width, (single ? large : small).Height) { Effects = effects };
            set.Enter(new Meadow());
            // Cut-scenes begin with everybody looking straight ahead.
            Player[] heroines = [.. ids.Select((id, i) => set.Heroine(id, FilmSet.Ours[i].At))];
            // Numbers 3, 2 and 5 fill the three places in this order; number 3 has size M in the
            // film called exactly "AttackA", else S.
            Player[] monsters = [.. new[] { (3, name == "AttackA" ? "M" : "S"), (2, "M"), (5, "S") }.Select((m, i) => set.Monster(m.Item1, m.Item2, 1, FilmSet.Theirs[i].At))];
            set.Run(1);
            var cast = new Cast(set, new(set), heroines, monsters);
            // The blow isn't played yet: play books it and names the seconds, and Roll below
            // carries it out.
            float[] times = play(cast);
            string path = Path.Combine(folder, $"staging-{name.Replace(" ", "")}");
            var pictures = cast.Take.Roll(times);
            if (single) foreach (var (i, picture) in pictures.Index()) File.WriteAllBytes($"{path}-{i + 1}.jpg", picture.ToJpeg());
            else File.WriteAllBytes(path + ".jpg", EffectFilms.Join(pictures).ToJpeg());
        }
    }

    /// To another place at once; hair and cloth must not notice.
    static void Jump(Player who, Vector3 at, float turn)
    {
        (who.Place.Position, who.Place.LocalEuler) = (at, new(0, turn, 0));
        who.Model.GetComponent<PhysicalBoneManager>()?.ResetForceBones();
    }

    /// <summary>
    /// She runs up, the camera cuts to the target at 0.42 as she is moved there, the blow lands at
    /// 0.74, and the battle's view returns at 1.0. The pictures at 0.70 and 0.78 lie on either side
    /// of the blow.
    /// </summary>
    static float[] AttackA(Cast c)
    {
        var (take, she, it) = (c.Take, c.She, c.It);
        // Read while booking, before anything has moved, so it is still her starting place when
        // she returns at 1.0.
        var home = she.Place.Position;
        take.Look(0, 0.42f, () => she.Place, new(0.85f, 0.62f, 2.0f), new(0.05f, 1.02f, 0), new(0.62f, 0.58f, 1.75f), new(0.05f, 1.04f, 0.2f), 38, -5);
        take.At(0, () => c.Only(she, it));
        take.At(0.02f, () => c.Set.Add("Gleam", she.Place, new(0.25f, 1.42f, 0.15f)));
        take.At(0.10f, () => she.Animator.SetBool("Run", true));
        take.At(0.12f, () => c.Set.Add("StepDust", she.Place.Position));
        // Counted from home each time and not added up, so the length of a step doesn't change the
        // way; the square makes her gather speed.
        take.During(0.10f, 0.40f, t => she.Place.Position = home + new Vector3(0, 0, 0.85f * t * t));
        take.At(0.28f, () => { she.Animator.SetBool("Run", false); she.Play("AttackA"); });
        // Beside the target, face to face.
        take.At(0.42f, () => Jump(she, it.Place.Position + it.Place.Forward * 1.1f, 0));
        take.Look(0.42f, 1.0f, () => it.Place, new(1.60f, 1.70f, -1.95f), new(0.10f, 0.72f, 0.52f), new(1.45f, 1.50f, -1.75f), new(0.10f, 0.70f, 0.48f), 48, 6);
        take.At(0.58f, () => c.Trail(she, Elements.Type.Light, 1));
        take.At(0.74f, () => { c.Set.Add("StrikeLight", it.Place.ToWorld(new(0, 0.80f, 0.45f))); it.Play("Damage"); take.Freeze(0.06f); take.Shake(0.22f, 0.05f); });
        take.At(0.98f, () => c.EndTrail(she));
        take.At(1.0f, () => { Jump(she, home, 0); she.Play("Idle"); });
        c.Battle(1.0f);
        c.Result(1.1f, it, "HitAttackAdvantage", 1284, strong: true);
        return [0.06f, 0.30f, 0.48f, 0.70f, 0.78f, 0.90f, 1.18f, 1.55f];
    }

    /// <summary>
    /// One heroine against all three: a shot from the front while she charges, one from behind at
    /// 0.48, and the battle at 1.2, where the numbers come out one after another.
    /// </summary>
    static float[] AttackAll(Cast c)
    {
        var (take, she) = (c.Take, c.She);
        take.Look(0, 0.48f, () => she.Place, new(-0.5f, 0.35f, 2.1f), new(0, 1.0f, 0), new(0.5f, 0.45f, 1.9f), new(0, 1.0f, 0), 42, 7);
        take.At(0.0f, () => { c.Only([she, .. c.Theirs]); she.Play("AttackAll"); c.Set.Add("ChargeFire", she.Place); });
        take.At(0.24f, () => c.Trail(she, Elements.Type.Fire, 1));
        // Over her shoulder to all of them.
        take.Look(0.48f, 1.2f, () => she.Place, new(-0.15f, 2.25f, -2.5f), new(1.1f, 0.45f, 5.5f), new(0.0f, 2.0f, -1.9f), new(1.12f, 0.45f, 5.5f), 44);
        take.At(0.54f, () => { c.Set.Add("StormFire", new Vector3(0, 0, 4.3f)); take.Shake(0.4f, 0.05f); });
        take.At(0.74f, () => c.EndTrail(she));
        // The monsters flinch at 0.60, 0.70 and 0.80; their numbers 640, 727 and 814 follow at
        // 1.3, 1.5 and 1.7, with only the middle one critical.
        for (int i = 0; i < 3; i++)
        {
            var it = c.Theirs[i];
            take.At(0.60f + i * 0.10f, () => it.Play("Damage"));
            c.Result(1.3f + i * 0.2f, it, i == 1 ? "HitCriticalAttackEven" : "HitAttackEven", 640 + i * 87, critical: i == 1);
        }
        take.At(1.2f, () => she.Play("Idle"));
        c.Battle(1.2f);
        return [0.10f, 0.34f, 0.52f, 0.68f, 0.84f, 1.00f, 1.55f, 1.90f];
    }

    /// <summary>
    /// Four shots, cut at 0.70, 1.34 and 1.76, lead to the battle at 2.5. The monster is hit at
    /// 1.46 and again at 1.80, yet its number comes once, at 2.95; of the eight pictures only the
    /// last shows the battle.
    /// </summary>
    static float[] Special(Cast c)
    {
        var (take, she, it) = (c.Take, c.She, c.Theirs[1]);
        var home = she.Place.Position;
        take.At(0, () => { c.Only(she, it); c.Set.Enter(new GreatStage()); take.Flash(0.3f); she.Animator.SetInt("EyeType", 301); she.Animator.SetInt("MouthType", 101); });
        take.Look(0, 0.70f, () => she.Place, new(0.42f, 1.10f, 1.15f), new(0.0f, 1.115f, 0.05f), new(0.32f, 1.11f, 0.95f), new(0.0f, 1.125f, 0.05f), 27, -6);
        take.At(0.34f, () => c.Set.Add("Gleam", she.Place, new(0.115f, 1.15f, 0.16f)).Transform.LocalScale = new(0.2f));
        take.At(0.30f, () => she.Play("Special"));
        // She leaps over whoever watches.
        take.Look(0.70f, 1.34f, () => she.Place, new(0.55f, 0.12f, 1.55f), new(0, 1.15f, 0), new(0.40f, 0.10f, 1.35f), new(0, 1.75f, 0.1f), 52, 8);
        take.At(0.72f, () => { c.Set.Add("ChargeLight", she.Place); c.Trail(she, Elements.Type.Light, 2); });
        take.At(0.90f, () => c.Set.Add("StepDust", she.Place.Position));
        // Done at the second of the cut, so that her way there isn't seen.
        take.At(1.34f, () => Jump(she, it.Place.Position + it.Place.Forward * 1.15f, 0));
        take.Look(1.34f, 1.76f, () => it.Place, new(1.25f, 0.45f, -2.1f), new(-0.05f, 0.95f, 0.6f), new(1.05f, 0.5f, -1.9f), new(0.02f, 0.85f, 0.4f), 50, -7);
        take.At(1.46f, () => { c.Set.Add("StrikeLight", it.Place.ToWorld(new(-0.1f, 1.0f, 0.35f))); it.Play("CriticalDamage"); take.Freeze(0.10f); take.Shake(0.4f, 0.09f); });
        // Past it, her back to what happens.
        take.At(1.76f, () => { c.EndTrail(she); Jump(she, it.Place.Position - it.Place.Forward * 1.3f, 0); });
        take.Look(1.76f, 2.5f, () => she.Place, new(-1.30f, 0.42f, 2.1f), new(0.22f, 0.78f, 0), new(-1.15f, 0.38f, 1.85f), new(0.22f, 0.80f, 0), 46, 5);
        take.At(1.80f, () =>
        {
            foreach (string burst in (ReadOnlySpan<string>)["HitCriticalAttackEven", "StrikeLight"]) c.Set.Add(burst, it.Place.ToWorld(new(0, 0.95f, 0))).Transform.LocalScale = new(1.7f);
            it.Play("CriticalDamage");
            take.Shake(0.3f, 0.04f);
        });
        // The meadow is still loaded, so Enter only switches it on and the great stage off.
        take.At(2.5f, () => { c.Set.Enter(new Meadow()); take.Flash(0.4f); Jump(she, home, 0); she.Play("Idle"); });
        c.Battle(2.5f);
        c.Result(2.95f, it, "HitCriticalAttackAdvantage", 5260, critical: true, strong: true);
        return [0.24f, 0.48f, 0.98f, 1.22f, 1.42f, 1.52f, 1.98f, 3.20f];
    }

    /// <summary>
    /// One heroine helps the team. There is no blow and so no Result; the effects are added one by
    /// one once the battle is back.
    /// </summary>
    static float[] Support(Cast c)
    {
        var (take, she) = (c.Take, c.She);
        take.At(0, () => { c.Only(she); she.Play("Support"); she.Animator.SetInt("EyeType", 201); she.Animator.SetInt("MouthType", 201); });
        take.Look(0, 1.4f, () => she.Place, new(-0.95f, 0.75f, 2.3f), new(0, 0.92f, 0), new(0.75f, 0.55f, 2.7f), new(0, 1.02f, 0), 42);
        take.At(0.30f, () => c.Set.Add("IgnitionBuffB", she.Place));
        take.At(1.4f, () => she.Play("Idle"));
        c.Battle(1.4f);
        // The effects come at 1.5, 1.7, 1.9 and 2.1, so the picture at 1.78 has two of them begun
        // and the last, at 2.12, all four. The line-up must have four heroines.
        for (int i = 0; i < 4; i++)
        {
            var friend = c.Ours[i];
            take.At(1.5f + i * 0.2f, () => c.Set.Add("HitBuff", friend.Before()));
        }
        return [0.12f, 0.36f, 0.58f, 0.80f, 0.96f, 1.20f, 1.78f, 2.12f];
    }

    /// <summary>
    /// Falls on the second monster. The camera cuts to it at 0.86, just before the strike at 0.88,
    /// and it flinches once more at 1.4 in the battle's view, without a number.
    /// </summary>
    static float[] Disturb(Cast c)
    {
        var (take, she, it) = (c.Take, c.She, c.Theirs[1]);
        take.At(0, () => { c.Only(she, it); she.Play("Disturb"); she.Animator.SetInt("EyeType", 301); });
        take.Look(0, 0.86f, () => she.Place, new(0.75f, 1.10f, 2.6f), new(-0.22f, 0.95f, 0.1f), new(0.60f, 1.14f, 2.15f), new(-0.20f, 0.97f, 0.1f), 40, -5);
        take.At(0.16f, () => c.Set.Add("IgnitionDebuffA", she.Place, new(-0.10f, 0.86f, 0.50f)));
        take.At(0.64f, () => take.Shake(0.15f, 0.03f));
        // On whom it falls.
        take.Look(0.86f, 1.3f, () => it.Place, new(0.9f, 0.5f, 2.3f), new(0, 0.75f, 0), new(0.8f, 0.7f, 2.5f), new(0, 0.7f, 0), 44, 5);
        take.At(0.88f, () => { c.Set.Add("StrikeDark", it.Before(0.55f)); it.Play("Damage"); });
        take.At(1.3f, () => she.Play("Idle"));
        c.Battle(1.3f);
        take.At(1.4f, () => { c.Set.Add("HitDebuff", it.Before()); it.Play("Damage"); });
        return [0.10f, 0.34f, 0.50f, 0.66f, 0.78f, 0.98f, 1.14f, 1.68f];
    }

    static float[] Guard(Cast c)
    {
        var (take, she) = (c.Take, c.She);
        take.At(0, () => { c.Only(she); she.Play("Guard"); });
        take.Look(0, 0.70f, () => she.Place, new(0.5f, 0.55f, 2.5f), new(0, 0.88f, 0), new(0.35f, 0.60f, 2.1f), new(0, 0.92f, 0), 40);
        take.At(0.06f, () => c.Set.Add("StepDust", she.Place.Position));
        take.At(0.14f, () => { c.Set.Add("HitGuard", she.Place, new(0, 0.64f, 0.35f)).Transform.LocalScale = new(0.7f); take.Shake(0.12f, 0.02f); });
        // IdleKind is set before the trigger, so that it already holds when the idle motion is
        // chosen.
        take.At(0.70f, () => { she.Animator.SetInt("IdleKind", 4); she.Play("Idle"); });
        c.Battle(0.70f);
        take.At(0.8f, () => c.Set.Add("HitBuff", she.Before()));
        return [0.04f, 0.16f, 0.22f, 0.34f, 0.50f, 0.66f, 0.95f, 1.25f];
    }

    /// <summary>
    /// Three heroines in turn, at 0, 0.72 and 1.44, then all together from 2.16. The film ends on
    /// their common shot and doesn't go back to the battle's view; the fourth of the line-up takes
    /// no part.
    /// </summary>
    static float[] Burst(Cast c)
    {
        var take = c.Take;
        (string Element, Elements.Type Type)[] elements = [("Light", Elements.Type.Light), ("Fire", Elements.Type.Fire), ("Water", Elements.Type.Water)];
        take.At(0, () => c.Set.Enter(new GreatStage()));
        const float each = 0.72f;
        for (int i = 0; i < 3; i++)
        {
            // side goes 1, -1, 1 and mirrors the camera from one heroine to the next. These
            // variables are new in each round, so the lambdas keep their own.
            var (she, start, side, element) = (c.Ours[i], i * each, i % 2 == 0 ? 1 : -1, elements[i]);
            take.At(start, () =>
            {
                c.Only(she);
                she.Play("Burst");
                she.Animator.SetInt("EyeType", 301);
                c.Set.Add("Charge" + element.Element, she.Place);
                if (start == 0) take.Flash(0.3f);
            });
            take.Look(start, start + each, () => she.Place, new(side * 0.95f, 0.55f, 1.9f), new(0, 1.0f, 0), new(side * 0.55f, 0.75f, 1.45f), new(0, 1.12f, 0), 42, side * -8);
            take.At(start + 0.46f, () => c.Trail(she, element.Type, 2));
        }
        // All together: side by side, film around them, one shot.
        float all = 3 * each;
        take.At(all, () =>
        {
            c.Only(c.Ours[..3].Concat(c.Theirs));
            for (int i = 0; i < 3; i++)
            {
                // They stand 0.62 apart, the middle one 0.35 further forward.
                Jump(c.Ours[i], new(-0.62f + i * 0.62f, 0, i == 1 ? -1.15f : -1.5f), 0);
                c.Ours[i].Play("Burst");
            }
            c.Set.Add("BurstReel", new Vector3(0, 0, -1.4f));
        });
        take.Look(all, all + 0.95f, () => c.Ours[1].Place, new(0.35f, 0.35f, 2.9f), new(0, 0.95f, 0), new(-0.15f, 0.45f, 2.5f), new(0, 1.0f, 0), 46);
        // From behind the three towards the monsters; it takes over at 3.11, before the hit at
        // 3.44.
        take.Look(all + 0.95f, all + 1.9f, () => c.Ours[1].Place, new(0.5f, 1.9f, -2.8f), new(0, 0.7f, 4.4f), new(0.4f, 1.7f, -2.4f), new(0, 0.8f, 4.7f), 50);
        // Falls between the pictures at all + 1.22 and all + 1.44, so one shows the moment before
        // and the next the hit.
        take.At(all + 1.28f, () =>
        {
            c.Set.Add("BurstShot", new Vector3(0, 0.9f, 4.3f));
            foreach (var it in c.Theirs) it.Play("CriticalDamage");
            take.Flash(0.14f);
            take.Shake(0.5f, 0.10f);
            take.Freeze(0.08f);
        });
        return [0.40f, each + 0.40f, 2 * each + 0.42f, all + 0.30f, all + 0.75f, all + 1.22f, all + 1.44f, all + 1.62f];
    }

    /// Ten lenses open from the plainest to the rarest; then the shutter closes for the first card.
    static float[] Reveal(Cast c)
    {
        int[] rarities = [2, 3, 1, 2, 4, 2, 1, 3, 2, 1];
        var (take, set) = (c.Take, c.Set);
        var stage = new SceneObject("Reveal").Transform;
        // Rows of three, four and three from top to bottom; in the middle one, lenses 3 and 5 hang
        // 0.1 lower than 4 and 6.
        Vector3 Place(int i) => i < 3 ? new(-0.72f + i * 0.72f, 1.05f, 0) : i < 7 ? new(-0.87f + (i - 3) * 0.58f, 0.32f - 0.1f * (i % 2), 0) : new(-0.72f + (i - 7) * 0.72f, -0.5f, 0);
        take.At(0, () => { c.Only(); set.Leave(); });
        take.Look(0, 10, () => stage, new(0, 0.25f, -6), new(0, 0.25f, 0), new(0, 0.25f, -6), new(0, 0.25f, 0), 40);
        // Filled as the lenses appear, the last at 0.9; the opening, which starts at 1.3, relies
        // on that.
        var spheres = new SceneObject[10];
        for (int i = 0; i < 10; i++)
        {
            // A for loop has a single i for all rounds: by the time the lambdas run it is 10, so
            // each takes this copy.
            int n = i;
            take.At(0.1f * i, () => (spheres[n] = set.Add("RevealSphere", stage, Place(n))).Transform.LocalScale = new(0.85f));
        }
        // OrderBy is stable, so equals keep their order: lens 2 opens first at 1.3, then 6 and 9,
        // and lens 4, the only one of rarity 4, last at 3.1.
        foreach (var (turn, n) in Enumerable.Range(0, 10).OrderBy(i => rarities[i]).Index())
            take.At(1.3f + 0.2f * turn, () =>
            {
                spheres[n].GetComponent<ParticleSystem>()!.Stop();
                set.Add("RevealBurst", stage, Place(n)).Transform.LocalScale = new(0.7f);
                // Rarity 3 takes RevealGlow2 and rarity 4 RevealGlow3; those below have no glow.
                if (rarities[n] >= 3) set.Add($"RevealGlow{rarities[n] - 1}", stage, Place(n)).Transform.LocalScale = new(0.62f);
                var medal = new SceneObject("Rarity", stage).AddComponent<SpriteRenderer>();
                medal.Sprite = new(new Texture(EffectBook.Paint(Stickers.Rarities[rarities[n] - 1])));
                (medal.Transform.LocalPosition, medal.Transform.LocalScale) = (Place(n) - new Vector3(0, 0, 0.3f), new(0.30f));
            });
        take.At(3.7f, () =>
        {
            var shutter = set.Add("Shutter", stage, new(0, 0.25f, -2));
            shutter.Transform.LocalScale = new(1.75f);
            var blades = shutter.GetComponentInChildren<SkinnedMeshRenderer>()!;
            blades.SharedMaterials = [set.Effects.Load<Material>("ShutterGold")!];
            var animator = shutter.GetComponent<Animator>()!;
            animator.Controller = set.Effects.Load<AnimationController>("ShutterMotion")!;
            animator.SetBool("Open", true);
            // Time 1 is the end of the motion, so the shutter is open at once and has only to
            // close at 3.8.
            animator.Play("Open", normalizedTime: 1);
        });
        // Looked up when the time comes, as the shutter exists only from 3.7 on; the last three
        // pictures, from 3.90, follow its closing.
        take.At(3.8f, () => stage.Find("Shutter")!.GetComponent<Animator>()!.SetBool("Open", false));
        return [0.35f, 1.2f, 1.9f, 2.55f, 3.4f, 3.90f, 3.95f, 4.25f];
    }

    /// <summary>
    /// The blow the other way round: the third monster is moved before the second heroine at the
    /// cut at 0.36, strikes at 0.52 and is back by 0.86, when the battle's view returns.
    /// </summary>
    static float[] Monster(Cast c)
    {
        var (take, she, it) = (c.Take, c.Ours[1], c.Theirs[2]);
        var home = it.Place.Position;
        take.Look(0, 0.36f, () => it.Place, new(0.35f, 0.16f, 1.25f), new(0, 0.34f, 0), new(0.22f, 0.14f, 0.95f), new(0, 0.36f, 0), 44, 6);
        take.At(0.0f, () => { c.Only(she, it); it.Play("AttackA"); });
        take.At(0.04f, () => c.Set.Add("StepDust", it.Place.Position));
        take.At(0.36f, () => Jump(it, she.Place.Position + she.Place.Forward * 0.66f, 180));
        // Past her shoulder, so that her face isn't hit.
        take.Look(0.36f, 0.86f, () => she.Place, new(-0.95f, 1.15f, 1.9f), new(0, 0.85f, 0.25f), new(-0.85f, 1.1f, 1.7f), new(0, 0.82f, 0.2f), 46, -5);
        // Depth 0 puts the strike at her own z instead of before her body.
        take.At(0.52f, () => { c.Set.Add("StrikeAir", she.Before(0.5f, 0)); she.Play("Damage"); take.Freeze(0.05f); take.Shake(0.2f, 0.05f); });
        take.At(0.86f, () => { Jump(it, home, 180); it.Play("Idle"); });
        c.Battle(0.86f);
        c.Result(0.96f, she, "HitAttackEven", 312);
        return [0.06f, 0.28f, 0.44f, 0.52f, 0.60f, 0.70f, 1.06f, 1.40f];
    }
}
