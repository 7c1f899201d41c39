/*
 * Lays the cards of a draw out as small prints and waits for the player to go on. Build makes the
 * page and puts the whole object to sleep; Show wakes it, fills the container that Build made and
 * so can't come before it. Each print gets a GachaDirectionCardIconController, which marks the
 * card as new or shows the item it became. The button does no more than raise OnNextEventHandler;
 * whoever is wired to it decides what follows.
 */
using Engine;

namespace Tessin;

/// <summary>All cards of a draw as prints on the table, the new ones first.</summary>
public sealed class GachaDirectionAllResultsController : VeskaBehaviour
{
    /// <summary>
    /// Picked by the container's child count, so the prints go through the four values in turn and
    /// neighbours lean to opposite sides.
    /// </summary>
    static readonly float[] tilt = [-2, 1, -1, 2];

    Area convertItemDescription = null!, cardIconsContainer = null!;

    public GameEvent OnNextEventHandler { get; } = new();

    /// <summary>Nothing of it is seen until there are results.</summary>
    internal void Build()
    {
        var ui = GetComponent<Area>()!;
        ui.Wall();
        ui.Picture(Skins.Rays).Tinted(Color.Hex(0xFFE9B0, 0.9f)).Box(-460, -200, 2000, 2000);
        ui.Awning();
        ui.Ribbon(Tone.Coral, "撮影結果", 740, 104, 54).At(170, 108);
        cardIconsContainer = ui.Area().Cover().Named("Cards");
        convertItemDescription = ui.Area(940, 110).At(70, 1392).Named("ConvertedDescription");
        convertItemDescription.Panel(24).Cover().Text(Look.Note.Sized(27), "すでに持っているスナップは、\nアイテムに変わりました。").At(Anchor.Center);
        ui.Button<SingleIntervalButton>(Look.Primary, "つぎへ").Sized(520, 124).At(Anchor.Bottom, 0, 230).Named("NextButton").Clicked.Wire(OnClickNext);
        SceneObject.Active = false;
    }

    public void Show(IReadOnlyList<GachaResult> results)
    {
        SceneObject.Active = true;
        // One card that isn't new is enough to bring the note up.
        convertItemDescription.SceneObject.Active = results.Any(result => !result.IsNew);
        var size = RevealRows.Size(results.Count);
        // Zip gives the first sorted card the first place, so the sort order is the order on the
        // table.
        foreach (var (result, place) in Sort(results).Zip(RevealRows.Places(results.Count)))
        {
            var print = cardIconsContainer.CardPrint(236 * size);
            // Half the print's width is taken off to centre it: with X 0 and size 1 the left edge
            // is 540 - 118 = 422, and 236 wide it ends at 658. The steps between columns shrink
            // with size, those between rows stay 364.
            print.Root.At(540 + (place.X * 256 - 118) * size, 798 + place.Y * 364 - 158 * size).Turned(tilt[cardIconsContainer.Transform.ChildCount % tilt.Length]);
            print.Root.SceneObject.AddComponent<GachaDirectionCardIconController>().Show(print, result);
        }
        Motion.RiseAll(cardIconsContainer);
    }

    /// <summary>New cards before those that became items; in each part the rarest first, then the latest.</summary>
    internal static List<GachaResult> Sort(IEnumerable<GachaResult> results) =>
        [.. results.OrderBy(result => !result.IsNew).ThenByDescending(result => result.Card.Rarity).ThenByDescending(result => result.Card.Id)];

    public void OnClickNext() => OnNextEventHandler.Invoke();
}

/// <summary>A card's print. One that the player had already shows what it became.</summary>
public sealed class GachaDirectionCardIconController : VeskaBehaviour
{
    public void Show(CardPrintParts print, GachaResult result)
    {
        ShowCard(print, result.Card);
        (print.New.SceneObject.Active, print.Converted.SceneObject.Active) = (result.IsNew, !result.IsNew);
        // Without an item there is nothing to load, and the print stays as it is.
        if (result.drawnConvertedItem is not { } item) return;
        ResourcesManager.Instance.LoadAsync<Sprite>($"Textures/Items/{item.itemId}", sprite =>
        {
            // The picture may arrive after the print has gone, so this is asked when it comes and
            // not before.
            if (!IsDestroyed) print.Item.Set(sprite, $"×{item.count}").Root.At(Anchor.Center);
        });
    }

    internal static void ShowCard(CardPrintParts print, CharacterCard card)
    {
        var picture = print.Root.SceneObject.AddComponent<CharacterCardImageController>();
        (picture.cardImage, picture.characterCardRarityController) = (print.Picture, print.Stars);
        picture.SetImage(card.Id, card.ElementType, card.Character.Weapon, card.Rarity);
        print.Heroine.ShowName(card.Character);
    }
}
