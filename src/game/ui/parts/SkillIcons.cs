using Engine;

namespace Tessin;

/// <summary>Skills as small pictures on plates, and what is said about them.</summary>
public static class SkillIcons
{
    extension(Widget on)
    {
        /// <summary>One of a card's three skills.</summary>
        public SkillIconParts SkillIcon(float size = 116)
        {
            var root = on.Area(size, size).Named("SkillIcon");
            var ring = root.Ring(size * 0.24f);
            var plate = root.Picture(Skins.SkillPlate(size)).Named("SkillPlate");
            Image Inside(float share, Anchor at, float x, float y) => plate.Picture().Sized(size * share, size * share).At(at, x, y);
            return new()
            {
                Root = root, Plate = plate, Selected = ring, Picture = Inside(0.72f, Anchor.Center, 0, -size * 0.06f), SubPicture = Inside(0.38f, Anchor.TopRight, -size * 0.08f, -size * 0.08f),
                Lock = plate.Icon(Icon.Lock, size * 0.56f).At(Anchor.Center, 0, -4), Level = plate.Text(Look.CardLevel(size * 1.4f), "LV 1").At(Anchor.Bottom, 0, -size * 0.06f),
                LevelMax = plate.Text(Look.CardLevel(size * 1.4f, true), "MAX").At(Anchor.Bottom, 0, -size * 0.06f),
            };
        }

        /// <summary>The leader's skill: a crown over what it raises, one to three things.</summary>
        public LeaderIconParts LeaderIcon(float size = 116)
        {
            var root = on.Area(size, size).Named("LeaderSkillIcon");
            var ring = root.Ring(size * 0.5f);
            var back = root.Picture(Skins.Disc(Tone.Cream, size));
            var face = back.Surface(Color.White, size * 0.4f).Sized(size * 0.8f, size * 0.8f).At(Anchor.Center, 0, -2);
            face.TakesTouches = false;
            Image Ability(float share, float x, float y) => back.Picture().Sized(size * share, size * share).At(Anchor.Center, size * x, size * y);
            return new()
            {
                Root = root, Back = back, Selected = ring, Ground = face,
                One = [Ability(0.56f, 0, 0.02f)], Two = [Ability(0.4f, -0.17f, 0.02f), Ability(0.4f, 0.17f, 0.02f)],
                Three = [Ability(0.34f, 0, -0.15f), Ability(0.34f, -0.17f, 0.14f), Ability(0.34f, 0.17f, 0.14f)],
                Flag = back.Icon(Icon.Crown, size * 0.42f).At(Anchor.Top, 0, -size * 0.2f), Arrow = back.Picture(Skins.Arrow(true, size * 0.3f)).At(Anchor.BottomRight, -size * 0.05f, 0),
                Lock = back.Icon(Icon.Lock, size * 0.56f).At(Anchor.Center, 0, -4),
            };
        }

        /// <summary>Explains a touched skill. Its tail stands over the icon, so far from the panel's left edge.</summary>
        public SkillFloatParts SkillFloat(float tail = 420)
        {
            var panel = on.Panel(34).Sized(840, 230).Named("SkillDescription");
            panel.Picture(Skins.Tail).At(Anchor.BottomLeft, tail - 28, -40);
            var text = panel.Text(Look.Body.Sized(28), "", Anchor.TopLeft).Box(36, 84, 770, 130);
            text.Overflow = Overflow.Wrap;
            return new()
            {
                Root = panel, Text = text, Name = panel.Text(Look.Heading.Sized(36), "", Anchor.Left).Box(36, 20, 540, 54),
                Turns = panel.Text(Look.Number.Sized(32).In(Palette.CoralDark), "", Anchor.Right).Box(690, 20, 114, 54),
                TurnsLabel = panel.Text(Look.Label.Sized(24), "リキャスト", Anchor.Right).Box(560, 22, 126, 54),
            };
        }
    }
}

public sealed class SkillIconParts
{
    public required Area Root;
    public required Image Plate, Selected, Picture, SubPicture, Lock;
    public required Label Level, LevelMax;

    /// <summary>Taps go through until somebody asks for it.</summary>
    public Button Button => Plate.OwnButton();
}

public sealed class LeaderIconParts
{
    public required Area Root;
    public required Image Back, Selected, Ground, Flag, Arrow, Lock;
    /// <summary>The places for one, two or three abilities.</summary>
    public required Image[] One, Two, Three;

    /// <summary>Taps go through until somebody asks for it.</summary>
    public Button Button => Back.OwnButton();
}

public sealed class SkillFloatParts
{
    public required Image Root;
    public required Label Name, Turns, TurnsLabel, Text;
}
