namespace Tessin;

/// <summary>Holds the fade that covers heroines and background, but neither words nor buttons.</summary>
public sealed class StoryStageController : VeskaBehaviour
{
    internal ImageFadeController stageFade = null!;

    public ImageFadeController StageFade => stageFade;
}
