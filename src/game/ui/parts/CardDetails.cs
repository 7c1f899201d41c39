/*
 * Builds the page about one card and holds what is needed to fill it later. CardDetail creates a
 * CardDetailParts with the title, stars and photo, then hands it to State, Traits and Skills,
 * which each draw their panels and store the widgets in its remaining fields. Colours come from
 * the element given while building, whereas texts stay blank until SetState reads them from the
 * player's card. SetState leaves the photo and the skills to its caller. ShowGrowth works on top
 * of a page already filled by SetState.
 */
using Engine;

namespace Tessin;

/// <summary>All that is known about one card, in its element's colours: for looking at it, for what a draw brings, and for how it has grown.</summary>
public static class CardDetails
{
    /// <summary>
    /// This order is shared with the Stats labels, the values array in SetState and the index that
    /// ShowGrowth takes. Moving a word here alone would put it beside another stat's number.
    /// </summary>
    static readonly string[] stats = ["HP", "攻撃", "防御", "速度", "幸運"];

    extension(Widget on)
    {
        public CardDetailParts CardDetail(Elements.Type element, bool hasWall = true)
        {
            // The wall comes first so that it lies behind what follows; without it the page is
            // transparent between its panels.
            var page = on.Area().Cover().Named("CardDetail");
            if (hasWall) page.ElementWall(element);
            var title = page.CardTitle(Look.Heading.Sized(46).OnDark(Palette.Hex(ElementTone.Of(element).PlateFoot)));
            title.Root.At(44, 10);
            var photo = page.CardPhoto(element);
            photo.Root.Box(32, 172, 544, 770);
            var parts = new CardDetailParts { Root = page, Title = title, Stars = page.Stars(5, size: 44).At(34, 76), Photo = photo };
            // State and Traits must both have run before SetState, which uses their widgets
            // without checking for null.
            State(page, element, parts);
            Traits(page, element, parts);
            Skills(page, element, parts);
            return parts;
        }

        /// <summary>The card's illustration as a print; a tap shows it large.</summary>
        public CardPhotoParts CardPhoto(Elements.Type element)
        {
            var print = on.Photo();
            return new()
            {
                Root = print, Zoom = print.Picture(Skins.Disc(Tone.Cream, 76)).At(Anchor.BottomRight, 24, 66).With(disc => disc.Icon(Glyph.Zoom, 40, Palette.Note).At(Anchor.Center, 0, -3)),
                Button = print.Pressable<Button>(SEKey.SE_common003), Picture = Inside(print), Loading = Loading(print),
                Element = print.Icon(element, 100).At(-14, -14), Weapon = print.Icon(Weapons.Category.Sword, 92).At(Anchor.TopRight, -12, -12),
                Stars = print.Stars(5, size: 62).At(Anchor.Bottom, 0, -12),
            };
        }

        /// <summary>The illustration taken out of the album, as large as the screen allows. A tap puts it back.</summary>
        public (Button Button, Image Picture, Label Loading) CardEnlarged()
        {
            var button = on.Tappable().Cover().Named("CloseButton");
            var print = button.Photo().Sized(1000, 1444).At(Anchor.Center, 0, -20).Turned(-1.5f);
            print.Tape(240, 62).At(Anchor.Top, 0, -30).Turned(3);
            return (button, Inside(print), Loading(print));
        }

        /// <summary>The background of screens about one card.</summary>
        public Area ElementWall(Elements.Type element)
        {
            // The wall is built from back to front: plain colour, tinted shade, white dots at 7%
            // and the element's picture at the top.
            var (wall, tone) = (on.Area().Cover().Named("Wall"), ElementTone.Of(element));
            wall.Surface(Palette.Hex(tone.Back)).Cover();
            wall.Picture(Skins.Shade).Cover().Tinted(Palette.Hex(tone.BackFoot));
            wall.Picture(Skins.Dots).Cover().Tinted(new(1, 1, 1, 0.07f)).Tiled = true;
            wall.Picture(Skins.ElementHead(element)).At(Anchor.Top);
            return wall;
        }

        /// <summary>A dark panel behind white text.</summary>
        public Image ElementPanel(Elements.Type element) => on.Surface(Palette.Hex(ElementTone.Of(element).Panel).WithAlpha(0.5f), 26).Named("Panel");

        /// <summary>A label and its value over a fading line.</summary>
        public Label ElementRow(Elements.Type element, string label, float y, float height = 64)
        {
            var (row, tone) = (on.Area(), ElementTone.Of(element));
            // The width is read from the parent at this moment, so the parent needs its final size
            // before rows are added. A panel 472 wide gives a row of 432, with 20 free on either
            // side.
            row.At(20, y).Sized(on.Rect.Size.X - 40, height);
            row.Text(Look.Label.In(tone.Label), label, Anchor.Left).Cover(6, 0, 0, 4);
            row.Picture(Skins.FadingLine).Tinted(Palette.Hex(tone.IconTop)).At(Anchor.Bottom).Sized(row.Rect.Size.X, 3);
            // The value must stay a direct child of the row, because ShowGrowth finds the row
            // again through the label's parent.
            return row.Text(Look.Number.Sized(42).In(Color.White), "", Anchor.Right).Cover(120, 0, 6, 4);
        }
    }

    /// <summary>
    /// Finds the illustration by its child name, which Photo has to supply. The ! only quiets the
    /// compiler: under another name this fails when the page is built.
    /// </summary>
    static Image Inside(Image print) => print.Transform.Find("Picture")!.GetComponent<Image>()!;
    /// <summary>
    /// Starts hidden, so whoever loads the illustration has to show it and hide it again.
    /// </summary>
    static Label Loading(Image print) => print.Text(Look.Name.OnDark(Palette.Plum), "NOW LOADING").At(Anchor.Center).Hidden();

    /// <summary>
    /// Box comes before With because the rows inside measure the panel's width as they are made.
    /// </summary>
    static void State(Widget page, Elements.Type element, CardDetailParts parts) => page.ElementPanel(element).Box(590, 166, 472, 782).With(panel =>
    {
        parts.State = panel;
        parts.CurrentLevel = panel.ElementRow(element, "LV", 8, 72);
        (parts.CurrentLevel.Style, parts.MaxLevel) = (Look.BigNumber.In(Color.White), panel.Text(Look.Number.Sized(34).In(Color.White), "", Anchor.Right).Box(340, 20, 106, 52));
        // Makes room for the maximum level: the row runs from 20 to 452, and 112 off its right end
        // leaves 340, where MaxLevel begins.
        parts.CurrentLevel.Cover(100, 0, 112, 4);
        parts.ExpSlider = panel.Gauge(GaugeLook.Of(element), 432, 34).At(20, 96);
        parts.RestExpText = panel.Text(Look.Number.Sized(27).In(ElementTone.Of(element).Label), "", Anchor.Right).Box(200, 132, 248, 36);
        parts.Evolution = Steps(panel, element, "進化", 166, Skins.Arrow(true, 44), Skins.Arrow(false, 44));
        parts.Awakening = Steps(panel, element, "覚醒", 230, Skins.Diamond(true, 42), Skins.Diamond(false, 42));
        // Lies where the awakening diamonds are; SetState shows either this word or the diamonds.
        parts.NoAwakening = panel.Text(Look.Body.In(Color.White), "なし").At(Anchor.TopRight, 28, 240).Hidden();
        parts.WeaponName = panel.ElementRow(element, "武器", 294);
        (parts.WeaponName.Style, parts.WeaponName.Align) = (Look.Name.Sized(30).In(Color.White), Anchor.Left);
        // Leaves room for the weapon's icon, which spans 122 to 172 in the panel; the name starts
        // at 20 + 164 = 184.
        parts.WeaponName.Cover(164, 0, 6, 4);
        parts.WeaponIconImage = panel.Icon(Weapons.Category.Sword, 50).At(122, 300);
        // Rows start at 376, 455, 534, 613 and 692. The last one ends at 764, inside the panel's
        // 782, so a sixth would not fit.
        parts.Stats = [.. stats.Select((label, i) => panel.ElementRow(element, label, 376 + i * 79, 72))];
    });

    /// <summary>
    /// Draws four unlit places and then four lit ones exactly over them, and returns only the lit
    /// ones. Switching a lit one off uncovers the unlit one below: at step 2, the first two stay on
    /// and the others show as open.
    /// </summary>
    static Image[] Steps(Widget panel, Elements.Type element, string label, float y, Sprite lit, Sprite unlit)
    {
        // Only the label and the line of this row are used; its value label stays empty under the
        // pictures.
        panel.ElementRow(element, label, y);
        var row = panel.Area(220, 44).At(236, y + 10);
        for (var i = 0; i < 4; i++) row.Picture(unlit).At(i * 55, 0);
        return [.. Enumerable.Range(0, 4).Select(i => row.Picture(lit).At(i * 55, 0))];
    }

    /// <summary>
    /// Four lines, 64 apart, start at 4, 68, 132 and 196 and end at 260 in a panel 268 high. Their
    /// index is both the trait's place in the card's list and the number of awakening steps that
    /// must be exceeded to release it.
    /// </summary>
    static void Traits(Widget page, Elements.Type element, CardDetailParts parts) => page.ElementPanel(element).Box(20, 962, 1040, 268).With(panel =>
        parts.CharacteristicInfoControllers = [.. Enumerable.Range(0, 4).Select(i =>
        {
            var text = panel.ElementRow(element, "", 4 + i * 64, 64);
            (text.Style, text.Align) = (Look.Body.Sized(30).In(Color.White), Anchor.Left);
            text.Cover(136, 0, 76, 4);
            // Made apart from the row, whose own label is empty, because ElementRow returns only
            // the value while the controller must recolour the label too.
            var label = panel.Text(Look.Label.In(ElementTone.Of(element).Label), $"特性{i + 1}", Anchor.Left).Box(28, 4 + i * 64, 120, 60);
            return new CharacteristicInfoController(label, text, panel.Icon(Icon.Lock, 50).At(Anchor.TopRight, 26, 9 + i * 64).SceneObject);
        })]);

    /// <summary>
    /// Lays out the icons and the text panel but fills in neither; SetState doesn't touch them, so
    /// the caller supplies the skills.
    /// </summary>
    static void Skills(Widget page, Elements.Type element, CardDetailParts parts)
    {
        var tone = ElementTone.Of(element);
        var plate = page.Surface(Palette.Hex(tone.Plate), 28).Box(20, 1246, 1040, 156).Named("Skills");
        plate.Text(Look.Heading.Sized(36).In(tone.Label), "スキル", Anchor.Right).Box(780, 20, 230, 110);
        var row = plate.Row(26, Anchor.Left).At(30, 20);
        (parts.Leader, parts.Skills) = (row.LeaderIcon(), [row.SkillIcon(), row.SkillIcon(), row.SkillIcon()]);

        var about = page.Surface(Palette.Hex(tone.Panel).WithAlpha(0.72f), 28).Box(20, 1414, 1040, 364).Named("AboutSkill");
        parts.AboutSkill = about;
        parts.SkillName = about.Text(Look.Heading.Sized(38).In(Color.White), "", Anchor.Left).Box(34, 10, 740, 56);
        parts.RecastTurn = about.Text(Look.Heading.Sized(32).In(Color.Hex(0xFFD257)), "", Anchor.Right).Box(800, 12, 206, 52);
        parts.SkillDescription = about.Text(Look.Body.Sized(30).In(Color.White), "", Anchor.TopLeft).Box(34, 68, 972, 92);
        parts.SkillDescription.Overflow = Overflow.Wrap;
        // The list of levels takes the space below the description, and the bar is made after it
        // because it needs the list it belongs to.
        parts.Levels = about.List(gap: 0).Cover(34, 158, 22, 12);
        about.Bar(parts.Levels).At(Anchor.TopRight, 10, 166).Sized(10, 186);
    }
}

public sealed class CardPhotoParts
{
    public required Image Root, Picture, Element, Weapon, Zoom;
    public required Button Button;
    public required Label Loading;
    /// <summary>
    /// Separate from the stars beside the title. SetState sets only those, so these keep the five
    /// from CardPhoto until a caller sets them.
    /// </summary>
    public required CharacterCardRarityController Stars;
}

/// <summary>A trait's line; its lock shows until awakening releases it.</summary>
public sealed record CharacteristicInfoController(Label LabelText, Label Description, SceneObject LockObject)
{
    /// <summary>The label of a trait that the card doesn't have keeps the element's colour.</summary>
    public void SetCharacteristic(PassiveSkill? passiveSkill, bool isReleased)
    {
        (LockObject.Active, Description.Text) = (passiveSkill != null && !isReleased, passiveSkill?.Description ?? "なし");
        // An unreleased trait is written at half strength beside its lock, a released one in full
        // white. For a missing trait both colours are left alone and the text reads なし without a
        // lock.
        if (passiveSkill != null) LabelText.Color = Description.Color = Color.White.WithAlpha(isReleased ? 1 : 0.5f);
    }
}

public sealed class CardDetailParts
{
    public required Area Root;
    public required CardTitleParts Title;
    public required CharacterCardRarityController Stars;
    public required CardPhotoParts Photo;
    /// <summary>
    /// These start as null despite their types, and hold widgets only once State and Skills have
    /// run.
    /// </summary>
    public Label CurrentLevel = null!, MaxLevel = null!, RestExpText = null!, NoAwakening = null!, WeaponName = null!, SkillName = null!, RecastTurn = null!, SkillDescription = null!;
    /// <summary>
    /// SetState gives it the share of Exp already earned towards the next level, dividing as double
    /// so that no fraction is lost: 150 of 600 gives 0.25.
    /// </summary>
    public Slider ExpSlider = null!;
    public Image State = null!, WeaponIconImage = null!;
    /// <summary>Lit ones lie over the open places.</summary>
    public Image[] Evolution = [], Awakening = [];
    /// <summary>Health, attack, defence, speed, luck.</summary>
    public Label[] Stats = [];
    public CharacteristicInfoController[] CharacteristicInfoControllers = [];
    public LeaderIconParts Leader = null!;
    public SkillIconParts[] Skills = [];
    /// <summary>Hidden where other things stand below: a growth's headline, a draw's buttons.</summary>
    public Image AboutSkill = null!;
    public ScrollView Levels = null!;

    /// <summary>All but the illustration and the skills.</summary>
    public CardDetailParts SetState(UserCharacterCard userCharacterCard)
    {
        var card = userCharacterCard.CharacterCard;
        // A card without passive skills can't awaken. SetState then switches off the parent of the
        // lit diamonds, which takes the unlit ones along, and shows なし instead.
        var (weapon, stats, canAwake) = (card.Character.Weapon, userCharacterCard.Performance, card.PassiveSkills.Count > 0);
        Stars.SetRarityIcon(card.Rarity);
        Title.Show(card);
        (CurrentLevel.Text, MaxLevel.Text) = ($"{userCharacterCard.Level}", $"/ {userCharacterCard.CurrentMaxLevel.Level}");
        (ExpSlider.Value, RestExpText.Text) = ((float)((double)userCharacterCard.Exp / userCharacterCard.GetNextCurrentLevel.Exp), $"あと{userCharacterCard.GetCurrentRemainExpToNextCurrentLevel}");
        (WeaponName.Text, WeaponIconImage.Sprite) = (weapon.Name, Art.Get(weapon.CategoryEnum, 50));
        // Four matches the places made by Steps and Traits. With AwakeningStep 2, diamonds 0 and 1
        // light up and traits 0 and 1 are released.
        for (var i = 0; i < 4; i++)
        {
            (Evolution[i].Enabled, Awakening[i].Enabled) = (i < userCharacterCard.EvolutionStep, i < userCharacterCard.AwakeningStep);
            // ElementAtOrDefault gives null when the card has fewer than four traits, which
            // SetCharacteristic shows as missing.
            CharacteristicInfoControllers[i].SetCharacteristic(card.PassiveSkills.ElementAtOrDefault(i), i < userCharacterCard.AwakeningStep);
        }
        (NoAwakening.SceneObject.Active, Awakening[0].Transform.Parent!.SceneObject.Active) = (!canAwake, canAwake);
        var values = (int[])[stats.Hp, stats.Atk, stats.Def, stats.Spd, stats.Luk];
        for (var i = 0; i < 5; i++) Stats[i].Text = $"{values[i]}";
        return this;
    }

    /// <summary>What a value was stands small before what it is now.</summary>
    public void ShowGrowth(int stat, string before, string after)
    {
        // The index follows Stats, 0 for HP to 4 for luck; others throw.
        var now = Stats[stat];
        (now.Text, now.Color) = (after, Palette.Chosen);
        var line = now.Transform.Parent!.GetComponent<Area>()!;
        // A second call changes only the new value and keeps the first starting point: 100 to 120,
        // then 120 to 150, reads 100 to 150. The name "Before" is the mark for this, so it must
        // match the one given below.
        if (line.Transform.Find("Before") != null) return;
        // Ends 196 from the row's right edge, which leaves room for the arrow and the new value.
        line.Text(Look.Number.Sized(32).In(Color.White), before, Anchor.Right).Cover(90, 0, 196, 4).Named("Before");
        line.Icon(Glyph.Right, 34, Palette.Chosen).At(Anchor.Right, 148);
    }
}
