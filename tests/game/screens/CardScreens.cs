using Engine;

namespace Tessin.Tests;

/// Small pictures of cards, skills and goods in all their states, and all about one card.
static class CardScreens
{
    public static void Icons(Canvas ui)
    {
        ui.Wall();
        var header = ui.Header();
        (header.NextExpPanel.SceneObject.Active, header.NextExp.Text) = (true, "あと1280");
        Heading(ui, "カード", 246);
        for (var i = 0; i < 10; i++)
        {
            var card = ui.Card(i * 100 + 101 + i % 3, 188, i == 7 ? 60 : 12 + i * 5, i == 8 ? null : i % 5);
            card.Root.At(32 + i % 5 * 207, 314 + i / 5 * 226);
            if (i is 1 or 2) card.Covered(i == 1 ? "使用中" : "MAX");
            (card.Selected.SceneObject.Active, card.Member.SceneObject.Active, card.Bonus.SceneObject.Active, card.Member.Sprite) = (i == 3, i is 4 or 5, i == 6, Skins.MemberMark(i == 4));
        }

        Heading(ui, "グッズ", 764);
        for (var i = 0; i < 10; i++)
        {
            var goods = ui.Goods(i + 1, 188, i * 3 + 1);
            goods.Root.At(32 + i % 5 * 207, 834 + i / 5 * 226);
            (goods.Sub.SceneObject.Active, goods.SubText.Text, goods.Selected.SceneObject.Active) = (i is 1 or 4 or 7, "+速度UP", i == 2);
            goods.Tick.SceneObject.Active = goods.Cover.SceneObject.Active = i == 3;
            (goods.Face.SceneObject.Active, goods.Wearer.Sprite, goods.Liking.SceneObject.Active, goods.LikingText.Text) = (i is 4 or 6, Samples.Face(i + 1), i == 5, "+20%");
        }

        Heading(ui, "スキル", 1290);
        var skills = ui.Row(20).At(36, 1372);
        skills.Skill("weapon_001_weapon02", Elements.Type.Fire, 108, 3, "DebuffAtkDown").Selected.Enabled = true;
        skills.Skill("common_RecoverHp_all", Elements.Type.Water, 108, 4, "BuffDefUp");
        skills.Skill("weapon_001_weapon04", Elements.Type.Dark, 108, 5);
        skills.Skill("", Elements.Type.Fire, 108, 0);
        for (var i = 1; i <= 4; i++) skills.Leader((Elements.Type)i, 108, i % 4);

        Heading(ui, "ほうび", 1520);
        var rewards = ui.Row(18).At(36, 1592);
        foreach (var (item, count) in ((int, string)[])[(0, "×10"), (-1, "×5000"), (-2, "×200"), (10001, "×3"), (40001, "×1")]) rewards.Reward(130).Set(Samples.Item(item), count);
        rewards.Reward(130).Set(Samples.Goods(8));
        rewards.Card(103, 130, 1);
    }

    static void Heading(Widget ui, string words, float y) => ui.Text(Look.Name, words).At(36, y);

    public static void Detail(Canvas ui)
    {
        var card = Fill(ui, Samples.Find(103), 62, 70);
        card.Skills[0].Selected.Enabled = true;
        (card.SkillName.Text, card.Turns.Text, card.SkillText.Text) = ("ひだまりスラッシュ", "3ターン", "敵単体に攻撃力の180%のダメージを与え、\n2ターンの間、攻撃力を下げる。");
        string[] levels = ["ダメージが190%にアップ", "ダメージが200%にアップ", "攻撃力低下の効果がアップ", "リキャストが1ターン短縮"];
        for (var i = 0; i < 4; i++)
        {
            var (level, text) = card.Levels.Content.GetComponent<ColumnLayout>()!.SkillLevelRow();
            (level.Text, text.Text) = ($"LV{i + 2}", levels[i]);
            (level.Color, text.Color) = i < 2 ? (ElementTone.Of(Elements.Type.Fire).Label, Color.White) : (new(0.62f, 0.56f, 0.62f), new(0.62f, 0.56f, 0.62f));
        }
        ui.Button(Look.Cancel, "閉じる").Sized(400, 100).At(Anchor.Bottom, 0, 26).Named("CloseButton");
    }

    /// The illustration alone, as large as the screen allows.
    public static void Enlarged(Canvas ui)
    {
        Detail(ui);
        ui.Surface(Palette.Dimming).Cover();
        ui.CardEnlarged().Picture.Sprite = Samples.Card(103);
    }

    /// A card's page with its sample's values; one of level 1 is new.
    public static CardDetailParts Fill(Canvas ui, SampleCard card, int level, int highest)
    {
        var (page, isNew) = (ui.CardDetail(card.Element), level == 1);
        string[] weapons = ["", "看板むすめの剣", "温室の斧", "月影の双銃", "配達人の双剣", "舞姫の爪", "紅の大鎌"], values = ["2960", "1012", "815", "111", "68"], traits = ["HPが10%アップ", "攻撃力が12%アップ", "獲得ゴールドが5%アップ", "毒耐性が30%アップ"];
        (page.Name.Text, page.Level.Text, page.MaxLevel.Text, page.Rest.Text, page.WeaponName.Text, page.Experience.Value) = (card.FullName, $"{level}", $"/ {highest}", isNew ? "あと120" : "あと1280", weapons[(int)card.Weapon], isNew ? 0 : 0.74f);
        (page.Photo.Picture.Sprite, page.Photo.Weapon.Sprite, page.Weapon.Sprite) = (Samples.Card(card.Id), Art.Get(card.Weapon, 92), Art.Get(card.Weapon, 50));
        page.Stars.Set(card.Rarity);
        page.Photo.Stars.Set(card.Rarity);
        for (var i = 0; i < 4; i++)
        {
            var (trait, alpha) = (page.Traits[i], isNew || i > 0 ? 0.5f : 1);
            (page.Evolution[i].Enabled, page.Awakening[i].Enabled, trait.Lock.Enabled, trait.Description.Text) = (!isNew && i < 2, !isNew && i < 1, alpha < 1, traits[i]);
            trait.Description.Color = trait.Label.Color = Color.White.WithAlpha(alpha);
        }
        for (var i = 0; i < 5; i++) page.Stats[i].Text = values[i];
        page.Leader.Show(card.Element);
        for (var i = 0; i < 3; i++) page.Skills[i].Show($"weapon_{(int)card.Weapon:D3}_weapon0{i + 1}", card.Element, isNew ? 1 : i + 3, i == 1 ? "BuffAtkUp" : "");
        return page;
    }
}
