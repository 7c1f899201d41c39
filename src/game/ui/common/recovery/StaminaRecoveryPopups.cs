/*
 * Shows the player's stamina as text and gauge in two recovery popups, one paid with coins and one
 * with items. Each Template builds the widgets and hands them to the popup's fields, so it has to
 * run before anything is displayed. The base class keeps the number on display apart from the
 * user's own: SetDisplay and Update copy it over, while CountUp lets it climb there step by step.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Gives stamina back, point by point.</summary>
public abstract class StaminaRecoveryPopupWindowBase : RecoveryPopupWindow
{
    internal Label staminaText = null!;
    internal Slider staminaGauge = null!;

    bool isDirectionRunning;
    /// <summary>
    /// The number on display, which lags behind the user's stamina during a count.
    /// </summary>
    int currentStamina;

    private protected override bool IsCounting => isDirectionRunning;

    internal override Option<long> SecondsLeft => UserDataManager.Instance.AllStaminaRecoverySeconds;
    internal override void CountUp(User user, Action callback) => RecoveryStaminaDirection(user.Stamina, callback);

    private protected static int MaxStamina => CurrentUser.CurrentRank.MaxStamina;

    public override void SetDisplay() => ApplyStamina(currentStamina = CurrentUser.Stamina, MaxStamina);

    /// <summary>Time goes on giving some back.</summary>
    protected override void Update()
    {
        // Stays out of the way of a running count, or the number would jump straight to the user's
        // new stamina.
        if (!IsClosed && !IsCounting && currentStamina != CurrentUser.Stamina) ApplyStamina(currentStamina = CurrentUser.Stamina, MaxStamina);
    }

    void ApplyStamina(int stamina, int maxStamina)
    {
        staminaText.Text = stamina > maxStamina ? $"<color=magenta>{stamina,3}</color>/{maxStamina,3}" : $"{stamina,3}/{maxStamina,3}";
        // Without the cast, whole-number division would give 0 for anything below the maximum; 60
        // of 120 gives 0.5.
        staminaGauge.Value = (float)stamina / maxStamina;
    }

    public void RecoveryStaminaDirection(int afterStamina, Action callback)
    {
        StartTask(CountUp());

        IEnumerator CountUp()
        {
            isDirectionRunning = true;
            // One point a frame, from the number on display. If that has already reached the
            // target, the callback comes at once.
            while (currentStamina < afterStamina)
            {
                ApplyStamina(++currentStamina, MaxStamina);
                yield return Wait.NextFrame;
            }
            // Cleared before the callback, which may then already find the popup no longer
            // counting.
            isDirectionRunning = false;
            callback();
        }
    }

    private protected void BuildHead(Area page)
    {
        page.PopupPage("スタミナ回復");
        var meter = page.StaminaMeter();
        (staminaText, staminaGauge) = (meter.Text, meter.Gauge);
    }
}

/// <summary>For coins, when the player has no item for it.</summary>
public sealed class StaminaRecoveryCoinPopupWindow : StaminaRecoveryPopupWindowBase
{
    internal RecoveryPrice price = null!;

    public override void Initialize()
    {
        base.Initialize();
        price.NeedCoin = SceneComponentManager.Get<SystemConfigurations>().LoadOrException().RecoverStaminaCoin;
    }

    public override void SetDisplay()
    {
        base.SetDisplay();
        price.Show(this, "スタミナ");
        recoveryButton.Interactable = CurrentUser.Stamina < MaxStamina;
    }

    public override void OnOk()
    {
        // A press while the popup is closed or counting does nothing; the price is checked last.
        if (!IsClosed && !IsCounting && price.IsCovered(this)) base.OnOk();
    }

    public static readonly Template Template = PopupFrames.Template<StaminaRecoveryCoinPopupWindow>("StaminaRecoveryCoinPopup", (popup, page) =>
    {
        popup.BuildHead(page);
        popup.price = new(page);
        popup.recoveryButton = page.OkCancelButtons(popup);
    });
}

/// <summary>By items, each of which gives back a share of the maximum.</summary>
public sealed class StaminaRecoveryItemPopupWindow : StaminaRecoveryPopupWindowBase
{
    /// <summary>So many percent are missing.</summary>
    int currentStaminaRecoveryPossibleParcent;

    public void SetStaminaRecoveryItems(List<Item> items, List<UserItem> userItems)
    {
        // Multiplied first, since whole-number division would otherwise yield 0. With 50 of 120,
        // 7000 / 120 gives 58; items of 1000 give 10 percent each, so the limit is 6.
        currentStaminaRecoveryPossibleParcent = (MaxStamina - CurrentUser.Stamina) * 100 / MaxStamina;
        // Values are hundredths of a percent. The last item may give more than is missing.
        this.items.Set(items, userItems, item => (long)Math.Ceiling(currentStaminaRecoveryPossibleParcent / (double)Math.Max(1, item.Value / 100)));
    }

    public static readonly Template Template = PopupFrames.Template<StaminaRecoveryItemPopupWindow>("StaminaRecoveryItemPopup", (popup, page) =>
    {
        popup.BuildHead(page);
        // True while the choice falls short: with 58 missing, five items of 10 percent leave room,
        // six don't.
        popup.items = new(page, popup, _ => popup.items.Sum((chosen, count) => chosen.Value * count / 100) < popup.currentStaminaRecoveryPossibleParcent);
        popup.recoveryButton = page.OkCancelButtons(popup);
    });
}
