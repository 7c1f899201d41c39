/*
 * Shows one cell of the growth tree and moves it between three states. InitializeCell picks the
 * sprites and texts for the cell's kind and ends in the plain state; Unlocked and Unlockable lead
 * on from there, and Reset leads back. The button can be pressed only in the unlockable state, and
 * a click goes to onCellClick together with the cell's data. The row that owns the cell sets that
 * handler and later asks for the unlock effect.
 */
using Engine;
using GrowthKind = Tessin.GrowthTreeCells.GrowthKind.Type;

namespace Tessin;

/// <summary>A print on the board: plain, open, or ready to be opened.</summary>
public sealed class GrowthCellController : VeskaBehaviour
{
    internal GrowthCellUnlockEffectController unlockEffectController = null!;
    internal Button button = null!;
    internal Image selectableImage = null!, unlockedImage = null!, backgroundImage = null!;
    internal Sprite[] selectableImageList = [], unlockedImageList = [], backgroundImageList = [];
    internal SceneObject titleObject = null!;
    internal Label titleText = null!, parameterText = null!;
    internal GrowthCellParts parts = null!;

    /// <summary>
    /// Both are null until InitializeCell; until then Shows answers false for whatever path it is
    /// asked about.
    /// </summary>
    GrowthTreePath? growthTreePath;
    GrowthTreeCell? growthTreeCell;

    [Unsaved] public Action<GrowthCellController, GrowthTreeCell>? onCellClick { get; set; }

    public bool Shows(GrowthTreePath path) => growthTreePath != null && growthTreePath.GrowthTreeCellId == path.GrowthTreeCellId;

    public void InitializeCell(GrowthTreeCell cell, GrowthTreePath path)
    {
        (growthTreeCell, growthTreePath) = (cell, path);
        // The numbers pick from the image lists: form 0 is a cell with a title and form 1 one with
        // a parameter, while the second number is the background. For the three plus kinds the
        // cell's name serves as the parameter.
        switch (GrowthTreeCells.GrowthKind.GetType(cell.GrowthKind))
        {
            case GrowthKind.SubSlot: Titled(1); break;
            case GrowthKind.LoveLevelStory or GrowthKind.LoginTalk or GrowthKind.OrdinaryTalk: Titled(3); break;
            case GrowthKind.Touch: Titled(2); break;
            case GrowthKind.FreeCoin: Titled(4); break;
            case GrowthKind.HpPlus or GrowthKind.AtkPlus or GrowthKind.DefPlus: InitializeCellCore(1, 5, false, "", true, cell.Name); break;
        }
        Show();

        void Titled(int kind) => InitializeCellCore(0, kind, true, cell.Name, false, "");
    }

    public void InitializeCellCore(int form, int kind, bool hasTitle, string title, bool hasParameter, string parameter)
    {
        (selectableImage.Sprite, unlockedImage.Sprite, backgroundImage.Sprite) = (selectableImageList[form], unlockedImageList[form], backgroundImageList[kind]);
        // The sprites differ from form to form, so the size has to be taken anew after they are
        // exchanged.
        foreach (var image in (Image[])[selectableImage, unlockedImage, backgroundImage]) image.SetNativeSize();
        backgroundImage.SceneObject.Active = true;
        (titleText.Text, titleObject.Active) = (title, hasTitle);
        // The number has a line of its own; a name without one stays as it is.
        var pieces = parameter.Split('＋');
        (parameterText.Text, parameterText.SceneObject.Active) = (pieces.Length > 1 ? $"{pieces[0]}\n＋{pieces[1]}" : parameter, hasParameter);
        // A row can be given other cells, so nothing of the former cell's state may remain.
        Reset();
    }

    public void SetCell(GrowthService.UserGrowthTreeCellStatusInfo info)
    {
        // The row offers its cells infos that belong to others too; those, and cells still locked,
        // are passed over.
        if (info.isUnlocked && Shows(info.growthTreePath)) Unlocked();
    }

    public void Unlocked()
    {
        // The selectable image is left as it is. Reset is what hides it, so it should come before
        // a new round of marking.
        unlockedImage.SceneObject.Active = true;
        ButtonDisable();
        parts.Develop(true);
    }

    public void Unlockable()
    {
        selectableImage.SceneObject.Active = button.Interactable = true;
        parts.Develop(true);
    }

    public void ButtonDisable() => button.Interactable = false;

    public void Reset()
    {
        unlockedImage.SceneObject.Active = selectableImage.SceneObject.Active = false;
        ButtonDisable();
        parts.Develop(false);
    }

    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;
    public void OnCellClick() => onCellClick?.Invoke(this, growthTreeCell!);

    public void PlayUnlockEffect(Action callback)
    {
        // The sparks fly over its neighbours.
        Transform.SetAsLastSibling();
        unlockEffectController.Play(callback);
    }
}
