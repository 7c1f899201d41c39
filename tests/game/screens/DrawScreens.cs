using System.Numerics;
using Engine;

namespace Tessin.Tests;

/// Draws and what they bring.
static class DrawScreens
{
    /// Steps to climb, with three deals.
    public static void StepUpDeals(Canvas ui)
    {
        DrawPage(ui, "gacha_stepup", 503, "終了まで あと12日", "ステップ5は星4のカードが1枚かならず！");
        ui.Deal(Look.Primary, "10枚撮る", Icon.Gem, "30").At(32, 1482).With(deal => deal.StepLabel(3).At(-14, -18));
        ui.Deal(Look.Special, "まとめて撮る", Icon.Gem, "120").At(552, 1482);
        ui.Deal(Look.Secondary.Small, "1日1回", Icon.Gem, "有償 1").With(deal =>
        {
            deal.Sized(372, 92).At(354, 1374);
            deal.Words().Cover(14, 0, 202, 6);
            deal.GetComponentsInChildren<Image>(true).First(i => i.SceneObject.Name == "Price").Sized(186, 54).At(Anchor.Right, 16, -3);
        });
    }

    static void DrawPage(Widget ui, string banner, int featured, string left, string line, bool tickets = false)
    {
        ui.StudioWall();
        var card = Samples.Find(featured);
        // Her model stands here, on the studio's floor.
        ui.Picture(Shapes.Dot).Tinted(Color.Hex(0xFFFFFF, 0.9f)).Box(140, 560, 800, 860);
        var figure = ui.Picture(Samples.Figure(featured)).Box(200, 566, 680, 963);
        figure.KeepsAspect = true;
        ui.Picture(Skins.Shade).Tinted(Color.Hex(0xFFDDBF)).Box(0, 1170, 1080, 260);
        ui.Surface(Color.Hex(0xFFDDBF)).Box(0, 1430, 1080, 490);

        ui.Title("ガチャ");
        if (tickets) ui.Stock(Icon.Ticket, 240, "3").At(40, 172);
        else
        {
            (string, string, Color)[] coins = [("有償", "300", Palette.CoralDark), ("無償", "980", Palette.Label)];
            for (var i = 0; i < 2; i++)
            {
                var stock = ui.Stock(Icon.Gem, 240, coins[i].Item2).At(40 + i * 264, 172);
                stock.Words().Cover(60, 0, 24, 0).Aligned(Anchor.Right);
                stock.Text(Look.Label.Sized(25).In(coins[i].Item3), coins[i].Item1, Anchor.Left).Cover(66, 0, 0, 0);
            }
        }
        ui.Button(Look.Primary.Small, Icon.Gem, "購入").Sized(256, 76).At(Anchor.TopRight, 40, 164).Named("PurchaseButton");

        ui.Banner(1000, 300, Samples.Banner(banner)).Root.At(40, 252);
        var dots = ui.Row(12).At(Anchor.Top, 0, 564);
        for (var i = 0; i < 4; i++) dots.Picture(Skins.PageDot(i == 1));
        ui.Picture(Skins.Pill(66)).Box(40, 606, 330, 66).Named("RemainingTime").Text(Look.Name.Sized(30).In(Palette.CoralDark), left).At(Anchor.Center, 0, -2);
        ui.RoundButton(Look.Secondary, Glyph.Left, 104).At(22, 898);
        ui.RoundButton(Look.Secondary, Glyph.Right, 104).At(954, 898);

        var info = ui.Featured();
        info.Root.At(190, 1154);
        (info.Element.Sprite, info.Weapon.Sprite, info.Name.Text) = (Art.Get(card.Element, 84), Art.Get(card.Weapon, 54), card.FullName);
        info.Stars.Set(card.Rarity);
        ui.Glass(line, 996, 66).At(42, 1296).Words().Style = Look.Name.Sized(30).In(Color.White);
        ui.Button(Look.Cancel.Small, Glyph.Sort, "提供割合").Box(40, 1382, 300, 76);
        ui.Button(Look.Cancel.Small, Glyph.Info, "ガチャ詳細").Box(740, 1382, 300, 76);
        ui.Places(Icon.Camera);
    }

    static readonly (int Card, int Item, int Count)[] drawn = [(303, 0, 0), (503, 0, 0), (102, 0, 0), (902, 40001, 1), (702, 0, 0), (1202, 0, 0), (201, 10002, 2), (801, 0, 0), (101, 10002, 2), (1201, 0, 0)];

    /// What has been drawn, still behind its lenses: some are open.
    public static void Lenses(Canvas ui)
    {
        RevealStage(0, 0, 1, 0, 4, 2, 0, 3, 0, 1);
        ui.Text(Look.Name.Sized(36).OnDark(Palette.Plum, 10), "タップしてスキップ").At(Anchor.Bottom, 0, 180);
    }

    /// Between two cards; its dress tells what comes.
    public static void Shutter(Canvas ui)
    {
        var stage = RevealStage(2, 3, 1, 2, 4, 2, 1, 3, 2, 1);
        if (Effect("Shutter", stage, new(0, 0.25f, -1.6f), 1.5f) is not { } shutter) return;
        shutter.GetComponentInChildren<SkinnedMeshRenderer>()!.SharedMaterials = [Samples.Load<Material>("builtin", "Effects/ShutterRainbow")!];
        var animator = shutter.GetComponent<Animator>()!;
        animator.Controller = Samples.Load<AnimationController>("builtin", "Effects/ShutterMotion")!;
        animator.SetBool("Open", false);
        Window.RunFrame(0.05f);
        Window.RunFrame(0.05f);
    }

    /// Ten lenses by the stars behind them; 0 is still shut.
    static Transform RevealStage(params int[] stars)
    {
        Studio.Behind().Ground(Samples.Background(19));
        Studio.Camera(0.25f, 4.4f);
        var stage = new SceneObject("Reveal").Transform;
        for (var i = 0; i < stars.Length; i++)
        {
            var place = i < 3 ? new Vector3(-0.72f + i * 0.72f, 1.05f, 0) : i < 7 ? new(-0.87f + (i - 3) * 0.58f, 0.32f - 0.1f * (i % 2), 0) : new(-0.72f + (i - 7) * 0.72f, -0.5f, 0);
            if (stars[i] == 0) Effect("RevealSphere", stage, place, 0.85f);
            if (stars[i] > 2) Effect($"RevealGlow{stars[i] - 1}", stage, place, 0.62f);
            if (stars[i] == 0 || Samples.Load<Sprite>("builtin", $"Effects/Rarity{stars[i]}") is not { } medal) continue;
            var shown = new SceneObject("Rarity", stage).AddComponent<SpriteRenderer>();
            (shown.Sprite, shown.Transform.LocalPosition, shown.Transform.LocalScale) = (medal, place - new Vector3(0, 0, 0.3f), new(0.3f));
        }
        for (var i = 0; i < 10; i++) Window.RunFrame(0.05f);
        return stage;
    }

    static SceneObject? Effect(string name, Transform stage, Vector3 place, float size)
    {
        if (Samples.Load<Template>("builtin", "Effects/" + name)?.Instantiate(stage) is not { } effect) return null;
        (effect.Transform.LocalPosition, effect.Transform.LocalScale) = (place, new(size));
        return effect;
    }

    /// The card alone, before her values come in.
    public static void Reveal(Canvas ui)
    {
        ui.Ground(Samples.Background(19));
        ui.Picture(Skins.Rays).Tinted(Color.Hex(0xFFE07A, 0.85f)).Box(-460, -120, 2000, 2000);
        ui.Photo(Samples.Card(303)).Box(90, 190, 900, 1262).Turned(-1.5f);
        ui.Icon(Elements.Type.Dark, 130).At(64, 160);
        ui.Picture(Shapes.Dot).Tinted(Color.Hex(0x3B2052, 0.9f)).Box(60, 1350, 960, 260);
        for (var i = 0; i < 4; i++) ui.Icon(Icon.Star, 150).At(216 + i * 162, 1380 + (i is 1 or 2 ? 14 : 0));
        ui.Text(Look.Heading.Sized(52).OnDark(Color.Hex(0x532A82), 14), "［星ふる夜会］すみ").At(Anchor.Top, 0, 1556);
        ui.Sticker("NEW!", 120, Color.Hex(0xFFE45A), Color.Hex(0xE0307A)).At(690, 120);
        ui.Text(Look.Name.OnDark(Palette.Plum, 8), "タップしてつづける").At(Anchor.Bottom, 0, 110);
    }

    public static void Values(Canvas ui)
    {
        CardScreens.Fill(ui, Samples.Find(303), 1, 50).AboutSkill.SceneObject.Active = false;
        ui.Flag("NEW").At(18, 896);
        ui.Text(Look.Name.OnDark(Palette.Plum, 8), "タップしてつぎへ").At(Anchor.Bottom, 0, 250);
        ui.Button(Look.Cancel.Medium, Glyph.Skip, "スキップ").Sized(300, 92).At(Anchor.BottomRight, 40, 90).Named("CardDetailSkipButton");
    }

    public static void Results(Canvas ui)
    {
        ui.Wall();
        ui.Picture(Skins.Rays).Tinted(Color.Hex(0xFFE9B0, 0.9f)).Box(-460, -200, 2000, 2000);
        ui.Awning();
        ui.Ribbon(Tone.Coral, "撮影結果", 740, 104, 54).At(170, 108);
        var table = ui.Area().Cover().Named("Cards");
        for (var i = 0; i < drawn.Length; i++)
        {
            var (id, item, count) = drawn[i];
            // Four, three, three; the best ones first.
            var (row, place) = i < 4 ? (0, i) : ((i - 4) / 3 + 1, (i - 4) % 3);
            var print = table.CardPrint(236);
            print.Root.At(row == 0 ? 34 + place * 256 : 162 + place * 256, 262 + row * 364).Turned(((int[])[-2, 1, -1, 2])[(i + row) % 4]);
            print.Show(Samples.Card(id), Samples.Find(id).Rarity, item > 0 ? Samples.Item(item) : null, $"×{count}");
        }
        ui.Panel(24).Box(70, 1392, 940, 110).Named("ConvertedDescription").Text(Look.Note.Sized(27), "すでに持っているカードは、\nアイテムに変わりました。").At(Anchor.Center);
        ui.Button(Look.Primary, "つぎへ").Sized(520, 124).At(Anchor.Bottom, 0, 230);
    }

    public static void NextStep(Canvas ui)
    {
        Results(ui);
        var page = ui.Popup("ステップアップ！", 30);
        page.Row(26).With(row =>
        {
            row.Text(Look.Heading.Sized(52).In(Palette.Note), "ステップ3").Named("Before");
            row.Icon(Glyph.Right, 60, Palette.Coral);
            row.Text(Look.Heading.Sized(68).In(Palette.Coral), "ステップ4").Named("After");
        });
        page.Row(18).With(row =>
        {
            for (var i = 1; i <= 5; i++) row.Picture(Skins.Disc(i <= 3 ? Tone.Mint : i == 4 ? Tone.Coral : Tone.Grey, 92)).With(disc =>
            {
                if (i <= 3) disc.Icon(Glyph.Check, 50).At(Anchor.Center, 0, -3);
                else disc.Text(Look.Number.Sized(44).In(Color.White), $"{i}").At(Anchor.Center, 0, -3);
            });
        });
        page.Close("はい");
    }

    public static void Bonus(Canvas ui)
    {
        Results(ui);
        var page = ui.Popup("おまけプレゼント", 18, list: true);
        page.Gift(10003, "ステップ3のおまけ", "とっておきフィルム", "×3");
        page.Gift(30001, "ステップ3のおまけ", "思い出のかけら", "×1");
        page.PopupMessage("プレゼントボックスに送りました。").Style = Look.Note.Sized(28);
        page.Close();
    }

    /// In the tutorial she may draw again.
    public static void Again(Canvas ui)
    {
        Values(ui);
        var page = ui.Popup("確認", 30);
        page.PopupMessage("このカードに決めますか？\n何度でも撮りなおせます。");
        page.Card(303, 240, 1, 0);
        page.YesNo("撮りなおす", "決める！");
    }
}
