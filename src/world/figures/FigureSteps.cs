namespace Tessin.World;

/// All steps that make figures and the pictures taken of them.
static class FigureSteps
{
    public static IEnumerable<Step> All => [.. HeroinePictures.Steps];
}
