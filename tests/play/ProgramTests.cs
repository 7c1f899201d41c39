/*
 * Runs the desktop program as a child process and judges it by its exit code and by what it writes
 * to standard error. Begin sets up the environment and launches it; Start also waits for the end
 * and returns both results, so it suits only runs that end by themselves. The tests provoke one
 * refusal after another through the arguments, the display, the fonts and the state of the data
 * directory. The last test uses Begin directly, because there the program stays open behind a
 * message.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Tessin.PlayTests;

/// <summary>The program as the system sees it.</summary>
public class ProgramTests : PlayTest
{
    static Process Begin(string[] arguments, string? display, string? fonts = null, string? home = null)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Tessin.Desktop.dll"), .. arguments]) { RedirectStandardError = true };
        // A null value leaves the variable out of the child's environment, so with a null display
        // neither X11 nor Wayland can be found there.
        start.Environment["DISPLAY"] = display;
        start.Environment["WAYLAND_DISPLAY"] = null;
        // Elsewhere there is always a display, and nobody to answer a message there.
        if (!OperatingSystem.IsLinux()) start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        if (fonts != null) start.Environment["FONTCONFIG_FILE"] = fonts;
        if (home != null) (start.Environment["HOME"], start.Environment["XDG_DATA_HOME"]) = (home, null);
        return Process.Start(start)!;
    }

    static (int Code, string Words) Start(string[] arguments, string? display, string? fonts = null, string? home = null)
    {
        using var program = Begin(arguments, display, fonts, home);
        // Standard error is read to its end before the wait. The other way round, a child that
        // fills the pipe would block while this side waits for it to exit.
        var words = program.StandardError.ReadToEnd().Trim();
        program.WaitForExit();
        return (program.ExitCode, words);
    }

    [Fact]
    public void Without_a_display_it_says_so_and_ends()
    {
        if (!OperatingSystem.IsLinux()) return;
        // Nobody has ever kept anything in this home.
        var (code, words) = Start([], display: null, home: Data);
        Assert.Equal((1, "The game needs a display with OpenGL 3.3 to show its window, and there is none."), (code, words));
    }

    [Fact]
    public void Without_a_font_that_shows_its_words_it_says_so_and_ends()
    {
        if (!OperatingSystem.IsLinux()) return;
        // This configuration names no font directories, so no font is found. The display is
        // missing too, which means the complaint about fonts has to come before the one about the
        // display.
        var none = Path.Combine(Data, "fonts.conf");
        File.WriteAllText(none, "<fontconfig/>");
        var (code, words) = Start(["--data", Data, "--world", World], display: null, none);
        Assert.Equal((1, "The game needs a font with Japanese letters, such as Noto Sans CJK, and none is installed."), (code, words));
    }

    [Fact]
    public void One_copy_plays_in_a_directory_and_wrong_settings_are_told()
    {
        DataDirectory.Path = Data;
        // The claim is held by the test's own process while the child starts, and given back when
        // the using ends. The starts below therefore get past this check and meet the later ones.
        using (DataDirectory.Claim()) Assert.Equal((1, $"The game is already running in {Data}."), Start(["--data", Data], null));
        foreach (var none in (string[])["ftp://x", "shop.example", "http://shop.example"])
            Assert.Equal((1, $"'{none}' is no server's address. It begins with https://"), Start(["--data", Data, "--server", none], null));
        // An empty file is enough to count as a game of its own. Both addresses below pass the
        // address check, plain http only on the loopback address, and are refused for this file.
        File.WriteAllText(Path.Combine(Data, "server.db"), "");
        foreach (var other in (string[])["https://shop.example", "http://127.0.0.1:8080"])
            Assert.StartsWith($"{Data} holds a game of its own.", Start(["--data", Data, "--server", other], null).Words);
        var file = Path.Combine(Data, "file");
        File.WriteAllText(file, "");
        var (code, words) = Start(["--data", file], null);
        Assert.Equal(1, code);
        Assert.Matches($"^The game can't keep anything in {Regex.Escape(file)}: [^\n]*$", words);
        (code, var usage) = Start(["--help"], null);
        Assert.Equal(1, code);
        Assert.Contains("--data DIR", usage);
    }

    [DrawnFact]
    public void Who_clicks_on_the_icon_twice_is_told_in_a_window()
    {
        if (!OperatingSystem.IsLinux()) return;
        DataDirectory.Path = Data;
        using var place = DataDirectory.Claim();
        using var program = Begin(["--data", Data], Environment.GetEnvironmentVariable("DISPLAY"));
        // Only one line is read, since the stream of a program that stays open has no end to wait
        // for.
        Assert.Equal($"The game is already running in {Data}.", program.StandardError.ReadLine());
        // It waits for an answer.
        Assert.False(program.WaitForExit(1500));
        program.Kill();
    }
}
