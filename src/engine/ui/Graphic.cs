namespace Engine;

/// <summary>Something drawn in its rectangle. Children lie on top of it, later ones on top of earlier ones.</summary>
public abstract class Graphic : Widget
{
    static readonly List<Fade> fades = [];

    Fade? fade;

    public Color Color { get; set; } = Color.White;

    /// <summary>Another way of painting than the common one.</summary>
    public Material? Material { get; set; }

    /// <summary>Stops touches from reaching what lies behind.</summary>
    public bool TakesTouches { get; set; } = true;

    /// <summary>Units around the rectangle that take touches too, for small buttons.</summary>
    public float Reach { get; set; }

    /// <summary>A second colour over the first, which states of buttons fade to and fro.</summary>
    public Color Tint { get; private set; } = Color.White;

    /// <summary>The size that the content asks for.</summary>
    public virtual float PreferredWidth => Rect.Size.X;
    public virtual float PreferredHeight => Rect.Size.Y;

    /// <summary>Fades the tint in real time, or sets it at once when the time is 0.</summary>
    public void CrossFadeColor(Color to, float seconds)
    {
        fade = null;
        if (seconds <= 0 || !IsActiveAndEnabled) Tint = to;
        else if (Tint != to) fades.Add(fade = new(this, Tint, to, seconds));
    }

    public void CrossFadeAlpha(float to, float seconds) => CrossFadeColor(Tint.WithAlpha(to), seconds);

    internal static void StepFades() => fades.RemoveAll(static f => f.Step());

    /// <summary>Gives the painter everything that is to be seen, in the rectangle's own coordinates.</summary>
    protected internal abstract void Draw(Painter painter);

    private protected override void Join(RectTransform rect, bool on) => Hold(ref rect.Graphic, this, on);

    /// <summary>A change of tint under way.</summary>
    sealed class Fade(Graphic graphic, Color from, Color to, float seconds)
    {
        float passed;

        public bool Step()
        {
            if (graphic.destroyed || graphic.fade != this) return true;
            passed += Time.RealDelta;
            graphic.Tint = Color.Lerp(from, to, passed / seconds);
            return passed >= seconds;
        }
    }
}
