using Engine;

namespace Tessin;

/// <summary>What only the battle shows.</summary>
public static class BattleParts
{
    extension(Widget on)
    {
        /// <summary>A skill to choose, and over it how many turns it still rests.</summary>
        public BattleSkillParts BattleSkill(float size = 206)
        {
            var icon = on.SkillIcon(size);
            var rest = icon.Root.Surface(Palette.Cover, size * 0.2f).Cover(6, 6, 6, 10).Named("Recast");
            rest.TakesTouches = false;
            rest.Text(Look.Number.Sized(38).OnDark(Palette.Plum, 10), "/").At(Anchor.Center, 26, 18);
            (icon.Lock.Enabled, icon.Level.Enabled, icon.LevelMax.Enabled) = (false, false, false);
            return new()
            {
                Icon = icon, Recast = rest, Now = rest.Text(Look.Number.Sized(84).OnDark(Palette.Plum, 14), "").At(Anchor.Center, -22, -4),
                Whole = rest.Text(Look.Number.Sized(38).OnDark(Palette.Plum, 10), "", Anchor.Left).Sized(60, 46).At(Anchor.Center, 68, 18)
            };
        }

        /// <summary>The place of a skill that the fighter hasn't learned.</summary>
        public Image NoSkill(float size = 206)
        {
            var place = on.Surface(new(1, 1, 1, 0.08f), size * 0.22f).Sized(size, size).Named("NoSkill");
            place.TakesTouches = false;
            place.Icon(Glyph.Minus, size * 0.3f, new(1, 1, 1, 0.25f)).At(Anchor.Center);
            return place;
        }

        /// <summary>The plum ground of the battle's controls, with a golden edge.</summary>
        public Image BattlePanel()
        {
            var panel = on.Surface(Color.Hex(0xFFD98A), 30).Named("Panel");
            panel.Surface(Color.Hex(0x5A4572), 28).Cover(0, 4, 0, 0);
            panel.Picture(Skins.Shade).Cover(0, 4, 0, 0).Tinted(Color.Hex(0x33233F));
            return panel;
        }
    }
}

public sealed class BattleSkillParts
{
    public required SkillIconParts Icon;
    public required Image Recast;
    public required Label Now, Whole;
}
