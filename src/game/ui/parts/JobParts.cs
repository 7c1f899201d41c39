using Engine;

namespace Tessin;

/// <summary>The shop in which heroines work, and what stands around its map.</summary>
public static class JobParts
{
    extension(Widget on)
    {
        public ShopMap ShopMap()
        {
            var area = on.Area(Tessin.ShopMap.Width, Tessin.ShopMap.Height).Named("Map");
            var map = area.SceneObject.AddComponent<ShopMap>();
            map.Make(area);
            return map;
        }

        /// <summary>A place that waits for somebody.</summary>
        public Image FreePlace(string words, float width, float height)
        {
            var place = on.Picture(Skins.Vacancy(width, height)).Named("FreePlace");
            place.TakesTouches = true;
            place.RoundButton(Look.Secondary, Glyph.Plus, 88).At(Anchor.Center, 0, -34).TargetImage!.TakesTouches = false;
            place.Text(Look.Name.Sized(29).In(Palette.Label), words).At(Anchor.Center, 0, 58);
            return place;
        }

        /// <summary>A sheet of paper that slides over a part of a screen, with a title and a way to close it.</summary>
        public DrawerParts Drawer(string title)
        {
            var drawer = on.Panel(36).Named("Drawer");
            return new()
            {
                Root = drawer, Title = drawer.Text(Look.Heading, title, Anchor.Left).Box(40, 18, 700, 72),
                Close = drawer.RoundButton(Look.Cancel, Glyph.Close, 80).At(Anchor.TopRight, 18, 14).Named("CloseButton")
            };
        }
    }
}

public sealed class DrawerParts
{
    public required Image Root;
    public required Label Title;
    public required Button Close;
}
