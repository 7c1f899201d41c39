namespace Engine;

/// <summary>The picture as the game sees it: portrait and at most 720 wide, whatever the size of the window.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 720;
    public static int Height { get; private set; } = 1280;

    /// <summary>Real pixels for each of the game's. Text and outlines are drawn in real ones.</summary>
    public static float Density { get; internal set; } = 1;

    public static void SetResolution(int width, int height) => (Width, Height) = (width, height);
}
