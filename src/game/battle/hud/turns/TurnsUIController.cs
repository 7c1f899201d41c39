/*
 * Draws the order of turns as a row of faces, each with a ground beneath it. Render is given the
 * whole order each time: it keeps the cells of fighters who are still in it, fades out the others,
 * makes new ones, and then slides each to its place. The array of cells is in the order of turns,
 * so an index is a place, and GetX turns a place into a position. RenderSimulated works apart from
 * this with a single small cell in a container below.
 */
using Engine;
using Entry = Tessin.CTBQueue.Entry;

namespace Tessin;

/// <summary>
/// Who acts in which order: the acting fighter on the left, the others behind it. A small cell tells where she would stand
/// after the skill that is being chosen.
/// </summary>
public sealed class TurnsUIController : VeskaBehaviour
{
    /// <summary>What stands for an enemy, by its position.</summary>
    public sealed record IconSet(int no, Sprite sprite)
    {
        /// <summary>For as many as may stand on one side.</summary>
        public static List<IconSet> All => [.. Enumerable.Range(1, 4).Select(no => new IconSet(no, Skins.NumberPlate(no)))];
    }

    /// <summary>
    /// A face, its ground and the turn they stand for. Render puts a newer entry into a copy of the
    /// record, while the two controllers stay the same.
    /// </summary>
    public sealed record RectWithEntry(TurnCellUIController cellController, TurnCellBgUIController cellBgController, Entry entry);

    internal int inDisplayCount = 7;
    internal float paddingLeft = 50, cellWidth = 120, firstMargineRight = 40, margineRight = 20, subCellMaxX = 400;
    internal SceneObject mainContainer = null!, mainBgContainer = null!, subContainer = null!;
    internal AbstractTweenPlayer turnTweenPlayer = null!;
    internal RectTransformMoveToXCurveTween tweenAnimation = null!;
    internal List<IconSet> monsterIconSets = [];
    internal Template turnCellTemplate = null!, turnCellBgTemplate = null!, futureTurnCellTemplate = null!;
    internal Color monsterBgColor;

    RectWithEntry[] cells = [];
    SceneObject? simulatedInstance;

    /// <summary>
    /// Empties the row at once, without the fading of Remove.
    /// </summary>
    public void Initialize()
    {
        foreach (var cell in cells)
        {
            cell.cellController.SceneObject.Destroy();
            cell.cellBgController.SceneObject.Destroy();
        }
        cells = [];
    }

    /// <summary>The first of the order acts. Those who stay slide on, new ones come in from the right.</summary>
    public void Render(List<Entry> entries)
    {
        // Filled in two steps: known cells go to their new places, and what is still null after
        // that belongs to newcomers. From A, B, C to B, C, D, A is removed, B and C take 0 and 1,
        // and place 2 is left for D.
        var next = new RectWithEntry[entries.Count];
        foreach (var cell in cells)
        {
            // Cells are matched by fighter, not by entry, so the order must hold each fighter only
            // once.
            var place = entries.FindIndex(entry => entry.Member.Equals(cell.entry.Member));
            if (place < 0) Remove(cell);
            else next[place] = cell with { entry = entries[place] };
        }
        // A newcomer starts as many places to the right of her goal as the row shows, so several
        // of them slide in side by side.
        for (var i = 0; i < next.Length; i++) next[i] ??= Enter(entries[i], i + inDisplayCount);
        cells = next;
        for (var i = 0; i < cells.Length; i++) Slide(cells[i], i);
    }

    RectWithEntry Enter(Entry entry, int place)
    {
        var cell = turnCellTemplate.Instantiate(mainContainer.Transform).GetComponent<TurnCellUIController>()!;
        SetIcon(cell, entry.Member);
        var background = turnCellBgTemplate.Instantiate(mainBgContainer.Transform).GetComponent<TurnCellBgUIController>()!;
        background.SetTarget(cell.RectTransform!);
        // The colour comes before the focus, which dims it. SetColor alone would leave the ground
        // bright.
        background.SetColor(GetBgColor(entry.Member));
        background.SetFocus(false);
        SetX(cell.RectTransform!, GetX(place));
        cell.FadeIn();
        background.FadeIn();
        return new(cell, background, entry);
    }

    void Slide(RectWithEntry cell, int place)
    {
        // The focus goes as soon as the slide begins; the new one comes only when the first cell
        // has arrived.
        if (place > 0) StepBack(cell);
        // All cells share this one tween, so the goal is set right before each Play.
        tweenAnimation.positionX = GetX(place);
        turnTweenPlayer.Play(new AbstractTweenPlayer.PlayProperty
        {
            Group = "Move", Target = cell.cellController.SceneObject,
            Callback = () =>
            {
                // The cell may have been removed and destroyed while it was sliding.
                if (!cell.cellBgController.IsDestroyed) cell.cellBgController.SetFocus(place == 0);
            },
        });
    }

    /// <summary>Whoever has acted passes behind the others.</summary>
    static void StepBack(RectWithEntry cell)
    {
        // Only the cell that was lit has acted. The others keep their order in depth.
        if (!cell.cellBgController.IsFocused) return;
        cell.cellBgController.SetFocus(false);
        // The first sibling is drawn first and so lies beneath the rest. Face and ground each move
        // back in their own container.
        cell.cellController.Transform.SetAsFirstSibling();
        cell.cellBgController.Transform.SetAsFirstSibling();
    }

    void Remove(RectWithEntry cell)
    {
        cell.cellController.FadeOut();
        cell.cellBgController.FadeOut();
        // Leaves time for the fading. Render doesn't take the cell over into the new row, so
        // Initialize can't reach it any more and it has to be destroyed here.
        WaitAction(0.5f, () =>
        {
            cell.cellController.SceneObject.Destroy();
            cell.cellBgController.SceneObject.Destroy();
        });
    }

    // After the skill that is being chosen

    public void RenderSimulated(BattleMember member, int index)
    {
        // Only one small cell exists at a time; each new choice replaces the last.
        ResetSimulated();
        simulatedInstance = futureTurnCellTemplate.Instantiate(subContainer.Transform);
        var cell = simulatedInstance.GetComponent<TurnCellUIController>()!;
        SetIcon(cell, member);
        cell.FadeIn();
        // A place beyond the row is shown at its end with the arrow to the right. With 7 places,
        // index 9 becomes 6, which has the arrow up when it is meant itself.
        if (index >= inDisplayCount)
        {
            cell.SetBackgroundOver();
            index = inDisplayCount - 1;
        }
        SetX(cell.RectTransform!, GetFutureX(index));
    }

    public void ResetSimulated()
    {
        if (simulatedInstance != null) simulatedInstance.Destroy();
        simulatedInstance = null;
    }

    // Places

    static void SetX(RectTransform rect, float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };

    /// <summary>
    /// The left edge of a place. The first gap is wider: with the default widths the places 0, 1
    /// and 2 lie at 50, 210 and 350.
    /// </summary>
    internal float GetX(int place) => place == 0 ? paddingLeft : paddingLeft + firstMargineRight + (place - 1) * margineRight + place * cellWidth;

    /// <summary>Between a place and the next one.</summary>
    internal float GetFutureX(int place)
    {
        // Before the acting fighter, centred half a margin left of her cell: 50 - (10 + 60) = -20.
        if (place < 0) return paddingLeft - (margineRight / 2 + cellWidth / 2);
        var gap = place == 0 ? firstMargineRight : margineRight;
        // Half the gap and half a cell back from the next place, so the small cell is centred on
        // the gap. For place 0 that is 210 - (20 + 60) = 130. For place 6 it would be 980, which
        // Build's limit cuts to 968.
        return Math.Min(GetX(place + 1) - (gap / 2 + cellWidth / 2), subCellMaxX);
    }

    // Looks

    void SetIcon(TurnCellUIController cell, BattleMember member)
    {
        if (member.MemberType is not (BattleMember.Type.Player or BattleMember.Type.Enemy)) throw new InvalidOperationException("unsupported character type");
        if (member.IsEnemy) cell.SetPosition(monsterIconSets.Find(set => set.no == member.Position)?.sprite);
        member.ModelLoadProfile.LoadFace(face =>
        {
            // The face may arrive after the cell is gone.
            if (!cell.IsDestroyed) cell.SetIcon(face);
        });
    }

    /// <summary>
    /// Goes by the kind of model and not by the side, so an enemy who is a character keeps her own
    /// colour.
    /// </summary>
    Color GetBgColor(BattleMember member) => member.ModelLoadProfile.Category == CharacterModelLoadProfiles.Category.Monster ? monsterBgColor
        : Characters.GetCharacterImageColor(member.ModelLoadProfile.CharacterId);

    /// <summary>Over the whole width of what it is put into.</summary>
    public static TurnsUIController Build(Widget on)
    {
        var bar = on.Area(1080, 240).At(Anchor.Top).Named("Turns");
        var turns = bar.SceneObject.AddComponent<TurnsUIController>();
        (turns.mainBgContainer, turns.mainContainer, turns.subContainer) = (Row(0), Row(0), Row(152));
        (turns.turnCellBgTemplate, turns.turnCellTemplate, turns.futureTurnCellTemplate) = (TurnCellBgUIController.Template, TurnCellUIController.Template, TurnCellUIController.FutureTemplate);
        (turns.monsterIconSets, turns.monsterBgColor) = (IconSet.All, Palette.Enemy);
        // As far as the last place that is seen.
        turns.subCellMaxX = 968;
        turns.turnTweenPlayer = bar.SceneObject.AddComponent<BasicTweenPlayer>();
        // Its group has to bear the name that Slide plays, or the cells won't find their tween.
        turns.tweenAnimation = bar.SceneObject.AddComponent<RectTransformMoveToXCurveTween>();
        (turns.tweenAnimation.group, turns.tweenAnimation.time, turns.tweenAnimation.curve) = ("Move", 0.35f, new Curve(new(0, 0, 3), new(1, 1)));
        return turns;

        // The rows are made in the order of the calls above, grounds before faces, so that no
        // ground covers a face.
        SceneObject Row(float y) => bar.Area(1080, 120).At(0, y).SceneObject;
    }
}
