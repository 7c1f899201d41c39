using Engine;

namespace Tessin;

/// What only the battle shows.
public static class BattleParts
{
    extension(Widget on)
    {
        /// The ground of a fighter's face in the row of turns, in her colour; dim until it is her turn.
        public Image TurnGround(Color color, float size = 120)
        {
            var ground = on.Picture(Skins.CardBack(size)).Sized(size, size).Named("TurnGround");
            ground.Surface(color, size * 0.1f).Cover(6, 6, 6, 6).With(fill => fill.Picture(Skins.Shade).Tinted(new(0.2f, 0.1f, 0.24f, 0.35f)).Cover());
            return ground;
        }

        /// Where the fighter would stand in the row after the chosen skill.
        public Image FutureTurn(Sprite? picture, float size = 72)
        {
            var cell = on.Picture(Skins.CardBack(size)).Sized(size, size).Named("FutureTurn");
            cell.Icon(Glyph.Up, 44, Palette.Chosen).At(Anchor.Top, 0, -34);
            cell.Surface(Palette.Chosen, 8).Cover(2, 2, 2, 2);
            cell.Picture(picture).Cover(5, 5, 5, 5).Named("Picture").Radius = 7;
            return cell;
        }

        /// A skill to choose, and over it how many turns it still rests.
        public BattleSkillParts BattleSkill(float size = 206)
        {
            var icon = on.SkillIcon(size);
            var rest = icon.Root.Surface(Palette.Cover, size * 0.2f).Cover(6, 6, 6, 10).Named("Recast");
            rest.TakesTouches = false;
            (icon.Lock.Enabled, icon.Level.Enabled, icon.LevelMax.Enabled) = (false, false, false);
            return new() { Icon = icon, Recast = rest, Now = rest.Text(Look.Number.Sized(84).OnDark(Palette.Plum, 14), "").At(Anchor.Center, -22, -4), Whole = rest.Text(Look.Number.Sized(38).OnDark(Palette.Plum, 10), "").At(Anchor.Center, 42, 18) };
        }

        /// The place of a skill that the fighter hasn't learned.
        public Image NoSkill(float size = 206)
        {
            var place = on.Surface(new(1, 1, 1, 0.08f), size * 0.22f).Sized(size, size).Named("NoSkill");
            place.TakesTouches = false;
            place.Icon(Glyph.Minus, size * 0.3f, new(1, 1, 1, 0.25f)).At(Anchor.Center);
            return place;
        }

        /// A choice among targets: the ring tells how the attack would suit.
        public Button Target(int number, Elements.Relative relation, Sprite? picture, float size = 138)
        {
            var button = on.Tappable().Sized(size, size).Named("Target");
            button.Surface(Color.Hex(0x9A9A9A), size / 2).Cover(8, 8, 8, 8);
            button.Picture(picture).Cover(26, 26, 26, 26).Named("Picture");
            button.Picture(Skins.Target(relation, size)).Cover().Named("Relation");
            if (relation == Elements.Relative.Advantage) button.Text(Look.Number.Sized(size * 0.2f).OnDark(Palette.Warning, 8), "WEAK").At(Anchor.Bottom, 0, -4);
            button.NumberPlate(number).At(0, 4);
            return button;
        }

        /// Level, life and element over a fighter's head; enemies also have their number.
        public StatusParts Status(Elements.Type element, int number = 0, float width = 196)
        {
            var status = on.Area(width, 60).Named("Status");
            var gauge = status.Gauge(GaugeLook.Life, width - 20, 24).At(Anchor.Left, 10);
            if (number > 0) status.NumberPlate(number).At(Anchor.Left, -36);
            return new()
            {
                Root = status, Life = gauge, Level = status.Text(Look.CardLevel(145), "LV1").At(14, -4), Element = status.Icon(element, 48).At(Anchor.Right, -14),
                Changes = status.Row(4).At(Anchor.BottomLeft, 8, -44),
            };
        }

        /// A buff or debuff with the turns that it still lasts.
        public Image Change(bool up, int turns)
        {
            var mark = on.Surface(Color.White, 9).Sized(40, 40).Named("Change");
            mark.Surface(up ? Palette.Buff : Palette.Debuff, 7).Cover(2, 2, 2, 2);
            mark.Icon(up ? Glyph.Up : Glyph.Down, 28).At(Anchor.Center);
            mark.Text(Look.CardLevel(140), $"{turns}").At(Anchor.BottomRight, -8, -8);
            mark.TakesTouches = false;
            return mark;
        }

        /// The plum ground of the battle's controls, with a golden edge.
        public Image BattlePanel()
        {
            var panel = on.Surface(Color.Hex(0xFFD98A), 30).Named("Panel");
            panel.Surface(Color.Hex(0x5A4572), 28).Cover(0, 4, 0, 0);
            panel.Picture(Skins.Shade).Cover(0, 4, 0, 0).Tinted(Color.Hex(0x33233F));
            return panel;
        }

        public Image NumberPlate(int number)
        {
            var plate = on.Surface(Color.White, 14).Sized(48, 48).Named("Number");
            plate.Surface(Palette.Plum, 11).Cover(3, 3, 3, 3);
            plate.TakesTouches = false;
            plate.Text(Look.Number.Sized(30).In(Color.Hex(0xFFE07A)), $"{number}").Cover();
            return plate;
        }

        /// Guards, and fills up to the next turn of it.
        public GearButton Guard(float size = 296) => on.Gear(size, Icon.Shield, "ガード", Look.Secondary, "8A7690", Palette.Honey);

        /// The common attack, when its gauge is full.
        public GearButton Burst(float size = 296) => on.Gear(size, Icon.Camera, "バースト", Look.Primary, "FFB52E", Color.Hex(0xFF8FC4));

        GearButton Gear(float size, Icon icon, string words, ButtonLook look, string teeth, Color gauge)
        {
            var button = on.Tappable<GearButton>().Sized(size, size).Named(words);
            button.Reel = button.Picture(Skins.Reel(size, teeth)).Cover();
            button.Gauge = button.Picture(Skins.Circle(size * 0.78f, size * 0.055f)).At(Anchor.Center).Tinted(gauge);
            button.Gauge.Filling = FillKind.Radial;
            var face = button.Picture(Skins.Disc(look.Tone, MathF.Round(size * 0.66f))).At(Anchor.Center);
            face.Icon(icon, size * 0.26f).At(Anchor.Center, 0, -size * 0.1f);
            face.Text(look.Words.Sized(size * 0.115f), words).At(Anchor.Center, 0, size * 0.12f);
            return button;
        }
    }
}

/// A round button on a reel of film with a gauge around it.
public sealed class GearButton : Button
{
    public Image Reel { get; internal set; } = null!;
    public Image Gauge { get; internal set; } = null!;

    /// Degrees a second that the reel turns; a full burst turns at 40.
    public float Turning { get; set; }

    protected override void Update()
    {
        if (Turning != 0) Reel.Transform.Rotate(new(0, 0, -Turning * Time.RealDelta));
    }
}

public sealed class BattleSkillParts
{
    public required SkillIconParts Icon;
    public required Image Recast;
    public required Label Now, Whole;
}

public sealed class StatusParts
{
    public required Area Root;
    public required Slider Life;
    public required Label Level;
    public required Image Element;
    public required RowLayout Changes;
}
