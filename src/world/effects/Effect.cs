using System.Numerics;
using Engine;
using Keyed = Engine.Curve;

namespace Tessin.World;

/// <summary>Puts the layers of one effect together. Sizes are in metres for somebody of a heroine's height; what is added first lies below.</summary>
sealed class Effect(SceneObject root, ISet<EffectShape> used, string folder = "")
{
    static readonly Texture nothing = new(1, 1, new byte[4]);
    readonly Material tones = new("Tones") { Name = folder + "Tones" };

    /// <summary>A curve that keeps still at both ends of each part.</summary>
    public static Keyed Keys(params (float Time, float Value)[] keys) => new([.. keys.Select(k => new Keyed.Key(k.Time, k.Value))]);

    /// <summary>Jumps up beyond its size, settles, stays, and shrinks away.</summary>
    public static readonly Keyed Bounce = Keys((0, 0.3f), (0.12f, 1.25f), (0.24f, 0.92f), (0.34f, 1), (0.82f, 1), (1, 0));
    public static readonly Keyed Swell = Keys((0, 0.35f), (0.3f, 1), (1, 1.06f)), Shrink = new(new(0, 1), new(0.45f, 0.95f, -0.6f), new(1, 0, -2)),
        Constant = new(new Keyed.Key(0, 1)), Fade = Keys((0, 1), (0.55f, 1), (1, 0)), Breathe = Keys((0, 0), (0.25f, 1), (0.7f, 1), (1, 0));

    SceneObject? view;

    /// <summary>For effects among widgets, which nobody looks at aslant.</summary>
    public bool IsFlat { get; init; }

    public SceneObject Root => root;

    /// <summary>Stands with its x and y in the picture, wherever the camera is.</summary>
    SceneObject View
    {
        get
        {
            if (view != null) return view;
            view = new("View", root.Transform);
            if (!IsFlat) view.AddComponent<TraceCameraRotation>();
            return view;
        }
    }

    /// <summary>For those who only want to look.</summary>
    public bool IsSilent { get; init; }

    /// <summary>What is heard when it appears.</summary>
    public void Sounds(string name, float after = 0)
    {
        if (!Array.Exists(SoundEffects.All, s => s.Name == name)) throw new ArgumentException($"There is no sound '{name}'.");
        if (IsSilent) return;
        var player = root.AddComponent<AutoExtraSEPlayer>();
        (player.path, player.delay) = (name, after);
    }

    /// <summary>When it removes itself.</summary>
    public void Ends(float seconds) => root.AddComponent<TimeoutDestroy>().timeout = seconds;

    T Add<T>(string name, SceneObject? on, Vector3 at) where T : FlatRenderer, new()
    {
        var o = new SceneObject(name, (on ?? root).Transform);
        o.Transform.LocalPosition = at;
        var layer = o.AddComponent<T>();
        layer.Nearer = 0.45f;
        return layer;
    }

    public Sprite Use(EffectShape shape)
    {
        used.Add(shape);
        return new(nothing) { Name = folder + shape.Name };
    }

    /// <summary>For the band behind a blade.</summary>
    public void Draw(WeaponTrail band, EffectShape shape)
    {
        band.Texture = new(1, 1, new byte[4]) { Name = folder + shape.Name };
        used.Add(shape);
        Dress(band, shape);
    }

    void Dress(FlatRenderer layer, EffectShape shape) => layer.SharedMaterials = shape.InTones ? [tones] : [];

    /// <summary>Some pictures at once. The common settings; set others on what it returns.</summary>
    public ParticleSystem Throw(EffectShape shape, int count, float life, float size, Color tint, Vector3 at = default, float after = 0, SceneObject? on = null)
    {
        var p = Add<ParticleSystem>(shape.Name, on, at);
        (p.Sprite, p.Columns, p.Rows) = (Use(shape), shape.Columns, shape.Rows);
        Dress(p, shape);
        (p.Bursts, p.Duration, p.Most) = ([new(after, count)], after + 0.05f, count);
        p.Life = new(life);
        p.Size = new(size);
        p.Speed = default;
        p.Tints = [shape.InTones ? tint : Color.White];
        p.Alpha = Constant;
        return p;
    }

    /// <summary>One picture that plays in its place.</summary>
    public ParticleSystem Pop(EffectShape shape, float life, float size, Color tint, Vector3 at = default, float after = 0, float turn = 0)
    {
        var p = Throw(shape, 1, life, size, tint, at, after);
        (p.Turn, p.Growth) = (new(turn), shape.Columns > 1 ? null : Bounce);
        return p;
    }

    /// <summary>Out from the middle to all sides of the picture, evenly, slowing down.</summary>
    public ParticleSystem Scatter(EffectShape shape, int count, float life, float size, Color tint, float speed, float from = 0.1f, float after = 0)
    {
        var p = Throw(shape, count, life, size, tint, after: after, on: View);
        p.Transform.LocalEuler = new(90, 0, 0);
        p.Shape = EmitterShape.Ring;
        p.Extent = new(from);
        p.Evenly = true;
        p.Facing = ParticleFacing.Way;
        p.Life = new(life * 0.75f, life);
        p.Speed = new(speed * 0.7f, speed);
        p.Size = new(size * 0.75f, size);
        p.Drag = 4;
        p.Growth = Shrink;
        return p;
    }

    /// <summary>Up from a ring around the feet, or down into it.</summary>
    public ParticleSystem Rise(EffectShape shape, int count, float life, float size, Color tint, float speed, float radius = 0.42f, float from = 0.05f, float after = 0)
    {
        var p = Throw(shape, count, life, size, tint, new(0, from, 0), after);
        (p.Shape, p.Extent) = (EmitterShape.Box, new(radius * 2, 0.25f, radius));
        p.Evenly = true;
        p.Life = new(life * 0.8f, life);
        p.Speed = new(speed * 0.75f, speed);
        p.Size = new(size * 0.8f, size);
        p.Growth = Breathe;
        return p;
    }

    /// <summary>Goes on for ever, so many a second.</summary>
    public static ParticleSystem Endless(ParticleSystem p, float perSecond)
    {
        p.Bursts = [];
        p.PerSecond = perSecond;
        p.Loops = true;
        p.Duration = 1;
        p.Evenly = false;
        p.Most = (int)(perSecond * p.Life.Y) + 2;
        return p;
    }

    /// <summary>Level on the ground.</summary>
    public ParticleSystem Ground(EffectShape shape, float life, float size, Color tint, float spin = 0, float after = 0)
    {
        var p = Throw(shape, 1, life, size, tint, new(0, 0.02f, 0), after);
        p.Facing = ParticleFacing.Ground;
        p.Spin = new(spin);
        p.Growth = Swell;
        p.Alpha = Fade;
        p.Nearer = 0;
        return p;
    }

    public Ribbon Band(EffectShape shape, Color color, float seconds, float radius, float width, float sweep = 270, float from = 0, Vector3 at = default, float after = 0)
    {
        var r = Add<Ribbon>(shape.Name, null, at);
        r.Sprite = Use(shape);
        r.Color = color;
        r.Seconds = seconds;
        r.Delay = after;
        r.Nearer = 0;
        r.Radius = new(radius);
        r.Width = width;
        r.Sweep = sweep;
        r.From = from;
        Dress(r, shape);
        return r;
    }

    /// <summary>Points of light that shoot up around the feet and sink.</summary>
    public Ribbon Crown(Color color, float seconds, float radius, float high, float after = 0)
    {
        var r = Band(Marks.Crown, color, seconds, radius, high, 360, after: after);
        r.Repeats = Math.Max(3, (int)(4.5f * radius / high));
        r.Spin = 60;
        r.Tail = Keys((0, 0));
        r.Head = Keys((0, 1));
        r.Height = new(high / 2);
        r.Alpha = Keys((0, 0.2f), (0.25f, 1), (0.55f, 0.9f), (1, 0));
        return r;
    }

    /// <summary>A soft light that adds to everything.</summary>
    public ParticleSystem Glow(float life, float size, Color tint, Vector3 at = default, float after = 0)
    {
        var p = Add<ParticleSystem>("Glow", null, at);
        p.Nearer = 1.2f;
        p.Bursts = [new(after, 1)];
        p.Duration = after + 0.05f;
        p.Most = 1;
        p.Glows = true;
        p.Life = new(life);
        p.Size = new(size);
        p.Speed = default;
        p.Tints = [tint];
        p.Alpha = Keys((0, 0.4f), (0.15f, 1), (1, 0));
        p.Growth = Swell;
        return p;
    }
}
