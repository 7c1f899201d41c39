using Engine;

namespace Tessin;

/// <summary>
/// The mood of a place on the figures in it: the colour of their shadows and of the light along their edges. Of several
/// places the one that came last counts; without any, figures have the usual light.
/// </summary>
public sealed class FieldLight : VeskaBehaviour
{
    static readonly List<FieldLight> present = [];

    internal Color figureShade = Color.Hex(0xD4D0E7), figureRim = Color.Hex(0x6B665C);

    protected override void OnEnable()
    {
        present.Add(this);
        Apply();
    }

    protected override void OnDisable()
    {
        present.Remove(this);
        Apply();
    }

    static void Apply()
    {
        Lighting.ResetTones();
        if (present.Count == 0) return;
        var (shade, rim) = (present[^1].figureShade, present[^1].figureRim);
        (Lighting.ShadeCool, Lighting.RimColor) = (new(shade.R, shade.G, shade.B), new(rim.R, rim.G, rim.B));
    }
}
