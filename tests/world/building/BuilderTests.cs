/*
 * Tests which steps Builder runs again and how it keeps its output folder in order. Each test gets
 * a temporary folder, and Build runs a small set of steps on it, steered by the fields words,
 * broken and whenWordsAreDone. The folder outlives the single call, so each Build goes on from the
 * state that the one before left there. The tests then compare the steps that ran, the manifest
 * and the files on disk.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Tessin.World.Tests;

public sealed class BuilderTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("world").FullName;
    readonly List<string> ran = [], told = [];
    string words = "one";
    bool broken;
    Action? whenWordsAreDone;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Returns the sorted names of the steps that ran in this call. Just words and length sign in;
    /// extra, alone and own run unrecorded.
    /// </summary>
    List<string> Build(bool withExtra = true)
    {
        Step[] steps =
        [
            new("words", output =>
            {
                ran.Add("words");
                if (broken) throw new InvalidDataException("no words");
                // The file after this one is named after its content, so new words leave the
                // earlier one, such as one.txt, without a step that gives it.
                output.Write("words.txt", words);
                output.Write($"{words}.txt", words);
            }),
            new("length", output =>
            {
                ran.Add("length");
                // Stores 3 for "one" and 5 for "three", so new words change the bundle too.
                output.Bundle("common/lengths", b => b.AddText("length", Encoding.UTF8.GetString(output.Read("words.txt")).Length.ToString()));
            }) { Needs = ["words"] },
            .. withExtra ? [new Step("extra", output => output.Bundle("common/lengths", b => b.AddText("extra", "!"))),
                new Step("alone", output => output.Bundle("personal/alone", b => b.AddText("x", ""))),
                new Step("own", output => output.BuiltIn(b => b.AddText("y", "")))] : Array.Empty<Step>(),
        ];
        ran.Clear();
        told.Clear();
        new Builder(folder, steps).Run(step =>
        {
            told.Add(step.Step);
            if (step.Step == "words") whenWordsAreDone?.Invoke();
        });
        return [.. ran.Order()];
    }

    WorldManifest Manifest => new WorldFolder(folder).Manifest;

    [Fact]
    public void Only_steps_whose_results_or_needs_have_changed_run_again()
    {
        Assert.Equal(["length", "words"], Build());
        Assert.Empty(Build());
        Assert.Empty(told);

        File.Delete(Path.Combine(folder, "words.txt"));
        Assert.Equal(["words"], Build());      // the same words again: nothing changes for the other

        words = "three";
        File.Delete(Path.Combine(folder, "words.txt"));
        Assert.Equal(["length", "words"], Build());
    }

    [Fact]
    public void A_build_that_was_ended_early_goes_on_from_there()
    {
        string state = Path.Combine(folder, "build.json"), early = state + ".early", old = Path.Combine(folder, "one.txt");
        Build();
        words = "three";
        File.Delete(old);
        // Keeps the state as it stands when words has reported and length, which needs it, is
        // still to come.
        whenWordsAreDone = () => File.Copy(state, early);
        Build();

        // Puts back the half-done state and the outdated file, as if the second build had stopped
        // after words. The next one must run length alone and still remove one.txt.
        File.Move(early, state, overwrite: true);
        File.WriteAllText(old, "");
        Assert.Equal(["length"], Build());
        Assert.False(File.Exists(old));
    }

    [Fact]
    public void Bundles_join_what_steps_give_and_get_a_new_version_only_when_they_change()
    {
        Build();
        var assets = new BuiltAssets(folder);
        Assert.Equal(["extra", "length"], assets.Names("common/lengths")!.Order());
        var first = Manifest.Version;
        // Devices may hold a world from before this one, which has been changed often.
        Assert.True(first > 1000);
        Assert.Equal([("common/lengths", first, true), ("personal/alone", first, false)], Manifest.Files.Select(f => (f.File, f.Version, f.Required)));

        Build();
        Assert.Equal(first, Manifest.Version);

        words = "three";
        File.Delete(Path.Combine(folder, "words.txt"));
        Build();
        Assert.True(Manifest.Version > first);
        // The bundle that length writes to gets the new version, while the untouched one keeps its
        // first.
        Assert.Equal([("common/lengths", Manifest.Version), ("personal/alone", first)], Manifest.Files.Select(f => (f.File, f.Version)));

        Build(withExtra: false);
        Assert.Equal(["common/lengths"], Manifest.Files.Select(f => f.File));
        Assert.False(File.Exists(Path.Combine(folder, "assets/personal/alone")));
    }

    [Fact]
    public void A_broken_step_tells_its_name_and_leaves_the_last_good_world()
    {
        Build();
        broken = true;
        File.Delete(Path.Combine(folder, "words.txt"));
        var error = Assert.Throws<AggregateException>(() => Build());
        // Single demands that length, which needs words, adds no error of its own.
        Assert.Contains("words: no words", error.InnerExceptions.Single().Message);
        Assert.True(new BuiltAssets(folder).Has("common/lengths", "length"));

        broken = false;
        Assert.Contains("words", Build());
    }

    [Fact]
    public void Whatever_is_damaged_comes_back()
    {
        Build();
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            var whole = File.ReadAllBytes(file);
            // Cuts the last byte off each file in turn, the builder's own state included; a file
            // must hold at least one byte for this.
            File.WriteAllBytes(file, whole[..^1]);
            Build();
            // Latin1 turns each byte into one character, so binary files are compared byte by byte
            // as well.
            Assert.True(Undated(whole) == Undated(File.ReadAllBytes(file)), file);
        }

        // A list that is made anew has new versions.
        static string Undated(byte[] file) => Regex.Replace(Encoding.Latin1.GetString(file), "\"version\": \\d+", "");
    }
}
