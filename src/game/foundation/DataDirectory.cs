namespace Tessin;

/// Where everything lives that the game keeps between runs. The program sets it before anything else; tests take their own.
public static class DataDirectory
{
    public static string Path { get; set; } =
        System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Tessin");
}
