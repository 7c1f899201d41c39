/*
 * Lists the build steps that render sound and file it under the names the game loads. Each step
 * renders, encodes the result as a wave file, then adds it to a downloadable bundle, to the
 * built-in files, or to both. Bundle paths come from digits at the end of a clip's name, rounded
 * down to a group, so a clip's name also decides which bundle holds it.
 */
namespace Tessin.World;

/// <summary>Music, jingles, effects and voices, each as the file or bundle that the game asks for.</summary>
static class SoundSteps
{
    // What each kind of sound is made with; a change elsewhere leaves it alone.
    static readonly string[] music = ["sound/wave/", "sound/instruments/", "sound/music/"], effects = ["sound/wave/", "sound/instruments/", "sound/SoundEffects.cs"];
    public static readonly string[] Voices = ["sound/wave/", "sound/instruments/", "sound/voices/"];

    public static IEnumerable<Step> All => [.. Music, Effects, .. Calls, CardCalls];

    static IEnumerable<Step> Music => Sources.List("scores").Select(file => new Step("music " + Path.GetFileNameWithoutExtension(file), output =>
    {
        var score = Score.Read(Sources.Read(file));
        // A score without a loop is a jingle that plays once; it comes back whole as the intro and
        // is filed with the effects, so its name must end in three digits.
        var (intro, loop) = Concert.Play(score);
        if (loop == null) output.Bundle(EffectBundle(score.Name), b => b.AddSound(score.Name, WaveFile.Music(intro!)));
        else
        {
            // The title's music is heard before anything has been downloaded.
            if (score.Name == "TESSIN_BGM01") output.BuiltIn(b => b.AddSound($"Sounds/BGM/{score.Name}_loop", WaveFile.Music(loop)));
            // A looping piece always has its _loop clip, and an _intro clip only when the score
            // has an opening.
            output.Bundle(MusicBundle(score.Name), b =>
            {
                b.AddSound(score.Name + "_loop", WaveFile.Music(loop));
                if (intro != null) b.AddSound(score.Name + "_intro", WaveFile.Music(intro));
            });
        }
    })
    { Data = [file], Code = music });

    /// <summary>
    /// One step renders the whole table in parallel, so output.Bundle and output.BuiltIn are called
    /// from several threads at once, often for the same bundle.
    /// </summary>
    static Step Effects => new("sound effects", output => Parallel.ForEach(SoundEffects.All, effect =>
    {
        var file = WaveFile.Plain(SoundEffects.Render(effect));
        if (effect.Name.StartsWith("SE_battle")) output.Bundle(EffectBundle(effect.Name), b => b.AddSound(effect.Name, file));
        else output.BuiltIn(b => b.AddSound($"Sounds/SE/{effect.Name}", file));
    }))
    { Code = effects };

    static IEnumerable<Step> Calls => Singers.All.Select(speaker => new Step("voice " + speaker.Name, output =>
    {
        foreach (var (clip, line, mood) in Singers.Calls(speaker))
        {
            // Rendered once per clip; a clip that is also built in reuses this file.
            var file = WaveFile.Voice(speaker.Voice.Call(line, mood));
            output.Bundle(VoiceBundle(speaker, clip), b => b.AddSound(clip, file));
            // The first heroine calls out before anything has been downloaded.
            if (speaker is { Kind: Singers.Kind.Heroine, Id: 1 } && clip is CallVoice.CorporationCallId or CallVoice.TitleCallId) output.BuiltIn(b => b.AddSound($"Sounds/Voices/{clip}", file));
        }
    })
    { Data = Singers.Data, Code = [.. Voices, "sound/SoundSteps"] });

    static Step CardCalls => new("voices of cards", output => Parallel.ForEach(Table.Read<Singers.CardCall>("voices/calls.tsv"), call =>
    {
        // The last two digits number the cards of one heroine.
        var file = WaveFile.Voice(Singers.Heroine(call.Card / 100).Voice.Call(call.Words, call.Mood));
        // The path pads the card number to ten digits but the clip name does not: card 203 of
        // heroine 2 is BSA_203 in personal/character_cards/0000000203.
        output.Bundle($"personal/character_cards/{call.Card:D10}", b => b.AddSound($"BSA_{call.Card}", file));
    }))
    { Data = [.. Singers.Data, "voices/calls.tsv"], Code = [.. Voices, "sound/SoundSteps"] };

    /// <summary>
    /// Clips are grouped by hundreds: for heroine 1, a clip ending in 0123 goes to
    /// personal/character_voices/0000000001/0100. The division drops the remainder, so it must come
    /// before the multiplication.
    /// </summary>
    public static string VoiceBundle(Singers.Speaker speaker, string clip) =>
        $"personal/{(speaker.Kind == Singers.Kind.Heroine ? "character" : "monster")}_voices/{speaker.Id:D10}/{Number(clip, 4) / 100 * 100:D4}";

    /// <summary>
    /// Music is grouped by tens: a name ending in 23 goes to 0020, and TESSIN_BGM01 to 0000.
    /// </summary>
    public static string MusicBundle(string name) => $"common/bgm/{Number(name, 2) / 10 * 10:D4}";
    public static string EffectBundle(string name) => $"common/se/{Number(name, 3) / 100 * 100:D4}";
    /// <summary>
    /// The name must end in at least this many digits; a shorter name or a letter among them throws
    /// and stops the step. Leading zeros are fine: "021" gives 21.
    /// </summary>
    static int Number(string name, int digits) => int.Parse(name[^digits..]);
}
