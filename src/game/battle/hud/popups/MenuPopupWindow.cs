/*
 * Shows the menu of a running battle: stage and wave, the gold and items won so far, and buttons
 * for help, giving up and going back. Initialize creates a fixed set of item icons, and SetDisplay
 * fills them from the defeated enemies, so it has to come second. Giving up needs a second popup
 * to confirm it, and is then only reported through OnAbandonOkEvent; the listener has to act on
 * it.
 */
using Engine;

namespace Tessin;

/// <summary>Names that the battle has for itself.</summary>
public static class Battle
{
    /// <summary>Where the player looks at what was won so far, or gives up.</summary>
    public sealed class MenuPopupWindow : OverlayPopupWindow
    {
        const int places = 12;

        internal Label titleText = null!, goldText = null!;
        internal Template dropIconTemplate = null!;
        internal SceneObject contents = null!, dropIcons = null!;

        public readonly GameEvent OnAbandonOkEvent = new();

        List<DropIconUIController> dropIconControllers = [];
        HelpService helpService = null!;

        public override void Initialize()
        {
            helpService = ApplicationComponentManager.Get<HelpService>();
            // The icons are made once, whatever was won. SetDisplay walks this list, so while it
            // is empty no item can show.
            dropIconControllers = [.. Enumerable.Range(0, places).Select(_ => dropIconTemplate.Instantiate(dropIcons.Transform).GetComponent<DropIconUIController>()!)];
            base.Initialize();
        }

        public void SetDisplay(string title, BattleSituation situation)
        {
            titleText.Text = $"{title} / BATTLE {situation.CurrentWaveNo}";
            // Enemies without a drop fall out, and the rest are split in two: true holds the gold,
            // false everything else.
            var drops = situation.TerminatedEnemies.Where(enemy => enemy.DropItem.IsDefined).Select(enemy => enemy.DropItem.Get())
                .ToLookup(drop => drop.KindType == Rewards.Kind.Type.Gold);
            // A lookup gives an empty group for a missing key, so without gold the sum is 0. Drops
            // of 50 and 70 show as 120.
            goldText.Text = $"{drops[true].Sum(gold => gold.Count)}";
            // Zip ends with the shorter side: with 3 items the other 9 icons aren't set, and a
            // 13th item has no icon.
            foreach (var (icon, drop) in dropIconControllers.Zip(drops[false])) icon.SetIcon(drop);
        }

        public void OnAbandon() => OpenAbandonConfirm();

        void OpenAbandonConfirm()
        {
            // The menu's contents make room for the question and come back when it closes.
            contents.Active = false;
            var confirm = Overlay.Popup.OpenConfirm("戦闘離脱", "戦闘を離脱すると、\n獲得した報酬は失われます。\n本当に離脱してもよろしいですか？");
            confirm.OnOkEvent.Add(OnAbandonOkEvent.Invoke);
            confirm.OnCloseEvent.Add(() => contents.Active = true);
        }

        public void OnHelp() => helpService.OpenHelp(HelpService.Scenes.UrlKey.Battle);

        public static readonly Template Template = PopupFrames.Template<MenuPopupWindow>("BattleMenuPopup", (popup, ui) =>
        {
            var page = ui.PopupContents();
            popup.contents = page.SceneObject;
            popup.titleText = page.PopupPage(gap: 24, list: true);
            popup.goldText = page.Gain(Icon.Coin, "獲得コイン", 792).Words();
            page.Well().Sized(792, 292).Named("Drops").With(well => popup.dropIcons = well.Grid(108, 108, 20, 6).At(Anchor.Center).SceneObject);
            popup.dropIconTemplate = DropIconUIController.Template;
            page.Row(32).With(row =>
            {
                row.Button(Look.Cancel.Medium, Glyph.Help, "ヘルプ").Sized(380, 92).Named("HelpButton").Clicked.Wire(popup.OnHelp);
                row.Button(Look.Cancel.Medium, Glyph.Back, "戦闘離脱").Sized(380, 92).Named("AbandonButton").Clicked.Wire(popup.OnAbandon);
            });
            page.PopupButton("バトルにもどる").Loose().Named("CloseButton").Clicked.Wire(popup.Close);
        });
    }
}
