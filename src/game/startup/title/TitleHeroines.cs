using Engine;

namespace Tessin;

/// <summary>Slides the title's heroines in, and its word mark.</summary>
public sealed class TitleCharacterController : VeskaBehaviour
{
    const string slideFadeIn = "SlideFadeIn";

    internal Animator characterAnimator = null!;
    internal float delayTime;

    protected override void Start() => WaitAction(delayTime, () => characterAnimator.Play(slideFadeIn));

    /// <summary>Lets a part of the title slide in from so many units beside its place, a little too far and back.</summary>
    internal static void Add(Widget part, float x, float y, float delay)
    {
        var entrance = part.SceneObject.AddComponent<TitleCharacterController>();
        (entrance.characterAnimator, entrance.delayTime) = (part.SceneObject.AddComponent<Animator>(), delay);
        (entrance.characterAnimator.RealTime, entrance.characterAnimator.Controller) = (true, Movement(x, y));
    }

    static AnimationController Movement(float x, float y) => new()
    {
        Name = "TitleCharacter",
        Layers = { new() { States = [new() { Name = "Wait", Clip = "Wait" }, new() { Name = slideFadeIn, Clip = slideFadeIn }] } },
        Clips =
        {
            ["Wait"] = new() { Length = 1, Tracks = [Track("Alpha", [0], 0)] },
            [slideFadeIn] = new() { Length = 0.6f, Tracks = [Track("Alpha", [0, 0.3f], 0, 1), Track("Shift", [0, 0.2f, 0.45f, 0.6f], x, y, x * 0.3f, y * 0.3f, x * -0.03f, y * -0.03f, 0, 0)] },
        },
    };

    static Track Track(string property, float[] times, params float[] values) => new() { Kind = TrackKind.Value, Property = property, Times = times, Values = values };
}

/// <summary>Chooses who stands before the shop. In front is the one who calls out the title.</summary>
sealed class TitleHeroines : VeskaBehaviour
{
    const int cast = 12;

    /// <summary>Left, right, and in front.</summary>
    public TitleHeroine[] Places = [];

    protected override void Awake()
    {
        var voice = Memory.Load<CallVoice>(Keys.Title.CALL_VOICE).OrNull();
        if (voice == null)
        {
            voice = new CallVoice();
            voice.InitializeVoice();
            Memory.Save(Keys.Title.CALL_VOICE, voice);
        }
        // Before the first download there is only the first one's voice.
        var front = voice.TitleCall == null ? 1 : (int)voice.CharacterId;
        Places[0].Show((front + 2) % cast + 1, "Left");
        Places[1].Show((front + 8) % cast + 1, "Right");
        Places[2].Show(front, "Front");
    }
}

/// <summary>A heroine before the shop: she breathes, blinks, and moves her lips while the title is called.</summary>
sealed class TitleHeroine : VeskaBehaviour
{
    public Image Figure = null!, Eyes = null!, Mouth = null!;

    readonly double phase = RandomUtils.Range(0f, 3f);
    CanvasGroup group = null!;
    double nextBlink;
    bool speaks;

    protected override void Awake() => group = SceneObject.AddComponent<CanvasGroup>();

    public void Show(int id, string stance)
    {
        speaks = stance == "Front";
        Load(Figure, "");
        Load(Eyes, "Blink");
        Load(Mouth, "Talk");

        void Load(Image place, string part) => ResourcesManager.Instance.LoadAsync<Texture>($"Textures/Title/{id}{stance}{part}", picture =>
        {
            if (!place.IsDestroyed) place.Sprite = new(picture);
        });
    }

    protected override void Update()
    {
        var now = Time.Now + phase;
        group.Shift = new(0, 4 * MathF.Sin((float)now * 2));
        if (now > nextBlink + 0.12) nextBlink = now + RandomUtils.Range(1.5f, 5f);
        Figure.Enabled = Figure.Sprite != null;
        Eyes.Enabled = Eyes.Sprite != null && now > nextBlink;
        Mouth.Enabled = speaks && Mouth.Sprite != null && AudioManager.Instance.IsPlayingVoice(AudioManager.Instance.InstanceId) && now % 0.22 < 0.12;
    }
}
