/*
 * Lets the player pay gold to raise one item, then plays the gain. SetData fills the popup from
 * the item, a button leads through Enhance to the service, and its callback starts DirectionTask
 * with the stored result. Until the animation ends, userAccessory and LevelList still describe the
 * starting point, from which the gauge counts up. SetData then takes the result as the new
 * starting point, so the player can raise it again without reopening the popup.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Raises one of the player's goods for gold, by a little or as far as it goes.</summary>
public sealed class TeamEditAccessoryEnhancemoentPopupWindow : OverlayPopupWindow
{
    const float wait2 = 0.8f, wait4 = 0.8f;

    static readonly Template iconTemplate = UserAccessoryCellController.Sized(220);
    static readonly TweenStyle blinking = new(EasingKind.Linear, Loop: TweenLoop.PingPong);

    internal UserAccessoryCellController cellController = null!;
    internal Label accessoryNameText = null!, beforeLevelText = null!, afterLevelText = null!, maxLevelText = null!, parameterNameText = null!, nowParameterText = null!, nextParameterText = null!;
    internal Label carryCoinCountText = null!, useCoinCountText = null!, lumpSumUseCoinCountText = null!;
    internal Slider expSlider = null!;
    internal ButtonTextController enhancementButton = null!, lumpSumEnhancementButton = null!;
    /// <summary>
    /// Holds passing effects and nothing else, since Clear destroys all its children.
    /// </summary>
    internal Area effectDirectionParent = null!;

    readonly CountingSound loopSE = new();

    UserAccessory userAccessory = null!;
    /// <summary>From the one it has to the highest.</summary>
    List<AccessoryLevel> LevelList = [];
    /// <summary>
    /// The level on display, which runs ahead of userAccessory.Level during the animation.
    /// </summary>
    int currentLevel;
    /// <summary>
    /// Not null while the animation runs, which blocks further purchases.
    /// </summary>
    FrameTask? directionTask;

    /// <summary>The popup goes; what became of the goods can be read.</summary>
    public GameEvent OnCloseButtonEvent { get; } = new();
    /// <summary>Null unless it was raised.</summary>
    public UserAccessory? ResultUserAccessory { get; private set; }

    public void SetData(UserAccessory goods)
    {
        (userAccessory, LevelList) = (goods, [goods.CurrentLevel, .. ApplicationComponentManager.Get<AccessoryLevels>().FindNextToMaxByUserAccessory(goods)]);
        cellController.Initialize();
        cellController.SetUserAccesory(goods, UserCharacters.AccessorySlot.None);
        cellController.SetActiveAll(true);
        (accessoryNameText.Text, parameterNameText.Text) = (goods.Accessory.Name, cellController.GetParameterTypeLabel(goods.Accessory.MainParameterType));
        maxLevelText.Text = $"最大LV {LevelList[^1].Level}";
        // Goes before ExpUpdate, because it sets currentLevel. Otherwise opening the popup could
        // sound like a level gained.
        ShowLevel(goods.Level);
        ExpUpdate(goods.Exp);

        var gold = UserDataManager.Instance.CurrentUser.Gold;
        // Just the display is capped; whether the player can pay is judged by the full amount.
        carryCoinCountText.Text = $"{Math.Min(gold, SystemConfigurations.DisplayableGoldMax)}";
        ShowPrice(enhancementButton, useCoinCountText, TeamEditConst.ENHANCEMENT_BUTTON, goods.NextLevel.EnhancementGold);
        ShowPrice(lumpSumEnhancementButton, lumpSumUseCoinCountText, TeamEditConst.LUMP_SUM_ENHANCEMENT_BUTTON, goods.EnhancementGoldToMaxLevel);

        void ShowPrice(ButtonTextController button, Label price, string words, long cost)
        {
            // With 500 gold and a cost of 800 the button is disabled and names the shortage. With
            // 800 gold it can be pressed, as an equal amount is enough, unless the item is at its
            // highest level.
            var isShort = gold < cost;
            price.Text = goods.IsMaxLevel ? "消費：------" : $"消費：{cost}";
            button.texts[0].Text = isShort ? TeamEditConst.SHORTAGE_COIN_BUTTON : words;
            if (isShort) button.SetInteractableWithText(false, Palette.Shortage);
            else button.SetInteractableWithText(!goods.IsMaxLevel);
        }
    }

    public void OnEnhancement() => Enhance(false, userAccessory.NextLevel.EnhancementGold);
    public void OnLumpSumEnhancement() => Enhance(true, userAccessory.EnhancementGoldToMaxLevel);

    void Enhance(bool isBulk, long gold)
    {
        // Taps are ignored once the popup is closed or while a gain is being shown.
        if (IsClosed || directionTask != null) return;
        SceneComponentManager.Get<AccessoryEnhancementService>().Enhancement(userAccessory.Id, isBulk, gold, UserDataManager.Instance.CurrentUser.Gold, () =>
        {
            // Set before the animation starts, so a popup closed halfway through still hands over
            // the raised item.
            ResultUserAccessory = ApplicationComponentManager.Get<UserAccessories>().FindById(userAccessory.Id).GetOrException();
            directionTask = StartTask(DirectionTask(ResultUserAccessory));
        });
    }

    IEnumerator DirectionTask(UserAccessory result)
    {
        AudioManager.Instance.PlaySE(SEKey.SE_scene005);
        Resources.Load<Template>("Effects/GrowthExp")!.Instantiate(effectDirectionParent.Transform);
        Boast("強化成功！");
        yield return Wait.Seconds(wait2);

        Clear();
        loopSE.Start();
        // Based on the number of levels gained, so the pace of the count can depend on how far
        // there is to go.
        var secondsALevel = CountingPace.SecondsALevel(result.Level - userAccessory.Level);
        Tween.Value(expSlider.SceneObject, 1, 0.2f, 0.2f, ValueChange, null, blinking);
        // Runs from the old experience to the new. If the two are equal the body is skipped.
        for (var exp = (float)userAccessory.Exp; exp < result.Exp;)
        {
            var (reached, next) = At(exp);
            // Beyond the last level there is nothing to run through.
            exp = reached == next ? result.Exp : Math.Min(exp + (next.Exp - reached.Exp) * Time.Delta / secondsALevel, result.Exp);
            ExpUpdate(exp);
            yield return Wait.NextFrame;
        }
        loopSE.Stop();
        Tween.Stop(expSlider.SceneObject);
        // The blinking may stop at any strength, so the gauge is set back to full.
        ValueChange(1);

        if (result.Level > userAccessory.Level)
        {
            Boast("LEVEL UP!");
            yield return Wait.Seconds(wait4);
            Clear();
        }
        // Cleared before the refill so that the buttons, which SetData enables again if the gold
        // allows, are heeded by Enhance.
        directionTask = null;
        SetData(result);
    }

    void Boast(string words)
    {
        var ribbon = effectDirectionParent.Ribbon(Tone.Honey, words, 620, 96, 56).At(Anchor.Center);
        Motion.Pop(ribbon);
    }

    void Clear()
    {
        foreach (var effect in effectDirectionParent.Transform.Children) effect.SceneObject.Destroy();
    }

    (AccessoryLevel Reached, AccessoryLevel Next) At(float exp)
    {
        // Finds the first level that needs more than exp. With levels at 0, 100 and 250, an exp of
        // 120 gives the pair 100 and 250, and exactly 100 gives the same, as that level is then
        // reached. From 250 on, nothing is found and both halves are the last level.
        var next = LevelList.FindIndex(level => level.Exp > exp);
        return next < 0 ? (LevelList[^1], LevelList[^1]) : (LevelList[Math.Max(0, next - 1)], LevelList[next]);
    }

    void ExpUpdate(float exp)
    {
        var (reached, next) = At(exp);
        expSlider.Show(reached.Exp, next.Exp, exp);
        // The sound and the new numbers come once for each rise, because ShowLevel moves
        // currentLevel up to the level reached.
        if (reached.Level <= currentLevel) return;
        AudioManager.Instance.PlaySE(SEKey.SE_common014);
        ShowLevel(reached.Level);
        Motion.Swell(beforeLevelText);
    }

    void ShowLevel(int level)
    {
        currentLevel = level;
        var (goods, isMax) = (userAccessory.Accessory, level >= LevelList[^1].Level);
        (beforeLevelText.Text, nowParameterText.Text) = ($"{level}", $"+{goods.GetMainParameterValue(level)}");
        (afterLevelText.Text, nextParameterText.Text) = isMax ? (TeamEditConst.MaxText, TeamEditConst.MaxText) : ($"{level + 1}", $"+{goods.GetMainParameterValue(level + 1)}");
    }

    void ValueChange(float alpha) => expSlider.FillImage!.Color = Color.White.WithAlpha(alpha);

    public override void Close()
    {
        // A second call does nothing, so the close event is raised once. The animation and its
        // looping sound are stopped before listeners hear of it.
        if (IsClosed) return;
        directionTask?.Stop();
        loopSE.Stop();
        OnCloseButtonEvent.Invoke();
        base.Close();
    }

    /// <summary>
    /// Covers a popup that is destroyed without Close, whose counting sound would otherwise play
    /// on.
    /// </summary>
    protected override void OnDestroy() => loopSE.Stop();

    public static readonly Template Template = PopupFrames.Template<TeamEditAccessoryEnhancemoentPopupWindow>("TeamEditAccessoryEnhancementPopup", (popup, page) =>
    {
        page.PopupPage("グッズ強化", 22, list: true);
        var head = page.Area(840, 250).Named("Goods");
        popup.cellController = iconTemplate.Instantiate(head.Transform).GetComponent<UserAccessoryCellController>()!.At(0, 14);
        var side = head.Area(590, 250).At(250, 0);
        popup.accessoryNameText = side.Text(Look.Heading.Sized(40), "", Anchor.Left).Box(4, 0, 580, 60);
        (popup.beforeLevelText, popup.afterLevelText) = side.Growth("LV", 66, 590);
        popup.expSlider = side.Gauge(GaugeLook.Experience, 590, 30).At(0, 142);
        popup.maxLevelText = side.Text(Look.Label.Sized(26), "", Anchor.Right).Box(300, 178, 286, 40);
        var value = page.Well().Sized(840, 96).Area(800, 90).At(20, 12);
        (popup.nowParameterText, popup.nextParameterText) = value.Growth("", 4, 796);
        // Four digits stand beside the arrow.
        popup.nowParameterText.FontSize = popup.nextParameterText.FontSize = 32;
        popup.parameterNameText = value.Text(Look.Label, "", Anchor.Left).Box(4, 4, 300, 58);
        var pay = page.Area(840, 176).Named("Prices");
        (popup.enhancementButton, popup.useCoinCountText) = Deal(pay, Look.Secondary, popup.OnEnhancement);
        (popup.lumpSumEnhancementButton, popup.lumpSumUseCoinCountText) = Deal(pay, Look.Special, popup.OnLumpSumEnhancement);
        popup.enhancementButton.button!.Box(0, 0, 410, 168).Named("EnhancementButton");
        popup.lumpSumEnhancementButton.button!.Box(430, 0, 410, 168).Named("LumpSumButton");
        popup.carryCoinCountText = page.Gain(Icon.Coin, "所持コイン", 840).Words();
        page.CloseButton().Clicked.Wire(popup.Close);
        popup.effectDirectionParent = page.Area().At(Anchor.Center, 0, 60).Loose().Named("Effects");
    });

    static (ButtonTextController, Label Price) Deal(Area pay, ButtonLook look, Action buy)
    {
        // The blank words and the 0 stand in until SetData writes the real ones.
        var button = pay.Deal(look, " ", Icon.Coin, "0");
        button.Clicked.Wire(buy);
        var texts = button.SceneObject.AddComponent<ButtonTextController>();
        (texts.button, texts.texts) = (button, [button.Words()]);
        // Found by name, so the child that pay.Deal makes has to go on being called Price.
        var pill = button.Transform.Find("Price")!.GetComponent<Image>()!.Sized(330, 52);
        pill.Words().FontSize = 28;
        return (texts, pill.Words());
    }
}
