/*
 * Blends two random gusts into one strength per frame and turns it into a force for the target
 * that asks. Update steps both gusts and stores WindForce; getWindForce only reads it, so targets
 * asked between two updates meet the same gust. Start draws the first goals, and both gusts climb
 * to them from zero.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Wind with slow gusts and quick pulses, along the object's forward direction or outwards from it.</summary>
public sealed class PhysicalBoneWindZone : Behaviour
{
    public enum Mode { Directional, Spherical }

    public Mode windMode;
    public float windMain = 1, windTurbulence = 1, windPulseFrequency = 0.5f, windPulseMagnitude = 0.01f;

    /// <summary>How far spherical wind reaches.</summary>
    public float radius = 20;

    readonly Gust slow = new(0.8f, 1), quick = new(1, 0.1f);

    internal float WindForce { get; private set; }

    protected override void Start()
    {
        slow.Draw();
        quick.Draw();
    }

    protected override void Update()
    {
        // The added 0.2 keeps gust between 0.2 and 1, so with windMain at 1 its share of WindForce
        // runs from 0.8 to 20.
        var gust = slow.Step(slow.Seconds) + 0.2f;
        var pulse = quick.Step(quick.Seconds / windPulseFrequency);
        WindForce = gust * gust * windMain * 20 + windPulseMagnitude * (windTurbulence * windMain * pulse * pulse * pulse * 20);
    }

    public Vector3 getWindForce(Transform target)
    {
        if (windMode == Mode.Directional) return Transform.Forward * WindForce;
        var way = target.Position - Transform.Position;
        var distance = way.Length();
        // Fades evenly towards the edge: with a radius of 20, a target 5 away gets three quarters.
        return distance > radius ? default : way.Unit() * WindForce * (1 - distance / radius);
    }

    /// <summary>Runs from one random strength to the next.</summary>
    sealed class Gust(float strongest, float seconds)
    {
        float from, to, time;

        public float Seconds => seconds;

        public void Draw() => to = RandomUtils.Range(0, strongest);

        public float Step(float period)
        {
            time += Time.Delta;
            // A period longer than the ramp holds the goal: at a frequency of 0.5, quick climbs
            // for 0.1 seconds and rests for another 0.1.
            if (time < period) return float.Lerp(from, to, Math.Min(time / seconds, 1));
            (from, time) = (to, 0);
            Draw();
            return from;
        }
    }
}
