using Engine;

namespace Tessin;

/// <summary>The photos that belong to the program itself. Each is painted when it is first shown.</summary>
static class LoadingPictures
{
    const int width = 840, height = 1040;

    /// <summary>The part of each drawing that is on the photo (x, y and width), and what stands there: an icon with its place and size.</summary>
    static readonly (string Name, int X, int Y, int Width, string Guest, int GuestX, int GuestY, int Size)[] views =
    [
        ("shop", 60, 380, 960, "icons/present", 380, 1180, 330), ("street", 0, 300, 1080, "icons/heart", 840, 420, 150),
        ("studio", 90, 420, 900, "icons/camera", 330, 830, 420), ("field", 40, 420, 1000, "icons/chest", 400, 1010, 270),
    ];

    public static IEnumerable<Func<Sprite>> All => views.Select(view =>
    {
        var picture = new Lazy<Sprite>(() => new Drawing(width, height, 0, 0)
            .Add(Art.Read($"backgrounds/{view.Name}").Replace(" width=\"1080\" height=\"1920\" viewBox=\"0 0 1080 1920\"",
                $" width=\"{width}\" height=\"{height}\" viewBox=\"{view.X} {view.Y} {view.Width} {view.Width * height / width}\""))
            .Art(view.Guest, Scaled(view.GuestX - view.X), Scaled(view.GuestY - view.Y), Scaled(view.Size)).Bake());
        return (Func<Sprite>)(() => picture.Value);

        float Scaled(int length) => length * (float)width / view.Width;
    });
}
