/*
 * Describes the captions of a battle as templates that build their objects in code. Strip lays
 * words on a running film, Word shows one large animated word, and both end in Make, which gives
 * the root its animator and its time to live. The wave captions leave their number empty, and
 * BattleTextEffectController fills it in after instantiating them.
 */
using Engine;

namespace Tessin;

/// <summary>The captions of a battle. They run across the picture like a strip of film and go by themselves.</summary>
public static class BattleCaptions
{
    public static readonly Template Wave = Strip("WaveCaption", 1.6f, "FFB52E", ui => Count(ui, "BATTLE", Palette.Plum));

    public static readonly Template BossWave = Strip("BossWaveCaption", 2, "FF5470", ui =>
    {
        Count(ui, "BOSS", Palette.CoralDark);
        // Sits 132 off the centre on the vertical axis, apart from the title and the number that
        // Count places.
        ui.Text(Look.Number.Sized(40).OnDark(Palette.Warning, 12), "WARNING").At(Anchor.Center, 0, -132).Named("Above");
    });

    public static readonly Template Win = Word("WinCaption", 3, "WIN!", 230, 0xFFE45A, 0xC2531A, Movements.Hurrah, "TESSIN_BGM09", ui =>
        ui.Picture(Skins.Rays).Tinted(Color.Hex(0xFFE9A8, 0.28f)).Sized(1700, 1700).At(Anchor.Center).Named("Rays").SceneObject.AddComponent<AutoRotate>().angle = new(0, 0, 12));

    public static readonly Template GameOver = Word("GameOverCaption", 3.4f, "GAME OVER", 150, 0xE2ECF6, 0x3B2A46, Movements.Sigh, "TESSIN_BGM10",
        ui => ui.Surface(Palette.Dimming.WithAlpha(0.4f)).Cover().Named("Rays").TakesTouches = false);

    /// <summary>
    /// Shared with DirectDrawAtBattleTask, which waits just as long. Changing it here keeps the
    /// caption's life and the battle's wait equal.
    /// </summary>
    public const float DrawSeconds = 3;
    public static readonly Template Draw = Word("DrawCaption", DrawSeconds, "DRAW", 210, 0xFFFFFF, 0x6F6A7C, Movements.Hurrah);

    /// <summary>Which wave of how many; whoever shows the caption writes it.</summary>
    static void Count(Widget ui, string title, Color edge)
    {
        // The title is right-aligned and ends at 60 + 560 = 620, the number is left-aligned from
        // 660. They keep a gap of 40 between them, however long each text is within its box.
        ui.Text(Look.Number.Sized(92).OnDark(edge, 20), title, Anchor.Right).Box(60, 0, 560, 200).Named("Title");
        // DirectWaveText finds this label by the name Value, so the name must change in both
        // places.
        ui.Text(Look.Number.Sized(132).OnDark(edge, 24) with { Color = Color.Hex(0xFFE07A) }, "", Anchor.Left).Box(660, 0, 400, 200).Named("Value");
    }

    /// <summary>
    /// The same seconds set the movement and the life of the object, so the film has run when it is
    /// destroyed.
    /// </summary>
    static Template Strip(string name, float seconds, string edge, Action<Widget> build) => Make(name, seconds, Movements.Strip(seconds), ui =>
    {
        ui.SceneObject.AddComponent<AutoExtraSEPlayer>().path = "SE_battle012";
        // Twice as wide as the 1080 of the words.
        var film = ui.Picture(Skins.Film(edge)).Sized(2160, 200).At(Anchor.Center).Named("Film");
        film.Tiled = true;
        build(ui.Area(1080, 200).At(Anchor.Center).Named("Words"));
    });

    static Template Word(string name, float seconds, string word, float size, uint light, uint dark, AnimationController movement, string? music = null,
        Action<Widget>? behind = null) => Make(name, seconds, movement, ui =>
    {
        if (music != null) ui.SceneObject.AddComponent<AutoExtraBGMPlayer>().key = music;
        // Runs before the word is created, so the word comes after it among the children.
        behind?.Invoke(ui);
        // Box, outline and shadow grow with the size. For WIN! at 230 the box is 368 high, the
        // outline 16.1 and the shadow 13.8.
        var letters = ui.Put<AnimatedLabel>("Word").Sized(1080, size * 1.6f).At(Anchor.Center, 0, 470);
        letters.Style = Look.Number.Sized(size) with
        {
            Color = Color.Hex(light),
            Outline = size * 0.07f,
            OutlineColor = Color.Hex(dark),
            Shadow = size * 0.06f,
            ShadowColor = Color.Hex(dark),
            EqualDigits = false
        };
        letters.Text = word;
        letters.Align = Anchor.Center;
        letters.Overflow = Overflow.Show;
        letters.Motion = Motion.Leap;
    });

    /// <summary>
    /// Nothing is created here: the lambda needs the parent that Instantiate brings.
    /// </summary>
    static Template Make(string name, float seconds, AnimationController movement, Action<Area> build) => new(name, parent =>
    {
        var ui = new SceneObject(name, parent, rect: true).AddComponent<Area>().Cover();
        ui.SceneObject.AddComponent<Animator>().Controller = movement;
        // This ends the caption; whoever shows it needn't keep or destroy it.
        ui.SceneObject.AddComponent<TimeoutDestroy>().timeout = seconds;
        build(ui);
        return ui.SceneObject;
    });
}
