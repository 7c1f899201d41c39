/*
 * Puts sample values into the detail page that the canvas builds for a card. One flag, true at
 * level 1, switches the experience, evolution, traits and skill levels between a fresh card and a
 * grown one.
 */
using Engine;

namespace Tessin.Tests;

/// All about one card.
static class CardScreens
{
    /// A card's page with its sample's values; one of level 1 is new.
    public static CardDetailParts Fill(Canvas ui, SampleCard card, int level, int highest)
    {
        var (page, isNew) = (ui.CardDetail(card.Element), level == 1);
        // The weapon names are indexed by the enum's number, with an empty entry for 0, so their
        // order must follow the enum.
        string[] weapons = ["", "看板むすめの剣", "温室の斧", "月影の双銃", "配達人の双剣", "舞姫の爪", "紅の大鎌"], values = ["2960", "1012", "815", "111", "68"], traits = ["HPが10%アップ", "攻撃力が12%アップ", "獲得ゴールドが5%アップ", "毒耐性が30%アップ"];
        (page.Title.Title.Text, page.CurrentLevel.Text, page.MaxLevel.Text, page.RestExpText.Text, page.WeaponName.Text, page.ExpSlider.Value) = (card.FullName, $"{level}", $"/ {highest}", isNew ? "あと120" : "あと1280", weapons[(int)card.Weapon], isNew ? 0 : 0.74f);
        (page.Photo.Picture.Sprite, page.Photo.Weapon.Sprite, page.WeaponIconImage.Sprite) = (Samples.Card(card.Id), Art.Get(card.Weapon, 92), Art.Get(card.Weapon, 50));
        page.Stars.SetRarityIcon(card.Rarity);
        page.Photo.Stars.SetRarityIcon(card.Rarity);
        for (var i = 0; i < 4; i++)
        {
            // On a grown card trait 0 gets alpha 1 and no lock, while 1 to 3 get 0.5 and a lock. A
            // new card has all four locked.
            var (trait, alpha) = (page.CharacteristicInfoControllers[i], isNew || i > 0 ? 0.5f : 1);
            (page.Evolution[i].Enabled, page.Awakening[i].Enabled, trait.LockObject.Active, trait.Description.Text) = (!isNew && i < 2, !isNew && i < 1, alpha < 1, traits[i]);
            trait.Description.Color = trait.LabelText.Color = Color.White.WithAlpha(alpha);
        }
        for (var i = 0; i < 5; i++) page.Stats[i].Text = values[i];
        page.Leader.Show(card.Element);
        // Weapon 3 gives weapon_003_weapon01 to weapon_003_weapon03, at levels 3, 4 and 5, or at 1
        // for a new card.
        for (var i = 0; i < 3; i++) page.Skills[i].Show($"weapon_{(int)card.Weapon:D3}_weapon0{i + 1}", card.Element, isNew ? 1 : i + 3, i == 1 ? "BuffAtkUp" : "");
        return page;
    }
}
