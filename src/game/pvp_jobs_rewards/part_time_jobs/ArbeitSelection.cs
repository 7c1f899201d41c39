/*
 * Leads the player from choosing a heroine to choosing her shift. The drawer makes a cell for
 * every heroine; a tap on one opens the shift popup, and a tap on a shift there reports both
 * choices through OnClickShiftButtonHandler, then closes popup and drawer. Starting the job is
 * left to that handler. Initialize has to run again whenever somebody starts or stops working,
 * since the cells don't follow such changes themselves.
 */
using Engine;

namespace Tessin;

/// <summary>Who works? All heroines, those who are at work already marked.</summary>
public sealed class ArbeitUICharacterSelectController() : ArbeitDrawerController(1100)
{
    internal Transform cellParent = null!;

    [Unsaved] public Action<UserCharacter, ShopJobShift> OnClickShiftButtonHandler { get; set; } = (_, _) => { };
    /// <summary>
    /// Holds the popup opened last, and is not cleared when that one closes.
    /// </summary>
    [Unsaved] public ArbeitShiftPopupController? ArbeitShiftPopupController { get; private set; }
    [Unsaved] public List<ArbeitCharacterCellController> CharacterCellControllers { get; } = [];

    public void Initialize()
    {
        // The objects and the list must be emptied together, or the list would keep cells that are
        // already destroyed.
        DestroyChilds(cellParent);
        CharacterCellControllers.Clear();
        var spaces = ApplicationComponentManager.Get<UserShopJobSpaces>().FindAll();
        // Sorted by character, so heroines keep their places in the grid each time it is rebuilt.
        foreach (var heroine in ApplicationComponentManager.Get<UserCharacters>().FindAll().OrderBy(heroine => heroine.CharacterId))
        {
            var cell = ArbeitCharacterCellController.Template.Instantiate(cellParent).GetComponent<ArbeitCharacterCellController>()!;
            // A space refers to the player's own record of her, heroine.Id, not to CharacterId.
            // She counts as working as long as the space exists, even if its time has run out.
            cell.Initialize(heroine, spaces.Exists(space => space.UserCharacterId == heroine.Id));
            cell.OnClickHandler = ShowShiftSelectPopup;
            CharacterCellControllers.Add(cell);
        }
    }

    void ShowShiftSelectPopup(UserCharacter heroine)
    {
        var popup = ArbeitShiftPopupController = Overlay.Popup.Open<ArbeitShiftPopupController>(Tessin.ArbeitShiftPopupController.Template);
        popup.SetDisplay();
        // May be set after SetDisplay, because the cells look the handler up at the moment of the
        // tap. The local popup keeps this handler tied to its own window even if the property
        // later holds another.
        popup.OnClickShiftButtonHandler = cell =>
        {
            // One shift is enough, however quick the fingers are.
            if (popup.IsClosed) return;
            // The choice is reported while popup and drawer are still open; both go afterwards.
            OnClickShiftButtonHandler(heroine, cell.ShopJobShift);
            popup.Close();
            SlideOut();
        };
    }
}

public sealed class ArbeitCharacterCellController : VeskaBehaviour
{
    internal Image characterImage = null!;
    internal Label loveLevel = null!;
    internal Slider loveExpSlider = null!;
    internal SceneObject working = null!;
    internal Button button = null!;

    /// <summary>
    /// Remembered for the tap, since the button itself passes nothing along.
    /// </summary>
    UserCharacter userCharacter = null!;

    [Unsaved] public Action<UserCharacter> OnClickHandler { get; set; } = _ => { };

    public void Initialize(UserCharacter userCharacter, bool isWorking)
    {
        this.userCharacter = userCharacter;
        loveLevel.Text = $"{userCharacter.LoveLevel}";
        loveExpSlider.ShowLove(userCharacter);
        // Nobody can be in two places: the server would refuse her, and the player would end at the title.
        (working.Active, button.Interactable) = (isWorking, !isWorking);
        characterImage.GetComponentInParent<Mask>()!.Wear(Characters.GetCharacterImageColor(userCharacter.CharacterId));
        CharacterResourcesManager.Instance.LoadBustupImage(userCharacter.CharacterId, picture =>
        {
            // A cell serves one heroine and is replaced rather than reused, so it is enough to
            // check that it still exists when the picture arrives.
            if (!IsDestroyed) (characterImage.Sprite, characterImage.Enabled) = (picture, true);
        });
    }

    public void OnClickButton() => OnClickHandler(userCharacter);

    /// <summary>While a guide points at somebody else.</summary>
    public void Deactivate() => characterImage.Color = new(0.5f, 0.5f, 0.5f);

    public static readonly Template Template = Ui.Template<ArbeitCharacterCellController>("ArbeitCharacterCell", 232, 244, (cell, ui) =>
    {
        var panel = ui.Panel(22).Cover();
        // The panel itself is the button's surface and has to receive the touches.
        panel.TakesTouches = true;
        cell.button = panel.SceneObject.AddComponent<SingleIntervalButton>().Sound(SEKey.SE_common001);
        cell.button.Clicked.Wire(cell.OnClickButton);
        cell.characterImage = panel.Portrait(null, Palette.Paper, 212, 170, 1.4f).At(10, 10).FindDeep("Picture", true)!.GetComponent<Image>()!;
        var love = panel.LoveGauge(200);
        love.Root.At(16, 176);
        (cell.loveLevel, cell.loveExpSlider) = (love.Level, love.Gauge);
        // Made after the portrait and the gauge and laid over them; Initialize shows it for those
        // at work.
        var cover = panel.Cover("お手伝い中", 22);
        cover.Words().Style = Look.Name.Sized(30).OnDark(Palette.Plum, 6);
        // Whether the cell can be tapped is decided by the button's Interactable, not by this
        // cover catching the touch.
        cover.TakesTouches = false;
        cell.working = cover.SceneObject;
    });
}

/// <summary>For how long?</summary>
public sealed class ArbeitShiftPopupController : OverlayPopupWindow
{
    internal Transform cellParent = null!;

    [Unsaved] public Action<ArbeitShiftItemController> OnClickShiftButtonHandler { get; set; } = _ => { };
    [Unsaved] public List<ArbeitShiftItemController> ArbeitShiftItemControllers { get; } = [];

    /// <summary>
    /// Adds a cell for each shift to what is there, so it is meant for a freshly opened popup; a
    /// second call would list every shift twice.
    /// </summary>
    public void SetDisplay()
    {
        foreach (var shift in ApplicationComponentManager.Get<ShopJobShifts>().FindAll())
        {
            var cell = ArbeitShiftItemController.Template.Instantiate(cellParent).GetComponent<ArbeitShiftItemController>()!;
            cell.Initialize(shift);
            // Wrapped in a lambda so that the popup's handler is read on the tap. Handing over the
            // property's value here would fix the empty default, as the drawer sets its handler
            // only after SetDisplay.
            cell.OnClickHandler = chosen => OnClickShiftButtonHandler(chosen);
            ArbeitShiftItemControllers.Add(cell);
        }
    }

    public static readonly Template Template = PopupFrames.Template<ArbeitShiftPopupController>("ArbeitShiftPopup", (popup, page) =>
    {
        page.PopupPage("シフトをえらぶ", 18);
        popup.cellParent = page.Column(18).Transform;
        // Giving up closes just the popup. The drawer stays open, and another heroine can be
        // chosen.
        page.CloseButton("やめる").Clicked.Wire(popup.Close);
    });
}

/// <summary>A shift, how much closer it brings the heroine and what it pays.</summary>
public sealed class ArbeitShiftItemController : VeskaBehaviour
{
    internal Label timeText = null!, loveNumText = null!, coinNumText = null!;
    internal Button button = null!;

    [Unsaved] public Action<ArbeitShiftItemController> OnClickHandler { get; set; } = _ => { };
    /// <summary>
    /// The whole shift is kept, not just its labels, because the drawer passes it on with the
    /// choice.
    /// </summary>
    [Unsaved] public ShopJobShift ShopJobShift { get; private set; } = null!;

    public void Initialize(ShopJobShift shift)
    {
        ShopJobShift = shift;
        (timeText.Text, loveNumText.Text, coinNumText.Text) = (shift.Name, $"+{shift.LoveExp}", $"+{shift.Gold}");
    }

    /// <summary>
    /// Passes the cell itself, from which the drawer reads ShopJobShift.
    /// </summary>
    public void OnClickButton() => OnClickHandler(this);

    public static readonly Template Template = Ui.Template<ArbeitShiftItemController>("ArbeitShiftItem", 792, 132, (cell, ui) =>
    {
        var button = cell.button = ui.Button<SingleIntervalButton>(Look.Cancel.Tall(132), "").Cover().Named("ShiftCell");
        button.Clicked.Wire(cell.OnClickButton);
        // Takes the button's own label, created empty, for the name of the shift and moves it left
        // to make room for hearts and coins.
        cell.timeText = button.Words().Box(36, 28, 380, 66).Aligned(Anchor.Left);
        cell.timeText.Style = Look.Heading.Sized(36);
        button.Icon(Icon.Heart, 54).At(428, 34);
        cell.loveNumText = button.Text(Look.Number.Sized(34), "", Anchor.Left).Box(490, 30, 110, 62);
        button.Icon(Icon.Coin, 54).At(594, 34);
        cell.coinNumText = button.Text(Look.Number.Sized(34), "", Anchor.Left).Box(656, 30, 124, 62);
    });
}
