using Engine;

namespace Tessin.Desktop;

/// <summary>Why the game doesn't begin: a sentence in the terminal, and a window for those who have only clicked on an icon.</summary>
static class Refusal
{
    /// <summary>Nobody would answer the window where the game is started by tests and tools.</summary>
    public static bool HasPlayer { get; set; }

    public static void Tell(string sentence, string words)
    {
        Console.Error.WriteLine(sentence);
        Show(words);
    }

    public static void Show(string words)
    {
        if (HasPlayer) Window.Tell("スナップ日和", words);
    }
}
