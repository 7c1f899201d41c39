using System.Numerics;

namespace Engine;

/// <summary>Where particles begin, in the object's own space, and which way they go: out from the middle, or for boxes and cones up (+y).</summary>
public enum EmitterShape { Point, Ball, Ring, Box, Cone }

/// <summary>How a particle stands: towards whoever looks, drawn out along its way, level on the ground, or upright in the object's x and y.</summary>
public enum ParticleFacing { Viewer, Way, Ground, Plane }

/// <summary>So many at once, some time after the start.</summary>
public sealed record Burst(float Time, int Count);

/// <summary>Many small pictures that fly, grow and fade. Ranges give the least and the most.</summary>
public sealed class ParticleSystem : FlatRenderer
{
    struct Particle
    {
        public Vector3 Position, Velocity;
        public float Age, Life, Size, Angle, Spin;
        public Color Tint;
    }

    Particle[] particles = new Particle[16];
    int count;
    float time, owed;
    bool byHand;
    uint chance = 0x9E3779B9;
    /// <summary>How far around the next particle begins, if that isn't left to chance.</summary>
    float? turn;

    public bool StartsByItself { get; set; } = true;
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    public float PerSecond { get; set; }
    public List<Burst> Bursts { get; set; } = [];
    /// <summary>Spreads those of a burst evenly around, or along a box's width, instead of by chance.</summary>
    public bool Evenly { get; set; }
    public int Most { get; set; } = 200;

    public EmitterShape Shape { get; set; }
    public Vector3 Extent { get; set; } = new(0.1f);
    /// <summary>Half the opening of a cone, in degrees.</summary>
    public float Angle { get; set; } = 20;

    public Vector2 Life { get; set; } = new(1);
    public Vector2 Speed { get; set; } = new(1);
    public Vector2 Size { get; set; } = new(0.1f);
    /// <summary>Degrees at the start, and degrees a second.</summary>
    public Vector2 Turn { get; set; }
    public Vector2 Spin { get; set; }
    /// <summary>Metres a second that are added each second, in the world.</summary>
    public Vector3 Pull { get; set; }
    /// <summary>The share of the speed that is lost in a second.</summary>
    public float Drag { get; set; }

    /// <summary>One of them for each particle.</summary>
    public Color[] Tints { get; set; } = [Color.White];
    /// <summary>Over the life from 0 to 1.</summary>
    public Curve? Growth { get; set; }
    public Curve Alpha { get; set; } = new(new(0, 1), new(0.6f, 1), new(1, 0));

    public Sprite? Sprite { get; set; }
    /// <summary>Pictures in the sprite, shown one after another over the life.</summary>
    public int Columns { get; set; } = 1;
    public int Rows { get; set; } = 1;
    /// <summary>Adds light instead of covering.</summary>
    public bool Glows { get; set; }
    public ParticleFacing Facing { get; set; }
    /// <summary>How much longer than wide a particle is, for each metre a second along its way.</summary>
    public float Stretch { get; set; } = 0.1f;
    /// <summary>Particles stay where they are when the object moves.</summary>
    public bool StaysBehind { get; set; }

    public bool IsPlaying { get; private set; }

    public int Count => count;

    /// <summary>Starts it, with all below it.</summary>
    public void Play() => Each(this, p =>
    {
        if (!p.IsPlaying) (p.time, p.owed) = (0, 0);
        (p.IsPlaying, p.byHand) = (true, false);
    });

    /// <summary>Nothing new comes, with all below it; what flies lives on.</summary>
    public void Stop() => Each(this, p => p.IsPlaying = false);

    /// <summary>While anything may still be seen of it or of what is below it.</summary>
    public bool IsAlive()
    {
        foreach (var system in GetComponentsInChildren<ParticleSystem>())
            if (system.IsPlaying || system.count > 0) return true;
        return false;
    }

    public void Emit(int number)
    {
        for (var i = 0; i < number && count < Most; i++)
        {
            turn = Evenly ? (i + 0.5f) / number : null;
            Add();
        }
    }

    /// <summary>Moves it and all below it on by hand; from then on nothing else does until the next `Play`.</summary>
    public void Simulate(float seconds) => Each(this, p =>
    {
        p.byHand = true;
        p.Step(seconds);
    });

    static void Each(ParticleSystem first, Action<ParticleSystem> act)
    {
        foreach (var system in first.GetComponentsInChildren<ParticleSystem>()) act(system);
    }

    protected override void OnEnable()
    {
        count = 0;
        (IsPlaying, time, owed) = (StartsByItself, 0, 0);
    }

    protected override void Update()
    {
        if (!byHand) Step(Time.Delta);
    }

    void Step(float seconds)
    {
        if (IsPlaying) Emit(seconds);
        var pull = StaysBehind ? Pull : Transform.DirectionToLocal(Pull);
        for (var i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                p = particles[--count];
                i--;
                continue;
            }
            p.Velocity = (p.Velocity + pull * seconds) * MathF.Max(0, 1 - Drag * seconds);
            p.Position += p.Velocity * seconds;
            p.Angle += p.Spin * seconds;
        }
    }

    void Emit(float seconds)
    {
        // A long step may pass the end and begin anew.
        while (IsPlaying)
        {
            var part = Math.Min(seconds, Duration - time);
            foreach (var burst in Bursts)
                if (burst.Time >= time && burst.Time < time + part) Emit(burst.Count);
            owed += PerSecond * part;
            Emit((int)owed);
            owed -= (int)owed;
            time += part;
            seconds -= part;
            if (time < Duration) return;
            time = 0;
            IsPlaying = Loops && Duration > 0;
        }
    }

    void Add()
    {
        if (count == particles.Length) Array.Resize(ref particles, count * 2);
        var (at, way) = Begin();
        var speed = Pick(Speed);
        var size = Pick(Size);
        if (StaysBehind) (at, way, size) = (Transform.ToWorld(at), Transform.DirectionToWorld(way), size * Scale);
        particles[count++] = new()
        {
            Position = at, Velocity = way * speed, Life = MathF.Max(Pick(Life), 0.001f), Size = size,
            Angle = Pick(Turn) * MathF.PI / 180, Spin = Pick(Spin) * MathF.PI / 180, Tint = Tints.Length == 0 ? Color.White : Tints[(int)(Chance() * Tints.Length)],
        };
    }

    (Vector3 At, Vector3 Way) Begin()
    {
        var around = turn ?? Chance();
        var (sine, cosine) = MathF.SinCos(around * MathF.Tau);
        switch (Shape)
        {
            case EmitterShape.Ring:
                var edge = new Vector3(cosine, 0, sine);
                return (edge * Extent, edge);
            case EmitterShape.Box:
                return (new Vector3(around - 0.5f, Chance() - 0.5f, Chance() - 0.5f) * Extent, Vector3.UnitY);
            case EmitterShape.Cone:
                var (wide, up) = MathF.SinCos(MathF.Sqrt(Chance()) * Angle * MathF.PI / 180);
                return (new Vector3(cosine, 0, sine) * Extent * wide, new(cosine * wide, up, sine * wide));
            default:
                var height = Chance() * 2 - 1;
                var ring = MathF.Sqrt(1 - height * height);
                var way = new Vector3(cosine * ring, height, sine * ring);
                return (Shape == EmitterShape.Ball ? way * Extent * MathF.Cbrt(Chance()) : default, way);
        }
    }

    /// <summary>Its own chance: effects don't use up the game's numbers.</summary>
    float Chance()
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        return (chance >> 8) / (float)(1 << 24);
    }

    float Pick(Vector2 range) => range.X + (range.Y - range.X) * Chance();

    float Scale => MathF.Abs(Transform.WorldScale.X);

    // Where its particles have gone is not worth working out.
    internal override (Vector3 Center, float Radius) Reach() => (Transform.Position, float.MaxValue);

    internal override void Paint(in Sight sight)
    {
        var sprite = Sprite ?? Shapes.Dot;
        sprite.Finish();
        var scale = StaysBehind ? 1 : Scale;
        var place = Transform.Matrix;
        for (var i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            var age = p.Age / p.Life;
            var color = p.Tint.WithAlpha(p.Tint.A * Alpha.Evaluate(age)).Pack();
            if (Glows) color &= 0xFFFFFF;
            if (color == 0) continue;
            var size = p.Size * scale * (Growth?.Evaluate(age) ?? 1) / 2;
            var at = StaysBehind ? p.Position : Vector3.Transform(p.Position, place);
            var (right, up) = Sides(p, sight, at, place, size);
            Quad(sight, sprite.Texture, Area(sprite, age), color, at - right - up, at - right + up, at + right + up, at + right - up);
        }
    }

    (Vector3 Right, Vector3 Up) Sides(in Particle p, in Sight sight, Vector3 at, in Matrix4x4 place, float size)
    {
        var (sine, cosine) = MathF.SinCos(p.Angle);
        var (right, up) = Facing switch
        {
            ParticleFacing.Ground => (Vector3.UnitX, Vector3.UnitZ),
            ParticleFacing.Plane => (Transform.Right, Transform.Up),
            _ => (sight.Right, sight.Up),
        };
        if (Facing != ParticleFacing.Way) return ((right * cosine + up * sine) * size, (up * cosine - right * sine) * size);
        var way = StaysBehind ? p.Velocity : Vector3.TransformNormal(p.Velocity, place);
        var speed = way.Length();
        if (speed < 1e-4f) return (right * size, up * size);
        way /= speed;
        var side = Vector3.Cross(way, sight.Eye - at);
        return (Vector3.Normalize(side) * size, way * (size * (1 + speed * Stretch)));
    }

    Rect Area(Sprite sprite, float age)
    {
        if (Columns * Rows <= 1) return sprite.Area;
        var number = Math.Min((int)(age * Columns * Rows), Columns * Rows - 1);
        var (width, height) = (sprite.Area.Width / Columns, sprite.Area.Height / Rows);
        return new(sprite.Area.X + number % Columns * width, sprite.Area.Y + number / Columns * height, width, height);
    }
}
