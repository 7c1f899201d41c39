/*
 * Paints short sounds from notes, ringing tones and filtered noise, then masters each to a
 * loudness of its own. An entry of the table holds a Paint function that runs only when Render
 * calls it; it starts from a blank sound and hands it down a chain of brushes. A brush adds its
 * layer to the sound it is given and returns that same sound, so layers overlap, and their timing
 * comes from the start each one is given in seconds, not from their order in the chain. Render
 * then adds the room, filters, levels, limits and trims, in that order. Random draws made here use
 * fixed seeds, so they repeat from run to run.
 */
using static Tessin.World.Patch;

namespace Tessin.World;

/// <summary>
/// Interface and game sounds. All notes are D E F# A B, which every piece of music shares,
/// so a tap fits whatever plays.
/// </summary>
static class SoundEffects
{
    /// <param name="Loudness">of the loudest tenth of a second, in LUFS</param>
    /// <param name="Room">share of reverberation</param>
    public sealed record Effect(string Name, string Use, double Loudness, double Room, Func<Sound> Paint) { public bool Loops; }

    /// <summary>
    /// Target levels in LUFS, from the quietest class to the loudest; entries shift them by a few
    /// dB, so the table spans -24 (tick) to -10.5 (blow + 1.5). The balance between effects rests
    /// on these numbers alone: Render levels the finished sound, so doubling all the gains inside
    /// one Paint does not make that effect louder, while changing one of them shifts the mix within
    /// it.
    /// </summary>
    const double tick = -24, tap = -19, moment = -16, big = -13, blow = -12;

    /// <summary>
    /// The name decides where an effect ends up: SoundSteps puts names that start with SE_battle
    /// into downloaded bundles and the rest into the built-in files, and a battle name must end in
    /// three digits. Layers are lined up by hand through their starts. In "rank up" the fourth
    /// trumpet note falls at 3 * 0.11 = 0.33 s, which is why the brass and the low ring start at
    /// 0.33 and the bells just after; a new step for the trumpet means moving those too.
    /// </summary>
    public static readonly Effect[] All =
    [
        // Interface. Yes is two quick notes up, like a camera's click; no is the same way down.
        new("SE_common001", "confirm", tap, 0.10, () => Blank.Notes("marimba", "a5 d6", 0.062, 0.7).Notes("celesta", "a5 d6", 0.062, 0.45)),
        new("SE_common002", "cancel, back", tap - 1, 0.08, () => Blank.Notes("marimba", "a5 e5", 0.068, 0.6)),
        new("SE_common003", "tap, counter, tab, toggle", tick, 0.03, () => Blank
            .Ring(0, 0.0008, new(880, 0.4, 0.09), new(1760, 0.10, 0.04), new(3520, 0.03, 0.02))),
        new("SE_common004", "page turns", tap - 3, 0.06, () => Blank.Page(0, 0.13, 1900, 4200).Notes("marimba", "e5", 0, 0.35, 0.07)),
        new("SE_common005", "popup opens", tap - 2, 0.12, () => Blank.Page(0, 0.16, 900, 3200).Notes("celesta", "d5 a5 d6", 0.035, 0.45, 0.03)),
        new("SE_common006", "next line of a talk", tick, 0.04, () => Blank
            .Page(0, 0.05, 1300, 1900).Ring(0.004, 0.002, new(1174.7, 0.25, 0.07), new(587.3, 0.15, 0.05))),
        new("SE_common007", "sold", moment - 1, 0.12, () => Blank
            .Coin(0, 1).Coin(0.07, 1.12).Coin(0.16, 0.94).Notes("bells", "f#6 a6", 0.08, 0.5, 0.24)),
        new("SE_common008", "reward", moment, 0.25, () => Blank
            .Notes("celesta", "d5 f#5 a5 d6 f#6", 0.06, 0.7).Notes("harp", "d4 a4 d5", 0.06, 0.5).Glitter(0.25, 0.9, 0.05)),
        new("SE_common009", "popup closes", tap - 4, 0.08, () => Blank.Page(0, 0.14, 2800, 900).Notes("celesta", "a5 d5", 0.04, 0.35, 0.01)),
        new("SE_common010", "not possible", tap, 0.04, () => Blank.Notes("marimba", "e4 e4", 0.11, 0.7).Notes("pizzicato", "b3 b3", 0.11, 0.5)),
        new("SE_common011", "list slides in", tick + 1, 0.06, () => Blank.Page(0, 0.22, 700, 2400)),
        new("SE_common012", "counting (loops)", tick + 3, 0, () => Counting()) { Loops = true },
        new("SE_common013", "rank up", big, 0.25, () => Blank
            .Notes("trumpet", "a4 a4 a4 d5", 0.11, 0.8, 0, 0.10).Notes("brass", "d4+f#4+a4", 0.9, 0.8, 0.33, 0.8)
            .Notes("bells", "f#6 a6 d7", 0.07, 0.6, 0.36).Ring(0.33, 0.002, new(73.4, 0.5, 0.8), new(146.8, 0.25, 0.6))),
        new("SE_common014", "level up", moment + 1, 0.25, () => Blank
            .Notes("celesta", "d5 e5 f#5 a5 b5 d6", 0.045, 0.7).Notes("bells", "f#6+a6", 0.1, 0.6, 0.29).Notes("marimba", "d4+a4", 0.1, 0.7, 0.27)
            .Glitter(0.3, 0.8, 0.06)),
        new("SE_common015", "refreshed", moment - 2, 0.2, () => Blank
            .Notes("harp", "d4 e4 f#4 a4 b4 d5 e5 f#5 a5", 0.035, 0.6).Drops(0.05, 6, 0.055, 420, 1.14)),

        // Screens.
        new("SE_scene001", "the game starts", big - 1, 0.3, () => Drums.Shutter(Blank, 0)
            .Notes("harp", "d3 a3 d4 f#4 a4 d5", 0.03, 0.7, 0.16).Notes("bells", "a5 d6 f#6", 0.09, 0.6, 0.2).Glitter(0.35, 1, 0.04)),
        new("SE_scene002", "growth begins", moment, 0.3, () => Blank
            .Page(0, 1.1, 400, 5200).Tone(0, 1.1, Wave.Triangle, Glide(220, 880, 1.1), Hill(0.10, 1.1, 0.85))
            .Notes("celesta", "d5 a5 d5 a5 e5 b5 e5 b5 f#5 d6 f#5 d6", 0.085, 0.5)),
        new("SE_scene003", "growth done", big - 1, 0.35, () => Blank
            .Notes("bells", "d5+a5+d6+f#6", 1, 0.7).Notes("harp", "d4 a4 d5 f#5 a5", 0.025, 0.7)
            .Ring(0, 0.002, new(73.4, 0.35, 0.7), new(146.8, 0.2, 0.5)).Glitter(0.05, 1.2, 0.08)),
        new("SE_scene004", "draw: the film winds on", moment - 1, 0.08, () => Winding()),
        new("SE_scene005", "goods enhanced", moment, 0.2, () => Blank
            .Hammer(0).Hammer(0.17).Notes("celesta", "a5 d6 f#6", 0.05, 0.6, 0.34).Glitter(0.36, 0.6, 0.05)),
        new("SE_scene006", "curtain closes", tap - 1, 0.1, () => Curtain(1)),
        new("SE_scene007", "curtain opens", tap - 1, 0.1, () => Curtain(-1)),
        new("SE_scene008", "a heroine is touched", tap - 1, 0.15, () => Blank
            .Tone(0, 0.09, Wave.Sine, Glide(392, 740, 0.07), Fall(0.5, 0.12, 0.004)).Notes("celesta", "f#6", 0, 0.4, 0.05)),
        new("SE_scene009", "growth cell unlocked", moment, 0.25, () => Blank
            .Click(0, 1).Click(0.09, 0.8).Notes("celesta", "a5 d6 f#6 a6", 0.055, 0.65, 0.13).Glitter(0.2, 0.8, 0.05)),
        new("SE_scene010", "draw: flash", moment + 1, 0.25, () => Flash(1)),
        new("SE_scene011", "draw: spheres appear", moment - 1, 0.25, () => Blank
            .Drops(0, 10, 0.11, 330, 1.105).Notes("celesta", "d5 e5 f#5 a5 b5 d6 e6 f#6 a6 b6", 0.11, 0.4, 0.03)),
        new("SE_scene012", "draw: flash of a rare card", big, 0.35, () => Flash(2)
            .Notes("bells", "d6 f#6 a6 d7", 0.06, 0.7, 0.42).Notes("harp", "d4 a4 d5 f#5 a5 d6", 0.03, 0.7, 0.40).Glitter(0.5, 1.6, 0.09)),
        new("SE_scene013", "stamp", moment + 1, 0.12, () => Blank
            .Tone(0, 0.3, Wave.Sine, t => 78 + 90 * Math.Exp(-t / 0.014), Fall(0.9, 0.22, 0.001))
            .Hiss(0, 0.09, At(1300), 0.6, Fall(0.7, 0.05), seed: 2).Ring(0, 0.0006, new(415, 0.2, 0.06), new(910, 0.12, 0.04))),
        new("SE_scene014", "work is done", moment, 0.25, () => Blank
            .DoorBell(0).DoorBell(0.21).Notes("marimba", "d5 f#5 a5 d6", 0.09, 0.7, 0.42).Notes("celesta", "d5 f#5 a5 d6", 0.09, 0.5, 0.42)),
        new("SE_scene015", "camera shutter", moment, 0.12, () => Drums.Shutter(Blank, 0)),

        // Battle: what happens to fighters.
        new("SE_battle001", "hit", blow, 0.08, () => Blank.Thump(0, 1)),
        new("SE_battle002", "critical hit", blow + 1.5, 0.2, () => Blank
            .Thump(0, 0.7).Thump(0.045, 1).Ring(0.045, 0.001, new(587, 0.20, 0.5, -0.3), new(1480, 0.14, 0.4, 0.3), new(2217, 0.07, 0.3))
            .Hiss(0.045, 0.5, Glide(5000, 700, 0.3), 0.5, Fall(0.35, 0.4))),
        new("SE_battle003", "hit, strong element", blow + 0.5, 0.15, () => Blank.Thump(0, 1).Notes("bells", "d6+a6", 0, 0.55, 0.02)),
        new("SE_battle004", "guarded", moment + 2, 0.15, () => Blank
            .Ring(0, 0.0008, new(440, 0.35, 0.22, -0.2), new(1108, 0.28, 0.20, 0.2), new(1865, 0.16, 0.14), new(2960, 0.08, 0.09))
            .Hiss(0, 0.08, At(900), 0.6, Fall(0.5, 0.05))),
        new("SE_battle005", "healed", moment, 0.4, () => Blank
            .Notes("celesta", "d5 a5 d6 f#6 a6", 0.075, 0.55).Notes("pad", "d4+a4+f#5", 1, 0.5, 0, 0.6).Glitter(0.1, 1, 0.04)),
        new("SE_battle006", "burst ready", big - 1, 0.25, () => Blank
            .Page(0, 0.35, 500, 6000).Tone(0, 0.36, Wave.Saw, Glide(110, 440, 0.35), Hill(0.05, 0.36, 0.9)).Thump(0.33, 0.6)
            .Notes("brass", "d4+a4+d5", 1, 0.7, 0.33, 0.35).Notes("bells", "a5 d6", 0.07, 0.7, 0.33)),
        new("SE_battle007", "stronger", moment, 0.25, () => Blank
            .Notes("organ", "d4 f#4 a4 d5", 0.07, 0.6, 0, 0.12).Notes("bells", "d5 f#5 a5 d6", 0.07, 0.5).Page(0, 0.4, 700, 4000)),
        new("SE_battle008", "weaker", moment, 0.25, () => Blank
            .Tone(0, 0.7, Wave.Triangle, t => Glide(494, 147, 0.6)(t) * (1 + 0.03 * Math.Sin(50 * t)), Hill(0.25, 0.7, 0.2))
            .Notes("marimba", "b4 a4 f#4 e4", 0.09, 0.6)),
        new("SE_battle009", "down", moment + 1, 0.25, () => Blank
            .Tone(0, 0.6, Wave.Triangle, Glide(440, 82, 0.55), Hill(0.3, 0.6, 0.15)).Hiss(0.35, 0.5, Glide(1500, 400, 0.4), 0.6, Hill(0.25, 0.5, 0.2))
            .Thump(0.42, 0.4)),
        new("SE_battle010", "on her feet again", moment, 0.35, () => Blank
            .Notes("harp", "d4 f#4 a4 d5 f#5 a5 d6", 0.05, 0.7).Notes("violins", "d5+f#5+a5", 1, 0.45, 0.25, 0.7).Glitter(0.3, 1, 0.05)),
        new("SE_battle011", "treasure falls", moment, 0.15, () => Blank
            .Tone(0, 0.08, Wave.Sine, Glide(300, 620, 0.07), Fall(0.4, 0.12)).Coin(0.09, 1).Coin(0.2, 1.1).Notes("celesta", "a5 d6", 0.07, 0.5, 0.09)),
        new("SE_battle012", "a new wave", big - 1, 0.3, () => Blank
            .Page(0, 0.3, 500, 3000).Notes("drums", "d", 1, 0.9, 0.27).Notes("horn", "d4 a4", 0.16, 0.8, 0.27, 0.3).Notes("drums", "c", 1, 0.6, 0.27)),

        // Battle: weapons and elements.
        new("SE_battle021", "sword", big, 0.12, () => Blank
            .Swing(0, 0.20, 800, 2900).Ring(0.13, 0.002, new(2349, 0.10, 0.45, 0.2), new(3729, 0.06, 0.35, -0.2), new(5274, 0.02, 0.25))
            .Thump(0.13, 0.35)),
        new("SE_battle022", "axe", blow, 0.12, () => Blank
            .Swing(0, 0.26, 500, 1900).Thump(0.22, 1).Ring(0.22, 0.0008, new(330, 0.3, 0.14), new(740, 0.2, 0.1))),
        new("SE_battle023", "gun", blow, 0.2, () => Blank
            .Hiss(0, 0.35, Glide(4200, 500, 0.12), 0.5, Fall(1.1, 0.22, 0.0008), seed: 4)
            .Tone(0, 0.2, Wave.Sine, Glide(210, 62, 0.08), Fall(0.8, 0.18, 0.001)).Click(0.14, 0.3)),
        new("SE_battle024", "dagger", big, 0.1, () => Blank
            .Swing(0, 0.10, 1200, 3400).Swing(0.09, 0.11, 1400, 3900).Thump(0.15, 0.25).Ring(0.16, 0.001, new(3136, 0.07, 0.2), new(4699, 0.04, 0.15))),
        new("SE_battle025", "claws", big, 0.1, () => Blank
            .Swing(0, 0.09, 900, 2700).Swing(0.05, 0.09, 1050, 3000).Swing(0.10, 0.12, 1200, 3300).Thump(0.15, 0.4)),
        new("SE_battle026", "sickle", big, 0.15, () => Blank
            .Swing(0, 0.38, 500, 2600).Ring(0.26, 0.003, new(1760, 0.08, 0.5, -0.4), new(2794, 0.06, 0.4, 0.4))),
        new("SE_battle031", "fire", big, 0.2, () => Element(t => 700 + 900 * Math.Exp(-t / 0.25), 0.5, 17, 0.9)
            .Tone(0, 0.5, Wave.Sine, Glide(150, 60, 0.3), Fall(0.6, 0.5, 0.01))),
        new("SE_battle032", "water", big, 0.25, () => Element(t => 1100 + 1800 * Math.Exp(-t / 0.12), 0.9, 5, 0.6).Drops(0.02, 14, 0.045, 480, 1.05)),
        new("SE_battle033", "air", big, 0.25, () => Element(t => 1500 + 1100 * Math.Sin(2 * Math.PI * 2.6 * t), 1.8, 2.6, 0.9)),
        new("SE_battle034", "light", big, 0.4, () => Blank
            .Page(0, 0.3, 1500, 7000).Notes("bells", "d6 a5 f#6 d6 a6 f#6 d7", 0.045, 0.6).Notes("violins", "a5+d6", 1, 0.4, 0, 0.5)
            .Glitter(0.1, 1.2, 0.10)),
        new("SE_battle035", "dark", big, 0.35, () => Blank
            .Tone(0, 1.1, Wave.Triangle, t => Glide(220, 73, 0.9)(t) * (1 + 0.015 * Math.Sin(37 * t)), Hill(0.35, 1.1, 0.3), -0.4)
            .Tone(0, 1.1, Wave.Triangle, t => Glide(233, 77, 0.9)(t), Hill(0.3, 1.1, 0.3), 0.4)
            .Hiss(0, 1, Glide(300, 1500, 0.9), 1.2, Hill(0.35, 1, 0.8)).Thump(0.85, 0.6)),

        new("SE_battle096", "skill cut-in", big + 1, 0.25, () => Blank
            .Swing(0, 0.24, 500, 3600).Thump(0.19, 0.8).Notes("brass", "d4+a4+d5+f#5", 1, 0.85, 0.19, 0.28).Notes("drums", "c", 1, 0.6, 0.19)),
        new("SE_battle098", "burst line", moment + 2, 0.15, () => Blank
            .Swing(0, 0.09, 1000, 3400).Click(0.07, 1).Notes("bells", "a5", 0, 0.5, 0.07).Thump(0.07, 0.3))
    ];

    /// <summary>
    /// Turns an entry into its finished sound. SoundSteps calls this for many effects at once on
    /// several threads, so whatever a Paint function changes must belong to that call.
    /// </summary>
    public static Sound Render(Effect effect)
    {
        var sound = effect.Paint();
        if (effect.Room > 0)
        {
            // The echo needs space after the last note, so the dry sound moves into a buffer 0.8 s
            // longer. A looping effect must keep Room at 0, as the counting sound does: the longer
            // buffer would break its period.
            var room = new Sound(sound.Length + Sound.Samples(0.8));
            room.Add(sound);
            sound = room;
            // Answer is worked out from the dry sound before Add mixes it in, because arguments
            // are evaluated first; the echo therefore does not feed on itself. A Room of 0.25
            // gives the echo a gain of 0.25 * 1.6 = 0.4, on top of the dry sound at full level.
            sound.Add(new Reverb(1.1, 0.3).Answer(sound, predelay: 0.006), 0, effect.Room * 1.6);
        }
        // Rumble below about 45 Hz goes before the level is measured; otherwise it would use up
        // headroom in the limiter without being heard. The lowest tones painted here settle around
        // 60 Hz and stay above the cut.
        Biquad.Run(sound, Biquad.HighPass(45));
        // The gap between target and measured loudness, in dB, becomes one factor for the whole
        // sound. With a target of -16 and a measured -20, the gap is +4 dB, a factor of about
        // 1.58. The measurement comes after room and filter, so both are counted.
        sound.Scale(Tuning.Gain(effect.Loudness - Mastering.Loudness(sound, 0.1)));
        // This has to follow the scaling, since raising a quiet sound to its target can push its
        // peaks too high.
        Mastering.Limit(sound);
        // A loop keeps its exact length, because that length is its rhythm; cutting even a silent
        // end would make the repeat come early.
        return effect.Loops ? sound : sound.Trimmed(0.04, 0.0008);
    }

    // Brushes that several sounds share.

    /// <summary>Notes by name, in concert pitch, evenly spaced; x+y sound together.</summary>
    static Sound Notes(this Sound sound, string instrument, string notes, double step, double force, double start = 0, double length = 0.25)
    {
        // Splitting at spaces gives the steps and splitting at + gives the chord, so all notes of
        // a chord share the index i and hence the start. "a5 d6" with a step of 0.062 starts at 0
        // and 0.062 s; "d4+a4+d5" is a single step, so its step value has no effect. Names are
        // parted by exactly one space, as a second one would yield an empty name. For drums the
        // pitch is the character code of the letter, which Drums.Play casts back.
        var list = notes.Split(' ').SelectMany((n, i) => n.Split('+').Select(p =>
            new Note(start + i * step, length, instrument == "drums" ? p[0] : Score.Pitch(p), force))).ToList();
        Orchestra.Get(instrument).Play(list, sound, 3);
        return sound;
    }

    /// <summary>Paper or air that passes by.</summary>
    static Sound Page(this Sound sound, double start, double seconds, double from, double to) =>
        sound.Hiss(start, seconds, Glide(from, to, seconds), 0.9, Hill(0.22, seconds, 0.6), 0, 0.5, 7);

    /// <summary>
    /// A blade or claw through the air, made of two noises. The centre frequency leans on a hill of
    /// height 1: where the hill is 0 it is "from", where it is 1 it is "to", so the pitch sweeps up
    /// and comes back, unlike Page, which glides one way. The second layer runs an octave lower, is
    /// louder and narrower, sits on the other side of the middle and has its own seed, so the two
    /// do not merge into one noise.
    /// </summary>
    static Sound Swing(this Sound sound, double start, double seconds, double from, double to) => sound
        .Hiss(start, seconds, t => Hill(1, seconds, 0.65)(t) * (to - from) + from, 1.3, Hill(0.55, seconds, 0.65), -0.15, 0.3, 3)
        .Hiss(start, seconds, t => (Hill(1, seconds, 0.65)(t) * (to - from) + from) * 0.5, 2, Hill(0.9, seconds, 0.7), 0.15, 0.3, 4);

    /// <summary>
    /// The body of a blow: a sine that starts at 62 + 150 = 212 Hz, is down to about 117 Hz after
    /// 0.02 s and settles at 62, under a short burst of falling noise. The gain scales both parts
    /// alike, so a weak thump keeps its character.
    /// </summary>
    static Sound Thump(this Sound sound, double start, double gain) => sound
        .Tone(start, 0.25, Wave.Sine, t => 62 + 150 * Math.Exp(-t / 0.02), Fall(0.85 * gain, 0.24, 0.0015))
        .Hiss(start, 0.15, Glide(2600, 500, 0.07), 0.6, Fall(0.9 * gain, 0.10), seed: 11);

    /// <summary>
    /// A small mechanical click of three short tones and a touch of noise. The gain reaches all
    /// four parts; a part added without it would stand out in quiet clicks, such as those of the
    /// winding film.
    /// </summary>
    static Sound Click(this Sound sound, double start, double gain) => sound
        .Ring(start, 0.0005, new(1250, 0.22 * gain, 0.035), new(2480, 0.18 * gain, 0.03), new(4100, 0.08 * gain, 0.02))
        .Hiss(start, 0.03, At(3200), 0.8, Fall(0.25 * gain, 0.02));

    /// <summary>
    /// Size multiplies the frequencies and leaves strength and ringing time alone, so a larger
    /// value gives a higher coin: 1.12 lifts the lowest tone from 2637 to about 2953 Hz. Callers
    /// vary it so that coins falling together do not sound like copies.
    /// </summary>
    static Sound Coin(this Sound sound, double start, double size) => sound
        .Ring(start, 0.0006, new(2637 * size, 0.16, 0.28, -0.1), new(4186 * size, 0.14, 0.32, 0.1), new(6645 * size, 0.06, 0.2), new(8870 * size, 0.03, 0.12));

    static Sound Hammer(this Sound sound, double start) => sound
        .Ring(start, 0.0006, new(988, 0.24, 0.16), new(2217, 0.2, 0.14), new(3520, 0.09, 0.1), new(294, 0.25, 0.08))
        .Hiss(start, 0.04, At(2600), 0.7, Fall(0.3, 0.03));

    /// <summary>
    /// Two strokes, the second 0.07 s later, softer and lower (1175 after 1480 Hz, a D after an
    /// F#). Each call is a whole ding-dong, so "work is done" calls it twice to ring twice.
    /// </summary>
    static Sound DoorBell(this Sound sound, double start) => sound
        .Ring(start, 0.0008, new(1480, 0.2, 0.7, 0.2), new(2637, 0.13, 0.6, -0.2), new(3951, 0.08, 0.45, 0.3), new(5588, 0.04, 0.3))
        .Ring(start + 0.07, 0.0008, new(1175, 0.13, 0.6, 0.2), new(2349, 0.09, 0.5, -0.2), new(3520, 0.05, 0.35));

    /// <summary>Stars: tiny high bells, thinning out.</summary>
    static Sound Glitter(this Sound sound, double start, double seconds, double gain)
    {
        // The fixed seed makes the stars fall alike in each render. The draws are taken in
        // sequence, so adding, removing or reordering one changes all the stars after it.
        var dice = new Random(42);
        // D, E, F#, A, B and a higher D, in hertz: the stars keep to the scale that the notes use.
        double[] tones = [2349.3, 2637, 2960, 3520, 3951, 4699];
        // The gap grows with t: at the start it lies between 0.028 and 0.048 s, near the end
        // between 0.028 and 0.098 s. The constant 0.028 keeps the loop moving when the draw is 0,
        // and a length of 0 paints nothing.
        for (double t = 0; t < seconds; t += 0.028 + 0.05 * dice.NextDouble() * (0.4 + t / seconds))
        {
            // Strength falls in a straight line to nothing at the end, times a random 0.5 to 1.
            // Halfway through, a gain of 0.05 gives between 0.0125 and 0.025.
            double f = tones[dice.Next(tones.Length)], g = gain * (1 - t / seconds) * (0.5 + dice.NextDouble() / 2);
            // Each star lands somewhere between -0.8 and 0.8 across the stereo field. The faint
            // second tone at 2.76 times the pitch is out of tune with the first, as in struck
            // metal, and dies sooner.
            sound.Ring(start + t, 0.001, new(f, g, 0.35, dice.NextDouble() * 1.6 - 0.8), new(f * 2.76, g * 0.15, 0.08));
        }
        return sound;
    }

    /// <summary>Bubbles: short tones that leap up, each higher than the last.</summary>
    static Sound Drops(this Sound sound, double start, int count, double step, double from, double ratio)
    {
        for (var i = 0; i < count; i++)
        {
            // Steps are a ratio, not a number of hertz, so they sound equally wide: 330 Hz with a
            // ratio of 1.105 reaches about 810 Hz at the tenth drop. A ratio below 1 would make
            // the drops descend.
            var f = from * Math.Pow(ratio, i);
            // The pitch leaps to 1.7 times its start. The sine of i * 2.1 scatters the drops
            // without a random draw: the first is in the middle, the second at about 0.6, the
            // third at about -0.6.
            sound.Tone(start + i * step, 0.09, Wave.Sine, Glide(f, f * 1.7, 0.06), Fall(0.32, 0.12, 0.004), 0.7 * Math.Sin(i * 2.1));
        }
        return sound;
    }

    /// <summary>
    /// A rush that builds up for 0.42 s and a burst that breaks in at 0.40 s, just before the rush
    /// ends, so no gap opens between them. Size lengthens the burst (0.5 s at 1, 1 s at 2) and
    /// strengthens the low tone, but leaves the 0.40 s alone. The rare card's bells, harp and
    /// glitter are timed to that moment, so moving it here means moving them as well.
    /// </summary>
    static Sound Flash(double size) => Blank
        .Page(0, 0.42, 500, 5200).Tone(0, 0.42, Wave.Sine, Glide(294, 1175, 0.4), Hill(0.12, 0.42, 0.9))
        .Hiss(0.40, 0.5 * size, Glide(6000, 900, 0.35 * size), 0.45, Fall(0.5, 0.4 * size, 0.003), 0, 0.9)
        .Tone(0.40, 0.4, Wave.Sine, t => 65 + 60 * Math.Exp(-t / 0.03), Fall(0.35 * size, 0.4, 0.002))
        .Notes("celesta", "d6+a5", 0, 0.6, 0.41);

    /// <summary>
    /// The shared body of fire, water and air: one band of noise whose centre frequency is a
    /// function of the time in seconds. For air it swings between 400 and 2600 Hz, 2.6 times a
    /// second; the function must stay above zero throughout.
    /// </summary>
    static Sound Element(Func<double, double> hertz, double q, double flicker, double seconds)
    {
        var shape = Hill(0.8, seconds, 0.25);
        // The product of two sines lies between -1 and 1, so the factor stays between 0.5 and 1
        // and the noise flickers without breaking off. The second sine is slow, about 1.8 Hz, and
        // out of step with the first, which keeps the flicker from sounding mechanical.
        return Blank.Hiss(0, seconds, hertz, q, t => shape(t) * (0.75 + 0.25 * Math.Sin(2 * Math.PI * flicker * t) * Math.Sin(11.3 * t + 1)), 0, 0.9, 8);
    }

    /// <summary>
    /// Way is 1 to close and -1 to open. It is also multiplied into pitch and position below, so
    /// other values would distort the sound.
    /// </summary>
    static Sound Curtain(int way)
    {
        var sound = Blank.Hiss(0, 0.5, way > 0 ? Glide(2400, 900, 0.5) : Glide(900, 2400, 0.5), 0.7, Hill(0.3, 0.5, way > 0 ? 0.35 : 0.6), 0, 0.7);
        for (var i = 0; i < 7; i++)
        {
            // Closing, the rings slow down: the gaps grow from 0.053 to 0.083 s, and the last ring
            // comes at 0.448 s. Opening, they run evenly, 0.047 s apart, from 0.076 to 0.358 s.
            // Both fit inside the half second of cloth noise.
            var start = 0.04 + i * 0.05 + (way > 0 ? i * i : 12 - i) * 0.003;
            // Closing, the pitch falls from 2300 to 1280 Hz while the rings travel from left to
            // right; opening, it climbs to 3320 Hz and they travel back.
            sound.Ring(start, 0.0008, new(2300 - 170 * i * way, 0.05, 0.06, (i - 3) * 0.25 * way), new(4100, 0.02, 0.04));
        }
        return sound;
    }

    /// <summary>
    /// A motor tone that climbs an octave under ratchet clicks that come faster and louder, until
    /// one last click locks the film.
    /// </summary>
    static Sound Winding()
    {
        var sound = Blank.Tone(0, 1.25, Wave.Triangle, Glide(98, 196, 1.1), Hill(0.10, 1.25, 0.8));
        // The gap shrinks from 0.075 s to about 0.03 s at the end. It would reach zero near t =
        // 1.97, so a limit raised to that point or beyond would never be reached and the loop
        // would not end.
        for (double t = 0; t < 1.2; t += 0.075 - 0.038 * t) sound.Click(t, 0.45 + 0.3 * t);
        // This click stands apart from the run and, at 1.1 against at most about 0.8, is its clear
        // end.
        return sound.Click(1.28, 1.1);
    }

    /// <summary>Eight ticks in half a second that run on without a seam.</summary>
    static Sound Counting()
    {
        var length = Sound.Samples(0.5);
        // Twice the length of the loop, so that the ticks can ring past the half second before the
        // sound is folded. The last one starts at 7 / 16 = 0.4375 s and is still sounding at 0.5.
        var sound = Sound.Of(1);
        // Sixteenths of a second times eight fill the half second exactly, so the first tick of
        // the next round is on time. The two pitches alternate, and an even number of ticks keeps
        // them alternating across the seam.
        for (var i = 0; i < 8; i++) sound.Ring(i / 16.0, 0.0008, new(i % 2 == 0 ? 1174.7 : 1318.5, 0.3, 0.07), new(i % 2 == 0 ? 2349 : 2637, 0.06, 0.03));
        return sound.Folded(length);
    }
}
