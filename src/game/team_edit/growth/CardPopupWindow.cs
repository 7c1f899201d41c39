/*
 * Gives the popups that raise a card their common head: the card's icon, the place beside it that
 * Describe fills, and the decision button. AddCard and AddDecideButton belong to the building of
 * the page and must have run before SetSnapData, which puts the icon into cardPlace. SetSnapData
 * makes a new icon at each call, so it is to be called once for each popup.
 */
using Engine;

namespace Tessin;

/// <summary>Asks what a card is to be raised with. The card stands on the left, and beside it what is to become of it.</summary>
public abstract class CardPopupWindow : DecisionPopupWindow
{
    const float cardSize = 210;

    static readonly Template snapIconTemplate = SnapIconController.Sized(cardSize);

    internal Area cardPlace = null!;
    internal ButtonTextController decideButton = null!;

    private protected UserCharacterCard snapData = null!;

    public override bool IsAwaited => true;

    /// <summary>To be told before `SetDisplay`.</summary>
    public void SetSnapData(UserCharacterCard snapData)
    {
        this.snapData = snapData;
        var icon = snapIconTemplate.Instantiate(cardPlace.Transform).GetComponent<SnapIconController>()!.At(4, 2);
        (icon.AutoImageLoad, icon.DetailEnable) = (true, true);
        icon.SetSnapData(snapData, 0);
        icon.UpdateInfo();
        icon.SetImageActive(true);
        icon.SetActiveAllObject(true);
        Describe(cardPlace.Area(600, 224).At(240, 0), snapData.CharacterCard.ElementType);
    }

    /// <summary>
    /// Called at the end of SetSnapData, so snapData can be read in it.
    /// </summary>
    private protected abstract void Describe(Area head, Elements.Type element);

    /// <summary>Four steps on a dark ground.</summary>
    private protected static Image[] AddSteps(Area head, string label, float y, float height, Sprite step)
    {
        head.Text(Look.Label, label, Anchor.Left).Box(4, y, 120, height);
        // The steps stand at (i - 1.5) * 70 from the middle, that is -105, -35, 35 and 105, which
        // centres the four on the ground.
        var ground = head.Surface(Palette.Plum, height / 2).Box(286, y, 304, height);
        return [.. Enumerable.Range(0, 4).Select(i => ground.Picture(step).At(Anchor.Center, (i - 1.5f) * 70))];
    }

    private protected void AddCard(Area page) => cardPlace = page.Area(840, 224).Named("Card");

    private protected void AddDecideButton(Area page, string words)
    {
        var button = AddButtons(page, "閉じる", words);
        // Holds the button together with its words, so that both can be switched and coloured as
        // one.
        decideButton = button.SceneObject.AddComponent<ButtonTextController>();
        (decideButton.button, decideButton.texts) = (button, [button.Words()]);
    }
}
