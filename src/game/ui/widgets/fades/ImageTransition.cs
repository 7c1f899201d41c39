using Engine;

namespace Tessin;

/// <summary>Lets its image come and go along the border that its material draws: 0 shows it, 1 hides it.</summary>
public sealed class ImageTransition : ValueFade
{
    internal bool initialVisibility = true;

    Image image = null!;

    protected override void Awake()
    {
        image = GetComponent<Image>()!;
        Reset();
    }

    public void Reset() => SetBorder(initialVisibility ? 0 : 1);

    public void Play(Action? callback, float seconds) => Run(1, 0, seconds, callback);
    public void PlayBack(Action? callback, float seconds) => Run(0, 1, seconds, callback);

    void Run(float from, float to, float seconds, Action? callback)
    {
        SetBorder(from);
        Fade(from, to, seconds, SetBorder, callback);
    }

    void SetBorder(float border) => image.Color = image.Color.WithAlpha(border);
}
