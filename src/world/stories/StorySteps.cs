/*
 * Makes the steps that write stories as JSON and a sound for each voiced line. A step parses its
 * scripts only when it runs, and hands documents and clips to the Output it is given. Stories get
 * voice bundles of their own, while the documents from home files and shop talks go into the
 * heroines' bundles. Texts writes the stories' documents alone and isn't part of All.
 */
using System.Text.Json;

namespace Tessin.World;

/// <summary>Stories: their documents, and a voice for every line in step with the text.</summary>
static class StorySteps
{
    /// <summary>
    /// System.Text.Json leaves out fields unless told otherwise, and its default encoder would
    /// write Japanese letters as escapes.
    /// </summary>
    static readonly JsonSerializerOptions form = new()
    {
        IncludeFields = true, IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = System.Text.Json.Serialization.JsonIgnoreCondition.WhenWritingNull, Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping
    };

    public static string Json(object document) => JsonSerializer.Serialize(document, document.GetType(), form);

    /// <summary>The seconds in which the talk window shows one character.</summary>
    const double pace = 0.05;

    static readonly string[] code = ["stories/", .. SoundSteps.Voices];

    public static IEnumerable<Step> All => [.. Homes, Talks, .. Stories];

    /// <summary>
    /// The scripts of a file are handled in parallel, so output is called from several threads at
    /// once. A guide returns after its text and gets no voice.
    /// </summary>
    static IEnumerable<Step> Stories => Sources.List("stories", "*.txt").Where(f => !f.EndsWith("README.txt")).Select(file => new Step("stories " + Path.GetFileNameWithoutExtension(file), output =>
        Parallel.ForEach(Script.Read(Sources.Read(file), file), script =>
        {
            if (script.Kind == "guide") { output.BuiltIn(b => b.AddText($"Guides/{script.Key}", Json(script.Story))); return; }
            var kind = WriteText(output, script);
            var voices = VoiceFile(kind, script.Id);
            foreach (var line in script.Lines) Add(output, VoiceBundle(voices), line);
        }))
    { Data = [file, .. Vocabulary.Data], Code = code });

    /// <summary>The documents of the server alone, without a voice.</summary>
    public static Step Texts => new("story texts", output =>
    {
        foreach (var script in Script.ReadAll("stories").Where(s => s.Kind != "guide"))
            WriteText(output, script);
    })
    { Data = ["stories", .. Vocabulary.Data], Code = code };

    static StoryKind WriteText(Output output, Script script)
    {
        // The kind may be written in any case; a word that is no StoryKind throws
        // ArgumentException.
        var kind = Enum.Parse<StoryKind>(script.Kind, true);
        output.Write(WorldFolder.StoryPath(kind, script.Id), Json(script.Story));
        return kind;
    }

    /// <summary>Everything a heroine does outside of stories, from her own file.</summary>
    static IEnumerable<Step> Homes => Singers.All.Where(s => s.Kind == Singers.Kind.Heroine && HomeFile(s) != null).Select(speaker => new Step("at home " + speaker.Name, output =>
    {
        var home = HomeOf(speaker)!;
        foreach (var (asset, json) in home.Documents()) output.Bundle(HeroineBundle(speaker.Id), b => b.AddText(asset, json));
        foreach (var line in home.Lines) Add(output, SoundSteps.VoiceBundle(speaker, line.Clip), line);
    })
    { Data = [HomeFile(speaker)!, "master/GrowthTreeCell.tsv", .. Vocabulary.Data], Code = code });

    public static Home? HomeOf(Singers.Speaker speaker) => HomeFile(speaker) is { } file ? new(speaker, Sources.Read(file), file) : null;

    /// <summary>
    /// Id 3 looks for "03-*.txt". Without such a file Homes makes no step for her.
    /// </summary>
    static string? HomeFile(Singers.Speaker speaker) => Sources.List("heroines", $"{speaker.Id:D2}-*.txt").FirstOrDefault();

    public static string HeroineBundle(long id) => $"personal/characters/{id:D10}";

    /// <summary>Short talks of two heroines who meet in the shop. The first two digits of a voice's number name the partner.</summary>
    static Step Talks => new("talks at home", output => Parallel.ForEach(Sources.List("talks", "*.txt").SelectMany(file => Script.Read(Sources.Read(file), file, TalkClip)), script =>
    {
        // Sorted, so that the order in the head doesn't matter: "12 3" lands in the bundle of 3 as
        // scenario_0003_0012_talk.
        var pair = script.Key.Split(' ').Select(long.Parse).Order().ToArray();
        output.Bundle(HeroineBundle(pair[0]), b => b.AddText($"scenario_{pair[0]:D4}_{pair[1]:D4}_talk", Json(script.Story)));
        foreach (var line in script.Lines) Add(output, SoundSteps.VoiceBundle(line.Speaker, line.Clip), line);
    }))
    { Data = ["talks", .. Vocabulary.Data], Code = code };

    static string TalkClip(Script script, Singers.Speaker speaker)
    {
        var partner = script.Key.Split(' ').Select(long.Parse).First(id => id != speaker.Id);
        // With partner 12 a speaker's first line is 2000 + 120 + 0, so H2120, and the next H2121.
        // Each partner has ten numbers before those of the next begin, here at H2130.
        return $"H{2000 + partner * 10 + script.Lines.Count(l => l.Speaker.Id == speaker.Id)}";
    }

    static void Add(Output output, string bundle, SpokenLine line)
    {
        // The sound is made ahead and can't hold the player's name, so a fixed word replaces the
        // placeholder. The shown text keeps it.
        var voice = WaveFile.Voice(line.Speaker.Voice.Say(line.Words.Replace("${User.Name}", "てんちょう"), line.Mood, pace));
        output.Bundle(bundle, b => b.AddSound(line.Clip, voice));
    }

    /// <summary>The name that a story's row gives for its voices.</summary>
    public static string VoiceFile(StoryKind kind, long id) => $"Story_{kind}_{id:D7}";

    /// <summary>
    /// "Story_X_0000012" becomes personal/story_voices/story/x/story_x_0000012. A name without an
    /// underscore throws.
    /// </summary>
    public static string VoiceBundle(string voiceFile) =>
        voiceFile.ToLowerInvariant().Split('_') is [var a, var b, ..] ? $"personal/story_voices/{a}/{b}/{voiceFile.ToLowerInvariant()}" : throw new ArgumentException(voiceFile);
}
