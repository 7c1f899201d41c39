/*
 * Shows an album that fills with portraits while a separate process builds the sample world. Build
 * lays out twelve hidden photo places, the words and the gauge, and hands them to an Album
 * behaviour. Every frame Album eases the gauge toward Progress, and at most twice a second it
 * searches the half-built world for one more portrait to reveal. Fail replaces the words once the
 * builder has ended without a usable world.
 */
using Engine;

namespace Tessin.Desktop;

/// <summary>An album with empty places. Each heroine's photo comes in as soon as it has been taken.</summary>
sealed class FirstStartScene(string world) : SceneBuilder
{
    const int columns = 4, cast = 12;

    /// <summary>
    /// Null until Build has run, so Fail may only be called after the scene is loaded.
    /// </summary>
    Label words = null!;

    /// <summary>From 0 to 1; set by another thread.</summary>
    public float Progress { get; set; }

    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        ui.Awning();
        ui.Sign("開店準備", belowHeader: false);
        var page = ui.Panel(44).Box(28, 250, 1024, 1180);
        var photos = Enumerable.Range(0, cast).Select(i =>
        {
            // Fills row by row: i = 5 is column 1 of row 1, so x = 46 + 238 = 284 and y = 50 + 366
            // = 416.
            var (x, y) = (46 + i % columns * 238, 50 + i / columns * 366);
            page.Well().Box(x + 8, y + 8, 206, 316).Icon(Icon.Camera, 90).Tinted(new(1, 1, 1, 0.35f)).At(Anchor.Center);
            // The tilt stays within 2.4 either way: i = 0, 1, 2, 3, 4 give -2.4, 0, 2.4, -1.2,
            // 1.2, and then it repeats.
            var place = page.Area().Box(x, y, 222, 332).Turned((i * 7 % 5 - 2) * 1.2f).Hidden();
            var photo = place.Picture(Skins.Photo).Cover();
            // In her own colour.
            photo.Surface(Color.Lerp(Color.White, Characters.GetCharacterImageColor(i + 1), 0.45f)).Cover(14, 14, 14, 14);
            var picture = photo.Picture().Cover(14, 14, 14, 14);
            (picture.KeepsAspect, picture.Covers) = (true, true);
            // Album reaches the hidden place as this picture's grandparent; another layer between
            // them would break that.
            return picture;
        }).ToArray();
        // After an update nobody needs to fear for what she has, here or on a friend's server.
        var isUpdate = Directory.Exists(Path.Combine(DataDirectory.Path, FileStorageManager.DataDirectory));
        words = ui.Text(Look.Heading, isUpdate ? "お店を新しくしています。記録はそのままです。\n数分で、またひらきます。"
            : "はじめての準備をしています。\n数分で、お店がひらきます。").At(Anchor.Top, 0, 1480);
        var gauge = ui.Gauge(GaugeLook.Progress, 820, 40).At(Anchor.Top, 50, 1672);
        ui.Spinner().Box(70, 1642, 100, 100);
        ui.Icon(Icon.Camera, 58).At(91, 1662);
        var album = new SceneObject("Album").AddComponent<Album>();
        album.Scene = this;
        album.World = world;
        album.Photos = photos;
        album.Gauge = gauge;
    }

    public void Fail() => words.Text = DiskRoom.Explain("準備がうまくいきませんでした。\nくわしくは、データフォルダの game.log へ。", world);

    sealed class Album : VeskaBehaviour
    {
        public FirstStartScene Scene = null!;
        public string World = "";
        public Image[] Photos = [];
        public Slider Gauge = null!;
        double nextLook;

        protected override void Update()
        {
            // At 60 frames a second this covers a thirtieth of the remaining way. The cap at 1
            // keeps a frame longer than half a second from overshooting.
            Gauge.Value += (Scene.Progress - Gauge.Value) * Math.Min(1, Time.RealDelta * 2);
            if (Time.RealNow < nextLook) return;
            nextLook = Time.RealNow + 0.5;
            for (var i = 0; i < Photos.Length; i++)
            {
                var place = Photos[i].Rect.Parent!.Parent!;
                // An active place already has its photo, so its files aren't opened again.
                // Heroines count from 1, places from 0.
                if (place.SceneObject.Active || Find(i + 1) is not { } portrait) continue;
                Photos[i].Sprite = new(portrait);
                place.SceneObject.Active = true;
                Motion.Pop(place);
                // One photo per look, so that portraits finished together still pop in one after
                // another.
                return;
            }
        }

        /// <summary>
        /// Null while the folder is missing or no readable part holds a portrait; a later look
        /// tries again. Heroine 3 has the folder 0000000003.
        /// </summary>
        Texture? Find(int heroine)
        {
            var folder = Path.Combine(World, "parts", "personal", "characters", $"{heroine:D10}");
            if (!Directory.Exists(folder)) return null;
            foreach (var part in Directory.GetFiles(folder))
                try
                {
                    var bundle = Bundle.Open(part);
                    var portrait = bundle.Load<Texture>("BustupImage");
                    bundle.Close();
                    if (portrait != null) return portrait;
                }
                catch (InvalidDataException) { /* It is still being written. */ }
            return null;
        }
    }
}
