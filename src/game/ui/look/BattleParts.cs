using Engine;

namespace Tessin;

/// What only the battle shows.
public static class BattleParts
{
    extension(Widget on)
    {
        /// A fighter in the row of turns; whose turn it is has a golden frame.
        public Image TurnCell(Sprite? picture, float size, bool current)
        {
            var cell = on.Surface(current ? Palette.Chosen : new(1, 1, 1, 0.6f), size * 0.24f).Sized(size, size).Named("TurnCell");
            cell.Surface(current ? Color.White : Color.Hex(0x5A5566), size * 0.2f).Cover(5, 5, 5, 5);
            var inner = cell.Picture(picture).Cover(9, 9, 9, 9).Named("Picture");
            (inner.Radius, cell.TakesTouches) = (size * 0.17f, false);
            return cell;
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
