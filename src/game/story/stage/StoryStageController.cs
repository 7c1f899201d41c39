namespace Tessin;

/// Holds the fade that covers heroines and background, but neither words nor buttons.
public sealed class StoryStageController : VeskaBehaviour
{
    internal ImageFadeController stageFade = null!;

    public ImageFadeController StageFade => stageFade;
}
